/*
 * Builds the node tree of the stall's screen and fills the widget fields that Setup and the
 * refresh methods write to, so Build must run before them. It settles the data and the pages
 * first, because the tabs, the backdrop and the buttons read them. The pages lie side by side in a
 * clipped pager, and their amounts arrive only with RefreshStats.
 */
namespace Game.Stall;

public sealed partial class UI_StallPopup
{
    internal const float PageWidth = 714,
        PageHeight = 380;

    /// <summary>The cloth of the pages, by street: town, temples, jungle, desert.</summary>
    static readonly uint[] streetColours = [0x17A8A0, 0xD8483C, 0x3AA856, 0xE08A2C];

    Widget overall = null!;
    UI_StallBg scenery = null!;
    StallBuilding building = null!;
    StallStars starRow = null!;
    UI_TabHelper tabs = null!;
    Pager pager = null!;
    Fact pizzaFact = null!,
        timeFact = null!,
        payFact = null!,
        xpFact = null!;
    Fact[] facts = [];
    Label levelLabel = null!,
        levelHint = null!;
    Pill tokens = null!;
    Bar levelBar = null!;
    /// <summary>
    /// The level and star buttons share one spot. RefreshStars shows the first on page 0 and the
    /// second on page 1 while stars are left to add, so page 2 shows neither.
    /// </summary>
    ButtonHelper leftArrow = null!,
        rightArrow = null!,
        levelButton = null!,
        starButton = null!;
    UI_StallPopup_UpgradePage upgradePage = null!;
    UI_StallPopup_UpgradePage_ProductionChoice? choicePage;

    [Layout("Popups/StallPopup")]
    static Node Build(UI_StallPopup s)
    {
        // With no stall selected a fresh one stands in, so that data is never null for the pages
        // built from it.
        s.data = StoreManager.SelectedStore?.Data ?? new StallData(Rules.Enums.WeaponType.Nunchucks, 1, 1);
        s.upgradePage = UI_StallPopup_UpgradePage.Build(s.data);
        // Decided once per build: below SilverFromStars this stays null, the third tab is left
        // out, and callers must use the null-conditional form.
        s.choicePage = s.data.Stars >= StallRules.SilverFromStars ? UI_StallPopup_UpgradePage_ProductionChoice.Build(s.data) : null;
        UI_TabHelper.TabInfo business = new("stall_tab_business", "stall_coins"),
            stars = new("stall_tab_stars", "stall_hammer"),
            coins = new("stall_tab_coins", "plat_coin_small");
        // Tabs and pages must keep the same order, since OnTab hands its index straight to the
        // pager and OnPageCentred hands the page's index back to the tabs.
        s.tabs = s.choicePage is null
            ? Kit.Tabs(PageWidth, s.OnTab, business, stars)
            : Kit.Tabs(PageWidth, s.OnTab, business, stars, coins);
        s.pager = new Pager();
        var pages = new Node("pages", s.Business(), s.upgradePage.At(ScreenX.Width, 0).Node, s.choicePage?.At(2 * ScreenX.Width, 0).Node);

        return Kit.Screen(
                s,
                LanguageManager.Get(s.data.Name),
                s.Backdrop(),
                Kit.Key("menu_market_icon", s.OnGlobeClicked, "stall_globes").Named("globe shop").At(316, 330),
                (s.tokens = Kit.Pill(Kit.Atlas, $"zone_token_{s.data.StageIndex:00}", 120)).At(300, 244),
                Kit.HelpKey(s.OnInfoClicked).Named("info").At(327, 0).Node.With(new Anchor(Edge.Top, -62)),
                (s.starRow = StallStars.Build()).At(0, -44),
                new Node("tab bar", s.tabs.At(0, 46)).With(new Anchor(Edge.Bottom)),
                new Node("pager", pages).With(new Panel { Size = new(ScreenX.Width, PageHeight + 24), Clips = true }, s.pager).At(0, -272),
                s.Actions()
            )
            .With(s.overall = new Panel { Size = ScreenX.Size });
    }

    /// <summary>The stall on its piece of street, always lit.</summary>
    Node Backdrop()
    {
        scenery = UI_StallBg.Build(ScreenX.Width);
        scenery.Show(data);
        building = StallBuilding.Build();
        // The building has a wrapper node of its own because RefreshStars scales the building's
        // parent; placed directly in the street, it would shrink the scenery too.
        return new Node(
            "backdrop",
            Kit.Picture("Scenes", $"STREET_{data.StageIndex:00}_DAY_sky"),
            new Node("street", scenery.Node, new Node("building", building)).At(0, 22),
            Kit.Plate("white", ScreenX.Width + 240, 740).Pivoted(0.5f, 1).Tinted(Token.Ink.WithAlpha(0.5f)).At(0, -60)
        ).With(new TouchArea { Size = new(ScreenX.Width, ScreenX.MaxHeight) }, new Scenery());
    }

    /// <summary>
    /// StageIndex must lie between 0 and 3, one for each entry in streetColours; a further street
    /// needs a colour there first.
    /// </summary>
    internal static Node Page(StallData stall, string pattern) =>
        Kit.ClothPanel(Theme.Market with { Rgb = streetColours[stall.StageIndex], Pattern = pattern }, PageWidth, PageHeight).Node;

    Node Business()
    {
        const float wide = 317,
            high = 84;
        pizzaFact = Kit.Fact("icon_pizza_small", "stall_cost", wide, high);
        timeFact = Kit.Fact("stall_clock", "stall_time", wide, high);
        // The caption starts empty because RefreshStats sets both coin and caption from the payout
        // shown.
        payFact = Kit.Fact("new_coin_small", "", wide, high);
        xpFact = Kit.Fact("icon_xp_small", "stall_xp", wide, high);
        // PaysSilver is read at the tap, so the tooltip follows a choice not yet saved.
        RegisterButton(payFact, () => UI_ToolTipWidget.Show(payFact.Icon, PaysSilver ? "shop_silver" : "shop_gold"), false);
        xpFact.Explained("shop_xp");
        // PlayIntro and LookAtLevel animate what is in this array; a fact left out would stand
        // still.
        facts = [pizzaFact, timeFact, payFact, xpFact];
        return Page(data, "coins")
            .Named("business")
            .Holding(
                (leftArrow = Kit.Key("arrow_left", OnLeftArrow)).Named("previous level").At(-292, 112),
                (rightArrow = Kit.Key("arrow_right", OnRightArrow)).Named("next level").At(292, 112),
                levelLabel = Kit.Loud("", Token.Heading, 420).At(0, 146),
                levelBar = Kit.Bar(430).At(0, 104),
                levelHint = Kit.Text("", Token.Caption, 480).Light().At(0, 66),
                Kit.Cells(2, wide, high, 10, pizzaFact, timeFact, payFact, xpFact).At(0, -68)
            );
    }

    /// <summary>The one thing to do on each page.</summary>
    Node Actions() =>
        new Node(
            "bottom",
            (levelButton = Kit.PricedButton("stall_level_up", OnLevelUpClicked, Style.Leaf, 420, 112)).Named("level up").At(0, 146),
            (starButton = Kit.Button("stall_add_star", upgradePage.OnUpgradeClicked, Style.Primary, 420, 112)).Named("add star").At(0, 146)
        ).With(new Anchor(Edge.Bottom));
}
