using System.Collections;
using System.Diagnostics;
using System.Runtime;
using System.Runtime.InteropServices;
using Engine;
using Game;
using Game.Battle;
using PlayTests;
using Script;

namespace Bench;

/// <summary>
/// Every sample of tests/Play, in the real window. SAMPLES="Bag Stall" in the environment picks some. The worst samples are named
/// on the error stream, WORST=50 of them if 20 are too few. A sample that fails is named and left out, and the program ends with an error.
/// </summary>
static class ScreensBench
{
    /// <summary>Seconds of game time in a frame on the way to a screen. In real time a tour would take half an hour.</summary>
    const float Hurry = 0.1f;

    const double Megabyte = 1 << 20;

    static IEnumerable<(string Before, Sample Sample)> Tour =>
        Samples.Tour((Environment.GetEnvironmentVariable("SAMPLES") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries));

    /// <param name="Note">What helps to find the cause.</param>
    readonly record struct Figure(string Name, double Value, string Note = "");

    static readonly Lazy<(List<Figure> Openings, List<Figure> Rates, List<Figure> Memory)> firstTour = new(FirstTour);

    /// <summary>Milliseconds until the slowest screen is there with all its pictures, battles aside.</summary>
    [Measure("open-first", Run = nameof(FirstTour))]
    static double OpenFirst() => Worst(firstTour.Value.Openings.OrderByDescending(static time => time.Value));

    [Measure("fps-slowest", Run = nameof(FirstTour))]
    static double SlowestFrames() => Worst(firstTour.Value.Rates.OrderBy(static rate => rate.Value));

    /// <summary>Peak megabytes of the program on a tour of all screens.</summary>
    [Measure("memory", Run = nameof(FirstTour))]
    static double Memory()
    {
        Worst(firstTour.Value.Memory.OrderByDescending(static use => use.Value));
        return Process.GetCurrentProcess().PeakWorkingSet64 / Megabyte; // also what was reached between two samples
    }

    [Measure("open-again")]
    static double OpenAgain()
    {
        List<Figure> openings = [];
        Walk(_ => Visit(Tour.Where(static stop => !stop.Sample.Mark.NewGame), Twice));
        return Worst(openings.OrderByDescending(static time => time.Value));

        IEnumerable<object?> Twice(Sample sample) => Play($"{sample.Steps}; leave").Concat(Open(sample, openings));
    }

    /// <summary>Megabytes that a second tour adds.</summary>
    [Measure("memory-growth")]
    static double MemoryGrowth()
    {
        var resting = new double[2];
        Walk(_ => Steps());
        return resting[1] - resting[0];

        IEnumerable Steps()
        {
            for (var round = 0; round < resting.Length; round++)
            {
                foreach (var _ in Visit(Tour, static sample => Play(sample.Steps)))
                    yield return null;
                GC.Collect(2, GCCollectionMode.Aggressive, blocking: true);
                if (OperatingSystem.IsLinux())
                    ReturnFreeMemory(0);
                var use = MemoryUse($"after tour {round + 1}");
                Tell(use);
                resting[round] = use.Value;
            }
        }
    }

    /// <summary>The C library keeps up to 10 MB of free memory, more after one tour and less after the next.</summary>
    [DllImport("libc", EntryPoint = "malloc_trim")]
    static extern int ReturnFreeMemory(nint keep);

    static (List<Figure>, List<Figure>, List<Figure>) FirstTour()
    {
        List<Figure> openings = [],
            rates = [],
            memory = [];
        Walk(host => Visit(Tour, sample => Steps(host, sample)));
        return (openings, rates, memory);

        IEnumerable<object?> Steps(DesktopHost host, Sample sample)
        {
            // A short count says which screens deserve a long one.
            const int Short = 12,
                Long = 90,
                Suspect = 80;
            foreach (var _ in Open(sample, openings))
                yield return null;
            host.FrameLength = null;
            var rate = 0.0;
            foreach (var frames in new[] { Short, Long })
            {
                var start = Stopwatch.GetTimestamp();
                for (var frame = 0; frame < frames; frame++)
                    yield return null;
                if ((rate = frames / Stopwatch.GetElapsedTime(start).TotalSeconds) > Suspect)
                    break;
            }
            host.FrameLength = Hurry;
            rates.Add(new(sample.Name, rate, $"main thread {host.Work.TotalMilliseconds:0.0} ms"));
            memory.Add(MemoryUse(sample.Name));
        }
    }

    /// <summary>Plays a sample and times each screen that it opens.</summary>
    static IEnumerable<object?> Open(Sample sample, List<Figure> times)
    {
        var seen = new HashSet<Node?> { null };
        var (frameBegan, opened, screen, frames, firstFrame) = (Moment.Now, (Moment?)null, "", 0, 0.0);
        foreach (var _ in Play(sample.Steps))
        {
            // The frame in which the script has acted ends here.
            yield return null;
            if (seen.Add(Screens.Top) && BattleManager.Instance is null && Screens.Top!.Get<PopupHelper>() is { } popup)
                (opened, screen) = (opened ?? frameBegan, $"{sample.Name} ({popup.GetType().Name})");
            if (opened is { } start)
            {
                var spent = Moment.Now - start;
                if (frames++ == 0)
                    firstFrame = spent.Clock;
                if (Pictures.OnTheirWay == 0)
                {
                    var note = $"{frames} frames, the first {firstFrame:0}; compiling {spent.Compiling:0}, collecting {spent.Collecting:0}";
                    times.Add(new(screen, spent.Clock, note));
                    (opened, frames) = (null, 0);
                }
            }
            frameBegan = Moment.Now;
        }
    }

    /// <summary>In milliseconds.</summary>
    readonly record struct Moment(double Clock, double Compiling, double Collecting)
    {
        public static Moment Now =>
            new(
                Stopwatch.GetElapsedTime(0).TotalMilliseconds,
                JitInfo.GetCompilationTime(currentThread: true).TotalMilliseconds,
                GC.GetTotalPauseDuration().TotalMilliseconds
            );

        public static Moment operator -(Moment a, Moment b) =>
            new(a.Clock - b.Clock, a.Compiling - b.Compiling, a.Collecting - b.Collecting);
    }

    static Figure MemoryUse(string name) =>
        new(
            name,
            Environment.WorkingSet / Megabyte,
            $"heap {GC.GetGCMemoryInfo().TotalCommittedBytes / Megabyte:0}, in use {GC.GetTotalMemory(false) / Megabyte:0}"
        );

    static void Walk(Func<DesktopHost, IEnumerable> steps) =>
        GameBench.Play(
            "",
            host =>
            {
                host.FrameLength = Hurry;
                return steps(host).GetEnumerator();
            }
        );

    /// <summary>Goes to the start of each sample and takes the steps there. After a failure the tour goes on in a new game.</summary>
    static IEnumerable Visit(IEnumerable<(string Before, Sample Sample)> stops, Func<Sample, IEnumerable<object?>> visit)
    {
        var failed = false;
        foreach (var (before, sample) in stops)
        {
            using var steps = Play(failed ? Samples.Tour(sample.Name).First().Before : before).Concat(visit(sample)).GetEnumerator();
            failed = false;
            while (Step())
                yield return null;

            bool Step()
            {
                try
                {
                    return steps.MoveNext();
                }
                catch (ScriptException error)
                {
                    Console.Error.WriteLine($"{sample.Name} failed: {error.Message}");
                    (failed, Environment.ExitCode) = (true, 1);
                    return false;
                }
            }
        }
    }

    static double Worst(IEnumerable<Figure> worstFirst)
    {
        var count = int.TryParse(Environment.GetEnvironmentVariable("WORST"), out var wanted) ? wanted : 20;
        var worst = worstFirst.DistinctBy(static figure => figure.Name).Take(count).ToList();
        worst.ForEach(Tell);
        return worst.Count > 0 ? worst[0].Value : double.NaN;
    }

    static void Tell(Figure figure) => Console.Error.WriteLine($"{figure.Value, 6:0} {figure.Name}: {figure.Note}");

    static IEnumerable<object?> Play(string script)
    {
        for (var player = new Player(script.Split(';')); player.Step(); )
            yield return null;
    }
}
