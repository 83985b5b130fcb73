using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace Backend;

/// <summary>What the backend knows about the game itself: the tables in their wire form and the server constants. Read once.</summary>
public sealed class Content
{
    readonly string tables;
    readonly Dictionary<string, string> constants;
    readonly Dictionary<(string Period, string Quest), int> quests;
    readonly ILookup<int, int> artifactsByRank;
    readonly List<TableFile.Line> stalls;
    Dictionary<string, string> titleData = [];
    Dictionary<HeroName, SummonHero> heroes = [];
    readonly Dictionary<(MivvoRolls, int), HeroOdds> odds = [];
    int loadedWeek = -1;

    internal Content(string folder, Title title)
    {
        Title = title;
        tables = Path.Combine(folder, "tables");
        constants = Read("constants").ToDictionary(line => line["name"], line => line["value"]);
        quests = Read("quests").ToDictionary(line => (line["period"], line["quest"]), line => line.Int("count"));
        stalls = Read("stalls");
        artifactsByRank = Read("artifacts").ToLookup(line => line.Int("rank"), line => line.Int("index"));
    }

    List<TableFile.Line> Read(string table) => new TableFile(Path.Combine(tables, table + ".csv")).Lines;

    /// <summary>Each week features another fighter, which its players' tables must name.</summary>
    internal void LoadWeek(int week)
    {
        if (week == loadedWeek)
            return;
        titleData = Rules.TitleData.FromFiles(tables, week).ToDictionary(table => Rules.TitleData.Key(table.Key), table => table.Value);
        Tuning = TuningTable.Parse(titleData[Rules.TitleData.Key("TuningDB")], checkNames: true);
        var rows = JsonSerializer.Deserialize<string[]>(titleData[Rules.TitleData.Key("HeroDB")])!.Skip(2).Select(row => row.Split(',')).Where(row => row[15] != "").ToList();
        heroes = rows.ToDictionary(row => (HeroName)int.Parse(row[0]),
            row => new SummonHero((HeroName)int.Parse(row[0]), (RarityType)int.Parse(row[17]), (ColorType)int.Parse(row[4])));
        SummonHeroes = [.. rows.Where(row => int.Parse(row[19]) <= week).Select(row => heroes[(HeroName)int.Parse(row[0])])];
        FeaturedHeroes = [.. rows.Where(row => int.Parse(row[19]) == week).Select(row => heroes[(HeroName)int.Parse(row[0])])];
        odds.Clear();
        loadedWeek = week;
    }

    /// <summary>The chances of a kind of summon among these factions.</summary>
    public HeroOdds OddsOf(MivvoRolls kind, int factions)
    {
        if (!odds.TryGetValue((kind, factions), out var found))
        {
            var wanted = SummonHeroes.Where(hero => OrbFactions.Holds(factions, hero.Faction)).ToList();
            var whiteOrPurple = Tuning.GetValue(TuningStats.Summon_ScrollPurpleWhiteOdds, 0, true);
            odds[(kind, factions)] = found = new HeroOdds(kind switch
            {
                MivvoRolls.RecruitScrolls => SummonOdds.Scroll(wanted, whiteOrPurple),
                MivvoRolls.RecruitOrbs => SummonOdds.Orb(wanted, whiteOrPurple),
                MivvoRolls.RecruitShardsBlue => SummonOdds.BlueShards(wanted, whiteOrPurple),
                _ => SummonOdds.PurpleShards(wanted, Tuning.GetValue(TuningStats.Summon_PurpleShardsEliteOdds, 0, true), whiteOrPurple),
            });
        }
        return found;
    }

    public Title Title { get; }

    public TuningTable Tuning { get; private set; } = TuningTable.Empty;

    /// <summary>Every fighter that exists by now.</summary>
    public List<SummonHero> SummonHeroes { get; private set; } = [];

    /// <summary>This week's fighters: likelier the longer they stay away.</summary>
    public List<SummonHero> FeaturedHeroes { get; private set; } = [];

    public SummonHero SummonHero(HeroName hero) => heroes[hero];

    /// <summary>The definitions of the dragons of this rank.</summary>
    public List<int> ArtifactsOf(int rank) => [.. artifactsByRank[rank]];

    /// <summary>Materials for the next star of a stall that has so many.</summary>
    public IEnumerable<(MaterialType Material, int Count)> StallRecipe(WeaponType stall, int stars) =>
        from material in Enum.GetValues<MaterialType>()
        where material != MaterialType.None
        let counts = stalls[(int)stall].List(material.ToString())
        where stars <= counts.Length && counts[stars - 1] > 0
        select (material, counts[stars - 1]);

    /// <summary>How much a quest asks for.</summary>
    public int QuestRequirement(string period, string quest) => quests[(period, quest)];

    /// <summary>Changes with the tables; a running client hears of it with its next login.</summary>
    public string Version => "351";

    /// <summary>Older clients are told to update.</summary>
    public int RequiredBuild => Rules.TitleData.Build;

    public int Constant(string name) => int.Parse(constants[name], CultureInfo.InvariantCulture);

    /// <summary>A constant that lists tuning rows.</summary>
    public List<TuningStats> ConstantRows(string name) => [.. constants[name].Split('/').Select(Enum.Parse<TuningStats>)];

    /// <summary>The texts of the wanted keys; of all when none is named.</summary>
    internal JsonObject TitleData(List<string> keys)
    {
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
