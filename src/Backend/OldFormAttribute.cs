using static Rules.Enums;

namespace Backend;

/// <summary>
/// Turns the parameters that an older version sent for a function into today's, before the call is read:
/// <c>[OldForm(PlayFabCalls.MARKET_BUY)] static void Modernise(JsonObject parameters)</c>. Calls saved on a device outlive an update.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class OldFormAttribute(PlayFabCalls function) : Attribute
{
    public PlayFabCalls Function { get; } = function;
}
