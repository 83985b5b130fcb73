using static Rules.Enums;

namespace Rules.Battle;

[Flags]
public enum TagFlags
{
    None = 0,
    Friendly = 1,
    Removal = 2,
    Trigger = 4,
    PreBattle = 8,
    PurifyRemoval = 16,
}

/// <summary>
/// One status change as the battle log reports it.
/// </summary>
/// <param name="Code">A stat by its number, or a status effect by the complement of its number: see <see cref="Of(ControlType)"/>.</param>
/// <param name="Source">The battle slot that caused it.</param>
public readonly record struct StatusTag(int Code, int Source, long Amount, int Rounds, TagFlags Flags)
{
    public static int Of(BattleStatType stat) => (int)stat;

    public static int Of(ControlType effect) => ~(int)effect;

    public bool IsStat => Code > 0;
    public bool IsEffect => Code < -1;
    public BattleStatType Stat => Code > 0 ? (BattleStatType)Code : BattleStatType.None;
    public ControlType Effect => Code < 0 ? (ControlType)~Code : ControlType.None;

    public bool Is(TagFlags flag) => (Flags & flag) != 0;

    public bool IsMark => IsEffect && StatusKinds.IsMark(Effect);
    public bool IsPurifier => IsStat && StatusKinds.IsPurifier(Stat);

    /// <summary>A mark that goes off or is taken away.</summary>
    public bool IsMarkClear => IsMark && Is(TagFlags.Removal | TagFlags.Trigger);
}
