using static Rules.Enums;

namespace Rules;

/// <summary>What the stars of one stall cost.</summary>
public sealed class StallDataRaw
{
    const int FirstMaterial = 2,
        Stars = 6;

    internal StallDataRaw(TableRow row, int index)
    {
        Type = (WeaponType)index;
        Stage = (StageType)(index / StallRules.StallsPerStage);
        upgradeRecipe = new Dictionary<MaterialType, int>[Stars];
        for (var star = 0; star < Stars; star++)
            upgradeRecipe[star] = [];
        for (var column = FirstMaterial; column < row.Count; column++)
        {
            var amounts = row[column].Split('-', StringSplitOptions.RemoveEmptyEntries);
            for (var star = 0; star < Math.Min(amounts.Length, Stars); star++)
                if (!int.TryParse(amounts[star], out var amount))
                    throw row.Fault(column, $"'{amounts[star]}' in '{row[column]}' is not a whole number");
                else if (amount != 0)
                    upgradeRecipe[star][(MaterialType)(column - FirstMaterial)] = amount;
        }
    }

    public StageType Stage { get; }
    public WeaponType Type { get; }

    /// <summary>By star: entry 0 upgrades a stall that has one.</summary>
    public Dictionary<MaterialType, int>[] upgradeRecipe { get; }

    /// <summary>The materials for the next star. A stall without a star asks for the same as one with one.</summary>
    public IReadOnlyDictionary<MaterialType, int> GetUpgradeRecipe(int stars)
    {
        if (stars <= Stars)
            return upgradeRecipe[Math.Max(stars - 1, 0)];
        Core.LogAlways(LogKind.Warning, $"A stall with {stars} stars cannot be upgraded.");
        return new Dictionary<MaterialType, int>();
    }
}

/// <summary>The stalls of the street in their order, which is that of the weapons.</summary>
public sealed class StallTable
{
    public static StallTable Empty { get; } = new([]);

    StallTable(List<StallDataRaw> rows) => Rows = rows;

    public static StallTable Parse(string? text)
    {
        var lines = TableRow.Read("StallDB", text);
        return new([.. lines.Select((line, index) => new StallDataRaw(line, index))]);
    }

    public IReadOnlyList<StallDataRaw> Rows { get; }

    public StallDataRaw? Find(int index) => index >= 0 && index < Rows.Count ? Rows[index] : null;

    public StallDataRaw? Find(WeaponType type) => Find((int)type);
}
