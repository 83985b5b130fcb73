using Game.Lobby;

namespace Game.Quests;

sealed class QuestsDoor() : LobbyDoor(LobbySpot.Quests, ScreenState.Quests, "tray_quests", "menu_quests")
{
    public override bool WantsPlayer => UI_QuestsPopup.GetNotificationStatus().Contains(true);
}
