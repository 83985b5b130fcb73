/*
 * Pays out the surprise box and converts dragon shards. Both send their request to PlayFabManager
 * first, then change the local balances at once without waiting for an answer.
 */
using Game.Stall;

namespace Game.Bag;

/// <summary>Uses of the bag's items that need no roll.</summary>
public static class BagItems
{
    public static Reward? BoxPrize(int index) =>
        CurrencyBoxRules.Reward(TuningDB.Table, index, StoreManager.GetGoldPackage(false), Statistics.XpLevel);

    public static void OpenBox(IReadOnlyCollection<int> drawers)
    {
        PlayFabManager.ConsumeCurrencyBox([.. drawers]);
        Inventory.ChargeCurrency(Currency.CurrencyBox, 1);
        // A drawer whose prize is null pays nothing, though the box has been charged.
        foreach (var drawer in drawers)
            if (BoxPrize(drawer) is { } prize)
                MivvoHelper.ClaimAnyReward(prize);
    }

    public static void ConvertDragonShards(int bundles, int shards, int dust)
    {
        PlayFabManager.ConvertDragonDust(bundles);
        Inventory.ChargeCurrency(Currency.ShardsArtifactBlue, shards);
        Inventory.AddToCurrency(Currency.ArtifactDust, dust);
    }
}
