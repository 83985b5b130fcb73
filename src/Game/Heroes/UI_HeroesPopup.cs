/*
 * Declares two components whose Instance is always null, so callers must handle null.
 */
namespace Game;

[StandIn("Fighters list")]
public sealed class UI_HeroesPopup : Component
{
    public static UI_HeroesPopup? Instance => null;
}

[StandIn("Fighter details")]
public sealed class UI_HeroDetailsPopup : Component
{
    public static UI_HeroDetailsPopup? Instance => null;
}
