/*
 * Checks the developers' pause, single step and status overlay on a bare battle stage without the
 * rest of the game. Start sets the development flag, opens the stage, feeds it a simulated fight
 * and runs until the first attack. The flags are static and would reach other tests, so Dispose
 * puts them back.
 */
using Battles;
using Engine;
using Game;
using Game.Battle;
using Rules;
using Rules.Battle;
using static Rules.Enums;

namespace PlayTests.Battle;

/// <summary>Developers can hold a battle before each attack. Nobody else ever sees how.</summary>
public sealed class DebuggerTests : IDisposable
{
    readonly HeadlessHost host = new();

    public DebuggerTests() => BattleStage.Prepare();

    public void Dispose()
    {
        (Core.IsDevelopment, DebugBattle.DEBUG_PAUSE) = (false, false);
        host.Dispose();
    }

    static int? Attack => BattleManager.Instance!.CurrentAttack?.AttackIndex;

    void Start(bool isDevelopment)
    {
        // Has to come before the stage opens, since that is when the debugger is built or left
        // out.
        Core.IsDevelopment = isDevelopment;
        BattleStage.Open();
        BattleStage.Answer(BattleStage.Fight(5));
        Assert.True(host.RunUntil(() => Attack is not null));
    }

    [Fact]
    public void One_step_lets_one_attack_pass()
    {
        Start(isDevelopment: true);
        DebugBattle.Instance!.OnNextClicked(); // not paused: nothing to step over
        DebugBattle.Instance.OnPauseClicked();
        // Six seconds let an attack already under way come to its end, so that the number read
        // next is the one held.
        host.Run(6);
        var held = Attack;
        host.Run(6);
        Assert.Equal(held, Attack);
        DebugBattle.Instance.OnNextClicked();
        host.Run(6);
        // Exactly one further: a step that let go of the pause would have moved on by more.
        Assert.Equal(held + 1, Attack);
    }

    [Fact]
    public void Players_have_no_debugger()
    {
        Start(isDevelopment: false);
        Assert.Null(DebugBattle.Instance);
        Assert.Empty(Stage.Root.FindAll<Hero_Debugger>(inactiveToo: true));
    }

    [Fact]
    public void The_overlay_counts_equal_effects_together()
    {
        Start(isDevelopment: true);
        var stats = BattleManager.BattleData!.AllHeroes[0].BattleStats;
        // What the fight itself has applied would be counted too.
        stats.Statuses.Clear();
        foreach (var rounds in (int[])[2, 3])
            stats.Statuses.Apply(new StatusTag(StatusTag.Of(ControlType.Poison), 6, 50, rounds, TagFlags.None), true, false);
        // Two poisons of 2 and 3 rounds become one entry that shows the longer time, 3, and the
        // count, 2x.
        Assert.Contains("Poison (3[FFFFFF] (2x)[-])", Hero_Debugger.Describe(stats));
    }
}
