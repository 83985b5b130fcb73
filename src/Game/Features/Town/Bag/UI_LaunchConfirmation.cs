namespace Game.Bag;

/// <summary>
/// The first gift of a feature that has its own money: candles for the temple, mutagens for the boosts. The screen that opens this
/// has paid it already, and hears from the closing callback that the player has seen it.
/// </summary>
public sealed class UI_LaunchConfirmation : PopupHelper
{
    Currency currency;
    ItemDrop item = null!;

    [Layout("UI/CandlesConfirmation"), Layout("UI/MutagensConfirmation")]
    static Node Build(UI_LaunchConfirmation s, string path)
    {
        var isCandles = path.EndsWith("CandlesConfirmation", StringComparison.Ordinal);
        s.currency = isCandles ? Currency.Candles : Currency.Mutagens;
        s.item = Kit.Item(180);
        s.item.isDisplayOnly = true;
        return Kit.Dialog(
            s,
            isCandles
                ? Theme.Market with
                {
                    Rgb = 0xE23F32,
                    Keeper = "fantasy_vendor_turtle",
                }
                : Theme.Market with
                {
                    Rgb = 0x2FA87A,
                    Keeper = "vendor_rat",
                    Ribbon = Style.Teal,
                },
            isCandles ? "gift_candles_title" : "gift_mutagens_title",
            Kit.Spotlight(250, s.item),
            Kit.Prose(isCandles ? "gift_candles_msg" : "gift_mutagens_msg", size: 26),
            Kit.Button("btn_collect", s.BackClicked, Style.Primary, 360, Token.ButtonPrompt).Named("collect gift")
        );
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
        Core.PunchMe(item, 0.5f, 0.2f);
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
