/*
 * Carries out what using a bag item costs and brings. Opening boxes, converting shards and paying
 * for rolls each send a PlayFabManager request and then change the local balance without waiting
 * for an answer. The Grant methods only add what was rolled, so they belong after UseShards. No
 * method here checks that the balance is sufficient; callers must do so first.
 */
using Game.Stall;

namespace Game.Bag;

/// <summary>Pays and grants the uses of the bag's items.</summary>
public static class BagItems
{
    /// <summary>
    /// The prize follows from the drawer, the gold package and the XP level, so the same drawer can
    /// bring something else at another level.
    /// </summary>
    public static Reward? BoxPrize(int index) =>
        CurrencyBoxRules.Reward(TuningDB.Table, index, StoreManager.GetGoldPackage(false), Statistics.XpLevel);

    /// <summary>
    /// One box is charged however many drawers are passed. A drawer whose prize is null is skipped.
    /// </summary>
    public static void OpenBox(IReadOnlyCollection<int> drawers)
    {
        PlayFabManager.ConsumeCurrencyBox([.. drawers]);
        Inventory.ChargeCurrency(Currency.CurrencyBox, 1);
        foreach (var drawer in drawers)
            if (BoxPrize(drawer) is { } prize)
                MivvoHelper.ClaimAnyReward(prize);
    }

    /// <summary>What converting all whole bundles of blue dragon shards takes and gives.</summary>
    public static (int Bundles, int Shards, int Dust) DustOffer()
    {
        var cost = MivvoHelper.GetShardCost(Currency.ShardsArtifactBlue);
        // Whole-number division drops the remainder: at a cost of 100, 250 shards make 2 bundles,
        // take 200 and leave 50. Below the cost all three results are 0.
        var bundles = Inventory.GetCurrency(Currency.ShardsArtifactBlue) / cost;
        return (bundles, bundles * cost, bundles * ArtifactRules.GetDustPerBundle(TuningDB.Table));
    }

    public static void ConvertDragonShards()
    {
        // The offer is worked out once, before the charge, so that request, charge and gain agree.
        // Asked again afterwards, it would find fewer shards.
        var (bundles, shards, dust) = DustOffer();
        PlayFabManager.ConvertDragonDust(bundles);
        Inventory.ChargeCurrency(Currency.ShardsArtifactBlue, shards);
        Inventory.AddToCurrency(Currency.ArtifactDust, dust);
    }

    /// <summary>Pays for a number of rolls. What they bring is granted by one of the three methods below.</summary>
    public static void UseShards(object type, int attempts, int keyIndex, MivvoRolls rolls)
    {
        PlayFabManager.SummonShardsServerly(type, attempts, keyIndex);
        UserData.ConsumeShardsLocally(type, attempts, keyIndex);
        if (rolls is MivvoRolls.ArtifactsPurple or MivvoRolls.ArtifactsUltra)
            Statistics.AddToStatisticsLocally(MivvoStats.Count_ArtifactSpawnPurple, attempts);
    }

    public static void GrantMaterials(Dictionary<int, int> counts) =>
        UserData.AddMaterialsLocally(counts.Select(static count => KeyValuePair.Create((MaterialType)count.Key, count.Value)));

    /// <summary>
    /// Returns the objects it stored, so that the caller can display those same pendants.
    /// </summary>
    public static List<PendantData> GrantPendants(List<int> kinds)
    {
        var pendants = kinds.ConvertAll(static kind => new PendantData(kind));
        UserData.CharmsData.GrantPendantsLocally(pendants);
        return pendants;
    }

    public static List<ArtifactData> GrantDragons(List<int> kinds)
    {
        var dragons = kinds.ConvertAll(static kind => new ArtifactData(kind));
        UserData.Artifacts.GrantArtifactsLocally(dragons);
        return dragons;
    }
}
