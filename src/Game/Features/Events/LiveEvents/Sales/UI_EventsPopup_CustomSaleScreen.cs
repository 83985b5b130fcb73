using Game.Store;

namespace Game.LiveEvents;

[EventCard(EventType.OneTimeOnlyCustomSale)]
sealed class CustomSaleEntry() : EventEntry("event_special_bundle", "event_info_onetimeonlycustomsale")
{
    public override bool IsListed => base.IsListed && !UI_EventsPopup_CustomSaleScreen.IsPurchased;
    public override bool IsNotifiable => false;

    public override PopupHelper? Open() => Screens.Open<UI_EventsPopup_CustomSaleScreen>();
}

/// <summary>The week's special bundle, sold once.</summary>
public sealed class UI_EventsPopup_CustomSaleScreen : PopupHelper
{
    static readonly Theme Look = new("REVEAL_GIFTS", 0x1FA0A8) { Keeper = "tucan_vendor", Air = Air.Confetti };

    RewardRow goods = null!;
    BuyButton buy = null!;

    static CustomSaleData Sale => CustomSaleData.Of(UserData.LoginWeek);

    public static bool IsPurchased => UserData.Purchases.HasPurchase(Sale.PurchaseType, UserData.LoginWeek);

    [Layout("UI/EventsPopup_CustomSaleScreen")]
    static Node Build(UI_EventsPopup_CustomSaleScreen s) =>
        Kit.Dialog(
            s,
            Look,
            "event_special_bundle",
            StoreParts.Spotlight($"value_package_{MivvoHelper.CurrentWeekType}_04"),
            Kit.Prose("event_info_onetimeonlycustomsale"),
            Kit.Down(0, s.goods = Kit.Rewards(128, Kit.DialogWidth - Token.S48)).On("well_paper", Kit.DialogWidth),
            Kit.Countdown(RefreshTimer.TimerType.Weekly),
            Kit.Space(Token.S8),
            Kit.Footer((s.buy = StoreParts.BuyButton(s.Setup, height: Token.ButtonPrompt)).Button)
        );

    protected override void Setup()
    {
        goods.Show(Sale.Rewards, IsPurchased);
        buy.Show(Sale.PurchaseType, "event_special_bundle", IsPurchased ? "already_purchased" : "");
    }
}
