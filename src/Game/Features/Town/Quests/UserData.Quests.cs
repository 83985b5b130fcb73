using Game.Quests;

namespace Game;

public static partial class UserData
{
    /// <summary>The daily and weekly quests, their points, and the five milestones of each kind.</summary>
    public static class Quests
    {
        static readonly Batch<Enum> dailyClaims = new(static quests => PlayFabManager.QuestsAction(quests, 0, isDaily: true)) { Delay = 2 },
            weeklyClaims = new(static quests => PlayFabManager.QuestsAction(quests, 0, isDaily: false)) { Delay = 2 };

        static RecordKey<List<QuestEntry>> Key(bool daily) => daily ? QuestEntry.Daily : QuestEntry.Weekly;

        static MivvoStats Collections(bool daily) => daily ? MivvoStats.QuestsDailyCollections : MivvoStats.QuestsWeeklyCollections;

        public static List<QuestData> Load(bool daily) =>
            [
                .. (daily ? QuestRules.Daily.Cast<Enum>() : QuestRules.Weekly.Cast<Enum>()).Zip(
                    Read(Key(daily)),
                    static (type, entry) => new QuestData(type, entry ?? new())
                ),
            ];

        public static int GetMilestoneIncrement(bool daily) => daily ? QuestRules.DailyStep : QuestRules.WeeklyStep;

        public static Reward GetMilestoneReward(bool daily, int milestone) =>
            daily ? QuestRules.DailyReward(TuningDB.Table, milestone) : QuestRules.WeeklyReward(TuningDB.Table, milestone);

        public static int CurrentPoints(bool daily) =>
            Load(daily).Where(static quest => quest.IsCollected).Sum(static quest => quest.Points);

        /// <summary>Milestones that are claimed.</summary>
        public static int CurrentCollection(bool daily) => Statistics.GetValue(Collections(daily));

        /// <summary>The last milestone is reached, so the other quests would pay nothing.</summary>
        public static bool IsFinished(bool daily) => CurrentPoints(daily) >= QuestRules.Milestones * GetMilestoneIncrement(daily);

        /// <summary>The quests that are claimed or done reach the next milestone.</summary>
        public static bool WantsPlayer(bool daily) =>
            CurrentCollection(daily) < QuestRules.Milestones
            && Load(daily).Where(static quest => quest.IsCollected || quest.IsReady).Sum(static quest => quest.Points)
                >= (CurrentCollection(daily) + 1) * GetMilestoneIncrement(daily);

        public static bool Claim(Enum type)
        {
            var daily = type is QuestDailyType;
            var quests = Load(daily);
            var place = quests.FindIndex(quest => quest.Type.Equals(type));
            if (place < 0 || !quests[place].IsReady)
                return false;
            (daily ? dailyClaims : weeklyClaims).Add(type);
            Change(Key(daily), entries => entries[place].IsCollected = true);
            Statistics.AddToStatisticsLocally(MivvoStats.DailyPoints, quests[place].Points);
            return true;
        }

        /// <summary>Claims every milestone that is reached.</summary>
        public static bool ClaimMilestones(bool daily)
        {
            var (first, end) = (
                CurrentCollection(daily),
                Math.Min(CurrentPoints(daily) / GetMilestoneIncrement(daily), QuestRules.Milestones)
            );
            if (end <= first)
                return false;
            PlayFabManager.QuestsAction([], end, daily);
            Statistics.SetValueLocally(Collections(daily), end);
            for (var milestone = first; milestone < end; milestone++)
                MivvoHelper.ClaimAnyReward(GetMilestoneReward(daily, milestone));
            return true;
        }
    }
}
