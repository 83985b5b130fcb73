using System.Collections;

namespace Engine;

/// <summary>What a routine can wait for. <c>yield return null</c> waits for the next frame; yielding a <see cref="Routine"/> or another enumerator waits for its end.</summary>
public abstract class Wait
{
    public bool IsOver => Over();
    internal abstract bool Over();

    /// <summary>Scaled seconds.</summary>
    public static Wait Seconds(float seconds) => new Timed(seconds, false);

    public static Wait RealSeconds(float seconds) => new Timed(seconds, true);

    /// <summary>Tested once a frame.</summary>
    public static Wait Until(Func<bool> condition) => new Condition(condition);

    /// <summary>After the frame is drawn.</summary>
    public static readonly Wait EndOfFrame = new FrameEnd();

    sealed class Timed(float seconds, bool real) : Wait
    {
        readonly double end = (real ? Time.RealNow : Time.Now) + seconds;

        internal override bool Over() => (real ? Time.RealNow : Time.Now) >= end - 1e-6;
    }

    sealed class Condition(Func<bool> test) : Wait
    {
        internal override bool Over() => test();
    }

    internal sealed class FrameEnd : Wait
    {
        internal override bool Over() => true;
    }
}

/// <summary>A running routine.</summary>
public sealed class Routine
{
    internal readonly Component? Owner;
    readonly Stack<IEnumerator> steps = new();
    object? waiting;
    Routine? waiter; // goes on in the moment in which this one ends
    bool advancing;

    internal Routine(Component? owner, IEnumerator first)
    {
        Owner = owner;
        steps.Push(first);
    }

    public bool Done { get; private set; }

    /// <summary>Ends it where it stands. Its finally blocks run, so that nothing stays locked.</summary>
    public void Stop()
    {
        if (Done)
            return;
        Done = true;
        waiting = null;
        if (!advancing)
            Leave();
    }

    void Leave()
    {
        while (steps.TryPop(out var step))
            try
            {
                (step as IDisposable)?.Dispose();
            }
            catch (Exception error)
            {
                Log.Error(error, Owner);
            }
    }

    internal bool AtFrameEnd => waiting is Wait.FrameEnd;

    internal void Advance()
    {
        if (advancing || Done)
            return;
        advancing = true;
        try
        {
            if (waiting is Wait wait && !wait.Over())
                return;
            if (waiting is Routine { Done: false })
                return;
            waiting = null;
            while (!Done && steps.TryPeek(out var top))
            {
                if (!top.MoveNext())
                {
                    if (!Done)
                        steps.Pop();
                    continue;
                }
                if (Done)
                    return;
                switch (top.Current)
                {
                    case IEnumerator inner:
                        steps.Push(inner);
                        continue; // its first step runs at once
                    case Routine { Done: true }:
                        continue;
                    case Routine other:
                        waiting = other;
                        other.waiter = this;
                        return;
                    case var other:
                        waiting = other;
                        return;
                }
            }
            Done = true;
        }
        catch (Exception error)
        {
            Done = true;
            Log.Error(error, Owner);
        }
        finally
        {
            advancing = false;
            if (Done)
                Leave();
        }
        if (Done)
            waiter?.Advance();
    }
}

/// <summary>All running routines, in the order in which they were started.</summary>
public static class Routines
{
    static readonly List<Routine> running = [];

    /// <summary>A routine without an owner lives until it ends or the stage is reset.</summary>
    public static Routine Start(Component? owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner is { Destroyed: true } || owner is { HasNode: true } && !owner.Node.ActiveInTree)
        {
            routine.Stop();
            return routine;
        }
        if (owner is not null)
            owner.OwnsRoutines = true;
        running.Add(routine);
        routine.Advance();
        return routine;
    }

    public static void StopAll(Component owner)
    {
        if (!owner.OwnsRoutines)
            return;
        owner.OwnsRoutines = false;
        for (var i = 0; i < running.Count; i++)
            if (running[i].Owner == owner)
                running[i].Stop();
    }

    internal static void Run() => Run(false);

    internal static void RunEndOfFrame() => Run(true);

    static void Run(bool frameEnd)
    {
        var count = running.Count; // those started meanwhile had their first step already
        for (var i = 0; i < count; i++)
            if (!running[i].Done && running[i].AtFrameEnd == frameEnd)
                running[i].Advance();
        if (frameEnd)
            running.RemoveAll(static routine => routine.Done);
    }

    internal static void Clear()
    {
        for (var i = 0; i < running.Count; i++)
            running[i].Stop();
        running.Clear();
    }
}
