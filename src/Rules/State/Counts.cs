namespace Rules;

/// <summary>Counts stop at the largest number instead of turning negative.</summary>
public static class Counts
{
    public static int Add(int count, int more) => (int)Math.Clamp((long)count + more, int.MinValue, int.MaxValue);

    /// <summary>Adds to one count of a record. A missing one begins at 0.</summary>
    public static void Raise<TKey>(this Dictionary<TKey, int> counts, TKey key, int more)
        where TKey : notnull => counts[key] = Add(counts.GetValueOrDefault(key), more);
}
