using static Rules.Enums;
using static Rules.Enums.ControlType;

namespace Rules.Battle;

/// <summary>What status effects have in common: when they count down, which ones are cleaned together.</summary>
public static class StatusKinds
{
    public static readonly ControlType[] AllNegativeCCs =
    [
        Curse,
        Poison,
        Bleed,
        Burn,
        Frostbite,
        Stun,
        Freeze,
        Petrify,
        Taunt,
        Silence,
        MarkCrited,
        MarkKill,
        MarkHp25,
        MarkHp50,
        MarkOfDeath,
        MarkOfAnubis,
        Vulnerability,
        Polymorth,
        Torment,
        MarkIntimidation,
        MarkSwarm,
        MarkSwarmSuper,
        MarkOfPyra,
        Confusion,
        DynamiteMark,
        TalonDummy,
        VengeanceTotem,
        Sleep,
        SkullPile,
        ShortCircuit,
        VineSnare,
        Slow,
        MoltenFury,
        RandomParalyze,
        PermaDeath,
        RingOfFire,
        MayanMark,
        Cripple,
        Skullbound,
    ];

    /// <summary>These lose a round when a round ends.</summary>
    public static readonly ControlType[] endOfRoundCcs =
    [
        Curse,
        Poison,
        Bleed,
        Burn,
        Frostbite,
        HealOverTime,
        Vulnerability,
        Torment,
        Transcendence,
        Taunt,
        Shield,
        MagicShield,
        SonicShield,
        MarkSwarm,
        MarkSwarmSuper,
        FishyImmunity,
        Confusion,
        GorillaGuard,
        DynamiteMark,
        BezerkMode,
        TalonDummy,
        VengeanceTotem,
        ScorpionTail,
        ScorpionStance,
        GoldenBelt,
        ShortCircuit,
        Slow,
        MoltenFury,
        SpikeTransform,
        CyberMode,
        DinoOrb,
        SuperCharm,
        BloodShield,
        PermaDeath,
        HexShield,
        ThermalOverdrive,
        RingOfFire,
        MayanMark,
        MayanShield,
        SpinningBlades,
        ImmunityDoTs,
        ImmunityParalyze,
        Skullbound,
        SpiritVeil,
        FinalSayMark,
    ];

    /// <summary>These lose a round when their bearer's own attack is over, a skipped one included.</summary>
    public static readonly ControlType[] AttackBasedCcs = [Stun, Freeze, Petrify, Silence, Cloak, Sleep, VineSnare, Polymorth];

    /// <summary>Damage over time.</summary>
    public static readonly ControlType[] dots = [Curse, Poison, Bleed, Burn, VineSnare, Frostbite];

    /// <summary>Whoever bears one of these loses the turn.</summary>
    public static readonly ControlType[] ParalyzersList = [Stun, Freeze, Petrify, Polymorth, Sleep, VineSnare];

    public static readonly ControlType[] Marks =
    [
        MarkCrited,
        MarkKill,
        MarkHp25,
        MarkHp50,
        MarkOfDeath,
        MarkOfAnubis,
        MarkBubble,
        MarkIntimidation,
        MarkSwarm,
        MarkSwarmSuper,
        FishyImmunity,
        MayanMark,
    ];

    // An effect that strikes its bearer in the middle of the bearer's own attack must not lose a round to that very attack.
    static readonly ControlType[] LongerOnOwnAttack = [Stun, Freeze, Petrify, Silence, Polymorth, Confusion, Sleep, SkullPile, VineSnare];

    static readonly bool[] roundBased = Flags(endOfRoundCcs),
        attackBased = Flags(AttackBasedCcs),
        paralyzers = Flags(ParalyzersList),
        overTime = Flags(dots),
        marks = Flags(Marks),
        negative = Flags(AllNegativeCCs),
        longer = Flags(LongerOnOwnAttack);

    public static bool IsRoundBased(ControlType effect) => roundBased[(int)effect];

    public static bool IsAttackBased(ControlType effect) => attackBased[(int)effect];

    public static bool IsParalyzer(ControlType effect) => paralyzers[(int)effect];

    public static bool IsDot(ControlType effect) => overTime[(int)effect];

    public static bool IsMark(ControlType effect) => marks[(int)effect];

    public static bool IsNegative(ControlType effect) => negative[(int)effect];

    public static bool LastsLongerOnOwnAttack(ControlType effect) => longer[(int)effect];

    /// <summary>The stat removes status effects instead of changing a number.</summary>
    public static bool IsPurifier(BattleStatType stat) => stat is >= BattleStatType.PurifyAll and <= BattleStatType.PurifyStackLayers;

    static bool[] Flags(ControlType[] members)
    {
        var flags = new bool[Enum.GetValues<ControlType>().Length];
        foreach (var member in members)
            flags[(int)member] = true;
        return flags;
    }
}
