/*
 * Maps each call to the static method marked for it and runs that method. One reflection scan
 * fills the two tables, which are only read afterwards. Run finds the entry by function and
 * action, checks what the call needs unlocked, turns the JSON into the method's request type and
 * invokes it through a delegate. A call that matches no entry, or whose parameters cannot be read,
 * ends in a Refusal. FindMarked is the scan behind both tables and is open to other classes too.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Backend.Host;

/// <summary>All server functions, found by one scan of this assembly.</summary>
static class ServerFunctions
{
    sealed record Function(Func<Player, object, Claims> Run, CallAttribute Call, Type Request);

    /// <summary>
    /// A wrongly declared or doubled function makes this initializer throw, and then no call can
    /// run at all.
    /// </summary>
    static readonly Dictionary<(string Function, string? Action), Function> functions = FindFunctions();

    /// <summary>
    /// Keyed by function alone, so one method sees the old parameters of all its actions. A second
    /// method for the same function makes ToDictionary throw.
    /// </summary>
    static readonly Dictionary<string, Action<JsonObject>> oldForms = FindMarked<OldFormAttribute>()
        .ToDictionary(
            static method => method.GetCustomAttribute<OldFormAttribute>()!.Function.ToString(),
            static method => method.CreateDelegate<Action<JsonObject>>()
        );

    /// <summary>Function, action and the type of the parameters.</summary>
    public static IEnumerable<(string Function, string? Action, Type Request)> All =>
        functions.Select(function => (function.Key.Function, function.Key.Action, function.Value.Request));

    public static Claims Run(string function, Player player, JsonObject parameters)
    {
        // Comes first because it may rewrite the parameters in place, and Read below must see the
        // rewritten ones.
        var found = Find(function, parameters);
        Unlocks.Require(player, found.Call.Needs);
        return found.Run(player, Read(found.Request, parameters));
    }

    /// <summary>The call's record, as its function gets it.</summary>
    public static object Read(string function, JsonObject parameters) => Read(Find(function, parameters).Request, parameters);

    static Function Find(string function, JsonObject parameters)
    {
        // Must run before the name is read, as the rewriting may change that too.
        if (oldForms.TryGetValue(function, out var modernise))
            modernise(parameters);
        // A missing and an empty name both become null, the key of functions without an action.
        var action = parameters.TextOf("name") is { Length: > 0 } name ? name : null;
        // An exact match wins. With the name "buy", the key (function, "buy") is tried first, then
        // (function, null), which counts only if its call accepts any action.
        return
            functions.TryGetValue((function, action), out var found)
            || functions.TryGetValue((function, null), out found) && found.Call.AnyAction
            ? found
            : throw new Refusal($"There is no call '{$"{function} {action}".Trim()}'.");
    }

    static Dictionary<(string, string?), Function> FindFunctions()
    {
        var found = new Dictionary<(string, string?), Function>();
        foreach (var method in FindMarked<ServerFunctionAttribute>())
        {
            // Takes exactly two parameters and keeps the type of the second. The type of the first
            // is checked only when Bind creates the delegate.
            if (method.GetParameters() is not [_, { ParameterType: var request }])
                throw new InvalidOperationException($"{method.DeclaringType}.{method.Name} must take the player and its call.");
            var call = Calls.Describe(request);
            if (!found.TryAdd((call.Function.ToString(), call.Action), new(Bind(method), call, request)))
                throw new InvalidOperationException($"{call.Function} {call.Action} has a second function in {method.DeclaringType}.");
        }
        return found;
    }

    /// <summary>By name, so that hooks run in the same order on every machine.</summary>
    public static IEnumerable<MethodInfo> FindMarked<TMark>()
        where TMark : Attribute =>
        from type in typeof(ServerFunctions).Assembly.GetTypes()
        orderby type.FullName
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        where method.IsDefined(typeof(TMark))
        orderby method.Name
        select method;

    /// <summary>
    /// The request type is known only at run time, so BindRequest is closed over it by reflection.
    /// That happens once per function; later calls go straight through the delegate.
    /// </summary>
    static Func<Player, object, Claims> Bind(MethodInfo method) =>
        (Func<Player, object, Claims>)
            typeof(ServerFunctions)
                .GetMethod(nameof(BindRequest), BindingFlags.Static | BindingFlags.NonPublic)!
                .MakeGenericMethod(method.GetParameters()[1].ParameterType)
                .Invoke(null, [method])!;

    /// <summary>
    /// The cast holds because Run reads the parameters into the same type that the method was bound
    /// with.
    /// </summary>
    static Func<Player, object, Claims> BindRequest<TRequest>(MethodInfo method)
    {
        var run = method.CreateDelegate<Func<Player, TRequest, Claims>>();
        return (player, request) => run(player, (TRequest)request);
    }

    static object Read(Type request, JsonObject parameters)
    {
        // The reader checks missing and empty values, but not those inside a list.
        if (parameters.Any(parameter => HoldsNothing(parameter.Value)))
            throw new Refusal("A list holds nothing where something should be.");
        try
        {
            return parameters.Deserialize(request, Json.Options)!;
        }
        catch (JsonException unreadable)
        {
            throw new Refusal("The parameters cannot be read: " + unreadable.Message);
        }
    }

    /// <summary>
    /// Follows lists directly within lists: [1, [null]] is refused, while a parameter that is
    /// itself null, or a null inside an object, is not caught here.
    /// </summary>
    static bool HoldsNothing(JsonNode? node) => node is JsonArray list && list.Any(item => item is null || HoldsNothing(item));
}
