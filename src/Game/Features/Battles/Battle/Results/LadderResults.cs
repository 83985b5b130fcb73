namespace Game.Battle;

/// <summary>A fight for the next level of something. The win is paid and counted here, and reported to the backend, which remembers it.</summary>
abstract class LadderResults : ModeResults
{
    public override bool HasRetry => true;

    /// <summary>After a replay of a win the player stands one level further than the one that was shown.</summary>
    protected int Fought(int level) => IsVictorious && IsReplay ? level - 1 : level;

    /// <summary>Each day the first fight of a kind does a quest, won or lost.</summary>
    protected static void CheckQuest(QuestDailyType quest)
    {
        if (Statistics.Quests.IsQuestCompleted(quest))
            return;
        Statistics.Quests.CompleteQuestLocally(quest);
        PlayFabManager.CompleteBattleQuest();
    }
}
