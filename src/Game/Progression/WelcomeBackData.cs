namespace Game;

/// <summary>The reward of a new day.</summary>
[StandIn("Welcome-back reward")]
public static class WelcomeBackData
{
    /// <summary>A new day has begun since the last reward.</summary>
    public static bool IsReady => false;
}
