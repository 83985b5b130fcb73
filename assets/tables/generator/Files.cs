/*
 * Builds the full text of the generated CSV files in memory and hands each out with its path;
 * writing them to disk is left to the caller. All walks through the tables one by one, and Lines
 * puts the warning and the header above the rows it is given. Skills flattens fighters, figures,
 * weapons and perks into rows, while Words collects the texts that go with them. The column order
 * in each header has to match the order in which the matching ToCsv writes its cells.
 */
using System.Runtime.CompilerServices;

namespace Tables.Generator;

/// <summary>The files that the generator writes, as they should be now.</summary>
public static class Files
{
    const string Warning = "# Written by the generator: change assets/tables/generator and run it, not this file.\n";

    public static string Assets { get; } = FindAssets();

    /// <summary>
    /// As an iterator this runs only while the caller loops, and each table is built when its turn
    /// comes. The tuning.csv under the given folder must already exist by then.
    /// </summary>
    public static IEnumerable<(string Path, string Text)> All(string assets)
    {
        string Table(string name) => Path.Combine(assets, "tables", name);

        yield return (
            Table("heroes.csv"),
            Lines(
                "hero,faction,class,rarity,tiers,hp,attack,armor,speed,power,prefix,item,priority,week",
                [.. Cast.Fighters.Select(fighter => fighter.ToCsv()), .. Cast.Figures]
            )
        );
        yield return (
            Table("skills.csv"),
            Lines("owner,type,trigger,condition,conditionValue,target,count,values,stat,effect,multiplier,rounds,chance,uses", Skills())
        );
        yield return (
            Table("artifacts.csv"),
            Lines(
                "index,name,rank,stat1,values1,stat2,values2,stat3,values3,perk,perkValues",
                Dragon.All.Select((dragon, index) => dragon.ToCsv(index))
            )
        );
        yield return (
            Table("levels.csv"),
            Lines(
                "level,chapter,stage,boss,hero1,hero2,hero3,hero4,hero5,hero6,rank,strength,haste,bossShare,enemyLevel,shownLevel,power",
                Enemies.Campaign()
            )
        );
        yield return (
            Table("sewers.csv"),
            Lines("floor,hero1,hero2,hero3,hero4,hero5,hero6,level1,level2,level3,level4,level5,level6,rank", Enemies.Sewers())
        );
        yield return (Table("stalls.csv"), Lines("stall," + string.Join(",", Stalls.Materials), Stalls.All()));
        // Unlike the other tables, this one is read first and passed through Ramps.Fill, so its
        // present content is input. It bypasses Lines and gets no warning or header here.
        yield return (Table("tuning.csv"), Ramps.Fill(File.ReadAllText(Table("tuning.csv"))));
        yield return (
            Path.Combine(assets, "texts", "English", "skills.csv"),
            Lines("key,text", Words().Select(entry => $"{entry.Key},{Quote(entry.Text)}"))
        );
    }

    /// <summary>
    /// Row order is fighters, figures, weapons, perks. A perk with an empty owner has texts only
    /// and gets no row; of several with one owner only the first is written, so their lines must
    /// agree.
    /// </summary>
    static IEnumerable<string> Skills() =>
        (
            from fighter in Cast.Fighters
            from skill in fighter.Skills
            from line in skill.Lines
            select line.ToCsv(fighter.Name, skill.Type, skill.Trigger)
        )
            .Concat(from figure in Cast.FigureSkills from line in figure.Lines select line.ToCsv(figure.Name, "ActiveSkill", ""))
            .Concat(from weapon in Weapon.All from line in weapon.Lines select line.ToCsv(weapon.Type, "Weapon", weapon.Trigger))
            // Perks that several classes or fighters share stand in the table once.
            .Concat(
                from perk in Perk.All.DistinctBy(perk => perk.Owner)
                where perk.Owner != ""
                from line in perk.Lines
                select line.ToCsv(perk.Owner, perk.Type, perk.Trigger)
            );

    /// <summary>All texts that speak of numbers, and the names that belong to them.</summary>
    static IEnumerable<(string Key, string Text)> Words()
    {
        foreach (var fighter in Cast.Fighters)
        {
            yield return ($"hero_{fighter.Name}", fighter.Name);
            foreach (var (slot, skill) in fighter.Skills.Index())
            {
                yield return ($"sk_{fighter.Prefix}_{slot}_title", skill.Title);
                yield return ($"sk_{fighter.Prefix}_{slot}", Writing.Fill(skill.Text, skill.Lines));
            }
        }
        foreach (var (number, weapon) in Weapon.All.Index())
        {
            yield return (weapon.Type, weapon.Stall);
            yield return ($"weapon_{weapon.Type.ToLowerInvariant()}", weapon.Name);
            yield return ($"Weapon_Stat_Title_{number:00}", weapon.Gives);
            yield return ($"Weapon_Passive_{number:00}", weapon.Passive);
        }
        foreach (var dragon in Dragon.All)
        {
            yield return ($"dragon_{dragon.Name}", dragon.Title);
            if (dragon.Perk is not { } perk)
                continue;
            yield return ($"arti_perk_title_{dragon.Name}", perk.Title);
            yield return ($"arti_perk_{dragon.Name}", perk.Text.Replace("{1}", $"[{perk.Values}]"));
        }
        // Here the perks are not reduced to one per owner, because each class has its own text
        // keys. An empty key means that there is no such text.
        foreach (var perk in Perk.All)
        {
            if (perk.TitleKey != "")
                yield return (perk.TitleKey, perk.Title);
            if (perk.Key != "")
                yield return (perk.Key, Writing.Fill(perk.Text, perk.Lines));
        }
    }

    static string Lines(string header, IEnumerable<string> lines) => Warning + string.Join("\n", [header, .. lines]) + "\n";

    /// <summary>
    /// A text with a comma or a quotation mark is wrapped in quotation marks and its own are
    /// doubled: a "b" becomes "a ""b""".
    /// </summary>
    static string Quote(string text) => text.IndexOfAny([',', '"']) < 0 ? text : $"\"{text.Replace("\"", "\"\"")}\"";

    /// <summary>
    /// The compiler fills in this source file's path, and two folders up from tables/generator is
    /// assets. The sources must therefore still lie where they were compiled.
    /// </summary>
    static string FindAssets([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "..", ".."));
}
