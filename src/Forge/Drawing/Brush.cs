/*
 * Wraps a canvas with fills, strokes, gradients, glows and beams. Each operation makes its own
 * paint and disposes of it, so no colour or blur carries over to the next call. Shadow, Glow and
 * Rim build on At, which moves the canvas for the length of one action and then restores it.
 * Strokes are centred on their path, so callers that want an outline draw the line first and the
 * fill over it.
 */
using SkiaSharp;

namespace Forge.Drawing;

/// <summary>A canvas with the few paint operations of our style.</summary>
public sealed class Brush(SKCanvas canvas)
{
    /// <summary>
    /// Open to callers that need a clip, a shader or a transform of their own; they must balance
    /// Save and Restore themselves.
    /// </summary>
    public readonly SKCanvas C = canvas;

    public static SKColor Hex(uint rgb, float a = 1) => Ramp.Hex(rgb, a);

    /// <summary>
    /// Expects t from 0 to 1 and cuts off fractions: 100 and 200 at 0.25 give 125. Outside that
    /// range a channel may no longer fit its byte. Alpha is mixed too.
    /// </summary>
    public static SKColor Mix(SKColor a, SKColor b, float t) => new(
        (byte)(a.Red + (b.Red - a.Red) * t), (byte)(a.Green + (b.Green - a.Green) * t),
        (byte)(a.Blue + (b.Blue - a.Blue) * t), (byte)(a.Alpha + (b.Alpha - a.Alpha) * t));

    public void Fill(SKPath p, SKColor color, float blur = 0, SKBlendMode mode = SKBlendMode.SrcOver)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color, BlendMode = mode };
        // The blur filter takes a sigma, here half the given blur: 12 becomes 6.
        if (blur > 0) paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
        C.DrawPath(p, paint);
    }

    /// <summary>Fills with a gradient running from the top of the shape to its bottom.</summary>
    public void FillV(SKPath p, params SKColor[] colors) => FillLine(p, 0, 1, colors);

    /// <summary>Fills with a gradient across the shape's box in direction (dx, dy).</summary>
    public void FillLine(SKPath p, float dx, float dy, params SKColor[] colors)
    {
        var b = p.Bounds;
        using var paint = new SKPaint { IsAntialias = true };
        // The colours are spread evenly from the box's top left corner. For a box of 100 by 40,
        // (0.5, 1) ends the run 50 to the right and 40 down; beyond that the last colour goes on.
        paint.Shader = SKShader.CreateLinearGradient(new(b.Left, b.Top), new(b.Left + b.Width * dx, b.Top + b.Height * dy), colors, SKShaderTileMode.Clamp);
        C.DrawPath(p, paint);
    }

    public void Line(SKPath p, SKColor color, float width, float blur = 0)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeJoin = SKStrokeJoin.Round, StrokeCap = SKStrokeCap.Round };
        if (blur > 0) paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
        C.DrawPath(p, paint);
    }

    public void Line(float x0, float y0, float x1, float y1, SKColor color, float width)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = color, Style = SKPaintStyle.Stroke, StrokeWidth = width, StrokeCap = SKStrokeCap.Round };
        C.DrawLine(x0, y0, x1, y1, paint);
    }

    /// <summary>Ink falls straight down.</summary>
    public void Shadow(SKPath p, float dy, float blur, float alpha = 0.5f) =>
        At(0, dy, () => Fill(p, Palette.Ink.WithAlpha((byte)(alpha * 255)), blur));

    /// <summary>Light: a soft round glow that brightens what lies beneath.</summary>
    public void Glow(float x, float y, float rx, SKColor color, float strength = 1, float ry = 0) => At(x, y, () =>
    {
        // Squashes the circle into an oval: rx 520 with ry 380 scales the height by 0.73. With ry
        // at 0 it stays round. At undoes the scale afterwards.
        if (ry > 0) C.Scale(1, ry / rx);
        var a = color.WithAlpha((byte)(255 * Math.Clamp(strength, 0, 1)));
        using var paint = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.Screen };
        paint.Shader = SKShader.CreateRadialGradient(new(0, 0), rx, [a, a.WithAlpha((byte)(a.Alpha * 0.42f)), a.WithAlpha((byte)(a.Alpha * 0.12f)), a.WithAlpha(0)], [0, 0.3f, 0.62f, 1], SKShaderTileMode.Clamp);
        C.DrawCircle(0, 0, rx, paint);
    });

    /// <summary>Beams of light from one point, over a second colour so that gold does not turn brown on violet.</summary>
    public void Rays(float cx, float cy, float reach, int count, SKColor color, float width = 0.09f, float turn = 0, SKColor? far = null)
    {
        using var paint = new SKPaint { IsAntialias = true };
        var end = far ?? color;
        paint.Shader = SKShader.CreateRadialGradient(new(cx, cy), reach, [color, end.WithAlpha((byte)(color.Alpha * 0.45f)), end.WithAlpha(0)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        for (var i = 0; i < count; i++)
        {
            var a = i * MathF.Tau / count + turn;
            // Every second beam has only 0.6 of the width, which is half the beam's angle in
            // radians.
            var w = width * (i % 2 == 0 ? 1 : 0.6f);
            // A beam is a triangle with a straight outer edge. Reaching 1.1 times as far puts that
            // edge where the gradient is already clear, as long as the beams stay narrow.
            var far1 = reach * 1.1f;
            C.DrawPath(Shape.Poly(cx, cy, cx + MathF.Cos(a - w) * far1, cy + MathF.Sin(a - w) * far1, cx + MathF.Cos(a + w) * far1, cy + MathF.Sin(a + w) * far1), paint);
        }
    }

    public void Clip(SKPath p, Action inside) => C.Clip(p, inside);

    public void At(float x, float y, Action draw, float scale = 1, float rotate = 0, bool flip = false) => C.At(x, y, draw, scale, rotate, flip);

    /// <summary>The ink rim below and around a drawn thing.</summary>
    public void Rim(SKPath p, float width, float drop = 0)
    {
        // The width is doubled because the shape, painted afterwards, hides the inner half. The
        // lowered copy makes the rim heavier below.
        if (drop > 0) At(0, drop, () => Line(p, Palette.Ink, width * 2));
        Line(p, Palette.Ink, width * 2);
    }
}
