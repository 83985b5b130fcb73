/*
 * Describes the lobby's way into the Charms screen, shut until the Charms unlock is reached.
 */
using Game.Lobby;

namespace Game.Gear;

sealed class CharmsDoor() : LobbyDoor(LobbySpot.Charms, ScreenState.Charms, "menu_charms_cauldron_icon", "menu_hub_charms")
{
    public override XpUnlockRules.XpUnlockType Lock => XpUnlockRules.XpUnlockType.Charms;

    [StandIn("Badge of the Charms door")]
    public override bool WantsPlayer => false;
}
