/*
 * Holds the level tables of the campaign and the sewers and turns their rows into enemy teams.
 * Init replaces a table as a whole and Clear empties it on a reset, so IsLoaded need only ask
 * whether there are rows. Both classes build their teams through LevelDB.GetTeam.
 */
namespace Game.Progression;

/// <summary>The campaign's levels.</summary>
public static class LevelDB
{
    public static LevelTable Table { get; private set; } = LevelTable.Empty;

    public static bool IsLoaded => Table.Rows.Count > 0;

    /// <summary>
    /// Text that cannot be read leaves an empty table, not the previous one.
    /// </summary>
    [TitleTable("LevelDB")]
    public static void Init(string? db) => Table = TableLoading.TryRead(LevelTable.Parse, db, out var table) ? table : LevelTable.Empty;

    [Reset]
    public static void Clear() => Table = LevelTable.Empty;

    /// <summary>
    /// An index without a row gives 0.
    /// </summary>
    public static int GetFakeEnemyLevel(int gi) => Table.Find(gi)?.ShownLevel ?? 0;

    public static int GetFakePower(int gi) => Table.Find(gi)?.ShownPower ?? 0;

    /// <summary>
    /// Unlike the lookups by Find, this fails for a chapter that has no entry.
    /// </summary>
    public static int GetBossLevel(int chapter) => Table.BossIndexes[chapter];

    public static int GetTotalLevelCount(int chapters) => Table.GetTotalLevelCount(chapters);

    /// <summary>The six enemies of a level; none past the last one.</summary>
    public static BattleTeam GetEnemyTeam(int gi) => GetTeam(Table.Find(gi));

    /// <summary>
    /// Sewer teams carry the rank of their row; campaign teams always get 0.
    /// </summary>
    internal static BattleTeam GetTeam(LevelRow? row, bool withRank = false)
    {
        var team = new BattleTeam();
        // A missing row counts as zero enemies, so the loop is skipped and row is never null
        // inside it. The order of enemies in the row becomes their place in the team.
        for (var slot = 0; slot < (row?.Enemies.Count ?? 0); slot++)
            team.Team[slot] = new HeroData(
                HeroDB.GetRawData(row!.Enemies[slot].Hero),
                new HeroProgress(row.Enemies[slot].Level) { RankIndex = withRank ? row.Rank : 0 },
                "",
                slot
            );
        return team;
    }
}

/// <summary>The floors of the sewers.</summary>
public static class SewerDB
{
    static SewerTable table = SewerTable.Empty;

    public static bool IsLoaded => table.Rows.Count > 0;
    public static int TotalLevelCount => table.Rows.Count;

    [TitleTable("SewerDB")]
    public static void Init(string? db) => table = TableLoading.TryRead(SewerTable.Parse, db, out var read) ? read : SewerTable.Empty;

    [Reset]
    public static void Clear() => table = SewerTable.Empty;

    public static BattleTeam GetSewerTeam(int gi) => LevelDB.GetTeam(table.Find(gi), withRank: true);
}
