using System.Runtime.InteropServices;
using static Rules.Enums;

namespace Backend.Battle;

/// <param name="Log">The record for the client as UTF-8 JSON. The simulator's next battle overwrites it.</param>
/// <param name="Endless">Two passives fed each other until they were stopped. A test fails on it.</param>
public readonly record struct BattleOutcome(bool IsVictorious, int RoundCount, ReadOnlyMemory<byte> Log, bool Endless)
{
    /// <summary>The health that is left to the combatant with an <see cref="Combatant.HpPool"/>; below zero after a hit that was more than enough.</summary>
    public long PoolLeft { get; init; }

    /// <summary>How many were cleared, in a battle that has <see cref="BattleSetup.NextEnemies"/>.</summary>
    public int Chapters { get; init; }

    /// <summary>The damage that the player's side has dealt.</summary>
    public long Dealt { get; init; }
}

/// <summary>
/// Fights battles: teams, mode and seed give the record that the client plays back. It looks at nothing else, so the same
/// fight goes the same way everywhere.
///
/// One instance fights one battle at a time and keeps its memory for the next.
/// </summary>
public sealed partial class BattleSimulator(BattleBook book)
{
    readonly SkillBook skills = book.Skills;
    readonly EffectBook effects = book.Effects;
    readonly List<Fighter> fighters = [];
    readonly Stack<Fighter> pool = [];
    readonly BattleLog log = new();
    readonly LogEntries blows = new(),
        after = new();
    Dice dice;
    int round,
        lastRound;
    bool endless;

    // The stage of the battle. It decides how many rounds are logged for a new effect: see Duration.
    enum Stage
    {
        BeforeBattle,
        Blows,
        AfterBlows,
        RoundEnd,
    }

    Stage stage;

    /// <summary>When set, every line of a skill that has had an effect is added: so that a test can tell which one never has.</summary>
    public ISet<SkillLine>? Worked { get; set; }

    public BattleOutcome Run(BattleSetup setup)
    {
        dice = new Dice(setup.Seed);
        lastRound = setup.Rounds - 1;
        round = 0;
        endless = false;
        nextEnemies = setup.NextEnemies;
        chapters.Clear();
        again.Clear();
        log.Start();
        Gather(setup);

        BeforeBattle();
        while (true)
        {
            log.StartRound();
            StartRound();
            AttackAgain();
            while (!IsOver && NextToAct() is { } fighter)
                TakeTurn(fighter);
            var endsChapter = IsChapterCleared;
            if (endsChapter)
                CloseChapter();
            else if (IsOver)
                break;
            EndRound(opensChapter: endsChapter && round < lastRound);
            // When damage over time has just killed the last enemies, one more round without attacks closes their chapter.
            if ((IsOver || round >= lastRound) && (endsChapter || !IsChapterCleared))
                break;
            round++;
        }

        var won = !IsStanding(own: false) && IsStanding(own: true);
        var record = log.Finish(won, round + 1, CollectionsMarshal.AsSpan(fighters), chapters);
        return new BattleOutcome(won, round + 1, record, endless)
        {
            PoolLeft = fighters.Find(static fighter => fighter.Origin.HpPool is not null)?.Hp ?? 0,
            Chapters = chapters.Count,
            Dealt = fighters.Sum(static fighter => fighter.IsOwn ? fighter.Dealt : 0),
        };
    }

    /// <summary>A fighter's health after the last battle, and the health with which they began. A decoy stands for a fallen fighter.</summary>
    public (int Hp, int Limit) HealthAtEnd(int slot)
    {
        var fighter = fighters.Find(one => one.Slot == slot)!;
        var limit = (int)Math.Min(fighter.HpAtStart, int.MaxValue);
        return (fighter.IsDecoy ? 0 : (int)Math.Clamp(fighter.Hp, 0, limit), limit);
    }

    void Gather(BattleSetup setup)
    {
        foreach (var fighter in fighters)
            pool.Push(fighter);
        fighters.Clear();
        foreach (var combatant in setup.Combatants)
        {
            var fighter = pool.Count > 0 ? pool.Pop() : new Fighter();
            fighter.Enter(combatant, skills.Of(combatant.Hero, combatant.Level));
            fighter.TieBreaker = dice.Below(1 << 20);
            fighters.Add(fighter);
        }
    }

    Fighter? At(int slot)
    {
        foreach (var fighter in fighters)
            if (fighter.Slot == slot)
                return fighter;
        return null;
    }

    bool IsOver => !IsStanding(true) || !IsStanding(false);

    bool IsStanding(bool own)
    {
        foreach (var fighter in fighters)
            if (fighter.IsOwn == own && fighter.CanAct)
                return true;
        return false;
    }

    // ---- rounds

    void BeforeBattle()
    {
        stage = Stage.BeforeBattle;
        blows.Clear();
        after.Clear();
        happenings.Clear();
        // First everybody prepares their own side, so that no slot comes too late with its protection.
        foreach (var aimsAtEnemies in (ReadOnlySpan<bool>)[false, true])
        foreach (var fighter in fighters)
            for (var set = 0; set < fighter.SkillSets; set++)
                foreach (var line in fighter.Lines(set, Trigger.PreBattle))
                    if (line.AimsAtEnemies == aimsAtEnemies && fighter.CanAct)
                        Do(fighter, line, null);
        foreach (var fighter in fighters)
            Happen(Trigger.RoundStart, fighter);
        SettleHappenings();
        foreach (var fighter in fighters)
        {
            fighter.Begin();
            if (after.LastOf(fighter.Slot) != null)
                fighter.Statuses.BattleStarted();
        }
        for (var i = 0; i < after.Count; i++)
        {
            var fighter = At(after[i].Slot)!;
            (after[i].Hp, after[i].Energy) = (fighter.Hp, fighter.Energy);
        }
        log.Before(after);
    }

    void StartRound()
    {
        foreach (var fighter in fighters)
        {
            fighter.HasActed = !fighter.CanAct;
            fighter.ExtraAttacks = 0;
            if (!fighter.IsAlive)
                continue;
            if (AliveOn(fighter.IsOwn) == 1)
                fighter.Statuses.CheckUncloak();
            fighter.Statuses.CheckForBubbleMark(fighter.Hp, struck: false);
        }
    }

    int AliveOn(bool own)
    {
        var count = 0;
        foreach (var fighter in fighters)
            if (fighter.IsOwn == own && fighter.IsAlive)
                count++;
        return count;
    }

    /// <summary>The quickest who has not had a turn in this round. Speed may have changed since the last one.</summary>
    Fighter? NextToAct()
    {
        Fighter? next = null;
        var best = 0;
        foreach (var fighter in fighters)
        {
            if (fighter.HasActed || !fighter.CanAct)
                continue;
            var speed = fighter.Speed(effects);
            if (next != null && (speed < best || speed == best && fighter.TieBreaker <= next.TieBreaker))
                continue;
            next = fighter;
            best = speed;
        }
        return next;
    }

    void EndRound(bool opensChapter)
    {
        stage = Stage.RoundEnd;
        attacker = null;
        blows.Clear();
        after.Clear();
        happenings.Clear();

        foreach (var fighter in fighters)
            Suffer(fighter);
        foreach (var fighter in fighters)
            Recover(fighter);
        foreach (var fighter in fighters)
            ThrowOrbs(fighter);

        into = after;
        foreach (var fighter in fighters)
            RunOut(fighter);
        foreach (var fighter in fighters)
            Happen(Trigger.RoundEnd, fighter);
        SettleHappenings();
        foreach (var fighter in fighters)
            Return(fighter);
        if (opensChapter && IsStanding(own: true))
            OpenChapter();
        if (!IsOver && round < lastRound)
        {
            foreach (var fighter in fighters)
                Happen(Trigger.RoundStart, fighter);
            SettleHappenings();
        }
        log.EndOfRound(round, blows, after);

        foreach (var fighter in fighters)
        {
            if (!fighter.IsAlive)
                continue;
            fighter.Statuses.RoundEnded();
            if (fighter.IsDecoy && !fighter.Statuses.Has(ControlType.TalonDummy))
                fighter.Hp = -1;
        }
        EndTurn();
    }

    void EndTurn()
    {
        foreach (var fighter in fighters)
            fighter.Statuses.TurnEnded();
    }
}
