/*
 * Runs the bingo shop, with a page each for items, fighters and bundles. Build fills the fields,
 * Setup chooses the opening page and Refresh fills the lists. Items and fighters cost bingo
 * currency and go through Ask and Buy, while bundles are sold as store products. A purchase ends
 * in Refresh, which makes all offers anew, since an offer holds the counts of the moment it was
 * made.
 */
using Game.Store;

namespace Game.Bingo;

/// <summary>Items and fighters for what was won at bingo, and bundles for money. It stays open for a day after the bingo.</summary>
public sealed class UI_BingoWeek_Market : PopupHelper
{
    /// <summary>
    /// Counted from zero, and has to match the place of the bundles in both the tabs and the pager
    /// of Build.
    /// </summary>
    public const int BundlesPage = 2;

    /// <summary>The tuning gives the fighters after these a lower price.</summary>
    const int NewFighters = 3;

    Listing<OfferCard> goods = null!,
        fighters = null!,
        bundles = null!;
    UI_TabHelper tabs = null!;
    Pager pager = null!;

    /// <summary>The page on which it opens.</summary>
    public int AutoScrollIndex { get; set; }

    /// <summary>
    /// The tab handler reads the pager only when it is called, so it may name a field that is
    /// assigned further down in the same expression.
    /// </summary>
    [Layout("UI/BingoWeek_Market")]
    static Node Build(UI_BingoWeek_Market s) =>
        Kit.ShopScreen(
            s,
            new Page(BingoLooks.Theme, "bingo_market_title")
            {
                Says = BingoGame.IsActive ? "bingo_market_hello" : "bingo_market_last_day",
                Timer = Kit.Countdown(BingoGame.IsActive ? RefreshTimer.TimerType.Weekly : RefreshTimer.TimerType.Daily),
                Balances = [Kit.Balance(Currency.BingoSoft), Kit.Balance(Currency.BingoHard)],
                Tabs = s.tabs = Kit.Tabs(page => s.pager.Centre(page), "bingo_tab_items", "bingo_tab_fighters", "bingo_tab_bundles"),
            },
            s.pager = Kit.Pages(
                (s.goods = Kit.ListOf(Kit.OfferCard())).Named("items"),
                (s.fighters = Kit.ListOf(Kit.OfferCard())).Named("fighters"),
                (s.bundles = Kit.ListOf(Kit.BundleCard())).Named("bundles")
            )
        );

    protected override void Setup()
    {
        tabs.Show(AutoScrollIndex);
        pager.Centre(AutoScrollIndex, atOnce: true);
        // Set after the opening jump, for which the tab is marked already. From here on, a swipe
        // to another page selects its tab.
        pager.Centred = page => tabs.Select(page.Index);
        Refresh();
    }

    void Refresh()
    {
        goods.Show(BingoMarket.Items(PurchaseManager.Buyer).ConvertAll(Offer));
        fighters.Show(BingoMarket.Fighters(PurchaseManager.Buyer).ConvertAll(Offer));
        bundles.Show([.. Enumerable.Range(0, BingoMarket.Bundles).Select(Bundle)]);
    }

    OfferInfo Offer(BingoGoods item)
    {
        // Fighters with index 0 to 2 are tagged as new, those from 3 on as on sale, and items get
        // no tag.
        var offer = new OfferInfo(new(item.Currency, item.Price), item.Reward)
        {
            Limit = item.Limit,
            Bought = UserData.MyBingoData.Purchases(item),
            Tag =
                !item.IsFighter ? ""
                : item.Index < NewFighters ? "bingo_tag_new"
                : "bingo_tag_sale",
        };
        // The action is added in a second step because it passes the offer itself on to Ask.
        return offer with { Buy = () => Ask(item, offer) };
    }

    void Ask(BingoGoods item, OfferInfo offer)
    {
        // Fighters are sold one at a time, other items up to their limit. A player who cannot pay
        // for even one is sent to the bundles.
        if (offer.Price.Affordable > 0)
            PurchaseDialog.Ask(offer, count => Buy(item, count), most: item.IsFighter ? 1 : item.Limit);
        else
        {
            Core.Refuse(Kit.NotEnough(item.Currency));
            tabs.Select(BundlesPage);
        }
    }

    bool Buy(BingoGoods item, int count)
    {
        // A refused purchase leaves the lists as they are and reports false to the dialog.
        if (!BingoGame.Buy(item, count))
            return false;
        Refresh();
        if (item.Reward.Kind is HeroName hero)
            StoreParts.Reveal(StoreParts.Display(hero), Refresh);
        return true;
    }

    OfferInfo Bundle(int index)
    {
        // Relies on the bundle products following BingoBundle0 without a gap: index 2 is sold as
        // BingoBundle0 + 2 and titled III.
        var (product, rewards) = (PurchaseType.BingoBundle0 + index, BingoMarket.BundleGoods(TuningDB.Table, index, BingoGame.IsActive));
        var offer = new OfferInfo(PurchaseManager.Price(product), rewards)
        {
            Title = $"{LanguageManager.Get("bingo_bundle")} {Core.ToRoman(index + 1)}",
            Picture = $"bingo_bundle_{index}_{UserData.Events.BingoPosfix}",
            Locked = BingoMarket.IsSoldOut(UserData.MyBingoData, rewards, Inventory.BingoTickets) ? "kit_sold_out" : "",
        };
        return offer.SoldAs(product, Refresh);
    }
}
