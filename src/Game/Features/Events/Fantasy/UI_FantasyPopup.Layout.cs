/*
 * Builds the popup's node tree and keeps the widgets that change later in fields; their texts,
 * notes and progress stay blank until RefreshVisuals fills them. Build asks BuildStage for the
 * figures and the free tickets, and BuildBookmark for the progress card. Whether the event is
 * active is read once here and decides which buttons and tiles the tree shows. Setup reads the
 * icons of perksButton and shopButton, so the tree must be built before Setup runs.
 */
namespace Game.Fantasy;

public sealed partial class UI_FantasyPopup
{
    Label levelLabel = null!,
        stageLabel = null!,
        weekLabel = null!;
    Bar progress = null!;
    PrizeTrack milestone = null!;
    ButtonHelper fightButton = null!,
        perksButton = null!,
        shopButton = null!,
        resultsButton = null!,
        freeTicket = null!;
    ItemDrop freeTicketIcon = null!;
    Countdown moreTickets = null!;

    [Layout("Popups/FantasyPopup")]
    static Node Build(UI_FantasyPopup s)
    {
        var isActive = Book.IsActive;
        s.milestone = Kit.PrizeTrack("fantasyTicket");
        // Fits the callback that RefreshVisuals gives the track, which ignores its argument and
        // collects everything that is due.
        s.milestone.ClaimsAll = true;
        s.perksButton = Way("perks", FantasyLooks.PerkIcon, "fantasy_perks", () => s.Open<UI_FantasyPerkScreen>());
        s.shopButton = Way("market", "fantasyHard_big", "fantasy_market", () => s.Open<UI_FantasyMarket>());
        s.resultsButton = Kit.Button("fantasy_results", () => s.Open<UI_FantasySeasonFinale>(), height: Token.ButtonBig).Named("results");
        var fight = s.fightButton = Kit.PricedButton("btn_fight", s.FightClicked).Named("fight");
        var bundles = Way("bundles", "fantasy_bundle_2", "fantasy_bundles", s.BundlesClicked);
        // A closed event keeps the market, rewards and ranking tiles. The fight and results
        // buttons share the page's actions, and exactly one of the two is active.
        s.milestone.Node.Active = s.perksButton.Node.Active = fight.Node.Active = bundles.Node.Active = isActive;
        s.resultsButton.Node.Active = !isActive;
        // Null while the event is closed, which gives the page an empty list of balances below.
        var tickets = isActive ? Kit.Balance(Currency.FantasyTickets, s.LaunchTicketPopup) : null;
        tickets?.Node.Find<Button>()!.Named("tickets");
        return Kit.StageScreen(
            s,
            new Page(FantasyLooks.Theme, FantasyLooks.Title)
            {
                Help = s.InfoClicked,
                Timer = isActive
                    ? Kit.Countdown(RefreshTimer.TimerType.FantasyEvent)
                    : Kit.Countdown(RefreshTimer.TimerType.Weekly, "fantasy_next_story"),
                Balances = tickets is null ? [] : [tickets],
                Actions = [fight, s.resultsButton],
            },
            s.BuildStage(isActive),
            isActive ? 684 : 864,
            s.BuildBookmark(),
            s.milestone,
            Kit.Across(
                Token.S12,
                s.perksButton,
                s.shopButton,
                bundles,
                Way("rewards", "final_trophy_icon_fantasy", "board_games_rewards_key", () => s.Open<UI_FantasyRewards>()),
                Way("ranking", FantasyLooks.ScoreIcon, "sewer_rankings", s.LeaderboardClicked)
            )
        );

        // Fewer tiles show in a closed event, so they grow to fill the row: five at 134 take 670
        // and three at 230 take 690, gaps aside.
        ButtonHelper Way(string name, string icon, string text, Action action) =>
            Kit.Tile(icon, text, action, Style.Night, isActive ? 134 : 230, 132, 64).Named(name);
    }

    /// <summary>The week's villain between the minions. A tap on them tells more.</summary>
    Node BuildStage(bool isActive)
    {
        var stage = new Node("enemies");
        var figures = Book.Enemies;
        // Entries are figure index, x, y and size: figure 0 stands large in the middle, 1 and 2
        // small at the sides. Book.Enemies must hold at least three figures, or the lookup throws.
        foreach (var (index, x, y, size) in ((int, float, float, float)[])[(0, 0, 84, 0.9f), (1, -236, 34, 0.56f), (2, 236, 34, 0.56f)])
        {
            var fighter = Kit.LargeFighter(size);
            fighter.Show(figures[index].Prefix);
            if (!isActive)
                fighter.Figure.Colour = new Colour(0.55f, 0.52f, 0.68f);
            // A negative x scale mirrors the right-hand figure, so that the two at the sides are
            // turned opposite ways.
            stage.Add(new Node("enemy", fighter) { Scale = new(x > 0 ? -1 : 1, 1) }.At(x, y));
        }
        var name = Kit.Tag("fantasy_hero_" + figures[0].Prefix).Node.Parent!.At(0, 44);
        // Lives in a field because FreeTicketClicked hands it to Kit.Claim.
        freeTicketIcon = Kit.Item(104);
        freeTicketIcon.isDisplayOnly = true;
        freeTicketIcon.UpdateMyVisuals(Book.Rules.DailyTickets);
        freeTicket = Kit.Bare(Kit.Part("glow_gold").Sized(210, 210), 130, 150, FreeTicketClicked).Named("free tickets");
        freeTicket.Face.Holding(freeTicketIcon, Kit.Loud("kit_free", Token.Body, 130).Golden().At(0, -68), Kit.Badge().At(46, 46));
        moreTickets = Kit.Countdown(RefreshTimer.TimerType.Daily, "fantasy_free_tickets_in");
        // Both freeTicket and moreTickets are added whatever the state, since RefreshVisuals
        // switches them on and off. In a closed event the touch area gets no action and an empty
        // node takes the place of the enemies key.
        return stage.Holding(
            name,
            Kit.Touch(720, 400, isActive ? () => Open<UI_FantasyPopup_EnemyInfo>() : null).Named("enemy info").At(0, 220),
            isActive
                ? Kit.Key("boss_icon_slayer", () => Open<UI_FantasyPopup_EnemyInfo>(), "team_enemies").At(-310, 420).Node
                : new Node("closed"),
            freeTicket.At(292, 420),
            moreTickets.At(0, 484)
        );
    }

    /// <summary>Where the player is in the story, and what the season asks of a team.</summary>
    Sprite BuildBookmark()
    {
        var rules = Kit.Plate("well", 250, 104).Holding(Kit.Loud("fantasy_team", Token.Caption, 220).Soft().At(0, 32));
        // The tooltip is anchored to the first requirement's icon. This stays null when the season
        // has no requirements.
        Sprite? first = null;
        foreach (var (i, rule) in Book.Rolls.TeamRequirements.Index())
        {
            // Laid out for three requirements: the icons land at x -82, -6 and 70, each number 26
            // further right. A fourth icon would land at 146, beyond half of the plate's width of
            // 250.
            var icon = Kit.Icon(Kit.Atlas, FantasyLooks.RequirementIcon(rule.Kind), 52).At((i - 1) * 76 - 6, -12);
            first ??= icon;
            rules.Holding(icon, Kit.Loud($"{rule.Minimum}", Token.Heading, 30).At((i - 1) * 76 + 20, -26));
        }
        return Kit.ThemeCard(Kit.PageWidth, 144)
            .Holding(
                (levelLabel = Kit.Loud("", Token.Title, 410).Left()).Named("chapter number").At(-334, 36),
                (progress = Kit.Bar(410, height: 24)).At(-129, -6),
                (stageLabel = Kit.Loud("", Token.Body, 220).Left()).Named("part").At(-334, -42),
                (weekLabel = Kit.Loud("", Token.Body, 180).Right()).At(76, -42),
                Kit.Bare(rules, 250, 104, () => UI_ToolTipWidget.Show(first, "fantasy_requirements")).Named("requirements").At(216, 0)
            );
    }
}
