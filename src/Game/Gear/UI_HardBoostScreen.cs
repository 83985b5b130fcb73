namespace Game.Gear;

/// <summary>Rolls hard boosts for a Grand Master.</summary>
[StandIn("Hard boost screen")]
public sealed class UI_HardBoostScreen : Component
{
    public static UI_HardBoostScreen? Instance => null;
    public static HeroData? GetHeroData => null;
}
