using SkiaSharp;

namespace Forge.Drawing;

/// <summary>Short names for the outlines everything is built from.</summary>
public static class Shape
{
    public static SKPath Make(Action<SKPathBuilder> build)
    {
        using var b = new SKPathBuilder();
        build(b);
        return b.Detach();
    }

    public static SKPath Round(SKRect r, float radius) => Make(b => b.AddRoundRect(r, radius, radius, SKPathDirection.Clockwise));
    public static SKPath Round(float x, float y, float w, float h, float radius) => Round(SKRect.Create(x, y, w, h), radius);
    public static SKPath Box(float x, float y, float w, float h) => Make(b => b.AddRect(SKRect.Create(x, y, w, h), SKPathDirection.Clockwise));
    public static SKPath Oval(float cx, float cy, float rx, float ry) =>
        Make(b => b.AddOval(new SKRect(cx - rx, cy - ry, cx + rx, cy + ry), SKPathDirection.Clockwise));

    public static SKPath Poly(params float[] xy) => Make(b =>
    {
        b.MoveTo(xy[0], xy[1]);
        for (var i = 2; i < xy.Length; i += 2) b.LineTo(xy[i], xy[i + 1]);
        b.Close();
    });

    public static SKPath Svg(string d) => SKPath.ParseSvgPathData(d) ?? throw new ArgumentException($"No path: {d}");

    public static SKPath Star(float cx, float cy, float r, float inner = 0.5f, int points = 5) => Make(b =>
    {
        for (var i = 0; i < points * 2; i++)
        {
            var a = -MathF.PI / 2 + i * MathF.PI / points;
            var q = i % 2 == 0 ? r : r * inner;
            var p = new SKPoint(cx + MathF.Cos(a) * q, cy + MathF.Sin(a) * q);
            if (i == 0) b.MoveTo(p); else b.LineTo(p);
        }
        b.Close();
    });

    /// <summary>One outline around all of them.</summary>
    public static SKPath Join(params IEnumerable<SKPath> all)
    {
        using var b = new SKPath.OpBuilder();
        foreach (var p in all) b.Add(p, SKPathOp.Union);
        var sum = new SKPath();
        b.Resolve(sum);
        return sum;
    }

    public static SKRect Inset(this SKRect r, float by) => SKRect.Inflate(r, -by, -by);
}
