/*
 * Ties the lobby's inventory spot to the bag, with WantsPlayer following IsNotifiable.
 */
using Game.Lobby;

namespace Game.Bag;

sealed class InventoryDoor() : LobbyDoor(LobbySpot.Inventory, ScreenState.Inventory, "tray_bag", "menu_bag")
{
    public override bool WantsPlayer => UI_InventoryPopup.IsNotifiable;
}
