/*
 * Lays out one form for both registering and logging in. IsRegister is read only while building,
 * so a MyState changed later would alter the checks in SubmitClicked but not the fields on screen.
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
        s.inputEmail = Kit.Field("field_email", Kit.DialogWidth, limit: 100).Named("email");
        s.inputPassword = Kit.Field("field_password", Kit.DialogWidth, limit: 100).Named("password");
        s.inputPassword2 = Kit.Field("field_password_again", Kit.DialogWidth, limit: 100).Named("password again");
        // The field is created for a login too, since the lines below set its properties; it is
        // merely inactive, and the focus order then runs from password back to e-mail.
        s.inputPassword2.Node.Active = s.IsRegister;
        s.inputPassword.Secret = s.inputPassword2.Secret = true;
        (s.inputEmail.Next, s.inputPassword.Next, s.inputPassword2.Next) = (
            s.inputPassword,
            s.IsRegister ? s.inputPassword2 : s.inputEmail,
            s.inputEmail
        );
        // Enter in the e-mail field moves on to the password, and in either password field it
        // submits. With the second one still empty, SubmitClicked asks for it.
        s.inputEmail.Submitted = s.inputPassword.Focus;
        s.inputPassword.Submitted = s.inputPassword2.Submitted = s.SubmitClicked;
        var screen = Kit.Dialog(
            s,
            Account.UI_SettingsPopup.Look,
            s.IsRegister ? "btn_register" : "btn_login",
            s.inputEmail,
            s.inputPassword,
            s.inputPassword2,
            Kit.Button(s.IsRegister ? "btn_register" : "btn_login", s.SubmitClicked, width: 320, height: Token.ButtonPrompt).Named("submit")
        );
        screen.Add(s.loadingNode = Kit.Loading().Off());
        return screen;
    }
}
