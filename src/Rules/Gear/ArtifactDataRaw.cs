/*
 * Turns one row of the artifact table into a kind with its rank, names and stat steps. The
 * constructor reads type and value columns in pairs, and ReadSteps splits each value text into one
 * entry per star or merge. GetStats later picks one entry from each list, while the length of the
 * first list sets how many stars the kind can have.
 */
using static Rules.Enums;

namespace Rules;

/// <summary>What one kind of artifact is: its rank and what it gives at each star and merge.</summary>
public sealed class ArtifactDataRaw
{
    /// <summary>The first three stats are listed by stars, the next one by merges.</summary>
    const int StatsByStars = 3;

    /// <summary>So many the table has columns for, and a dragon's page has places.</summary>
    public const int MostStats = 4;

    internal ArtifactDataRaw(TableRow row)
    {
        row.NeedsColumns(5);
        Index = row.Strict(0, "index");
        RankType = (RankType)row.Strict(2, "rank");
        _name = row[3];
        _prefix = row[4];
        // The pairs start at columns 5, 7, 9 and 11. A pair whose type reads as None or whose
        // values are empty is skipped, so later stats move forward in the list.
        for (var column = 5; column < 5 + 2 * MostStats; column += 2)
            if (
                Core.TryParseEnum(BattleStatType.None, row[column]) is var type
                && type != BattleStatType.None
                && row[column + 1].Length > 0
            )
                _statsAll.Add(ReadSteps(type, row, column + 1));
        // MaxStars reads the first stat, so a kind without stats must not be built.
        if (_statsAll.Count == 0)
            throw row.Fault(5, "the artifact gives no stat");
    }

    public List<List<DisplayBattleStat>> _statsAll { get; } = [];
    public RankType RankType { get; }
    public string _prefix { get; }
    public int Index { get; }
    public string _name { get; }

    public int RankIndex => (int)RankType;
    public string NameRaw => _name;
    /// <summary>
    /// The first step belongs to zero stars: six steps mean five stars.
    /// </summary>
    public int MaxStars => _statsAll[0].Count - 1;
    public int MaxLevel => IsPurplePlus ? MaxStars + ArtifactRules.MERGE_MAX : MaxStars;

    /// <summary>Can be merged.</summary>
    public bool IsPurplePlus => RankType > RankType.Super;
    public bool IsAtLeastPurple => RankType > RankType.BasePlus;

    public TuningStats TuningStatDust =>
        IsAtLeastPurple ? TuningStats.Artifacts_Upgrade_Costs_Rare : TuningStats.Artifacts_Upgrade_Costs_Common;
    public TuningStats TuningStatGold =>
        IsAtLeastPurple ? TuningStats.Artifacts_Upgrade_Costs_Rare_Gold : TuningStats.Artifacts_Upgrade_Costs_Common_Gold;

    /// <summary>
    /// The index stops at the last step, so level 7 with six steps reads step 5.
    /// </summary>
    public List<DisplayBattleStat> GetStats(int level, int merges)
    {
        var stats = new List<DisplayBattleStat>(_statsAll.Count);
        for (var i = 0; i < _statsAll.Count; i++)
            stats.Add(_statsAll[i][Math.Min(i < StatsByStars ? level : merges, _statsAll[i].Count - 1)]);
        return stats;
    }

    /// <summary>
    /// The text "2%/4%" gives two steps that are not addons; a piece without a percent sign is one.
    /// </summary>
    static List<DisplayBattleStat> ReadSteps(BattleStatType type, TableRow row, int column)
    {
        var steps = new List<DisplayBattleStat>();
        foreach (var piece in row[column].Split('/', StringSplitOptions.RemoveEmptyEntries))
            steps.Add(new(type, Core.TryParseInt(piece.Replace("%", ""), debug: true), IsAddon: !piece.Contains('%')));
        return steps.Count > 0 ? steps : throw row.Fault(column, $"'{row[column]}' holds no value for {type}");
    }

    public override string ToString() => _name;
}
