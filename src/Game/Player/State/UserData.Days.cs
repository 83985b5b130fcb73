using System.Text.Json.Nodes;

namespace Game;

// The game's calendar, and what the player may take once a day.
public static partial class UserData
{
    /// <summary>The day on which the backend let the player in.</summary>
    public static int LastLoginDay { get; set; }

    [OnAnswerKey(LoginCheckCall.Day)]
    static void ReceiveDay(JsonNode? value, ServerAnswer answer) => LastLoginDay = Core.TryParseInt(value);

    public static int CurrentDayIndex => GameCalendar.Day(CloudStats.MivvoNow);
    public static int CurrentWeekIndex => GameCalendar.WeekOfDay(CurrentDayIndex);

    /// <summary>The day that the player's records belong to: after midnight it stays until the next login.</summary>
    public static int LoginDay => LastLoginDay > 0 ? LastLoginDay : CurrentDayIndex;
    public static int LoginWeek => GameCalendar.WeekOfDay(LoginDay);

    /// <summary>The end of the week that the screens show. It lies in the past when it has come while the player looked on.</summary>
    public static DateTime WeeklyTime => GameCalendar.EndOfWeek(LoginWeek);

    /// <summary>A new day has begun since the login: the records must come anew.</summary>
    public static bool IsServerDayChanged => LastLoginDay != CurrentDayIndex;
    public static bool IsOldData => LastLoginDay < CurrentDayIndex;

    /// <summary>Days that a weekly guild event lasts, counted back from the week's end.</summary>
    public static int EventsDuration => CloudStats.GetValue(CloudStats.StatType.EventsDuration);
    public static bool IsGuildEventOn => RefreshTimer.DaysLeftInTheWeek < EventsDuration;
    public static bool IsEventInCooldown => !IsGuildEventOn;

    /// <summary>Weeks of the guild boss; the others belong to the club smash.</summary>
    public static bool IsMechWeek => GuildRules.IsBossWeek(LoginWeek + PlayFabLogin.WeekOffset);
    public static bool IsClubSmashWeek => !IsMechWeek;
    public static bool IsMechEventOff => !IsMechWeek || !IsGuildEventOn;
    public static bool IsClubSmashOn => !IsMechWeek && IsGuildEventOn;

    /// <summary>A club smash and the week after it share one number.</summary>
    public static int ClubSmashEventWeek => LoginWeek - (IsMechWeek ? 1 : 0);

    /// <summary>Today's free summon is not used up. Whether there is one depends on the level, which may change while the player plays.</summary>
    public static bool IsFreeSummonAvailable
    {
        get => isFreeSummonLeft && IsFreeSummonOpen(0);
        set => isFreeSummonLeft = value;
    }
    static bool isFreeSummonLeft;

    public static bool IsFreeSummonTomorrow => IsFreeSummonOpen(1);

    /// <remarks>After midnight the day of the login goes on, as it does for the backend.</remarks>
    static bool IsFreeSummonOpen(int inDays) =>
        SummonRules.IsFreeSummonOpen(Statistics.XpLevel, LastLoginDay + inDays - Statistics.GetValue(MivvoStats.FirstLoginDay));

    public static bool IsFreeMarketItemAvailable { get; set; }
    public static bool IsFreeGuildRollAvailable { get; set; }
    static bool isVipDailyAvailable;

    static void LoadDailyGrants()
    {
        var used = Read(GrantBook.Key);
        IsFreeSummonAvailable = !used.ContainsKey(GrantBook.Summon);
        IsFreeMarketItemAvailable = !used.ContainsKey(GrantBook.MarketItem);
        IsFreeGuildRollAvailable = !used.ContainsKey(GrantBook.GuildRoll);
        isVipDailyAvailable = !used.ContainsKey(GrantBook.VipGift);
    }

    public static void ClaimDailySummon() => IsFreeSummonAvailable = false;

    public static void ClaimDailyGuildRoll() => IsFreeGuildRollAvailable = false;

    public static void ClaimDailyVipColletion() => isVipDailyAvailable = false;

    /// <summary>A new VIP level brings its gift at once.</summary>
    public static void ResetDailyVIP() => isVipDailyAvailable = true;

    public static int VipLevel => Statistics.GetValue(StatisticsType.VipLevel);
    public static bool IsVipDailyAvailable => VipLevel > 0 && isVipDailyAvailable;

    [Reset]
    static void ClearDailyGrants() =>
        (isFreeSummonLeft, IsFreeMarketItemAvailable, IsFreeGuildRollAvailable, isVipDailyAvailable) = (false, false, false, false);
}
