/*
 * Answers the mirror, which receives this figure as its IFigure when it is set up. Death, a change
 * of form and mismatches with the log have an effect here, while the display calls have empty
 * bodies and change nothing.
 */
using Rules.Battle;
using static Rules.Enums;

namespace Game;

// What the mirror asks the figure to show.
[StandIn("Looks of battle figures")]
public sealed partial class Hero : IFigure
{
    /// <summary>
    /// Strike, GetHit and CheckTagAction stop on this, so no further blow reaches a mirror once the
    /// battle is no longer running.
    /// </summary>
    public bool IsGameOver => !BattleManager.IsGucci;
    public bool IsGorillaGuardOn => BattleStats.Statuses.Has(ControlType.GorillaGuard);
    public bool IsChecked => MivvoHelper.IsDevEnviro;

    public void OnDisparity(string message) => Core.LogError("{0} ATK# {1}", message, BattleManager.Instance?.CurrentAttack?.AttackIndex);

    public void AnimDeath()
    {
        // Strike may ask again for a figure that already lies dead; the guard keeps Died from
        // running twice.
        if (status == Status.Death) return;
        status = Status.Death;
        BattleStats.Statuses.Died();
    }

    public void Transformed(HeroName hero)
    {
        // The new form takes its base data from the table but keeps the progress of the old one.
        heroData = new HeroData(HeroDB.GetRawData(hero), BattleStats.Progress);
        BattleStats.UpdateHeroName(hero);
    }

    public void Drifted(in StatusTag tag, int? found, bool wasPurified) => Core.LogWarning("SERVER EXPECTING: {0} / {1} BUT LOCALLY GOT: {2} (AUTO REPAIRING...) -> BATTLE INDEX: {3}",
        tag.IsStat ? tag.Stat : tag.Effect, tag.Rounds, found, BattleStats.BattleIndex);

    public void AnimateHPBar() { }
    public void HideSkillBar() { }
    public void UpdateAndAnimateSkillBar(int energy) { }
    public void AnimGetHealed() { }
    public void ShowNumber(long amount, DamageFXType style, int height) { }
    public void ShowMissed() { }
    public void ShowDotFX(ControlType effect) { }
    public void Toggle(ControlType effect, bool on, bool isRemoval, StatusTag? cause) { }
    public void Added(in StatusTag tag) { }
    public void WentOff(int code) { }
    public void Purified() { }
    public void StatsChanged(bool counted) { }
    public void Transforms(HeroName hero) { }
}
