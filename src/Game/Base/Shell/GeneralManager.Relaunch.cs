using static Game.PlayFabLogin;

namespace Game;

// Relaunch: a new day, another language or account, new game data and every error end here, so it has to be quick and complete.
public sealed partial class GeneralManager
{
    public static void RelaunchGame() => RelaunchGame(false);

    /// <param name="forcePoo">At once, without a curtain and without waiting for calls.</param>
    public static void RelaunchGame(bool forcePoo)
    {
        if (IsRebooting)
            return;
        IsRebooting = true;
        if (forcePoo || Instance is not { } manager)
            Routines.Start(null, PurgeAndLoad());
        else
            manager.StartRoutine(Relaunch());
    }

    static IEnumerator Relaunch()
    {
        if (IsLoggedIn && !IsDisconnected)
            Batch.FlushAll();
        LoadBlackoutSlider();
        yield return Wait.RealSeconds(0.31f); // a paused battle must not hold it up
        // A call that was refused stays queued for good, so what counts is whether anything is still on its way.
        while (IsAuthenticated && PlayFabController.IsBusy && !IsDisconnected)
            yield return null;
        yield return PurgeAndLoad();
    }

    static IEnumerator PurgeAndLoad()
    {
        // Reset at the end of the frame, so that no screen updates against cleared state before the scene changes.
        yield return Wait.EndOfFrame;
        State = LoginSteps.PreLoad;
        foreach (var node in DoNotDestroyMe.MyObjects.ToArray())
            node.Destroy();
        LoadOff();
        Tweens.KillAll();
        Time.Scale = 1;
        Scenes.Load((int)Boot.Scenes.Boot);
    }

    /// <summary>Clears all player state and game tables. The next login loads them again.</summary>
    public static void LoadOff()
    {
        Core.Log("cleaning house...");
        Resets.RunAll();
        DoNotDestroyMe.MyObjects.Clear();
    }

    public static void LoadBlackoutSlider()
    {
        if (!UI_BlackoutTransition.IsOn)
            Screens.Spawn<UI_BlackoutTransition>(Stage.Root);
    }
}
