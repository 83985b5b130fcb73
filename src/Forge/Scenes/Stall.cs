using Forge.Drawing;
using SkiaSharp;
using static Forge.Drawing.Shape;
using static Forge.Scenes.Colour;

namespace Forge.Scenes;

public sealed partial class Painter
{
    /// <summary>
    /// A market stall in the ground floor of a town house, 346 units wide. wares: icons joined by plus signs; the first is also the sign.
    /// The right half of the room is free for the vendor. House: curved, gable, terrace, or "front" for the ground floor alone.
    /// </summary>
    public void Stall(float x, float size = 1, SKColor? cloth = null, SKColor? wall = null, string wares = "plain-dagger+bowie-knife+curvy-knife+meat-cleaver", string house = "curved", float top = 560) => p.At(x, ground, () =>
    {
        const float w = 346, h = w / 2, awning = -372, counter = -122;
        var day = 1 - hour.Lamps;
        var c = cloth ?? Red;
        var k = (wall ?? Hex(0x9A6A9C)).Up(0.3f * day);
        var beam = k.Down(0.55f);
        var list = wares.Split('+');
        // the house: cool above, warm where the lanterns reach
        var body = Box(-h, -top, w, top + 20);
        p.Rim(body);
        p.Fill(body, Mix(k, hour.Sky[0], 0.2f), k, Mix(k, hour.Light, 0.3f));
        for (var y = -top + 24; y < awning; y += 22) p.Line(-h + 4, y, h - 4, y, Ink.Fade(0.14f), 2.5f);
        foreach (var s in new[] { -1, 1 }) p.Across(Box(s * (h - 8) - 8, -top, 16, top), 1, 0, beam.Up(0.2f), beam);
        if (top > 480)
            foreach (var wx in house == "terrace" ? [-96f, 0, 96] : new[] { -74f, 74 })
                Lattice(wx, -top + 44, house == "terrace" ? 34 : 42, Math.Min(awning - 92, -top + 152), beam, house != "terrace");
        if (house != "front") Top(house, -top, w, c, k, list[0]);

        // the room behind the counter
        var room = Box(-h + 16, awning, w - 32, counter - awning + 4);
        var lit = hour.Lamps > 0.3f;
        p.Shine(() => { if (lit) p.Fill(room, Hex(0x8A3430), Hex(0xD0703A), Hex(0xF4A448)); else p.Fill(room, Hex(0x8A5A58), Hex(0xD8A07A)); });
        p.Clip(room, () =>
        {
            for (var q = 0; q < 9; q++) p.Line(-h + 16 + q * 40, awning, -h + 16 + q * 40, counter, Hex(0x5A1E28, 0.3f), 4);
            if (lit) p.Shine(() => p.Glow(20, awning + 120, 230, Hex(0xFFD070), 0.8f));
            foreach (var y in new[] { 172f })
            {
                p.Fill(Box(-h, awning + y, w * 0.52f, 10), Hex(0x6A3038));
                p.Fill(Box(-h, awning + y, w * 0.52f, 3), Hex(0xFFB868, 0.7f));
            }
            for (var q = 0; q < 4; q++)
                p.Solid(Round(24 + q * 30, awning + 92 - q % 2 * 8, 20, 30 + q % 2 * 8, 7), One(Teal, Red, Hex(0xE0A040), Hex(0x8A6AC0)).Up(0.1f), 2);
            p.Fill(Box(14, awning + 122, 130, 8), Hex(0x6A3038));
            p.Fill(Box(-h, awning, w, 96), Ink.Fade(0.7f), Ink.Fade(0));
            for (var i = 0; i < Wares; i++)
            {
                var (wx, foot) = WarePlace(i);
                if (i < 2) p.Line(wx, awning + 62, wx, awning + 90, Hex(0x3A1430), 3);
                // On the street the game lays them out, so that they can hop.
                if (house != "front") Ware(wares, i, wx, foot);
            }
        });

        // the counter, with a cloth that carries the sign
        var wood = Hex(0xB5653A).Up(0.2f * day);
        p.Rim(Box(-h + 2, counter + 8, w - 4, -counter));
        for (var i = 0; i < 7; i++) p.Fill(Box(-h + 3 + i * 48.6f, counter + 10, 47, -counter), wood.Up(0.14f), wood.Down(0.22f + i * 3 % 7 * 0.03f));
        var hang = Svg($"M-84,{counter + 8} H84 V{counter + 76} L0,{counter + 106} L-84,{counter + 76} Z");
        p.Solid(hang, c, 4);
        p.Line(Svg($"M-76,{counter + 70} L0,{counter + 97} L76,{counter + 70}"), Gold, 4);
        Emblem(list[0], 0, counter + 46, 54, Cream, 3);
        p.Solid(Round(-h - 6, counter - 6, w + 12, 20, 6), wood.Up(0.36f), 3);

        if (house == "terrace")
        {
            p.Fill(Box(-h, awning + 14, w, 60), Ink.Fade(0.5f), Ink.Fade(0));
            Roof(0, awning + 26, w - 6, 66, c, false);
        }
        else Awning(awning - 8, w + 8, c, house == "gable" ? 1 : 2);
        var board = Round(-70, awning - 62, 140, 54, 12);
        p.Solid(board, Hex(0xA34A38), 4);
        p.Line(Round(-62, awning - 54, 124, 38, 7), Gold, 2.5f);
        Emblem(list[0], 0, awning - 35, 44, Hex(0xFFE08A), 2.4f);
        // On the street the game hangs them, so that they swing and go out.
        if (house != "front") foreach (var s in new[] { -1, 1 }) Lamp(s * (h - 22), awning + 122, 0.82f, hour.Lamps * 0.95f, house == "terrace" ? 1 : 0);
    }, size);

    /// <summary>Things on show in a stall: the first two hang, the others stand on the counter.</summary>
    internal const int Wares = 4;

    /// <summary>Where each of them has its foot, seen from the stall's middle on the ground.</summary>
    static (float X, float Y) WarePlace(int place) => (-112 + place % 2 * 70, place < 2 ? -221 : -127);

    /// <param name="wares">As the stall has them.</param>
    public void Ware(string wares, int place, float x = 0, float foot = 0, float size = 1)
    {
        var list = wares.Split('+');
        p.At(x, foot, () => Emblem(list[place % list.Length], 0, -33, 66, place % 2 == 0 ? Hex(0xC8D0E8) : Hex(0xF5B840), 3), size);
    }

    /// <summary>A window with glazing bars and a flower box.</summary>
    void Lattice(float x, float top, float half, float bottom, SKColor beam, bool flowers)
    {
        p.Solid(Round(x - half - 8, top - 6, half * 2 + 16, bottom - top + 12, 6), beam, 0);
        var pane = Box(x - half, top, half * 2, bottom - top);
        Pane(pane);
        p.Clip(pane, () =>
        {
            if (half > 40 && x > 0)
            {
                p.Fill(Oval(x + 14, bottom - 34, 14, 16), Hex(0x7A3038, 0.6f));
                p.Fill(Oval(x + 14, bottom + 4, 28, 28), Hex(0x7A3038, 0.6f));
            }
            for (var q = 1; q < 4; q++)
            {
                p.Line(x - half + q * half / 2, top, x - half + q * half / 2, bottom, beam, q == 2 ? 5 : 3);
                p.Line(x - half, top + (bottom - top) * q / 4, x + half, top + (bottom - top) * q / 4, beam, 3);
            }
        });
        if (!flowers) return;
        p.Solid(Round(x - half - 12, bottom, half * 2 + 24, 20, 4), Hex(0x9A5444), 3);
        for (var q = 0; q < 13; q++)
            p.Fill(Oval(x - half - 4 + q * (half * 2 + 8) / 12, bottom - q * 5 % 12, 5 + q * 3 % 5, 5 + q * 7 % 4), (q % 4) switch { 0 => Hex(0xFF7DA0), 2 => Hex(0xFFC050), _ => Hex(0x4FA070) });
    }

    /// <summary>The roof or terrace of a house.</summary>
    void Top(string house, float y, float w, SKColor c, SKColor wall, string icon)
    {
        var roof = Mix(c, Hex(0x6A4A9A), 0.4f);
        if (house == "curved") { Roof(0, y + 8, w - 24, 74, roof); return; }
        if (house == "gable")
        {
            var front = Poly(-w / 2 + 4, y + 6, 0, y - 118, w / 2 - 4, y + 6);
            p.Solid(front, wall, 0);
            p.Line(Oval(0, y - 36, 28, 28), wall.Down(0.55f), 12);
            var pane = Oval(0, y - 36, 26, 26);
            Pane(pane);
            p.Line(-26, y - 36, 26, y - 36, wall.Down(0.55f), 4);
            p.Line(0, y - 62, 0, y - 10, wall.Down(0.55f), 4);
            foreach (var s in new[] { 1, -1 })
            {
                var slope = Poly(s * (w / 2 + 26), y + 26, s * -6, y - 142, s * -6, y - 112, s * (w / 2 + 8), y + 36);
                p.Solid(slope, s < 0 ? roof.Up(0.12f) : roof, 4);
            }
            p.Solid(Oval(0, y - 132, 13, 13), Gold, 3);
            return;
        }
        // a terrace with plants and a large sign
        p.Solid(Box(-w / 2 - 8, y - 8, w + 16, 18), wall.Up(0.2f), 3);
        foreach (var s in new[] { -1, 1 })
        {
            p.Line(s * 50, y - 10, s * 50, y - 60, Ink, 13);
            p.Line(s * 50, y - 10, s * 50, y - 60, wall.Down(0.4f), 7);
        }
        for (var q = -w / 2; q <= w / 2; q += 24) p.Line(q, y - 8, q, y - 40, wall.Down(0.35f), 5);
        p.Solid(Round(-w / 2 - 6, y - 48, w + 12, 9, 4), wall.Up(0.1f), 2);
        foreach (var s in new[] { -1, 1 })
        {
            p.Solid(Poly(s * 128 - 24, y - 42, s * 128 + 24, y - 42, s * 128 + 17, y - 8, s * 128 - 17, y - 8), Hex(0xC86A4A), 3);
            p.At(s * 128, y - 46, () => Crown([(-20, -8, 20), (20, -8, 20), (0, -26, 26)], s < 0 ? Hex(0x4FA068) : Hex(0xFF8ABF)));
        }
        p.Shine(() => p.Glow(0, y - 96, 170, c.Up(0.3f), 0.6f * hour.Lamps));
        p.Solid(Oval(0, y - 100, 66, 66), c.Down(0.2f), 5);
        p.Line(Oval(0, y - 100, 55, 55), Gold, 4);
        Emblem(icon, 0, y - 100, 78, Cream, 3);
    }

    const int AwningStripes = 8;
    const float AwningDrop = 62, AwningFlare = 14;

    static SKPath AwningShape(float y, float w)
    {
        float x = -w / 2, sw = (w + AwningFlare * 2) / AwningStripes;
        return Make(b =>
        {
            b.MoveTo(x, y);
            b.LineTo(x + w, y);
            b.LineTo(x + w + AwningFlare, y + AwningDrop);
            for (var i = AwningStripes - 1; i >= 0; i--) b.ArcTo(SKRect.Create(x - AwningFlare + i * sw, y + AwningDrop - sw * 0.42f, sw, sw * 0.84f), 0, 180, false);
            b.Close();
        });
    }

    void Awning(float y, float w, SKColor c, int every)
    {
        const int n = AwningStripes;
        const float drop = AwningDrop, flare = AwningFlare;
        float x = -w / 2, sw = (w + flare * 2) / n;
        var all = AwningShape(y, w);
        p.Fill(Make(b => b.AddPath(all, 0, 16, SKPathAddMode.Append)), Ink.Fade(0.35f));
        p.Rim(all);
        p.Clip(all, () =>
        {
            for (var i = 0; i < n; i++)
            {
                float a = x + w * i / n, b = x + w * (i + 1) / n, l = x - flare + sw * i, r = l + sw;
                p.Fill(Poly(a, y, b, y, r, y + drop, r, y + drop + 40, l, y + drop + 40, l, y + drop), i % every == 0 ? c : Cream);
                p.Fill(Poly(b - 7, y, b, y, r, y + drop + 40, r - 9, y + drop + 40), Ink.Fade(0), Ink.Fade(0.28f));
            }
            if (every == 1) p.Fill(Box(x - 20, y + drop - 16, w + 40, 9), Gold);
            p.Fill(Box(x - 30, y, w + 60, drop + 40), Cream.Fade(0.28f), Cream.Fade(0), Ink.Fade(0.34f));
        });
        p.Solid(Round(x - 6, y - 8, w + 12, 14, 7), Hex(0xE8A040), 2);
    }
}
