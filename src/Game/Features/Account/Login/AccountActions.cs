/*
 * Requests the recovery mail and leads the deletion of an account through its steps. DeleteClicked
 * asks first, AskForEmail has the address typed, and OnEmailTyped sends the request behind an
 * overlay. The answer comes separately to OnDeleted, which marks the session as ended and tells
 * the player; the silent login is unlinked from that last prompt.
 */
using Game.Account;

namespace Game.Login;

/// <summary>Password reset and deletion of a registered account.</summary>
static class AccountActions
{
    /// <summary>Asks nothing first: a question would promise a mail that the backend may be unable to send.</summary>
    public static void ResetPasswordClicked()
    {
        SoundManager.Click(false);
        ServerLink.Send(
            Requests.SendRecoveryMail,
            new() { ["email"] = UserProfile.Email },
            static _ => Core.ShowFeedbackGood(LanguageManager.Get("reset_password_sent")),
            static error => Tell("reset_password_title", error.Sentence)
        );
    }

    public static void DeleteClicked()
    {
        SoundManager.Click(false);
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Error,
                VendorName = "vendor_monka",
                Title = LanguageManager.Get("delete_account_title"),
                Message = LanguageManager.Get("delete_account_msg"),
                ButtonText = LanguageManager.Get("delete_account_button"),
                YesCallBack = AskForEmail,
                NoCallBack = static () => { },
            }
        );
    }

    static void AskForEmail()
    {
        var hint = LanguageManager.Get("delete_acc_confirm_msg", Label.Escape(UserProfile.Email ?? ""));
        // The input is an address here, so the screen's own validation is taken off and the length
        // may be 1 to 254. If no screen opens, the deletion goes no further.
        if (NameInputScreen.Launch(LanguageManager.Get("delete_acc_confirm_title"), OnEmailTyped, hint) is { } input)
            (input.Validation, input.Limits) = (null, (1, 254));
    }

    static void OnEmailTyped(string? text)
    {
        if (text is null)
            return;
        // The verdict comes from the input screen, not from the text passed in. A missing screen
        // gives null, which counts as a no.
        if (NameInputScreen.Instance?.GetAccountDeletion() != true)
        {
            Core.Refuse(LanguageManager.Get("delete_acc_confirm_error"));
            return;
        }
        BufferManager.Instance?.ShowOverlay(true);
        // Calls still waiting in the batch are sent ahead of the request that ends the account.
        Batch.FlushAll();
        PlayFabManager.SendDeleteAccountRequest();
    }

    /// <summary>The player is told only once it has happened.</summary>
    [OnAnswer(PlayFabCalls.SETTINGS_SAVE)]
    static void OnDeleted(ServerAnswer answer)
    {
        // Other saved settings are answered by the same call, so the name in the parameters picks
        // out the deletion; an answer without a name is passed over.
        if (answer.Parameters["name"]?.ToString() != DeleteAccountCall.Action || UI_SettingsPopup.Instance is null)
            return;
        GeneralManager.IsDisconnected = PlayFabLogin.HasLeftAccount = true; // the backend would refuse any further call
        BufferManager.CloseAll();
        MivvoGoogleFormHelper.PostSupport(0, $"ACCOUNT DELETION REQUESTED\nID: {UserProfile.PlayFabID}");
        Tell("delete_account_confirmed_title", LanguageManager.Get("delete_account_confirmed_msg"), PlayFabLogin.UnlinkSilentAuth);
    }

    /// <summary>
    /// The title is a language key and is looked up here, while the text is shown as given, because
    /// callers pass a sentence of the backend or one already translated.
    /// </summary>
    static void Tell(string title, string text, Action? then = null) =>
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Neutral,
                VendorName = "vendor_settings_turtle",
                Title = LanguageManager.Get(title),
                Message = text,
                YesCallBack = then ?? (static () => { }),
            }
        );
}
