/*
 * Turns each CSV file of a folder into a JSON array of comma-joined texts, the form that
 * TableRow.Read takes apart. FromFiles calls one builder for each table; most builders set a
 * line's columns into numbered places through Fields, and Table or Text makes the JSON. The places
 * are a contract with the readers, so moving one changes what they find. Tuning and stall rows are
 * known by position alone and are checked against their enum first.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using static Rules.Enums;

namespace Rules;

/// <summary>
/// Turns the readable tables into the form in which clients load them: a JSON array of texts, each one line of
/// comma-separated fields in fixed places. All but the tuning table begin with two lines of headings.
/// </summary>
public static class TitleData
{
    /// <summary>Part of every key, so that older clients keep their own tables.</summary>
    public const int Build = 351;

    static readonly JsonSerializerOptions compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>The key under which the title data holds a table, such as "351_HeroDB".</summary>
    public static string Key(string table) => $"{Build:000}_{table}";

    /// <summary>All seven tables by their names ("TuningDB", "HeroDB" …).</summary>
    /// <param name="folder">The folder with tuning.csv, heroes.csv and the others.</param>
    /// <param name="week">The week whose featured fighter the hero table names; 0 for none.</param>
    public static Dictionary<string, string> FromFiles(string folder, int week = 0)
    {
        string File(string name) => Path.Combine(folder, name + ".csv");
        // The first fault in a file ends the call with an exception, so a caller gets the whole
        // set or nothing. These names lack the build number, which Key adds.
        return new()
        {
            ["TuningDB"] = Tuning(File("tuning")),
            ["SewerDB"] = Sewers(File("sewers")),
            ["LevelDB"] = Levels(File("levels")),
            ["StallDB"] = Stalls(File("stalls")),
            ["HeroDB"] = Heroes(File("heroes"), week),
            ["HeroSkillDB"] = Skills(File("skills")),
            ["ArtifactDB"] = Artifacts(File("artifacts")),
        };
    }

    public static string Tuning(string file)
    {
        var names = Enum.GetNames<TuningStats>();
        var table = new TableFile(file);
        for (var i = 0; i < table.Lines.Count; i++)
        {
            // Row i must be enum member i + 1, the shift that TuningDB.Parse uses too. The bound
            // is tested first, since a surplus row has no name to compare with.
            if (i + 1 >= names.Length || table.Lines[i]["name"] != names[i + 1])
                throw table.Lines[i].Wrong($"is '{table.Lines[i]["name"]}' where the next row is '{names.ElementAtOrDefault(i + 1)}'");
            // The list is split only to see that it isn't empty; the text goes out with its
            // slashes, where TuningDB.Parse splits it.
            if (table.Lines[i].List("values", '/').Length == 0)
                throw table.Lines[i].Wrong("has no values");
        }
        // The loop has ruled out surplus and misplaced rows, so another count means that rows are
        // missing at the end. With 10 names and 7 lines, names[8] is the first without a row.
        return table.Lines.Count == names.Length - 1
            ? Text(table.Lines.Select(line => line["name"] + "," + line["values"]))
            : throw new TableException($"{table.Name} ends before '{names[table.Lines.Count + 1]}'.");
    }

    /// <summary>The elites take turns, a week each.</summary>
    public static TableFile.Line? Featured(IEnumerable<TableFile.Line> heroes, int week)
    {
        var elites = heroes.Where(line => line["rarity"] == nameof(RarityType.Elite) && line["item"] != "").ToList();
        // With four elites, week 5 picks index 1 and week 8 index 0. The count test also keeps the
        // remainder from dividing by zero.
        return week > 0 && elites.Count > 0 ? elites[week % elites.Count] : null;
    }

    /// <param name="week">One elite is this week's featured fighter: the client knows it by its launch week.</param>
    public static string Heroes(string file, int week)
    {
        var table = new TableFile(file);
        var featured = Featured(table.Lines, week);
        // Places 2, 3, 5 and 16 stay empty. Place 19 holds the line's own week, except that the
        // featured line gets the requested one.
        return Table(
            table.Lines.Select(line =>
                Fields(
                    20,
                    (0, line.Number<HeroName>("hero")),
                    (1, line["hero"]),
                    (4, line.Number<ColorType>("faction")),
                    (6, line.Number<HeroClass>("class")),
                    (7, line["tiers"]),
                    (8, Number(line, "hp")),
                    (9, Number(line, "attack")),
                    (10, Number(line, "armor")),
                    (11, Number(line, "speed")),
                    (12, Number(line, "power")),
                    (13, "0"),
                    (14, line["prefix"]),
                    (15, line["item"]),
                    (17, line.Number<RarityType>("rarity")),
                    (18, line["priority"]),
                    (19, line == featured ? week.ToString() : Number(line, "week"))
                )
            )
        );
    }

    /// <summary>
    /// Places 10, 11 and 13 stay empty, which keeps the later fields where readers look for them.
    /// </summary>
    public static string Skills(string file) =>
        Table(
            new TableFile(file).Lines.Select(line =>
                Fields(
                    17,
                    (0, line["owner"]),
                    (1, line["type"]),
                    (2, line["trigger"]),
                    (3, line["condition"]),
                    (4, line["conditionValue"]),
                    (5, line["target"]),
                    (6, line["count"]),
                    (7, List(line, "values")),
                    (8, line["stat"]),
                    (9, line["effect"]),
                    (12, line["multiplier"]),
                    (14, List(line, "rounds")),
                    (15, List(line, "chance")),
                    (16, line["uses"])
                )
            )
        );

    /// <summary>Enemy rank, strength, haste and the boss's share stand where clients read nothing: only the battle needs them.</summary>
    public static string Levels(string file) =>
        Table(
            new TableFile(file).Lines.Select(line =>
                Fields(
                    27,
                    [
                        (0, line["level"]),
                        (1, line["chapter"]),
                        (2, line["stage"]),
                        (3, line["boss"]),
                        .. Team(line, 4),
                        (10, Number(line, "rank")),
                        (11, Number(line, "strength")),
                        (12, Number(line, "haste")),
                        (13, line["bossShare"]),
                        (24, Number(line, "enemyLevel")),
                        (25, Number(line, "shownLevel")),
                        (26, Number(line, "power")),
                    ]
                )
            )
        );

    /// <summary>
    /// Slots count from 0 here but from 1 in the column names: slot 2 reads hero3 into place 3 and
    /// level3 into place 9.
    /// </summary>
    public static string Sewers(string file) =>
        Table(
            new TableFile(file).Lines.Select(line =>
                Fields(
                    14,
                    [
                        (0, line["floor"]),
                        .. Team(line, 1),
                        .. Enumerable.Range(0, 6).Select(slot => (7 + slot, Number(line, $"level{slot + 1}"))),
                        (13, Number(line, "rank")),
                    ]
                )
            )
        );

    /// <summary>
    /// Place 1 stays empty. The value columns are copied as text, not through List, so they keep
    /// the separators of the file.
    /// </summary>
    public static string Artifacts(string file) =>
        Table(
            new TableFile(file).Lines.Select(line =>
                Fields(
                    13,
                    (0, Number(line, "index")),
                    (2, Number(line, "rank")),
                    (3, line["name"]),
                    (4, line["name"]),
                    (5, line["stat1"]),
                    (6, line["values1"]),
                    (7, line["stat2"]),
                    (8, line["values2"]),
                    (9, line["stat3"]),
                    (10, line["values3"]),
                    (11, line["perk"]),
                    (12, line["perkValues"])
                )
            )
        );

    /// <summary>A line for each stall in the order of the street, a column for each material.</summary>
    public static string Stalls(string file)
    {
        var table = new TableFile(file);
        // Row i must name the weapon type with the number i, because readers get no other number
        // for the stall.
        for (var i = 0; i < table.Lines.Count; i++)
            if (table.Lines[i].Name<WeaponType>("stall") != (WeaponType)i)
                throw table.Lines[i].Wrong($"is '{table.Lines[i]["stall"]}' where the next stall is '{(WeaponType)i}'");
        // Each material writes to 2 plus its own number, so these numbers must stay below
        // materials.Length, or the place falls outside the line.
        var materials = Enum.GetValues<MaterialType>().Where(material => material != MaterialType.None).ToArray();
        return Table(
            table.Lines.Select(line =>
                Fields(
                    2 + materials.Length,
                    [(0, line["stall"]), .. materials.Select(material => (2 + (int)material, List(line, material.ToString())))]
                )
            )
        );
    }

    /// <summary>
    /// From 4, hero1 lands in place 4 and hero6 in 9.
    /// </summary>
    static IEnumerable<(int, string)> Team(TableFile.Line line, int from) =>
        Enumerable.Range(0, 6).Select(slot => (from + slot, line.Number<HeroName>($"hero{slot + 1}")));

    static string Number(TableFile.Line line, string column) => line.Int(column).ToString();

    /// <summary>
    /// Parts 1, 2 and 3 become 1-2-3, as a comma would end the field.
    /// </summary>
    static string List(TableFile.Line line, string column) => string.Join('-', line.List(column));

    /// <summary>
    /// A place at or past count throws IndexOutOfRangeException, so count must grow with the
    /// highest place.
    /// </summary>
    static string Fields(int count, params ReadOnlySpan<(int Place, string Text)> filled)
    {
        var fields = new string[count];
        foreach (var (place, text) in filled)
            fields[place] = text.Contains(',') ? throw new TableException($"'{text}' holds a comma, which would end the field.") : text;
        // Unfilled places are null, which Join writes as empty: four fields with only the first
        // and last filled give "a,,,b".
        return string.Join(',', fields);
    }

    /// <summary>
    /// The two empty texts stand for the headings that TableRow.Read skips by default; without them
    /// it would drop two records.
    /// </summary>
    static string Table(IEnumerable<string> lines) => Text(lines.Prepend("").Prepend(""));

    /// <summary>
    /// The lines are lazy queries that run here, so a fault in a row is thrown during
    /// serialization.
    /// </summary>
    static string Text(IEnumerable<string> lines) => JsonSerializer.Serialize(lines, compact);
}
