using Game.LiveEvents;
using Game.Stall;

namespace Game.Store;

/// <summary>The gem shop: packs, weekly bundles and the pass, and the way to VIP, the first-purchase bonus and the fund.</summary>
public sealed partial class UI_GemsPopup : PopupHelper
{
    /// <summary>The page on which it opens, also as the pass of its state.</summary>
    public const int BundlesPage = 1,
        PassPage = 2;

    bool hasState;
    int shownVip,
        shownPage;

    public int FirstPage { get; set; }

    [Screen(ScreenState.Gems)]
    static void Launch(object? pass) => Screens.Open<UI_GemsPopup>(s => (s.hasState, s.FirstPage) = (true, pass as int? ?? 0));

    public override void BackClicked()
    {
        if (hasState)
            LeaveTo(ScreenState.MainLobby);
        else
            base.BackClicked();
    }

    protected override void Setup()
    {
        UI_HolidayGift.HideIn(this, GiftPlaces.GemsPopup);
        tabs.Show(shownPage = FirstPage);
        pager.Centre(FirstPage, atOnce: true);
        pager.Centred = page => OnPage(page.Index);
        Refresh();
    }

    /// <summary>A new VIP level is claimed on a screen of its own, which lies over this one.</summary>
    protected override void Update()
    {
        if (shownVip != VipData.VipLevel)
            Refresh();
    }

    /// <summary>After a swipe or a tap on a tab. The pager also reports the page on which it opens.</summary>
    void OnPage(int page)
    {
        if (page == shownPage)
            return;
        tabs.Show(shownPage = page);
        ShowClock();
        if (page == PassPage)
            Motion.Follow([passPage]);
    }

    protected override void OnReturn() => Refresh();

    void Refresh()
    {
        var buyer = PurchaseManager.Buyer;
        packs.Show([.. Enumerable.Range(0, GemShopRules.Packs).Select(pack => Pack(buyer, pack))]);
        bundles.Show([
            .. Enumerable
                .Range(0, GemShopRules.Bundles(Statistics.Progress.HardMode.IsHardModeUnlocked))
                .Select(bundle => Bundle(buyer, bundle))
                .OrderBy(static offer => offer.Left == 0),
        ]);
        ShowPass();
        ShowClock();
        tabs.Note(PassPage, Statistics.GamePass.DaysToCollect);
        ShowSigns();
    }

    /// <summary>The doubling comes back with the month, a holiday's tripling ends with its week.</summary>
    DateTime Renewal() =>
        tabs.IndexSelected switch
        {
            0 when !isHoliday => UserData.TimeStamps.MonthlyTime,
            PassPage => UserData.TimeStamps.RefreshTime,
            _ => UserData.WeeklyTime,
        };

    /// <summary>Without a pass, its page has nothing that comes back.</summary>
    void ShowClock()
    {
        clock.Node.Active = shownPage != PassPage || Statistics.GamePass.DaysLeft > 0;
        clock.Says = shownPage == 0 && isHoliday ? "kit_ends_in" : "kit_resets_in"; // tripled packs
    }

    readonly bool isHoliday = EventCalendar.IsHolidayWeek(UserData.CurrentWeekIndex);

    void ShowSigns()
    {
        shownVip = VipData.VipLevel;
        vip.Show(
            VipData.Badge(shownVip),
            shownVip > 0 ? LanguageManager.Get("store_vip_level", shownVip) : "store_get_vip",
            VipData.IsMaxed ? "" : $"{Short(Cut(Inventory.VipPoints))}/{Short(VipData.Needed)}",
            UserData.IsVipDailyAvailable
        );
        if (FirstPurchaseData.Current is { } first)
            bonus.Show(
                "chest_gold",
                "store_sign_bonus",
                TimeLeft(FirstPurchaseData.End(first)),
                FirstPurchaseData.IsNotifiable,
                first.Hero(PurchaseManager.Buyer)
            );
        else
            bonus.Off();
        if (DiamondFund.IsActive)
            fund.Show(
                "gem_pack_3",
                "store_sign_fund",
                DiamondFund.IsOnSale ? TimeLeft(UserData.TimeStamps.DiamondFundTime) : "",
                DiamondFund.IsNotifiable
            );
        else
            fund.Off();

        // Rounded up, 24,993 of 25,000 points would read as enough.
        static long Cut(long points) => points < 10_000 ? points : points / 100 * 100;

        static string Short(long points) => Core.ConvertIntToAbbreviatedString(points);

        static string TimeLeft(DateTime end) =>
            (end - CloudStats.MivvoNow).Days > 0 ? OfferSign.TimeLeft(end) : LanguageManager.Get("last_day");
    }

    OfferInfo Pack(Buyer buyer, int pack)
    {
        var product = PurchaseType.GemsPackage0 + pack;
        var wasBought = UserData.Purchases.HasPurchase(product);
        var times = GemShopRules.Multiplier(buyer, wasBought);
        var offer = new OfferInfo(PurchaseManager.Price(product), GemShopRules.PackGoods(buyer, pack, wasBought))
        {
            Title = $"{LanguageManager.Get("gems_package")} {Core.ToRoman(pack + 1)}",
            Picture = $"gem_pack_{pack}",
            Tag = times > 1 ? $"x{times}" : "",
        };
        return offer with
        {
            Buy = () =>
                UI_Market_BundleConfirmation.Ask(
                    product,
                    offer,
                    Refresh,
                    usually: times > 1 ? GemShopRules.PlainGems(buyer.Tuning, pack) : 0
                ),
        };
    }

    OfferInfo Bundle(Buyer buyer, int bundle)
    {
        var product = PurchaseType.LimitedPackage0 + bundle;
        var goods = GemShopRules.BundleGoods(buyer, bundle);
        var offer = new OfferInfo(PurchaseManager.Price(product), goods)
        {
            Title = $"{LanguageManager.Get("gem_shop_weekly_bundle")} {Core.ToRoman(bundle + 1)}",
            Picture = $"store_package_{bundle}",
            Tag = PurchaseManager.ValueTag(product, goods),
            Limit = GemShopRules.BundleLimit(buyer),
            Bought = UserData.Purchases.GetPurchaseCount(product, GemShopRules.BundleLogIndex),
        };
        return offer.SoldAs(product, Refresh);
    }

    // ---------- pass ----------

    void ShowPass()
    {
        var (waiting, daysLeft) = (GamePassData.GemsToCollect, Statistics.GamePass.DaysLeft);
        (claimPass.Node.Active, buyPass.Node.Active) = (waiting > 0, waiting == 0);
        claimPass.Say(LanguageManager.Get("store_pass_claim", Kit.Amount(waiting)));
        buyPass.Show(PurchaseType.GamePass, "gem_shop_game_pass", daysLeft > 0 ? "collected" : "");
        passStatus.Text =
            daysLeft > 0
                ? LanguageManager.Get("store_pass_days_left", daysLeft)
                : LanguageManager.Get(
                    "store_pass_total",
                    Kit.Amount(GamePassRules.PurchaseGems(TuningDB.Table) + GamePassRules.Days * GamePassRules.DailyGems(TuningDB.Table))
                );
    }

    void OnPassBought()
    {
        GamePassData.Start();
        StoreManager.Instance?.RefreshAllStatus(); // the stalls pay more now
        Refresh();
    }

    void OnClaimPass()
    {
        var gems = GamePassData.GemsToCollect;
        if (MivvoHelper.CheckForDailyReset() || !GamePassData.Claim())
            return;
        SoundManager.Collect();
        StoreParts.Fly(claimPass.Node.WorldPosition, Currency.Gems, gems);
        Refresh();
    }

    void OnVip() => Screens.Open<UI_VipScreen>();

    void OnBonus() => UI_FirstPurchaseScreen.Open();

    void OnFund() => Screens.Open<UI_DiamondFundScreen>();
}
