using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>What can be collected only once, by kind and number.</summary>
static class Ledger
{
    /// <summary>Notes the claim, or refuses the call when it was made before.</summary>
    public static void Collect(Player player, string kind, int index)
    {
        var collected = player.Records.Object(UserDataType.CollectionData).Array(kind);
        if (collected.Ints().Contains(index))
            throw new Refusal("This was collected already.");
        collected.Add(index);
    }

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
