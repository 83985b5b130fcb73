using Game.Lobby;

namespace Game.Account;

sealed class MailDoor() : LobbyDoor(LobbySpot.Mail, ScreenState.Mail, "tray_mail", "menu_mail")
{
    protected override PlayFabCalls WaitsFor => PlayFabCalls.MAIL_ACTION;

    [StandIn("Badge of the Mail door")]
    public override bool WantsPlayer => false;
}
