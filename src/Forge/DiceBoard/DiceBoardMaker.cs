/*
 * Paints the pictures for a dice board: a lagoon backdrop, an island, a cave, and a set of diamond
 * tiles that differ only in name and colours. Jobs lists them all in one job, each with its name,
 * its size and the method that paints it. Cell and Diamond hold the slanted grid: Cell turns board
 * coordinates into a point on the island picture, and Diamond gives the outline of one cell or of
 * a larger field. Within each painter later calls cover earlier ones, so the order of the calls is
 * the order of depth.
 */
using Forge.Build;
using Forge.Drawing;
using Forge.World;
using SkiaSharp;

namespace Forge.DiceBoard;

/// <summary>The dice board: its lagoon, its island, and the tiles that the game lays on it.</summary>
sealed class DiceBoardMaker : IMaker
{
    /// <summary>Half a cell's width and height. The game's DiceIsland places the tiles by the same numbers.</summary>
    const float Across = 49, Up = 39;

    /// <summary>
    /// The height of the centre cell (3, 3) on the island picture. That picture is 2 * Middle = 800
    /// high, so the cell lies halfway down.
    /// </summary>
    const float Middle = 400;

    public IEnumerable<Job> Jobs()
    {
        // A faction's tile name takes the set's name with its first letter raised, so a set called
        // "jade" would give "monopoly_tile_Jade". An empty set name would fail on Name[0].
        yield return Pictures.Job("diceboard/island", () =>
        [
            new("dice_lagoon", 750, 1334, Lagoon) { Density = 1.3f },
            new("dice_island", 750, 2 * Middle, Island),
            new("dice_cave", 110, 92, Cave),
            Tile("monopoly_star_tile", Palette.Pink),
            Tile("monopoly_questionmark_tile", Palette.Lacquer),
            Tile("monopoly_neutral_tile", Ramp.Of(0xC8906A, 0x94603E, 0x54301E)),
            .. Palette.Factions.Select(set => Tile("monopoly_tile_" + char.ToUpperInvariant(set.Name[0]) + set.Name[1..], set.Ramp)),
            new("dice_tile_light", 2 * Across, 2 * Up, g => g.Fill(Diamond(Across, Up, 0.86f), SKColors.White, 5)),
        ]);
    }

    /// <summary>
    /// Both coordinates climb the picture, x to the right and y to the left. Cell (3, 3) is at
    /// (375, 400), (0, 0) at (375, 634) and (6, 0) at (669, 400).
    /// </summary>
    static SKPoint Cell(float x, float y) => new(375 + (x - y) * Across, Middle - (x + y - 6) * Up);

    static SKPath Diamond(float x, float y, float size) =>
        Shape.Poly(x - Across * size, y, x, y - Up * size, x + Across * size, y, x, y + Up * size);

    /// <summary>
    /// The sides reach down to 39 + 36.27 + 11 = 86.27, and the ink adds 3, while the picture is
    /// only 78 high. The margin has to hold that overhang, so raise it together with thick.
    /// </summary>
    static Picture Tile(string name, Ramp k) => new(name, 2 * Across, 2 * Up, g =>
    {
        const float size = 0.93f, thick = 11, w = Across * size, h = Up * size;
        var top = Diamond(Across, Up, size);
        var left = Shape.Poly(Across - w, Up, Across, Up + h, Across, Up + h + thick, Across - w, Up + thick);
        var right = Shape.Poly(Across + w, Up, Across, Up + h, Across, Up + h + thick, Across + w, Up + thick);
        // The ink goes under all three faces first; the fills then hide its inner half and leave a
        // rim of 3 outside.
        foreach (var side in new[] { left, right, top }) g.Line(side, Palette.Ink, 6);
        g.FillV(left, k.Mid, k.Dark);
        g.FillV(right, k.Dark, Brush.Mix(k.Dark, Palette.Ink, 0.3f));
        g.FillLine(top, 0.5f, 1, k.Light, k.Mid, k.Mid);
        g.Line(Diamond(Across, Up, 0.74f), SKColors.White.WithAlpha(110), 2.5f);
    }) { Margin = new(4, 4, 4, 16) };

    static void Lagoon(Brush g)
    {
        const float horizon = 420;
        // The fixed seed gives the same lagoon on every run. Adding or reordering a NextSingle
        // call changes all the lines after it.
        var random = new Random(4);
        // The sky runs one unit below the horizon, under the water, so that no seam shows between
        // them.
        g.FillV(Shape.Box(0, 0, 750, horizon + 1), Brush.Hex(0x2A1A6E), Brush.Hex(0x8A3C9A), Brush.Hex(0xF07C74), Brush.Hex(0xFFC878));
        g.Glow(610, horizon - 14, 260, Brush.Hex(0xFFD080), 0.9f);
        g.Fill(Shape.Oval(610, horizon - 14, 46, 46), Brush.Hex(0xFFF2C8));
        g.Fill(Shape.Svg("M-10,422 Q40,370 96,398 Q150,350 220,406 Q260,394 310,422 Z M660,422 Q710,380 760,396 V422 Z"), Brush.Hex(0x7A3E8E));
        g.FillV(Shape.Box(0, horizon, 750, 1334 - horizon), Brush.Hex(0xE88A8A), Brush.Hex(0x4A8CB8), Brush.Hex(0x1A7CA0), Brush.Hex(0x14588C), Brush.Hex(0x16306E), Brush.Hex(0x1A1850));
        g.Glow(375, 780, 520, Brush.Hex(0x40E8D0), 0.55f, 380);
        for (var i = 0; i < 190; i++)
        {
            var far = random.NextSingle();
            var isGlint = i < 50;
            // Squaring crowds the lines towards the horizon: far = 0.5 puts a ripple at 425 + 0.25
            // * 900 = 650. A larger far is nearer to the viewer, hence the longer and thicker
            // lines. The first 50 are glints, kept in a column below the sun.
            var y = horizon + 5 + far * far * (isGlint ? 230 : 900);
            var x = isGlint ? 590 + (random.NextSingle() - 0.5f) * (70 + 170 * far) : random.NextSingle() * 790 - 40;
            var colour = isGlint ? Brush.Hex(0xFFE8B0, 0.7f - 0.5f * far) : Brush.Hex(0xB8F0FF, 0.08f + 0.16f * random.NextSingle());
            g.Line(x, y, x + 12 + 50 * far * random.NextSingle(), y, colour, 1.5f + 2 * far);
        }
    }

    static void Island(Brush g)
    {
        var m = new Miniature(g, 41);
        var jungle = Ramp.Of(0x3C9C70, 0x227860, 0x124A50);
        m.Land(Miniature.Coast(22, 222, 70, 172, 170, 160, 232, 190, 170, 240, 80, 256), 18, Miniature.Basalt, Miniature.Basalt, true);
        m.Volcano(126, 214, 0.86f);
        m.Palm(40, 236, 0.8f);
        m.Land(Miniature.Coast(560, 200, 610, 172, 690, 182, 722, 216, 660, 240, 596, 230), 18, Miniature.Sand, Miniature.Rock, true);
        m.Palm(596, 204, 0.9f);
        m.Hut(650, 206, 0.85f, Palette.Amber);
        m.Lamp(700, 220, 0.8f);

        m.Land(Miniature.Coast(375, 92, 450, 136, 570, 240, 690, 336, 738, 400, 690, 466, 570, 562, 450, 660, 375, 702, 300, 660, 180, 562, 60, 466, 12, 400, 60, 336, 180, 240, 300, 136),
            36, Miniature.Sand, Miniature.Rock, true);
        m.Land(Diamond(375, Middle + 4, 6.5f), 0, jungle, jungle);
        m.Palm(300, 168, 1.1f);
        m.Palm(440, 168, 1);

        // The tiles cover what is painted here, so only low things stand right before them.
        Pond(g, Cell(3, 3), 50);
        Pond(g, Cell(3, 0.6f), 30);
        // Listed from the back to the front, by falling x + y, so that a nearer tree overlaps a
        // farther one.
        foreach (var (x, y, ramp) in new[] { (5f, 4.6f, Miniature.Blossom), (3, 5.7f, Miniature.Leaves), (5, 1.3f, Miniature.Leaves), (1, 4.6f, Miniature.Blossom), (1, 1.2f, Miniature.Leaves) })
            m.Tree(Cell(x, y).X, Cell(x, y).Y + 24, 0.74f, ramp);
        m.Pyramid(Cell(4.6f, 3).X, Cell(4.6f, 3).Y + 14, 0.5f, Ramp.Of(0xF0E8B8, 0xB8B080, 0x5E6458), 3);
        m.Hut(Cell(1.3f, 3).X, Cell(1.3f, 3).Y + 18, 0.74f, Palette.Vermilion);
        foreach (var (x, y) in new[] { (38f, 580f), (716f, 570f), (686f, 592f) }) m.Stone(x, y, 0.9f);
    }

    static void Pond(Brush g, SKPoint at, float width)
    {
        var water = Shape.Oval(at.X, at.Y + 8, width, width * 0.5f);
        g.Line(water, Palette.Ink, 6);
        g.FillV(water, Brush.Hex(0xA8F0F8), Brush.Hex(0x3C9CE0));
        // Three short waves step down to the right. For a width of 50 each is 18 long and they lie
        // 10 apart, well inside the oval.
        for (var i = -1; i <= 1; i++)
            g.Line(at.X + (i - 0.6f) * width * 0.3f, at.Y + 8 + i * width * 0.2f, at.X + (i + 0.6f) * width * 0.3f, at.Y + 8 + i * width * 0.2f, SKColors.White.WithAlpha(170), 2.5f);
    }

    static void Cave(Brush g)
    {
        var rock = Shape.Svg("M6,76 L12,44 L30,18 L56,5 L82,16 L99,46 L104,76 Q55,98 6,76 Z");
        g.Line(rock, Palette.Ink, 7);
        g.FillLine(rock, 0.7f, 1, Miniature.Rock.Light, Miniature.Rock.Mid, Miniature.Rock.Dark);
        g.Fill(Shape.Poly(30, 18, 56, 5, 62, 22, 36, 34, 12, 44), SKColors.White.WithAlpha(60));
        var mouth = Shape.Svg("M30,84 Q28,34 55,32 Q82,34 80,84 Q55,90 30,84 Z");
        g.Line(mouth, Palette.Ink, 5);
        // Dark at the top and amber at the foot, so the light seems to come from the ground behind
        // the diamond.
        g.FillV(mouth, Palette.Ink, Brush.Hex(0x8A2A58), Brush.Hex(0xFFB040));
        g.Icon("cut-diamond", 55, 64, 30, Palette.Pink, 2.5f);
    }
}
