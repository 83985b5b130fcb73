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
        Converters = { new DefinedEnums() },
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, // nothing of it ever lands in a web page
    };

    /// <summary>Far below the writer's limit of 64: what comes in is stored, and later sent back, inside other objects.</summary>
    static readonly JsonDocumentOptions Incoming = new() { AllowDuplicateProperties = false, MaxDepth = 16 };

    static readonly JsonDocumentOptions Stored = new() { AllowDuplicateProperties = false };

    public static string Text(JsonNode? node) => node?.ToJsonString(Options) ?? "null";

    /// <summary>What a client's text holds. Nothing when it is no JSON, is nested too deep or has broken unicode.</summary>
    public static JsonNode? TryParse(string? text) => TryParse(text, Incoming);

    /// <summary>What a text of the database holds. Nothing when it is damaged.</summary>
    public static JsonNode? TryParseStored(string text) => TryParse(text, Stored);

    static JsonNode? TryParse(string? text, JsonDocumentOptions options)
    {
        if (string.IsNullOrEmpty(text))
            return null;
        try
        {
            var node = JsonNode.Parse(text, documentOptions: options);
            if (text.Contains("\\u", StringComparison.Ordinal))
                Decode(node);
            return node;
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>The parser decodes a text only when it is read, and would throw there at half a surrogate pair.</summary>
    static void Decode(JsonNode? node)
    {
        if (node is JsonObject fields)
            foreach (var field in fields)
                Decode(field.Value);
        else if (node is JsonArray items)
            foreach (var item in items)
                Decode(item);
        else if (node?.GetValueKind() == JsonValueKind.String)
            node.GetValue<string>();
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
