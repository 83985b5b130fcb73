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

    public static int GetLimit(TuningTable tuning, Currency currency, int pack) =>
        tuning.GetValue(Shop_Currency_Packages_Limits, 2 * Array.IndexOf(kinds, Find(currency)) + pack, true);

    /// <param name="purchases">Gem packs of this currency bought today.</param>
    public static int GetGemPrice(TuningTable tuning, Currency currency, int purchases)
    {
        var price = tuning.GetValue(Find(currency).Prices, Find(currency).PricePlace, true);
        var limit = GetLimit(tuning, currency, 0);
        return limit >= 2 && purchases >= 1 ? price + Math.Min(purchases, limit - 1) * price / 4 : price;
    }

    /// <param name="goldPack">The size of the shop's gold pack of this kind.</param>
    public static int GetAmount(TuningTable tuning, Currency currency, int pack, int goldPack, int xpLevel, bool isHoliday) =>
        (isHoliday ? 2 : 1)
        * currency switch
        {
            Currency.Gold => goldPack,
            Currency.Ooze => PlayerUnits.OozePackage(tuning, xpLevel, pack),
            _ => tuning.GetValue(Find(currency).Prices, pack, true),
        };

    // A popup for anything else sells ooze.
    private static Kind Find(Currency currency) => Array.Find(kinds, kind => kind.Currency == currency) ?? kinds[1];
}
