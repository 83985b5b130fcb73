/*
 * Answers the client's calls about friends, weekly Donuts and friend crates. Calls that change the
 * list load it through Friends.Current, which first lets generated players act up to now, then go
 * through Join or Part and end in Save, which stores the circle and sends the whole list back.
 * Circle.Change stores the other side at once, while the player's own changes stay in memory until
 * Save. Donuts and crates work on records and counters and leave the circle alone.
 */
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>The other side may have changed since the client saw its list, so an id that no longer fits is skipped. The answer sets the list right.</summary>
static class FriendFunctions
{
    [ServerFunction]
    static Claims Checkup(Player player, FriendsCheckupCall _)
    {
        var circle = Friends.Current(player);
        // The luck is keyed by the player's day, so repeated calls that day draw the same
        // candidates. People who have joined the circle since then drop out.
        var suggested = Friends
            .Strangers(player, circle, player.World.Luck.About("suggested").About(player.Day), 150)
            .Take(FriendRules.MostSentRequests);
        player.Claims[FriendsCheckupCall.Suggestions] = new JsonArray([.. suggested.Select(who => who.ToJson())]);
        Friends.Tell(player, circle);
        return player.Claims;
    }

    [ServerFunction]
    static Claims Ask(Player player, FriendRequestsCall request)
    {
        var circle = Friends.Current(player);
        // Cancelling comes first because it frees places under MostSentRequests for the new
        // requests of the same call.
        foreach (var who in Named(player, request.CancelRequests).Where(who => circle.Asked.ContainsKey(who.Id)))
            Part(player, circle, who);
        foreach (var who in Named(player, request.Requests))
        {
            if (circle.Friends.ContainsKey(who.Id) || circle.Asked.ContainsKey(who.Id) || !Friends.HasRoom(player, circle, who))
                continue;
            // Someone who already asked the player needs no request back: asking them counts as
            // accepting.
            if (circle.Requests.Contains(who.Id))
                Join(player, circle, who);
            else if (circle.Asked.Count < FriendRules.MostSentRequests)
            {
                // An account gets null, which Friends.Step never finds due, so the request stays
                // open until that player answers.
                circle.Asked[who.Id] = who is Resident resident ? Replies.When(resident, player.Now, 60, 1800) : null;
                Circle.Change(who, theirs => theirs.Requests.Add(player.Id));
            }
        }
        return Save(player, circle);
    }

    [ServerFunction]
    static Claims Accept(Player player, AcceptFriendsCall request)
    {
        var circle = Friends.Current(player);
        // Denials run first, so an id in both lists is denied: Part removes it from Requests and
        // the filter below no longer finds it.
        foreach (var who in Named(player, request.Denied).Where(who => circle.Requests.Contains(who.Id)))
            Part(player, circle, who);
        // The filter runs lazily, between the joins, so HasRoom counts the friends just added and
        // accepting stops at the limit.
        foreach (
            var who in Named(player, request.Accepted)
                .Where(who => circle.Requests.Contains(who.Id) && Friends.HasRoom(player, circle, who))
        )
            Join(player, circle, who);
        return Save(player, circle);
    }

    [ServerFunction]
    static Claims Remove(Player player, RemoveFriendsCall request)
    {
        var circle = Friends.Current(player);
        foreach (var who in Named(player, request.Ids).Where(who => circle.Friends.ContainsKey(who.Id)))
            Part(player, circle, who);
        return Save(player, circle);
    }

    [ServerFunction, EarnedReward]
    static Claims Collect(Player player, CollectFriendsCall _)
    {
        var waiting = player.Records.Get(FriendsRecord.Key).CollectionFriends;
        if (waiting.Count == 0)
            throw new Refusal("No Donuts are waiting.");
        player.Pay(FriendRules.WeeklyRewards(player.Tuning, waiting.Count));
        // Emptying the list keeps a second call from being paid. Friends.SendDonuts fills it again
        // in a new week.
        waiting.Clear();
        return player.Claims;
    }

    [ServerFunction]
    static Claims OpenCrate(Player player, OpenFriendCrateCall request)
    {
        var opened = player.Counters[MivvoStats.Count_FriendCratesCollected];
        var level = FriendRules.CrateLevel(player.Tuning, opened);
        // A repeated call still carries the old count and is refused before anything is charged.
        if (request.Collections != opened || request.CrateLevel != level)
            throw new Refusal("This is not the next crate.");
        player.Charge(Currency.FriendBucks, FriendRules.CratePrice(player.Tuning, level));
        // The reward follows the roll stored at the previous opening, held within 0 and this
        // crate's level, while the price follows the level itself.
        player.Pay(FriendRules.CrateReward(player.Tuning, Math.Clamp(player.Counters[MivvoStats.FriendCrateRoll], 0, level)));
        player.Counters[MivvoStats.Count_FriendCratesCollected] = ++opened;
        // Drawn now for the next crate, using the raised count. At level 3, Next(4) gives 0 to 3.
        var roll = player.Counters[MivvoStats.FriendCrateRoll] = player.Random.Next(FriendRules.CrateLevel(player.Tuning, opened) + 1);
        player.Claims[OpenFriendCrateCall.NextRoll] = roll;
        return player.Claims;
    }

    /// <summary>
    /// Too many ids are refused at once, but the lookup is lazy. The player's own id and unknown
    /// ids drop out silently.
    /// </summary>
    static IEnumerable<Profile> Named(Player player, string[] ids) =>
        ids.Length > FriendRules.MostIdsInCall
            ? throw new Refusal("These are too many players for one call.")
            : ids.Where(id => id != player.Id).Select(player.World.Find).OfType<Profile>();

    /// <summary>They are friends since the player's own day, so that a call which arrives in the next week does not cost the Donut.</summary>
    static void Join(Player player, Circle circle, Profile who)
    {
        circle.Befriend(who.Id, player.World.Now);
        Circle.Change(who, theirs => theirs.Befriend(player.Id, player.World.Now));
        if (who is Resident resident && Replies.When(resident, player.Now, 20, 600) is { } at)
            Friends.Greet(player, resident, at);
    }

    /// <summary>
    /// Serves for cancelling, denying and unfriending alike, since Forget clears the id from all
    /// three lists on each side.
    /// </summary>
    static void Part(Player player, Circle circle, Profile who)
    {
        circle.Forget(who.Id);
        Circle.Change(who, theirs => theirs.Forget(player.Id));
    }

    static Claims Save(Player player, Circle circle)
    {
        circle.Save(player.World, player.Id);
        Friends.Tell(player, circle);
        return player.Claims;
    }
}
