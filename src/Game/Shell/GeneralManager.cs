namespace Game;

/// <summary>The app manager: it runs the login and hosts the routines that must outlive a screen.</summary>
[StandIn("App manager")]
public sealed class GeneralManager : Component
{
    static Ref<GeneralManager> instance;

    public static GeneralManager? Instance => instance.Value;

    /// <summary>The app is healthy: neither closing nor starting again.</summary>
    public static bool IsGucci => true;

    /// <summary>Asks the player to begin the new day.</summary>
    public static void ShowWelcomeBackRefresh() { }

    /// <summary>Opens a screen by its name; the callback runs when it closes, or at once when there is none.</summary>
    public static Node? LoadScreen(string screenName, Action? callback)
    {
        callback?.Invoke();
        return null;
    }
}
