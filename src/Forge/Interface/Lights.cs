/*
 * Describes three families of small pictures: flat white shapes and fades, glows and rays, and
 * dark soft shadows. Reading All runs the three iterators afresh and joins their results in that
 * order; the strokes themselves sit in the callback given to each Picture. PartMaker looks the
 * pictures up by name, so a name must not occur twice among the parts it gathers.
 */
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Interface;

/// <summary>Plain white pictures to tint and stretch, and the lights behind things.</summary>
static class Lights
{
    public static IEnumerable<Picture> All => [.. Plain(), .. Shining(), .. Shadows()];

    static IEnumerable<Picture> Plain()
    {
        yield return new("white", 8, 8, g => g.C.Clear(SKColors.White)) { Edge = 2 };
        yield return new("white_round", 64, 64, g => g.Fill(Shape.Round(0, 0, 64, 64, 16), SKColors.White)) { Edge = 20 };
        // The corners of 24 are half the height, which makes both ends half circles. The Edge
        // leaves 16 columns and 2 rows in the middle.
        yield return new("white_pill", 64, 48, g => g.Fill(Shape.Round(0, 0, 64, 48, 24), SKColors.White)) { Edge = new(24, 23, 24, 23) };
        yield return new("white_circle", 96, 96, g => g.Fill(Shape.Oval(48, 48, 47, 47), SKColors.White));
        yield return new("white_ring", 96, 96, g => g.Line(Shape.Oval(48, 48, 43, 43), SKColors.White, 6));
        // The box is inset by 2, half the line's width of 4, so the outline reaches the picture's
        // border exactly and is not cut.
        yield return new("white_outline", 64, 64, g => g.Line(Shape.Round(2, 2, 60, 60, 14), SKColors.White, 4)) { Edge = 20 };
        // Clear at the top and solid at the bottom; fade_down is its mirror. The Edge is zero
        // along the fade, and the sideways pair swaps the two directions.
        yield return new("fade_up", 8, 64, g => g.FillV(Shape.Box(0, 0, 8, 64), SKColors.White.WithAlpha(0), SKColors.White)) { Edge = new(2, 0, 2, 0) };
        yield return new("fade_down", 8, 64, g => g.FillV(Shape.Box(0, 0, 8, 64), SKColors.White, SKColors.White.WithAlpha(0))) { Edge = new(2, 0, 2, 0) };
        yield return new("fade_left", 64, 8, g => g.FillLine(Shape.Box(0, 0, 64, 8), 1, 0, SKColors.White.WithAlpha(0), SKColors.White)) { Edge = new(0, 2, 0, 2) };
        yield return new("fade_right", 64, 8, g => g.FillLine(Shape.Box(0, 0, 64, 8), 1, 0, SKColors.White, SKColors.White.WithAlpha(0))) { Edge = new(0, 2, 0, 2) };
        // A veil with a soft round hole; plain veils continue it at its four sides.
        yield return new("spot", 128, 128, g =>
        {
            using var paint = new SKPaint();
            // The hole is fully clear up to 0.6 * 62 = 37.2 from the middle and solid white from
            // 62 on. The sides lie 64 away, so they are solid along their whole length, and Clamp
            // keeps the corners solid too. The drawing has to happen before this block disposes
            // the shader.
            using (paint.Shader = SKShader.CreateRadialGradient(new(64, 64), 62, [SKColors.White.WithAlpha(0), SKColors.White], [.6f, 1], SKShaderTileMode.Clamp))
                g.C.DrawPaint(paint);
        }) { Edge = 1 };
        // A band with two soft ends, behind words across the screen.
        yield return new("fade_band", 128, 8, g => g.FillLine(Shape.Box(0, 0, 128, 8), 1, 0, SKColors.White.WithAlpha(0), SKColors.White, SKColors.White, SKColors.White.WithAlpha(0))) { Edge = new(0, 2, 0, 2) };
    }

    static IEnumerable<Picture> Shining()
    {
        yield return new("soft", 128, 128, g => g.Glow(64, 64, 64, SKColors.White));
        yield return new("glow", 256, 256, g => g.Glow(128, 128, 128, SKColors.White, 0.9f));
        yield return new("glow_gold", 256, 256, g => g.Glow(128, 128, 128, Palette.Gold));
        // The line follows the picture's own bounds, so half its width falls outside them; the
        // Margin leaves room for that part and its soft rim.
        yield return new("glow_frame", 96, 96, g => g.Line(Shape.Round(0, 0, 96, 96, 20), SKColors.White, 8, 14)) { Margin = 24, Edge = 24 };
        yield return new("rays", 320, 320, g => g.Rays(160, 160, 150, 16, SKColors.White.WithAlpha(235), 0.1f));
        yield return new("rays_gold", 320, 320, g => g.Rays(160, 160, 150, 16, Brush.Hex(0xFFE08A, 0.95f), 0.1f, far: Brush.Hex(0xFF7A5C)));
        yield return new("spark", 48, 48, g =>
        {
            g.Glow(24, 24, 24, SKColors.White, 0.55f);
            g.Fill(Shape.Star(24, 24, 23, 0.16f, 4), SKColors.White);
        });
        // The three bursts share one shape and differ in their colours from top to bottom.
        foreach (var (name, top, mid, low) in new[] { ("burst", 0xFFE35Au, 0xFF8A2Eu, 0xF0442Eu), ("burst_teal", 0xC8FFF2u, 0x35C9BBu, 0x0B6E86u), ("burst_pink", 0xFFD3EAu, 0xFF6DB2u, 0xC22A8Cu) })
            yield return new(name, 120, 120, g =>
            {
                // A radius of 55 around 60 leaves 5 at the sides, just enough for the outer half,
                // 4.5, of the ink line.
                var s = Shape.Star(60, 60, 55, 0.72f, 13);
                g.Shadow(s, 6, 10);
                g.Line(s, Palette.Ink, 9);
                g.FillV(s, Brush.Hex(top), Brush.Hex(mid), Brush.Hex(low));
            }) { Margin = new(6, 4, 6, 12) };
    }

    static IEnumerable<Picture> Shadows()
    {
        yield return new("shadow", 72, 72, g => g.Fill(Shape.Round(0, 0, 72, 72, 20), Palette.Ink.WithAlpha(130), 14)) { Margin = 16, Edge = 26 };
        // The oval stops 12 short of the ends and 8 short of the top and bottom, which gives its
        // soft rim room without a Margin.
        yield return new("shadow_floor", 128, 40, g => g.Fill(Shape.Oval(64, 20, 52, 12), Palette.Ink.WithAlpha(150), 10));
        yield return new("shadow_top", 8, 32, g => g.FillV(Shape.Box(0, 0, 8, 32), Palette.Ink.WithAlpha(140), Palette.Ink.WithAlpha(0))) { Edge = new(2, 0, 2, 0) };
        yield return new("shadow_bottom", 8, 32, g => g.FillV(Shape.Box(0, 0, 8, 32), Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(140))) { Edge = new(2, 0, 2, 0) };
    }
}
