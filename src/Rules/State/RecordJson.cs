/*
 * One set of JSON options serves RecordKey and StallTaps, so records are read and written by the
 * same rules. Numbers may arrive as text, times pass through a converter, and a resolver hook
 * leaves out properties at their declared default. Changing an option affects saves that already
 * exist.
 */
using System.ComponentModel;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace Rules;

/// <summary>How typed records are stored.</summary>
static class RecordJson
{
    public static readonly JsonSerializerOptions Options = new()
    {
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        Converters = { new TimeConverter() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutDefaults } },
    };

    /// <summary>A property with a <see cref="DefaultValueAttribute"/> is not stored while it has that value.</summary>
    static void LeaveOutDefaults(JsonTypeInfo type)
    {
        // Equals compares boxed values, so the attribute's value must have the property's exact
        // type: an int 0 never equals a long 0.
        foreach (var property in type.Properties)
            if (property.AttributeProvider?.GetCustomAttributes(typeof(DefaultValueAttribute), false) is [DefaultValueAttribute mark])
                property.ShouldSerialize = (_, value) => !Equals(value, mark.Value);
    }

    /// <summary>Times are declared as <c>DateTime?</c> and stored in UTC. No time is an empty text.</summary>
    sealed class TimeConverter : JsonConverter<DateTime?>
    {
        /// <summary>
        /// Without this the serializer would handle null itself, and Write could not turn it into
        /// an empty text.
        /// </summary>
        public override bool HandleNull => true;

        /// <summary>
        /// A text without an offset counts as UTC, and one with an offset is converted: 12:00+02:00
        /// becomes 10:00. The JsonException lets RecordKey drop just the damaged entry.
        /// </summary>
        public override DateTime? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.GetString() is not { Length: > 0 } text ? null
            : DateTime.TryParse(
                text,
                CultureInfo.InvariantCulture,
                DateTimeStyles.AdjustToUniversal | DateTimeStyles.AssumeUniversal,
                out var time
            )
                ? time
            : throw new JsonException($"'{text}' is no time.");

        /// <summary>
        /// The Z is a literal and nothing is converted, so the time must already be UTC. Fractions
        /// below a millisecond are cut off.
        /// </summary>
        public override void Write(Utf8JsonWriter writer, DateTime? time, JsonSerializerOptions options) =>
            writer.WriteStringValue(time?.ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'", CultureInfo.InvariantCulture) ?? "");
    }
}
