/*
 * Opens the charms screen from the lobby, and calls the player while any charm notification is on.
 */
using Game.Lobby;

namespace Game.Charms;

sealed class CharmsDoor() : LobbyDoor(LobbySpot.Charms, ScreenState.Charms, "menu_charms_cauldron_icon", "menu_hub_charms")
{
    public override XpUnlockRules.XpUnlockType Lock => XpUnlockRules.XpUnlockType.Charms;

    public override bool WantsPlayer => UserData.CharmsData.IsAnyNotiOn;
}
