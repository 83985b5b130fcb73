/*
 * Plays a script in the real game window and then measures 600 frames. Play drives both phases
 * from the host's BeforeFrame hook: one step of the script a frame, then one step of the
 * enumerator that the caller supplies, and it closes the window when that ends. It blocks until
 * then, so FramesPerSecond and Median can afterwards read what their enumerators left in captured
 * variables.
 */
using System.Collections;
using System.Diagnostics;
using Engine;
using Script;

namespace Bench;

/// <summary>The real game in its window.</summary>
static class GameBench
{
    const int Frames = 600;

    [Measure("fps-lobby")]
    static double LobbyFrames() => FramesPerSecond("new; wait 2");

    [Measure("frame-lobby")]
    static double LobbyWork() => MedianFrame("new; wait 2");

    /// <summary>Of a resting lobby, whatever the window does included.</summary>
    [Measure("idle-bytes")]
    static double IdleBytes()
    {
        // Starting at 0 makes the first difference everything the thread has allocated so far; the
        // median keeps that outlier out of the figure.
        var last = 0L;
        return Median(
            "new; wait 5",
            _ =>
            {
                var before = last;
                last = GC.GetAllocatedBytesForCurrentThread();
                return last - before;
            }
        );
    }

    public static double FramesPerSecond(string script)
    {
        var clock = new Stopwatch();
        Play(script, _ => Count());
        return Frames / clock.Elapsed.TotalSeconds;

        IEnumerator Count()
        {
            // Started in one frame and stopped 600 frames later, so the clock spans exactly as
            // many intervals as the division assumes.
            clock.Start();
            for (var i = 0; i < Frames; i++)
                yield return null;
            clock.Stop();
        }
    }

    /// <summary>Milliseconds of the main thread in a middling frame.</summary>
    public static double MedianFrame(string script) => Median(script, static host => host.Work.TotalMilliseconds);

    static double Median(string script, Func<DesktopHost, double> measure)
    {
        var values = new double[Frames];
        Play(script, host => Measure(host));
        Array.Sort(values);
        return values[Frames / 2];

        IEnumerator Measure(DesktopHost host)
        {
            for (var i = 0; i < Frames; i++)
            {
                // Yields before it reads, so that the first value is taken a full frame after the
                // measuring began.
                yield return null;
                values[i] = measure(host);
            }
        }
    }

    /// <summary>Runs a script in the window and then the steps, one a frame.</summary>
    public static void Play(string script, Func<DesktopHost, IEnumerator> then)
    {
        World.InWindow = true;
        Log.Failed += static (error, source) => Console.Error.WriteLine($"{source}: {error.GetBaseException()}");
        using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null;
        DesktopHost host = null!;
        IEnumerator? steps = null;
        var player = new Player(script.Split(';'));
        host = new DesktopHost(
            "Bench",
            () =>
                host.BeforeFrame = () =>
                {
                    if (steps is null)
                    {
                        // The frame in which Step returns false only creates the enumerator; its
                        // body first runs a frame later.
                        if (!player.Step())
                            steps = then(host);
                    }
                    else if (!steps.MoveNext())
                    {
                        host.BeforeFrame = null;
                        host.Exit();
                    }
                }
        );
        host.Run();
        World.Current?.Dispose();
    }
}
