/*
 * Marks the lobby's friends door when a crate, Donuts or requests are waiting, except right after
 * the player has left the friends screen.
 */
using Game.Lobby;

namespace Game.Friends;

sealed class FriendsDoor() : LobbyDoor(LobbySpot.Friends, ScreenState.Friends, "tray_friends", "menu_friends")
{
    public override bool WantsPlayer =>
        StateManager.PreviousState != ScreenState.Friends
        && (FriendCrate.WantsPlayer || UserData.Friends.MyFriendsData.IsRequestNotifiable);
}
