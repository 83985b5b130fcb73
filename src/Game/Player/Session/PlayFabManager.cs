namespace Game;

/// <summary>
/// Builds the calls to the backend, one method for each action: it makes the call's record and hands it to <see cref="PlayFabController"/> once,
/// waits for nothing and repeats nothing. Each feature adds its own in its own folder.
/// </summary>
public static partial class PlayFabManager
{
    static void Send(ICall call) => PlayFabController.CallFunction(call);

    // ---------- login ----------

    public static void AuthCheck() => Send(new LoginAuthCall(PlayFabLogin.DeviceID));

    public static void LoginCheck() => Send(new LoginCheckCall(PlayFabLogin.DeviceID));

    public static void CheckUpOnGuild(bool checkDamage)
    {
        var reason =
            PlayFabLogin.State == PlayFabLogin.LoginSteps.CheckingGuild ? "GuildLogIn"
            : checkDamage ? "CheckDamageDisparity"
            : null;
        Send(new GuildCheckCall(reason));
    }
}
