/*
 * Paints the wall as one picture, from back to front. Jobs passes Draw to Pictures.Job; inside a
 * rounded clip Draw lays the planks, then for both rows three alcoves and the shelf beneath them,
 * and last the lanterns and arms. Later steps cover parts of earlier ones, so the order of the
 * calls shapes the result.
 */
using Forge.Build;
using Forge.Drawing;
using SkiaSharp;

namespace Forge.Interface;

/// <summary>The cabinet behind the six slots of a fighter's gear: lit alcoves on two shelves, with lanterns and arms between them.</summary>
sealed class GearWallMaker : IMaker
{
    const float Width = 696, Height = 330, Column = 224;

    /// <summary>The middles of the slots, as UI_HeroDetailsPopup_Gear places them.</summary>
    static readonly (float Y, Ramp Cloth)[] rows = [(Height / 2 - 80, Palette.Red), (Height / 2 + 70, Palette.Teal)];

    static readonly Ramp wood = Ramp.Of(0xE0A468, 0x9A5632, 0x4E2430);

    public IEnumerable<Job> Jobs() => [Pictures.Job("interface/gear wall", () => [new Picture("gear_wall", Width, Height, Draw)])];

    static void Draw(Brush g) => g.Clip(Shape.Round(0, 0, Width, Height, 16), () =>
    {
        g.FillV(Shape.Box(0, 0, Width, Height), wood.Dark, Brush.Mix(wood.Mid, wood.Dark, 0.4f), wood.Dark);
        for (var x = 12f; x < Width; x += 56) g.Line(x, 0, x, Height, Palette.Ink.WithAlpha(110), 3);
        foreach (var (y, cloth) in rows)
        {
            // With i from -1 to 1 the middles fall at x = 124, 348 and 572, which leaves the gaps
            // at 236 and 460 for the lanterns and arms.
            for (var i = -1; i <= 1; i++) Alcove(g, Width / 2 + i * Column, y, cloth);
            Shelf(g, y + 57);
        }
        foreach (var side in new[] { -1, 1 })
        {
            var x = Width / 2 + side * Column / 2;
            g.Line(x, 0, x, 50, Palette.Ink, 4);
            g.Lantern(x, 70, 0.66f);
            g.Icon(side < 0 ? "crossed-swords" : "shield", x, rows[1].Y - 4, 54, Palette.Gilt, 3);
        }
    });

    static void Alcove(Brush g, float x, float y, Ramp cloth)
    {
        // The rounded box runs 36 below the cut at y + 60, so the arch keeps round shoulders but
        // gets a square foot. That foot ends 3 under the shelf's top at y + 57, and the shelf,
        // drawn later, hides it.
        var arch = Shape.Round(x - 72, y - 64, 144, 160, 26).Op(Shape.Box(0, 0, Width, y + 60), SKPathOp.Intersect)!;
        g.Line(arch, Palette.Ink, 12);
        g.Line(arch, Palette.Gold, 6);
        g.FillV(arch, cloth.Dark, cloth.Mid, cloth.Light);
        g.Clip(arch, () => g.Rays(x, y, 140, 12, SKColors.White.WithAlpha(120), 0.12f));
    }

    static void Shelf(Brush g, float top)
    {
        var board = Shape.Box(0, top, Width, 30);
        g.Shadow(board, 4, 6, 0.5f);
        g.Line(board, Palette.Ink, 5);
        g.FillV(board, wood.Mid, wood.Dark);
        g.Fill(Shape.Box(0, top, Width, 3), wood.Light);
        foreach (var x in new[] { Width / 2 - Column / 2, Width / 2 + Column / 2 })
            g.FillV(Shape.Oval(x, top + 16, 4, 4), Palette.Gilt.Light, Palette.Gilt.Mid);
    }
}
