using System.Text.Json.Nodes;

namespace Game;

/// <summary>The server's constants, which come with the login, and the game's clock. A constant that was not sent reads as 0 or nothing.</summary>
public static class CloudStats
{
    /// <summary>The constants. Their names are the keys of the login's answer.</summary>
    public enum StatType
    {
        None,
        FriendsMax,
        GuildMax,
        GuildModsMax,
        GuildRotatingBarCycle,
        DailyRewardsOrder,
        HourlyRewardsOrder,
        ArenaDivisions,
        EventWeek_MaxLoops,
        WelcomeBack_MaxDays,
        WelcomeBack_DiminishedReturns,
        SummonVipUnlock,
        PriceTier_BiWeeklyCard,
        PriceTier_GamePass,
        PriceTier_DiamondFund,
        PriceTier_AscensionCard,
        PriceTier_AscensionCardPremium,
        PriceTier_QuestSale,
        PriceTier_GuildBundle1,
        PriceTier_GuildBundle2,
        PriceTier_GuildBundle3,
        PriceTier_CapsuleWeek,
        PriceTier_HolidayWeek,
        PriceTier_HolidayBundle1,
        PriceTier_HolidayBundle2,
        PriceTier_TechnoBundle1,
        PriceTier_TechnoBundle2,
        PriceTier_TechnoBundle3,
        PriceTier_ClubSmashPass,
        PriceTier_ClubSmashBundle,
        LimitedSale_Limit,
        Hero_BaseStatPercentage_Hp,
        Hero_BaseStatPercentage_Attack,
        Hero_BaseStatPercentage_Speed,
        Achievements_VipCut,
        Relic_PromoDiscount,
        Relic_PurchaseLimit,
        FirstPurchaseHeroAny,
        FirstPurchaseHeroPremium,
        TicketCollectionTime,
        TicketPerRefill,
        UsernameGemCost,
        PremiumGoldPackageMin,
        ServerUTC,
        HolidayGiftGems,
        MaxDragons,
        AutoEquipXpLock,
        DesertCooldown,
        ArenaTicketRefillInHours,
        ArenaRefreshiesCap,
        MutagensCost,
        CandleFirstReward,
        EventBundleMisc,
        EventBundleOrbs,
        EventBundleScrolls,
        EventBundlePoker,
        UnmergeDragonCost,
        GuildQuitCooldownMins,
        EventsDuration,
        VipPerPosAscendUpgrade,
        CritChanceBase,
        MinLoginWaitSeconds,
    }

    const string MIN_LOGIN_WAIT_SECONDS_KEY = "MinLoginWaitSeconds";
    const int MostLoginWaitSeconds = 60;

    /// <summary>Seconds by which the device's clock may be off before it is corrected.</summary>
    const double Tolerance = 10;

    static readonly Dictionary<StatType, JsonNode?> stats = [];
    static TimeSpan correction;
    static bool loaded;

    // ---------- clock ----------

    /// <summary>The clock of the whole program; tests and a setting shift it.</summary>
    [SurvivesRelaunch("Set once by the host program")]
    public static GameClock Clock { get; set; } = GameClock.Real();

    public static DateTime ZeroDate => GameCalendar.Zero;

    /// <summary>The device's time.</summary>
    public static DateTime UtcNow => Clock.UtcNow;

    /// <summary>The game's time: the device's, corrected by the server's.</summary>
    public static DateTime MivvoNow => GameCalendar.Add(UtcNow, -correction);

    /// <summary>Whether something was loaded too long ago. After the device's clock has gone back, what seems to come from the future is old too.</summary>
    public static bool IsStale(DateTime loaded, TimeSpan freshFor) =>
        MivvoNow - loaded is var age && (age > freshFor || age < TimeSpan.Zero);

    public static DateTime LoginTimeFromMinutes(int rawValue) => ZeroDate.AddMinutes(rawValue);

    /// <param name="forceCheck">The server's time; that of the login when missing.</param>
    public static void CheckForClientClockCheat(DateTime? forceCheck = null)
    {
        var server =
            forceCheck ?? (stats.TryGetValue(StatType.ServerUTC, out var sent) ? Core.TryParseDateTimeUTC(sent) : DateTime.MinValue);
        if (server == DateTime.MinValue)
            return; // nothing readable was sent
        if (Math.Abs((server - MivvoNow).TotalSeconds) > Tolerance)
            correction = UtcNow - server;
    }

    // ---------- constants ----------

    public static bool IsLoaded => loaded || stats.Count > 0;

    public static void Init(JsonNode? raw)
    {
        Clear();
        if (raw is JsonValue text)
            raw = Core.TryParseJson(text.ToString());
        if (raw is JsonObject values)
        {
            foreach (var (key, value) in values)
                if (Enum.TryParse<StatType>(key, out var stat) && stat != StatType.None && stat.ToString() == key)
                    stats[stat] = value?.DeepClone();
        }
        else
            Core.LogError("The server's constants cannot be read.");
        CheckForClientClockCheat();
        SaveMinLoginWaitSeconds();
        loaded = true;
    }

    [Reset]
    public static void Clear()
    {
        stats.Clear();
        correction = default;
        loaded = false;
    }

    public static int GetValue(StatType stat)
    {
        if (stats.TryGetValue(stat, out var value))
            return value.IntOrZero();
        if (IsLoaded)
            Core.LogWarning("The server has no constant {0}.", stat);
        return 0;
    }

    public static JsonArray? GetValueArray(StatType stat) => stats.GetValueOrDefault(stat) as JsonArray;

    static TuningStats[]? GetRows(StatType stat) =>
        GetValueArray(stat)?.Select(name => Core.TryParseEnum(name, TuningStats.None)).ToArray();

    public static int[]? ArenaDivisions => GetValueArray(StatType.ArenaDivisions)?.Select(value => Core.TryParseInt(value)).ToArray();
    public static TuningStats[]? DailyRewardsOrder => GetRows(StatType.DailyRewardsOrder);
    public static TuningStats[]? HourlyRewardsOrder => GetRows(StatType.HourlyRewardsOrder);

    public static int MaxFriends => GetValue(StatType.FriendsMax);
    public static int MaxGuildSize => GetValue(StatType.GuildMax);
    public static int GuildRotatingBarCycle => GetValue(StatType.GuildRotatingBarCycle);
    public static int GuildQuitCooldown => GetValue(StatType.GuildQuitCooldownMins);
    public static int WelcomeBack_MaxDays => GetValue(StatType.WelcomeBack_MaxDays);
    public static int WelcomeBack_DiminishedReturns => GetValue(StatType.WelcomeBack_DiminishedReturns);
    public static int SummonVipUnlock => GetValue(StatType.SummonVipUnlock);
    public static int RelicPromoDiscount => GetValue(StatType.Relic_PromoDiscount);
    public static int RelicPurchaseLimit => GetValue(StatType.Relic_PurchaseLimit);
    public static int HolidayGiftGems => GetValue(StatType.HolidayGiftGems);
    public static int MaxDragons => GetValue(StatType.MaxDragons);
    public static int DesertCooldown => GetValue(StatType.DesertCooldown);
    public static int ArenaRefreshiesCap => GetValue(StatType.ArenaRefreshiesCap);
    public static int MutagensCost => GetValue(StatType.MutagensCost);
    public static int CandleFirstReward => GetValue(StatType.CandleFirstReward);
    public static int UnmergeDragonCost => GetValue(StatType.UnmergeDragonCost);

    /// <summary>Purchases for money are possible now. Otherwise the player is told.</summary>
    public static bool IsIAPAvailable
    {
        get
        {
            if (IsLoaded && GeneralManager.IsGucci)
                return true;
            Core.Refuse(LanguageManager.Get("feedback_not_available"));
            return false;
        }
    }

    // ---------- wait between two logins ----------

    public static void SaveMinLoginWaitSeconds() =>
        MinLoginWaitSecondsPrefs = stats.ContainsKey(StatType.MinLoginWaitSeconds) ? GetValue(StatType.MinLoginWaitSeconds) : 0;

    /// <summary>Seconds that the next start of the game waits after the last call of this one. A damaged setting must not keep the player out.</summary>
    public static int MinLoginWaitSecondsPrefs
    {
        get => Math.Clamp(Settings.GetInteger(MIN_LOGIN_WAIT_SECONDS_KEY), 0, MostLoginWaitSeconds);
        set
        {
            if (value != MinLoginWaitSecondsPrefs)
                Settings.SetInteger(MIN_LOGIN_WAIT_SECONDS_KEY, value);
        }
    }
}
