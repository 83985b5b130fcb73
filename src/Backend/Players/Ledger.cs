using static Rules.Enums;

namespace Backend;

/// <summary>What can be collected only once, by kind and number.</summary>
static class Ledger
{
    /// <summary>Notes the claim, or refuses the call when it was made before.</summary>
    public static void Collect(Player player, CollectionType kind, int index)
    {
        if (Has(player, kind, index))
            throw new Refusal("This was collected already.");
        Book(player).Add(kind, index);
    }

    static CollectionBook Book(Player player) => player.Records.Get(CollectionBook.Key);

    public static bool Has(Player player, CollectionType kind, int index) => Book(player).Of(kind).Contains(index);

    /// <summary>Pays milestones that are reached by holding coins. When all are collected, the round's coins are taken and it begins again.</summary>
    public static void CollectRound(
        Player player,
        CollectionType kind,
        Currency coins,
        IReadOnlyList<(int Needs, Reward Reward)> track,
        IEnumerable<int> indexes
    )
    {
        foreach (var index in indexes)
        {
            if (index < 0 || index >= track.Count || player.Wallet[coins] < track[index].Needs)
                throw new Refusal("This milestone has not been reached.");
            Collect(player, kind, index);
            player.Pay(track[index].Reward);
            if (Book(player).Of(kind).Count < track.Count)
                continue;
            Forget(player, kind);
            player.Charge(coins, track[^1].Needs);
        }
    }

    /// <summary>Notes a gift that comes once in a player's life, or refuses the call when it came already.</summary>
    public static void CollectOnce(Player player, CollectionType kind)
    {
        if (Book(player).Of(kind).Count > 0)
            throw new Refusal("This was collected already.");
        Collect(player, kind, player.Day);
    }

    public static void Forget(Player player, CollectionType kind) => Book(player).GetValueOrDefault(kind)?.Clear();
}
