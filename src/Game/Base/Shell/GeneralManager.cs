using static Game.PlayFabLogin;

namespace Game;

/// <summary>The app manager: it drives the login, shows error and relaunch prompts, and hosts the routines that must outlive a screen.</summary>
public sealed partial class GeneralManager : Component
{
    public const string BUILD_REQUIRED_VERSION = "BUILD_REQUIRED_VERSION",
        BUILD_VERSON_ERROR = "BuildVersionError",
        PANIC_KEY = "_PANIC_";

    static Ref<GeneralManager> instance;
    bool isQuitting;

    public static GeneralManager? Instance => instance.Value;

    /// <summary>A relaunch is in progress.</summary>
    [SurvivesRelaunch("Says that the relaunch is under way")]
    public static bool IsRebooting { get; set; }

    /// <summary>The connection counts as lost: nobody waits for answers any more.</summary>
    public static bool IsDisconnected { get; internal set; }

    public static bool IsOnRetry { get; set; }

    /// <summary>There is a newer version; the lobby tells it once.</summary>
    public static bool SuggestNewVersion { get; set; }

    /// <summary>The app is healthy: neither closing nor starting again. While it is not, every wait of the game holds.</summary>
    public static bool IsGucci => !IsRebooting && !IsShuttingDown;
    public static bool IsShuttingDown => Instance is not { isQuitting: false };

    /// <summary>Nothing would be lost by a relaunch now. A battle counts only once its results have been shown.</summary>
    public static bool IsSafeToReboot =>
        UserData.IsLoaded && IsGucci && IsLoggedIn && Prompt.Instance is null && StateManager.ScreenState != ScreenState.InBattle;

    protected override void Awake()
    {
        if (!this.BecomeInstance(ref instance))
            return;
        Node.GetOrAdd<DoNotDestroyMe>();
    }

    /// <summary>Flushes all batches when the window loses focus, since the player may not return.</summary>
    protected override void OnFocus(bool focused)
    {
        if (!focused && IsLoggedIn && !IsDisconnected)
            Batch.FlushAll();
    }

    protected override void OnQuit()
    {
        if (IsLoggedIn && !IsDisconnected)
            Batch.FlushAll();
        isQuitting = true;
    }

    [Reset]
    static void Clear() => IsOnRetry = IsDisconnected = SuggestNewVersion = false;
}
