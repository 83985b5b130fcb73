using static Rules.Enums;

namespace Rules;

/// <summary>
/// The chance of each fighter, as a fraction of 1. The odds screen shows these numbers and the backend draws by them.
/// Rare elites are never summoned.
/// </summary>
public static class SummonOdds
{
    public static Dictionary<HeroName, double> Scroll(IReadOnlyCollection<HeroDataRaw> heroes, TuningDB tuning) =>
        ByRow(heroes, tuning, TuningStats.Summon_ScrollTierOdds);

    /// <summary>The share of base fighters among those from scrolls.</summary>
    public static double ScrollBase(TuningDB tuning) => tuning.GetValue(TuningStats.Summon_ScrollTierOdds, 0) / 100.0;

    public static Dictionary<HeroName, double> Orb(IReadOnlyCollection<HeroDataRaw> heroes, TuningDB tuning) =>
        ByRow(heroes, tuning, TuningStats.Summon_OrbsTierOdds);

    /// <param name="elitePercent">The others are Super fighters.</param>
    public static Dictionary<HeroName, double> PurpleShards(
        IReadOnlyCollection<HeroDataRaw> heroes,
        int elitePercent,
        int whiteOrPurplePercent
    ) => ByRarity(heroes, 0, 1 - elitePercent / 100.0, elitePercent / 100.0, whiteOrPurplePercent);

    public static Dictionary<HeroName, double> BlueShards(IReadOnlyCollection<HeroDataRaw> heroes, int whiteOrPurplePercent) =>
        ByRarity(heroes, 0, 1, 0, whiteOrPurplePercent);

    /// <summary>Fighters in the offer of a hero card.</summary>
    public const int Offered = 4;

    /// <summary>The chance to stand in the offer of a hero card, of which the player takes one.</summary>
    public static Dictionary<HeroName, double> HeroCard(IReadOnlyCollection<HeroDataRaw> heroes, int whiteOrPurplePercent) =>
        ByRarity(heroes, 0, 0, Offered, whiteOrPurplePercent);

    private static Dictionary<HeroName, double> ByRow(IReadOnlyCollection<HeroDataRaw> heroes, TuningDB tuning, TuningStats row)
    {
        var percent = tuning.GetArray(row);
        return ByRarity(heroes, percent[0] / 100.0, percent[1] / 100.0, percent[2] / 100.0, WhiteOrPurpleOdds(tuning));
    }

    /// <param name="whiteOrPurplePercent">The part of the Super and of the Elite share that goes to White and Purple together.</param>
    private static Dictionary<HeroName, double> ByRarity(
        IReadOnlyCollection<HeroDataRaw> heroes,
        double onBase,
        double onSuper,
        double onElite,
        int whiteOrPurplePercent
    )
    {
        var odds = new Dictionary<HeroName, double>();
        var share = whiteOrPurplePercent / 100.0;
        Spread(odds, heroes.Where(hero => hero._rarity == RarityType.Base), onBase);
        foreach (var (rarity, chance) in ((RarityType, double)[])[(RarityType.Super, onSuper), (RarityType.Elite, onElite)])
        {
            Spread(odds, heroes.Where(hero => hero._rarity == rarity && !hero.IsWhiteOrPurple), chance * (1 - share));
            Spread(odds, heroes.Where(hero => hero._rarity == rarity && hero.IsWhiteOrPurple), chance * share);
        }
        // If a group is empty, the other odds are scaled up so that their sum stays the same.
        var (all, given) = (onBase + onSuper + onElite, odds.Values.Sum());
        return given == 0 ? odds : odds.ToDictionary(entry => entry.Key, entry => entry.Value * all / given);
    }

    private static void Spread(Dictionary<HeroName, double> odds, IEnumerable<HeroDataRaw> group, double chance)
    {
        var heroes = group.ToList();
        if (chance > 0)
            foreach (var hero in heroes)
                odds[hero._name] = chance / heroes.Count;
    }

    /// <summary>In percent.</summary>
    public static int PurpleMaterialOdds(TuningDB tuning) => tuning.GetValue(TuningStats.Material_Purple_Odds, 0);

    public static int WhiteOrPurpleOdds(TuningDB tuning) => tuning.GetValue(TuningStats.Summon_ScrollPurpleWhiteOdds, 0);

    public static int PurpleShardEliteOdds(TuningDB tuning) => tuning.GetValue(TuningStats.Summon_PurpleShardsEliteOdds, 0);

    /// <summary>The tiers that materials come in; the last is the purple one.</summary>
    public static int[] MaterialTiers(TuningDB tuning) => tuning.GetArray(TuningStats.Material_Tiers);
}
