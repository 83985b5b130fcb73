using System.Text.Encodings.Web;
using System.Text.Json;
using Rules;
using static Rules.Enums;

namespace Backend;

/// <summary>
/// Turns the readable tables into the form in which clients load them: a JSON array of texts, each one line of
/// comma-separated fields in fixed places. All but the tuning table begin with two lines of headings.
/// </summary>
static class TitleTables
{
    /// <summary>Part of every key, so that older clients keep their own tables.</summary>
    public const int Build = 351;

    public static string Key(string table) => $"{Build:000}_{table}";

    public static string Tuning(string file)
    {
        var names = Enum.GetNames<TuningStats>();
        var table = new TableFile(file);
        for (var i = 0; i < table.Lines.Count; i++)
            if (i + 1 >= names.Length || table.Lines[i]["name"] != names[i + 1])
                throw table.Lines[i].Wrong($"is '{table.Lines[i]["name"]}' where the next row is '{names.ElementAtOrDefault(i + 1)}'");
        return table.Lines.Count == names.Length - 1
            ? Text(table.Lines.Select(line => line["name"] + "," + line["values"]))
            : throw new InvalidDataException($"{file} ends before '{names[table.Lines.Count + 1]}'.");
    }

    /// <param name="week">One elite is this week's featured fighter: the client knows it by its launch week.</param>
    public static string Heroes(string file, int week)
    {
        var table = new TableFile(file);
        var elites = table.Lines.Where(line => line["rarity"] == nameof(RarityType.Elite) && line["item"] != "").ToList();
        var featured = elites[week % elites.Count];
        return Table(table.Lines.Select(line => Fields(20,
            (0, line.Number<HeroName>("hero")), (1, line["hero"]), (4, line.Number<ColorType>("faction")), (6, line.Number<HeroClass>("class")),
            (7, line["tiers"]), (8, line["hp"]), (9, line["attack"]), (10, line["armor"]), (11, line["speed"]), (12, line["power"]), (13, "0"),
            (14, line["prefix"]), (15, line["item"]), (17, line.Number<RarityType>("rarity")), (18, line["priority"]),
            (19, line == featured ? week.ToString() : line["week"]))));
    }

    public static string Skills(string file) => Table(new TableFile(file).Lines.Select(line => Fields(17,
        (0, line["owner"]), (1, line["type"]), (2, line["trigger"]), (3, line["condition"]), (4, line["conditionValue"]), (5, line["target"]),
        (6, line["count"]), (7, line["values"]), (8, line["stat"]), (9, line["effect"]), (12, line["multiplier"]),
        (14, line["rounds"]), (15, line["chance"]), (16, line["uses"]))));

    /// <summary>Enemy rank and strength stand where clients read nothing: only the battle needs them.</summary>
    public static string Levels(string file) => Table(new TableFile(file).Lines.Select(line => Fields(27, [
        (0, line["level"]), (1, line["chapter"]), (2, line["stage"]), (3, line["boss"]), .. Team(line, 4),
        (10, line["rank"]), (11, line["strength"]), (24, line["enemyLevel"]), (25, line["shownLevel"]), (26, line["power"])])));

    public static string Sewers(string file) => Table(new TableFile(file).Lines.Select(line => Fields(14, [
        (0, line["floor"]), .. Team(line, 1), .. Enumerable.Range(0, 6).Select(slot => (7 + slot, line[$"level{slot + 1}"])), (13, line["rank"])])));

    static IEnumerable<(int, string)> Team(TableFile.Line line, int from) =>
        Enumerable.Range(0, 6).Select(slot => (from + slot, line.Number<HeroName>($"hero{slot + 1}")));

    public static string Artifacts(string file) => Table(new TableFile(file).Lines.Select(line => Fields(13,
        (0, line["index"]), (2, line["rank"]), (3, line["name"]), (4, line["name"]), (5, line["stat1"]), (6, line["values1"]),
        (7, line["stat2"]), (8, line["values2"]), (9, line["stat3"]), (10, line["values3"]), (11, line["perk"]), (12, line["perkValues"]))));

    static string Fields(int count, params ReadOnlySpan<(int Place, string Text)> filled)
    {
        var fields = new string[count];
        foreach (var (place, text) in filled)
            fields[place] = text;
        return string.Join(',', fields);
    }

    static string Table(IEnumerable<string> lines) => Text(lines.Prepend("").Prepend(""));

    static string Text(IEnumerable<string> lines) => JsonSerializer.Serialize(lines, Compact);

    static readonly JsonSerializerOptions Compact = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
}
