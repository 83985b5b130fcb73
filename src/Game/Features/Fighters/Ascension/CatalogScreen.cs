using Game.Heroes;

namespace Game.Ascension;

/// <summary>Every fighter of the game, by faction and by tier. While it is open, fighters show their bare stats.</summary>
public sealed class CatalogScreen : PopupHelper
{
    static readonly Theme Look = new("MENU_CATALOG", 0x5A62E0)
    {
        Keeper = "guild_vendor",
        Ribbon = Style.Blue,
        Pattern = "scrolls",
    };

    static Ref<CatalogScreen> instance;

    FactionFilter filter = null!;
    Listing<HeroWidget> grid = null!;
    Pager pager = null!;
    UI_TabHelper pageTabs = null!,
        levelTabs = null!;
    Listing<CatalogScreen_TierList_TierWidget> tierList = null!;
    ColorType currentFilter = ColorType.None;
    List<HeroData> shown = [];

    public static CatalogScreen? Instance => instance.Value is { quitClicked: false } open ? open : null;

    [Layout("Prefabs/Catalog")]
    static Node Build(CatalogScreen s) =>
        Kit.TaskScreen(
            s,
            new Page(Look, "btn_catalog")
            {
                Says = "catalog_hello",
                Tabs = s.pageTabs = Kit.Tabs(page => s.pager.Centre(page), "menu_fighters", "catalog_tier_list").Named("pages"),
            },
            s.filter = Kit.FactionFilter(s.FilterClicked, 96),
            s.levelTabs = Kit.Tabs(
                    s.ShowTiers,
                    [.. ((int[])[120, 280]).Select(static level => $"{LanguageManager.Get("xp_pop_level")} {level}")]
                )
                .Named("levels")
                .Off(),
            s.pager = Kit.Pages(
                (s.grid = Kit.ListOf(Card()).Named("book")).Node,
                (s.tierList = Kit.ListOf(CatalogScreen_TierList_TierWidget.Build(), gap: Token.S4)).Node
            )
        );

    /// <summary>Its highlight is a tag for the fighter of the week, behind the sign of their faction.</summary>
    static HeroWidget Card()
    {
        var card = AscensionKit.Card(0.98f, named: true);
        card.Highlight = Kit.Plate("badge_red", 132, 36)
            .Holding(Kit.Loud("catalog_featured", Token.Caption, 112).At(6, 0))
            .Scaled(0.88f)
            .At(13, 84)
            .Off();
        var parts = card.PerformanceFader!.Node;
        card.Highlight.Node.SetParent(parts, index: Array.IndexOf(parts.ChildrenNow(), card.ClassSprite!.Node));
        return card;
    }

    protected override void Awake()
    {
        instance = this;
        base.Awake();
        Listen(Events.UI_On_HeroDetails, OnHeroDetails);
    }

    protected override void Setup()
    {
        levelTabs.Show(1);
        pager.Centred = page => ShowPage(page.Index);
        ShowFaction(HeroDB.GetAllHeroDataRaw().FirstOrDefault(static raw => raw.IsMyLaunchWeek)?._type ?? ColorType.Red);
    }

    void OnHeroDetails(bool on, HeroData? hero)
    {
        Get<Panel>()!.Alpha = on ? 0 : 1;
        if (!on)
            PlayIntro();
    }

    /// <summary>The neighbour within the faction that is shown; nobody past either end.</summary>
    public HeroData? GetNextHero(HeroData hero, bool right) => shown.ElementAtOrDefault(shown.IndexOf(hero) + (right ? 1 : -1));

    /// <summary>After a swipe or a tap on a tab.</summary>
    void ShowPage(int page)
    {
        pageTabs.Show(page);
        filter.Node.Active = page == 0;
        levelTabs.Node.Active = page == 1;
        this.Say(page == 0 ? "catalog_hello" : "catalog_tiers_hello");
        if (page == 1)
            ShowTiers(levelTabs.IndexSelected);
    }

    void FilterClicked(ColorType faction)
    {
        if (faction == currentFilter)
            return;
        SoundManager.Tick();
        ShowFaction(faction);
    }

    /// <summary>The newest first, each at its best rank and level.</summary>
    void ShowFaction(ColorType faction)
    {
        filter.Show(currentFilter = faction, faction);
        shown =
        [
            .. HeroDB
                .GetAllHeroDataRaw()
                .Where(raw => raw._type == faction)
                .OrderByDescending(static raw =>
                    (raw._launchWeek, raw._rarity, raw._displayTiersRaw.LastOrDefault(), raw._tier_priorities.LastOrDefault(), raw._index)
                )
                .Select(static raw => new HeroData(raw, displayHero: true)),
        ];
        grid.Rewind();
        grid.Show(
            shown,
            static (card, hero) =>
            {
                card.Show(hero);
                card.ToggleHighlight(hero._raw.IsMyLaunchWeek);
                card.ShowSummonNames();
            }
        );
    }

    /// <param name="tab">0 rates fighters below Grand Master, 1 the Grand Masters.</param>
    void ShowTiers(int tab)
    {
        tierList.Rewind();
        tierList.Show([
            .. from raw in HeroDB.GetAllHeroDataRaw().OrderByDescending(raw => raw.GetTierPriority(tab))
            group raw by raw.GetDisplayTier(isGM: tab > 0) into tier
            where tier.Key != DisplayTiers.None
            orderby tier.Key descending
            from line in tier.Chunk(CatalogScreen_TierList_TierWidget.Length).Index()
            select new TierLine(tier.Key, line.Item, IsFirst: line.Index == 0),
        ]);
    }
}
