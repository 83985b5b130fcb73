using Game.Stall;

namespace Game.Progression;

/// <summary>The reward of a new day.</summary>
public static class WelcomeBackData
{
    /// <summary>The player was new when this session began.</summary>
    public static bool IsFirstLogin => Statistics.StartingXp < 2;

    /// <summary>The player has never had one, and may have been here for minutes only.</summary>
    public static bool IsFirst => Statistics.LastWelcomeCollected == 0;

    /// <summary>Days since the last reward; 1 before the first.</summary>
    public static int DaysAway => IsFirst ? 1 : MivvoHelper.CurrentDayIndex - Statistics.LastWelcomeCollected;

    /// <summary>A new day has begun since the last reward. New players do not get it before their first steps are done.</summary>
    public static bool IsReady =>
        !IsFirstLogin
        && Statistics.XpLevel >= 2
        && Statistics.CampaignLevel >= 2
        && (Statistics.DaysSinceFirstLogin > 1 || Statistics.Quests.IsBeginnersQuestCompleted)
        && DaysAway > 0;

    /// <summary>Gold, ooze and gems.</summary>
    public static List<Reward> GetRewards() =>
        GiftRules.WelcomeBack(
            TuningDB.Table,
            DaysAway,
            CloudStats.WelcomeBack_MaxDays,
            CloudStats.WelcomeBack_DiminishedReturns,
            StoreManager.GetGoldPackage(isPremium: false),
            Core.OozeUnit(TuningDB.Table, Statistics.XpLevel)
        );

    /// <summary>What the new day has paid for earlier ones, besides.</summary>
    public static IReadOnlyList<Reward> Unclaimed => UserData.Read(DailyGiftRecord.Key).Unclaimed;

    public static void Claim()
    {
        var rewards = GetRewards(); // before the day is noted: they depend on the days away
        Statistics.SetValueLocally(MivvoStats.DailyWelcomeBack, UserData.LastLoginDay);
        UserData.Change(DailyGiftRecord.Key, static gifts => gifts.Unclaimed = []);
        PlayFabManager.CollectWelcomeBack();
        MivvoHelper.ClaimRewards(rewards);
    }
}
