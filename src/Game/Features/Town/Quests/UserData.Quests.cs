/*
 * Holds daily and weekly quests behind one set of methods, where the daily flag picks the
 * QuestPeriod with its quests, storage key, step and rewards. Claim marks a finished quest as
 * collected, which adds to the period's points, and ClaimMilestones turns those points into
 * rewards. Quest claims are sent in batches, one for each kind, and milestones directly.
 */
using Game.Quests;

namespace Game;

public static partial class UserData
{
    /// <summary>The daily and weekly quests, their points, and the five milestones of each kind.</summary>
    public static class Quests
    {
        static readonly Batch<Enum> dailyClaims = new(static quests => PlayFabManager.QuestsAction(quests, 0, isDaily: true)),
            weeklyClaims = new(static quests => PlayFabManager.QuestsAction(quests, 0, isDaily: false));

        static QuestPeriod Period(bool daily) => daily ? QuestPeriod.Daily : QuestPeriod.Weekly;

        /// <summary>
        /// Quests and stored entries are paired by position, so both must keep the same order, and
        /// Zip stops at the shorter one. An empty entry counts as no progress.
        /// </summary>
        public static List<QuestData> Load(bool daily) =>
            [.. Period(daily).Quests.Zip(Read(Period(daily).Key), static (type, entry) => new QuestData(type, entry ?? new()))];

        public static int GetMilestoneIncrement(bool daily) => Period(daily).Step;

        public static Reward GetMilestoneReward(bool daily, int milestone) => Period(daily).GetReward(TuningDB.Table, milestone);

        public static int CurrentPoints(bool daily) => Period(daily).PointsOf(Read(Period(daily).Key));

        /// <summary>Milestones that are claimed.</summary>
        public static int CurrentCollection(bool daily) => Statistics.GetValue(Period(daily).Collections);

        /// <summary>The last milestone is reached, so the other quests would pay nothing.</summary>
        public static bool IsFinished(bool daily) => CurrentPoints(daily) >= QuestPeriod.Milestones * GetMilestoneIncrement(daily);

        /// <summary>The quests that are claimed or done reach the next milestone.</summary>
        public static bool WantsPlayer(bool daily) =>
            CurrentCollection(daily) < QuestPeriod.Milestones
            && Load(daily).Where(static quest => quest.IsCollected || quest.IsReady).Sum(static quest => quest.Points)
                >= (CurrentCollection(daily) + 1) * GetMilestoneIncrement(daily);

        public static bool Claim(Enum type)
        {
            var daily = type is QuestDailyType;
            var quests = Load(daily);
            // The position in the loaded list is also the position in the stored entries, which
            // the change below uses.
            var place = quests.FindIndex(quest => quest.Type.Equals(type));
            if (place < 0 || !quests[place].IsReady)
                return false;
            (daily ? dailyClaims : weeklyClaims).Add(type);
            Change(Period(daily).Key, entries => entries[place].IsCollected = true);
            Statistics.AddToStatisticsLocally(MivvoStats.DailyPoints, quests[place].Points);
            return true;
        }

        /// <summary>Claims every milestone that is reached.</summary>
        public static bool ClaimMilestones(bool daily)
        {
            // Whole steps count, up to the last milestone. With a step of 20, 65 points and 1
            // claimed, first is 1 and end is 3, so indexes 1 and 2 are paid.
            var (first, end) = (
                CurrentCollection(daily),
                Math.Min(CurrentPoints(daily) / GetMilestoneIncrement(daily), QuestPeriod.Milestones)
            );
            if (end <= first)
                return false;
            // The backend gets the new total of claimed milestones, not how many were added.
            PlayFabManager.QuestsAction([], end, daily);
            // The loop below uses first, read before this line overwrites the stored count.
            Statistics.SetValueLocally(Period(daily).Collections, end);
            for (var milestone = first; milestone < end; milestone++)
                MivvoHelper.ClaimAnyReward(GetMilestoneReward(daily, milestone));
            return true;
        }
    }
}
