using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

/// <summary>The insides of buildings. Their back wall belongs to the sky layer, pillars and furniture to the layers before it.</summary>
public sealed partial class Painter
{
    /// <summary>A back wall of boards, bricks, plates or silk.</summary>
    public void Back(string kind = "boards", SKColor? colour = null)
    {
        var c = colour ?? Hex(0x9A4A48);
        Gradient(0, floor + 70, c.Down(0.66f), c.Down(0.2f), c.Up(0.06f));
        switch (kind)
        {
            case "boards": for (var x = L; x < R; x += 58)
            {
                p.Fill(Box(x, 0, 58, floor + 70), (Chance(0.5f) ? Ink : Cream).Fade(0.04f));
                p.Line(x, 0, x, floor + 70, Ink.Fade(0.35f), 4);
                p.Line(x + 4, 0, x + 4, floor + 70, Cream.Fade(0.08f), 2);
            } break;
            case "bricks":
                for (var row = 0; row * 30 < floor + 70; row++) for (var x = L - row % 2 * 36; x < R; x += 72)
                {
                    if (!Chance(0.7f)) continue;
                    var y = row * 30;
                    var k = Chance(0.5f) ? Cream : Ink;
                    p.Fill(Round(x + 3, y + 3, 66, 24, 5), k.Fade(Any(0.03f, 0.1f)));
                    p.Line(x + 6, y + 4, x + 64, y + 4, Cream.Fade(0.1f), 2);
                    p.Line(x + 6, y + 27, x + 64, y + 27, Ink.Fade(0.3f), 3);
                }
                break;
            case "plates": for (var y = 0; y < floor + 70; y += 130) for (var x = L + y / 130 % 2 * -70; x < R; x += 160)
            {
                p.Fill(Round(x + 3, y + 3, 154, 124, 4), Cream.Fade(Any(0.02f, 0.08f)), Ink.Fade(0.1f));
                p.Line(Round(x + 3, y + 3, 154, 124, 4), Ink.Fade(0.35f), 3);
                foreach (var (a, b) in new[] { (14, 14), (146, 14), (14, 116), (146, 116) })
                    p.Fill(Oval(x + a, y + b, 3.4f, 3.4f), Cream.Fade(0.25f));
            } break;
            default: for (var x = L; x < R; x += 44) p.Across(Box(x, 0, 44, floor + 70), 1, 0, Cream.Fade(0.09f), Ink.Fade(0), Ink.Fade(0.22f));
            break;
        }
    }

    /// <summary>Paper walls with light behind them.</summary>
    public void Screens(float top = 130, int n = 5, SKColor? light = null, SKColor? frame = null)
    {
        var w = Width / (float)n;
        var f = frame ?? Hex(0x5A2438);
        var c = light ?? Hex(0xFFD79A);
        var h = ground - top - 40;
        for (var i = 0; i < n; i++)
        {
            var r = SKRect.Create(L + i * w + 10, top, w - 20, h);
            var box = Box(r.Left, r.Top, r.Width, r.Height);
            p.Shine(() => p.Fill(box, Mix(c, hour.Sky[0].Up(0.3f), 0.45f), c, c.Up(0.4f)));
            p.Clip(box, () =>
            {
                for (var q = 0; q < 5; q++)
                    p.At(r.Left + Any(0, r.Width), r.Bottom, () =>
                    {
                        p.Line(Svg($"M0,0 q{Any(-20, 20)},-100 {Any(-26, 26)},{-Any(140, 260)}"), f.Fade(0.2f), Any(4, 8));
                        for (var k = 0; k < 5; k++)
                            p.At(Any(-16, 16), -Any(60, 240), () => p.Fill(Svg("M0,0 Q24,-12 56,4 Q26,12 0,0 Z"), f.Fade(0.2f)), 1, Any(-40, 200));
                    });
            });
            for (var q = 0; q <= 3; q++) p.Line(r.Left + r.Width * q / 3, r.Top, r.Left + r.Width * q / 3, r.Bottom, f, q % 3 == 0 ? 10 : 4);
            for (var q = 0; q <= 5; q++) p.Line(r.Left, r.Top + h * q / 5, r.Right, r.Top + h * q / 5, f, q % 5 == 0 ? 10 : 4);
        }
    }

    /// <summary>An opening in the wall through which the sky of the hour shows: round, arch or tall.</summary>
    public void Opening(float x, float up, float wide, float high, string kind = "round", string view = "town", SKColor? frame = null)
    {
        var y = ground - up - high;
        var f = frame ?? Hex(0xB85A48);
        var l = x - wide / 2;
        var hole = kind switch { "round" => Oval(x, y + high / 2, wide / 2, high / 2), "arch" => Svg($"M{l},{y + high} V{y + wide / 2} A{wide / 2},{wide / 2} 0 0 1 {l + wide},{y + wide / 2} V{y + high} Z"), _ => Round(l, y, wide, high, 6) };
        p.Line(hole, Ink, 44);
        p.Line(hole, f, 36);
        p.Line(hole, f.Up(0.4f), 5);
        p.Shine(() => p.Fill(hole, hour.Sky));
        p.Clip(hole, () =>
        {
            var was = (ground, p.Air);
            ground = y + high;
            p.Air = new(hour.Ambient, hour.Haze, 0.45f, 0);
            if (view == "towers") Towers(high * 0.25f, high * 0.8f);
            else if (hour.Lamps > 0) Town(high * 0.12f, high * 0.42f, null, 44);
            else Hills(high * 0.4f);
            (ground, p.Air) = was;
            p.Line(hole, Ink.Fade(0.4f), 16);
        });
        if (kind == "tall") { p.Line(x, y, x, y + high, f, 8); p.Line(l, y + high * 0.4f, l + wide, y + high * 0.4f, f, 8); }
    }

    public void Pillar(float x, float wide = 40, SKColor? colour = null)
    {
        var c = colour ?? Hex(0xC8483C);
        var shaft = Box(x - wide / 2, -10, wide, ground + 40);
        p.Rim(shaft);
        p.Across(shaft, 1, 0, c.Up(0.3f), c, c.Down(0.2f), c.Down(0.6f));
        foreach (var y in new[] { 96f, ground - 60 })
        {
            p.Solid(Round(x - wide * 0.62f, y, wide * 1.24f, 18, 5), Hex(0xE8A840), 2);
        }
        p.Solid(Round(x - wide * 0.75f, ground - 22, wide * 1.5f, 50, 6), Stone.Down(0.2f), 4);
    }

    /// <summary>The beam under the ceiling, with carved brackets.</summary>
    public void Beams(float y = 84, SKColor? colour = null)
    {
        var c = colour ?? Hex(0x9A4440);
        p.Solid(Box(L - 10, y, Width + 20, 36), c, 4);
        p.Line(L, y + 27, R, y + 27, Gold.Fade(0.85f), 3);
        for (var x = L + 40; x < R; x += 94) p.Solid(Svg($"M{x - 16},{y + 36} h32 q-2,22 -16,26 q-14,-4 -16,-26 Z"), c.Up(0.08f), 3);
    }

    public void Drapes(float deep = 330, SKColor? colour = null)
    {
        var c = colour ?? Hex(0xB82848);
        foreach (var s in new[] { false, true }) p.At(s ? R + 4 : L - 4, -10, () =>
        {
            var d = Svg($"M0,0 H270 Q230,{deep * .42f} 70,{deep * .72f} Q96,{deep * .9f} 84,{deep * 1.6f} H0 Z");
            p.Solid(d, c, 5);
            p.Clip(d, () =>
            {
                for (var i = 1; i < 8; i++)
                    p.Line(Svg($"M{i * 38},0 Q{i * 30},{deep * .42f} {i * 9 + 4},{deep * .74f} V{deep * 1.7f}"), (i % 2 == 0 ? c.Up(0.3f) : c.Down(0.5f)).Fade(0.5f), 9);
            });
            p.Solid(Round(-4, deep * 0.7f, 92, 17, 7), Gold, 2);
        }, 1, 0, s);
        for (var x = L; x < R; x += 122)
        {
            var v = Svg($"M{x - 4},-6 h130 v44 q-65,62 -130,0 Z");
            p.Solid(v, c, 4);
            p.Line(Svg($"M{x},40 q61,56 122,0"), Gold, 4);
        }
    }

    public void Shelf(float x, float up = 150, float wide = 220, string icons = "wine-bottle+round-potion+beer-stein+wine-bottle", SKColor? wood = null)
    {
        var y = ground - up;
        var c = wood ?? Wood;
        var list = icons.Split('+');
        p.Fill(Round(x - wide / 2, y - 78, wide, 78, 4), Ink.Fade(0.34f), Ink.Fade(0.12f));
        for (var i = 0; i < list.Length; i++)
            Emblem(list[i], x - wide / 2 + (i + 0.5f) * wide / list.Length, y - 33, 58, One(Hex(0xF0B040), Hex(0x5AC8A8), Hex(0xE0606A), Hex(0xC8D0E8), Hex(0xB07AE0)), 2.2f);
        p.Solid(Round(x - wide / 2 - 8, y, wide + 16, 13, 4), c, 3);
    }

    public void Chandelier(float x, float y = 190, float size = 1) => p.At(x, y, () =>
    {
        p.Line(0, -300, 0, -20, Ink, 6);
        foreach (var s in new[] { -1, 1 }) p.Line(0, -70, s * 92, -2, Ink, 4);
        p.Solid(Round(-104, -8, 208, 18, 9), Hex(0xE8A840), 3);
        p.Solid(Round(-56, 16, 112, 13, 6), Hex(0xE8A840), 3);
        p.Shine(() =>
        {
            for (var i = -4; i <= 4; i++)
            {
                float q = i * 23;
                p.Fill(Box(q - 4, -26, 8, 19), Cream);
                p.Glow(q, -38, 60, Hex(0xFFC060), 0.6f);
                p.Fill(Oval(q, -34, 4.5f, 9), Hex(0xFFF0A0));
            }
            p.Glow(0, -10, 240, Hex(0xFFB860), 0.55f);
        });
    }, size);

    /// <summary>A tunnel mouth in the back wall, light or dark inside.</summary>
    public void Tunnel(float x, float r = 130, SKColor? light = null, SKColor? stone = null)
    {
        var c = stone ?? Hex(0x7A8A90);
        var k = light ?? Hex(0x8CF060);
        float y = ground - r * 0.72f;
        p.Solid(Oval(x, y, r * 1.2f, r * 1.2f), c, 6);
        for (var i = 0; i < 18; i++)
        {
            var a = i * MathF.Tau / 18;
            p.Line(x + MathF.Cos(a) * r, y + MathF.Sin(a) * r, x + MathF.Cos(a) * r * 1.19f, y + MathF.Sin(a) * r * 1.19f, Ink.Fade(0.6f), 4);
        }
        p.Shine(() =>
        {
            for (var i = 0; i < 7; i++)
            {
                var t = i / 6f;
                var ring = Oval(x + t * r * 0.05f, y + t * r * 0.12f, r * (1 - t * 0.72f), r * (1 - t * 0.72f));
                p.Fill(ring, Mix(Mix(c, Ink, 0.82f), Mix(k, c, 0.3f), MathF.Pow(t, 1.8f)));
                if (i < 6) p.Line(ring, Ink.Fade(0.35f), 3);
            }
            p.Glow(x + r * 0.04f, y + r * 0.12f, r * 0.9f, k, 0.85f);
            p.Clip(Oval(x, y, r, r), () =>
            {
                p.Fill(Poly(x - r, y + r, x - r * 0.2f, y + r * 0.3f, x + r * 0.3f, y + r * 0.3f, x + r, y + r), k, k.Down(0.35f), k.Down(0.6f));
            });
        });
    }

    /// <summary>A ring of light over an altar.</summary>
    public void Portal(float x, float up = 260, float r = 170, SKColor? colour = null) => p.Shine(() =>
    {
        var c = colour ?? Hex(0xFFB04A);
        float y = ground - up;
        p.Glow(x, y, r * 2.4f, c, 0.8f);
        var o = Oval(x, y, r, r);
        p.Fill(o, Mix(c, Hex(0x5A2AA8), 0.55f), Mix(c, Hex(0xE8487A), 0.5f), c);
        p.Clip(o, () => { Rays(x, y, r * 1.4f, 16, Cream, 0.6f); p.Glow(x, y, r, Cream, 1); });
        p.Line(o, Ink, 40);
        p.Line(o, Hex(0xE08A3C), 30);
        p.Line(o, Hex(0xFFE08A), 6);
        for (var i = 0; i < 12; i++)
        {
            var a = i * MathF.Tau / 12;
            p.Fill(Oval(x + MathF.Cos(a) * r, y + MathF.Sin(a) * r, 8, 8), i % 3 == 0 ? Hex(0xFFF6D0) : Hex(0xB0402A));
        }
    });

    /// <summary>Gaming machines with three reels.</summary>
    public void Slots(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Red;
        p.Solid(Svg("M-62,14 V-190 Q-62,-236 0,-236 Q62,-236 62,-190 V14 Z"), c, 6);
        p.Shine(() => p.Glow(0, -200, 110, Gold, 0.7f));
        p.Solid(Round(-50, -158, 100, 62, 8), Hex(0x4A2050), 3);
        for (var i = -1; i <= 1; i++)
        {
            p.Shine(() => p.Fill(Round(i * 31 - 14, -150, 28, 46, 4), Cream, Hex(0xE8C8A0)));
            Emblem(One("round-star", "clubs", "hearts", "cut-diamond"), i * 31, -127, 25, One(Red, Hex(0xF0A030), Hex(0x3A8AD8)), 1.4f);
        }
        p.Solid(Round(-50, -80, 100, 18, 6), Gold, 3);
        p.Line(62, -120, 84, -150, Ink, 11);
        p.Line(62, -120, 84, -150, Hex(0xC8C0D8), 5);
        p.Solid(Oval(86, -154, 12, 12), Red, 3);
        Emblem("round-star", 0, -198, 48, Gold, 2);
        p.Shine(() =>
        {
            for (var i = 0; i < 9; i++)
            {
                var a = MathF.PI + i * MathF.PI / 8;
                p.Fill(Oval(MathF.Cos(a) * 52, -186 + MathF.Sin(a) * 42, 4.4f, 4.4f), i % 2 == 0 ? Cream : Gold);
            }
        });
    }, size);

    /// <summary>A long counter across the room.</summary>
    public void Counter(float high = 110, SKColor? colour = null, string icon = "")
    {
        var c = colour ?? Wood;
        float y = ground - high;
        p.Solid(Box(L - 10, y, Width + 20, high + 60), c, 0);
        p.Fill(Box(L, y, Width, 34), Ink.Fade(0.5f), Ink.Fade(0));
        for (var x = L + 14; x < R; x += 124)
        {
            p.Solid(Round(x, y + 34, 100, high - 40, 8), c.Up(0.08f), 3);
            if (icon != "") Emblem(icon, x + 50, y + 34 + (high - 40) / 2, Math.Min(54, high - 56), Gold, 2);
        }
        p.Solid(Round(L - 20, y - 8, Width + 40, 26, 8), c.Up(0.3f), 3);
    }

    /// <summary>A round table with things on it.</summary>
    public void Table(float x, float size = 1, string things = "beer-stein+candle-light+beer-stein", SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Wood;
        p.Soft(Oval(0, 6, 90, 16), Ink.Fade(0.5f), 14);
        p.Solid(Svg("M-14,-80 L-18,-10 L-50,8 H50 L18,-10 L14,-80 Z"), c, 4);
        p.Solid(Svg("M-112,-92 V-80 A112,24 0 0 0 112,-80 V-92 Z"), c.Down(0.15f), 3);
        p.Solid(Oval(0, -92, 112, 23), c.Up(0.25f), 4);
        var list = things.Split('+');
        for (var i = 0; i < list.Length; i++)
        {
            var q = (i - (list.Length - 1) / 2f) * 58;
            if (list[i].StartsWith("candle")) p.Shine(() => p.Glow(q, -146, 130, Hex(0xFFB050), 0.8f));
            Emblem(list[i], q, -122 + Math.Abs(q) * 0.04f, 58, One(Hex(0xF0B040), Hex(0xE8D0A0), Hex(0xE88A50)), 3);
        }
    }, size);

    /// <summary>A board full of paper notes.</summary>
    public void Board(float x, float size = 1, string icons = "wanted-reward+fist+crossed-swords+scroll-unfurled+shield+round-star") => p.At(x, ground, () =>
    {
        foreach (var s in new[] { -1, 1 }) p.Solid(Box(s * 110 - 9, -230, 18, 246), Wood, 3);
        p.Solid(Box(-118, -214, 236, 150), Wood.Up(0.15f), 5);
        Roof(0, -218, 240, 34, Teal, false);
        var list = icons.Split('+');
        for (var i = 0; i < list.Length; i++)
            p.At(-74 + i % 3 * 74, -168 + i / 3 * 66, () =>
            {
                p.Solid(Box(-28, -27, 56, 56), Cream, 2);
                Emblem(list[i], 0, 2, 40, One(Red, Teal, Hex(0x8A5A98)), 0);
                p.Solid(Oval(0, -24, 4.5f, 4.5f), Red, 1);
            }, 1, Any(-6, 6));
    }, size);

    public void Candles(float x, float size = 1, SKColor? wax = null) => p.At(x, ground, () =>
    {
        p.Shine(() => p.Glow(0, -90, 170, Hex(0xFFA850), 0.75f));
        foreach (var (dx, h) in new[] { (-44f, 44f), (44f, 52f), (-22f, 78f), (24f, 92f), (0f, 60f) })
        {
            p.Solid(Round(dx - 12, -h, 24, h + 10, 6), wax ?? Hex(0xFFE8C8), 3);
            p.Shine(() =>
            {
                p.Glow(dx, -h - 14, 46, Hex(0xFFC060), 0.8f);
                p.Fill(Svg($"M{dx},{-h - 34} q12,18 0,30 q-12,-12 0,-30 Z"), Hex(0xFF9A30), Hex(0xFFF6C0));
            });
        }
    }, size);

    /// <summary>Round steps that carry whoever is shown.</summary>
    public void Dais(float x, float down = 200, float wide = 300, SKColor? colour = null, string icon = "") => p.At(x, floor + down, () =>
    {
        var c = colour ?? Hex(0xC04A50);
        p.Soft(Oval(0, 74, wide * 1.06f, wide * 0.24f), Ink.Fade(0.55f), 30);
        foreach (var (y, r) in new[] { (44f, wide), (14f, wide * 0.82f), (-16f, wide * 0.64f) })
        {
            float e = r * 0.24f;
            var side = Svg($"M{-r},{y} V{y + 30} A{r},{e} 0 0 0 {r},{y + 30} V{y} Z");
            p.Solid(side, c.Down(0.3f), 3);
            p.Line(Svg($"M{-r},{y + 10} A{r},{e} 0 0 0 {r},{y + 10}"), Gold, 4);
            var top = Oval(0, y, r, e);
            p.Solid(top, c.Up(0.16f), 4);
            p.Line(Oval(0, y, r * 0.94f, e * 0.92f), Gold.Fade(0.8f), 3);
        }
        if (icon != "") { p.C.Save(); p.C.Translate(0, -16); p.C.Scale(1, 0.36f); Emblem(icon, 0, 0, wide * 0.72f, Gold, 0); p.C.Restore(); }
        p.Shine(() => p.Glow(0, -16, wide * 0.8f, hour.Light, 0.45f, wide * 0.22f));
    });

    /// <summary>Golden steps with a drum in their middle, for the best of a team. It shines by itself.</summary>
    public void Podium(float x, float down = 90, float wide = 340, float high = 100) => p.At(x, floor + down, () =>
    {
        p.Soft(Oval(0, 60, wide * 1.06f, wide * 0.22f), Ink.Fade(0.6f), 24);
        p.Shine(() =>
        {
            foreach (var (y, r, h) in new[] { (34f, wide, 26f), (6f, wide * 0.84f, 26f), (-high - 8, wide * 0.34f, high - 6), (-high - 26, wide * 0.3f, 20f) })
            {
                var e = r * (r > wide / 2 ? 0.18f : 0.2f);
                var side = Svg($"M{-r},{y} V{y + h} A{r},{e} 0 0 0 {r},{y + h} V{y} Z");
                p.Rim(side);
                p.Across(side, 1, 0, Hex(0xD8505A), Hex(0x9A2A4A), Hex(0x5A163E));
                p.Line(Svg($"M{-r},{y + 9} A{r},{e} 0 0 0 {r},{y + 9}"), Gold, 4);
                var top = Oval(0, y, r, e);
                p.Rim(top);
                p.Across(top, 0.6f, 1, Hex(0xFFF3C0), Hex(0xFFD95A), Hex(0xF0A030));
                p.Line(Oval(0, y, r * 0.92f, e * 0.88f), Hex(0xFFF3C0), 3);
            }
            p.Glow(0, -high - 26, wide * 0.34f, SKColors.White, 0.6f, wide * 0.07f);
        });
    });
}
