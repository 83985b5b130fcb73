/*
 * Runs a shop with two pages, offers for gems and fighters for relics, under shared tabs. Launch
 * takes the first page from the pass, and Setup puts tabs and pager on it; afterwards OnPage keeps
 * tabs, greeting and balance in step with the page. Refresh rebuilds both lists from UserData
 * after a return or a purchase. Tapping an offer leads through a dialog or, for gifts, straight to
 * a Buy method that checks the daily reset first.
 */
using Game.LiveEvents;

namespace Game.Store;

/// <summary>The night market: the day's offers for gems, and the week's fighters for relics.</summary>
public sealed class UI_MarketPopup : PopupHelper
{
    /// <summary>As the pass of its state.</summary>
    public const int RelicPage = 1;

    static readonly Theme Look = new("BATTLE_CAMPAIGN_A1", 0x1FB0A8)
    {
        Keeper = "vendor_fatcat",
        Pattern = "lanterns",
        Air = Air.Embers,
    };

    UI_TabHelper tabs = null!;
    Pager pager = null!;
    Listing<OfferCard> goods = null!,
        fighters = null!;
    Pill gems = null!,
        relics = null!;
    /// <summary>
    /// shownPage is the page that tabs and greeting stand for; OnPage compares with it to drop
    /// repeated reports.
    /// </summary>
    int firstPage,
        shownPage;

    bool IsRelicShop => tabs.IndexSelected == RelicPage;

    /// <summary>
    /// A pass that is no int, or none at all, opens page 0.
    /// </summary>
    [Screen(ScreenState.Market)]
    static void Launch(object? pass) => Screens.Open<UI_MarketPopup>(s => s.firstPage = pass as int? ?? 0);

    [Layout("Popups/MarketPopup")]
    static Node Build(UI_MarketPopup s) =>
        Kit.ShopScreen(
            s,
            new Page(Look, "menu_hub_market")
            {
                Says = s.Greeting(s.firstPage),
                Help = s.OnInfoButtonClicked,
                Timer = Kit.Countdown(s.Restock, "kit_resets_in"),
                Balances = [s.relics = Kit.Balance(Currency.Relics), s.gems = Kit.Balance(Currency.Gems, s.OnMoreGems)],
                Tabs = s.tabs = Kit.Tabs(tab => s.pager.Centre(tab), "city_market_title", "relic_shop_title"),
            },
            s.pager = Kit.Pages(
                (s.goods = Kit.ListOf(Kit.OfferCard())).Named("goods").Node,
                (s.fighters = Kit.ListOf(Kit.OfferCard())).Named("fighters").Node
            )
        );

    string Greeting(int tab) =>
        tab == RelicPage ? "store_relics_says"
        : UserData.Market.IsFreeItemReady ? "store_market_gift"
        : "store_market_says";

    /// <summary>
    /// Handed to the countdown as a function, so the time can follow the selected tab.
    /// </summary>
    DateTime Restock() => IsRelicShop ? UserData.WeeklyTime : UserData.TimeStamps.RefreshTime;

    public override void BackClicked() => LeaveTo(StateManager.WayBack);

    protected override void Setup()
    {
        UI_HolidayGift.HideIn(this, GiftPlaces.RelicPopup);
        // shownPage is set before Centred is attached, so a report of the opening page changes
        // nothing.
        tabs.Show(shownPage = firstPage);
        pager.Centre(firstPage, atOnce: true);
        pager.Centred = page => OnPage(page.Index);
        Refresh();
    }

    /// <summary>After a swipe or a tap on a tab. The pager also reports the page on which it opens.</summary>
    void OnPage(int page)
    {
        if (page == shownPage)
            return;
        shownPage = page;
        tabs.Show(page);
        this.Say(Greeting(page));
        ShowBalance();
    }

    void ShowBalance() => (gems.Node.Active, relics.Node.Active) = (!IsRelicShop, IsRelicShop);

    protected override void OnReturn() => Refresh();

    void Refresh()
    {
        ShowBalance();
        tabs.Note(0, UserData.Market.IsFreeItemReady ? 1 : 0);
        goods.Show([.. UserData.Market.Slots.Select(Item)]);
        // False sorts before true and the sort is stable, so sold-out fighters go to the end and
        // the rest keep the order of GetAll.
        fighters.Show([.. UserData.RelicData.GetAll().Select(Fighter).OrderBy(static offer => offer.Left == 0)]);
    }

    OfferInfo Item(MarketItemData item, int slot)
    {
        // A sold offer gets limit 1 and bought 1, so its limit is reached; an open one has 0 for
        // both.
        var offer = new OfferInfo(
            item.IsFree ? PriceTag.Free : new(Currency.Gems, item.Cost),
            Reward.Of(item.Type, item.Amount, item.Index)
        )
        {
            Limit = item.IsSoldOut ? 1 : 0,
            Bought = item.IsSoldOut ? 1 : 0,
        };
        return offer with
        {
            Buy = () =>
            {
                if (!item.IsFree)
                {
                    if (!Shops.Lacks(Currency.Gems, item.Cost))
                        PurchaseDialog.Ask(offer, _ => Buy(item));
                }
                else if (Buy(item) && item.Type is Currency gift)
                {
                    SoundManager.Collect();
                    // Buy has already refreshed the list, so the row is looked up only now; goods
                    // keeps the order of Slots, which makes slot the row number.
                    StoreParts.Fly(goods.Rows.RowOf(slot)!.Node.WorldPosition, gift, item.Amount);
                }
            },
        };
    }

    bool Buy(MarketItemData item)
    {
        if (MivvoHelper.CheckForDailyReset() || !UserData.Market.Buy(item))
            return false;
        this.Say("store_market_thanks");
        Refresh();
        return true;
    }

    OfferInfo Fighter(UserData.RelicData.Offer fighter)
    {
        // New wins over promotion in the tag, but only while the player does not own the fighter.
        // A RelicPromoDiscount of 70 shows as -30%.
        var offer = new OfferInfo(new(Currency.Relics, fighter.Price), new Reward(fighter.Hero._name, 1))
        {
            Limit = fighter.Limit,
            Bought = fighter.Bought,
            Tag =
                fighter.IsNewer && !Inventory.Heroes.Exists(own => own._raw == fighter.Hero) ? "store_new"
                : fighter.IsPromo ? $"-{100 - CloudStats.RelicPromoDiscount}%"
                : "",
        };
        return offer with { Buy = () => PurchaseDialog.Ask(offer, _ => Buy(fighter)) };
    }

    /// <summary>Always false: nothing flies, the fighter is revealed instead.</summary>
    bool Buy(UserData.RelicData.Offer fighter)
    {
        if (MivvoHelper.CheckForDailyReset())
            return false;
        UserData.RelicData.Buy(fighter);
        // Refresh is handed to the reveal instead of being called here, unlike in the purchase of
        // an offer.
        StoreParts.Reveal(new HeroData(fighter.Hero._index, 1, (int)RankType.Elite, 0), Refresh);
        return false;
    }

    void OnMoreGems() => Shops.Open(Currency.Gems);

    void OnInfoButtonClicked() => Screens.Open<UI_InfoScreen>(s => s.SelectedFace = IsRelicShop ? "RelicShop" : null);
}
