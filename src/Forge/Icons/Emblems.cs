/*
 * Draws the heraldry of guilds as three sets of pictures that share one table of outlines. Badges
 * pairs each outline with each ground colour, Tiers reuses three of the outlines in nine metals
 * and adds stars, and both paint through Badge. Crests stands apart: it fits named icons into a
 * smaller square. File names are built from positions in the tables, so the order of forms,
 * colours and crests decides which picture a name stands for.
 */
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Icons;

/// <summary>The arms of guilds: a badge in one of 23 forms and 5 colours, and a crest upon it. And the 27 ranks that guilds climb.</summary>
static class Emblems
{
    /// <summary>
    /// Side of the square that Badge works in; Tiers shrinks that square to fit its own pictures.
    /// </summary>
    const float Size = 120;

    /// <summary>
    /// The position gives the file name: "owl" is second and becomes gc_01. Append new names at the
    /// end, or the later crests change their numbers.
    /// </summary>
    static readonly string[] crests =
    [
        "lantern-flame", "owl", "wolf-head", "dragon-head", "lion", "eagle-head", "fox-head", "bear-head", "tiger-head", "rabbit-head", "bull", "shark-jaws", "octopus", "frog", "scorpion",
        "cobra", "turtle", "spider-alt", "butterfly", "bee", "horse-head", "elephant-head", "gorilla", "rooster", "cat", "paw-print", "crossed-swords", "crossed-axes", "katana", "trident",
        "anchor", "ship-wheel", "crown", "horned-helm", "samurai-helmet", "ninja-head", "skull-crossed-bones", "pumpkin-lantern", "campfire", "hearts", "flame", "snowflake-1", "lightning-trio",
        "sun", "moon", "polar-star", "mountains", "pagoda", "shinto-shrine", "castle", "lotus", "rose", "acorn", "linden-leaf", "pizza-slice", "noodles", "gears", "musical-notes", "rolling-dices",
        "yin-yang", "feather",
    ];

    /// <summary>
    /// The second number in a badge's name is a position here, so gb_03_02 is the hexagon on Leaf.
    /// </summary>
    static readonly Ramp[] colours = [Palette.Vermilion, Palette.Blue, Palette.Leaf, Palette.Purple, Palette.Night];

    /// <summary>Outlines around the origin, some 100 high.</summary>
    static readonly SKPath[] forms =
    [
        Shape.Svg("M0,-50 Q22,-40 44,-41 Q50,24 0,52 Q-50,24 -44,-41 Q-22,-40 0,-50 Z"),
        Shape.Oval(0, 0, 48, 48),
        Shape.Round(-44, -44, 88, 88, 16),
        Shape.Poly(0, -50, 44, -25, 44, 25, 0, 50, -44, 25, -44, -25),
        Shape.Poly(0, -52, 48, 0, 0, 52, -48, 0),
        Shape.Star(0, 0, 52, .82f, 12),
        Shape.Star(0, 2, 54, .68f, 8),
        Shape.Svg("M-42,-44 H42 V10 C42,34 16,46 0,54 C-16,46 -42,34 -42,10 Z"),
        Shape.Svg("M0,-52 C12,-40 30,-40 44,-44 C40,-30 42,-20 46,-6 C38,30 18,42 0,54 C-18,42 -38,30 -46,-6 C-42,-20 -40,-30 -44,-44 C-30,-40 -12,-40 0,-52 Z"),
        Shape.Poly(-42, -46, 42, -46, 42, 30, 0, 52, -42, 30),
        Shape.Poly(-22, -48, 22, -48, 48, -20, 48, 20, 22, 48, -22, 48, -48, 20, -48, -20),
        Shape.Svg("M0,-40 C-20,-62 -56,-42 -48,-8 C-42,18 -14,34 0,52 C14,34 42,18 48,-8 C56,-42 20,-62 0,-40 Z"),
        Shape.Svg("M-40,-48 C-20,-40 20,-40 40,-48 C52,-20 52,20 40,48 C20,40 -20,40 -40,48 C-52,20 -52,-20 -40,-48 Z"),
        Shape.Svg("M0,-52 C30,-40 46,-20 46,6 C46,34 26,50 0,50 C-26,50 -46,34 -46,6 C-46,-20 -30,-40 0,-52 Z"),
        Shape.Poly(0, -50, 50, 40, -50, 40),
        Shape.Svg("M-50,-20 C-40,-50 40,-50 50,-20 C44,0 44,10 50,26 C36,48 -36,48 -50,26 C-44,10 -44,0 -50,-20 Z"),
        Shape.Make(p => Petals(p, 6, 30, 22)),
        Shape.Make(p => Petals(p, 8, 34, 16)),
        Shape.Make(p => Petals(p, 5, 28, 24)),
        Shape.Svg("M-46,-36 H-20 L0,-50 L20,-36 H46 V6 L34,34 L0,52 L-34,34 L-46,6 Z"),
        Shape.Svg("M-48,-10 L-30,-44 H30 L48,-10 L0,52 Z"),
        Shape.Svg("M-44,-48 L-14,-38 L0,-50 L14,-38 L44,-48 L40,16 L0,54 L-40,16 Z"),
        Shape.Svg("M0,-54 L14,-38 L36,-42 L36,-20 L52,0 L36,20 L36,42 L14,38 L0,54 L-14,38 L-36,42 L-36,20 L-52,0 L-36,-20 L-36,-42 L-14,-38 Z"),
    ];

    /// <summary>
    /// Melts a middle disc and a ring of discs into a single outline, so that strokes and clips
    /// follow the outer edge and no inner arcs show. The shape reaches out_ + size from the origin:
    /// 30 + 22 = 52 for the first flower.
    /// </summary>
    static void Petals(SKPathBuilder p, int count, float out_, float size)
    {
        var all = Shape.Oval(0, 0, out_, out_);
        for (var i = 0; i < count; i++)
        {
            // The quarter turn taken off puts the first petal at the top. With six petals the next
            // sits at -30 degrees, which is (26, -15) for out_ = 30.
            var a = i * MathF.Tau / count - MathF.PI / 2;
            all = all.Op(Shape.Oval(MathF.Cos(a) * out_, MathF.Sin(a) * out_, size, size), SKPathOp.Union)!;
        }
        p.AddPath(all, SKPathAddMode.Append);
    }

    /// <summary>
    /// Gives 23 × 5 = 115 pictures, with all colours of one form before the next form.
    /// </summary>
    public static IEnumerable<Picture> Badges =>
        from form in Enumerable.Range(0, forms.Length)
        from colour in Enumerable.Range(0, colours.Length)
        select new Picture($"gb_{form:00}_{colour:00}", Size, Size, g => Badge(g, forms[form], colours[colour], Palette.Gilt)) { Margin = new(4, 2, 4, 10) };

    public static IEnumerable<Picture> Crests => crests.Select((icon, i) => new Picture($"gc_{i:00}", 72, 72, g =>
    {
        // Drawing.Icons is spelled out because plain Icons would mean the namespace Forge.Icons
        // here.
        var box = Drawing.Icons.Get(icon).Body.TightBounds;
        // The longer side of the drawn outline becomes 60 of the 72 units, whatever empty space
        // the icon has around it.
        var scale = 60 / Math.Max(box.Width, box.Height);
        // Shifts the icon so that the middle of its outline, not of its 512 grid, lands on (36,
        // 35). An outline 400 wide with MidX 276 has scale .15 and moves by (256 - 276) * .15 =
        // -3, to x = 33.
        g.Icon(icon, 36 + (256 - box.MidX) * scale, 35 + (256 - box.MidY) * scale, 512 * scale, Palette.Cream, 3.4f);
    }));

    /// <summary>Nine metals with one, two and three stars.</summary>
    public static IEnumerable<Picture> Tiers
    {
        get
        {
            string[] metals = ["bronze", "steel", "silver", "gold", "jade", "blue", "purple", "dragon", "platinum"];
            // Metal changes every three ranks and form every nine. Rank 14 takes metals[4], jade,
            // on forms[8], with 14 % 3 + 1 = 3 stars. The closing .8 brings the 120 units of Badge
            // down to the picture's width of 96.
            return Enumerable.Range(0, 27).Select(i => new Picture($"guild_tier_{i:00}", 96, 100, g => g.At(0, 0, () =>
            {
                var k = Palette.Tone(metals[i / 3]);
                Badge(g, forms[new[] { 0, 8, 21 }[i / 9]], k, k);
                var stars = i % 3 + 1;
                // Centres the row on x = 60: two stars stand at 47.5 and 72.5, three at 35, 60 and
                // 85. The middle one of three is raised by 8.
                for (var s = 0; s < stars; s++) g.Star(60 + (s - (stars - 1) / 2f) * 25, 62 - (s == 1 && stars == 3 ? 8 : 0), 32);
            }, .8f)));
        }
    }

    /// <summary>
    /// Paints from back to front: shadow, ink edge, metal plate, then the coloured ground on top of
    /// it. The order matters, since each layer leaves just the rim of the one before in sight.
    /// </summary>
    static void Badge(Brush g, SKPath form, Ramp ground, Ramp metal) => g.At(Size / 2, Size / 2 - 1, () =>
    {
        g.Shadow(form, 5, 8, .45f);
        g.Line(form, Palette.Ink, 8);
        g.Metal(form, metal);
        // Holds for the rest of this callback, so the same outline is drawn smaller and leaves a
        // metal border: a point 50 from the centre moves in to 42.
        g.C.Scale(.84f);
        g.Line(form, Palette.Ink, 4);
        g.FillV(form, ground.Light, ground.Mid, ground.Dark);
        g.Clip(form, () =>
        {
            // Darkens the right half, and the clip keeps the box inside the form.
            g.Fill(Shape.Box(0, -60, 60, 120), Palette.Ink.WithAlpha(34));
            g.Fill(Shape.Oval(-12, -40, 46, 26), SKColors.White.WithAlpha(46));
        });
    }, 1.02f);
}
