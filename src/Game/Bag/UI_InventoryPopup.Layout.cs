/*
 * Lays out the bag: three tabs above three pages that stand side by side in one clipped view.
 * Build calls Page once for each tab, and Page stores its grid, scroll view and empty notice under
 * the tab's index. The prompt and the summon screen are held by the screen itself and not by the
 * view, whose panel would clip them.
 */
namespace Game.Bag;

public sealed partial class UI_InventoryPopup
{
    /// <summary>
    /// The view starts 28 below the sheet's top, and 1124 - 2 * 28 = 1068 leaves the same margin at
    /// the bottom.
    /// </summary>
    const float PanelTop = -186,
        PanelHeight = 1124,
        ListHeight = 1068;

    /// <summary>
    /// The three arrays share one index, in the order of the tabs: 0 shards, 1 things, 2 dragons.
    /// </summary>
    readonly Grid[] grids = new Grid[3];
    readonly ScrollView[] lists = new ScrollView[3];
    readonly Node[] empties = new Node[3];
    internal UI_ItemConfirmationPrompt confirmation = null!;
    internal UI_InventoryPopup_Summon summonScreen = null!;
    UI_TabHelper tabs = null!;
    Pager pager = null!;
    Label artiMaxLabel = null!;
    Node artiTop = null!;

    [Layout("Popups/InventoryPopup")]
    static Node Build(UI_InventoryPopup s)
    {
        s.confirmation = UI_ItemConfirmationPrompt.Build(s);
        s.summonScreen = UI_InventoryPopup_Summon.Build(s);
        s.tabs = Kit.Tabs(
            726,
            s.TabClicked,
            new("bag_shards", "heroShards_2"),
            new("bag_things", "tray_bag"),
            new("bag_dragons", "artifact_05")
        );
        // Columns times cell width must fit the 700 wide panel: 3 * 228 = 684, 5 * 134 = 670, 4 *
        // 164 = 656.
        var pages = new Node(
            "pages",
            s.Page(0, 3, 228, 304, "bag_no_shards"),
            s.Page(1, 5, 134, 138, "bag_no_things"),
            s.Page(2, 4, 164, 168, "bag_no_dragons")
        );
        s.pager = new Pager();
        var sheet = Kit.Night(734, PanelHeight).Pivoted(0.5f, 1).At(0, PanelTop);
        sheet.Node.With(new Stretch()).Add(new Button());
        // The key is given a blank as its text because artiMaxLabel takes over its label just
        // below.
        var book = Kit.Key("dragon_book", s.ArtiCatalogClicked, " ").Named("dragon book");
        s.artiMaxLabel = book.Text!;
        return Kit.Screen(
                s,
                "menu_bag",
                "MENU_SHOP",
                new Node(
                    "bag",
                    s.tabs.At(0, -150),
                    sheet.Node,
                    new Node("view", pages)
                        .At(0, PanelTop - 28)
                        .With(
                            new Panel
                            {
                                Size = new(700, ListHeight),
                                Pivot = new(0.5f, 1),
                                Clips = true,
                            },
                            new Stretch(),
                            s.pager
                        ),
                    (s.artiTop = book.Node).At(327, -56)
                ).With(new Anchor(Edge.Top))
            )
            .Holding(s.confirmation.Node, s.summonScreen.Node);
    }

    Node Page(int index, int columns, float width, float height, string nothing)
    {
        grids[index] = new Grid(width, height, columns);
        // Centres the columns: four of 164 start at -246. The 2f matters, since whole-number
        // division would give -164 and push the grid aside. Vertically the first row sits half a
        // cell and 8 more below the top.
        var items = new Node("items").At(-(columns - 1) / 2f * width, -height / 2 - 8).With(grids[index]);
        lists[index] = new ScrollView();
        empties[index] = new Node(
            "nothing",
            Kit.Icon(Kit.Atlas, "tray_bag", 120).Tinted(Token.Locked).At(0, 70),
            Kit.Paragraph(nothing, 480, 90, Token.Heading).Light().Soft().At(0, -60)
        )
            .At(0, -420)
            .Off();
        // Pages lie one display width apart, so page 2 starts two widths to the right.
        return new Node(
            "page",
            new Node("list", items).With(
                new Panel
                {
                    Size = new(700, ListHeight),
                    Pivot = new(0.5f, 1),
                    Clips = true,
                    SoftEdge = new(0, 14),
                },
                new Stretch(),
                lists[index]
            ),
            empties[index]
        ).At(index * Display.Width, 0).With(new Widget { Size = new(700, ListHeight), Pivot = new(0.5f, 1) });
    }
}
