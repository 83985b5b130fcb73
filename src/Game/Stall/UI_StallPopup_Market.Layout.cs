/*
 * Builds the market screen, with one page of offers for each zone below Unlocks and a tab for each
 * page. Build keeps the controls in fields and adds every page's items to allItems in zone order,
 * so an index there is the zone.
 */
using Game.Store;

namespace Game.Stall;

public sealed partial class UI_StallPopup_Market
{
    Sprite vendor = null!;
    UI_TabHelper tabs = null!;
    Pager pager = null!;
    Pill tokens = null!;
    Label countdown = null!;

    const float PageWidth = 714;

    [Layout("UI/StallMarket")]
    static Node Build(UI_StallPopup_Market s)
    {
        var pages = new Node("pages");
        for (var zone = 0; zone < Unlocks; zone++)
        {
            // The array fixes one set of items for both allItems and the page; a lazy query would
            // build new ones at each pass.
            UI_MarketItem[] items = [.. Enumerable.Range(0, ZoneShopRules.Items).Select(static _ => UI_MarketItem.Build())];
            s.allItems.Add(items);
            // Pages stand a whole Display.Width apart, the width of the clipping panel, and not
            // PageWidth: zone 2 starts at twice Display.Width.
            pages.Add(
                Kit.Night(PageWidth, 550)
                    .Named("offers")
                    .Holding(Kit.Cells(4, 162, 236, 8, [.. items.Select(static item => item.Node)]))
                    .At(zone * Display.Width, 0)
                    .Node
            );
        }
        s.pager = new Pager();
        s.vendor = Kit.Picture("Portraits", "monkey_vendor").Fit(520, 500).Pivoted(0.5f, 0).Named("vendor");
        // Text keys count from 1 and zones from 0, so zone 0 shows globe_shop_tab1.
        UI_TabHelper.TabInfo[] streets =
        [
            .. Enumerable.Range(0, Unlocks).Select(static zone => new UI_TabHelper.TabInfo($"globe_shop_tab{zone + 1}")),
        ];
        return Kit.Screen(
            s,
            "globe_shop_title",
            "MENU_SHOP",
            s.vendor.At(-60, -6),
            (s.tokens = Kit.Pill(Kit.Atlas, "zone_token_00", 170)).At(250, 330),
            (s.countdown = Kit.Loud("", Token.Body, 150)).At(262, 276),
            Kit.Icon(Kit.Atlas, "stall_clock", 36).At(182, 278),
            Kit.HelpKey(s.OnInfoClicked).Named("info").At(327, 0).Node.With(new Anchor(Edge.Top, -62)),
            new Node("tab bar", (s.tabs = Kit.Tabs(PageWidth, s.OnTab, streets)).At(0, 46)).With(new Anchor(Edge.Bottom)),
            new Node("pager", pages).With(new Panel { Size = new(Display.Width, 574), Clips = true }, s.pager).At(0, -290)
        );
    }
}
