/*
 * Ties the lobby's quests spot to the quests screen state.
 */
using Game.Lobby;

namespace Game.Quests;

sealed class QuestsDoor() : LobbyDoor(LobbySpot.Quests, ScreenState.Quests, "tray_quests", "menu_quests")
{
    [StandIn("Badge of the Quests door")]
    public override bool WantsPlayer => false;
}
