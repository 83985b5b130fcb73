using static Rules.Enums;

namespace Rules;

/// <summary>What the odds depend on.</summary>
public readonly record struct SummonHero(HeroName Name, RarityType Rarity, ColorType Faction)
{
    public bool IsWhiteOrPurple => Faction is ColorType.Purple or ColorType.White;
}

/// <summary>
/// The chance of each fighter, as a fraction of 1. The odds screen shows these numbers and the backend draws by them.
/// Rare elites are never summoned.
/// </summary>
public static class SummonOdds
{
    /// <param name="whiteOrPurplePercent">Of the Super and of the Elite share, so much goes to White and Purple together.</param>
    public static Dictionary<HeroName, double> Scroll(IReadOnlyCollection<SummonHero> heroes, int whiteOrPurplePercent) =>
        ByRarity(heroes, 0.64, 0.33, 0.03, whiteOrPurplePercent);

    public static Dictionary<HeroName, double> Orb(IReadOnlyCollection<SummonHero> heroes, int whiteOrPurplePercent) =>
        ByRarity(heroes, 0.39, 0.54, 0.07, whiteOrPurplePercent);

    /// <param name="elitePercent">The others are Super fighters.</param>
    public static Dictionary<HeroName, double> PurpleShards(IReadOnlyCollection<SummonHero> heroes, int elitePercent, int whiteOrPurplePercent) =>
        ByRarity(heroes, 0, 1 - elitePercent / 100.0, elitePercent / 100.0, whiteOrPurplePercent);

    public static Dictionary<HeroName, double> BlueShards(IReadOnlyCollection<SummonHero> heroes, int whiteOrPurplePercent) =>
        ByRarity(heroes, 0, 1, 0, whiteOrPurplePercent);

    private static Dictionary<HeroName, double> ByRarity(IReadOnlyCollection<SummonHero> heroes, double onBase, double onSuper, double onElite, int whiteOrPurplePercent)
    {
        var odds = new Dictionary<HeroName, double>();
        var share = whiteOrPurplePercent / 100.0;
        Spread(odds, heroes.Where(hero => hero.Rarity == RarityType.Base), onBase);
        foreach (var (rarity, chance) in ((RarityType, double)[])[(RarityType.Super, onSuper), (RarityType.Elite, onElite)])
        {
            Spread(odds, heroes.Where(hero => hero.Rarity == rarity && !hero.IsWhiteOrPurple), chance * (1 - share));
            Spread(odds, heroes.Where(hero => hero.Rarity == rarity && hero.IsWhiteOrPurple), chance * share);
        }
        return odds;
    }

    private static void Spread(Dictionary<HeroName, double> odds, IEnumerable<SummonHero> group, double chance)
    {
        var heroes = group.ToList();
        if (chance > 0)
            foreach (var hero in heroes)
                odds[hero.Name] = chance / heroes.Count;
    }
}
