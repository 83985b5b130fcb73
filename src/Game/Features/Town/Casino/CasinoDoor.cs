using Game.Lobby;

namespace Game.Casino;

sealed class CasinoDoor() : LobbyDoor(LobbySpot.Casino, ScreenState.Casino, "menu_casino_icon", "menu_hub_casino")
{
    public override XpUnlockRules.XpUnlockType Lock => XpUnlockRules.XpUnlockType.Casino;

    public override bool WantsPlayer => CapsuleMachine.IsNotifiable;
}
