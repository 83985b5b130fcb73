using System.Reflection;
using static Rules.Enums;

namespace Rules;

/// <summary>
/// The game's balance: rows of whole numbers by <see cref="TuningStats"/>. The title data lists the rows by position, without
/// headers; their names are there for people. Only the rules read rows, and give their values names.
/// </summary>
public sealed partial class TuningDB
{
    /// <summary>No row at all: what there is before the login.</summary>
    public static TuningDB Empty { get; } = new([]);

    static readonly int RowCount = Enum.GetValues<TuningStats>().Length - 1;

    /// <summary>Levels that seven ascensions add to the last cap of a Grand Master.</summary>
    const int AscensionLevels = 35;

    readonly int[][] rows;

    /// <summary>The rows that were read as records.</summary>
    readonly object?[] records;

    TuningDB(int[][] rows)
    {
        this.rows = rows;
        records = new object?[rows.Length];
    }

    /// <summary>Reads the table's text. The rows' names are compared only when asked: a released client trusts their order.</summary>
    public static TuningDB Parse(string? text, bool checkNames = false)
    {
        var lines = TableRow.Read("TuningDB", text, headers: 0);
        if (lines.Count != RowCount)
            throw new TableException($"The tuning table has {lines.Count} rows instead of {RowCount}.");
        var rows = new int[RowCount][];
        for (var i = 0; i < RowCount; i++)
        {
            var expected = (TuningStats)(i + 1);
            var name = lines[i][0];
            if (checkNames && Core.TryParseEnum(TuningStats.None, name) is var named && named != expected)
                throw new TableException($"The tuning table has '{name}' in the place of {expected}.");
            lines[i].NeedsColumns(2);
            rows[i] = lines[i].Numbers(1, '/');
        }
        return new TuningDB(rows);
    }

    public bool IsLoaded => rows.Length > 0;

    public Switches Switches => Read<Switches>();

    /// <summary>The row's own array: read it, never write to it. </summary>
    internal int[] GetArray(TuningStats stat)
    {
        if (Find(stat) is { } row)
            return row;
        Core.LogAlways(LogKind.Error, $"The tuning row {stat} is missing.");
        return [];
    }

    /// <summary>A row whose places have names. A place past the row's end has the last value, or 0 if its parameter has a default.</summary>
    /// <typeparam name="T">A record with a <see cref="TuningRowAttribute"/>.</typeparam>
    /// <param name="stat">Needed if the record names several rows.</param>
    internal T Read<T>(TuningStats stat = TuningStats.None)
        where T : class => Known(stat == TuningStats.None ? RowForm<T>.Row : stat, RowForm<T>.Fill);

    /// <summary>A row that repeats its names: a record for each time.</summary>
    internal T[] ReadEach<T>()
        where T : class => Known(RowForm<T>.Row, RowForm<T>.FillEach);

    T Known<T>(TuningStats stat, Func<int[], T> fill)
        where T : class
    {
        var i = (int)stat - 1;
        if (i < records.Length && records[i] is T known)
            return known;
        var record = fill(GetArray(stat));
        if (i < records.Length)
            records[i] = record;
        return record;
    }

    static class RowForm<T>
    {
        public static readonly TuningStats Row = typeof(T).GetCustomAttribute<TuningRowAttribute>()!.Rows[0];
        static readonly ConstructorInfo constructor = typeof(T).GetConstructors()[0];
        static readonly ParameterInfo[] places = constructor.GetParameters();

        public static T Fill(int[] row) =>
            (T)
                constructor.Invoke([
                    .. places.Select(
                        (place, i) =>
                            i < row.Length ? row[i]
                            : place.HasDefaultValue || row.Length == 0 ? 0
                            : (object)row[^1]
                    ),
                ]);

        public static T[] FillEach(int[] row) => [.. row.Chunk(places.Length).Select(Fill)];
    }

    /// <summary>
    /// One value of a row. With <paramref name="orMax"/> a place past the end reads the last value and a negative one counts
    /// from the end; otherwise both read 0.
    /// </summary>
    internal int GetValue(TuningStats stat, int i, bool orMax = true)
    {
        var row = GetArray(stat);
        if (i >= 0 && i < row.Length)
            return row[i];
        if (orMax && row.Length > 0 && i >= 0)
            return row[^1];
        if (orMax && i < 0 && row.Length + i >= 0)
            return row[row.Length + i];
        Core.LogAlways(LogKind.Error, $"The tuning row {stat} has no value {i}.");
        return 0;
    }

    /// <summary>One value of a row that goes on past its end by its last step. A single value is an amount for each step.</summary>
    internal int GetValueWithAutoCap(TuningStats stat, int i)
    {
        var row = GetArray(stat);
        if (i < 0)
        {
            Core.LogAlways(LogKind.Error, $"The tuning row {stat} has no value {i}.");
            return 0;
        }
        return row.Length switch
        {
            0 => 0,
            1 => row[0] * (i + 1),
            var count when i < count => row[i],
            var count => row[^1] + (i - count + 1) * (row[^1] - row[^2]),
        };
    }

    /// <summary>The row's last value, 0 without one.</summary>
    internal int GetMax(TuningStats stat) => Find(stat) is { Length: > 0 } row ? row[^1] : 0;

    internal int GetCount(TuningStats stat) => Find(stat)?.Length ?? 0;

    /// <summary>The highest level of a Grand Master without further ranks.</summary>
    public int GrandMasterFirstLevel => GetValue(TuningStats.Hero_LevelCapsByRank, (int)RankType.GrandMaster);

    /// <summary>The highest level of a Grand Master IV.</summary>
    public int GrandMasterLastLevel => GetValue(TuningStats.Hero_LevelCapsByRank, (int)RankType.GrandMaster4);

    /// <summary>The highest level after all ascensions.</summary>
    public int AscendedLastLevel => GrandMasterLastLevel + AscensionLevels;

    /// <summary>The XP that lifts an account from this level to the next.</summary>
    public int GetXpRequired(int xpLevel)
    {
        var cap = GetValue(TuningStats.Xp_LevelUp_Cap, 0);
        if (xpLevel > 149)
            return cap;
        var start = GetValue(TuningStats.Xp_LevelUp_Base, xpLevel - 1);
        var count = GetCount(TuningStats.Xp_LevelUp_Base);
        var growth = xpLevel > count ? Math.Pow(GetValue(TuningStats.Xp_LevelUp_Curve, 0) / 1000.0, xpLevel - count) : 1;
        var required = start * growth;
        return required >= cap ? cap : (int)required / 100 * 100;
    }

    int[]? Find(TuningStats stat) => (int)stat - 1 is var i && i >= 0 && i < rows.Length ? rows[i] : null;
}
