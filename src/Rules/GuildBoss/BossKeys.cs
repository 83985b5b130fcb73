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

    /// <param name="Solo">A day's gift of solo keys.</param>
    /// <param name="WelcomeSolo">More with the week's first visit.</param>
    [TuningRow(Guild_Boss_Keys_Daily)]
    sealed record Gifts(int Solo, int Guild, int WelcomeSolo, int WelcomeGuild);

    public static Reward Gift(TuningDB tuning, bool isSolo) =>
        new(GuildBossRules.KeyOf(isSolo), isSolo ? tuning.Read<Gifts>().Solo : tuning.Read<Gifts>().Guild);

    public static bool IsWelcomeReady(IScores scores, int week) =>
        scores[MivvoStats.Guild_WeeklyKeysData] < week && !scores.IsUsed(DailyKeys.SoloGift) && !scores.IsUsed(DailyKeys.GuildGift);

    /// <summary>The week's first visit takes both gifts of the day, with some keys on top. Returns what is to be paid.</summary>
    public static List<Reward> TakeWelcome(TuningDB tuning, IScores scores, int week)
    {
        scores[MivvoStats.Guild_WeeklyKeysData] = week;
        scores.Use(DailyKeys.SoloGift);
        scores.Use(DailyKeys.GuildGift);
        var gifts = tuning.Read<Gifts>();
        return Reward.Sum([
            new(Currency.GuildSoloKey, gifts.Solo),
            new(Currency.GuildKey, gifts.Guild),
            new(Currency.GuildSoloKey, gifts.WelcomeSolo),
            new(Currency.GuildKey, gifts.WelcomeGuild),
        ]);
    }

    /// <param name="SoloKeysPaid">For this many guild keys; the last two are the way back, which must lose.</param>
    [TuningRow(Guild_Boss_KeyPackages_Keys)]
    sealed record KeyAmounts(
        int SmallSolo,
        int BigSolo,
        int SmallGuild,
        int BigGuild,
        int SoloKeysPaid,
        int GuildKeysGot,
        int GuildKeysPaid,
        int SoloKeysGot
    );

    /// <param name="index">Small and big for solo keys, then for guild keys.</param>
    public static (Reward Keys, int Gems, DailyKeys Limit) Package(TuningDB tuning, int index, int times = 1)
    {
        var keys = tuning.Read<KeyAmounts>();
        var amount = index switch
        {
            0 => keys.SmallSolo,
            1 => keys.BigSolo,
            2 => keys.SmallGuild,
            _ => keys.BigGuild,
        };
        return (
            new(GuildBossRules.KeyOf(index < 2), times * amount),
            times * tuning.GetValue(Guild_Boss_KeyPackages_GemPrices, index),
            index switch
            {
                1 => DailyKeys.BigSoloPackage,
                3 => DailyKeys.BigGuildPackage,
                _ => DailyKeys.None,
            }
        );
    }

    /// <param name="isSwapped">Guild keys are paid for solo keys.</param>
    public static (Currency Paid, int Price, Reward Keys) Trade(TuningDB tuning, bool isSwapped, int times = 1)
    {
        var keys = tuning.Read<KeyAmounts>();
        return isSwapped
            ? (Currency.GuildKey, times * keys.GuildKeysPaid, new(Currency.GuildSoloKey, times * keys.SoloKeysGot))
            : (Currency.GuildSoloKey, times * keys.SoloKeysPaid, new(Currency.GuildKey, times * keys.GuildKeysGot));
    }
}
