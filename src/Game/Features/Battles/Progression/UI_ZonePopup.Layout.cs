namespace Game.Progression;

public sealed partial class UI_ZonePopup
{
    readonly UI_ZonePopup_Island[] islands = new UI_ZonePopup_Island[LevelManager.MAX_STAGES];
    readonly Sprite[] trayDots = new Sprite[LevelManager.MAX_STAGES];
    readonly Widget[] seas = new Widget[LevelManager.MAX_STAGES];
    Pager pager = null!;
    Node progressNode = null!,
        otherNode = null!,
        returnButton = null!,
        hardModeNode = null!;
    ButtonHelper mainButton = null!,
        milestonesKey = null!,
        hardBattle = null!,
        hardModeShortcut = null!,
        campaignShortcut = null!;
    Sprite skyNodeNight = null!;
    Label cooldownLabel = null!,
        hardModeLabel = null!;
    Bar hardModeBar = null!;
    Label zoneLabel = null!,
        rangeLabel = null!,
        otherLabel = null!,
        chapterLabel = null!,
        episodeLabel = null!,
        levelLabel = null!;
    Sprite shopIcon = null!;
    Bar progressBar = null!;

    [Layout("Popups/ZonePopup")]
    static Node Build(UI_ZonePopup s)
    {
        var (sky, pages, tray) = (new Node("sea"), new Node("islands"), new Node("tray"));
        for (var i = 0; i < s.islands.Length; i++)
        {
            var sea = Kit.Scenery($"MAP_{i}");
            s.seas[i] = sea.Get<TouchArea>()!;
            sky.Add(sea);
            s.islands[i] = new UI_ZonePopup_Island(s, i);
            pages.Add(s.islands[i].At(i * ScreenX.Width, 0));
            tray.Add((s.trayDots[i] = Kit.Icon(Kit.Atlas, "white_circle", 16)).At((i - 1.5f) * 30, 0));
        }
        // The night sky over the islands of hard mode.
        sky.Add((s.skyNodeNight = Kit.Part("white").Sized(ScreenX.Width + 240, ScreenX.MaxHeight).Tinted(Token.Ink).Faded(0)).Node);
        s._bottomAnchor = new Node("way back", Kit.BackKey().At(-327, 0));
        var content = new Node(
            "content",
            new Node("map", pages).With(new Panel { Size = new(ScreenX.Width, 1000) }, s.pager = new Pager()).At(0, 52),
            tray.At(0, -398),
            s.hardModeShortcut = Kit.Key("nav_hardmode_icon0", () => s.ToggleHardMode(true)).Named("to hard mode").At(327, -398),
            s.campaignShortcut = Kit.Key("nav_campaign_icon0", () => s.ToggleHardMode(false)).Named("to campaign").At(-327, -398),
            s.progressNode = Kit.Night(734, 216)
                .Named("progress")
                .Node.At(0, -548)
                .Holding(
                    (s.levelLabel = Kit.Ribbon("level_level", 300)).Node.Parent!.At(0, 106),
                    (s.chapterLabel = Kit.Loud("", Token.Body, 190).Left()).At(-334, 34),
                    (s.episodeLabel = Kit.Loud("", Token.Body, 190).Right().Soft()).At(36, 34),
                    (s.progressBar = Kit.Bar(330)).At(-170, -20),
                    (s.shopIcon = Kit.Part("store_00_01_icon")).At(24, -20),
                    Kit.Touch(88, 96, s.OnStallClicked).Named("next stall").At(24, -20),
                    s.mainButton = Kit.Button("btn_battle", s.MainClicked, Style.Primary, 250, Token.ButtonBig).Named("battle").At(218, -8)
                ),
            s.hardModeNode = Kit.Night(734, 216)
                .Named("hard mode")
                .Node.At(0, -548)
                .Holding(
                    Kit.Ribbon("fight_hard_mode", 300).Node.Parent!.At(0, 106),
                    (s.hardModeLabel = Kit.Loud("", Token.Body, 360).Left()).At(-334, 34),
                    (s.hardModeBar = Kit.Bar(380, Style.Vermilion)).At(-144, -20),
                    s.hardBattle = Kit.Button("btn_battle", s.LaunchHardModePopup, Style.Primary, 250, Token.ButtonBig)
                        .Named("hard battle")
                        .At(218, -8)
                ),
            s.otherNode = Kit.Night(560, 170)
                .Named("other")
                .Node.At(0, -560)
                .Holding(
                    (s.otherLabel = Kit.Loud("", Token.Heading, 500)).At(0, 42),
                    (s.cooldownLabel = Kit.Loud("", Token.Title, 300).Golden()).At(0, -24),
                    s.returnButton = Kit.Button("map_return", s.ReturnClicked, Style.Secondary, 300, Token.ButtonRow)
                        .Named("return")
                        .Node.At(0, -20)
                )
        ).With(s.fader = new Widget { Size = new(ScreenX.Width, ScreenX.MinHeight) });
        return new Node(
            "screen",
            sky,
            content,
            new Node(
                "top",
                Kit.Plate("top_bar", ScreenX.Width, 150).Pivoted(0.5f, 1).Node.At(0, 62),
                (s.rangeLabel = Kit.Loud("", Token.Caption, 400).Left().Golden()).Node.At(-268, 20),
                (s.zoneLabel = Kit.Loud("", Token.Title, 400).Left()).Node.At(-268, -14),
                Kit.Key("lb_ranking_icon", s.OnLeaderboardClicked).Named("ranking").At(245, 0),
                s.milestonesKey = Kit.Key("sewer_achievement_icon_special", s.OnMilestonesClicked).Named("milestones").At(327, 0),
                s._bottomAnchor
            ).With(new Anchor(Edge.Top, -62))
        );
    }
}
