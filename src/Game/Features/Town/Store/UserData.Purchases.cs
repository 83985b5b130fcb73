using System.Text.Json.Nodes;

namespace Game;

/// <param name="ItemIndex">What it means is the product's own: a week, a zone, a slot.</param>
public sealed record PurchaseLog(int ItemIndex, DateTime TimeStamp, JsonNode? ExtraData);

public static partial class UserData
{
    /// <summary>What the player has bought. The backend sends the whole log after each purchase.</summary>
    public static partial class Purchases
    {
        static (string Text, Dictionary<PurchaseType, List<PurchaseLog>> Logs)? parsed;

        public static IReadOnlyList<PurchaseLog> Of(PurchaseType type) => GetPurchasesLogs().GetValueOrDefault(type) ?? [];

        public static bool HasPurchase(PurchaseType type) => Of(type).Count > 0;

        public static bool HasPurchase(PurchaseType type, int index) => GetPurchaseCount(type, index) > 0;

        public static int GetPurchaseCount(PurchaseType type, int index) => Of(type).Count(log => log.ItemIndex == index);

        /// <summary>Of the first purchase; -1 without one.</summary>
        public static int GetPurchaseItemIndex(PurchaseType type) => Of(type) is [var first, ..] ? first.ItemIndex : -1;

        public static JsonNode? GetPurchaseExtraData(PurchaseType type) => Of(type) is [var first, ..] ? first.ExtraData : null;

        /// <summary>For what is bought with gems and counted in the log. Purchases for money arrive by themselves.</summary>
        public static void AddToPurchase(PurchaseType type, int index)
        {
            var entries = GetDictionaryValuesRaw(UserDataType.PurchaseData)[type.ToString()]?.DeepClone() as JsonArray ?? [];
            entries.Add(
                new JsonObject
                {
                    ["index"] = index,
                    ["time"] = MivvoHelper.FormatDateTime(CloudStats.MivvoNow),
                    ["extraData"] = null,
                }
            );
            SaveDictionaryValueLocally(UserDataType.PurchaseData, type.ToString(), entries);
        }

        static Dictionary<PurchaseType, List<PurchaseLog>> GetPurchasesLogs()
        {
            var text = ContainsData(UserDataType.PurchaseData) ? GetStringValue(UserDataType.PurchaseData) : "";
            if (parsed is var (known, cached) && known == text)
                return cached;
            Dictionary<PurchaseType, List<PurchaseLog>> logs = [];
            foreach (var (name, entries) in GetDictionaryValuesRaw(UserDataType.PurchaseData))
                if (Enum.TryParse<PurchaseType>(name, ignoreCase: true, out var type))
                    logs[type] =
                    [
                        .. (entries as JsonArray ?? [])
                            .OfType<JsonObject>()
                            .Select(static entry => new PurchaseLog(
                                Core.TryParseInt(entry["index"] ?? 0),
                                Core.TryParseDateTimeUTC(entry["time"]),
                                entry["extraData"]
                            )),
                    ];
            parsed = (text, logs);
            return logs;
        }

        [Reset]
        public static void Clear() => parsed = null;
    }
}
