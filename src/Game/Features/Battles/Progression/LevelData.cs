namespace Game.Progression;

/// <summary>A level of the campaign, known by its global index. Everything else follows from the tables.</summary>
public sealed partial class LevelData(int gi)
{
    public int GlobalIndex { get; } = gi;

    /// <summary>As players read it, chapter and place in it: "3-6".</summary>
    public string Number => $"{ChapterIndex + 1}-{LevelIndex + 1}";

    /// <summary>"Stage 3-6".</summary>
    public string Title => $"{LanguageManager.Get("level_fight")} {Number}";

    static LevelTable Levels => LevelDB.Table;

    /// <summary>The chapter; one past the last when the campaign is beaten.</summary>
    public int ChapterIndexScore => Levels.GetChapterIndexScore(GlobalIndex);
    public int ChapterIndex => Levels.GetChapterIndex(GlobalIndex);
    public int Stage => ChapterIndex / LevelManager.STAGE_SIZE;
    public int StageIndex => Stage;
    public int StageIndexScore => ChapterIndexScore / LevelManager.STAGE_SIZE;
    public int ChapterSize => Levels.GetChapterSize(ChapterIndex);

    /// <summary>The level that ends the chapter.</summary>
    public int BossLevel => BossIndexes[ChapterIndex];
    public bool IsBoss => Levels.IsBoss(GlobalIndex);

    /// <summary>The place in the chapter, from 0.</summary>
    public int LevelIndex => CampaignRules.GetLevelIndex(Levels, GlobalIndex);

    /// <summary>The first and the last level of its island.</summary>
    public int FirstLevel => CampaignRules.GetFirstLevel(Levels, GlobalIndex);
    public int LastLevel => CampaignRules.GetLastLevel(Levels, GlobalIndex);

    /// <summary>The share of the island that is won before this level.</summary>
    public float GetZoneCompletion() => (GlobalIndex - FirstLevel) / (LastLevel - FirstLevel + 1f);

    public IReadOnlyList<int> BossIndexes => Levels.BossIndexes;

    public int FakeEnemyLevel => LevelDB.GetFakeEnemyLevel(GlobalIndex);
    public int FakePower => LevelDB.GetFakePower(GlobalIndex);

    public BattleTeam GetBattleTeam() => LevelDB.GetEnemyTeam(GlobalIndex);

    /// <summary>Who ends the chapter; on other levels the strongest enemy.</summary>
    public HeroData? Boss =>
        GetBattleTeam()
            .Team.Values.MaxBy(hero =>
                !HeroData.Exists(hero) ? -1
                : hero.Name == Levels.Find(GlobalIndex)?.Boss ? int.MaxValue
                : hero.Power
            );

    /// <summary>XP first, then gold.</summary>
    public List<Reward> GetRewards() => CampaignRules.GetRewards(TuningDB.Table, Levels, GlobalIndex);
}

/// <summary>Hands out levels: the player's present one unless another is named.</summary>
public static class LevelManager
{
    public const int STAGE_SIZE = LevelTable.STAGE_SIZE,
        MAX_STAGES = LevelTable.MAX_STAGES;

    public static LevelData GetCampaignData(int? lvl = null) => new(lvl ?? Statistics.CampaignLevel);

    /// <summary>The number of the stage that is cleared with these wins: "3-6".</summary>
    public static string StageNumber(int wins) => GetCampaignData(Math.Max(wins - 1, 0)).Number;

    public static LevelData.SewerData GetSewerData(ColorType? sewerType = null, int? lvl = null) => new(lvl, sewerType);
}
