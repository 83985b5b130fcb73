/*
 * Shows a shop for a single currency, whose look, keeper and packs all follow from Currency.
 * Launch opens it for a screen state; other code can set Currency itself and open it on top of
 * another screen. Setup and each return call Refresh, which builds both offers anew from the
 * player's purchase counts. The gem pack is confirmed in a dialog and bought through GemPacks,
 * while the money pack goes to its own confirmation.
 */
using Game.LiveEvents;

namespace Game.Store;

/// <summary>Sells one currency in two packs: one for gems, one for money. A purchase closes it, and the player is back where they were.</summary>
public sealed class UI_GoldAndOozePopup : PopupHelper
{
    Listing<OfferCard> list = null!;
    /// <summary>
    /// True only when a screen state opened the popup; it tells BackClicked whether to change the
    /// state or just to go back.
    /// </summary>
    bool hasState;

    /// <summary>
    /// Has to be set before the layout is built, because theme, title, balances and buttons are
    /// read from it there. A currency with no case of its own in Stand gets the look of ooze.
    /// </summary>
    public Currency Currency { get; set; } = Currency.Gold;

    PurchaseType Product => CurrencyPackRules.GetProduct(Currency);

    (Theme Look, string Picture, string Says) Stand =>
        Currency switch
        {
            Currency.Gold => (new("BATTLE_CAMPAIGN_A2", 0xD9921E) { Keeper = "vendor_dog", Pattern = "coins" }, "gold", "store_says_gold"),
            Currency.Silver => (
                new("MENU_GUILD", 0x6F86C9)
                {
                    Keeper = "rabbit_vendor",
                    Pattern = "coins",
                    Ribbon = Style.Blue,
                },
                "silver",
                "store_says_silver"
            ),
            Currency.Mutagens => (
                new("BATTLE_TECHNO", 0x2FA87A)
                {
                    Keeper = "vendor_rat_2",
                    Pattern = "gears",
                    Ribbon = Style.Teal,
                    Air = Air.Bubbles,
                },
                "mutagens",
                "store_says_mutagens"
            ),
            Currency.Candles => (
                new("MENU_TEMPLE", 0xE0602A)
                {
                    Keeper = "vendor_monka",
                    Pattern = "flames",
                    Air = Air.Embers,
                },
                "candles",
                "store_says_candles"
            ),
            Currency.CharmShards => (
                new("MENU_RECRUIT", 0xD8348C)
                {
                    Keeper = "vendor_bat2",
                    Pattern = "hearts",
                    Ribbon = Style.Purple,
                },
                "charms",
                "store_says_charms"
            ),
            _ => (
                new("BATTLE_SEWER_GREEN", 0x4FA83A)
                {
                    Keeper = "vendor_rat",
                    Pattern = "drops",
                    Ribbon = Style.Leaf,
                    Air = Air.Bubbles,
                },
                "ooze",
                "store_says_ooze"
            ),
        };

    /// <summary>
    /// The name of the state is parsed as a currency, so ScreenState.Candles gives
    /// Currency.Candles. A state added here needs a currency of exactly the same name, or
    /// Enum.Parse throws.
    /// </summary>
    [Screen(ScreenState.Gold), Screen(ScreenState.Ooze), Screen(ScreenState.Silver), Screen(ScreenState.Candles)]
    static void Launch(object? pass) =>
        Screens.Open<UI_GoldAndOozePopup>(static s =>
            (s.hasState, s.Currency) = (true, Enum.Parse<Currency>(StateManager.ScreenState.ToString()))
        );

    [Layout("UI/CurrencyPacks")]
    static Node Build(UI_GoldAndOozePopup s) =>
        Kit.ShopScreen(
            s,
            new Page(s.Stand.Look, MivvoHelper.GetEnumName(s.Currency, true))
            {
                Says = s.Stand.Says,
                Timer = Kit.Countdown(RefreshTimer.TimerType.Daily, "kit_resets_in"),
                Balances = [Kit.Balance(s.Currency), Kit.Balance(Currency.Gems, GoToGems)],
                Actions =
                [
                    Kit.Button("store_more_bundles", s.OnPackageClicked, Style.Secondary).Named("bundles"),
                    .. s.Currency == Currency.Mutagens
                        ? [Kit.Button("hardmode_cards", s.OnCardClicked).Named("mutagen card")]
                        : Array.Empty<ButtonHelper>(),
                ],
            },
            s.list = Kit.ListOf(Kit.BundleCard(), gap: Token.S24)
        );

    public override void BackClicked()
    {
        if (hasState)
            LeaveTo(ScreenState.MainLobby);
        else
            base.BackClicked();
    }

    protected override void Setup()
    {
        // Only these two shops have a place for the holiday gift.
        if (Currency is Currency.Gold or Currency.Ooze)
            UI_HolidayGift.HideIn(this, Currency == Currency.Gold ? GiftPlaces.GoldShop : GiftPlaces.OozeShop);
        Refresh();
    }

    protected override void OnReturn() => Refresh();

    void Refresh()
    {
        var (plain, premium) = (Pack(0), Pack(1));
        // The handlers keep the offers as they were before Buy was added, so price and count in
        // the dialog are those of this refresh.
        list.Show([
            plain with
            {
                Buy = () => OnGemPackClicked(plain),
            },
            premium with
            {
                Buy = () => UI_Market_BundleConfirmation.Ask(Product, premium, BackClicked),
            },
        ]);
    }

    OfferInfo Pack(int pack)
    {
        var (buyer, bought) = (PurchaseManager.Buyer, UserData.Purchases.GetPurchaseCount(Product, pack));
        // Pack 0 costs gems, and its price depends on how many were bought; pack 1 has the price
        // that PurchaseManager gives for the product.
        var price =
            pack == 0 ? new(Currency.Gems, CurrencyPackRules.GetGemPrice(buyer.Tuning, Currency, bought)) : PurchaseManager.Price(Product);
        var goods = CurrencyPackRules.GetGoods(buyer, Currency, pack);
        // The first of the goods gives the amount in the title, so GetGoods must not come back
        // empty. Pack 1 of gold takes the picture gold_package_1.
        return new(price, goods)
        {
            Title = LanguageManager.Get("store_pack_title", Kit.Amount(goods[0].Amount), MivvoHelper.GetEnumName(Currency, true)),
            Picture = $"{Stand.Picture}_package_{pack}",
            Tag = buyer.IsHoliday ? "x2" : "",
            Limit = CurrencyPackRules.GetLimit(buyer.Tuning, Currency, pack),
            Bought = bought,
        };
    }

    void OnGemPackClicked(OfferInfo pack)
    {
        // Without enough gems, candles only show a refusal; the other currencies offer more gems
        // and pass Refresh along.
        if (pack.Price.Affordable > 0)
            PurchaseDialog.Ask(pack, _ => BuyForGems());
        else if (Currency == Currency.Candles)
            Core.Refuse(Kit.NotEnough(Currency.Gems));
        else
            Shops.OfferMore(Currency.Gems, Refresh);
    }

    bool BuyForGems()
    {
        // When the check reports a daily reset nothing is sent or charged, and false tells the
        // dialog that no purchase took place.
        if (MivvoHelper.CheckForDailyReset())
            return false;
        GemPacks.Buy(Currency);
        BackClicked();
        return true;
    }

    static void GoToGems() => Shops.Open(Currency.Gems);

    void OnCardClicked() => Screens.Open<HardMode.UI_HardModeCardScreen>();

    void OnPackageClicked() => Screens.Open<UI_GemsPopup>(static s => s.FirstPage = UI_GemsPopup.BundlesPage);
}
