namespace Game;

/// <summary>Which backend the game talks to.</summary>
[StandIn("Backend environment")]
public static class MivvoEnvironment
{
    /// <summary>The development backend, with a world of its own.</summary>
    public static bool IsForce_DEV => false;
}
