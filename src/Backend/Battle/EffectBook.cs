using static Rules.Enums;

namespace Backend.Battle;

/// <summary>When a status effect does its work.</summary>
public enum Moment
{
    Always,
    Applied,
    RoundEnd,
    OwnAttack,
    OwnSkill,
    Struck,
    StruckBySkill,
    Below50,
    Below25,
    Dies,
    Ends,
}

/// <summary>What a status effect does.</summary>
public enum Deed
{
    SkipTurn,
    NoSkill,
    LoseHp,
    GainHp,
    LoseEnergy,
    GainEnergy,
    SideEnergy,
    Absorb,
    BlockSkill,
    Raise,
    Lower,
    Hide,
    StrikeSource,
    StrikeFriend,
    Survive,
    NoHeal,
    NoRevival,
    CertainCrit,
    Immune,
    StrikeAgain,
    Revive,
    Explode,
    Decoy,
    Guard,
    ShareDamage,
    Transform,
    Random,
    RollDie,
    ThrowOrb,
}

/// <summary>The groups of effects that a combatant may be immune to.</summary>
public enum EffectGroup
{
    None,
    Paralyse,
    Dots,
    Control,
}

/// <param name="Amount">Null: the amount with which the effect was caused.</param>
/// <param name="Once">The effect leaves after it has gone off.</param>
public readonly record struct EffectRule(Moment When, Deed Does, BattleStatType Stat, EffectGroup Group, int? Amount, bool Once)
{
    public long AmountOf(long caused) => Amount ?? caused;
}

/// <summary>What each status effect does, as assets/tables/effects.csv says.</summary>
public sealed class EffectBook
{
    static readonly int Kinds = Enum.GetValues<ControlType>().Length;
    static readonly int Moments = Enum.GetValues<Moment>().Length;

    readonly EffectRule[][] rules = new EffectRule[Kinds * Moments][];

    public EffectBook(IEnumerable<TableFile.Line> rows)
    {
        Array.Fill(rules, []);
        foreach (var row in rows)
        {
            var effect = row.Name<ControlType>("effect");
            var stat = row["stat"];
            var group = stat.Length > 0 && Enum.TryParse<EffectGroup>(stat, out var named) ? named : EffectGroup.None;
            var rule = new EffectRule(
                row.Name<Moment>("when"),
                row.Name<Deed>("does"),
                group == EffectGroup.None && stat.Length > 0 ? row.Name<BattleStatType>("stat") : BattleStatType.None,
                group,
                row["amount"].Length == 0 ? null : row.Int("amount"),
                row["once"] == "yes"
            );
            ref var list = ref rules[(int)effect * Moments + (int)rule.When];
            list = [.. list, rule];
        }
    }

    public EffectRule[] Of(ControlType effect, Moment when) => rules[(int)effect * Moments + (int)when];
}
