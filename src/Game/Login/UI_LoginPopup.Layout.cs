/*
 * Lays out one popup for both login and registration. IsRegister is read while building, so it
 * must be set before. The Next links form a ring through the visible fields only, and submitting
 * from a password field does the same as the button.
 */
namespace Game.Login;

public sealed partial class UI_LoginPopup
{
    TextField inputEmail = null!,
        inputPassword = null!,
        inputPassword2 = null!;
    Node loadingNode = null!;

    [Layout("UI/LoginPopup")]
    static Node Build(UI_LoginPopup s)
    {
        var high = s.IsRegister ? 560 : 460;
        // Registration: 560 / 2 - 116 = 164, so the fields stand at 164, 68 and -28. Login: 114
        // and 18.
        var top = high / 2 - 116;
        s.inputEmail = Kit.Field("field_email", 500, limit: 100).At(0, top).Named("email");
        s.inputPassword = Kit.Field("field_password", 500, limit: 100).At(0, top - 96).Named("password");
        s.inputPassword2 = Kit.Field("field_password_again", 500, limit: 100).At(0, top - 192).Named("password again");
        // At login the second password field exists but is inactive, so inputPassword2 is never
        // null after the build.
        s.inputPassword2.Node.Active = s.IsRegister;
        s.inputPassword.Secret = s.inputPassword2.Secret = true;
        (s.inputEmail.Next, s.inputPassword.Next, s.inputPassword2.Next) = (
            s.inputPassword,
            s.IsRegister ? s.inputPassword2 : s.inputEmail,
            s.inputEmail
        );
        s.inputPassword.Submitted = s.inputPassword2.Submitted = s.SubmitClicked;
        var screen = Kit.Popup(
            s,
            s.IsRegister ? "btn_register" : "btn_login",
            620,
            high,
            s.inputEmail,
            s.inputPassword,
            s.inputPassword2,
            Kit.Button(s.IsRegister ? "btn_register" : "btn_login", s.SubmitClicked, width: 320, height: Token.ButtonPrompt)
                .Named("submit")
                .At(0, -high / 2 + 96)
        );
        screen.Add(s.loadingNode = Kit.Loading().Off());
        return screen;
    }
}
