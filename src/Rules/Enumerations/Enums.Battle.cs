namespace Rules;

public static partial class Enums
{
    public enum BattleMode
    {
        None, Campaign, Sewer, Arena, ArenaDefense, ArenaReplay, SoloBoss, GuildBoss, Spar, TechnoArena, HardMode, Training,
        ClubSmash, ClubSmashBoss, Fantasy, DEBUG, DEBUG_HERO, DEBUG_WEAPON, DEBUG_DRAGON, DEBUG_HARDMINIONS,
    }

    /// <summary>The campaign's stages.</summary>
    public enum StageType
    {
        MetroCity, Japan, Jungle, Desert, None,
    }

    /// <summary>The phases of a battle.</summary>
    public enum GameplayState
    {
        PreBattle, Fighting, Gameover,
    }

    /// <summary>The stats and effects that skills and boosts name.</summary>
    public enum BattleStatType
    {
        None, Hp, Attack, Armor, Speed, Energy, ArmorBreak, SkillDamage, HitRate, Block, CritChance, CritDamage, TrueDamage,
        DamageReduce, ControlResist, ControlPrecision, HpMax, HpHeal, HpMissing, DamageDealtTotal, DamageDealtThisTurn, HealDealt,
        HealEffect, DamageTaken, Power, Stealth, AttackDamage, OneTimeBasicDamage, OneTimeSkillDamage, OneTimeCritDamage,
        OneTimeCritChance, PurifyAll, PurifyParalyze, PurifyDots, PurifyStackLayers, PurifyCc, Debuff, ConsumeAll, FactionDamage,
        TrueDamageDOT, TrueDamageNEG, RemoveHeals, DamageCapBlock, AbsoluteDamage,
    }

    /// <summary>The status effects and marks of battle.</summary>
    public enum ControlType
    {
        None, Stun, Freeze, Petrify, Silence, Poison, Curse, Burn, Bleed, Shield, Taunt, MagicShield, HealOverTime, MarkCrited,
        MarkHp50, MarkHp25, MarkKill, MarkOfDeath, MarkOfAnubis, Vulnerability, Cloak, StackLayer, Torment, Transcendence,
        Polymorth, MarkBubble, MarkIntimidation, MarkSwarm, AttackAgain, FishyImmunity, IceTomb, RemoveHeals, MarkOfPyra, Tether,
        RepeatBlow, Confusion, GorillaGuard, MuscleMemory, DynamiteMark, TriggerHappy, BezerkMode, TalonDummy, VengeanceTotem,
        DmgReduceStack, FactionControl, Sleep, SonicShield, Boombox, SkullPile, StoneShield, ScorpionStance,
        ScorpionStanceForever, ScorpionTail, GoldenBelt, ExtraAttackNextTurn, FactionTransform, ShortCircuit, Carnivore,
        VineSnare, Frostbite, FactionDoT, DiceRoll, DiceRoll6, RandomParalyze, Slow, MoltenFury, SpikeTransform, CyberMode,
        DinoOrb, SuperCharm, BloodShield, MarkSwarmSuper, PermaDeath, HexShield, RingOfFire, ThermalOverdrive, MayanMark,
        SkillAddedHit, SpinningBlades, MayanShield, ImmunityParalyze, ImmunityDoTs, Cripple, RevengeParalyze, SecondWind,
        Skullbound, SpiritVeil, FinalSayMark,
    }

    /// <summary>The styles of the floating damage numbers.</summary>
    public enum DamageFXType
    {
        None, Heal, Nerfed, Normal, SmallCrit, Crit, DoubleCrit, Block, Top, Poison, Burn, Bleed, Curse, Frostbite, VineSnare,
        DinoOrb, Miss,
    }

    public enum PassiveSkillType
    {
        Boost, Nerf, CounterAttack,
    }

    public enum PassiveSkillTriggers
    {
        PreBattle, Hp25, Hp50, FriendlySkill, EnemySkillDamage, FriendlyDeath, EnemyDeath, Block, Crit, DamageTaken,
        NormalAttackDamage,
    }
}
