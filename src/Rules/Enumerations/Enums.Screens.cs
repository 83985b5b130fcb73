/*
 * Names where the player is, what gets loaded for it, and the colours of floating texts.
 * ScreenState and Popups overlap in meaning but not in number or spelling: Chat goes with
 * ChatScreen, not with a ChatPopup. They therefore need an explicit mapping between them.
 */
namespace Rules;

public static partial class Enums
{
    /// <summary>
    /// The state of the interface. Its default value is Loading, not None.
    /// </summary>
    public enum ScreenState
    {
        Loading, MainLobby, CampaignZone, Levels, LevelDetails, HeroDetails, LevelUp, Team, Gameplay, Results, Stall, ItemDetails,
        Shop, Recruit, Inventory, Heroes, Friends, Settings, Bounties, Missions, Daily, HallOfFame, HardMode, Guild, GuildSearch,
        Sewer, Casino, Tavern, Market, Arena, Events, Mail, Welcome, Quests, Ascend, Gems, Chat, Gold, Ooze, Silver, TechTree,
        /// <summary>
        /// None closes the list as 46, so a state inserted before it changes the number of None as
        /// well.
        /// </summary>
        Temple, Candles, Charms, Fantasy, InBattle, None,
    }

    /// <summary>The screens and battle backdrops that are loaded by name.</summary>
    public enum Popups
    {
        None, ZonePopup, Tutorial, StallPopup, HeroesPopup, XpLevelUpPopup, DailyPopup, ResultsPopup, SettingsPopup, ArenaPopup,
        MarketPopup, HeroDetailsPopup, HeroEvolutionPopup, TeamPopup, InventoryPopup, RecruitPopup, BountiesPopup, AscendPopup,
        SewerPopup, CasinoPopup, TavernPopup, FriendsPopup, GuildPopup, GuildSearchPopup, EventsPopup, QuestsPopup, GemsPopup,
        GoldPopup, OozePopup, SilverPopup, FlashSalePopup, WelcomePopup, HubPopup, ChatScreen, TechTreePopup, HallOfFamePopup,
        /// <summary>
        /// Backdrops start with BATTLE_CAMPAIGN_A1 at 42, and everything from there on begins with
        /// BATTLE_. Campaign backdrops count from 1 within a letter, the hard mode and fantasy ones
        /// from 0.
        /// </summary>
        MissionsPopup, HardModePopup, TemplePopup, CandlesPopup, CharmsPopup, FantasyPopup, BATTLE_CAMPAIGN_A1,
        BATTLE_CAMPAIGN_A2, BATTLE_CAMPAIGN_A3, BATTLE_CAMPAIGN_B1, BATTLE_CAMPAIGN_B2, BATTLE_CAMPAIGN_B3, BATTLE_CAMPAIGN_C1,
        BATTLE_CAMPAIGN_C2, BATTLE_CAMPAIGN_C3, BATTLE_CAMPAIGN_D1, BATTLE_CAMPAIGN_D2, BATTLE_CAMPAIGN_D3, BATTLE_SEWER,
        BATTLE_ARENA, BATTLE_GUILD, BATTLE_TECHNO, BATTLE_HARDMODE_0, BATTLE_HARDMODE_1, BATTLE_HARDMODE_2, BATTLE_HARDMODE_3,
        BATTLE_TRAINING, BATTLE_SPAR, BATTLE_CLUBSMASH_HQ, BATTLE_CLUBSMASH_DOCKS, BATTLE_CLUBSMASH_JUNKYARD,
        BATTLE_CLUBSMASH_FACTORY, BATTLE_CLUBSMASH_STADIUM, BATTLE_SPAR_FANTASY, BATTLE_FANTASY_0, BATTLE_FANTASY_1,
        BATTLE_FANTASY_2, BATTLE_FANTASY_3, BATTLE_FANTASY_4, BATTLE_FANTASY_5,
    }

    /// <summary>The colours of floating texts.</summary>
    public enum TextTypes
    {
        White, Yellow, Colored, Red, Teal, Green,
    }
}
