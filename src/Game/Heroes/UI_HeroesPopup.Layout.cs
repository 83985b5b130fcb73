/*
 * Lays out the fighters screen: a popup with a tray of three buttons, and the page with the
 * scrolling card grid. The popup's Build makes the page first, then the tray, then the
 * notification marks, because each step uses fields that an earlier one has filled. The ascend
 * mark hangs on a popup button but is kept in the page's AscendNoti, so the two classes share it.
 * The page's Build attaches the page to its finished node at the very end, and Card makes the
 * cards.
 */
namespace Game.Heroes;

public sealed partial class UI_HeroesPopup
{
    public UI_HeroesPage HeroesPage { get; private set; } = null!;

    Widget overall = null!;
    FighterBackdrop backdrop = null!;
    Node tray = null!;
    PushButton ascendButton = null!,
        techTreeButton = null!,
        catalogButton = null!;
    Sprite techTreeNoti = null!;

    [Layout("Popups/HeroesPopup")]
    static Node Build(UI_HeroesPopup s)
    {
        s.HeroesPage = UI_HeroesPage.Build();
        // The buttons are 226 wide and stand 238 apart, which leaves gaps of 12. A wider button
        // needs new positions here too.
        s.tray = new Node(
            "tray",
            (s.ascendButton = Wide("btn_promote", "nav_fighters_icon", s.OnAscendPressed, Style.Primary).Named("promotion")).At(-238, 0),
            (s.techTreeButton = Wide("btn_techtree", "tray_quests", s.OnTechTreeClicked, Style.Secondary)).At(0, 0),
            (s.catalogButton = Wide("btn_catalog", "tray_fame", s.OnCatalogClicked, Style.Purple).Named("catalog")).At(238, 0)
        );
        s.HeroesPage.AscendNoti = Note(s.ascendButton);
        s.techTreeNoti = Note(s.techTreeButton);
        return Kit.Screen(
                s,
                "menu_fighters",
                (s.backdrop = Kit.FighterBackdrop()).Node,
                s.HeroesPage.Node.With(new Anchor(Edge.Top, -124)),
                new Node("bottom", s.tray).With(new Anchor(Edge.Bottom, 62))
            )
            .With(s.overall = new Panel { Size = Display.Size });
    }

    /// <summary>
    /// Makes room for an icon beside the words. Measured from their centres, the icon covers -106
    /// to -50 and the label -51 to 99, both inside the half width of 113.
    /// </summary>
    static PushButton Wide(string text, string icon, Action action, Style style)
    {
        var button = Kit.Button(text, action, style, 226);
        button.Text!.At(24, 4).Width = 150;
        button.Icon = Kit.Icon(Kit.Atlas, icon, 56).At(-78, 6);
        button.Face.Holding(button.Icon);
        return button;
    }

    /// <summary>
    /// The mark starts switched off, so the caller has to keep the returned sprite to show it
    /// later.
    /// </summary>
    static Sprite Note(PushButton button)
    {
        var note = Kit.Part("notification_red").At(102, 36).Off();
        button.Face.Holding(note);
        return note;
    }
}

public sealed partial class UI_HeroesPage
{
    /// <summary>
    /// Also the step from card to card: five columns of 136 take 680 of the 692 that the list is
    /// wide.
    /// </summary>
    const float CardWidth = 136,
        CardHeight = 184;

    /// <summary>As many as are seen at once.</summary>
    const int FreeBeds = 25;

    /// <summary>
    /// Filled by the popup's Build after the page is built; null until then.
    /// </summary>
    internal Sprite AscendNoti = null!;
    ScrollView panel = null!;
    Grid grid = null!;
    FactionFilter filter = null!;
    Label heroLimitLabel = null!;
    PushButton plusButton = null!;
    Widget loadAllAnchor = null!,
        gridArea = null!;
    Node nothingNode = null!,
        titleNode = null!;
    Sprite titleFactionBg = null!,
        titleFaction = null!;
    Sprite[] freeBeds = [];

    /// <summary>Hangs from its node downwards.</summary>
    internal static UI_HeroesPage Build()
    {
        var s = new UI_HeroesPage();
        var sheet = Kit.Night(734, 1078).Pivoted(0.5f, 1);
        sheet.Node.With(new Stretch());
        s.grid = new Grid(CardWidth, CardHeight, 5);
        s.gridArea = new Widget();
        s.loadAllAnchor = new Widget { Size = new(300, 130) };
        // The remainder of i gives the column from -2 to 2, the whole division by 5 gives the row.
        // Bed 7 is in column 0 and row 1, so it lies at x 0 and y -92 - 8 - 184 = -284.
        s.freeBeds =
        [
            .. Enumerable
                .Range(0, FreeBeds)
                .Select(i =>
                    Kit.Plate("slot", 120, 160).Faded(0.35f).At((i % 5 - 2) * CardWidth, -CardHeight / 2 - 8 - i / 5 * CardHeight)
                ),
        ];
        // The cards start at -272, -100, which is also the place of bed 0. Change both together,
        // or cards and beds no longer line up.
        var content = new Node(
            "content",
            new Node("free beds", [.. s.freeBeds.Select(bed => bed.Node)]),
            new Node("cards").At(-2 * CardWidth, -CardHeight / 2 - 8).With(s.gridArea, s.grid),
            new Node("load all", Kit.Button("btn_show_all", s.LoadAllWidgets, Style.Secondary, 300, 80)).With(s.loadAllAnchor).Off()
        );
        // The list reaches from -102 to -1054, below the header row and inside the sheet of 1078.
        // Clipping keeps scrolled cards off the header.
        var view = new Node("list", content)
            .At(0, -102)
            .With(
                new Panel
                {
                    Size = new(692, 952),
                    Pivot = new(0.5f, 1),
                    Clips = true,
                    SoftEdge = new(0, 14),
                },
                new Stretch()
            )
            .Add(new ScrollView());
        s.panel = view;
        s.nothingNode = new Node(
            "nobody",
            Kit.Icon(Kit.Atlas, "blanka_clay", 110).Tinted(Token.Locked).At(0, 60),
            Kit.Text("heroes_none_of_faction", Token.Heading, 560).Light().Soft().At(0, -30)
        )
            .At(0, -430)
            .Off();
        s.titleFactionBg = Kit.Part("glow").Sized(190, 190);
        s.titleFaction = Kit.Part("hero_class_red_badge");
        s.titleNode = new Node("shown faction", s.titleFactionBg, s.titleFaction).At(327, 62).Off();
        return new Node(
            "fighters",
            sheet,
            view,
            s.titleNode,
            (s.heroLimitLabel = Kit.Loud("", Token.Title, 150).Left().Golden()).At(-336, -60),
            (s.plusButton = Kit.Key("plus", s.PlusClicked, style: Style.Leaf, size: 48)).Named("more beds").At(-158, -58),
            (s.filter = Kit.FactionFilter(s.FilterClicked)).At(112, -58),
            s.nothingNode
        ).Add(s);
    }

    [PooledCards(59)]
    static HeroWidget Card()
    {
        var card = Kit.HeroCard(0.92f);
        // Here the mark says that the fighter can be trained.
        var mark = card.CheckmarkNode!.At(54, 76);
        mark.Show(Kit.Atlas, "notification_upgrade", 44);
        // Cards lie side by side here: all grounds, then all portraits and so on take far fewer calls to draw than card by card.
        var parts = card.PerformanceFader!.Node.Children;
        // The depth follows the place of a part among the children, so the widgets of the second
        // child get 2 on every card. Inactive ones are included, or a part switched on later would
        // keep another depth.
        for (var i = 0; i < parts.Count; i++)
            foreach (var part in parts[i].FindAll<Widget>(inactiveToo: true))
                part.Depth = i + 1;
        return card;
    }
}
