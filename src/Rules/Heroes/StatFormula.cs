using static Rules.Enums;

namespace Rules;

/// <summary>The server constants behind every hero's stats.</summary>
/// <param name="HpPercent">Hero_BaseStatPercentage_Hp; the next two are its siblings.</param>
public readonly record struct StatConstants(int HpPercent, int AttackPercent, int SpeedPercent, int CritChanceBase);

/// <summary>What a hero wears and was given: it raises the stats that level and rank give.</summary>
public sealed class HeroGear
{
    public static HeroGear None { get; } = new();

    /// <summary>Fractions by stat, 0.01 for one percent point, from the tech tree, the hard boosts and the charms.</summary>
    public IReadOnlyList<IReadOnlyDictionary<BattleStatType, float>> Boosts { get; init; } = [];

    /// <summary>The stats of the artifacts that the hero holds in the team.</summary>
    public IReadOnlyCollection<DisplayBattleStat> Artifacts { get; init; } = [];

    /// <summary>For the hero's page alone. A battle leaves them out here, since its weapons act as perks when it begins.</summary>
    public IReadOnlyCollection<HeldWeapon> Weapons { get; init; } = [];
}

/// <summary>Under which circumstances the stats are asked for.</summary>
/// <param name="LiftedLevel">The common level of modes that lift all heroes; nothing where they fight as they are.</param>
/// <param name="CharmLevel">Opens the skills that come with a charm.</param>
/// <param name="Gear">Leave it out to see the bare hero, as the catalogue does.</param>
/// <param name="NoSkills">Only what level and rank give.</param>
public readonly record struct StatContext(int? LiftedLevel = null, int CharmLevel = 0, HeroGear? Gear = null, bool NoSkills = false);

/// <summary>
/// A hero's stats, as its page shows them and as it enters a battle. Single precision and both roundings are part of the
/// formula: client and backend must get the same numbers.
/// </summary>
public sealed class StatFormula
{
    static readonly int StatCount = Enum.GetValues<BattleStatType>().Length;

    readonly TuningDB tuning;
    readonly SkillTable skills;
    readonly float baseHp,
        baseAttack,
        baseSpeed;
    readonly int critChanceBase;
    readonly float rankHp,
        rankAttack,
        tierHp,
        tierAttack,
        grandMasterHp,
        grandMasterAttack;

    public StatFormula(TuningDB tuning, SkillTable skills, StatConstants constants)
    {
        this.tuning = tuning;
        this.skills = skills;
        baseHp = constants.HpPercent / 100f;
        baseAttack = constants.AttackPercent / 100f;
        baseSpeed = constants.SpeedPercent / 100f;
        critChanceBase = constants.CritChanceBase;
        var boosts = tuning.Read<Boosts>();
        rankHp = boosts.RankHp / 1000f;
        rankAttack = boosts.RankAttack / 1000f;
        tierHp = boosts.TierHp / 1000f;
        tierAttack = boosts.TierAttack / 1000f;
        grandMasterHp = boosts.GrandMasterHp / 1000f;
        grandMasterAttack = boosts.GrandMasterAttack / 1000f;
    }

    /// <summary>In thousandths.</summary>
    [TuningRow(TuningStats.Hero_RankAndTierBoosts)]
    sealed record Boosts(int RankHp, int RankAttack, int TierHp, int TierAttack, int GrandMasterHp, int GrandMasterAttack);

    public int GetStat(BattleStatType stat, HeroDataRaw raw, HeroStanding hero, StatContext context = default) =>
        GetStats(raw, hero, context)[(int)stat];

    /// <summary>All stats at once, by the number of the stat.</summary>
    public int[] GetStats(HeroDataRaw raw, HeroStanding hero, StatContext context = default)
    {
        var gear = context.Gear ?? HeroGear.None;
        var boosts = new int[StatCount];
        // Skills follow the hero's own level, also where it fights at a higher one.
        if (!context.NoSkills)
            skills.AddPreBattleBoosts(boosts, raw._name, hero.Level, context.CharmLevel, tuning);
        foreach (var source in gear.Boosts)
        foreach (var (stat, fraction) in source)
            if (fraction > 0)
                boosts[(int)stat] += (int)MathF.Round(fraction * 100, MidpointRounding.ToEven);

        Span<float> percents = stackalloc float[StatCount],
            points = stackalloc float[StatCount];
        foreach (var bonus in gear.Artifacts)
            (bonus.IsAddon ? points : percents)[(int)bonus.Type] += bonus.Value;

        // Bonuses to these stats are added as points, even if an artifact calls them percentages.
        var stats = boosts;
        for (var i = 1; i < StatCount; i++)
            if (i is not ((int)BattleStatType.Hp or (int)BattleStatType.Attack or (int)BattleStatType.Armor))
                stats[i] += Math.Max((int)percents[i] + (int)points[i], 0);

        // Health, attack and armor grow with the level, so percentages apply to them.
        var level = HeroLevels.GetAutoLevel(tuning, hero, context.LiftedLevel);
        Raise(
            BattleStatType.Hp,
            MivvoHelper.RoundToInt(Grow(raw._hp_raw, level, baseHp) * GetMultiplier(BattleStatType.Hp, hero, level)),
            percents,
            points
        );
        Raise(
            BattleStatType.Attack,
            MivvoHelper.RoundToInt(Grow(raw._attack_raw, level, baseAttack) * GetMultiplier(BattleStatType.Attack, hero, level)),
            percents,
            points
        );
        Raise(BattleStatType.Armor, (int)(raw._armor_raw / 1000f * 25 * Math.Max(level, 1)) + 100, percents, points);
        stats[(int)BattleStatType.Speed] += MivvoHelper.RoundToInt(Grow(raw._speed_raw, level, baseSpeed));
        stats[(int)BattleStatType.Power] = GetPower(raw, hero, level);
        stats[(int)BattleStatType.CritChance] += critChanceBase;
        foreach (var held in gear.Weapons)
        foreach (var (stat, value) in skills.GetWeaponBoosts(held.Weapon, held.Stars))
            stats[(int)stat] += stat is BattleStatType.Hp or BattleStatType.Attack or BattleStatType.Armor
                ? (int)((long)stats[(int)stat] * value / 100)
                : value;
        return stats;

        // Applies the percentages first, then adds the points.
        void Raise(BattleStatType stat, int value, Span<float> percents, Span<float> points)
        {
            var percent = boosts[(int)stat] + Math.Max((int)percents[(int)stat], 0);
            stats[(int)stat] = (percent >= 1 ? Core.BuffMe(value, percent + 100) : value) + Math.Max((int)points[(int)stat], 0);
        }
    }

    /// <param name="level">The level at which the hero fights.</param>
    public int GetPower(HeroDataRaw raw, HeroStanding hero, int level) =>
        MivvoHelper.RoundToInt(Grow(raw._power_raw, level, baseAttack) * GetMultiplier(BattleStatType.Power, hero, level));

    /// <summary>By how much rank and tier multiply health, attack and power.</summary>
    /// <param name="level">The level at which the hero fights.</param>
    public float GetMultiplier(BattleStatType stat, HeroStanding hero, int level)
    {
        var (tierBoost, rankBoost, grandMasterBoost) = stat switch
        {
            BattleStatType.Hp => (tierHp, rankHp, grandMasterHp),
            BattleStatType.Attack or BattleStatType.Power => (tierAttack, rankAttack, grandMasterAttack),
            _ => (0, 0, 0),
        };
        var tierFactor = Math.Pow(1 + tierBoost, HeroLevels.GetTier(level));
        var rankFactor = (float)Math.Pow(1 + rankBoost, Math.Min(hero.Rank, (int)RankType.GrandMaster));
        if (hero.GrandMasterIndex > 0)
            rankFactor += grandMasterBoost * (hero.GrandMasterIndex + hero.Ascension);
        return (float)(rankFactor * tierFactor);
    }

    static float Grow(int raw, int level, float share) => raw * level / 200f + share * raw;
}
