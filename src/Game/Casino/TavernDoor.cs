using Game.Lobby;

namespace Game.Casino;

sealed class TavernDoor() : LobbyDoor(LobbySpot.Tavern, ScreenState.Tavern, "tray_tavern", "menu_tavern")
{
    protected override PlayFabCalls WaitsFor => PlayFabCalls.TAVERN_ACTION;

    [StandIn("Badge of the Tavern door")]
    public override bool WantsPlayer => false;
}
