/*
 * Builds the shop screen with one page of offers for each street, laid side by side in a clipped
 * pager under a row of tabs. The items are kept in allItems, so that the rest of the class can
 * reach them after the build.
 */
using Game.Store;

namespace Game.Stall;

public sealed partial class UI_StallPopup_Market
{
    const float Height = 696;

    static readonly Theme Look = new("MENU_SHOP", 0x2E82E4)
    {
        Keeper = "monkey_vendor",
        Ribbon = Style.Blue,
        Pattern = "snow",
        Air = Air.Snow,
    };

    UI_TabHelper tabs = null!;
    Pager pager = null!;
    Pill tokens = null!;

    [Layout("UI/StallMarket")]
    static Node Build(UI_StallPopup_Market s)
    {
        var pages = new Node("pages");
        for (var zone = 0; zone < GlobeShop.Streets; zone++)
        {
            // Pages are built in street order, so the index in allItems is the street's: zone 2 is
            // entry 2 and sits two screen widths to the right.
            UI_MarketItem[] items = [.. Enumerable.Range(0, ZoneShopRules.Items).Select(static _ => UI_MarketItem.Build())];
            s.allItems.Add(items);
            var offers = Kit.Cells(3, UI_MarketItem.Width, UI_MarketItem.Height, Token.S12, [.. items.Select(static item => item.Node)]);
            pages.Add(new Node("offers", offers).With(new Widget { Size = new(Kit.PageWidth, Height) }).At(zone * ScreenX.Width, 0));
        }
        // Text keys count from one, so zone 0 takes globe_shop_tab1. Assigned before the screen is
        // built, which reads s.tabs.
        s.tabs = Kit.Tabs(s.OnTab, [.. Enumerable.Range(0, GlobeShop.Streets).Select(static zone => $"globe_shop_tab{zone + 1}")]);
        return Kit.ShopScreen(
            s,
            new(Look, "globe_shop_title")
            {
                Says = "globe_shop_hello",
                Help = s.OnInfoClicked,
                Timer = Kit.Countdown(RefreshTimer.TimerType.Monthly, "kit_resets_in"),
                Balances = [s.tokens = Kit.Pill(Kit.Atlas, "zone_token_00", 170)],
                Tabs = s.tabs,
            },
            new Node("pager", pages).With(new Panel { Size = new(ScreenX.Width, Height), Clips = true }, s.pager = new Pager())
        );
    }
}
