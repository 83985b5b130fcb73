using static Rules.Enums;

namespace Rules;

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
    public static int GetPrice(TuningDB tuning, ColorType faction, bool isNewer, bool isPromoted, int percent) =>
        (int)(
            tuning.GetValue(TuningStats.RelicShop_Prices, (isNewer ? 2 : 0) + (StringX.IsPurpleOrWhite(faction) ? 1 : 0), true)
            * (isPromoted && !isNewer ? percent : 100f)
            / 100
        );
}
