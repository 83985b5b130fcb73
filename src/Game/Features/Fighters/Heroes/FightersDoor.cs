/*
 * Forms the lobby's door to the heroes screen, taking its notice and badge from UI_HeroesPopup,
 * where red outranks green and green the purple arrow.
 */
using Game.Lobby;

namespace Game.Heroes;

sealed class FightersDoor() : LobbyDoor(LobbySpot.Fighters, ScreenState.Heroes, "nav_fighters_icon", "menu_fighters")
{
    public override bool WantsPlayer => UI_HeroesPopup.IsNotifiable;

    public override string? BadgePicture =>
        UI_HeroesPopup.IsFightersNotifiableRED ? null
        : UI_HeroesPopup.IsFightersNotifiableGREEN ? "notification_upgrade"
        : "notification_purple_arrow";
}
