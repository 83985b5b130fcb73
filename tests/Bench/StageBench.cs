using System.Diagnostics;
using Battles;
using Engine;
using Game;
using Game.Battle;
using static Rules.Enums;

namespace Bench;

/// <summary>The battle on its stage, at the highest speed.</summary>
static class StageBench
{
    const int Fights = 200;

    /// <summary>Median milliseconds of the main thread for a frame of a fight in the window, building the draw list included.</summary>
    [Measure("frame-battle")]
    static double FrameBattle()
    {
        var work = FightInWindow().Work;
        work.Sort();
        return work[work.Count / 2];
    }

    /// <summary>Megabytes by which the heap has grown from the 20th to the last of many fights in a row.</summary>
    [Measure("battles-growth")]
    static double BattlesGrowth()
    {
        using var host = new HeadlessHost { Frame = 1 / 30f };
        BattleStage.Prepare();
        long early = 0;
        for (var fight = 0; fight < Fights; fight++)
        {
            BattleStage.Open(BattleMode.Arena);
            BattleStage.Answer(BattleStage.Fight(fight, mode: BattleMode.Arena));
            host.RunUntil(() => BattleManager.Instance?.CurrentAttack is not null, 30);
            Time.Scale = 2;
            if (fight % 3 == 0)
            {
                host.Run(5);
                UI_BattleMenu.Instance!.OnSkipClicked();
            }
            else if (!host.RunUntil(() => !BattleManager.IsGucci, 600))
                throw new InvalidOperationException($"Fight {fight} does not end.");
            host.Run(0.5f);
            if (fight == 20)
                early = GC.GetTotalMemory(forceFullCollection: true);
        }
        return (GC.GetTotalMemory(forceFullCollection: true) - early) / 1048576.0;
    }

    /// <summary>Frames a second in the real window.</summary>
    [Measure("fps-battle")]
    static double FpsBattle()
    {
        var (work, seconds) = FightInWindow();
        return work.Count / seconds;
    }

    /// <summary>The main thread's milliseconds for each frame of one fight, and how long they all took.</summary>
    static (List<double> Work, double Seconds) FightInWindow()
    {
        using var screen = VirtualScreen.IsNeeded ? VirtualScreen.Start() : null;
        var (work, clock) = (new List<double>(), new Stopwatch());
        DesktopHost host = null!;
        host = new DesktopHost(
            "Bench",
            () =>
            {
                BattleStage.Prepare();
                Statistics.SetValueLocally(StatisticsType.Progress_Campaign, 12);
                BattleStage.Open(BattleMode.Arena);
                BattleStage.Answer(BattleStage.Fight(11, mode: BattleMode.Arena));
                host.BeforeFrame = () =>
                {
                    if (BattleManager.BattleData?.CurrentRound < 1 || Pictures.OnTheirWay > 0 && !clock.IsRunning)
                        return;
                    clock.Start();
                    Time.Scale = 2;
                    work.Add(host.Work.TotalMilliseconds);
                    if (clock.Elapsed.TotalSeconds > 12 || !BattleManager.IsGucci)
                        host.Exit();
                };
            }
        );
        host.Run();
        return (work, clock.Elapsed.TotalSeconds);
    }
}
