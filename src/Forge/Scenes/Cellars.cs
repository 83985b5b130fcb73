using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

/// <summary>What lies below the street: vaults, grates with the evening above them, boilers and what grows or glows in the dark.</summary>
public sealed partial class Painter
{
    /// <summary>A wall of masonry with round-headed openings; what lies in the layers behind shows through them.</summary>
    public void Arcade(int n = 4, float high = 300, float share = 0.7f, SKColor? colour = null, SKColor? glow = null)
    {
        var c = colour ?? Hex(0x6A8A88);
        float step = Width / n, r = step * share / 2, spring = ground - high + r;
        SKPath Hole(int i, float more) => Make(b =>
        {
            var x = L + (i + 0.5f) * step;
            b.MoveTo(x - r - more, ground + 120);
            b.LineTo(x - r - more, spring);
            b.ArcTo(new(x - r - more, spring - r - more, x + r + more, spring + r + more), 180, 180, false);
            b.LineTo(x + r + more, ground + 120);
            b.Close();
        });
        var wall = Box(L - 20, -60, Width + 40, ground + 140);
        for (var i = 0; i < n; i++) wall = wall.Op(Hole(i, 0), SKPathOp.Difference);
        p.Fill(wall, c.Down(0.62f), c.Down(0.3f), c, c.Down(0.12f));
        p.Clip(wall, () =>
        {
            for (var row = 0; row * 34 < ground + 80; row++) for (var x = L - row % 2 * 42; x < R; x += 84)
            {
                if (!Chance(0.62f)) continue;
                p.Fill(Round(x + 3, row * 34 + 3, 78, 28, 6), (Chance(0.55f) ? Cream : Ink).Fade(Any(0.03f, 0.1f)));
                p.Line(x + 8, row * 34 + 31, x + 74, row * 34 + 31, Ink.Fade(0.26f), 3);
            }
            for (var i = 0; i < n; i++)
            {
                float x = L + (i + 0.5f) * step, ring = r * 0.2f + 10;
                p.Line(Hole(i, ring / 2), Ink.Fade(0.5f), ring + 8);
                p.Line(Hole(i, ring / 2), c.Up(0.12f), ring);
                for (var k = 0; k <= 10; k++)
                {
                    var a = MathF.PI * k / 10;
                    p.Line(x - MathF.Cos(a) * r, spring - MathF.Sin(a) * r, x - MathF.Cos(a) * (r + ring), spring - MathF.Sin(a) * (r + ring), c.Down(0.6f).Fade(0.7f), 3);
                }
                for (var y = spring + 34; y < ground + 60; y += 38)
                    foreach (var s in new[] { -1, 1 }) p.Line(x + s * r, y, x + s * (r + ring), y, c.Down(0.6f).Fade(0.7f), 3);
                // The light of the room behind licks around the edge of the stones.
                if (glow is { } g) p.Shine(() => { p.Line(Hole(i, 3), g.Fade(0.3f), 16); p.Line(Hole(i, 1), g.Up(0.3f).Fade(0.75f), 4); });
            }
        });
        if (p.Air.Rim > 0) for (var i = 0; i < n; i++) p.Line(Hole(i, 0), Ink, p.Air.Rim * 2);
    }

    /// <summary>A grate in the ceiling: the lanterns of the street shine down through it.</summary>
    public void Grate(float x, float y = 90, float wide = 190, SKColor? light = null, float reach = 1)
    {
        var c = light ?? hour.Light;
        p.Shine(() =>
        {
            var (w, to) = (wide / 2, floor + 60f);
            using (var shader = SKShader.CreateLinearGradient(new(x, y), new(x, to), [c.Fade(0.5f * reach), c.Fade(0.2f * reach), c.Fade(0)], [0, 0.5f, 1], SKShaderTileMode.Clamp))
            using (var paint = new SKPaint { IsAntialias = true, Shader = shader, BlendMode = SKBlendMode.Screen, ImageFilter = SKImageFilter.CreateBlur(9, 2, SKShaderTileMode.Decal) })
                for (var i = -2; i <= 2; i++)
                    p.C.DrawPath(Poly(x + (i - 0.4f) * w * 0.4f, y, x + (i + 0.4f) * w * 0.4f, y, x + (i + 0.42f) * w * 0.86f, to, x + (i - 0.42f) * w * 0.86f, to), paint);
            p.Glow(x, y, wide * 1.5f, c, 0.7f * reach);
        });
        var rim = Oval(x, y, wide * 0.6f, wide * 0.2f);
        p.Solid(rim, Hex(0x7A7490), 4);
        var hole = Oval(x, y, wide * 0.5f, wide * 0.15f);
        p.Shine(() => p.Fill(hole, c, c.Up(0.75f)));
        p.Clip(hole, () =>
        {
            for (var q = -2; q <= 2; q++) p.Line(x + q * wide * 0.17f, y - wide, x + q * wide * 0.17f, y + wide, Ink, wide * 0.036f);
            p.Line(x - wide, y, x + wide, y, Ink, wide * 0.036f);
        });
    }

    /// <summary>A boiler with a fire door, a gauge and a chimney into the ceiling.</summary>
    public void Boiler(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xB8503C);
        var brass = Hex(0xE8A840);
        p.Solid(Box(-34, -900, 68, 640), c.Down(0.25f), 6);
        foreach (var y in new[] { -430f, -560, -690 }) p.Solid(Round(-44, y, 88, 18, 5), brass.Down(0.2f), 3);
        foreach (var s in new[] { -1, 1 }) p.Solid(Poly(s * 84, -20, s * 112, -20, s * 122, 24, s * 78, 24), c.Down(0.5f), 3);
        var body = Svg("M-128,-12 V-214 Q-128,-316 0,-322 Q128,-316 128,-214 V-12 Q0,18 -128,-12 Z");
        p.Rim(body);
        p.Across(body, 1, 0, c.Up(0.28f), c.Up(0.08f), c, c.Down(0.35f), c.Down(0.62f));
        p.Clip(body, () =>
        {
            p.Line(Svg("M-96,-20 V-216 Q-92,-270 -44,-294"), Cream.Fade(0.34f), 13);
            foreach (var y in new[] { -216f, -28 })
            {
                var band = Svg($"M-132,{y - 12} Q0,{y + 14} 132,{y - 12} V{y + 12} Q0,{y + 38} -132,{y + 12} Z");
                p.Solid(band, brass, 3);
                for (var i = -4; i <= 4; i++) p.Fill(Oval(i * 27, y + 11 - i * i * 0.7f, 5, 5), brass.Down(0.55f));
            }
        });
        var door = Oval(0, -104, 62, 62);
        p.Shine(() => p.Glow(0, -104, 250, Hex(0xFF8A38), 0.8f));
        p.Solid(Oval(0, -104, 76, 76), c.Down(0.42f), 5);
        p.Shine(() =>
        {
            p.Fill(door, Hex(0x8A1E14), Hex(0xFF7A24), Hex(0xFFE48A));
            p.Clip(door, () =>
            {
                foreach (var (q, h, k) in new[] { (-34f, 76f, Hex(0xFF9A30)), (30f, 84f, Hex(0xFF9A30)), (-4f, 100f, Hex(0xFFC84A)), (-20f, 54f, Hex(0xFFF2B0)), (18f, 50f, Hex(0xFFF2B0)) })
                    p.Fill(Svg($"M{q - h * .3f},-36 Q{q - h * .38f},{-60 - h * .35f} {q},{-46 - h} Q{q + h * .38f},{-60 - h * .35f} {q + h * .3f},-36 Z"), k);
            });
        });
        for (var q = -2; q <= 2; q++) p.Line(q * 24, -104 - MathF.Sqrt(3800 - q * q * 576), q * 24, -104 + MathF.Sqrt(3800 - q * q * 576), Ink, 8);
        p.Line(door, Ink, 6);
        p.Solid(Oval(0, -262, 30, 30), brass, 3);
        p.Shine(() => p.Fill(Oval(0, -262, 22, 22), Cream));
        p.Line(0, -262, 12, -275, Hex(0xD8303A), 5);
    }, size);

    /// <summary>A heap of coins with what else was worth hiding.</summary>
    public void Hoard(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xF8B830);
        p.Shine(() => p.Glow(0, -60, 210, Hex(0xFFD868), 0.6f));
        p.Solid(Svg("M-150,18 Q-120,-20 -84,-44 Q-40,-104 2,-112 Q44,-100 82,-50 Q122,-22 150,18 Q0,30 -150,18 Z"), c.Down(0.12f), 5);
        p.Shine(() =>
        {
            for (var i = 0; i < 90; i++)
            {
                float t = Any(0, 1), y = 14 - t * 112, half = 138 * MathF.Pow(1 - t, 0.8f), q = Any(-half, half);
                p.Fill(Oval(q, y + 3, 11, 6), Hex(0x8A4A1C));
                p.Fill(Oval(q, y, 11, 6), Mix(c, Hex(0xFFF2B0), Any(0, 0.7f)), c.Down(0.1f));
            }
            foreach (var (q, y, k) in new[] { (-66f, -22f, Hex(0xF0486A)), (40f, -58f, Hex(0x4AD8C8)), (88f, -12f, Hex(0x9A6AF0)), (-14f, -88f, Hex(0x5AA8FF)) })
            {
                var gem = Poly(q - 13, y - 4, q - 7, y - 13, q + 7, y - 13, q + 13, y - 4, q, y + 12);
                p.Line(gem, Ink, 5);
                p.Fill(gem, k.Up(0.6f), k, k.Down(0.3f));
            }
            foreach (var (q, y) in new[] { (-40f, -66f), (62f, -44f), (6f, -30f) })
                p.Fill(Star(q, y, 15, 0.18f, 4), SKColors.White);
        });
        p.At(-104, -24, () => Emblem("jeweled-chalice", 0, 0, 66, c.Up(0.2f), 3), 1, -14);
        p.At(104, -22, () => Emblem("crown", 0, 0, 62, c.Up(0.2f), 3), 1, 12);
    }, size);

    /// <summary>A hand wheel that stops what flows in a pipe.</summary>
    public void Valve(float x, float up = 120, float size = 1, SKColor? colour = null) => p.At(x, ground - up, () =>
    {
        var c = colour ?? Red;
        for (var i = 0; i < 3; i++)
        {
            var a = i * MathF.PI / 3 + 0.3f;
            float dx = MathF.Cos(a) * 36, dy = MathF.Sin(a) * 36;
            p.Line(-dx, -dy, dx, dy, Ink, 9 + p.Air.Rim);
            p.Line(-dx, -dy, dx, dy, c.Down(0.2f), 8);
        }
        p.Line(Oval(0, 0, 38, 38), Ink, 12 + p.Air.Rim * 2);
        p.Line(Oval(0, 0, 38, 38), c, 11);
        p.Line(Oval(-1.5f, -1.5f, 38, 38), c.Up(0.5f).Fade(0.8f), 3);
        p.Solid(Oval(0, 0, 12, 12), Hex(0xE8A840), 2);
    }, size);

    /// <summary>Roots that have broken through the ceiling, thick at the sides.</summary>
    public void Roots(int n = 9, float long_ = 330, SKColor? colour = null)
    {
        var c = colour ?? Hex(0x7A5A48);
        for (var i = 0; i < n; i++)
        {
            var t = (i + 0.5f) / n;
            float side = MathF.Abs(t - 0.5f) * 2, x = L + t * Width + Any(-20, 20), len = long_ * (0.28f + side * side * 0.9f) * Any(0.8f, 1.15f), w = 12 + side * 20, bend = Any(-50, 50);
            var root = Svg($"M{x - w},-30 Q{x - w * .7f + bend},{len * .45f} {x + bend * .3f},{len} Q{x + w * .7f + bend},{len * .45f} {x + w},-30 Z");
            p.Solid(root, c, 4);
            p.Clip(root, () => p.Line(Svg($"M{x - w * .2f},-30 Q{x + bend},{len * .45f} {x + bend * .3f},{len}"), c.Down(0.5f).Fade(0.5f), 4));
            var fork = Svg($"M{x + bend * .5f - 6},{len * .5f} q{-bend * .6f - 12},{len * .12f} {-bend * .8f - 18},{len * .34f} q{bend * .5f + 22},{-len * .14f} {bend * .8f + 30},{-len * .3f} Z");
            p.Solid(fork, c.Down(0.08f), 2);
        }
    }
}
