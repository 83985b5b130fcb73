/*
 * Reads things as named sections of drawing commands and paints them for an icon layer. Draw runs
 * a section's commands through Add, which collects shapes in an Ink and puts sparkles and signs
 * aside in OnTop. Only then is anything painted: the outline of the collected shapes, the shapes
 * themselves, and last what was put aside. Sections can use one another, passing on a matrix and a
 * main colour.
 */
using Forge.Build;
using Forge.Drawing;
using Forge.Figures;
using SkiaSharp;

namespace Forge.Icons;

/// <summary>The things of assets/art/things, painted with the fighters' shading. Its README lists the commands.</summary>
sealed class PaintedThings
{
    public const string Folder = "assets/art/things", Swatches = "assets/art/figures/palette.txt";

    readonly Dictionary<string, List<string[]>> sections = [];
    readonly Dictionary<string, SKColor> colours = Notation.Rows(Repo.PathOf(Swatches)).ToDictionary(row => row[0], row => SKColor.Parse(row[1]));

    public PaintedThings()
    {
        // Rows go to the section opened last, even across the end of a file, so a file should
        // begin with a header. The list is stored empty and filled afterwards through the same
        // reference.
        List<string[]> lines = [];
        foreach (var row in Directory.GetFiles(Repo.PathOf(Folder), "*.txt").Order().SelectMany(Notation.Rows))
            if (row[0][0] != '[') lines.Add(row);
            else if (!sections.TryAdd(row[0][1..^1], lines = [])) throw new FormatException($"{Folder}: {row[0]} is there twice.");
    }

    public bool Has(string name) => sections.ContainsKey(name);

    /// <summary>Draws on a field from -50 to 50.</summary>
    /// <param name="rim">The width of the outline, in the units of that field.</param>
    public void Draw(Brush g, Layer layer, float rim)
    {
        var main = Palette.Tone(layer.Tone, Palette.Amber);
        var job = new Painting(g, layer, Palette.Tone(layer.SignTone, Palette.Gilt).Mid);
        Add(job, layer.Shape, SKMatrix.Identity, main.Mid.Mix(main.Light, .2f));
        // The outline of all shapes is laid down before their colours, so no outline runs between
        // the parts. The second pass, slightly lower, makes the bottom heavier.
        job.Ink.Flat(g.C, Palette.Ink, rim * 2);
        g.At(0, rim * .6f, () => job.Ink.Flat(g.C, Palette.Ink, rim * 2));
        job.Ink.Draw(g.C);
        foreach (var draw in job.OnTop) draw();
    }

    sealed record Painting(Brush Brush, Layer Layer, SKColor Trim)
    {
        public Ink Ink { get; } = new();
        public List<Action> OnTop { get; } = [];
    }

    void Add(Painting job, string name, SKMatrix at, SKColor main)
    {
        if (!sections.TryGetValue(name, out var lines)) throw new FormatException($"no thing is called '{name}'");
        foreach (var line in lines)
        {
            try
            {
                var both = line[0] == "both";
                Add(job, both ? line[1..] : line, at, main);
                // The mirror acts before the matrix of the section, so the copy is flipped around
                // the section's own middle line, wherever it is placed.
                if (both) Add(job, line[1..], at.PreConcat(SKMatrix.CreateScale(-1, 1)), main);
            }
            catch (Exception error) when (error is IndexOutOfRangeException or KeyNotFoundException)
            {
                // A FormatException from a nested section passes through unchanged, so the message
                // names the innermost section.
                throw new FormatException($"[{name}] {string.Join(' ', line)}: {error.Message}");
            }
        }
    }

    void Add(Painting job, string[] r, SKMatrix at, SKColor main)
    {
        // Paths are moved by the matrix, but line widths and sign sizes are plain numbers and need
        // its scale separately.
        var (ink, scale) = (job.Ink, at.MapRadius(1));
        switch (r[0])
        {
            case "fill": Solid(Curve.Smooth(Curve.Nodes(r[2..]), true)); break;
            case "poly": Solid(Corners()); break;
            case "oval": Solid(Oval()); break;
            case "ring": Solid(Curve.Ring(P(2), N(3), N(4))); break;
            case "tube": Solid(Curve.Tube([.. r[3..].Select(Curve.Point)], [.. r[2].Split(',').Select(Curve.Num)])); break;
            case "box": Solid(Shape.Round(P(2).X - P(3).X / 2, P(2).Y - P(3).Y / 2, P(3).X, P(3).Y, N(4, 2))); break;
            case "star": Solid(Shape.Star(P(2).X, P(2).Y, N(3), N(4, .52f), (int)N(5, 5))); break;
            case "mark": Mark(Curve.Smooth(Curve.Nodes(r[2..]), true)); break;
            case "facet": Mark(Corners()); break;
            case "dot": Mark(Oval()); break;
            case "line": ink.Line(Curve.Smooth(Curve.Nodes(r[3..]), false).Moved(at), Colour(r[1]), N(2) * scale, clip: true); break;
            case "use":
                var place = SKMatrix.CreateTranslation(P(2).X, P(2).Y).PreConcat(SKMatrix.CreateRotationDegrees(N(4, 0)));
                // A point is scaled, then turned, then shifted. With scale .5, turn 90 and place
                // (10, 5), the point (20, 0) ends at (10, 15). Without a colour of its own the
                // part takes over the current main colour.
                Add(job, r[1], at.PreConcat(place).PreConcat(SKMatrix.CreateScale(N(3, 1), N(3, 1))), r.Length > 5 ? Colour(r[5]) : main);
                break;
            case "shine":
                var spark = Shape.Star(P(1).X, P(1).Y, N(2), .26f, 4).Moved(at);
                job.OnTop.Add(() => job.Brush.Fill(spark, SKColors.White));
                break;
            case "sign" when job.Layer.Sign != "":
                var middle = at.MapPoint(P(1));
                // Only the middle goes through the matrix and the size is scaled, so a sign stays
                // upright and unmirrored in a turned or flipped part.
                job.OnTop.Add(() => job.Brush.Icon(job.Layer.Sign, middle.X, middle.Y, N(2) * scale, Palette.Tone(job.Layer.SignTone, Palette.Cream), 2.4f));
                break;
            case "sign":
                // Without a sign on the layer, the section named in the fourth word takes its
                // place, if there is one. Its size becomes a scale on the field of 100: 40 gives
                // 0.4.
                if (r.Length > 3) Add(job, ["use", r[3], r[1], (N(2) / 100).ToString(System.Globalization.CultureInfo.InvariantCulture)], at, main);
                break;
            default: throw new FormatException($"there is no command '{r[0]}'");
        }

        SKPoint P(int i) => Curve.Point(r[i]);
        // A missing word gives the usual value. Where there is none, the index error is reported
        // by the calling Add.
        float N(int i, float? usual = null) => i >= r.Length && usual is { } value ? value : Curve.Num(r[i]);
        void Solid(SKPath path) => ink.Solid(path.Moved(at), Colour(r[1]));
        void Mark(SKPath path) => ink.Mark(path.Moved(at), Colour(r[1]));
        SKPath Corners() => Curve.Smooth([.. r[2..].Select(point => new Curve.Node(Curve.Point(point), true))], true);
        SKPath Oval() => Curve.Oval(P(2), P(3).X, P(3).Y).Moved(SKMatrix.CreateRotationDegrees(N(4, 0), P(2).X, P(2).Y));

        SKColor Colour(string word)
        {
            var name = word.TrimEnd('-', '+');
            var colour = name switch { "main" => main, "trim" => job.Trim, ['#', ..] => SKColor.Parse(name), _ => colours[name] };
            // The signs at the end of a name are steps: "main--" is the main colour shaded twice,
            // "main+" is lightened once.
            return word[name.Length..].Aggregate(colour, (c, step) => step == '-' ? c.Shade() : c.Light());
        }
    }
}
