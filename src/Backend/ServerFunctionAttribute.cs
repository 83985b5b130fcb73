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
