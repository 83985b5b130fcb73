using System.Collections;
using System.Diagnostics;
using Engine;
using Game;
using Game.Battle;
using PlayTests;
using Script;

namespace Bench;

/// <summary>Every sample of tests/Play, in the real window. SAMPLES="Bag Stall" in the environment picks some.</summary>
static class ScreensBench
{
    const int Frames = 90;

    static IEnumerable<(string Before, Sample Sample)> Tour =>
        Samples.Tour((Environment.GetEnvironmentVariable("SAMPLES") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries));

    /// <summary>Milliseconds until the slowest screen is there with all its pictures, battles aside.</summary>
    [Measure("open-first")]
    static double OpenFirst() => Slowest(again: false);

    [Measure("open-again")]
    static double OpenAgain() => Slowest(again: true);

    static double Slowest(bool again)
    {
        var (slowest, name) = (0.0, "");
        GameBench.Play("", _ => Steps().GetEnumerator());
        Console.Error.WriteLine($"The slowest is {name}.");
        return slowest;

        IEnumerable Steps()
        {
            foreach (var (before, sample) in Tour.Where(stop => !again || !stop.Sample.Mark.NewGame))
            {
                foreach (var _ in Play(again ? $"{before}; {sample.Steps}; leave" : before))
                    yield return null;
                var seen = new HashSet<Node?> { null };
                var (frameBegan, opened) = (Stopwatch.GetTimestamp(), (long?)null);
                foreach (var _ in Play(sample.Steps))
                {
                    yield return null;
                    if (seen.Add(Screens.Top) && BattleManager.Instance is null && Screens.Top!.Get<PopupHelper>() is not null)
                        opened ??= frameBegan;
                    if (opened is { } start && Pictures.OnTheirWay == 0)
                    {
                        opened = null;
                        if (Stopwatch.GetElapsedTime(start).TotalMilliseconds is var time && time > slowest)
                            (slowest, name) = (time, sample.Name);
                    }
                    frameBegan = Stopwatch.GetTimestamp();
                }
            }
        }
    }

    [Measure("fps-slowest")]
    static double SlowestFrames()
    {
        var (lowest, name) = (double.MaxValue, "");
        GameBench.Play("", _ => Steps().GetEnumerator());
        Console.Error.WriteLine($"The slowest is {name}.");
        return lowest;

        IEnumerable Steps()
        {
            foreach (var (before, sample) in Tour)
            {
                foreach (var _ in Play($"{before}; {sample.Steps}"))
                    yield return null;
                var start = Stopwatch.GetTimestamp();
                for (var frame = 0; frame < Frames; frame++)
                    yield return null;
                if (Frames / Stopwatch.GetElapsedTime(start).TotalSeconds is var rate && rate < lowest)
                    (lowest, name) = (rate, sample.Name);
            }
        }
    }

    /// <summary>Peak megabytes of the program on two tours of all screens.</summary>
    [Measure("memory")]
    static double Memory() => TwoTours().Peak;

    /// <summary>Megabytes that the second tour adds.</summary>
    [Measure("memory-growth")]
    static double MemoryGrowth() => TwoTours().Growth;

    static (double Peak, double Growth) TwoTours()
    {
        var peak = 0L;
        var resting = new long[2];
        GameBench.Play("", _ => Steps().GetEnumerator());
        return (peak / 1048576.0, (resting[1] - resting[0]) / 1048576.0);

        IEnumerable Steps()
        {
            for (var round = 0; round < resting.Length; round++)
            {
                foreach (var (before, sample) in Tour)
                {
                    foreach (var _ in Play($"{before}; {sample.Steps}"))
                        yield return null;
                    peak = Math.Max(peak, Environment.WorkingSet);
                }
                GC.Collect(2, GCCollectionMode.Aggressive, blocking: true);
                resting[round] = Environment.WorkingSet;
            }
        }
    }

    static IEnumerable Play(string script)
    {
        for (var player = new Player(script.Split(';')); player.Step(); )
            yield return null;
    }
}
