using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>The player's friends, and what generated players do about them: ask, answer and write.</summary>
static class Friends
{
    /// <summary>Strangers leave a player alone during the first steps, and once they have enough friends or unanswered requests.</summary>
    const int AskedFromLevel = 6,
        EnoughFriends = 15,
        EnoughRequests = 6,
        // A friend who gets no answer stops writing.
        MostUnanswered = 3;

    const int RoundMinutes = 6 * 60;

    public static IEnumerable<Profile> Of(Player player) =>
        Circle.Of(player.World, player.Id).Friends.Keys.Select(player.World.Find).OfType<Profile>();

    public static int Most(Player player) => player.Content.Constant("FriendsMax");

    public static bool HasRoom(Player player, Circle circle, Profile other) =>
        circle.Friends.Count < Most(player) && other[StatisticsType.FriendCount] < Most(player);

    /// <summary>Lets the others act up to now.</summary>
    /// <returns>Whether the list has changed.</returns>
    public static bool Step(Player player, Circle circle)
    {
        var world = player.World;
        var before = (circle.Friends.Count, circle.Asked.Count, circle.Requests.Count);
        foreach (var gone in circle.Everybody().Where(id => world.Find(id) is null).ToList())
            circle.Forget(gone);
        foreach (var (id, at) in circle.Asked.Where(asked => asked.Value <= player.Now).OrderBy(asked => asked.Value).ToList())
            Answer(player, circle, (Resident)world.Find(id)!, at!.Value);

        var earliest = player.Now.AddDays(circle.Stepped == default ? -0.5 : -7);
        var from = circle.Stepped > earliest ? circle.Stepped : earliest;
        for (var round = GameCalendar.Minutes(from) / RoundMinutes + 1; round <= world.Minute / RoundMinutes; round++)
            PlayRound(player, circle, round);

        var changed = before != (circle.Friends.Count, circle.Asked.Count, circle.Requests.Count);
        if (
            changed
            || GameCalendar.Minutes(circle.Stepped > GameCalendar.Zero ? circle.Stepped : GameCalendar.Zero) / RoundMinutes
                < world.Minute / RoundMinutes
        )
        {
            circle.Stepped = circle.Stepped > world.Now ? circle.Stepped : world.Now;
            circle.Save(world, player.Id);
        }
        return changed;
    }

    static void Answer(Player player, Circle circle, Resident who, DateTime at)
    {
        circle.Forget(who.Id);
        player.World.MarkSeen(who.Id, at);
        if (!HasRoom(player, circle, who) || !who.Luck.About("accepts").About(GameCalendar.Day(at)).Chance(0.88))
            return;
        circle.Befriend(who.Id, at);
        Greet(player, who, at);
    }

    public static void Greet(Player player, Resident who, DateTime at)
    {
        if (who.Habits.Manner != Manner.Terse && who.Luck.About("greets").Chance(0.35 + who.Habits.Talkativeness))
            Replies.Write(player, who, "newfriend", at.AddSeconds(who.Luck.About("typing").Between(10, 40)));
    }

    /// <summary>Four times a day a stranger may ask, and a friend may write.</summary>
    static void PlayRound(Player player, Circle circle, int round)
    {
        var at = GameCalendar.Zero.AddMinutes((double)round * RoundMinutes);
        var isAsked = player.XpLevel >= AskedFromLevel && circle.Friends.Count < EnoughFriends && circle.Requests.Count < EnoughRequests;
        if (!isAsked && circle.Friends.Count == 0)
            return; // returns early, so that the generated players need not be computed
        var luck = player.World.Luck.About("friends").About(round);
        if (isAsked && luck.About("asks").Chance(0.75) && Strangers(player, circle, luck, 20).FirstOrDefault() is { } stranger)
        {
            circle.Requests.Add(stranger.Id);
            player.World.MarkSeen(stranger.Id, at);
        }
        if (!luck.About("writes").Chance(0.2))
            return;
        var inbox = ChatLog.Inbox(player.World, player.Id).Lines;
        // Dated at one of their sessions in the round that now begins, so it is never older than an answer already given.
        var writers =
            from id in circle.Friends.Keys
            let who = player.World.Find(id) as Resident
            where who is not null && who.Habits.Manner != Manner.Terse && circle.Friends[id] < at && Unanswered(id) < MostUnanswered
            from session in who.Habits.Sessions(at, at.AddMinutes(RoundMinutes))
            orderby luck.About(id).Share - who.Habits.Talkativeness
            select (who, session);
        foreach (var (who, session) in writers.Take(1))
            Replies.Write(player, who, "news", session.AddMinutes(2));

        int Unanswered(string id) => inbox.AsEnumerable().Reverse().TakeWhile(line => line.To != id).Count(line => line.From == id);
    }

    /// <summary>Active players out of a random handful, the nearest in level first.</summary>
    public static IEnumerable<Resident> Strangers(Player player, Circle circle, Luck luck, int handful)
    {
        var known = circle.Everybody().ToHashSet();
        return Enumerable
            .Range(0, handful)
            .Select(draw => luck.About(draw).Pick(player.World.Residents))
            .Distinct()
            .Where(who => !known.Contains(who.Id) && who.LastSeen > player.Now.AddDays(-2) && !who.Habits.HasStopped(player.Now))
            .OrderBy(who => Math.Abs(who.XpLevel - player.XpLevel));
    }

    public static void Tell(Player player, Circle circle)
    {
        var list = new JsonArray();
        Add(circle.Friends.Keys, "Friends");
        Add(circle.Requests, "FriendRequester");
        Add(circle.Asked.Keys, "FriendRequestee");
        player.Claims[FriendsCheckupCall.List] = list;

        void Add(IEnumerable<string> ids, string tag)
        {
            foreach (var who in ids.Select(player.World.Find).OfType<Profile>())
            {
                var profile = who.ToJson();
                profile["Tag"] = tag;
                list.Add(profile);
            }
        }
    }

    /// <summary>The player's circle as it is now.</summary>
    public static Circle Current(Player player)
    {
        var circle = Circle.Of(player.World, player.Id);
        Step(player, circle);
        return circle;
    }

    /// <summary>The client asks for news of a list that it has, never for a first one.</summary>
    [EachLogin]
    static void TellAtLogin(Player player) => Tell(player, Current(player));

    /// <summary>Every friend who played last week sends a Donut. One that was never claimed stays, but they don't pile up.</summary>
    [NewDay]
    static void SendDonuts(Player player, NewDay day)
    {
        if (!day.IsNewWeek)
            return;
        var turn = GameCalendar.EndOfWeek(player.Week - 1);
        var record = player.Records.Get(FriendsRecord.Key);
        record.CollectionFriends =
        [
            .. from friend in Current(player).Friends
            where
                record.CollectionFriends.Contains(friend.Key)
                || friend.Value < turn && player.World.Find(friend.Key)?.LastSeen >= turn.AddDays(-7)
            select friend.Key,
        ];
    }
}
