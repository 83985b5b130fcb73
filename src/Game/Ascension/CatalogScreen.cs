namespace Game.Ascension;

/// <summary>The catalogue of all fighters. While it is open, heroes show their bare stats.</summary>
[StandIn("Hero catalogue")]
public sealed class CatalogScreen : Component
{
    public static CatalogScreen? Instance => null;

    public HeroData? GetNextHero(HeroData hero, bool right) => null;
}
