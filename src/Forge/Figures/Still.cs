using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>What holds a fighter still: a block of ice, or stone with cracks.</summary>
static class Still
{
    public static void Ice(SKCanvas canvas, SKRect b)
    {
        using var paint = new SKPaint { IsAntialias = true };
        SKPath Block(params float[] xy) => Curve.Smooth([.. xy.Chunk(2).Select(p => new Curve.Node(new(b.Left + b.Width * p[0], b.Top + b.Height * p[1]), true))], true);
        using var block = Block(-.06f, 1.03f, -.1f, .35f, .12f, .02f, .5f, -.08f, .9f, .04f, 1.08f, .4f, 1.05f, 1.03f);
        using (paint.Shader = SKShader.CreateLinearGradient(new(b.Left, b.Top), new(b.Right, b.Bottom),
            [new(0xE8, 0xFF, 0xFF, 110), new(0x62, 0xC8, 0xFF, 36), new(0x2C, 0x6C, 0xE8, 130)], [0, .5f, 1], SKShaderTileMode.Clamp))
            canvas.DrawPath(block, paint);
        paint.Shader = null;
        paint.Color = SKColors.White.WithAlpha(84);
        foreach (var facet in new[] { Block(-.04f, .4f, .14f, .07f, .3f, .03f, .04f, .62f), Block(.38f, .0f, .46f, -.02f, .1f, .8f, .06f, .78f), Block(.92f, .12f, 1.02f, .42f, .9f, .3f) })
            canvas.DrawPath(facet, paint);
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeJoin = SKStrokeJoin.Round;
        (paint.StrokeWidth, paint.Color) = (5.5f, new(0x1B, 0x3C, 0x8C));
        canvas.DrawPath(block, paint);
        (paint.StrokeWidth, paint.Color) = (2.2f, new(0xD8, 0xFA, 0xFF));
        canvas.DrawPath(block, paint);
    }

    public static void Cracks(SKCanvas canvas, SKRect b)
    {
        using var paint = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 2, Color = Ink.Dark, StrokeJoin = SKStrokeJoin.Round };
        foreach (var crack in new[] { "62,16 56,24 61,30 54,38", "56,24 50,27", "40,58 46,66 41,72 48,82", "46,66 54,69", "30,30 36,36 33,42" })
        {
            using var path = Curve.Smooth([.. crack.Split(' ').Select(Curve.Point).Select(p => new Curve.Node(new(b.Left + b.Width * p.X / 100, b.Top + b.Height * p.Y / 100), true))], false);
            canvas.DrawPath(path, paint);
        }
    }
}
