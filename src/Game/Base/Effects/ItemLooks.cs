/*
 * Decides how a reward's icon is drawn: which sprite, which colours for the amount and its shadow,
 * which rarity lies below, and how the amount is written. Callers hand a reward's key to Find,
 * which first answers the cases that follow a rule (fighters, weapons, the present bingo, bare
 * picture names) and otherwise reads the table. Null means that there is no look for the key. The
 * looks are immutable records shared by all callers, so a variant is made as a copy with "with".
 * The colours, the shared looks and the table are static fields that build on one another, and
 * their order in the class matters.
 */
using static Rules.Enums.Currency;

namespace Game;

/// <summary>How an amount is written.</summary>
enum AmountText
{
    /// <summary>
    /// The zero value of the enum, yet not what a look gets when it names no text: the default in
    /// ItemLook is Full.
    /// </summary>
    Short,
    Full,
    /// <summary>
    /// Each row that chooses this (gold, ooze and Silver) also names a Micro sprite.
    /// </summary>
    ShortUnlessMicro,
}

/// <summary>How a reward looks on its icon.</summary>
/// <param name="Sprite">A name that ends in "_" gets the word of the present bingo.</param>
/// <param name="Shadow">Below the amount.</param>
/// <param name="Ground">The rarity whose colour lies below it.</param>
/// <param name="Zero">The amount is shown even when it is zero.</param>
sealed record ItemLook(
    string Sprite,
    Colour Colour,
    Colour Shadow,
    string Ground = "common",
    AmountText Text = AmountText.Full,
    bool Zero = false
)
{
    /// <summary>
    /// A full sprite name of its own, null when the row gives none. It can end in "_" just like
    /// Sprite, as the rows of BingoSoft and BingoHard show. Copies made by OfThisBingo keep it,
    /// since they replace only the two colours.
    /// </summary>
    public string? Micro { get; init; }
    /// <summary>
    /// Null when the row gives none. The name can't be derived from Sprite, so it must be spelled
    /// out: CurrencyBox goes from "currency_box_icon_mid" to "currency_box_icon", FantasyHard from
    /// "fantasyHard_small" to "fantasyHard_big".
    /// </summary>
    public string? Biggie { get; init; }

    /// <summary>The prefix of the amount, for points.</summary>
    public string Prefix { get; init; } = "";

    /// <summary>One use takes several of them, so the icon shows how many the player has of these.</summary>
    public bool IsShard { get; init; }
}

/// <summary>One row for each reward. A new kind of reward needs nothing but its row here and its text.</summary>
static class ItemLooks
{
    /// <summary>
    /// Static fields are set in the order in which they are written, so the colours must stay above
    /// the looks and the table. A look that read a colour declared further down would get clear
    /// black, without any error. Note that white is the font palette's F5F2FF, slightly violet;
    /// rows that want pure white say Colour.White.
    /// </summary>
    static readonly Colour white = Font(ColorType.White),
        yellow = Font(ColorType.Yellow),
        red = Font(ColorType.Red),
        blue = Font(ColorType.Blue),
        purple = Font(ColorType.Purple),
        green = Font(ColorType.Green);
    /// <summary>
    /// These colour amounts, not shadows; the one shadow that draws on them is that of PokerChips,
    /// which lies halfway between paleRed and fullRed.
    /// </summary>
    static readonly Colour paleYellow = Pale(ColorType.Yellow),
        paleBlue = Pale(ColorType.Blue),
        palePurple = Pale(ColorType.Purple),
        paleRed = Pale(ColorType.Red),
        paleGreen = Pale(ColorType.Green),
        paleWhite = Pale(ColorType.White);
    /// <summary>
    /// Used for shadows, where the stronger tone sets off a lighter amount. The bright yellow and
    /// white are needed in one place each and are fetched there through Bright.
    /// </summary>
    static readonly Colour brightRed = Bright(ColorType.Red),
        brightPurple = Bright(ColorType.Purple);
    /// <summary>
    /// Dark, greyish tones, used for shadows only.
    /// </summary>
    static readonly Colour idleRed = Idle(ColorType.Red),
        idleBlue = Idle(ColorType.Blue),
        idlePurple = Idle(ColorType.Purple),
        idleGreen = Idle(ColorType.Green),
        idleWhite = Idle(ColorType.White);
    /// <summary>
    /// deepWhite is no white but a greyish lavender: 85829F brightened by 1.1 gives about (0.57,
    /// 0.56, 0.69). The other two are pure colours outside the palette, so a change to the faction
    /// colours leaves them as they are.
    /// </summary>
    static readonly Colour deepWhite = ColorList.GetSecondaryColor(ColorType.White),
        fullRed = new(1, 0, 0),
        fullCyan = new(0, 1, 1);

    public static readonly ItemLook Unknown = new("recruit_bt_icon", white, Token.Ink, Text: AmountText.Short);

    /// <summary>Fighters show their face.</summary>
    public static readonly ItemLook OfHero = new("", white, Token.Ink);

    /// <summary>Weapons keep the picture that their screen has given them.</summary>
    static readonly ItemLook weapon = new("", white, idleWhite, Text: AmountText.Short);

    /// <summary>
    /// One object for three keys, so that gold looks the same as currency, in millions and as a
    /// battle statistic. It must be declared above the table: below it, the three rows would hold
    /// null and Find would report no look for gold.
    /// </summary>
    static readonly ItemLook gold = new("new_coin", ColorList.GoldFontColor, red, "fine", AmountText.ShortUnlessMicro)
    {
        Micro = "mini_coin_24",
    };
    /// <summary>
    /// Shared by the currency and its battle statistic, and bound to stand above the table for the
    /// same reason as gold.
    /// </summary>
    static readonly ItemLook ooze = new("ooze_ball", new(1, 0.85f, 1), purple, "epic", AmountText.ShortUnlessMicro) { Micro = "ooze_tiny" };

    /// <summary>
    /// Keys are boxed enum values of several types, and strings. A boxed enum equals only the same
    /// value of the same type, so a Currency and a LocalPrize with equal numbers don't collide, but
    /// a plain int finds nothing. Strings must match in case. A key written twice raises no error:
    /// the later row silently replaces the earlier one. BingoSoft, BingoTicket and
    /// LocalPrize.BingoPoint must keep their rows, because Find reads these with the indexer, which
    /// throws when a key is missing.
    /// </summary>
    static readonly Dictionary<object, ItemLook> all = new()
    {
        [Gold] = gold,
        [GoldMillions] = gold,
        [TuningStats.Battle_RewardGold] = gold,
        [Ooze] = ooze,
        [TuningStats.Battle_RewardOoze] = ooze,
        [Gems] = new("new_gem", ColorList.GemFontColor, brightPurple, "legend") { Micro = "new_gem_tiny" },
        [Tickets] = new("icon_pizza", paleYellow, red, "fine") { Micro = "icon_pizza_tiny" },
        [XP] = new("icon_xp", paleBlue, new(0, 0.5f, 1), "rare", AmountText.Short),
        [Orbs] = new("orb_icon_big", yellow, red, "legend", AmountText.Short) { Micro = "orb_icon" },
        [SummonScrolls] = new("scroll_icon", green, idleGreen, "epic", AmountText.Short),
        [PokerChips] = new("pokerChip_icon", paleRed, Colour.Lerp(paleRed, fullRed, 0.5f), "rare", AmountText.Short),
        [FriendBucks] = new("crate_key", new(1, 0.9f, 0.83f), new(1, 0.01f, 0.71f), "fine") { Biggie = "donut_icon_big" },
        [VIP] = new("vip_icon", yellow, fullRed, "legend") { Prefix = "+" },
        [ShardsHeroBlue] = new("heroShards_1", paleBlue, idleBlue, "rare") { IsShard = true },
        [ShardsHeroPurple] = new("heroShards_2", palePurple, idlePurple, "epic") { IsShard = true },
        [ShardsArtifactBlue] = new("artifactShards_0", paleBlue, blue, "rare") { IsShard = true },
        [ShardsArtifactPurple] = new("artifactShards_1", palePurple, purple, "epic") { IsShard = true },
        [ShardsArtifactUltra] = new("artifactShards_2", paleYellow, brightRed, "legend") { IsShard = true },
        [ShardsMaterialBlue] = new("MaterialShards_0", paleBlue, blue, "rare", AmountText.Short) { IsShard = true },
        [HeroCard] = new("icon_HeroCardSpecial", yellow, red, "legend", AmountText.Short, true) { IsShard = true },
        [CurrencyBox] = new("currency_box_icon_mid", yellow, fullRed, "epic", AmountText.Short, true)
        {
            Biggie = "currency_box_icon",
            IsShard = true,
        },
        [CharmShards] = new("charms_shards_icon_big", yellow, brightRed, "epic", Zero: true)
        {
            Micro = "charms_shards_icon_mid",
            IsShard = true,
        },
        [ArenaTicket] = new("arena_ticket", white, deepWhite, "rare") { Micro = "arena_ticket_small" },
        [ArenaCoins] = new("tavern_coin_icon", paleYellow, red, "fine"),
        [ArtifactDust] = new("amulet_dust", ColorList.LightOrange, purple, "rare", AmountText.Short),
        [GuildCoins] = new("guild_coin", white, new(0.5f, 0.5f, 0.5f), "fine"),
        [GuildSoloKey] = new("guild_key", white, blue, "rare", AmountText.Short),
        [GuildKey] = new("guild_key_2", yellow, red, "legend"),
        [GuildShekels] = new("guild_store_coin", paleYellow, red, "fine"),
        [Relics] = new("relic_icon", paleYellow, red, "epic", AmountText.Short, true),
        [EventRockets] = new("rocket_icon", white, fullRed, "rare"),
        [EventDiceDust] = new("eggIcon", white, purple, "rare"),
        [EventHammers] = new("baseball_icon", yellow, idleRed, "rare", AmountText.Short),
        [TavernRolls] = new("vhs_icon", white, idleWhite, "rare", AmountText.Short),
        [MasteryScrollFaction] = new("MasteryScrollFaction", paleGreen, green, "epic", AmountText.Short, true),
        [MasteryScrollClass] = new("MasteryScrollClass", palePurple, purple, "epic", AmountText.Short, true),
        [TechnoCoins] = new("techno_disc_icon_big", white, purple, "rare"),
        [TechnoCrystal] = new("techno_icon_crystal", new(1, 0.8f, 1), new(1, 0, 1), "epic"),
        [TechnoTickets] = new("techno_icon_ticket", paleYellow, red, "rare") { Micro = "techno_icon_ticket_small" },
        [Silver] = new("plat_coin_big", white, fullCyan, "epic", AmountText.ShortUnlessMicro) { Micro = "plat_coin_small" },
        [Mutagens] = new("mutagens_icon", new(0.9f, 1, 0.4f), new(0, 1, 0), "epic", AmountText.Short, true)
        {
            Micro = "mutagens_icon_mini",
        },
        [SuperMutagens] = new("SuperMutagen", yellow, fullRed, "legend", Zero: true) { Micro = "SuperMutagen_mini" },
        [BingoSoft] = new("bingo_soft_", white, white, "rare", AmountText.Short, true) { Micro = "bingo_soft_mini_" },
        [BingoHard] = new("bingo_hard_", yellow, fullRed, "epic", Zero: true) { Micro = "bingo_hard_mini_" },
        [BingoTicket] = new("bingo_ticket_", white, white, "rare", Zero: true),
        [Candles] = new("ascension_coin", yellow, brightRed, "legend") { Micro = "ascension_coin_tiny" },
        [SlotsTickets] = new("slots_ticket_pokerchip", new(1, 0.91f, 0.67f), new(0.9f, 0, 1), "rare", AmountText.Short),
        [CharmSpins] = new("charms_spin_icon", new(1, 0.95f, 0.75f), new(1, 0.22f, 0.41f), "epic", AmountText.Short, true)
        {
            Micro = "charm_spin_tiny",
        },
        [SmashTickets] = new("clubsmash_local_ticket", new(1, 0.84f, 0.6f), new(1, 0.19f, 0.05f), "rare", AmountText.Short)
        {
            Micro = "clubsmash_local_ticket_small",
        },
        [SmashBossTickets] = new("boss_ticket", new(1, 0.76f, 0.85f), new(1, 0, 0.73f), "epic", AmountText.Short),
        [FantasyTickets] = new("fantasyTicket", white, new(0, 0.61f, 1), "rare", AmountText.Short, true),
        [FantasyHard] = new("fantasyHard_small", yellow, fullRed, "epic", AmountText.Short, true)
        {
            Biggie = "fantasyHard_big",
            Micro = "fantasyHard_tiny",
        },
        [FantasySoft] = new("fantasySoft_small", Colour.Lerp(red, Colour.White, 0.6f), fullRed, "rare", AmountText.Short, true)
        {
            Biggie = "fantasySoft_big",
            Micro = "fantasySoft_tiny",
        },

        [UserDataType.DragonsData] = new("artifact_", white, Token.Ink, "rare", AmountText.Short),
        [UserDataType.ZoneDrops] = new("zone_token_", white, fullCyan, "fine", AmountText.Short, true),
        [UserDataType.PendantsData] = new("pendant_", white, fullCyan, "epic", AmountText.Short),
        [UserDataType.Materials] = new("material_", white, fullCyan, "common", AmountText.Short),
        [StatisticsType.EventMonopoly] = new("star_new2", yellow, fullRed, "legend"),
        ["event_bounty"] = new("bounties_star_small", yellow, Token.Ink, "legend", AmountText.Short, true),
        ["SummonPoints"] = new("summonPoints", green, Token.Ink, "fine"),
        ["OrbPoints"] = new("orbPoints", red, Token.Ink, "rare"),
        ["Achievement"] = new("controller_trophy_icon", white, Token.Ink, "legend"),
        ["CarSmash"] = new("car_smash_icon", red, Token.Ink, "rare"),
        [StatisticsType.ClubSmashPoints] = new("clubsmash_points_local_small", blue, Token.Ink, "rare"),
        ["smashpoint"] = new("clubsmash_points_local_small", blue, Token.Ink, "rare"),
        ["baseball_icon"] = new("baseball_icon", yellow, idleRed, "rare", AmountText.Short),

        [LocalPrize.DailyQuestPoints] = new("events_icon", paleBlue, idleBlue, "rare", AmountText.Short),
        [LocalPrize.WeeklyQuestPoints] = new("events_icon2", palePurple, idlePurple, "epic", AmountText.Short),
        [LocalPrize.AchievementPoints] = new("controller_trophy_icon", paleYellow, idleWhite, "legend", AmountText.Short),
        [LocalPrize.BingoPoint] = new("bingo_star_", paleWhite, Bright(ColorType.White), "legend"),
        [LocalPrize.SlotsPoints] = new("slots_points_cherry", new(1, 0.67f, 0.41f), fullRed, "rare", AmountText.Short),
        [LocalPrize.CS_ClubSmashRefreshies] = new("clubSmash_retry", new(1, 0.7304f, 0.5039f), brightRed, "rare", AmountText.Short),
        [LocalPrize.MutagenBall_D] = new("mutagen_ball_D", Colour.White, Token.Of(Style.Leaf), "fine"),
        [LocalPrize.MutagenBall_C] = new("mutagen_ball_C", Colour.White, Token.Of(Style.Blue), "rare"),
        [LocalPrize.MutagenBall_B] = new("mutagen_ball_B", Colour.White, Token.Of(Style.Purple), "epic"),
        [LocalPrize.MutagenBall_A] = new("mutagen_ball_A", Colour.White, Token.Of(Style.Amber), "legend"),
        [LocalPrize.MutagenBall_S] = new("mutagen_ball_S", Colour.White, Token.Of(Style.Vermilion), "legend"),
        [LocalPrize.CharmAchPoints] = new("charm_vip", Colour.White, new(1, 0, 0.45f), "epic", AmountText.Short) { Prefix = "+" },
        [LocalPrize.FantasyBox] = new("fantasy_box_icon", yellow, fullRed, "epic", AmountText.Short, true),
        [LocalPrize.FantasyPerkPoints] = new("fantasy_perk_points_icon", yellow, fullRed, "epic", AmountText.Short, true),
        [LocalPrize.FantasyFinalPoints] = new("fantasy_medal_flag_icon", new(1, 0.93f, 0.68f), fullRed, "legend", AmountText.Short, true),
    };

    /// <summary>
    /// The order of the cases counts. Null goes first because a dictionary throws on a null key. A
    /// string with a row keeps it even if the atlas has such a picture: "baseball_icon" gets its
    /// idleRed shadow, not the Ink of Unknown. A string with neither gives null, as does a weapon
    /// outside the range, whose bounds follow the order of WeaponType. Bingo looks depend on the
    /// bingo at the time of the call, so don't keep them: BingoSoft is paleBlue on fullCyan in
    /// bingo 1, while a number without a case leaves the row's own colours.
    /// </summary>
    public static ItemLook? Find(object? type) =>
        type switch
        {
            null => null,
            HeroName => OfHero,
            >= WeaponType.Nunchucks and <= WeaponType.Haladie => weapon,
            BingoSoft or BingoTicket or LocalPrize.BingoPoint => OfThisBingo(type, all[type]),
            string picture when !all.ContainsKey(type) && Pictures.Exists(Kit.Atlas, picture) => Unknown with
            {
                Sprite = picture,
                Colour = yellow,
            },
            _ => all.GetValueOrDefault(type),
        };

    /// <summary>Each bingo has its own colours.</summary>
    static ItemLook OfThisBingo(object type, ItemLook look) =>
        (type, (int)UserData.Events.CurrentBingo) switch
        {
            (BingoSoft, 0) => look with { Colour = yellow, Shadow = fullRed },
            (BingoSoft, 1) => look with { Colour = paleBlue, Shadow = fullCyan },
            (BingoSoft, 2) => look with { Colour = white, Shadow = fullCyan },
            (BingoSoft, 3) => look with { Colour = Colour.Lerp(red, yellow, 0.5f), Shadow = fullRed },
            (BingoTicket, 0 or 3) => look with { Colour = new(1, 0.91f, 0.7f), Shadow = red },
            (BingoTicket, 1) => look with { Colour = paleWhite, Shadow = brightRed },
            (BingoTicket, 2) => look with { Colour = new(1, 0.82f, 0.76f), Shadow = new(1, 0, 0.83f) },
            (LocalPrize.BingoPoint, 0) => look with { Colour = paleYellow, Shadow = Bright(ColorType.Yellow) },
            (LocalPrize.BingoPoint, 1) => look with { Colour = paleRed, Shadow = brightRed },
            _ => look,
        };

    /// <summary>
    /// Like its three siblings it returns an opaque colour, and a type without a place in the
    /// palette comes out as red.
    /// </summary>
    static Colour Font(ColorType type) => ColorList.GetFontColor(type);

    /// <summary>
    /// Halfway from the font colour to white: yellow FFE365 becomes about FFF1B2.
    /// </summary>
    static Colour Pale(ColorType type) => ColorList.GetWashedColor(type);

    /// <summary>
    /// Also called after start-up, by OfThisBingo for the points of bingo 0; ColorList keeps the
    /// parsed colour, so this costs only a lookup.
    /// </summary>
    static Colour Bright(ColorType type) => ColorList.GetHighlightColor(type);

    /// <summary>
    /// Still dark after the brightening by 1.1 in ColorList: red 4E3636 comes to about (0.34, 0.23,
    /// 0.23).
    /// </summary>
    static Colour Idle(ColorType type) => ColorList.GetIdleColor(type);
}
