using System.Net.Mail;
using System.Text.Json.Nodes;
using Game.Account;

namespace Game.Login;

/// <summary>Ties the account to an e-mail address, or brings the game into another account.</summary>
public sealed partial class UI_LoginPopup : PopupHelper
{
    public enum LoginState
    {
        NewAccount,
        LogInNaked,
        LogInButRegistered,
        None,
    }

    const int ShortestPassword = 6;

    /// <summary>What the form is for. Set before it opens.</summary>
    public LoginState MyState { get; set; } = LoginState.None;
    bool IsRegister => MyState == LoginState.NewAccount;

    bool submitting;

    /// <summary>The player has agreed to leave the guest. After a wrong password they are not asked again.</summary>
    bool leavesGuest;

    /// <summary>Closed before the answer, it would leave the game with parts of two accounts.</summary>
    public override bool IsBusy => submitting;

    protected override void Awake()
    {
        base.Awake();
        PlayFabLogin.OnLoginSuccess += OnLoginSuccess;
        PlayFabLogin.OnPlayFabError += OnPlayFaberror;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        PlayFabLogin.OnLoginSuccess -= OnLoginSuccess;
        PlayFabLogin.OnPlayFabError -= OnPlayFaberror;
    }

    public override void PlayIntro()
    {
        base.PlayIntro();
        inputEmail.Focus();
    }

    // ---------- what is typed ----------

    public static bool IsValidPassword(string text) => text.Length >= ShortestPassword;

    /// <summary>Only the address itself, without a name or blanks around it.</summary>
    public static bool IsValidEmail(string email) => MailAddress.TryCreate(email, out var read) && read.Address == email;

    void SubmitClicked()
    {
        if (submitting)
            return;
        var (email, password) = (inputEmail.Text.TrimEnd(), inputPassword.Text); // copied addresses often end in a blank
        if (IsRegister ? !IsValidEmail(email) : string.IsNullOrWhiteSpace(email))
            Refuse("feedback_input_valid_email", inputEmail);
        else if (!IsValidPassword(password))
            Refuse("feedback_input_password_length", inputPassword);
        else if (IsRegister && inputPassword2.Text.Length == 0)
            Refuse("register_password_confirm", inputPassword2);
        else if (IsRegister && inputPassword2.Text != password)
            Refuse("register_password_match", inputPassword, inputPassword2);
        else if (IsRegister)
            Register(email, password);
        // An unregistered account cannot be recovered after switching, so warn first, unless nobody has played it yet.
        else if (MyState == LoginState.LogInNaked && Inventory.HeroCount > 0 && !leavesGuest)
            UI_SettingsPopup.Confirm(
                LanguageManager.Get("account_leave_title"),
                LanguageManager.Get("account_leave_msg", Statistics.XpLevel),
                () =>
                {
                    leavesGuest = true;
                    LogIn(email, password);
                },
                "btn_login"
            );
        else
            LogIn(email, password);
    }

    static void Refuse(string text, params ReadOnlySpan<TextField> fields)
    {
        Core.Refuse(LanguageManager.Get(text));
        foreach (var field in fields)
            Core.GlowMe(field.Get<Widget>(), 0.5f, 3);
        fields[0].Focus();
    }

    // ---------- requests ----------

    void Register(string email, string password)
    {
        ShowLoading(true);
        PlayFabLogin.RegisterEmail(
            email,
            password,
            error =>
            {
                if (Destroyed || error is not null)
                    return; // the failure has been told already
                SoundManager.ClickPositive();
                Core.ShowFeedbackGood(LanguageManager.Get("feedback_account_register"));
                QuitPopup();
            }
        );
    }

    void LogIn(string name, string password)
    {
        ShowLoading(true);
        StartRoutine(Submit());

        // Queued calls belong to the old account and must be answered first.
        IEnumerator Submit()
        {
            Batch.FlushAll();
            while (PlayFabController.IsAnyQueued())
                yield return MivvoHelper.MivvoWaitNull;
            PlayFabLogin.SubmitLoginForm(name, password);
        }
    }

    void OnLoginSuccess(JsonObject answer) =>
        Ask(LanguageManager.Get("feedback_account_login"), LanguageManager.Get("feedback_account_loaded"), GeneralManager.RelaunchGame);

    void OnPlayFaberror(CallError error)
    {
        SoundManager.Deny();
        Ask(
            LanguageManager.Get("oooops"),
            error.Sentence,
            () =>
            {
                ShowLoading(false);
                (IsRegister ? inputEmail : inputPassword).Focus();
            }
        );
    }

    static void Ask(string title, string text, Action yes) =>
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Neutral,
                Title = title,
                Message = text,
                VendorName = "vendor_settings_turtle",
                YesCallBack = yes,
            }
        );

    void ShowLoading(bool on)
    {
        submitting = on;
        Core.FadeMe(fader, !on, 0.2f);
        loadingNode.Active = on;
    }
}
