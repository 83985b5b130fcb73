/*
 * Opens the recruit screen from the lobby, and wants the player while UI_RecruitPopup.IsNotifiable
 * holds.
 */
using Game.Lobby;

namespace Game.Summon;

sealed class RecruitDoor() : LobbyDoor(LobbySpot.Recruit, ScreenState.Recruit, "menu_recruit_icon", "menu_hub_recruit")
{
    public override bool WantsPlayer => UI_RecruitPopup.IsNotifiable;
}
