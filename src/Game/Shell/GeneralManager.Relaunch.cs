using static Game.PlayFabLogin;

namespace Game;

// Starting anew: a new day, another language or account, new game data and every error end here, so it has to be quick and complete.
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
        {
            Batch.FlushAll();
            Events.Instance?.TRIGGER_ON_SERVER_PING();
        }
        LoadBlackoutSlider();
        yield return Wait.RealSeconds(0.31f); // a paused battle must not hold it up
        // A call that was refused stays queued for good, so what counts is whether anything is still on its way.
        while (IsAuthenticated && PlayFabController.IsBusy && !IsDisconnected)
            yield return null;
        yield return PurgeAndLoad();
    }

    static IEnumerator PurgeAndLoad()
    {
        // With the frame over, no screen runs on with half of its world gone: the next thing that happens is the change of scene.
        yield return Wait.EndOfFrame;
        State = LoginSteps.PreLoad;
        foreach (var node in DoNotDestroyMe.MyObjects.ToArray())
            node.Destroy();
        LoadOff();
        Tweens.KillAll();
        Time.Scale = 1;
        Scenes.Load((int)Boot.Scenes.Boot);
    }

    /// <summary>Everything that is known of the player and the game's tables is forgotten. The next login brings it anew.</summary>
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
