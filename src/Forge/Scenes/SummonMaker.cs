using Forge.Build;
using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

/// <summary>The moving pieces of the three stages on which fighters are summoned. The places themselves are scenes: SUMMON_STREET and its like.</summary>
sealed class SummonMaker : IMaker
{
    const float Density = 1.5f;

    /// <summary>The number of pictures in which cloths flap.</summary>
    const int Waves = 8;

    static readonly Hour night = new(1, new SKColor(0xFFE8D4F0), new SKColor(0xFF8A4AA8), new SKColor(0xFFFFC078),
        [new SKColor(0xFF2A1A6E), new SKColor(0xFF5B2C92), new SKColor(0xFFA9459A), new SKColor(0xFFF07C74)]);

    public IEnumerable<Job> Jobs()
    {
        yield return new Job("scenes/summon-stages", output =>
        {
            Add(output, "manhole", new(-190, -90, 190, 110), painter => painter.ManholeLid());
            Add(output, "manhole_hole", new(-200, -90, 200, 100), painter => painter.ManholeHole());
            Add(output, "caldron", new(-230, -330, 230, 60), painter => painter.Caldron());
            Add(output, "gate_left", new(-240, -240, 30, 240), painter => painter.GateLeaf(-1));
            Add(output, "gate_right", new(-30, -240, 240, 240), painter => painter.GateLeaf(1));
            Add(output, "gate_ring", new(-270, -270, 270, 270), painter => painter.GateRing());
            Add(output, "prop_barrel", new(-60, -110, 60, 20), painter => painter.Barrel(0, 1.25f));
            Add(output, "prop_crate", new(-60, -110, 60, 20), painter => painter.Crate(0, 1.25f));
            Add(output, "prop_jar", new(-60, -130, 60, 20), painter => painter.Jar());
            Add(output, "prop_drum", new(-70, -110, 70, 20), painter => painter.Drum());
            Beam(output);
            foreach (var (name, colour, icon) in new[] { ("red", Hex(0xE0383C), "dragon-head"), ("gold", Hex(0xF2A42A), "round-star") })
                for (var wave = 0; wave < Waves; wave++)
                {
                    var phase = wave * MathF.Tau / Waves;
                    Add(output, $"cloth_{name}_{wave:00}", new(-70, -20, 70, 260), painter => painter.Cloth(phase, colour, icon));
                }
        });
    }

    /// <summary>White light that stands on its lower edge, widens and fades upwards. The game tints it.</summary>
    static void Beam(Output output)
    {
        const int Wide = 160, High = 320;
        using var beam = Drawn.Blank(Wide, High);
        for (var y = 0; y < High; y++)
            for (var x = 0; x < Wide; x++)
            {
                var up = 1 - (y + 0.5f) / High;
                var across = Math.Abs(x + 0.5f - Wide / 2f) / (Wide / 2f) / (0.5f + 0.5f * up);
                var light = across >= 1 ? 0 : MathF.Pow(1 - across * across, 2) * MathF.Pow(1 - up, 1.4f) * Math.Min(1, up * 20);
                var value = (byte)(255 * light);
                beam.SetPixel(x, y, new SKColor(255, 255, 255, value));
            }
        output.Add("Summon", "beam", beam, new Placing { Density = 0.4f, Pivot = new(0.5f, 0) });
    }

    /// <summary>Painted around 0,0, which is the sprite's place.</summary>
    static void Add(Output output, string name, SKRect room, Action<Painter> paint)
    {
        using var drawn = new Drawn(room, Density, canvas => Painter.Single(canvas, name.StartsWith("cloth") ? "cloth" : name, night, "near", paint));
        output.Add("Summon", name, drawn.Bitmap, new Placing
        {
            Density = Density, Pivot = new(-room.Left / room.Width, room.Bottom / room.Height), Margin = drawn.Around(room, Density),
        });
    }
}

public sealed partial class Painter
{
    /// <summary>A heavy lid of the street, seen from above at an angle.</summary>
    public void ManholeLid()
    {
        const float R = 150, E = 52;
        var iron = Hex(0x8A6CB8);
        p.Soft(Oval(4, 26, R * 1.06f, E * 1.1f), Ink.Fade(0.55f), 16);
        p.Solid(Svg($"M{-R},0 V18 A{R},{E} 0 0 0 {R},18 V0 Z"), iron.Down(0.3f), 3);
        p.Solid(Oval(0, 0, R, E), iron, 4);
        p.Line(Oval(0, 0, R * 0.88f, E * 0.88f), Gold, 4);
        p.Line(Oval(0, 0, R * 0.80f, E * 0.80f), iron.Down(0.4f), 2.5f);
        for (var i = 0; i < 16; i++)
        {
            var (sin, cos) = MathF.SinCos((i + 0.5f) * MathF.Tau / 16);
            p.Solid(Oval(cos * R * 0.68f, sin * E * 0.68f, 7, 3), iron.Up(0.35f), 1);
        }
        p.C.Save();
        p.C.Scale(1, 0.36f);
        Emblem("scroll-unfurled", 0, 0, 128, Gold, 3);
        p.C.Restore();
    }

    /// <summary>The way down: a dark shaft with bricks, framed by stone.</summary>
    public void ManholeHole()
    {
        const float R = 158, E = 55;
        p.Solid(Oval(0, 0, R + 18, E + 9), Hex(0x9A7AC0), 4);
        var hole = Oval(0, 2, R, E);
        p.Line(hole, Ink, 6);
        p.Fill(hole, Hex(0x1A0A38), Hex(0x3A1E6A));
        p.Clip(hole, () =>
        {
            for (var row = 0; row < 4; row++)
            {
                var y = -30f + row * 16;
                p.Line(Oval(0, y - 10, R, E), Hex(0x5A3A96).Fade(0.9f - row * 0.2f), 3);
                for (var i = 0; i < 14; i++)
                {
                    var (sin, cos) = MathF.SinCos(MathF.PI + (i + row % 2 * 0.5f) * MathF.PI / 13);
                    p.Line(cos * R, y - 10 + sin * E, cos * R, y + 6 + sin * E, Hex(0x5A3A96).Fade(0.7f - row * 0.15f), 2.5f);
                }
            }
            p.Shine(() => p.Glow(0, 46, 170, Hex(0xB06AFF), 0.8f, 40));
        });
    }

    /// <summary>The pot in which orbs are stirred. Its surface lies 250 above the ground.</summary>
    public void Caldron()
    {
        var iron = Hex(0x6A4E9A);
        p.Soft(Oval(0, 8, 170, 26), Ink.Fade(0.6f), 20);
        foreach (var s in new[] { -1, 1 }) p.Solid(Svg($"M{s * 60},-40 L{s * 116},10 L{s * 84},16 L{s * 40},-24 Z"), iron.Down(0.35f), 3);
        p.Shine(() => p.Glow(0, 0, 170, Hex(0xFF8A30), 0.8f, 60));
        foreach (var (x, s) in new[] { (-78f, 0.9f), (74f, 0.95f), (0f, 1.1f) }) Fire(x, 22, s, Hex(0xFF7A28));
        var body = Svg("M-168,-238 C-214,-120 -150,-14 0,-14 C150,-14 214,-120 168,-238 Z");
        p.Solid(body, iron, 8);
        p.Clip(body, () =>
        {
            p.Shine(() => p.Glow(-20, 0, 190, Hex(0xFF8A40), 0.55f, 60));
            p.Line(Svg("M-190,-196 Q0,-132 190,-196"), Gold, 7);
            p.Line(Svg("M-190,-178 Q0,-114 190,-178"), iron.Down(0.45f), 3);
            p.Line(Svg("M-150,-90 Q-130,-50 -84,-34"), Cream.Fade(0.35f), 9);
        });
        foreach (var (x, turn) in new[] { (-66f, 10f), (62f, -9f), (0f, 2f) })
            p.At(x, 22, () => { p.Solid(Round(-58, -13, 116, 26, 12), Wood, 4); p.Solid(Oval(-50, 0, 10, 12), Wood.Up(0.45f), 2); }, 1, turn);
        Emblem("dragon-head", 0, -92, 92, Gold, 3);
        foreach (var s in new[] { -1, 1 }) { p.Line(Oval(s * 186, -176, 18, 24), Ink, 15); p.Line(Oval(s * 186, -176, 18, 24), Gold, 7); }
        p.Solid(Oval(0, -246, 186, 50), iron.Up(0.2f), 5);
        var brew = Oval(0, -246, 160, 38);
        p.Line(brew, Ink, 6);
        p.Shine(() =>
        {
            p.Fill(brew, Hex(0x3AD8B0), Hex(0x1A8AA0), Hex(0x2A5AB8));
            p.Clip(brew, () =>
            {
                p.Line(Oval(-20, -250, 96, 20), Hex(0xB8FFE8).Fade(0.8f), 5);
                p.Line(Oval(-16, -248, 52, 10), Hex(0xE8FFF8).Fade(0.9f), 4);
                p.Glow(0, -246, 170, Hex(0x8AFFE0), 0.6f, 44);
            });
            foreach (var (x, y, r) in new[] { (-96f, -244f, 14f), (74f, -236f, 18f), (110f, -252f, 9f), (-50f, -230f, 9f) })
            {
                p.Line(Oval(x, y, r, r * 0.9f), Ink, 4);
                p.Fill(Oval(x, y, r, r * 0.9f), Hex(0xA8FFE4), Hex(0x3AC8B0));
                p.Fill(Oval(x - r * 0.3f, y - r * 0.35f, r * 0.28f, r * 0.22f), SKColors.White);
            }
        });
    }

    /// <summary>Half of the round gate, closed; -1 is the left one.</summary>
    public void GateLeaf(int side)
    {
        const float R = 200;
        var leaf = Svg(side < 0 ? $"M0,{-R} A{R},{R} 0 0 0 0,{R} Z" : $"M0,{-R} A{R},{R} 0 0 1 0,{R} Z");
        var lacquer = Hex(0xC8303C);
        p.Solid(leaf, lacquer, 7);
        p.Clip(leaf, () =>
        {
            for (var i = 1; i < 4; i++) p.Line(side * i * 50, -R, side * i * 50, R, lacquer.Down(0.35f), 4);
            foreach (var y in new[] { -104f, 104f }) { p.Fill(Box(-R, y - 15, R * 2, 30), Ink); p.Fill(Box(-R, y - 11, R * 2, 22), Gold.Up(0.3f), Gold, Gold.Down(0.35f)); }
            for (var i = 0; i < 4; i++)
                foreach (var y in new[] { -104f, 104f }) p.Solid(Oval(side * (26 + i * 50), y, 8, 8), Hex(0xFFE6A0), 2);
            p.Line(side * 5, -R, side * 5, R, Gold, 7);
        });
        p.Solid(Oval(side * 42, 0, 28, 28), Gold, 4);
        p.Line(Oval(side * 42, 20, 19, 21), Ink, 13);
        p.Line(Oval(side * 42, 20, 19, 21), Hex(0xFFE6A0), 6);
    }

    /// <summary>The frame around the gate, open in the middle.</summary>
    public void GateRing()
    {
        var ring = Oval(0, 0, 218, 218);
        p.Line(ring, Ink, 50);
        p.Line(ring, Hex(0xE08A3C), 40);
        p.Line(Oval(0, 0, 229, 229), Hex(0xFFE08A), 6);
        p.Line(Oval(0, 0, 203, 203), Hex(0xA84A28), 5);
        for (var i = 0; i < 12; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 12);
            p.Solid(Oval(cos * 218, sin * 218, 11, 11), i % 3 == 0 ? Hex(0xFFF6D0) : Hex(0xB0402A), 2);
        }
    }

    public void Jar()
    {
        var c = Hex(0x2F9C9C);
        p.Soft(Oval(4, 2, 42, 9), Ink.Fade(0.5f), 8);
        p.Solid(Svg("M-22,-92 C-58,-72 -54,-4 -24,2 H24 C54,-4 58,-72 22,-92 Z"), c, 5);
        p.Line(Svg("M-43,-56 Q0,-40 43,-56"), Gold, 5);
        Emblem("round-star", 0, -26, 34, Gold, 2);
        p.Solid(Round(-27, -106, 54, 17, 7), c.Up(0.25f), 3);
    }

    public void Drum()
    {
        p.Soft(Oval(4, 2, 58, 10), Ink.Fade(0.5f), 8);
        p.Solid(Svg("M-46,-76 Q-62,-38 -46,2 H46 Q62,-38 46,-76 Z"), Red, 5);
        for (var i = -2; i <= 2; i++) p.Solid(Oval(i * 20, -58 + i * i * 0.6f, 4, 4), Gold, 1);
        for (var i = -2; i <= 2; i++) p.Solid(Oval(i * 20, -14 + i * i * 0.6f, 4, 4), Gold, 1);
        p.Solid(Oval(0, -76, 48, 15), Cream, 4);
    }

    /// <summary>A long cloth in the wind; the phase runs around once from 0 to Tau.</summary>
    public void Cloth(float phase, SKColor colour, string icon)
    {
        p.Solid(Round(-56, -12, 112, 14, 7), Hex(0x9A5A48), 2);
        SKPoint At(float x, float down) { var free = down / 200; return new(x + MathF.Sin(phase - down * 0.021f) * 16 * free, down + MathF.Cos(phase - x * 0.05f - down * 0.02f) * 5 * free); }
        var outline = new List<float>();
        void Put(float x, float y) { var at = At(x, y); outline.Add(at.X); outline.Add(at.Y); }
        for (var y = 0; y <= 180; y += 12) Put(-42, y);
        Put(0, 214);
        for (var y = 180; y >= 0; y -= 12) Put(42, y);
        var cloth = Poly([.. outline]);
        p.Rim(cloth);
        p.Across(cloth, 1, 0.2f, colour.Up(0.15f), colour, colour.Down(0.12f), colour.Up(0.05f), colour.Down(0.32f));
        p.Clip(cloth, () =>
        {
            // Folds wander down with the wind.
            for (var fold = -1; fold < 4; fold++)
            {
                var y = fold * 75 + phase / MathF.Tau * 75;
                p.Soft(Oval(MathF.Sin(phase - y * 0.021f) * 10, y, 64, 13), colour.Down(0.6f).Fade(0.42f), 16);
                p.Soft(Oval(MathF.Sin(phase - y * 0.021f) * 10, y - 28, 60, 8), Cream.Fade(0.28f), 14);
            }
        });
        p.Line(cloth, Gold.Fade(0.9f), 3);
        var middle = At(0, 92);
        Emblem(icon, middle.X, middle.Y, 58, Gold, 2.4f);
    }
}
