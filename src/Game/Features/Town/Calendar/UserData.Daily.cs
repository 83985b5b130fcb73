using Game.Lobby;

namespace Game;

public static partial class UserData
{
    /// <summary>The login calendar, and the tracks for days played and for account levels.</summary>
    public static class Daily
    {
        static readonly Batch<int> dayClaims = new(static claims => PlayFabManager.CollectDailyMilestone(claims.Count)),
            xpClaims = new(static claims => PlayFabManager.CollectXpMilestone(claims.Count));

        static DailyGiftRecord Record => Read(DailyGiftRecord.Key);

        /// <summary>Days on which the player has logged in.</summary>
        public static int DayStreak => Record.DayStreak;

        // ---------- the calendar ----------

        public static int CALENDAR_SIZE => CloudStats.DailyRewardsOrder!.Length;
        public static int DailyLastCollection => Record.DailyLast;
        public static bool IsAllCollected => DailyLastCollection >= DayStreak;
        public static bool WantsPlayer => !IsAllCollected || IsDailyMilestoneReady;

        /// <param name="day">From 0, over all pages of the calendar.</param>
        public static Reward GetDayReward(int day) => GiftRules.Daily(TuningDB.Table, CloudStats.DailyRewardsOrder!, day);

        /// <summary>Claims every day that waits, also those beyond the page that is shown.</summary>
        public static bool ClaimDays()
        {
            var (first, end) = (DailyLastCollection, DayStreak);
            if (first >= end)
                return false;
            PlayFabManager.CollectDailyRewards();
            Change(DailyGiftRecord.Key, record => record.DailyLast = end);
            for (var day = first; day < end; day++)
                MivvoHelper.ClaimAnyReward(GetDayReward(day));
            return true;
        }

        // ---------- the tracks ----------

        public static int DailyMilestone => Record.DailyMilestone;
        public static int XpMilestone => Record.XpMilestone;
        public static bool IsDailyMilestoneReady => DayStreak >= GetDailyMilestone(DailyMilestone).Needs;
        public static bool IsXpMilestoneReady => Statistics.XpLevel >= GetXpMilestone(XpMilestone).Needs;

        [Notice(LobbySpot.Avatar)]
        static bool LightsAvatar() => IsXpMilestoneReady;

        public static Milestone GetDailyMilestone(int index) =>
            new(
                EndlessTrack.Requirement(TuningDB.Table, TuningStats.Daily_Milestones_Requirements, index),
                EndlessTrack.DailyReward(TuningDB.Table, index)
            );

        public static Milestone GetXpMilestone(int index) =>
            new(
                EndlessTrack.Requirement(TuningDB.Table, TuningStats.Xp_Milestones_Requirements, index),
                EndlessTrack.XpReward(TuningDB.Table, index)
            );

        public static bool CollectDailyMilestone()
        {
            if (!IsDailyMilestoneReady)
                return false;
            dayClaims.Add(DailyMilestone);
            MivvoHelper.ClaimAnyReward(GetDailyMilestone(DailyMilestone).Reward);
            Change(DailyGiftRecord.Key, static record => record.DailyMilestone++);
            return true;
        }

        public static bool CollectXpMilestone()
        {
            if (!IsXpMilestoneReady)
                return false;
            xpClaims.Add(XpMilestone);
            MivvoHelper.ClaimAnyReward(GetXpMilestone(XpMilestone).Reward);
            Change(DailyGiftRecord.Key, static record => record.XpMilestone++);
            return true;
        }
    }
}
