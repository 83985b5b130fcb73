using Backend.Battle;

namespace Backend;

/// <summary>Random numbers by hashing: the same seed and topics always give the same value, in any order of use.</summary>
public readonly record struct Luck(ulong Seed)
{
    public Luck About(long number) => new(new Dice(Seed ^ unchecked((ulong)number * 0xD1342543DE82EF95)).Next());

    public Luck About(string topic)
    {
        var hash = 14695981039346656037;
        foreach (var letter in topic)
            hash = unchecked((hash ^ letter) * 1099511628211);
        return About(unchecked((long)hash));
    }

    /// <summary>From 0 to just below 1.</summary>
    public double Share => (Seed >> 11) / (double)(1L << 53);

    public double Between(double low, double high) => low + (high - low) * Share;

    /// <summary>As <see cref="Between"/>, but every doubling is equally likely: most values are small.</summary>
    public double Skewed(double low, double high) => low * Math.Pow(high / low, Share);

    public int Below(int count) => (int)(Share * count);

    public bool Chance(double share) => Share < share;

    public T Pick<T>(IReadOnlyList<T> choices) => choices[Below(choices.Count)];
}
