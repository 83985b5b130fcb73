/*
 * Paints the effects that surround a figure, straight onto the canvas and without keeping any
 * state. Behind and Front read joint values from the rig's pose, skip an effect whose value is too
 * low, and hand the rest to one painter each; the value then sets size, reach or opacity. Behind
 * is meant to lie under the figure and Front over it, and "bless" has a share in both. Coordinates
 * are figure units with y pointing down, so heights are negative.
 */
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Figures;

/// <summary>Light, dust and magic around a figure. Each effect answers to the pose joint of its name; the feet stand at 0,0.</summary>
static class Lights
{
    public static void Behind(SKCanvas canvas, Rig rig, SKColor glow)
    {
        // The pattern tests the joint and names its value in one step; at .1 or below nothing is
        // drawn, which also keeps the scales in Rune away from zero.
        if (rig.Pose["dash"] is > .1f and var dash) Dash(canvas, rig, glow, dash);
        if (rig.Pose["rune"] is > .1f and var rune) Rune(canvas, rig, glow, rune);
        if (rig.Pose["bless"] is > .1f and var bless) Pillar(canvas, rig, glow, bless);
    }

    public static void Front(SKCanvas canvas, Rig rig, SKColor glow)
    {
        Pose pose = rig.Pose;
        // The orb floats above the middle between the hands and rises as it grows: at 1 it is 22
        // units up with a radius of 26 times the figure's size.
        if (pose["orb"] is > .1f and var orb) Orb(canvas, Curve.Mix(rig.NearHand, rig.FarHand, .5f) - new SKPoint(0, 8 + 14 * orb), 26 * orb * rig.Size, glow);
        if (pose["breath"] is > .1f and var breath) Breath(canvas, rig.HeadAt + new SKPoint(40, 14).Times(rig.Size), breath, rig.Size, glow);
        if (pose["fire"] is > .5f and var fire) Breath(canvas, rig.Blade.Tip, fire, rig.Size, glow);
        // The remainders scatter the sparks without chance, so a frame comes out the same each
        // time. At bless 1, spark 0 is at -40,-36 with radius 5 and spark 1 at 57,-89 with radius
        // 8, before scaling by size.
        if (pose["bless"] is > .1f and var bless)
            for (int i = 0; i < 7; i++)
                Spark(canvas, new SKPoint((i % 2 * 2 - 1) * (40 + i * 17 % 24), -14 - i * 53 % 130 - 22 * bless).Times(rig.Size), (5 + i % 3 * 3) * bless, SKColors.White, glow);
        // The street breaks only once the jump is nearly over (below 4), under the blade's tip but
        // never less than 34 units ahead of the feet.
        if (pose["quake"] is > .1f and var quake && pose["jump"] < 4) Quake(canvas, Math.Max(34, rig.Blade.Tip.X), quake, rig.Size, glow);
        // The burst has one fixed size: its joint merely switches it on.
        if (pose["burst"] > .9f) Burst(canvas, rig.Strikes, rig.Size, glow);
    }

    static SKPaint Paint(SKColor color) => new() { IsAntialias = true, Color = color };

    /// <summary>
    /// Takes x,y pairs around a point and makes each a corner. Only the offsets are scaled by k,
    /// not the point itself; an odd count of numbers would throw.
    /// </summary>
    static SKPath Shape(SKPoint at, float k, params float[] xy) =>
        Curve.Smooth([.. xy.Chunk(2).Select(p => new Curve.Node(at + new SKPoint(p[0], p[1]).Times(k), true))], true);

    /// <summary>
    /// Nodes alternate between the outer and inner radius, 180 / points degrees apart: 4 points
    /// give 8 nodes, 45 degrees from one to the next.
    /// </summary>
    public static SKPath Star(SKPoint at, float outer, float inner, int points, float turn = 0) =>
        Curve.Smooth([.. Enumerable.Range(0, points * 2).Select(i =>
            new Curve.Node(at + Curve.Dir(180 + turn + i * 180f / points).Times(i % 2 == 0 ? outer : inner), true))], true);

    static void Burst(SKCanvas canvas, SKPoint at, float k, SKColor glow)
    {
        // Largest first, so that the white core ends on top.
        foreach (var (size, color) in new[] { (36f, glow.WithAlpha(170)), (25f, glow.Light()), (14f, SKColors.White) })
        {
            using var star = Star(at, size * k, size * k * .42f, 8, 12);
            using var paint = Paint(color);
            canvas.DrawPath(star, paint);
        }
    }

    public static void Spark(SKCanvas canvas, SKPoint at, float r, SKColor core, SKColor glow)
    {
        // The halo fades with the core: a core alpha of 255 gives 114, whatever alpha the glow
        // came with.
        using var paint = Paint(glow.WithAlpha((byte)(core.Alpha * .45f)));
        canvas.DrawCircle(at, r * .8f, paint);
        paint.Color = core;
        using var star = Star(at, r * 1.3f, r * .3f, 4);
        canvas.DrawPath(star, paint);
    }

    static void Orb(SKCanvas canvas, SKPoint at, float r, SKColor glow)
    {
        using var paint = Paint(SKColors.White);
        // The ball fills the gradient up to .52 to .6 of 1.7 r, which is about r; beyond that the
        // faint halo runs out to nothing.
        using (paint.Shader = SKShader.CreateRadialGradient(at, r * 1.7f, [SKColors.White, glow.Light(), glow, glow.WithAlpha(90), glow.WithAlpha(0)], [0, .3f, .52f, .6f, 1], SKShaderTileMode.Clamp))
            canvas.DrawCircle(at, r * 1.7f, paint);
        // The shader has been disposed by now and would override the stroke's colour, so it must
        // be taken off the paint first.
        paint.Shader = null;
        (paint.Style, paint.StrokeWidth, paint.Color) = (SKPaintStyle.Stroke, 2.2f, SKColors.White.WithAlpha(210));
        // Angles run clockwise from the right, so 10 to 170 degrees is the lower half: the band
        // seems to pass before the orb.
        canvas.DrawArc(new(at.X - r * 1.3f, at.Y - r * .5f, at.X + r * 1.3f, at.Y + r * .5f), 10, 160, false, paint);
    }

    /// <summary>After-images and speed lines of a dash.</summary>
    static void Dash(SKCanvas canvas, Rig rig, SKColor glow, float v)
    {
        // The farthest image comes first and is the faintest: at v = 1 it lies 78 units back with
        // alpha 36, the nearest 26 back with alpha 110.
        for (int i = 3; i >= 1; i--)
        {
            canvas.Save();
            canvas.Translate(-26 * i * v, 0);
            // Flat draws solid after solid, and overlaps would show if each were transparent. The
            // layer fades the joined silhouette once; it needs a Restore of its own besides the
            // one for Save.
            canvas.SaveLayer(new SKPaint { Color = SKColors.White.WithAlpha((byte)(110 / i)) });
            rig.Ink.Flat(canvas, glow, 1);
            canvas.Restore();
            canvas.Restore();
        }
        using var paint = Paint(SKColors.White.WithAlpha(200));
        for (int i = 0; i < 7; i++)
        {
            SKPoint at = new(-30 - i * 41 % 60, -12 - i * 23);
            // A thin wedge whose point trails to the left, 70 to 119 units long before scaling.
            using var line = Shape(at, rig.Size, 0, -1.6f, 0, 1.6f, -70 - i * 31 % 50, 0);
            canvas.DrawPath(line, paint);
        }
    }

    /// <summary>A magic circle on the street, seen flat.</summary>
    static void Rune(SKCanvas canvas, Rig rig, SKColor glow, float v)
    {
        canvas.Save();
        // Squashing the canvas turns circles into ellipses and also thins the strokes at the near
        // and far edge, as perspective would.
        canvas.Scale(rig.Size * v, rig.Size * v * .27f);
        using var paint = Paint(glow.WithAlpha(70));
        canvas.DrawCircle(0, 0, 92, paint);
        paint.Style = SKPaintStyle.Stroke;
        foreach (var (r, width, color) in new[] { (88f, 9f, glow), (88f, 3f, SKColors.White), (66f, 4f, glow.Light()) })
        {
            (paint.StrokeWidth, paint.Color) = (width, color);
            canvas.DrawCircle(0, 0, r, paint);
        }
        // Uses the pen left by the last ring, and its outer points touch that ring of radius 66.
        using (var star = Star(default, 66, 34, 6)) canvas.DrawPath(star, paint);
        canvas.Restore();
    }

    static void Pillar(SKCanvas canvas, Rig rig, SKColor glow, float v)
    {
        float w = 70 * v * rig.Size, h = 215 * rig.Size;
        using var paint = Paint(SKColors.White);
        // Seven ever narrower columns overlap, so the faint alpha of at most 46 adds up towards
        // the middle.
        using (paint.Shader = SKShader.CreateLinearGradient(new(0, -h), new(0, 0), [glow.WithAlpha(0), glow.Light().WithAlpha((byte)(46 * v))], SKShaderTileMode.Clamp))
            for (int i = 0; i < 7; i++, w *= .84f) canvas.DrawRoundRect(-w, -h, w * 2, h + 8, w, 12, paint);
        Rune(canvas, rig, glow, v * .9f);
    }

    /// <summary>The street breaks: fresh at 1, wider and fainter as the value falls.</summary>
    static void Quake(SKCanvas canvas, float x, float v, float k, SKColor glow)
    {
        // Opacity stays full until v drops below about .83. At v = .5 alpha is 153 and the width
        // factor 1.275 instead of 1.
        byte alpha = (byte)(255 * Math.Min(1, v * 1.2f));
        float wide = (1.55f - v * .55f) * k;
        SKPoint at = new(x, 0);
        using var paint = Paint(glow.WithAlpha((byte)(alpha * .7f)));
        using (var wave = Shape(at, wide, -78, 4, -62, -12, -44, -4, -30, -34, -16, -8, 0, -46, 14, -8, 32, -36, 44, -4, 64, -14, 80, 4, 40, 12, -40, 12)) canvas.DrawPath(wave, paint);
        paint.Color = SKColors.White.WithAlpha(alpha);
        using (var core = Shape(at, wide, -48, 4, -30, -4, -22, -18, -12, -3, 0, -26, 10, -3, 24, -20, 32, -3, 50, 4, 24, 8, -24, 8)) canvas.DrawPath(core, paint);
        // The stones get a display list of their own, which gives them the outline and shading of
        // the cast; they show only while v is above .5.
        var ink = new Ink();
        for (int i = 0; i < 6; i++)
            ink.Solid(Shape(at + new SKPoint((i - 2.5f) * 26 * wide, -12 - i * 29 % 34 * wide), k * (.7f + i % 3 * .25f), -7, 4, -4, -6, 4, -7, 8, 1, 2, 7), new(0x8C, 0x78, 0xA6));
        if (v > .5f) ink.Draw(canvas);
    }

    static void Breath(SKCanvas canvas, SKPoint mouth, float v, float k, SKColor glow)
    {
        foreach (var (size, color) in new[] { (1f, glow.Mix(SKColors.Red, .2f).WithAlpha(190)), (.78f, glow), (.52f, glow.Light()), (.3f, SKColors.White) })
        {
            float s = size * k * v;
            // Length shrinks faster than height: at v = .5 the flame is half as high but only .35
            // as long.
            Curve.Node N(float x, float y, bool corner = false) => new(mouth + new SKPoint(x * s * (.4f + .6f * v), y * s), corner);
            using var flame = Curve.Smooth([N(-4, 0), N(34, -16), N(74, -40), N(112, -34, true), N(104, -22), N(140, -12, true), N(120, 0), N(146, 18, true), N(110, 20), N(112, 36, true), N(66, 34), N(28, 12)], true);
            using var paint = Paint(color);
            canvas.DrawPath(flame, paint);
        }
    }

    /// <summary>A curved wall of light before the arms.</summary>
    public static void Guard(SKCanvas canvas, SKPoint head, SKColor glow)
    {
        // The centre stays at least 66 above the ground, so the lowest node, 66 below it, cannot
        // sink into the street. A head at -80 gives -66, one at -150 gives -110.
        SKPoint c = new(head.X + 6, Math.Min(head.Y + 40, -66));
        using var outer = Curve.Smooth([new(c + new SKPoint(30, -78), true), new(c + new SKPoint(72, -34), false), new(c + new SKPoint(72, 26), false), new(c + new SKPoint(36, 66), true), new(c + new SKPoint(56, 20), false), new(c + new SKPoint(56, -30), false)], true);
        using var paint = new SKPaint { IsAntialias = true, Color = glow.WithAlpha(170) };
        canvas.DrawPath(outer, paint);
        (paint.Style, paint.StrokeWidth, paint.Color) = (SKPaintStyle.Stroke, 2.4f, SKColors.White);
        canvas.DrawPath(outer, paint);
    }
}
