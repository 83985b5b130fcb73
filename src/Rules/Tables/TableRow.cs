using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Rules;

/// <summary>One record of a table in the title data: fields between commas, without quotes.</summary>
internal readonly struct TableRow(string table, int number, string text)
{
    readonly string[] fields = text.Split(',');

    public int Count => fields.Length;

    /// <summary>The field, empty when the record ends before it.</summary>
    public string this[int column] => column < fields.Length ? fields[column] : "";

    /// <summary>A number that the table cannot do without.</summary>
    public int Strict(int column, string what) =>
        int.TryParse(this[column], NumberStyles.Integer, CultureInfo.InvariantCulture, out var value)
            ? value
            : throw Fault(column, $"the {what} '{this[column]}' is not a whole number");

    /// <summary>A number, -1 when the field holds none.</summary>
    public int Lenient(int column) => Core.TryParseInt(this[column], debug: true);

    /// <summary>Numbers between separators, -1 for a piece that is none.</summary>
    public int[] Numbers(int column, char separator, StringSplitOptions options = StringSplitOptions.None) =>
        Array.ConvertAll(this[column].Split(separator, options), piece => Core.TryParseInt(piece, debug: true));

    public void NeedsColumns(int count)
    {
        if (Count < count)
            throw new TableException($"{table}, row {number}: it has {Count} columns and needs {count}.");
    }

    public TableException Fault(int column, string what) => new($"{table}, row {number}, column {column}: {what}.");

    /// <summary>The records of a table's text, which is a JSON array of texts.</summary>
    public static List<TableRow> Read(string table, string? text, int headers = 2)
    {
        if (text is null)
            throw new TableException($"{table} is missing in the title data.");
        JsonNode? json;
        try
        {
            json = JsonNode.Parse(text);
        }
        catch (JsonException fault)
        {
            throw new TableException($"{table} is not valid JSON: {fault.Message}");
        }
        if (json is not JsonArray lines)
            throw new TableException($"{table} must be an array of texts.");
        var rows = new List<TableRow>(lines.Count);
        for (var i = headers; i < lines.Count; i++)
            rows.Add(new TableRow(table, i + 1, lines[i]?.ToString() ?? ""));
        return rows;
    }
}
