using Game.Lobby;

namespace Game.Social;

sealed class ChatDoor() : LobbyDoor(LobbySpot.Chat, ScreenState.Chat, "tray_chat", "menu_chat")
{
    /// <summary>The global room is hardly ever read to its end, so only the key on the street counts it.</summary>
    public override bool WantsPlayer => UI_ChatButtonWidget.News() is { Room: not ChatTab.Global };
}
