namespace Game.Ascension;

/// <summary>Promotes heroes.</summary>
[StandIn("Ascension screen")]
public sealed class UI_AscendPopup : Component
{
    public static UI_AscendPopup? Instance => null;

    public HeroData? selectedHero;

    /// <summary>The player could promote somebody without a thought.</summary>
    public static bool IsEasyAscendReady => false;
}
