using System.Collections;
using System.Diagnostics;
using Engine;
using Game;
using static Rules.Enums;

namespace Bench;

/// <summary>Every screen that opens from the lobby, in the real window.</summary>
static class ScreensBench
{
    const string Player =
        "new; give XpLevel 60, Joe 50 11, Ruby 30, Smith 20, Ash 20, Benji 20, Pan 20, Gold 5000, Gems 500; restart; wait 2";

    /// <summary>They show what was chosen on another screen, or come by themselves.</summary>
    static readonly HashSet<ScreenState> others =
    [
        ScreenState.HeroDetails,
        ScreenState.LevelDetails,
        ScreenState.Levels,
        ScreenState.Team,
        ScreenState.InBattle,
        ScreenState.Results,
        ScreenState.Welcome,
    ];

    /// <summary>Milliseconds until the slowest one is there with all its pictures.</summary>
    [Measure("open-first")]
    static double OpenFirst() => Slowest(rounds: 1);

    [Measure("open-again")]
    static double OpenAgain() => Slowest(rounds: 2);

    static double Slowest(int rounds)
    {
        var (slowest, name) = (0.0, "");
        GameBench.Play(Player, _ => Steps());
        Console.Error.WriteLine($"The slowest is {name}.");
        return slowest;

        IEnumerator Steps()
        {
            for (var round = 1; round <= rounds; round++)
                foreach (var state in Screens.All.Except(others).Order())
                {
                    var start = Stopwatch.GetTimestamp();
                    foreach (var _ in Open(state))
                        yield return null;
                    var time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
                    if (round == rounds && time > slowest)
                        (slowest, name) = (time, state.ToString());
                    foreach (var _ in Leave())
                        yield return null;
                }
        }
    }

    /// <summary>Peak megabytes of the program while a player visits all screens over and over.</summary>
    [Measure("memory")]
    static double Memory() => Evening().Peak;

    /// <summary>Megabytes that the second half of these visits adds.</summary>
    [Measure("memory-growth")]
    static double MemoryGrowth() => Evening().Growth;

    static (double Peak, double Growth) Evening()
    {
        const int rounds = 20;
        var (peak, half, end) = (0L, 0L, 0L);
        GameBench.Play(Player, _ => Steps());
        return (peak / 1048576.0, (end - half) / 1048576.0);

        IEnumerator Steps()
        {
            for (var round = 1; round <= rounds; round++)
            {
                foreach (var state in Screens.All.Except(others).Order())
                {
                    foreach (var _ in Open(state))
                        yield return null;
                    foreach (var _ in Leave())
                        yield return null;
                    peak = Math.Max(peak, Environment.WorkingSet);
                }
                if (round == rounds / 2)
                    half = Resting();
            }
            end = Resting();
        }

        static long Resting()
        {
            GC.Collect(2, GCCollectionMode.Aggressive, blocking: true);
            return Environment.WorkingSet;
        }
    }

    static IEnumerable Open(ScreenState state)
    {
        StateManager.GoTo(state);
        do yield return null;
        while (PopupHelper.PopupNest!.Children.Count == 0 || Pictures.OnTheirWay > 0);
    }

    static IEnumerable Leave()
    {
        foreach (var screen in PopupHelper.PopupNest!.ChildrenNow())
            screen.Destroy();
        StateManager.GoTo(ScreenState.MainLobby);
        for (var frame = 0; frame < 6; frame++)
            yield return null;
    }
}
