using Forge.Drawing;
using SkiaSharp;

namespace Forge.Effects;

/// <summary>Paths, tapered ribbons and the shading of solid things.</summary>
static class Strokes
{
    public static SKPoint Dir(float degrees) => new(MathF.Cos(degrees * MathF.PI / 180), MathF.Sin(degrees * MathF.PI / 180));

    public static SKPath Polygon(IEnumerable<SKPoint> points)
    {
        using var b = new SKPathBuilder();
        b.AddPoly([.. points], true);
        return b.Detach();
    }

    public static SKPath Star(SKPoint at, float outer, float inner, int points, float turn, Func<int, float>? reach = null) =>
        Polygon(Enumerable.Range(0, points * 2).Select(i => at + Dir(turn + i * 180f / points).Times(i % 2 == 0 ? outer * (reach?.Invoke(i / 2) ?? 1) : inner)));

    public static void Fill(this SKCanvas canvas, SKPath path, SKColor color, float alpha = 1)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color.WithAlpha((byte)(color.Alpha * Math.Clamp(alpha, 0, 1))) };
        canvas.DrawPath(path, paint);
    }

    /// <summary>A stroke of light: pointed at both ends, its tones nested towards one side (1 left, -1 right, 0 middle).</summary>
    public static void Ribbon(SKCanvas canvas, Func<float, SKPoint> line, float from, float to, float width, Material material, float side = 0, float alpha = 1, float peak = .6f)
    {
        if (to - from < .004f || width < .3f) return;
        const int steps = 28;
        var spine = new SKPoint[steps + 1];
        var across = new SKPoint[steps + 1];
        for (int i = 0; i <= steps; i++) spine[i] = line(from + (to - from) * i / steps);
        for (int i = 0; i <= steps; i++)
        {
            var d = spine[Math.Min(steps, i + 1)] - spine[Math.Max(0, i - 1)];
            float s = i / (float)steps;
            float taper = s < peak ? MathF.Sin(s / peak * MathF.PI / 2) : MathF.Cos((s - peak) / (1 - peak) * MathF.PI / 2);
            across[i] = d.Length < 1e-4f ? default : new SKPoint(-d.Y, d.X).Times(MathF.Pow(Math.Max(0, taper), .8f) * width / 2 / d.Length);
        }
        foreach (var (share, color) in new[] { (1f, material.Deep), (.74f, material.Main), (.48f, material.Light), (.25f, material.Core) })
        {
            if (width * share < .5f) continue;
            float low = -share + side * (1 - share), high = share + side * (1 - share);
            using var path = Polygon(spine.Select((p, i) => p + across[i].Times(high)).Concat(spine.Select((p, i) => p + across[i].Times(low)).Reverse()));
            canvas.Fill(path, color, alpha);
        }
    }

    /// <summary>A solid thing lit from the upper left: body, shadow crescent, light rim.</summary>
    public static void Solid(SKCanvas canvas, SKPath path, Material material, SKPoint light, float depth = .17f)
    {
        var box = path.Bounds;
        float size = Math.Min(box.Width, box.Height) * depth;
        canvas.Fill(path, material.Main);
        canvas.Save();
        canvas.ClipPath(path, antialias: true);
        Crescent(light.Times(size), material.Deep);
        Crescent(light.Times(-size * .55f), material.Light);
        canvas.Restore();

        void Crescent(SKPoint by, SKColor color)
        {
            using var moved = path.Moved(SKMatrix.CreateTranslation(by.X, by.Y));
            moved.FillType = SKPathFillType.InverseWinding;
            canvas.Fill(moved, color);
        }
    }
}
