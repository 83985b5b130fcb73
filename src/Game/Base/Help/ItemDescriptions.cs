/*
 * Holds the lookup data from which UI_InfoScreen explains things. GetItemDescription tries Keys
 * with the thing itself; a string not found there goes to Explain, which tries Built, then the
 * names of battle stats, then the methods marked with ExplainsAttribute, then text keys with an
 * ending. A string in both Keys and Built would therefore get the text from Keys. Keys leads to a
 * text key that is looked up on each request, and Built holds functions that run on each request,
 * so their figures are current. Bonuses stands apart and formats a block of multipliers.
 */
using static Rules.Enums.Currency;

namespace Game;

/// <summary>
/// On a method that explains what only its feature can: <c>[Explains("fantasy_requirements")] static string Explain(string rest)</c>.
/// It gets what follows the start of the key.
/// </summary>
public sealed class ExplainsAttribute(string start) : AnnouncementAttribute
{
    /// <summary>
    /// Compared by an ordinal StartsWith, so case counts, and the remainder is handed to the marked
    /// method: with the start "chatBadge_", the text "chatBadge_3" arrives as "3". The first mark
    /// that fits wins, so if one start were the beginning of another, the order in which
    /// Announced.Find lists them would decide.
    /// </summary>
    public string Start { get; } = start;
}

/// <summary>Which text explains a thing.</summary>
static class ItemDescriptions
{
    /// <summary>
    /// The keys are objects, so members of several enumerations and plain strings share one table.
    /// A boxed enum member equals only the same value of the same type and never its name, which is
    /// why LocalPrize.CharmAchPoints and "CharmAchPoints" have an entry each. Unqualified names
    /// come from Currency through the using static above. The values are keys for LanguageManager,
    /// not finished texts, and things may share one, as the four zone tokens do. Strings must match
    /// exactly, case included, and a repeated key would silently replace the earlier entry.
    /// </summary>
    public static readonly Dictionary<object, string> Keys = new()
    {
        [Gold] = "item_gold",
        [GoldMillions] = "item_gold",
        [Gems] = "item_gems",
        [Ooze] = "item_ooze",
        [Tickets] = "item_tickets",
        [XP] = "item_xp",
        [Orbs] = "item_orbs",
        [SummonScrolls] = "item_summon_scrolls",
        [PokerChips] = "item_poker_chips",
        [FriendBucks] = "donut_curr_info",
        [VIP] = "item_vip",
        [ShardsHeroBlue] = "item_cartridges",
        [ShardsHeroPurple] = "item_cartridges",
        [ShardsArtifactBlue] = "item_blue_dragon_shards",
        [ShardsArtifactPurple] = "item_purple_dragon_shards",
        [ShardsArtifactUltra] = "item_ultra_dragon_shards",
        [ShardsMaterialBlue] = "item_material_shards",
        [ArenaTicket] = "item_arena_ticket",
        [ArenaCoins] = "item_arena_coins",
        [ArtifactDust] = "item_artifact_dust",
        [GuildCoins] = "item_guild_coins",
        [GuildSoloKey] = "item_guild_solo_key",
        [GuildKey] = "item_guild_key",
        [GuildShekels] = "item_guild_shekels",
        [Relics] = "item_relics",
        [EventRockets] = "item_event_rockets",
        [EventDiceDust] = "item_event_dice_dust",
        [EventHammers] = "item_event_hammers",
        [HeroCard] = "recruit_herocard_info_tooltip",
        [TavernRolls] = "item_tavern_rolls",
        [MasteryScrollFaction] = "item_scrolls",
        [MasteryScrollClass] = "item_scrolls",
        [TechnoCoins] = "item_techno_coins",
        [TechnoCrystal] = "item_techno_crystal",
        [TechnoTickets] = "item_techno_tickets",
        [Silver] = "item_silver",
        [Mutagens] = "item_hard_coins",
        [SuperMutagens] = "super_mutagens_info",
        [StatisticsType.EventMonopoly] = "dice_stars_info",
        [BingoSoft] = "bingo_currency_info",
        [BingoHard] = "bingo_currency_info",
        [BingoTicket] = "bingo_ticket_info_thanksgiving",
        [Candles] = "ascension_coins_info",
        [SlotsTickets] = "slots_tickets_info",
        [CurrencyBox] = "currency_box_info",
        [CharmShards] = "charms_shards_info",
        [CharmSpins] = "charms_spins_info",
        [SmashTickets] = "smash_tickets_info",
        [SmashBossTickets] = "clubsmash_boss_ticket_info",
        [FantasyTickets] = "FantasyTickets_info",
        [FantasyHard] = "FantasyHard_info",
        [FantasySoft] = "FantasySoft_info",

        [UserDataType.ZoneDrops] = "item_zone_drops",
        [UserDataType.PendantsData] = "pendant_info",
        [UserDataType.Materials] = "item_materials",
        [LocalPrize.DailyQuestPoints] = "item_daily_quest_points",
        [LocalPrize.WeeklyQuestPoints] = "item_weekly_quest_points",
        [LocalPrize.AchievementPoints] = "item_achievement_points",
        [LocalPrize.SlotsPoints] = "slots_points_info",
        [StatisticsType.ClubSmashPoints] = "LocalSmashPoints_info",
        [LocalPrize.CS_ClubSmashRefreshies] = "item_cs_clubsmashrefreshies",
        [LocalPrize.CharmAchPoints] = "CharmAchPoints_desc",
        [LocalPrize.FantasyPerkPoints] = "FantasyPerkPoints_info",
        [LocalPrize.FantasyFinalPoints] = "FantasyFinalPoints_info",

        [BattleStatType.Hp] = "stat_hp_info",
        [BattleStatType.Attack] = "stat_attack_info",
        [BattleStatType.Armor] = "stat_armor_info",
        [BattleStatType.Speed] = "stat_speed_info",
        [BattleStatType.Energy] = "stat_energy_info",
        [BattleStatType.ArmorBreak] = "stat_armor_break_info",
        [BattleStatType.SkillDamage] = "stat_skill_dmg_info",
        [BattleStatType.HitRate] = "stat_hit_info",
        [BattleStatType.Block] = "stat_crit_block_info",
        [BattleStatType.CritChance] = "stat_crit_chance_info",
        [BattleStatType.CritDamage] = "stat_crit_damage_info",
        [BattleStatType.TrueDamage] = "stat_true_damage_info",
        [BattleStatType.DamageReduce] = "stat_damage_reduce_info",
        [BattleStatType.ControlResist] = "stat_control_resist_info",
        [BattleStatType.ControlPrecision] = "stat_control_precision_info",
        [BattleStatType.Stealth] = "stat_stealth_info",
        [BattleStatType.HealEffect] = "stat_heal_effect_info",

        ["recruit_bar_scrolls"] = "item_recruit_bar_scrolls",
        ["recruit_bar_shards"] = "item_recruit_bar_shards",
        ["recruit_bar_orbs"] = "item_recruit_bar_orbs",
        ["bounty_icon"] = "item_bounty_points",
        ["event_bounty"] = "item_event_bounty",
        ["material"] = "item_materials",
        ["missions_icon"] = "mission_point_info",
        ["zone_token_00"] = "item_zone_drops",
        ["zone_token_01"] = "item_zone_drops",
        ["zone_token_02"] = "item_zone_drops",
        ["zone_token_03"] = "item_zone_drops",
        ["ascensions_tooltip"] = "temple_info",
        ["auto_promote_details"] = "auto_promote_details",
        ["rank_tooltip"] = "rank_tooltip_info",
        ["techno_auto"] = "techno_auto_info",
        ["CharmAchPoints"] = "CharmAchPoints_desc",
        ["CS_ClubSmashRefreshies"] = "item_cs_clubsmashrefreshies",
        ["clubsmash_boss_ticket"] = "clubsmash_boss_ticket_info",
    };

    /// <summary>Texts with numbers of the moment in them.</summary>
    public static readonly Dictionary<string, Func<string>> Built = new()
    {
        ["xp_bar"] = static () =>
            LanguageManager.Get("xp_bar_msg", $"{IntX.GuccifyMe(Inventory.XP)}/{IntX.GuccifyMe(Statistics.XpRequired)}"),
        ["cs_shield_up"] = static () => LanguageManager.Get("cs_shield_up_info", 2),
        ["bingo_star"] = static () => Get("bingo_star_info_" + UserData.Events.BingoPosfix),
    };

    /// <summary>
    /// For texts that take no values; an entry with figures to fill in calls LanguageManager.Get
    /// with them directly.
    /// </summary>
    static string Get(string key) => LanguageManager.Get(key);

    /// <summary>Lists only the bonuses above zero.</summary>
    internal static string Bonuses(params ReadOnlySpan<(string key, float factor)> bonuses)
    {
        // Each accepted bonus brings its own leading line break, so if this is still empty after
        // the loop, none was accepted.
        var lines = "";
        // The factors are multipliers, and only those above 1 pass: of 1, 2 and 0.5 just the
        // second is listed, as "2x". The lines keep the order of the arguments, and a figure shows
        // at most one decimal.
        foreach (var (key, factor) in bonuses)
            if (factor > 1)
                lines += "\n" + LanguageManager.Get("kit_fact", Get(key), $"{factor.ToString("0.#", Core.Numerals)}x");
        // Without bonuses the result is empty, so a caller can append it unchecked and gets no
        // stray heading. Otherwise a blank line sets the block apart from the text before it.
        return lines.Length == 0 ? "" : "\n\n" + LanguageManager.Get("kit_fact", Get("quest_bundle_icon"), lines);
    }
}
