using System.Globalization;
using System.Text;

namespace Backend;

/// <summary>
/// A table's lines by column name. Lines that begin with "#" are remarks, the first other line names the columns,
/// and the last column may hold commas.
/// </summary>
sealed class TableFile
{
    readonly Dictionary<string, int> columns;
    readonly string name;

    public TableFile(string path)
    {
        name = Path.GetFileName(path);
        var lines = File.ReadLines(path).Select((text, index) => (text, index + 1)).Where(line => line.text.Length > 0 && line.text[0] != '#').ToList();
        var head = lines[0].text.Split(',');
        columns = head.Select((column, index) => (column, index)).ToDictionary(pair => pair.column, pair => pair.index);
        Lines = [.. lines.Skip(1).Select(line => new Line(this, line.text.Split(',', head.Length), line.Item2))];
    }

    public List<Line> Lines { get; }

    public sealed class Line
    {
        readonly TableFile table;
        readonly string[] cells;
        readonly int number;

        internal Line(TableFile table, string[] cells, int number)
        {
            (this.table, this.cells, this.number) = (table, cells, number);
            if (cells.Length != table.columns.Count)
                throw Wrong($"has {cells.Length} cells for {table.columns.Count} columns");
        }

        public string this[string column] => cells[table.columns[column]];

        /// <summary>The number behind a name of the enumeration.</summary>
        public string Number<TEnum>(string column) where TEnum : struct, Enum =>
            Enum.TryParse<TEnum>(this[column], out var value) ? Convert.ToInt32(value, CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture)
            : throw Wrong($"has the {column} '{this[column]}', which is no {typeof(TEnum).Name}");

        public InvalidDataException Wrong(string what) => new($"{table.name}:{number}: the line {what}.");
    }
}
