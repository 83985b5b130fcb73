/*
 * Tells through IsOn whether a curtain is up; it answers false, so LoadBlackoutSlider spawns one
 * at each call.
 */
namespace Game;

[StandIn("Scene transitions")]
public sealed class UI_BlackoutTransition : Component
{
    public static bool IsOn => false;
}
