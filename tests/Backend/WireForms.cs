using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using Backend.Host;
using Rules;

namespace BackendTests;

/// <summary>Each call with made-up parameters, and how it looks on the wire.</summary>
static class WireForms
{
    /// <summary>
    /// One line for each call: function, action, the parameters that always travel, and behind a plus sign those that may be left out.
    /// </summary>
    public static IEnumerable<string> All => Calls.All.Select(Line).Order(StringComparer.Ordinal);

    static string Line(Type call)
    {
        var declared = Calls.Describe(call);
        var always = Write(Example(call, withOptional: false));
        var optional = Write(Example(call, withOptional: true));
        foreach (var parameter in always)
            optional.Remove(parameter.Key);
        optional.Remove("name");
        always.Remove(declared.Action is null ? "" : "name");
        var line = $"{declared.Function} {declared.Action}".TrimEnd().PadRight(56) + Json.Text(always);
        return optional.Count > 0 ? $"{line} + {Json.Text(optional)}" : line;
    }

    static JsonObject Write(ICall call) => Calls.Write(call, "guild");

    static ICall Example(Type call, bool withOptional)
    {
        var constructor = call.GetConstructors().Single();
        return (ICall)
            constructor.Invoke([
                .. constructor
                    .GetParameters()
                    .Select(parameter =>
                        parameter.HasDefaultValue && !withOptional ? parameter.DefaultValue : Value(parameter.ParameterType)
                    ),
            ]);
    }

    static object? Value(Type type)
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return "text";
        if (type == typeof(bool))
            return true;
        if (type == typeof(DateTime))
            return new DateTime(2028, 2, 29, 12, 0, 0, DateTimeKind.Utc);
        if (type.IsEnum)
            return Enum.GetValues(type).GetValue(1);
        if (type.IsPrimitive)
            return Convert.ChangeType(7, type);
        if (type.IsArray)
        {
            var list = Array.CreateInstance(type.GetElementType()!, 1);
            list.SetValue(Value(type.GetElementType()!), 0);
            return list;
        }
        if (type.IsAssignableTo(typeof(JsonNode)))
            return new JsonObject { ["key"] = 7 };
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var list = (System.Collections.IList)Activator.CreateInstance(type)!;
            list.Add(Value(type.GenericTypeArguments[0]));
            return list;
        }
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
        {
            var map = (System.Collections.IDictionary)Activator.CreateInstance(type)!;
            map[Value(type.GenericTypeArguments[0])!] = Value(type.GenericTypeArguments[1]);
            return map;
        }
        var made = type.GetConstructors().OrderBy(static constructor => constructor.GetParameters().Length).Last();
        return made.Invoke([.. made.GetParameters().Select(static parameter => Value(parameter.ParameterType))]);
    }
}
