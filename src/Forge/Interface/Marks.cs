/*
 * Describes the signs in four families, joined by All: round marks, stars, stroke glyphs and
 * icons, and small objects such as lanterns, dice and crests. Many names are put together from the
 * Palette tables and a prefix or suffix, so an entry added to such a table brings its pictures
 * along. The drawing code sits in callbacks that capture their loop variables. PartMaker keys the
 * pictures by name, so the built names must stay unique.
 */
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Interface;

/// <summary>Small signs that stand on other parts: round marks, stars, arrows, locks, dice.</summary>
static class Marks
{
    public static IEnumerable<Picture> All => [.. Round(), .. Stars(), .. Glyphs(), .. Things()];

    static IEnumerable<Picture> Round()
    {
        // Each faction yields two marks with its own sign, and one more for each class, which
        // shows the class icon in the faction's colours.
        foreach (var (name, k, sign) in Palette.Factions)
        {
            yield return new("faction_" + name, 52, 52, g => g.Mark(26, 26, 52, k, sign));
            yield return new($"faction_{name}_small", 36, 36, g => g.Mark(18, 18, 36, k, sign));
            foreach (var (job, icon) in Palette.Classes)
                yield return new($"class_{job}_{name}", 40, 40, g => g.Mark(20, 20, 40, k, icon));
        }
        foreach (var (job, icon) in Palette.Classes)
            yield return new("class_" + job, 52, 52, g => g.Mark(26, 26, 52, Palette.Night, icon, tone: Palette.Amber));
        foreach (var (name, m) in Palette.Metals)
            yield return new("rank_" + name, 52, 52, g => g.Mark(26, 26, 52, m, "laurel-crown", metal: true));
    }

    static IEnumerable<Picture> Stars()
    {
        // The star is centred a little below the middle and sized in proportion: at 44 it stands
        // at (22, 23.3) and is 36.1 large. The second picture of each size is the unlit one.
        foreach (var (name, size) in new[] { ("star", 44f), ("star_small", 26f), ("star_big", 72f) })
        {
            yield return new(name, size, size, g => g.Star(size / 2, size * 0.53f, size * 0.82f));
            yield return new(name + "_off", size, size, g => g.Star(size / 2, size * 0.53f, size * 0.82f, false));
        }
    }

    /// <summary>Signs drawn by strokes: bolder than any icon, for keys and corners.</summary>
    static IEnumerable<Picture> Glyphs()
    {
        // The outlines are drawn around the origin, so they can be turned and mirrored in place.
        // Arrow and angle point left; a turn of 90 takes the tip from (-17, 0) to (0, -17), which
        // is up as y grows downwards, and a turn of 45 makes the cross out of the plus.
        var plus = Shape.Svg("M-4,-15 H4 V-4 H15 V4 H4 V15 H-4 V4 H-15 V-4 H-4 Z");
        var minus = Shape.Svg("M-15,-4 H15 V4 H-15 Z");
        var arrow = Shape.Svg("M6,-19 L-17,0 L6,19 V8 H18 V-8 H6 Z");
        var angle = Shape.Svg("M7,-18 L-11,0 L7,18 L13,12 L1,0 L13,-12 Z");
        (string, SKPath, float, bool)[] shapes =
        [
            ("plus", plus, 0, false), ("minus", minus, 0, false), ("cross", plus, 45, false),
            ("arrow_left", arrow, 0, false), ("arrow_right", arrow, 0, true), ("arrow_up", arrow, 90, false), ("arrow_down", arrow, -90, false),
            ("angle_left", angle, 0, false), ("angle_right", angle, 0, true), ("angle_up", angle, 90, false), ("angle_down", angle, -90, false),
        ];
        // Eleven shapes in two colours give 22 pictures; the cream one has no suffix.
        foreach (var (name, shape, turn, flip) in shapes)
            foreach (var (end, k) in new[] { ("", Palette.Cream), ("_amber", Palette.Amber) })
                yield return new(name + end, 52, 52, g =>
                {
                    // The turn goes into the path and not into the canvas, so the fill still runs
                    // from light at the top to dark at the bottom, whichever way the sign points.
                    var m = SKMatrix.CreateRotationDegrees(turn);
                    // Mirroring replaces the turn and does not add to it; the mirrored entries
                    // have a turn of 0, so nothing is lost.
                    if (flip) m = SKMatrix.CreateScale(-1, 1);
                    var p = Shape.Make(b => b.AddPath(shape, in m, SKPathAddMode.Append));
                    g.At(26, 25, () =>
                    {
                        g.Rim(p, 4, 2.5f);
                        g.FillV(p, k.Light, k.Mid, Brush.Mix(k.Mid, k.Dark, 0.5f));
                    });
                });
        foreach (var (name, icon, k) in new[]
        {
            ("check", "check-mark", Palette.Leaf), ("padlock", "padlock", Palette.Steel), ("padlock_gold", "padlock", Palette.Amber),
            ("padlock_open", "padlock-open", Palette.Amber), ("hand", "pointing", Palette.Cream), ("crown", "crown", Palette.Amber),
        })
        {
            yield return new(name, 64, 64, g => g.Icon(icon, 32, 31, 52, k, 4));
            yield return new(name + "_small", 36, 36, g => g.Icon(icon, 18, 17.5f, 29, k, 2.5f));
        }
    }

    static IEnumerable<Picture> Things()
    {
        yield return new("lantern", 84, 110, g => g.Lantern(42, 52, 0.96f, 0));
        yield return new("lantern_lit", 84, 110, g => g.Lantern(42, 52, 0.96f, 0.8f)) { Margin = 70 };
        // Twelve strokes stand 30 degrees apart, and their alpha climbs from 30 to 30 + 11 * 20 =
        // 250. More strokes at the same step would no longer fit the byte.
        yield return new("wheel", 72, 72, g =>
        {
            // Turned by the game while something is awaited.
            for (var i = 0; i < 12; i++)
                g.At(36, 36, () => g.Line(0, -28, 0, -18, SKColors.White.WithAlpha((byte)(30 + i * 20)), 6), rotate: i * 30);
        });
        yield return new("cursor", 4, 32, g => g.Fill(Shape.Round(0, 0, 4, 32, 2), SKColors.White));
        for (var pips = 1; pips <= 6; pips++)
        {
            // A for loop has one variable for its whole run, and the callback may be called after
            // it. Without this copy it would then see 7, past the end of the table in Die.
            var n = pips;
            yield return new("die_" + n, 64, 64, g => Die(g, n));
        }
        foreach (var (name, k) in new[] { ("current", Palette.Amber), ("boss", Palette.Vermilion), ("beaten", Palette.Teal), ("locked", Palette.Steel) })
        {
            // The corner of 0.45 * s is half the height of 0.9 * s, 43.2 of 86.4 for the large
            // nodes, so the left and right ends are fully round.
            var s = name is "boss" or "current" ? 96f : 80;
            yield return new("node_" + name, s, s * 0.9f, g => g.Mould(SKRect.Create(s, s * 0.9f), s * 0.45f, k, 9)) { Margin = new(12, 8, 12, 18) };
        }
        foreach (var (name, k) in Palette.Factions.Select(f => (f.Name, f.Ramp)))
            yield return new("crest_" + name, 110, 120, g =>
            {
                // Builds the outline around the origin at scale s. Invariant formatting is needed
                // because a decimal comma would be read as a separator in the path.
                SKPath Shield(float s) => Shape.Svg(FormattableString.Invariant($"M0,{-52 * s} Q{22 * s},{-40 * s} {46 * s},{-42 * s} Q{52 * s},{26 * s} 0,{56 * s} Q{-52 * s},{26 * s} {-46 * s},{-42 * s} Q{-22 * s},{-40 * s} 0,{-52 * s} Z"));
                g.C.Translate(55, 58);
                g.Shadow(Shield(1), 6, 10);
                g.Line(Shield(1), Palette.Ink, 8);
                g.Metal(Shield(1), Palette.Gilt);
                g.Line(Shield(0.84f), Palette.Ink, 3);
                g.FillLine(Shield(0.84f), 0.5f, 1, k.Light, k.Mid, k.Dark);
                // Darkens the right half of the inner shield, from its middle line outwards.
                g.Clip(Shield(0.84f), () => g.Fill(Shape.Box(0, -60, 60, 120), Palette.Ink.WithAlpha(40)));
            }) { Margin = new(8, 4, 8, 14) };
    }

    static void Die(Brush g, int pips)
    {
        g.Mould(SKRect.Create(2, 2, 60, 60), 14, Palette.Cream, 5, shadow: false);
        // Each digit is a cell of a 3 by 3 grid, counted row by row from 0, and the string for a
        // face lists its filled cells. Pips must be 1 to 6, or the index throws.
        foreach (var p in new[] { "4", "08", "048", "0268", "02468", "023568" }[pips - 1])
        {
            // The remainder gives the column and the whole quotient the row: cell 5 is column 2,
            // row 1, so its pip lies at (47, 30).
            var (x, y) = (17 + (p - '0') % 3 * 15f, 15 + (p - '0') / 3 * 15f);
            g.Fill(Shape.Oval(x, y, pips == 1 ? 8 : 5.5f, pips == 1 ? 8 : 5.5f), pips == 1 ? Palette.Vermilion.Mid : Palette.Ink);
        }
    }
}
