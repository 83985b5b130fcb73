namespace Game;

/// <summary>The question before a purchase: the goods, how many, and the price.</summary>
public sealed class PurchaseDialog : PopupHelper
{
    OfferInfo offer = null!;
    Func<int, bool> buy = null!;
    int most;
    Theme theme = Theme.Market;
    RewardRow goods = null!;
    OfferedFighter fighter = null!;
    Label name = null!,
        left = null!;
    Stepper stepper = null!;
    ButtonHelper confirm = null!;

    /// <param name="buy">Pays and grants this number of pieces, and says whether it did.</param>
    /// <param name="most">How many may be bought at once; above 1 the player can choose.</param>
    public static void Ask(OfferInfo offer, Func<int, bool> buy, int most = 1)
    {
        (var theme, most) = (Theme.Here, Math.Min(most, Math.Min(offer.Left, offer.Price.Affordable)));
        Screens.Open<PurchaseDialog>(s => (s.offer, s.buy, s.most, s.theme) = (offer, buy, most, theme));
    }

    [Layout("UI/PurchaseDialog")]
    static Node Build(PurchaseDialog s) =>
        Kit.Dialog(
            s,
            s.theme,
            "kit_buy_title",
            // A fighter's card covers their tile, which still takes the tap that explains them.
            Kit.Spotlight(216, s.goods = Kit.Rewards(136, Kit.DialogWidth - Token.S48), s.fighter = Kit.OfferedFighter().Scaled(1.3f)),
            Kit.Down(0, s.name = Kit.Heading("", 32, Kit.DialogWidth), s.left = Kit.Text("").Soft()),
            s.stepper = Kit.Stepper(s.Show),
            Kit.Footer(
                Kit.Button("btn_cancel", s.BackClicked, Style.Secondary, height: Token.ButtonPrompt).Named("cancel"),
                s.confirm = Kit.PriceButton(s.Confirm, height: Token.ButtonPrompt).Named("confirm")
            )
        );

    protected override bool AsksForPrice => true;

    protected override void Setup()
    {
        name.Text = offer.Name;
        fighter.Show(offer);
        left.Text = offer.Limit > 0 ? LanguageManager.Get("kit_left", offer.Left, offer.Limit) : "";
        stepper.Node.Active = most > 1;
        stepper.Show(1, most);
        Show(1);
    }

    void Show(int count)
    {
        goods.Show([.. offer.Goods.Select(one => one with { Amount = (int)Math.Min(int.MaxValue, (long)one.Amount * count) })]);
        confirm.Show(offer.Price, count);
    }

    void Confirm()
    {
        if (offer.Price.Affordable < stepper.Value)
        {
            Core.Refuse(Kit.NotEnough(offer.Price.Currency));
            Core.ShakeMe(confirm, 10, 0.4f);
            return;
        }
        Kit.Claim(
            () =>
            {
                // Closed first: the purchase may open a screen of its own.
                QuitPopup();
                return buy(stepper.Value);
            },
            goods.Tiles
        );
    }
}
