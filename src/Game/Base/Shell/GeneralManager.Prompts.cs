/*
 * Tells the player about failures and offers the way out, which is mostly a relaunch. The Show
 * methods choose the texts and pass them through Ask to ShowPromptMessage, which spawns the
 * prompt. Those for a lost connection or an error also set IsDisconnected, the shared flag that
 * ends the waiting in LogOut and parks WaitForDisconnectCheat until the relaunch. ShowError hands
 * version errors on to ShowBuildVersionError, which compares the two builds to decide who has to
 * wait or update.
 */
using Game.Lobby;
using static Game.PlayFabLogin;

namespace Game;

// What the player must be told or asked when something went wrong, or when the game has to relaunch.
public sealed partial class GeneralManager
{
    /// <summary>Known connection errors; they are reported separately.</summary>
    static readonly string[] DumpyErrors =
    [
        "Unable to complete",
        "Cannot connect",
        "Cannot resolve",
        "No Internet",
        "Unknown Error",
        "Request aborted",
        "Failed to receive",
        "Bad Gateway",
        "BadGateway",
        "Request timeout",
        "Failed to transmit",
        "Received no data",
        "Unhandled error",
        "STORE IS NOT READY",
        "certificate error",
        "HTTP status NotFound",
        "GroupNameNotAvailable",
        "RATIOED",
        "ExecuteFunction: Unable to read data",
        "MIVVO_RETRY",
    ];

    /// <summary>
    /// Gives null when no prompt could be spawned; callers that use the node must allow for that.
    /// </summary>
    public static Node? ShowPromptMessage(Prompt.Data data)
    {
        var prompt = Screens.Spawn<Prompt>();
        prompt?.ShowPrompt(data);
        return prompt?.Node;
    }

    /// <summary>
    /// Title and button are language keys and are looked up here, but the message must already be
    /// finished text.
    /// </summary>
    static Node? Ask(Prompt.PromptType type, string title, string message, string button, string vendor, Action? yes, Action? no = null) =>
        ShowPromptMessage(
            new()
            {
                PromptType = type,
                Title = LanguageManager.Get(title),
                Message = message,
                ButtonText = LanguageManager.Get(button),
                VendorName = vendor,
                YesCallBack = yes,
                NoCallBack = no,
            }
        );

    /// <summary>Whatever is being asked gives way: nothing can go on before the game has relaunched.</summary>
    static void CheckForOverlay() => Prompt.DestroySelf();

    // ---------- told ----------

    public static Node? ShowOopsMessage(string msg, Action? callback = null)
    {
        BufferManager.CloseAll();
        // The prompt gets an empty action rather than null when the caller has nothing to do
        // afterwards.
        return Ask(Prompt.PromptType.Warning, "oooops", msg, "btn_continue", "", callback ?? (static () => { }));
    }

    // ---------- asked to start anew ----------

    public static void ShowReloginPopup() => ShowDisconnected("prompt_relogin_msg");

    /// <param name="msg">The key of a known error, or a text that holds one.</param>
    public static void ShowDisconnected(string msg)
    {
        // If the known prefix is anywhere in the message, only the key is cut out. With a prefix
        // "err_", the text "HTTP 400 err_day: late" would give "err_day". Otherwise the whole
        // message is taken as the key.
        var key = msg.Contains(Refusals.Trouble) ? GetErrorTypeKey(Refusals.Trouble, msg) : msg;
        // Set before the day check, so that waiting routines see it whichever prompt follows.
        IsDisconnected = true;
        CheckForOverlay();
        BufferManager.CloseAll();
        // A relaunch is needed either way, so on a new server day the invitation to begin it takes
        // the place of the connection prompt.
        if (UserData.IsServerDayChanged)
        {
            ShowWelcomeBackRefresh();
            return;
        }
        // A key without a text falls back to the general reconnect message, so raw error text is
        // not shown.
        Ask(
            Prompt.PromptType.ReLogin,
            key.StartsWith(Refusals.Trouble, StringComparison.Ordinal) ? "oooops" : "prompt_connection_lost",
            LanguageManager.Get(LanguageManager.HasKey(key) ? key : "prompt_reconnect_msg"),
            "btn_reconnect",
            "vendor_settings_turtle",
            RelaunchGame
        );
    }

    /// <summary>The key of the known error that a message names: the prefix and what follows it, up to a colon or the line's end.</summary>
    internal static string GetErrorTypeKey(string preKey, string msg) =>
        preKey + msg[(msg.IndexOf(preKey, StringComparison.Ordinal) + preKey.Length)..].Split(':', '\n')[0];

    /// <summary>Asks the player to begin the new day.</summary>
    public static Node? ShowWelcomeBackRefresh()
    {
        CheckForOverlay();
        return Ask(
            Prompt.PromptType.Neutral,
            "prompt_daily_rewards_refresh_title",
            LanguageManager.Get("prompt_daily_rewards_refresh_msg"),
            "btn_refresh",
            "vendor_bat2",
            RelaunchGame
        );
    }

    public static void ShowRefreshGame(string? msg)
    {
        // The message is finished text, not a key; null picks the standard one.
        CheckForOverlay();
        BufferManager.CloseAll();
        Ask(
            Prompt.PromptType.Warning,
            "prompt_refresh_title",
            msg ?? LanguageManager.Get("prompt_refresh_msg"),
            "btn_refresh",
            "vendor_monka",
            RelaunchGame
        );
    }

    public static void ShowLogOutPopup(Action? cancelCallback)
    {
        BufferManager.CloseAll();
        // For an unregistered account, the cancel callback runs when the player continues, as the
        // logout does not take place.
        if (!UserProfile.Registered)
        {
            ShowOopsMessage(LanguageManager.Get("log_out_unregistered"), cancelCallback); // nobody could ever come back into this account
            return;
        }
        Ask(
            Prompt.PromptType.Warning,
            "prompt_log_out_title",
            LanguageManager.Get("prompt_log_out_msg"),
            "btn_logout",
            "vendor_settings_turtle",
            static () => Instance?.StartRoutine(LogOut()),
            cancelCallback ?? (static () => { })
        );

        // What waits or is on its way still belongs to this account.
        static IEnumerator LogOut()
        {
            // FlushAll sends what the batches still hold, and the loop then waits for the answers.
            // A lost connection ends the wait too, as those answers may not come. Only then is the
            // device unlinked from the account.
            BufferManager.Instance?.ShowOverlay(true);
            Batch.FlushAll();
            while (PlayFabController.IsBusy && !IsDisconnected)
                yield return null;
            IsDisconnected = true;
            UnlinkSilentAuth();
        }
    }

    // ---------- errors ----------

    public static void ShowError(string errorMsg, bool reportHouston)
    {
        // The version error may stand behind other text. The log is cut where it begins, because
        // ReadBuild counts its fixed positions from there.
        var build = errorMsg.IndexOf(BUILD_VERSON_ERROR, StringComparison.Ordinal);
        if (build >= 0)
        {
            ShowBuildVersionError(errorMsg[build..]);
            return;
        }
        // Without a BufferManager the error is only logged: no prompt, no report, and
        // IsDisconnected stays as it was.
        if (BufferManager.Instance is null)
        {
            Core.LogWarning("SHOW ERROR: {0}", errorMsg);
            return;
        }
        CheckForOverlay();
        BufferManager.CloseAll();
        IsDisconnected = true;
        var prompt = Ask(
            Prompt.PromptType.Error,
            "prompt_error_title",
            MivvoHelper.IsDEV && errorMsg.Length > 0 ? errorMsg : LanguageManager.Get("prompt_error_msg"),
            "btn_reconnect",
            "vendor_monka",
            RelaunchGame
        );
        // Outside development the prompt shows a general text, so the real error is handed to it
        // separately.
        if (!MivvoHelper.IsDEV)
            prompt?.Get<Prompt>()?.RegisterDebugAccess(errorMsg);
        // The second argument is true if the error contains one of the known connection texts. The
        // comparison minds upper and lower case, which is why a new entry must be spelt exactly as
        // it arrives.
        if (reportHouston && errorMsg.Length > 0)
            MivvoGoogleFormHelper.PostErrorLog(
                MivvoHelper.IsDevEnviro ? "[[[[[[[ LOCAL ]]]]]]] =>  " + errorMsg : errorMsg,
                DumpyErrors.Any(errorMsg.Contains)
            );
    }

    /// <param name="log">"BuildVersionError : 351 : 352": the client's build and the server's.</param>
    public static void ShowBuildVersionError(string log, int? forceClient = null, int? forceAzure = null)
    {
        // In the sample log the client's build begins at position 20 and the server's at 26, so
        // both numbers must have three digits. Forced values win over the log; Login passes both,
        // with an empty log.
        var client = forceClient ?? ReadBuild(20);
        var server = forceAzure ?? ReadBuild(26);
        var isTooOld = client < server;
        // 351 against 352 asks for an update, 352 against 351 says that the server's is in
        // progress, and equal builds leave the message empty.
        var message =
            isTooOld ? LanguageManager.Get("feedback_update_new_android")
            : client > server ? LanguageManager.Get("feedback_update_inprogress")
            : "";
        LoginErrorHandler.Instance?.ShowMsg(message, log, isTooOld);
        // Before the main screen exists, only the login's error handler, if there is one, shows
        // the message.
        if (UI_MainScreen.Instance is not null)
            Ask(
                Prompt.PromptType.ReLogin,
                isTooOld ? "prompt_new_update" : "prompt_server_update",
                message,
                isTooOld ? "btn_continue" : "btn_reconnect",
                "",
                Leave
            );

        // The call that was refused blocks all others: only a relaunch clears the queue.
        void Leave()
        {
            // The store page is opened only when an update would help; the relaunch follows in
            // both cases.
            if (isTooOld && LinksManager.HasStorePage)
                LinksManager.GoToTheStorePage();
            RelaunchGame();
        }

        // A log too short to hold the number counts as this build. Reading at 26 needs at least 29
        // characters, exactly the length of the sample.
        int ReadBuild(int start) => log.Length >= start + 3 ? Core.TryParseInt(log.Substring(start, 3)) : BuildVersion.MIVVO_BUILD_VERSION;
    }
}
