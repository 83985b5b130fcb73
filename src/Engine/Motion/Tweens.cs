using System.Numerics;

namespace Engine;

/// <summary>
/// A change over time that belongs to a target. A widget (colour, alpha) and its node (place, scale, rotation) are two targets.
/// It starts in the frame in which it is made; settings chained to the call still count.
/// </summary>
public sealed class Tween
{
    internal readonly object Target;
    readonly Action<float> apply; // share of the way, may leave 0…1
    readonly Action? begin; // reads the start value when the delay is over
    Curve curve = Engine.Ease.OutQuad;
    float duration,
        delay,
        elapsed;
    int loops = 1;
    bool yoyo,
        real,
        begun,
        reversed;
    Action? completed,
        updated,
        looped;

    internal Tween(object target, float duration, Action<float> apply, Action? begin)
    {
        Target = target;
        this.duration = Math.Max(0, duration);
        this.apply = apply;
        this.begin = begin;
    }

    /// <summary>Neither over nor killed. A paused or delayed tween plays too.</summary>
    public bool Playing
    {
        get => field && !IsOrphan;
        private set;
    } = true;

    /// <summary>Stands still until it is set to false.</summary>
    public bool Paused { get; set; }

    /// <summary>How fast this one runs: 1 is normal.</summary>
    public float Speed { get; set; } = 1;
    public float Duration => duration;

    /// <summary>Seconds since its start, all loops together.</summary>
    public float Elapsed => elapsed;

    /// <summary>The share of the present loop that is over, 0 to 1.</summary>
    public float Progress => duration == 0 || loops >= 0 && elapsed >= duration * loops ? 1 : elapsed % duration / duration;
    internal bool IsEndless => loops < 0;
    bool IsOrphan => Target is IMortal { Destroyed: true };

    public Tween Ease(Curve curve)
    {
        this.curve = curve;
        return this;
    }

    public Tween Delay(float seconds)
    {
        delay = seconds;
        return this;
    }

    /// <summary>Begins this many seconds into the tween.</summary>
    public Tween StartAt(float seconds)
    {
        elapsed = seconds;
        return this;
    }

    /// <summary>−1 loops for ever.</summary>
    public Tween Loop(int times = -1, bool yoyo = false)
    {
        loops = times;
        this.yoyo = yoyo;
        return this;
    }

    public Tween SpeedBy(float factor)
    {
        Speed = factor;
        return this;
    }

    /// <summary>Ignores the time scale, so that it also runs while the game is paused.</summary>
    public Tween RealTime()
    {
        real = true;
        return this;
    }

    /// <summary>Runs from the given value back to the present one; the target jumps there at once.</summary>
    public Tween From()
    {
        Begin();
        reversed = true;
        apply(1);
        return this;
    }

    public Tween OnComplete(Action action)
    {
        completed += action;
        return this;
    }

    public Tween OnUpdate(Action action)
    {
        updated += action;
        return this;
    }

    /// <summary>At the end of each loop but the last.</summary>
    public Tween OnLoop(Action action)
    {
        looped += action;
        return this;
    }

    /// <summary>Jumps to this time and plays on from there.</summary>
    public void GoTo(float seconds)
    {
        if (!Playing)
            return;
        Begin();
        (delay, elapsed) = (0, Math.Max(0, seconds));
        Show(elapsed);
    }

    void Begin()
    {
        if (begun)
            return;
        begun = true;
        begin?.Invoke();
    }

    void Show(float time)
    {
        var last = loops >= 0 && time >= duration * loops;
        var loop =
            duration == 0 ? 0
            : last ? loops - 1
            : (int)(time / duration);
        var share = duration == 0 || last ? 1 : time / duration - loop;
        if (yoyo && (loop & 1) == 1)
            share = 1 - share;
        var way = curve(share);
        apply(reversed ? 1 - way : way);
    }

    internal void Run()
    {
        if (!Playing)
        {
            Kill();
            return;
        }
        if (Paused)
            return;
        var step = (real ? Time.RealDelta : Time.Delta) * Speed;
        if (delay > 0)
        {
            delay -= step;
            if (delay > 0)
                return;
            step = -delay;
        }
        Begin();
        var before = elapsed;
        elapsed += step;
        Show(elapsed);
        updated?.Invoke();
        if (looped is not null && duration > 0)
            for (var i = (int)(before / duration); i < (int)(elapsed / duration) && (loops < 0 || i < loops - 1) && Playing; i++)
                looped();
        if (Playing && loops >= 0 && elapsed >= duration * loops)
            End(true);
        // An endless tween starts its time anew before floats become too coarse to move it.
        if (loops < 0 && duration > 0 && elapsed > 4096 * duration)
            elapsed %= 2 * duration;
    }

    /// <summary>Jumps to the end value. An endless tween has none and plays on: only <see cref="Kill"/> ends it.</summary>
    public void Complete(bool callbacks = true)
    {
        if (!Playing || IsEndless)
            return;
        Begin();
        elapsed = duration * loops;
        Show(elapsed);
        End(callbacks);
    }

    /// <summary>Stops where it is, without callbacks.</summary>
    public void Kill() => Playing = false;

    void End(bool callbacks)
    {
        Playing = false;
        if (callbacks && completed is { } action)
            Guard.Run(action, Target);
    }

    /// <summary>Lets a routine wait for the end.</summary>
    public Wait Wait() => Engine.Wait.Until(() => !Playing);
}

public static class Tweens
{
    static readonly List<Tween> running = [];

    public static Tween Start(object target, float duration, Action<float> apply, Action? begin = null)
    {
        var tween = new Tween(target, duration, apply, begin);
        running.Add(tween);
        return tween;
    }

    internal static void Run()
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var tween = running[i];
            if (!tween.Playing)
                continue;
            try
            {
                tween.Run();
            }
            catch (Exception error)
            {
                tween.Kill();
                Log.Error(error, tween.Target);
            }
        }
        running.RemoveAll(static tween => !tween.Playing);
    }

    public static bool IsRunning(object target)
    {
        foreach (var tween in running)
            if (tween.Target == target && tween.Playing)
                return true;
        return false;
    }

    /// <summary>Stops all tweens of this target in place.</summary>
    public static void Kill(object target)
    {
        foreach (var tween in running)
            if (tween.Target == target)
                tween.Kill();
    }

    public static void KillAll()
    {
        foreach (var tween in running)
            tween.Kill();
    }

    /// <summary>Jumps all tweens of this target to their end values. Endless ones play on.</summary>
    public static void Complete(object target, bool callbacks = false)
    {
        var count = running.Count; // a callback may start the next one
        for (var i = 0; i < count; i++)
            if (running[i].Target == target)
                Complete(running[i], callbacks);
    }

    /// <summary>The same for all that moves under this node, itself included.</summary>
    public static void CompleteUnder(Node root)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
        {
            var target = running[i].Target;
            if ((target as Node ?? (target as Component)?.Node)?.IsUnder(root) == true)
                Complete(running[i], false);
        }
    }

    public static void CompleteAll(bool callbacks = false)
    {
        var count = running.Count;
        for (var i = 0; i < count; i++)
            Complete(running[i], callbacks);
    }

    static void Complete(Tween tween, bool callbacks)
    {
        try
        {
            tween.Complete(callbacks);
        }
        catch (Exception error)
        {
            tween.Kill();
            Log.Error(error, tween.Target);
        }
    }

    internal static void Clear()
    {
        KillAll();
        running.Clear();
    }

    // ---------- node ----------

    public static Tween MoveTo(this Node node, Vector2 to, float seconds, bool snap = false)
    {
        Vector2 from = default;
        return Start(
            node,
            seconds,
            t =>
            {
                var at = Vector2.Lerp(from, to, t);
                node.Position = snap ? new(MathF.Round(at.X), MathF.Round(at.Y)) : at;
            },
            () => from = node.Position
        );
    }

    public static Tween MoveXTo(this Node node, float to, float seconds)
    {
        var from = 0f;
        return Start(node, seconds, t => node.X = from + (to - from) * t, () => from = node.X);
    }

    public static Tween MoveYTo(this Node node, float to, float seconds)
    {
        var from = 0f;
        return Start(node, seconds, t => node.Y = from + (to - from) * t, () => from = node.Y);
    }

    public static Tween WorldMoveTo(this Node node, Vector2 to, float seconds)
    {
        Vector2 from = default;
        return Start(node, seconds, t => node.WorldPosition = Vector2.Lerp(from, to, t), () => from = node.WorldPosition);
    }

    public static Tween ScaleTo(this Node node, float to, float seconds) => node.ScaleTo(new Vector2(to), seconds);

    public static Tween ScaleTo(this Node node, Vector2 to, float seconds)
    {
        Vector2 from = default;
        return Start(node, seconds, t => node.Scale = Vector2.Lerp(from, to, t), () => from = node.Scale);
    }

    public static Tween RotateTo(this Node node, float to, float seconds)
    {
        var from = 0f;
        return Start(node, seconds, t => node.Rotation = from + (to - from) * t, () => from = node.Rotation);
    }

    /// <summary>Swings around the present scale and comes to rest there. With elasticity 1 it swings fully past the rest value.</summary>
    public static Tween PunchScale(this Node node, Vector2 strength, float seconds, int vibrato = 10, float elasticity = 1)
    {
        Vector2 rest = default;
        return Start(node, seconds, t => node.Scale = rest + strength * Swing(t, vibrato, elasticity, seconds), () => rest = node.Scale)
            .Ease(Ease.Linear);
    }

    public static Tween PunchMove(this Node node, Vector2 strength, float seconds, int vibrato = 10, float elasticity = 1)
    {
        Vector2 rest = default;
        return Start(
                node,
                seconds,
                t => node.Position = rest + strength * Swing(t, vibrato, elasticity, seconds),
                () => rest = node.Position
            )
            .Ease(Ease.Linear);
    }

    public static Tween PunchRotate(this Node node, float degrees, float seconds, int vibrato = 10, float elasticity = 1)
    {
        var rest = 0f;
        return Start(
                node,
                seconds,
                t => node.Rotation = rest + degrees * Swing(t, vibrato, elasticity, seconds),
                () => rest = node.Rotation
            )
            .Ease(Ease.Linear);
    }

    static float Swing(float t, int vibrato, float elasticity, float seconds)
    {
        if (t >= 1)
            return 0;
        var wave = MathF.Sin(t * MathF.PI * Math.Max(2, (int)(vibrato * seconds)));
        return (wave < 0 ? wave * elasticity : wave) * (1 - t);
    }

    /// <summary>Along an arc; the height is in the units of the parent.</summary>
    public static Tween JumpTo(this Node node, Vector2 to, float height, float seconds, int jumps = 1)
    {
        Vector2 from = default;
        return Start(
                node,
                seconds,
                t =>
                {
                    var hop = t * jumps % 1;
                    node.Position = Vector2.Lerp(from, to, t) + new Vector2(0, t >= 1 ? 0 : 4 * height * hop * (1 - hop));
                },
                () => from = node.Position
            )
            .Ease(Ease.Linear);
    }

    // ---------- widget and value ----------

    public static Tween ColourTo(this Widget widget, Colour to, float seconds)
    {
        Colour from = default;
        return Start(widget, seconds, t => widget.Colour = Colour.Lerp(from, to, t), () => from = widget.Colour);
    }

    public static Tween AlphaTo(this Widget widget, float to, float seconds)
    {
        var from = 0f;
        return Start(widget, seconds, t => widget.Alpha = from + (to - from) * t, () => from = widget.Alpha);
    }

    /// <summary>A tween that changes nothing: for a callback after this many seconds, or as a wait.</summary>
    public static Tween Pause(object target, float seconds) => Start(target, seconds, static _ => { });

    public static Tween Value(object target, float from, float to, float seconds, Action<float> apply) =>
        Start(target, seconds, t => apply(from + (to - from) * t));
}
