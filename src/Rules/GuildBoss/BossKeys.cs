using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>What a day allows once. Each is a decimal digit of the counter Guild_DailyKeysData.</summary>
public enum DailyKeys
{
    None = 0,
    BigSoloPackage = 1,
    BigGuildPackage = 10,
    GuildGift = 100,
    SoloGift = 1000,
}

/// <summary>How keys are given, bought and traded.</summary>
public static class BossKeys
{
    public const int Packages = 4,
        MAX_ATTEMPTS = 20;

    public static bool IsUsed(this IScores scores, DailyKeys what) =>
        what != DailyKeys.None && scores[MivvoStats.Guild_DailyKeysData] / (int)what % 10 > 0;

    public static void Use(this IScores scores, DailyKeys what) => scores[MivvoStats.Guild_DailyKeysData] += (int)what;

    public static DailyKeys GiftOf(bool isSolo) => isSolo ? DailyKeys.SoloGift : DailyKeys.GuildGift;

    public static Reward Gift(TuningDB tuning, bool isSolo) =>
        new(GuildBossRules.KeyOf(isSolo), tuning.GetValue(Guild_Boss_Keys_Daily, isSolo ? 0 : 1, true));

    public static bool IsWelcomeReady(IScores scores, int week) =>
        scores[MivvoStats.Guild_WeeklyKeysData] < week && !scores.IsUsed(DailyKeys.SoloGift) && !scores.IsUsed(DailyKeys.GuildGift);

    /// <summary>The week's first visit takes both gifts of the day, with some keys on top. Returns what is to be paid.</summary>
    public static List<Reward> TakeWelcome(TuningDB tuning, IScores scores, int week)
    {
        scores[MivvoStats.Guild_WeeklyKeysData] = week;
        scores.Use(DailyKeys.SoloGift);
        scores.Use(DailyKeys.GuildGift);
        return Reward.Sum(
            Enumerable
                .Range(0, 4)
                .Select(i => new Reward(GuildBossRules.KeyOf(i % 2 == 0), tuning.GetValue(Guild_Boss_Keys_Daily, i, true)))
        );
    }

    /// <param name="index">Small and big for solo keys, then for guild keys.</param>
    public static (Reward Keys, int Gems, DailyKeys Limit) Package(TuningDB tuning, int index, int times = 1) =>
        (
            new(GuildBossRules.KeyOf(index < 2), times * tuning.GetValue(Guild_Boss_KeyPackages_Keys, index, true)),
            times * tuning.GetValue(Guild_Boss_KeyPackages_GemPrices, index, true),
            index switch
            {
                1 => DailyKeys.BigSoloPackage,
                3 => DailyKeys.BigGuildPackage,
                _ => DailyKeys.None,
            }
        );

    /// <param name="isSwapped">Guild keys are paid for solo keys.</param>
    public static (Currency Paid, int Price, Reward Keys) Trade(TuningDB tuning, bool isSwapped, int times = 1) =>
        (
            GuildBossRules.KeyOf(!isSwapped),
            times * tuning.GetValue(Guild_Boss_KeyPackages_Keys, isSwapped ? 6 : 4, true),
            new(GuildBossRules.KeyOf(isSwapped), times * tuning.GetValue(Guild_Boss_KeyPackages_Keys, isSwapped ? 7 : 5, true))
        );
}
