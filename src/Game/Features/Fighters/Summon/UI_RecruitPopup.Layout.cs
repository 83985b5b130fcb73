using Game.Lobby;

namespace Game.Summon;

public sealed partial class UI_RecruitPopup
{
    internal UI_RecruitPopup_Navi _navi = null!;
    UI_RecruitPopup_Summoner summoner = null!;
    UI_RecruitPopup_BonusBar[] bars = [];
    UI_RecruitPopup_HeroLaunchWidget heroLaunchWidget = null!;
    Node ribbon = null!;
    internal Pager pages = null!;
    Sprite trayKnob = null!;
    Sprite[] npcs = [],
        trayDots = [];
    ButtonHelper[] navButtons = [];
    Badge orbsNoti = null!,
        shardsNoti = null!;
    Widget[] dressing = [];
    readonly UI_HUD_widget[] wallet = new UI_HUD_widget[3];

    [Layout("Popups/RecruitPopup")]
    static Node Build(UI_RecruitPopup s)
    {
        s.summoner = UI_RecruitPopup_Summoner.Build();
        s._navi = UI_RecruitPopup_Navi.Build(s, s.summoner);
        s.summoner.popup = s;
        s.summoner._navi = s._navi;
        s.summoner.shardsResults = UI_RecruitPopup_ShardsResults.Build(s, s._navi);
        var revealer = UI_RecruitPopup_HeroCardRevealer.Build(s, s.summoner);
        var picker = UI_RecruitPopup_ShardPicker.Build(s, s._navi, s.summoner, revealer);
        var orbSelect = UI_RecruitPopup_OrbSelect.Build(s._navi);
        s._navi._shardPicker = picker;
        s._navi._orbSelect = orbSelect;

        var (top, tabs, vendors, featured) = (new Widget(), new Widget(), new Widget(), new Widget());
        s.dressing = [top, tabs, vendors, featured];
        s.npcs = [Vendor("vendor_raccoon", -226), Vendor("vendor_rat_2", -236), Vendor("vendor_bat", -236)];
        s.bars = [.. Enumerable.Range(0, 3).Select(_ => UI_RecruitPopup_BonusBar.Build(s))];
        s.heroLaunchWidget = UI_RecruitPopup_HeroLaunchWidget.Build().At(316, 300);
        s._bottomAnchor = new Node("way back", Kit.BackKey().At(-327, 0));
        return new Node(
            "screen",
            s.summoner,
            new Node("vendors", s.npcs[0], s.npcs[1], s.npcs[2]).With(vendors),
            new Node("featured", s.heroLaunchWidget).With(featured),
            new Node(
                "low",
                new Node("bars", s.bars[0], s.bars[1], s.bars[2]).At(0, 366),
                s._navi.At(0, 0),
                s.BuildTabs().At(0, 62).With(tabs)
            ).With(new Anchor(Edge.Bottom)),
            new Node("top", s.BuildTop().With(top), s._bottomAnchor).With(new Anchor(Edge.Top, -62)),
            orbSelect,
            picker,
            revealer,
            s.summoner.shardsResults
        );
    }

    static Sprite Vendor(string name, float x) => Kit.Picture("Portraits", name).Pivoted(0.5f, 0).Scaled(0.72f).At(x, -236);

    Node BuildTop() =>
        new(
            "title",
            ribbon = Kit.Ribbon("menu_hub_recruit", 300).Node.Parent!.At(0, 0),
            Kit.HelpKey(OnInfoButtonClicked).At(327, 0),
            wallet[0] = Counter(Currency.SummonScrolls, "scroll_icon", -76),
            wallet[1] = Counter(Currency.Orbs, "orb_icon", -122),
            wallet[2] = Counter(Currency.Gems, "new_gem_small", -168)
        );

    static UI_HUD_widget Counter(Currency currency, string icon, float y)
    {
        var pill = Kit.Pill(Kit.Atlas, icon, 150);
        return pill.At(290, 10 + y)
            .Named(currency.ToString().ToLowerInvariant())
            .Node.Add(new UI_HUD_widget { pill = pill, currency = currency });
    }

    Node BuildTabs()
    {
        navButtons =
        [
            Tab("scroll_icon", "recruit_capsules_title", ScrollClicked, -1),
            Tab("orb_icon", "recruit_orbs_title", OrbClicked, 0),
            Tab("heroShards_2", "recruit_cartridges_title", ShardsClicked, 1),
        ];
        navButtons[1].Face.Holding(orbsNoti = Kit.Badge().At(100, 34).Off());
        navButtons[2].Face.Holding(shardsNoti = Kit.Badge().At(100, 34).Off());
        trayDots =
        [
            .. Enumerable
                .Range(-1, 3)
                .Select(static place => Kit.Part("white_circle").Sized(8, 8).Tinted(Token.TextSoft.WithAlpha(0.5f)).At(place * 22, -51)),
        ];
        trayKnob = Kit.Part("white_circle").Sized(12, 12).Tinted(Token.Gold).At(-22, -51);
        return new Node(
            "tabs",
            navButtons[0],
            navButtons[1],
            navButtons[2],
            new Node("dots", trayDots[0], trayDots[1], trayDots[2], trayKnob)
        );
    }

    static ButtonHelper Tab(string icon, string text, Action action, int place)
    {
        var tab = Kit.Button(text, action, Style.Night, 224, 84).Named(text).At(place * 236, 0);
        tab.Text!.At(28, 4).Sized(140, 40);
        tab.Face.Holding(Kit.Icon(Kit.Atlas, icon, 58).At(-72, 4));
        return tab;
    }
}
