namespace Game;

/// <summary>Which backend the game talks to.</summary>
public static class MivvoEnvironment
{
    /// <summary>The development backend, with a world of its own. A change takes effect when the game relaunches.</summary>
    [SurvivesRelaunch("A switch for developers")]
    public static bool IsForce_DEV { get; private set; }

    /// <summary>Gives the link to the one (false) or the other (true). Set by whoever started the game; without it there is only one.</summary>
    [SurvivesRelaunch("Set once by the host program")]
    public static Func<bool, IBackendLink>? Backends { get; set; }

    public static void ToggleForce_DEV() => IsForce_DEV = !IsForce_DEV;
}
