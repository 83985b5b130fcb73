using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>
/// Packs of one currency: pack 0 for gems, pack 1 for money. The gem pack gets dearer with each purchase of a day, and each pack has
/// a daily limit.
/// </summary>
public static class CurrencyPackRules
{
    private sealed record Kind(Currency Currency, PurchaseType Product, TuningStats Row);

    /// <param name="PremiumSpins">Come with the premium pack of charm shards.</param>
    [TuningRow(Shop_Silver_Packages_Amount, Shop_Mutagens_Packages_Amount, Shop_Candles_Packages_Amount, Shop_Charms_Packages_Amount)]
    internal sealed record Pack(int Amount, int PremiumAmount, int Gems, int PriceTier, int PremiumSpins = 0, int _5 = 0);

    /// <summary>The amounts of these two grow with the player.</summary>
    /// <param name="PremiumFactor">The most that it may be, as a multiple of the pack for gems.</param>
    /// <param name="TicketsPercent">A full stock of pizzas earns so much of the pack for gems.</param>
    [TuningRow(Shop_Gold_Packages_GemPrices, Shop_Ooze_Packages_GemPrices)]
    internal sealed record GrowingPack(int Gems, int PriceTier, int PremiumFactor = 0, int TicketsPercent = 0);

    // The order of the limits.
    private static readonly Kind[] kinds =
    [
        new(Currency.Gold, PurchaseType.GoldPackage, Shop_Gold_Packages_GemPrices),
        new(Currency.Ooze, PurchaseType.OozePackage, Shop_Ooze_Packages_GemPrices),
        new(Currency.Silver, PurchaseType.SilverPackage, Shop_Silver_Packages_Amount),
        new(Currency.Mutagens, PurchaseType.MutagensPackage, Shop_Mutagens_Packages_Amount),
        new(Currency.Candles, PurchaseType.CandlesPackage, Shop_Candles_Packages_Amount),
        new(Currency.CharmShards, PurchaseType.CharmsPackage, Shop_Charms_Packages_Amount),
    ];

    public static IEnumerable<PurchaseType> Products => kinds.Select(kind => kind.Product);

    public static bool IsSold(Currency currency) => kinds.Any(kind => kind.Currency == currency);

    public static PurchaseType GetProduct(Currency currency) => Find(currency).Product;

    /// <summary>For each kind.</summary>
    [TuningRow(Shop_Currency_Packages_Limits, Repeats = true)]
    sealed record Limits(int ForGems, int Premium);

    public static int GetLimit(TuningDB tuning, Currency currency, int pack)
    {
        var limits = tuning.ReadEach<Limits>()[Array.IndexOf(kinds, Find(currency))];
        return pack == 0 ? limits.ForGems : limits.Premium;
    }

    private static (int Gems, int PriceTier) PriceOf(TuningDB tuning, Kind kind) =>
        kind.Currency is Currency.Gold or Currency.Ooze
            ? (tuning.Read<GrowingPack>(kind.Row).Gems, tuning.Read<GrowingPack>(kind.Row).PriceTier)
            : (tuning.Read<Pack>(kind.Row).Gems, tuning.Read<Pack>(kind.Row).PriceTier);

    internal static int GetPriceTier(TuningDB tuning, Currency currency) => PriceOf(tuning, Find(currency)).PriceTier;

    /// <param name="purchases">Gem packs of this currency bought today.</param>
    public static int GetGemPrice(TuningDB tuning, Currency currency, int purchases)
    {
        var price = PriceOf(tuning, Find(currency)).Gems;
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
            goods.Add(new(Currency.CharmSpins, factor * buyer.Tuning.Read<Pack>(Shop_Charms_Packages_Amount).PremiumSpins));
        return goods;
    }

    /// <summary>The first gem pack of each kind, on an ordinary day.</summary>
    public static IEnumerable<MarketOffer> Prices(Buyer buyer) =>
        kinds.Select(kind => new MarketOffer
        {
            Currency = kind.Currency,
            Amount = GetAmount(buyer, kind.Currency, 0),
            Price = GetGemPrice(buyer.Tuning, kind.Currency, 0),
        });

    private static int GetAmount(Buyer buyer, Currency currency, int pack) =>
        currency switch
        {
            Currency.Gold => pack == 0 ? buyer.GoldPack : buyer.PremiumGoldPack,
            Currency.Ooze => Core.GetOozePackage(buyer.Tuning, buyer.XpLevel, pack),
            _ when pack == 0 => buyer.Tuning.Read<Pack>(Find(currency).Row).Amount,
            _ => buyer.Tuning.Read<Pack>(Find(currency).Row).PremiumAmount,
        };

    // Any other currency is sold as ooze.
    private static Kind Find(Currency currency) => Array.Find(kinds, kind => kind.Currency == currency) ?? kinds[1];
}
