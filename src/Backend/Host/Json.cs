using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace Backend.Host;

static class Json
{
    public static readonly JsonSerializerOptions Options = new()
    {
        PropertyNameCaseInsensitive = true, // "Index" and "index" both occur
        NumberHandling = JsonNumberHandling.AllowReadingFromString,
        RespectRequiredConstructorParameters = true,
        RespectNullableAnnotations = true,
        Converters = { new JsonStringEnumConverter() }, // a number or the name
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // nothing of it ever lands in a web page
    };

    static readonly JsonDocumentOptions Strict = new() { AllowDuplicateProperties = false };

    public static string Text(JsonNode? node) => node?.ToJsonString(Options) ?? "null";

    /// <summary>The object in the text, or nothing when it holds something else.</summary>
    public static JsonNode? TryParse(string? text)
    {
        if (string.IsNullOrEmpty(text))
            return null;
        try
        {
            return JsonNode.Parse(text, documentOptions: Strict);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>The named text, or nothing when it is missing or something else.</summary>
    public static string? TextOf(this JsonObject from, string name) =>
        from.TryGetPropertyValue(name, out var node) && node is JsonValue value && value.TryGetValue(out string? text) ? text : null;

    public static bool IsSet(this JsonObject from, string name) =>
        from.TryGetPropertyValue(name, out var node) && node is JsonValue value && value.TryGetValue(out bool set) && set;

    public static List<string> TextsOf(this JsonObject from, string name) =>
        from.TryGetPropertyValue(name, out var node) && node is JsonArray array
            ? [.. array.OfType<JsonValue>().Select(value => value.TryGetValue(out string? text) ? text : null).OfType<string>()]
            : [];
}
