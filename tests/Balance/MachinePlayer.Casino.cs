/*
 * Spends tavern rolls, casino chips and slot spins in three visits that do not depend on each
 * other.
 */
using Rules;
using static Rules.Enums;

namespace Balance;

// The tavern, the casino and the slots.
sealed partial class MachinePlayer
{
    void VisitTavern()
    {
        if (!IsOpen(Unlock.Tavern))
            return;
        var open = Look(player =>
            Enumerable
                .Range(0, player.Tuning.GetCount(TuningStats.Tavern_XpUnlocks))
                .Where(slot => TavernRules.IsOpen(player.Tuning, slot, player.XpLevel))
                .ToArray()
        );
        if (!IsFirstVisitToday())
            return;
        // The balance decides, not the answer of the call: the loop ends at the first reroll that
        // does not lower it. The long.MaxValue lets the first one through.
        for (var before = long.MaxValue; Has(Currency.TavernRolls) < before; Send(new TavernCall([TavernCall.Reroll])))
            before = Has(Currency.TavernRolls);
        Send(new TavernCall(open));
    }

    void VisitCasino()
    {
        // With 10 chips or more it asks for ten pulls, with 1 to 9 for one.
        while (Has(Currency.PokerChips) > 0 && Send(new CasinoPullsCall([Has(Currency.PokerChips) >= 10 ? 10 : 1]))) { }
    }

    void PlaySlots()
    {
        if (!SlotsRules.IsOn(GameCalendar.Week(clock.UtcNow)) || !IsOpen(Unlock.Events))
            return;
        Send(new SlotsDailyCall());
        while (Send(new SlotsSpinsCall(1)))
            Send(new SlotsSetsCall());
        ClaimTrack("slots", _ => SlotsRules.LoopSize, new SlotsMilestonesCall(1));
    }
}
