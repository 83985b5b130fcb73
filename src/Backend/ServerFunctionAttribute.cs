namespace Backend;

/// <summary>
/// Makes a method the server function of a call: <c>[ServerFunction] static Claims Reset(Player player, ResetHeroCall request)</c>.
/// The frame around it has checked the ticket and the call's unlock and opened the transaction, and will save and answer.
/// Throw <see cref="Refusal"/> and nothing of the call is kept.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ServerFunctionAttribute : Attribute;
