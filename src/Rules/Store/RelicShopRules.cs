using static Rules.Enums;

namespace Rules;

/// <summary>What the relic shop offers in a week beside the newest fighters, and what was bought of all.</summary>
public sealed class RelicRecord
{
    public static readonly RecordKey<RelicRecord> Key = new(UserDataType.RelicData);

    /// <summary>Numbers of fighters. The first of them are on promotion.</summary>
    public List<int> PromoHeroes { get; set; } = [];

    /// <summary>The number of the fighter, once for each purchase.</summary>
    public List<int> Purchases { get; set; } = [];
}

/// <summary>Whole fighters for relics: the three newest, and a few others that change every week.</summary>
public static class RelicShopRules
{
    public const int Newest = 3,
        Promoted = 3;

    /// <summary>The numbers of the newest fighters, the latest first.</summary>
    public static List<int> GetNewerHeroes(IEnumerable<HeroDataRaw> heroes) =>
        [.. heroes.Select(hero => hero._index).OrderDescending().Take(Newest)];

    /// <summary>The newest can be bought twice as often.</summary>
    public static int GetLimit(int purchaseLimit, bool isNewer) => isNewer ? 2 * purchaseLimit : purchaseLimit;

    /// <param name="percent">What a promoted fighter costs of its price.</param>
    public static int GetPrice(TuningDB tuning, ColorType faction, bool isNewer, bool isPromoted, int percent)
    {
        var prices = tuning.Read<Prices>();
        var price = (isNewer, StringX.IsPurpleOrWhite(faction)) switch
        {
            (false, false) => prices.Older,
            (false, true) => prices.OlderWhiteOrPurple,
            (true, false) => prices.Newest,
            (true, true) => prices.NewestWhiteOrPurple,
        };
        return (int)(price * (isPromoted && !isNewer ? percent : 100f) / 100);
    }

    [TuningRow(TuningStats.RelicShop_Prices)]
    sealed record Prices(int Older, int OlderWhiteOrPurple, int Newest, int NewestWhiteOrPurple);
}
