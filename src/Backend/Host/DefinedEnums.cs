using System.Text.Json;
using System.Text.Json.Serialization;

namespace Backend.Host;

/// <summary>Reads an enumeration by name or number, as a value or as a key, and only if that member exists. Writes the name.</summary>
sealed class DefinedEnums : JsonConverterFactory
{
    public override bool CanConvert(Type type) => type.IsEnum;

    public override JsonConverter CreateConverter(Type type, JsonSerializerOptions options) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(type))!;

    sealed class Converter<T> : JsonConverter<T>
        where T : struct, Enum
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var text = reader.TokenType switch
            {
                JsonTokenType.String or JsonTokenType.PropertyName => reader.GetString(),
                JsonTokenType.Number when reader.TryGetInt32(out var number) => $"{number}",
                _ => null,
            };
            // The parser would add up "Red, Blue" as flags.
            return text?.Contains(',') == false && Enum.TryParse(text, ignoreCase: true, out T member) && Enum.IsDefined(member)
                ? member
                : throw new JsonException($"There is no such {typeof(T).Name}.");
        }

        public override T ReadAsPropertyName(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Read(ref reader, type, options);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteStringValue($"{value}");

        public override void WriteAsPropertyName(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WritePropertyName($"{value}");
    }
}
