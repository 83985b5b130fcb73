using static Rules.Enums;

namespace Rules;

/// <summary>How statistics hold more than a plain number: some carry the week they belong to, some are the high part of a 64-bit value.</summary>
public static class StatisticsRules
{
    const int WeekFactor = 1_000_000,
        TopScore = 999_999;

    /// <summary>A value above this carries its week already.</summary>
    public const int TopPlainScore = 9_999_999;

    static readonly HashSet<StatisticsType> weekScored =
    [
        StatisticsType.ArenaBucketEven,
        StatisticsType.ArenaBucketOdd,
        StatisticsType.ArenaPointsEven,
        StatisticsType.ArenaPointsOdd,
        StatisticsType.EventBattleship,
        StatisticsType.EventCarSmash,
        StatisticsType.EventMonopoly,
        StatisticsType.EventSlots,
        StatisticsType.TechnoPoints,
        StatisticsType.GuildBossDamage,
        StatisticsType.GuildBossDamageTotal,
        StatisticsType.GuildSoloLevel,
    ];

    static readonly Dictionary<Enum, (MivvoStats LowPart, int Rounder)> split = new()
    {
        [MivvoStats.Best_GuildBossDmgOneFight] = (MivvoStats._dm64, 100_000),
        [StatisticsType.GuildBossDamageTotal] = (MivvoStats._bt64, 100_000),
        [MivvoStats.Best_GuildSoloDamage] = (MivvoStats._bs64, 100_000),
        [StatisticsType.GuildBossDamage] = (MivvoStats._bd64, 100_000),
        [MivvoStats.Guild_SoloDamage_v2] = (MivvoStats._sd64, 100_000),
        [MivvoStats.Best_GuildBossDamageTotal] = (MivvoStats._bb64, 100_000_000),
        [StatisticsType.ClubSmashDamageTotal] = (MivvoStats._cx64, 1_000),
        [MivvoStats.Best_ClubSmashDamageTotal] = (MivvoStats._bx64, 100_000_000),
        [StatisticsType.ClubSmashDamage] = (MivvoStats._cd64, 100),
        [MivvoStats.Best_ClubSmashDmgOneFight] = (MivvoStats._bc64, 100_000),
        [MivvoStats.Guild_Best_CS_DamageFaction] = (MivvoStats._d_64, 100_000),
    };

    /// <summary>The counter of what was spent of a currency: bars and quests ask for some of them.</summary>
    public static MivvoStats SpentCounterOf(Currency currency) =>
        currency switch
        {
            Currency.Gems => MivvoStats.GemsSpent,
            Currency.Tickets => MivvoStats.Count_PizzaSpent,
            Currency.Orbs => MivvoStats.Count_Orbs,
            Currency.ArenaTicket => MivvoStats.Count_ArenaTickets,
            _ => MivvoStats.None,
        };

    public static bool IsWeekScored(StatisticsType statistic) => weekScored.Contains(statistic);

    public static int FormatWeekly(int week, int score) => week * WeekFactor + Math.Min(score, TopScore);

    public static (int Week, int Score) ParseWeekly(int raw) => (raw / WeekFactor, raw % WeekFactor);

    /// <summary>The counter that holds the low part of a 64-bit value, or <see cref="MivvoStats.None"/>.</summary>
    public static MivvoStats LowPartOf(Enum statistic) => split.TryGetValue(statistic, out var parts) ? parts.LowPart : MivvoStats.None;

    /// <summary>The value is rounder × high part + low part.</summary>
    public static int RounderOf(Enum statistic) => split.TryGetValue(statistic, out var parts) ? parts.Rounder : 100_000;
}
