using static Rules.Enums;

namespace Backend;

/// <summary>
/// What the final boards of past weeks leave behind: the generated players' best ranks and scores, their chat badges, and the
/// all-time records. Each week is read once, when somebody first looks into a hall of fame after it. See docs/world.md.
/// </summary>
public static class PastBoards
{
    /// <summary>The hall is this much older than the first player who looks into it, so that every event has a record.</summary>
    public const int WeeksBeforeJoining = 8;

    /// <summary>Limits the wait after a long absence: older weeks that were never read are left out.</summary>
    const int MostWeeksAtOnce = 26;

    const string Kind = "fame",
        BestsKind = "fame bests",
        RecordsKind = "fame records";

    /// <summary>The place counts from 0. It and the score may be of different weeks.</summary>
    public sealed record Best(int Place, int Score);

    public sealed record AllTime(string Id, int Week, int Score);

    public static Population AtEndOf(Population world, int week) => world.At(GameCalendar.LastMinuteOf(week));

    public static Dictionary<HofEvents, Best> BestsOf(Resident who) =>
        who.World.Store.Get<Dictionary<HofEvents, Best>>(BestsKind, who.Id) ?? [];

    public static AllTime? RecordOf(Population world, HofEvents ranked) => world.Store.Get<AllTime>(RecordsKind, ranked.ToString());

    /// <summary>By player; null until the first week has been read.</summary>
    internal static Dictionary<string, int>? Badges(Population world) => world.Store.Get<Dictionary<string, int>>(Kind, "badges");

    static string AccountsKind(HofEvents ranked, int week) => $"fame places {ranked} {week}";

    static int LastRead(Population world) => world.Store.Get<int>(Kind, "week");

    /// <summary>An account's final place is not given to a generated player as well.</summary>
    internal static void AddAccount(Population world, string id, HofEvents ranked, int week, int place, int score)
    {
        if (week > LastRead(world))
            world.Store.Set(AccountsKind(ranked, week), id, place);
        if (place == 0)
            Challenge(world, ranked, new(id, week, score));
    }

    /// <summary>Of equal scores the older one stands.</summary>
    static void Challenge(Population world, HofEvents ranked, AllTime winner)
    {
        if (RecordOf(world, ranked) is not { } record || (winner.Score, -winner.Week).CompareTo((record.Score, -record.Week)) > 0)
            world.Store.Set(RecordsKind, ranked.ToString(), winner);
    }

    /// <summary>
    /// A record without a holder is not shown, and would still stand against every weaker winner. The last weeks are read again, so that
    /// somebody else has it.
    /// </summary>
    public static void Forget(Profile who)
    {
        foreach (var (ranked, _) in who.World.Store.All<AllTime>(RecordsKind).Where(held => held.Value.Id == who.Id))
        {
            who.World.Store.Remove(RecordsKind, ranked);
            who.World.Store.Remove(Kind, "week");
        }
    }

    /// <summary>Reads the weeks that have ended since the last time.</summary>
    public static void CatchUp(Population world)
    {
        var first = LastRead(world) is > 0 and var last ? last + 1 : GameCalendar.Week(world.Me.Joined) - WeeksBeforeJoining;
        if (first >= world.Week)
            return;
        var bests = world.Store.All<Dictionary<HofEvents, Best>>(BestsKind);
        for (var week = Math.Max(first, world.Week - MostWeeksAtOnce); week < world.Week; week++)
        {
            var then = AtEndOf(world, week);
            foreach (var ranked in FameRules.All.Where(ranked => ranked.EndsIn(world.Tuning, week)))
                Read(then, ranked, bests);
        }

        world.Store.RemoveAll(BestsKind);
        var badges = new Dictionary<string, int>();
        foreach (var (id, own) in bests.Where(entry => world.Find(entry.Key) is not null))
        {
            world.Store.Set(BestsKind, id, own);
            if (FameRules.ChatBadgeOf(own.Values.Min(static best => best.Place)) is > 0 and var badge)
                badges[id] = badge;
        }
        world.Store.Set(Kind, "badges", world.ChatBadges = badges);
        world.Store.Set(Kind, "week", world.Week - 1);
    }

    static void Read(Population then, RankedEvent ranked, Dictionary<string, Dictionary<HofEvents, Best>> bests)
    {
        var taken = then.Store.All<int>(AccountsKind(ranked.Event, then.Week)).Values.ToHashSet();
        then.Store.RemoveAll(AccountsKind(ranked.Event, then.Week));
        var place = 0;
        foreach (var who in new Board(then.Residents.Where(who => who.Joined <= then.Now), ranked.Board).All)
        {
            while (taken.Contains(place))
                place++;
            var score = who[ranked.Board];
            if (place == 0)
                Challenge(then, ranked.Event, new(who.Id, then.Week, score));
            if (!bests.TryGetValue(who.Id, out var own))
                bests[who.Id] = own = [];
            var old = own.GetValueOrDefault(ranked.Event) ?? new(place, score);
            own[ranked.Event] = new(Math.Min(place++, old.Place), Math.Max(score, old.Score));
        }
    }
}
