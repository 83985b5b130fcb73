/*
 * Makes random battles by number, fights them in a BattleSimulator and returns one figure per
 * method. The speed test prepares its fights beforehand and runs them on one thread. The audit
 * makes them as it goes, in ten parallel parts, and parses the log of each for breaches.
 */
using System.Diagnostics;
using System.Text.Json.Nodes;
using Backend.Battle;
using Battles;
using Game.Battle;
using static Rules.Enums;

namespace Bench;

static class BattleBench
{
    /// <summary>Fights of six against six a second on one core, with their records written.</summary>
    [Measure("battles")]
    static double BattlesPerSecond()
    {
        var battles = new RandomBattles();
        // Made before the clock starts, so that the figure holds the simulator's time alone.
        var setups = Enumerable.Range(0, 4000).Select(i => battles.Make(i, battles.Heroes, level: 200)).ToArray();
        var simulator = new BattleSimulator(battles.Book);
        foreach (var setup in setups)
            simulator.Run(setup); // the first round is the compiler's
        var start = Stopwatch.GetTimestamp();
        foreach (var setup in setups)
            simulator.Run(setup);
        return setups.Length / Stopwatch.GetElapsedTime(start).TotalSeconds;
    }

    /// <summary>Breaches that the auditor finds in 10,000 random fights.</summary>
    [Measure("audit")]
    static double Audit()
    {
        var battles = new RandomBattles();
        var breaches = 0;
        Parallel.For(
            0,
            10,
            part =>
            {
                // Each part has its own simulator; the breach count is shared, hence the
                // interlocked add below.
                var simulator = new BattleSimulator(battles.Book);
                for (var i = 0; i < 1000; i++)
                {
                    var mode = i % 2 == 0 ? BattleMode.Campaign : BattleMode.Sewer;
                    // Part 2 with i = 30 fights number 102,030 at level 30. No number comes twice,
                    // and levels run from 10 to 280.
                    var outcome = simulator.Run(
                        battles.Make(100_000 + 1000 * part + i, battles.Heroes, level: 10 + i % 28 * 10, mode: mode)
                    );
                    Interlocked.Add(ref breaches, BattleAudit.Check(JsonNode.Parse(outcome.Log.Span), mode, tagsFirst: i % 3 == 0).Count);
                }
            }
        );
        return breaches;
    }
}
