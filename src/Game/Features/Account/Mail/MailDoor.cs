using Game.Lobby;

namespace Game.Mail;

sealed class MailDoor() : LobbyDoor(LobbySpot.Mail, ScreenState.Mail, "tray_mail", "menu_mail")
{
    protected override PlayFabCalls WaitsFor => PlayFabCalls.MAIL_ACTION;

    public override bool WantsPlayer => UserData.Mail.HasUncollected;

    public override string CurrentIcon => WantsPlayer ? "tray_mail_open" : Icon;

    public override void Enter()
    {
        if (UserData.Mail.Inbox.Count > 0)
            base.Enter();
        else
            Core.ShowFeedback(LanguageManager.Get("mail_empty"));
    }
}
