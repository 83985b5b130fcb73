using static Rules.Enums;

namespace Rules;

/// <summary>Daily and weekly quests: what each counts, its points, and what the points pay.</summary>
public static class QuestRules
{
    public const int Milestones = 5;
    public const int DailyStep = 20,
        WeeklyStep = 100;

    private static readonly Currency[] dailyRewards =
    [
        Currency.TavernRolls,
        Currency.ShardsMaterialBlue,
        Currency.ShardsHeroBlue,
        Currency.Gems,
        Currency.SummonScrolls,
    ];

    private static readonly Currency[] weeklyRewards =
    [
        Currency.ShardsArtifactBlue,
        Currency.PokerChips,
        Currency.Gems,
        Currency.ShardsHeroPurple,
        Currency.Orbs,
    ];

    /// <summary>Quests in the order of their bits, without <c>None</c>. A quest's place in its record is its place here.</summary>
    public static readonly QuestDailyType[] Daily = [.. Enum.GetValues<QuestDailyType>().Where(quest => quest != QuestDailyType.None)];

    /// <inheritdoc cref="Daily"/>
    public static readonly QuestWeeklyType[] Weekly = [.. Enum.GetValues<QuestWeeklyType>().Where(quest => quest != QuestWeeklyType.None)];

    /// <summary>The counters whose sum the quest watches; none for a quest that an event completes at once.</summary>
    public static MivvoStats[] CountersOf(QuestDailyType quest) =>
        quest switch
        {
            QuestDailyType.OpenShops => [MivvoStats.Count_ShopOpenings],
            QuestDailyType.UseClawMachine => [MivvoStats.Count_Poker],
            QuestDailyType.GetTavern3Star => [MivvoStats.Count_Tavern3Stars, MivvoStats.Count_Tavern4Stars, MivvoStats.Count_Tavern5Stars],
            QuestDailyType.UseSummon => [MivvoStats.Count_Summon],
            QuestDailyType.SpendArenaTickets => [MivvoStats.Count_ArenaTickets],
            QuestDailyType.MarketPurchase => [MivvoStats.Count_MarketPurchases],
            QuestDailyType.GuildShopRoll => [MivvoStats.Count_GuildRolls],
            _ => [],
        };

    /// <inheritdoc cref="CountersOf(QuestDailyType)"/>
    public static MivvoStats[] CountersOf(QuestWeeklyType quest) =>
        quest switch
        {
            QuestWeeklyType.MarketPurchase => [MivvoStats.Count_MarketPurchases],
            QuestWeeklyType.ZoneShopPurchase => [MivvoStats.Count_GlobePurchases],
            QuestWeeklyType.ArenaWins => [MivvoStats.Count_ArenaWins],
            QuestWeeklyType.HeroFusion => [MivvoStats.Count_Fusions],
            QuestWeeklyType.UseSummon => [MivvoStats.Count_Summon],
            QuestWeeklyType.HeroSpawnPurple => [MivvoStats.Count_HeroSpawnPurple],
            QuestWeeklyType.GetTavern4Star => [MivvoStats.Count_Tavern4Stars, MivvoStats.Count_Tavern5Stars],
            QuestWeeklyType.GuildShopRoll => [MivvoStats.Count_GuildRolls],
            QuestWeeklyType.GuildSoloBoss => [MivvoStats.Guild_SoloDefeat],
            QuestWeeklyType.GuildBoss => [MivvoStats.Guild_Defeat],
            QuestWeeklyType.UseOrbs => [MivvoStats.Count_Orbs],
            _ => [],
        };

    public static int PointsOf(QuestDailyType quest) => quest is QuestDailyType.UseSummon or QuestDailyType.GuildShopRoll ? 20 : 10;

    public static int PointsOf(QuestWeeklyType quest) =>
        quest is QuestWeeklyType.GuildShopRoll or QuestWeeklyType.UseSummon or QuestWeeklyType.UseOrbs or QuestWeeklyType.ArenaWins
            ? 100
            : 50;

    public static Reward DailyReward(TuningDB tuning, int milestone) =>
        new(dailyRewards[milestone], tuning.GetValue(TuningStats.DailyQuest_Rewards, milestone, true));

    public static Reward WeeklyReward(TuningDB tuning, int milestone) =>
        new(weeklyRewards[milestone], tuning.GetValue(TuningStats.WeeklyQuest_Rewards, milestone, true));
}
