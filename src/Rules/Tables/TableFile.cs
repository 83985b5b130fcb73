using System.Globalization;
using System.Text;

namespace Rules;

/// <summary>
/// A table as people write it. Lines that begin with "#" are remarks, the first other line names the columns. Quotes hold a
/// cell with commas, quotes or line breaks; the last column may hold commas without them.
/// </summary>
public sealed class TableFile
{
    readonly Dictionary<string, int> columns = new(StringComparer.Ordinal);

    /// <summary>Reads a file.</summary>
    public TableFile(string path)
        : this(Path.GetFileName(path), ReadText(path)) { }

    /// <summary>Reads a text; the name is for messages.</summary>
    public TableFile(string name, string text)
    {
        Name = name;
        foreach (var (number, cells) in Split(text))
        {
            if (columns.Count > 0)
                Lines.Add(new Line(this, number, cells));
            else
                foreach (var column in cells)
                    if (!columns.TryAdd(column, columns.Count))
                        throw new TableException($"{name}:{number}: the column '{column}' stands twice.");
        }
        if (columns.Count == 0)
            throw new TableException($"{name} names no columns.");
    }

    public string Name { get; }
    public List<Line> Lines { get; } = [];

    static string ReadText(string path) =>
        File.Exists(path) ? File.ReadAllText(path) : throw new TableException($"The table {path} is missing.");

    IEnumerable<(int Number, string[] Cells)> Split(string text)
    {
        var cells = new List<string>();
        var cell = new StringBuilder();
        var number = 1;
        for (var i = 0; i < text.Length; i++, number++)
        {
            var end = text.IndexOf('\n', i) is var found && found < 0 ? text.Length : found;
            if (text[i] == '#' || text.AsSpan(i, end - i).Trim().IsEmpty)
            {
                i = end;
                continue;
            }

            var first = number;
            var isQuoted = false;
            for (; i < text.Length && (isQuoted || text[i] != '\n'); i++)
            {
                var letter = text[i];
                if (letter == '"' && isQuoted && i + 1 < text.Length && text[i + 1] == '"')
                    cell.Append(text[i++]);
                else if (letter == '"' && (isQuoted || cell.Length == 0))
                    isQuoted = !isQuoted;
                else if (letter == ',' && !isQuoted && (columns.Count == 0 || cells.Count < columns.Count - 1))
                    Take();
                else if (letter != '\r')
                    cell.Append(letter);
                if (letter == '\n')
                    number++;
            }
            if (isQuoted)
                throw new TableException($"{Name}:{first}: a quote is opened and never closed.");
            Take();
            yield return (first, cells.ToArray());
            cells.Clear();
        }

        void Take()
        {
            cells.Add(cell.ToString());
            cell.Clear();
        }
    }

    /// <summary>One line. What its readers cannot read is an error that names file, line and column.</summary>
    public sealed class Line
    {
        readonly TableFile table;
        readonly string[] cells;

        internal Line(TableFile table, int number, string[] cells)
        {
            (this.table, Place, this.cells) = (table, number, cells);
            if (cells.Length != table.columns.Count)
                throw Wrong($"has {cells.Length} cells for {table.columns.Count} columns");
        }

        /// <summary>Its place in the file, from 1.</summary>
        public int Place { get; }

        public string this[string column] =>
            table.columns.TryGetValue(column, out var place)
                ? cells[place]
                : throw new TableException($"{table.Name} has no column '{column}'.");

        public int Int(string column) =>
            int.TryParse(this[column], NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)
                ? value
                : throw Wrong($"has the {column} '{this[column]}', which is no number");

        /// <summary>A member of an enumeration by its exact name, the first one when the cell is empty.</summary>
        public T Name<T>(string column)
            where T : struct, Enum
        {
            var text = this[column];
            if (text.Length == 0)
                return default;
            return EnumNames<T>.All.TryGetValue(text, out var member)
                ? member
                : throw Wrong(
                    $"has the {column} '{text}', which is no {typeof(T).Name} (perhaps {Spelling.Closest(text, EnumNames<T>.All.Keys)})"
                );
        }

        /// <summary>The number of the member that the cell names. An empty cell is an error.</summary>
        public string Number<T>(string column)
            where T : struct, Enum =>
            this[column].Length > 0
                ? Convert.ToInt32(Name<T>(column), CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture)
                : throw Wrong($"has no {column}");

        /// <summary>A list of numbers such as 10-15-20; empty when the cell is.</summary>
        public int[] List(string column, char separator = '-') =>
            this[column].Length == 0
                ? []
                : Array.ConvertAll(
                    this[column].Split(separator),
                    piece =>
                        int.TryParse(piece, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var value)
                            ? value
                            : throw Wrong($"has '{piece}' among its {column}")
                );

        public TableException Wrong(string what) => new($"{table.Name}:{Place}: the line {what}.");
    }

    static class EnumNames<T>
        where T : struct, Enum
    {
        public static readonly Dictionary<string, T> All = Enum.GetNames<T>()
            .ToDictionary(name => name, Enum.Parse<T>, StringComparer.Ordinal);
    }
}
