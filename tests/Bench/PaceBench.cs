using System.Text.Json.Nodes;
using Balance;
using Battles;
using Engine;
using Game.Battle;
using Rules;
using static Rules.Enums;

namespace Bench;

/// <summary>The campaign as it is fought by those who have just begun, played back at the usual speed.</summary>
static class PaceBench
{
    const int Players = 3;

    /// <summary>Seconds of an average fight on the first island. The list on the error stream tells more about each level.</summary>
    [Measure("first-fights")]
    static double FirstFights()
    {
        var fights = Enumerable.Range(1, Players).SelectMany(Fight).ToLookup(static fight => fight.Level, static fight => fight.Log);
        using var host = new HeadlessHost();
        BattleStage.Prepare();
        return fights.OrderBy(static level => level.Key).Average(level => Play(host, level.Key, [.. level]));
    }

    /// <summary>The logs of all fights that a machine player needs for the first island.</summary>
    static List<(int Level, string Log)> Fight(int luck)
    {
        var fights = new List<(int Level, string Log)>();
        MachinePlayer player = null!;
        int Reached() => player.Look(static player => player.Statistics[StatisticsType.Progress_Campaign]);
        var last = new RandomBattles().Tables.Levels.BossIndexes[LevelTable.STAGE_SIZE - 1] + 1;
        player = new MachinePlayer(RandomBattles.Assets(), luck)
        {
            Fought = (mode, log) =>
            {
                if (mode == BattleMode.Campaign && Reached() is var level && level < last)
                    fights.Add((level + 1, log));
            },
        };
        using (player)
            while (Reached() < last)
                player.PlayDay();
        return fights;
    }

    static double Play(HeadlessHost host, int level, string[] logs)
    {
        var (seconds, health, lost) = (0.0, 0.0, 0);
        foreach (var log in logs)
        {
            BattleStage.Open();
            BattleManager.LoadServerResult(new JsonObject { ["BattleResults"] = log });
            var start = Time.RealNow;
            host.RunUntil(static () => BattleManager.Instance is null or { IsGameOver: true }, seconds: 600);
            seconds += Time.RealNow - start;
            health += BattleManager.GetHeroesInTeam(enemies: false).Average(static hero => Math.Max(0, hero.BattleStats.GetHpValue()));
            lost += BattleManager.BattleData!.IsVictorious ? 0 : 1;
        }
        Console.Error.WriteLine(
            $"level {level, 3}  {seconds / logs.Length, 4:0} s  {health / logs.Length, 4:0%} health left  {lost} of {logs.Length} lost"
        );
        return seconds / logs.Length;
    }
}
