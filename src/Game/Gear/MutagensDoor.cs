/*
 * Describes the lobby's way into the mutagens screen, which is found by its layout because the
 * door passes ScreenState.None.
 */
using Game.Lobby;

namespace Game.Gear;

sealed class MutagensDoor() : LobbyDoor(LobbySpot.Mutagens, ScreenState.None, "mutagens_icon", "shop_mutagens_title")
{
    /// <summary>Its screen has no state of its own.</summary>
    public override bool IsBuilt => Layouts.Exists("UI/MutagensScreen");

    [StandIn("Badge of the Mutagens door")]
    public override bool WantsPlayer => false;

    public override void Enter() => Screens.NotBuilt("MutagensScreen");
}
