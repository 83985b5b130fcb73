using static Rules.Enums;

namespace Backend;

/// <summary>Chances summed up once, so that a draw is one search.</summary>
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

    public HeroName Draw(Random random)
    {
        var found = Array.BinarySearch(sums, random.NextDouble() * sums[^1]);
        return heroes[Math.Min(found < 0 ? ~found : found + 1, heroes.Length - 1)];
    }
}
