/*
 * Keeps the claimed tiers of each achievement ladder and the milestones on the track they feed.
 * Claim pays one tier and adds one point to the track, and ClaimMilestone pays the next milestone
 * once QuestProgress reports it reached. Both change local data at once; tier claims reach the
 * backend through a batch, while milestones are sent directly.
 */
using Game.Quests;

namespace Game;

public static partial class UserData
{
    /// <summary>The ladders of achievements. Each claimed tier is a point on an endless track.</summary>
    public static class Achievements
    {
        /// <summary>
        /// Sends one number for each ladder, the count of tiers claimed so far. Claims of indexes 3
        /// and 4 on one ladder become 5, which relies on tiers being added in rising order.
        /// </summary>
        static readonly Batch<AchievementData> claimed = new(static tiers =>
            PlayFabManager.AchievementsAction(
                tiers
                    .GroupBy(static tier => tier.Type)
                    .ToDictionary(static ladder => ladder.Key, static ladder => ladder.Last().ProgressIndex + 1),
                milestones: 0
            )
        );

        /// <summary>The ladders that the player can see, finished ones left out.</summary>
        public static List<AchievementData> Load()
        {
            // A ladder with no stored entry starts at tier 0, and a negative entry is raised to 0.
            var tiers = Read(AchievementRules.Key);
            return
            [
                .. from type in Enum.GetValues<AchievementType>()
                where type != AchievementType.None
                let ladder = new AchievementData(type, Math.Max(0, tiers.GetValueOrDefault(type.ToString())))
                where !ladder.IsCompleted && ladder.IsShown
                select ladder,
            ];
        }

        /// <summary>Milestones that are claimed.</summary>
        public static int MilestoneProgress => Statistics.GetValue(MivvoStats.AchievementMilestoneProgress);

        public static bool WantsPlayer => QuestProgress.IsMilestoneReached || Load().Any(static ladder => ladder.IsReady);

        public static bool Claim(AchievementData ladder)
        {
            // The ladder is a snapshot from Load, so the stored count is compared too. After tier
            // 3 is claimed the count is 4, and a second claim of the same snapshot is refused.
            if (!ladder.IsReady || Read(AchievementRules.Key).GetValueOrDefault(ladder.Type.ToString()) > ladder.ProgressIndex)
                return false;
            if (ladder.Type == AchievementType.VipBonus)
                claimed.Flush(); // it may count VIP points of tiers that the backend has not paid yet
            claimed.Add(ladder);
            Change(AchievementRules.Key, tiers => tiers[ladder.Type.ToString()] = ladder.ProgressIndex + 1);
            Statistics.AddToStatisticsLocally(MivvoStats.AchievementMilestonePoints, 1);
            MivvoHelper.ClaimRewards(ladder.GetRewards());
            return true;
        }

        public static bool ClaimMilestone()
        {
            if (!QuestProgress.IsMilestoneReached)
                return false;
            // The reward is looked up before the count goes up, because MilestoneProgress is also
            // the index of the next unclaimed milestone.
            MivvoHelper.ClaimAnyReward(AchievementRules.GetMilestoneReward(TuningDB.Table, MilestoneProgress));
            Statistics.AddToStatisticsLocally(MivvoStats.AchievementMilestoneProgress, 1);
            PlayFabManager.AchievementsAction(null, 1);
            return true;
        }
    }
}
