using System.Text.Json.Nodes;
using Game.Stall;

namespace Game;

// The taps on the stalls go out together, the calls of their screens one by one.
public static partial class PlayFabManager
{
    /// <summary>So long the taps wait for more of their kind. They go ahead of any other call anyway.</summary>
    const float StallBatchSeconds = 1.5f;

    /// <summary>By stall: what was tapped since the last call.</summary>
    static JsonObject stallRequests = [];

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
        var (key, tap) = (storeData.TypeIndex.ToString(), collect ? "Collect" : "Open");
        // The batch knows only that there was a tap. A second run of the same stall needs a batch of its own, or it would not be paid.
        if (stallRequests[key]?[tap] is not null)
            CheckForStallAction();
        if (stallRequests.Count == 0)
            GeneralManager.Instance?.StartRoutine(SendSoon());
        if (stallRequests[key] is not JsonObject taps)
            stallRequests[key] = taps = [];
        taps[tap] = true;
        if (!collect)
            taps["OpenedAt"] = MivvoHelper.FormatDateTime(storeData.StartingTime);

        static IEnumerator SendSoon()
        {
            var batch = stallRequests;
            yield return Wait.RealSeconds(StallBatchSeconds);
            if (batch == stallRequests)
                CheckForStallAction();
        }
    }

    [Flush]
    public static void CheckForStallAction()
    {
        if (stallRequests.Count == 0)
            return;
        var batch = stallRequests;
        stallRequests = []; // first: every call asks here
        PlayFabController.CallFunction(PlayFabCalls.STALL_ACTION, new() { ["Data"] = batch.ToJsonString() });
    }

    [HoldsBatch]
    static bool AreStallsTapped() => stallRequests.Count > 0;

    [Reset]
    public static void ClearStalls() => stallRequests = [];

    public static void UpgradeStall(StallData storeData) =>
        PlayFabController.CallFunction(PlayFabCalls.STALL_UPGRADE, new() { ["Index"] = storeData.TypeIndex });

    public static void LevelUpStall(StallData storeData) =>
        PlayFabController.CallFunction(PlayFabCalls.STALL_UPGRADE, new() { ["Index"] = storeData.TypeIndex, [NAME] = "LevelUp" });

    public static void SaveStallSilverChoice(int stallIndex, bool isSilver) =>
        PlayFabController.CallFunction(PlayFabCalls.STALL_ACTION, new() { [NAME] = "stallSilver" + isSilver, [INDEX] = stallIndex });

    public static void BuyZoneShopItem(int slot, int zone) =>
        PlayFabController.CallFunction(PlayFabCalls.ZONESHOP_BUY, new() { [SLOT] = slot, [INDEX] = zone });
}
