using Game.Store;

namespace Game.Stall;

/// <summary>Purchases with the globes of a street.</summary>
public static class GlobeShop
{
    /// <summary>Streets with a stall of the player's.</summary>
    public static int Streets => StoreManager.GetLastStallUnlockedIndex() / StallRules.StallsPerStage + 1;

    /// <summary>The street to shop in: one with goods that the player can pay, or else the one with the most globes.</summary>
    public static int BestStreet =>
        Enumerable.Range(0, Streets).OrderByDescending(CanBuy).ThenByDescending(static street => UserData.GetZoneDrops(street)).First();

    static bool CanBuy(int street) =>
        UI_StallPopup_Market
            .GetZoneShopItems(street)
            .Exists(item => !item.IsSoldOut && !IsLocked(item) && item.Cost <= UserData.GetZoneDrops(street));

    public static bool IsLocked(MarketItemData item) =>
        item.SlotIndex == ZoneShopRules.HardModeItem && !Statistics.Progress.HardMode.IsHardModeUnlocked;

    public static void Buy(int street, MarketItemData data)
    {
        PlayFabManager.BuyZoneShopItem(data.SlotIndex, street);
        MivvoHelper.ClaimAnyReward(data.Type, data.Amount, data.Index);
        UserData.ConsumeZoneDrops(street, data.Cost);
        UserData.CollectionData.CollectGlobeLocally(street, data.SlotIndex);
        Statistics.AddToStatisticsLocally(MivvoStats.Count_GlobePurchases, 1);
    }
}
