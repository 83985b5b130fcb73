using Game.Store;

namespace Game.LiveEvents;

[EventCard(EventType.ValuePackageOrbs, EventType.ValuePackageSummons, EventType.ValuePackagePoker, EventType.ValuePackageMisc)]
sealed class ValuePackageEntry() : EventEntry("event_value_packages", "event_info_valuepackagepoker")
{
    public override string Picture => "event_card_valuepackage";
    public override bool IsNotifiable => false;

    public override PopupHelper? Open() => UI_EventsPopup_ValuePackage.LauchMe();
}

/// <summary>The week's packs for money: gems, shards, and what its minigame and its task list use up.</summary>
public sealed class UI_EventsPopup_ValuePackage : PopupHelper
{
    Listing<OfferCard> list = null!;
    bool isFirstBought;

    /// <summary>Opens over any screen, and leads back to it.</summary>
    public static UI_EventsPopup_ValuePackage? LauchMe() => Screens.Open<UI_EventsPopup_ValuePackage>();

    [Layout("UI/EventsPopup_ValuePackage")]
    static Node Build(UI_EventsPopup_ValuePackage s) =>
        Kit.ShopScreen(
            s,
            new Page(EventLooks.Week, "event_value_packages")
            {
                Says = "event_info_valuepackagepoker",
                Timer = Kit.Countdown(RefreshTimer.TimerType.Weekly),
                Balances = [Kit.Balance(UserData.Events.CurrentEventCurrency), Kit.Balance(Currency.Gems)],
            },
            s.list = Kit.ListOf(Kit.BundleCard())
        );

    protected override void Setup() => Refresh();

    void Refresh() =>
        list.Show([
            .. EventRules.ValuePackages(TuningDB.Table, UserData.LoginWeek, Statistics.VipLevel).Select(Offer).Skip(isFirstBought ? 1 : 0),
        ]);

    OfferInfo Offer(List<Reward> goods, int index)
    {
        var product = PurchaseType.ValuePackage0 + index;
        var offer = new OfferInfo(PurchaseManager.Price(product), goods)
        {
            Title = $"{LanguageManager.Get("event_value_package")} {Core.ToRoman(index + 1)}",
            Picture = $"value_package_{MivvoHelper.CurrentWeekType}_{index:00}",
            Tag = PurchaseManager.ValueTag(product, goods),
        };
        return offer.SoldAs(product, () => OnPurchaseSuccess(index));
    }

    void OnPurchaseSuccess(int index)
    {
        if (index == 0)
        {
            EventClaims.OnFirstValuePackageBought();
            isFirstBought = true;
        }
        Refresh();
    }
}
