using static Rules.Enums;

namespace Rules;

/// <summary>Every fighter and battle figure, also those of a later week.</summary>
public sealed class HeroTable
{
    readonly Dictionary<HeroName, HeroDataRaw> byName = [];

    HeroTable(List<HeroDataRaw> rows)
    {
        Rows = rows;
        foreach (var row in rows)
            if (!byName.TryAdd(row._name, row))
                throw new TableException($"HeroDB has two rows for {row._name}.");
    }

    public static HeroTable Parse(string? text) =>
        new(TableRow.Read("HeroDB", text).ConvertAll(row => new HeroDataRaw(row)).FindAll(hero => hero._name != HeroName.None));

    /// <summary>In the order of the table.</summary>
    public IReadOnlyList<HeroDataRaw> Rows { get; }

    /// <summary>The row of a fighter, or nothing.</summary>
    public HeroDataRaw? Find(HeroName name) => byName.GetValueOrDefault(name);

    /// <summary>The fighters that players can own in this week.</summary>
    public IEnumerable<HeroDataRaw> LaunchedIn(int week) => Rows.Where(row => row.IsLaunchedIn(week));
}
