/*
 * Ties the lobby's bounties spot to the bounties screen state.
 */
using Game.Lobby;

namespace Game.Quests;

sealed class BountiesDoor() : LobbyDoor(LobbySpot.Bounties, ScreenState.Bounties, "tray_bounties", "menu_bounty")
{
    [StandIn("Badge of the Bounties door")]
    public override bool WantsPlayer => false;
}
