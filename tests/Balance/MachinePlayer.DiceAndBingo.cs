using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>Spends all eggs on the six-sided die.</summary>
    void RollDice()
    {
        if (!Play(new MonopolyDailyCall()))
            return;
        while (Play(new RollTheDiceCall([MonopolyBoardConsts.DiceType.D6])))
            Play(new MonopolySetsCall());
        while (Play(new MonopolyMilestonesCall(1))) { }
    }

    /// <summary>Spends all tickets, and the winnings on the market's items from the last to the first.</summary>
    void PlayBingo()
    {
        if (!Play(new BingoDailyCall()))
            return;
        while (Play(new BingoDrawCall(BingoRules.MAX_SPINS)) || Play(new BingoMilestonesCall(1)))
            Play(new BingoCardsCall());
        Play(new BingoStarsCall());
        for (var item = 11; item >= 0; item--)
            while (Play(new MarketBuyCall("bingo", AttemptList: [item]))) { }
    }

    bool Play(ICall call) => Call(Calls.Describe(call.GetType()).Function.ToString(), Calls.Write(call));
}
