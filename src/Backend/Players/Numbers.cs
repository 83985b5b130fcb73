using System.Globalization;
using System.Text.Json.Nodes;

namespace Backend;

static class Numbers
{
    public static int Int(this JsonObject from, string key, int missing = 0) =>
        from.TryGetPropertyValue(key, out var node) && Read(node) is { } value ? value : missing;

    /// <summary>Adds to a count. Not named Add, since JsonObject.Add throws for an existing key.</summary>
    public static void Raise(this JsonObject record, string key, int amount) => record[key] = Counts.Add(record.Int(key), amount);

    public static List<int> Ints(this JsonArray from) => [.. from.Select(node => Read(node) ?? -1)];

    public static JsonArray ToJsonArray(this IEnumerable<int> numbers) => [.. numbers.Select(static number => (JsonNode)number)];

    /// <summary>Counts are stored as numbers or as texts that hold one.</summary>
    public static int? Read(JsonNode? node) =>
        node is not JsonValue value ? null
        : value.TryGetValue(out int number) ? number
        : value.TryGetValue(out string? text) && int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number)
            ? number
        : null;
}
