namespace Game.Bag;

/// <summary>
/// The first gift of a feature that has its own money: candles for the temple, mutagens for the boosts. The screen that opens this
/// has paid it already, and hears from the closing callback that the player has seen it.
/// </summary>
public sealed class UI_LaunchConfirmation : PopupHelper
{
    Currency currency;
    ItemDrop item = null!;
    Sprite vendor = null!;

    [Layout("UI/CandlesConfirmation"), Layout("UI/MutagensConfirmation")]
    static Node Build(UI_LaunchConfirmation s, string path)
    {
        var isCandles = path.EndsWith("CandlesConfirmation", StringComparison.Ordinal);
        s.currency = isCandles ? Currency.Candles : Currency.Mutagens;
        s.item = Kit.Item(180);
        s.item.isDisplayOnly = true;
        s.vendor = Kit.Picture("Portraits", isCandles ? "fantasy_vendor_turtle" : "vendor_rat").Fit(420, 380).Pivoted(0.5f, 0).At(0, 170);
        var screen = Kit.Popup(
            s,
            isCandles ? "gift_candles_title" : "gift_mutagens_title",
            620,
            560,
            s.item.At(0, 90),
            Kit.Paragraph(isCandles ? "gift_candles_msg" : "gift_mutagens_msg", 480, 90, 26).At(0, -70),
            Kit.Button("btn_collect", s.BackClicked, Style.Primary, 360, Token.ButtonPrompt).Named("collect gift").At(0, -190)
        );
        screen.Add(s.vendor.Node);
        s.vendor.Node.Index = 1; // behind the window
        return screen;
    }

    protected override void Setup() =>
        item.UpdateMyVisuals(
            currency,
            currency == Currency.Candles ? CloudStats.CandleFirstReward : HardModeRules.WelcomeMutagens(TuningDB.Table)
        );

    public override void PlayIntro()
    {
        base.PlayIntro();
        SoundManager.PlaySFX(SFX.HeroJingle);
        Core.SlideMe(vendor, -140, 0.4f);
        Core.GlowMe(vendor);
        Core.SlideMeX(item, -300, 0.5f);
    }

    public override void BackClicked()
    {
        if (quitClicked)
            return;
        item.ShowCollectionFX_NEW(false);
        SoundManager.ClickPositive();
        QuitPopup();
    }
}
