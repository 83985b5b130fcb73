namespace Backend.Battle;

/// <summary>One line of a battle table, read by the names of its columns.</summary>
public sealed class BattleTableRow(string file, int line, string[] columns, string[] fields)
{
    public string this[string column]
    {
        get
        {
            var index = Array.IndexOf(columns, column);
            if (index < 0) throw new FormatException($"{file} has no column '{column}'.");
            return index < fields.Length ? fields[index] : "";
        }
    }

    /// <summary>A member of an enumeration; "None" when the field is empty and the enumeration has it.</summary>
    public T Name<T>(string column) where T : struct, Enum
    {
        var text = this[column];
        if (text.Length == 0) return default;
        if (Enum.TryParse<T>(text, out var value) && !char.IsAsciiDigit(text[0])) return value;
        throw Wrong(column, $"'{text}' is no {typeof(T).Name}");
    }

    public int Int(string column) => int.TryParse(this[column], out var value) ? value : throw Wrong(column, $"'{this[column]}' is no number");

    /// <summary>A list such as 10-15-20; empty when the field is.</summary>
    public int[] List(string column) => this[column].Length == 0 ? [] :
        [.. this[column].Split('-').Select(part => int.TryParse(part, out var value) ? value : throw Wrong(column, $"'{part}' is no number"))];

    public FormatException Wrong(string column, string why) => new($"{file}:{line}: column '{column}': {why}.");

    /// <summary>Lines that begin with # are remarks; the first other line names the columns.</summary>
    public static IEnumerable<BattleTableRow> Read(string path)
    {
        string[]? columns = null;
        var number = 0;
        foreach (var text in File.ReadLines(path))
        {
            number++;
            if (text.Length == 0 || text[0] == '#') continue;
            if (columns == null) columns = text.Split(',');
            else yield return new BattleTableRow(Path.GetFileName(path), number, columns, text.Split(','));
        }
    }
}
