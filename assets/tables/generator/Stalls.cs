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

    // Common, fine and rare materials for the second star to the seventh, about as they are drawn. The first four stars come day
    // by day in the first month; the others are spread over the year.
    static readonly int[][] Costs =
    [
        [1, 1, 0],
        [1, 1, 1],
        [1, 1, 1],
        [2, 2, 1],
        [28, 28, 18],
        [30, 30, 20],
    ];

    /// <summary>
    /// The cheap stars cost fifteen times as much in the last stage, which opens late. The dear ones cost less in the first stalls, so
    /// that no gap follows the cheap ones.
    /// </summary>
    static int Scaled(int amount, int stall, int star) =>
        star switch
        {
            4 => Math.Max(amount * Math.Min(stall * stall, 144) / 144, amount / 12),
            5 => amount * Math.Min(stall + 5, 12) / 12,
            _ => stall >= 15 ? amount * 15 : amount,
        };

    public static IEnumerable<string> All() =>
        Names.Select(
            (name, stall) =>
            {
                var cells = new int[Materials.Length, 6];
                for (var star = 0; star < 6; star++)
                {
                    cells[(stall + star) % 5, star] = Scaled(Costs[star][0], stall, star);
                    cells[5 + (stall + star + 2) % 5, star] = Scaled(Costs[star][1], stall, star);
                    cells[10 + (stall + star) % 5, star] = Scaled(Costs[star][2], stall, star);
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
