using Forge.Drawing;
using SkiaSharp;

namespace Forge.World;

/// <summary>The world seen from above at an angle: land with cliffs, huts with one lit wall, trees and rocks, all small and with ink rims.</summary>
sealed class Miniature(Brush g, int seed)
{
    public static readonly Ramp Grass = Ramp.Of(0x7FD0A0, 0x3E9C8E, 0x245A7C), Sand = Ramp.Of(0xFFDDA0, 0xE0A070, 0x9A5A78),
        Rock = Ramp.Of(0xB890D0, 0x7A4E9E, 0x38206E), Paving = Ramp.Of(0xE0B0C0, 0xA878B0, 0x6A4A98), Basalt = Ramp.Of(0x9A6AA0, 0x5E3478, 0x2E1450),
        Blossom = Ramp.Of(0xFFD8EA, 0xFF8FC0, 0xB0408E), Leaves = Ramp.Of(0x9CE8A0, 0x3FA88A, 0x1E5C78), Dead = Ramp.Of(0xA890B8, 0x6A4E80, 0x36204E);

    readonly Random dice = new(seed);

    float R(float from, float to) => from + (to - from) * dice.NextSingle();

    static SKPath Svg(FormattableString d) => Shape.Svg(FormattableString.Invariant(d));

    /// <summary>A smooth closed line through the points.</summary>
    public static SKPath Coast(params float[] xy) => Shape.Make(b =>
    {
        var n = xy.Length / 2;
        SKPoint P(int i) { i = (i + n) % n; return new(xy[i * 2], xy[i * 2 + 1]); }
        b.MoveTo(P(0));
        for (var i = 0; i < n; i++)
        {
            SKPoint a = P(i - 1), p = P(i), q = P(i + 1), z = P(i + 2);
            b.CubicTo(p.X + (q.X - a.X) / 6, p.Y + (q.Y - a.Y) / 6, q.X - (z.X - p.X) / 6, q.Y - (z.Y - p.Y) / 6, q.X, q.Y);
        }
        b.Close();
    });

    /// <summary>A smooth open line through the points.</summary>
    public static SKPath Trail(params float[] xy) => Shape.Make(b =>
    {
        var n = xy.Length / 2;
        SKPoint P(int i) { i = Math.Clamp(i, 0, n - 1); return new(xy[i * 2], xy[i * 2 + 1]); }
        b.MoveTo(P(0));
        for (var i = 0; i < n - 1; i++)
        {
            SKPoint a = P(i - 1), p = P(i), q = P(i + 1), z = P(i + 2);
            b.CubicTo(p.X + (q.X - a.X) / 6, p.Y + (q.Y - a.Y) / 6, q.X - (z.X - p.X) / 6, q.Y - (z.Y - p.Y) / 6, q.X, q.Y);
        }
    });

    /// <summary>A way of planks that nobody has walked yet.</summary>
    public void Way(SKPath way)
    {
        g.Line(way, Palette.Ink, 30);
        g.Line(way, Brush.Hex(0x4A3878), 22);
        using var planks = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 18, Color = Brush.Hex(0x8A78B8), PathEffect = SKPathEffect.CreateDash([8, 4], 0) };
        g.C.DrawPath(way, planks);
    }

    /// <summary>A piece of land: its outline seen from above, and the cliff that falls from its near edge into the surf.</summary>
    public void Land(SKPath top, float cliff, Ramp ground, Ramp rock, bool surf = false)
    {
        SKPath Down(float d)
        {
            var m = SKMatrix.CreateTranslation(0, d);
            return Shape.Make(b => b.AddPath(top, in m, SKPathAddMode.Append));
        }
        var all = top;
        for (var d = 6f; d <= cliff; d += 6) all = all.Op(Down(d), SKPathOp.Union)!;
        if (surf)
        {
            g.Line(Down(cliff + 4), Brush.Hex(0xA8F0F0, .35f), 26, 8);
            g.Line(Down(cliff + 2), Brush.Hex(0xE8FFFF, .75f), 12);
        }
        g.Line(all, Palette.Ink, 8);
        g.FillV(all, rock.Mid, rock.Mid, rock.Dark);
        g.Clip(all, () =>
        {
            var b = top.Bounds;
            for (var x = b.Left; x < b.Right; x += R(10, 24)) g.Line(x, b.Top, x + R(-5, 5), b.Bottom + cliff, Palette.Ink.WithAlpha((byte)R(30, 100)), R(2, 5));
            g.Line(Down(4), Palette.Ink.WithAlpha(120), 9, 5);
        });
        g.FillLine(top, .4f, 1, ground.Light, ground.Mid, Brush.Mix(ground.Mid, ground.Dark, .7f));
        g.Clip(top, () =>
        {
            var b = top.Bounds;
            for (var i = 0; i < 30; i++) g.Fill(Shape.Oval(R(b.Left, b.Right), R(b.Top, b.Bottom), R(12, 44), R(5, 15)), i % 2 == 0 ? ground.Light.WithAlpha(34) : ground.Dark.WithAlpha(40), 4);
            g.Line(top, SKColors.White.WithAlpha(120), 6);
        });
    }

    public void Tree(float x, float y, float s, Ramp k) => g.At(x, y, () =>
    {
        g.Fill(Shape.Oval(6, 2, 24, 8), Palette.Ink.WithAlpha(110), 5);
        g.Line(0, 0, 0, -18, Palette.Ink, 12);
        g.Line(0, 0, 0, -18, Brush.Hex(0x8A5048), 6);
        var crown = Shape.Oval(-12, -30, 15, 14).Op(Shape.Oval(12, -30, 16, 14), SKPathOp.Union)!.Op(Shape.Oval(0, -44, 17, 16), SKPathOp.Union)!;
        g.Line(crown, Palette.Ink, 7);
        g.FillLine(crown, .5f, 1, k.Light, k.Mid, k.Dark);
        g.Clip(crown, () => { g.Fill(Shape.Oval(-7, -48, 11, 8), SKColors.White.WithAlpha(70)); g.Fill(Shape.Oval(16, -20, 17, 9), k.Dark.WithAlpha(120)); });
    }, s);

    public void Palm(float x, float y, float s) => g.At(x, y, () =>
    {
        g.Fill(Shape.Oval(6, 2, 22, 7), Palette.Ink.WithAlpha(110), 5);
        var trunk = Shape.Svg("M-4,0 C-2,-20 2,-34 10,-48 L16,-46 C8,-32 6,-18 6,0 Z");
        g.Line(trunk, Palette.Ink, 7);
        g.FillLine(trunk, 1, 0, Brush.Hex(0xE0A070), Brush.Hex(0x8A5048));
        foreach (var turn in new[] { -150f, -100, -45, 10, 45, 190 })
            g.At(13, -48, () =>
            {
                var leaf = Shape.Svg("M0,0 C8,-14 26,-14 36,2 C26,-2 12,0 0,6 Z");
                g.Line(leaf, Palette.Ink, 6);
                g.FillV(leaf, Leaves.Light, Leaves.Mid);
            }, rotate: turn);
    }, s);

    public void Stone(float x, float y, float s, Ramp? rock = null) => g.At(x, y, () =>
    {
        var k = rock ?? Rock;
        var p = Shape.Svg("M-16,0 L-12,-18 L2,-27 L15,-14 L18,0 Z");
        g.Line(p, Palette.Ink, 6);
        g.FillLine(p, .6f, 1, k.Light, k.Mid, k.Dark);
    }, s);

    public void Lamp(float x, float y, float s)
    {
        g.Line(x, y, x, y - 42 * s, Palette.Ink, 6);
        g.Line(x, y, x, y - 42 * s, Brush.Hex(0xB08AD0), 2.5f);
        g.Lantern(x, y - 46 * s, .34f * s, 1);
    }

    /// <summary>Lanterns on a rope between two poles.</summary>
    public void Festoon(float x, float y, float s) => g.At(x, y, () =>
    {
        foreach (var pole in new[] { -62, 62 })
        {
            g.Line(pole, 0, pole, -62, Palette.Ink, 7);
            g.Line(pole, 0, pole, -62, Brush.Hex(0xB08AD0), 3);
        }
        g.Line(Shape.Svg("M-62,-60 Q0,-34 62,-60"), Palette.Ink, 3);
        foreach (var (at, down, paper) in new[] { (-40f, -38f, Palette.Amber), (-14f, -32f, Palette.Vermilion), (14f, -32f, Palette.Pink), (40f, -38f, Palette.Vermilion) })
            g.Lantern(at, down, .32f, 1, new Ramp(Brush.Hex(0xFFF0B0), paper.Mid, paper.Dark));
    }, s);

    /// <summary>A market stall, seen over its near corner: goods on the counter, striped cloth above them.</summary>
    public void Stall(float x, float y, float s, Ramp cloth) => g.At(x, y, () =>
    {
        g.Fill(Shape.Poly(-34, 2, 6, 24, 56, 4, 10, -16), Palette.Ink.WithAlpha(110), 8);
        SKPath left = Shape.Poly(-30, 0, 0, 15, 0, -3, -30, -18), right = Shape.Poly(0, 15, 30, 0, 30, -18, 0, -3), inside = Shape.Poly(-30, -18, 0, -3, 30, -18, 30, -46, -30, -46);
        foreach (var side in new[] { left, right, inside }) g.Line(side, Palette.Ink, 7);
        g.FillV(inside, Brush.Hex(0xFFE890), Brush.Hex(0xFF9A40));
        g.FillV(left, Brush.Hex(0xE0A070), Brush.Hex(0xB06850));
        g.FillV(right, Brush.Hex(0x9A5A58), Brush.Hex(0x6A3A58));
        for (var i = -3; i <= 3; i++)
        {
            var fruit = Shape.Oval(i * 8, -7 - Math.Abs(i) * 4, 5.5f, 5.5f);
            g.Line(fruit, Palette.Ink, 3);
            g.Fill(fruit, (i & 1) == 0 ? Palette.Vermilion.Mid : Palette.Leaf.Mid);
        }
        SKPath awning = Shape.Poly(-42, -34, 0, -13, 42, -34, 20, -60, 0, -70, -20, -60);
        g.Line(awning, Palette.Ink, 7);
        for (var i = -4; i < 4; i++)
        {
            // Each strip runs from the ridge down to the eaves, over the corner in the middle.
            float p = i / 4f, q = (i + 1) / 4f;
            var strip = Shape.Poly(p * 20, -50 - Math.Abs(p) * 10, q * 20, -50 - Math.Abs(q) * 10, q * 42, -13 - Math.Abs(q) * 21, p * 42, -13 - Math.Abs(p) * 21);
            var colour = (i & 1) == 0 ? cloth.Mid : Palette.Cream.Mid;
            g.Fill(strip, i < 0 ? colour : Brush.Mix(colour, Brush.Hex(0x5A2A70), .3f));
        }
        g.Fill(Shape.Poly(-20, -60, 0, -50, 20, -60, 0, -70), Brush.Mix(cloth.Light, SKColors.White, .3f));
        g.Glow(-10, 0, 54, Brush.Hex(0xFF9A40), .5f);
    }, s);

    /// <summary>A house on a square plot, seen over its near corner: the left wall in lantern light, the right one in shade.</summary>
    /// <param name="tiers">Every storey has its own roof, and is smaller than the one below.</param>
    public void Hut(float x, float y, float s, Ramp roof, uint wall = 0xFFE0B0, int storeys = 1, bool tiers = false, bool flat = false) => g.At(x, y, () =>
    {
        g.Fill(Shape.Poly(-34, 2, 6, 24, 56, 4, 10, -16), Palette.Ink.WithAlpha(110), 8);
        var (at, w) = (0f, 30f);
        for (var i = 0; i < storeys; i++, w *= tiers ? .8f : 1)
        {
            float d = w * .5f, h = tiers && i > 0 ? 20 : 27, t = at - h;
            SKPath left = Shape.Poly(-w, at, 0, at + d, 0, t + d, -w, t), right = Shape.Poly(0, at + d, w, at, w, t, 0, t + d);
            g.Line(left, Palette.Ink, 7);
            g.Line(right, Palette.Ink, 7);
            var lit = Brush.Hex(wall);
            g.FillV(left, lit, Brush.Mix(lit, Brush.Hex(0xF08858), .5f));
            g.FillV(right, Brush.Mix(lit, Brush.Hex(0x6A3C78), .6f), Brush.Mix(lit, Brush.Hex(0x4A2A68), .8f));
            foreach (var (p, q) in new[] { (-.74f, -.3f), (.3f, .74f) })
            {
                float Y(float u, float v) => t + d * (1 - Math.Abs(u)) + v * h;
                var win = Shape.Poly(p * w, Y(p, .42f), q * w, Y(q, .42f), q * w, Y(q, .86f), p * w, Y(p, .86f));
                g.Line(win, Brush.Hex(0x5A2840), 3);
                g.Fill(win, p < 0 ? Brush.Hex(0xFF9A3C) : Brush.Hex(0xFFD070));
            }
            if (!tiers && i < storeys - 1)
            {
                at = t;
                continue;
            }
            if (flat)
            {
                var top = Shape.Poly(-w, t, 0, t + d, w, t, 0, t - d);
                g.Line(top, Palette.Ink, 7);
                g.FillLine(top, .6f, 1, roof.Light, roof.Mid);
                continue;
            }
            float o = w * 1.34f, e = o * .5f, peak = t - w * .95f;
            SKPath a = Svg($"M0,{peak} Q{-o * .34f},{t - d * .7f} {-o},{t} L0,{t + e} Z"), b = Svg($"M0,{peak} Q{o * .34f},{t - d * .7f} {o},{t} L0,{t + e} Z");
            g.Line(a, Palette.Ink, 7);
            g.Line(b, Palette.Ink, 7);
            g.FillV(a, roof.Light, roof.Mid);
            g.FillV(b, roof.Mid, roof.Dark);
            g.Line(Svg($"M{-o + 3},{t + 1} L0,{t + e - 2} L{o - 3},{t + 1}"), Brush.Hex(0xFFE9A6, .8f), 2.5f);
            if (i == storeys - 1) g.Fill(Shape.Oval(0, peak - 4, 4, 5), Palette.Gold);
            at = t - w * .3f;
        }
        g.Glow(-16, 10, 54, Brush.Hex(0xFF9A40), .55f);
    }, s);

    /// <summary>Steps up to a shrine, seen over the corner.</summary>
    public void Pyramid(float x, float y, float s, Ramp stone, int steps = 4, bool smooth = false) => g.At(x, y, () =>
    {
        g.Fill(Shape.Poly(-70, 4, 6, 42, 96, 6, 20, -30), Palette.Ink.WithAlpha(110), 10);
        if (smooth)
        {
            SKPath left = Shape.Poly(-70, 0, 0, 35, 0, -92), right = Shape.Poly(0, 35, 70, 0, 0, -92);
            g.Line(left, Palette.Ink, 8);
            g.Line(right, Palette.Ink, 8);
            g.FillV(left, stone.Light, stone.Mid);
            g.FillV(right, stone.Mid, stone.Dark);
            for (var i = 1; i < 6; i++) g.Line(Svg($"M{-70 + i * 11.6f},{-i * 15.3f} L0,{35 - i * 21} L{70 - i * 11.6f},{-i * 15.3f}"), Palette.Ink.WithAlpha(60), 2.5f);
            g.Glow(0, -92, 40, Palette.Gold, .9f);
            return;
        }
        var (at, w, rim) = (0f, 70f, 7 / Math.Max(1, s * .8f));
        for (var i = 0; i < steps; i++, w *= .78f)
        {
            float d = w * .5f, h = 20, t = at - h;
            SKPath left = Shape.Poly(-w, at, 0, at + d, 0, t + d, -w, t), right = Shape.Poly(0, at + d, w, at, w, t, 0, t + d), top = Shape.Poly(-w, t, 0, t + d, w, t, 0, t - d);
            foreach (var side in new[] { left, right, top }) g.Line(side, Palette.Ink, rim);
            g.FillV(left, stone.Light, stone.Mid);
            g.FillV(right, stone.Mid, stone.Dark);
            g.FillLine(top, .6f, 1, Brush.Mix(stone.Light, SKColors.White, .2f), stone.Light);
            g.Line(Svg($"M{-w * .2f},{at + d * .8f} L{-w * .2f},{t + d * .8f}"), Palette.Ink.WithAlpha(80), 3);
            at = t;
        }
    }, s);

    public void Volcano(float x, float y, float s) => g.At(x, y, () =>
    {
        g.Glow(0, -120, 170, Brush.Hex(0xFF4A30), .8f);
        var cone = Shape.Svg("M-96,0 Q-66,-26 -56,-60 Q-40,-76 -36,-108 Q0,-124 36,-108 Q42,-66 62,-52 Q66,-20 98,0 Q46,12 0,14 T-96,0 Z");
        g.Line(cone, Palette.Ink, 8);
        g.FillLine(cone, .7f, .9f, Brush.Hex(0xC878A0), Basalt.Mid, Basalt.Dark);
        g.Clip(cone, () =>
        {
            foreach (var (dx, end, w) in new[] { (-15f, 40f, 5f), (17f, 60f, 7f), (3f, 24f, 4f) })
            {
                var flow = Svg($"M{dx},-116 q{dx * .5f},26 {dx * .3f},{end * .7f} t{dx * .5f},{end * .8f}");
                g.Line(flow, Brush.Hex(0xFF4A28, .8f), w * 3, 10);
                g.Line(flow, Brush.Hex(0xFF5A28), w);
                g.Line(flow, Brush.Hex(0xFFE080), w * .4f);
            }
        });
        var mouth = Shape.Oval(0, -109, 36, 10);
        g.Line(mouth, Palette.Ink, 6);
        g.FillV(mouth, Brush.Hex(0xC02838), Brush.Hex(0xFF8A30), Brush.Hex(0xFFE890));
    }, s);

    /// <summary>A tower of many roofs, hung with lanterns, with room on its top.</summary>
    public void Tower(float x, float y, Ramp wall, Ramp roof) => g.At(x, y, () =>
    {
        g.Glow(0, -90, 190, Brush.Hex(0xFF9AE0), .45f);
        g.Fill(Shape.Poly(-96, 8, 0, 56, 120, 12, 30, -30), Palette.Ink.WithAlpha(110), 12);
        var at = 0f;
        foreach (var (w, above) in new[] { (80f, 68f), (68, 57), (57, 57) })
        {
            float t = at - 38;
            Box(w, at, t, wall);
            for (var i = -3; i <= 3; i++)
            {
                if (i == 0) continue;
                float p = (i - .3f) / 3.7f, q = (i + .3f) / 3.7f;
                float Y(float u, float up) => at - up + w * .5f * (1 - Math.Abs(u));
                var window = Shape.Poly(p * w, Y(p, 23), q * w, Y(q, 23), q * w, Y(q, 5), p * w, Y(p, 5));
                g.Line(window, Brush.Hex(0x5A2840), 3);
                g.Fill(window, i < 0 ? Brush.Hex(0xFFB04A) : Brush.Hex(0xFFE08A));
            }
            // The eaves hang before the wall, and their corners turn up.
            float o = w * 1.3f, e = t + 6, top = t - 12;
            foreach (var side in new[] { -1, 1 })
            {
                var face = Svg($"M0,{top + above * .5f} L{side * above},{top} Q{side * (above + o) * .52f},{e - 2} {side * o},{e - 7} Q{side * o * .5f},{e + o * .25f + 1} 0,{e + o * .5f - 4} Z");
                g.Line(face, Palette.Ink, 8);
                g.FillV(face, side < 0 ? roof.Light : roof.Mid, side < 0 ? roof.Mid : roof.Dark);
                g.Line(Svg($"M{side * (o - 3)},{e - 6} Q{side * o * .5f},{e + o * .25f} 0,{e + o * .5f - 6}"), Brush.Hex(0xFFE9A6, .8f), 2.5f);
                g.Lantern(side * (o - 4), e + 12, .36f, .8f);
            }
            at = top;
        }
        Box(66, at + 4, at - 8, roof);
        var floor = Shape.Poly(-66, at - 8, 0, at + 25, 66, at - 8, 0, at - 41);
        g.Line(floor, Palette.Ink, 8);
        g.FillLine(floor, .6f, 1, Brush.Mix(wall.Light, SKColors.White, .4f), wall.Light);
        g.Line(Shape.Poly(-58, at - 8, 0, at + 21, 58, at - 8, 0, at - 37), Palette.Gold, 3);
    });

    /// <summary>The two near walls of a square storey, seen over the corner.</summary>
    void Box(float w, float bottom, float top, Ramp wall)
    {
        SKPath left = Shape.Poly(-w, bottom, 0, bottom + w * .5f, 0, top + w * .5f, -w, top), right = Shape.Poly(0, bottom + w * .5f, w, bottom, w, top, 0, top + w * .5f);
        g.Line(left, Palette.Ink, 8);
        g.Line(right, Palette.Ink, 8);
        g.FillV(left, wall.Light, wall.Mid);
        g.FillV(right, wall.Mid, wall.Dark);
    }

    /// <summary>A mountain with snow on its broad top.</summary>
    public void Peak(float x, float y, float s) => g.At(x, y, () =>
    {
        g.Glow(0, -110, 150, Brush.Hex(0xFFC8E0), .5f);
        var cone = Shape.Svg("M-100,2 Q-66,-24 -54,-60 Q-42,-84 -36,-106 Q0,-120 36,-106 Q42,-78 58,-54 Q70,-20 102,2 Q50,16 0,16 T-100,2 Z");
        g.Line(cone, Palette.Ink, 8);
        g.FillLine(cone, .7f, .9f, Brush.Hex(0xB8C8F8), Brush.Hex(0x7080C8), Brush.Hex(0x3A3C88));
        g.Clip(cone, () =>
        {
            var snow = Shape.Svg("M-70,-130 H70 V-66 L52,-50 L40,-68 L26,-40 L12,-62 L-4,-34 L-20,-60 L-34,-42 L-46,-64 L-70,-50 Z");
            g.FillLine(snow, .6f, .8f, SKColors.White, Brush.Hex(0xE0E8FF), Brush.Hex(0xA8B0E8));
            g.Line(snow, Brush.Hex(0x5A60B0, .5f), 3);
        });
        var top = Shape.Oval(0, -107, 36, 10);
        g.Line(top, Palette.Ink, 5);
        g.FillV(top, SKColors.White, Brush.Hex(0xD0D8FF));
    }, s);
}
