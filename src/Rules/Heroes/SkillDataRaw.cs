using static Rules.Enums;

namespace Rules;

/// <summary>
/// One row of the skill table: one thing that a skill, a weapon or a perk does. Only what is shown on heroes and screens is read
/// here; the battle reads the whole row.
/// </summary>
public sealed class SkillDataRaw
{
    /// <summary>The columns of the table.</summary>
    public enum KEY
    {
        HERO = 0,
        TYPE = 1,
        TRIGGER_TYPE = 2,
        TRIGGER_CONDITION = 3,
        ENEMY_TARGET_TYPE = 5,
        STAT_VALUES = 7,
        AFFECTED_STAT = 8,
        MULTIPLIER_STAT = 12,
        ROUNDS = 14,
        CHANCE = 15,

        /// <summary>Not a column: stands for the values of a weapon's later rows.</summary>
        STAT_VALUES_2 = 99,
    }

    public enum SkillType
    {
        None,
        ActiveSkill,
        Passive1,
        Passive2,
        Passive3,
        Weapon,
        TechTree,
        HardBoost,
        AscensionPerk,
        DragonPerk,
        ClubSmash,
        Passive0,
        CharmClassPerk,
        HeroCharm,
        FantasyEnemyPerk,
        FantasyPerk,
    }

    // How many upgrades open each step of a skill, by its kind: the active one, then the three passives.
    static readonly int[][] skillIndexes =
    [
        [0, 2, 5, 8, 13],
        [1, 3, 6, 14],
        [4, 7, 11, 15],
        [9, 10, 12, 16],
    ];

    /// <summary>The hero levels at which skills gain their steps, by the same kinds; 0 from the start.</summary>
    public static IReadOnlyList<int[]> SkillLevels { get; } =
        Array.ConvertAll(
            skillIndexes,
            steps => Array.ConvertAll(steps, upgrades => upgrades == 0 ? 0 : HeroLevels.UpgradeLevels[Math.Min(upgrades - 1, 15)])
        );

    /// <summary>
    /// Whose row it is: a boxed member of <see cref="HeroName"/>, <see cref="WeaponType"/>, <see cref="DragonType"/> or of a perk
    /// enumeration. A hero owns only what works before the battle; the rest of its skill has no owner here.
    /// </summary>
    public object? Title { get; }
    public BattleStatType AffectedStat { get; }
    public SkillType Type { get; }
    public int[]? StatValues { get; }
    public int[]? Chances { get; }
    public int[]? Rounds { get; }
    public string? TargetTypeRaw { get; }
    public bool HasMultiplierFactor { get; }
    public bool HasConditionType { get; }

    /// <summary>It works before the first attack.</summary>
    public bool IsPreBattle { get; }

    internal SkillDataRaw(TableRow row)
    {
        IsPreBattle = row[(int)KEY.TRIGGER_TYPE] == "PreBattle";
        Title = FindOwner(row[(int)KEY.HERO], row[(int)KEY.TRIGGER_TYPE]);
        Type = Core.TryParseEnum(SkillType.None, row[(int)KEY.TYPE]);
        HasConditionType = row[(int)KEY.TRIGGER_CONDITION].Length > 0;
        TargetTypeRaw = row[(int)KEY.ENEMY_TARGET_TYPE] is { Length: > 0 } target ? target : null;
        StatValues = List(row, KEY.STAT_VALUES);
        AffectedStat = Core.TryParseEnum(BattleStatType.None, row[(int)KEY.AFFECTED_STAT]);
        HasMultiplierFactor = row[(int)KEY.MULTIPLIER_STAT].Length > 0;
        Rounds = List(row, KEY.ROUNDS);
        Chances = List(row, KEY.CHANCE);
    }

    static int[]? List(TableRow row, KEY column) => row[(int)column].Length > 0 ? row.Numbers((int)column, '-') : null;

    static object? FindOwner(string name, string trigger)
    {
        if (Core.TryParseEnum(HeroName.None, name) is var hero && hero != HeroName.None)
            return trigger == "PreBattle" ? hero : null;
        return Named(WeaponType.None)
            ?? Named(DragonType.None)
            ?? Named(TechTreeRules.TechPerk.None)
            ?? Named(HardBoostRules.HardPerk.None)
            ?? Named(HardBoostRules.AscensionPerk.None)
            ?? Named(HardBoostRules.SmashPerk.None)
            ?? Named(HardBoostRules.SkillCc.None)
            ?? Named(CharmRules.CharmClassPerk.None)
            ?? Named(CharmRules.HeroCharmPerk.None)
            ?? Named(CharmRules.FantasyEnemyPerk.None)
            ?? Named(CharmRules.FantasyPerk.None, debug: true);

        object? Named<T>(T none, bool debug = false)
            where T : struct, Enum => Core.TryParseEnum(name, none, debug) is var member && !member.Equals(none) ? member : null;
    }

    /// <summary>A stat that the hero has before the battle begins, and shows on its page.</summary>
    public bool IsHeroPreBattle =>
        Type is not (SkillType.None or SkillType.ActiveSkill or SkillType.Weapon or SkillType.TechTree)
        && StatValues is not null
        && AffectedStat != BattleStatType.None
        && TargetTypeRaw is null or "Self";

    public bool IsWeapon => Type == SkillType.Weapon;
    public bool IsTechTree => Type == SkillType.TechTree;
    public bool IsHardPerk => Type == SkillType.HardBoost;

    /// <summary>The row's step at these levels; -1 while it is locked.</summary>
    public int GetArrayTier(int lvl, int charmLvl, TuningDB tuning) =>
        Type switch
        {
            SkillType.None => -1,
            SkillType.HeroCharm => HeroLevels.CountReached(tuning.GetArray(TuningStats.Charms_SkillsRequirements_Tier4), charmLvl) - 1,
            SkillType.Passive1 or SkillType.Passive2 or SkillType.Passive3 => GetArrayTierIndex(
                (int)Type - 1,
                HeroLevels.GetTotalUpgrades(lvl)
            ) - 1,
            _ => GetArrayTierIndex(0, HeroLevels.GetTotalUpgrades(lvl)) - 1,
        };

    /// <summary>How many steps of a kind of skill this number of upgrades has opened.</summary>
    public static int GetArrayTierIndex(int typeIndex, int upgrades)
    {
        if (typeIndex >= 0 && typeIndex < skillIndexes.Length)
            return HeroLevels.CountReached(skillIndexes[typeIndex], upgrades);
        Core.LogError("There is no kind {0} of skill.", typeIndex);
        return 0;
    }

    /// <summary>The level at which a kind of skill reaches a step; 0 where there is none.</summary>
    public static int GetLevelUnlock(int skillTierIndex, int skillLevel) =>
        skillTierIndex < SkillLevels.Count && skillLevel < SkillLevels[skillTierIndex].Length ? SkillLevels[skillTierIndex][skillLevel] : 0;

    public int GetStatValue(int index) => GetValueFromArray(index, StatValues);

    /// <summary>The value of a step; a step past the end takes the last one.</summary>
    public static int GetValueFromArray(int index, int[]? array) => array is { Length: > 0 } ? array[Math.Min(index, array.Length - 1)] : 0;
}
