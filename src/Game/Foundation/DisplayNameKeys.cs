/*
 * Three lookup tables that lead from a thing to the key of its text, not to the text itself.
 * ByValue starts from an enum value, ByText from the name of a tooltip and Trophies from the name
 * of a trophy. Some text keys stand in both ByValue and ByText, such as "currency_silver" and
 * "zone_globe/zone_globes", so renaming a text means changing both tables. An entry with "/" has
 * to be split before its parts can serve as keys; the form for one thing comes first, as in
 * "orb/orbs", and an entry without "/" serves for any number.
 */
using static Rules.Enums;

namespace Game;

/// <summary>Which text names a thing. Where one thing and many have different texts, both stand, with "/" between them.</summary>
internal static class DisplayNameKeys
{
    /// <summary>
    /// The key type is object so that values of several enums fit into one table. A boxed enum
    /// value equals only one of the same enum type with the same number, so a currency and a rarity
    /// with equal numbers stay apart, and looking up the bare number finds nothing. The indexer
    /// syntax lets a repeated key silently replace the earlier entry instead of throwing, so check
    /// for an existing line before adding one. Not all values of these enums need to be listed:
    /// reading a missing one through the indexer throws, while TryGetValue reports it.
    /// </summary>
    public static readonly Dictionary<object, string> ByValue = new()
    {
        [Currency.Gold] = "Gold", [Currency.Gems] = "Gems", [Currency.XP] = "XP", [Currency.Ooze] = "elixir", [Currency.Tickets] = "pizza/pizzas",
        [Currency.Orbs] = "orb/orbs", [Currency.SummonScrolls] = "capsule/capsules", [Currency.PokerChips] = "star_coin/star_coins",
        [Currency.FriendBucks] = "donuts", [Currency.VIP] = "vip_points", [Currency.ShardsHeroBlue] = "super_cartridge/cartridges_super",
        [Currency.ShardsHeroPurple] = "elite_cartridge/cartridges_elite", [Currency.ShardsArtifactBlue] = "dragon_shards",
        [Currency.ShardsArtifactPurple] = "elite_dragon_shards", [Currency.ShardsMaterialBlue] = "material_shards",
        [Currency.ArenaTicket] = "arena_tickets", [Currency.ArenaCoins] = "arena_coin/arena_coins", [Currency.ArtifactDust] = "dragon_essence",
        [Currency.GuildCoins] = "silver_dojo_coin/silver_dojo_coins", [Currency.GuildSoloKey] = "silver_club_key/silver_club_keys",
        [Currency.GuildKey] = "golden_club_key/golden_club_keys", [Currency.GuildShekels] = "golden_dojo_coin/golden_dojo_coins",
        [Currency.Relics] = "relic_coins", [Currency.EventRockets] = "rockets", [Currency.EventDiceDust] = "eggs",
        [Currency.EventHammers] = "energy_drinks", [Currency.HeroCard] = "special_cartridge/cartridges_special",
        [Currency.TavernRolls] = "vhs_tape/vhs_tapes", [Currency.MasteryScrollFaction] = "MasteryScrollFaction",
        [Currency.MasteryScrollClass] = "MasteryScrollClass", [Currency.TechnoCoins] = "techno_coins", [Currency.TechnoCrystal] = "techno_crystal",
        [Currency.TechnoTickets] = "techno_tickets", [Currency.Silver] = "currency_silver", [Currency.Mutagens] = "mutagens",
        [Currency.SuperMutagens] = "super_mutagens", [Currency.BingoTicket] = "bingo_ticket_thanksgiving", [Currency.Candles] = "ascension_coins",
        [Currency.SlotsTickets] = "slots_tickets", [Currency.ShardsArtifactUltra] = "elite_dragon_shards_ultra", [Currency.CurrencyBox] = "currency_box",
        [Currency.CharmShards] = "charms_shards", [Currency.CharmSpins] = "charms_spins", [Currency.SmashTickets] = "smash_tickets",
        [Currency.SmashBossTickets] = "clubsmash_boss_ticket", [Currency.FantasyTickets] = "FantasyTickets_singular/FantasyTickets",

        [BattleStatType.Hp] = "stat_hp", [BattleStatType.Attack] = "stat_attack", [BattleStatType.Armor] = "stat_armor",
        [BattleStatType.Speed] = "stat_speed", [BattleStatType.Energy] = "stat_energy", [BattleStatType.ArmorBreak] = "stat_armor_break",
        [BattleStatType.SkillDamage] = "stat_skill_dmg", [BattleStatType.HitRate] = "stat_hit", [BattleStatType.Block] = "stat_crit_block",
        [BattleStatType.CritChance] = "stat_crit_chance", [BattleStatType.CritDamage] = "stat_crit_damage",
        [BattleStatType.TrueDamage] = "stat_true_damage", [BattleStatType.DamageReduce] = "stat_damage_reduce",
        [BattleStatType.ControlResist] = "stat_control_resist", [BattleStatType.ControlPrecision] = "stat_control_precision",
        [BattleStatType.Stealth] = "stat_stealth",

        [UserDataType.ZoneDrops] = "zone_globe/zone_globes", [UserDataType.Materials] = "materials",
        [LocalPrize.DailyQuestPoints] = "daily_quest_points", [LocalPrize.WeeklyQuestPoints] = "weekly_quest_points",
        [LocalPrize.AchievementPoints] = "achievement_quest_points", [LocalPrize.SlotsPoints] = "slots_points",
        [LocalPrize.CS_ClubSmashRefreshies] = "cs_clubsmashrefreshies", [LocalPrize.FantasyFinalPoints] = "FantasyFinalPoints",
        [StatisticsType.EventMonopoly] = "stars",
        [StageType.MetroCity] = "globe_shop_tab1", [StageType.Japan] = "globe_shop_tab2", [StageType.Jungle] = "globe_shop_tab3",
        [StageType.Desert] = "globe_shop_tab4",
        [RarityType.Base] = "rarity_base", [RarityType.Super] = "rarity_super", [RarityType.Elite] = "rarity_elite",
        [RarityType.RareElite] = "rarity_rare_elite",
    };

    /// <summary>Tooltips name what they explain by a text of their own.</summary>
    public static readonly Dictionary<string, string> ByText = new()
    {
        ["shop_xp"] = "XP", ["shop_gold"] = "Gold", ["shop_silver"] = "currency_silver", ["refills_in_daily"] = "techno_tickets",
        ["zone_token_00"] = "zone_globe/zone_globes", ["zone_token_01"] = "zone_globe/zone_globes", ["zone_token_02"] = "zone_globe/zone_globes",
        ["zone_token_03"] = "zone_globe/zone_globes", ["material"] = "materials", ["pendants"] = "pendants",
        ["recruit_bar_scrolls"] = "capsule_vip_milestone", ["recruit_bar_shards"] = "cartridge_vip_milestone",
        ["recruit_bar_orbs"] = "orb_vip_milestone", ["shop_battle_info"] = "shop_battle_info_title", ["clubsmash_2x"] = "clubsmash_2x_title",
        ["bounty_icon"] = "bounties_title", ["cs_shield_up"] = "cs_shield_up_title", ["cs_shield_down"] = "cs_shield_down_title",
        ["cs_points_up"] = "cs_points_up_title", ["cs_points_down"] = "cs_points_down_title", ["stall_upgrade_lock"] = "stall_upgrade_lock_title",
        ["ascensions_tooltip"] = "btn_ascensions", ["techno_auto"] = "techno_auto_title", ["missions_icon"] = "mission_point_title",
        ["mech_points_tooltip"] = "mech_points_tooltip_title", ["mechs_killed_tooltip"] = "mechs_killed_tooltip_title",
        ["guildBestResults"] = "best_results", ["guildBestResultsSmash"] = "best_results", ["auto_promote_details"] = "auto_promote_title",
        ["ascendPerkLock"] = "ascension_locked", ["car_smash_send_bonus"] = "event_car_smash_send_drinks", ["arena_points_elo"] = "arena_points",
        ["fighter_ascension_boosts"] = "fighter_ascension_boosts_title", ["event_bounty"] = "event_bounty_medal",
        ["hero_stat_box_left"] = "hero_stats_advanced", ["hero_stat_box_right"] = "hero_stats_advanced", ["slots_points"] = "slots_points",
        ["CS_ClubSmashRefreshies"] = "cs_clubsmashrefreshies",
    };

    /// <summary>The events whose trophies stand in the hall of fame.</summary>
    public static readonly Dictionary<string, string> Trophies = new()
    {
        ["hof_Arena"] = "menu_fight_arena", ["hof_Battleship"] = "ship_breaker_title", ["hof_CarSmash"] = "event_car_smash",
        ["hof_Fantasy"] = "fantasy_event_title", ["hof_GuildBoss"] = "guild_boss_event", ["hof_Monopoly"] = "dino_dice_title",
        ["hof_Slots"] = "slots", ["hof_SmashBoss"] = "clubsmash_daily_boss", ["hof_SmashPoints"] = "club_smash_title",
        ["hof_SoloBoss"] = "guild_solo_mechs_title", ["hof_TechnoArena"] = "technoarena_title",
    };
}
