/*
 * Builds the account card with two groups of buttons, one for a registered account and one for a
 * guest. Both are created once, and UpdateLoginStatus shows the one that UserProfile.Registered
 * selects, at Start and as a callback given to the login popup. Registering, logging in and
 * changing account all pass through Launch with a different LoginState, while password reset and
 * deletion go to AccountActions.
 */
using Game.Account;

namespace Game.Login;

/// <summary>The account's part of the settings: whether it can be reached by an e-mail address, and the ways in and out.</summary>
public sealed class UI_LoginHelper : Component
{
    /// <summary>
    /// Both groups are placed by hand within this one height, so the card does not change size when
    /// they swap.
    /// </summary>
    internal const float High = 400;

    Node loggedInNode = null!,
        loggedOutNode = null!;
    Label emailLabel = null!;

    internal static Node Build()
    {
        var own = new UI_LoginHelper();
        return Kit.Card(SettingsRow.Width, High)
            .Named("account")
            .Holding(
                own.loggedOutNode = new Node(
                    "logged out",
                    Kit.Spotlight(120, 586, Kit.Icon(Kit.Atlas, "account_icon", 92)).At(0, 124),
                    Kit.Paragraph("account_unregistered", 580, 104).At(0, 2),
                    Kit.Button("btn_register", own.RegisterClicked, Style.Primary, 272, Token.ButtonPrompt)
                        .Named("register")
                        .At(-150, -112),
                    Kit.Button("btn_login", own.LogInClicked, Style.Secondary, 272, Token.ButtonPrompt).Named("login").At(150, -112)
                ),
                own.loggedInNode = new Node(
                    "logged in",
                    Kit.Paragraph("account_registered", 560, 40).At(0, 146),
                    own.emailLabel = Kit.Heading("", Token.Heading, 560).Named("email").At(0, 104),
                    Kit.Button("btn_logout", LogOutClicked, Style.Danger, 272, Token.ButtonPrompt).Named("logout").At(-150, 6),
                    Kit.Button("btn_change_account", own.LogInClicked, Style.Secondary, 272, Token.ButtonPrompt).Named("login").At(150, 6),
                    Kit.Button("reset_password_title", AccountActions.ResetPasswordClicked, Style.Night, 272)
                        .Named("reset password")
                        .At(150, -116),
                    Kit.Button("delete_account_title", AccountActions.DeleteClicked, Style.Night, 272)
                        .Named("delete account")
                        .At(-150, -116)
                )
            )
            .Node.With(own);
    }

    protected override void Start() => UpdateLoginStatus();

    /// <summary>
    /// Nothing in this class listens for changes of the profile, so this must run again after the
    /// registration or the address has changed.
    /// </summary>
    public void UpdateLoginStatus()
    {
        loggedInNode.Active = UserProfile.Registered;
        loggedOutNode.Active = !UserProfile.Registered;
        emailLabel.Text = Label.Escape(UserProfile.Email ?? "");
    }

    void RegisterClicked() => Launch(UI_LoginPopup.LoginState.NewAccount);

    /// <summary>
    /// Serves both the login and the change of account. A guest gets LogInNaked, for which the
    /// popup warns before a played account is left behind; a registered player gets
    /// LogInButRegistered and no such warning.
    /// </summary>
    void LogInClicked() =>
        Launch(UserProfile.Registered ? UI_LoginPopup.LoginState.LogInButRegistered : UI_LoginPopup.LoginState.LogInNaked);

    void Launch(UI_LoginPopup.LoginState state)
    {
        SoundManager.Click(false);
        // The state is handed over in the setup callback because the popup's layout already
        // depends on it: title, button and second password field follow from it.
        Screens.Open<UI_LoginPopup>(s => s.MyState = state, UpdateLoginStatus);
    }

    static void LogOutClicked()
    {
        SoundManager.Click(false);
        GeneralManager.ShowLogOutPopup(null);
    }
}
