using System.Diagnostics.CodeAnalysis;

namespace Game;

/// <summary>
/// One artifact of the player, which players see as a dragon. Its one level counts the stars first and the merges after; in
/// each team another hero may hold it.
/// </summary>
public sealed partial class ArtifactData
{
    /// <summary>Empty while the backend has not confirmed it.</summary>
    public string? Id;
    public int level;

    /// <summary>What kind it is. Missing when the table does not know it: see <see cref="Exists"/>.</summary>
    [AllowNull]
    public ArtifactDataRaw raw;

    /// <summary>By team key the hero that holds it; nobody where the value is missing.</summary>
    public Dictionary<string, string?> Owners = [];

    /// <summary>An owner changed here, and the backend does not know it yet.</summary>
    bool hasChanged;

    /// <summary>A preview of the next merge.</summary>
    public bool IsFakeNextMerge;

    public ArtifactData() { }

    /// <summary>A copy for previews. Both share their owners.</summary>
    public ArtifactData(ArtifactData other) => (raw, level, Id, Owners) = (other.raw, other.level, other.Id, other.Owners);

    public ArtifactData(int index)
    {
        raw = ArtifactDB.GetArtiRaw(index);
        if (raw is null)
            Core.LogError("There is no artifact {0}.", index);
    }

    public ArtifactData(ArtifactRecord stored) =>
        (Id, raw, level, Owners) = (stored.Id, ArtifactDB.GetArtiRaw(stored.Index), stored.Level, stored.Owners!);

    /// <summary>There is an artifact, and the table knows its kind.</summary>
    public static bool Exists([NotNullWhen(true)] ArtifactData? artifact) => artifact?.raw is not null;

    public int Stars => ArtifactRules.GetStars(level);
    public int MergeIndex => ArtifactRules.GetMerges(level);
    public bool IsMerged => MergeIndex > 0;
    public bool IsFake => string.IsNullOrEmpty(Id);
    public bool IsPurple => raw.IsAtLeastPurple;
    public bool IsPurplePlus => raw.IsPurplePlus;
    public bool IsStarMaxed => Stars >= raw.MaxStars;
    public bool IsMaxed => ArtifactRules.IsMaxed(raw, level);

    public List<DisplayBattleStat> Stats => raw.GetStats(Stars, MergeIndex);

    public int UpgradeCostDust => ArtifactRules.GetUpgradeDust(TuningDB.Table, raw, level);
    public int UpgradeCostGold => ArtifactRules.GetUpgradeGold(TuningDB.Table, raw, level);
    public int DustValue => ArtifactRules.GetDustValue(TuningDB.Table, raw, level);

    public bool IsReadyToStarUp => Inventory.Gold >= UpgradeCostGold && UserData.Artifacts.IsReadyToUpgrade(this);

    /// <summary>Another one of its kind with all stars and no merge is there.</summary>
    public bool IsReadyToMergeUp =>
        UserData.Artifacts.All.Exists(other => other != this && other.raw == raw && other.level == ArtifactRules.STARS_MAX);
    public bool IsReadyToUpgrade => !IsMaxed && (IsStarMaxed ? IsReadyToMergeUp : IsReadyToStarUp);

    // Sort keys of the lists.
    public int TotalRankPoints => (Stars + MergeIndex) * 100 + raw.RankIndex * 10_000 + raw.Index;

    public string? GetOwner(string teamKey) => Owners.GetValueOrDefault(teamKey);

    public void ChangeOwnerIdLocally(string? id, string teamKey)
    {
        Owners[teamKey] = id;
        hasChanged = true;
        UserData.Artifacts.Moved.Add(this);
    }

    /// <summary>Whether an owner changed since the last call of this.</summary>
    public bool HasChanged()
    {
        var changed = hasChanged;
        hasChanged = false;
        return changed;
    }

    /// <summary>Whether a hero holds it in this team. An owner that is gone is forgotten.</summary>
    public bool HasOwner(string teamKey)
    {
        if (GetOwner(teamKey) is not { Length: > 0 } owner)
            return false;
        if (Inventory.Heroes.Exists(hero => hero.InstanceID == owner))
            return true;
        Owners[teamKey] = null;
        return false;
    }

    /// <summary>Whether a hero holds it in any team, also in one that the player is not looking at.</summary>
    public bool IsInUse =>
        Owners.Values.Any(static owner => !string.IsNullOrEmpty(owner) && Inventory.Heroes.Exists(hero => hero.InstanceID == owner));

    public void UpgradeMeLocally() => level++;

    /// <summary>Undoes the merges: each gives back an artifact with all stars, which the caller adds to what is shown.</summary>
    public List<ArtifactData> ResetMergeLocally()
    {
        var released = Enumerable
            .Range(0, MergeIndex)
            .Select(_ => new ArtifactData { raw = raw, level = ArtifactRules.STARS_MAX })
            .ToList();
        UserData.Artifacts.All.AddRange(released);
        level = ArtifactRules.STARS_MAX;
        return released;
    }

    /// <summary>How it would be one level higher.</summary>
    public ArtifactData GetNextLevelMofo() => new() { raw = raw, level = level + 1 };

    public void SetFakeMergeIndex(int index) => level = index + ArtifactRules.STARS_MAX;
}
