/*
 * Ties the lobby's sewer spot to the sewer screen state and names the unlock type that serves as
 * its lock.
 */
using Game.Lobby;

namespace Game.Sewers;

sealed class SewerDoor() : LobbyDoor(LobbySpot.Sewer, ScreenState.Sewer, "nav_sewers_icon", "menu_fight_sewers")
{
    public override XpUnlockRules.XpUnlockType Lock => XpUnlockRules.XpUnlockType.Sewer;

    [StandIn("Badge of the Sewer door")]
    public override bool WantsPlayer => false;
}
