/*
 * Maps screens to their pages of help through one dictionary with string keys. A caller that knows
 * the whole key, such as a class name, uses the Find with one argument. A caller with a screen
 * state passes state, page and an optional face, and the other Find builds up to three keys from
 * them and tries each through the first. It goes from the narrowest to the broadest: state with
 * face, state with page, state alone. The first hit wins, and null means that the table has no
 * help for that screen.
 */
namespace Game;

/// <summary>One page of help.</summary>
/// <param name="Thumbnail">A picture of the interface, unless an atlas is named.</param>
sealed record HelpTopic(string Title, string Body, string Thumbnail, string Atlas = Kit.Atlas);

/// <summary>
/// Which page explains which screen. The key is the state with the page of the screen behind it, or with a word where a state has
/// several faces; or the name of the screen's class, for screens without a state of their own.
/// </summary>
static class HelpTopics
{
    /// <summary>
    /// Keys are compared exactly, case and space included, and their first word must equal what
    /// state.ToString() returns, so a state whose name changes loses its pages without a compile
    /// error. A repeated key would silently replace the earlier entry. A bare state catches the
    /// pages and faces that have no entry of their own: without a face, Friends page 0 gives
    /// friends_title and page 1 gives friends_rewards_title. Guild has no bare entry, so it yields
    /// null unless its face matches. An atlas is named just for the two bosses whose heads come
    /// from "Cards".
    /// </summary>
    static readonly Dictionary<string, HelpTopic> all = new()
    {
        ["UI_ArtifactUpgradeScreen"] = new("evolve_dragon_spirits_title", "evolve_dragon_spirits_info", "amulet_dust"),
        ["UI_FantasyPopup"] = new("fantasy_event_title", "fantasy_event_info", "events_thumb_fantasyevent"),
        ["UI_FantasyPerkScreen"] = new("fantasy_perks_title", "fantasy_perks_info", "clubsmash_perk_icon"),
        ["UI_HardModeScreen"] = new("fight_hard_mode", "hard_mode_info", "hm_boss_head"),
        ["UI_HardBoostScreen"] = new("hard_boost_title", "hard_boost_info", "mutagens_spin"),
        ["UI_BingoWeek"] = new("event_bingo_title_thanksgiving", "bingo_info_", "events_thumb_bingo_"),
        ["UI_SlotsScreen"] = new("slots", "slots_info", "events_thumb_slots"),
        ["UI_ClubSmashPopup"] = new("club_smash_title", "smash_help", "cs_tab_smash"),
        ["UI_ClubSmashPopup_BattleInfo"] = new("cs_info_rival_clubs_title", "cs_info_rival_clubs_text", "cs_tab_smash"),
        ["UI_ClubSmashPopup_BattleInfo_Boss"] = new("cs_info_daily_boss_title", "cs_info_daily_boss_text", "cs_tab_boss_tire"),
        ["UI_ClubSmashPerkScreen"] = new("cs_perks_title", "cs_perks_info", "clubsmash_perk_icon"),

        ["Team ClubSmashBoss"] = new("clubsmash_tab_1", "smashboss_battle_info_text", "cs_tab_boss_tire"),
        ["Stall 0"] = new("shop_details_title", "shop_details_info", "nav_hub_icon"),
        ["Stall 1"] = new("shop_upgrades_title", "shop_upgrades_info", "star_big"),
        ["Stall Output"] = new("currency_silver", "item_silver", "plat_coin_big"),
        ["Stall 2"] = new("globe_shop_title", "globe_shop_info", "zone_token_00"),
        ["Recruit 0"] = new("recruit_capsules_title", "recruit_capsules_info", "scroll_icon"),
        ["Recruit 1"] = new("recruit_orbs_title", "recruit_orbs_info", "orb_icon"),
        ["Recruit 2"] = new("recruit_cartridges_title", "recruit_cartridges_info", "heroShards_2"),
        ["Friends 0"] = new("friends_title", "friends_info", "friends_big"),
        ["Friends"] = new("friends_rewards_title", "friends_rewards_info", "friend_crate_0"),
        ["Bounties"] = new("bounties_title", "bounties_info", "bounties_star"),
        ["Missions"] = new("missions_title_full", "missions_info", "missions_icon"),
        ["HallOfFame"] = new("hof_trophies_title", "hof_trophies_info", "hof_tab_trophy"),
        ["Guild SoloBoss"] = new("solo_boss_event_title", "solo_boss_event_info", "boss_head_sput_Red", "Cards"),
        ["Guild Boss"] = new("club_boss_title", "club_boss_info", "boss_head_r_rex_Blue", "Cards"),
        ["Guild DojoSpin"] = new("dojo_spin_title", "dojo_spin_info", "guild_spin_icon_small"),
        ["Guild DojoShop"] = new("dojo_shop_title", "dojo_shop_info", "shekels_shop_icon"),
        ["Arena"] = new("menu_fight_arena", "arena_info", "nav_arena_icon"),
        ["Casino"] = new("lootomatic_title", "lootomatic_info", "event_thumb_monthly_poker"),
        ["Tavern 1"] = new("daily_spins_title", "daily_spins_info", "tv_icon_small"),
        ["Tavern"] = new("daily_logins_title", "daily_logins_info", "calendar_icon"),
        ["Market RelicShop"] = new("relic_shop_title", "relic_shop_info", "relic_icon"),
        ["Market"] = new("city_market_title", "city_market_info", "menu_market_icon"),
        ["Events Battleship"] = new("ship_breaker_title", "battleship_rules", "events_thumb_battleship"),
        ["Events NewCurrencyDailies"] = new("event_bounties_title", "event_bounties_info", "bounties_star"),
        ["Events Monopoly"] = new("dino_dice_title", "dino_dice_info", "events_thumb_dino"),
        ["Events CarSmash"] = new("car_smash_title", "car_smash_rules", "events_thumb_carSmash"),
        ["Events TechnoArena"] = new("technoarena_title", "technoarena_info", "events_thumb_technoarena"),
        ["Quests 0"] = new("daily_quests_title", "daily_quests_info", "events_icon"),
        ["Quests 1"] = new("weekly_quests_title", "weekly_quests_info", "events_icon2"),
        ["Quests 2"] = new("achievements_title", "achievements_info", "controller_trophy_icon"),
        ["Ascend"] = new("promote_title", "promote_info", "promote_icon"),
        ["Temple"] = new("temple_title", "temple_info", "ascension_coin"),
        ["TechTree"] = new("mastery_title", "mastery_info", "MasteryIcon"),
        ["Charms 0"] = new("charms_spins_title", "charms_info_tab1", "charm_perk_tab_ccp_spin"),
        ["Charms 1"] = new("charms_class_perks", "charms_info_tab2", "charm_perk_tab_ccp"),
        ["Charms 2"] = new("achievements", "charms_info_tab3", "charm_perk_tab_achiev"),
    };

    /// <summary>
    /// An unknown key gives null instead of an exception, which lets the overload below chain its
    /// attempts with ??. Without a face, Tavern page 1 finds "Tavern 1", the daily spins, while
    /// page 0 misses "Tavern 0" and falls back to "Tavern", the daily logins. For Stall with the
    /// face "Output" the page does not matter, since "Stall Output" matches first; a face without
    /// an entry falls back to the page.
    /// </summary>
    public static HelpTopic? Find(string key) => all.GetValueOrDefault(key);

    /// <param name="face">What the screen shows where its state has several faces.</param>
    public static HelpTopic? Find(ScreenState state, int page, string? face) =>
        (face is null ? null : Find($"{state} {face}")) ?? Find($"{state} {page}") ?? Find(state.ToString());
}
