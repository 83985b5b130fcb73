/*
 * Draws 211 flags as named pictures, each from its number alone. Known paints the numbers that
 * have a fixed design and returns false for the others, which then go to Invent; that works out
 * layout, colours and sign by arithmetic. Both paint inside a clip of the waving cloth, so they
 * may overrun its edge. The outline comes before them, the shading of the folds after them.
 * Nothing is random or stored, so a change to a table or a formula changes existing flags.
 */
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Icons;

/// <summary>Flags of guilds: harbours, clubs and kingdoms that nobody has heard of, and those of the game's languages.</summary>
static class Flags
{
    /// <summary>
    /// The size of the cloth. The picture is 8 wider and 10 higher, which leaves room for the
    /// outline around it.
    /// </summary>
    const float W = 66, H = 44;
    const int Count = 211; // guilds choose among the first 210, the last is Brazil's

    /// <summary>
    /// Invent picks by position modulo the length, so adding, removing or moving a colour repaints
    /// nearly the whole set. The same holds for the signs below.
    /// </summary>
    static readonly uint[] colours =
        [0xE2382F, 0x2B6FD8, 0xF7B21B, 0x2FA257, 0x7C3FC0, 0x1FB0A8, 0xF0762B, 0xE85C9A, 0x1D2E66, 0x7C1430, 0x14553F, 0xFFF4DC, 0x2A2140, 0x9ED8F5];

    static readonly string[] signs =
    [
        "lantern-flame", "sun", "moon", "anchor", "polar-star", "linden-leaf", "crown", "fish-cooked", "paw-print", "crossed-swords", "mountains", "trident", "feather", "key",
        "flame", "wolf-head", "butterfly", "ship-wheel", "mushroom", "lotus", "castle", "snowflake-1", "bee", "horseshoe", "frog", "pizza-slice", "gears", "octopus", "hearts",
        "bull", "owl", "pine-tree", "acorn", "coffee-cup", "rooster", "spiral-shell", "sea-turtle",
    ];

    /// <summary>
    /// The format gives at least two digits: 7 becomes "07", 141 stays "141". Painting waits until
    /// the picture's delegate is called.
    /// </summary>
    public static IEnumerable<Picture> All => Enumerable.Range(0, Count).Select(i => new Picture($"flag_icon__{i:00}", W + 8, H + 10, g =>
    {
        g.C.Translate(4, 4);
        var cloth = Cloth();
        // Half of the 7 wide line lies inside the cloth and is covered by what is painted next, so
        // 3.5 remain visible. The second line, 2 lower, makes the bottom edge heavier.
        g.Line(cloth, Palette.Ink, 7);
        g.At(0, 2, () => g.Line(cloth, Palette.Ink, 7));
        g.Clip(cloth, () =>
        {
            // Known paints nothing when it returns false, so Invent starts on an empty cloth.
            if (!Known(g, i)) Invent(g, i);
            // folds in the wind
            g.FillLine(Shape.Box(0, -6, W, H + 12), 1, 0, SKColors.White.WithAlpha(70), SKColors.White.WithAlpha(0), Palette.Ink.WithAlpha(46), SKColors.White.WithAlpha(60), Palette.Ink.WithAlpha(30));
        });
    }));

    /// <summary>
    /// The waves stay between -6 and H + 6, the range that full-height boxes cover. The numbers put
    /// into the text are whole; a fraction would need the invariant culture, as in Things.
    /// </summary>
    static SKPath Cloth() => Shape.Svg($"M0,2 C16,-4 26,5 40,2 C50,0 58,-2 {W},1 V{H} C54,{H - 3} 46,{H + 1} 36,{H + 1} C24,{H + 2} 14,{H - 4} 0,{H + 1} Z");

    static void Box(Brush g, float x, float y, float w, float h, SKColor c) => g.Fill(Shape.Box(x, y, w, h), c);

    /// <summary>A stripe runs a little beyond the cloth, which waves.</summary>
    static void Rows(Brush g, params SKColor[] c)
    {
        // Three colours give rows that start at -6, 14.7 and 29.3. Each is long enough to reach
        // under the next, which is painted over it, so no gap shows; the last runs far past the
        // edge.
        for (var i = 0; i < c.Length; i++) Box(g, 0, i == 0 ? -6 : H * i / c.Length, W, i == c.Length - 1 ? H : H / c.Length + 7, c[i]);
    }

    static void Columns(Brush g, params SKColor[] c)
    {
        // A column is 1 wider than its share, and the next one covers the surplus, which avoids a
        // seam between them.
        for (var i = 0; i < c.Length; i++) Box(g, W * i / c.Length, -6, W / c.Length + 1, H + 12, c[i]);
    }

    static SKColor Hex(uint c) => Brush.Hex(c);

    /// <summary>
    /// Paints the fixed design of a number and returns true, or returns false for a number without
    /// one. A new case takes that number away from Invent.
    /// </summary>
    static bool Known(Brush g, int number)
    {
        SKColor white = Hex(0xFFFFFF), red = Hex(0xD8202E), blue = Hex(0x1D3C8F);
        switch (number)
        {
            case 3: Rows(g, Hex(0x1C1820), red, Hex(0xF8C81C)); break;
            case 26:
                Box(g, 0, -6, W * .4f, H + 12, Hex(0x1A7A3C));
                Box(g, W * .4f, -6, W, H + 12, red);
                g.Fill(Shape.Oval(W * .4f, H / 2, 9, 9), Hex(0xF8C81C));
                g.Fill(Shape.Oval(W * .4f, H / 2, 5, 5), white);
                break;
            case 39:
                Box(g, 0, -6, W, H + 12, red);
                g.Fill(Shape.Star(15, 14, 9, .4f), Hex(0xFFDE33));
                foreach (var (x, y) in new[] { (28f, 6f), (33f, 12f), (33f, 20f), (28f, 26f) }) g.Fill(Shape.Star(x, y, 3.2f, .4f), Hex(0xFFDE33));
                break;
            case 44:
                Box(g, 0, -6, W, H + 12, white);
                g.At(W / 2, H / 2, () =>
                {
                    g.Fill(Shape.Oval(0, 0, 11, 11), blue);
                    // The blue disc is complete, so red needs just one shape: a half circle of
                    // radius 11, bent along the middle by two half circles of radius 5.5.
                    g.Fill(Shape.Svg("M-11,0 A11,11 0 0 1 11,0 A5.5,5.5 0 0 1 0,0 A5.5,5.5 0 0 0 -11,0 Z"), red);
                }, rotate: 30);
                // Four groups of three bars, 3.6 apart, each turned around its own middle.
                foreach (var (x, y, turn) in new[] { (13f, 10f, -56f), (53f, 10f, 56f), (13f, 34f, 56f), (53f, 34f, -56f) })
                    g.At(x, y, () => { for (var i = -1; i < 2; i++) Box(g, -5, i * 3.6f - 1.2f, 10, 2.2f, Hex(0x1C1820)); }, rotate: turn);
                break;
            case 57: Rows(g, white, Hex(0x2456B8), red); break;
            case 58:
                Box(g, 0, -6, W, H + 12, red);
                Box(g, 0, H * .26f, W, H * .48f, Hex(0xF8C81C));
                break;
            case 60:
                Box(g, 0, -6, W, H + 12, blue);
                // White goes first and wider: 10 against 4 leaves a border of 3 on both sides of
                // the red. The ends lie 4 outside the cloth, where the clip hides them.
                foreach (var (c, w) in new[] { (white, 10f), (red, 4f) })
                {
                    g.Line(-4, -4, W + 4, H + 4, c, w);
                    g.Line(W + 4, -4, -4, H + 4, c, w);
                }
                // The upright cross covers the diagonals, again white before red: 15 against 9
                // leaves 3 on both sides.
                Box(g, W / 2 - 7.5f, -6, 15, H + 12, white);
                Box(g, 0, H / 2 - 7.5f, W, 15, white);
                Box(g, W / 2 - 4.5f, -6, 9, H + 12, red);
                Box(g, 0, H / 2 - 4.5f, W, 9, red);
                break;
            case 66: Columns(g, blue, white, red); break;
            case 90: Columns(g, Hex(0x1E8C46), white, red); break;
            case 92:
                Box(g, 0, -6, W, H + 12, white);
                g.Fill(Shape.Oval(W / 2, H / 2, 12, 12), red);
                break;
            case 141: Rows(g, white, red); break;
            case 205:
                Box(g, 0, -6, W, H + 12, Hex(0xC9C3D6));
                g.Icon("cross-mark", W / 2, H / 2, 32, Palette.Vermilion, 3);
                break;
            case 210:
                Box(g, 0, -6, W, H + 12, Hex(0x1A8C46));
                g.Fill(Shape.Poly(5, H / 2, W / 2, 3, W - 5, H / 2, W / 2, H - 3), Hex(0xFFDE33));
                g.Fill(Shape.Oval(W / 2, H / 2, 9.5f, 9.5f), blue);
                g.Line(W / 2 - 9, H / 2 - 2, W / 2 + 9, H / 2 + 3, white, 2.4f);
                break;
            default: return false;
        }
        return true;
    }

    /// <summary>Fifteen layouts, three colours and a sign; the number decides, and no two come out alike.</summary>
    static void Invent(Brush g, int number)
    {
        // For 17 the start is 17 * 5 + 1 * 3 = 88, and 88 % 14 = 4, so a is colours[4]; b is then
        // colours[8] and c colours[1].
        SKColor Colour(int step) => Hex(colours[(number * 5 + number / colours.Length * 3 + step) % colours.Length]);
        // Up to 209, number / 70 is 0 to 2, so b lies 4 to 6 places after a and c 9 to 11. With 14
        // colours the three places therefore differ; a shorter table could make them meet.
        SKColor a = Colour(0), b = Colour(4 + number / 70), c = Colour(11 - number / 70);
        // The sign stands in the middle at size 26 unless the layout moves or resizes it. Size 0
        // means no sign.
        var (x, y, size) = (W / 2, H / 2, 26f);
        switch (number % 15)
        {
            case 0: Rows(g, a, b, c); size = 0; break;
            case 1: Columns(g, a, b, c); size = 0; break;
            case 2: Box(g, 0, -6, W, H + 12, a); size = 34; break;
            case 3: Rows(g, a, b, a); size = 22; break;
            case 4: Columns(g, a, b, a); size = 24; break;
            case 5:   // a cross
                Box(g, 0, -6, W, H + 12, a);
                Box(g, 18, -6, 10, H + 12, b);
                Box(g, 0, H / 2 - 5, W, 10, b);
                g.Fill(Shape.Oval(23, H / 2, 13, 13), b);   // the medallion keeps it from being a country's flag
                (x, size) = (23, 19);
                break;
            case 6:   // a wedge at the pole
                Rows(g, a, b);
                g.Fill(Shape.Poly(-1, -6, W * .46f, H / 2, -1, H + 6), c);
                (x, size) = (12, 18);
                break;
            case 7:   // a corner of its own
                Rows(g, a, b, a, b, a);
                // The corner ends at H * .6 = 26.4, exactly where the third of the five stripes
                // ends, and the sign sits in its middle.
                Box(g, 0, -6, W * .45f, H * .6f + 6, c);
                (x, y, size) = (W * .225f, H * .3f, 19);
                break;
            case 8:   // from corner to corner
                Box(g, 0, -6, W, H + 12, a);
                g.Fill(Shape.Poly(0, H + 6, W, -6, W, H + 6), b);
                g.Line(-4, H + 4, W + 4, -4, c, 9);
                size = 0;
                break;
            case 9:   // quarters
                Box(g, 0, -6, W / 2, H / 2 + 6, a);
                Box(g, W / 2, -6, W / 2, H / 2 + 6, b);
                Box(g, 0, H / 2, W / 2, H / 2 + 6, b);
                Box(g, W / 2, H / 2, W / 2, H / 2 + 6, a);
                size = 28;
                break;
            case 10:  // a disc
                Box(g, 0, -6, W, H + 12, a);
                g.Fill(Shape.Oval(W / 2, H / 2, 15, 15), b);
                size = 22;
                break;
            case 11:  // checks
                Box(g, 0, -6, W, H + 12, a);
                // i % 4 is the column and i / 4 the row. Adding the row shifts the pattern by one:
                // in row 0 the fields 0 and 2 are painted, in row 1 the fields 5 and 7.
                for (var i = 0; i < 12; i++) if ((i + i / 4) % 2 == 0) Box(g, i % 4 * W / 4, i / 4 == 0 ? -6 : i / 4 * H / 3, W / 4, H / 3 + 6, b);
                size = 0;
                break;
            case 12:  // a diamond
                Box(g, 0, -6, W, H + 12, a);
                g.Fill(Shape.Poly(W / 2, 2, W - 6, H / 2, W / 2, H - 2, 6, H / 2), b);
                size = 20;
                break;
            case 13:  // waves
                Box(g, 0, -6, W, H + 12, a);
                // The waves lie at 40, 31 and 22 and run from -4 to 68, past both edges; the sign
                // goes above them.
                for (var i = 0; i < 3; i++) g.Line(Shape.Svg($"M-4,{H - 4 - i * 9} q9,-7 18,0 t18,0 t18,0 t18,0"), b, 4);
                (y, size) = (13, 22);
                break;
            default:  // an arrow of stripes
                Box(g, 0, -6, W, H + 12, a);
                for (var i = 0; i < 3; i++) g.Line(Shape.Svg($"M{8 + i * 15},-8 l20,{H / 2 + 8} l-20,{H / 2 + 8}"), i == 1 ? c : b, 7);
                size = 0;
                break;
        }
        if (size == 0) return;
        // The ground is the colour taken to lie under the sign: b for a middle stripe, cross, disc
        // or diamond, c for wedge and corner, otherwise a. Its weighted brightness runs from 0 to
        // 765; above 420 the sign is dark, else cream.
        var light = (number % 15 is 10 or 12 or 3 or 4 or 5 ? b : number % 15 is 6 or 7 ? c : a) is var ground && ground.Red + ground.Green * 1.4f + ground.Blue * .6f > 420;
        // Numbers with the same layout are 15 apart, and the extra 7 makes that a step of 22
        // through the 37 signs. Layout 2 thus gets signs 2, 24 and 9 for the numbers 2, 17 and 32.
        g.Icon(signs[(number + number / 15 * 7) % signs.Length], x, y, size, light ? Palette.Tone("ink") : Palette.Cream, 0);
    }
}
