/*
 * Gives the game its server constants and its time. A constant is asked for by its StatType
 * through GetValue, and MaxCurrencyBoxes is a shorthand for one of them. The time comes from a
 * single replaceable clock.
 */
namespace Game;

/// <summary>The server's constants, which come with the login, and the game's clock.</summary>
[StandIn("Server constants and server clock")]
public static class CloudStats
{
    /// <summary>The constants. Their names are the keys of the login's answer.</summary>
    public enum StatType
    {
        /// <summary>
        /// Being first, this is the enum's default value, so an unset StatType names no constant.
        /// </summary>
        None,
        /// <summary>
        /// Renaming one of these would break its match with the key in the login's answer.
        /// </summary>
        FriendsMax, GuildMax, GuildModsMax, GuildRotatingBarCycle, DailyRewardsOrder, HourlyRewardsOrder, ArtifactAscensionReq,
        ArenaDivisions, EventsHeroFusionAscIndexRequired, EventWeek_MaxLoops, WelcomeBack_MaxDays, WelcomeBack_DiminishedReturns,
        SummonVipUnlock, PriceTier_BiWeeklyCard, PriceTier_GamePass, PriceTier_DiamondFund, PriceTier_AscensionCard,
        PriceTier_AscensionCardPremium, PriceTier_QuestSale, PriceTier_GuildBundle1, PriceTier_GuildBundle2, PriceTier_GuildBundle3,
        PriceTier_CapsuleWeek, PriceTier_HolidayWeek, PriceTier_HolidayBundle1, PriceTier_HolidayBundle2, PriceTier_TechnoBundle1,
        PriceTier_TechnoBundle2, PriceTier_TechnoBundle3, PriceTier_ClubSmashPass, PriceTier_ClubSmashBundle, LimitedSale_Limit,
        Hero_BaseStatPercentage_Hp, Hero_BaseStatPercentage_Attack, Hero_BaseStatPercentage_Speed, Achievements_VipCut,
        Relic_PromoDiscount, Relic_PurchaseLimit, FirstPurchaseHeroAny, FirstPurchaseHeroPremium, TicketCollectionTime,
        TicketPerRefill, UsernameGemCost, PremiumGoldPackageMin, ServerUTC, HolidayGiftGems, MaxDragons, AutoEquipXpLock,
        DesertCooldown, ArenaTicketRefillInHours, ArenaRefreshiesCap, MutagensCost, CandleFirstReward, EventBundleMisc,
        EventBundleOrbs, EventBundleScrolls, EventBundlePoker, UnmergeDragonCost, MaxCurrencyBoxes, GuildQuitCooldownMins,
        EventsDuration, VipPerPosAscendUpgrade, CritChanceBase, MinLoginWaitSeconds,
    }

    /// <summary>The clock of the whole program; tests and a setting shift it.</summary>
    public static GameClock Clock { get; set; } = GameClock.Real();

    /// <summary>
    /// Reads the clock at each access, so a replaced clock counts at once. Code that asked DateTime
    /// directly would miss a shifted clock.
    /// </summary>
    public static DateTime MivvoNow => Clock.UtcNow;

    /// <summary>
    /// Looked up at each access and not cached.
    /// </summary>
    public static int MaxCurrencyBoxes => GetValue(StatType.MaxCurrencyBoxes);
    /// <summary>
    /// Can be null, so callers have to cope without divisions.
    /// </summary>
    public static int[]? ArenaDivisions => null;

    /// <summary>
    /// Whole numbers only; a constant that is a list, like the arena divisions, needs a property of
    /// its own type.
    /// </summary>
    public static int GetValue(StatType stat) => 0;
}
