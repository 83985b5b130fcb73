/*
 * Sells Fantasy goods, fighters and real-money bundles on up to three pages. Build lays out tabs
 * and pager, Setup opens the wanted page, and RefreshAllItemPrices rebuilds the cards from the
 * record after each purchase. Purchases change the local record at once, and SendChanges reports
 * them when the page turns or the screen closes. Each offer method returns card data whose click
 * handler carries out the purchase.
 */
using Game.Store;

namespace Game.Fantasy;

/// <summary>The Storybook's market: goods, fighters and, while the event runs, two bundles.</summary>
public sealed class UI_FantasyMarket : PopupHelper
{
    /// <summary>
    /// Serves as the index of the bundle tab and also as the number of tabs shown without it, so
    /// bundles must stay last.
    /// </summary>
    public const int BundlesTab = 2;

    static readonly string[] tabNames = ["fantasy_tab_items", "avatar_fighters", "fantasy_bundles"];

    Listing<OfferCard> offers = null!,
        fighters = null!;
    /// <summary>
    /// Null when the event was not active as the screen was built; the refresh then skips the
    /// bundles.
    /// </summary>
    Listing<OfferCard>? bundles;
    UI_TabHelper tabs = null!;
    Pager pager = null!;

    /// <summary>The page on which it opens.</summary>
    public int Tab { get; set; }

    static UserData.FantasyData Book => UserData.MyFantasyData;

    /// <summary>
    /// Tabs and pages both follow Book.IsActive and must match in number and order, since each tab
    /// is tied to its page by index.
    /// </summary>
    [Layout("UI/FantasyMarket")]
    static Node Build(UI_FantasyMarket s) =>
        Kit.ShopScreen(
            s,
            new Page(FantasyLooks.Market, "fantasy_market_title")
            {
                Says = "fantasy_market_hello",
                Timer =
                    Book.IsActive ? Kit.Countdown(RefreshTimer.TimerType.FantasyEvent)
                    : Book.IsResultsReady || !Book.IsStoreOpen ? null // it stays open until they are claimed
                    : Kit.Countdown(RefreshTimer.TimerType.Daily),
                Balances = [Kit.Balance(Currency.FantasySoft), Kit.Balance(Currency.FantasyHard)],
                Tabs = s.tabs = Kit.Tabs(page => s.pager.Centre(page), tabNames.AsSpan(0, Book.IsActive ? tabNames.Length : BundlesTab)),
            },
            s.pager = Kit.Pages(
                (s.offers = Kit.ListOf(Kit.OfferCard())).Named("items"),
                (s.fighters = Kit.ListOf(Kit.OfferCard())).Named("fighters"),
                (s.bundles = Book.IsActive ? Kit.ListOf(Kit.BundleCard()).Named("bundles") : null)?.Node
            )
        );

    protected override void Setup()
    {
        tabs.Show(Tab);
        pager.Centre(Tab, atOnce: true);
        // Attached after the opening jump, so that the jump itself is not treated as a page turned
        // by the player.
        pager.Centred = page => PageTurned(page.Index);
        RefreshAllItemPrices();
    }

    /// <summary>
    /// Reports what was bought since the last page turn, as no further turn will do so.
    /// </summary>
    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (GeneralManager.IsGucci)
            UserData.FantasyData.SendChanges();
    }

    void PageTurned(int page)
    {
        tabs.Select(page);
        UserData.FantasyData.SendChanges();
    }

    void RefreshAllItemPrices()
    {
        tabs.Note(0, Book.IsFreeSoftReady ? 1 : 0);
        offers.Show([.. Book.Rules.Offers(Book.Record, PurchaseManager.Buyer).Select(ItemOffer)]);
        fighters.Show([.. Book.Record.HeroItems.Select(HeroOffer)]);
        bundles?.Show([
            BundleOffer(PurchaseType.FantasyBundle, 1, "fantasy_bundle_2"),
            BundleOffer(PurchaseType.FantasyBoxes, 2, "fantasy_bundle_1"),
        ]);
    }

    OfferInfo ItemOffer(FantasyOffer offer)
    {
        // A price of 0 becomes the free tag. Limit and Bought come from the offer and the record,
        // so each refresh brings the card up to date.
        var info = new OfferInfo(offer.Price > 0 ? new(offer.PriceType, offer.Price) : PriceTag.Free, offer.Goods)
        {
            Limit = offer.Limit,
            Bought = Book.Record.Bought(offer),
            Locked = Inventory.ConditionOf(offer.Goods.Kind),
        };
        // The handler needs info for the dialog, so it is attached to a copy once info exists.
        return info with { Buy = OnItemClicked };

        void OnItemClicked()
        {
            // Free goods skip the dialog and fly straight from the card. Goods with a price are
            // asked about only if the player can pay for at least one.
            if (offer.Price == 0 && PurchaseItem(1))
                StoreParts.Fly(offers.Node.Find<OfferCard>()!.Node.WorldPosition, (Currency)offer.Goods.Kind!, offer.Goods.Amount);
            else if (!Shops.Lacks(offer.PriceType, offer.Price))
                PurchaseDialog.Ask(info, PurchaseItem, offer.Limit);
        }

        bool PurchaseItem(int count)
        {
            // Checks the full sum before the first unit is bought: 3 pieces at 50 need 150,
            // otherwise none is taken.
            if (Shops.Lacks(offer.PriceType, offer.Price * count))
                return false;
            for (var i = 0; i < count; i++)
                Book.Buy(offer);
            RefreshAllItemPrices();
            return true;
        }
    }

    /// <summary>
    /// The slot, not the fighter's number, identifies the offer: price, tag and the record of
    /// purchases all go by it.
    /// </summary>
    OfferInfo HeroOffer(int number, int slot)
    {
        var hero = new HeroData(number, 1, (int)RankType.Elite, 0);
        var info = new OfferInfo(new(Currency.FantasyHard, Book.Rules.GetHeroPrice(slot, hero._raw)), new Reward(hero.Name, 1))
        {
            Limit = 1,
            Bought = Book.Record.HeroPurchases.Contains(slot) ? 1 : 0,
            Tag =
                slot < FantasyRules.FEATURED_HEROES ? "fantasy_tag_new"
                : slot < FantasyRules.FEATURED_HEROES + FantasyRules.SALE_HEROES ? "fantasy_tag_sale"
                : "",
        };
        return info with { Buy = OnClicked };

        void OnClicked()
        {
            if (!Shops.Lacks(Currency.FantasyHard, info.Price.Amount))
                PurchaseDialog.Ask(info, Purchase);
        }

        bool Purchase(int count)
        {
            // The record is changed and the cards redrawn before the reveal starts, so the fighter
            // already counts as bought while it plays.
            Book.BuyHero(slot, hero._raw);
            RefreshAllItemPrices();
            StoreParts.Reveal(hero, RefreshAllItemPrices);
            return false; // the reveal shows the fighter, so nothing flies
        }
    }

    OfferInfo BundleOffer(PurchaseType product, int number, string picture)
    {
        // Only this bundle is limited to one purchase; the boxes can be bought again, so their
        // limit is 0.
        var isOnce = product == PurchaseType.FantasyBundle;
        var info = new OfferInfo(PurchaseManager.Price(product), Book.Rules.BundleGoods(product))
        {
            Title = $"{LanguageManager.Get("fantasy_bundle")} {Core.ToRoman(number)}",
            Picture = picture,
            Limit = isOnce ? 1 : 0,
            Bought = isOnce ? Book.Record.BundlePurchases : 0,
        };
        return info.SoldAs(product, CollectLocally);

        void CollectLocally()
        {
            // The goods are booked before the check, because the purchase may finish after the
            // screen was closed. Only the redrawing depends on the screen.
            Book.OnBundleBought(product);
            if (Destroyed)
                return;
            RefreshAllItemPrices();
            if (!isOnce)
                QuitPopup(); // the boxes open on the screen behind
        }
    }
}
