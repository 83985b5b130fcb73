using System.Numerics;

namespace Engine;

/// <summary>
/// The game without window, graphics or sound: time moves by calls, hundreds of times faster than real time. Fingers and keys
/// take the same way as in the window, so a covered or invisible button cannot be tapped here either.
/// </summary>
public sealed class HeadlessHost : IDisposable
{
    public HeadlessHost(float height = Display.MinHeight)
    {
        Stage.Reset();
        Display.SetWindow(Display.Width, height);
    }

    /// <summary>Length of a frame in seconds.</summary>
    public float Frame { get; set; } = 1 / 60f;

    public void Step() => Stage.Step(Frame);

    public void Run(float seconds)
    {
        for (var end = Time.RealNow + seconds - Frame / 2; Time.RealNow < end;) Step();
    }

    /// <summary>Goes on until the condition holds; tells whether it did within the limit.</summary>
    public bool RunUntil(Func<bool> condition, float seconds = 30)
    {
        for (var end = Time.RealNow + seconds; Time.RealNow < end; Step())
            if (condition()) return true;
        return condition();
    }

    // ---------- pointer ----------

    /// <summary>Taps the middle of what the node shows, or throws and says why a player could not.</summary>
    public void Tap(Node node)
    {
        TapAt(Reach(node));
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
        var place = Reach(node);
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
        for (var i = 1; i <= steps; i++) { Pointer.Report(Vector2.Lerp(from, to, i / (float)steps), true); Step(); }
        Pointer.Report(to, false);
        Step();
    }

    public void Drag(Node from, Node to, float seconds = 0.25f) => Drag(Reach(from), Centre(to), seconds);

    public void Wheel(Vector2 place, float steps) { Pointer.Report(place, false); Pointer.ReportWheel(steps); Step(); }

    // ---------- keys ----------

    public void Type(string text) { Keys.ReportText(text); Step(); }
    public void Press(Key key) { Keys.Report(key, true); Step(); Keys.Report(key, false); Step(); }

    /// <summary>Why a tap on this node would not reach it, or null when it would.</summary>
    public static string? Obstacle(Node node)
    {
        if (node.Destroyed) return "it is destroyed";
        if (!node.OnStage) return "it is not on the stage";
        if (!node.ActiveInTree) return "it is switched off, or something above it is";
        if (node.Find<Widget>() is not { } widget) return "it has no widget";
        if (widget.EffectiveAlpha <= 0) return "it is invisible";
        var place = Centre(node);
        var met = HitTest.At(place);
        return met is null ? $"nothing takes a tap at {place.X:0}, {place.Y:0}" : met.IsUnder(node) || node.IsUnder(met) ? null : $"'{met}' lies over it";
    }

    static Vector2 Reach(Node node) => Obstacle(node) is { } obstacle ? throw new InvalidOperationException($"'{node}' cannot be tapped: {obstacle}.") : Centre(node);

    static Vector2 Centre(Node node)
    {
        var (min, max) = node.Find<Widget>()?.Bounds ?? default;
        return Vector2.Transform((min + max) / 2, (node.Find<Widget>()?.Node ?? node).StageMatrix);
    }

    /// <summary>Closes the game as a player does: focus lost, quit, everything destroyed.</summary>
    public void Dispose()
    {
        Stage.Focus(false);
        Stage.Quit();
        Stage.Reset();
    }
}
