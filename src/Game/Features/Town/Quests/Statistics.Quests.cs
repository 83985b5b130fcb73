namespace Game;

public static partial class Statistics
{
    /// <summary>Daily and weekly quests that are done, as bits of a counter each, and the new player's line.</summary>
    public static class Quests
    {
        public static int dailyQuest => GetValue(MivvoStats.QuestsDailyCompletions);
        public static int weeklyQuest => GetValue(MivvoStats.QuestsWeeklyCompletions);

        /// <summary>Weekly quests are judged by their counters.</summary>
        public static bool IsQuestCompleted(object quest) => quest is QuestDailyType daily && (dailyQuest & (int)daily) != 0;

        public static void CompleteQuestLocally(object quest)
        {
            if (quest is QuestDailyType daily)
                SetValueLocally(MivvoStats.QuestsDailyCompletions, dailyQuest | (int)daily);
            else if (quest is QuestWeeklyType weekly)
                SetValueLocally(MivvoStats.QuestsWeeklyCompletions, weeklyQuest | (int)weekly);
        }

        public static void CheckForDaily(QuestDailyType quest)
        {
            if (!IsQuestCompleted(quest))
                CompleteQuestLocally(quest);
        }

        /// <summary>One summon above the lowest rarity does a daily quest.</summary>
        public static void CheckForSummonQuests(IReadOnlyCollection<int> heroIndexes)
        {
            if (heroIndexes.Any(static index => HeroDB.GetRawData(index)?._rarity > RarityType.Base))
                CheckForDaily(QuestDailyType.HeroSpawnBlue);
        }

        static int FinalNumber => BeginnersQuestRules.FinalQuestInteger(TuningDB.Table);
        public static bool IsBeginnersQuestCompleted =>
            XpLevel >= BeginnersQuestRules.EndsAt || GetValue(MivvoStats.BeginnersQuests) > FinalNumber;

        /// <summary>From the first summons on. Promotions may leave a beginner with fewer fighters again.</summary>
        public static bool IsBeginnersQuestAvailable =>
            !IsBeginnersQuestCompleted && (Inventory.HeroCount > 4 || GetValue(MivvoStats.Count_Fusions) > 0);

        public static bool IsBeginnersFinalReady => GetValue(MivvoStats.BeginnersQuests) == FinalNumber;
    }
}
