using System.Text.Json;
using System.Text.Json.Serialization;

namespace Rules;

/// <summary>The taps on one stall since the last call. Those of all stalls travel as one text in <see cref="StallTapsCall"/>.</summary>
public sealed class StallTaps
{
    const int Most = 100;

    [JsonConverter(typeof(CountConverter)), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public int Open { get; set; }

    [JsonConverter(typeof(CountConverter)), JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingDefault)]
    public int Collect { get; set; }

    /// <summary>The time of the last opening.</summary>
    [JsonIgnore(Condition = JsonIgnoreCondition.WhenWritingNull)]
    public DateTime? OpenedAt { get; set; }

    public static string Write(Dictionary<int, StallTaps> byStall) => JsonSerializer.Serialize(byStall, RecordJson.Options);

    /// <summary>Nothing for a text that holds something else.</summary>
    public static Dictionary<int, StallTaps>? Read(string text)
    {
        try
        {
            var byStall = JsonSerializer.Deserialize<Dictionary<int, StallTaps>>(text, RecordJson.Options);
            return byStall?.ContainsValue(null!) == false ? byStall : null;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>Writes a single tap as true, and any other count as a number.</summary>
    sealed class CountConverter : JsonConverter<int>
    {
        public override int Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number ? Math.Clamp(reader.GetInt32(), 0, Most)
            : reader.GetBoolean() ? 1
            : 0;

        public override void Write(Utf8JsonWriter writer, int count, JsonSerializerOptions options)
        {
            if (count == 1)
                writer.WriteBooleanValue(true);
            else
                writer.WriteNumberValue(count);
        }
    }
}
