using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Rules;

/// <summary>
/// The parameter is sent though it has its default value, and may be missing when it is read: a backend may want it, older versions
/// did not send it.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class AlwaysSentAttribute : Attribute;

/// <summary>The value travels as a text that holds its JSON. It is read as plain JSON too, which older versions sent.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class AsJsonTextAttribute : JsonConverterAttribute
{
    public override JsonConverter CreateConverter(Type type) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(type))!;

    sealed class Converter<T> : JsonConverter<T>
    {
        static readonly JsonDocumentOptions limits = new() { AllowDuplicateProperties = false, MaxDepth = 16 };

        public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            if (reader.TokenType != JsonTokenType.String)
                return JsonSerializer.Deserialize<T>(ref reader, options);
            try
            {
                var value = JsonNode.Parse(reader.GetString()!, documentOptions: limits);
                return value is JsonArray list && list.Contains(null)
                    ? throw new JsonException("A list holds nothing where something should be.")
                    : value.Deserialize<T>(options);
            }
            catch (Exception error) when (error is InvalidOperationException or ArgumentException)
            {
                throw new JsonException(error.Message, error); // broken unicode, or a key that occurs twice
            }
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) =>
            writer.WriteStringValue(JsonSerializer.Serialize(value, options));
    }
}

/// <summary>The enumeration travels as its member's name, not as a number. The backend reads both.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ByNameAttribute : JsonConverterAttribute
{
    public override JsonConverter CreateConverter(Type type) =>
        (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(type))!;

    sealed class Converter<T> : JsonConverter<T>
        where T : struct, Enum
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            ((JsonConverter<T>)options.GetConverter(type)).Read(ref reader, type, options);

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteStringValue($"{value}");
    }
}
