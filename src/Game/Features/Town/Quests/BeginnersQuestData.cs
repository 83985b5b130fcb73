using Game.Progression;

namespace Game.Quests;

/// <summary>One of the three lines of a new player's list. All its numbers come from the counter and from what the player has done.</summary>
public sealed class BeginnersQuestData(int index)
{
    public int Index { get; } = index;

    static int Counter => Statistics.GetValue(MivvoStats.BeginnersQuests);
    int[] Tiers => BeginnersQuestRules.Goals(TuningDB.Table, Index);

    /// <summary>Tiers that are collected.</summary>
    public int Completion => BeginnersQuestRules.Collected(Counter, Index);

    public int Current => UserData.QuestProgress.CountOfBeginner(Index);

    public int GetRequired(int tier) => Tiers[Math.Clamp(tier, 0, Tiers.Length - 1)];

    public int Required => GetRequired(Completion);
    public bool IsCompleted => Completion >= Tiers.Length;
    public bool IsReady => !IsCompleted && Current >= Required;

    /// <summary>The last tier is reached, whether it is collected or not, or the account has outgrown these quests.</summary>
    public bool IsAchieved => Statistics.Quests.IsBeginnersQuestCompleted || IsCompleted || Current >= Tiers[^1];

    /// <summary>Tiers that are collected together now.</summary>
    public int GetReadiesCount => BeginnersQuestRules.Ready(TuningDB.Table, Counter, Index, Current);

    public Reward GetReward(int tiers) => BeginnersQuestRules.Reward(TuningDB.Table, Index, tiers);

    /// <summary>Scrolls that only have to be claimed.</summary>
    public static int ReadyScrolls
    {
        get
        {
            var quest = new BeginnersQuestData(BeginnersQuestRules.Campaign);
            return Statistics.Quests.IsBeginnersQuestAvailable ? quest.GetReward(quest.GetReadiesCount).Amount : 0;
        }
    }

    public static Reward FinalReward => BeginnersQuestRules.FinalReward(TuningDB.Table);

    string Key =>
        Index switch
        {
            BeginnersQuestRules.Campaign => "campaign",
            BeginnersQuestRules.Recruit => "recruit",
            _ => "levelup",
        };

    /// <summary>With the numbers of the tiers it speaks of.</summary>
    public string Title => $"{LanguageManager.Get($"beginners_{Key}_title")} {List(static (_, tier) => Core.ToRoman(tier + 1))}";
    public string Message => LanguageManager.Get($"beginners_{Key}_msg", List(static (quest, tier) => quest.Goal(tier)));

    string Goal(int tier) =>
        Index == BeginnersQuestRules.Campaign ? LevelManager.StageNumber(GetRequired(tier)) : GetRequired(tier).ToString();

    /// <summary>"I, II &amp; III"</summary>
    string List(Func<BeginnersQuestData, int, string> write)
    {
        var parts = Enumerable.Range(Completion, Math.Max(1, GetReadiesCount)).Select(tier => write(this, tier)).ToList();
        return parts.Count == 1
            ? parts[0]
            : LanguageManager.Get("beginners_and", string.Join(LanguageManager.Comma, parts[..^1]), parts[^1]);
    }

    /// <summary>Grants the reward at once and sends the call.</summary>
    public Reward Collect()
    {
        var tiers = GetReadiesCount;
        var reward = GetReward(tiers);
        PlayFabManager.BeginnersQuestsAction(Index);
        MivvoHelper.ClaimAnyReward(reward);
        Statistics.AddToStatisticsLocally(MivvoStats.BeginnersQuests, tiers * BeginnersQuestRules.Digit(Index));
        return reward;
    }

    public static Reward CollectFinal()
    {
        var reward = FinalReward;
        PlayFabManager.CollectBeginnersQuestsFinal();
        MivvoHelper.ClaimAnyReward(reward);
        Statistics.SetValueLocally(MivvoStats.BeginnersQuests, BeginnersQuestRules.Finished);
        return reward;
    }

    /// <summary>The account has outgrown the quests. The backend sends what was ready by mail.</summary>
    public static void End() =>
        Statistics.SetValueLocally(
            MivvoStats.BeginnersQuests,
            BeginnersQuestRules.CollectRest(TuningDB.Table, Counter, UserData.QuestProgress.CountOfBeginner).Counter
        );
}
