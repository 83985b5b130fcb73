using System.Text.Json.Serialization;
using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>One offer of the daily market.</summary>
public sealed class MarketOffer
{
    /// <summary>The day's offers. A purchase names the place of its offer here.</summary>
    public static readonly RecordKey<List<MarketOffer>> Key = new(UserDataType.MarketData);

    [JsonPropertyName("type"), JsonConverter(typeof(JsonStringEnumConverter<Currency>))]
    public Currency Currency { get; init; }

    /// <summary>Always -1: a currency has no kinds.</summary>
    [JsonPropertyName("index")]
    public int Index { get; init; } = -1;

    [JsonPropertyName("amount")]
    public int Amount { get; set; }

    /// <summary>In gems; 0 for the free one.</summary>
    [JsonPropertyName("price")]
    public int Price { get; init; }

    [JsonPropertyName("isPurchased")]
    public bool IsPurchased { get; set; }
}

/// <summary>The daily market: something free, what is always there, and what the day brings.</summary>
public static class GemMarketRules
{
    /// <summary>The number of offers that change every day.</summary>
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

    /// <param name="Amount">Ooze in units, gold in percent of the shop's pack.</param>
    [TuningRow(
        Market_Fixed_Ooze,
        Market_Fixed_PokerChips,
        Market_Fixed_PurpleShards,
        Market_Fixed_Orb,
        Market_Roll_Gold,
        Market_Roll_Tickets,
        Market_Roll_TavernRolls,
        Market_Roll_HeroShardsBlue,
        Market_Roll_HeroShardsPurple,
        Market_Roll_Orbs,
        Market_Roll_MaterialShards,
        Market_Roll_DragonDust,
        Market_Roll_PurpleDragons,
        Market_Roll_MasteryClass,
        Market_Roll_MasteryFaction,
        Market_Roll_Silver,
        Market_Roll_Mutagens,
        Market_Roll_Candles,
        Market_Roll_CharmShards
    )]
    sealed record Goods(int Amount, int Gems, int LeastGold = 0);

    /// <summary>All that the market ever sells for gems.</summary>
    public static IEnumerable<MarketOffer> Prices(Buyer buyer) =>
        always.Concat(changing.Where(static thing => !IsAlwaysThere(thing.Currency))).Select(thing => Offer(buyer, thing));

    static bool IsAlwaysThere(Currency currency) => always.Any(thing => thing.Currency == currency);

    static MarketOffer Offer(Buyer buyer, (TuningStats Row, Currency Currency) thing) =>
        new()
        {
            Currency = thing.Currency,
            Amount =
                thing.Currency == Currency.Gold
                    ? GoldAmount(buyer)
                    : Core.GetTotal(buyer.Tuning, buyer.XpLevel, thing.Currency, buyer.Tuning.Read<Goods>(thing.Row).Amount),
            Price = buyer.Tuning.Read<Goods>(thing.Row).Gems,
        };

    /// <summary>A share of the shop's pack. The first evening is dealt before the first stall opens, when that pack is still tiny.</summary>
    static int GoldAmount(Buyer buyer)
    {
        var gold = buyer.Tuning.Read<Goods>(Market_Roll_Gold);
        return Core.MivvoRoundDownBigTime(Math.Max((int)(buyer.GoldPack * (long)gold.Amount / 100), gold.LeastGold), 2);
    }

    /// <summary>A day's offers. What only Grand Masters use is offered to those who have one.</summary>
    public static List<MarketOffer> Deal(Buyer buyer, Random random, bool hasGrandMaster)
    {
        var gift = random.Next(free.Length);
        var open = changing
            .Where(thing =>
                hasGrandMaster || thing.Currency is not (Currency.Silver or Currency.Mutagens or Currency.Candles or Currency.CharmShards)
            )
            .ToArray();
        random.Shuffle(open);
        var drawn = open.Where(thing => !IsAlwaysThere(thing.Currency) && thing.Currency != free[gift]).Take(Rolled);
        return
        [
            new() { Currency = free[gift], Amount = buyer.Value(Market_Free_Items, gift) },
            .. always.Concat(drawn).Select(thing => Offer(buyer, thing)),
        ];
    }
}
