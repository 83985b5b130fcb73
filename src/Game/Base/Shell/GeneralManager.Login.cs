using System.Text.Json.Nodes;
using static Game.PlayFabLogin;

namespace Game;

// The login, step by step: each sends one request and waits until its answer has moved the state on.
public sealed partial class GeneralManager
{
    Routine? _login;

    /// <summary>Begins the login, or begins it again.</summary>
    public void LoginWithPlayFab()
    {
        _login?.Stop();
        PlayFabController.ClearServerQueue(); // a call that failed in the last attempt would block this one
        _login = StartRoutine(Login());
    }

    /// <summary>The seconds that the backend wants between the last call of one run and the login of the next.</summary>
    public static double? MinWaitTime
    {
        get
        {
            if (MivvoHelper.IsDevEnviro || PlayFabController.LastCallTimeUtc is not { } last)
                return null;
            var left = CloudStats.MinLoginWaitSecondsPrefs - Math.Abs((CloudStats.UtcNow - last).TotalSeconds);
            return left > 0 ? left : null;
        }
    }

    static bool IsAborting => HasErrors || State == LoginSteps.PreLoad;

    IEnumerator Login()
    {
        yield return MivvoHelper.MivvoWaitNull;
        if (!IsAuthenticated)
        {
            State = LoginSteps.Authenticating;
            var device = FindDevice();
            while (!device.IsCompleted)
                yield return null;
            DeviceID = device.Result;
            Authenticate(Authtypes.Launch);
            yield return While(LoginSteps.Authenticating);
            if (State != LoginSteps.AuthenticatedSuccessfully)
            {
                State = LoginSteps.AuthenticatedFailed;
                yield break;
            }
        }

        State = LoginSteps.AzureLoginAuthenticating;
        PlayFabManager.AuthCheck();
        yield return While(LoginSteps.AzureLoginAuthenticating);
        if (IsAborting)
            yield break;

        while (MinWaitTime > 0)
            yield return MivvoHelper.MivvoWaitNull;

        // Before the login check turns the day: what was paid, drawn or won on an earlier day still belongs to that one.
        State = LoginSteps.CheckingAbandonedCall;
        PlayFabController.CheckForAbandonedCall();
        yield return While(LoginSteps.CheckingAbandonedCall);
        if (IsAborting)
            yield break;

        State = LoginSteps.CheckingLogin;
        PlayFabManager.LoginCheck();
        yield return While(LoginSteps.CheckingLogin);
        if (IsAborting)
            yield break;

        State = LoginSteps.CheckingGuild;
        PlayFabManager.CheckUpOnGuild(false);
        yield return While(LoginSteps.CheckingGuild);
        if (IsAborting)
            yield break;

        yield return CheckForPanicMsg();

        State = LoginSteps.LoadingTheWholeShebang;
        LoadTheWholeShebang();
        yield return While(LoginSteps.LoadingTheWholeShebang);
        if (IsAborting)
            yield break;

        UserData.UnpackUserData();
        if (IsAborting)
            yield break;
        LoadTeams();
        while (PlayFabController.QueueCount > 0)
            yield return MivvoHelper.MivvoWaitNull;
        if (IsAborting)
            yield break;
        State = LoginSteps.LoginCompletedSuccessfully;
        Core.Log(
            "Logged in as {0} with {1} fighters, in {2}.",
            UserProfile.PlayFabID,
            Inventory.HeroCount,
            LanguageManager.GetDeviceLanguageToUse()
        );
    }

    static IEnumerator While(LoginSteps state)
    {
        do yield return MivvoHelper.MivvoWaitNull;
        while (State == state);
    }

    /// <summary>Whether anybody may play now, and with this build. If not, the login ends here, and the error screen says why.</summary>
    static IEnumerator CheckForPanicMsg()
    {
        if (!IsGucci)
            yield break;
        var checking = true;
        ServerLink.Send(
            Requests.GetTitleData,
            new() { ["keys"] = new JsonArray(PANIC_KEY, BUILD_REQUIRED_VERSION) },
            answer =>
            {
                var data = answer["data"];
                if (data?[PANIC_KEY]?.ToString() is { Length: > 0 } key)
                {
                    State = LoginSteps.LoginFailed;
                    RegisterPanicMsg(key);
                }
                else if (data?[BUILD_REQUIRED_VERSION] is { } required && Core.TryParseInt(required) > BuildVersion.MIVVO_BUILD_VERSION)
                    ShowBuildVersionError("", BuildVersion.MIVVO_BUILD_VERSION, Core.TryParseInt(required));
                else
                    checking = false;
            },
            _ => checking = false
        );
        while (checking)
            yield return MivvoHelper.MivvoWaitNull;
    }

    public static void OnLoginFail(string errorMsg)
    {
        Core.LogWarning("LOGIN FAILED: {0}", errorMsg);
        PlayFabController.ClearServerQueue();
        State = LoginSteps.LoginFailed;
    }

    /// <summary>For screens that show what the backend has decided: waits while the call is sent again, for good if the connection is lost.</summary>
    public IEnumerator WaitForDisconnectCheat()
    {
        while (PlayFabController.IsRetryingNow)
        {
            if (IsDisconnected)
            {
                PlayFabController.ClearCache();
                while (true)
                    yield return null; // the relaunch ends it
            }
            yield return MivvoHelper.MivvoWaitNull;
        }
    }
}
