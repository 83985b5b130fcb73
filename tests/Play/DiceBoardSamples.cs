using Game.DiceBoard;

namespace PlayTests;

public sealed class DiceBoardSamples : Samples
{
    public override string Given =>
        EventSamples.InWeek("dice")
        + "; give EventDiceDust 500; diceboard 12; rolls EventMonopoly 3 5 5 5 5 5 5 5 1; event Monopoly; tap collect; leave";

    [Sample<Game.Store.UI_OutOfCurrencyPrompt>]
    const string Packs = "packs dice";

    [Sample<UI_MonopolyScreen>]
    const string Board = "event Monopoly";

    [Sample<UI_MonopolyScreen_DiceChoice>]
    const string Dice = "event Monopoly; tap swap";

    [Sample<UI_MonopolyScreen_SetMilestone_Mini_RewardsInfo>]
    const string Sets = "event Monopoly; tap sets";

    [Sample<UI_MonopolyScreen_CaveRewardsInfo>]
    const string Odds = "event Monopoly; tap cave";

    [Sample]
    const string StarTip = "event Monopoly; tap cave; wait 0.6; tap dialog/item#7";

    [Sample<UI_MonopolyScreen_CaveReveal>(NewGame = true)]
    const string Cave = "event Monopoly; tap roll; wait 5";

    [Change]
    const string ClaimedSet = Sets + "; tap claim; wait 1";
}
