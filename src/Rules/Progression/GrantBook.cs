using System.Text.Json;
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Rules;

/// <summary>What the player has had today, by name: counts, and lists as texts. Each new day begins with an empty one.</summary>
public sealed class GrantBook : Dictionary<string, JsonNode?>
{
    public static readonly RecordKey<GrantBook> Key = new(UserDataType.DailyGrants);

    /// <summary>Gifts that come once a day: one that stands here is used up, whatever its value.</summary>
    public const string Summon = "DailySummon",
        MarketItem = "DailyMarket",
        GuildRoll = "DailyGuildRoll",
        VipGift = "VipDailyCollection";

    public int CountOf(string grant) => TryGetValue(grant, out var count) ? Core.TryParseInt(count) : 0;

    public void Raise(string grant, int more) => this[grant] = CountOf(grant) + more;

    public List<T> ListOf<T>(string name) =>
        (Core.TryParseJson(this.GetValueOrDefault(name)?.ToString()) as JsonArray)?.Deserialize<List<T>>() ?? [];

    public void SetList<T>(string name, List<T> list) => this[name] = JsonSerializer.Serialize(list);
}
