namespace Engine;

/// <summary>The running world: one tree, one frame after the other. Hosts call <see cref="Step"/>; the game adds nodes under <see cref="Root"/>.</summary>
public static class Stage
{
    public static Node Root { get; private set; } = NewRoot();

    static Node NewRoot() => new("Stage") { IsStage = true };

    /// <summary>Runs before the input and the hooks of each frame: the backend's answers.</summary>
    public static event Action? FrameBegins;

    /// <summary>One frame: answers and input, Start, Update, routines, tweens, LateUpdate, drawing, end of frame.</summary>
    public static void Step(float seconds, Action? draw = null)
    {
        Time.Advance(seconds);
        Scenes.Change(); // first, so that a load asked for by an answer or a tap takes effect in the next frame
        if (FrameBegins is { } begins)
            Guard.Run(begins, "frame");
        Keys.Run();
        Pointer.Run();
        Life.RunStarts();
        Life.RunUpdates();
        Routines.Run();
        Tweens.Run();
        Life.RunLateUpdates();
        Life.RunStarts(); // what was made during the frame must not be seen before it has begun
        draw?.Invoke();
        Routines.RunEndOfFrame();
        Settings.Save();
    }

    public static void Focus(bool focused) => Life.Tell(Root, component => component.OnFocus(focused));

    /// <summary>Says whether something still has to be finished before the program may end, such as calls on their way.</summary>
    public static Func<bool>? IsBusy { get; set; }

    /// <summary>Asks the host to end the program, as if the player had closed the window. Nothing without a window.</summary>
    public static Action? Close { get; set; }

    /// <summary>Ends the game: focus lost, quit, and then frames until nothing is busy, at most five seconds.</summary>
    public static void End(Action? betweenFrames = null)
    {
        Focus(false);
        Quit();
        for (var end = DateTime.UtcNow.AddSeconds(5); IsBusy?.Invoke() == true && DateTime.UtcNow < end; betweenFrames?.Invoke())
            Step(1 / 60f);
        Settings.SaveAtEnd();
    }

    public static void Quit()
    {
        Life.Tell(Root, component => component.OnQuit());
        Settings.Save();
    }

    /// <summary>An empty world, for the start of a program or a test.</summary>
    public static void Reset()
    {
        foreach (var child in Root.ChildrenNow())
            child.Destroy();
        (FrameBegins, IsBusy) = (null, null);
        Life.Clear();
        Routines.Clear();
        Tweens.Clear();
        Scenes.Clear();
        Pointer.Clear();
        Keys.Clear();
        Time.Reset();
        ScreenX.Reset();
        Root = NewRoot();
    }
}
