using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

/// <summary>Small things along the street: lamps, mats, ropes, masts and blinds.</summary>
public sealed partial class Painter
{
    public void Pot(float x, float size = 1, SKColor? flower = null) => p.At(x, ground, () =>
    {
        Crown([(-22, -66, 22), (22, -66, 22), (0, -86, 26), (0, -62, 22)], Hex(0x4FA068));
        var c = flower ?? Hex(0xFF8ABF);
        foreach (var (dx, dy) in new[] { (-24f, -74f), (4f, -96f), (24f, -70f), (-2f, -68f) }) { p.Fill(Oval(dx, dy, 8, 8), c.Up(0.2f)); p.Fill(Oval(dx, dy, 3, 3), Gold); }
        p.Solid(Poly(-32, -46, 32, -46, 24, 4, -24, 4), Hex(0xC86A4A), 4);
        p.Solid(Round(-37, -54, 74, 14, 4), Hex(0xD87A58), 3);
    }, size);

    public void Hydrant(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Red;
        p.Solid(Round(-26, -10, 52, 14, 4), c.Down(0.2f), 2);
        p.Solid(Round(-17, -66, 34, 60, 6), c, 4);
        p.Solid(Svg("M-20,-62 Q-18,-88 0,-90 Q18,-88 20,-62 Z"), c.Up(0.1f), 3);
        p.Solid(Oval(0, -92, 6, 6), Gold, 2);
        foreach (var s in new[] { -1, 1 }) p.Solid(Round(s * 22 - 7, -50, 14, 18, 4), Gold, 2);
        p.Solid(Oval(0, -40, 9, 9), Gold, 2);
    }, size);

    public void Bench(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Wood;
        foreach (var s in new[] { -1, 1 }) { p.Solid(Box(s * 56 - 5, -78, 10, 82), Hex(0x5A4878), 2); p.Solid(Round(s * 56 - 9, -2, 18, 8, 3), Hex(0x5A4878), 1); }
        foreach (var y in new[] { -82f, -64 }) p.Solid(Round(-76, y, 152, 13, 5), c, 2);
        p.Solid(Round(-80, -40, 160, 15, 5), c.Up(0.15f), 3);
    }, size);

    public void Postbox(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0x3A7AD8);
        p.Solid(Round(-24, -8, 48, 12, 4), c.Down(0.3f), 2);
        p.Solid(Svg("M-26,-4 V-78 Q-24,-104 0,-104 Q24,-104 26,-78 V-4 Z"), c, 5);
        p.Fill(Round(-16, -76, 32, 7, 3), Ink);
        Emblem("envelope", 0, -42, 30, Cream, 2);
    }, size);

    /// <summary>A lantern of stone, moss on its shoulders.</summary>
    public void StoneLamp(float x, float size = 1, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xA8A0B8);
        p.Solid(Round(-28, -10, 56, 14, 4), c, 2);
        p.Solid(Poly(-12, -8, -9, -58, 9, -58, 12, -8), c, 3);
        p.Solid(Round(-24, -68, 48, 12, 4), c, 2);
        p.Solid(Box(-18, -98, 36, 32), c, 3);
        p.Shine(() => { p.Glow(0, -82, 60, Hex(0xFFC060), 0.9f * hour.Lamps); p.Fill(Round(-10, -92, 20, 20, 4), hour.Lamps > 0 ? Hex(0xFFE090) : Hex(0x6A6080)); });
        p.Solid(Svg("M-38,-94 Q-14,-112 -8,-126 H8 Q14,-112 38,-94 Q0,-100 -38,-94 Z"), c.Up(0.1f), 4);
        p.Solid(Oval(0, -130, 7, 8), c, 2);
    }, size);

    /// <summary>Straw mats before a shop; they lie side by side.</summary>
    public void Mat(float x, SKColor? colour = null) => p.At(x, ground, () =>
    {
        var c = colour ?? Hex(0xD8C080);
        p.Solid(Box(-120, -16, 240, 18), c, 2);
        for (var q = -114; q < 120; q += 8) p.Line(q, -14, q, 0, c.Down(0.4f).Fade(0.35f), 2);
        foreach (var q in new[] { -120f, 108 }) p.Fill(Box(q, -16, 12, 18), Hex(0x5A6AA8));
    }, 1);

    /// <summary>The pavement before the stalls of a stage, with a kerb at its back. Its pieces are laid side by side.</summary>
    public void Road(int stage)
    {
        SKColor c = stage switch { 0 => Hex(0x8A6494), 1 => Hex(0xA88098), 2 => Hex(0x7A8A5A), _ => Hex(0xD0A070) }, edge = c.Up(0.3f);
        p.Fill(Box(-10, 0, 770, 430), Mix(c, hour.Light, 0.2f), c, c.Down(0.3f));
        // All rows repeat after the width of a piece, so that no seam shows.
        const int wide = 750;
        float y = 26, high = 20;
        for (var row = 0; y < 430; row++, y += high, high *= 1.12f)
        {
            var n = Math.Max(6, (int)(wide / (high * 2.6f)));
            for (var i = 0; i <= n; i++)
            {
                float w = wide / (float)n, x = i * w - (row % 2 == 0 ? 0 : w / 2);
                var shade = c.Down(0.1f + i * 7 % n % 4 * 0.045f + y / 1700);
                if (stage == 2)
                {
                    p.Fill(Oval(x + w * .5f, y + high * .5f, w * .2f, high * .16f), shade.Down(0.2f).Fade(0.5f));
                    p.Line(Svg($"M{x + w * .2f},{y + high * .8f} q-3,-9 -7,-13 M{x + w * .2f},{y + high * .8f} q3,-9 6,-14"), Hex(0x5AA050), 3);
                    continue;
                }
                var stone = Round(x + 2, y + 2, w - 4, high - 4, stage == 1 ? 2 : high * .3f);
                p.Fill(stone, shade.Down(0.4f));
                p.Fill(Round(x + 2, y + 1, w - 4, high - 7, stage == 1 ? 2 : high * .28f), shade.Up(0.14f), shade);
            }
        }
        p.Fill(Box(-10, 0, 770, 22), edge, edge.Down(0.25f));
        p.Line(-10, 0, 760, 0, Ink, 5);
        p.Line(-10, 22, 760, 22, Ink.Fade(0.6f), 4);
    }

    /// <summary>Hangs from 0,0, so that it can swing.</summary>
    public void HungLantern(float light, int hue = 0)
    {
        p.Line(0, 0, 0, 30, Ink, 3.5f);
        Lamp(0, 52, 0.8f, light, hue);
    }

    /// <summary>A rope between two houses, from 0,0 to as far right.</summary>
    public void Rope(float wide, float sag) => p.Line(Svg($"M0,0 Q{wide / 2},{sag * 2} {wide},0"), Ink.Fade(0.9f), 4);

    /// <summary>The blind that a closed stall lets down over its room, from behind the awning to the counter at 0.</summary>
    public void Blind(float size = 1) => p.At(0, 0, () =>
    {
        const float w = 314, high = 206, counter = -122, awning = -380;
        p.C.SaveLayer();
        p.Fill(Box(-w / 2, -high, w, high), Hex(0x6A4A80));
        for (var y = -high; y < 0; y += 17)
        {
            p.Fill(Box(-w / 2 + 2, y + 1, w - 4, 15), Hex(0xB888A0), Hex(0x84608E));
            p.Fill(Box(-w / 2 + 2, y + 1, w - 4, 3), Hex(0xF0C8C8, 0.5f));
        }
        foreach (var x in new[] { -92f, 92 }) p.Line(x, -high, x, -6, Hex(0x4A2C5C), 5);
        p.Fill(Box(-w / 2, -high, w, 90), Ink.Fade(0.6f), Ink.Fade(0));
        p.Solid(Round(-w / 2 - 3, -13, w + 6, 13, 6), Hex(0xC8906A), 3);
        using var cut = new SKPaint { IsAntialias = true, BlendMode = SKBlendMode.DstOut, Style = SKPaintStyle.StrokeAndFill, StrokeWidth = 8 };
        p.C.Translate(0, -counter);
        p.C.DrawPath(AwningShape(awning, 354), cut);
        p.C.Translate(0, counter);
        p.C.Restore();
    }, size);

    // Rain on the street, one piece around 0,0.
    public void FallingDrop() => p.Shine(() => p.Line(6, -24, -2, 24, Hex(0xC8E0FF, 0.8f), 2));
    public void Splash() => p.Shine(() =>
    {
        p.Line(Oval(0, 10, 22, 7), Hex(0xC8E0FF, 0.8f), 2.5f);
        foreach (var (x, y) in new[] { (-9f, -6f), (2, -14), (11, -4) }) p.Fill(Oval(x, y, 2.4f, 3.4f), Hex(0xE8F4FF));
    });

    /// <summary>Holds the ropes between two houses.</summary>
    public void Mast(float high)
    {
        p.Solid(Round(-17, -18, 34, 26, 6), Hex(0x5A3E78), 3);
        p.Across(Box(-7, -high, 14, high - 10), 1, 0, Hex(0x9A70B0), Hex(0x5A3E78));
        p.Line(Box(-7, -high, 14, high - 10), Ink, 3);
        p.Solid(Round(-30, -high + 16, 60, 10, 5), Hex(0x7A5698), 3);
        p.Solid(Oval(0, -high - 4, 11, 11), Gold, 3);
    }

    public void WhiteCloud(float wide) => Cumulus(0, 0, wide, SKColors.White, Hex(0xC8B8E8), 1);

    /// <summary>What hangs on a stall that nobody may open yet.</summary>
    public void LockedSign(float x, float size = 1, SKColor? cloth = null, string icon = "") => p.At(x, ground, () =>
    {
        p.Line(-40, -120, -30, -84, Ink, 5);
        p.Line(40, -120, 30, -84, Ink, 5);
        p.Solid(Round(-72, -86, 144, 84, 14), Wood, 5);
        p.Line(Round(-63, -77, 126, 66, 9), Gold.Down(0.1f), 3);
        Emblem(icon, -28, -44, 46, Cream.Down(0.1f), 3);
        Emblem("padlock", 32, -44, 50, cloth ?? Gold, 3);
    }, size);

    /// <summary>A stall that is still boarded up.</summary>
    public void Shutters(float x, float size = 1) => p.At(x, ground, () =>
    {
        const float w = 346, h = w / 2;
        SKColor wall = Hex(0x7A7094), wood = Hex(0x8A6A68);
        p.Solid(Box(-h, -446, w, 450), wall, 6);
        for (var y = -430; y < -370; y += 20) p.Line(-h + 4, y, h - 4, y, Ink.Fade(0.2f), 3);
        p.Fill(Box(-h + 16, -372, w - 32, 250), Ink);
        for (var i = 0; i < 7; i++) p.Solid(Box(-h + 18 + i * 44.6f, -368, 42, 244), wood.Down(i * 5 % 7 * 0.04f), 2);
        foreach (var (y, turn) in new[] { (-300f, 7f), (-196f, -6f) }) p.At(0, y, () => { p.Solid(Round(-h - 4, -15, w + 8, 30, 4), wood.Up(0.2f), 4); foreach (var q in new[] { -150f, 150 }) p.Fill(Oval(q, 0, 5, 5), Ink); }, 1, turn);
        p.Solid(Box(-h + 2, -114, w - 4, 118), wood.Down(0.2f), 4);
        p.Solid(Round(-h - 6, -128, w + 12, 20, 6), wood, 3);
        for (var i = 0; i < 6; i++) p.Line(Svg($"M{-h},{-372 + i * 4} q{20 + i * 12},{30 - i * 3} {60 + i * 14},{-2}"), Cream.Fade(0.25f), 1.6f);
        p.Solid(Round(-h - 4, -384, w + 8, 16, 6), wall.Down(0.25f), 3);
    }, size);
}
