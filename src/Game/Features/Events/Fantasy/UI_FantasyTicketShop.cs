/*
 * Sells event tickets for gems on two cards, one sold by the batch and one for the daily pack.
 * RefreshVisuals fills both from the event's rules at set-up and on every return to the popup. A
 * tap hands the offer and Buy to PurchaseDialog, and Buy checks the gems, has the event data pay,
 * and closes the popup.
 */
using Game.Store;

namespace Game.Fantasy;

/// <summary>Tickets for gems: up to ten batches at once, or the day's pack.</summary>
public sealed class UI_FantasyTicketShop : PopupHelper
{
    OfferCard single = null!,
        pack = null!;

    static UserData.FantasyData Book => UserData.MyFantasyData;

    [Layout("UI/FantasyTicketShop")]
    static Node Build(UI_FantasyTicketShop s) =>
        Kit.Dialog(
            s,
            FantasyLooks.Theme,
            "buy_more",
            Kit.Balance(Currency.Gems, () => Shops.Open(Currency.Gems)),
            Kit.Across(Token.S24, s.single = Kit.OfferCard(), s.pack = Kit.OfferCard()),
            Book.Rules.IsFirstDay ? Kit.Countdown(RefreshTimer.TimerType.Daily, "kit_resets_in").Node : null
        );

    protected override void Setup() => RefreshVisuals();

    protected override void OnReturn() => RefreshVisuals();

    void RefreshVisuals()
    {
        var (rules, one, many) = (Book.Rules, OfferOf(1), OfferOf(FantasyRules.TicketPack));
        // Compares the price per ticket: 400 gems for 5 against 100 for 1 gives 100 - 100 * 400 *
        // 1 / 500 = 20, shown as -20%. Math.Max prevents a division by zero.
        var saved = 100 - 100 * rules.TicketPackPrice * rules.TicketAmount / Math.Max(1, rules.TicketPrice * rules.TicketPackAmount);
        many = many with
        {
            Title = "fantasy_daily_pack",
            Limit = 1,
            Bought = Book.IsTicketPurchaseAvailable ? 0 : 1,
            Tag = saved > 0 ? $"-{saved}%" : "",
        };
        single.Show(one with { Buy = () => PurchaseDialog.Ask(one, Buy, FantasyRules.MostTicketBatches) });
        // The dialog's count is dropped, because BuyTickets knows the pack only by the batch
        // number TicketPack.
        pack.Show(many with { Buy = () => PurchaseDialog.Ask(many, _ => Buy(FantasyRules.TicketPack)) });
    }

    static OfferInfo OfferOf(int batches)
    {
        var (gems, tickets) = Book.Rules.TicketOffer(batches);
        return new(new(Currency.Gems, gems), tickets);
    }

    bool Buy(int batches)
    {
        if (Shops.Lacks(Currency.Gems, Book.Rules.TicketOffer(batches).Gems))
            return false;
        Book.BuyTickets(batches);
        QuitPopup();
        return true;
    }
}
