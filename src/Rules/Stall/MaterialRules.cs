using static Rules.Enums;

namespace Rules;

/// <summary>
/// Building materials are drawn in sets, each of which holds one of the last tier and as many of the others as its odds say. A round of
/// sets holds every material of a tier equally often. The first stars of a stall cost one set each.
/// </summary>
public static class MaterialRules
{
    /// <summary>What the player has, by the number of the <see cref="MaterialType"/>.</summary>
    public static readonly RecordKey<Dictionary<int, int>> Key = new(UserDataType.Materials);

    /// <summary>The distance between two materials of one tier in the same set.</summary>
    const int Step = 2;

    /// <summary>The sets of a round.</summary>
    public static int Sets(TuningDB tuning) => SummonOdds.MaterialTiers(tuning)[^1];

    public static int[] Set(TuningDB tuning, int set)
    {
        var tiers = SummonOdds.MaterialTiers(tuning);
        var last = tiers.Length - 1;
        var size = 100 / SummonOdds.PurpleMaterialOdds(tuning);
        return [.. Enumerable.Range(0, size - 1).Select(place => Material(place % last, set + Step * (place / last))), Material(last, set)];

        int Material(int tier, int place) => tiers[..tier].Sum() + place % tiers[tier];
    }
}
