using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>What can be collected only once, by kind and number.</summary>
static class Ledger
{
    /// <summary>Notes the claim, or refuses the call when it was made before.</summary>
    public static void Collect(Player player, string kind, int index)
    {
        if (Has(player, kind, index))
            throw new Refusal("This was collected already.");
        Collected(player, kind).Add(index);
    }

    public static bool Has(Player player, string kind, int index) => Collected(player, kind).Ints().Contains(index);

    /// <summary>Pays milestones that are reached by holding coins. When all are collected, the round's coins are taken and it begins again.</summary>
    public static void CollectRound(
        Player player,
        string kind,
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
            if (Collected(player, kind).Count < track.Count)
                continue;
            Forget(player, kind);
            player.Charge(coins, track[^1].Needs);
        }
    }

    static JsonArray Collected(Player player, string kind) => player.Records.Object(UserDataType.CollectionData).Array(kind);

    /// <summary>Notes a gift that comes once in a player's life, or refuses the call when it came already.</summary>
    public static void CollectOnce(Player player, string kind)
    {
        if (player.Records.Object(UserDataType.CollectionData)[kind] is JsonArray { Count: > 0 })
            throw new Refusal("This was collected already.");
        Collect(player, kind, player.Day);
    }

    public static void Forget(Player player, string kind)
    {
        if (player.Records.Object(UserDataType.CollectionData)[kind] is JsonArray collected)
            collected.Clear();
    }
}
