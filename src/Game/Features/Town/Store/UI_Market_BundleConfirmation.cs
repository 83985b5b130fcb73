namespace Game.Store;

/// <summary>Shows what a product brings, with its VIP points, and buys it. It stays open when the store's window is cancelled.</summary>
public sealed class UI_Market_BundleConfirmation : PopupHelper
{
    PurchaseType product;
    OfferInfo offer = new(PriceTag.Free);
    Action? bought;
    PurchaseChoice choice;
    int usually;
    Theme theme = Theme.Market;
    string note = "";
    IReadOnlyList<Reward> later = [];
    RewardRow goods = null!;
    readonly RewardRow laterGoods = Kit.Rewards(88, Kit.DialogWidth - Token.S48);
    BuyButton buy = null!;

    /// <param name="offer">Its goods, title and picture are shown; the price is the product's.</param>
    /// <param name="bought">As the success of <see cref="PurchaseManager.AttemptMivvoPurchase"/>.</param>
    /// <param name="later">What can follow, shown fainter.</param>
    /// <param name="usually">The amount without today's bonus, shown struck through.</param>
    public static void Ask(
        PurchaseType product,
        OfferInfo offer,
        Action? bought,
        PurchaseChoice choice = default,
        int usually = 0,
        string note = "",
        IReadOnlyList<Reward>? later = null
    )
    {
        var theme = Theme.Here;
        Screens.Open<UI_Market_BundleConfirmation>(s =>
            (s.product, s.offer, s.bought, s.choice, s.usually, s.note, s.theme, s.later) = (
                product,
                offer,
                bought,
                choice,
                usually,
                note,
                theme,
                later ?? []
            )
        );
    }

    [Layout("UI/BundleConfirmation")]
    static Node Build(UI_Market_BundleConfirmation s) =>
        Kit.Dialog(
            s,
            s.theme,
            "kit_buy_title",
            s.offer.Picture.Length == 0 ? null : StoreParts.Spotlight(s.offer.Picture),
            Kit.Heading(s.offer.Name, 32, Kit.DialogWidth),
            Kit.Down(
                    Token.S8,
                    s.goods = Kit.Rewards(112, Kit.DialogWidth - Token.S48),
                    s.usually > 0
                        ? StoreParts.Struck(Kit.Text(LanguageManager.Get("store_usually", Kit.Amount(s.usually))).Soft()).Node
                        : null,
                    s.later.Count > 0 ? s.laterGoods.Node : null
                )
                .On("well_paper", Kit.DialogWidth),
            Kit.Prose(s.note),
            Kit.Space(Token.S4),
            Kit.Footer(
                Kit.Button("btn_cancel", s.BackClicked, Style.Secondary, height: Token.ButtonPrompt).Named("cancel"),
                (s.buy = StoreParts.BuyButton(s.OnBought, height: Token.ButtonPrompt)).Button.Named("confirm")
            )
        );

    protected override void Setup()
    {
        goods.Show(offer.Goods);
        laterGoods.Show(later);
        foreach (var tile in laterGoods.Tiles)
            tile.ChangeAlpha(0.6f);
        buy.Show(product, offer.Name);
        buy.Choice = () => choice;
    }

    void OnBought()
    {
        QuitPopup();
        bought?.Invoke();
    }
}
