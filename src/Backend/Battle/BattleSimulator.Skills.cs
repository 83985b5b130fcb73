/*
 * Carries out skill lines and settles what they set off. Do checks a line's condition and uses,
 * has Aim fill targets, rolls the chance for each target and passes those that succeed to the
 * second Do, which strikes, heals, tags or causes an effect. SettleHappenings works through the
 * queue in order; passives run from there go through Do again and may append more. The lists
 * targets and candidates are shared and refilled by every Aim, so nothing called inside Do's loop
 * over targets may aim again.
 */
using Rules.Battle;
using static Rules.Enums;

namespace Backend.Battle;

/// <summary>
/// Something that an attack or a round's end sets off, kept until the blows are through.
/// </summary>
/// <param name="Trigger"><see cref="Trigger.None"/>: the owner loses <paramref name="Amount"/> health.
/// <see cref="Trigger.Hp50"/>: its health may have fallen below a limit.
/// <see cref="Trigger.OwnDeath"/> with an amount: it comes back with that much health.</param>
readonly record struct Happening(Trigger Trigger, Fighter Owner, Fighter? Other = null, long Amount = 0);

public sealed partial class BattleSimulator
{
    /// <summary>
    /// Filled during blows and while settling; emptied only at the end of SettleHappenings.
    /// </summary>
    readonly List<Happening> happenings = [];
    /// <summary>
    /// Aim's result, and the pool from which it is chosen.
    /// </summary>
    readonly List<Fighter> targets = [],
        candidates = [];

    /// <summary>
    /// Queues at most one happening, however many skill sets answer the trigger, because
    /// RunPassives goes through all sets itself.
    /// </summary>
    void Happen(Trigger trigger, Fighter owner, Fighter? other = null)
    {
        for (var set = 0; set < owner.SkillSets; set++)
            if (owner.Lines(set, trigger).Length > 0)
            {
                happenings.Add(new Happening(trigger, owner, other));
                return;
            }
    }

    void SettleHappenings()
    {
        // An index is needed, since settling one happening can append others, which this same loop
        // must reach; a foreach would throw.
        for (var i = 0; i < happenings.Count; i++)
        {
            // Stops chains of passives that keep setting each other off. Exactly Consequences
            // happenings are settled; any beyond that are dropped by the Clear below.
            if (i == BattleRules.Consequences)
            {
                endless = true;
                break;
            }
            var (trigger, owner, other, amount) = happenings[i];
            if (trigger == Trigger.None)
                Hurt(owner, amount, other);
            else if (trigger == Trigger.Hp50)
                CheckHealth(owner, other);
            else if (trigger == Trigger.OwnDeath && amount > 0)
                Revive(owner, amount);
            else
                RunPassives(trigger, owner, other);
        }
        happenings.Clear();
    }

    void RunPassives(Trigger trigger, Fighter owner, Fighter? other)
    {
        // Death passives need an owner who is still down, so an earlier revival in the queue
        // cancels them. Other passives need an owner able to act.
        if (trigger == Trigger.OwnDeath ? owner.IsAlive : !owner.CanAct)
            return;
        for (var set = 0; set < owner.SkillSets; set++)
            foreach (var line in owner.Lines(set, trigger))
                if (!IsCounter(line) || !answersToBlows.Contains(trigger)) // counterattacks have been resolved already
                    Do(owner, line, other);
    }

    /// <summary>
    /// Settles an Hp50 happening, which Lose queues after any damage survived, so the limits are
    /// tested here. First the effects waiting for low health go off, then the passives.
    /// </summary>
    void CheckHealth(Fighter fighter, Fighter? from)
    {
        // Multiplying avoids rounding: 49 of 99 is below half because 98 < 99, whereas 99 / 2
        // gives 49 and would miss it.
        bool isBelow50 = fighter.Hp * 2 < fighter.HpCap,
            isBelow25 = fighter.Hp * 4 < fighter.HpCap;
        if (!isBelow50 || !fighter.CanAct)
            return;
        var list = fighter.Statuses.CCs;
        for (var i = list.Count - 1; i >= 0 && fighter.IsAlive; i--)
        {
            // Hurt and Remove may shorten the list by more than the current entry, so the index is
            // tested again.
            if (i >= list.Count)
                continue;
            var active = list[i];
            // A rule for below half takes precedence; one for below a quarter is tried only when
            // health was that low at the start.
            if (Find(active, Moment.Below50) is not { } rule)
                if (!isBelow25 || Find(active, Moment.Below25) is not { } other)
                    continue;
                else
                    rule = other;
            // Removed before it hurts, so the further health check that Hurt queues doesn't find
            // it again.
            Remove(fighter, active);
            Hurt(fighter, rule.AmountOf(active.Amount), At(active.Source));
        }
        // The flag keeps later checks from running these passives again.
        if (fighter.IsAlive && !fighter.WasBelow50)
        {
            fighter.WasBelow50 = true;
            RunPassives(Trigger.Hp50, fighter, from);
        }
        // A single heavy loss can pass both limits: at 20 of 100 the Hp50 passives run first, then
        // those for Hp25.
        if (fighter.IsAlive && isBelow25 && !fighter.WasBelow25)
        {
            fighter.WasBelow25 = true;
            RunPassives(Trigger.Hp25, fighter, from);
        }
    }

    EffectRule? Find(in ActiveEffect active, Moment when)
    {
        // Only the first rule for that moment counts; null means that the effect has none.
        var rules = effects.Of(active.Effect, when);
        return rules.Length > 0 ? rules[0] : null;
    }

    /// <summary>The place of the first effect that does this at that moment, or -1.</summary>
    int Find(Fighter fighter, Moment when, Deed deed)
    {
        var list = fighter.Statuses.CCs;
        for (var i = 0; i < list.Count; i++)
            foreach (var rule in effects.Of(list[i].Effect, when))
                if (rule.Does == deed)
                    return i;
        return -1;
    }

    // ---- one line of a skill

    void Do(Fighter owner, SkillLine line, Fighter? other)
    {
        if (!Applies(owner, line) || !owner.MayUse(line, round))
            return;
        Aim(owner, line, other);
        var worked = false;
        for (var i = 0; i < targets.Count; i++)
        {
            var target = targets[i];
            // The chance is rolled separately for each target, and a wasted target draws no dice.
            if (IsWasted(line, target) || !dice.Chance(ChanceOn(owner, target, line)))
                continue;
            worked = true;
            // The guard steps in after the roll, so the chance and resistance are those of the
            // fighter first aimed at.
            if (line.IsBlow && stage == Stage.Blows)
                target = GuardOf(target)!;
            // Count has two meanings. With OnOneTarget a Count of 3 is three blows at one target;
            // otherwise Aim reads it as the number of targets.
            var times = line.OnOneTarget ? line.Count : 1;
            for (var blow = 0; blow < times; blow++)
                Do(owner, line, target, blow);
        }
        // A line that reached nobody uses up nothing and can be tried again.
        if (!worked)
            return;
        owner.CountUse(line, round);
        Worked?.Add(line);
    }

    /// <summary>One revival is enough for a fall, and none helps who cannot return: it is kept for later. Only the last one standing can't wait under the ice.</summary>
    bool IsWasted(SkillLine line, Fighter target) =>
        target.IsAlive
            ? line.Trigger == Trigger.OwnDeath && line.Target == Target.Self
            : target.CannotReturn || target.ReturnsAfter > 0 && IsStanding(target.IsOwn);

    /// <summary>
    /// Conditions about the owner's place, the living enemies or the owner's effects; a condition
    /// not listed lets the line through.
    /// </summary>
    bool Applies(Fighter owner, SkillLine line) =>
        line.Condition switch
        {
            Condition.InFront => owner.IsInFront,
            Condition.InBack => !owner.IsInFront,
            Condition.LastEnemy => AliveOn(!owner.IsOwn) == 1,
            Condition.MoreEnemies => AliveOn(!owner.IsOwn) > 1,
            Condition.Has => owner.Statuses.Has(line.ConditionEffect),
            Condition.HasNot => !owner.Statuses.Has(line.ConditionEffect),
            _ => true,
        };

    int ChanceOn(Fighter owner, Fighter target, SkillLine line)
    {
        // Resistance concerns only uncertain control effects on the other side; a line with a
        // chance of 100 can't be resisted here.
        if (line.Chance >= 100 || owner.IsOwn == target.IsOwn || line.Effect == ControlType.None)
            return line.Chance;
        var resisted = target.Stat(effects, BattleStatType.ControlResist) - owner.Stat(effects, BattleStatType.ControlPrecision);
        // With a chance of 50, resistance 40 and precision 10, 70 percent of it remains: 35.
        // Resistance can cut the chance to a fifth at most, and precision can double it.
        return line.Chance * Math.Clamp(100 - resisted, 20, 200) / 100;
    }

    /// <summary>
    /// Applies the line to one target. Repeated blows only strike again; healing, tags and the
    /// control effect come with blow 0 alone.
    /// </summary>
    void Do(Fighter owner, SkillLine line, Fighter target, int blow)
    {
        if (line.IsBlow)
        {
            var isPure = line.Stat == BattleStatType.TrueDamage;
            // Outside the stage of blows the damage skips hit, critical, block and shield and goes
            // straight to Hurt.
            if (stage == Stage.Blows)
                Blow(owner, target, line.Value, isPure);
            else
                Hurt(target, Reckon(owner, target, line.Value, isPure), owner);
        }
        else if (blow > 0)
            return;
        else if (line.Stat == BattleStatType.HpHeal)
        {
            // For the fallen, Value is a percentage of the health cap, whatever the line's Scale:
            // 30 of 2000 gives 600.
            if (!target.IsAlive)
                Revive(target, target.HpCap * line.Value / 100);
            else
                Heal(target, owner, AmountOf(owner, line));
        }
        else if (line.Stat == BattleStatType.Energy)
            ChangeEnergy(target, owner.IsOwn == target.IsOwn ? line.Value : -line.Value);
        else if (line.Stat is BattleStatType.Hp or BattleStatType.HpMax)
        {
            target.RaiseHpCap(line.Value);
            // Before the battle the cap is raised without a tag.
            if (stage != Stage.BeforeBattle)
                Tag(target, StatusTag.Of(BattleStatType.HpMax), owner, target.HpCap, 1);
        }
        else if (StatusKinds.IsPurifier(line.Stat))
            Tag(target, StatusTag.Of(line.Stat), owner, 0, 1, TagFlags.Removal);
        else if (line.Stat != BattleStatType.None && (owner.IsOwn == target.IsOwn || !target.IsImmune(effects, line.Stat)))
            Tag(target, StatusTag.Of(line.Stat), owner, line.Value, line.Rounds);

        if (line.Effect == ControlType.None || blow > 0)
            return;
        var (amount, rounds) = (AmountOf(owner, line), line.Rounds);
        // Runs before Cause, while the old shield can still be read from the statuses.
        if (line.Effect == ControlType.Shield)
            KeepOldShield(target, line, ref amount, ref rounds);
        Cause(owner, target, line.Effect, amount, rounds);
    }

    /// <summary>
    /// A new shield takes the old one's place, so it must hold what is left of that. A shield that comes once in a battle is
    /// added to it, as those of gear and perks are; of others the stronger counts.
    /// </summary>
    void KeepOldShield(Fighter target, SkillLine line, ref long amount, ref int rounds)
    {
        foreach (var old in target.Statuses.CCs)
        {
            if (old.Effect != ControlType.Shield)
                continue;
            var left = target.Statuses.ShieldHp;
            // With 300 left and a new shield of 500, a once-only or pre-battle line gives 800,
            // another gives 500. If 600 were left, the other would give 600.
            amount = line.Uses == 1 || line.Trigger == Trigger.PreBattle ? amount + left : Math.Max(amount, left);
            // At a round's end the old shield counts one round less: 3 old and 2 new rounds give 2
            // there and 3 elsewhere.
            rounds = Math.Max(rounds, stage == Stage.RoundEnd ? old.Rounds - 1 : old.Rounds);
        }
    }

    /// <summary>
    /// Value is a percentage for the Attack and HpMax scales and a plain amount otherwise: 25 with
    /// a cap of 8000 gives 2000. Fighters with an HpPool use their original Hp stat instead of the
    /// cap.
    /// </summary>
    long AmountOf(Fighter owner, SkillLine line) =>
        line.Scale switch
        {
            Scale.Attack => owner.Attack(effects) * line.Value / 100,
            Scale.HpMax => (owner.Origin.HpPool is null ? owner.HpCap : owner.Origin.Stats[(int)BattleStatType.Hp]) * line.Value / 100,
            _ => line.Value,
        };

    void ChangeEnergy(Fighter fighter, int points)
    {
        if (!fighter.CanAct)
            return;
        var before = fighter.Energy;
        fighter.GainEnergy(points);
        // Compared with the energy before, so a change that had no effect isn't logged.
        if (fighter.Energy == before || stage == Stage.BeforeBattle)
            return;
        // During blows the new energy is written into the fighter's latest entry, if there is one;
        // otherwise it gets an entry of its own in after.
        if (stage == Stage.Blows && blows.LastOf(fighter.Slot) is { } entry)
            entry.Energy = fighter.Energy;
        else
            after.Add(fighter).Flags = TargetFlags.EnergyBoost;
    }

    // ---- targets

    void Aim(Fighter owner, SkillLine line, Fighter? other)
    {
        // Cases that break take all the candidates gathered; cases that return have filled targets
        // themselves, possibly with nobody.
        targets.Clear();
        candidates.Clear();
        switch (line.Target)
        {
            case Target.Enemy:
                AimAtEnemies(owner, line.OnOneTarget ? 1 : Math.Max(1, line.Count));
                return;
            case Target.WeakestEnemy:
                Gather(owner, !owner.IsOwn, null);
                Pick(1, static (f, _) => f.Hp);
                return;
            case Target.FrontRow:
                Gather(owner, !owner.IsOwn, true);
                break;
            case Target.BackRow:
                Gather(owner, !owner.IsOwn, false);
                break;
            case Target.AllEnemies:
                Gather(owner, !owner.IsOwn, null);
                break;
            case Target.Attacker:
                Add(other, owner);
                return;
            case Target.Struck:
                // Fallen fighters stay eligible only for an effect that forbids revival, which
                // still matters to them.
                foreach (var target in line.Trigger == Trigger.Crit ? critical : struck)
                    if ((target.CanAct || Find(line.Effect, Moment.Always, Deed.NoRevival)) && target.IsOwn != owner.IsOwn)
                        targets.Add(target);
                return;
            case Target.Self:
                targets.Add(owner);
                return;
            case Target.Ally:
                Gather(owner, owner.IsOwn, null);
                // Ranks by health in thousandths of the cap: 600 of 2000 (300) comes before 500 of
                // 1000 (500).
                Pick(Math.Max(1, line.Count), static (f, _) => f.Hp * 1000 / f.HpCap);
                return;
            case Target.WeakestAlly:
            case Target.WeakestOther:
                Gather(owner, owner.IsOwn, null);
                if (line.Target == Target.WeakestOther)
                    candidates.Remove(owner);
                Pick(1, static (f, _) => f.Hp * 1000 / f.HpCap);
                return;
            case Target.StrongestAlly:
                Gather(owner, owner.IsOwn, null);
                // The owner is chosen only when no other ally can act, unlike WeakestOther, which
                // then finds nobody.
                if (candidates.Count > 1)
                    candidates.Remove(owner);
                // Negated because Pick takes the lowest rank.
                Pick(1, static (f, book) => -f.Attack(book));
                return;
            case Target.Allies:
                Gather(owner, owner.IsOwn, null);
                break;
            case Target.Row:
                Gather(owner, owner.IsOwn, owner.IsInFront);
                break;
            case Target.Partner:
                // The fighter in the same column of the other row is three slots away.
                Add(At(owner.IsInFront ? owner.Slot + 3 : owner.Slot - 3), null);
                return;
            case Target.Actor:
                Add(other, null);
                return;
            case Target.Fallen:
                if (other is { IsAlive: false })
                    targets.Add(other);
                return;
        }
        targets.AddRange(candidates);

        void Add(Fighter? fighter, Fighter? enemyOf)
        {
            // With enemyOf null the comparison of sides is true for everyone, so Partner and Actor
            // accept either side.
            if (fighter is { CanAct: true } && fighter.IsOwn != enemyOf?.IsOwn)
                targets.Add(fighter);
        }
    }

    /// <summary>
    /// Relies on candidates being empty on entry. The fallback passes null for the row, so it
    /// recurses once at most.
    /// </summary>
    void Gather(Fighter owner, bool own, bool? inFront)
    {
        foreach (var fighter in fighters)
            if (fighter.IsOwn == own && fighter.CanAct && (inFront == null || fighter.IsInFront == inFront))
                candidates.Add(fighter);
        // When the wanted row is empty, the other row is targeted.
        if (candidates.Count == 0 && inFront != null)
            Gather(owner, own, null);
    }

    /// <summary>
    /// Takes the lowest ranks, removing each choice so nobody is picked twice. On a tie the earlier
    /// candidate wins.
    /// </summary>
    void Pick(int count, Func<Fighter, EffectBook, long> rank)
    {
        while (count-- > 0 && candidates.Count > 0)
        {
            var best = candidates[0];
            foreach (var candidate in candidates)
                if (rank(candidate, effects) < rank(best, effects))
                    best = candidate;
            candidates.Remove(best);
            targets.Add(best);
        }
    }

    /// <summary>The nearest enemy first, the others at random.</summary>
    void AimAtEnemies(Fighter owner, int count)
    {
        if (PickEnemy(owner) is not { } first)
            return;
        targets.Add(first);
        // A taunt narrows the attack to the taunter, even if the line could reach more enemies.
        if (first == TaunterOf(owner))
            return;
        // Hidden enemies are left out here, though the first target can be one when PickEnemy
        // finds nobody better.
        foreach (var fighter in fighters)
            if (fighter != first && fighter.IsOwn != owner.IsOwn && fighter.IsAlive && !fighter.Has(effects, Deed.Hide))
                candidates.Add(fighter);
        while (targets.Count < count && candidates.Count > 0)
        {
            var index = dice.Below(candidates.Count);
            targets.Add(candidates[index]);
            candidates.RemoveAt(index);
        }
    }

    /// <summary>The target of an attack: the taunter, else the nearest enemy who is not hidden, the front row first.</summary>
    Fighter? PickEnemy(Fighter owner)
    {
        if (TaunterOf(owner) is { } taunter)
            return taunter;

        Fighter? nearest = null;
        var best = int.MaxValue;
        foreach (var fighter in fighters)
        {
            if (fighter.IsOwn == owner.IsOwn || !fighter.IsAlive)
                continue;
            // The weights rank hiding over row and row over column: two columns away in front is
            // 2, straight ahead in the back row 10, hidden in front at least 100.
            var distance =
                Math.Abs(fighter.Column - owner.Column) + (fighter.IsInFront ? 0 : 10) + (fighter.Has(effects, Deed.Hide) ? 100 : 0);
            // On a tie a coin decides whether the earlier fighter stays; dice are drawn only then.
            if (distance > best || distance == best && dice.Below(2) == 0)
                continue;
            nearest = fighter;
            best = distance;
        }
        return nearest;
    }

    /// <summary>The enemy whom a taunted fighter must attack.</summary>
    Fighter? TaunterOf(Fighter fighter)
    {
        var taunt = fighter.Find(effects, Deed.StrikeSource);
        // A taunt loses its hold when its source has fallen or stands on the fighter's own side.
        return taunt >= 0 && At(fighter.Statuses.CCs[taunt].Source) is { IsAlive: true } taunter && taunter.IsOwn != fighter.IsOwn
            ? taunter
            : null;
    }

    /// <summary>Who takes the blows meant for this fighter: the ally behind or before it who stands guard, else itself.</summary>
    Fighter? GuardOf(Fighter? target)
    {
        // A fighter who is a guard takes its own blows, so two guards in one column don't pass
        // them back and forth.
        if (target == null || target.Has(effects, Deed.Guard))
            return target;
        var partner = At(target.IsInFront ? target.Slot + 3 : target.Slot - 3);
        return partner is { CanAct: true } && partner.Has(effects, Deed.Guard) ? partner : target;
    }
}
