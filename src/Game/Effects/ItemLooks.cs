/*
 * Maps each kind of reward to the sprite, colours and amount format of its icon. The table's keys
 * are plain objects, so members of several enumerations and bare strings can stand side by side.
 * Find is the way in: it returns the row for a key, or null when there is none, and leaves the
 * fallback to its caller. The static fields build on one another from top to bottom: colours
 * first, then the shared rows, then the table.
 */
using static Rules.Enums;
using static Rules.Enums.Currency;

namespace Game;

/// <summary>How an amount is written.</summary>
enum AmountText { Short, Full, ShortUnlessMicro }

/// <summary>How a reward looks on its icon.</summary>
/// <param name="Sprite">A name that ends in "_" gets the word of the present bingo.</param>
/// <param name="Ground">The rarity whose colour lies below it.</param>
/// <param name="Zero">The amount is shown at nothing too.</param>
sealed record ItemLook(string Sprite, Colour Colour, string Ground = "common", AmountText Text = AmountText.Full, bool Zero = false)
{
    /// <summary>
    /// A second sprite name, null unless the row sets it: Gems has "new_gem_tiny", PokerChips has
    /// none. Code that uses it must be ready for null.
    /// </summary>
    public string? Micro { get; init; }
    /// <summary>
    /// Independent of Micro: FriendBucks sets only this one, FantasyHard sets both, and most rows
    /// leave it null.
    /// </summary>
    public string? Biggie { get; init; }

    /// <summary>Begins the amount of things that are points and not possessions.</summary>
    public string Prefix { get; init; } = "";

    /// <summary>So many of them are used up at once: the icon shows how far the player is.</summary>
    public bool IsShard { get; init; }
}

/// <summary>One row for each reward. A new kind of reward needs nothing but its row here and its text.</summary>
static class ItemLooks
{
    /// <summary>
    /// Static fields are initialised in the order they are written, so the colours must stay above
    /// the rows that use them. A row placed higher would take over a colour that is not set yet,
    /// without any error.
    /// </summary>
    static readonly Colour white = ColorList.GetFontColor(ColorType.White), yellow = ColorList.GetFontColor(ColorType.Yellow);
    /// <summary>
    /// The washed colours come from the same ColorType members as the full ones, so yellow and
    /// paleYellow are two tones of one entry and not interchangeable in a row.
    /// </summary>
    static readonly Colour paleYellow = ColorList.GetWashedColor(ColorType.Yellow), paleBlue = ColorList.GetWashedColor(ColorType.Blue);
    /// <summary>
    /// These three have no full-tone partner here; rows that need full green or red ask ColorList
    /// directly.
    /// </summary>
    static readonly Colour palePurple = ColorList.GetWashedColor(ColorType.Purple), paleRed = ColorList.GetWashedColor(ColorType.Red), paleGreen = ColorList.GetWashedColor(ColorType.Green);

    /// <summary>
    /// This row is not in the table, so Find never returns it; a caller that wants a picture for an
    /// unknown kind has to fall back on it itself. Naming the Text argument skips Ground, which
    /// stays "common".
    /// </summary>
    public static readonly ItemLook Unknown = new("recruit_bt_icon", white, Text: AmountText.Short);

    /// <summary>
    /// One object serves three keys: Gold, GoldMillions and the battle's gold reward. A change here
    /// reaches all of them. It must stand above the table, which would otherwise store null for
    /// those keys.
    /// </summary>
    static readonly ItemLook gold = new("new_coin", ColorList.GoldFontColor, "fine", AmountText.ShortUnlessMicro) { Micro = "mini_coin_24" };
    /// <summary>
    /// Shared in the same way by the currency and the battle's ooze reward.
    /// </summary>
    static readonly ItemLook ooze = new("ooze_ball", new(1, 0.85f, 1), "epic", AmountText.ShortUnlessMicro) { Micro = "ooze_tiny" };

    /// <summary>
    /// A key matches only by type and value together: members of two enumerations with the same
    /// number are different keys, and strings must match in case. The index form lets a later row
    /// with the same key silently replace the earlier one, where Add would throw, so look for the
    /// key before adding a row. The bare true at the end of some rows is Zero, the fifth argument;
    /// rows that write "Zero: true" skip Text and keep Full. Sprites ending in "_" are stored
    /// unfinished, and nothing in the table completes them.
    /// </summary>
    static readonly Dictionary<object, ItemLook> all = new()
    {
        [Gold] = gold, [GoldMillions] = gold, [TuningStats.Battle_RewardGold] = gold,
        [Ooze] = ooze, [TuningStats.Battle_RewardOoze] = ooze,
        [Gems] = new("new_gem", ColorList.GemFontColor, "legend") { Micro = "new_gem_tiny" },
        [Tickets] = new("icon_pizza", paleYellow, "fine") { Micro = "icon_pizza_tiny" },
        [XP] = new("icon_xp", paleBlue, "rare", AmountText.Short),
        [Orbs] = new("orb_icon_big", yellow, "legend", AmountText.Short) { Micro = "orb_icon" },
        [SummonScrolls] = new("scroll_icon", ColorList.GetFontColor(ColorType.Green), "epic", AmountText.Short),
        [PokerChips] = new("pokerChip_icon", paleRed, "rare", AmountText.Short),
        [FriendBucks] = new("crate_key", new(1, 0.9f, 0.83f), "fine") { Biggie = "donut_icon_big" },
        [VIP] = new("vip_icon", yellow, "legend") { Prefix = "+" },
        [ShardsHeroBlue] = new("heroShards_1", paleBlue, "rare") { IsShard = true },
        [ShardsHeroPurple] = new("heroShards_2", palePurple, "epic") { IsShard = true },
        [ShardsArtifactBlue] = new("artifactShards_0", paleBlue, "rare") { IsShard = true },
        [ShardsArtifactPurple] = new("artifactShards_1", palePurple, "epic") { IsShard = true },
        [ShardsArtifactUltra] = new("artifactShards_2", paleYellow, "legend") { IsShard = true },
        [ShardsMaterialBlue] = new("MaterialShards_0", paleBlue, "rare", AmountText.Short) { IsShard = true },
        [HeroCard] = new("icon_HeroCardSpecial", yellow, "legend", AmountText.Short, true) { IsShard = true },
        [CurrencyBox] = new("currency_box_icon_mid", yellow, "epic", AmountText.Short, true) { Biggie = "currency_box_icon", IsShard = true },
        [CharmShards] = new("charms_shards_icon_big", yellow, "epic", Zero: true) { Micro = "charms_shards_icon_mid", IsShard = true },
        [ArenaTicket] = new("arena_ticket", white, "rare") { Micro = "arena_ticket_small" },
        [ArenaCoins] = new("tavern_coin_icon", paleYellow, "fine"),
        [ArtifactDust] = new("amulet_dust", ColorList.LightOrange, "rare", AmountText.Short),
        [GuildCoins] = new("guild_coin", white, "fine"),
        [GuildSoloKey] = new("guild_key", white, "rare", AmountText.Short),
        [GuildKey] = new("guild_key_2", yellow, "legend"),
        [GuildShekels] = new("guild_store_coin", paleYellow, "fine"),
        [Relics] = new("relic_icon", paleYellow, "epic", AmountText.Short, true),
        [EventRockets] = new("rocket_icon", white, "rare"),
        [EventDiceDust] = new("eggIcon", white, "rare"),
        [EventHammers] = new("baseball_icon", yellow, "rare", AmountText.Short),
        [TavernRolls] = new("vhs_icon", white, "rare", AmountText.Short),
        [MasteryScrollFaction] = new("MasteryScrollFaction", paleGreen, "epic", AmountText.Short, true),
        [MasteryScrollClass] = new("MasteryScrollClass", palePurple, "epic", AmountText.Short, true),
        [TechnoCoins] = new("techno_disc_icon_big", white, "rare"),
        [TechnoCrystal] = new("techno_icon_crystal", new(1, 0.8f, 1), "epic"),
        [TechnoTickets] = new("techno_icon_ticket", paleYellow, "rare") { Micro = "techno_icon_ticket_small" },
        [Silver] = new("plat_coin_big", white, "epic", AmountText.ShortUnlessMicro) { Micro = "plat_coin_small" },
        [Mutagens] = new("mutagens_icon", new(0.9f, 1, 0.4f), "epic", AmountText.Short, true) { Micro = "mutagens_icon_mini" },
        [SuperMutagens] = new("SuperMutagen", yellow, "legend", Zero: true) { Micro = "SuperMutagen_mini" },
        [BingoSoft] = new("bingo_soft_", paleYellow, "rare", AmountText.Short, true) { Micro = "bingo_soft_mini_" },
        [BingoHard] = new("bingo_hard_", yellow, "epic", Zero: true) { Micro = "bingo_hard_mini_" },
        [BingoTicket] = new("bingo_ticket_", new(1, 0.91f, 0.7f), "rare", Zero: true),
        [Candles] = new("ascension_coin", yellow, "legend") { Micro = "ascension_coin_tiny" },
        [SlotsTickets] = new("slots_ticket_pokerchip", new(1, 0.91f, 0.67f), "rare", AmountText.Short),
        [CharmSpins] = new("charms_spins_icon", new(1, 0.95f, 0.75f), "epic", AmountText.Short, true) { Micro = "charm_spin_tiny" },
        [SmashTickets] = new("clubsmash_local_ticket", new(1, 0.84f, 0.6f), "rare", AmountText.Short) { Micro = "clubsmash_local_ticket_small" },
        [SmashBossTickets] = new("boss_ticket", new(1, 0.76f, 0.85f), "epic", AmountText.Short),
        [FantasyTickets] = new("fantasyTicket", white, "rare", AmountText.Short, true),
        [FantasyHard] = new("fantasyHard_small", yellow, "epic", AmountText.Short, true) { Biggie = "fantasyHard_big", Micro = "fantasyHard_tiny" },
        [FantasySoft] = new("fantasySoft_small", Colour.Lerp(ColorList.GetFontColor(ColorType.Red), Colour.White, 0.6f), "rare", AmountText.Short, true) { Biggie = "fantasySoft_big", Micro = "fantasySoft_tiny" },

        [UserDataType.DragonsData] = new("artifact_", white, "rare", AmountText.Short),
        [UserDataType.ZoneDrops] = new("zone_token_", white, "fine", AmountText.Short, true),
        [UserDataType.Materials] = new("material_", white, "common", AmountText.Short),
        [StatisticsType.EventMonopoly] = new("star_new2", yellow, "legend"),
        ["event_bounty"] = new("bounties_star_small", yellow, "legend", AmountText.Short, true),
        ["SummonPoints"] = new("summonPoints", ColorList.GetFontColor(ColorType.Green), "fine"),
        ["OrbPoints"] = new("orbPoints", ColorList.GetFontColor(ColorType.Red), "rare"),
        ["Achievement"] = new("controller_trophy_icon", white, "legend"),
        ["CarSmash"] = new("car_smash_icon", ColorList.GetFontColor(ColorType.Red), "rare"),
        ["smashpoint"] = new("clubsmash_points_local_small", ColorList.GetFontColor(ColorType.Blue), "rare"),
        ["baseball_icon"] = new("baseball_icon", yellow, "rare", AmountText.Short),

        [LocalPrize.DailyQuestPoints] = new("events_icon", paleBlue, "rare", AmountText.Short),
        [LocalPrize.WeeklyQuestPoints] = new("events_icon2", palePurple, "epic", AmountText.Short),
        [LocalPrize.AchievementPoints] = new("controller_trophy_icon", paleYellow, "legend", AmountText.Short),
        [LocalPrize.BingoPoint] = new("bingo_star_", paleYellow, "legend"),
        [LocalPrize.SlotsPoints] = new("slots_points_cherry", new(1, 0.67f, 0.41f), "rare", AmountText.Short),
        [LocalPrize.CS_ClubSmashRefreshies] = new("clubSmash_retry", new(1, 0.7304f, 0.5039f), "rare", AmountText.Short),
        [LocalPrize.CharmAchPoints] = new("charm_vip", Colour.White, "epic", AmountText.Short) { Prefix = "+" },
        [LocalPrize.FantasyBox] = new("fantasy_box_icon", yellow, "epic", AmountText.Short, true),
        [LocalPrize.FantasyPerkPoints] = new("fantasy_perk_points_icon", yellow, "epic", AmountText.Short, true),
        [LocalPrize.FantasyFinalPoints] = new("fantasy_medal_flag_icon", new(1, 0.93f, 0.68f), "legend", AmountText.Short, true),
    };

    /// <summary>
    /// The null test is needed because a dictionary throws on a null key. A kind without a row
    /// gives null as well: "event_bounty" finds its row, "Event_Bounty" does not. Pass the
    /// enumeration member itself, since its number or its name as a string would not match.
    /// </summary>
    public static ItemLook? Find(object? type) => type is null ? null : all.GetValueOrDefault(type);
}
