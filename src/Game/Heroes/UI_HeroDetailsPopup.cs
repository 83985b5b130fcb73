namespace Game;

[StandIn("Fighter details")]
public sealed class UI_HeroDetailsPopup : Component
{
    public static UI_HeroDetailsPopup? Instance => null;
}
