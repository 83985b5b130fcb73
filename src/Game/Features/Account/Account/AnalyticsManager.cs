using Game.Store;

namespace Game.Account;

/// <summary>Reports events to the analytics service, if the host program has set one.</summary>
public static class AnalyticsManager
{
    /// <summary>Takes the name of an event and its values.</summary>
    [SurvivesRelaunch("Set once by the host program")]
    public static Action<string, Dictionary<string, object>>? Service { get; set; }

    public static void ReportEvent_XP(int level) => Service?.Invoke("post_score", new() { ["score"] = level }); // not a text

    public static void ReportEvent_Campaign(int level) => Service?.Invoke("EventCampaign", new() { ["score"] = level });

    public static void ReportPurchase(string packageName, double priceAmount, string priceCurrency) =>
        Service?.Invoke(
            "purchase",
            new()
            {
                ["item_id"] = packageName,
                ["price"] = priceAmount,
                ["currency"] = priceCurrency,
            }
        );
}

/// <summary>Hooks that report purchases and progress to analytics.</summary>
public static class MmpManager
{
    static PurchaseType currentPurchase;

    /// <summary>A purchase has begun.</summary>
    public static void RegisterPurchase(PurchaseType type) => currentPurchase = type;

    public static void OnPurchaseSuccess()
    {
        if (currentPurchase == PurchaseType.None)
            return;
        if (PurchaseManager.GetProduct(currentPurchase) is not var (id, price, currency))
        {
            Core.LogError("PRODUCT NOT FOUND: {0}", currentPurchase);
            return;
        }
        AnalyticsManager.ReportPurchase(id, price, currency);
        currentPurchase = PurchaseType.None;
    }

    public static void OnXpLevelUp() => AnalyticsManager.ReportEvent_XP(Statistics.XpLevel);

    public static void OnCampaignBeat() => AnalyticsManager.ReportEvent_Campaign(Statistics.XpLevel);

    [Reset]
    public static void Clear() => currentPurchase = PurchaseType.None;
}
