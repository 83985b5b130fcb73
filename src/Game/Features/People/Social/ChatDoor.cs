using Game.Lobby;

namespace Game.Social;

sealed class ChatDoor() : LobbyDoor(LobbySpot.Chat, ScreenState.Chat, "tray_chat", "menu_chat")
{
    /// <summary>Its key counts the unread messages itself: <see cref="UI_ChatButtonWidget"/>.</summary>
    public override bool WantsPlayer => false;
}
