namespace Game.Store;

/// <summary>Stands where a platform's store would: it asks yes or no, takes no payment data, and moves no money.</summary>
public sealed class TestStoreWindow : PopupHelper
{
    public PurchaseType Product { get; set; }
    public string ProductName { get; set; } = "";
    public Action? Confirmed { get; set; }

    /// <summary>The theme of the selling screen.</summary>
    public Theme Theme { get; set; } = Theme.Market;

    [Layout("UI/TestStore")]
    static Node Build(TestStoreWindow s) =>
        Kit.Dialog(
            s,
            s.Theme,
            "store_test_title",
            Kit.Spotlight(
                176,
                Kit.Loud(s.ProductName.Length > 0 ? s.ProductName : "store_test_product", 32, Kit.DialogWidth - Token.S48).At(0, 36),
                Kit.Loud(PurchaseManager.GetFormattedPrice(s.Product), 64, 400).Golden().Named("price").At(0, -28)
            ),
            Kit.Prose("store_test_note"),
            Kit.Footer(
                Kit.Button("btn_cancel", s.BackClicked, Style.Secondary, height: Token.ButtonPrompt).Named("cancel"),
                Kit.Button("store_test_buy", s.OnPay, height: Token.ButtonPrompt).Named("pay")
            )
        );

    void OnPay()
    {
        SoundManager.PlaySFX(SFX.SpecialPlim);
        Confirmed?.Invoke();
        QuitPopup();
    }
}
