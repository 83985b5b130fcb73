using System.Text.Json.Nodes;

namespace Game;

/// <summary>Authenticates the player and holds the login's state. <see cref="GeneralManager"/> takes its steps.</summary>
public static partial class PlayFabLogin
{
    public enum Authtypes
    {
        None,
        Auto,
        Launch,
        ChangeAccount,
    }

    public enum LoginSteps
    {
        PreLoad,
        Authenticating,
        AuthenticatedSuccessfully,
        AuthenticatedFailed,
        CheckingAbandonedCall,
        AbandonedCallCheckedSuccessfully,
        AzureLoginAuthenticating,
        AzureLoginAuthSuccessfully,
        CheckingLogin,
        LoginCheckedSuccessfully,
        LoadingTheWholeShebang,
        WholeShebangLoadedSuccessfully,
        CheckingGuild,
        GuildCheckedSuccessfully,
        LoginCompletedSuccessfully,
        LoginFailed,
        CallError,
        Disconnected,
        Cancelled,
    }

    const string STORED_ID = "PlayFabID";
    const int MostGuildAttempts = 3;

    static string? panicMsg;
    static int guildAttempts;

    public static LoginSteps State { get; set; }

    /// <summary>Shifts the weeks of a development run.</summary>
    public static int WeekOffset { get; private set; }

    /// <summary>
    /// Tells <see cref="DeviceID"/>. Each login asks anew: a save that could not be opened may know another id than the machine.
    /// </summary>
    [SurvivesRelaunch("Set once by the host program")]
    public static Func<Task<string>> FindDevice { get; set; } = static () => Task.FromResult("");

    /// <summary>The same on every start of this installation. The host program keeps it, since it must outlive the settings.</summary>
    [SurvivesRelaunch("The machine stays the same")]
    public static string DeviceID { get; set; } = "";

    public static string? PlayFabID => UserProfile.PlayFabID;

    public static bool IsLoggedIn => State == LoginSteps.LoginCompletedSuccessfully;
    public static bool IsAuthenticated => UserProfile.IsFresh && PlayFabID is not null;
    public static bool IsPanicking => panicMsg is not null;

    /// <summary>The maintenance message; while it is set, nobody can log in.</summary>
    public static string PanicMessage => panicMsg ?? "";
    public static bool HasErrors =>
        IsPanicking
        || State
            is LoginSteps.AuthenticatedFailed
                or LoginSteps.LoginFailed
                or LoginSteps.CallError
                or LoginSteps.Disconnected
                or LoginSteps.Cancelled;

    /// <summary>The player has logged in elsewhere, logged out or deleted the account. Until the relaunch, nothing is reported any more.</summary>
    public static bool HasLeftAccount { get; set; }

    /// <summary>The key of a text: why the last login failed, when the player can do something about it.</summary>
    [SurvivesRelaunch("Shown after the relaunch that it causes")]
    public static string? Trouble { get; private set; }

    internal static void RememberTrouble(string error) =>
        Trouble = error.Contains(Refusals.Trouble) ? GeneralManager.GetErrorTypeKey(Refusals.Trouble, error) : null;

    public static event Action<JsonObject>? OnLoginSuccess;
    public static event Action<CallError>? OnPlayFabError;

    // ---------- logins ----------

    /// <param name="name">E-mail address or user name, for a change of account.</param>
    public static void Authenticate(Authtypes authType, string? name = null, string? password = null)
    {
        if (authType is Authtypes.Auto or Authtypes.Launch)
            AuthenticateWithCustomID();
        else if (authType != Authtypes.ChangeAccount)
            Core.LogWarning("There is no login of the kind {0}.", authType);
        else if (string.IsNullOrWhiteSpace(name))
            OnPlayFabError?.Invoke(new CallError("Login", 0, "", "INVALID LOCAL INPUT 1", "INVALID LOCAL INPUT 1"));
        else if (name.Contains('@'))
            AuthenticateWithEmail(name, password);
        else
            AuthenticateWithUsername(name, password);
    }

    static void AuthenticateWithEmail(string email, string? password) =>
        LogInto(Requests.LoginEmail, new() { ["email"] = email, ["password"] = password });

    static void AuthenticateWithUsername(string userName, string? password) =>
        LogInto(Requests.LoginUserName, new() { ["userName"] = userName, ["password"] = password });

    /// <summary>The device's own account; a new one for a device that has none.</summary>
    /// <param name="callback">Gets the answer, or null after a failure.</param>
    public static void AuthenticateWithCustomID(Action<JsonObject?>? callback = null) =>
        ServerLink.Send(
            Requests.LoginDevice,
            new() { ["deviceId"] = DeviceID, ["create"] = callback is null }, // not for a session that goes on: if it has no account, another save has been copied in
            answer =>
            {
                UserProfile.LoadSession(answer);
                LostProgress.Read(answer);
                OnAuthenticatedSuccess();
                if (callback is not null)
                    callback(answer);
                else
                    OnLoginSuccess?.Invoke(answer);
            },
            error =>
            {
                Core.LogAlways(LogKind.Error, MivvoHelper.GenerateMivvoReport(error));
                RememberTrouble(error.ErrorMessage);
                if (State == LoginSteps.Authenticating)
                    State = LoginSteps.AuthenticatedFailed;
                if (callback is not null)
                    callback(null);
                else
                    OnPlayFabError?.Invoke(error);
            }
        );

    /// <summary>Another account, which this device belongs to from now on.</summary>
    static void LogInto(string request, JsonObject data) =>
        ServerLink.Send(
            request,
            data,
            answer =>
            {
                HasLeftAccount = true;
                UserProfile.LoadSession(answer);
                OnAuthenticatedSuccess();
                ServerLink.Send(
                    Requests.LinkDevice,
                    new() { ["deviceId"] = DeviceID, ["force"] = true },
                    static _ => { },
                    static error => Core.LogWarning("The device was not linked: {0}", error.ErrorMessage)
                );
                OnLoginSuccess?.Invoke(answer);
            },
            error => OnPlayFabError?.Invoke(error)
        );

    static void OnAuthenticatedSuccess()
    {
        State = LoginSteps.AuthenticatedSuccessfully;
        CheckForStoredSettingsReset();
    }

    /// <summary>Settings belong to the account: another one begins without any, except for those of the machine.</summary>
    static void CheckForStoredSettingsReset()
    {
        if (Settings.GetText(STORED_ID) == PlayFabID)
            return;
        Settings.DeleteAll(except: IsOfMachine);
        Settings.SetText(STORED_ID, PlayFabID!);

        static bool IsOfMachine(string name) =>
            name is ScreenX.FullScreenSetting or HighRefreshRateManager.PREF_KEY or UserProfile.DEV_IDS_SETTING or LanguageManager.LANGUAGE // whoever logs in next reads the same language, unless they have chosen another
            || name.StartsWith(LinksManager.SETTING, StringComparison.Ordinal);
    }

    /// <summary>The session is over while the game goes on. A new one is opened quietly, and then what waited for it runs.</summary>
    internal static void RenewSession(Action then, Action failed)
    {
        var (player, state) = (PlayFabID, State);
        AuthenticateWithCustomID(answer =>
        {
            if (answer is null)
            {
                failed();
                GeneralManager.ShowReloginPopup();
            }
            else if (player is not null && player != PlayFabID || answer.ContainsKey("notice"))
            {
                failed();
                GeneralManager.RelaunchGame(); // another window has changed the account, or the save is not the one that was open
            }
            else
            {
                State = state;
                then();
            }
        });
    }

    // ---------- account ----------

    public static void SubmitLoginForm(string name, string password)
    {
        Authenticate(Authtypes.ChangeAccount, name, password);
    }

    /// <summary>Makes the account reachable from other devices.</summary>
    /// <param name="done">Gets the error's message, or null after a success.</param>
    public static void RegisterEmail(string email, string password, Action<string?> done) =>
        ServerLink.Send(
            Requests.AddUserNamePassword,
            new()
            {
                ["userName"] = PlayFabID,
                ["email"] = email,
                ["password"] = password,
            },
            _ =>
            {
                UserProfile.RegisterEmail(email);
                ServerLink.Send(Requests.SetContactEmail, new() { ["email"] = email }, static _ => { }, static _ => { });
                done(null);
            },
            error =>
            {
                OnPlayFabError?.Invoke(error);
                done(error.ErrorMessage);
            }
        );

    /// <summary>Logs out: the device forgets its account, and the game relaunches.</summary>
    public static void UnlinkSilentAuth()
    {
        HasLeftAccount = true;
        Unlink(AccountUnlinked);
    }

    /// <summary>The same without a relaunch.</summary>
    public static void UnlinkSilentAuthUnderTheHood() => Unlink(static () => { });

    static void Unlink(Action then)
    {
        var state = State;
        AuthenticateWithCustomID(_ =>
        {
            State = state; // this authentication must not advance the login
            ServerLink.Send(Requests.UnlinkDevice, new() { ["deviceId"] = DeviceID }, _ => then(), _ => then());
        });
    }

    static void AccountUnlinked()
    {
        State = LoginSteps.PreLoad;
        UserProfile.Clear();
        GeneralManager.RelaunchGame();
    }

    // ---------- steps ----------

    [OnAnswer(PlayFabCalls.LOGIN_AUTH)]
    static void ReceiveAuth(ServerAnswer answer)
    {
        State = answer.Result is null ? LoginSteps.LoginFailed : LoginSteps.AzureLoginAuthSuccessfully;
        answer.Stop();
    }

    [OnAnswer(PlayFabCalls.LOGIN_CHECK, LoginCheckCall.Constants)]
    static void InitTuning(ServerAnswer answer)
    {
        if (answer.Result?[LoginCheckCall.Constants] is { } constants)
            CloudStats.Init(constants);
        State = CloudStats.IsLoaded ? LoginSteps.LoginCheckedSuccessfully : LoginSteps.LoginFailed;
        if (!CloudStats.IsLoaded)
            answer.Stop();
    }

    [OnAnswer(PlayFabCalls.GUILD_CHECK)]
    static void ReceiveGuildCheck(ServerAnswer answer)
    {
        if (State != LoginSteps.CheckingGuild)
            return;
        State = answer.Result is null ? LoginSteps.LoginFailed : LoginSteps.GuildCheckedSuccessfully;
        if (answer.Result is null)
            answer.Stop();
    }

    public static void OnGuildCheckFail()
    {
        if (guildAttempts >= MostGuildAttempts)
        {
            State = LoginSteps.CallError;
            GeneralManager.RelaunchGame();
            return;
        }
        PlayFabController.ClearServerQueue();
        PlayFabManager.CheckUpOnGuild(false);
        guildAttempts++;
    }

    public static void RegisterPanicMsg(string msgKey) =>
        panicMsg = LanguageManager.Get(LanguageManager.HasKey(msgKey) ? msgKey : "panic_generic");

    [Reset]
    public static void Clear()
    {
        (panicMsg, State, guildAttempts, WeekOffset, titleDataVersion) = (null, LoginSteps.PreLoad, 0, 0, null);
        HasLeftAccount = false;
        (OnLoginSuccess, OnPlayFabError) = (null, null);
    }
}
