using static Rules.Enums;

namespace Rules;

/// <summary>An artifact's one level counts its stars first and its merges after: level 7 is five stars and two merges.</summary>
public static class ArtifactRules
{
    public const int STARS_MAX = 5;
    public const int MERGE_MAX = 3;

    /// <summary>The account level from which common shards can become essence.</summary>
    public const int EssenceLevel = 50;

    // Which of its three looks an artifact has, by rank and stars.
    static readonly int[][] looks =
    [
        [0, 1, 2],
        [0, 1, 1, 2],
        [0, 0, 1, 1, 2],
        [0, 0, 1, 1, 2, 2],
        [0, 0, 1, 1, 2, 2],
    ];

    public static int GetStars(int level) => Math.Min(level, STARS_MAX);

    public static int GetMerges(int level) => Math.Max(level - STARS_MAX, 0);

    public static bool IsMaxed(ArtifactDataRaw raw, int level) =>
        raw.IsPurplePlus ? GetMerges(level) >= MERGE_MAX : GetStars(level) >= raw.MaxStars;

    /// <summary>Dust for the next star.</summary>
    public static int GetUpgradeDust(TuningDB tuning, ArtifactDataRaw raw, int level) =>
        tuning.GetValue(raw.TuningStatDust, GetStars(level));

    /// <summary>Gold for the next star.</summary>
    public static int GetUpgradeGold(TuningDB tuning, ArtifactDataRaw raw, int level) =>
        tuning.GetValue(raw.TuningStatGold, GetStars(level));

    /// <summary>Dust that an unused artifact of this kind turns into.</summary>
    public static int GetBaseDust(TuningDB tuning, ArtifactDataRaw raw) =>
        tuning.GetValue(TuningStats.Artifacts_Dust_Values, raw.RankIndex);

    /// <summary>Dust that the artifact turns into: what its stars took, and its own.</summary>
    public static int GetDustValue(TuningDB tuning, ArtifactDataRaw raw, int level) =>
        tuning.GetArray(raw.TuningStatDust).Take(GetStars(level)).Sum() + GetBaseDust(tuning, raw);

    /// <summary>Dust for as many blue shards as one dragon costs: what an average blue dragon turns into.</summary>
    public static int GetDustPerBundle(TuningDB tuning)
    {
        var (dust, odds) = (tuning.GetArray(TuningStats.Artifacts_Dust_Values), tuning.GetArray(TuningStats.Artifacts_Odds));
        return (dust[0] * odds[0] + dust[1] * odds[1]) / (odds[0] + odds[1]);
    }

    /// <summary>The look at a count of stars, or nothing when the rank has no such star.</summary>
    public static int? GetLook(RankType rank, int stars) =>
        (int)rank < looks.Length && Math.Min(stars, STARS_MAX) is var star && star < looks[(int)rank].Length
            ? looks[(int)rank][star]
            : null;

    /// <summary>The weights of the lower and the higher of the two ranks that a shard can bring.</summary>
    public static int[] RankWeights(TuningDB tuning) => tuning.GetArray(TuningStats.Artifacts_Odds)[..2];
}
