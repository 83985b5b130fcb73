/*
 * Names what client and backend exchange and store: the calls, the player's records and
 * statistics, the positions inside some records, the currencies and the store's products.
 * UserDataType is the hub. Its members MivvoStats, MivvoRolls and TimeStamps name records, and the
 * enumerations of the same names list what is inside them. GetShardResultType leads from a
 * Currency to the record it fills, and the two GetBestTeamFaction methods convert between a
 * ColorType and a record by arithmetic, so the order here is part of their logic.
 */
namespace Rules;

public static partial class Enums
{
    /// <summary>The server functions.</summary>
    public enum PlayFabCalls
    {
        /// <summary>
        /// The name itself is what goes into a request, so a call has to be spelled the same on
        /// both sides. None is the default and stands for no call.
        /// </summary>
        None, BATTLE, BATTLE_TECHNO_AUTO, PVP_ARENA_LOAD_REPLAY, LOGIN_CHECK, HERO_LEVELUP, CASINO_LOOT, SAVE_TEAMS, STALL_ACTION,
        STALL_UPGRADE, XP_LEVEL_UP, SUMMON_SHARDS, SUMMON_SCROLLS, SUMMON_BONUS_HERO, SUMMON_ORBS, BUY_HERO_SLOTS, ASCEND_HEROES,
        TAVERN_ACTION, MARKET_BUY, ZONESHOP_BUY, COLLECT_ACTION, HOURLY_COLLECT, BOUNTY_COLLECT, BOUNTY_HERO_COLLECT, USER_FIND,
        USER_GET_PROFILE, PVP_ARENA_CHECKUP, PVP_ARENA_COLLECT, PROFILE_CHANGE_AVATAR, FRIENDS_CHECKUP, FRIENDS_ADD_REQUEST,
        FRIENDS_ACCEPT_FRIENDS, FRIENDS_REMOVE_FRIENDS, FRIENDS_COLLECT, FRIENDS_OPEN_CRATE, GUILD_CREATE, GUILD_SAVE_CHANGES,
        GUILD_GET_SEARCHES, GUILD_GET_APPLICATIONS, GUILD_JOIN, GUILD_CHECK, GUILD_FETCH, GUILD_FETCH_LEADERBOARD, GUILD_LEAVE,
        GUILD_USER_ACTION, GUILD_SEND_APPLICATION, GUILD_HANDLE_APPLICATIONS, GUILD_COLLECT_ACHIEVEMENT, GUILD_SHOP_ROLL,
        GUILD_ROTATION_COLLECT, GUILD_BOSS_SEASON_COLLECT, GUILD_BOSS_SOLO_BATTLE, GUILD_BOSS_BATTLE, GUILD_BOSS_COLLECT,
        GUILD_BOSS_RESPAWN, ARTIFACT_SAVE_CHANGES, ARTIFACT_LEVELUP, SETTINGS_SAVE, CHAT_FETCH, EVENTS_COLLECT,
        EVENTS_BATTLESHIP_ACTION, EVENTS_MONOPOLY_ACTION, EVENTS_CAR_SMASH_ACTION, ATTEMPT_PURCHASE, MAIL_ACTION, QUESTS_ACTION,
        ACHIEVEMENTS_ACTION, VIP_ACTION, SAVE_EMAIL, TECHTREE_ACTION, MIVVO_FUNCTION, TECHNO_ARENA_ACTION, LOGIN_AUTH,
    }

    /// <summary>The player's records; the name is the record's key on the backend.</summary>
    public enum UserDataType
    {
        /// <summary>
        /// Suffixes such as _v2 and New are part of the key. Dropping one would address another
        /// key, under which the stored record isn't found.
        /// </summary>
        None, Achievements, ArenaTeamData, ArenaMatches, ArenaLog, ArenaLogDefense, ArenaData_v2, AvatarsData, CollectionData,
        DragonsData, FriendsData, Teams, Stalls, ZoneDrops, Materials, TimeStamps, HeroSlotsData, DailyGiftData, HourlyGiftData,
        BountiesDataNew, DailyGrants, TavernData_v2, MarketData, GuildSoloBoss, GuildAchievements, GuildMarketPurchases,
        SettingsData, EventsData, PurchaseData, MailData, QuestsDaily, QuestsWeekly, FlashSaleData, WeaponsFormation_v2,
        RelicData, HeroCardData, ScrollRecords, TechTreeData, MivvoStats, MivvoRolls, TechnoArena, TechnoMatches, HallOfFame,
        RecruitMissions, HardBoosts, HardModeData, BingoData, SlotsData, RevokedHeroes, ClubSmashLocal, AttackTeamData,
        /// <summary>
        /// _BestTeamRed is 57 and serves as BestTeamOffset. GetBestTeamFaction adds it to the
        /// colour's number: Blue is 3, and 3 + 57 = 60 is _BestTeamBlue. Going back, 60 - 57 = 3. A
        /// record added before _BestTeamRed moves the offset along with it, but one put among the
        /// five would break both directions.
        /// </summary>
        ScrollRecords_Internal, BattleshipBoard_Internal, PendantsData, CharmsData, CharmsPerks, FantasyData, _BestTeamRed,
        /// <summary>
        /// The run ends here at 61, reached from Purple (4). White is 5 and falls outside the range
        /// that GetBestTeamFaction accepts, so it gives None, and a caller has to turn White into
        /// Purple first.
        /// </summary>
        _BestTeamGreen, _BestTeamYellow, _BestTeamBlue, _BestTeamPurpleAndWhite, _TokenCheck, _GuildResultsCache,
        /// <summary>
        /// The leading underscore, and the trailing one of _RefreshMe_, belong to the key too.
        /// </summary>
        _SmashResultsCache, _AllTimeRecordsCache, _GuildRankResultsCache, _SmashRivalsResultsCache, _ChatStamps, _GuildId,
        _RefreshMe_, _AuthLogs, _TEST_HERO_TIERS, _TEST_WEAPON_TIERS, _TEST_DRAGON_TIERS, _TEST_HARDMINIONS_TIERS,
    }

    /// <summary>The statistics that the backend keeps of a player.</summary>
    public enum StatisticsType
    {
        /// <summary>
        /// The sewer's factions follow ColorType, starting at 3: Yellow is 2 and gives 5,
        /// Progress_Sewer_Yellow. Progress_Sewer, just before them, belongs to no single colour.
        /// </summary>
        None, Progress_Campaign, Progress_Sewer, Progress_Sewer_Red, Progress_Sewer_Green, Progress_Sewer_Yellow,
        Progress_Sewer_Blue, Progress_Sewer_Purple, XpLevel, AttackTeamPower, DefenseTeamPower, ArenaPoints, AvatarIndex,
        GuildSoloLevel, GuildBossDamage, GuildBossDamageTotal, VipLevel, ArenaDivision, EventMonopoly, EventBattleship,
        EventCarSmash, TechnoPoints, HardModeLevel, EventSlots, ClubSmashPoints, ClubSmashDamage, ClubSmashDamageTotal, HeroLevel,
        FantasyWeekly, FantasyMonthly, ArenaBucketOdd, ArenaBucketEven, ArenaPointsOdd, ArenaPointsEven, LastLoginInMinutes,
        FriendCount, BuildVersion, _ChatRedFlags,
    }

    /// <summary>The counters of the record `MivvoStats`, by position.</summary>
    public enum MivvoStats
    {
        /// <summary>
        /// The number is the position of the counter in the record, so Count_Summon is read at 1
        /// and None occupies 0. A member inserted in the middle would make each later counter read
        /// its neighbour's stored value.
        /// </summary>
        None, Count_Summon, Count_Orbs, Count_Poker, Count_FriendCratesCollected, Count_ShopCollections, Count_ShopOpenings,
        Count_Tavern3Stars, Count_Tavern4Stars, Count_Tavern5Stars, Count_Fusions, Count_FusionsElite, Count_ArenaWins,
        Count_ArenaTickets, Count_GuildRolls, Count_MarketPurchases, Count_HeroSpawnPurple, Count_ArtifactSpawnPurple,
        Count_PurpleShards, Count_PizzaSpent, Count_Recruit, Count_GlobePurchases, BonusSummons, BonusOrbs, BonusShards,
        Guild_SoloDefeat, Guild_SoloDamage_v2, Guild_SoloSpawn, Guild_SoloLucky, Guild_Defeat, Guild_Slayer, Guild_MVP,
        Guild_RotatingCollections, Guild_LastCollectedWeek, Guild_DailyKeysData, Guild_WeeklyKeysData, GemsSpent, DailyPoints,
        DailyWelcomeBack, QuestsDailyCompletions, QuestsDailyCollections, QuestsWeeklyCompletions, QuestsWeeklyCollections,
        AchievementMilestonePoints, AchievementMilestoneProgress, GamePassLastDay, GamePassGranted, GamePassClaimed, PurchaseTier,
        OrbSelection, FreeValuePackageWeek, BeginnersQuests, VipDailyRoll, FriendCrateRoll, WeekIndex, FlashSaleTier,
        FirstLoginDay, MivvoBools, Unlocks, GoldBillions, HolidayCollection, TechnoLastCollection, TechnoRun, TechnoEvent,
        DesertCooldown, ArenaRefreshies, HardBoostSpins, HardBoostTopCollections, HardBoostTopCollectionsStart,
        HardBoostTopCollectionsLastDay, HardModeSpinsS, HardModeSpinsA, HardModeSpinsB, HardModeSpinsC, HardModeCardLastDay,
        HardModeCardCollection, HardModeCardLastDayPremium, HardModeCardCollectionPremium, HardModeUnlockDay, AscensionUnlockDay,
        ChatBadgeIndex, ClubSmashFinaleCollection, ClubSmashTotalTickets, ClubSmashTotalVulnerable, ClubSmashTotalEarnPoints,
        ClubSmashTotalBossTickets, ClubSmashDailySmashes, OneDaySalePurchased, FantasyMaxStageReached, FantasyTicketsSpent,
        FantasyLevelsBeaten, FantasyWeeklyCollection, FantasyFinaleCollection, SoloBossOneShotLevel, Best_GuildBossDamageTotal,
        /// <summary>
        /// Many names here are a StatisticsType member with Best_ in front, such as
        /// Best_EventMonopoly, but not all: EventSlots has no Best_EventSlots, only
        /// Best_SlotsPoints is listed. Don't build these names from a statistic.
        /// </summary>
        Best_GuildSoloLevel, Best_GuildSoloDamage, Best_EventBattleship, Best_EventMonopoly, Best_EventCarSmash, Best_ArenaPoints,
        /// <summary>
        /// Best_GuildSoloLevel_NEW has its own position beside Best_GuildSoloLevel, and the two are
        /// separate counters.
        /// </summary>
        Best_TechnoPoints, Best_SlotsPoints, Best_GuildBossDmgOneFight, Best_SmashPoints, Best_GuildSoloLevel_NEW,
        Best_ClubSmashDamageTotal, Best_ClubSmashDmgOneFight, Best_FantasyWeekly, Best_FantasyMonthly,
        /// <summary>
        /// Two runs of five in ColorType's order begin here, the faction wins and then the best
        /// teams. A member inserted inside either run breaks any step from a colour to its counter.
        /// The BestTeam counters are not the _BestTeam records, and GetBestTeamFaction takes only
        /// the records.
        /// </summary>
        Guild_Best_CS_DamageFaction, Guild_CS_FactionWins_Red, Guild_CS_FactionWins_Green, Guild_CS_FactionWins_Yellow,
        Guild_CS_FactionWins_Blue, Guild_CS_FactionWins_Purple, BestTeamRed, BestTeamGreen, BestTeamYellow, BestTeamBlue,
        BestTeamPurpleAndWhite, Fantasy_LastWeeklyCollection, Fantasy_LastMonthlyCollection, SummonBadLuckCounter,
        OrbsBadLuckCounter, ClubSmash_LastCollectedWeekRank, Guild_LastCollectedWeekRank, CampaignStuckDay, HardModeStuckDay,
        OrbsRecordElite, OrbsRecordUsed, BattleshipHits, BattleshipMisses, MivvoRollLastCheck, MivvoRollLastCheckArti, LastUpdate,
        ArenaSize, BestScoreDayIdCheck, CALL_ID, DEV_WEEKOFFSET, ERROR_CHECK_WEEK, BuggyFixWeek, ChatClearDay,
        AllTimeRecordsMailCheck, AllTimeRecordsMailCheckFantasy, _bt64, _bd64, _sd64, _bs64, _dm64, _bb64, _cd64, _bc64, _cx64,
        /// <summary>
        /// The last position. A new counter goes after it, where it moves none of the others.
        /// </summary>
        _bx64, _d_64,
    }

    /// <summary>The queues of random numbers that client and backend hold alike.</summary>
    public enum MivvoRolls
    {
        /// <summary>
        /// Because both sides hold the same queue, a draw has to be made on both and from the same
        /// member. A draw on one side only leaves every later result of that queue out of step.
        /// </summary>
        None, RecruitScrolls, RecruitShardsBlue, RecruitShardsPurple, Tavern, DojoSpin, CasinoSpin, EventMonopoly,
        /// <summary>
        /// Blue and purple are not in a fixed order: the recruit shards have blue first (2, 3), the
        /// artifacts purple first (10, 11). Pick the queue by name.
        /// </summary>
        EventMonopolyCave, Materials, ArtifactsPurple, ArtifactsBlue, MutagenRolls, SuperMutagenRolls, SlotsSpins, ArtifactsUltra,
        ClubSmashRolls, SmashBossRolls, CharmShardsRolls, RecruitOrbs, CharmSpins, FantasySpins,
    }

    /// <summary>The wallet's currencies.</summary>
    public enum Currency
    {
        /// <summary>
        /// None is 0, so an unset currency is not mistaken for Gold. GetShardResultType has no case
        /// for the two hero shards: it logs a warning and returns UserDataType.None.
        /// </summary>
        None, Gold, Gems, Ooze, Tickets, XP, Orbs, SummonScrolls, PokerChips, FriendBucks, VIP, ShardsHeroBlue, ShardsHeroPurple,
        ShardsArtifactBlue, ShardsArtifactPurple, ShardsMaterialBlue, ArenaTicket, ArenaCoins, ArtifactDust, GuildCoins,
        GuildSoloKey, GuildKey, GuildShekels, Relics, EventRockets, EventDiceDust, EventHammers, HeroCard, TavernRolls,
        MasteryScrollFaction, MasteryScrollClass, TechnoCoins, TechnoCrystal, TechnoTickets, Silver, Mutagens, BingoSoft,
        /// <summary>
        /// ShardsArtifactUltra is 43, far from the blue and purple artifact shards at 13 and 14,
        /// which is why GetShardResultType lists the three by name instead of testing a range. A
        /// new shard currency needs its own case there, or it ends in the warning.
        /// </summary>
        BingoHard, BingoTicket, GoldMillions, SuperMutagens, Candles, SlotsTickets, ShardsArtifactUltra, CurrencyBox, CharmShards,
        CharmSpins, SmashTickets, SmashBossTickets, FantasyTickets, FantasyHard, FantasySoft, IAPs,
    }

    /// <summary>The deadlines of the record `TimeStamps`.</summary>
    public enum TimeStamps
    {
        /// <summary>
        /// ArenaTicket is also a Currency, where it is 16; here it is 6 and names a deadline.
        /// </summary>
        None, DailyRefresh, Monthly, DiamondFundDeadline, LastTicketCollection, BeginnerSale, ArenaTicket, GuildJoined,
    }

    /// <summary>What the store sells for money.</summary>
    public enum PurchaseType
    {
        /// <summary>
        /// The second product, ValuePackageFree_DEPRICATED, holds number 2, so ValuePackage0 is 3
        /// and package n is 3 + n. Removing it would shift every product after it.
        /// </summary>
        None, GoldenSealPass, ValuePackageFree_DEPRICATED, ValuePackage0, ValuePackage1, ValuePackage2, ValuePackage3,
        ValuePackage4, SpecialBundleOrb, SpecialBundleScroll, SpecialBundlePoker, SpecialBundleMisc, GamePass, QuestBonusCard,
        DiamondFund, GemsPackage0, GemsPackage1, GemsPackage2, GemsPackage3, GemsPackage4, GemsPackage5, FlashSaleDiscount,
        FlashSale0, FlashSale1, FlashSale2, FlashSale3, FlashSale4, LimitedPackage0, LimitedPackage1, LimitedPackage2,
        /// <summary>
        /// The guild bundles count from 1, while the value, gems, flash sale and limited packages
        /// count from 0. GuildBundle n is 34 + n, and n = 0 would hit AscensionCard.
        /// </summary>
        LimitedPackage3, LimitedPackage4, LimitedPackage5, LimitedPackage6, AscensionCard, GuildBundle1, GuildBundle2,
        GuildBundle3, GoldPackage, OozePackage, SilverPackage, MutagensPackage, CapsuleWeekPass, HolidayWeekPass,
        HolidayGemBundle1, HolidayGemBundle2, TechnoBundle1, TechnoBundle2, TechnoBundle3, BeginnerSale1, BeginnerSale2,
        BeginnerSale3, GrandmasterSale1, GrandmasterSale2, GrandmasterSale3, GrandmasterSale4, MissionsSale1, MissionsSale2,
        MissionsSale3, MutagenCard, MutagenCard2, BingoBundle0, BingoBundle1, BingoBundle2, BingoBundle3, CandlesPackage,
        AscensionCardPremium, OneDaySale, OneDaySaleDiscount, CharmsPackage, ClubSmashPass, ClubSmashBundle, FantasyBundle,
        FantasyBoxes,
    }
}
