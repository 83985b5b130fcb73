using static Rules.Enums;

namespace Rules;

/// <summary>
/// The temple counts the ascensions of each faction. The count opens three perks (A, B, C) of five levels, and a hero that stands
/// on a lock point waits until its faction has the first level of that perk.
/// </summary>
public static class TempleRules
{
    public const int ASCENSION_LENG = 5,
        ASCENSION_CAP = 7,
        PerkCount = 3;

    static readonly int[] ascensionLocks = [1, 3, 5];

    static readonly int[][] ascReqs =
    [
        [3, 6, 12, 21, 36],
        [9, 15, 24, 30, 42],
        [18, 27, 33, 39, 45],
    ];

    // There are fewer heroes of Purple and White, which count together.
    static readonly int[][] ascReqsPorW =
    [
        [1, 2, 6, 10, 22],
        [4, 8, 14, 18, 26],
        [12, 16, 20, 24, 28],
    ];

    public static bool IsOpen(IEnumerable<int> ranks) => ranks.Any(rank => rank >= (int)RankType.GrandMaster4);

    public static int GetPerkRequirement(int index, int level, bool pOrW) => GetRequirements(pOrW)[index][level];

    /// <summary>The level of a perk after this number of ascensions, 0 to 5.</summary>
    public static int GetPerkLevel(int index, int unlocks, bool pOrW) => HeroLevels.CountReached(GetRequirements(pOrW)[index], unlocks);

    /// <summary>The perk whose lock the hero stands on, or -1.</summary>
    public static int GetPerkArrayIndex(int ascension) => Array.IndexOf(ascensionLocks, ascension);

    /// <summary>The ascensions of all owned heroes of a faction.</summary>
    public static int GetPerkUnlocks(ColorType faction, IEnumerable<(ColorType Faction, int Ascension)> owned) =>
        owned.Where(hero => StringX.IsOfFactionType(hero.Faction, faction)).Sum(hero => hero.Ascension);

    /// <summary>Whether the hero must wait for its faction before it can be promoted further.</summary>
    public static bool IsAscensionPerkLocked(int ascension, int unlocks, bool pOrW) =>
        GetPerkArrayIndex(ascension) is var index and >= 0 && unlocks < GetPerkRequirement(index, 0, pOrW);

    /// <summary>The next perk level that the faction can reach: perk, level (from 0) and count; nothing when all are reached.</summary>
    public static (int Index, int Level, int Requirement)? GetNextPerk(int unlocks, bool pOrW)
    {
        (int Index, int Level, int Requirement)? next = null;
        var requirements = GetRequirements(pOrW);
        for (var index = 0; index < requirements.Length; index++)
            if (
                GetPerkLevel(index, unlocks, pOrW) is var level and < ASCENSION_LENG
                && (next is null || requirements[index][level] < next.Value.Requirement)
            )
                next = (index, level, requirements[index][level]);
        return next;
    }

    static int[][] GetRequirements(bool pOrW) => pOrW ? ascReqsPorW : ascReqs;
}
