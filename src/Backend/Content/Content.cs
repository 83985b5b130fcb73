using System.Globalization;
using System.Text.Json.Nodes;
using Rules;

namespace Backend;

/// <summary>What the backend knows about the game itself: the tables in their wire form and the server constants. Read once.</summary>
public sealed class Content
{
    readonly string tables;
    readonly Dictionary<string, string> titleData = [];
    readonly Dictionary<string, string> constants;
    int heroWeek;

    internal Content(string folder, Title title)
    {
        Title = title;
        tables = Path.Combine(folder, "tables");
        constants = new TableFile(File("constants")).Lines.ToDictionary(line => line["name"], line => line["value"]);
        Load("TuningDB", "tuning", Rules.TitleData.Tuning);
        Load("HeroSkillDB", "skills", Rules.TitleData.Skills);
        Load("ArtifactDB", "artifacts", Rules.TitleData.Artifacts);
        Load("LevelDB", "levels", Rules.TitleData.Levels);
        Load("SewerDB", "sewers", Rules.TitleData.Sewers);
        Load("StallDB", "stalls", Rules.TitleData.Stalls);
    }

    void Load(string key, string table, Func<string, string> convert)
    {
        if (System.IO.File.Exists(File(table))) // TODO every table must be there
            titleData[Rules.TitleData.Key(key)] = convert(File(table));
    }

    string File(string table) => Path.Combine(tables, table + ".csv");

    public Title Title { get; }

    /// <summary>Changes with the tables; a running client hears of it with its next login.</summary>
    public string Version => "351";

    /// <summary>Older clients are told to update.</summary>
    public int RequiredBuild => Rules.TitleData.Build;

    public int Constant(string name) => int.Parse(constants[name], CultureInfo.InvariantCulture);

    /// <summary>The texts of the wanted keys; of all when none is named.</summary>
    internal JsonObject TitleData(List<string> keys, DateTime now)
    {
        if (GameCalendar.Week(now) is var week && week != heroWeek)
        {
            titleData[Rules.TitleData.Key("HeroDB")] = Rules.TitleData.Heroes(File("heroes"), week);
            heroWeek = week;
        }
        var data = new JsonObject();
        foreach (var (key, text) in titleData)
            if (keys.Count == 0 || keys.Contains(key))
                data[key] = text;
        return data;
    }

    /// <summary>All constants: numbers, and lists of numbers or names.</summary>
    internal JsonObject CloudData(DateTime now)
    {
        var data = new JsonObject();
        foreach (var (name, value) in constants)
            data[name] = value.Contains('/') ? new JsonArray([.. value.Split('/').Select(Value)]) : Value(value);
        data["ServerUTC"] = Moment.Text(now);
        return data;

        static JsonNode Value(string text) => int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : text;
    }
}
