using static Rules.Enums;
using static Rules.XpUnlockRules;

namespace Backend;

/// <summary>The locks of the features. The frame checks the one that a call declares; a function asks here when it depends on a parameter.</summary>
static class Unlocks
{
    public static bool IsOpen(Player player, Unlock feature) =>
        feature switch
        {
            Unlock.None => true,
            Unlock.HardMode => HardMode.IsUnlocked(player),
            Unlock.Temple => TempleRules.IsOpen(player.Heroes.Select(hero => hero.Rank)),
            Unlock.GrandMaster => player.Heroes.HasGrandMaster,
            _ => XpUnlockRules.IsOpen(player.Tuning, (XpUnlockType)feature, player.XpLevel, player.Counters[MivvoStats.KeptUnlocks]),
        };

    public static bool IsFactionSewerOpen(Player player, bool purpleAndWhite) =>
        XpUnlockRules.IsOpen(
            player.Tuning,
            purpleAndWhite ? XpUnlockType.FactionSewerPurple : XpUnlockType.FactionSewer,
            player.Statistics[StatisticsType.Progress_Sewer],
            player.Counters[MivvoStats.KeptUnlocks]
        );

    public static void Require(Player player, Unlock feature)
    {
        if (!IsOpen(player, feature))
            throw new Refusal($"{feature} is still locked.");
    }

    /// <summary>These features once opened earlier. An account keeps those that it had reached, and waits for the others like a new one.</summary>
    [Upgrade(3)]
    static void KeepOpenFeatures(Player player)
    {
        (XpUnlockType Feature, StatisticsType Progress, int OpenedAt)[] former =
        [
            (XpUnlockType.Tavern, StatisticsType.XpLevel, 4),
            (XpUnlockType.Sewer, StatisticsType.XpLevel, 7),
            (XpUnlockType.Guild, StatisticsType.XpLevel, 8),
            (XpUnlockType.Arena, StatisticsType.XpLevel, 10),
            (XpUnlockType.Events, StatisticsType.XpLevel, 12),
            (XpUnlockType.TechnoArena, StatisticsType.XpLevel, 15),
            (XpUnlockType.TechTree, StatisticsType.XpLevel, 20),
            (XpUnlockType.HallOfFame, StatisticsType.XpLevel, 25),
            (XpUnlockType.FactionSewerPurple, StatisticsType.Progress_Sewer, 200),
        ];
        foreach (var (feature, progress, openedAt) in former)
            if (player.Statistics[progress] >= openedAt)
                player.Counters[MivvoStats.KeptUnlocks] |= (int)feature;
    }
}
