/*
 * Maps a boxed daily or weekly quest to the counters that measure it and to its points, and keeps
 * no state. QuestProgress.CountOf sums the counters; for an empty array it falls back to the
 * quest's bit in the daily completions, or to 0 for a weekly quest. QuestPeriod.PointsOf adds up
 * the points of collected entries.
 */
using static Rules.Enums;

namespace Rules;

/// <summary>What each daily or weekly quest counts, and its points.</summary>
public static class QuestRules
{
    /// <summary>The counters whose sum the quest watches; none for a quest that an event completes at once.</summary>
    public static MivvoStats[] CountersOf(Enum quest) =>
        quest switch
        {
            QuestDailyType.OpenShops => [MivvoStats.Count_ShopOpenings],
            QuestDailyType.UseClawMachine => [MivvoStats.Count_Poker],
            QuestDailyType.GetTavern3Star => [MivvoStats.Count_Tavern3Stars, MivvoStats.Count_Tavern4Stars, MivvoStats.Count_Tavern5Stars],
            QuestDailyType.UseSummon => [MivvoStats.Count_Summon],
            QuestDailyType.SpendArenaTickets => [MivvoStats.Count_ArenaTickets],
            QuestDailyType.MarketPurchase => [MivvoStats.Count_MarketPurchases],
            QuestDailyType.GuildShopRoll => [MivvoStats.Count_GuildRolls],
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

    /// <summary>
    /// The named daily members must stand before the bare QuestDailyType arm, which takes every
    /// other daily quest; what falls through to 50 is any remaining weekly one. Collecting the
    /// daily UseSummon and OpenShops gives 20 + 10 = 30 points, one and a half of the daily steps
    /// of 20.
    /// </summary>
    public static int PointsOf(Enum quest) =>
        quest switch
        {
            QuestDailyType.UseSummon or QuestDailyType.GuildShopRoll => 20,
            QuestDailyType => 10,
            QuestWeeklyType.GuildShopRoll or QuestWeeklyType.UseSummon or QuestWeeklyType.UseOrbs or QuestWeeklyType.ArenaWins => 100,
            _ => 50,
        };
}
