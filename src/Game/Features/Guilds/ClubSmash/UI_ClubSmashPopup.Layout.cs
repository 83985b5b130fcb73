/*
 * Builds the event's main screen and the pieces used on it. Build fills the fields of
 * UI_ClubSmashPopup with the nodes of both pages at once, city and lair sharing one stage, and the
 * other half of the class switches them by tab and fills them with data. RivalStrip shows the
 * guilds of the group in order of place. UI_ClubSmashPopup_LocationWidget shows a location's
 * shields and remembers the last count to animate changes; the log screen uses it as well. Both
 * are built once and then updated through Show or Refresh.
 */
using Game.Guild;

namespace Game.ClubSmash;

public sealed partial class UI_ClubSmashPopup
{
    const float StageHeight = 690;

    UI_TabHelper tabs = null!,
        bossTabs = null!;
    Node city = null!,
        lair = null!;
    UI_ClubSmashPopup_LocationWidget[] locations = [];
    BossFigure boss = null!;
    Label day = null!,
        damage = null!;
    Pill tickets = null!,
        bossTickets = null!;
    PrizeTrack ownTrack = null!,
        guildTrack = null!;
    RivalStrip rivals = null!;
    Listing<RankRow> list = null!;
    ItemDrop dailyTicket = null!;
    Label nextQuests = null!;
    ButtonHelper fight = null!,
        quests = null!,
        perks = null!,
        shop = null!;

    [Layout("UI/ClubSmashPopup")]
    static Node Build(UI_ClubSmashPopup s)
    {
        // Two columns and two rows: i % 2 gives x of -132 or 132, and i / 2 gives y of 348 or 134.
        // A tap opens the log for that location.
        s.locations =
        [
            .. Enum.GetValues<ClubSmashLocation>()
                .Select(
                    static (at, i) =>
                        UI_ClubSmashPopup_LocationWidget
                            .Build(at, 250, 200, () => SmashLooks.Open<UI_ClubSmashLogsScreen>(logs => logs.Location = at))
                            .At(i % 2 * 264 - 132, 348 - i / 2 * 214)
                ),
        ];
        s.city = new Node("city", [.. s.locations.Select(static location => location.Node)]);
        var damageSign = Kit.Icon(Kit.Atlas, SmashLooks.Damage, 52).At(-228, 0);
        s.lair = new Node(
            "lair",
            s.boss = Kit.BossFigure(270).At(0, 160),
            Kit.Plate("pill", 500, 48)
                .Named("guild damage")
                .Holding(damageSign, (s.damage = Kit.Loud("", Token.Heading, 430).Golden()).At(16, 1))
                .Explained("smash_boss_dmg_tooltip", damageSign)
                .At(0, 130),
            s.bossTabs = Kit.Tabs(500, s.OnBossTab, new("smash_today"), new("smash_latest")).Named("boss tabs").At(0, 62)
        );
        s.bossTabs.Node.Active = !Smash.IsLastEventDay; // the boss has gone, and the list shows the whole event
        // Whether this is the last day is read once here, for the doubled icon as for the boss
        // tabs above. The texts are filled again by Refresh.
        var stage = new Node(
            "stage",
            s.city,
            s.lair,
            Kit.Across(
                    Token.S8,
                    Smash.IsLastEventDay
                        ? Kit.Icon(Kit.Atlas, SmashLooks.OwnPoints, 36).Explained(SmashLooks.DoublePoints).Named("doubled").Node
                        : null,
                    s.day = Kit.Loud("", Token.Body, 460).Golden().Named("day")
                )
                .On("tag", padding: Token.S8)
                .At(0, 484),
            s.quests = Key("tray_quests", "smash_quests", s.OnQuests, -1, 0),
            s.perks = Key("clubsmash_perk_icon", "smash_perks", static () => SmashLooks.Open<UI_ClubSmashPerkScreen>(), -1, 1),
            Key("dragon_book", "smash_log", static () => SmashLooks.Open<UI_ClubSmashLogsScreen>(), -1, 2),
            s.shop = Key("menu_market_icon", "smash_shop", static () => SmashLooks.Open<UI_ClubSmashShop>(), -1, 3),
            Key(
                "friends_big",
                "smash_members",
                () => SmashLooks.Open<UI_ClubSmashClubRankings>(r => r.FirstTab = s.tabs.IndexSelected),
                1,
                0
            ),
            Key("lb_ranking_icon", "smash_guilds", s.OnGuilds, 1, 1),
            Key("chest_gold", "kit_rewards", s.OnRewards, 1, 2)
        );
        // Both start hidden on the quests button. ShowQuests puts the countdown in place of the
        // button's text, and OnQuests fills the ticket picture before it is claimed on the last
        // day.
        s.quests.Face.Holding(s.dailyTicket = Kit.Item(64).Off(), s.nextQuests = Kit.Loud("", Token.Caption, 116).At(0, -48).Off());
        (s.ownTrack, s.guildTrack) = (
            Kit.PrizeTrack(SmashLooks.OwnPoints, explains: "LocalSmashPoints"),
            Kit.PrizeTrack(SmashLooks.GuildPoints, explains: "ClubSmashPoints")
        );
        // A claim names just the track and no single step, because CollectMilestones is given
        // nothing but isLocal.
        s.ownTrack.ClaimsAll = s.guildTrack.ClaimsAll = true;
        // The timer gets a lambda and not a value, as the page can change and s.tabs is assigned
        // further down in this same initializer. IsRaidPage cannot be read before that.
        return Kit.StageScreen(
            s,
            new Page(SmashLooks.City, "club_smash_title")
            {
                Help = () => SmashLooks.Help(s),
                // Each boss stays for a day.
                Timer = Kit.Countdown(() => s.IsRaidPage ? UserData.WeeklyTime : UserData.TimeStamps.RefreshTime),
                Balances =
                [
                    s.tickets = Kit.Balance(Currency.SmashTickets, s.LaunchTicketsPopup),
                    s.bossTickets = Kit.Balance(Currency.SmashBossTickets),
                ],
                Actions = [s.fight = Kit.Button("smash_raid", s.OnFightClicked, width: 420).Named("raid")],
                Tabs = s.tabs = Kit.Tabs(s.TabClicked, "cs_info_rival_clubs_title", "clubsmash_daily_boss").Named("pages"),
                Swipes = true,
            },
            stage,
            StageHeight,
            s.ownTrack,
            s.guildTrack,
            s.rivals = RivalStrip.Build(static () => SmashLooks.Open<UI_ClubSmashLeaderboad>(board => board.IsLocal = true)),
            s.list = Kit.ListOf(Kit.RankCell(SmashLooks.Damage)).WhenEmpty("smash_no_attacks")
        );

        // Places a button at the edge of the stage: side -1 is left and 1 right, and rows 0 to 3
        // lie at heights 420, 310, 200 and 90.
        static ButtonHelper Key(string icon, string text, Action open, int side, int row) =>
            Kit.Key(icon, open, text, size: 76).Named(text).At(side * 312, 420 - row * 110);
    }
}

/// <summary>The guild and its rivals side by side, the best first.</summary>
sealed class RivalStrip : Component
{
    /// <summary>
    /// The largest size for a guild's name. Show makes it smaller for long words.
    /// </summary>
    const int NameSize = 19;

    /// <summary>
    /// Index 0 is the first place. Show matches the guilds to the cards by index, so they must come
    /// sorted.
    /// </summary>
    readonly List<(Sprite Card, UI_GuildWidget_Emblem Emblem, Label Name, Label Points)> cards = [];

    public static RivalStrip Build(Action tapped)
    {
        const float width = 136,
            height = 224;
        var strip = new RivalStrip();
        var row = Kit.Across(Token.S8).Named("rivals");
        // The limit is included because the own guild has a card beside its rivals.
        for (var place = 0; place <= SmashRules.Rivals; place++)
        {
            var (card, emblem) = (Kit.Card(width, height), UI_GuildWidget_Emblem.Build(88));
            var (name, points) = (Kit.Paragraph("", width - 12, 60, NameSize), Kit.Loud("", Token.Body, 80));
            card.Holding(
                emblem.At(0, 54),
                Kit.Badge($"{place + 1}", place == 0 ? "amber" : "teal").At(-46, 90),
                name.At(0, -20),
                Kit.Plate("pill", width - 16, 40)
                    .At(0, -74)
                    .Holding(Kit.Icon(Kit.Atlas, SmashLooks.GuildPoints, 32).At(-42, 0), points.At(14, 1))
            );
            // Bare wraps the card in a node that takes the tap. Show switches that parent, so an
            // unused card leaves no empty place that can be tapped.
            row.Holding(Kit.Bare(card, width, height, tapped).Named("rival"));
            strip.cards.Add((card, emblem, name, points));
        }
        return row.Node.Add(strip);
    }

    /// <summary>
    /// The list must contain own, as ShowRivals sees to, or no card turns gold.
    /// </summary>
    public void Show(IReadOnlyList<SmashRival> guilds, SmashRival own)
    {
        foreach (var (i, (card, emblem, name, points)) in cards.Index())
        {
            // Assigns and tests in one step: cards beyond the number of guilds are hidden and
            // skipped, so guilds[i] below stays in range.
            if (!(card.Node.Parent!.Active = i < guilds.Count))
                continue;
            card.Name = guilds[i] == own ? "card_gold" : "card";
            emblem.RefreshVisuals(guilds[i].Settings());
            // The longest word decides, in whole numbers: up to 10 letters keep size 19, and 12
            // letters give 190 / 12 = 15.
            name.FontSize = Math.Min(NameSize, 190 / guilds[i].Name.Split(' ').Max(static word => word.Length)); // no word breaks
            (name.Text, points.Text) = (Label.Escape(guilds[i].Name), Kit.Amount(guilds[i].SmashPoints));
        }
    }
}

/// <summary>One of the guild's four locations with its shields. Without any it burns.</summary>
sealed class UI_ClubSmashPopup_LocationWidget : Component
{
    readonly Sprite[] shields = new Sprite[SmashRules.MAX_SHIELDS];
    ClubSmashLocation location;
    Sprite picture = null!;
    Node fire = null!;
    /// <summary>
    /// The shield count at the last Refresh, or null before the first one. Thanks to the null,
    /// nothing jumps when the screen opens.
    /// </summary>
    int? shown;

    public static UI_ClubSmashPopup_LocationWidget Build(ClubSmashLocation location, float width, float height, Action tapped)
    {
        var w = new UI_ClubSmashPopup_LocationWidget { location = location };
        var card = SmashLooks.Postcard(out w.picture, width, height);
        w.picture.Name = SmashLooks.Picture(location);
        var embers = Kit.Ambience(SmashLooks.Boss, width * 0.8f, height * 0.5f);
        embers.Rate = 14;
        // Pivoted at its bottom edge and placed 10 above the card's, so the glow rises from the
        // foot of the picture.
        var glow = Kit.Part("fade_up")
            .Sized(width - 20, height * 0.7f)
            .Pivoted(0.5f, 0)
            .At(0, 10 - height / 2)
            .Tinted(Token.Bad.WithAlpha(0.85f));
        w.fire = new Node("fire", glow, embers.At(0, -height / 6));
        // Shields shrink with narrow tiles: a width of 250 gives the full 60, and the log's 168
        // gives 52.5.
        var size = Math.Min(60, width / 3.2f);
        // Spread around the middle: at size 60 the first two lie at x of -27.6 and 27.6. In a tile
        // 200 high they are at y of 43.2 - 100 = -56.8.
        for (var i = 0; i < w.shields.Length; i++)
            w.shields[i] = Kit.Icon(Kit.Atlas, "shield_smash_icon_on2", size).At((i - 0.5f) * size * 0.92f, size * 0.72f - height / 2);
        // The wide tiles of the city take the large title, the narrow ones of the log the small
        // one.
        var title = Kit.Loud(SmashLooks.Name(location), width > 200 ? Token.Heading : Token.Caption, width - 30).At(0, height / 2 - 32);
        var face = Kit.Plate("shadow", width, height).Holding([card, w.fire, title, .. w.shields.Select(static shield => shield.Node)]);
        return Kit.Bare(face, width, height, tapped).Named("location").Node.Add(w);
    }

    public void Refresh()
    {
        var count = Smash.GetShieldStatus(location);
        foreach (var (i, shield) in shields.Index())
        {
            shield.Name = i < count ? "shield_smash_icon_on2" : "shield_smash_icon_off";
            shield.Alpha = i < count ? 1 : 0.55f;
            // True just for shields whose state has flipped. From 2 to 1, index 1 was lit and no
            // longer is, so it jumps, while index 0 stays still.
            if (shown is { } before && i < count != i < before)
                Core.PunchMe(shield, 0.6f, 0.5f);
        }
        fire.Active = count == 0;
        picture.Colour = count == 0 ? new(1, 0.62f, 0.55f) : Colour.White;
        // Stored after the loop, which still needs the former count.
        shown = count;
    }

    /// <summary>The chosen one stands out, and the others step back. Null: none is chosen.</summary>
    public void ToggleSelection(bool? on) =>
        Node.ScaleTo(
                on switch
                {
                    true => 1.06f,
                    false => 0.84f,
                    _ => 1,
                },
                0.15f
            )
            .RealTime();
}
