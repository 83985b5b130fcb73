using static Rules.Enums;

namespace Rules;

/// <summary>The record HallOfFame: a player's best position in each event by its name, and how often they have claimed each achievement.</summary>
public sealed class FameCounts() : Dictionary<string, int>(StringComparer.OrdinalIgnoreCase)
{
    public static readonly RecordKey<FameCounts> Key = new(UserDataType.HallOfFame);
}

/// <param name="counts">Changes are written into them.</param>
public class FameRecord(FameCounts counts, TuningDB tuning, int week)
{
    const string ACH_PREFIX = "_ach_";

    public IReadOnlyList<RankedEvent> Events { get; } = FameRules.EventsIn(tuning, week);

    /// <summary>Null for what is missing or negative.</summary>
    int? Read(string key) => counts.TryGetValue(key, out var value) && value >= 0 ? value : null;

    public int? GetPosition(HofEvents ranked) => Read(ranked.ToString());

    public int? GetTrophyTier(HofEvents ranked) => FameRules.TierOf(GetPosition(ranked), FameRules.trophyIndexes);

    public int? GetMedalTier(HofEvents ranked) => FameRules.TierOf(GetPosition(ranked), FameRules.medalIndexes);

    public int GetOrderNumber(HofEvents ranked) => GetPosition(ranked) ?? int.MaxValue;

    public int ChatBadge => Events.Max(ranked => FameRules.ChatBadgeOf(GetPosition(ranked.Event)));

    public void KeepBest(HofEvents ranked, int position) => counts[ranked.ToString()] = Math.Min(position, GetOrderNumber(ranked));

    // ---------- achievements ----------

    public int GetCollection(HofAchievements type) => Read(ACH_PREFIX + type) ?? 0;

    public int GetAchievementCurrent(HofAchievements type) => Events.Count(ranked => GetPosition(ranked.Event) < FameRules.LimitOf(type));

    /// <summary>A set asks for all events at once; the others ask for one more each time.</summary>
    public int GetAchievementRequirement(HofAchievements type) =>
        FameRules.IsSet(type) ? Events.Count : Math.Min(GetCollection(type) + 1, Events.Count);

    public int GetAchievementMaxCollections(HofAchievements type) => FameRules.IsSet(type) ? 1 : Events.Count;

    public bool IsAchievementFinished(HofAchievements type) => GetCollection(type) >= GetAchievementMaxCollections(type);

    public bool IsAchievementReady(HofAchievements type) =>
        !IsAchievementFinished(type) && GetAchievementCurrent(type) >= GetAchievementRequirement(type);

    public float GetAchievementPercentage(HofAchievements type) => GetAchievementCurrent(type) / (float)GetAchievementRequirement(type);

    public bool IsAnyReady => FameRules.Achievements.Any(IsAchievementReady);
    public int TotalCollections => FameRules.Achievements.Sum(GetCollection);
    public int CollectionsMax => FameRules.Achievements.Sum(GetAchievementMaxCollections);

    /// <summary>Counts one claim and returns its reward; null when it is not earned.</summary>
    public Reward? Collect(HofAchievements type)
    {
        if (!FameRules.Achievements.Contains(type) || !IsAchievementReady(type))
            return null;
        counts[ACH_PREFIX + type] = GetCollection(type) + 1;
        return FameRules.RewardOf(tuning, type);
    }
}
