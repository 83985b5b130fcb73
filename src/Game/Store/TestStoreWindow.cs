namespace Game.Store;

/// <summary>Stands where a platform's store would: it asks yes or no, takes no payment data, and moves no money.</summary>
public sealed class TestStoreWindow : PopupHelper
{
    public PurchaseType Product { get; set; }
    public string ProductName { get; set; } = "";
    public Action? Confirmed { get; set; }

    [Layout("UI/TestStore")]
    static Node Build(TestStoreWindow s) =>
        Kit.NightDialog(
            s,
            "store_test_title",
            Kit.Down(
                    Token.S8,
                    Kit.Loud(s.ProductName.Length > 0 ? s.ProductName : "store_test_product", 32, Kit.DialogWidth - Token.S48),
                    Kit.Loud(PurchaseManager.GetFormattedPrice(s.Product), Token.Show).Golden().Named("price")
                )
                .On("well", Kit.DialogWidth, Token.S24),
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
