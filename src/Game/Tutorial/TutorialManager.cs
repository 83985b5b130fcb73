namespace Game;

/// <summary>Leads a new player through the first steps.</summary>
[StandIn("Tutorial")]
public static class TutorialManager
{
    /// <summary>The player has lost and could make a fighter stronger: the lobby shows how.</summary>
    public static bool HeroLevelUpTutorialOn { get; set; }
}
