namespace Game;

// Names and sprites.
public sealed partial class ArtifactData
{
    /// <summary>With the count of merges behind it, such as "Yamata S2".</summary>
    public string FullName => raw.LocName + (IsMerged ? $" [FFF200]S{MergeIndex}" : "");

    /// <summary>The look of its gem.</summary>
    public int GemType => raw.RankIndex + MergeIndex;

    public string Prefix => GetPrefix(Stars);
    public string NextPrefix => GetPrefix(Stars + 1);

    /// <summary>Begins the names of the frames at this count of stars.</summary>
    public string GetPrefix(int stars) => $"{raw._prefix}_{StarSufix(stars)}_idle_";

    public string StarSufix(int stars) => GetRankIndex(raw.RankType, stars).ToString("00");

    int GetRankIndex(RankType rank, int stars)
    {
        if (ArtifactRules.GetLook(rank, stars) is { } look)
            return look;
        Core.LogWarning("{0} has no look for rank {1} with {2} stars.", raw.LocName, rank, stars);
        return 0;
    }
}
