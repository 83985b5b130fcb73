using System.Numerics;

namespace Engine;

/// <summary>
/// The game without window, graphics or sound: time moves by calls, hundreds of times faster than real time. Fingers and keys
/// take the same way as in the window, so a covered or invisible button cannot be tapped here either.
/// </summary>
public sealed class HeadlessHost : IDisposable
{
    readonly List<(Exception error, string source)> failures = [];

    public HeadlessHost(float height = ScreenX.MinHeight)
    {
        Stage.Reset();
        GameRandom.Seed(0);
        Log.Failed += Fail;
        ScreenX.SetWindow(ScreenX.Width, height);
    }

    /// <summary>Length of a frame in seconds.</summary>
    public float Frame { get; set; } = 1 / 60f;

    /// <summary>The game goes on after an exception in a hook, routine or handler. A test should not: the step throws it. Off, they wait in <see cref="Failures"/>.</summary>
    public bool StopsAtFailures { get; set; } = true;
    public IReadOnlyList<(Exception error, string source)> Failures => failures;

    void Fail(Exception error, string source) => failures.Add((error, source));

    /// <summary>Runs after each frame. What it throws ends whatever drives the game.</summary>
    public Action? Stepped { get; set; }

    public void Step()
    {
        Stage.Step(Frame);
        Check();
        Stepped?.Invoke();
    }

    void Check()
    {
        if (!StopsAtFailures || failures.Count == 0)
            return;
        var (error, source) = failures[0];
        failures.Clear();
        throw new InvalidOperationException($"{source}: {error.Message}", error);
    }

    public void Run(float seconds)
    {
        for (var end = Time.RealNow + seconds - Frame / 2; Time.RealNow < end; )
            Step();
    }

    /// <summary>Goes on until the condition holds; tells whether it did within the limit.</summary>
    public bool RunUntil(Func<bool> condition, float seconds = 30)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end; Step())
            if (condition())
                return true;
        return condition();
    }

    // ---------- pointer ----------

    /// <summary>Taps the middle of what the node shows, or throws and says why a player could not. Like a player, it first sees what the last tap has changed there.</summary>
    public void Tap(Node node)
    {
        RunUntil(() => !Pointer.IsTooSoon(Aim.Centre(node)), 1);
        TapAt(Aim.At(node));
    }

    public void Tap(Component component) => Tap(component.Node);

    public void TapAt(Vector2 place)
    {
        Pointer.Report(place, true);
        Step();
        Pointer.Report(place, false);
        Step();
    }

    public void Hold(Node node, float seconds)
    {
        var place = Aim.At(node);
        Pointer.Report(place, true);
        Run(seconds);
        Pointer.Report(place, false);
        Step();
    }

    /// <summary>Presses at the first place, moves over within the time, and lets go.</summary>
    public void Drag(Vector2 from, Vector2 to, float seconds = 0.25f)
    {
        Pointer.Report(from, true);
        Step();
        var steps = Math.Max(2, (int)(seconds / Frame));
        for (var i = 1; i <= steps; i++)
        {
            Pointer.Report(Vector2.Lerp(from, to, i / (float)steps), true);
            Step();
        }
        Pointer.Report(to, false);
        Step();
    }

    public void Drag(Node from, Node to, float seconds = 0.25f) => Drag(Aim.At(from), Aim.Centre(to), seconds);

    public void Wheel(Vector2 place, float steps)
    {
        Pointer.Report(place, false);
        Pointer.ReportWheel(steps);
        Step();
    }

    // ---------- keys ----------

    public void Type(string text)
    {
        Keys.ReportText(text);
        Step();
    }

    public void Press(Key key)
    {
        Keys.Report(key, true);
        Step();
        Keys.Report(key, false);
        Step();
    }

    /// <summary>Closes the game as a player does: focus lost, quit, everything destroyed.</summary>
    public void Dispose()
    {
        Stage.End();
        Stage.Reset();
        Log.Failed -= Fail;
        Check();
    }
}
