using Forge.Drawing;
using SkiaSharp;

namespace Forge.Effects;

/// <summary>Shields: one sees the fighter through them, only the rim and the pattern are bright.</summary>
static class Domes
{
    /// <summary>"dome:hex ice r 70 tall 90": a shell with a pattern (a thing, or none) and a shine that wanders around it.</summary>
    public static void Dome(Moment m)
    {
        float r = m["r", 70], tall = m["tall", r], beat = m.Loop ? MathF.Sin(m.P * MathF.Tau) : 0, thick = m["w", 6];
        var canvas = m.On(m.Cell.Front);
        canvas.Save();
        canvas.Translate(m.At.X, m.At.Y);
        canvas.Scale(1 + .015f * beat, 1 - .015f * beat);
        using var shell = Curve.Oval(default, r, tall);

        canvas.Save();
        canvas.ClipPath(shell, antialias: true);
        canvas.Save();
        canvas.Scale(1, tall / r);
        using (var body = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(-r * .25f, -r * .3f), r * 1.35f,
            [m.Material.Light.WithAlpha(10), m.Material.Main.WithAlpha(46), m.Material.Deep.WithAlpha(150)], [0, .55f, 1], SKShaderTileMode.Clamp) })
            canvas.DrawCircle(0, 0, r * 1.2f, body);
        canvas.Restore();
        if (m.What != "") Pattern(m, canvas, r, tall);
        canvas.Restore();

        foreach (var (width, color) in new[] { (thick, m.Material.Main.WithAlpha(210)), (thick * .4f, m.Material.Core) })
        {
            using var rim = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = width, Color = color };
            canvas.DrawOval(0, 0, r - thick / 2, tall - thick / 2, rim);
        }
        // The shine stays at the upper left and breathes.
        Strokes.Ribbon(canvas, s => { var way = Strokes.Dir(190 + 62 * s); return new SKPoint(way.X * r * .78f, way.Y * tall * .8f); },
            .06f - .05f * beat, .94f + .05f * beat, r * .13f, new(m.Material.Light, SKColors.White, SKColors.White, SKColors.White), 0, .75f);
        canvas.Restore();
    }

    /// <summary>Rows of a small drawing, clear at the rim and gone in the middle, where the fighter stands.</summary>
    static void Pattern(Moment m, SKCanvas canvas, float r, float tall)
    {
        var size = m["size", 26];
        using var faint = new SKPaint { Color = SKColors.White.WithAlpha((byte)(255 * m["alpha", .55f])) };
        canvas.SaveLayer(faint);
        for (var row = 0; row * size * .86f < tall * 2 + size; row++)
            for (var x = -r - (row % 2 == 0 ? 0 : size / 2); x < r + size; x += size)
                m.Things.Draw(canvas, m.What, new SKPoint(x, -tall + row * size * .86f), size * m["fill", .92f], m["turn", 0], m.Material);
        using var hole = new SKPaint
        {
            BlendMode = SKBlendMode.DstIn,
            Shader = SKShader.CreateRadialGradient(default, 1, [SKColors.Empty, SKColors.Empty, SKColors.White], [0, .45f, 1], SKShaderTileMode.Clamp, SKMatrix.CreateScale(r, tall)),
        };
        canvas.DrawRect(-r * 2, -tall * 2, r * 4, tall * 4, hole);
        canvas.Restore();
    }
}
