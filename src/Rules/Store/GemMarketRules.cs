using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>One thing of the daily market.</summary>
/// <param name="Price">In gems; 0 for the free one.</param>
public readonly record struct MarketOffer(Currency Currency, int Amount, int Price);

/// <summary>The daily market: something free, what is always there, and what the day brings.</summary>
public static class GemMarketRules
{
    /// <summary>Things that the day brings.</summary>
    private const int Rolled = 4;

    private static readonly Currency[] free = [Currency.Tickets, Currency.SummonScrolls, Currency.Gems];

    private static readonly (TuningStats Row, Currency Currency)[] always =
    [
        (Market_Fixed_Ooze, Currency.Ooze),
        (Market_Fixed_PokerChips, Currency.PokerChips),
        (Market_Fixed_PurpleShards, Currency.ShardsHeroPurple),
        (Market_Fixed_Orb, Currency.Orbs),
    ];

    private static readonly (TuningStats Row, Currency Currency)[] changing =
    [
        (Market_Roll_Gold, Currency.Gold),
        (Market_Roll_Tickets, Currency.Tickets),
        (Market_Roll_TavernRolls, Currency.TavernRolls),
        (Market_Roll_HeroShardsBlue, Currency.ShardsHeroBlue),
        (Market_Roll_HeroShardsPurple, Currency.ShardsHeroPurple),
        (Market_Roll_Orbs, Currency.Orbs),
        (Market_Roll_MaterialShards, Currency.ShardsMaterialBlue),
        (Market_Roll_DragonDust, Currency.ArtifactDust),
        (Market_Roll_PurpleDragons, Currency.ShardsArtifactPurple),
        (Market_Roll_MasteryClass, Currency.MasteryScrollClass),
        (Market_Roll_MasteryFaction, Currency.MasteryScrollFaction),
        (Market_Roll_Silver, Currency.Silver),
        (Market_Roll_Mutagens, Currency.Mutagens),
        (Market_Roll_Candles, Currency.Candles),
        (Market_Roll_CharmShards, Currency.CharmShards),
    ];

    /// <summary>All that the market ever sells for gems.</summary>
    public static IEnumerable<MarketOffer> Prices(TuningTable tuning, int xpLevel) =>
        always.Concat(changing).Select(thing => Offer(tuning, xpLevel, thing));

    static MarketOffer Offer(TuningTable tuning, int xpLevel, (TuningStats Row, Currency Currency) thing) =>
        new(
            thing.Currency,
            PlayerUnits.Total(tuning, xpLevel, thing.Currency, tuning.GetValue(thing.Row, 0, true)),
            tuning.GetValue(thing.Row, 1, true)
        );

    /// <summary>A day's offers. What only Grand Masters use is offered to those who have one.</summary>
    public static List<MarketOffer> Deal(TuningTable tuning, Random random, int xpLevel, bool hasGrandMaster)
    {
        var gift = random.Next(free.Length);
        var open = changing
            .Where(thing =>
                hasGrandMaster || thing.Currency is not (Currency.Silver or Currency.Mutagens or Currency.Candles or Currency.CharmShards)
            )
            .ToArray();
        random.Shuffle(open);
        return
        [
            new(free[gift], tuning.GetValue(Market_Free_Items, gift, true), 0),
            .. always.Concat(open.Take(Rolled)).Select(thing => Offer(tuning, xpLevel, thing)),
        ];
    }
}
