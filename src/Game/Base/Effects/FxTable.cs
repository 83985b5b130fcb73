using System.Globalization;

namespace Game;

/// <summary>How one kind of effect plays: a line of assets/tables/fx.csv, where the marks are explained.</summary>
/// <param name="Fps">The slowest and the fastest rate; each time one between them is drawn.</param>
public sealed record FxLook(
    string[] Sheets,
    (int Least, int Most) Fps,
    float Scale,
    bool IsAdditive,
    string Tint,
    IReadOnlySet<string> Marks
)
{
    public int? Depth { get; init; }
    public float? Alpha { get; init; }
    public int? FpsInBattle { get; init; }
    public int Loops { get; init; } = 1;

    /// <summary>A beam keeps this width and height, whatever its pictures have.</summary>
    public float[]? Stretched { get; init; }

    public bool Is(string mark) => Marks.Contains(mark);
}

/// <summary>The looks of all kinds of effects. They are a part of the program, so that no file can be missing.</summary>
public static class FxTable
{
    static readonly Lazy<FxLook?[]> looks = new(Load);

    /// <summary>Nothing for a kind that shows nothing.</summary>
    public static FxLook? Find(FXtype type) => (int)type >= 0 && (int)type < looks.Value.Length ? looks.Value[(int)type] : null;

    static FxLook?[] Load()
    {
        using var stream = typeof(FxTable).Assembly.GetManifestResourceStream("fx.csv")!;
        var table = new TableFile("fx.csv", new StreamReader(stream).ReadToEnd());
        var all = new FxLook?[table.Lines.Count];
        foreach (var line in table.Lines)
        {
            var kind = (int)line.Name<FXtype>("kind");
            if (line["sheet"].Length > 0)
                all[kind] = Read(line);
        }
        return all;
    }

    static FxLook Read(TableFile.Line line)
    {
        var marks = line["marks"].Split(' ', StringSplitOptions.RemoveEmptyEntries).ToHashSet();
        var values = marks.Where(mark => mark.Contains(':')).Select(mark => mark.Split(':')).ToDictionary(pair => pair[0], pair => pair[1]);
        // "28/38": slower in a battle than elsewhere.
        var isByPlace = line["fps"].Contains('/');
        var rates = line.List("fps", isByPlace ? '/' : '-');
        return new FxLook(
            [.. line["sheet"].Split('|').Select(sheet => sheet + "_")],
            (rates[0], rates[^1]),
            float.Parse(line["scale"], CultureInfo.InvariantCulture),
            line["blend"] == "add",
            line["tint"],
            marks
        )
        {
            Depth = values.TryGetValue("depth", out var depth) ? int.Parse(depth, CultureInfo.InvariantCulture) : null,
            Alpha = values.TryGetValue("alpha", out var alpha) ? float.Parse(alpha, CultureInfo.InvariantCulture) : null,
            FpsInBattle = isByPlace ? rates[0] : null,
            Loops = values.TryGetValue("loops", out var loops) ? int.Parse(loops, CultureInfo.InvariantCulture) : 1,
            Stretched = values.TryGetValue("sliced", out var size)
                ? [.. size.Split('x').Select(side => float.Parse(side, CultureInfo.InvariantCulture))]
                : null,
        };
    }
}
