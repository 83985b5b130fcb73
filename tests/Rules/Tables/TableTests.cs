/*
 * Checks the tables that people edit against each other and against the enumerations in the code,
 * reading the CSV files line by line instead of through the game's parsers. Most tests collect the
 * rows that break a rule and expect none, so a failure lists the offenders by name or place.
 * Reading a cell as an enumeration name is itself a check, since a misspelt one throws. The first
 * test compares the generated files with the generator's output, and the last one compares the
 * generator's power numbers with the game's formula.
 */
using static Rules.Enums;

namespace Rules.Tests.Tables;

public class TableTests
{
    /// <summary>
    /// Rows without an item are left out, so the tests built on this list do not see them.
    /// </summary>
    static readonly TableFile.Line[] Fighters = [.. Assets.Table("heroes").Lines.Where(row => row["item"] != "")];

    /// <summary>
    /// The texts must match exactly, so an edit by hand or a changed source table shows until the
    /// generator runs again.
    /// </summary>
    [Fact]
    public void Generated_files_are_what_the_generator_writes() =>
        Assert.Empty(
            from file in global::Tables.Generator.Files.All(Assets.Folder)
            where File.ReadAllText(file.Path) != file.Text
            select $"{Path.GetFileName(file.Path)} is out of date: dotnet run --project assets/tables/generator"
        );

    [Fact]
    public void Every_fighter_has_a_row_and_a_skill_for_each_place_of_its_rarity()
    {
        // A lookup gives an empty group for an unknown owner, so a fighter without skills is
        // reported below instead of throwing.
        var skills = Assets.Table("skills").Lines.ToLookup(row => row["owner"], row => row["type"]);
        var names = Enum.GetValues<HeroName>().Where(hero => (int)hero < (int)HeroName.DroidFront).ToArray();
        // Enum.GetValues sorts by number, so the rows must also stand in that order, with no gap
        // up to DroidFront.
        Assert.Equal(names, Fighters.Select(row => row.Name<HeroName>("hero")));
        // The list of types is in order of need: a Base fighter needs the first two, ActiveSkill
        // and Passive1, a Super one also Passive2, and higher rarities all four.
        Assert.Empty(
            from row in Fighters
            let needed = row.Name<RarityType>("rarity") switch
            {
                RarityType.Base => 2,
                RarityType.Super => 3,
                _ => 4,
            }
            from type in new[] { "ActiveSkill", "Passive1", "Passive2", "Passive3" }.Take(needed)
            where !skills[row["hero"]].Contains(type)
            select $"{row["hero"]} has no {type}"
        );
    }

    [Fact]
    public void The_droids_of_hard_mode_have_a_skill_to_cast()
    {
        var casters = Assets.Table("skills").Lines.Where(row => row["type"] == "ActiveSkill").Select(row => row["owner"]);
        Assert.Empty(Enum.GetNames<HeroName>().Where(name => name.StartsWith("Droid")).Except(casters));
    }

    [Fact]
    public void Every_weapon_and_perk_does_something()
    {
        var owners = Assets.Table("skills").Lines.Select(row => row["owner"]).ToHashSet();
        Type[] perks =
        [
            typeof(WeaponType),
            typeof(TechTreeRules.TechPerk),
            typeof(HardBoostRules.HardPerk),
            typeof(HardBoostRules.AscensionPerk),
            typeof(HardBoostRules.SmashPerk),
            typeof(CharmRules.CharmClassPerk),
            typeof(CharmRules.HeroCharmPerk),
            typeof(CharmRules.FantasyEnemyPerk),
            typeof(CharmRules.FantasyPerk),
        ];
        var names = perks.SelectMany(Enum.GetNames).Where(name => name != "None").ToList();
        // The first check finds a perk without a skill, the second a skill whose owner is neither
        // perk nor hero, such as a misspelt one.
        Assert.Empty(names.Except(owners));
        Assert.Empty(owners.Except(names).Except(Enum.GetNames<HeroName>()));
    }

    [Fact]
    public void Skills_name_only_stats_and_effects_that_exist_and_strike_somebody()
    {
        var known = Assets.Table("effects").Lines.Select(row => row.Name<ControlType>("effect")).ToHashSet();
        // These two only change how the shield that follows them looks.
        known.UnionWith([ControlType.StoneShield, ControlType.MayanShield]);
        var rows = Assets.Table("skills").Lines;
        // The value is dropped, as reading the name is the test: it throws for a stat that does
        // not exist.
        Assert.All(rows, row => row.Name<BattleStatType>("stat"));
        Assert.Empty(
            from row in rows
            where row["effect"] != "" && !known.Contains(row.Name<ControlType>("effect"))
            select $"{row.Place}: {row["effect"]} does nothing"
        );
        // The stage shows nothing of a skill without a blow.
        Assert.Empty(
            from skill in rows.Where(row => row["type"] == "ActiveSkill").GroupBy(row => row["owner"])
            where !skill.Any(row => row["target"] == "Enemy" && row["stat"] == "Hp")
            select skill.Key
        );
    }

    [Fact]
    public void Every_level_and_floor_has_six_different_enemies()
    {
        var heroes = Fighters.Select(row => row["hero"]).ToHashSet();
        foreach (var (table, count) in new[] { ("levels", 900), ("sewers", 1000) })
        {
            var rows = Assets.Table(table).Lines;
            Assert.Equal(count, rows.Count);
            // Distinct comes before the count, so a repeated enemy leaves five, and a name that is
            // not among the fighters does not count either.
            Assert.Empty(from row in rows where Team(row).Distinct().Count(heroes.Contains) != 6 select $"{table}:{row.Place}");
        }
        Assert.Equal(20, Assets.Table("levels").Lines.Count(row => row["boss"] != ""));

        static IEnumerable<string> Team(TableFile.Line row) => Enumerable.Range(1, 6).Select(slot => row["hero" + slot]);
    }

    /// <summary>The storybook asks for teams of two factions or two classes: there must always be one.</summary>
    [Fact]
    public void Any_two_factions_and_any_two_classes_can_fill_a_team()
    {
        // White and Purple count as one faction, so together they have to fill the places of one.
        string Color(TableFile.Line row) => row["faction"] == "White" ? "Purple" : row["faction"];
        var colors = Fighters.Select(Color).Distinct().ToArray();
        var classes = Fighters.Select(row => row["class"]).Distinct().ToArray();
        int Count(string color, string @class) => Fighters.Count(row => Color(row) == color && row["class"] == @class);
        // Both orders of a pair are visited, so the check for zero reaches each faction: 1 + 2
        // fighters of a class pass, 0 + 3 do not.
        Assert.Empty(
            from a in colors
            from b in colors
            where a != b
            from c in classes
            where Count(a, c) + Count(b, c) < 3 || Count(a, c) == 0
            select $"{a} and {b}: {c}"
        );
        // Here only the sum counts, so a class may be absent from a faction if the other class
        // brings three.
        Assert.Empty(
            from a in classes
            from b in classes
            where a != b
            from c in colors
            where Count(c, a) + Count(c, b) < 3
            select $"{a} and {b}: {c}"
        );
    }

    /// <summary>
    /// Ranks 1, 2 and 3 need lists of 4, 5 and 6 values, and higher ranks stay at 6; empty lists
    /// are skipped. Perk values must be four exactly when the rank is above 2, since the comparison
    /// binds tighter than the inequality.
    /// </summary>
    [Fact]
    public void Dragons_have_as_many_steps_as_their_rank_has_stars() =>
        Assert.Empty(
            from row in Assets.Table("artifacts").Lines
            let rank = row.Int("rank")
            let lists = new[] { "values1", "values2", "values3" }.Select(column => row[column]).Where(list => list != "")
            where
                lists.Any(list => list.Split('/').Length != Math.Min(3 + rank, 6)) || (row["perkValues"].Split('/').Length == 4) != rank > 2
            select row["name"]
        );

    /// <summary>The generator cannot ask the game's formula, so it has its own.</summary>
    [Fact]
    public void The_power_shown_before_a_fight_is_that_of_the_enemies()
    {
        var tables = GameTables.FromFiles(Path.Combine(Assets.Folder, "tables"));
        // These constants must be the ones the generator's own formula assumes, or the powers
        // drift apart.
        var formula = new StatFormula(tables.Tuning, tables.Skills, new StatConstants(25, 25, 100, 5));
        Assert.All(
            tables.Levels.Rows,
            (row, level) =>
            {
                // The sum of the six bare powers, without gear, at the level of each enemy and the
                // rank of the row.
                var plain = row.Enemies.Sum(enemy =>
                    formula.GetStat(BattleStatType.Power, tables.Heroes.Find(enemy.Hero)!, new HeroStanding(enemy.Level, row.Rank))
                );
                // In the second half, the strength answers the player's gear and counts with its root.
                var share = level < 450 ? row.Strength / 100.0 : Math.Sqrt(row.Strength / 100.0);
                // The short fights of the first islands are harder than that, up to an eighth, but for the bosses'.
                var most = row.Haste > 100 && row.Boss == HeroName.None ? 1.13 : 1.01;
                // One percent and 5 points are left for rounding. In the second half, a strength
                // of 144 counts as 1.2, so a plain 10000 must show between 11875 and 12125, or up
                // to 13565 in a short fight without a boss.
                Assert.InRange(row.ShownPower, plain * share * 0.99 - 5, plain * share * most + 5);
            }
        );
    }
}
