using static Rules.Enums;

namespace Rules;

/// <summary>Everything that skills, weapons and perks do, as far as heroes and screens show it.</summary>
public sealed class SkillTable
{
    public static SkillTable Empty { get; } = new([]);

    readonly ILookup<object, SkillDataRaw> preBattleByOwner;

    SkillTable(List<SkillDataRaw> rows)
    {
        PreBattleSkills = rows.FindAll(row => row.IsHeroPreBattle);
        Weapons = rows.FindAll(row => row.IsWeapon);
        TechSkills = rows.FindAll(row => row.IsTechTree);
        HardPerkSkills = rows.FindAll(row => row.IsHardPerk);
        preBattleByOwner = PreBattleSkills.Where(row => row.Title is not null).ToLookup(row => row.Title!);
    }

    public static SkillTable Parse(string? text)
    {
        var rows = TableRow.Read("HeroSkillDB", text);
        return rows.Count > 0 ? new(rows.ConvertAll(row => new SkillDataRaw(row))) : throw new TableException("HeroSkillDB has no rows.");
    }

    public IReadOnlyList<SkillDataRaw> PreBattleSkills { get; }
    public IReadOnlyList<SkillDataRaw> Weapons { get; }
    public IReadOnlyList<SkillDataRaw> TechSkills { get; }
    public IReadOnlyList<SkillDataRaw> HardPerkSkills { get; }

    /// <summary>What a hero brings into every battle at these levels.</summary>
    public IEnumerable<SkillDataRaw> GetHeroSkills(HeroName hero, int level, int charmLevel, TuningDB tuning) =>
        preBattleByOwner[hero].Where(row => row.GetArrayTier(level, charmLevel, tuning) >= 0);

    /// <summary>What its skills add to a hero's shown stats: percent points for health, attack and armor, else points.</summary>
    public Dictionary<BattleStatType, int> GetPreBattleBoosts(HeroName hero, int level, int charmLevel, TuningDB tuning)
    {
        var boosts = new Dictionary<BattleStatType, int>();
        foreach (var row in preBattleByOwner[hero])
            if (GetBoost(row, level, charmLevel, tuning) is { } boost)
                boosts[row.AffectedStat] = boosts.GetValueOrDefault(row.AffectedStat) + boost;
        return boosts;
    }

    /// <summary>The same, added to a list by the number of the stat.</summary>
    internal void AddPreBattleBoosts(int[] stats, HeroName hero, int level, int charmLevel, TuningDB tuning)
    {
        foreach (var row in preBattleByOwner[hero])
            stats[(int)row.AffectedStat] += GetBoost(row, level, charmLevel, tuning) ?? 0;
    }

    /// <summary>The amount that the row adds before the battle; null while it is locked or when it depends on the battle itself.</summary>
    static int? GetBoost(SkillDataRaw row, int level, int charmLevel, TuningDB tuning) =>
        !row.HasMultiplierFactor && !row.HasConditionType && row.GetArrayTier(level, charmLevel, tuning) is var step and >= 0
            ? row.GetStatValue(step)
            : null;

    /// <summary>The rows of the perks that a hero has taken in its open hard-boost slots. Only the first two act on its stats.</summary>
    /// <param name="tiers">The hero's four slot tiers.</param>
    /// <param name="choiceOf">The choice (0 to 2) in a slot.</param>
    public IEnumerable<SkillDataRaw> GetHardPerkSkills(IReadOnlyCollection<int> tiers, Func<int, int> choiceOf)
    {
        var weakest = tiers.Count > 0 ? tiers.Min() : 0;
        var open = Math.Min(HeroLevels.CountReached(HardBoostRules.PerkUnlocks, weakest), 2);
        var chosen = Enumerable.Range(0, open).Select(slot => (object)HardBoostRules.GetPerk(slot, choiceOf(slot))).ToHashSet();
        return HardPerkSkills.Where(row => row.Title is { } owner && chosen.Contains(owner));
    }

    /// <summary>
    /// The stats that a weapon raises for a whole battle: health, attack and armor by percent of all that the hero brings, the others
    /// by points.
    /// </summary>
    public IEnumerable<(BattleStatType Stat, int Value)> GetWeaponBoosts(WeaponType weapon, int stars) =>
        from row in Weapons
        where
            weapon.Equals(row.Title)
            && row
                is { IsPreBattle: true, HasMultiplierFactor: false, HasConditionType: false, TargetTypeRaw: null or "Self", Rounds: null }
            && row.AffectedStat != BattleStatType.None
        select (row.AffectedStat, SkillDataRaw.GetValueFromArray(stars - 1, row.StatValues));

    /// <summary>What a weapon does at a number of stars: the first of its rows that has such a value.</summary>
    public int GetWeaponStatValue(WeaponType weapon, SkillDataRaw.KEY statType, int stars)
    {
        var place = 0;
        foreach (var row in Weapons)
        {
            if (!weapon.Equals(row.Title))
                continue;
            var values = statType switch
            {
                SkillDataRaw.KEY.STAT_VALUES => row.StatValues,
                SkillDataRaw.KEY.ROUNDS => row.Rounds,
                SkillDataRaw.KEY.CHANCE => row.Chances,
                SkillDataRaw.KEY.STAT_VALUES_2 => place > 0 ? row.StatValues : null,
                _ => weapon == WeaponType.Khopesh ? row.StatValues : null,
            };
            place++;
            if (SkillDataRaw.GetValueFromArray(stars - 1, values) is var value && value != 0)
                return value;
        }
        Core.LogWarning("The weapon {0} has no {1} at {2} stars.", weapon, statType, stars);
        return 0;
    }
}
