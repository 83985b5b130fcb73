using Rules;
using static Rules.Enums;

namespace Balance;

// The tavern, the casino and the slots.
sealed partial class MachinePlayer
{
    void TryLuck()
    {
        var open = Look(player =>
            Enumerable
                .Range(0, player.Tuning.GetCount(TuningStats.Tavern_XpUnlocks))
                .Where(slot => TavernRules.IsOpen(player.Tuning, slot, player.XpLevel))
                .ToArray()
        );
        if (Look(player => player.Wallet[Currency.TavernRolls]) >= open.Length)
            Call("TAVERN_ACTION", Calls.Write(new TavernCall([TavernCall.Reroll])));
        Call("TAVERN_ACTION", Calls.Write(new TavernCall(open)));

        while (Look(player => player.Wallet[Currency.PokerChips]) >= 10 && Call("CASINO_LOOT", Calls.Write(new CasinoPullsCall([10])))) { }

        if (!Call("EVENTS_COLLECT", Calls.Write(new SlotsDailyCall())))
            return;
        while (Call("EVENTS_COLLECT", Calls.Write(new SlotsSpinsCall(1))))
            Call("EVENTS_COLLECT", Calls.Write(new SlotsSetsCall()));
        while (Call("EVENTS_COLLECT", Calls.Write(new SlotsMilestonesCall(1)))) { }
    }
}
