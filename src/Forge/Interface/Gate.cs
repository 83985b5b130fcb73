/*
 * Paints one tall door leaf as a single picture. Leaf works from back to front, through wood,
 * planks, bands, handle and darkened ends to the iron edge, and each step covers part of the last,
 * so the order of calls is part of the look. Band and Handle get their places from Leaf, and Band
 * sets one stud on the middle of each plank because both share Planks and the plank width.
 */
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Interface;

/// <summary>The market's gate, which falls shut before a fight. One leaf, with its seam at the right; the other one is its mirror image.</summary>
static class Gate
{
    /// <summary>As high as the highest screen.</summary>
    const float Width = 400, Height = 1470;
    const int Planks = 5;

    public static IEnumerable<Picture> All => [new("gate_leaf", Width, Height, Leaf)];

    static void Leaf(Brush g)
    {
        var wood = Ramp.Of(0xC23A36, 0x8E1B30, 0x4E1030);
        g.FillV(Shape.Box(0, 0, Width, Height), wood.Dark, wood.Mid, wood.Mid, wood.Dark);
        var plank = Width / Planks;
        for (var i = 0; i < Planks; i++)
        {
            var x = i * plank;
            g.FillLine(Shape.Box(x, 0, plank, Height), 1, 0, wood.Light.WithAlpha(70), wood.Light.WithAlpha(0), Palette.Ink.WithAlpha(70));
            g.Line(x, 0, x, Height, Palette.Ink.WithAlpha(190), 5);
            // The seam reaches x + 2.5, so this light lies just beside it, from x + 3 to x + 5.
            g.Line(x + 4, 0, x + 4, Height, wood.Light.WithAlpha(90), 2);
        }
        // Six bands, at 150, 384, 618, 852, 1086 and 1320; the next would be 1554, past the end.
        for (var y = 150f; y < Height; y += 234) Band(g, y, plank);
        // Comes after the bands, since its ring hangs down to 1109 and crosses the one at 1086.
        Handle(g, Width - 92, Height / 2 + 250);
        g.FillV(Shape.Box(0, 0, Width, 260), Palette.Ink.WithAlpha(190), Palette.Ink.WithAlpha(0));
        g.FillV(Shape.Box(0, Height - 260, Width, 260), Palette.Ink.WithAlpha(0), Palette.Ink.WithAlpha(190));
        // The iron edge where the leaves meet.
        g.Fill(Shape.Box(Width - 26, 0, 26, Height), Palette.Ink);
        g.FillLine(Shape.Box(Width - 21, 0, 14, Height), 1, 0, Palette.Gilt.Light, Palette.Gilt.Mid, Palette.Gilt.Dark);
    }

    static void Band(Brush g, float y, float plank)
    {
        g.Fill(Shape.Box(0, y - 27, Width, 60), Palette.Ink.WithAlpha(120), 6);
        g.Fill(Shape.Box(0, y - 24, Width, 48), Palette.Ink);
        g.FillV(Shape.Box(0, y - 18, Width, 36), Palette.Lacquer.Light, Palette.Lacquer.Mid, Palette.Lacquer.Dark);
        g.Line(0, y - 15, Width, y - 15, SKColors.White.WithAlpha(60), 2);
        for (var i = 0; i < Planks; i++)
        {
            var x = (i + 0.5f) * plank;
            // Set 3 lower and 3 larger in radius than the stud: flush at the top, 6 of ink below.
            g.Fill(Shape.Oval(x, y + 3, 17, 17), Palette.Ink);
            g.FillV(Shape.Oval(x, y, 14, 14), Palette.Gilt.Light, Palette.Gilt.Mid, Palette.Gilt.Dark);
            g.Fill(Shape.Oval(x - 4, y - 5, 4, 3), SKColors.White.WithAlpha(170));
        }
    }

    static void Handle(Brush g, float x, float y)
    {
        // The ring comes before the plate, which then hides its top so that it seems to hang from
        // behind.
        g.Line(Shape.Oval(x, y + 62, 44, 50), Palette.Ink, 24);
        g.Line(Shape.Oval(x, y + 62, 44, 50), Palette.Gilt.Dark, 14);
        g.Line(Shape.Oval(x, y + 59, 44, 50), Palette.Gilt.Mid, 9);
        g.Fill(Shape.Oval(x, y + 4, 46, 46), Palette.Ink);
        g.FillV(Shape.Oval(x, y, 39, 39), Palette.Gilt.Light, Palette.Gilt.Mid, Palette.Gilt.Dark);
        g.FillV(Shape.Oval(x, y, 24, 24), Palette.Gilt.Dark, Palette.Gilt.Mid);
        g.Fill(Shape.Oval(x - 12, y - 16, 10, 7), SKColors.White.WithAlpha(150), 2);
    }
}
