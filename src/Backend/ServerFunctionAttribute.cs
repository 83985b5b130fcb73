namespace Backend;

/// <summary>
/// Makes a method a server function: <c>[ServerFunction] static Claims HERO_LEVELUP(Player player, LevelUpRequest request)</c>.
/// The client tells actions of one function apart by the parameter "name"; such an action is a method of its own:
/// <c>[ServerFunction("COLLECT_ACTION", "daily")] static Claims CollectDaily(Player player)</c>.
/// The frame around it has checked the ticket and opened the transaction, and will save and answer.
/// Parameters that the client may leave out need default values in the request record; a missing other one refuses the call.
/// Throw <see cref="Refusal"/> and nothing of the call is kept.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class ServerFunctionAttribute(string? function = null, string? action = null) : Attribute
{
    /// <summary>The method's own name when missing.</summary>
    public string? Function { get; } = function;

    public string? Action { get; } = action;

    /// <summary>The function takes every "name" that has no method of its own, for example because it holds a player's name.</summary>
    public bool AnyAction { get; init; }
}

/// <summary>Gives a new account its valid first records: <c>[NewPlayer] static void FirstQuests(Player player)</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class NewPlayerAttribute : Attribute;

/// <summary>
/// Runs in the first login check of a day: <c>[NewDay] static void DealQuests(Player player, NewDay day)</c>.
/// Days may lie between two logins; the hook runs once for all of them.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class NewDayAttribute : Attribute;

/// <summary>Adds to the answer of every login check what a feature tells the client unasked: <c>[EachLogin] static void Tell(Player player)</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class EachLoginAttribute : Attribute;

/// <param name="DaysPassed">Since the last login check; at least 1.</param>
public readonly record struct NewDay(int DaysPassed, bool IsNewWeek, bool IsNewMonth);
