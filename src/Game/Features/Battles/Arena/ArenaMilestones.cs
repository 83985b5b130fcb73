using static Game.UserData.CollectionData;

namespace Game.Arena;

/// <summary>The track that Arena Coins fill.</summary>
public static class ArenaMilestones
{
    static readonly Batch<int> attempts = new(PlayFabManager.CollectArenaMilestones);

    public static List<(int Coins, Reward Reward)> Track => ArenaRules.Milestones(TuningDB.Table);

    public static bool IsClaimed(int index) => IsCollected(CollectionType.ArenaMilestone, index);

    public static bool IsNotifiable => Track.Index().Any(static step => !IsClaimed(step.Index) && step.Item.Coins <= Inventory.ArenaCoins);

    /// <returns>It was the last one: the track has started again.</returns>
    public static bool Collect(int index)
    {
        var track = Track;
        AddCollectionLocally(CollectionType.ArenaMilestone, index); // before the reward, which refreshes the arena's badge
        MivvoHelper.ClaimAnyReward(track[index].Reward);
        attempts.Add(index);
        if (GetCollections(CollectionType.ArenaMilestone).Count < track.Count)
            return false;
        ClearCollectionLocally(CollectionType.ArenaMilestone);
        Inventory.ChargeCurrency(Currency.ArenaCoins, track[^1].Coins);
        return true;
    }
}
