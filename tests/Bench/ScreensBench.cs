using System.Collections;
using System.Diagnostics;
using Engine;
using Game;
using Game.Battle;
using PlayTests;
using Script;

namespace Bench;

/// <summary>
/// Every sample of tests/Play, in the real window. SAMPLES="Bag Stall" in the environment picks some. The worst samples are named
/// on the error stream.
/// </summary>
static class ScreensBench
{
    /// <summary>Seconds of game time in a frame on the way to a screen. In real time a tour would take half an hour.</summary>
    const float Hurry = 0.1f;

    static IEnumerable<(string Before, Sample Sample)> Tour =>
        Samples.Tour((Environment.GetEnvironmentVariable("SAMPLES") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries));

    /// <summary>Milliseconds until the slowest screen is there with all its pictures, battles aside.</summary>
    [Measure("open-first")]
    static double OpenFirst() => Slowest(again: false);

    [Measure("open-again")]
    static double OpenAgain() => Slowest(again: true);

    static double Slowest(bool again)
    {
        Dictionary<string, double> times = [];
        Walk(_ => Steps());
        return Worst(times.OrderByDescending(static time => time.Value));

        IEnumerable Steps()
        {
            foreach (var (before, sample) in Tour.Where(stop => !again || !stop.Sample.Mark.NewGame))
            {
                foreach (var _ in Play(again ? $"{before}; {sample.Steps}; leave" : before))
                    yield return null;
                var seen = new HashSet<Node?> { null };
                var (frameBegan, opened, screen) = (Stopwatch.GetTimestamp(), (long?)null, "");
                foreach (var _ in Play(sample.Steps))
                {
                    // The frame in which the script has acted ends here.
                    yield return null;
                    if (seen.Add(Screens.Top) && BattleManager.Instance is null && Screens.Top!.Get<PopupHelper>() is { } popup)
                        (opened, screen) = (opened ?? frameBegan, $"{sample.Name} ({popup.GetType().Name})");
                    if (opened is { } start && Pictures.OnTheirWay == 0)
                    {
                        opened = null;
                        times[screen] = Math.Max(times.GetValueOrDefault(screen), Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                    }
                    frameBegan = Stopwatch.GetTimestamp();
                }
            }
        }
    }

    [Measure("fps-slowest")]
    static double SlowestFrames()
    {
        // A short count says which screens deserve a long one.
        const int Short = 12,
            Long = 90,
            Suspect = 80;
        Dictionary<string, double> rates = [];
        Walk(Steps);
        return Worst(rates.OrderBy(static rate => rate.Value));

        IEnumerable Steps(DesktopHost host)
        {
            foreach (var (before, sample) in Tour)
            {
                foreach (var _ in Play($"{before}; {sample.Steps}"))
                    yield return null;
                host.FrameLength = null;
                foreach (var frames in new[] { Short, Long })
                {
                    var start = Stopwatch.GetTimestamp();
                    for (var frame = 0; frame < frames; frame++)
                        yield return null;
                    if ((rates[sample.Name] = frames / Stopwatch.GetElapsedTime(start).TotalSeconds) > Suspect)
                        break;
                }
                host.FrameLength = Hurry;
            }
        }
    }

    /// <summary>Peak megabytes of the program on a tour of all screens.</summary>
    [Measure("memory")]
    static double Memory() => Tours(1).Peak;

    /// <summary>Megabytes that a second tour adds.</summary>
    [Measure("memory-growth")]
    static double MemoryGrowth() => Tours(2).Growth;

    static (double Peak, double Growth) Tours(int count)
    {
        const double Megabyte = 1 << 20;
        Dictionary<string, double> used = [];
        var resting = new double[count];
        Walk(_ => Steps());
        return (Worst(used.OrderByDescending(static use => use.Value)), resting[^1] - resting[0]);

        IEnumerable Steps()
        {
            for (var round = 0; round < count; round++)
            {
                foreach (var (before, sample) in Tour)
                {
                    foreach (var _ in Play($"{before}; {sample.Steps}"))
                        yield return null;
                    used[sample.Name] = Math.Max(used.GetValueOrDefault(sample.Name), Environment.WorkingSet / Megabyte);
                }
                GC.Collect(2, GCCollectionMode.Aggressive, blocking: true);
                resting[round] = Environment.WorkingSet / Megabyte;
            }
        }
    }

    static void Walk(Func<DesktopHost, IEnumerable> steps) =>
        GameBench.Play(
            "",
            host =>
            {
                host.FrameLength = Hurry;
                return steps(host).GetEnumerator();
            }
        );

    static double Worst(IEnumerable<KeyValuePair<string, double>> worstFirst)
    {
        var worst = worstFirst.Take(20).ToList();
        foreach (var (name, value) in worst)
            Console.Error.WriteLine($"{value, 6:0} {name}");
        return worst[0].Value;
    }

    static IEnumerable Play(string script)
    {
        for (var player = new Player(script.Split(';')); player.Step(); )
            yield return null;
    }
}
