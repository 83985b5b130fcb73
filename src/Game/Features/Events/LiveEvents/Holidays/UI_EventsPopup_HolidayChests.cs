using Game.Store;

namespace Game.LiveEvents;

[EventCard(EventType.HolidayChests)]
sealed class HolidayChestsEntry : EventEntry
{
    public override string Title => "event_" + EventLooks.NameOf(Record);
    public override string Info => "event_info_" + EventLooks.NameOf(Record);
    public override string Picture => "event_card_" + EventLooks.NameOf(Record);
    public override string Emblem => UI_EventsPopup_HolidayChests.PictureOf(Record, 3);
    public override bool IsNotifiable => false;

    public override PopupHelper? Open() => Screens.Open<UI_EventsPopup_HolidayChests>(s => s.Record = Record);
}

/// <summary>Seven chests for gems, which open one after another through the week. Two bundles for money raise their limit.</summary>
public sealed class UI_EventsPopup_HolidayChests : PopupHelper
{
    Listing<OfferCard> list = null!;
    ButtonHelper bundleButton = null!;
    Label perks = null!;
    int bundles;

    public GameEventData Record { get; set; } = null!;

    internal static string PictureOf(GameEventData record, int chest) =>
        $"holiday_chest_{chest:00}_{EventLooks.HolidayOf(record)}".ToLowerInvariant();

    /// <summary>A bundle that raises the chests' limit is still on offer.</summary>
    bool HasBundle => bundles < HolidayRules.MostChestPurchases - 1;

    string BundleName =>
        LanguageManager.Get($"holiday_bundle_title_{EventLooks.HolidayOf(Record)}".ToLowerInvariant(), Core.ToRoman(bundles + 1));

    [Layout("UI/EventsPopup_HolidayChests")]
    static Node Build(UI_EventsPopup_HolidayChests s) =>
        Kit.ShopScreen(
            s,
            new Page(EventLooks.Of(EventLooks.HolidayOf(s.Record)), "event_" + EventLooks.NameOf(s.Record))
            {
                Says = "event_info_" + EventLooks.NameOf(s.Record),
                Timer = Kit.Countdown(RefreshTimer.TimerType.Weekly),
                Balances = [Kit.Balance(Currency.Gems, s.OnMoreGems)],
                Actions = [s.bundleButton = Kit.Button("", s.LaunchBundle).Named("bundle")],
            },
            s.list = Kit.ListOf(Kit.BundleCard()),
            s.perks = Kit.Loud("", Token.Caption, Kit.PageWidth)
        );

    protected override void Setup() => Refresh();

    protected override void OnReturn() => Refresh();

    void Refresh()
    {
        var progress = UserData.Events.Progress;
        bundles = progress.HolidayBundles(Record);
        var prizes = progress.Prizes(Record);
        var chests = prizes.GroupBy(static prize => prize.Index % HolidayRules.Chests, (chest, purchases) => Offer(chest, [.. purchases]));
        list.Show([.. chests.OrderBy(static offer => offer.Left == 0)]);
        bundleButton.Node.Active = HasBundle;
        bundleButton.Text!.Text = BundleName;
        perks.Text =
            !HasBundle ? ""
            : prizes.Any(static prize => prize.Have < prize.Need) ? LanguageManager.Get("events_bundle_perks_0")
            : LanguageManager.Get("events_bundle_perks_1", bundles + 2);
    }

    OfferInfo Offer(int chest, List<EventPrize> purchases)
    {
        var (first, next) = (purchases[0], purchases.Find(static prize => !prize.IsClaimed) ?? purchases[^1]);
        var wait = first.Need - first.Have;
        var offer = new OfferInfo(new(Currency.Gems, first.Price), first.Rewards)
        {
            Title = LanguageManager.Get("events_chest", Core.ToRoman(chest + 1)),
            Picture = PictureOf(Record, chest),
            Limit = bundles + 1,
            Bought = purchases.Count(static prize => prize.IsClaimed),
            RaiseLimit = HasBundle ? LaunchBundle : null,
            Locked =
                wait > 1 ? LanguageManager.Get("events_chest_in_days", wait)
                : wait == 1 ? "events_chest_tomorrow"
                : first.IsLocked ? LanguageManager.Get("events_chest_after", Core.ToRoman(chest))
                : "",
        };
        return offer with { Buy = () => PurchaseDialog.Ask(offer, _ => BuyChest(next)) };
    }

    bool BuyChest(EventPrize chest)
    {
        if (Shops.Lacks(Currency.Gems, chest.Price) || !EventClaims.Claim(chest))
            return false;
        SoundManager.PlaySFX(SFX.PurpleReveal);
        Refresh();
        return true;
    }

    void LaunchBundle()
    {
        SoundManager.ClickPositive();
        var product = PurchaseType.HolidayGemBundle1 + bundles;
        var offer = new OfferInfo(PurchaseManager.Price(product), HolidayRules.BundleGoods(TuningDB.Table, bundles))
        {
            Title = BundleName,
            Picture = "gems_heap_large",
        };
        UI_Market_BundleConfirmation.Ask(product, offer, Refresh);
    }

    void OnMoreGems() => Shops.Open(Currency.Gems);
}
