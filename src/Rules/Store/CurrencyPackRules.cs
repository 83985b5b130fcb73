using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>
/// Packs of one currency: pack 0 for gems, pack 1 for money. The gem pack gets dearer with each purchase of a day, and each pack has
/// a daily limit.
/// </summary>
public static class CurrencyPackRules
{
    private sealed record Kind(Currency Currency, PurchaseType Product, TuningStats Prices, int PricePlace);

    // The order of the limits.
    private static readonly Kind[] kinds =
    [
        new(Currency.Gold, PurchaseType.GoldPackage, Shop_Gold_Packages_GemPrices, 0),
        new(Currency.Ooze, PurchaseType.OozePackage, Shop_Ooze_Packages_GemPrices, 0),
        new(Currency.Silver, PurchaseType.SilverPackage, Shop_Silver_Packages_Amount, 2),
        new(Currency.Mutagens, PurchaseType.MutagensPackage, Shop_Mutagens_Packages_Amount, 2),
        new(Currency.Candles, PurchaseType.CandlesPackage, Shop_Candles_Packages_Amount, 2),
        new(Currency.CharmShards, PurchaseType.CharmsPackage, Shop_Charms_Packages_Amount, 2),
    ];

    public static IEnumerable<PurchaseType> Products => kinds.Select(kind => kind.Product);

    public static bool IsSold(Currency currency) => kinds.Any(kind => kind.Currency == currency);

    public static PurchaseType GetProduct(Currency currency) => Find(currency).Product;

    public static int GetLimit(TuningDB tuning, Currency currency, int pack) =>
        tuning.GetValue(Shop_Currency_Packages_Limits, 2 * Array.IndexOf(kinds, Find(currency)) + pack, true);

    /// <param name="purchases">Gem packs of this currency bought today.</param>
    public static int GetGemPrice(TuningDB tuning, Currency currency, int purchases)
    {
        var price = tuning.GetValue(Find(currency).Prices, Find(currency).PricePlace, true);
        var limit = GetLimit(tuning, currency, 0);
        return limit >= 2 && purchases >= 1 ? price + Math.Min(purchases, limit - 1) * price / 4 : price;
    }

    public static Currency CurrencyOf(PurchaseType product) => kinds.First(kind => kind.Product == product).Currency;

    /// <summary>Doubled on a holiday. The premium pack of charm shards also holds spins.</summary>
    public static List<Reward> GetGoods(Buyer buyer, Currency currency, int pack)
    {
        var factor = buyer.IsHoliday ? 2 : 1;
        List<Reward> goods = [new(currency, SaleRules.Times(factor, GetAmount(buyer, currency, pack)))];
        if (currency == Currency.CharmShards && pack == 1)
            goods.Add(new(Currency.CharmSpins, factor * buyer.Value(Shop_Charms_Packages_Amount, 4)));
        return goods;
    }

    /// <summary>The first gem pack of each kind, on an ordinary day.</summary>
    public static IEnumerable<MarketOffer> Prices(Buyer buyer) =>
        kinds.Select(kind => new MarketOffer(
            kind.Currency,
            GetAmount(buyer, kind.Currency, 0),
            GetGemPrice(buyer.Tuning, kind.Currency, 0)
        ));

    private static int GetAmount(Buyer buyer, Currency currency, int pack) =>
        currency switch
        {
            Currency.Gold => pack == 0 ? buyer.GoldPack : Math.Max(buyer.PremiumGoldPack, buyer.Constant("PremiumGoldPackageMin")),
            Currency.Ooze => Core.GetOozePackage(buyer.Tuning, buyer.XpLevel, pack),
            _ => buyer.Value(Find(currency).Prices, pack),
        };

    // Any other currency is sold as ooze.
    private static Kind Find(Currency currency) => Array.Find(kinds, kind => kind.Currency == currency) ?? kinds[1];
}
