using System.Runtime.CompilerServices;

namespace Tables.Generator;

/// <summary>The files that the generator writes, as they should be now.</summary>
public static class Files
{
    const string Warning = "# Written by the generator: change assets/tables/generator and run it, not this file.\n";

    public static string Assets { get; } = FindAssets();

    public static IEnumerable<(string Path, string Text)> All(string assets)
    {
        string Table(string name) => Path.Combine(assets, "tables", name);
        string Words(string name) => Path.Combine(assets, "texts", "English", name);

        yield return (Table("heroes.csv"), Lines("hero,faction,class,rarity,tiers,hp,attack,armor,speed,power,prefix,item,priority,week",
            [.. Cast.Fighters.Select(fighter => fighter.ToCsv()), .. Cast.Figures]));

        yield return (Table("skills.csv"), Lines("owner,type,trigger,condition,conditionValue,target,count,values,stat,effect,multiplier,rounds,chance,uses",
            from fighter in Cast.Fighters
            from skill in fighter.Skills
            from line in skill.Lines
            select line.ToCsv(fighter.Name, skill.Type, skill.Trigger)));

        yield return (Table("levels.csv"), Lines("level,chapter,stage,boss,hero1,hero2,hero3,hero4,hero5,hero6,rank,strength,enemyLevel,shownLevel,power", Enemies.Campaign()));
        yield return (Table("sewers.csv"), Lines("floor,hero1,hero2,hero3,hero4,hero5,hero6,level1,level2,level3,level4,level5,level6,rank", Enemies.Sewers()));
        yield return (Table("stalls.csv"), Lines("stall," + string.Join(",", Stalls.Materials), Stalls.All()));
        yield return (Table("tuning.csv"), Ramps.Fill(File.ReadAllText(Table("tuning.csv"))));

        yield return (Words("skills.csv"), Lines("key,text",
            from fighter in Cast.Fighters
            from entry in fighter.Skills.Select((skill, slot) => (skill, key: $"sk_{fighter.Prefix}_{slot}"))
            from text in new[] { $"{entry.key}_title,{Quote(entry.skill.Title)}", $"{entry.key},{Quote(Writing.Fill(entry.skill.Text, entry.skill.Lines))}" }
            select text));
    }

    static string Lines(string header, IEnumerable<string> lines) => Warning + string.Join("\n", [header, .. lines]) + "\n";

    static string Quote(string text) => text.IndexOfAny([',', '"']) < 0 ? text : $"\"{text.Replace("\"", "\"\"")}\"";

    static string FindAssets([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "..", ".."));
}
