/*
 * Works out what the Storybook's shops sell in a week and at what price, from tuning rows, the
 * player's record and the buyer. The market joins three groups: a fixed list paid in soft
 * currency, and two lists that the record holds, paid in hard currency. An offer's index tells its
 * group and is what the record counts as bought, until a new week empties that list. Fighters,
 * tickets and bundles are priced apart from the market. Nothing is charged or marked as bought
 * here.
 */
using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <param name="Index">Names the offer in calls and in <see cref="FantasyRecord.MarketPurchases"/>.</param>
public sealed record FantasyOffer(int Index, Reward Goods, Currency PriceType, int Price, int Limit);

// The market, the ticket shop and the bundles.
public sealed partial class FantasyRules
{
    /// <summary>
    /// Hard offers use their bare place in the list below, 0 to 11, so soft ones start at 100 and
    /// pendants at 10000 to keep the indexes apart. Records store these numbers, so changing an
    /// offset would detach purchases already made this week from their offers.
    /// </summary>
    public const int SOFT_CURRENCY_INDEX = 100,
        PENDANT_CURRENCY_INDEX = 10000,
        FEATURED_HEROES = 3,
        SALE_HEROES = 3,
        MostTicketBatches = 10,
        // Stands for the daily pack where a number of batches is expected.
        TicketPack = -1;

    /// <summary>Some of these are on offer each week.</summary>
    public static readonly IReadOnlyList<Currency> MarketCurrenciesHard =
    [
        PokerChips,
        ShardsArtifactPurple,
        ShardsHeroPurple,
        SummonScrolls,
        CharmShards,
        Candles,
        Mutagens,
        SuperMutagens,
        Orbs,
        Relics,
        HeroCard,
        ShardsArtifactUltra,
    ];

    /// <summary>
    /// The place in this list picks the column in the amounts, prices and limits rows and also
    /// gives the index: Ooze, at place 2, is offer 102. Reordering it means reordering those rows
    /// too.
    /// </summary>
    static readonly Currency[] marketCurrenciesSoft = [FantasySoft, Gold, Ooze, Silver, ArtifactDust, Mutagens, Candles, CharmShards];

    /// <summary>All offers of the week but the fighters.</summary>
    public IEnumerable<FantasyOffer> Offers(FantasyRecord record, Buyer buyer) =>
        [
            .. marketCurrenciesSoft.Select(
                (kind, i) =>
                    new FantasyOffer(
                        SOFT_CURRENCY_INDEX + i,
                        new(kind, (int)Math.Min(int.MaxValue, (long)Value(Fantasy_MarketSoft_Amounts, i) * UnitOf(kind, buyer))),
                        FantasySoft,
                        Value(Fantasy_MarketSoft_Prices, i),
                        Value(Fantasy_MarketSoft_Limits, i)
                    )
            ),
            .. record.MarketItemsHard.Select(i => new FantasyOffer(
                i,
                new(MarketCurrenciesHard[i], Value(Fantasy_MarketHard_Amounts, i)),
                FantasyHard,
                Value(Fantasy_MarketHard_Prices, i),
                1
            )),
            .. record.MarketItemsPendants.Select(
                (pendant, i) =>
                    new FantasyOffer(
                        PENDANT_CURRENCY_INDEX + i,
                        new(UserDataType.PendantsData, Value(Fantasy_MarketPendant_Amounts, i), pendant),
                        FantasyHard,
                        Value(Fantasy_MarketPendant_Prices, i),
                        1
                    )
            ),
        ];

    /// <summary>
    /// Tuned amounts of gold and ooze count packs sized for the buyer: an amount of 3 with a pack
    /// of 5000 gives 15000.
    /// </summary>
    int UnitOf(Currency kind, Buyer buyer) =>
        kind switch
        {
            Gold => buyer.GoldPack,
            Ooze => Core.GetOozePackage(tuning, buyer.XpLevel, 0),
            _ => 1,
        };

    /// <summary>The first slots hold the newest fighters, the next those on sale.</summary>
    public int GetHeroPrice(int slot, HeroDataRaw hero)
    {
        var prices = tuning.Read<HeroPrices>();
        // Slots 0 to 2 are new, 3 to 5 on sale, and the rest take the other price. The order of
        // the tests matters, as slot 1 would pass the second one too.
        var (price, whiteOrPurple) =
            slot < FEATURED_HEROES ? (prices.New, prices.NewWhiteOrPurple)
            : slot < FEATURED_HEROES + SALE_HEROES ? (prices.OnSale, prices.OnSaleWhiteOrPurple)
            : (prices.Other, prices.OtherWhiteOrPurple);
        return hero.IsWhiteOrPurple ? whiteOrPurple : price;
    }

    [TuningRow(Fantasy_Market_HeroPrices)]
    sealed record HeroPrices(int New, int NewWhiteOrPurple, int OnSale, int OnSaleWhiteOrPurple, int Other, int OtherWhiteOrPurple);

    /// <param name="batches">The number of batches, or <see cref="TicketPack"/>.</param>
    public (int Gems, Reward Tickets) TicketOffer(int batches) =>
        batches == TicketPack
            ? (TicketPackPrice, new(FantasyTickets, TicketPackAmount))
            : (TicketPrice * batches, new(FantasyTickets, TicketAmount * batches));

    /// <summary>
    /// Every product but the first bundle gets the boxes, so a further bundle needs its own case.
    /// </summary>
    public Reward[] BundleGoods(PurchaseType product) =>
        product == PurchaseType.FantasyBundle
            ? [new(FantasyTickets, Bundles.Tickets), new(FantasySoft, Bundles.Soft), new(FantasyHard, Bundles.Hard)]
            : [new(FantasyTickets, Bundles.BoxTickets), new(LocalPrize.FantasyBox, Bundles.Boxes)];

    /// <param name="BoxTickets">In the bundle of boxes.</param>
    [TuningRow(Fantasy_BundleRewards)]
    sealed record BundlesRow(int Tickets, int Soft, int Hard, int BoxTickets, int Boxes);

    BundlesRow Bundles => tuning.Read<BundlesRow>();
}
