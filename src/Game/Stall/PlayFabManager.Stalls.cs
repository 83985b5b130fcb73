/*
 * Sends what the player does at the stalls to the backend through PlayFabController.CallFunction.
 * Opening and collecting go through AddStallAction into the stallTaps batch, which SendStallTaps
 * turns into a single STALL_ACTION call. Upgrades, level-ups, the silver choice and zone shop
 * purchases call directly and do not flush the batch, so a caller that needs waiting taps to go
 * first has to use CheckForStallAction.
 */
using System.Text.Json.Nodes;
using Game.Stall;

namespace Game;

// The taps on the stalls go out together, the calls of their screens one by one.
public static partial class PlayFabManager
{
    static readonly Batch<(int Stall, bool Collect, DateTime OpenedAt)> stallTaps = new(SendStallTaps) { Delay = 1.5f };

    public static void OpenStall(StallData storeData)
    {
        AddStallAction(storeData, false);
        Statistics.AddToStatisticsLocally(MivvoStats.Count_ShopOpenings, 1);
    }

    public static void CollectStall(StallData storeData)
    {
        AddStallAction(storeData, true);
        Statistics.AddToStatisticsLocally(MivvoStats.Count_ShopCollections, 1);
    }

    public static void AddStallAction(StallData storeData, bool collect)
    {
        // The call says only that there was a tap. A second run of the same stall needs a call of its own, or it would not be paid.
        if (stallTaps.Items.Any(tap => tap.Stall == storeData.TypeIndex && tap.Collect == collect))
            stallTaps.Flush();
        // StartingTime is copied at the tap, so a later change to the stall does not alter the
        // time that is sent.
        stallTaps.Add((storeData.TypeIndex, collect, storeData.StartingTime));
    }

    public static void CheckForStallAction() => stallTaps.Flush();

    static void SendStallTaps(List<(int Stall, bool Collect, DateTime OpenedAt)> taps)
    {
        var data = new JsonObject();
        foreach (var (stall, collect, openedAt) in taps)
        {
            // Both taps of a stall share one entry under its index: collecting and opening stall 3
            // gives "3" with Collect, Open and OpenedAt.
            var entry = data[stall.ToString()] ??= new JsonObject();
            entry[collect ? "Collect" : "Open"] = true;
            if (!collect)
                entry["OpenedAt"] = MivvoHelper.FormatDateTime(openedAt);
        }
        PlayFabController.CallFunction(PlayFabCalls.STALL_ACTION, new() { ["Data"] = data.ToJsonString() });
    }

    public static void UpgradeStall(StallData storeData) =>
        PlayFabController.CallFunction(PlayFabCalls.STALL_UPGRADE, new() { ["Index"] = storeData.TypeIndex });

    public static void LevelUpStall(StallData storeData) =>
        PlayFabController.CallFunction(PlayFabCalls.STALL_UPGRADE, new() { ["Index"] = storeData.TypeIndex, [NAME] = "LevelUp" });

    /// <summary>
    /// The choice is part of the name: true gives "stallSilverTrue", false "stallSilverFalse".
    /// </summary>
    public static void SaveStallSilverChoice(int stallIndex, bool isSilver) =>
        PlayFabController.CallFunction(PlayFabCalls.STALL_ACTION, new() { [NAME] = "stallSilver" + isSilver, [INDEX] = stallIndex });

    public static void BuyZoneShopItem(int slot, int zone) =>
        PlayFabController.CallFunction(PlayFabCalls.ZONESHOP_BUY, new() { [SLOT] = slot, [INDEX] = zone });
}
