/*
 * Turns blows, effect damage and heals into changes of health, with a log entry added to into for
 * the fighter concerned. Blow rolls for a hit, a critical hit and a block, sets off marks, asks
 * Reckon for the damage, takes off what a partner and a shield bear, and passes the rest to Lose.
 * Lose subtracts it and calls Fall when the fighter is no longer alive. Consequences such as
 * deaths, explosions, shared damage and low health are queued in happenings and settled by
 * SettleHappenings, so the blows finish first. The lists struck and critical and the bits in
 * Reacted carry over what passives answer to.
 */
using Rules.Battle;
using static Rules.Enums;

namespace Backend.Battle;

public sealed partial class BattleSimulator
{
    /// <summary>A blow's damage with its random spread, before critical hits, blocks and shields.</summary>
    long Reckon(Fighter from, Fighter target, int percent, bool ignoresArmor)
    {
        // Whole-number arithmetic: every step multiplies before it divides and drops the
        // remainder, so changing the order of the steps changes results slightly.
        var damage = from.Attack(effects) * percent / 100;
        // The floor of 20 keeps weakened attackers at a fifth of their damage: a stat of -90
        // counts as 20 percent, not 10.
        damage = damage * Math.Max(20, 100 + from.Stat(effects, isSkill ? BattleStatType.SkillDamage : BattleStatType.AttackDamage)) / 100;
        // The bonus starts once round + 1 exceeds CalmRounds, with one FuryPerRound, and gains
        // another in each following round.
        damage = damage * (100 + BattleRules.FuryPerRound * Math.Max(0, round + 1 - BattleRules.CalmRounds)) / 100;
        if (!ignoresArmor)
        {
            // The clamp lets armor break remove at most the whole armor, and a negative stat adds
            // none.
            var armor = target.Armor(effects) * Math.Clamp(100 - from.Stat(effects, BattleStatType.ArmorBreak), 0, 100) / 100;
            // The armor value that halves a blow. It depends on the attacker's level, not the
            // target's.
            var half = BattleRules.ArmorBase + BattleRules.ArmorPerLevel * from.Origin.Level;
            // Both terms start from the damage before armor. With 1000 damage, armor equal to half
            // and 20 true damage, 500 + 200 = 700 goes on.
            damage = damage * half / (half + armor) + damage * Math.Clamp(from.Stat(effects, BattleStatType.TrueDamage), 0, 100) / 100;
        }
        // A negative stat makes the target more vulnerable, at worst doubling the damage at -100.
        damage = damage * (100 - Math.Clamp(target.Stat(effects, BattleStatType.DamageReduce), -100, BattleRules.MostDamageReduced)) / 100;
        // The roll includes both ends: a Spread of 10 would give 90 to 110 percent.
        damage = damage * (100 - BattleRules.Spread + dice.Below(2 * BattleRules.Spread + 1)) / 100;
        return Math.Max(1, damage);
    }

    /// <summary>
    /// Resolves one blow in the stage of blows. A counterattack does its damage but enters neither
    /// struck, critical nor dealtNow and sets off no reactions. Further blows at somebody already
    /// fallen end at the first check without a log entry.
    /// </summary>
    void Blow(Fighter from, Fighter? target, int percent, bool ignoresArmor, bool isCounter = false)
    {
        if (target == null || !target.IsAlive)
            return;
        var entry = into.Add(target);
        if (isCounter)
            entry.CounterOf = from.Slot;

        // Only a negative hit rate matters: -30 leaves a 70 percent chance, while +30 is cut to
        // zero. A miss returns before SetOffMarks, so waiting marks stay.
        if (!dice.Chance(100 + Math.Min(0, from.Stat(effects, BattleStatType.HitRate))))
        {
            entry.Flags = TargetFlags.Missed;
            return;
        }

        var isCrit = dice.Chance(from.Stat(effects, BattleStatType.CritChance));
        // The block is rolled before paralysis is looked at, so paralysis doesn't change which
        // dice are drawn.
        var isBlocked = dice.Chance(target.Stat(effects, BattleStatType.Block)) && !target.Statuses.IsParalyzed;
        // Must come before isCrit is used, because a mark can turn the blow into a critical hit
        // through the ref parameter.
        var (extra, isMagicBlocked) = SetOffMarks(target, entry, isSkill && !isCounter, ref isCrit);
        if (isMagicBlocked)
        {
            entry.Flags = TargetFlags.MagicBlocked;
            target.Statuses.Struck(false, true, false, 0);
            return;
        }
        // Has to follow SetOffMarks, which checks struck to let some marks add their damage only
        // on a skill's first blow at this target.
        if (!isCounter && !struck.Contains(target))
            struck.Add(target);
        if (!isCounter && isCrit && !critical.Contains(target))
            critical.Add(target);

        var damage = Reckon(from, target, percent, ignoresArmor);
        // The multiplier can't drop below 100, so a critical hit is at least as strong as a plain
        // one.
        if (isCrit)
            damage = damage * Math.Max(100, BattleRules.CriticalDamage + from.Stat(effects, BattleStatType.CritDamage)) / 100;
        if (isBlocked)
            damage = damage * BattleRules.BlockedDamage / 100;
        // Damage from marks is added after the critical and block factors and is therefore not
        // scaled by them.
        damage += extra;
        if (isCrit)
            entry.Flags |= TargetFlags.Crit;
        if (isBlocked)
            entry.Flags |= TargetFlags.Blocked;
        if (ignoresArmor)
            entry.Flags |= TargetFlags.IgnoreArmor;
        if (from.Origin.IsFavoured)
            entry.Flags |= TargetFlags.BestAgainst;

        // The partner's share goes first, so the shield has to absorb only what is left.
        damage -= ShareOfPartner(target, damage);
        var absorbed = target.Statuses.Has(ControlType.Shield) ? Math.Min(damage, target.Statuses.ShieldHp) : 0;
        // A shield of 300 breaks under 300 or more: 500 damage loses 300 to it and 200 goes on.
        // Against 200 it holds and nothing goes on.
        var breaks = absorbed > 0 && absorbed == target.Statuses.ShieldHp;
        if (breaks)
            entry.Flags |= TargetFlags.ShieldBreak;
        target.Statuses.Struck(isCrit, false, breaks, absorbed);
        entry.Absorbed = absorbed;
        damage -= absorbed;

        // A decoy's health isn't worn down: a blow destroys it unless a shield absorbs damage and
        // survives.
        if (target.IsDecoy)
        {
            if (breaks || absorbed == 0)
                Topple(target);
            entry.Hp = target.Hp;
            return;
        }

        // Lose may scale or cap the damage, so the log and dealtNow take the value it returns.
        entry.Damage = damage = Lose(target, damage, from);
        entry.Hp = target.Hp;
        if (target.IsAlive)
            target.GainEnergy(BattleRules.EnergyPerBlowTaken);
        entry.Energy = target.Energy;
        target.Statuses.CheckForBubbleMark(target.Hp, struck: true);
        if (isCounter)
            return;

        dealtNow += damage;
        React(target, Trigger.DamageTaken);
        if (isBlocked)
            React(target, Trigger.Block);
        if (isSkill)
            React(target, Trigger.EnemySkillDamage);
        else
            React(from, Trigger.NormalAttackDamage);
        if (isCrit)
            React(from, Trigger.Crit);
    }

    // An attack sets off each passive skill once, however many blows it has.
    static void React(Fighter fighter, Trigger to) => fighter.Reacted |= 1 << (int)to;

    /// <summary>
    /// The trigger's number is the bit position. Shifting an int uses only the low five bits, so
    /// triggers whose numbers differ by 32 would share a bit.
    /// </summary>
    static bool HasReacted(Fighter fighter, Trigger to) => (fighter.Reacted & 1 << (int)to) != 0;

    /// <summary>Marks and spells on the target that wait for a blow. Gives the damage that they add.</summary>
    (long Extra, bool IsMagicBlocked) SetOffMarks(Fighter target, LogEntry entry, bool bySkill, ref bool isCrit)
    {
        var extra = 0L;
        // Looked up before the loop removes anything. A skill that will be blocked leaves the
        // marks waiting for skills in place, though marks waiting for any blow still go off.
        var isSwallowed = bySkill && Find(target, Moment.StruckBySkill, Deed.BlockSkill) >= 0;
        var list = target.Statuses.CCs;
        // Runs backwards so that removing the current effect doesn't shift those still to be
        // visited.
        for (var i = list.Count - 1; i >= 0; i--)
        {
            var active = list[i];
            var goesOff = false;
            foreach (var rule in effects.Of(active.Effect, Moment.Struck))
            {
                if (rule.Does == Deed.CertainCrit)
                    isCrit = true;
                if (rule.Does == Deed.LoseHp)
                    extra += rule.AmountOf(active.Amount);
                goesOff |= rule.Once && active.Effect != ControlType.MarkCrited; // StatusList.Struck removes this mark after every critical hit
            }
            if (bySkill && !isSwallowed)
                foreach (var rule in effects.Of(active.Effect, Moment.StruckBySkill))
                {
                    if (rule.Does == Deed.LoseHp && !struck.Contains(target)) // once for each skill, whatever its number of blows
                        extra += rule.AmountOf(active.Amount);
                    goesOff |= rule.Once;
                }
            if (goesOff)
                Remove(target, active, entry);
        }
        if (!bySkill)
            return (extra, false);

        // Only one effect is used up to block a skill. Magic and sonic shields come first; StatusList.Struck removes them.
        for (var i = 0; i < list.Count; i++)
            if (list[i].Effect is ControlType.MagicShield or ControlType.SonicShield)
                return (extra, true);
        for (var i = 0; i < list.Count; i++)
            foreach (var rule in effects.Of(list[i].Effect, Moment.StruckBySkill))
                if (rule.Does == Deed.BlockSkill)
                {
                    // The return follows at once because the list being walked has just changed.
                    Remove(target, list[i], entry);
                    return (extra, true);
                }
        return (extra, false);
    }

    /// <summary>A partner who shares the damage takes its part a moment later.</summary>
    long ShareOfPartner(Fighter target, long damage)
    {
        var place = target.Find(effects, Deed.ShareDamage);
        if (place < 0)
            return 0;
        var tether = target.Statuses.CCs[place];
        if (At(tether.Source) is not { CanAct: true } partner || partner == target)
            return 0;
        // The target keeps at least a tenth. For 500 damage and an amount of 30, the partner is
        // due 150 and 350 stays with the target.
        var part = damage * Math.Clamp(tether.Amount, 0, 90) / 100;
        // Queued without a trigger, so it is settled by Hurt, which asks no shield and rolls no
        // dice.
        if (part > 0)
            happenings.Add(new Happening(Trigger.None, partner, attacker, part));
        return part;
    }

    /// <summary>Takes health away and says how much it was. It may fall below zero: the record wants the true sum.</summary>
    /// <param name="killer">Who is to blame for a death, if the damage isn't counted as theirs here.</param>
    long Lose(Fighter fighter, long damage, Fighter? from, Fighter? killer = null)
    {
        damage *= fighter.Origin.DamageFactor;
        // With 50 health, a blow of 80 becomes 49 and leaves 1. At 1 health the damage becomes 0.
        if (damage >= fighter.Hp && fighter.Has(effects, Deed.Survive))
            damage = fighter.Hp - 1;
        fighter.Hp -= damage;
        fighter.Taken += damage;
        // Damage to one's own side isn't credited.
        if (from != null && from.IsOwn != fighter.IsOwn)
            from.Dealt += damage;
        if (!fighter.IsAlive)
            Fall(fighter, from ?? killer);
        else if (damage > 0)
            happenings.Add(new Happening(Trigger.Hp50, fighter, from));
        return damage;
    }

    /// <summary>Damage that is no blow: it follows from an effect or a passive skill.</summary>
    void Hurt(Fighter fighter, long damage, Fighter? from, ControlType part = ControlType.None)
    {
        if (damage <= 0 || !fighter.CanAct)
            return;
        damage = Lose(fighter, damage, from);
        // Happens when Survive holds a fighter at 1 health; nothing is logged then.
        if (damage == 0)
            return;
        var entry = into.Add(fighter);
        entry.Damage = damage;
        if (part != ControlType.None)
            entry.Parts.Add((part, damage));
        if (stage != Stage.RoundEnd)
            fighter.Statuses.CheckForBubbleMark(fighter.Hp, struck: true);
    }

    void Heal(Fighter fighter, Fighter? from, long health)
    {
        if (
            health <= 0
            || !fighter.CanAct
            || fighter.Hp >= fighter.HpCap
            || fighter.Origin.HpPool is not null
            || fighter.Has(effects, Deed.NoHeal)
        )
            return;
        // Who heals makes the heal stronger; poison and torment on the healed one make it weaker.
        var weakened = fighter.Stat(effects, BattleStatType.HealEffect) - fighter.HealStrength;
        // With a healer's strength of 30 and weakened at -50, a heal of 1000 becomes 800. Without
        // a healer the fighter's own strength cancels out, leaving only its HealEffect.
        health = health * Math.Max(0, 100 + (from ?? fighter).HealStrength + weakened) / 100;
        if (health <= 0)
            return;
        var before = fighter.Hp;
        fighter.Hp = Math.Min(before + health, fighter.HpCap);
        // The healer is credited with what fitted under the cap, while the log gets the full heal:
        // 300 at 900 of 1000 counts as 100 but is logged as 300.
        if (from != null)
            from.Healed += fighter.Hp - before;
        var entry = into.Add(fighter);
        entry.Healed = health;
        if (stage != Stage.RoundEnd)
            fighter.Statuses.CheckForBubbleMark(fighter.Hp, struck: true);
    }

    void Fall(Fighter fighter, Fighter? killer)
    {
        // The effects are consulted here and in the loop below before Statuses.Died is called;
        // keep that order.
        fighter.CannotReturn |= fighter.Has(effects, Deed.NoRevival);
        foreach (var active in fighter.Statuses.CCs)
        foreach (var rule in effects.Of(active.Effect, Moment.Dies))
        {
            var amount = rule.AmountOf(active.Amount);
            // Queued ahead of the plain OwnDeath below. If this revival works, RunPassives finds
            // the owner alive and skips its death passives.
            if (rule.Does == Deed.Revive)
                happenings.Add(new Happening(Trigger.OwnDeath, fighter, null, amount));
            if (rule.Does == Deed.Explode)
                Explode(fighter, At(active.Source), amount);
        }
        fighter.Statuses.Died();
        happenings.Add(new Happening(Trigger.OwnDeath, fighter, killer));
        foreach (var other in fighters)
            if (other != fighter && other.CanAct)
                happenings.Add(new Happening(other.IsOwn == fighter.IsOwn ? Trigger.FriendlyDeath : Trigger.EnemyDeath, other, fighter));
    }

    /// <summary>The neighbours of a combatant lose health, a moment later.</summary>
    void Explode(Fighter fighter, Fighter? from, long damage)
    {
        // Column and row distance must add up to 1: the fighters beside it and the one before or
        // behind it, but no diagonals.
        foreach (var other in fighters)
            if (
                other != fighter
                && other.IsOwn == fighter.IsOwn
                && Math.Abs(other.Column - fighter.Column) + (other.IsInFront == fighter.IsInFront ? 0 : 1) == 1
            )
                happenings.Add(new Happening(Trigger.None, other, from, damage));
    }

    void Revive(Fighter fighter, long health)
    {
        // Several revivals may be queued for one fall; the first to succeed makes the others end
        // here.
        if (fighter.IsAlive || fighter.CannotReturn || health <= 0)
            return;
        fighter.Hp = Math.Min(health, fighter.HpCap);
        fighter.IsDecoy = false;
        fighter.ReturnsAfter = 0;
        Release(fighter);
        var entry = into.Add(fighter);
        entry.Healed = fighter.Hp;
        entry.Flags = TargetFlags.Revival;
    }

    /// <summary>Whoever was tied to somebody who fell, or taunted by them, stays free when that place is taken again.</summary>
    void Release(Fighter rising)
    {
        foreach (var other in fighters)
            other.Statuses.Release(rising.Slot);
    }

    /// <summary>Destroys a decoy.</summary>
    static void Topple(Fighter decoy)
    {
        // Bypasses Lose and Fall, so a decoy's end queues no death happenings and credits no
        // damage.
        decoy.Hp = -1;
        decoy.Statuses.Died();
    }
}
