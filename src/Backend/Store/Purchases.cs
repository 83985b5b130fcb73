using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>What the player has bought, by kind. Offers read it to know what is sold out or already theirs.</summary>
static class Purchases
{
    /// <param name="Index">What it means is the product's own: a week, a slot, or nothing.</param>
    public readonly record struct Purchase(int Index);

    public static IEnumerable<Purchase> Of(Player player, PurchaseType product) =>
        player.Records.Object(UserDataType.PurchaseData)[product.ToString()] is JsonArray log
            ? log.OfType<JsonObject>().Select(entry => new Purchase(entry.Int("index")))
            : [];

    public static bool Has(Player player, PurchaseType product) => Of(player, product).Any();

    public static int Count(Player player, PurchaseType product, int index) =>
        Of(player, product).Count(purchase => purchase.Index == index);

    public static void Log(Player player, PurchaseType product, int index, JsonNode? extraData = null) =>
        player
            .Records.Object(UserDataType.PurchaseData)
            .Array(product.ToString())
            .Add(
                new JsonObject
                {
                    ["index"] = index,
                    ["time"] = Moment.Text(player.Now),
                    ["extraData"] = extraData,
                }
            );

    /// <summary>Makes the product new again.</summary>
    public static void Forget(Player player, PurchaseType product) =>
        player.Records.Object(UserDataType.PurchaseData).Remove(product.ToString());

    public static void Forget(Player player, PurchaseType first, PurchaseType last)
    {
        for (var product = first; product <= last; product++)
            Forget(player, product);
    }
}
