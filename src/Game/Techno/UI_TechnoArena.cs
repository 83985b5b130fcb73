namespace Game.Techno;

/// <summary>The weekly run through the techno arena.</summary>
[StandIn("Techno arena")]
public sealed class UI_TechnoArena : Component
{
    public static UI_TechnoArena? Instance => null;
}
