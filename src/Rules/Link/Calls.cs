using System.Reflection;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization.Metadata;
using static Rules.Enums;

namespace Rules;

/// <summary>One call to the backend: a record with a <see cref="CallAttribute"/>, whose parameters are those of the call. See docs/calls.md.</summary>
public interface ICall;

/// <summary>Names a call on the wire: <c>[Call(PlayFabCalls.HERO_LEVELUP, "reset")] public sealed record ResetHeroCall(string Id) : ICall;</c></summary>
/// <param name="action">Tells the calls of one function apart. It travels as the parameter "name".</param>
[AttributeUsage(AttributeTargets.Class)]
public sealed class CallAttribute(PlayFabCalls function, string? action = null) : Attribute
{
    public PlayFabCalls Function { get; } = function;
    public string? Action { get; } = action;

    /// <summary>How the client's queue treats the call.</summary>
    public CallKind Kind { get; init; }

    /// <summary>The backend refuses the call until the player has unlocked this.</summary>
    public Unlock Needs { get; init; }

    /// <summary>The call takes every "name" that no other call of its function has, for example because it holds a player's name.</summary>
    public bool AnyAction { get; init; }

    /// <summary>The id of the player's own guild travels along as "id2". This backend knows it better and does not read it.</summary>
    public bool TellsGuild { get; init; }
}

[Flags]
public enum CallKind
{
    None = 0,

    /// <summary>Changes nothing that the player owns, so it does not count as their last action.</summary>
    ReadOnly = 1,

    /// <summary>Uses up rolls: kept on the device until it is answered, and sent again after a crash. The backend counts it once.</summary>
    Saved = 2,

    /// <summary>The guild's screens wait for it.</summary>
    Guild = 4,
}

/// <summary>All declared calls, and their form on the wire.</summary>
public static class Calls
{
    /// <summary>The parameter with the running number of a call that changes something.</summary>
    public const string Number = "CALL_ID";

    /// <summary>The functions whose saving the tuning can switch off, in the order of that switch's bits.</summary>
    static readonly PlayFabCalls[] savingBits =
    [
        PlayFabCalls.SUMMON_ORBS,
        PlayFabCalls.SUMMON_SHARDS,
        PlayFabCalls.SUMMON_SCROLLS,
        PlayFabCalls.EVENTS_MONOPOLY_ACTION,
        PlayFabCalls.EVENTS_BATTLESHIP_ACTION,
        PlayFabCalls.TAVERN_ACTION,
        PlayFabCalls.TECHTREE_ACTION,
    ];

    static readonly JsonSerializerOptions wire = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.CamelCase,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutDefaults } },
    };

    public static IEnumerable<Type> All =>
        typeof(ICall).Assembly.GetTypes().Where(type => type.IsClass && type.IsAssignableTo(typeof(ICall)));

    public static CallAttribute Describe(Type call) =>
        call.GetCustomAttribute<CallAttribute>() ?? throw new InvalidOperationException($"{call.Name} needs a [Call] attribute.");

    /// <summary>A copy of the call's parameters, with its action.</summary>
    /// <param name="ownGuild">The id of the player's guild, for calls that tell it.</param>
    public static JsonObject Write(ICall call, string? ownGuild = null)
    {
        var parameters = JsonSerializer.SerializeToNode(call, call.GetType(), wire)!.AsObject();
        var declared = Describe(call.GetType());
        if (declared.Action is { } action)
            parameters["name"] = action;
        if (declared.TellsGuild && !string.IsNullOrEmpty(ownGuild))
            parameters["id2"] = ownGuild;
        return parameters;
    }

    /// <summary>The call has neither an action nor any parameter.</summary>
    public static bool IsBare(ICall call) =>
        Describe(call.GetType()) is { Action: null, TellsGuild: false } && wire.GetTypeInfo(call.GetType()).Properties.Count == 0;

    public static bool IsSavingOn(TuningDB tuning, PlayFabCalls function) =>
        Array.IndexOf(savingBits, function) is var bit && bit < 0 || (tuning.Switches.SavedCalls & 1 << bit) != 0;

    static void LeaveOutDefaults(JsonTypeInfo type)
    {
        foreach (var property in type.Properties)
            if (property.AssociatedParameter is { HasDefaultValue: true } parameter)
                property.ShouldSerialize =
                    property.AttributeProvider?.IsDefined(typeof(AlwaysSentAttribute), false) == true
                        ? static (_, value) => value is not null
                        : (_, value) => !Equals(value, parameter.DefaultValue);
    }
}
