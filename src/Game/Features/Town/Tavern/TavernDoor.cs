using Game.Lobby;

namespace Game.Tavern;

sealed class TavernDoor() : LobbyDoor(LobbySpot.Tavern, ScreenState.Tavern, "tray_tavern", "menu_tavern")
{
    protected override PlayFabCalls WaitsFor => PlayFabCalls.TAVERN_ACTION;

    public override bool WantsPlayer => UserData.Daily.WantsPlayer || UserData.Tavern.Waiting > 0;
}
