using Rules.Battle;
using static Rules.Enums;

namespace Backend.Battle;

public sealed partial class BattleSimulator
{
    readonly List<Fighter> struck = [],
        critical = [],
        again = [];
    Fighter? attacker;
    LogEntries into = null!;
    bool isSkill;
    long dealtNow;

    void TakeTurn(Fighter fighter)
    {
        fighter.HasActed = true;
        Attack(fighter, isExtra: false);
        AttackAgain();
    }

    void AttackAgain()
    {
        for (var i = 0; i < again.Count; i++)
            if (!IsOver && again[i].CanAct && !again[i].Statuses.IsParalyzed)
                Attack(again[i], isExtra: true);
        again.Clear();
    }

    /// <summary>One more normal attack, right after this one. What happens at a round's end gives it at the start of the next.</summary>
    void AttackAgain(Fighter fighter)
    {
        if (!fighter.CanAct || fighter.ExtraAttacks >= BattleRules.ExtraAttacksPerRound)
            return;
        fighter.ExtraAttacks++;
        again.Add(fighter);
    }

    void Attack(Fighter fighter, bool isExtra)
    {
        stage = Stage.Blows;
        attacker = fighter;
        into = blows;
        blows.Clear();
        after.Clear();
        struck.Clear();
        critical.Clear();
        happenings.Clear();
        dealtNow = 0;
        foreach (var other in fighters)
            other.Reacted = 0;
        isSkill = !isExtra && fighter.Energy >= 100 && fighter.Lines(0, Trigger.Skill).Length > 0 && !fighter.Has(effects, Deed.NoSkill);

        var isSkipped = fighter.Origin.IsDummy || fighter.Statuses.IsParalyzed || StrikesFriend(fighter);
        if (isSkipped)
            isSkill = false;
        var mercy = isSkipped || isSkill ? null : FindMercy(fighter);
        if (isSkill)
            UseSkill(fighter);
        else if (!isSkipped)
            UseFists(fighter, mercy != null);
        var energy = fighter.Energy;

        stage = Stage.AfterBlows;
        into = after;
        if (!isSkipped)
            Follow(fighter, mercy, isExtra);
        SettleHappenings();

        log.Attack(round, fighter, energy, isSkill, isSkipped, blows, after);
        if (fighter.IsAlive)
            fighter.Statuses.OwnAttackEnded(isSkill, isSkipped);
        attacker = null;
        EndTurn();
    }

    void UseSkill(Fighter fighter)
    {
        fighter.SpendEnergy();
        foreach (var line in fighter.Lines(0, Trigger.Skill))
            if (line.AimsAtEnemies)
                Do(fighter, line, null);
        DrainEnergy(fighter);
    }

    void UseFists(Fighter fighter, bool sparesEverybody)
    {
        fighter.GainEnergy(BattleRules.EnergyPerAttack);
        if (!sparesEverybody)
            Blow(fighter, GuardOf(PickEnemy(fighter)), BattleRules.NormalAttack, ignoresArmor: false);
        DrainEnergy(fighter);
    }

    /// <summary>Resolves what follows the blows: counterattacks, the skill's help for allies, then all effects and passives that were triggered.</summary>
    void Follow(Fighter fighter, SkillLine? mercy, bool isExtra)
    {
        StrikeBack();
        if (mercy != null)
            Do(fighter, mercy, null);
        if (isSkill && fighter.IsAlive)
            foreach (var line in fighter.Lines(0, Trigger.Skill))
                if (!line.AimsAtEnemies)
                    Do(fighter, line, null);
        AnnounceAttack(fighter);
        FinishOwnAttack(fighter, isExtra);
    }

    /// <summary>A confused fighter may hurt its own side. Its turn is lost: the stage has no way to show the blow itself.</summary>
    bool StrikesFriend(Fighter fighter)
    {
        if (Find(fighter, Moment.OwnAttack, Deed.StrikeFriend) < 0 || !dice.Chance(50))
            return false;
        Fighter? friend = null;
        var seen = 0;
        foreach (var other in fighters)
            if (other != fighter && other.IsOwn == fighter.IsOwn && other.CanAct && dice.Below(++seen) == 0)
                friend = other;
        if (friend == null)
            return false;
        isSkill = false;
        into = after;
        Hurt(friend, Reckon(fighter, friend, BattleRules.NormalAttack, ignoresArmor: false), fighter);
        return true;
    }

    /// <summary>Rolls for a skill line that replaces the normal attack.</summary>
    SkillLine? FindMercy(Fighter fighter)
    {
        for (var set = 0; set < fighter.SkillSets; set++)
            foreach (var line in fighter.Lines(set, Trigger.InsteadOfAttack))
            {
                if (!dice.Chance(line.Chance))
                    continue;
                Worked?.Add(line);
                return line with { Chance = 100 };
            }
        return null;
    }

    // ---- what an attack sets off

    void AnnounceAttack(Fighter fighter)
    {
        if (fighter.IsAlive && HasReacted(fighter, Trigger.Crit))
            Happen(Trigger.Crit, fighter);
        if (fighter.IsAlive && HasReacted(fighter, Trigger.NormalAttackDamage))
            Happen(Trigger.NormalAttackDamage, fighter);
        foreach (var other in fighters)
        {
            if (other == fighter || !other.CanAct)
                continue;
            if (other.IsOwn == fighter.IsOwn)
            {
                if (isSkill)
                    Happen(Trigger.FriendlySkill, other, fighter);
                continue;
            }
            foreach (var trigger in answersToBlows)
                if (HasReacted(other, trigger))
                    Happen(trigger, other, fighter);
        }
    }

    static readonly Trigger[] answersToBlows = [Trigger.Block, Trigger.DamageTaken, Trigger.EnemySkillDamage];

    /// <summary>Counterattacks are played before everything else that follows an attack, so they are resolved first.</summary>
    void StrikeBack()
    {
        foreach (var other in fighters)
        {
            if (other.Reacted == 0 || other.IsOwn == attacker!.IsOwn)
                continue;
            for (var set = 0; set < other.SkillSets; set++)
                foreach (var trigger in answersToBlows)
                {
                    if (!HasReacted(other, trigger))
                        continue;
                    foreach (var line in other.Lines(set, trigger))
                    {
                        if (!IsCounter(line) || !attacker.IsAlive || !other.CanAct || other.Statuses.IsParalyzed)
                            continue;
                        if (!Applies(other, line) || !dice.Chance(line.Chance))
                            continue;
                        Blow(other, attacker, line.Value, line.Stat == BattleStatType.TrueDamage, isCounter: true);
                        Worked?.Add(line);
                    }
                }
        }
    }

    static bool IsCounter(SkillLine line) => line.IsBlow && line.Target == Target.Attacker;

    /// <summary>Some effects cost their bearer energy when it attacks. The log holds the energy that is left.</summary>
    void DrainEnergy(Fighter fighter)
    {
        foreach (var active in fighter.Statuses.CCs)
        foreach (var rule in effects.Of(active.Effect, Moment.OwnAttack))
            if (rule.Does == Deed.LoseEnergy)
                fighter.GainEnergy(-(int)rule.AmountOf(active.Amount));
    }

    void FinishOwnAttack(Fighter fighter, bool isExtra)
    {
        if (!fighter.IsAlive)
            return;
        var list = fighter.Statuses.CCs;
        for (var i = list.Count - 1; i >= 0 && fighter.IsAlive; i--)
        {
            if (i >= list.Count)
                continue; // an effect handled before this one has removed it, too
            var active = list[i];
            var goesOff = false;
            foreach (var rule in effects.Of(active.Effect, Moment.OwnAttack))
                goesOff |= Work(fighter, active, rule, isExtra);
            if (isSkill)
                foreach (var rule in effects.Of(active.Effect, Moment.OwnSkill))
                    goesOff |= Work(fighter, active, rule, isExtra);
            if (goesOff)
                Remove(fighter, active);
        }
    }

    /// <summary>Applies the effect after its bearer's own attack, and returns whether it is used up.</summary>
    bool Work(Fighter fighter, in ActiveEffect active, in EffectRule rule, bool isExtra)
    {
        var amount = rule.AmountOf(active.Amount);
        switch (rule.Does)
        {
            case Deed.LoseHp:
                Hurt(fighter, amount, At(active.Source));
                break;
            case Deed.GainHp:
                Heal(fighter, fighter, dealtNow * amount / 100);
                break;
            case Deed.StrikeAgain when !isExtra:
                AttackAgain(fighter);
                break;
            case Deed.StrikeAgain:
                return false;
        }
        return rule.Once;
    }
}
