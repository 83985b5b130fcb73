namespace Rules.Tests.Tables;

/// <summary>The files that people write, as the tests read them.</summary>
static class Assets
{
    public static string Folder => global::Tables.Generator.Files.Assets;

    public static TableFile Table(string name) => new(Path.Combine(Folder, "tables", name + ".csv"));

    /// <summary>Every English text by its key; a key that stands twice is an error.</summary>
    public static readonly Lazy<IReadOnlyDictionary<string, string>> Texts = new(() =>
    {
        var texts = new Dictionary<string, string>();
        foreach (var path in Directory.GetFiles(Path.Combine(Folder, "texts", "English"), "*.csv"))
        foreach (var row in new TableFile(path).Lines)
            if (!texts.TryAdd(row["key"], row["text"]))
                throw new InvalidOperationException($"{Path.GetFileName(path)}:{row.Place}: '{row["key"]}' has a text already.");
        return texts;
    });
}
