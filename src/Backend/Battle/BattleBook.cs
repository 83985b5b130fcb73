using static Rules.Enums;

namespace Backend.Battle;

/// <summary>All tables that a battle needs. Read once, shared by every simulator.</summary>
public sealed class BattleBook(SkillBook skills, EffectBook effects, IReadOnlyDictionary<HeroName, HeroName[]> kin)
{
    public SkillBook Skills => skills;
    public EffectBook Effects => effects;

    /// <summary>The other elite heroes of a hero's faction.</summary>
    public HeroName[] KinOf(HeroName hero) => kin.GetValueOrDefault(hero) ?? [];

    /// <param name="tables">The folder that holds skills.csv, effects.csv and heroes.csv.</param>
    public static BattleBook Load(string tables)
    {
        var heroes = new TableFile(Path.Combine(tables, "heroes.csv"))
            .Lines.Select(row =>
                (Name: row.Name<HeroName>("hero"), Faction: row["faction"], IsElite: row["rarity"] == "Elite" && row["item"].Length > 0)
            )
            .ToArray();
        return new BattleBook(
            new SkillBook(new TableFile(Path.Combine(tables, "skills.csv")).Lines),
            new EffectBook(new TableFile(Path.Combine(tables, "effects.csv")).Lines),
            heroes.ToDictionary(
                hero => hero.Name,
                hero =>
                    heroes
                        .Where(other => other.IsElite && other.Faction == hero.Faction && other.Name != hero.Name)
                        .Select(other => other.Name)
                        .ToArray()
            )
        );
    }
}
