namespace Game;

/// <summary>The first scene: of the program, and of each time that the game starts anew.</summary>
[StandIn("Boot")]
public sealed class Boot : Component
{
    public enum Scenes { Boot, Restaurant, Quorvi, TitleIntro }
}
