using Game.LiveEvents;
using static Rules.MonopolyBoardConsts;

namespace Game.DiceBoard;

/// <summary>The four dice with their ranges and costs.</summary>
public sealed class UI_MonopolyScreen_DiceChoice : PopupHelper
{
    const float Width = 282,
        Height = 250;

    [Layout("UI/MonopolyDiceChoice")]
    static Node Build(UI_MonopolyScreen_DiceChoice s) =>
        Kit.Dialog(
            s,
            EventLooks.Week,
            "dice_choice_title",
            Kit.Prose("dice_choice"),
            Kit.Across(Token.S16, s.Card(DiceType.D4), s.Card(DiceType.D6)),
            Kit.Across(Token.S16, s.Card(DiceType.D12), s.Card(DiceType.D20))
        );

    Node Card(DiceType die)
    {
        var cost = Kit.Loud(Kit.Amount(Cost(TuningDB.Table, die))).Tinted(DiceGame.CanPay(die) ? Token.TextLight : Token.Bad);
        var card = Kit.Card(Width, Height, on: die == DiceGame.SelectedDiceType)
            .Holding(
                Kit.Icon(Kit.Atlas, UI_MonopolyScreen_DiceReveal.IconOf(die), 130).At(0, 46),
                Kit.Loud(NameOf(die)).Left().At(-Width / 2 + 20, Height / 2 - 34),
                Kit.Heading(LanguageManager.Get("dice_range", FacesOf(die)), Token.Body, Width - Token.S32).At(0, -36),
                Kit.Across(Token.S4, Kit.Icon(Kit.Atlas, "eggIcon", 40), cost).At(0, -80)
            );
        return Kit.Bare(card, Width, Height, () => OnDiceSelected(die)).Named(die.ToString());
    }

    /// <summary>"D6", as the language abbreviates it.</summary>
    internal static string NameOf(DiceType die) => LanguageManager.Get("dice_name", FacesOf(die));

    void OnDiceSelected(DiceType die)
    {
        SoundManager.ClickPositive();
        DiceGame.SelectedDiceType = die;
        QuitPopup();
    }
}
