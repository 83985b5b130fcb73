using Rules.Battle;
using static Rules.Enums;

namespace Backend.Battle;

public sealed partial class BattleSimulator
{
    const int WholeBattle = 99;
    readonly List<(ControlType Effect, long Amount)> parts = [];
    static readonly ControlType[] AnyParalyzer = [ControlType.Stun, ControlType.Freeze, ControlType.Petrify, ControlType.Sleep];

    /// <summary>Logs a status change and applies it to the fighter's status list, as the client does in the replay.</summary>
    void Tag(Fighter fighter, int code, Fighter from, long amount, int rounds, TagFlags flags = TagFlags.None)
    {
        if (from.IsOwn == fighter.IsOwn)
            flags |= TagFlags.Friendly;
        if (stage == Stage.BeforeBattle)
            flags |= TagFlags.PreBattle;
        Tag(fighter, new StatusTag(code, from.Slot, amount, Duration(fighter, code, rounds), flags), null);
    }

    void Tag(Fighter fighter, in StatusTag tag, LogEntry? entry)
    {
        if (entry == null)
        {
            if (stage == Stage.Blows)
                entry = blows.LastOf(fighter.Slot);
            // Some figures take the tags before the blow, others after it. These two must not depend on that.
            if (entry != null && tag.Effect == ControlType.MarkCrited && entry.Flags.HasFlag(TargetFlags.Crit))
                entry = null;
            entry ??= after.LastOf(fighter.Slot);
            if (entry != null && tag.Effect == ControlType.Shield && entry.Absorbed > 0)
                entry = null;
            entry ??= after.Add(fighter);
        }
        entry.Tags.Add(tag);
        fighter.Statuses.Apply(tag, fighter.IsAlive, fighter == attacker);
    }

    /// <summary>The rounds to log. An effect applied just before its countdown would lose a round at once, so it gets one more.</summary>
    int Duration(Fighter fighter, int code, int rounds)
    {
        if (rounds == 0)
            return WholeBattle;
        var effect = code < 0 ? (ControlType)~code : ControlType.None;
        var isCountedNow = stage switch
        {
            Stage.BeforeBattle => effect == ControlType.None || StatusKinds.IsAttackBased(effect),
            Stage.RoundEnd => effect == ControlType.None || StatusKinds.IsRoundBased(effect),
            _ => fighter == attacker && StatusKinds.IsAttackBased(effect) && !StatusKinds.LastsLongerOnOwnAttack(effect),
        };
        return isCountedNow ? rounds + 1 : rounds;
    }

    /// <summary>Removes an effect that has been used up.</summary>
    void Remove(Fighter fighter, in ActiveEffect active, LogEntry? entry = null)
    {
        if (!fighter.IsAlive || active.Effect == ControlType.MarkBubble)
            return;
        var flags = TagFlags.Removal | (StatusKinds.IsNegative(active.Effect) ? TagFlags.Trigger : TagFlags.None);
        Tag(fighter, new StatusTag(StatusTag.Of(active.Effect), active.Source, active.Amount, active.Rounds, flags), entry);
    }

    /// <summary>Brings a status effect upon a combatant.</summary>
    void Cause(Fighter from, Fighter target, ControlType effect, long amount, int rounds)
    {
        if (from.IsOwn != target.IsOwn && target.IsImmune(effects, effect))
            return;
        foreach (var rule in effects.Of(effect, Moment.Applied))
            switch (rule.Does)
            {
                case Deed.Random:
                    Cause(from, target, AnyParalyzer[dice.Below(AnyParalyzer.Length)], amount, rounds);
                    return;
                case Deed.StrikeAgain:
                    AttackAgain(target);
                    return;
                case Deed.Decoy:
                    PutDecoy(from, target, amount, rounds);
                    return;
                case Deed.Transform:
                    Transform(target, rounds);
                    return;
                case Deed.RollDie:
                    RollDie(target, rule.Stat, amount);
                    return;
            }
        if (Find(effect, Moment.RoundEnd, Deed.Revive) && !target.IsAlive)
        {
            if (target.CannotReturn)
                return;
            (target.ReturnsAfter, target.ReturnsWith) = (round + Math.Max(1, rounds), amount);
            return;
        }
        if (!target.IsAlive && Find(effect, Moment.Always, Deed.NoRevival))
            target.CannotReturn = true; // the skill's own blow has killed it
        else if (!target.CanAct)
            return;
        var isCounted = StatusKinds.IsRoundBased(effect) || StatusKinds.IsAttackBased(effect);
        if (!isCounted && target.Statuses.Has(effect))
            return;
        Tag(target, StatusTag.Of(effect), from, amount, rounds);
    }

    bool Find(ControlType effect, Moment when, Deed deed)
    {
        foreach (var rule in effects.Of(effect, when))
            if (rule.Does == deed)
                return true;
        return false;
    }

    void PutDecoy(Fighter from, Fighter fallen, long shield, int rounds)
    {
        if (fallen.IsAlive)
            return;
        Revive(fallen, 1);
        if (!fallen.IsAlive)
            return;
        fallen.IsDecoy = true;
        Tag(fallen, StatusTag.Of(ControlType.TalonDummy), from, 0, rounds);
        Tag(fallen, StatusTag.Of(ControlType.Shield), from, shield, rounds);
    }

    void RollDie(Fighter fighter, BattleStatType stat, long perPip)
    {
        var list = fighter.Statuses.CCs;
        for (var i = list.Count - 1; i >= 0; i--)
            if (list[i].Effect is ControlType.DiceRoll or ControlType.DiceRoll6)
                Remove(fighter, list[i]);
        var face = 1 + dice.Below(6);
        Tag(fighter, StatusTag.Of(face == 6 ? ControlType.DiceRoll6 : ControlType.DiceRoll), fighter, face - 1, 0);
        Tag(fighter, StatusTag.Of(stat), fighter, perPip * face, 1);
    }

    void Transform(Fighter fighter, int rounds)
    {
        var kin = book.KinOf(fighter.Origin.Hero);
        if (kin.Length == 0)
            return;
        // What a roll adds lasts until the next one, and there is none before the fighter is back.
        if (fighter.Statuses.Buffs is [.., var roll] buffs)
            buffs[^1] = roll with { Rounds = roll.Rounds + Math.Max(0, rounds - 1) };
        Become(fighter, kin[dice.Below(kin.Length)]);
        fighter.ChangedUntil = (stage == Stage.BeforeBattle ? -1 : round) + Math.Max(1, rounds);
    }

    void Become(Fighter fighter, HeroName hero)
    {
        var (buffs, left) = (fighter.Statuses.Buffs.ToArray(), fighter.Statuses.ShieldHp);
        var shield = fighter.Statuses.CCs.Find(static active => active.Effect == ControlType.Shield);
        Tag(fighter, StatusTag.Of(ControlType.FactionTransform), fighter, (long)hero, 0);
        fighter.BecomeHero(hero, skills.Of(hero, fighter.Origin.Level));

        // That has cleared the list, on the stage too. What makes the fighter stronger is logged again.
        foreach (var (stat, rounds, amount) in buffs)
            Again(StatusTag.Of(stat), amount, rounds);
        if (shield.Rounds > 0)
            Again(StatusTag.Of(ControlType.Shield), left, shield.Rounds);

        void Again(int code, long amount, int rounds) =>
            Tag(fighter, new StatusTag(code, fighter.Slot, amount, rounds, TagFlags.Friendly), null);
    }

    // ---- the end of a round

    /// <summary>Damage over time, logged as one entry with a part for each effect.</summary>
    void Suffer(Fighter fighter)
    {
        if (!fighter.CanAct)
            return;
        var total = 0L;
        Fighter? killer = null;
        parts.Clear();
        foreach (var active in fighter.Statuses.CCs)
        foreach (var rule in effects.Of(active.Effect, Moment.RoundEnd))
        {
            if (rule.Does != Deed.LoseHp)
                continue;
            var amount = rule.AmountOf(active.Amount);
            total += amount;
            if (StatusKinds.IsDot(active.Effect))
                AddPart(active.Effect, amount);
            if (At(active.Source) is not { } source || source.IsOwn == fighter.IsOwn)
                continue;
            source.Dealt += amount;
            killer = source;
        }
        if (total <= 0)
            return;
        var lost = Lose(fighter, total, null, killer);
        if (lost == 0)
            return;
        var entry = blows.Add(fighter);
        entry.Damage = lost;
        if (lost == total)
            entry.Parts.AddRange(parts);
    }

    void AddPart(ControlType effect, long amount)
    {
        for (var i = 0; i < parts.Count; i++)
            if (parts[i].Effect == effect)
            {
                parts[i] = (effect, parts[i].Amount + amount);
                return;
            }
        parts.Add((effect, amount));
    }

    void Recover(Fighter fighter)
    {
        if (!fighter.CanAct)
            return;
        into = blows;
        var list = fighter.Statuses.CCs;
        for (var i = 0; i < list.Count; i++)
        {
            var active = list[i];
            foreach (var rule in effects.Of(active.Effect, Moment.RoundEnd))
            {
                var amount = rule.AmountOf(active.Amount);
                if (rule.Does == Deed.GainHp)
                    Heal(fighter, At(active.Source), amount);
                else if (rule.Does == Deed.GainEnergy)
                    GiveEnergy(fighter, (int)amount);
                else if (rule.Does == Deed.SideEnergy)
                    foreach (var other in fighters)
                        if (other.IsOwn == fighter.IsOwn)
                            GiveEnergy(other, (int)amount);
            }
        }
        // The bubble bursts at the end of the round in which it saved its bearer.
        if (fighter.Statuses.IsBubbleOn)
        {
            var health = Math.Max(1, fighter.HpCap * BattleRules.HealthAfterBubble / 100);
            fighter.Hp = Math.Min(fighter.Hp + health, fighter.HpCap);
            blows.Add(fighter).Healed = health;
        }

        void GiveEnergy(Fighter to, int points)
        {
            if (!to.CanAct || to.Energy >= 100)
                return;
            to.GainEnergy(points);
            blows.Add(to).Flags = TargetFlags.EnergyBoost;
        }
    }

    void ThrowOrbs(Fighter fighter)
    {
        if (!fighter.CanAct)
            return;
        foreach (var active in fighter.Statuses.CCs)
        foreach (var rule in effects.Of(active.Effect, Moment.RoundEnd))
        {
            if (rule.Does != Deed.ThrowOrb)
                continue;
            candidates.Clear();
            Gather(fighter, !fighter.IsOwn, null);
            if (candidates.Count == 0)
                return;
            into = blows;
            Hurt(candidates[dice.Below(candidates.Count)], rule.AmountOf(active.Amount), fighter, active.Effect);
        }
    }

    /// <summary>Deals the damage of effects that expire in this round.</summary>
    void RunOut(Fighter fighter)
    {
        var list = fighter.Statuses.CCs;
        for (var i = list.Count - 1; i >= 0 && fighter.CanAct; i--)
        {
            if (i >= list.Count || list[i].Rounds > 1 || !StatusKinds.IsRoundBased(list[i].Effect))
                continue;
            var active = list[i];
            foreach (var rule in effects.Of(active.Effect, Moment.Ends))
            {
                var (from, amount) = (At(active.Source), rule.AmountOf(active.Amount));
                if (rule.Does == Deed.Explode)
                    Explode(fighter, from, amount);
                Hurt(fighter, amount, from);
            }
        }
    }

    /// <summary>Revives a fighter under ice, and ends a transformation.</summary>
    void Return(Fighter fighter)
    {
        if (!fighter.IsAlive && fighter.ReturnsAfter > 0 && fighter.ReturnsAfter <= round)
            Revive(fighter, fighter.ReturnsWith);
        if (fighter.CanAct && fighter.Hero != fighter.Origin.Hero && fighter.ChangedUntil <= round)
        {
            Become(fighter, fighter.Origin.Hero);
            Remove(fighter, fighter.Statuses.CCs.Find(static active => active.Effect == ControlType.FactionTransform));
        }
    }
}
