/*
 * Draws the simple coloured things by code, one method per form, found by name through All. A
 * method gets a pen, a ramp for the body, a sign that may be empty and a ramp for the sign, though
 * some forms leave part of these unused. Nearly all work in the same order: build the outlines,
 * lay down their rims, fill them, add shine and sign. The order matters, because later paint
 * covers earlier paint. Coordinates are centred on the origin, and y grows downwards.
 */
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Icons;

/// <summary>
/// Things that are drawn in full colour, not from an icon shape: coins, gems, badges. (Prizes are painted from text: see assets/art/things.) Each stands on a field from -50 to 50,
/// takes a colour and mostly a sign, so that one form serves a whole family of currencies.
/// </summary>
static class Things
{
    public delegate void Draw(Pen g, Ramp k, string sign, Ramp tone);

    /// <summary>The brush and the width of the ink rim in the thing's own units: rims do not shrink with the picture.</summary>
    public readonly record struct Pen(Brush Brush, float Rim)
    {
        /// <summary>
        /// Rims the paths one after another. Called with all parts before any is filled, it lets
        /// the fills hide the rims where parts overlap; called part by part, it keeps a rim between
        /// them.
        /// </summary>
        public void Rims(params SKPath[] all)
        {
            foreach (var p in all) Brush.Rim(p, Rim, Rim * 0.6f);
        }

        /// <summary>
        /// The rim is a multiple of the pen's own: 0.7 gives a somewhat thinner one, 0 none. An
        /// empty name draws nothing, so callers need no check of their own.
        /// </summary>
        public void Sign(string icon, float x, float y, float size, Ramp tone, float rim = 0)
        {
            if (icon != "") Brush.Icon(icon, x, y, size, tone, rim * Rim);
        }
    }

    /// <summary>
    /// The keys are the shape names that icon lists use. Forms that need fewer arguments are
    /// wrapped, and the lambdas drop the rest.
    /// </summary>
    public static readonly Dictionary<string, Draw> All = new()
    {
        ["coin"] = Coin, ["gem"] = Gem, ["pizza"] = (g, _, _, _) => Pizza(g), ["chip"] = Chip,
        ["orb"] = Orb, ["crystal"] = Crystal, ["card"] = Card, ["disc"] = Disc, ["badge"] = Badge,
        ["tile"] = Tile, ["medal"] = Medal, ["clock"] = (g, k, _, _) => Clock(g, k), ["star"] = Star, ["banner"] = Banner, ["shield"] = Shield,
        ["dot"] = Dot, ["spot"] = Spot, ["donut"] = (g, k, _, _) => Donut(g, k), ["capsule"] = Capsule, ["hex"] = Hex,
        ["shell-top"] = (g, k, _, _) => Shell(g, k, false), ["shell-bottom"] = (g, k, _, _) => Shell(g, k, true),
        ["ground"] = Ground, ["chevrons"] = Chevrons, ["stars"] = Stars, ["bubble"] = Bubble, ["lantern"] = (g, _, _, _) => g.Brush.Lantern(0, 0, 0.86f, 0),
        ["lamp"] = (g, k, _, _) => g.Brush.Lantern(0, 0, 0.86f, 0, k), ["ring"] = Ring, ["die"] = Die, ["awning"] = Awning, ["chain"] = Chain,
        ["plus"] = (g, k, _, _) => Cross(g, k, 0), ["cross"] = (g, k, _, _) => Cross(g, k, 45), ["arrow"] = (g, k, _, _) => Arrow(g, k),
        ["text"] = (_, _, _, _) => { },   // written by the icon itself
    };

    static void Coin(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        var coin = Shape.Oval(0, 0, 43, 43);
        g.Rims(coin);
        b.FillV(coin, k.Light, k.Mid, k.Dark);
        // The inner disc runs from dark to light, against the outer one, which makes it look
        // sunken.
        b.FillV(Shape.Oval(0, 1, 32, 32), Brush.Mix(k.Mid, k.Dark, 0.4f), Brush.Mix(k.Mid, k.Light, 0.35f));
        var pale = Brush.Mix(k.Light, SKColors.White, 0.45f);
        // Without a sign the coin gets its own mark, built from three rounded boxes and two lines.
        // A sign is drawn in pale shades of the coin and ignores the tone.
        if (sign == "")
        {   // a lantern is the mint mark of the harbour town
            var low = Brush.Mix(k.Mid, k.Dark, 0.4f);
            b.Fill(Shape.Round(-13, -13, 26, 26, 11), pale);
            b.Fill(Shape.Round(-8, -20, 16, 6, 2), pale);
            b.Fill(Shape.Round(-8, 14, 16, 6, 2), pale);
            b.Line(-4, -10, -4, 10, low, 3);
            b.Line(5, -10, 5, 10, low, 3);
        }
        else g.Sign(sign, 0, 0, 46, new Ramp(pale, pale, Brush.Mix(pale, k.Mid, 0.6f)));
        b.Line(Shape.Svg("M-34,-12 A36,36 0 0 1 -8,-35"), SKColors.White.WithAlpha(220), 6);
    }

    static void Gem(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        var gem = Shape.Poly(-24, -36, 24, -36, 44, -8, 0, 42, -44, -8);
        g.Rims(gem);
        // The facets below leave the triangle under the table open, so this first fill shows
        // there. They share the corners (-18, -8), (18, -8) and (0, 42); move one and the others
        // must follow.
        b.FillV(gem, k.Light, k.Mid, k.Dark);
        b.Fill(Shape.Poly(-24, -36, -44, -8, -18, -8), Brush.Mix(k.Light, SKColors.White, 0.45f));
        b.Fill(Shape.Poly(-24, -36, 24, -36, 18, -8, -18, -8), Brush.Mix(k.Light, k.Mid, 0.25f));
        b.Fill(Shape.Poly(24, -36, 44, -8, 18, -8), k.Mid);
        b.Fill(Shape.Poly(-44, -8, -18, -8, 0, 42), Brush.Mix(k.Light, k.Mid, 0.55f));
        b.Fill(Shape.Poly(44, -8, 18, -8, 0, 42), Brush.Mix(k.Mid, k.Dark, 0.75f));
        b.Fill(Shape.Poly(-20, -31, -2, -31, -10, -14, -27, -14), SKColors.White.WithAlpha(200));
    }

    static void Pizza(Pen g)
    {
        var b = g.Brush;
        var slice = Shape.Svg("M-42,-24 C-24,-42 24,-42 42,-24 L4,42 Q0,47 -4,42 Z");
        g.Rims(slice);
        b.FillV(slice, Brush.Hex(0xFFE27A), Brush.Hex(0xFFBE3C));
        b.Clip(slice, () =>
        {
            // The crust is a line wider than the slice's edge, cut by the clip. The lighter line
            // is narrower and 3 higher, so the dark one stays visible below it.
            b.Line(Shape.Svg("M-46,-24 C-24,-44 24,-44 46,-24"), Brush.Hex(0xB9651F), 21);
            b.Line(Shape.Svg("M-46,-27 C-24,-47 24,-47 46,-27"), Brush.Hex(0xEBA04A), 13);
            // The lighter disc is 2 smaller in radius and shifted up and left, which leaves a dark
            // crescent at the lower right.
            foreach (var (x, y, r) in new[] { (-14f, -6f, 10f), (14f, -2f, 9f), (-1f, 20f, 8f) })
            {
                b.Fill(Shape.Oval(x, y, r, r), Brush.Hex(0xB3242C));
                b.Fill(Shape.Oval(x - 1, y - 1.5f, r - 2, r - 2), Brush.Hex(0xEE4B3C));
            }
            b.Fill(Shape.Oval(3, 7, 5, 3), Brush.Hex(0x4FA83A));
            b.Fill(Shape.Oval(-18, 12, 4, 3), Brush.Hex(0x4FA83A));
        });
    }

    static void Chip(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        var all = Shape.Oval(0, 0, 43, 43);
        g.Rims(all);
        b.FillV(all, k.Light, k.Mid, k.Dark);
        // Six blocks, 60 degrees apart. They reach out to 46, 3 beyond the edge, and the clip
        // gives them its curve.
        b.Clip(all, () => { for (var i = 0; i < 6; i++) b.At(0, 0, () => b.Fill(Shape.Box(-9, -46, 18, 18), Palette.Cream.Mid), rotate: i * 60); });
        b.Fill(Shape.Oval(0, 0, 29, 29), Brush.Mix(k.Dark, Palette.Ink, 0.2f));
        b.FillV(Shape.Oval(0, 0, 25, 25), Palette.Cream.Light, Palette.Cream.Mid);
        // The sign takes the chip's own colours, not the tone, and is a spade when none is given.
        g.Sign(sign == "" ? "spades" : sign, 0, 0, 36, k);
        b.Line(Shape.Svg("M-35,-12 A37,37 0 0 1 -8,-36"), SKColors.White.WithAlpha(170), 5);
    }

    static void Orb(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        var ball = Shape.Oval(0, 0, 42, 42);
        g.Rims(ball);
        // The light sits up and left of the middle. The farthest edge is about 57.6 from it, so a
        // radius of 62 spreads the shades over the whole ball.
        using (var paint = new SKPaint { IsAntialias = true, Shader = SKShader.CreateRadialGradient(new(-10, -12), 62, [Brush.Mix(k.Light, SKColors.White, 0.55f), k.Light, k.Mid, k.Dark], [0, 0.28f, 0.66f, 1], SKShaderTileMode.Clamp) })
            b.C.DrawPath(ball, paint);
        g.Sign(sign, 0, 2, 50, tone, 0.7f);
        // Painted after the sign, so that the sign seems to lie inside the glass.
        b.Fill(Shape.Oval(-15, -25, 13, 7), SKColors.White.WithAlpha(215));
        b.Line(Shape.Svg("M12,34 A36,36 0 0 0 34,12"), SKColors.White.WithAlpha(110), 5);
    }

    static void Crystal(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        var p = Shape.Poly(0, -47, 24, -24, 24, 24, 0, 47, -24, 24, -24, -24);
        g.Rims(p);
        // The four facets below leave the middle and the lower point open, where this fill shows.
        b.FillV(p, k.Light, k.Mid, k.Dark);
        b.Fill(Shape.Poly(0, -47, 0, -18, -10, -14, -24, -24), Brush.Mix(k.Light, SKColors.White, 0.6f));
        b.Fill(Shape.Poly(0, -47, 24, -24, 10, -14, 0, -18), Brush.Mix(k.Light, k.Mid, 0.3f));
        b.Fill(Shape.Poly(24, -24, 24, 24, 10, 18, 10, -14), Brush.Mix(k.Mid, k.Dark, 0.6f));
        b.Fill(Shape.Poly(-24, -24, -10, -14, -10, 18, -24, 24), Brush.Mix(k.Light, k.Mid, 0.35f));
        b.Line(-4, -8, -4, 12, SKColors.White.WithAlpha(190), 4);
        g.Sign(sign, 0, 4, 36, tone, 0.7f);
    }

    /// <summary>
    /// The whole card is drawn inside one turn of 7 degrees, sign included.
    /// </summary>
    static void Card(Pen g, Ramp k, string sign, Ramp tone) => g.Brush.At(0, 0, () =>
    {
        var b = g.Brush;
        var p = Shape.Round(-32, -44, 64, 88, 9);
        g.Rims(p);
        b.Metal(p, Palette.Gilt);
        var inner = Shape.Round(-25, -37, 50, 74, 5);
        b.FillV(inner, k.Light, k.Mid, k.Dark);
        b.Clip(inner, () => b.Rays(0, 0, 60, 8, SKColors.White.WithAlpha(90), 0.2f, 0.2f));
        g.Sign(sign, 0, 0, 46, tone, 0.8f);
    }, rotate: 7);

    /// <summary>A round plate with a hole: a record, a gear wheel's token.</summary>
    static void Disc(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        var all = Shape.Oval(0, 0, 43, 43);
        g.Rims(all);
        // Light, dark and light again along the diagonal give the sheen of a polished plate.
        b.FillLine(all, 1, 1, k.Light, k.Mid, k.Dark, k.Mid, k.Light);
        foreach (var r in new[] { 36f, 30f }) b.Line(Shape.Oval(0, 0, r, r), Palette.Ink.WithAlpha(50), 2);
        // The dark disc is 3 larger in radius than the label on it, which leaves a ring of ink.
        // The tone colours the label, so the sign has a fixed ramp.
        b.Fill(Shape.Oval(0, 0, 21, 21), Palette.Ink);
        b.FillV(Shape.Oval(0, 0, 18, 18), tone.Light, tone.Mid);
        g.Sign(sign, 0, 0, 26, Palette.Night);
    }

    static void Badge(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        var all = Shape.Oval(0, 0, 44, 44);
        g.Rims(all);
        b.FillV(all, k.Light, k.Mid, k.Dark);
        b.Clip(all, () => b.Fill(Shape.Oval(-6, -34, 40, 26), SKColors.White.WithAlpha(50)));
        g.Sign(sign, 0, 0, 62, tone, 0.7f);
    }

    /// <summary>A badge for the smallest sizes: a dark ground and a large pale sign without a rim of its own.</summary>
    static void Spot(Pen g, Ramp k, string sign, Ramp tone)
    {
        var all = Shape.Oval(0, 0, 45, 45);
        g.Rims(all);
        g.Brush.FillV(all, k.Mid, Brush.Mix(k.Mid, k.Dark, .8f), k.Dark);
        if (sign == "") return;
        var (shape, body) = Drawing.Icons.Get(sign);
        var box = body.TightBounds;
        // The diagonal of the sign's bounds is brought to 68 * 1.12 = 76.16, whatever its
        // proportions. Bounds of 300 by 400 have a diagonal of 500, so the scale is 0.152 and the
        // sign 45.7 by 60.9.
        var scale = 68 / MathF.Sqrt(box.Width * box.Width + box.Height * box.Height) * 1.12f;
        g.Brush.At(0, 0, () =>
        {
            // This shift comes inside the scaling, so it is in the shape's own units and brings
            // the middle of the bounds to the origin.
            g.Brush.C.Translate(-box.MidX, -box.MidY);
            g.Brush.Fill(shape, SKColors.White);
        }, scale);
    }

    static void Tile(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        var all = Shape.Round(-43, -43, 86, 86, 20);
        g.Rims(all);
        b.FillV(all, k.Light, k.Mid, k.Dark);
        // The gloss covers the upper part and fades downwards; the sign is painted over it.
        b.FillV(Shape.Round(-37, -39, 74, 34, 15), SKColors.White.WithAlpha(100), SKColors.White.WithAlpha(15));
        g.Sign(sign, 0, 0, 66, tone, 0.8f);
    }

    /// <summary>A tile with a dark middle, on which coloured icons stand out.</summary>
    static void Ground(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        var all = Shape.Round(-45, -45, 90, 90, 20);
        g.Rims(all);
        b.FillV(all, k.Light, k.Mid, k.Dark);
        var inner = Shape.Round(-39, -39, 78, 78, 15);
        b.FillV(inner, Brush.Mix(k.Dark, Palette.Ink, 0.55f), Brush.Mix(k.Dark, Palette.Ink, 0.1f));
        // The clip keeps the glow from spilling over the coloured frame.
        b.Clip(inner, () => b.Glow(0, 6, 52, k.Mid, 0.55f));
        g.Sign(sign, 0, 0, 66, tone, 0.8f);
    }

    /// <summary>A frame for a round picture. Sign "31": three gems, one of them shines.</summary>
    static void Ring(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        // The hole is cut out of the path, so the rim follows the inner edge too and what lies
        // behind the ring stays visible.
        var ring = Shape.Oval(0, 0, 44, 44).Op(Shape.Oval(0, 0, 34, 34), SKPathOp.Difference)!;
        g.Rims(ring);
        b.Metal(ring, k);
        // The first digit is the number of gems, a second one says how many of them shine. An
        // empty sign leaves the ring bare.
        var gems = sign == "" ? 0 : sign[0] - '0';
        for (var i = 0; i < gems; i++)
        {
            // Pi / 2 points down, and the gems spread evenly around that point, 0.62 radians
            // apart. They count from the right: with "31" the shining gem is the rightmost. Radius
            // 39 is the middle of the band between 34 and 44.
            var a = MathF.PI / 2 + (i - (gems - 1) / 2f) * 0.62f;
            var gem = Shape.Oval(MathF.Cos(a) * 39, MathF.Sin(a) * 39, 8, 8);
            g.Rims(gem);
            var shines = sign.Length > 1 && i < sign[1] - '0';
            b.FillV(gem, shines ? [SKColors.White, Palette.Gilt.Light, Palette.Gilt.Mid] : [tone.Light, tone.Mid, tone.Dark]);
        }
    }

    static void Die(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        var all = Shape.Round(-43, -43, 86, 86, 18);
        g.Rims(all);
        b.FillV(all, k.Light, k.Mid, k.Dark);
        b.FillV(Shape.Round(-39, -40, 78, 74, 15), SKColors.White, k.Mid);
        // The sign must begin with 1 to 6. It picks a string whose digits are cells of a grid of
        // three by three, counted row by row: 5 is column 2 of row 1, at (23, -3). A single pip is
        // larger and red.
        foreach (var p in new[] { "4", "08", "048", "0268", "02468", "023568" }[sign[0] - '1'])
            b.Fill(Shape.Oval((p - '0') % 3 * 23 - 23, (p - '0') / 3 * 22 - 25, sign == "1" ? 13 : 9, sign == "1" ? 13 : 9), sign == "1" ? Palette.Vermilion.Mid : Palette.Ink);
    }

    /// <summary>The front of a stall: its striped roof over a dark counter.</summary>
    static void Awning(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        // The lower edge of the roof is made of five arcs. The rims of box and roof come first, so
        // the roof later covers the rim at the top of the box.
        SKPath box = Shape.Round(-38, -22, 76, 66, 6), roof = Shape.Svg("M-34,-44 H34 L46,-14 A9,9 0 0 1 28,-12 A9,9 0 0 1 10,-12 A9,9 0 0 1 -9,-12 A9,9 0 0 1 -28,-12 A9,9 0 0 1 -46,-14 Z");
        g.Rims(box, roof);
        b.FillV(box, Brush.Hex(0x4A318C), Brush.Hex(0x291758));
        b.Clip(box, () => b.Glow(0, 14, 44, Brush.Hex(0xFFC25A), .8f));
        b.FillV(roof, Palette.Cream.Light, Palette.Cream.Mid);
        b.Clip(roof, () =>
        {
            // Three coloured stripes, 14 wide at the top and 19 at the bottom, so that they spread
            // with the roof and end over every other arc. The cream between them is the fill
            // underneath.
            foreach (var x in new[] { -2, 0, 2 }) b.FillV(Shape.Poly(x * 14 - 7, -46, x * 14 + 7, -46, x * 18.5f + 9.5f, 0, x * 18.5f - 9.5f, 0), k.Light, k.Mid);
            b.Fill(Shape.Box(-50, -46, 100, 8), SKColors.White.WithAlpha(80));
        });
    }

    /// <summary>Three links, 220 wide and 93 high.</summary>
    static void Chain(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        // Links are 84 wide but 66 apart, so neighbours overlap by 18. Each is rimmed and filled
        // before the next, which keeps the later link's rim visible on the earlier one.
        foreach (var x in new[] { -66, 0, 66 })
        {
            var link = Shape.Round(x - 42, -26, 84, 52, 26).Op(Shape.Round(x - 26, -10, 52, 20, 10), SKPathOp.Difference)!;
            g.Rims(link);
            b.FillV(link, k.Light, k.Mid, k.Dark);
        }
    }

    /// <summary>Rank bars: as many as the sign says, a "+" adds a star.</summary>
    static void Chevrons(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        // The sign must begin with a digit; a "+" is looked for at its end.
        var count = sign[0] - '0';
        var plus = sign.EndsWith('+');
        var bars = Enumerable.Range(0, count).Select(i =>
        {
            // Bars are 20 apart and centred around 4, or around 14 when a star needs room above.
            // "3+" gives -6, 14 and 34.
            var y = (plus ? 14 : 4) + (i - (count - 1) / 2f) * 20;
            return Shape.Poly(-38, y - 2, 0, y - 20, 38, y - 2, 38, y + 12, 0, y - 6, -38, y + 12);
        }).ToArray();
        g.Rims(bars);
        foreach (var bar in bars) b.Metal(bar, k);
        if (!plus) return;
        // The star moves up by 6 for each further bar: -26 with one bar, -38 with three.
        var star = Shape.Star(0, -26 - (count - 1) * 6, 17, 0.52f);
        g.Rims(star);
        b.FillV(star, SKColors.White, k.Light);
    }

    /// <summary>A row of stars, wider than the field: "3" stars, or "3+" for the step after them.</summary>
    static void Stars(Pen g, Ramp k, string sign, Ramp tone)
    {
        const float Step = 74, Plus = 62;
        var b = g.Brush;
        var count = sign[0] - '0';
        var plus = sign.EndsWith('+');
        // Half of the whole row, measured from the first middle to the last, so that it stays
        // centred. "3+" spans 2 * 74 + 62 = 210: the stars stand at -105, -31 and 43, the plus at
        // 105.
        var left = -((count - 1) * Step + (plus ? Plus : 0)) / 2;
        var stars = Enumerable.Range(0, count).Select(i => Shape.Star(left + i * Step, 2, 48, 0.54f)).ToArray();
        g.Rims(stars);
        foreach (var star in stars)
        {
            b.FillV(star, Brush.Mix(k.Light, SKColors.White, 0.5f), k.Light, k.Mid, Brush.Mix(k.Mid, k.Dark, 0.35f));
            b.Line(star, SKColors.White.WithAlpha(110), 3);
        }
        if (!plus) return;
        var x = left + (count - 1) * Step + Plus;
        // Arms 14 thick and 42 from end to end, around the point (x, 4).
        var cross = Shape.Svg(FormattableString.Invariant($"M{x - 7},-17 h14 v14 h14 v14 h-14 v14 h-14 v-14 h-14 v-14 h14 Z"));
        g.Rims(cross);
        b.FillV(cross, SKColors.White, Palette.Leaf.Light, Palette.Leaf.Mid);
    }

    static void Hex(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        // The same outline at any scale: the full one takes rim and metal, the one at 0.8 is the
        // dark face, and the metal between them forms the edge.
        SKPath At(float s) => Shape.Poly(0, -46 * s, 41 * s, -23 * s, 41 * s, 23 * s, 0, 46 * s, -41 * s, 23 * s, -41 * s, -23 * s);
        g.Rims(At(1));
        b.Metal(At(1), k);
        b.FillV(At(0.8f), Brush.Mix(k.Dark, Palette.Ink, 0.3f), k.Dark);
        g.Sign(sign, 0, 0, 54, tone, 0.7f);
    }

    static void Medal(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        SKPath left = Shape.Poly(-30, -48, -8, -48, 8, -6, -12, -2), right = Shape.Poly(30, -48, 8, -48, -8, -6, 12, -2);
        var disc = Shape.Oval(0, 15, 30, 30);
        // The ribbons cross and end behind the disc, so the disc is filled after them and hides
        // their lower ends.
        g.Rims(left, right, disc);
        b.FillV(left, tone.Light, tone.Mid);
        b.FillV(right, tone.Mid, tone.Dark);
        b.Metal(disc, k);
        b.FillV(Shape.Oval(0, 15, 22, 22), Brush.Mix(k.Mid, k.Dark, 0.4f), Brush.Mix(k.Mid, k.Light, 0.3f));
        // The tone belongs to the ribbons; star and sign are coloured from the ramp of the medal.
        if (sign == "") b.Fill(Shape.Star(0, 15, 15), Brush.Mix(k.Light, SKColors.White, 0.5f));
        else g.Sign(sign, 0, 15, 32, new Ramp(SKColors.White, k.Light, k.Light));
    }

    static void Clock(Pen g, Ramp k)
    {
        var b = g.Brush;
        var face = Shape.Oval(0, 0, 42, 42);
        g.Rims(face);
        b.FillV(face, k.Light, k.Mid, k.Dark);
        b.Fill(Shape.Oval(0, 1, 30, 30), Palette.Paper);
        // Both hands start at (0, 1), the middle of the paper, which lies 1 lower than the case.
        // They show about four o'clock.
        b.Line(0, 1, 0, -17, Palette.Ink, 8);
        b.Line(0, 1, 12, 9, Palette.Ink, 8);
    }

    static void Star(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        var p = Shape.Star(0, 4, 48, 0.52f);
        g.Rims(p);
        b.FillV(p, Brush.Mix(k.Light, SKColors.White, 0.3f), k.Light, k.Mid);
        g.Sign(sign, 0, 6, 40, tone, 0.8f);
    }

    static void Banner(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        var cloth = Shape.Poly(-32, -36, 32, -36, 32, 44, 0, 28, -32, 44);
        var rod = Shape.Round(-42, -46, 84, 13, 6);
        g.Rims(cloth, rod);
        b.FillV(cloth, k.Light, k.Mid, k.Dark);
        // A thin dark layer over the right half, cut to the cloth, gives the banner a fold down
        // the middle.
        b.Clip(cloth, () => b.Fill(Shape.Box(0, -40, 40, 90), Palette.Ink.WithAlpha(36)));
        // The rod is filled after the cloth, whose upper edge it covers.
        b.FillV(rod, Palette.Gilt.Light, Palette.Gilt.Mid);
        g.Sign(sign, 0, -4, 50, tone, 0.8f);
    }

    static void Shield(Pen g, Ramp k, string sign, Ramp tone)
    {
        var b = g.Brush;
        // A scale of 0.82 gives fractions, and a decimal comma from the machine's culture would be
        // read as a separator in the path, hence the invariant text.
        SKPath At(float s) => Shape.Svg(FormattableString.Invariant($"M0,{-46 * s} Q{20 * s},{-36 * s} {41 * s},{-37 * s} Q{46 * s},{24 * s} 0,{48 * s} Q{-46 * s},{24 * s} {-41 * s},{-37 * s} Q{-20 * s},{-36 * s} 0,{-46 * s} Z"));
        g.Rims(At(1));
        b.Metal(At(1), Palette.Gilt);
        // The inner shield at 0.82 leaves the gilt visible as a border; the shade on its right
        // half uses the same outline as clip.
        b.FillLine(At(0.82f), 0.5f, 1, k.Light, k.Mid, k.Dark);
        b.Clip(At(0.82f), () => b.Fill(Shape.Box(0, -50, 50, 100), Palette.Ink.WithAlpha(40)));
        g.Sign(sign, 0, -2, 54, tone, 0.8f);
    }

    static void Dot(Pen g, Ramp k, string sign, Ramp tone)
    {
        var p = Shape.Oval(0, 0, 36, 36);
        g.Rims(p);
        g.Brush.FillV(p, k.Light, k.Mid, k.Dark);
        // The highlight lies under the sign, unlike the one on the orb.
        g.Brush.Fill(Shape.Oval(-8, -16, 14, 8), SKColors.White.WithAlpha(150));
        g.Sign(sign, 0, 0, 50, tone, 0.6f);
    }

    static void Donut(Pen g, Ramp k)
    {
        var b = g.Brush;
        var ring = Shape.Oval(0, 0, 43, 43).Op(Shape.Oval(0, 0, 14, 14), SKPathOp.Difference)!;
        g.Rims(ring);
        b.FillV(ring, Brush.Hex(0xF0B468), Brush.Hex(0xC47A34));
        var icing = Shape.Make(p =>
        {
            // The icing's edge has 36 steps around the circle. Its radius swings between 32.5 and
            // 39.5 in seven waves, which keeps it inside the dough's 43. The last point falls on
            // the first again.
            for (var i = 0; i <= 36; i++)
            {
                var a = i * MathF.Tau / 36;
                var r = 36 + 3.5f * MathF.Sin(a * 7);
                if (i == 0) p.MoveTo(r, 0); else p.LineTo(MathF.Cos(a) * r, MathF.Sin(a) * r);
            }
            p.Close();
        }).Op(Shape.Oval(0, 0, 18, 18), SKPathOp.Difference)!;
        // The icing's hole has radius 18 and the dough's 14, so a ring of dough shows inside.
        b.FillV(icing, k.Light, k.Mid);
        var colours = new[] { 0xFFF6A0u, 0x7FE8FFu, 0xFFFFFFu, 0xB8EE62u };
        // Twelve sprinkles at radius 27, midway between 18 and 36. A step of 0.53 turns puts each
        // nearly opposite the one before, which scatters the four repeating colours.
        for (var i = 0; i < 12; i++)
            b.At(MathF.Cos(i * 0.53f * MathF.Tau) * 27, MathF.Sin(i * 0.53f * MathF.Tau) * 27, () => b.Line(-3, 0, 3, 0, Brush.Hex(colours[i % 4]), 4), rotate: i * 47);
        b.Line(Shape.Svg("M-28,-14 A32,32 0 0 1 -10,-30"), SKColors.White.WithAlpha(170), 5);
    }

    /// <summary>A ball from a machine: coloured below, clear above, a ribbon of light inside.</summary>
    static void Capsule(Pen g, Ramp k, string sign, Ramp tone) => g.Brush.At(0, 0, () =>
    {
        var b = g.Brush;
        var ball = Shape.Oval(0, 0, 42, 42);
        g.Rims(ball);
        b.FillV(ball, Brush.Mix(k.Light, SKColors.White, 0.75f), Brush.Mix(k.Light, SKColors.White, 0.35f));
        b.Clip(ball, () =>
        {
            // The star comes before the coloured half, which then hides its lower part. The dark
            // seam goes over the upper edge of that half.
            b.Fill(Shape.Star(0, -6, 24, 0.5f), Palette.Gold);
            b.FillV(Shape.Box(-50, 4, 100, 50), k.Light, k.Mid, k.Dark);
            b.Fill(Shape.Box(-50, 2, 100, 7), Brush.Mix(k.Dark, Palette.Ink, 0.35f));
            b.Fill(Shape.Oval(-14, 20, 16, 5), SKColors.White.WithAlpha(70));
        });
        // The sign sits low, on the coloured half, and turns with the ball.
        g.Sign(sign, 0, 22, 30, tone, 0.6f);
        b.Line(Shape.Svg("M-34,-10 A35,35 0 0 1 -10,-33"), SKColors.White.WithAlpha(230), 6);
    }, rotate: -18);

    /// <summary>One half of an opened ball, 100 wide and 50 high, its edge on the middle line.</summary>
    static void Shell(Pen g, Ramp k, bool below)
    {
        var b = g.Brush;
        // The half is drawn with its flat edge at 0 and 43 deep, then shifted by 21 to centre it
        // on the field. The lower half goes up, the upper one down.
        b.At(0, below ? -21 : 21, () =>
        {
            var half = Shape.Svg(below ? "M-43,0 A43,43 0 0 0 43,0 Z" : "M-43,0 A43,43 0 0 1 43,0 Z");
            g.Rims(half);
            b.FillV(half, below ? k.Mid : k.Light, below ? k.Dark : k.Mid);
            // The dark band lies just inside the flat edge, below it for the lower half and above
            // it for the upper.
            b.Fill(Shape.Round(-43, below ? 0 : -7, 86, 7, 3), Brush.Mix(k.Dark, Palette.Ink, 0.3f));
            if (!below) b.Line(Shape.Svg("M-33,-14 A36,36 0 0 1 -12,-33"), SKColors.White.WithAlpha(190), 5);
        });
    }

    static void Bubble(Pen g, Ramp k, string sign, Ramp tone)
    {
        // Balloon and tail become one path, so the rim runs around both without a line between
        // them.
        var p = Shape.Round(-44, -38, 88, 64, 20).Op(Shape.Poly(-26, 18, 0, 20, -24, 46), SKPathOp.Union)!;
        g.Rims(p);
        g.Brush.FillV(p, k.Light, k.Mid, Brush.Mix(k.Mid, k.Dark, 0.4f));
        g.Sign(sign, 0, -6, 48, tone, 0.7f);
    }

    static void Cross(Pen g, Ramp k, float turn)
    {
        var m = SKMatrix.CreateRotationDegrees(turn);
        // The path is turned, not the canvas, so the shading still runs from top to bottom when
        // the plus becomes a cross.
        var p = Shape.Make(b => b.AddPath(Shape.Svg("M-11,-42 H11 V-11 H42 V11 H11 V42 H-11 V11 H-42 V-11 H-11 Z"), in m, SKPathAddMode.Append));
        g.Rims(p);
        g.Brush.FillV(p, k.Light, k.Mid, Brush.Mix(k.Mid, k.Dark, 0.5f));
    }

    static void Arrow(Pen g, Ramp k)
    {
        // Points upwards; other directions come from the turn of the layer.
        var p = Shape.Svg("M0,-44 L42,2 H18 V42 H-18 V2 H-42 Z");
        g.Rims(p);
        g.Brush.FillV(p, k.Light, k.Mid, Brush.Mix(k.Mid, k.Dark, 0.5f));
    }
}
