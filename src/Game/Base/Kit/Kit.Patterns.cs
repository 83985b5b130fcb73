namespace Game;

/// <summary>What stands around the content of a screen. Each of these has one place in all patterns.</summary>
public sealed record Page(Theme Theme, string Title)
{
    /// <summary>The keeper's greeting. Later lines: <c>screen.Say(text)</c>.</summary>
    public string Says { get; init; } = "";

    /// <summary>Puts the help key at the top right.</summary>
    public Action? Help { get; init; }

    /// <summary>From <see cref="Kit.Countdown(Func{DateTime}, string, Action?)"/>.</summary>
    public Countdown? Timer { get; init; }

    /// <summary>Up to two, from <see cref="Kit.Balance"/>.</summary>
    public Pill[] Balances { get; init; } = [];

    /// <summary>Up to three buttons below the content. Those that are switched off take no room.</summary>
    public ButtonHelper[] Actions { get; init; } = [];

    /// <summary>At the lower edge; from <see cref="Kit.Tabs(Action{int}, ReadOnlySpan{string})"/>.</summary>
    public UI_TabHelper? Tabs { get; init; }

    /// <summary>A swipe turns to the next tab. Leave it out where <see cref="Kit.Pages"/> stand beside each other.</summary>
    public bool Swipes { get; init; }
}

// The screen patterns: scenery above, a sheet in the theme's colour below. The content stands on the sheet in a column
// PageWidth wide, and a list in it takes the height that is left.
public static partial class Kit
{
    /// <summary>A shop or an event: the keeper behind a counter, the goods below.</summary>
    public static Node ShopScreen(PopupHelper screen, Page page, params ReadOnlySpan<Node?> content)
    {
        var counter = new Node(
            "counter",
            Part("valance").At(0, -40),
            Part("tint_valance").Tinted(page.Theme.Colour * 1.15f).At(0, -40),
            Part("counter")
        );
        return Frame(screen, page, Keeper(page.Theme, page.Says, 320, page.Timer is null ? 190 : 226), 450, counter, 70, content);
    }

    /// <summary>Things to do: a lower scene, so that there is room for a prize track and rows.</summary>
    public static Node TaskScreen(PopupHelper screen, Page page, params ReadOnlySpan<Node?> content) =>
        // The speech keeps away from the countdown, which stands higher when there are balances below it.
        Frame(
            screen,
            page,
            Keeper(page.Theme, page.Says, 270, page is { Timer: not null, Balances: not [] } ? 200 : 170),
            390,
            Part("beam"),
            26,
            content
        );

    /// <summary>A collection: the chosen thing on its pedestal, the others in a grid below.</summary>
    public static Node CollectionScreen(PopupHelper screen, Page page, Showcase showcase, params ReadOnlySpan<Node?> content) =>
        StageScreen(screen, page, showcase, page is { Timer: null, Balances: [] } ? 500 : 550, content);

    /// <summary>The same with a stage of the feature's own, such as a podium, a boss or a board.</summary>
    /// <param name="stage">Its place is the middle of the scenery's lower edge.</param>
    /// <param name="height">Of the scenery, up to 900. The topmost 120 belong to the ribbon.</param>
    public static Node StageScreen(PopupHelper screen, Page page, Node stage, float height, params ReadOnlySpan<Node?> content) =>
        Frame(screen, page, stage, height, Part("beam"), 26, content);

    /// <summary>Lets the screen's keeper say something.</summary>
    public static void Say(this PopupHelper screen, string text) => screen.Node.Find<Keeper>()?.Say(text);

    /// <summary>The question mark that opens the rules. Its place is the top right corner.</summary>
    public static ButtonHelper HelpKey(Action help)
    {
        var key = Push("key", Style.Night, Token.Touch, Token.Touch, help).Named("help");
        key.Face.Holding(Loud("?", 44).Golden().At(0, 3));
        return key;
    }

    /// <summary>The tabs of a <see cref="Page"/>, by their texts.</summary>
    public static UI_TabHelper Tabs(Action<int> chosen, params ReadOnlySpan<string> names) =>
        Tabs(PageWidth, chosen, [.. names.ToArray().Select(static name => new UI_TabHelper.TabInfo(name))]);

    static Node Frame(PopupHelper screen, Page page, Node stage, float height, Node trim, float below, ReadOnlySpan<Node?> content)
    {
        const float tabBar = 104;
        var theme = page.Theme;
        var backdrop = new Node(
            "backdrop",
            Backing(theme),
            View(theme, Math.Min(height - 70, 490)),
            Ambience(theme, ScreenX.Width, height).At(0, -height / 2),
            Part("fade_down").Sized(ScreenX.Width, 190).Pivoted(0.5f, 1).Tinted(theme.Deep.WithAlpha(0.85f)),
            Part("fade_up").Sized(ScreenX.Width, 130).Pivoted(0.5f, 0).At(0, -height).Tinted(theme.Deep.WithAlpha(0.55f))
        ).With(new Anchor(Edge.Top), new TouchArea { Size = new(ScreenX.Width, ScreenX.MaxHeight), Pivot = new(0.5f, 1) });

        var body = Down(Token.S12, content).Named("body").Pivoted(0.5f, 1).At(0, -below);
        if (page.Actions.Length > 0)
            body.Holding(Footer(PageWidth, page.Actions));
        var (foot, margin) = page.Tabs is null ? (0, Token.S16) : (tabBar, Token.S8);
        var rooftops = Rooftops.Build(theme);
        body.Node.Add(new ToLowerEdge(below, height + foot, margin, rooftops));
        var sheet = new Node("sheet", stage, Backing(theme), rooftops, body, trim, Counters(page, stage.Get<Keeper>() is not null, height));

        var upper = new Node("upper", sheet.At(0, -height)).With(new Anchor(Edge.Top));
        var all = Group(
            page is { Swipes: true, Tabs: { } tabs }
                ? upper.With(new Panel { Size = ScreenX.Size, Pivot = new(0.5f, 1) }, new TabSwipe(tabs))
                : upper,
            page.Tabs is null ? null : TabBar(page.Tabs, theme, tabBar)
        );
        all.Named("content").With(screen.fader = new Widget { Size = new(ScreenX.Width, ScreenX.MinHeight) });
        screen._bottomAnchor = new Node("way back", BackKey().At(-327, 0), page.Help is null ? null : HelpKey(page.Help).At(327, 0).Node);
        var top = new Node("top", Ribbon(page.Title, theme).Node.Parent!, screen._bottomAnchor).With(new Anchor(Edge.Top, -62));
        return new Node("screen", backdrop, all, top).With(new Themed { Theme = theme });
    }

    /// <summary>Timer and balances: beside a keeper at the right, over any other stage in a line below the ribbon.</summary>
    static Stack Counters(Page page, bool besideKeeper, float height)
    {
        var line = Across(Token.S16, [.. page.Balances.Select(static pill => pill.Node)]);
        if (besideKeeper && page.Balances.Length > 0)
            return Down(Token.S12, page.Timer?.Node, line).Right().Pivoted(1, 0).At(PageWidth / 2, 30);
        page.Timer?.Node.SetParent(line, index: 0);
        return besideKeeper ? line.Right().At(PageWidth / 2, 50) : line.At(0, height - 146);
    }

    static Node TabBar(UI_TabHelper tabs, Theme theme, float height)
    {
        tabs.Tint(theme);
        return new Node(
            "tab bar",
            Part("white").Sized(ScreenX.Width + 8, height + 60).Pivoted(0.5f, 1).Tinted(Colour.Lerp(theme.Deep, Token.Ink, 0.6f)),
            Part("white").Sized(ScreenX.Width + 8, 3).Tinted(Token.Gold),
            tabs.At(0, -height / 2)
        ).With(new Anchor(Edge.Bottom, height));
    }

    /// <summary>
    /// Gives its column the height of the screen, less what the others take. Without a list to take it, what a tall screen adds is
    /// shared out around the parts. Room that stays bare goes to the rooftops.
    /// </summary>
    /// <param name="taken">By the scenery and the tabs.</param>
    sealed class ToLowerEdge(float below, float taken, float margin, Rooftops rooftops) : Component
    {
        float air;

        // A tab can switch the list on or off at any time.
        protected override void Update()
        {
            var column = Get<Stack>()!;
            Spread(column);
            rooftops.Node.Y = taken - ScreenX.Height;
            rooftops.Follow(column.Unused + margin - air);
        }

        void Spread(Stack column)
        {
            var gaps = 1;
            for (var i = 0; i < Node.Children.Count; i++)
                gaps += Node.Children[i].Active ? 1 : 0;
            var wanted = column.Fills ? 0 : MathF.Floor((ScreenX.Height - ScreenX.MinHeight) / gaps);
            if (wanted != air)
                (air, column.Gap, Node.Y) = (wanted, Token.S12 + wanted, -below - wanted);
        }

        void Fit()
        {
            var column = Get<Stack>()!;
            Spread(column);
            column.Fill(ScreenX.Height - taken - below - margin);
            column.Arrange();
        }

        protected override void OnEnable()
        {
            Fit();
            ScreenX.Resized += Fit;
        }

        protected override void OnDisable() => ScreenX.Resized -= Fit;
    }
}
