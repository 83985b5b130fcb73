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
        stallTaps.Add((storeData.TypeIndex, collect, storeData.StartingTime));
    }

    public static void CheckForStallAction() => stallTaps.Flush();

    static void SendStallTaps(List<(int Stall, bool Collect, DateTime OpenedAt)> taps)
    {
        var byStall = new Dictionary<int, StallTaps>();
        foreach (var (stall, collect, openedAt) in taps)
        {
            var tapped = byStall[stall] = byStall.GetValueOrDefault(stall) ?? new();
            if (collect)
                tapped.Collect++;
            else
                (tapped.Open, tapped.OpenedAt) = (tapped.Open + 1, openedAt);
        }
        Send(new StallTapsCall(StallTaps.Write(byStall)));
    }

    public static void UpgradeStall(StallData storeData) => Send(new UpgradeStallCall(storeData.TypeIndex));

    public static void LevelUpStall(StallData storeData) => Send(new LevelUpStallCall(storeData.TypeIndex));

    public static void SaveStallSilverChoice(int stallIndex, bool isSilver) =>
        Send(isSilver ? new StallSilverCall(stallIndex) : new StallGoldCall(stallIndex));

    public static void BuyZoneShopItem(int slot, int zone) => Send(new ZoneShopBuyCall(slot, zone));
}
