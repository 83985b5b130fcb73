/*
 * Sends the purchase to the backend, then mirrors it locally without looking at an answer: the
 * reward is given, the globes are taken, the slot is marked as collected and the purchase counted.
 */
using Game.Store;

namespace Game.Stall;

/// <summary>Purchases with the globes of a street.</summary>
public static class GlobeShop
{
    public static void Buy(int street, MarketItemData data)
    {
        PlayFabManager.BuyZoneShopItem(data.SlotIndex, street);
        MivvoHelper.ClaimAnyReward(data.Type, data.Amount, data.Index);
        UserData.ConsumeZoneDrops(street, data.Cost);
        UserData.CollectionData.CollectGlobeLocally(street, data.SlotIndex);
        Statistics.AddToStatisticsLocally(MivvoStats.Count_GlobePurchases, 1);
    }
}
