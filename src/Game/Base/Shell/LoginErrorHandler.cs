namespace Game;

/// <summary>
/// The window for errors that end a login: maintenance, a build that is too old, a closed account. It exists only while the
/// player is not in the game yet.
/// </summary>
public sealed partial class LoginErrorHandler : Component
{
    static Ref<LoginErrorHandler> instance;

    Widget fader = null!;
    Node body = null!;
    Sprite sheet = null!,
        vendor = null!,
        warningIcon = null!;
    Label feebackLabel = null!,
        debugLabel = null!,
        title = null!;
    ButtonHelper clicker = null!;
    bool launchStore;

    /// <summary>The account is closed: nothing else can be said.</summary>
    string? banString;

    /// <summary>There is no way on.</summary>
    bool isBanned;

    public static LoginErrorHandler? Instance => instance.Value;

    /// <summary>An error is on screen.</summary>
    public bool IsShown => fader.Node.Active;

    protected override void Awake()
    {
        instance = this;
        fader.Alpha = 0;
        fader.Node.Active = false;
    }

    /// <param name="debugLog">The key of a title, or a line for whoever has to find the fault.</param>
    /// <param name="launchStore">The button leads to the new version first.</param>
    public void ShowMsg(string msg, string debugLog, bool launchStore)
    {
        this.launchStore = launchStore && LinksManager.HasStorePage;
        title.Text = LanguageManager.Get(
            LanguageManager.HasKey(debugLog) ? debugLog
            : launchStore ? "prompt_new_update"
            : "panic"
        );
        feebackLabel.Text = banString ?? msg;
        debugLabel.Text = LanguageManager.HasKey(debugLog) ? "" : Label.Escape(debugLog);
        clicker.Say(
            this.launchStore ? "prompt_newupdate_ok"
            : banString is null ? "btn_reconnect"
            : "btn_continue"
        );
        clicker.Node.Active = vendor.Node.Active = !isBanned;
        warningIcon.Node.Active = isBanned;
        var debugLine = debugLabel.Text.Length > 0 ? DebugLine : 0;
        sheet.Height = debugLine + (isBanned ? HeightWithoutButton : Height);
        clicker.Node.Y = 96 - sheet.Height;
        if (IsShown)
            return;
        fader.Node.Active = true;
        Core.FadeMeIn(fader, 0.2f, true);
        body.ScaleTo(0.88f, 0.25f).From().Ease(Ease.BackOut(1));
        vendor.Node.MoveYTo(vendor.Node.Y - 120, 0.35f).From().Delay(0.06f).Ease(Ease.BackOut(1));
        SoundManager.Deny();
    }

    void OnClickerClicked()
    {
        if (isBanned)
            return;
        if (launchStore)
            LinksManager.GoToTheStorePage();
        GeneralManager.RelaunchGame();
    }

    public void OnUserBanned()
    {
        (banString, isBanned) = (LanguageManager.Get("user_banned"), true);
        ShowMsg(banString, "account_locked_3930", false);
    }

    /// <summary>The device forgets the account, so that its next start, or the button, begins a new one.</summary>
    public void OnAccountDeleted()
    {
        PlayFabLogin.State = PlayFabLogin.LoginSteps.Cancelled; // the next line puts it back, and a failed login would be tried again
        PlayFabLogin.UnlinkSilentAuthUnderTheHood();
        banString = LanguageManager.Get("account_deleted");
        ShowMsg(banString, "account_deleted_777", false);
    }
}
