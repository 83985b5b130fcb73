/*
 * Prices and rewards for the shops of the stages are looked up in tuning rows by item number, 0 to
 * 7. The price row is the same for all zones, while the reward amounts have a row for each zone.
 * The reward's currency comes from a fixed list, except for one item whose currency depends on the
 * zone.
 */
using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>What the tokens of a stage buy, each thing once a month.</summary>
public static class ZoneShopRules
{
    public const int Items = 8,
        Zones = 4;

    /// <summary>The player's tokens by zone.</summary>
    public static readonly RecordKey<Dictionary<int, int>> Tokens = new(UserDataType.ZoneDrops);

    /// <summary>The last thing waits for hard mode.</summary>
    public const int HardModeItem = 7;

    /// <summary>
    /// Indexed by item. None marks item 6, for which GetReward takes the zone's own currency from
    /// kindsByZone.
    /// </summary>
    private static readonly Currency[] kinds =
    [
        Currency.Tickets,
        Currency.ShardsMaterialBlue,
        Currency.Ooze,
        Currency.ShardsHeroBlue,
        Currency.ShardsHeroPurple,
        Currency.ShardsArtifactPurple,
        Currency.None,
        Currency.Mutagens,
    ];

    private static readonly Currency[] kindsByZone = [Currency.PokerChips, Currency.SummonScrolls, Currency.Orbs, Currency.Relics];

    /// <summary>
    /// Zones past the last share its ledger: zone 5 gives GlobeShop1 + 3.
    /// </summary>
    public static CollectionType LedgerOf(int zone) => CollectionType.GlobeShop1 + Math.Min(zone, Zones - 1);

    public static int GetPrice(TuningDB tuning, int item) => tuning.GetValue(ZoneDropsMarket_Prices, item);

    public static Reward GetReward(TuningDB tuning, int zone, int item)
    {
        var amounts = zone switch
        {
            0 => ZoneDropsMarket_RewardsZone1,
            1 => ZoneDropsMarket_RewardsZone2,
            2 => ZoneDropsMarket_RewardsZone3,
            _ => ZoneDropsMarket_RewardsZone4,
        };
        return new(kinds[item] == Currency.None ? kindsByZone[zone] : kinds[item], tuning.GetValue(amounts, item));
    }
}
