namespace Engine;

/// <summary>The running world: one tree, one frame after the other. Hosts call <see cref="Step"/>; the game adds nodes under <see cref="Root"/>.</summary>
public static class Stage
{
    public static Node Root { get; private set; } = NewRoot();

    static Node NewRoot() => new("Stage") { IsStage = true };

    /// <summary>Runs before the hooks of each frame: input, the backend's answers.</summary>
    public static event Action? FrameBegins;

    /// <summary>One frame: answers and input, Start, Update, routines, tweens, LateUpdate, drawing, end of frame.</summary>
    public static void Step(float seconds, Action? draw = null)
    {
        Time.Advance(seconds);
        if (FrameBegins is { } begins) Guard.Run(begins, "frame");
        Scenes.Change();
        Life.RunStarts();
        Life.RunUpdates();
        Routines.Run();
        Tweens.Run();
        Life.RunLateUpdates();
        draw?.Invoke();
        Routines.RunEndOfFrame();
    }

    public static void Focus(bool focused) => Life.Tell(Root, component => component.OnFocus(focused));
    public static void Quit() => Life.Tell(Root, component => component.OnQuit());

    /// <summary>An empty world, for the start of a program or a test.</summary>
    public static void Reset()
    {
        foreach (var child in Root.ChildrenNow()) child.Destroy();
        FrameBegins = null;
        Life.Clear(); Routines.Clear(); Tweens.Clear(); Scenes.Clear();
        Time.Reset(); Display.Reset();
        Root = NewRoot();
    }
}
