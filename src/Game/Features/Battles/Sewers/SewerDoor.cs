/*
 * Describes the lobby's door to the sewer screen: its unlock type, and whether a sewer tutorial is
 * waiting.
 */
using Game.Lobby;
using Game.Progression;

namespace Game.Sewers;

sealed class SewerDoor() : LobbyDoor(LobbySpot.Sewer, ScreenState.Sewer, "nav_sewers_icon", "menu_fight_sewers")
{
    public override XpUnlockRules.XpUnlockType Lock => XpUnlockRules.XpUnlockType.Sewer;

    public override bool WantsPlayer => LevelData.SewerData.IsAnyTutorialReady;
}
