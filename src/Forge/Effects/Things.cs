using Forge.Drawing;
using SkiaSharp;

namespace Forge.Effects;

/// <summary>Small drawings from things.txt, 20 units high around 0,0; a name without a section is a game icon.</summary>
sealed class Things
{
    /// <summary>Material "*" is the block's own; "-", "+" and "++" behind a name pick its shade, light or heart for marks and lines.</summary>
    readonly record struct Part(string Kind, string Material, SKPath Path, float Width);

    readonly Dictionary<string, List<Part>> things = [];
    readonly IReadOnlyDictionary<string, Material> materials;

    public Things(string file, IReadOnlyDictionary<string, Material> materials, IEnumerable<string> used)
    {
        this.materials = materials;
        List<Part> parts = [];
        foreach (var row in Notation.Rows(file))
            if (row[0][0] == '[') things.Add(row[0].Trim('[', ']'), parts = []);
            else if (row[0] == "use") parts.AddRange(things[row[1]]);
            else parts.Add(Read(row));
        foreach (var name in used.Distinct().Where(name => name != "" && !things.ContainsKey(name)))
        {
            // A game icon: its silhouette in ink, on it the shape itself.
            var scale = SKMatrix.CreateScaleTranslation(20 / 512f, 20 / 512f, -10, -10);
            var (shape, body) = Drawing.Icons.Get(name);
            things.Add(name, [new("mark", "ink", body.Moved(scale), 0), new("fill", "*", shape.Moved(scale), 0)]);
        }
    }

    static Part Read(string[] row)
    {
        var line = row[0] == "line";
        var points = row[(line ? 3 : 2)..];
        if (row[0] is "oval" or "dot" or "hoop")
        {
            SKPoint at = Curve.Point(points[0]), size = Curve.Point(points[1]);
            return row[0] == "hoop" ? new("fill", row[1], Curve.Ring(at, size.X + size.Y / 2, size.Y), 0)
                : new(row[0] == "oval" ? "fill" : "mark", row[1], Curve.Oval(at, size.X, size.Y), 0);
        }
        return new(row[0], row[1], Curve.Smooth(Curve.Nodes(points), !line), line ? Curve.Num(row[2]) : 0);
    }

    /// <param name="size">Height in units.</param>
    /// <param name="wide">Share of the width, negative mirrors: turning coins, falling petals.</param>
    public void Draw(SKCanvas canvas, string name, SKPoint at, float size, float turn, Material material, float wide = 1)
    {
        if (size < .8f || MathF.Abs(wide) < .05f) return;
        float k = size / 20;
        canvas.Save();
        canvas.Translate(at.X, at.Y);
        canvas.RotateDegrees(turn);
        canvas.Scale(k * wide, k);
        var light = Strokes.Dir(-128 - turn);
        light.X *= MathF.Sign(wide);
        SKPath? last = null;
        foreach (var part in things[name])
        {
            var role = part.Material.TrimEnd('+', '-');
            var own = role == "*" ? material : role == "ink" ? null : materials[role];
            if (part.Kind == "fill")
            {
                Strokes.Solid(canvas, part.Path, own!, light);
                if (things[name].Count > 1 && size > 16)
                {
                    using var pen = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 1.3f / k, StrokeJoin = SKStrokeJoin.Round, Color = Material.Mix(own!.Deep, Material.Ink, .6f) };
                    canvas.DrawPath(part.Path, pen);
                }
                last = part.Path;
                continue;
            }
            canvas.Save();
            if (last != null) canvas.ClipPath(last, antialias: true);
            using var paint = new SKPaint { IsAntialias = true, StrokeCap = SKStrokeCap.Round, Style = part.Kind == "line" ? SKPaintStyle.Stroke : SKPaintStyle.Fill, StrokeWidth = part.Width, Color = own == null ? Material.Ink : part.Material[role.Length..] switch { "-" => own.Deep, "+" => own.Light, "++" => own.Core, _ => own.Main } };
            canvas.DrawPath(part.Path, paint);
            canvas.Restore();
        }
        canvas.Restore();
    }
}
