using static Rules.Enums;

namespace Rules;

/// <summary>Hard mode: each level holds eight mini bosses and a big one; one more level opens each day.</summary>
public static class HardModeRules
{
    /// <summary>Mini bosses of a level.</summary>
    public const int SLOT_COUNT = 8;

    const int LevelsOnFirstDay = 6;

    static readonly Currency[] miniBossKinds = [Currency.XP, Currency.ShardsHeroPurple];
    static readonly Currency[] bossKinds = [Currency.XP, Currency.Silver, Currency.ShardsHeroPurple];

    // By stall: how far hard mode must be won before a stall of six stars grows past its level cap.
    static readonly int[] levelsFromStall = [0, 5, 10, 15, 20, 25, 30, 40, 50, 60, 70, 80, 90, 100, 120, 130, 140, 160, 180, 200];

    /// <summary>The currencies that a mini boss and the big boss pay.</summary>
    public static IReadOnlyList<IReadOnlyList<Currency>> RewardTypes => [miniBossKinds, bossKinds];

    /// <summary>
    /// The mini bosses of a level by slot. The row lists them in eight groups: each level takes one place of every group, and the
    /// slots move on through the groups.
    /// </summary>
    public static HeroName[] GetMiniBosses(TuningTable tuning, int level)
    {
        var order = tuning.GetArray(TuningStats.HardBoost_BossOrder);
        var bosses = new HeroName[SLOT_COUNT];
        var (place, group) = (level % SLOT_COUNT, order.Length / SLOT_COUNT);
        for (var slot = 0; slot < SLOT_COUNT; slot++)
            bosses[slot] =
                order.Length > 0 ? (HeroName)order[(place + group * ((place + slot) % SLOT_COUNT)) % order.Length] : HeroName.None;
        return bosses;
    }

    public static List<Reward> GetRewards(TuningTable tuning, bool isBoss)
    {
        var rewards = new List<Reward>();
        var (kinds, first) = isBoss ? (bossKinds, miniBossKinds.Length) : (miniBossKinds, 0);
        for (var i = 0; i < kinds.Length; i++)
            rewards.Add(new(kinds[i], tuning.GetValue(TuningStats.HardMode_BattleRewards, first + i, true)));
        return rewards;
    }

    public static int GetCoolDownDays(TuningTable tuning) => tuning.GetValue(TuningStats.HardMode_Tuning, LevelsOnFirstDay, true);

    /// <param name="unlockDay">The day on which hard mode opened for the player; below 1 before it did.</param>
    public static int GetDaysSinceUnlocked(int day, int unlockDay) => unlockDay < 1 ? 0 : day - unlockDay;

    /// <summary>The level waits for another day.</summary>
    public static bool IsInCooldown(TuningTable tuning, int level, int daysSinceUnlocked) =>
        level - GetCoolDownDays(tuning) >= daysSinceUnlocked;

    public static int GetLevelFromStall(WeaponType type) =>
        (int)type is var i && i >= 0 && i < levelsFromStall.Length ? levelsFromStall[i] : 160;

    /// <summary>Days from the last mutagen milestone to the next cycle of them.</summary>
    public static int MilestoneCycleDays(TuningTable tuning) => tuning.GetValue(TuningStats.HardMode_Tuning, 4, true);

    public static int WelcomeMutagens(TuningTable tuning) => tuning.GetValue(TuningStats.HardMode_Tuning, 5, true);

    /// <summary>Hard mode is closed to everybody before this day.</summary>
    public static int OpeningDay(TuningTable tuning) => tuning.GetValue(TuningStats.HardMode_Tuning, 7, true);

    public static int GiftMutagens(TuningTable tuning, int gift) => tuning.GetValue(TuningStats.HardMode_LevelGifts, gift, true);
}
