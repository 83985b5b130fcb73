/*
 * Plays the dice board and the bingo, each only while its event is on. Both collect finished sets
 * or cards after each successful roll or draw, and claim milestones once those run out. Bingo then
 * shops with its winnings.
 */
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>Spends all eggs on the six-sided die.</summary>
    void RollDice()
    {
        if (!IsRunning(EventType.Monopoly))
            return;
        Send(new MonopolyDailyCall());
        while (Send(new RollTheDiceCall([MonopolyBoardConsts.DiceType.D6])))
            Send(new MonopolySetsCall());
        ClaimTrack("dice board", tuning => MonopolyBoardConsts.Track(tuning).Count, new MonopolyMilestonesCall(1));
    }

    /// <summary>Spends all tickets, and the winnings on the market's items from the last to the first.</summary>
    void PlayBingo()
    {
        if (!EventCalendar.IsBingoWeek(GameCalendar.Week(clock.UtcNow)) || !IsOpen(Unlock.Events))
            return;
        Send(new BingoDailyCall());
        do
        {
            // Large draws go first; the single draw below uses up a remainder too small for them.
            while (Send(new BingoDrawCall(BingoRules.MAX_SPINS)))
                Send(new BingoCardsCall());
            // Claimed inside the loop, so that tickets among the prizes could still be drawn.
            ClaimTrack("bingo", tuning => BingoRules.Track(tuning).Count, new BingoMilestonesCall(1));
        } while (Send(new BingoDrawCall(1)) | Send(new BingoCardsCall()));
        // Comes before the shopping, so its yield can be spent there too.
        Send(new BingoStarsCall());
        for (var item = 11; item >= 0; item--)
            while (Send(new MarketBuyCall("bingo", AttemptList: [item]))) { }
    }

    bool IsRunning(EventType type) => IsOpen(Unlock.Events) && Look(player => player.Events.Find(type) is not null);
}
