using static Rules.Enums;

namespace Rules;

/// <summary>The weekly Donuts and the crate that they buy.</summary>
public static class FriendRules
{
    public const int MostSentRequests = 30,
        MostIdsInCall = 50,
        TopCrateLevel = 4;

    static readonly Currency[] crateSlots =
    [
        Currency.PokerChips,
        Currency.SummonScrolls,
        Currency.Orbs,
        Currency.ShardsHeroPurple,
        Currency.ShardsArtifactPurple,
    ];

    /// <summary>From 0. A crate draws among its slots up to this one.</summary>
    public static int CrateLevel(TuningDB tuning, int opened) =>
        Math.Min(TopCrateLevel, tuning.GetArray(TuningStats.Friends_CollectionsPerCrateUpgrade).Count(step => step <= opened));

    /// <summary>The number of opened crates at which the next level begins.</summary>
    public static int CratesForUpgrade(TuningDB tuning, int level) =>
        tuning.GetValue(TuningStats.Friends_CollectionsPerCrateUpgrade, level);

    public static int CratePrice(TuningDB tuning, int level) => tuning.GetValue(TuningStats.Friends_HeartsPerCrateCollect, level);

    public static Reward CrateReward(TuningDB tuning, int slot) =>
        new(crateSlots[Math.Clamp(slot, 0, TopCrateLevel)], tuning.GetValue(TuningStats.Friends_CrateRewards, slot));

    public static Reward[] WeeklyRewards(TuningDB tuning, int friends) =>
        [new(Currency.FriendBucks, friends), new(Currency.Gems, friends * tuning.GetValue(TuningStats.Friends_WeeklyGems, 0))];
}

public sealed class FriendsRecord
{
    public static readonly RecordKey<FriendsRecord> Key = new(UserDataType.FriendsData);

    /// <summary>The friends whose Donut waits to be claimed.</summary>
    public List<string> CollectionFriends { get; set; } = [];
}
