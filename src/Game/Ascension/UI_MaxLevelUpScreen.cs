namespace Game.Ascension;

/// <summary>Raises the cap of a hero after its last ascension.</summary>
[StandIn("Max-level-up screen")]
public sealed class UI_MaxLevelUpScreen : Component
{
    public static HeroData? GetFoodHero(HeroData hero) => null;
}
