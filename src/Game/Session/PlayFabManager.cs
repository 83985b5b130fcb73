namespace Game;

/// <summary>Builds the calls to the backend, one method for each action. Each feature adds its own in its own folder.</summary>
public static partial class PlayFabManager
{
    [StandIn("Account, stall, summon, tech-tree and techno requests")]
    public static void SaveHeroCardRevealedStatus() { }
}
