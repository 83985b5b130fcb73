/*
 * Builds table texts in the form the real parsers take, a JSON array of comma-separated lines, so
 * that tests run through the same parsing as the game's data.
 */
using System.Text.Json;
using static Rules.Enums;

namespace Rules.Tests;

/// <summary>Small tables with just the rows that a test is about.</summary>
static class Sample
{
    /// <summary>A whole tuning table: the named rows, 0 in all others.</summary>
    public static TuningDB Tuning(params (TuningStats Row, string Values)[] rows) => TuningDB.Parse(TuningText(rows), checkNames: true);

    /// <summary>
    /// Naming a row twice throws in ToDictionary. The enumeration's first member gets no line.
    /// </summary>
    public static string TuningText(params (TuningStats Row, string Values)[] rows)
    {
        var values = rows.ToDictionary(row => row.Row, row => row.Values);
        return Json(Enum.GetValues<TuningStats>().Skip(1).Select(row => $"{row},{values.GetValueOrDefault(row, "0")}"));
    }

    /// <summary>
    /// The two empty texts fill the places of the header lines, so Rows[0] is this hero.
    /// </summary>
    public static HeroDataRaw Hero(HeroName name, ColorType faction = ColorType.Red, RarityType rarity = RarityType.Base, int hp = 3000) =>
        HeroTable
            .Parse(Json(["", "", $"{(int)name},,,,{(int)faction},,0,F-A,{hp},400,200,90,1000,0,{name},hero_{name},,{(int)rarity},1-2-3,"]))
            .Rows[0];

    public static SkillTable Skills(params string[] rows) => SkillTable.Parse(Json(["", "", .. rows]));

    static string Json(IEnumerable<string> lines) => JsonSerializer.Serialize(lines);
}
