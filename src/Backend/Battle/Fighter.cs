using Rules.Battle;
using static Rules.Enums;

namespace Backend.Battle;

/// <summary>A combatant during the battle.</summary>
sealed class Fighter
{
    static readonly int Kinds = Enum.GetValues<BattleStatType>().Length;

    readonly int[] stats = new int[Kinds];
    readonly List<SkillSet> skills = [];
    readonly List<(SkillLine Line, int Times)> used = [];
    int statsVersion,
        roundOfUses,
        usedInRound;

    public Combatant Origin { get; private set; } = null!;
    public HeroName Hero { get; private set; }
    public int Slot { get; private set; }
    public long Hp { get; set; }
    public long HpCap { get; private set; }
    public int Energy { get; private set; }

    /// <summary>The health that the log gives for the moment before the first attack.</summary>
    public long HpAtStart { get; private set; }
    public int EnergyAtStart { get; private set; }
    public StatusList Statuses { get; } = new();

    public bool IsOwn => Slot < 6;
    public int Column => Slot % 3;
    public bool IsInFront => Slot % 6 < 3;
    public bool IsAlive => Hp > 0;

    /// <summary>A decoy in the place of a fallen ally: it takes blows and does nothing.</summary>
    public bool IsDecoy { get; set; }

    /// <summary>A decoy counts as dead.</summary>
    public long FinalHp => IsDecoy ? Math.Min(Hp, -1) : Hp;

    public bool CanAct => IsAlive && !IsDecoy;

    // Within a round and an attack.
    public bool HasActed { get; set; }
    public int ExtraAttacks { get; set; }
    public int Reacted { get; set; }
    public int TieBreaker { get; set; }

    // Within the battle.
    public bool WasBelow50 { get; set; }
    public bool WasBelow25 { get; set; }
    public bool CannotReturn { get; set; }
    public int ReturnsAfter { get; set; }
    public long ReturnsWith { get; set; }
    public int ChangedUntil { get; set; }
    public long Dealt { get; set; }
    public long Taken { get; set; }
    public long Healed { get; set; }

    public void Enter(Combatant origin, SkillSet own)
    {
        Origin = origin;
        Hero = origin.Hero;
        Slot = origin.Slot;
        HpCap = Math.Max(1, origin.HpPool ?? origin.Stats[(int)BattleStatType.Hp]);
        Hp = origin.HpStart ?? HpCap;
        Energy = Math.Clamp(BattleRules.FirstEnergy + origin.Stats[(int)BattleStatType.Energy], 0, 100);
        Statuses.Clear();
        statsVersion = -1;
        used.Clear();
        skills.Clear();
        skills.Add(own);
        skills.AddRange(origin.Perks);
        IsDecoy = HasActed = WasBelow50 = WasBelow25 = false;
        CannotReturn = origin.HpPool is not null;
        ExtraAttacks = Reacted = ReturnsAfter = ChangedUntil = usedInRound = 0;
        ReturnsWith = Dealt = Taken = Healed = 0;
    }

    /// <summary>The fight begins: what it gained before the first attack is a part of its start. Health carried over from another fight gains nothing.</summary>
    public void Begin()
    {
        if (Origin.HpStart is { } carried)
            Hp = Math.Min(carried, HpCap);
        (HpAtStart, EnergyAtStart) = (HpCap, Energy);
    }

    public void RaiseHpCap(int percent)
    {
        var more = Origin.HpPool is null ? HpCap * percent / 100 : 0;
        HpCap += more;
        Hp += more;
    }

    public void GainEnergy(int points) => Energy = Math.Clamp(Energy + points, 0, 100);

    public void SpendEnergy() => Energy = 0;

    /// <summary>Replaces the fighter's own skills by another hero's. Those from gear and perks stay.</summary>
    public void BecomeHero(HeroName hero, SkillSet own)
    {
        Hero = hero;
        skills[0] = own;
    }

    public int SkillSets => skills.Count;

    public SkillLine[] Lines(int set, Trigger trigger) => skills[set][trigger];

    /// <summary>Some lines work only a limited number of times in a battle or a round.</summary>
    public bool MayUse(SkillLine line, int round)
    {
        if (line.ConditionNumber > 0 && roundOfUses == round && usedInRound >= line.ConditionNumber)
            return false;
        if (line.Uses == 0)
            return true;
        foreach (var (earlier, times) in used)
            if (ReferenceEquals(earlier, line))
                return times < line.Uses;
        return true;
    }

    public void CountUse(SkillLine line, int round)
    {
        if (line.ConditionNumber > 0)
        {
            usedInRound = roundOfUses == round ? usedInRound + 1 : 1;
            roundOfUses = round;
        }
        if (line.Uses == 0)
            return;
        for (var i = 0; i < used.Count; i++)
        {
            if (!ReferenceEquals(used[i].Line, line))
                continue;
            used[i] = (line, used[i].Times + 1);
            return;
        }
        used.Add((line, 1));
    }

    // ---- stats with everything that changes them at this moment

    public long Attack(EffectBook book) => Changed(book, BattleStatType.Attack);

    public long Armor(EffectBook book) => Changed(book, BattleStatType.Armor);

    public int Speed(EffectBook book) => Math.Max(1, Stat(book, BattleStatType.Speed));

    long Changed(EffectBook book, BattleStatType stat) => (long)Origin.Stats[(int)stat] * Math.Max(20, 100 + Stat(book, stat)) / 100;

    /// <summary>How much stronger its heals are, in percent. What its status effects change counts only when it is healed itself.</summary>
    public int HealStrength
    {
        get
        {
            var percent = Origin.Stats[(int)BattleStatType.HealEffect];
            foreach (var (stat, _, amount) in Statuses.Buffs)
                if (stat == BattleStatType.HealEffect)
                    percent += (int)amount;
            return percent;
        }
    }

    /// <summary>For Attack and Armor the change in percent, for all others the stat itself.</summary>
    public int Stat(EffectBook book, BattleStatType stat)
    {
        if (statsVersion != Statuses.Version)
            Reckon(book);
        return stats[(int)stat];
    }

    void Reckon(EffectBook book)
    {
        statsVersion = Statuses.Version;
        Origin.Stats.AsSpan(0, Kinds).CopyTo(stats);
        stats[(int)BattleStatType.Attack] = stats[(int)BattleStatType.Armor] = 0;
        foreach (var (stat, _, amount) in Statuses.Buffs)
            stats[(int)stat] += (int)amount;
        foreach (var (stat, _, amount) in Statuses.Nerfs)
            stats[(int)stat] -= (int)amount;
        var effects = Statuses.CCs;
        for (var i = 0; i < effects.Count; i++)
        {
            var rules = book.Of(effects[i].Effect, Moment.Always);
            if (rules.Length == 0 || HasStrongerTwin(effects, i))
                continue;
            foreach (var rule in rules)
            {
                if (rule.Does == Deed.Raise)
                    stats[(int)rule.Stat] += (int)rule.AmountOf(effects[i].Amount);
                else if (rule.Does == Deed.Lower && !IsImmune(book, rule.Stat))
                    stats[(int)rule.Stat] -= (int)rule.AmountOf(effects[i].Amount);
            }
        }
    }

    // The same state twice does not make anybody twice as strong: the stronger one counts.
    static bool HasStrongerTwin(List<ActiveEffect> effects, int index)
    {
        for (var i = 0; i < effects.Count; i++)
            if (
                i != index
                && effects[i].Effect == effects[index].Effect
                && (effects[i].Amount > effects[index].Amount || effects[i].Amount == effects[index].Amount && i < index)
            )
                return true;
        return false;
    }

    /// <summary>Whether an effect that it bears does this all the time.</summary>
    public bool Has(EffectBook book, Deed deed) => Find(book, deed) >= 0;

    /// <summary>The place of the first effect that does this all the time, or -1.</summary>
    public int Find(EffectBook book, Deed deed)
    {
        var effects = Statuses.CCs;
        for (var i = 0; i < effects.Count; i++)
            foreach (var rule in book.Of(effects[i].Effect, Moment.Always))
                if (rule.Does == deed)
                    return i;
        return -1;
    }

    public bool IsImmune(EffectBook book, ControlType effect)
    {
        foreach (var active in Statuses.CCs)
        foreach (var rule in book.Of(active.Effect, Moment.Always))
            if (
                rule.Does == Deed.Immune
                && rule.Group switch
                {
                    EffectGroup.Paralyse => StatusKinds.IsParalyzer(effect),
                    EffectGroup.Dots => StatusKinds.IsDot(effect),
                    EffectGroup.Control => StatusKinds.IsParalyzer(effect) || !StatusKinds.IsDot(effect),
                    _ => false,
                }
            )
                return true;
        return false;
    }

    /// <summary>Whether no enemy can lower this stat.</summary>
    public bool IsImmune(EffectBook book, BattleStatType stat)
    {
        foreach (var active in Statuses.CCs)
        foreach (var rule in book.Of(active.Effect, Moment.Always))
            if (rule.Does == Deed.Immune && rule.Stat == stat)
                return true;
        return false;
    }
}
