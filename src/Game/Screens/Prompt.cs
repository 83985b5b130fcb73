namespace Game;

/// <summary>The modal question.</summary>
[StandIn("Modal prompt")]
public sealed class Prompt : Component
{
    public static Prompt? Instance => null;
}
