namespace Backend.Battle;

/// <summary>Reads the columns of the battle tables. A wrong word says where it stands.</summary>
static class TableColumns
{
    /// <summary>A member of an enumeration, its first one when the column is empty.</summary>
    public static T Name<T>(this TableFile.Line line, string column) where T : struct, Enum
    {
        var text = line[column];
        return text.Length == 0 ? default
            : Enum.TryParse<T>(text, out var value) && !char.IsAsciiDigit(text[0]) ? value
            : throw line.Wrong($"has the {column} '{text}', which is no {typeof(T).Name}");
    }

    public static int Int(this TableFile.Line line, string column) =>
        int.TryParse(line[column], out var value) ? value : throw line.Wrong($"has the {column} '{line[column]}', which is no number");

    /// <summary>A list such as 10-15-20; empty when the column is.</summary>
    public static int[] List(this TableFile.Line line, string column) => line[column].Length == 0 ? [] :
        [.. line[column].Split('-').Select(part => int.TryParse(part, out var value) ? value : throw line.Wrong($"has '{part}' among its {column}"))];
}
