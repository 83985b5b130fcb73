/*
 * Once a day accepts all waiting friend requests, collects the friends' gifts and opens crates
 * until one is refused.
 */
using Backend;
using Rules;
using static Rules.Enums;

namespace Balance;

sealed partial class MachinePlayer
{
    /// <summary>Accepts everybody, claims the week's Donuts and opens every crate it can.</summary>
    void VisitFriends()
    {
        if (!IsFirstVisitToday())
            return;
        string[] asking = [.. Look(player => Circle.Of(player.World, player.Id).Requests)];
        Send(new AcceptFriendsCall(asking, []));
        Send(new CollectFriendsCall());
        // NextCrate reads the counter of opened crates afresh for each call, so level and number
        // follow the crate just opened.
        while (Send(Look(NextCrate))) { }

        static OpenFriendCrateCall NextCrate(Player player)
        {
            var opened = player.Counters[MivvoStats.Count_FriendCratesCollected];
            return new(FriendRules.CrateLevel(player.Tuning, opened), opened);
        }
    }
}
