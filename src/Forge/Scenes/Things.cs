using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

public sealed partial class Painter
{
    static readonly (SKColor Hi, SKColor Mid, SKColor Low)[] paper =
    [
        (Hex(0xFFE9A6), Hex(0xFF6A38), Hex(0xB8202A)), (Hex(0xFFF7C0), Hex(0xFFC23C), Hex(0xD9741A)), (Hex(0xE6FFF4), Hex(0x58DDB8), Hex(0x14837E)), (Hex(0xFFE3F2), Hex(0xFF7FB4), Hex(0xB52E79)), (Hex(0xE8F6FF), Hex(0x6AB8FF), Hex(0x2A5AC0)),
    ];

    /// <summary>The paper lantern, the mark of our town. Hues: 0 red, 1 amber, 2 jade, 3 pink, 4 blue.</summary>
    void Lamp(float x, float y, float s = 1, float glow = 0.8f, int hue = 0) => p.Shine(() =>
    {
        var (hi, mid, low) = paper[hue];
        if (glow > 0) p.Glow(x, y, 125 * s, mid, glow * 0.75f);
        p.At(x, y, () =>
        {
            var body = Svg("M-22,-28 C-40,-16 -40,16 -22,28 L22,28 C40,16 40,-16 22,-28 Z");
            if (s > 0.2f) { p.Line(0, -46, 0, -34, Ink, 4); p.Line(body, Ink, 8); }
            using var shader = SKShader.CreateRadialGradient(new(-4, 2), 40, glow > 0 ? [Hex(0xFFFBE0), hi, mid, low] : [mid.Up(0.3f), mid.Up(0.15f), mid, low], [0, 0.22f, 0.66f, 1], SKShaderTileMode.Clamp);
            using (var k = new SKPaint { IsAntialias = true, Shader = shader }) p.C.DrawPath(body, k);
            if (s > 0.2f) p.Clip(body, () => { foreach (var q in new[] { 12f, 25f }) p.Line(Oval(0, 0, q, 40), low.Fade(0.45f), 2.5f); });
            foreach (var q in new[] { -35f, 26f }) { p.Fill(Round(-18, q - 2, 36, 12, 4), Ink); p.Fill(Round(-15, q + 1, 30, 6, 2), Gold); }
            p.Line(0, 38, 0, 54, low, 5);
        }, s);
    });

    public void Lantern(float x, float y, float size = 1, int hue = 0)
    {
        p.Line(x, -10, x, y - 44 * size, Ink, 3.5f);
        Lamp(x, y, size, hour.Lamps, hue);
    }

    /// <summary>A string of lanterns over the whole stage; over a panorama, one string after the other.</summary>
    public void Garland(float y0 = 110, float y1 = 120, float sag = 50, int n = 9, float size = 0.5f, int hue = -1)
    {
        var spans = Math.Max(1, (int)(Width / 900));
        var w = (Width + 20) / spans;
        for (var span = 0; span < spans; span++)
        {
            float x = L - 10 + span * w, a = span % 2 == 0 ? y0 : y1, b = span % 2 == 0 ? y1 : y0;
            p.Line(Svg($"M{x},{a} Q{x + w / 2},{(a + b) / 2 + sag * 2} {x + w},{b}"), Ink.Fade(0.9f), 3.5f * size + 1.5f);
            for (var i = 0; i < n; i++)
            {
                var t = (i + 0.5f) / n;
                var y = (1 - t) * (1 - t) * a + 2 * (1 - t) * t * ((a + b) / 2 + sag * 2) + t * t * b;
                Lamp(x + w * t, y + 44 * size, size, hour.Lamps * 0.9f, hue >= 0 ? hue : i % 3 == 1 ? 1 : i % 4 == 2 ? 3 : 0);
            }
        }
    }

    public void Flags(float y0 = 130, float sag = 40, SKColor? one = null, SKColor? two = null)
    {
        p.Line(Svg($"M{L - 10},{y0} Q{Mid},{y0 + sag * 2} {R + 10},{y0}"), Ink, 4);
        for (var i = 0; i < 26; i++)
        {
            var t = (i + 0.5f) / 26;
            var y = y0 + 4 * sag * t * (1 - t);
            var x = L + t * Width;
            p.Solid(Poly(x - 14, y, x + 14, y, x + 1, y + 34), (i % 2 == 0 ? one : two) ?? (i % 2 == 0 ? Red : Gold), 2);
        }
    }

    /// <summary>A street lamp with two lanterns.</summary>
    public void Post(float x, float size = 1, int hue = 0) => p.At(x, ground, () =>
    {
        p.Solid(Round(-16, -14, 32, 24, 6), Hex(0x6A4888), 3);
        p.Solid(Box(-6, -264, 12, 256), Hex(0x6A4888), 3);
        foreach (var d in new[] { -1, 1 })
        {
            var arm = Svg($"M0,-256 q{d * 6},-24 {d * 40},-22");
            p.Line(arm, Ink, 11);
            p.Line(arm, Hex(0x9A6CB8), 5);
            Lamp(d * 42, -230, 0.66f, hour.Lamps, d < 0 ? hue : hue == 0 ? 1 : hue);
        }
    }, size);

    /// <summary>A long cloth with a sign; up is the height of its top edge above the ground.</summary>
    public void Banner(float x, float up = 360, float size = 1, SKColor? colour = null, string icon = "") => p.At(x, ground - up, () =>
    {
        var c = colour ?? Red;
        p.Solid(Round(-52, -10, 104, 12, 6), Hex(0x9A5A48), 2);
        var cloth = Svg("M-42,0 H42 V170 L0,200 L-42,170 Z");
        p.Rim(cloth);
        p.Across(cloth, 1, 0.3f, c.Up(0.12f), c, c.Down(0.14f), c, c.Down(0.36f));
        p.Line(Svg("M-34,6 V164 L0,189 L34,164 V6"), Gold, 3);
        if (icon != "") Emblem(icon, 0, 82, 62, Gold, 2.4f);
    }, size);

    public void Crate(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xC8825A);
        p.Soft(Oval(4, 2, 44, 9), Ink.Fade(0.5f), 8);
        p.Solid(Box(-32, -62, 64, 64), c, 4);
        p.Line(-24, -54, 24, -6, c.Down(0.35f), 8);
        p.Line(Box(-27, -57, 54, 54), c.Up(0.24f), 7);
        p.Line(Box(-22, -52, 44, 44), c.Down(0.5f).Fade(0.7f), 2);
    }, size);

    public void Barrel(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xB86E48);
        var b = Svg("M-26,-66 Q-37,-33 -26,2 L26,2 Q37,-33 26,-66 Z");
        p.Soft(Oval(4, 2, 40, 9), Ink.Fade(0.5f), 8);
        p.Rim(b);
        p.Across(b, 1, 0, c.Up(0.3f), c, c.Down(0.5f));
        p.Clip(b, () =>
        {
            foreach (var q in new[] { -12f, 3, 16 }) p.Line(q, -68, q, 2, c.Down(0.5f).Fade(0.6f), 2.6f);
            foreach (var q in new[] { -55f, -13 }) p.Across(Box(-40, q - 5, 80, 10), 1, 0, Hex(0xD8D0E8), Hex(0x625A7C));
        });
        p.Solid(Oval(0, -66, 26, 7), c.Up(0.3f), 1);
    }, size);

    /// <summary>Posts with a rope between them along the edge of the stage.</summary>
    public void Rail(SKColor? colour = null)
    {
        var c = colour ?? Hex(0xC88058);
        for (var x = L + 8; x < R + 140; x += 142)
        {
            var rope = Svg($"M{x - 142},{ground - 52} q71,40 142,0");
            p.Line(rope, Ink, 9.5f);
            p.Line(rope, Hex(0xE8B87A), 4.6f);
        }
        for (var x = L + 8; x < R + 20; x += 142)
        {
            p.Solid(Round(x - 12, ground - 70, 24, 100, 7), c, 4);
            p.Solid(Oval(x, ground - 70, 14, 7), c.Up(0.2f), 2);
        }
    }

    public void Fence(SKColor? colour = null, float high = 90)
    {
        var c = colour ?? Hex(0xB07858);
        foreach (var y in new[] { 0.78f, 0.3f }) p.Solid(Box(L - 10, ground - high * y, Width + 20, 11), c.Down(0.2f), 2);
        for (var x = L; x < R; x += 46)
            p.Solid(Svg($"M{x - 12},{ground + 30} V{ground - high + 8} L{x},{ground - high - 8} L{x + 12},{ground - high + 8} V{ground + 30} Z"), Mix(c, c.Up(0.2f), Any(0, 1)), 3);
    }

    /// <summary>A wall with a cap of tiles along the back of the stage.</summary>
    public void Wall(float high = 90, SKColor? colour = null, SKColor? cap = null)
    {
        var c = colour ?? Hex(0xE0C0B0);
        var wall = Box(L - 10, ground - high, Width + 20, high + 60);
        p.Solid(wall, c, 0);
        p.Fill(Box(L, ground - high, Width, 26), Ink.Fade(0.45f), Ink.Fade(0));
        for (var x = L + 30; x < R; x += 170) p.Fill(Box(x, ground - high, 14, high + 30), c.Down(0.3f), c.Down(0.5f));
        var k = cap ?? Teal;
        p.Solid(Round(L - 20, ground - high - 22, Width + 40, 28, 6), k, 3);
        for (var x = L; x < R; x += 22)
        {
            p.Solid(Oval(x, ground - high + 6, 10, 9), k.Up(0.12f), 2);
            p.Line(x + 11, ground - high - 18, x + 11, ground - high + 1, k.Down(0.5f), 3);
        }
    }

    public void Brazier(float x, float size = 1, SKColor? flame = null) => p.At(x, ground, () =>
    {
        var f = flame ?? Hex(0xFF7A28);
        foreach (var s in new[] { -1, 1 }) { p.Line(s * 8, -46, s * 30, 6, Ink, 13); p.Line(s * 8, -46, s * 30, 6, Hex(0x5A4468), 6); }
        p.Shine(() => p.Glow(0, -100, 210, f, 0.85f));
        Fire(0, -66, 1, f);
        p.Solid(Svg("M-46,-80 H46 Q40,-38 0,-36 Q-40,-38 -46,-80 Z"), Hex(0x6A5078), 4);
        p.Solid(Round(-52, -88, 104, 13, 6), Hex(0xD09048), 2);
    }, size);

    void Fire(float x, float y, float s, SKColor f) => p.Shine(() => p.At(x, y, () =>
    {
        p.Fill(Svg("M-40,0 Q-52,-44 -26,-70 Q-24,-50 -12,-48 Q-18,-94 14,-122 Q12,-84 30,-66 Q34,-76 32,-86 Q58,-46 40,0 Z"), Mix(f, Hex(0xFFD060), 0.2f), f, Mix(f, Hex(0xC01830), 0.35f));
        p.Fill(Svg("M-26,0 Q-32,-30 -14,-48 Q-8,-30 0,-34 Q-2,-60 10,-78 Q12,-50 22,-40 Q34,-20 26,0 Z"), f.Up(0.55f), f.Up(0.3f));
        p.Fill(Svg("M-13,0 Q-16,-20 0,-42 Q16,-20 13,0 Z"), Cream);
    }, s));

    public void Burning(float x, float up = 0, float size = 1) => p.At(x, ground - up, () =>
    {
        p.Shine(() => p.Glow(0, -50, 190, Hex(0xFF6A28), 0.8f));
        Fire(-34, 8, 0.8f, Hex(0xFF6A28));
        Fire(36, 8, 0.7f, Hex(0xFF6A28));
        Fire(0, 10, 1.2f, Hex(0xFF8A30));
    }, size);

    public void Gong(float x, float size = 1) => p.At(x, ground, () =>
    {
        foreach (var s in new[] { -1, 1 }) p.Solid(Poly(s * 92 - 10, 14, s * 82 - 8, -210, s * 82 + 8, -210, s * 92 + 10, 14), Red, 4);
        p.Solid(Svg("M-118,-226 Q0,-206 118,-226 L112,-200 Q0,-184 -112,-200 Z"), Red, 4);
        foreach (var s in new[] { -1, 1 }) p.Line(s * 34, -196, s * 28, -164, Ink, 5);
        p.Solid(Oval(0, -106, 72, 72), Hex(0xE8A838), 6);
        p.Line(Oval(0, -106, 54, 54), Hex(0x9A5A20), 4);
        p.Solid(Oval(0, -106, 22, 22), Hex(0xFFD060), 4);
    }, size);

    /// <summary>A practice dummy of straw.</summary>
    public void Dummy(float x, float size = 1) => p.At(x, ground, () =>
    {
        p.Soft(Oval(4, 4, 46, 10), Ink.Fade(0.5f), 8);
        p.Solid(Box(-7, -60, 14, 64), Wood, 3);
        p.Solid(Round(-74, -128, 148, 15, 7), Wood, 3);
        var straw = Hex(0xE8B860);
        p.Solid(Svg("M-34,-146 Q-44,-100 -32,-46 H32 Q44,-100 34,-146 Z"), straw, 5);
        foreach (var y in new[] { -122f, -70f }) { p.Line(-37, y, 37, y, Red.Down(0.2f), 9); p.Line(-36, y - 2, 36, y - 2, Red.Up(0.2f), 3); }
        p.Solid(Oval(0, -172, 31, 30), straw, 5);
        p.Line(-14, -178, -6, -170, Ink, 4);
        p.Line(-6, -178, -14, -170, Ink, 4);
        p.Line(6, -178, 14, -170, Ink, 4);
        p.Line(14, -178, 6, -170, Ink, 4);
        p.Line(-10, -157, 10, -157, Ink, 3.5f);
    }, size);

    public void Target(float x, float size = 1) => p.At(x, ground, () =>
    {
        foreach (var s in new[] { -1, 1 }) { p.Line(s * 14, -90, s * 44, 8, Ink, 15); p.Line(s * 14, -90, s * 44, 8, Wood, 8); }
        foreach (var (r, c) in new[] { (62f, Cream), (48f, Red), (33f, Cream), (18f, Red) }) if (r == 62) p.Solid(Oval(0, -110, r, r), c, 4);
        else p.Fill(Oval(0, -110, r, r), c.Up(0.1f), c.Down(0.2f));
        p.Line(6, -112, 52, -140, Ink, 8);
        p.Line(6, -112, 52, -140, Hex(0xE8C090), 4);
        p.Solid(Poly(46, -146, 62, -150, 58, -134), Teal, 1);
    }, size);

    public void Rack(float x, float size = 1, string icons = "katana+stone-spear+battle-axe") => p.At(x, ground, () =>
    {
        var list = icons.Split('+');
        var w = list.Length * 58 + 26;
        foreach (var s in new[] { -1, 1 }) p.Solid(Box(s * w / 2 - 7, -150, 14, 164), Wood, 3);
        foreach (var y in new[] { -146f, -40f }) p.Solid(Box(-w / 2 - 10, y, w + 20, 13), Wood, 3);
        for (var i = 0; i < list.Length; i++) Emblem(list[i], -w / 2 + 42 + i * 58, -84, 84, i % 2 == 0 ? Hex(0xC8D0E8) : Hex(0xF0B848), 2.6f);
    }, size);

    // ---------- machines and docks ----------

    public void Container(float x, float up = 0, SKColor? colour = null, float size = 1) => p.At(x, ground - up, () =>
    {
        var c = colour ?? Red;
        p.Solid(Box(-120, -94, 240, 98), c, 4);
        for (var q = -106; q < 112; q += 17) { p.Line(q, -84, q, -6, c.Down(0.42f), 5); p.Line(q + 5, -84, q + 5, -6, c.Up(0.2f), 2.5f); }
        p.Solid(Box(-122, -98, 244, 11), c.Up(0.1f), 1);
        p.Solid(Box(-122, -7, 244, 11), c.Down(0.1f), 1);
        p.Fill(Round(-48, -66, 96, 34, 4), Cream.Fade(0.85f));
        p.Line(-34, -49, 34, -49, c.Down(0.3f), 8);
    }, size);

    /// <summary>A harbour crane with a hanging load.</summary>
    public void Crane(float x, float size = 1, SKColor? colour = null, string load = "crate") => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xF0A030);
        void Truss(float x0, float y0, float x1, float y1, float w)
        {
            var d = new SKPoint(x1 - x0, y1 - y0);
            var len = d.Length;
            float nx = -d.Y / len * w, ny = d.X / len * w;
            int n = (int)(len / (w * 2)) + 1;
            void Beam(float a, float b, float e, float f, float t, SKColor k)
            {
                if (p.Air.Rim > 0) p.Line(a, b, e, f, Ink, t + p.Air.Rim * 2);
                p.Line(a, b, e, f, k, t);
            }
            for (var i = 0; i < n; i++)
            {
                float t = i / (float)n, u = (i + 1f) / n, s = i % 2 == 0 ? 1 : -1;
                Beam(x0 + d.X * t + nx * s, y0 + d.Y * t + ny * s, x0 + d.X * u - nx * s, y0 + d.Y * u - ny * s, 4, c.Down(0.25f));
            }
            Beam(x0 + nx, y0 + ny, x1 + nx, y1 + ny, 7, c);
            Beam(x0 - nx, y0 - ny, x1 - nx, y1 - ny, 7, c.Down(0.15f));
        }
        Truss(0, 20, 0, -380, 20);
        Truss(-120, -366, 300, -392, 13);
        p.Solid(Box(-34, -372, 68, 54), c, 4);
        Pane(Box(-22, -362, 32, 26));
        p.Solid(Box(-134, -366, 56, 44), Hex(0x6A6488), 4);
        p.Line(230, -386, 230, -236, Ink, 5);
        p.Line(0, -430, 230, -392, Ink, 4);
        p.Line(0, -430, -110, -370, Ink, 4);
        p.Line(0, -430, 0, -370, Ink, 8);
        if (load == "magnet")
        {
            p.Solid(Svg("M176,-236 H284 L270,-206 H190 Z"), Hex(0xD84848), 4);
            for (var i = 0; i < 7; i++)
                p.At(230 + Any(-40, 40), -196 + Any(0, 26), () => p.Solid(Round(-16, -8, 32, 16, 3), One(Hex(0xA8A0B8), Hex(0xC87848), Hex(0x5A98A8)), 2), 1, Any(-50, 50));
        }
        else
            { p.Line(230, -236, 190, -204, Ink, 4); p.Line(230, -236, 270, -204, Ink, 4); p.Solid(Box(176, -204, 108, 54), Teal, 4); for (var q = 188; q < 280; q += 14) p.Line(q, -198, q, -156, Teal.Down(0.4f), 4); }
    }, size);

    public void Gear(float x, float up, float r, SKColor? colour = null) => p.At(x, ground - up, () =>
    {
        var c = colour ?? Hex(0xC08A50);
        int n = Math.Max(8, (int)(r / 9));
        var gear = Make(q =>
        {
            for (var i = 0; i < n * 4; i++)
            {
                var a = (i + 0.5f) * MathF.Tau / (n * 4);
                var d = i % 4 < 2 ? r : r * 0.84f;
                var k = new SKPoint(MathF.Cos(a) * d, MathF.Sin(a) * d);
                if (i == 0) q.MoveTo(k);
                else q.LineTo(k);
            }
            q.Close();
        });
        p.Solid(gear, c, 5);
        p.Line(Oval(0, 0, r * 0.66f, r * 0.66f), c.Down(0.5f), r * 0.05f);
        for (var i = 0; i < 5; i++)
        {
            var a = i * MathF.Tau / 5 + 0.3f;
            p.Fill(Oval(MathF.Cos(a) * r * 0.42f, MathF.Sin(a) * r * 0.42f, r * 0.13f, r * 0.13f), c.Down(0.75f));
        }
        p.Solid(Oval(0, 0, r * 0.2f, r * 0.2f), c.Up(0.3f), 3);
    }, 1, Any(0, 40));

    /// <summary>A pipe along points given as heights above the ground: across at one height, then down.</summary>
    public void Pipe(float x0, float x1, float up, float thick = 34, SKColor? colour = null, string drip = "", SKColor? flow = null)
    {
        var c = colour ?? Hex(0x5A8A9A);
        var y = ground - up;
        var s = Math.Sign(x1 - x0);
        var d = Svg($"M{x0},{y} H{x1 - s * 40} Q{x1},{y} {x1},{y + 40} V{(drip == "" ? floor + 60 : y + 76)}");
        if (p.Air.Rim > 0) p.Line(d, Ink, thick + p.Air.Rim * 2);
        p.Line(d, c.Down(0.35f), thick);
        p.C.Save();
        p.C.Translate(-thick * 0.08f, -thick * 0.1f);
        p.Line(d, c, thick * 0.66f);
        p.C.Translate(-thick * 0.08f, -thick * 0.1f);
        p.Line(d, c.Up(0.45f), thick * 0.16f);
        p.C.Restore();
        for (var x = x0 + s * 60; s * x < s * (x1 - s * 60); x += s * 120)
            p.Solid(Round(x - 8, y - thick * 0.64f, 16, thick * 1.28f, 4), c.Up(0.1f), 3);
        p.Solid(Round(x1 - thick * 0.64f, y + 46, thick * 1.28f, 16, 4), c.Up(0.1f), 3);
        if (drip == "") return;
        var ooze = flow ?? Hex(0x8CF060);
        p.Shine(() =>
        {
            p.Glow(x1, y + 180, 130, ooze, 0.5f);
            p.Fill(Svg($"M{x1 - thick * .36f},{y + 74} H{x1 + thick * .36f} Q{x1 + thick * .3f},{y + 200} {x1 + thick * .6f},{floor + 60} H{x1 - thick * .6f} Q{x1 - thick * .3f},{y + 200} {x1 - thick * .36f},{y + 74} Z"), ooze.Down(0.35f), ooze, ooze.Up(0.3f));
            p.Line(x1 - 4, y + 84, x1 - 5, floor, ooze.Up(0.6f).Fade(0.8f), 4);
        });
    }

    /// <summary>The big oven of the pizza works.</summary>
    public void Oven(float x, float size = 1) => p.At(x, ground, () =>
    {
        var c = Hex(0xB86A58);
        p.Solid(Box(-40, -430, 80, 220), Hex(0x8A6A80), 5);
        p.Solid(Svg("M-170,20 V-120 Q-170,-270 0,-270 Q170,-270 170,-120 V20 Z"), c, 7);
        p.Clip(Svg("M-170,20 V-120 Q-170,-270 0,-270 Q170,-270 170,-120 V20 Z"), () =>
        {
            for (var y = -270; y < 20; y += 24)
            {
                p.Line(-170, y, 170, y, Ink.Fade(0.3f), 3);
                for (var q = -170 + (y / 24 & 1) * 24; q < 170; q += 48) p.Line(q, y, q, y + 24, Ink.Fade(0.3f), 3);
            }
        });
        var mouth = Svg("M-108,-14 V-90 Q-108,-186 0,-186 Q108,-186 108,-90 V-14 Z");
        p.Line(mouth, Ink, 30);
        p.Line(mouth, Hex(0xE8B080), 20);
        p.Shine(() =>
        {
            p.Fill(mouth, Hex(0xC0302A), Hex(0xFF7A28), Hex(0xFFD860));
            p.Clip(mouth, () => { Fire(-52, -6, 0.9f, Hex(0xFF8A30)); Fire(54, -6, 1, Hex(0xFF8A30)); Fire(2, -4, 1.2f, Hex(0xFFA040)); });
            p.Glow(0, -70, 330, Hex(0xFF8A30), 0.75f);
        });
        p.Solid(Round(-132, -20, 264, 24, 6), Hex(0xA8A0B8), 4);
        Emblem("full-pizza", 0, -228, 58, Gold);
    }, size);

    public void Belt(float up = 30, string icon = "full-pizza", SKColor? colour = null)
    {
        var y = ground - up;
        p.Solid(Round(L - 20, y, Width + 40, 26, 10), Hex(0x5A5070), 3);
        for (var x = L; x < R; x += 40) { p.Solid(Oval(x, y + 13, 9, 9), Hex(0xB0A8C0), 2); }
        for (var x = L + 50; x < R; x += 122)
        {
            p.Fill(Oval(x, y - 4, 42, 9), colour ?? Hex(0xC87838));
            p.Solid(Svg($"M{x - 44},{y - 6} Q{x},{y - 30} {x + 44},{y - 6} Q{x},{y + 8} {x - 44},{y - 6} Z"), Hex(0xF0B050), 3);
            foreach (var (d, e) in new[] { (-18f, -11f), (4f, -16f), (20f, -9f) }) p.Fill(Oval(x + d, y + e, 6, 3), Red);
        }
        foreach (var x in new[] { L + 60, 140f, 375, 610, R - 60 }) p.Solid(Box(x - 8, y + 26, 16, 90), Hex(0x6A6080), 3);
    }

    /// <summary>A heap of scrap: tyres, cans, gears, pipes, an old car body.</summary>
    public void Scrap(float x, float size = 1) => p.At(x, ground, () =>
    {
        SKColor[] rust = [Hex(0xB8683C), Hex(0x7A8A98), Hex(0x9A5A48), Hex(0x5A98A0), Hex(0xC8A048), Hex(0x8A7A98), Hex(0xA84848)];
        p.Solid(Svg("M-190,30 Q-150,-60 -70,-110 Q0,-170 60,-110 Q150,-60 190,30 Z"), Hex(0x6A5068), 4);
        for (var i = 0; i < 44; i++)
        {
            float t = i / 44f, y = 16 - (1 - t) * 130 * 1.1f, w = 170 * (1 - MathF.Pow((16 - y) / 165, 1.3f));
            float px = Any(-w, w);
            var c = One(rust);
            p.At(px, y, () =>
            {
                switch (i % 5)
                {
                    case 0: p.Solid(Oval(0, 0, 27, 26), Hex(0x4A4258), 4);
                    p.Solid(Oval(0, 0, 13, 12), Hex(0x9A92A8), 2);
                    break;
                    case 1: p.Solid(Round(-34, -15, 68, 30, 5), c, 4);
                    p.Line(-20, -6, 20, -6, c.Up(0.4f), 3);
                    break;
                    case 2: p.Solid(Round(-11, -40, 22, 70, 8), c, 4);
                    break;
                    case 3: Emblem("gears", 0, 0, 62, c, 3);
                    break;
                    default: p.Solid(Poly(-30, 18, -24, -18, 26, -24, 32, 14), c, 4);
                    break;
                }
            }, Any(0.8f, 1.15f), Any(-60, 60));
        }
    }, size);

    // ---------- stage technique ----------

    public void Floodlight(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xFFF6D8);
        p.Solid(Poly(-9, 20, -6, -330, 6, -330, 9, 20), Hex(0x6A6A90), 3);
        p.Solid(Round(-64, -412, 128, 88, 8), Hex(0x4A4A78), 4);
        p.Shine(() =>
        {
            for (var i = 0; i < 12; i++) { float lx = -46 + i % 4 * 31, ly = -394 + i / 4 * 26; p.Fill(Oval(lx, ly, 12, 10), SKColors.White, c); }
            p.Glow(0, -368, 260, c, 0.95f);
        });
    }, size);

    /// <summary>A beam of light that falls on the stage.</summary>
    public void Beam(float x, float toX, SKColor? colour = null, float wide = 110, float strength = 0.42f) => p.Shine(() =>
    {
        var c = colour ?? hour.Light;
        using var shader = SKShader.CreateLinearGradient(new(x, 0), new(toX, floor + 60), [c.Fade(strength), c.Fade(strength * 0.5f), c.Fade(0.03f)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader, BlendMode = SKBlendMode.Screen };
        p.C.DrawPath(Poly(x - 12, -10, x + 12, -10, toX + wide, floor + 70, toX - wide, floor + 70), paint);
    });

    public void Speaker(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xFF4FA8);
        for (var i = 0; i < 2; i++)
        {
            var y = 14 - i * 150;
            p.Solid(Round(-62, y - 146, 124, 144, 8), Hex(0x3E2E6E), 5);
            p.Shine(() => p.Line(Round(-55, y - 139, 110, 130, 5), c, 2.5f));
            foreach (var (dy, r) in new[] { (-48f, 41f), (-112f, 19f) })
            {
                p.Solid(Oval(0, y + dy, r, r), Hex(0x6A5A98), 3);
                p.Solid(Oval(0, y + dy, r * 0.72f, r * 0.72f), Hex(0x2A1E52), 3);
                p.Shine(() => p.Line(Oval(0, y + dy, r, r), c.Up(0.3f), 2.5f));
                p.Solid(Oval(0, y + dy, r * 0.26f, r * 0.26f), Hex(0x8A7AB8), 2);
            }
        }
    }, size);

    /// <summary>A wall of light bars behind a sign.</summary>
    public void Screen(float x, float up, float wide, float high, SKColor? one = null, SKColor? two = null, string icon = "") => p.Shine(() =>
    {
        var (a, b) = (one ?? Hex(0xFF4FA8), two ?? Hex(0x4FD8FF));
        var y = ground - up - high;
        var left = x - wide / 2;
        p.Glow(x, y + high / 2, wide * 0.8f, a, 0.5f, high);
        p.Fill(Round(left - 9, y - 9, wide + 18, high + 18, 10), Ink);
        p.Fill(Round(left, y, wide, high, 4), Mix(a, Ink, 0.72f), Mix(b, Ink, 0.72f));
        for (var q = left + 8; q < left + wide - 8; q += 18)
        {
            var n = (int)(Any(0.15f, 0.75f) * high / 12);
            for (var i = 0; i < n; i++)
                p.Fill(Round(q, y + high - 14 - i * 12, 13, 8, 2), Mix(b, a, i * 12 / high * 1.5f > 1 ? 1 : i * 12 / high * 1.5f));
        }
        if (icon == "") return;
        p.Glow(x, y + high * 0.45f, high * 0.6f, Cream, 0.5f);
        Emblem(icon, x, y + high * 0.46f, high * 0.72f, Cream);
    });

    /// <summary>Dark heads and raised arms of people who watch.</summary>
    public void Crowd(float up = 20, SKColor? colour = null)
    {
        var c = colour ?? Hex(0x3A2468);
        for (var x = L; x < R; x += Any(26, 38)) p.At(x, ground - up + Any(-8, 10), () =>
        {
            p.Fill(Round(-19, -4, 38, 90, 14), c, c.Down(0.3f));
            p.Fill(Oval(0, -16, 14, 15), c.Up(0.08f), c);
            if (Chance(0.4f)) { p.Fill(Poly(-13, -22, -10, -42, -2, -28), c); p.Fill(Poly(13, -22, 10, -42, 2, -28), c); }
            if (Chance(0.36f)) foreach (var s in new[] { -1, 1 }) p.Line(Svg($"M{s * 14},8 L{s * 25},-18 L{s * 20},-44"), c, 8);
        }, Any(0.9f, 1.15f));
    }
}
