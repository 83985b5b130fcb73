/*
 * Lists the guild event's raids and daily results, filtered by the Location property. A null
 * Location means the whole log, and a set one means that location's shield changes. The tabs and
 * the location tiles both go through Show, which stores the choice, rewinds the list and calls
 * Refresh. Refresh rebuilds tiles, status line and list from the Smash data, and also runs when
 * the guild data changes. Raids and day results go into one list of dated objects, and LogRow
 * tells them apart by type.
 */
using Game.Guild;

namespace Game.ClubSmash;

/// <summary>Who raided whom, the newest first: all of it with each day's result, or what changed the shields of one location.</summary>
public sealed class UI_ClubSmashLogsScreen : PopupHelper
{
    /// <summary>Without one, the whole log.</summary>
    public ClubSmashLocation? Location { get; set; }

    /// <summary>
    /// Held in the order of the enum's values. Refresh compares the index with (int)Location, so
    /// those values must run from 0 without gaps.
    /// </summary>
    UI_ClubSmashPopup_LocationWidget[] locations = [];
    UI_TabHelper tabs = null!;
    Label status = null!;
    Listing<LogRow> list = null!;

    [Layout("UI/ClubSmashLogsScreen")]
    static Node Build(UI_ClubSmashLogsScreen s)
    {
        // Four tiles stand in a row around the middle: i from 0 to 3 gives x of -270, -90, 90 and
        // 270.
        s.locations =
        [
            .. Enum.GetValues<ClubSmashLocation>()
                .Select((at, i) => UI_ClubSmashPopup_LocationWidget.Build(at, 168, 190, () => s.Choose(at)).At((i - 1.5f) * 180, 180)),
        ];
        return Kit.StageScreen(
            s,
            new Page(SmashLooks.Docks, "smash_log_title") { Tabs = s.tabs = Kit.Tabs(s.TabClicked, "smash_locations", "smash_log") },
            new Node(
                "city",
                [.. s.locations.Select(static one => one.Node), (s.status = Kit.Loud("", Token.Heading, 700).Named("status")).At(0, 50)]
            ),
            410,
            s.list = Kit.ListOf(LogRow.Build()).WhenEmpty("smash_no_logs")
        );
    }

    protected override void Setup()
    {
        Listen(Guilds.Changed, Refresh);
        // The caller may set Location before opening. The tab has to agree with it: 1 is the whole
        // log, 0 a single location.
        tabs.Show(Location is null ? 1 : 0);
        Refresh();
    }

    /// <summary>
    /// The locations tab needs some location to show, so it starts with the docks.
    /// </summary>
    void TabClicked(int tab) => Show(tab == 0 ? ClubSmashLocation.Docks : null);

    /// <summary>
    /// A tap on a tile while the whole log is showing also moves to the locations tab. Show comes
    /// last, so that the tapped location is the one that stands.
    /// </summary>
    void Choose(ClubSmashLocation location)
    {
        SoundManager.Tick();
        tabs.Show(0);
        Show(location);
    }

    void Show(ClubSmashLocation? location)
    {
        Location = location;
        list.Rewind();
        Refresh();
    }

    void Refresh()
    {
        foreach (var (i, widget) in locations.Index())
        {
            widget.Refresh();
            // Null puts all tiles at normal size for the whole log. Otherwise the chosen tile gets
            // true and the others false.
            widget.ToggleSelection(Location is null ? null : i == (int)Location);
        }
        // Zero when the player has no entry. A negative value is added in brackets after the
        // player's points on the whole log.
        var lost = Smash.Boards.SmashNegativePoints.GetValueOrDefault(Smash.Me);
        status.Text = Location is { } at
            ? Smash.GetShieldStatus(at) is > 0 and var shields
                ? $"{LanguageManager.Get("cs_shielded")} {shields}/{SmashRules.MAX_SHIELDS}"
                : LanguageManager.Get("smash_unshielded").In(Token.Bad)
            : $"{LanguageManager.Get("LocalSmashPoints")} {Kit.Amount(Smash.MySmashPoints).In(Token.Gold)}"
                + (lost < 0 ? $" ({lost})".In(Token.Bad) : "");

        // For one location, raids that left its shields alone have a null ShieldDelta and are
        // dropped. The whole log keeps them.
        var entries = Smash
            .Payload.RivalAttackLogs.Where(raid => Location is null || raid.Location == Location && raid.ShieldDelta is not null)
            .Select(static raid => (raid.Date, Entry: (object)raid));
        // Day results belong to the guild and not to a location, so they join just the whole log.
        // Each is dated at the end of its day: Day 0 lies one day after the event's start.
        if (Location is null && Smash.Data is { } data)
            entries = entries.Concat(
                Smash.DayResults.Select(result =>
                    (GuildRules.EventStart(data.WeekId, UserData.EventsDuration).AddDays(result.Day + 1), (object)result)
                )
            );
        // The sort is stable and then reversed, so entries with equal dates swap their order too.
        // A day result, added after the raids, therefore stands above a raid of the same moment.
        list.Show([.. entries.OrderBy(static one => one.Date).Reverse()], static (row, one) => row.Show(one.Date, one.Entry));
    }

    /// <summary>
    /// Key of the tooltip on a day's points. The row adds its numbers to it: MyPlace 2 on Day 1
    /// gives "*3*2", which splits into an empty part, place "3" and day "2".
    /// </summary>
    const string DailyTooltip = "cs_daily_position_tooltip";

    /// <param name="rest">"*place*day", both counted from 1.</param>
    [Explains(DailyTooltip)]
    static string GetDailyTooltipDescription(string rest) =>
        rest.Split('*') is [_, var place, var day] ? LanguageManager.Get("cs_daily_position_tooltip_text", place, day) : "";

    /// <summary>
    /// One row serves both kinds of entry. Build makes the parts for both, and Show switches off
    /// those that the entry at hand does not use.
    /// </summary>
    sealed class LogRow : Component
    {
        Sprite card = null!,
            medal = null!,
            shield = null!,
            ours = null!,
            theirs = null!;
        UI_AvatarWidget avatar = null!;
        Label title = null!,
            detail = null!,
            points = null!;
        Node factions = null!,
            doubled = null!;
        /// <summary>
        /// Null for a day result, which makes a tap on that row do nothing.
        /// </summary>
        SmashOpponent? opponent;
        AutoTooltipHelper shieldTip = null!,
            pointsTip = null!;

        public static LogRow Build()
        {
            var row = new LogRow { card = Kit.Card(Kit.PageWidth, 104) };
            row.avatar = Kit.Avatar().Scaled(0.82f).At(-302, 3);
            row.avatar.Callback = row.OnClicked;
            var pill = Kit.Plate("pill", 92, 44).Named("points");
            row.card.Holding(
                row.avatar,
                row.medal = Kit.Part("white").At(-302, 3),
                Kit.Down(
                        0,
                        row.title = Kit.Heading("", Token.Body, 340).Left(),
                        row.detail = Kit.Text("", Token.Caption, 340).Soft().Left()
                    )
                    .Left()
                    .At(-246, 3),
                row.factions = new Node(
                    "factions",
                    row.theirs = Kit.Icon(Kit.Atlas, SmashLooks.Picture(ColorType.Red), 40).At(156, -8),
                    row.ours = Kit.Icon(Kit.Atlas, SmashLooks.Picture(ColorType.Red), 40).At(130, 12)
                ),
                row.shield = Kit.Icon(Kit.Atlas, "shield_smash_icon_on2", 50).Explained().Named("shield").At(208, 3),
                pill.At(298, 3).Holding(row.points = Kit.Loud("", Token.Heading, 60).At(10, 1)),
                row.doubled = Kit.Badge("2x", "amber").At(330, 34)
            );
            // The same coin is the picture for the tooltips of the points and of the 2x badge.
            var coin = Kit.Icon(Kit.Atlas, SmashLooks.OwnPoints, 36).At(-40, 0);
            pill.Holding(coin).Explained("cs_points_up", coin);
            row.doubled.Get<Sprite>()!.Explained(SmashLooks.DoublePoints, coin);
            (row.shieldTip, row.pointsTip) = (row.shield.Node.Get<AutoTooltipHelper>()!, pill.Node.Get<AutoTooltipHelper>()!);
            return Kit.Bare(row.card, Kit.PageWidth, 104, row.OnClicked).Named("entry").Node.Add(row);
        }

        public void Show(DateTime date, object entry)
        {
            // Null means that the entry is a day result. The switches below all follow from this.
            var raid = entry as ClubSmashAttackLog;
            opponent = raid?.Opponent;
            avatar.Node.Active = factions.Active = raid is not null;
            medal.Node.Active = raid is null;
            shield.Node.Active = raid?.ShieldDelta is not null;
            // Whether points were doubled is worked out from the amount: a raid won by the own
            // guild gets the badge if its points equal what RaidPoints gives on the last day for
            // the same shields.
            doubled.Active =
                raid is { IsWin: true, Raider: not null }
                && raid.Points == SmashRules.RaidPoints(true, raid.BattleShields, isLastDay: true);
            card.Name = raid is null ? "card_gold" : "card";
            if (entry is Smash.DayResult day)
            {
                medal.Show(Kit.Atlas, SmashLooks.GetRankSpriteName(Smash.Rules.GetClubBracketTier(day.GuildPlace)), 76);
                title.Text = LanguageManager.Get("cs_club_status_end", day.Day + 1, day.GuildPlace + 1);
                detail.Text = $"{LanguageManager.Get("my_position")} {SmashLooks.Place(day.MyPlace)} · {SmashLooks.Ago(date)}";
                ShowPoints(day.Points);
                // Both numbers count from 0 in the data and from 1 in the tooltip.
                pointsTip.Type = $"{DailyTooltip}*{day.MyPlace + 1}*{day.Day + 1}";
            }
            if (raid is null)
                return;
            avatar.RefreshMe(raid.Opponent.Avatar);
            // Raider is set when the own guild attacked, and IsWin tells whether the attacking
            // side won. So no Raider with IsWin false is an attack that the own guild held off.
            // Shields matter just for the wording of a won attack.
            var words = (raid.Raider is not null, raid.IsWin, raid.BattleShields > 0) switch
            {
                (true, true, true) => "smash_log_win",
                (true, true, false) => "smash_log_raid",
                (true, false, _) => "smash_log_lose",
                (false, true, true) => "smash_log_attacked",
                (false, true, false) => "smash_log_raided",
                _ => "smash_log_defended",
            };
            title.Text = LanguageManager.Get(words, Label.Escape(raid.Opponent.Name ?? ""));
            detail.Text = $"{SmashLooks.Name(raid.Location)} · {SmashLooks.Ago(date)}";
            (ours.Name, theirs.Name) = (SmashLooks.Picture(raid.MyFaction), SmashLooks.Picture(raid.EnemyFaction));
            // Null also takes the second picture here, which does no harm because the icon is
            // hidden then.
            shield.Name = raid.ShieldDelta == true ? "shield_smash_icon_on2" : "shield_smash_icon_off";
            ShowPoints(raid.Points);
            shieldTip.Type = raid.ShieldDelta == true ? "cs_shield_up" : "cs_shield_down";
            // The order matters: own raids come first, then attacks that failed. What remains are
            // lost defences, which cost points if ShieldDelta is null and are otherwise explained
            // by the shield.
            pointsTip.Type =
                raid.Raider is not null ? "cs_points_up"
                : !raid.IsWin ? "cs_log_status_defended"
                : raid.ShieldDelta is null ? "cs_points_down"
                : "cs_shield_down";
        }

        /// <summary>
        /// Only a gain needs its sign written, as a negative number brings its own.
        /// </summary>
        void ShowPoints(int value) =>
            points.Text = value switch
            {
                > 0 => $"+{value}".In(Token.Good),
                < 0 => $"{value}".In(Token.Bad),
                _ => "0",
            };

        void OnClicked()
        {
            if (opponent is null)
                return;
            SoundManager.Click(true);
            SmashLooks.Visit(opponent);
        }
    }
}
