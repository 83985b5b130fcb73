using Backend;
using Rules;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>Joins an open guild, spins all it can in the dojo, and buys the week's elite shards.</summary>
    void VisitDojo()
    {
        if (Look(player => player.XpLevel < XpUnlockRules.GetUnlocksAtLevel(player.Tuning, XpUnlockRules.XpUnlockType.Guild)))
            return;
        if (Look(Guilds.Of) is null)
            Send(new JoinGuildCall(Look(player => player.World.Guilds.First(guild => guild is { IsPrivate: false, XpRequirement: 0 }).Id)));
        while (Send(new DojoSpinCall([1]))) { }
        Send(new DojoCycleCall());
        Send(new DojoMarketCall([0]));

        bool Send(ICall call) => Call(Calls.Describe(call.GetType()).Function.ToString(), Calls.Write(call));
    }
}
