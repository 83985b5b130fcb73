using System.Text.Json;
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Rules;

/// <summary>
/// Names one of the player's records and the class that holds it, for both sides: <c>player.Records.Get(key)</c> in the backend,
/// <c>UserData.Read(key)</c> in the client. Property names are the stored keys; a key that an old save lacks keeps its initial value.
/// </summary>
public sealed class RecordKey<T>(UserDataType kind)
    where T : class, new()
{
    public UserDataType Kind => kind;

    /// <summary>A missing record reads as a new one. What cannot be read of a damaged one is left out.</summary>
    public T Read(JsonNode? stored)
    {
        if (TryRead(stored) is { } whole)
            return whole;
        Core.LogWarning("Parts of the record {0} are damaged.", kind);
        var intact = stored!.DeepClone();
        if (intact is JsonObject entries)
        {
            foreach (var (name, value) in entries.ToArray())
                if (TryRead(new JsonObject { [name] = value?.DeepClone() }) is null)
                    entries.Remove(name);
        }
        else if (intact is JsonArray items)
            items.RemoveAll(static item => TryRead(new JsonArray([item?.DeepClone()])) is null);
        return TryRead(intact) ?? new();
    }

    static T? TryRead(JsonNode? stored)
    {
        try
        {
            return stored?.Deserialize<T>(RecordJson.Options) ?? new();
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public JsonNode Write(T record) => JsonSerializer.SerializeToNode(record, RecordJson.Options)!;
}
