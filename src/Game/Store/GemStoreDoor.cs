/*
 * Ties the lobby's GemStore spot to the Gems screen, never asking for attention.
 */
using Game.Lobby;

namespace Game.Store;

sealed class GemStoreDoor() : LobbyDoor(LobbySpot.GemStore, ScreenState.Gems, "menu_gemstore_icon", "menu_hub_gemshop")
{
    [StandIn("Badge of the GemStore door")]
    public override bool WantsPlayer => false;
}
