namespace Game;

/// <summary>Where the game's links lead.</summary>
[StandIn("External links")]
public static class LinksManager
{
    public static void LoadLinks(string links) { }
    public static void GoToTheStorePage() { }
}
