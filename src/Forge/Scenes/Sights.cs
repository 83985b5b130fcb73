using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

/// <summary>Landmarks: one of them is enough to tell a place from all others.</summary>
public sealed partial class Painter
{
    public void Windmill(float x, float size = 1, SKColor? sails = null, SKColor? wall = null, float turn = 22) => p.At(x, ground, () =>
    {
        var c = wall ?? Hex(0xD8A080);
        var tower = Svg("M-58,20 L-36,-210 H36 L58,20 Z");
        p.Solid(tower, c, 6);
        p.Clip(tower, () =>
        {
            for (var y = -190; y < 10; y += 24) p.Line(-70, y, 70, y - 4, c.Down(0.5f).Fade(0.3f), 3);
        });
        foreach (var y in new[] { -160f, -90 }) { var pane = Round(-13, y, 26, 34, 12); p.Line(pane, c.Down(0.6f), 7); Pane(pane); }
        var door = Svg("M-18,20 V-24 Q0,-46 18,-24 V20 Z");
        p.Solid(door, Hex(0x7A4A4A), 3);
        p.Solid(Svg("M-46,-206 Q-30,-262 0,-266 Q30,-262 46,-206 Z"), sails ?? Red, 5);
        for (var i = 0; i < 4; i++)
            p.At(0, -222, () =>
            {
                p.Line(0, 0, 0, -150, Ink, 8 + p.Air.Rim);
                p.Line(0, 0, 0, -150, Wood, 6);
                var cloth = Poly(4, -26, 40, -34, 40, -146, 4, -148);
                p.Solid(cloth, Cream, 4);
                for (var y = -50; y > -146; y -= 24) p.Line(4, y, 40, y - 3, Wood.Fade(0.8f), 3);
                p.Line(22, -30, 22, -146, Wood.Fade(0.8f), 3);
            }, 1, turn + i * 90);
        p.Solid(Oval(0, -222, 12, 12), Gold, 2);
    }, size);

    public void Lighthouse(float x, float size = 1, SKColor? stripe = null) => p.At(x, ground, () =>
    {
        var c = stripe ?? Red;
        var tower = Svg("M-44,20 L-28,-270 H28 L44,20 Z");
        p.Solid(tower, Hex(0xF0E0D0), 6);
        p.Clip(tower, () => { for (var y = -230; y < 20; y += 108) p.Fill(Poly(-60, y, 60, y - 14, 60, y + 40, -60, y + 54), c, c.Down(0.3f)); });
        p.Solid(Round(-40, -286, 80, 18, 6), c.Down(0.2f), 3);
        if (hour.Lamps > 0)
            p.Shine(() =>
            {
                foreach (var s in new[] { -1, 1 }) p.Fill(Poly(0, -308, s * 420, -390, s * 420, -230), Hex(0xFFE8A0, 0.2f));
                p.Glow(0, -308, 150, Hex(0xFFE090), 1);
            });
        var lamp = Round(-22, -330, 44, 46, 6);
        p.Line(lamp, Ink, 6);
        Pane(lamp, Hex(0xFFF0A0));
        p.Solid(Svg("M-34,-328 Q0,-372 34,-328 Z"), c, 4);
    }, size);

    /// <summary>A great wheel with its gondolas.</summary>
    public void Wheel(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xE0607A);
        const float r = 170, up = -210;
        foreach (var s in new[] { -1, 1 }) { p.Line(0, up, s * 96, 20, Ink, 14 + p.Air.Rim); p.Line(0, up, s * 96, 20, c.Down(0.3f), 12); }
        for (var i = 0; i < 12; i++)
        {
            var a = i * MathF.Tau / 12;
            p.Line(0, up, MathF.Cos(a) * r, up + MathF.Sin(a) * r, c.Down(0.2f), 4);
        }
        foreach (var (q, w) in new[] { (r, 11f), (r - 26, 5f) }) { p.Line(Oval(0, up, q, q), Ink, w + p.Air.Rim); p.Line(Oval(0, up, q, q), c, w); }
        for (var i = 0; i < 12; i++)
        {
            var a = i * MathF.Tau / 12 + 0.13f;
            float gx = MathF.Cos(a) * r, gy = up + MathF.Sin(a) * r;
            var k = (i % 4) switch { 0 => Gold, 1 => Teal, 2 => Cream, _ => Hex(0x8A6AE0) };
            p.Solid(Svg($"M{gx - 17},{gy + 6} H{gx + 17} L{gx + 12},{gy + 30} H{gx - 12} Z"), k, 3);
            p.Solid(Svg($"M{gx - 19},{gy + 6} Q{gx},{gy - 22} {gx + 19},{gy + 6} Z"), k.Down(0.25f), 2);
            if (hour.Lamps > 0) p.Shine(() => { p.Glow(gx, gy, 30, Hex(0xFFD880), 0.8f); p.Fill(Oval(gx, gy - 8, 4, 4), Hex(0xFFF4C0)); });
        }
        p.Solid(Oval(0, up, 22, 22), Gold, 4);
    }, size);

    /// <summary>The ribs of a giant skeleton.</summary>
    public void Ribs(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xF0E0C0);
        for (var i = 0; i < 6; i++)
        {
            float q = -150 + i * 62, h = 150 + 60 * MathF.Sin((i + 0.6f) * 0.52f);
            var rib = Svg($"M{q},14 Q{q - 46},{-h * 0.7f} {q + 44},{-h} Q{q + 50},{-h + 6} {q + 46},{-h + 12} Q{q - 18},{-h * 0.62f} {q + 22},16 Z");
            p.Solid(rib, c, 4);
        }
        p.Solid(Svg("M-196,10 Q-150,-26 -20,-22 Q120,-18 200,14 Z"), c.Down(0.12f), 4);
        var skull = Svg("M196,18 Q188,-78 262,-92 Q330,-96 372,-40 L404,-2 Q410,18 380,20 Z");
        p.Solid(skull, c, 6);
        p.Fill(Oval(276, -46, 22, 18), Ink.Fade(0.85f));
        for (var i = 0; i < 5; i++) p.Solid(Poly(300 + i * 20, 4, 316 + i * 20, 4, 308 + i * 20, 24), c.Up(0.4f), 1);
    }, size);

    public void Cactus(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0x5A9A6A);
        var body = Join(Round(-20, -170, 40, 190, 20), Svg("M-14,-60 H-44 Q-64,-60 -64,-84 V-118 Q-64,-132 -51,-132 Q-38,-132 -38,-118 V-88 H-14 Z"), Svg("M14,-84 H40 Q60,-84 60,-108 V-136 Q60,-150 48,-150 Q35,-150 35,-136 V-110 H14 Z"));
        p.Solid(body, c, 5);
        p.Clip(body, () => { foreach (var q in new[] { -8f, 6, -52, 48 }) p.Line(q, -170, q, 20, c.Down(0.45f).Fade(0.5f), 3); });
        p.Solid(Oval(2, -172, 10, 7), Hex(0xF07AA0), 2);
        p.Solid(Oval(50, -150, 7, 5), Hex(0xF07AA0), 2);
    }, size);

    /// <summary>An overgrown stepped temple.</summary>
    public void Ziggurat(float x, float size = 1, SKColor? colour = null, string icon = "totem-head") => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0x8AA080);
        for (var i = 0; i < 5; i++)
        {
            float w = 240 - i * 42, y = -i * 50f;
            var step = Poly(-w, y + (i == 0 ? 40 : 2), -w + 14, y - 50, w - 14, y - 50, w, y + (i == 0 ? 40 : 2));
            p.Solid(step, c, 4);
            for (var q = -w + 20 + i % 2 * 20; q < w - 20; q += 46) p.Line(q, y - 46, q, y - 4, c.Down(0.5f).Fade(0.35f), 3);
            p.Fill(Box(-w + 14, y - 50, w * 2 - 28, 7), c.Up(0.35f));
            if (i % 2 == 0) p.Solid(Svg($"M{w - 70},{y - 50} q14,30 26,4 q10,40 24,2 q8,18 12,-4 Z"), Hex(0x4A9A60), 2);
        }
        p.Solid(Poly(-34, 40, -24, -250, 24, -250, 34, 40), c.Down(0.16f), 3);
        for (var y = -240; y < 40; y += 15) p.Line(-32, y, 32, y, c.Up(0.3f).Fade(0.6f), 4);
        p.Solid(Box(-64, -306, 128, 58), c, 4);
        p.Solid(Poly(-78, -304, 78, -304, 60, -330, -60, -330), c.Up(0.1f), 4);
        Emblem(icon, 0, -278, 56, Mix(c, Gold, 0.6f), 3);
    }, size);

    public void Clocktower(float x, float size = 1, SKColor? wall = null, SKColor? roof = null) => p.At(x, ground, () =>
    {
        var c = wall ?? Hex(0xD0A890);
        var r = roof ?? Teal;
        p.Solid(Box(-52, -330, 104, 350), c, 6);
        for (var y = -300; y < 10; y += 26) p.Line(-48, y, 48, y, c.Down(0.5f).Fade(0.22f), 3);
        foreach (var s in new[] { -1, 1 }) p.Fill(Box(s * 45 - 7, -330, 14, 350), c.Up(0.25f), c.Down(0.2f));
        foreach (var y in new[] { -190f, -110 }) { var pane = Svg($"M-15,{y + 50} V{y + 12} Q0,{y - 10} 15,{y + 12} V{y + 50} Z"); p.Line(pane, c.Down(0.6f), 7); Pane(pane); }
        p.Solid(Round(-62, -338, 124, 16, 4), r.Down(0.2f), 3);
        if (hour.Lamps > 0) p.Shine(() => p.Glow(0, -274, 90, Hex(0xFFE8A0), 0.9f));
        p.Solid(Oval(0, -274, 42, 42), Gold, 4);
        p.Shine(() => p.Fill(Oval(0, -274, 34, 34), Hex(0xFFF8DC)));
        for (var i = 0; i < 12; i++) { var a = i * MathF.Tau / 12; p.Line(MathF.Cos(a) * 27, -274 + MathF.Sin(a) * 27, MathF.Cos(a) * 32, -274 + MathF.Sin(a) * 32, Ink, 3); }
        p.Line(0, -274, 0, -297, Ink, 4);
        p.Line(0, -274, 17, -266, Ink, 4);
        p.Solid(Poly(-70, -336, 0, -470, 70, -336), r, 6);
        p.Solid(Oval(0, -474, 8, 12), Gold, 2);
    }, size);

    /// <summary>A palace of domes.</summary>
    public void Palace(float x, float size = 1, SKColor? dome = null, SKColor? wall = null) => p.At(x, ground, () =>
    {
        var d = dome ?? Hex(0x4A8AD8);
        var c = wall ?? Hex(0xFFF0E0);
        foreach (var (tx, top, w) in new[] { (-196f, -190f, 34f), (196f, -190f, 34f), (-104f, -150f, 52f), (104f, -150f, 52f), (0f, -210f, 74f) })
        {
            p.Solid(Box(tx - w, top, w * 2, -top + 30), c, 5);
            var onion = Svg($"M{tx - w * .8f},{top} C{tx - w * 1.5f},{top - w * .9f} {tx - w * .5f},{top - w * 1.3f} {tx},{top - w * 2.1f} C{tx + w * .5f},{top - w * 1.3f} {tx + w * 1.5f},{top - w * .9f} {tx + w * .8f},{top} Z");
            p.Solid(onion, d, 6);
            p.Clip(onion, () => { foreach (var q in new[] { -0.5f, 0, 0.5f }) p.Line(Svg($"M{tx + q * w},{top} Q{tx + q * w * 1.8f},{top - w} {tx},{top - w * 2.1f}"), d.Up(0.5f).Fade(0.6f), 4); });
            p.Solid(Round(tx - w * 0.92f, top - 8, w * 1.84f, 14, 5), Gold, 2);
            p.Solid(Oval(tx, top - w * 2.16f, 7, 10), Gold, 2);
            var pane = Svg($"M{tx - w * .3f},{top + w * 1.4f} V{top + w * .7f} Q{tx},{top + w * .2f} {tx + w * .3f},{top + w * .7f} V{top + w * 1.4f} Z");
            p.Line(pane, c.Down(0.4f), 6);
            Pane(pane);
        }
        var gate = Svg("M-34,30 V-50 Q0,-104 34,-50 V30 Z");
        p.Solid(gate, d.Down(0.5f), 4);
    }, size);

    public void Balloon(float x, float y, float size = 1, SKColor? one = null, SKColor? two = null) => p.At(x, y, () =>
    {
        SKColor a = one ?? Red, b = two ?? Cream;
        var bag = Svg("M-12,70 C-40,40 -70,10 -70,-30 C-70,-74 -36,-100 0,-100 C36,-100 70,-74 70,-30 C70,10 40,40 12,70 Z");
        p.Solid(bag, a, 6);
        p.Clip(bag, () =>
        {
            foreach (var q in new[] { -46f, 0, 46 }) p.Fill(Svg($"M{q * .2f - 3},74 Q{q - 12},0 {q * .5f - 6},-104 L{q * .5f + 6},-104 Q{q + 12},0 {q * .2f + 3},74 Z"), b);
        });
        foreach (var s in new[] { -1, 1 }) p.Line(s * 11, 70, s * 9, 92, Ink, 3);
        p.Solid(Round(-13, 90, 26, 20, 4), Wood, 2);
    }, size);

    /// <summary>A wrecked bus.</summary>
    public void Wreck(float x, float size = 1, SKColor? colour = null, float turn = -6) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xD8A040);
        p.C.RotateDegrees(turn);
        p.Solid(Svg("M-176,10 V-96 Q-176,-122 -150,-122 H146 Q176,-122 180,-90 L186,-30 V10 Z"), c, 7);
        p.Fill(Box(-172, -34, 354, 12), c.Down(0.45f));
        for (var i = 0; i < 5; i++)
        {
            var pane = Round(-158 + i * 62, -104, 48, 46, 6);
            p.Line(pane, c.Down(0.6f), 6);
            p.Fill(pane, Ink.Fade(0.85f), Hex(0x4A4A6A));
            if (i % 2 == 0) p.Line(Svg($"M{-152 + i * 62},-98 l18,16 l-8,8 l22,18"), Cream.Fade(0.5f), 2.5f);
        }
        for (var i = 0; i < 9; i++) p.Fill(Oval(Any(-160, 170), Any(-50, 0), Any(8, 24), Any(5, 12)), Hex(0x9A4A34, 0.55f));
        foreach (var q in new[] { -108f, 112 }) { p.Solid(Oval(q, 12, 34, 34), Hex(0x3A3450), 5); p.Solid(Oval(q, 12, 15, 15), Hex(0x9A92A8), 3); }
    }, size);

    /// <summary>A stack of old tyres.</summary>
    public void Tyres(float x, float size = 1, int n = 4) => p.At(x, ground, () =>
    {
        for (var i = 0; i < n; i++)
        {
            var y = -14 - i * 25f;
            p.Solid(Round(-48 + i % 2 * 6, y - 13, 96, 27, 13), Hex(0x4A4460), 4);
            for (var q = -36; q < 44; q += 14) p.Line(q + i % 2 * 6, y - 9, q + i % 2 * 6, y + 9, Hex(0x2A2440, 0.7f), 4);
        }
        p.Solid(Oval(n % 2 == 0 ? 6 : 0, -14 - (n - 1) * 25 - 12, 44, 11), Hex(0x5A5474), 3);
        p.Fill(Oval(n % 2 == 0 ? 6 : 0, -14 - (n - 1) * 25 - 12, 24, 6), Ink);
    }, size);

    public void Obelisk(float x, float size = 1, SKColor? colour = null, string icon = "") => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0x8A80C0);
        p.Solid(Poly(-30, 10, -20, -270, 0, -306, 20, -270, 30, 10), c, 6);
        p.Fill(Poly(4, 10, 3, -276, 20, -270, 30, 10), Ink.Fade(0.24f));
        p.Shine(() => { for (var i = 0; i < 5; i++) { p.Glow(-2, -230 + i * 44, 26, hour.Light, 0.5f); p.Line(Svg($"M-9,{-236 + i * 44} l7,8 l7,-8 m-7,8 v9"), hour.Light.Up(0.4f), 4); } });
        p.Solid(Round(-48, -6, 96, 28, 5), c.Down(0.1f), 4);
        if (icon != "") Emblem(icon, -2, -130, 46, Gold, 3);
    }, size);

    /// <summary>A fire to sit by, with a mantelpiece for what was won.</summary>
    public void Hearth(float x, float size = 1, SKColor? stone = null, string trophies = "trophy-cup+lion+trophy-cup") => p.At(x, ground, () =>
    {
        var c = stone ?? Hex(0x8A7AA8);
        p.Solid(Box(-70, -460, 140, 250), c.Down(0.1f), 5);
        p.Solid(Box(-150, -210, 300, 230), c, 6);
        for (var row = 0; row < 8; row++)
            for (var q = -140 + row % 2 * 24; q < 140; q += 48)
                if (row < 2 || MathF.Abs(q + 24) > 86) p.Solid(Round(q, -204 + row * 28, 44, 24, 5), c.Up(Any(-0.1f, 0.14f)), 2);
        var mouth = Svg("M-86,20 V-86 Q0,-160 86,-86 V20 Z");
        p.Shine(() =>
        {
            p.Fill(mouth, Hex(0x2A0A1E), Hex(0x7A2418));
            p.Clip(mouth, () =>
            {
                p.Glow(0, 6, 130, Hex(0xFF9A40), 1);
                foreach (var (q, h, k) in new[] { (-34f, 66f, Hex(0xE8481E)), (34f, 70f, Hex(0xE8481E)), (0f, 104f, Hex(0xFF8A2A)), (-14f, 62f, Hex(0xFFC84A)), (16f, 58f, Hex(0xFFC84A)), (0f, 40f, Hex(0xFFF4C0)) })
                    p.Fill(Svg($"M{q - h * .36f},14 Q{q - h * .4f},{-h * .4f} {q},{-h} Q{q + h * .4f},{-h * .4f} {q + h * .36f},14 Z"), k);
            });
            p.Glow(0, -20, 330, Hex(0xFF9A48), 0.5f);
        });
        p.Line(mouth, Ink, 6);
        p.Solid(Round(-172, -226, 344, 24, 6), Wood.Up(0.2f), 4);
        var list = trophies.Split('+');
        for (var i = 0; i < list.Length; i++) Emblem(list[i], (i - (list.Length - 1) / 2f) * 100, -262, 74, Gold, 3);
    }, size);

    /// <summary>
    /// What lies along the back edge of a floor, so that it is no ruled line: "tufts", "pebbles", "snow", "flowers", "candles" or "chips".
    /// </summary>
    public void Verge(string kind = "pebbles", int n = 34, SKColor? colour = null)
    {
        for (var i = 0; i < n; i++)
        {
            // More at the sides than in the middle, where the fighters stand.
            float side = MathF.Pow(Any(0, 1), 0.6f) * One(-1, 1), x = Mid + side * Width / 2, y = Edge(x) + Any(-5, 12), k = Any(0.6f, 1.3f);
            var c = colour ?? kind switch { "tufts" => Hex(0x5AA050), "snow" => Hex(0xE8F4FF), "flowers" => One(Hex(0xFF8ABF), Hex(0xFFD050), Hex(0xFFF4F0)), "candles" => Hex(0xFFF0D0), _ => Hex(0x9A8CA8) };
            p.At(x, y, () =>
            {
                switch (kind)
                {
                    case "tufts":
                        foreach (var (dx, h) in new[] { (-11f, 15f), (-5f, 24f), (2f, 28f), (8f, 19f) })
                            p.Fill(Svg($"M{dx - 4},3 Q{dx - 3},{-h * .5f} {dx + dx * .3f},{-h} Q{dx + 4},{-h * .4f} {dx + 4},3 Z"), c.Up(0.3f), c.Down(0.25f));
                        break;
                    case "snow":
                        p.Fill(Svg("M-46,6 Q-30,-16 0,-15 Q28,-16 46,6 Q0,12 -46,6 Z"), c, c.Down(0.12f));
                        break;
                    case "flowers":
                        p.Line(0, 4, 1, -13, Hex(0x4A9A58), 3);
                        foreach (var a in new[] { 0f, 72, 144, 216, 288 }) p.Fill(Oval(1 + MathF.Cos(a / 57.3f) * 4.6f, -14 + MathF.Sin(a / 57.3f) * 4.6f, 4, 4), c);
                        p.Fill(Oval(1, -14, 3, 3), Gold);
                        break;
                    case "candles":
                        p.Solid(Round(-6, -22, 12, 26, 3), c, 1);
                        p.Shine(() => { p.Glow(0, -31, 42, Hex(0xFFB050), 0.8f); p.Fill(Svg("M-4,-26 Q-4,-33 0,-40 Q4,-33 4,-26 Q0,-22 -4,-26 Z"), Hex(0xFFF0A0), Hex(0xFF9030)); });
                        break;
                    default:
                        p.Solid(i % 3 == 0 ? Svg("M-18,5 Q-18,-13 -3,-14 Q15,-15 18,5 Q0,10 -18,5 Z") : Svg("M-10,4 Q-10,-7 0,-8 Q10,-7 10,4 Q0,7 -10,4 Z"), c.Up(Any(0, 0.25f)), 2);
                        break;
                }
            }, k);
        }
    }
}
