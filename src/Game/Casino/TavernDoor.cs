/*
 * Places the tavern in the lobby. Until the tavern screen is built, the door leads to the daily
 * calendar; its badge follows the daily data.
 */
using Game.Lobby;

namespace Game.Casino;

sealed class TavernDoor() : LobbyDoor(LobbySpot.Tavern, ScreenState.Tavern, "tray_tavern", "menu_tavern")
{
    [StandIn("tavern: show UI_DailyPopup.Page(), then remove this and UI_CalendarScreen with its sample")]
    public override ScreenState State => Screens.IsBuilt(ScreenState.Tavern) ? ScreenState.Tavern : ScreenState.Daily;

    protected override PlayFabCalls WaitsFor => PlayFabCalls.TAVERN_ACTION;

    public override bool WantsPlayer => UserData.Daily.WantsPlayer;
}
