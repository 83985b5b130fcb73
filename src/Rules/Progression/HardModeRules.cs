using static Rules.Enums;

namespace Rules;

/// <summary>Hard mode: each level holds eight mini bosses and a big one; one more level opens each day.</summary>
public static class HardModeRules
{
    /// <summary>Mini bosses of a level.</summary>
    public const int SLOT_COUNT = 8;

    /// <summary>The slot after those of the mini bosses.</summary>
    public const int BigBoss = SLOT_COUNT;

    /// <summary>Where a boss stands among its escort: behind, in the middle.</summary>
    public const int BossPlace = 4;

    /// <param name="CycleDays">From the last mutagen milestone to the next cycle of them.</param>
    [TuningRow(TuningStats.HardMode_Tuning)]
    sealed record Amounts(int _0, int _1, int _2, int _3, int CycleDays, int WelcomeMutagens, int LevelsOnFirstDay, int OpeningDay);

    /// <param name="LevelHundredths">More with each level of hard mode.</param>
    /// <param name="StrengthPercent">It has such hundredths too.</param>
    [TuningRow(TuningStats.HardMode_EnemyLevelBooster)]
    sealed record Enemies(int Level, int LevelHundredths, int StrengthPercent, int StrengthHundredths);

    [TuningRow(TuningStats.HardMode_BattleRewards)]
    sealed record BattleAmounts(int Xp, int PurpleShards, int BossXp, int BossSilver, int BossPurpleShards);

    // The enemies' rank begins where the campaign stands when hard mode opens, and rises with the levels.
    const int FirstRank = 7,
        LevelsPerRank = 50;

    static readonly ColorType[][] teamFactions =
    [
        [ColorType.Red, ColorType.Blue],
        [ColorType.Yellow, ColorType.Purple],
        [ColorType.Green, ColorType.Purple],
        [ColorType.Blue, ColorType.Yellow],
        [ColorType.Yellow, ColorType.Green],
        [ColorType.Red, ColorType.Purple],
        [ColorType.Blue, ColorType.Purple],
        [ColorType.Green, ColorType.Red],
    ];

    // By stall: the hard-mode level that lets a six-star stall grow past its level cap.
    static readonly int[] levelsFromStall = [0, 5, 10, 15, 20, 25, 30, 40, 50, 60, 70, 80, 90, 100, 120, 130, 140, 160, 180, 200];

    /// <summary>
    /// The mini bosses of a level by slot. The row lists them in eight groups. A level reads the same place of every group, and with each
    /// level the slots move on by one group.
    /// </summary>
    public static HeroName[] GetMiniBosses(TuningDB tuning, int level)
    {
        var order = tuning.GetArray(TuningStats.HardBoost_BossOrder);
        var bosses = new HeroName[SLOT_COUNT];
        var (place, group) = (level % SLOT_COUNT, order.Length / SLOT_COUNT);
        for (var slot = 0; slot < SLOT_COUNT; slot++)
            bosses[slot] =
                order.Length > 0 ? (HeroName)order[(place + group * ((place + slot) % SLOT_COUNT)) % order.Length] : HeroName.None;
        return bosses;
    }

    /// <summary>A mini boss is fought by a team of one of these; Purple takes White too. Null for the big boss: anybody may come.</summary>
    public static IReadOnlyList<ColorType>? GetFactions(int slot) => teamFactions.ElementAtOrDefault(slot);

    /// <summary>The color in which the big boss is drawn.</summary>
    public static ColorType GetBigBossFaction(int level) => level % 2 == 0 ? ColorType.Purple : ColorType.White;

    /// <summary>A boss and its escort. They carry no gear: their strength in percent answers the player's.</summary>
    public static LevelRow GetEnemies(TuningDB tuning, int level, int slot)
    {
        var enemies = tuning.Read<Enemies>();
        var heroLevel = enemies.Level + enemies.LevelHundredths * level / 100;
        var strength = enemies.StrengthPercent + enemies.StrengthHundredths * level / 100;
        var boss = slot == BigBoss ? HeroName.DroidBoss : GetMiniBosses(tuning, level)[slot];
        HeroName At(int place) =>
            place == BossPlace ? boss
            : place < 3 ? HeroName.DroidFront
            : HeroName.DroidBack;
        return new([.. Enumerable.Range(0, 6).Select(place => (At(place), heroLevel))], FirstRank + level / LevelsPerRank, strength);
    }

    /// <summary>The first level that cannot be fought. The last island waits until the campaign is won.</summary>
    public static int GetLevelLimit(TuningDB tuning, bool isCampaignBeat) =>
        tuning.GetArray(TuningStats.HardMode_Milestones)[isCampaignBeat ? ^1 : ^2];

    public static List<Reward> GetRewards(TuningDB tuning, bool isBoss)
    {
        var amounts = tuning.Read<BattleAmounts>();
        return isBoss
            ?
            [
                new(Currency.XP, amounts.BossXp),
                new(Currency.Silver, amounts.BossSilver),
                new(Currency.ShardsHeroPurple, amounts.BossPurpleShards),
            ]
            : [new(Currency.XP, amounts.Xp), new(Currency.ShardsHeroPurple, amounts.PurpleShards)];
    }

    public static int GetCoolDownDays(TuningDB tuning) => tuning.Read<Amounts>().LevelsOnFirstDay;

    /// <param name="unlockDay">The day on which hard mode opened for the player; below 1 before it did.</param>
    public static int GetDaysSinceUnlocked(int day, int unlockDay) => unlockDay < 1 ? 0 : day - unlockDay;

    /// <summary>The level waits for another day.</summary>
    public static bool IsInCooldown(TuningDB tuning, int level, int daysSinceUnlocked) =>
        level - GetCoolDownDays(tuning) >= daysSinceUnlocked;

    public static int GetLevelFromStall(WeaponType type) =>
        (int)type is var i && i >= 0 && i < levelsFromStall.Length ? levelsFromStall[i] : 160;

    /// <summary>Days from the last mutagen milestone to the next cycle of them.</summary>
    public static int MilestoneCycleDays(TuningDB tuning) => tuning.Read<Amounts>().CycleDays;

    public static int WelcomeMutagens(TuningDB tuning) => tuning.Read<Amounts>().WelcomeMutagens;

    /// <summary>Hard mode is closed to everybody before this day.</summary>
    public static int OpeningDay(TuningDB tuning) => tuning.Read<Amounts>().OpeningDay;

    public static Reward GetHardModeGiftReward(TuningDB tuning, int gift) =>
        new(Currency.Mutagens, tuning.GetValue(TuningStats.HardMode_LevelGifts, gift));

    /// <summary>The level at which each island ends.</summary>
    public static int[] IslandEnds(TuningDB tuning) => tuning.GetArray(TuningStats.HardMode_Milestones);

    public static int FinalLevel(TuningDB tuning) => tuning.GetMax(TuningStats.HardMode_Milestones);
}
