using System.Reflection;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using static Rules.Enums;

namespace BackendTests.Junk;

/// <summary>Makes parameters from the type of a call: mostly of the right shape, so that they get past the reader, with the wrong values inside.</summary>
/// <param name="ids">Of fighters and dragons, the player's own and others'.</param>
/// <param name="keys">Names that the player's records use.</param>
sealed class Mutator(Random random, string[] ids, string[] keys)
{
    /// <summary>Stands for half a surrogate pair, which no JSON writer would write.</summary>
    public const string BrokenUnicode = "BROKEN-UNICODE";

    static readonly string[] names =
    [
        .. Enum.GetNames<Currency>(),
        .. Enum.GetNames<Currency>().Select(name => name.ToLowerInvariant()),
        .. Enum.GetNames<QuestDailyType>(),
        .. Enum.GetNames<QuestWeeklyType>(),
    ];

    static readonly string[] hostile =
    [
        "",
        " ",
        "' OR 1=1; --",
        "../../x",
        "😀 лампа 灯",
        BrokenUnicode,
        """{"a":"\ud800"}""",
        new('w', 30_000),
        """{"a":""" + new string('[', 62) + new string(']', 62) + "}",
    ];

    public JsonObject Make(Type call)
    {
        var parameters = new JsonObject();
        foreach (var field in Fields(call))
            if (random.Next(field.HasDefaultValue ? 3 : 20) > 0)
                parameters[Name(field)] = Value(field.ParameterType);
        return parameters;
    }

    /// <summary>A call that was accepted, with one parameter changed: this reaches deeper than a new one.</summary>
    public JsonObject Vary(Type call, JsonObject accepted)
    {
        var parameters = accepted.DeepClone().AsObject();
        if (Fields(call) is [_, ..] fields && Any(fields) is var field)
            parameters[Name(field)] = Value(field.ParameterType);
        return parameters;
    }

    /// <summary>Each number of the call at each edge, which a short run must not leave to chance.</summary>
    public IEnumerable<JsonObject> Edges(Type call, JsonObject? example)
    {
        foreach (var field in Fields(call).Where(field => field.ParameterType == typeof(int)))
        foreach (
            var edge in (int[])[-1, int.MinValue, int.MaxValue, int.MaxValue - 1, int.MaxValue / 20, int.MaxValue / 10, int.MaxValue / 5]
        )
        {
            var parameters = example?.DeepClone().AsObject() ?? Make(call);
            parameters[Name(field)] = edge;
            yield return parameters;
        }
    }

    static ParameterInfo[] Fields(Type type) => type.GetConstructors().FirstOrDefault()?.GetParameters() ?? [];

    static string Name(ParameterInfo field) =>
        field.Member.DeclaringType!.GetProperty(field.Name!)?.GetCustomAttribute<JsonPropertyNameAttribute>()?.Name
        ?? char.ToLowerInvariant(field.Name![0]) + field.Name[1..];

    T Any<T>(IReadOnlyList<T> all) => all[random.Next(all.Count)];

    JsonNode? Value(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (random.Next(12) == 0 || type == typeof(object) || type.IsAssignableTo(typeof(JsonNode)))
            return Anything(depth: 2);
        if (type == typeof(string))
            return Text();
        if (type == typeof(bool))
            return random.Next(2) == 0;
        if (type == typeof(DateTime))
            return $"{random.Next(1, 10_000):0000}-01-01T00:00:00Z";
        if (type.IsEnum && random.Next(4) > 0)
            return Any(Enum.GetNames(type));
        if (type.IsValueType)
            return Number();
        if (type.GenericTypeArguments is [var key, var value])
            return Fields(() => Value(key)?.ToString() ?? "", () => Value(value));
        if ((type.GetElementType() ?? type.GenericTypeArguments.FirstOrDefault()) is { } item)
            return Items(() => Value(item));
        return Make(type);
    }

    /// <summary>Small ones, edges, and those that wrap around when they are multiplied by a likely price or step.</summary>
    long Number() =>
        random.Next(12) switch
        {
            0 => -random.Next(1, 4),
            1 => Any<long>([int.MaxValue, int.MinValue, int.MaxValue - 1, 99_999_999_999]),
            2 or 3 => (1L << random.Next(31, 33)) / Any([2, 3, 4, 5, 10, 20, 30, 50, 60, 100, 1000]) + random.Next(3),
            4 => random.Next(130),
            5 or 6 => random.Next(12),
            7 => 0,
            _ => random.Next(3),
        };

    string Text() =>
        random.Next(10) switch
        {
            0 => Any(hostile),
            1 => $"{Number()}",
            2 or 3 => Any(names),
            4 => Any(keys),
            5 => Anything(depth: 2)?.ToJsonString() ?? "null", // several calls carry JSON inside a text
            6 => Items(() => Number()).ToJsonString(),
            _ => Any(ids),
        };

    JsonNode? Anything(int depth) =>
        random.Next(depth > 0 ? 10 : 5) switch
        {
            0 => null,
            1 => random.Next(2) == 0 ? true : 0.5,
            2 => Any(random.Next(3) == 0 ? hostile : ids),
            3 or 4 => Number(),
            5 or 6 => Items(() => Anything(depth - 1)),
            _ => Fields(() => random.Next(2) == 0 ? $"{random.Next(3)}" : Any(keys), () => Anything(depth - 1)),
        };

    JsonArray Items(Func<JsonNode?> item)
    {
        var items = new JsonArray([.. Enumerable.Range(0, Any([0, 1, 1, 1, 2, 2, 3, 8])).Select(_ => item())]);
        if (items.Count > 0 && random.Next(4) == 0)
            items.Add(items[0]?.DeepClone()); // the same claim twice
        return items;
    }

    JsonObject Fields(Func<string> key, Func<JsonNode?> value)
    {
        var fields = new JsonObject();
        for (var count = Any([0, 1, 1, 1, 2, 3]); count > 0; count--)
            fields[key()] = value();
        return fields;
    }
}
