/*
 * Holds the rules for collecting the weekly Donuts and spending them on a crate. The count of
 * opened crates gives the crate level, and the level gives the price, the picture and the number
 * of crates needed for the upgrade. CollectWeekly and Open change the local state at once and send
 * a call to the backend.
 */
namespace Game.Friends;

/// <summary>The weekly Donuts, and the crate that they open.</summary>
public static class FriendCrate
{
    /// <summary>The friends whose Donut waits.</summary>
    public static List<string> CollectedHearts => UserData.Read(FriendsRecord.Key).CollectionFriends;

    public static int CrateProgress => Statistics.GetValue(MivvoStats.Count_FriendCratesCollected);
    public static int CrateLevel => FriendRules.CrateLevel(TuningDB.Table, CrateProgress);
    public static int CrateUpgradeRequirement => FriendRules.CratesForUpgrade(TuningDB.Table, CrateLevel);
    public static int FriendBucks => Inventory.GetCurrency(Currency.FriendBucks);
    public static int FriendBucksReq => FriendRules.CratePrice(TuningDB.Table, CrateLevel);
    public static bool IsCrateReady => FriendBucks >= FriendBucksReq;
    /// <summary>
    /// True while there is something to collect or enough Donuts for a crate; it does not look at
    /// whether the next roll has arrived.
    /// </summary>
    public static bool WantsPlayer => IsCrateReady || CollectedHearts.Count > 0;
    public static string Picture => $"friend_crate_{CrateLevel}";

    public static bool CollectWeekly()
    {
        // The number of friends is taken here, before the list is cleared below, because the
        // reward depends on it.
        if (CollectedHearts.Count is not (> 0 and var friends))
            return false;
        MivvoHelper.ClaimRewards(FriendRules.WeeklyRewards(TuningDB.Table, friends));
        UserData.Change(FriendsRecord.Key, static record => record.CollectionFriends.Clear());
        PlayFabManager.CollectFriendWeekly();
        return true;
    }

    /// <returns>The slot that was won; null without the Donuts, or until the backend has sent the next roll.</returns>
    public static int? Open()
    {
        // A negative roll means that none is waiting. Open sets it to -1 at its end, so a second
        // crate cannot be opened until a new roll is stored.
        if (!IsCrateReady || Statistics.FriendCrateRoll < 0)
            return null;
        // The roll is capped by the crate level, so a locked slot is never won: a roll of 5 at
        // level 2 gives slot 2.
        var slot = Math.Min(Statistics.FriendCrateRoll, CrateLevel);
        Inventory.ChargeCurrency(Currency.FriendBucks, FriendBucksReq);
        MivvoHelper.ClaimAnyReward(FriendRules.CrateReward(TuningDB.Table, slot));
        // This must come before the count goes up, since the call reads CrateLevel and
        // CrateProgress as it is made, and the extra crate could change both.
        PlayFabManager.OpenFriendCrate();
        Statistics.AddToStatisticsLocally(MivvoStats.Count_FriendCratesCollected, 1);
        Statistics.SetValueLocally(MivvoStats.FriendCrateRoll, -1);
        return slot;
    }

    /// <summary>Shows the Donuts that the player has towards the next crate.</summary>
    internal static void ShowDonuts(this Bar bar)
    {
        bar.Paint(IsCrateReady ? Style.Amber : Style.Pink);
        // The cast avoids whole-number division: 30 of 40 Donuts gives 0.75, not 0.
        bar.Run(FriendBucks / (float)FriendBucksReq);
        bar.Text!.Text = $"{Kit.Amount(FriendBucks)}/{FriendBucksReq}";
    }
}
