using static Rules.Enums;

namespace Backend.Battle;

/// <summary>Makes heroes and enemies ready for a battle, with the stats that their pages show.</summary>
/// <param name="skills">Asked for only when a fighter has a perk: the book is not read before the first battle.</param>
public sealed class Muster(GameTables tables, StatConstants constants, Func<SkillBook> skills)
{
    readonly StatFormula formula = new(tables.Tuning, tables.Skills, constants);

    /// <param name="lifted">The common level of modes that lift all heroes.</param>
    /// <param name="bonus">Where the fight favours a class and a faction: a hero who has both is favoured twice.</param>
    /// <param name="charm">The charm's level opens skills.</param>
    /// <param name="perks">What weapons, dragons and perks do in the fight itself.</param>
    public Combatant Hero(
        HeroName name,
        HeroStanding standing,
        int slot,
        string? id = null,
        int? lifted = null,
        HeroGear? gear = null,
        int charm = 0,
        (HeroClass Class, ColorType Faction)? bonus = null,
        SkillSet[]? perks = null
    )
    {
        var raw = tables.Heroes.Find(name) ?? throw new ArgumentException($"There is no fighter {name}.");
        var stats = formula.GetStats(raw, standing, new StatContext(lifted, charm, gear));
        var matches = bonus is { } favoured ? (raw._class == favoured.Class ? 1 : 0) + (raw._type == favoured.Faction ? 1 : 0) : 0;
        Strengthen(stats, 100 + matches * SewerRules.BonusPercent(tables.Tuning));
        return new Combatant
        {
            Hero = name,
            Slot = slot,
            Id = id,
            Level = HeroLevels.GetAutoLevel(tables.Tuning, standing, lifted),
            Rank = standing.Rank,
            Stats = stats,
            IsFavoured = matches > 0,
            Perks = perks ?? [],
        };
    }

    /// <summary>What a hero adds to the power of a team.</summary>
    public int Power(HeroDataRaw hero, HeroStanding standing) => formula.GetPower(hero, standing, standing.Level);

    /// <summary>A fighter of a stored team, or of one that was read from its owner just now.</summary>
    public Combatant Hero(FighterSnapshot fighter, int? lifted = null, (HeroClass Class, ColorType Faction)? bonus = null) =>
        Hero(
            fighter.Hero,
            fighter.Standing,
            fighter.Slot,
            fighter.Id,
            lifted,
            fighter.Gear,
            fighter.Charm,
            bonus,
            [.. fighter.Perks.Select(perk => skills().OfPerk(perk.Owner, perk.Step))]
        );

    internal static void Strengthen(int[] stats, int percent)
    {
        foreach (var stat in (ReadOnlySpan<BattleStatType>)[BattleStatType.Hp, BattleStatType.Attack])
            Scale(stats, stat, percent, 100);
    }

    static void Scale(int[] stats, BattleStatType stat, int numerator, int denominator) =>
        stats[(int)stat] = Math.Max(1, (int)((long)stats[(int)stat] * numerator / denominator));

    /// <summary>The other side of a fight as its table describes it.</summary>
    public IEnumerable<Combatant> Enemies(LevelRow row)
    {
        for (var i = 0; i < row.Enemies.Count; i++)
        {
            var (name, level) = row.Enemies[i];
            if (tables.Heroes.Find(name) is not { } raw)
                continue;
            var standing = new HeroStanding(level, row.Rank);
            var stats = formula.GetStats(raw, standing);
            Strengthen(stats, row.Strength);
            Scale(stats, BattleStatType.Hp, HealthPercent(row, name), row.Haste);
            Scale(stats, BattleStatType.Attack, row.Haste * AttackPercent(row, name), 100 * 100);
            yield return new Combatant
            {
                Hero = name,
                Slot = 6 + i,
                Level = level,
                Rank = row.Rank,
                Stats = stats,
            };
        }
    }

    /// <summary>What the boss has more, his helpers lack: the team stays as strong as its shown power.</summary>
    static int HealthPercent(LevelRow row, HeroName enemy) =>
        row.BossShare == 0 ? 100
        : enemy == row.Boss ? row.BossShare * row.Enemies.Count
        : (100 - row.BossShare) * row.Enemies.Count / (row.Enemies.Count - 1);

    /// <summary>No helper hits harder than the boss who carries the fight.</summary>
    static int AttackPercent(LevelRow row, HeroName enemy) =>
        row.BossShare == 0 ? 100
        : enemy == row.Boss ? 130
        : 90;
}
