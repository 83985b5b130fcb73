/*
 * Plays one logged attack as a coroutine and lets its results reach the mirrors. The attacker's
 * own blows come first, then its bars, counterattacks by other figures, and effects at the end of
 * the attack. Strike is shared: the attacker runs it on all its targets, and a countering hero on
 * a single entry. BattleManager.IsAttacking is cleared as the last step, so anything that waits
 * for it sees the whole sequence done.
 */
using System.Collections;

namespace Game;

// One attack of the log, from the first step to the moment in which the director may go on.
public sealed partial class Hero
{
    public void PerformAttackAnimation(AttackData attackData) => StartRoutine(AttackCoroutine(attackData));

    private IEnumerator AttackCoroutine(AttackData attackData)
    {
        if (!attackData.IsAttackSkipped && attackData.TargetsData.Count > 0)
        {
            BattleStats.Statuses.ClearStaleParalyzers();
            yield return Strike(attackData.TargetsData);
        }
        BattleStats.UpdateBars(attackData);

        foreach (var counter in attackData.EndOfAttackTargets.Where(entry => entry.IsCounterAttack))
        {
            // A counter whose slot holds no hero is passed over before the wait, so it costs no
            // time.
            if (BattleManager.GetHeroByBattleSlot(counter.CounterAttackIndex) is not { } striker) continue;
            yield return MivvoHelper.MivvoWait(0.05f);
            striker.BattleStats.Statuses.ClearStaleParalyzers();
            yield return striker.Strike([counter]);
        }
        if (attackData.EndOfAttackTargets.Exists(entry => !entry.IsCounterAttack))
        {
            BattleManager.Instance?.PerformEndOfAttackAction(attackData);
            if (attackData.EndOfAttackTargets.Exists(entry => entry.HealValue > 0 || entry.Damage > 0)) yield return MivvoHelper.MivvoWait(0.05f);
        }

        // A skipped attack is reported too, but a hero who fell to a counter or an end effect gets
        // no call.
        if (BattleStats.IsAlive) BattleStats.Statuses.OwnAttackEnded(attackData.IsSkill, attackData.IsAttackSkipped);
        BattleManager.IsAttacking = false;
    }

    /// <summary>Every blow lands at once, one after the other.</summary>
    [StandIn("Attacks and skills on the stage")]
    private IEnumerator Strike(List<TargetData> blows)
    {
        foreach (var blow in blows)
        {
            if (IsGameOver) yield break;
            if (BattleManager.GetHeroByBattleSlot(blow.BattleIndex) is not { } target) continue;
            target.GetHit(blow);
            target.CheckTagAction(blow);
            // Checked after both the hit and its tags, so a death caused by either is shown.
            if (target.BattleStats.IsDeD) target.AnimDeath();
            // Gives each blow a frame of its own: three found targets take three frames.
            yield return null;
        }
    }

    [StandIn("Orbs that fly")]
    public IEnumerator Execute_DinoOrbHit(Hero target, TargetData targetData)
    {
        orb_round_cache++;
        target.BattleStats.GetHitByEndOfAttackOrRoundDoT(targetData);
        yield break;
    }

    public void GetHit(TargetData targetData)
    {
        if (IsGameOver) return;
        status = Status.Hit;
        BattleStats.GetHit(targetData);
    }

    public void CheckTagAction(TargetData targetData)
    {
        if (!IsGameOver) BattleStats.CheckTagAction(targetData, BattleManager.CurrentAttacker == this);
    }

    public void Anim_Revive(TargetData targetData)
    {
        BattleStats.GetRevived(targetData);
        BattleManager.BattleData?.AllRevives.Remove(BattleStats.BattleIndex);
        status = Status.Idle;
    }
}
