using System.Globalization;
using System.Text.Json.Nodes;
using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>What the backend knows about the game itself: its tables and the server constants.</summary>
public sealed class Content
{
    readonly string folder;
    readonly Dictionary<string, string> constants;
    readonly Dictionary<(string Period, string Quest), int> quests;
    WeekTables week;
    BattleBook? battles;
    Muster? muster;
    Town? town;

    internal Content(string folder, Title title, int week)
    {
        Title = title;
        this.folder = Path.Combine(folder, "tables");
        constants = Read("constants").ToDictionary(line => line["name"], line => line["value"]);
        quests = Read("quests").ToDictionary(line => (line["period"], line["quest"]), line => line.Int("count"));
        this.week = new WeekTables(this.folder, week);
    }

    List<TableFile.Line> Read(string table) => new TableFile(Path.Combine(folder, table + ".csv")).Lines;

    internal void EnterWeek(int number)
    {
        if (week.Number == number)
            return;
        week = new WeekTables(folder, number);
        muster = null;
    }

    public Title Title { get; }

    public GameTables Tables => week.Tables;

    /// <summary>Every fighter that exists by now.</summary>
    public List<HeroDataRaw> Heroes => week.Heroes;

    /// <summary>This week's fighters: likelier the longer they stay away.</summary>
    public List<HeroDataRaw> FeaturedHeroes => week.FeaturedHeroes;

    /// <summary>The featured fighter of any week.</summary>
    public HeroName FeaturedIn(int number) => Rules.TitleData.Featured(Read("heroes"), number)!.Name<HeroName>("hero");

    public HeroDataRaw Hero(HeroName hero) => Tables.Heroes.Find(hero) ?? throw new ArgumentException($"There is no fighter {hero}.");

    /// <inheritdoc cref="WeekTables.OddsOf"/>
    public HeroOdds OddsOf(MivvoRolls kind, int factions) => week.OddsOf(kind, factions);

    /// <summary>What skills and status effects do in a battle.</summary>
    public BattleBook Battles => battles ??= BattleBook.Load(folder);

    public Muster Muster =>
        muster ??= new Muster(
            Tables,
            new StatConstants(
                Constant("Hero_BaseStatPercentage_Hp"),
                Constant("Hero_BaseStatPercentage_Attack"),
                Constant("Hero_BaseStatPercentage_Speed"),
                Constant("CritChanceBase")
            ),
            () => Battles.Skills
        );

    /// <summary>The generated players, made when a call first looks at them.</summary>
    internal Town TownOf(Host.Database database) => town ??= new Town(this, folder, database);

    /// <summary>What generated players can say in chat.</summary>
    internal Phrasebook Phrases => field ??= new Phrasebook(Path.Combine(folder, "..", "texts"));

    /// <summary>A generated player has this name, had it or will have it.</summary>
    internal bool IsGeneratedName(string name) => NameList.Of(folder).IndexOf(name.TrimEnd('_')) >= 0;

    /// <summary>The letters that go out to all players.</summary>
    internal List<ServerMailData> Envelopes => field ??= ServerMailData.ReadAll(File.ReadAllText(Path.Combine(folder, "letters.json")));

    /// <summary>Gift codes by their name in capitals.</summary>
    internal Dictionary<string, GiftCode> Codes =>
        field ??= Read("codes").ToDictionary(line => line["code"].ToUpperInvariant(), GiftCode.Read);

    /// <summary>The addresses of links.csv as a JSON object.</summary>
    string Links =>
        field ??= new JsonObject(
            Read("links").Select(line => KeyValuePair.Create(line["name"], (JsonNode?)line["address"]))
        ).ToJsonString();

    /// <summary>How much a quest asks for.</summary>
    public int QuestRequirement(string period, string quest) => quests[(period, quest)];

    /// <summary>Changes with the tables; a running client hears of it with its next login.</summary>
    public string Version => $"{Rules.TitleData.Build}";

    /// <summary>Older clients are told to update.</summary>
    public int RequiredBuild => Rules.TitleData.Build;

    public int Constant(string name) => int.Parse(constants[name], CultureInfo.InvariantCulture);

    public int[] ConstantNumbers(string name) =>
        [.. constants[name].Split('/').Select(number => int.Parse(number, CultureInfo.InvariantCulture))];

    /// <summary>A constant that lists tuning rows.</summary>
    public List<TuningStats> ConstantRows(string name) => [.. constants[name].Split('/').Select(Enum.Parse<TuningStats>)];

    /// <summary>The texts of the wanted keys; of all when none is named.</summary>
    internal JsonObject TitleData(List<string> keys)
    {
        var data = new JsonObject();
        foreach (var (table, text) in week.Texts)
            if (Rules.TitleData.Key(table) is var key && (keys.Count == 0 || keys.Contains(key)))
                data[key] = text;
        if (keys.Count == 0 || keys.Contains(nameof(Links)))
            data[nameof(Links)] = Links;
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

        static JsonNode Value(string text) =>
            int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number) ? number : text;
    }
}
