/*
 * Works out what the bingo market offers a buyer from the tuning tables, and keeps no state of its
 * own. Items and Fighters build their goods through Priced, which finds price and limit by one
 * running place across both lists. BundleGoods turns a tuning row into rewards, and IsSoldOut
 * checks such a list against the numbers left in BingoData, which also records purchases by the
 * goods' Index.
 */
using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <param name="Index">Among the items, or among the fighters.</param>
public sealed record BingoGoods(int Index, Reward Reward, Currency Currency, int Price, int Limit)
{
    /// <summary>
    /// BingoData chooses the purchase list by this, so an item and a fighter that share an Index
    /// are counted apart.
    /// </summary>
    public bool IsFighter => Reward.Kind is HeroName;
}

/// <summary>What the bingo's market sells.</summary>
public static class BingoMarket
{
    /// <summary>
    /// Must agree with the rows that the Bundle record names, Bingo_Bundle_0 to Bingo_Bundle_3.
    /// </summary>
    public const int Bundles = 4;

    /// <summary>
    /// Goods at places 0 to 7 cost BingoSoft and those from 8 on cost BingoHard; this is the length
    /// of the first group in items.
    /// </summary>
    const int SoftItems = 8;

    /// <summary>
    /// The position is both the saved purchase index and the column in the amount, price and limit
    /// rows, so a new order would change prices and what past purchases count for.
    /// </summary>
    static readonly Currency[] items =
    [
        .. (Currency[])[Gold, Ooze, ShardsHeroBlue, ShardsMaterialBlue, Silver, MasteryScrollClass, MasteryScrollFaction, CharmShards],
        .. (Currency[])[ShardsHeroPurple, SummonScrolls, Orbs, ShardsArtifactUltra],
    ];

    /// <summary>Gold and elixir are counted in the player's packs.</summary>
    public static List<BingoGoods> Items(Buyer buyer) =>
        [
            .. items.Select(
                (kind, i) =>
                {
                    var unit = kind switch
                    {
                        Gold => buyer.GoldPack,
                        Ooze => Core.GetOozePackage(buyer.Tuning, buyer.XpLevel, 0),
                        _ => 1,
                    };
                    return Priced(buyer, i, new(kind, SaleRules.Times(buyer.Value(Bingo_Market_Amount, i), unit)), i);
                }
            ),
        ];

    /// <summary>
    /// Index starts again at 0 while the place runs on after the 12 items: the first fighter has
    /// index 0 but reads price and limit 12, and costs BingoHard.
    /// </summary>
    public static List<BingoGoods> Fighters(Buyer buyer) =>
        [.. buyer.Tuning.GetArray(Bingo_Market_Heroes).Select((hero, i) => Priced(buyer, i, new((HeroName)hero, 1), items.Length + i))];

    static BingoGoods Priced(Buyer buyer, int index, Reward reward, int place) =>
        new(
            index,
            reward,
            place < SoftItems ? BingoSoft : BingoHard,
            buyer.Value(Bingo_Market_Prices, place),
            buyer.Value(Bingo_Market_Limits, place)
        );

    /// <summary>After the week, shards take the place of the tickets.</summary>
    public static List<Reward> BundleGoods(TuningDB tuning, int bundle, bool isActive)
    {
        // The row is found by adding to the enum value, so the four bundle rows must stay
        // consecutive and bundle must be 0 to 3.
        var amounts = tuning.Read<Bundle>(Bingo_Bundle_0 + bundle);
        Reward[] goods =
        [
            new(isActive ? BingoTicket : ShardsHeroPurple, amounts.Tickets),
            new(BingoSoft, amounts.Soft),
            new(BingoHard, amounts.Hard),
            new(Gems, amounts.Gems),
        ];
        // Drops empty amounts, so a bundle without tickets has no BingoTicket entry and IsSoldOut
        // is false for it.
        return [.. goods.Where(static one => one.Amount > 0)];
    }

    [TuningRow(Bingo_Bundle_0, Bingo_Bundle_1, Bingo_Bundle_2, Bingo_Bundle_3)]
    internal sealed record Bundle(int Tickets, int Soft, int Hard, int Gems, int PriceTier);

    /// <summary>No ticket is sold for which the week has no number left.</summary>
    public static bool IsSoldOut(BingoData bingo, List<Reward> bundle, int tickets) =>
        bundle.Exists(goods => goods.Kind is BingoTicket && goods.Amount > bingo.NumbersLeft - tickets);
}
