using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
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

    public JsonNode Write(T record) => JsonSerializer.SerializeToNode(record, RecordJson.Options)!;
}

static class RecordJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };
}
