namespace Backend.Battle;

/// <summary>Random numbers that are the same on every machine for the same seed.</summary>
public struct Dice(ulong seed)
{
    ulong state = seed;

    public ulong Next()
    {
        unchecked
        {
            var mixed = state += 0x9E3779B97F4A7C15;
            mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
            mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
            return mixed ^ (mixed >> 31);
        }
    }

    /// <summary>0 to <paramref name="sides"/> - 1.</summary>
    public int Below(int sides) => (int)((Next() >> 32) * (ulong)sides >> 32);

    public bool Chance(int percent) => percent >= 100 || percent > 0 && Below(100) < percent;
}
