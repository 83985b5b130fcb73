using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

/// <summary>The upper floors of a stall, which grow with its stars.</summary>
public sealed partial class Painter
{
    /// <summary>
    /// The house above the ground floor, 346 wide, standing on the ground line. Style: "city", "temple", "jungle" or "desert"; stars from 1 to 6.
    /// </summary>
    public void TopFloor(float x, float size = 1, string style = "city", int stars = 1, SKColor? cloth = null, SKColor? wall = null, string icon = "plain-dagger") => p.At(x, 0, () =>
    {
        const float w = 346;
        var c = cloth ?? Red;
        var k = (wall ?? Hex(0x9A6A9C)).Up(0.12f);
        var y = 0f;
        foreach (var (high, wide) in stars switch
        {
            1 => new (float, float)[] { (30, 1) }, 2 => [(64, 1)], 3 => [(112, 1)], 4 => [(128, 1)], 5 => [(116, 1), (84, 0.72f)], _ => [(122, 1), (96, 0.76f)],
        })
        {
            Storey(style, y, w * wide, high, k, stars, c);
            y -= high;
        }
        var roof = stars >= 6 ? Hex(0xF0B040) : Mix(c, Hex(0x6A4A9A), 0.3f);
        var last = stars >= 5 ? w * 0.74f : w;
        switch (style)
        {
            case "city": CityRoof(y, last, stars, roof, k); break;
            case "temple": TempleRoof(y, last, stars, roof); break;
            case "jungle": JungleRoof(y, last, stars, roof); break;
            default: DesertRoof(y, last, stars, roof, k); break;
        }
        Proud(style, y, w, stars, c, icon);
    }, size);

    void Storey(string style, float y, float w, float high, SKColor k, int stars, SKColor cloth)
    {
        var beam = style == "desert" ? k.Down(0.2f) : k.Down(0.5f);
        var body = Box(-w / 2, y - high, w, high + 2);
        p.Rim(body);
        p.Fill(body, Mix(k, hour.Sky[1], 0.12f), k, Mix(k, hour.Light, 0.25f));
        if (style == "city") for (var row = 0; row * 13 < high; row++) for (var q = -w / 2 + row % 2 * 16; q < w / 2 - 20; q += 32) p.Line(q, y - row * 13 - 6, q + 24, y - row * 13 - 6, beam.Fade(0.16f), 6);
        else if (style != "desert") for (var q = y - high + 16; q < y; q += 18) p.Line(-w / 2 + 4, q, w / 2 - 4, q, beam.Fade(0.3f), 2.5f);
        foreach (var s in new[] { -1, 1 }) p.Across(Box(s * (w / 2 - 7) - 7, y - high, 14, high), 1, 0, beam.Up(0.2f), beam);
        if (high < 60) return;

        var windows = w < 280 ? 2 : 3;
        for (var i = 0; i < windows; i++)
        {
            float wx = (i - (windows - 1) / 2f) * w / windows * 0.92f, half = 27, top = y - high + 18, bottom = Math.Min(y - 16, top + 74);
            var pane = style switch
            {
                "temple" => Oval(wx, (top + bottom) / 2, half * 1.05f, (bottom - top) / 2),
                "desert" => Svg($"M{wx - half * .8f},{bottom} V{top + 20} Q{wx},{top - 12} {wx + half * .8f},{top + 20} V{bottom} Z"),
                "jungle" => Round(wx - half, top + 4, half * 2, bottom - top - 4, 14),
                _ => Box(wx - half, top, half * 2, bottom - top),
            };
            p.Line(pane, beam, 9);
            Pane(pane);
            p.Clip(pane, () =>
            {
                p.Line(wx, top, wx, bottom, beam, 4);
                if (style is "city" or "temple") p.Line(wx - half, (top + bottom) / 2, wx + half, (top + bottom) / 2, beam, 3);
            });
            if (stars >= 4 && i % 2 == 0 && high > 90)
            {
                p.Solid(Round(wx - half - 8, bottom + 2, half * 2 + 16, 14, 4), Hex(0x9A5444), 2);
                for (var q = 0; q < 8; q++) p.Fill(Oval(wx - half + q * 8, bottom + 1 - q * 5 % 9, 5, 5), (q % 3) switch { 0 => Hex(0xFF7DA0), 1 => Hex(0x4FA070), _ => Hex(0xFFC050) });
            }
        }
        p.Fill(Box(-w / 2, y - high, w, 20), Ink.Fade(0.35f), Ink.Fade(0));
        if (stars >= 3) p.Solid(Round(-w / 2 - 8, y - 7, w + 16, 12, 4), Mix(cloth, beam, 0.5f), 2);
    }

    void CityRoof(float y, float w, int stars, SKColor roof, SKColor wall)
    {
        p.Solid(Round(-w / 2 - 10, y - 18, w + 20, 22, 5), wall.Up(0.2f), 3);
        for (var q = -w / 2; q < w / 2 - 10; q += 26) p.Solid(Box(q + 2, y - 28, 18, 12), roof, 1);
        if (stars < 3) return;
        // a water tank and an antenna, as every house of the city has
        p.Solid(Box(w / 2 - 96, y - 76, 58, 46), Wood, 3);
        p.Solid(Poly(w / 2 - 102, y - 74, w / 2 - 67, y - 102, w / 2 - 32, y - 74), roof, 3);
        foreach (var q in new[] { w / 2 - 90, w / 2 - 44 }) p.Line(q, y - 30, q, y - 18, Ink, 6);
        p.Line(-w / 2 + 44, y - 20, -w / 2 + 44, y - 96, Ink, 5);
        foreach (var (q, h) in new[] { (22f, 88f), (15f, 74f), (9f, 60f) }) p.Line(-w / 2 + 44 - q, y - h, -w / 2 + 44 + q, y - h, Ink, 4);
    }

    void TempleRoof(float y, float w, int stars, SKColor roof)
    {
        Roof(0, y + 6, w * 0.94f, stars < 3 ? 42 : 66, roof);
        if (stars >= 5) { p.Solid(Oval(0, y - 74, 12, 12), Gold, 3); p.Solid(Poly(-6, y - 82, 0, y - 122, 6, y - 82), Gold, 2); }
    }

    void JungleRoof(float y, float w, int stars, SKColor roof)
    {
        var high = stars < 3 ? 50 : 84;
        var thatch = Svg($"M{-w / 2 - 34},{y + 18} Q{-w * .3f},{y - high * .4f} -22,{y - high} H22 Q{w * .3f},{y - high * .4f} {w / 2 + 34},{y + 18} L{w / 2 + 12},{y + 12} L{w / 2 - 12},{y + 24} L{w / 4},{y + 12} L0,{y + 24} L{-w / 4},{y + 12} L{-w / 2 + 12},{y + 24} L{-w / 2 - 12},{y + 12} Z");
        var c = Mix(Hex(0xC8A050), roof, stars >= 6 ? 0.7f : 0.2f);
        p.Solid(thatch, c, 6);
        p.Clip(thatch, () => { for (var q = -w / 2 - 30; q < w / 2 + 40; q += 13) p.Line(Svg($"M{q},{y + 26} Q{q * .7f},{y - high * .3f} {q * .1f},{y - high}"), c.Down(0.45f).Fade(0.45f), 3); });
        foreach (var s in new[] { -1, 1 })
            for (var i = 0; i < 3; i++) p.Solid(Svg($"M{s * 14},{y - high + 4} Q{s * (34 + i * 20)},{y - high - 34 + i * 14} {s * (62 + i * 10)},{y - high + 4 + i * 10} Q{s * 34},{y - high + 4} {s * 14},{y - high + 4} Z"), Hex(0x4FA868).Up(i * 0.1f), 2);
    }

    void DesertRoof(float y, float w, int stars, SKColor roof, SKColor wall)
    {
        p.Solid(Round(-w / 2 - 8, y - 16, w + 16, 20, 6), wall.Up(0.25f), 3);
        for (var q = -w / 2 + 4; q < w / 2 - 20; q += 36) p.Solid(Svg($"M{q},{y - 14} V{y - 26} Q{q + 12},{y - 40} {q + 24},{y - 26} V{y - 14} Z"), wall.Up(0.15f), 2);
        if (stars < 3) return;
        foreach (var (dx, r) in stars >= 5 ? new[] { (0f, 62f) } : [(-w * 0.28f, 34f), (w * 0.28f, 34f), (0f, 52f)])
        {
            var dome = Svg($"M{dx - r * .86f},{y - 18} C{dx - r * 1.5f},{y - r} {dx - r * .5f},{y - r * 1.4f} {dx},{y - r * 2.1f} C{dx + r * .5f},{y - r * 1.4f} {dx + r * 1.5f},{y - r} {dx + r * .86f},{y - 18} Z");
            p.Solid(dome, roof, 5);
            p.Clip(dome, () => { foreach (var q in new[] { -0.5f, 0, 0.5f }) p.Line(Svg($"M{dx + q * r},{y - 18} Q{dx + q * r * 1.9f},{y - r} {dx},{y - r * 2.1f}"), roof.Up(0.5f).Fade(0.6f), 4); });
            p.Solid(Oval(dx, y - r * 2.16f, 6, 9), Gold, 2);
        }
    }

    /// <summary>The decorations of the top floor: more signs, flags, lanterns and gold with each star.</summary>
    void Proud(string style, float y, float w, int stars, SKColor cloth, string icon)
    {
        if (stars == 2) { p.Solid(Round(-44, y - 78, 88, 64, 14), cloth, 4); Emblem(icon, 0, y - 46, 56, Cream, 3); }
        if (stars >= 4)
            foreach (var s in new[] { -1, 1 })
            {
                p.Line(s * (w / 2 + 4), -8, s * (w / 2 + 34), -8, Ink, 7);
                var flag = Svg($"M{s * (w / 2 + 12)},-4 H{s * (w / 2 + 36)} V84 L{s * (w / 2 + 24)},70 L{s * (w / 2 + 12)},84 Z");
                p.Solid(flag, cloth, 3);
                p.Fill(Box(s * (w / 2 + 24) - 12, 2, 24, 6), Gold);
            }
        if (stars >= 5)
        {
            var top = style is "desert" ? y - 168 : style is "temple" ? y - 150 : y - 128;
            p.Shine(() => p.Glow(0, top, 130, cloth.Up(0.3f), 0.6f));
            // It stands on two struts, or it would float.
            foreach (var s in new[] { -22, 22 })
            {
                p.Line(s, top + 30, s * 1.5f, y - 10, Ink, 11);
                p.Line(s, top + 30, s * 1.5f, y - 10, Gold.Down(0.2f), 5);
            }
            p.Solid(Oval(0, top, 50, 50), cloth.Down(0.15f), 5);
            p.Line(Oval(0, top, 41, 41), Gold, 4);
            Emblem(icon, 0, top, 60, Cream, 3);
        }
        if (stars < 6) return;
        foreach (var s in new[] { -1, 1 })
            p.At(s * (w / 2 - 20), -122, () =>
            {
                Emblem("spiked-dragon-head", 0, -36, 78, Gold, 4);
                Lamp(6, 44, 0.5f, 1, 1);
            }, 1, 0, s < 0);
    }
}
