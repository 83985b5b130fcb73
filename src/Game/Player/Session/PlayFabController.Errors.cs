/*
 * Sorts out answers that did not succeed and chooses what follows: send the call again, let the
 * login deal with it, tell the player, or relaunch. Receive asks the retry check first and the
 * error check second; both go by how a plain text result begins, and true means the answer is
 * dealt with. Errors pass through HandleError, which settles special cases of the login, and
 * otherwise reach HandleMivvoError, where the order of the text tests decides. PlayFabLogin.State
 * carries the outcome to the login.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Game;

// A call that fails stays first in the queue until it is sent again, the login empties the queue, or the game relaunches.
public static partial class PlayFabController
{
    const string MIVVO_RETRY = "MIVVO_RETRY",
        WITH_DELAY = "WITH_DELAY";

    public static readonly string DIV = new('-', 100);

    static int PlayFabRetryWaitInSecs => TuningDB.Table.Switches.RetryWaitSeconds;
    static int PlayFabRetryThrottleInSecs => TuningDB.Table.Switches.RetryThrottleSeconds;
    /// <summary>
    /// A wait of zero or less turns retries off, and so does user data that is not loaded yet.
    /// </summary>
    static bool IsPlayFabRetryOn => UserData.IsLoaded && PlayFabRetryWaitInSecs > 0;

    /// <summary>A call is being sent again: what its outcome decides has to wait.</summary>
    public static bool IsRetryingNow => GeneralManager.IsOnRetry || ServerQueue.Exists(queued => queued.IsRetrying);

    // ---------- error and retry answers ----------

    static bool CheckForMivvoErrors(CallData callData, JsonNode? result)
    {
        if (result is not JsonValue || result.ToString() is not { } text || !text.StartsWith(Refusals.Mark, StringComparison.Ordinal))
            return false;
        var isOfCall = !text.Contains(Refusals.Trouble) && !text.Contains(Refusals.TicketExpired); // a full disk says nothing about the call
        // A refusal that concerns the saved call itself drops it and moves on with the check;
        // trouble or an expired ticket goes to HandleError instead, and the call is not forgotten
        // here.
        if (PlayFabLogin.State == PlayFabLogin.LoginSteps.CheckingAbandonedCall && isOfCall)
        {
            Core.LogWarning("The saved call {0} was refused: {1}", callData.call, text); // sent again, it would stop every login to come
            ForgetSaved(callData);
            CheckForAbandonedCall();
        }
        else
            HandleError(callData, text.Replace(Refusals.Mark, ""));
        return true;
    }

    static bool CheckForMivvoRetry(CallData callData, JsonNode? result)
    {
        // While IsRetrying is set, a further retry answer is not taken here, so a call that keeps
        // getting one does not loop through this wait.
        if (
            GeneralManager.Instance is not { } manager
            || !IsPlayFabRetryOn
            || callData.IsRetrying
            || !PlayFabLogin.IsLoggedIn
            || result is not JsonValue
            || result.ToString() is not { } text
            || !text.StartsWith(MIVVO_RETRY, StringComparison.Ordinal)
        )
            return false;
        manager.StartRoutine(Steps());
        // Returned while the routine is still waiting: Receive then stops without FinishTask, and
        // SendRetry later sends the same call.
        return true;

        IEnumerator Steps()
        {
            // With a wait of 5 this pauses for 4 seconds; an answer that contains WITH_DELAY adds
            // the throttle time on top.
            yield return MivvoHelper.MivvoWait(PlayFabRetryWaitInSecs - 1);
            if (text.Contains(WITH_DELAY))
            {
                BufferManager.Instance?.WaitForClearServer(PlayFabRetryThrottleInSecs);
                Core.ShowFeedback(LanguageManager.Get("throttling_server_before"));
                yield return MivvoHelper.MivvoWait(PlayFabRetryThrottleInSecs);
                Core.ShowFeedback(LanguageManager.Get("throttling_server_after"));
            }
            SendRetry(callData);
        }
    }

    public static void SendRetry(CallData callData)
    {
        // Has to be set before the call goes out, since CheckForMivvoRetry reads it when the next
        // answer arrives.
        callData.IsRetrying = true;
        FireCall(callData);
    }

    // ---------- errors ----------

    static void HandleError(CallData callData, string text)
    {
        Core.LogWarning("{0} failed: {1}", callData.call, text);
        if (!PlayFabLogin.IsLoggedIn)
            PlayFabLogin.RememberTrouble(text);
        // Before the login is complete an expired ticket relaunches the game at once; afterwards
        // the same text can reach ShowReloginPopup in HandleMivvoError.
        if (!PlayFabLogin.IsLoggedIn && text.Contains(Refusals.TicketExpired))
        {
            PlayFabLogin.State = PlayFabLogin.LoginSteps.CallError;
            GeneralManager.RelaunchGame();
        }
        else if (
            callData.call == PlayFabCalls.GUILD_CHECK
            && PlayFabLogin.State == PlayFabLogin.LoginSteps.CheckingGuild
            && !text.Contains(Refusals.Trouble)
        )
            PlayFabLogin.OnGuildCheckFail();
        else if (GeneralManager.Instance is not null)
        {
            // Not an alternative to the handling below: a failed login call gets both.
            if (callData.call is PlayFabCalls.LOGIN_AUTH or PlayFabCalls.LOGIN_CHECK)
                GeneralManager.OnLoginFail(text);
            HandleMivvoError(callData, text);
        }
        else
        {
            PlayFabLogin.State = PlayFabLogin.LoginSteps.CallError;
            GeneralManager.RelaunchGame();
        }
    }

    static void HandleMivvoError(CallData callData, string text)
    {
        Prompt.DestroySelf();
        // The build version and panic tests come before the one for LoginErrorHandler, so they
        // apply whether or not it exists.
        if (text.Contains(GeneralManager.BUILD_VERSON_ERROR))
        {
            PlayFabLogin.State = PlayFabLogin.LoginSteps.Cancelled;
            ShowError(callData, text, false);
        }
        else if (text.Contains(GeneralManager.PANIC_KEY))
        {
            PlayFabLogin.State = PlayFabLogin.LoginSteps.LoginFailed;
            PlayFabLogin.RegisterPanicMsg(text.Replace(GeneralManager.PANIC_KEY, ""));
            if (LoginErrorHandler.Instance is null)
                GeneralManager.RelaunchGame(); // maintenance has begun while the player was playing: the next login shows the message
        }
        else if (LoginErrorHandler.Instance is { } login)
        {
            if (text.Contains(Refusals.Banned))
                login.OnUserBanned();
            else if (text.Contains(Refusals.Deleted))
                login.OnAccountDeleted();
            else
            {
                // The return keeps LoginFailed; falling through would overwrite it with Cancelled,
                // which is for banned and deleted accounts.
                PlayFabLogin.State = PlayFabLogin.LoginSteps.LoginFailed;
                return;
            }
            PlayFabLogin.State = PlayFabLogin.LoginSteps.Cancelled;
        }
        else if (text.Contains(Refusals.TicketExpired))
            GeneralManager.ShowReloginPopup();
        else if (text.Contains(Refusals.Trouble))
            GeneralManager.ShowDisconnected(text);
        else
            ShowError(callData, GenerateMivvoErrorHeader(callData, text), true);
    }

    static void ShowError(CallData callData, string message, bool report) =>
        GeneralManager.ShowError(callData.call == PlayFabCalls.LOGIN_CHECK ? "LOGIN_CHECK : " + message : message, report);

    /// <summary>
    /// A text that ends in two line breaks loses one, so the divider follows on the very next line
    /// without a blank one between.
    /// </summary>
    static string GenerateMivvoErrorHeader(CallData callData, string text) =>
        $"[{callData.FunctionName}] -> {CloudStats.UtcNow.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture)}\n{DIV}\n{(text.EndsWith("\n\n") ? text[..^1] : text)}{DIV}\n";

    /// <summary>Whether asking again may help; null for errors that say neither.</summary>
    public static bool? IsClientCallRetryable(CallError error) =>
        error.RetryAfter is not null
            ? true
            : error.Code switch
            {
                1074 or 1123 or 1127 or 1133 or 1144 or 1199 or 1287 or 1295 or 1342 or 1473 => true,
                1000 or 1001 or 1002 or 1004 or 1039 or 1071 or 1089 or 1131 or 1191 or 1214 or 1298 or 1322 or 1347 or 1373 => false,
                _ => null,
            };
}
