/*
 * Reads icon lists line by line into entries of a name, a size and layers. A line is a list, an
 * enlargement that holds for the lines after it, or a drawing. Expand first multiplies a drawing
 * line by the lists it names, ReadLine then splits each result, and ReadLayer reads the parts.
 * Lists must stand above the lines that use them, and errors are reported with file and line
 * number.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Forge.Build;

namespace Forge.Icons;

/// <summary>One layer of an icon: a thing or an icon shape, its colour, and where it lies, in percent of the icon.</summary>
sealed record Layer(string Shape, string Tone, string Sign, string SignTone)
{
    /// <summary>
    /// X and Y shift the layer from the middle of the drawing, not from a corner.
    /// </summary>
    public float X { get; init; }
    public float Y { get; init; }
    public float Size { get; init; } = 100;
    public float Turn { get; init; }
    public bool Flip { get; init; }
    public float Alpha { get; init; } = 100;
}

/// <summary>
/// The names on one line share the same list of layers.
/// </summary>
sealed record IconEntry(string Name, float Width, float Height, IReadOnlyList<Layer> Layers)
{
    /// <summary>How much the node that shows the icon is enlarged: its units are larger than those of the interface.</summary>
    public float Enlarged { get; init; } = 1;
}

/// <summary>
/// Reads the icon lists of assets/art/icons; assets/art/icons/README.md explains the notation.
/// </summary>
static partial class IconText
{
    public static List<IconEntry> Read(string file)
    {
        var lists = new Dictionary<string, string[][]>();
        var entries = new List<IconEntry>();
        var enlarged = 1f;
        var number = 0;
        foreach (var raw in File.ReadLines(Repo.PathOf(file)))
        {
            number++;
            var line = Comment().Replace(raw, "").Trim();
            if (line == "") continue;
            try
            {
                if (line.StartsWith("list "))
                {
                    var words = Words(line);
                    // "list gem ruby/red jade/green" gives two rows of two columns. A list of the
                    // same name replaces the earlier one for the lines below.
                    lists[words[1]] = [.. words[2..].Select(word => word.Split('/'))];
                }
                else if (line.StartsWith("enlarged "))
                    enlarged = Number(Words(line)[1]);
                else
                    entries.AddRange(Expand(line, lists).SelectMany(ReadLine).Select(entry => entry with { Enlarged = enlarged }));
            }
            catch (Exception error) when (error is FormatException or IndexOutOfRangeException or KeyNotFoundException)
            {
                // Expand and ReadLine run lazily, but AddRange drains them inside the try, so
                // their errors get the line number too.
                throw new FormatException($"{file}:{number}: {error.Message}");
            }
        }
        return entries;
    }

    static string[] Words(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>A line that names a list stands for one line for each of its rows; with two lists, for each pair.</summary>
    static IEnumerable<string> Expand(string line, Dictionary<string, string[][]> lists)
    {
        // Fills in the first list found and calls itself for the next; a line without places ends
        // the recursion.
        if (Place().Match(line) is not { Success: true } place) return [line];
        var name = place.Groups[1].Value;
        // Looked up in lower case, so a list must be declared in lower case.
        var key = name.ToLowerInvariant();
        if (!lists.TryGetValue(key, out var rows)) throw new FormatException($"there is no list '{key}'");
        return rows.SelectMany(row => Expand(Place().Replace(line, match =>
        {
            // Places of another list stay as they are for the next round.
            if (!match.Groups[1].Value.Equals(key, StringComparison.OrdinalIgnoreCase)) return match.Value;
            // Columns count from 1, and {gem} means {gem.1}.
            var column = match.Groups[2].Success ? int.Parse(match.Groups[2].Value) : 1;
            if (column > row.Length) throw new FormatException($"'{row[0]}' has no column {column}");
            var word = row[column - 1];
            // A capital in the place asks for one in the word: {Gem} turns "ruby" into "Ruby".
            return char.IsUpper(match.Groups[1].Value[0]) ? char.ToUpperInvariant(word[0]) + word[1..] : word;
        }), lists));
    }

    static IEnumerable<IconEntry> ReadLine(string line)
    {
        var halves = line.Split(" = ", 2);
        if (halves.Length < 2) throw new FormatException("expected 'name size = drawing'");
        var layers = halves[1].Split(" + ").Select(ReadLayer).ToList();
        var names = Words(halves[0]);
        if (names.Length % 2 != 0) throw new FormatException("each name needs its size");
        for (var i = 0; i < names.Length; i += 2)
        {
            // "64x48" gives width and height; "64" is a single element, first and last at once,
            // and makes a square.
            var size = names[i + 1].Split('x').Select(Number).ToArray();
            yield return new IconEntry(names[i], size[0], size[^1], layers);
        }
    }

    static Layer ReadLayer(string text)
    {
        // The words without a setting count by position: shape, tone, sign, tone of the sign.
        // Settings and "flip" may stand anywhere between them.
        var plain = Words(text).Where(word => !word.Contains('=') && word != "flip").ToArray();
        // A dash leaves a place empty.
        string At(int i) => plain.Length > i && plain[i] != "-" ? plain[i] : "";
        var layer = new Layer(plain[0], At(1), At(2), At(3));
        foreach (var word in Words(text))
        {
            if (word == "flip") layer = layer with { Flip = true };
            var pair = word.Split('=');
            if (pair.Length < 2) continue;
            layer = pair[0] switch
            {
                "x" => layer with { X = Number(pair[1]) },
                "y" => layer with { Y = Number(pair[1]) },
                "s" => layer with { Size = Number(pair[1]) },
                "t" => layer with { Turn = Number(pair[1]) },
                "a" => layer with { Alpha = Number(pair[1]) },
                _ => throw new FormatException($"unknown setting '{word}'"),
            };
        }
        return layer;
    }

    /// <summary>
    /// The decimal sign is a point whatever the culture of the machine.
    /// </summary>
    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"\{([A-Za-z]+)(?:\.(\d))?\}")]
    private static partial Regex Place();

    /// <summary>
    /// A '#' inside a word is kept; it opens a comment at the start of a line or after white space.
    /// </summary>
    [GeneratedRegex(@"(^|\s)#.*$")]
    private static partial Regex Comment();
}
