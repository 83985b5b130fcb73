using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>Claims all that the live events have ready, and buys a holiday chest when it takes at most a quarter of the gems.</summary>
    void ClaimEvents()
    {
        Send(new EventWelcomeCall());
        Send(new EventDailyGiftCall());
        while (Look(NextClaim) is { } claim && Send(claim)) { }
        Send(new EventBountiesMilestoneCall());

        bool Send(ICall call) => Call(Calls.Describe(call.GetType()).Function.ToString(), Calls.Write(call));

        static CollectFromEventsCall? NextClaim(Player player) =>
            player
                .Events.Values.SelectMany(player.EventProgress.Prizes)
                .Where(prize => prize.IsReady && prize.Price <= player.Wallet[Currency.Gems] / 4)
                .Select(prize => new CollectFromEventsCall($$"""{"{{prize.Event.EventType}}":[{{prize.Index}}]}"""))
                .FirstOrDefault();
    }
}
