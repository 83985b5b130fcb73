using Rules.Battle;
using static Rules.Battle.TagFlags;
using static Rules.Enums;

namespace Rules.Tests.Battle;

public class StatusListTests
{
    readonly StatusList list = new();

    void Apply(ControlType effect, int rounds, TagFlags flags = None, bool isAttacking = false, long amount = 0) =>
        list.Apply(new StatusTag(StatusTag.Of(effect), 0, amount, rounds, flags), isAlive: true, isAttacking);

    void Apply(BattleStatType stat, int rounds, TagFlags flags) =>
        list.Apply(new StatusTag(StatusTag.Of(stat), 0, 10, rounds, flags), true, false);

    [Fact]
    public void Each_effect_has_a_clock_of_its_own()
    {
        Apply(ControlType.Stun, 1);
        Apply(ControlType.Burn, 1);
        Apply(ControlType.MarkOfAnubis, 1);
        list.RoundEnded();
        Assert.Equal([ControlType.Stun, ControlType.MarkOfAnubis], list.CCs.Select(active => active.Effect));
        list.OwnAttackEnded(wasSkill: false, wasSkipped: true);
        Assert.Equal(ControlType.MarkOfAnubis, Assert.Single(list.CCs).Effect);
    }

    [Fact]
    public void Who_is_stunned_in_the_middle_of_an_attack_loses_the_next_one()
    {
        Apply(ControlType.Stun, 1, isAttacking: true);
        list.OwnAttackEnded(false, false);
        Assert.True(list.IsParalyzed);
    }

    [Fact]
    public void A_removal_takes_the_entry_with_the_nearest_rounds_and_of_the_right_side()
    {
        Apply(BattleStatType.Attack, 3, None);
        Apply(BattleStatType.Attack, 1, None);
        Apply(BattleStatType.Attack, 2, Friendly);
        Apply(BattleStatType.Attack, 2, Friendly | Removal); // an ally takes away what harms
        Assert.Equal((1, 1), (Assert.Single(list.Nerfs).Rounds, list.Buffs.Count));
        Apply(BattleStatType.Attack, 2, Removal); // an enemy takes away what helps
        Assert.Empty(list.Buffs);
    }

    [Fact]
    public void Cleaning_takes_all_that_harms_and_a_late_removal_of_the_same_turn_is_ignored()
    {
        Apply(ControlType.Poison, 3);
        Apply(ControlType.Cloak, 3);
        Apply(BattleStatType.Speed, 3, None);
        Apply(BattleStatType.PurifyAll, 1, Friendly | Removal);
        Assert.Equal((ControlType.Cloak, 0, 0), (Assert.Single(list.CCs).Effect, list.Nerfs.Count, list.Buffs.Count));
        Apply(BattleStatType.Speed, 3, None);
        Apply(BattleStatType.Speed, 3, Friendly | Removal);
        Assert.Single(list.Nerfs);
        list.TurnEnded();
        Apply(BattleStatType.Speed, 3, Friendly | Removal);
        Assert.Empty(list.Nerfs);
    }

    [Fact]
    public void A_new_shield_takes_the_old_ones_place_and_fire_melts_ice()
    {
        Apply(ControlType.Shield, 2, amount: 100);
        list.Struck(false, false, false, 60);
        Apply(ControlType.Shield, 5, amount: 80);
        Assert.Equal((80, 5), (list.ShieldHp, Assert.Single(list.CCs).Rounds));
        Apply(ControlType.Freeze, 2);
        Apply(ControlType.Burn, 2);
        Assert.False(list.Has(ControlType.Freeze));
        list.Struck(false, false, breaksShield: true, 80);
        Assert.False(list.Has(ControlType.Shield));
    }

    [Fact]
    public void A_bubble_closes_at_one_point_of_health_and_bursts_in_the_next_round()
    {
        Apply(ControlType.MarkBubble, 99);
        list.CheckForBubbleMark(hp: 1, struck: true);
        list.CheckForBubbleMark(hp: 40, struck: true);
        Assert.True(list.IsBubbleOn);
        list.CheckForBubbleMark(hp: 40, struck: false);
        Assert.False(list.IsBubbleOn || list.Has(ControlType.MarkBubble));
    }
}
