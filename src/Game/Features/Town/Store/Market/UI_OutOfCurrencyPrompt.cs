/*
 * Lets the player choose a number of event items and pay for them in gems. PromptUp sets the pack
 * and opens the dialog, Setup limits the stepper to what is left today, and RefreshVisuals shows
 * goods and price for the chosen number. OnBuyClicked checks reset, limit and gems again before
 * GemPacks charges.
 */
namespace Game.Store;

/// <summary>Sells a board game's rockets or dice for gems, up to the day's limit.</summary>
public sealed class UI_OutOfCurrencyPrompt : PopupHelper
{
    EventPack pack = EventPack.Dice;
    Action? toSale;
    RewardRow goods = null!;
    Label limit = null!;
    Stepper stepper = null!;
    Countdown clock = null!;
    ButtonHelper buy = null!;

    /// <summary>
    /// Worked out at each read from the day's count, so it falls after a purchase. Setup cuts a
    /// negative value to 0 for the label.
    /// </summary>
    int Left => pack.Limit(TuningDB.Table) - GemPacks.BoughtToday(pack);

    /// <param name="toSale">Opens the week's value packages; the prompt closes first.</param>
    /// <param name="byItself">The player wanted to move on, and has not asked for it.</param>
    public static void PromptUp(EventPack pack, Action? closed = null, Action? toSale = null, bool byItself = false) =>
        Screens.Open<UI_OutOfCurrencyPrompt>(s => (s.pack, s.toSale, s.OpensByItself) = (pack, toSale, byItself), closed);

    [Layout("UI/OutOfCurrencyPrompt")]
    static Node Build(UI_OutOfCurrencyPrompt s) =>
        Kit.Dialog(
            s,
            new Theme("MENU_SHOP", 0x9446DA) { Keeper = "vendor_gems" },
            "buy_more",
            Kit.Spotlight(190, s.goods = Kit.Rewards(136)),
            Kit.Down(0, Kit.Heading(MivvoHelper.GetEnumName(s.pack.Currency, true), 32), s.limit = Kit.Text("").Soft()),
            s.stepper = Kit.Stepper(s.RefreshVisuals),
            s.clock = Kit.Countdown(RefreshTimer.TimerType.Daily, "kit_resets_in"),
            Kit.Balance(Currency.Gems),
            Kit.Footer(
                s.toSale is null
                    ? Kit.Button("btn_cancel", s.BackClicked, Style.Secondary, height: Token.ButtonPrompt).Named("cancel")
                    : Kit.Button("gem_shop_gem_bundles", s.OnSaleClicked, Style.Secondary, height: Token.ButtonPrompt).Named("sale"),
                s.buy = Kit.PriceButton(s.OnBuyClicked, height: Token.ButtonPrompt).Named("confirm")
            )
        );

    protected override bool AsksForPrice => true;

    protected override void Setup()
    {
        stepper.Show(1, Left);
        stepper.Node.Active = Left > 0;
        // The countdown takes the stepper's place once nothing is left, except on the last day of
        // the week.
        clock.Node.Active = Left <= 0 && !RefreshTimer.IsLastWeekDay;
        limit.Text = LanguageManager.Get("kit_left", Math.Max(0, Left), pack.Limit(TuningDB.Table));
        buy.Usable(Left > 0);
        RefreshVisuals(1);
    }

    void RefreshVisuals(int count)
    {
        goods.Show([new(pack.Currency, count * pack.Amount(TuningDB.Table))]);
        // The button gets the price of one piece and the count separately, while OnBuyClicked
        // multiplies them itself: 3 pieces at 20 need 60 gems.
        buy.Show(new(Currency.Gems, pack.Price(TuningDB.Table)), count);
    }

    void OnBuyClicked()
    {
        if (MivvoHelper.CheckForDailyReset())
            return;
        if (Left <= 0)
            Core.Refuse(LanguageManager.Get("limit_reached"));
        else if (!Shops.Lacks(Currency.Gems, stepper.Value * pack.Price(TuningDB.Table)))
            Kit.Claim(
                () =>
                {
                    GemPacks.Buy(pack, stepper.Value);
                    QuitPopup();
                    return true;
                },
                goods.Tiles
            );
    }

    void OnSaleClicked()
    {
        BackClicked();
        // toSale is not null here, as the sale button is built only when PromptUp was given one.
        toSale!();
    }
}
