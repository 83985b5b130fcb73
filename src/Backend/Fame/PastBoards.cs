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
        RecordsKind = "fame records",
        BeatenKind = "fame records beaten";

    /// <summary>The place counts from 0. It and the score may be of different weeks.</summary>
    public sealed record Best(int Place, int Score);

    public sealed record AllTime(string Id, int Week, int Score);

    /// <summary>The weeks in which an account set a record and lost it.</summary>
    sealed record Beaten(int Set, int Lost);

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
        var record = RecordOf(world, ranked);
        if (record is not null && (winner.Score, -winner.Week).CompareTo((record.Score, -record.Week)) <= 0)
            return;
        world.Store.Set(RecordsKind, ranked.ToString(), winner);
        if (record is not null && record.Id != winner.Id && world.Find(record.Id) is AccountProfile)
            world.Store.Set(BeatenKind, $"{record.Id} {ranked}", new Beaten(record.Week, winner.Week));
    }

    /// <summary>For how many weeks after this one the player has held a record, which somebody may have beaten since.</summary>
    internal static int WeeksHeld(Player player, HofEvents ranked, int after)
    {
        var (world, key, weeks) = (player.World, $"{player.Id} {ranked}", 0);
        after = Math.Max(after, world.Week - MostWeeksAtOnce);
        if (world.Store.Get<Beaten>(BeatenKind, key) is var (set, lost))
        {
            world.Store.Remove(BeatenKind, key);
            weeks = Held(set, lost);
        }
        return RecordOf(world, ranked) is { } record && record.Id == player.Id ? weeks + Held(record.Week, world.Week) : weeks;

        int Held(int from, int until) => Math.Max(0, Math.Min(until - after, FameRules.WeeksAtTheTop(ranked, from, until)));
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
