/*
 * Takes the login's failures by kind: a message, a ban or a deleted account. Instance can be null,
 * so callers must check it.
 */
namespace Game;

/// <summary>The error screen of the login.</summary>
[StandIn("Login error screen")]
public sealed class LoginErrorHandler : Component
{
    public static LoginErrorHandler? Instance => null;

    public void ShowMsg(string message, string detail, bool isRetry) { }
    public void OnUserBanned() { }
    public void OnAccountDeleted() { }
}
