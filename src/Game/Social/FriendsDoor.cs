/*
 * Describes the lobby's door to the Friends screen, which never asks for the player.
 */
using Game.Lobby;

namespace Game.Social;

sealed class FriendsDoor() : LobbyDoor(LobbySpot.Friends, ScreenState.Friends, "tray_friends", "menu_friends")
{
    [StandIn("Badge of the Friends door")]
    public override bool WantsPlayer => false;
}
