/*
 * Parses the artifact text into rows and indexes them, so that Find answers by index or gives null
 * for an unknown one.
 */
namespace Rules;

/// <summary>The kinds of artifacts, in the order of the table.</summary>
public sealed class ArtifactTable
{
    public static ArtifactTable Empty { get; } = new([]);

    readonly Dictionary<int, ArtifactDataRaw> byIndex = [];

    ArtifactTable(List<ArtifactDataRaw> rows)
    {
        Rows = rows;
        // When an index repeats, the first row wins the lookup, though Rows keeps both.
        foreach (var row in rows)
            byIndex.TryAdd(row.Index, row);
    }

    public static ArtifactTable Parse(string? text) => new(TableRow.Read("ArtifactDB", text).ConvertAll(row => new ArtifactDataRaw(row)));

    public IReadOnlyList<ArtifactDataRaw> Rows { get; }

    public ArtifactDataRaw? Find(int index) => byIndex.GetValueOrDefault(index);
}
