namespace Rules;

/// <summary>All game tables together, read once and never changed.</summary>
public sealed record GameTables(
    TuningDB Tuning,
    HeroTable Heroes,
    SkillTable Skills,
    ArtifactTable Artifacts,
    LevelTable Levels,
    SewerTable Sewers,
    StallTable Stalls
)
{
    /// <summary>Reads the tables from their title-data texts by name ("TuningDB", "HeroDB" …).</summary>
    public static GameTables Parse(IReadOnlyDictionary<string, string> tables) =>
        new(
            TuningDB.Parse(tables.GetValueOrDefault("TuningDB"), checkNames: true),
            HeroTable.Parse(tables.GetValueOrDefault("HeroDB")),
            SkillTable.Parse(tables.GetValueOrDefault("HeroSkillDB")),
            ArtifactTable.Parse(tables.GetValueOrDefault("ArtifactDB")),
            LevelTable.Parse(tables.GetValueOrDefault("LevelDB")),
            SewerTable.Parse(tables.GetValueOrDefault("SewerDB")),
            StallTable.Parse(tables.GetValueOrDefault("StallDB"))
        );

    /// <summary>Reads the readable tables of a folder. A fault in them names file, line and column.</summary>
    /// <param name="week">The week whose featured fighter the hero table names; 0 for none.</param>
    public static GameTables FromFiles(string folder, int week = 0) => Parse(TitleData.FromFiles(folder, week));
}
