/*
 * Places the Hall of Fame in the lobby behind its own XP unlock, without a badge.
 */
using Game.Lobby;

namespace Game.Casino;

sealed class HallOfFameDoor() : LobbyDoor(LobbySpot.HallOfFame, ScreenState.HallOfFame, "tray_fame", "menu_fame")
{
    public override XpUnlockRules.XpUnlockType Lock => XpUnlockRules.XpUnlockType.HallOfFame;

    [StandIn("Badge of the HallOfFame door")]
    public override bool WantsPlayer => false;
}
