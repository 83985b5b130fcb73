using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

public sealed partial class Painter
{
    static readonly SKColor Window = Hex(0xFFC860), Wood = Hex(0xA8604A), Plaster = Hex(0xE8CDB8), Red = Hex(0xD8403C), Teal = Hex(0x2F9C9C), Stone = Hex(0xA898B4);

    /// <summary>A pane that burns at night and mirrors the sky by day.</summary>
    void Pane(SKPath pane, SKColor? colour = null)
    {
        var lit = colour ?? Window;
        var home = Chance(0.35f + hour.Lamps * 0.5f);
        if (hour.Lamps > 0 && home)
            p.Shine(() => p.Fill(pane, Mix(p.Air.On(lit), lit.Up(0.4f), 0.8f), Mix(p.Air.On(lit), lit, 0.8f), Mix(p.Air.On(lit), Mix(lit, Hex(0xF07030), 0.6f), 0.8f)));
        else if (hour.Lamps > 0) p.Fill(pane, Mix(hour.Sky[0], Hex(0x4A4A8A), 0.5f).Up(0.1f), Hex(0x3A3268));
        else p.Fill(pane, hour.Sky[0].Down(0.3f), Mix(hour.Sky[0], SKColors.White, 0.35f));
    }

    /// <summary>A curved roof with turned-up tips; y is the line of its eaves.</summary>
    void Roof(float x, float y, float w, float h, SKColor c, bool ridge = true)
    {
        float e = h * 0.3f + w * 0.06f, a = w / 2 + e;
        var roof = Svg($"M{x - a},{y - h * .26f} Q{x - w * .42f},{y - h * .06f} {x - w * .3f},{y - h} H{x + w * .3f} Q{x + w * .42f},{y - h * .06f} {x + a},{y - h * .26f} Q{x + w * .46f},{y + h * .16f} {x + w * .3f},{y + h * .17f} H{x - w * .3f} Q{x - w * .46f},{y + h * .16f} {x - a},{y - h * .26f} Z");
        p.Rim(roof);
        p.Across(roof, 0.4f, 1, Mix(c, hour.Light, 0.36f).Up(0.12f), c, c.Down(0.34f));
        p.Clip(roof, () =>
        {
            var n = Math.Max(5, (int)(w / 15));
            for (var i = -n; i <= n; i++)
            {
                float t = i / (float)n, tx = x + t * w * 0.3f, bx = x + t * a;
                var d = Svg($"M{tx},{y - h} Q{x + t * w * .4f},{y - h * .12f} {bx},{y + h * .2f}");
                p.Line(d, c.Down(0.55f).Fade(0.55f), Math.Clamp(w * 0.01f, 1.2f, 3.4f));
            }
            p.Fill(Box(x - a, y + h * 0.03f, a * 2, h * 0.2f), Ink.Fade(0), Ink.Fade(0.42f));
        });
        p.Line(Svg($"M{x - a},{y - h * .26f} Q{x - w * .46f},{y + h * .16f} {x - w * .3f},{y + h * .17f} H{x + w * .3f} Q{x + w * .46f},{y + h * .16f} {x + a},{y - h * .26f}"), Mix(c, Gold, 0.62f), Math.Clamp(w * 0.016f, 1.5f, 5));
        if (!ridge) return;
        var bar = Round(x - w * 0.33f, y - h - w * 0.03f, w * 0.66f, w * 0.055f, w * 0.025f);
        p.Solid(bar, c.Up(0.18f), 2);
        foreach (var s in new[] { -1, 1 }) p.Solid(Oval(x + s * w * 0.325f, y - h - w * 0.014f, w * 0.036f, w * 0.036f), Hex(0xF0B040), 2);
    }

    /// <summary>Roofs and lit windows in the haze, the taller houses behind.</summary>
    public void Town(float low = 40, float high = 120, SKColor? colour = null, float step = 52)
    {
        var c = colour ?? Hex(0x6A4890);
        for (var x = L - 20; x < R + 20;)
        {
            float w = Any(step * 0.8f, step * 1.7f), h = Any(low, high), y = ground - h;
            var kind = Any(0, 1);
            p.Fill(Box(x, y, w, h + 90), Mix(c, hour.Light, 0.12f), c, Mix(c, hour.Haze, 0.5f));
            p.Fill(Box(x + w * 0.7f, y, w * 0.3f, h + 90), Ink.Fade(0.12f));
            if (kind < 0.7f)
            {
                float k = w * Any(0.3f, 0.46f);
                p.Fill(Svg($"M{x - 9},{y + 3} Q{x + w * .2f},{y - 3} {x + w * .3f},{y - k} H{x + w * .7f} Q{x + w * .8f},{y - 3} {x + w + 9},{y + 3} L{x + w + 4},{y + 8} H{x - 4} Z"), Mix(c, hour.Light, 0.3f), c.Down(0.12f));
            }
            else if (kind < 0.85f)
            {
                p.Fill(Box(x + w * .2f, y - 22, w * .6f, 24), c);
                p.Fill(Poly(x + w * .1f, y - 20, x + w * .5f, y - 44, x + w * .9f, y - 20), Mix(c, hour.Light, 0.25f), c);
            }
            if (hour.Lamps > 0) p.Shine(() =>
            {
                for (var wy = y + 13; wy < ground + 4; wy += 19) for (var wx = x + 8; wx < x + w - 10; wx += 14)
                    if (Chance(0.34f * hour.Lamps))
                    {
                        p.Fill(Box(wx, wy, 6.5f, 9), Mix(p.Air.On(Window), Window, 0.72f));
                        if (Chance(0.2f)) p.Glow(wx + 3, wy + 5, 20, Hex(0xFFA850), 0.5f);
                    }
            });
            x += w + Any(-6, 3);
        }
    }

    /// <summary>High-rises with rows of light and signs.</summary>
    public void Towers(float low = 120, float high = 330, SKColor? colour = null, SKColor? neon = null)
    {
        var c = colour ?? Hex(0x3A2E80);
        SKColor[] signs = [neon ?? Hex(0xFF4FA8), Hex(0x4FE8FF), Hex(0xFFB84A)];
        for (var x = L - 30; x < R + 20;)
        {
            float w = Any(54, 110), h = Any(low, high), y = ground - h;
            p.Fill(Box(x, y, w, h + 90), Mix(c, hour.Light, 0.1f), c, Mix(c, hour.Haze, 0.55f));
            p.Fill(Box(x + w * 0.72f, y, w * 0.28f, h + 90), Ink.Fade(0.2f));
            if (Chance(0.5f)) { p.Line(x + w / 2, y, x + w / 2, y - Any(20, 60), c, 3); }
            p.Shine(() =>
            {
                var tone = One(Hex(0xFFD890), Hex(0x9AD8FF), Hex(0xFF9AD0));
                for (var wy = y + 12; wy < ground; wy += 13)
                    for (var wx = x + 7; wx < x + w - 9; wx += 11)
                        if (Chance(0.4f)) p.Fill(Box(wx, wy, 6, 7), Mix(p.Air.On(tone), tone, Any(0.3f, 0.85f)));
                if (!Chance(0.45f)) return;
                var s = One(signs);
                float sy = y + Any(16, 50), sh = Any(50, 110);
                p.Glow(x + w * 0.5f, sy + sh / 2, 90, s, 0.6f);
                p.Fill(Round(x + w * 0.3f, sy, w * 0.36f, sh, 4), c.Down(0.5f));
                p.Line(Round(x + w * 0.3f, sy, w * 0.36f, sh, 4), s.Up(0.3f), 2.6f);
                for (var q = sy + 10; q < sy + sh - 8; q += 17) p.Line(x + w * 0.37f, q, x + w * 0.59f, q + Any(-3, 6), s.Up(0.5f), 3.4f);
            });
            x += w + Any(-8, 12);
        }
    }

    public void Pagoda(float x, float size = 1, int tiers = 4, SKColor? colour = null, SKColor? wall = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Red;
        var plaster = wall ?? Plaster;
        float y = 0, w = 190;
        p.Solid(Poly(-w * .66f, 16, -w * .6f, -16, w * .6f, -16, w * .66f, 16), Stone, 4);
        y = -16;
        for (var i = 0; i < tiers; i++)
        {
            float h = 66 - i * 5, b = w * 0.4f;
            p.Solid(Box(-b, y - h, b * 2, h), plaster, 4);
            p.Fill(Box(-b, y - h, b * 2, h * 0.42f), Ink.Fade(0.55f), Ink.Fade(0));
            for (var q = -1; q <= 1; q++)
            {
                var pane = Round(q * b * 0.62f - b * 0.19f, y - h * 0.7f, b * 0.38f, h * (q == 0 && i == 0 ? 0.7f : 0.46f), 3);
                p.Line(pane, Wood.Down(0.4f), 6);
                Pane(pane);
                p.Line(q * b * 0.62f, y - h * 0.7f, q * b * 0.62f, y - h * 0.26f, Wood.Down(0.4f), 2.4f);
            }
            foreach (var q in new[] { -1f, -0.33f, 0.33f, 1f }) p.Fill(Box(q * b - 4, y - h, 8, h), c.Up(0.1f), c.Down(0.3f));
            if (i > 0)
            {
                p.Solid(Box(-b - 12, y - 15, b * 2 + 24, 6), c, 1);
                for (var q = -b - 9; q < b + 10; q += 13) p.Line(q, y - 11, q, y, c.Down(0.2f), 3.4f);
            }
            if (hour.Lamps > 0) foreach (var s in new[] { -1, 1 }) Lamp(s * (b + 20), y - h + 26, 0.3f, 0.8f * hour.Lamps);
            Roof(0, y - h, w, 40 - i * 2, c, false);
            y -= h + 32 - i * 2;
            w *= 0.84f;
        }
        p.Solid(Box(-w * 0.2f, y - 4, w * 0.4f, 12), Hex(0xF0B040), 2);
        p.Line(0, y, 0, y - 62, Ink, 5 + p.Air.Rim * 2);
        p.Line(0, y, 0, y - 62, Hex(0xF0B040), 5);
        for (var i = 0; i < 4; i++) p.Solid(Oval(0, y - 14 - i * 13, 12 - i * 2.2f, 4), Gold, 1);
    }, size);

    /// <summary>A town house seen from the front: storeys with windows, balcony, curved roof.</summary>
    public void House(float x, float size = 1, SKColor? roof = null, SKColor? wall = null, int storeys = 2) => p.At(x, ground, () =>
    {
        var c = roof ?? Teal;
        var w = wall ?? Hex(0xC88A78);
        const float b = 100;
        float y = 0;
        for (var i = 0; i < storeys; i++)
        {
            const float h = 104;
            p.Solid(Box(-b, y - h, b * 2, h + (i == 0 ? 40 : 0)), w, 4);
            for (var q = y - h + 12; q < y; q += 14) p.Line(-b + 4, q, b - 4, q, Ink.Fade(0.1f), 2);
            p.Fill(Box(-b, y - h, b * 2, 34), Ink.Fade(0.5f), Ink.Fade(0));
            foreach (var wx in new[] { -56f, 0, 56 })
            {
                var pane = Box(wx - 19, y - h + 28, 38, i == 0 ? 62 : 50);
                p.Line(pane, Wood.Down(0.5f), 8);
                Pane(pane);
                p.Line(wx, y - h + 28, wx, y - h + 78, Wood.Down(0.5f), 3);
                p.Line(wx - 19, y - h + 50, wx + 19, y - h + 50, Wood.Down(0.5f), 3);
            }
            foreach (var s in new[] { -1, 1 }) p.Fill(Box(s * (b - 5) - 6, y - h, 12, h), Wood, Wood.Down(0.5f));
            if (i > 0)
            {
                p.Solid(Box(-b - 12, y - 30, b * 2 + 24, 7), Wood, 1);
                for (var q = -b - 8; q < b + 12; q += 16) p.Line(q, y - 24, q, y - 2, Wood, 4);
            }
            y -= h;
            if (i < storeys - 1) Roof(0, y + 6, b * 2.1f, 26, c, false);
        }
        Roof(0, y + 4, b * 2.2f, 62, c);
    }, size);

    /// <summary>A gate of two pillars and two beams.</summary>
    public void Gate(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Red;
        p.Solid(Box(-116, -190, 232, 20), c, 4);
        p.Solid(Box(-14, -224, 28, 40), Hex(0x3A2450), 3);
        p.Line(Box(-10, -220, 20, 32), Gold, 2);
        foreach (var s in new[] { -1, 1 })
        {
            var post = Poly(s * 96 - 15, 20, s * 88 - 12, -226, s * 88 + 12, -226, s * 96 + 15, 20);
            p.Solid(post, c, 5);
            p.Solid(Box(s * 95 - 20, -22, 40, 44), Hex(0x3A2450), 3);
        }
        p.Solid(Svg("M-158,-262 Q0,-226 158,-262 L150,-224 Q0,-206 -150,-224 Z"), c, 5);
        p.Solid(Svg("M-170,-280 Q0,-240 170,-280 L162,-256 Q0,-222 -162,-256 Z"), Hex(0x3A2450), 3);
        p.Line(Svg("M-86,-170 Q-44,-140 0,-156 Q44,-140 86,-170"), Ink, 12);
        p.Line(Svg("M-86,-170 Q-44,-140 0,-156 Q44,-140 86,-170"), Cream, 7);
        foreach (var q in new[] { -46f, 0, 46 }) p.Solid(Poly(q - 6, -148, q + 6, -148, q + 9, -126, q, -130, q - 9, -126), Cream, 1);
    }, size);

    public void Ship(float x, float size = 1, SKColor? sail = null) => p.At(x, ground, () =>
    {
        var c = sail ?? Hex(0xC8505A);
        var wood = Hex(0x7A4A5C);
        p.Line(-40, -10, -40, -214, Ink, 8 + p.Air.Rim);
        p.Line(-40, -10, -40, -214, wood, 6);
        p.Line(40, -10, 40, -180, Ink, 8 + p.Air.Rim);
        p.Line(40, -10, 40, -180, wood, 6);
        foreach (var (d, m) in new[] { ("M-98,-40 Q-92,-130 -34,-206 Q10,-140 12,-40 Q-40,-58 -98,-40 Z", 0f), ("M14,-44 Q20,-120 46,-174 Q92,-120 100,-44 Q60,-60 14,-44 Z", 1f) })
        {
            var s = Svg(d);
            p.Solid(s, m == 0 ? c : c.Down(0.12f), 5);
            p.Clip(s, () =>
            {
                for (var i = 0; i < 6; i++) p.Line(Svg($"M-110,{-60 - i * 26} Q0,{-84 - i * 24} 120,{-56 - i * 26}"), c.Down(0.5f).Fade(0.55f), 3);
            });
        }
        var hull = Svg("M-128,-42 Q-80,-16 0,-16 Q80,-16 134,-54 L102,22 H-96 Z");
        p.Solid(hull, wood, 5);
        p.Line(Svg("M-122,-28 Q-80,-4 0,-4 Q80,-4 126,-38"), Hex(0xF0B060), 4);
        foreach (var q in new[] { -64f, -20, 24, 66 }) { var port = Oval(q, 6, 6, 6); Pane(port); }
        if (hour.Lamps > 0) foreach (var (lx, ly) in new[] { (-122f, -60f), (128f, -74f), (0f, -34f) }) Lamp(lx, ly, 0.34f, 1);
        p.Shine(() =>
        {
            for (var i = 0; i < 7; i++) p.Line(-90 + i * 8, 26 + i * 5, 96 - i * 9, 26 + i * 5, (i % 2 == 0 ? hour.Light : Ink).Fade(0.26f), 3);
        });
    }, size);

    public void Bridge(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Red;
        p.Solid(Svg("M-230,20 Q0,-116 230,20 L200,30 Q0,-72 -200,30 Z"), c.Down(0.25f), 4);
        p.Line(Svg("M-226,-28 Q0,-166 226,-28"), Ink, 10 + p.Air.Rim * 2);
        p.Line(Svg("M-226,-28 Q0,-166 226,-28"), c, 10);
        for (var i = -4; i <= 4; i++)
        {
            float q = i * 50, y = -94 + q * q * 0.00126f;
            p.Solid(Box(q - 6, y - 14, 12, 62), c, 2);
            p.Solid(Oval(q, y - 18, 8, 8), Gold, 1);
        }
    }, size);

    // ---------- stone buildings ----------

    public void Column(float x, float size = 1, SKColor? colour = null, string kind = "whole") => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xE0B888);
        var h = kind == "broken" ? Any(120, 210) : 300;
        var top = kind == "broken" ? $"L-30,{-h} L-12,{-h - 22} L4,{-h + 8} L18,{-h - 12} L30,{-h + 4}" : $"L-30,{-h} H30";
        var shaft = Svg($"M-34,10 {top} L34,10 Z");
        p.Solid(shaft, c, 6);
        p.Clip(shaft, () =>
        {
            for (var q = -22; q < 30; q += 13) p.Line(q, 10, q * 0.9f, -h - 20, c.Down(0.5f).Fade(0.42f), 4);
            p.Line(-30, -h * 0.4f, 34, -h * 0.42f, c.Down(0.5f).Fade(0.5f), 3);
        });
        p.Solid(Round(-46, -10, 92, 26, 5), c, 4);
        if (kind != "broken")
        {
            p.Solid(Poly(-34, -h + 4, -50, -h - 22, 50, -h - 22, 34, -h + 4), c, 4);
            p.Solid(Round(-56, -h - 38, 112, 20, 4), c, 3);
        }
    }, size);

    public void Arch(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xD8A878);
        var arch = Svg("M-150,20 V-236 L-120,-262 L-70,-250 L-30,-280 L40,-262 L90,-284 L150,-240 V20 H86 V-120 A86,86 0 0 0 -86,-120 V20 Z");
        p.Solid(arch, c, 7);
        p.Clip(arch, () =>
        {
            for (var y = -250; y < 20; y += 34)
            {
                p.Line(-150, y, 150, y, c.Down(0.45f).Fade(0.4f), 3);
                for (var q = -150 + y % 3 * 20; q < 150; q += 52) p.Line(q, y, q, y + 34, c.Down(0.45f).Fade(0.4f), 3);
            }
            p.Line(Svg("M-104,20 V-120 A104,104 0 0 1 104,-120 V20"), c.Up(0.4f), 20);
            for (var i = 0; i <= 10; i++)
            {
                var a = MathF.PI * i / 10;
                p.Line(-MathF.Cos(a) * 90, -120 - MathF.Sin(a) * 90, -MathF.Cos(a) * 118, -120 - MathF.Sin(a) * 118, c.Down(0.5f), 3);
            }
        });
    }, size);

    public void Pyramid(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xE8B070);
        p.Rim(Poly(-210, 60, 0, -200, 210, 60));
        p.Fill(Poly(-210, 60, 0, -200, 50, 60), Mix(c, hour.Light, 0.4f), c);
        p.Fill(Poly(50, 60, 0, -200, 210, 60), c.Down(0.3f), c.Down(0.12f));
        for (var y = -170; y < 60; y += 22) { float w = (y + 200) * 0.81f; p.Line(-w, y, w * 0.24f, y, c.Down(0.3f).Fade(0.4f), 2); }
    }, size);

    /// <summary>A stone relief of any icon on a pedestal: guardians, idols, trophies.</summary>
    public void Statue(string icon, float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0x9A90B0);
        p.Solid(Poly(-74, 16, -62, -46, 62, -46, 74, 16), c.Down(0.12f), 5);
        p.Solid(Round(-76, -62, 152, 20, 5), c, 3);
        p.Solid(Round(-84, -2, 168, 22, 5), c, 3);
        p.At(0, -146, () => Emblem(icon, 0, 0, 176, c, 5), 1, 0, x > Mid + 1); // guardians look to the middle
    }, size);

    /// <summary>An icon with volume: ink rim, dark holes, body lit from the top left.</summary>
    void Emblem(string icon, float x, float y, float size, SKColor c, float rim = 3)
    {
        var (shape, body) = Drawing.Icons.Get(icon);
        var k = size / 512;
        p.At(x, y, () =>
        {
            p.C.Translate(-256, -256);
            if (p.Air.Rim > 0) p.Line(body, Ink, rim * 2 / k);
            p.Fill(body, c.Down(0.5f), c.Down(0.66f));
            p.Across(shape, 0.5f, 1, c.Up(0.6f), c.Up(0.1f), c.Down(0.22f));
            if (size < 130) return;
            p.Clip(shape, () =>
            {
                foreach (var (d, w, tone) in new[] { (-7f, 20f, c.Down(0.55f).Fade(0.6f)), (5f, 11f, c.Up(0.8f).Fade(0.75f)) })
                {
                    p.C.Save();
                    p.C.Translate(d, d);
                    p.Line(shape, tone, w);
                    p.C.Restore();
                }
            });
        }, k);
    }

    public void Sign(string icon, float x, float y, float size = 90, SKColor? colour = null)
    {
        p.Shine(() => p.Glow(x, y, size * 1.3f, colour ?? Gold, 0.5f * hour.Lamps));
        Emblem(icon, x, y, size, colour ?? Gold);
    }

    /// <summary>Tiers full of people that curve round the stage.</summary>
    public void Stands(int rows = 6, float step = 46, SKColor? colour = null, SKColor? cloth = null)
    {
        var c = colour ?? Hex(0xB88A78);
        SKColor[] clothes = [Hex(0xE05A50), Hex(0x4A8AD8), Hex(0xF0B040), Hex(0x5AB070), Hex(0xA060C8), Hex(0xE8D8D0), Hex(0xD07A98), Hex(0x3A4A78)], skins = [Hex(0xF0C0A0), Hex(0xC88A6A), Hex(0x8A5A4A), Hex(0xE8E0E0), Hex(0xE89A50), Hex(0x8A90A8)];
        float Y(float x, float row) => ground - 30 - row * step - (x - Mid) * (x - Mid) * (0.0001f + row * 0.00003f);
        SKPath Edge(float row, float by) => Make(q => { q.MoveTo(L, Y(L, row) + by); for (var x = L; x <= R; x += 20) q.LineTo(x, Y(x, row) + by); });
        SKPath Tier(float row) => Make(q =>
        {
            q.MoveTo(L, Y(L, row));
            for (var x = L; x <= R; x += 20) q.LineTo(x, Y(x, row));
            q.LineTo(R, floor + 70);
            q.LineTo(L, floor + 70);
            q.Close();
        });
        p.Fill(Tier(rows + 0.5f), c.Down(0.5f), c.Down(0.7f));
        p.Line(Edge(rows + 0.5f, 0), c.Up(0.3f), 9);
        for (var row = rows - 1; row >= 0; row--)
        {
            var size = 1.5f - row * 0.07f;
            var far = row / (float)rows * 0.3f;
            for (var x = L + row * 11 % 17; x < R; x += 27 * size)
            {
                if (Chance(0.1f)) continue;
                var who = One(clothes).Down(0.12f + far);
                var skin = One(skins).Down(far);
                p.At(x + Any(-3, 3), Y(x, row) + Any(-5, 4), () =>
                {
                    if (Chance(0.2f)) foreach (var s in new[] { -1, 1 }) p.Line(Svg($"M{s * 9},-6 L{s * 15},-20 L{s * 11},-36"), who, 5);
                    p.Fill(Svg("M-12,18 V-4 Q-12,-14 0,-14 Q12,-14 12,-4 V18 Z"), who.Up(0.12f), who.Down(0.4f));
                    p.Fill(Oval(0, -21, 8.4f, 9), skin.Up(0.12f), skin.Down(0.25f));
                    if (Chance(0.3f)) foreach (var s in new[] { -1, 1 }) p.Fill(Poly(s * 8, -25, s * 6, -37, s * 1, -28), skin);
                    else p.Fill(Svg("M-9,-20 Q-10,-32 0,-32 Q10,-32 9,-20 Q0,-27 -9,-20 Z"), One(clothes).Down(0.55f));
                }, size);
            }
            p.Fill(Tier(row), c.Up(0.2f), c.Down(0.3f));
            p.Line(Edge(row, 0), Ink.Fade(0.5f), 3);
            p.Line(Edge(row, 5), c.Up(0.45f), 5);
        }
        if (cloth is not { } k) return;
        for (var x = L + 22; x < R; x += 92)
        {
            var y = Y(x + 30, 0) + 8;
            var flag = Svg($"M{x},{y} h60 v34 l-30,18 l-30,-18 Z");
            p.Solid(flag, k, 3);
            p.Line(Svg($"M{x + 7},{y + 6} v25 l23,14 l23,-14 v-25"), Gold, 2);
        }
    }
}
