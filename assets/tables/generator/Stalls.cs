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

    const int Hammer = 3,
        // A player reaches these in the first month.
        EarlyStalls = 15,
        StageSize = 5;

    public static IEnumerable<string> All() =>
        Names.Select(
            (name, stall) =>
            {
                var cells = new int[Materials.Length, 6];
                for (var star = 0; star < 6; star++)
                    foreach (var (material, amount) in Recipe(stall, star))
                        cells[material, star] = amount;
                return string.Join(",", [name, .. Enumerable.Range(0, Materials.Length).Select(material => Cell(cells, material))]);
            }
        );

    /// <summary>
    /// A player draws about ten materials a day, in sets of five (MaterialRules). A cheap star costs one such set, so that each day of
    /// the first month brings one. Each later star needs five hammers, which come in six days, so that each week brings one. The other
    /// materials are there by then, and the player chooses the stall. The last cheap stars take a hammer more each, so that stars are
    /// left for the year's last weeks.
    /// </summary>
    static IEnumerable<(int Material, int Amount)> Recipe(int stall, int star)
    {
        // Stalls that grow at the same time ask for different sets.
        var set = (4 * stall + star + 3 * (stall / StageSize)) % 5;
        if (star < 4 && stall < EarlyStalls || star == 4 && stall < StageSize)
        {
            var one = Set(set);
            var isLast = star == 3 && stall >= EarlyStalls - StageSize;
            return one.Select(material => (material, 1)).Append((Hammer, (one.Contains(Hammer) ? 1 : 0) + (isLast ? 1 : 0)));
        }
        var others = star == 4 && stall < EarlyStalls ? Math.Min(2 * stall - 8, 22) : 22;
        return [(set, others), (5 + set, others), (10 + set, others / 2), (Hammer, 5)];
    }

    /// <summary>Two common, two fine and one rare material.</summary>
    static int[] Set(int set) => [set, (set + 2) % 5, 5 + set, 5 + (set + 2) % 5, 10 + set];

    static string Cell(int[,] cells, int material)
    {
        int[] stars = [.. Enumerable.Range(0, 6).Select(star => cells[material, star])];
        return stars.Any(amount => amount > 0) ? string.Join("-", stars) : "";
    }
}
