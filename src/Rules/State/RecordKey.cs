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

    /// <summary>A missing record reads as a new one.</summary>
    /// <exception cref="JsonException">The record has another shape.</exception>
    public T Read(JsonNode? stored) => stored?.Deserialize<T>(RecordJson.Options) ?? new();

    /// <summary>Reads what it can of a damaged record: a key that cannot be read is reported and left out.</summary>
    public T ReadIntact(JsonNode? stored, Action<string> damaged)
    {
        if (TryRead(stored) is { } whole)
            return whole;
        var intact = new JsonObject();
        if (stored is not JsonObject entries)
            damaged("");
        else
            foreach (var (name, value) in entries)
                if (TryRead(new JsonObject { [name] = value?.DeepClone() }) is null)
                    damaged(name);
                else
                    intact[name] = value?.DeepClone();
        return TryRead(intact) ?? new();
    }

    T? TryRead(JsonNode? stored)
    {
        try
        {
            return Read(stored);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public JsonNode Write(T record) => JsonSerializer.SerializeToNode(record, RecordJson.Options)!;
}
