using static Rules.Enums;

namespace Rules.Battle;

/// <summary>A changed stat and the rounds that are left. The same stat may be changed several times at once.</summary>
public readonly record struct StatChange(BattleStatType Stat, int Rounds, long Amount);

/// <summary>A status effect and the rounds that are left. The same effect may stand several times.</summary>
public readonly record struct ActiveEffect(ControlType Effect, int Rounds, long Amount, int Source);

/// <summary>
/// The status effects of one combatant.
///
/// The battle log never says when an effect ends. The simulator and the figures on the stage therefore keep this same list
/// and call it at the same moments, so that they cannot drift apart.
/// </summary>
public sealed class StatusList(IStatusLooks? looks = null)
{
    readonly List<ControlType> purified = [],
        ended = [];
    bool nerfsCleared;

    /// <summary>These only say what kind of shield it is, and go with it.</summary>
    static readonly ControlType[] ShieldKinds = [ControlType.StoneShield, ControlType.MayanShield];

    public List<StatChange> Buffs { get; } = [];
    public List<StatChange> Nerfs { get; } = [];
    public List<ActiveEffect> CCs { get; } = [];

    public long ShieldHp { get; private set; }
    public long ShieldHpCap { get; private set; }

    /// <summary>Grows whenever something changes, so that numbers derived from the list can be kept until then.</summary>
    public int Version { get; private set; }

    public bool Has(ControlType effect)
    {
        foreach (var active in CCs)
            if (active.Effect == effect)
                return true;
        return false;
    }

    public int Count(ControlType effect)
    {
        var count = 0;
        foreach (var active in CCs)
            if (active.Effect == effect && active.Rounds > 0)
                count++;
        return count;
    }

    public bool IsParalyzed
    {
        get
        {
            foreach (var active in CCs)
                if (StatusKinds.IsParalyzer(active.Effect))
                    return true;
            return false;
        }
    }

    /// <param name="isAlive">Effects are not removed from the dead: they were cleared at death.</param>
    /// <param name="isAttacking">The combatant is in the middle of its own attack.</param>
    public void Apply(in StatusTag tag, bool isAlive, bool isAttacking)
    {
        Version++;
        if (tag.IsPurifier)
        {
            if (!tag.Is(TagFlags.Removal))
                AddStat(tag);
            Purify(tag.Stat);
        }
        else if (tag.Is(TagFlags.Removal))
        {
            if (tag.IsStat)
                RemoveStat(tag);
            else if (tag.IsEffect && isAlive)
                RemoveEffect(tag);
            ClearMark(tag);
        }
        else if (tag.IsStat)
            AddStat(tag);
        else if (tag.IsEffect)
            AddEffect(tag, isAttacking);
    }

    void AddStat(in StatusTag tag)
    {
        if (tag.Stat == BattleStatType.HpMax)
            return; // a changed maximum health never expires, so it is not listed
        (tag.Is(TagFlags.Friendly) ? Buffs : Nerfs).Add(new StatChange(tag.Stat, tag.Rounds, tag.Amount));
    }

    void AddEffect(in StatusTag tag, bool isAttacking)
    {
        var effect = tag.Effect;
        if (effect == ControlType.Shield)
            RemoveAll(ControlType.Shield); // a new shield takes the old one's place
        if (tag.IsMarkClear)
        {
            ClearMark(tag);
            return;
        }

        var rounds = tag.Rounds + (isAttacking && StatusKinds.LastsLongerOnOwnAttack(effect) ? 1 : 0);
        if (effect is ControlType.FactionTransform or ControlType.SpikeTransform)
            TransformMeInto((HeroName)(int)tag.Amount);
        if (effect is ControlType.DiceRoll or ControlType.DiceRoll6 or ControlType.DinoOrb || !Has(effect))
            looks?.ToggleCcVisuals(effect, true, false, tag);
        CCs.Add(new ActiveEffect(effect, rounds, tag.Amount, tag.Source));

        // Freeze and burn remove each other.
        if (effect == ControlType.Freeze)
            RemoveWithLook(ControlType.Burn);
        if (effect == ControlType.Burn)
            RemoveWithLook(ControlType.Freeze);
        if (effect == ControlType.Shield)
            ShieldHp = ShieldHpCap = tag.Amount;
        looks?.Added(tag);
    }

    void RemoveStat(in StatusTag tag)
    {
        var friendly = tag.Is(TagFlags.Friendly);
        if (tag.Stat == BattleStatType.HpMax || nerfsCleared && friendly || tag.Is(TagFlags.PreBattle))
            return;
        var list = friendly ? Nerfs : Buffs; // an ally removes a nerf, an enemy a buff
        var found = -1;
        for (var i = 0; i < list.Count; i++)
        {
            if (list[i].Stat != tag.Stat)
                continue;
            if (found < 0 || Off(list[i].Rounds, tag) < Off(list[found].Rounds, tag))
                found = i;
        }
        var exact = found >= 0 && list[found].Rounds == tag.Rounds;
        if (
            !exact && tag.Stat is BattleStatType.OneTimeBasicDamage or BattleStatType.OneTimeSkillDamage or BattleStatType.OneTimeCritDamage
        )
            return;
        if (!exact)
            looks?.Drifted(tag, found < 0 ? null : list[found].Rounds, false);
        if (found < 0)
            return;
        list.RemoveAt(found);
        looks?.StatsChanged(false);
    }

    void RemoveEffect(in StatusTag tag)
    {
        var effect = tag.Effect;
        if (effect == ControlType.MarkBubble)
            return; // this mark is removed when the bubble bursts
        var found = -1;
        for (var i = 0; i < CCs.Count; i++)
        {
            if (CCs[i].Effect != effect)
                continue;
            if (found < 0 || Off(CCs[i].Rounds, tag) < Off(CCs[found].Rounds, tag))
                found = i;
        }
        if (found < 0 || CCs[found].Rounds != tag.Rounds)
            looks?.Drifted(tag, found < 0 ? null : CCs[found].Rounds, purified.Contains(effect));
        if (found >= 0)
        {
            CCs.RemoveAt(found);
            ShowEnd(effect);
        }
        if (tag.Is(TagFlags.PurifyRemoval))
            looks?.ShowPurifyFx();
    }

    /// <summary>An entry has gone. The look stays while another one is left; shields and orbs are shown one by one.</summary>
    void ShowEnd(ControlType effect)
    {
        if (effect is ControlType.HexShield or ControlType.DinoOrb || !Has(effect))
            looks?.ToggleCcVisuals(effect, false, true, null);
    }

    static int Off(int rounds, in StatusTag tag) => Math.Abs(rounds - tag.Rounds);

    void ClearMark(in StatusTag tag)
    {
        if (!tag.IsMarkClear)
            return;
        if (tag.Is(TagFlags.Trigger))
            looks?.ShowCcFx(tag.Code);
        ShowEnd(tag.Effect);
    }

    void Purify(BattleStatType stat)
    {
        switch (stat)
        {
            case BattleStatType.PurifyAll:
                purified.AddRange(StatusKinds.AllNegativeCCs);
                var removed = RemoveAll(StatusKinds.AllNegativeCCs) + Nerfs.Count;
                if (Nerfs.Count > 0)
                    nerfsCleared = true;
                Nerfs.Clear();
                if (removed == 0)
                    break;
                foreach (var effect in StatusKinds.AllNegativeCCs)
                    looks?.ToggleCcVisuals(effect, false, false, null);
                CountStats(); // a full purification also counts down the buffs by one round
                break;
            case BattleStatType.PurifyParalyze:
                PurifyGroup(StatusKinds.ParalyzersList);
                break;
            case BattleStatType.PurifyDots:
                PurifyGroup(StatusKinds.dots);
                break;
            case BattleStatType.PurifyStackLayers:
                purified.Add(ControlType.StackLayer);
                RemoveAll(ControlType.StackLayer);
                break;
        }
        looks?.ShowCcFx(StatusTag.Of(stat));
    }

    void PurifyGroup(ControlType[] group)
    {
        purified.AddRange(group);
        if (RemoveAll(group) == 0)
            return;
        foreach (var effect in group)
            looks?.ToggleCcVisuals(effect, false, false, null);
    }

    /// <summary>Removes every entry of the effect without updating the figure on the stage, and returns how many there were.</summary>
    public int RemoveAll(ControlType effect)
    {
        var removed = 0;
        for (var i = CCs.Count - 1; i >= 0; i--)
        {
            if (CCs[i].Effect != effect)
                continue;
            CCs.RemoveAt(i);
            removed++;
        }
        if (removed > 0)
            Version++;
        return removed;
    }

    public int RemoveAll(ControlType[] effects)
    {
        var removed = 0;
        foreach (var effect in effects)
            removed += RemoveAll(effect);
        return removed;
    }

    bool RemoveWithLook(ControlType effect)
    {
        if (RemoveAll(effect) == 0)
            return false;
        looks?.ToggleCcVisuals(effect, false, false, null);
        return true;
    }

    // ---- what a blow does to protection and marks

    /// <summary>A blow has landed: removes the marks and shields that it has used up.</summary>
    public void Struck(bool isCrit, bool isMagicBlocked, bool breaksShield, long shieldDamage)
    {
        if (isMagicBlocked)
        {
            RemoveWithLook(ControlType.MagicShield);
            RemoveWithLook(ControlType.SonicShield);
        }
        ShieldHp -= shieldDamage;
        if (breaksShield)
        {
            RemoveAll(ShieldKinds);
            RemoveWithLook(ControlType.Shield);
            ShieldHp = ShieldHpCap = 0;
        }
        if (isCrit && RemoveAll(ControlType.MarkCrited) > 0)
        {
            looks?.ShowCcFx(StatusTag.Of(ControlType.MarkCrited));
            looks?.ToggleCcVisuals(ControlType.MarkCrited, false, false, null);
        }
    }

    // ---- the clock

    /// <summary>A round is over for a living combatant.</summary>
    public void RoundEnded()
    {
        CountStats();
        CountEffects(endOfRound: true);
    }

    /// <summary>The combatant's own attack is over, a skipped one included.</summary>
    public void OwnAttackEnded(bool wasSkill, bool wasSkipped)
    {
        if (!wasSkipped)
        {
            var used = wasSkill ? BattleStatType.OneTimeSkillDamage : BattleStatType.OneTimeBasicDamage;
            for (var i = Buffs.Count - 1; i >= 0; i--)
                if (Buffs[i].Stat == used)
                {
                    Buffs.RemoveAt(i);
                    Version++;
                }
            looks?.StatsChanged(false);
        }
        CountEffects(endOfRound: false);
    }

    /// <summary>The battle begins: effects from before the first attack lose one round at once.</summary>
    public void BattleStarted()
    {
        CountStats();
        CountEffects(endOfRound: false);
    }

    /// <summary>Somebody's attack is over: forgets which effects were purified during it.</summary>
    public void TurnEnded()
    {
        nerfsCleared = false;
        purified.Clear();
    }

    void CountStats()
    {
        CountStats(Buffs);
        CountStats(Nerfs);
        looks?.StatsChanged(true);
    }

    void CountStats(List<StatChange> changes)
    {
        if (changes.Count > 0)
            Version++;
        for (var i = changes.Count - 1; i >= 0; i--) // backwards, so that a removal skips nobody
        {
            if (changes[i].Rounds > 1)
                changes[i] = changes[i] with { Rounds = changes[i].Rounds - 1 };
            else
                changes.RemoveAt(i);
        }
    }

    void CountEffects(bool endOfRound)
    {
        ended.Clear();
        for (var i = CCs.Count - 1; i >= 0; i--)
        {
            var active = CCs[i];
            if (!(endOfRound ? StatusKinds.IsRoundBased(active.Effect) : StatusKinds.IsAttackBased(active.Effect)))
                continue;
            if (active.Rounds > 1)
            {
                CCs[i] = active with { Rounds = active.Rounds - 1 };
                continue;
            }
            CCs.RemoveAt(i);
            Version++;
            if (!ended.Contains(active.Effect))
                ended.Add(active.Effect);
        }
        if (ended.Contains(ControlType.Shield))
            RemoveAll(ShieldKinds);
        foreach (var effect in ended)
            ShowEnd(effect);
    }

    /// <summary>The log shows the combatant acting, so any paralyzer still in the list is stale and is removed.</summary>
    public void ClearStaleParalyzeCcs()
    {
        for (var i = 0; i < CCs.Count; i++)
        {
            var (effect, rounds, _, source) = CCs[i];
            if (!StatusKinds.IsParalyzer(effect) || rounds <= 0)
                continue;
            looks?.Drifted(new StatusTag(StatusTag.Of(effect), source, 0, 0, TagFlags.Removal), rounds, false);
            RemoveWithLook(effect);
            i = -1;
        }
    }

    // ---- death, the bubble and transformations

    /// <summary>The combatant fell. Changed stats stay and go on if it is revived.</summary>
    public void Died()
    {
        for (var i = CCs.Count - 1; i >= 0; i--)
            if (CCs[i].Effect != ControlType.IceTomb)
                CCs.RemoveAt(i);
        IsBubbleOn = false;
        Version++;
    }

    /// <summary>Somebody has fallen: whoever was tied to them or taunted by them is free. The simulator calls this when that place is taken again.</summary>
    public void Release(int source)
    {
        for (var i = CCs.Count - 1; i >= 0; i--)
        {
            var active = CCs[i];
            if (active.Source != source || active.Effect is not (ControlType.Tether or ControlType.Taunt))
                continue;
            CCs.RemoveAt(i);
            Version++;
            ShowEnd(active.Effect);
        }
    }

    /// <summary>The last fighter of a side loses the cloak.</summary>
    public void CheckUncloak() => RemoveWithLook(ControlType.Cloak);

    /// <summary>The bubble closes when its bearer is left with exactly one point of health. It holds as long as the round lasts.</summary>
    public bool IsBubbleOn { get; private set; }

    /// <param name="struck">After a blow; otherwise when a round starts.</param>
    public void CheckForBubbleMark(long hp, bool struck)
    {
        if (struck && IsBubbleOn && hp > 0)
            return;
        var holds = hp == 1 && Count(ControlType.MarkBubble) > 0;
        if (holds == IsBubbleOn)
            return;
        IsBubbleOn = holds;
        if (!holds)
            RemoveAll(ControlType.MarkBubble);
        looks?.ToggleCcVisuals(ControlType.MarkBubble, holds, false, null);
    }

    /// <summary>Turns the combatant into another hero and clears its effects. Only Chancer keeps the dice roll.</summary>
    void TransformMeInto(HeroName hero)
    {
        looks?.Transforms(hero);
        var keepDice = hero == HeroName.Chancer;
        var lost = CCs.FindAll(active => !keepDice || active.Effect != ControlType.DiceRoll);
        CCs.RemoveAll(lost.Contains);
        foreach (var (effect, _, _, _) in lost)
            ShowEnd(effect);
        if (Buffs.Count + Nerfs.Count > 0)
        {
            Buffs.Clear();
            Nerfs.Clear();
            looks?.StatsChanged(false);
        }
        looks?.Transformed(hero);
    }

    /// <summary>Forgets everything: a new battle, or a new stage of one.</summary>
    public void Clear()
    {
        Buffs.Clear();
        Nerfs.Clear();
        CCs.Clear();
        purified.Clear();
        nerfsCleared = IsBubbleOn = false;
        ShieldHp = ShieldHpCap = 0;
        Version++;
    }
}
