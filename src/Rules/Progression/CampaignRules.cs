using static Rules.Enums;

namespace Rules;

/// <summary>Where a campaign level stands in its chapter and stage, and what it pays.</summary>
public static class CampaignRules
{
    /// <summary>Global index of the first level of the level's stage.</summary>
    public static int GetFirstLevel(LevelTable levels, int gi)
    {
        var chapter = levels.GetChapterIndex(gi);
        return chapter < LevelTable.STAGE_SIZE ? 0 : levels.BossIndexes[chapter - chapter % LevelTable.STAGE_SIZE - 1] + 1;
    }

    /// <summary>Global index of the last level of the level's stage.</summary>
    public static int GetLastLevel(LevelTable levels, int gi)
    {
        var last = levels.GetChapterIndex(gi) / LevelTable.STAGE_SIZE * LevelTable.STAGE_SIZE + LevelTable.STAGE_SIZE - 1;
        return levels.BossIndexes[Math.Min(last, levels.BossIndexes.Count - 1)];
    }

    /// <summary>The place of a level in its chapter, from 0.</summary>
    public static int GetLevelIndex(LevelTable levels, int gi) =>
        levels.GetChapterIndex(gi) is var chapter and > 0 ? gi - levels.BossIndexes[chapter - 1] - 1 : gi;

    public static int GetXp(TuningDB tuning, LevelTable levels, int gi) =>
        tuning.GetValue(TuningStats.Level_Xp_Reward_Campaign, gi / 10) * (levels.IsBoss(gi) ? 5 : 1);

    /// <summary>XP and gold of a level. Bosses pay the most, every tenth level a little more.</summary>
    public static List<Reward> GetRewards(TuningDB tuning, LevelTable levels, int gi)
    {
        var multiplier =
            levels.IsBoss(gi) ? 4
            : (gi + 1) % 10 == 0 ? 2
            : 1;
        var thousands = tuning.GetValueWithAutoCap(TuningStats.Battle_RewardGold, gi / 20);
        return [new(Currency.XP, GetXp(tuning, levels, gi)), new(Currency.Gold, thousands * 1000 * multiplier)];
    }
}
