using static Rules.Enums;

namespace Rules;

/// <summary>One fight of the campaign or the sewers as the tables describe it.</summary>
/// <param name="Enemies">Six figures, the front row first, each with its level. None stands for a name that the table does not know.</param>
/// <param name="Rank">The enemies' rank; only the battle reads it.</param>
/// <param name="Strength">Their stats in percent of what level and rank give; only the battle reads it.</param>
/// <param name="Haste">Percent by which the enemies have more Attack and less Health, so that the fight is over sooner.</param>
/// <param name="Boss">Who of them ends the chapter.</param>
/// <param name="BossShare">Percent of the team's Health that is the boss's; the others have the rest. 0: everybody has their own.</param>
public sealed record LevelRow(
    IReadOnlyList<(HeroName Hero, int Level)> Enemies,
    int Rank,
    int Strength,
    int ShownLevel = 0,
    int ShownPower = 0,
    int Haste = 100,
    HeroName Boss = HeroName.None,
    int BossShare = 0
);

/// <summary>
/// The campaign's levels by global index (from 0). A boss level ends a chapter; five chapters are a stage, four stages the
/// campaign.
/// </summary>
public sealed class LevelTable
{
    public const int BOSS_COL = 3,
        HERO_COL = 4,
        ENEMY_LVL = 24,
        FAKE_ENEMY_LVL = 25,
        FAKE_POWER = 26;
    public const int STAGE_SIZE = 5,
        MAX_STAGES = 4;
    const int RankColumn = 10,
        StrengthColumn = 11,
        HasteColumn = 12,
        BossShareColumn = 13;

    /// <summary>The least number of chapters. Missing ones are added with this many levels each, which hold no enemies.</summary>
    const int LeastBosses = 15,
        FillerChapter = 50;

    public static LevelTable Empty { get; } = new([], []);

    readonly List<int> bossIndexes;

    LevelTable(List<LevelRow> rows, List<int> bossIndexes)
    {
        Rows = rows;
        this.bossIndexes = bossIndexes;
    }

    public static LevelTable Parse(string? text)
    {
        var lines = TableRow.Read("LevelDB", text);
        var bosses = new List<int>();
        for (var i = 0; i < lines.Count; i++)
        {
            lines[i].NeedsColumns(FAKE_POWER + 1);
            if (lines[i][BOSS_COL].Length > 0)
                bosses.Add(i);
        }
        if (bosses.Count == 0)
            throw new TableException("LevelDB marks no boss level, so the campaign has no chapter.");
        while (bosses.Count < LeastBosses)
            bosses.Add(bosses[^1] + FillerChapter);
        return new(lines.ConvertAll(Read), bosses);
    }

    static LevelRow Read(TableRow line)
    {
        var level = line.Lenient(ENEMY_LVL);
        var enemies = Enumerable.Range(0, 6).Select(slot => ((HeroName)line.Lenient(HERO_COL + slot), level)).ToArray();
        return new(
            enemies,
            SideNumber(line, RankColumn, 0),
            SideNumber(line, StrengthColumn, 100),
            line.Lenient(FAKE_ENEMY_LVL),
            line.Lenient(FAKE_POWER),
            SideNumber(line, HasteColumn, 100),
            Core.TryParseEnum(HeroName.None, line[BOSS_COL]),
            SideNumber(line, BossShareColumn, 0)
        );
    }

    internal static int SideNumber(TableRow line, int column, int whenEmpty) => line[column].Length > 0 ? line.Lenient(column) : whenEmpty;

    public IReadOnlyList<LevelRow> Rows { get; }

    /// <summary>The global indexes of the boss levels, ascending: one for each chapter.</summary>
    public IReadOnlyList<int> BossIndexes => bossIndexes;

    public LevelRow? Find(int gi) => gi >= 0 && gi < Rows.Count ? Rows[gi] : null;

    public int GetChapterSize(int chapter) => bossIndexes[chapter] - (chapter > 0 ? bossIndexes[chapter - 1] : -1);

    /// <summary>The levels of the first stages together; the map always shows two to four.</summary>
    public int GetTotalLevelCount(int stages) =>
        bossIndexes[Math.Min(Math.Clamp(stages, 2, MAX_STAGES) * STAGE_SIZE, bossIndexes.Count) - 1] + 1;

    /// <summary>The chapter of a level; the count of chapters when the level lies past the last boss.</summary>
    public int GetChapterIndexScore(int gi)
    {
        var place = bossIndexes.BinarySearch(gi);
        return place >= 0 ? place : ~place;
    }

    /// <summary>The chapter of a level, the last one for every level past it.</summary>
    public int GetChapterIndex(int gi) => Math.Min(GetChapterIndexScore(gi), bossIndexes.Count - 1);

    public bool IsBoss(int gi) => bossIndexes.BinarySearch(gi) >= 0;
}

/// <summary>The floors of the sewers. Every sewer climbs through the same rows, from a start of its own.</summary>
public sealed class SewerTable
{
    public const int HERO_COL = 1,
        ENEMY_LVL = 7;
    const int RankColumn = 13;

    public static SewerTable Empty { get; } = new([]);

    SewerTable(List<LevelRow> rows) => Rows = rows;

    public static SewerTable Parse(string? text) =>
        new(
            TableRow
                .Read("SewerDB", text)
                .ConvertAll(line =>
                {
                    line.NeedsColumns(ENEMY_LVL + 6);
                    var enemies = Enumerable
                        .Range(0, 6)
                        .Select(slot => ((HeroName)line.Lenient(HERO_COL + slot), line.Lenient(ENEMY_LVL + slot)))
                        .ToArray();
                    return new LevelRow(enemies, LevelTable.SideNumber(line, RankColumn, 0), 100);
                })
        );

    public IReadOnlyList<LevelRow> Rows { get; }

    public LevelRow? Find(int gi) => gi >= 0 && gi < Rows.Count ? Rows[gi] : null;
}
