namespace Rules;

/// <summary>
/// Knuth's subtractive generator, for what client and backend both derive from a week's number. Its sequence must never change, so it
/// is written out here and not taken from the runtime. Results depend on the number and order of draws.
/// </summary>
public sealed class SeededRandom
{
    const int Size = 55;

    readonly int[] state = new int[Size + 1];
    int p,
        q = 21;

    public SeededRandom(int seed)
    {
        var last = state[Size] = 161803398 - (seed == int.MinValue ? int.MaxValue : Math.Abs(seed));
        var next = 1;
        for (var i = 1; i < Size; i++)
        {
            state[21 * i % Size] = next;
            (last, next) = (next, Subtract(last, next));
        }
        for (var pass = 0; pass < 4; pass++)
        for (var i = 1; i <= Size; i++)
            state[i] = Subtract(state[i], state[1 + (i + 30) % Size]);
    }

    static int Subtract(int a, int b) => unchecked(a - b) is var rest && rest < 0 ? rest + int.MaxValue : rest;

    public int Next()
    {
        (p, q) = (p % Size + 1, q % Size + 1);
        return state[p] = Math.Min(Subtract(state[p], state[q]), int.MaxValue - 1);
    }

    /// <summary>From 0 to below <paramref name="maxValue"/>.</summary>
    public int Next(int maxValue)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(maxValue);
        return (int)(Next() * (1.0 / int.MaxValue) * maxValue); // a division would differ in the last bit
    }
}
