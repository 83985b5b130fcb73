namespace Rules;

public static partial class Core
{
    /// <summary>Consecutive lists of so many items, the last one shorter when they do not divide.</summary>
    public static List<List<T>> ChunkListBy<T>(IEnumerable<T> source, int chunkSize) =>
        [.. source.Chunk(chunkSize).Select(chunk => chunk.ToList())];
}
