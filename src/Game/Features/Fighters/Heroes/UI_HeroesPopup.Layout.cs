/*
 * Builds the node trees of the heroes screen: the popup with its row of three buttons, and the
 * page with a header above a scrolling field of cards. The popup's Build makes the page first,
 * then the tray and its advice marks, and hands them all to Kit.StageScreen. Both Build methods
 * store the widgets they make in fields that start as null!, so nothing may touch those fields
 * before Build has run. Card makes a single hero card and sets the drawing depth of its parts.
 */
namespace Game.Heroes;

public sealed partial class UI_HeroesPopup
{
    static readonly Theme Look = new("MENU_LODGE", 0x3F62D8) { Pattern = "swords", Air = Air.Petals };

    public UI_HeroesPage HeroesPage { get; private set; } = null!;

    Widget overall = null!;
    ButtonHelper ascendButton = null!,
        techTreeButton = null!;
    Sprite promoteAdvice = null!,
        masteryAdvice = null!;

    [Layout("Popups/HeroesPopup")]
    static Node Build(UI_HeroesPopup s)
    {
        // The page comes first because its node and its Stage are both passed to StageScreen
        // below.
        s.HeroesPage = UI_HeroesPage.Build();
        var tray = Kit.Across(
                Token.S12,
                (s.ascendButton = Wide("btn_promote", "nav_fighters_icon", s.OnAscendPressed, Style.Primary)).Named("promotion"),
                s.techTreeButton = Wide("btn_techtree", "tray_quests", s.OnTechTreeClicked, Style.Secondary),
                Wide("btn_catalog", "tray_fame", s.OnCatalogClicked, Style.Purple).Named("catalog")
            )
            .Named("tray");
        (s.promoteAdvice, s.masteryAdvice) = (Advice(s.ascendButton), Advice(s.techTreeButton));
        return Kit.StageScreen(s, new Page(Look, "menu_fighters"), s.HeroesPage.Stage, 340, s.HeroesPage, tray)
            .With(s.overall = new Panel { Size = ScreenX.Size });
    }

    /// <summary>
    /// The label is moved right and limited to 138, which leaves the left side of the button to the
    /// icon. A long translation therefore has less room than the button's width suggests.
    /// </summary>
    static ButtonHelper Wide(string text, string icon, Action action, Style style)
    {
        var button = Kit.Button(text, action, style, 226);
        button.Text!.At(29, 4).Width = 138;
        button.Icon = Kit.Icon(Kit.Atlas, icon, 56).At(-78, 6);
        button.Face.Holding(button.Icon);
        return button;
    }

    /// <summary>
    /// The mark starts switched off. RefreshTray turns it on through Mark, when something is
    /// possible and nothing urgent already puts a badge on the button.
    /// </summary>
    static Sprite Advice(ButtonHelper button)
    {
        var note = Kit.Icon(Kit.Atlas, "notification_upgrade", 44).At(104, 36).Off();
        button.Face.Holding(note);
        return note;
    }
}

public sealed partial class UI_HeroesPage
{
    /// <summary>
    /// The step from one card to the next, not the size of a picture: a free bed is 132 by 174,
    /// which leaves gaps of 12 and 14.
    /// </summary>
    const float CardWidth = 144,
        CardHeight = 188;

    /// <summary>The number of free places that are seen at once.</summary>
    const int FreeBeds = 25;

    ScrollView panel = null!;
    Grid grid = null!;
    FactionFilter filter = null!;
    Label heroLimitLabel = null!;
    ButtonHelper plusButton = null!;
    Widget loadAllAnchor = null!,
        gridArea = null!;
    Node nothingNode = null!;
    Lineup lineup = null!;
    Sprite[] freeBeds = [];

    /// <summary>What stands in the scenery.</summary>
    internal Node Stage => lineup.Node;

    internal static UI_HeroesPage Build()
    {
        var s = new UI_HeroesPage { lineup = Lineup.Build((0, 24, 2.5f), (-216, 34, 2.2f), (216, 34, 2.2f)) };
        s.grid = new Grid(CardWidth, CardHeight, 5);
        s.gridArea = new Widget();
        s.loadAllAnchor = new Widget { Size = new(300, 130) };
        // Five beds to a row, counted from the middle column. Bed 7 has column 7 % 5 - 2 = 0 and
        // row 7 / 5 = 1 in whole numbers, so it stands at x 0 and y -94 - 8 - 188 = -290.
        s.freeBeds =
        [
            .. Enumerable
                .Range(0, FreeBeds)
                .Select(i => Kit.EmptySlot(132, 174).At((i % 5 - 2) * CardWidth, -CardHeight / 2 - 8 - i / 5 * CardHeight)),
        ];
        // The cards' node starts at (-288, -102), which is also the place of bed 0, so cards and
        // beds line up. Change the offset or the five columns in both places.
        var content = new Node(
            "content",
            new Node("free beds", [.. s.freeBeds.Select(bed => bed.Node)]),
            new Node("cards").At(-2 * CardWidth, -CardHeight / 2 - 8).With(s.gridArea, s.grid),
            new Node("load all", Kit.Button("btn_show_all", s.LoadAllWidgets, Style.Secondary, 300, 80)).With(s.loadAllAnchor).Off()
        );
        s.nothingNode = Kit.Empty("heroes_none_of_faction").At(0, -340).Off();
        s.panel = Kit.Scrolling(content, Kit.PageWidth, 600).Holding(s.nothingNode).With(new Filling()).Get<ScrollView>()!;
        var header = new Node(
            "header",
            Kit.Well(228, 64).At(-245, 0),
            (s.heroLimitLabel = Kit.Loud("", 32, 150).Golden()).At(-274, 1),
            (s.plusButton = Kit.Key("plus", s.PlusClicked, style: Style.Leaf, size: 48)).Named("more beds").At(-164, 0),
            (s.filter = Kit.FactionFilter(s.FilterClicked, 79)).At(124, 0)
        ).With(new Widget { Size = new(Kit.PageWidth, Token.Touch) });
        return Kit.Down(Token.S4, header, s.panel).Named("fighters").Node.Add(s);
    }

    [PooledCards(59)]
    static HeroWidget Card()
    {
        var card = Kit.HeroCard(0.98f);
        // Here the mark says that the fighter can be trained.
        var mark = card.CheckmarkNode!.At(50, 4);
        mark.Show(Kit.Atlas, "notification_upgrade", 44);
        // Cards lie side by side here: all grounds, then all portraits and so on take far fewer calls to draw than card by card.
        var parts = card.PerformanceFader!.Node.Children;
        // A part gets the number of its top-level group as depth, so the first group has 1 and the
        // third has 3. Inactive parts are included because they may be shown later and would
        // otherwise break the order.
        for (var i = 0; i < parts.Count; i++)
            foreach (var part in parts[i].FindAll<Widget>(inactiveToo: true))
                part.Depth = i + 1;
        return card;
    }
}
