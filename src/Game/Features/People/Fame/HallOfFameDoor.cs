using Game.Lobby;

namespace Game.Fame;

sealed class HallOfFameDoor() : LobbyDoor(LobbySpot.HallOfFame, ScreenState.HallOfFame, "tray_fame", "menu_fame")
{
    public override XpUnlockRules.XpUnlockType Lock => XpUnlockRules.XpUnlockType.HallOfFame;

    public override bool WantsPlayer => UserData.HallOfFame.IsNotifiable;
}
