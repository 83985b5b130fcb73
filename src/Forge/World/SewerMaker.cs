using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.World;

/// <summary>The gates of the sewers, seen from the front like the fighters who stand before them.</summary>
sealed class SewerMaker : IMaker
{
    const float W = 360, H = 330, Middle = W / 2, Floor = 214, Edge = 260, Foot = 304;

    static readonly Ramp stone = Ramp.Of(0xBCACD4, 0x7A689E, 0x3C2C64);

    public IEnumerable<Job> Jobs()
    {
        yield return Pictures.Job("world/sewers", () => Palette.Factions.Where(f => f.Name != "white")
            .Select(f => Gate("island_sewer_" + char.ToUpperInvariant(f.Name[0]) + f.Name[1..], f.Ramp, f.Sign))
            .Prepend(Gate("island_sewer", Palette.Tone("lime"), "rat")));
    }

    static Picture Gate(string name, Ramp slime, string sign) => new(name, W, H, g =>
    {
        g.Fill(Shape.Oval(Middle, Foot, 184, 15), Palette.Ink.WithAlpha(150), 12);
        foreach (var side in new[] { -1, 1 }) Pipe(g, side, slime);
        Masonry(g, Shape.Svg("M62,222 V92 L76,84 V64 Q110,30 180,28 T284,64 V84 L298,92 V222 Z"));
        Tunnel(g, slime);
        var drips = Shape.Svg("M76,66 Q104,40 142,32 V42 Q140,53 134,51 T128,46 V64 Q126,75 120,73 T114,60 Q109,55 105,61 V86 Q102,97 96,94 T90,80 V72 Q84,64 76,78 Z");
        g.Line(drips, Palette.Ink, 5);
        g.FillV(drips, slime.Light, slime.Mid);
        g.Mark(Middle, 48, 50, slime, sign);
        foreach (var side in new[] { -1, 1 }) g.Lantern(Middle + side * 100, 122, .4f, 1);

        Masonry(g, Shape.Box(12, Edge, W - 24, Foot - Edge));
        var floor = Shape.Poly(12, Edge, 52, Floor, W - 52, Floor, W - 12, Edge);
        g.Line(floor, Palette.Ink, 6);
        g.FillV(floor, stone.Mid, stone.Light);
        g.Clip(floor, () =>
        {
            for (var i = -4; i <= 4; i++) g.Line(Middle + i * 32, Floor, Middle + i * 42, Edge, stone.Dark.WithAlpha(110), 2.5f);
            g.Line(0, 234, W, 234, stone.Dark.WithAlpha(110), 2.5f);
        });
        g.Line(15, Edge, W - 15, Edge, SKColors.White.WithAlpha(150), 3);
        Stream(g, slime);
    }) { Margin = new(14, 40, 14, 24) };

    /// <summary>A wall of staggered stones.</summary>
    static void Masonry(Brush g, SKPath wall)
    {
        g.Line(wall, Palette.Ink, 7);
        g.FillV(wall, stone.Light, stone.Mid, Brush.Mix(stone.Mid, stone.Dark, .6f));
        g.Clip(wall, () =>
        {
            var (b, row) = (wall.Bounds, 0);
            for (var y = b.Top; y < b.Bottom; y += 20, row++)
                for (var x = b.Left - row % 2 * 20; x < b.Right; x += 40)
                {
                    g.Line(Shape.Round(x, y, 40, 20, 3), stone.Dark.WithAlpha(130), 2.5f);
                    if ((row * 5 + (int)x) % 3 == 0) g.Fill(Shape.Round(x + 3, y + 3, 34, 14, 3), SKColors.White.WithAlpha(34));
                }
        });
    }

    /// <summary>The way in: an arch of hewn stones, a raised grate, and light from far below.</summary>
    static void Tunnel(Brush g, Ramp slime)
    {
        const float top = 136, ring = 84;
        static SKPath Arch(float r, float y) => Shape.Svg(FormattableString.Invariant($"M{Middle - r},{Floor + 6} V{y} A{r},{r} 0 0 1 {Middle + r},{y} V{Floor + 6} Z"));
        g.Line(Arch(ring, top), Palette.Ink, 6);
        g.FillV(Arch(ring, top), Brush.Mix(stone.Light, SKColors.White, .35f), stone.Light, stone.Mid);
        for (var i = 0; i <= 10; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.PI * i / 10);
            g.Line(Middle + cos * 60, top - sin * 60, Middle + cos * ring, top - sin * ring, Palette.Ink.WithAlpha(170), 3);
        }
        foreach (var y in new[] { 162, 188 }) g.Line(Middle - ring, y, Middle + ring, y, Palette.Ink.WithAlpha(170), 3);
        var mouth = Arch(62, top);
        g.Line(mouth, Palette.Ink, 6);
        g.Fill(mouth, Brush.Hex(0x170B2A));
        g.Clip(mouth, () =>
        {
            foreach (var (r, mix) in new[] { (50f, .16f), (38f, .34f), (26f, .6f) }) g.Fill(Arch(r, top + 62 - r), Brush.Mix(Brush.Hex(0x170B2A), slime.Mid, mix));
            g.Glow(Middle, 186, 74, slime.Light, .8f);
            for (var i = -2; i <= 2; i++)
            {
                g.Line(Middle + i * 22, 60, Middle + i * 22, 112, Palette.Ink, 11);
                g.Line(Middle + i * 22, 60, Middle + i * 22, 112, Palette.Steel.Mid, 5);
            }
            g.Line(100, 98, 260, 98, Palette.Ink, 11);
            g.Line(100, 98, 260, 98, Palette.Steel.Light, 5);
        });
    }

    /// <summary>What runs out of the tunnel, over the edge and into a puddle.</summary>
    static void Stream(Brush g, Ramp slime)
    {
        var flow = Shape.Svg("M119,204 Q180,194 241,204 V214 Q214,217 211,234 Q211,248 219,259 V282 Q218,292 211,292 T204,282 Q201,274 197,282 V312 H169 V290 Q165,280 160,287 Q159,300 152,300 T145,288 V259 Q151,246 149,234 Q146,217 119,214 Z");
        var all = Shape.Join(flow, Shape.Oval(184, 312, 54, 10));
        g.Glow(Middle, 250, 100, slime.Mid, .7f);
        g.Line(all, Palette.Ink, 6);
        g.FillV(all, slime.Light, slime.Light, slime.Mid, Brush.Mix(slime.Mid, slime.Dark, .7f));
        g.Line(Shape.Svg("M157,222 Q160,240 152,260 V280"), SKColors.White.WithAlpha(160), 5);
        g.Line(Shape.Svg("M148,312 Q158,306 170,306"), SKColors.White.WithAlpha(130), 3);
        foreach (var (x, y, r) in new[] { (190f, 214f, 5f), (178f, 236f, 5f), (200f, 250f, 7f) }) g.Line(Shape.Oval(x, y, r, r * .6f), SKColors.White.WithAlpha(170), 2);
    }

    /// <summary>A pipe beside the gate, from the wall down to the floor.</summary>
    static void Pipe(Brush g, int side, Ramp slime)
    {
        float x = Middle + side * 142, wall = Middle + side * 100;
        var pipe = Shape.Svg(FormattableString.Invariant($"M{wall},102 H{x - side * 18} Q{x},102 {x},120 V{Edge - 24}"));
        g.Line(pipe, Palette.Ink, 32);
        g.Line(pipe, Brush.Mix(Palette.Steel.Dark, slime.Dark, .4f), 26);
        g.Line(pipe, Brush.Mix(Palette.Steel.Mid, slime.Mid, .3f), 16);
        g.Line(pipe, SKColors.White.WithAlpha(90), 4);
        foreach (var y in new[] { 134f, 196 }) g.Mould(SKRect.Create(x - 21, y, 42, 16), 5, Palette.Steel, 2, shadow: false);
    }
}
