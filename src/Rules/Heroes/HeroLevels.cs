using static Rules.Enums;

namespace Rules;

/// <summary>How far one hero has come.</summary>
/// <param name="Rank">A <see cref="RankType"/> by number.</param>
/// <param name="Ascension">Promotions past Grand Master IV, 0 to 7.</param>
/// <param name="MaxLevelBoost">Levels added to the cap after the last ascension.</param>
public readonly record struct HeroStanding(int Level, int Rank, int Ascension = 0, int MaxLevelBoost = 0)
{
    /// <summary>1 to 4 for the ranks above Grand Master, else 0.</summary>
    public int GrandMasterIndex =>
        Rank is > (int)RankType.GrandMaster and <= (int)RankType.GrandMaster4 ? Rank - (int)RankType.GrandMaster : 0;
}

/// <summary>The steps of a hero's growth: upgrades that open skills, tiers that raise stats, and the cap of each rank.</summary>
public static class HeroLevels
{
    /// <summary>Levels that an ascension adds to the cap.</summary>
    public const int ASCENSION_LVL_ADDS = 5;

    static readonly int[] upgrades = [20, 40, 60, 80, 100, 120, 140, 160, 180, 200, 220, 240, 250, 260, 270, 280];
    static readonly int[] tiers = [20, 40, 60, 80, 100, 120, 140, 160, 180, 200, 240];

    /// <summary>Where skills gain their steps and ooze is due.</summary>
    public static ReadOnlySpan<int> UpgradeLevels => upgrades;

    public static int GetTotalUpgrades(int lvl) => CountReached(upgrades, lvl);

    public static int GetTier(int lvl) => CountReached(tiers, lvl);

    /// <summary>Whether the level after this one is an upgrade. Above the last fixed one every fifth level counts.</summary>
    public static bool GetIsNextLevelTierUp(int lvl) => lvl + 1 > upgrades[^1] ? (lvl + 1) % 5 == 0 : upgrades.Contains(lvl + 1);

    public static int GetLevelCap(TuningDB tuning, HeroStanding hero) =>
        CapOfRank(tuning, hero.Rank) + ASCENSION_LVL_ADDS * hero.Ascension + hero.MaxLevelBoost;

    public static int CapOfRank(TuningDB tuning, int rank) => tuning.GetValue(TuningStats.Hero_LevelCapsByRank, rank);

    /// <summary>
    /// The level at which a hero fights. Some modes lift every hero to a common level, but none past its own cap and none
    /// below its own level.
    /// </summary>
    /// <param name="lifted">The common level; nothing where heroes fight as they are.</param>
    public static int GetAutoLevel(TuningDB tuning, HeroStanding hero, int? lifted) =>
        lifted is { } level ? Math.Max(hero.Level, Math.Min(GetLevelCap(tuning, hero), level)) : hero.Level;

    /// <summary>The common level of a player's heroes: the lowest of the six highest.</summary>
    public static int GetLiftedLevel(IEnumerable<int> levels) => levels.OrderDescending().Take(6).LastOrDefault();

    public static int CountReached(ReadOnlySpan<int> steps, int level)
    {
        var count = 0;
        foreach (var step in steps)
            if (step <= level)
                count++;
        return count;
    }

    /// <summary>The lowest rank whose cap allows this level; -1 above all caps.</summary>
    public static int RankForLevel(TuningDB tuning, int level) =>
        Array.FindIndex(tuning.GetArray(TuningStats.Hero_LevelCapsByRank), cap => cap >= level);
}
