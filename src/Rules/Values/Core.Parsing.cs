using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Rules;

// Records, answers and tables hold loose values: a number may come as text, a text as a number, or nothing at all. These
// readers never fail; each has one fixed answer for what it cannot read.
public static partial class Core
{
    /// <summary>The value as an integer, -1 when it is none.</summary>
    public static int TryParseInt(object? value, bool debug = false)
    {
        switch (Unbox(value))
        {
            case int number:
                return number;
            case long number:
                return unchecked((int)number);
            case { } other when int.TryParse(TextOf(other), NumberStyles.Integer, CultureInfo.InvariantCulture, out var parsed):
                return parsed;
            default:
                if (debug)
                    LogWarning("'{0}' is no integer; -1 is taken.", value);
                return -1;
        }
    }

    /// <summary>The value as a 64-bit integer, -1 when it is none.</summary>
    public static long TryParseLong(object? value, bool debug = false)
    {
        switch (Unbox(value))
        {
            case int number:
                return number;
            case { } other when long.TryParse(TextOf(other), NumberStyles.Integer, CultureInfo.InvariantCulture, out var parsed):
                return parsed;
            default:
                if (debug)
                    LogWarning("'{0}' is no integer; -1 is taken.", value);
                return -1;
        }
    }

    /// <summary>The value as a truth value, false when it is none.</summary>
    public static bool TryParseBool(object? value, bool debug = false)
    {
        switch (Unbox(value))
        {
            case bool truth:
                return truth;
            case { } other when bool.TryParse(TextOf(other), out var parsed):
                return parsed;
            default:
                if (debug)
                    LogWarning("'{0}' is neither true nor false; false is taken.", value);
                return false;
        }
    }

    /// <summary>The value as a moment in UTC, year 1 when it is none. A text without a zone counts as local time.</summary>
    public static DateTime TryParseDateTimeUTC(object? value, bool debug = false)
    {
        const DateTimeStyles style = DateTimeStyles.AssumeLocal | DateTimeStyles.AdjustToUniversal;
        if (Unbox(value) is { } other)
        {
            if (other is DateTime moment)
                return moment.ToUniversalTime();
            if (DateTime.TryParse(TextOf(other), CultureInfo.InvariantCulture, style, out var parsed))
                return parsed;
        }
        if (debug)
            LogWarning("'{0}' is no date; the earliest one is taken.", value);
        return DateTime.MinValue;
    }

    /// <summary>The member that the value names, in any case, or whose number it holds; else the default.</summary>
    public static T TryParseEnum<T>(object? value, T defaultValue, bool debug = false)
        where T : struct, Enum
    {
        if (Unbox(value) is { } other)
        {
            if (other is T member)
                return member;
            // The platform's reader would also take lists of names, which stand for nothing here.
            var text = TextOf(other);
            if (!text.Contains(',') && Enum.TryParse<T>(text, ignoreCase: true, out var parsed))
                return parsed;
        }
        if (debug)
            LogWarning("'{0}' is no {1}; {2} is taken.", value, typeof(T).Name, defaultValue);
        return defaultValue;
    }

    /// <summary>The same for values that may well be something else: nothing is logged.</summary>
    public static T TryParseEnum<T>(T defaultValue, object? value)
        where T : struct, Enum => TryParseEnum(value, defaultValue);

    /// <summary>The text as JSON, nothing when it is none.</summary>
    public static JsonNode? TryParseJson(string? text)
    {
        try
        {
            return JsonNode.Parse(text ?? "");
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public static int BoolToInt(bool value) => value ? 1 : 0;

    /// <summary>Only 1 is true.</summary>
    public static bool IntToBool(int value) => value == 1;

    /// <summary>The first run of digits in a text, or nothing.</summary>
    public static int? GetFirstIntegerInString(string? input)
    {
        if (input is null)
            return null;
        var start = input.AsSpan().IndexOfAnyInRange('0', '9');
        if (start < 0)
            return null;
        var run = input.AsSpan(start);
        var length = run.IndexOfAnyExceptInRange('0', '9');
        return int.TryParse(length < 0 ? run : run[..length], NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            ? number
            : null;
    }

    /// <summary>What a JSON value holds, as a plain boxed value.</summary>
    static object? Unbox(object? value) =>
        value switch
        {
            JsonElement element => Unbox(element),
            JsonValue json => json.TryGetValue<JsonElement>(out var element) ? Unbox(element) : json.GetValue<object>(),
            _ => value,
        };

    static object? Unbox(JsonElement element) =>
        element.ValueKind switch
        {
            JsonValueKind.String => element.GetString(),
            JsonValueKind.Number => element.TryGetInt64(out var whole) ? whole : element.GetDouble(),
            JsonValueKind.True => true,
            JsonValueKind.False => false,
            JsonValueKind.Null or JsonValueKind.Undefined => null,
            _ => element.GetRawText(),
        };

    static string TextOf(object value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
