/*
 * Makes the pieces of the larger screens: trims, cards, stands and repeating patterns. The first
 * three are lists of Picture joined into one picture job. Patterns works differently: it reads a
 * text file, paints its own bitmaps and adds them straight to the atlas. Pieces to be tinted share
 * the grey ramp, while gilt and wooden ones carry their final colours.
 */
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Interface;

/// <summary>The parts of the screen patterns. Those named "tint_" are grey: the game gives them the colour of a theme.</summary>
sealed class PlaceMaker : IMaker
{
    const string PatternFile = "assets/art/patterns.txt";

    static readonly Ramp grey = Ramp.Of(0xFFFFFF, 0xD4D4D4, 0x7C7C88), wood = Ramp.Of(0xF6CE8E, 0xC8843E, 0x74401E);

    public IEnumerable<Job> Jobs()
    {
        yield return Pictures.Job("interface/places", () => [.. Trims(), .. Cards(), .. Stands()]);
        // The pattern file is listed as a source because the result depends on its text as well as
        // on this code.
        yield return new Job("interface/patterns", Patterns) { Sources = [PatternFile] };
    }

    static void Patterns(Output output)
    {
        const int side = 250;
        foreach (var line in File.ReadLines(Repo.PathOf(PatternFile)))
        {
            // A line counts when exactly three words remain once the part after # is cut off: a
            // name and two icons. Other lines, blank ones included, are passed over without an
            // error.
            if (line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [var name, var one, var other]) continue;
            using var bitmap = new SKBitmap(side, side, SKColorType.Rgba8888, SKAlphaType.Premul);
            using var canvas = new SKCanvas(bitmap);
            var g = new Brush(canvas);
            // The icons lie on one diagonal at 62.5 and 187.5, the stars on the other. The next
            // tile's first icon is again 125 further on, so the spacing carries on across the
            // seam. Even a square icon of 84 reaches 59.4 from its middle at its corners, so no
            // turn pushes it over the tile's edge.
            foreach (var (icon, at, size, turn) in new[] { (one, side * 0.25f, 84f, -14f), (other, side * 0.75f, 66f, 12f) })
            {
                var shape = Drawing.Icons.Get(icon).Shape;
                var box = shape.TightBounds;
                // The inner step moves the middle of the icon's bounds to the origin, so that the
                // outer one scales and turns it about its own middle. Dividing by the longer side
                // fits icons of different proportions: one of 512 by 256 is scaled by 84 / 512 =
                // 0.164.
                g.At(at, at, () => g.At(-box.MidX, -box.MidY, () => g.Fill(shape, SKColors.White)), size / Math.Max(box.Width, box.Height), turn);
                g.Fill(Shape.Star(at, side - at, 11, 0.35f, 4), SKColors.White);
            }
            output.Add(Pictures.Atlas, "pattern_" + name, bitmap, new Placing { Density = 1.33f, Tile = true });
        }
    }

    /// <summary>Where scenery and sheet meet: a shop's counter with its striped cloth, or a gilded beam.</summary>
    static IEnumerable<Picture> Trims()
    {
        yield return new("counter", 760, 34, g =>
        {
            g.Shadow(Shape.Box(0, 0, 760, 34), 5, 8);
            g.Fill(Shape.Box(0, 0, 760, 34), Palette.Ink);
            g.FillV(Shape.Box(0, 4, 760, 26), wood.Mid, wood.Dark);
            // The lighter wood covers the upper half of the board, and the white line below marks
            // the place at 17 where the two halves meet.
            g.FillV(Shape.Box(0, 4, 760, 13), wood.Light, Brush.Mix(wood.Light, wood.Mid, 0.6f));
            g.Line(0, 17, 760, 17, SKColors.White.WithAlpha(120), 1.5f);
            // Ten studs run from 42.5 to 717.5, which leaves the same 42.5 at both ends.
            for (var x = 42.5f; x < 760; x += 75) g.FillV(Shape.Oval(x, 24, 3.5f, 3.5f), Palette.Gilt.Light, Palette.Gilt.Mid);
        }) { Margin = new(0, 0, 0, 16) };
        // The cream cloth takes scallops 0, 2, 4 and so on to 10, the grey one 1 to 9. Both
        // pictures have the same size, so laid over each other they close into one striped cloth
        // of which just the grey stripes take the tint.
        yield return Cloth("valance", 0, Palette.Cream);
        yield return Cloth("tint_valance", 1, grey);
        yield return new("beam", 760, 22, g =>
        {
            g.Shadow(Shape.Box(0, 0, 760, 22), 6, 12, 0.6f);
            g.Fill(Shape.Box(0, 0, 760, 22), Palette.Ink);
            g.FillV(Shape.Box(0, 4, 760, 14), Palette.Gilt.Light, Palette.Gilt.Mid, Palette.Gilt.Dark);
            g.Line(0, 7, 760, 7, SKColors.White.WithAlpha(150), 2);
            foreach (var x in new[] { 40f, 720 })
            {
                // The stud reaches from -5 to 27 on a beam 22 high, and its ink goes further
                // still; the Margin above and below holds what sticks out.
                var stud = Shape.Poly(x - 22, 11, x, -5, x + 22, 11, x, 27);
                g.Line(stud, Palette.Ink, 8);
                g.FillV(stud, Palette.Gilt.Light, Palette.Gilt.Mid, Palette.Gilt.Dark);
                g.FillV(Shape.Poly(x - 10, 11, x, 4, x + 10, 11, x, 18), Palette.Vermilion.Light, Palette.Vermilion.Dark);
            }
        }) { Margin = new(0, 12, 0, 24) };
    }

    /// <summary>Every second scallop of the cloth.</summary>
    static Picture Cloth(string name, int first, Ramp k) => new(name, 750, 52, g =>
    {
        const float w = 750 / 11f;
        for (var i = first; i < 11; i += 2)
        {
            // A box down to 24 joined with an oval around 24 gives straight sides and a round hem
            // that ends at 48. The box starts at -8 so that the ink along its top edge falls
            // outside the picture.
            var scallop = Shape.Box(i * w, -8, w, 32).Op(Shape.Oval((i + 0.5f) * w, 24, w / 2, 24), SKPathOp.Union)!;
            g.Shadow(scallop, 7, 8, 0.45f);
            g.FillV(scallop, k.Dark, k.Mid, k.Light, k.Mid);
            g.Line(scallop, Palette.Ink, 4);
        }
    }) { Margin = new(0, 0, 0, 18) };

    static IEnumerable<Picture> Cards()
    {
        yield return Surfaces.Card("tint_card", grey);
        yield return new("tint_slot", 72, 72, g =>
        {
            var p = Shape.Round(0, 0, 72, 72, 18);
            g.Fill(p, Palette.Ink.WithAlpha(90));
            // The clip keeps the shade under the upper rim inside the slot's round corners.
            g.Clip(p, () => g.FillV(Shape.Box(0, 0, 72, 18), Palette.Ink.WithAlpha(110), Palette.Ink.WithAlpha(0)));
            // Inset by half the line's width, so the full 3 of the rim stays inside the picture.
            g.Line(Shape.Round(1.5f, 1.5f, 69, 69, 16.5f), SKColors.White.WithAlpha(50), 3);
        }) { Edge = 22 };
        yield return new("card_gold", 72, 72, g =>
        {
            var p = Shape.Round(0, 0, 72, 72, 16);
            g.Shadow(p, 4, 8, 0.4f);
            g.Fill(p, Palette.Amber.Dark);
            // The face ends at 66 of 72 but starts at 3, so the dark base shows 3 at the top and
            // sides and 6 at the bottom, like the thickness of a card.
            g.FillV(Shape.Round(3, 3, 66, 63, 13), Brush.Hex(0xFFF6C4), Brush.Hex(0xFFD970));
            g.Line(Shape.Round(4, 4, 64, 61, 12), SKColors.White.WithAlpha(170), 2);
        }) { Edge = new(22, 22, 22, 26), Margin = new(10, 6, 10, 14) };
        // Colours the left end of a card, up to its edge.
        yield return new("tint_band", 64, 63, g =>
            g.FillLine(Shape.Round(0, 0, 90, 63, 13), 1, 0, SKColors.White, SKColors.White, SKColors.White.WithAlpha(0), SKColors.White.WithAlpha(0))
        ) { Edge = new(20, 16, 4, 16) };
        // The light behind goods: square for a card, wide for a bundle.
        foreach (var (name, w, h, x) in new[] { ("tint_niche", 204f, 164f, 102f), ("tint_niche_wide", 702, 284, 545) })
            yield return new(name, w, h, g =>
            {
                var p = Shape.Round(0, 0, w, h, 12);
                // The width decides the direction of the shading: downwards for the card, from
                // left to right for the bundle, which also starts darker.
                g.FillLine(p, w > 300 ? 1 : 0, w > 300 ? 0 : 1, Brush.Hex(w > 300 ? 0x38344Cu : 0x6A6680u), Brush.Hex(0xB4B4BC));
                g.Clip(p, () =>
                {
                    g.Rays(x, h * 0.52f, h * 1.1f, 14, SKColors.White.WithAlpha(150), 0.11f);
                    g.Glow(x, h * 0.52f, h * 0.7f, SKColors.White);
                });
            });
    }

    static IEnumerable<Picture> Stands()
    {
        yield return new("tint_pedestal", 280, 92, g =>
        {
            // A box with an oval at its foot and another at its top makes the side view of a drum.
            // The top oval is filled again at the end as the lit upper face.
            var drum = Shape.Box(10, 32, 260, 26).Op(Shape.Oval(140, 58, 130, 28), SKPathOp.Union)!.Op(Shape.Oval(140, 32, 130, 28), SKPathOp.Union)!;
            g.Shadow(drum, 8, 14, 0.6f);
            g.Line(drum, Palette.Ink, 9);
            g.FillLine(drum, 1, 0, grey.Dark, grey.Mid, grey.Dark, Brush.Hex(0x504C60));
            g.FillV(Shape.Oval(140, 32, 130, 28), grey.Mid, grey.Light);
        }) { Margin = new(10, 4, 10, 24) };
        yield return new("pedestal_rim", 280, 92, g =>
        {
            // The ovals share size and middle with the top face of tint_pedestal, in a picture of
            // the same size, so the rim fits over it and keeps its gold when the drum is tinted.
            g.Line(Shape.Oval(140, 32, 128, 27), Palette.Gilt.Dark, 7);
            g.Line(Shape.Oval(140, 31, 128, 27), Palette.Gold, 4);
            g.Glow(140, 32, 110, Palette.Gilt.Light, 0.7f, 22);
        });
        foreach (var (place, metal) in new[] { (1, Palette.Gilt), (2, Palette.Silver), (3, Palette.Bronze) })
        {
            yield return new($"podium_{place}", 100, 100, g =>
            {
                // The block runs down to 120 in a picture of 100, so its lower corners are cut
                // away and the column meets the bottom edge straight.
                g.Fill(Shape.Round(6, 10, 88, 110, 6), Palette.Ink);
                g.FillV(Shape.Box(10, 20, 80, 80), Brush.Mix(metal.Mid, metal.Dark, 0.25f), Brush.Mix(metal.Mid, metal.Dark, 0.8f));
                g.FillV(Shape.Box(10, 24, 80, 14), Palette.Ink.WithAlpha(110), Palette.Ink.WithAlpha(0));
                g.Fill(Shape.Box(14, 28, 5, 72), metal.Light.WithAlpha(90));
                g.Mould(SKRect.Create(100, 30), 10, metal, 4, shadow: false);
            }) { Edge = new(24, 40, 24, 4) };
            yield return new($"medal_{place}", 72, 80, g =>
            {
                // The ribbon tail is drawn twice, mirrored about x = 36, before the rosette that
                // covers the upper ends.
                foreach (var flip in new[] { false, true })
                    g.At(36, 40, () =>
                    {
                        var tail = Shape.Poly(2, 10, 18, 4, 29, 32, 18, 29, 12, 38);
                        g.Line(tail, Palette.Ink, 6);
                        g.FillV(tail, Palette.Vermilion.Dark, Palette.Vermilion.Mid);
                    }, flip: flip);
                var rosette = Shape.Star(36, 35, 31, 0.88f, 14);
                g.Line(rosette, Palette.Ink, 6);
                g.Metal(rosette, metal);
                g.FillV(Shape.Oval(36, 35, 22, 22), Brush.Mix(metal.Mid, metal.Dark, 0.6f), metal.Mid);
                g.Line(Shape.Oval(36, 35, 22, 22), metal.Light, 2);
            });
        }
        yield return new("wreath", 440, 420, Wreath);
    }

    /// <summary>Two golden branches around a lacquered disc.</summary>
    static void Wreath(Brush g)
    {
        g.C.Translate(220, 205);
        var leaf = Shape.Svg("M0,0 C-24,-16 -20,-48 0,-70 C20,-48 24,-16 0,0 Z");
        // The pairs of leaves go from i = 7 at the tip, turned by 139 degrees, to i = 0 near the
        // foot, turned by 6, so the larger lower ones overlap those above. The mirror is a step
        // outside the turn, which makes the second branch an exact reflection.
        foreach (var flip in new[] { false, true })
            for (var i = 7; i >= 0; i--)
                g.At(0, 0, () => g.At(0, 0, () =>
                {
                    // Two leaves grow from one point, 150 from the middle, and they shrink along
                    // the branch from a scale of 1.05 to 0.805.
                    foreach (var turn in new[] { -42f, -84 })
                        g.At(0, 150, () =>
                        {
                            g.Line(leaf, Palette.Ink, 9);
                            g.FillV(leaf, Palette.Gilt.Light, Palette.Gilt.Mid, Brush.Mix(Palette.Gilt.Mid, Palette.Gilt.Dark, 0.7f));
                            g.Line(0, -6, 0, -48, Palette.Gilt.Dark.WithAlpha(150), 3);
                        }, 1.05f - 0.035f * i, turn - 42);
                }, rotate: 6 + 19 * i), flip: flip);
        var disc = Shape.Oval(0, 0, 132, 132);
        g.Shadow(disc, 8, 16, 0.7f);
        g.Line(disc, Palette.Ink, 10);
        g.Metal(disc, Palette.Gilt);
        // The ink disc of 117 leaves a gilt ring 15 wide around it, and the lacquer of 112 leaves
        // 5 of the ink.
        g.Fill(Shape.Oval(0, 0, 117, 117), Palette.Ink);
        var face = Shape.Oval(0, 0, 112, 112);
        g.FillV(face, Palette.Lacquer.Light, Palette.Lacquer.Mid, Palette.Lacquer.Dark);
        g.Clip(face, () => g.Rays(0, 0, 170, 16, SKColors.White.WithAlpha(70)));
        // Drawn last, so the star covers the place at the bottom where the two branches meet.
        g.Star(0, 150, 74);
    }
}
