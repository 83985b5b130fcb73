using static Rules.Enums;

namespace Backend;

/// <summary>Chances summed up once, so that a draw is one search. What a missing group leaves over goes to the others.</summary>
public sealed class HeroOdds
{
    readonly HeroName[] heroes;
    readonly double[] sums;

    public HeroOdds(Dictionary<HeroName, double> chances)
    {
        Chances = chances;
        heroes = [.. chances.Keys];
        sums = new double[heroes.Length];
        for (var i = 0; i < heroes.Length; i++)
            sums[i] = (i == 0 ? 0 : sums[i - 1]) + chances[heroes[i]];
    }

    public Dictionary<HeroName, double> Chances { get; }

    /// <param name="boosted">Fighters that come so many times as often.</param>
    public HeroName Draw(Random random, IEnumerable<(HeroName Hero, int Factor)> boosted)
    {
        var extra = boosted.Select(boost => (boost.Hero, Weight: Chances.GetValueOrDefault(boost.Hero) * (boost.Factor - 1))).Where(boost => boost.Weight > 0).ToList();
        var place = random.NextDouble() * (sums[^1] + extra.Sum(boost => boost.Weight));
        foreach (var (hero, weight) in extra)
            if ((place -= weight) < 0)
                return hero;
        var found = Array.BinarySearch(sums, place);
        return heroes[Math.Min(found < 0 ? ~found : found + 1, heroes.Length - 1)];
    }

    public HeroName Draw(Random random) => Draw(random, []);
}
