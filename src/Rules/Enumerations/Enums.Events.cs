/*
 * Names the live events, quests, achievements, prizes and ranks that progress is recorded under.
 * Most lists number their members by place from 0, while the two quest lists give each member a
 * bit of its own, so that one integer holds a whole set. Several lists share names such as
 * Monopoly, GuildBoss or MarketPurchase under different numbers, so a value passes from one list
 * to another by name and not by cast.
 */
namespace Rules;

public static partial class Enums
{
    /// <summary>The kinds of live events.</summary>
    public enum EventType
    {
        None,
        MonthlyOrbs,
        MonthlySummons,
        MonthlyPokerChips,
        MonthlyMiscArena,
        MonthlyMiscFusion,
        MonthlyMiscShops,
        MonthlyMiscTavern4Stars,
        MonthlyMiscTavern5Stars,
        MonthlyMiscAll,
        BiWeeklyCard,
        AscensionCard,
        ValuePackageOrbs,
        ValuePackageSummons,
        ValuePackagePoker,
        OneTimeOnlyCustomSale,
        Battleship,
        NewCurrencyDailies,
        Monopoly,
        CarSmash,
        GuildBoss,
        CapsuleWeek,
        TechnoArena,
        HolidayWeek,
        HolidayChests,
        TechnoArenaBundle,
        BingoWeek,
        GrandMasterSale,
        Slots,
        /// <summary>
        /// This value package stands at 29, apart from the other three at 12 to 14, so a range test
        /// from ValuePackageOrbs to ValuePackagePoker doesn't cover it.
        /// </summary>
        ValuePackageMisc,
        ClubSmash,
        FantasyEvent,
    }

    /// <summary>The theme of a week.</summary>
    public enum WeekType
    {
        None,
        /// <summary>
        /// The first part of each week's name is also an EventType member, but the numbers differ:
        /// BattleshipScrolls is 1 and EventType.Battleship is 16.
        /// </summary>
        BattleshipScrolls,
        SlotsMisc,
        MonopolyOrbs,
        CarSmashPokerChips,
    }

    /// <summary>Bits of the daily quests done.</summary>
    [Flags]
    public enum QuestDailyType
    {
        /// <summary>
        /// The empty set. HasFlag(None) is true for any value, so test for "nothing done" with ==
        /// None.
        /// </summary>
        None = 0,
        /// <summary>
        /// Each quest is one power of two, so sets combine with |: OpenShops and UseSummon together
        /// are 1 + 8 = 9.
        /// </summary>
        OpenShops = 1,
        UseClawMachine = 2,
        GetTavern3Star = 4,
        UseSummon = 8,
        HeroSpawnBlue = 16,
        SpendArenaTickets = 32,
        MarketPurchase = 64,
        LevelUpHero = 128,
        BattleSewer = 256,
        BattleCampaign = 512,
        /// <summary>
        /// All eleven quests done add up to 2047. A further quest needs the next free bit, 2048.
        /// </summary>
        GuildShopRoll = 1024,
    }

    /// <summary>Bits of the weekly quests done.</summary>
    [Flags]
    public enum QuestWeeklyType
    {
        None = 0,
        /// <summary>
        /// Daily and weekly bits are not interchangeable: MarketPurchase is 1 here but 64 among the
        /// daily quests, and UseSummon is 16 here but 8 there.
        /// </summary>
        MarketPurchase = 1,
        ZoneShopPurchase = 2,
        ArenaWins = 4,
        HeroFusion = 8,
        UseSummon = 16,
        HeroSpawnPurple = 32,
        GetTavern4Star = 64,
        GuildShopRoll = 128,
        GuildSoloBoss = 256,
        GuildBoss = 512,
        UseOrbs = 1024,
    }

    /// <summary>
    /// Achievements, numbered by place. A threshold in a name is only text: XpLevel10 is 4,
    /// XpLevel50 is 5 and XpLevel100 is 44.
    /// </summary>
    public enum AchievementType
    {
        None,
        CampaignLevel,
        CampaignChapter,
        CampaignZone,
        XpLevel10,
        XpLevel50,
        Sewer10,
        Sewer50,
        CollectShops,
        UseSummon,
        HeroEvolution,
        HeroSpawnPurple,
        ArtifactSpawnPurple,
        Tavern5Stars,
        ArenaWins,
        ArenaRank,
        ShopUpgrade,
        FriendCrateUpgrade,
        AccountRegistration,
        VipBonus,
        FactionSewer10,
        FactionSewer50,
        MasteryClassUnique,
        MasteryClass,
        MasteryFactionUnique,
        MasteryFaction,
        TechnoRun,
        TechnoEvent,
        HardModeSpins_S,
        HardModeSpins_A,
        HardModeSpins_B,
        HardModeSpins_C,
        /// <summary>
        /// This run starts at S plus and the spins run at S, so the same letter sits at a different
        /// offset in each: first among the spins, second here.
        /// </summary>
        HardModeFighters_Splus,
        HardModeFighters_S,
        HardModeFighters_A,
        HardModeFighters_B,
        HardModeZones,
        AscensionsRank,
        AscensionsCount,
        MechSolo,
        MechSoloPremium,
        SmashPoints,
        SmashPointsPremium,
        CharmTiers,
        XpLevel100,
        PosAscendedLevelMaxTotal,
        /// <summary>
        /// The five colours follow the order of ColorType, so the member is 46 plus the colour:
        /// Blue is 3 and gives 49. White is 5 and would give 51, FantasyStagesReached.
        /// </summary>
        PosAscendedLevelMaxRed,
        PosAscendedLevelMaxGreen,
        PosAscendedLevelMaxYellow,
        PosAscendedLevelMaxBlue,
        PosAscendedLevelMaxPurple,
        FantasyStagesReached,
        FantasyTicketsSpent,
    }

    /// <summary>Prizes that live in a feature's record instead of the wallet.</summary>
    public enum LocalPrize
    {
        None,
        DailyQuestPoints,
        WeeklyQuestPoints,
        AchievementPoints,
        BingoPoint,
        /// <summary>
        /// The balls run from D up to S, so a higher number is a better letter, the reverse of the
        /// achievements' S to C.
        /// </summary>
        MutagenBall_D,
        MutagenBall_C,
        MutagenBall_B,
        MutagenBall_A,
        MutagenBall_S,
        SlotsPoints,
        CS_ClubSmashRefreshies,
        CharmAchPoints,
        FantasyBox,
        FantasyPerkPoints,
        FantasyFinalPoints,
    }

    /// <summary>The events of the hall of fame.</summary>
    public enum HofEvents
    {
        None,
        Battleship,
        Monopoly,
        CarSmash,
        GuildBoss,
        SoloBoss,
        TechnoArena,
        Arena,
        Slots,
        SmashPoints,
        SmashBoss,
        Fantasy,
    }

    /// <summary>The hall of fame's trophies.</summary>
    public enum HofAchievements
    {
        None,
        /// <summary>
        /// Each Set member is four below its plain metal: SetGold is 3 and Gold 7. The names don't
        /// follow as neatly, since SetPlat pairs with Platinum.
        /// </summary>
        SetBronze,
        SetSilver,
        SetGold,
        SetPlat,
        Bronze,
        Silver,
        Gold,
        Platinum,
        Medal3,
        Medal2,
        Medal1,
    }

    /// <summary>
    /// Quests of a currency event. There is no None, so the default value is DailyPoints.
    /// </summary>
    public enum NewCurrencyEventQuestType
    {
        DailyPoints,
        ConsumeGems,
        SummonScrolls,
        WinArenaBattles,
        PurchaseMarketItem,
        CasinoRolls,
        SummonOrbs,
        TicketsSpent,
    }

    /// <summary>
    /// Divisions from lowest to highest, so they compare by number: Gold (2) is below Master (5).
    /// The default is Bronze.
    /// </summary>
    public enum DivisionNames
    {
        Bronze,
        Silver,
        Gold,
        Platinum,
        Diamond,
        Master,
        Challenger,
        Ultimate,
    }

    public enum BundleTypes
    {
        None,
        Starter,
        Fig,
        Chest,
    }
}
