using System.Text.Json.Nodes;

namespace Game.Store;

[StandIn("Purchases")]
public static class PurchaseManager
{
    /// <summary>An item that is no hero: something bought and not yet handed out.</summary>
    public static void RegisterPurchase(JsonObject item) { }

    /// <summary>The product as its store sells it.</summary>
    public static (string Id, double Price, string Currency)? GetProduct(Enums.PurchaseType type) => null;
}
