using Game.Lobby;

namespace Game.Social;

sealed class ChatDoor() : LobbyDoor(LobbySpot.Chat, ScreenState.Chat, "tray_chat", "menu_chat")
{
    protected override PlayFabCalls WaitsFor => PlayFabCalls.CHAT_FETCH;

    [StandIn("Badge of the Chat door")]
    public override bool WantsPlayer => false;
}
