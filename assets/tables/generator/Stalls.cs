namespace Tables.Generator;

/// <summary>What each stall needs for its next star, in building materials.</summary>
public static class Stalls
{
    public static readonly string[] Names =
    [
        "Nunchucks",
        "Pipe",
        "Knife",
        "Sai",
        "Knuckles",
        "Shuriken",
        "Katana",
        "Bomb",
        "Kunai",
        "Claw",
        "Bow",
        "Tomahawk",
        "Spear",
        "Dart",
        "Haladie",
        "CobraStaff",
        "Khopesh",
        "FanAxe",
        "Katar",
        "Kusarigama",
    ];

    // Common, fine and rare, five each, in the order of MaterialType.
    public static readonly string[] Materials =
    [
        "WoodBlock",
        "SteelBeam",
        "Screw",
        "Hammer",
        "Brick",
        "Nail",
        "Cement",
        "Shovel",
        "Ladder",
        "Pipe",
        "RedPaint",
        "Hardhat",
        "ElectricScrewDriver",
        "Bulldozer",
        "Chainsaw",
    ];

    /// <summary>A common material always, a fine one from the third star on, a rare one from the fourth: about as they are drawn. The last stage asks for twice as much.</summary>
    public static IEnumerable<string> All() =>
        Names.Select(
            (name, stall) =>
            {
                var cells = new int[Materials.Length, 6];
                var more = 1 + stall / 15;
                for (var star = 0; star < 6; star++)
                {
                    cells[(stall + star) % 5, star] = Math.Max(star + 1, 2) * more;
                    if (star == 0)
                        cells[(stall + 2) % 5, star] = more;
                    else
                        cells[5 + (stall + star + 2) % 5, star] = star * more;
                    if (star >= 2)
                        cells[10 + (stall + star) % 5, star] = (star - 1) * more;
                }
                return string.Join(",", [name, .. Enumerable.Range(0, Materials.Length).Select(material => Cell(cells, material))]);
            }
        );

    static string Cell(int[,] cells, int material)
    {
        int[] stars = [.. Enumerable.Range(0, 6).Select(star => cells[material, star])];
        return stars.Any(amount => amount > 0) ? string.Join("-", stars) : "";
    }
}
