/*
 * Turns comma-separated text into rows whose fields are looked up by column name and converted on
 * demand. Read and Parse both lead through Split, which cuts the text into numbered records, to
 * the constructor, which takes the first record as the header and wraps the others in CsvRow. Each
 * row keeps a reference to its file, because the file holds the map from column name to position.
 * Faults of layout therefore surface while parsing, but a missing column or an unreadable value
 * surfaces when a reader asks for it. EnumNames serves the enumeration reader, and its names also
 * feed the suggestion in the error message.
 */
using System.Globalization;
using System.Text;

namespace Rules;

/// <summary>
/// A table as people write it: <c>#</c> begins a remark, the first other line names the columns, quotes hold a field that
/// contains commas, quotes or line breaks.
/// </summary>
public sealed class CsvFile
{
    public string Name { get; }
    public IReadOnlyList<string> Columns { get; }
    public IReadOnlyList<CsvRow> Rows { get; }

    /// <summary>
    /// Column name to its index in a row's fields. The comparison is ordinal, so "Name" and "name"
    /// are two different columns.
    /// </summary>
    private readonly Dictionary<string, int> places = new(StringComparer.Ordinal);

    private CsvFile(string name, List<(int Line, string[] Fields)> lines)
    {
        if (lines.Count == 0)
            throw new TableException($"{name} names no columns.");
        Name = name;
        Columns = lines[0].Fields;
        for (var i = 0; i < Columns.Count; i++)
            if (!places.TryAdd(Columns[i], i))
                throw new TableException($"{name}:{lines[0].Line}: the column '{Columns[i]}' stands twice.");
        Rows = lines.Skip(1).Select(line => new CsvRow(this, line.Line, line.Fields)).ToArray();
    }

    public static CsvFile Read(string path) =>
        File.Exists(path) ? Parse(Path.GetFileName(path), File.ReadAllText(path)) : throw new TableException($"The table {path} is missing.");

    public static CsvFile Parse(string name, string text) => new(name, Split(name, text));

    internal int PlaceOf(string column) =>
        places.TryGetValue(column, out var place) ? place : throw new TableException($"{Name} has no column '{column}'.");

    internal bool Has(string column) => places.ContainsKey(column);

    private static List<(int, string[])> Split(string name, string text)
    {
        var lines = new List<(int, string[])>();
        var fields = new List<string>();
        var field = new StringBuilder();
        var line = 1;
        for (var i = 0; i < text.Length;)
        {
            var end = text.IndexOf('\n', i);
            if (end < 0)
                end = text.Length;
            // Tested where a record begins, so a # inside a quoted field that spans lines stays
            // data, as does one after leading spaces. A line of commas alone is not blank and
            // becomes a row of empty fields.
            if (text[i] == '#' || text.AsSpan(i, end - i).Trim().IsEmpty)
            {
                i = end + 1;
                line++;
                continue;
            }

            var start = line;
            var quoted = false;
            for (; i < text.Length && (quoted || text[i] != '\n'); i++)
            {
                var letter = text[i];
                if (letter == '\n')
                    line++;
                // A doubled quote must be tested before the single one, or it would close the
                // field. For example, a,"b, ""c""" yields the two fields a and b, "c".
                if (letter == '"' && quoted && i + 1 < text.Length && text[i + 1] == '"')
                    field.Append(text[i++]);
                else if (letter == '"')
                    quoted = !quoted;
                else if (letter == ',' && !quoted)
                    Take(fields, field);
                else if (letter != '\r' || quoted)
                    field.Append(letter);
            }
            if (quoted)
                throw new TableException($"{name}:{start}: a quote is opened and never closed.");
            // No comma follows the last field, so it is taken here; a line that ends in a comma
            // thus gets an empty last field.
            Take(fields, field);
            lines.Add((start, fields.ToArray()));
            fields.Clear();
            i++;
            line++;
        }
        return lines;
    }

    private static void Take(List<string> fields, StringBuilder field)
    {
        fields.Add(field.ToString());
        field.Clear();
    }
}

/// <summary>One line of a <see cref="CsvFile"/>. Its readers are strict: what they cannot read is an error with file and line.</summary>
public sealed class CsvRow(CsvFile file, int line, string[] fields)
{
    public int Line { get; } = line;

    /// <summary>The field, empty when the line ends before it.</summary>
    public string this[string column] => file.PlaceOf(column) is var place && place < fields.Length ? fields[place] : "";

    /// <summary>The field of a column that the file may leave out.</summary>
    public string Optional(string column) => file.Has(column) ? this[column] : "";

    public int Int(string column, int? whenEmpty = null)
    {
        // The fallback covers a field of no characters; without one, an empty field is a fault.
        // Spaces and thousands separators are refused too, so " 5" fails while "-5" passes.
        var text = this[column];
        if (text.Length == 0 && whenEmpty is { } value)
            return value;
        return int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw Fault(column, $"'{text}' is not a whole number");
    }

    public T Enum<T>(string column, T? whenEmpty = null) where T : struct, Enum
    {
        var text = this[column];
        if (text.Length == 0 && whenEmpty is { } value)
            return value;
        return EnumNames<T>.TryGet(text, out var member)
            ? member
            : throw Fault(column, $"'{text}' is no {typeof(T).Name}; did you mean '{Closest(text, EnumNames<T>.All)}'?");
    }

    /// <summary>Whole numbers between separators, such as "10-20-30".</summary>
    public int[] Ints(string column, char separator) => this[column].Length == 0
        ? []
        : Array.ConvertAll(this[column].Split(separator), piece =>
            int.TryParse(piece, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number)
                ? number
                : throw Fault(column, $"'{piece}' in '{this[column]}' is not a whole number"));

    public TableException Fault(string column, string what) => new($"{file.Name}:{Line}, {column}: {what}.");

    private static string Closest(string text, IEnumerable<string> names) => names.MinBy(name => Distance(text, name)) ?? "";

    /// <summary>
    /// Edit distance, ignoring case, in a single row: after pass i, row[j] is the cost of turning
    /// the first i letters of from into the first j of to. "Gld" to "Gold" gives 1, and "gold" to
    /// "Gold" gives 0, so a name wrong only in case finds its proper form.
    /// </summary>
    private static int Distance(string from, string to)
    {
        var row = Enumerable.Range(0, to.Length + 1).ToArray();
        for (var i = 1; i <= from.Length; i++)
        {
            // Holds the previous pass's value for j - 1, which the row has already overwritten by
            // the time it is needed.
            var corner = row[0];
            row[0] = i;
            for (var j = 1; j <= to.Length; j++)
            {
                var same = char.ToUpperInvariant(from[i - 1]) == char.ToUpperInvariant(to[j - 1]);
                (corner, row[j]) = (row[j], same ? corner : 1 + Math.Min(corner, Math.Min(row[j], row[j - 1])));
            }
        }
        return row[^1];
    }
}

/// <summary>The names of an enumeration, read once. Unlike the platform's reader it takes exact names only.</summary>
internal static class EnumNames<T> where T : struct, Enum
{
    private static readonly Dictionary<string, T> members =
        Enum.GetNames<T>().ToDictionary(name => name, Enum.Parse<T>, StringComparer.Ordinal);

    public static IEnumerable<string> All => members.Keys;
    public static bool TryGet(string name, out T member) => members.TryGetValue(name, out member);
}
