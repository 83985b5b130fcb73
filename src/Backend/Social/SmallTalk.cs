using static Backend.Phrasebook;
using static Rules.Enums;

namespace Backend;

/// <summary>
/// What generated players say among themselves. Time is cut into slots of one exchange each, which follows from the world's seed
/// alone. The exchanges form six groups that take turns every half day, so none is repeated within 60 hours.
/// </summary>
static class SmallTalk
{
    const int HalfDay = 720,
        Piles = 6,
        GlobalSlot = 30,
        GuildSlot = 180,
        BeginnerBelow = 20,
        VeteranFrom = 35;

    /// <summary>The global room has its regulars: only the more talkative quarter of the town ever writes there.</summary>
    const double Regular = 0.4;

    static readonly Dictionary<char, Manner> roles = new()
    {
        ['f'] = Manner.Friendly,
        ['h'] = Manner.Helpful,
        ['q'] = Manner.Curious,
        ['j'] = Manner.Joker,
        ['c'] = Manner.Competitive,
        ['g'] = Manner.Grumpy,
        ['t'] = Manner.Terse,
    };

    /// <summary>Those who have the global room open.</summary>
    public static List<Resident> Present(Population world) =>
        [.. world.Residents.Where(who => who.Habits.Talkativeness > Regular && who.IsOnline)];

    public static IEnumerable<ChatLine> Global(Population world, DateTime since) =>
        Between(world, since, world.Content.Phrases.Global, world.Luck.About("talk"), GlobalSlot, Present);

    public static IEnumerable<ChatLine> Guild(Population world, string guildId, DateTime since) =>
        Between(world, since, world.Content.Phrases.Guild, world.Luck.About(guildId), GuildSlot, then => Awake(then, guildId));

    /// <summary>Those of a guild who are about. Whoever has joined since then was not there yet.</summary>
    public static List<Resident> Awake(Population world, string guildId) =>
        [
            .. world
                .MembersOf(guildId)
                .OfType<Resident>()
                .Where(who => world.Minute - who.Session < 180 && !(Guilds.MovedIn(world, who.Id) > world.Now)),
        ];

    static IEnumerable<ChatLine> Between(
        Population world,
        DateTime since,
        List<Exchange> all,
        Luck room,
        int minutes,
        Func<Population, List<Resident>> present
    )
    {
        var slots = HalfDay / minutes;
        // An exchange may run on into the next slot.
        for (var slot = GameCalendar.Minutes(since.AddMinutes(-GlobalSlot)) / minutes; slot <= world.Minute / minutes; slot++)
        {
            var luck = room.About(slot);
            var start = GameCalendar.Zero.AddSeconds((long)((slot + luck.About("start").Between(0, 0.85)) * minutes * 60));
            if (start > world.Now || start < since.AddMinutes(-GlobalSlot))
                continue;
            var half = slot / slots;
            var order = room.About("order").About(half);
            var exchange = all.Where((one, place) => place % Piles == half % Piles && IsInSeason(world, one.Situation, start))
                .OrderBy(one => order.About(one.Turns[0].Key).Seed)
                .ElementAtOrDefault(slot % slots);
            if (exchange is null)
                continue;
            foreach (var line in Act(exchange, present(world.At(start)), start, luck, since, world.Now))
                yield return line;
        }
    }

    static IEnumerable<ChatLine> Act(Exchange exchange, List<Resident> present, DateTime at, Luck luck, DateTime since, DateTime now)
    {
        var cast = new Dictionary<char, Resident>();
        foreach (var (turn, phrase) in exchange.Turns.Index())
        {
            if (!cast.TryGetValue(phrase.Role, out var who))
            {
                if (Cast(exchange, phrase.Role, present.Except(cast.Values), cast.GetValueOrDefault('a'), luck) is not { } found)
                    yield break;
                who = cast[phrase.Role] = found;
            }
            if (turn > 0)
                at = at.AddSeconds((int)(phrase.Length / 3.0 + luck.About(turn).Skewed(6, 110)));
            if (at > now)
                yield break;
            if (at >= since)
                yield return Say(phrase, who, cast['a'], at, luck);
        }
    }

    /// <summary>Somebody of whom all lines of the role are true, of the right manner if there is one. Advice comes from who is further on.</summary>
    static Resident? Cast(Exchange exchange, char role, IEnumerable<Resident> present, Resident? opener, Luck luck)
    {
        Manner? manner =
            opener is not null ? roles[role]
            : Enum.TryParse<Manner>(exchange.Situation, ignoreCase: true, out var named) ? named
            : null;
        return present
            .OrderBy(who => (who.Habits.Manner == manner ? 0 : 1) + luck.About(who.Id).Share)
            .FirstOrDefault(who =>
                exchange.Turns.All(phrase => phrase.Role != role || Suits(phrase, who))
                && exchange.Topics.All(who.HasUnlocked)
                && (opener is null ? Opens(exchange.Situation, who) : role != 'h' || who.XpLevel >= Math.Min(opener.XpLevel, VeteranFrom))
            );
    }

    static bool Opens(string situation, Resident who) =>
        situation switch
        {
            "new" => who.XpLevel < BeginnerBelow,
            "veteran" => who.XpLevel >= VeteranFrom,
            "guildless" => who.Guild is null && who.HasUnlocked(XpUnlockRules.XpUnlockType.Guild),
            "recruiting" => who.Guild is { IsPrivate: false },
            _ => true,
        };

    static bool IsInSeason(Population world, string situation, DateTime at)
    {
        var week = GameCalendar.Week(at);
        var isGuildEventOn = at >= GuildRules.EventStart(week, world.Content.Constant("EventsDuration"));
        return situation switch
        {
            "dice" => EventCalendar.GetWeekType(week) == WeekType.MonopolyOrbs,
            "ships" => EventCalendar.GetWeekType(week) == WeekType.BattleshipScrolls,
            "cars" => EventCalendar.GetWeekType(week) == WeekType.CarSmashPokerChips,
            "slots" => EventCalendar.GetWeekType(week) == WeekType.SlotsMisc,
            "boss" => isGuildEventOn && GuildRules.IsBossWeek(week),
            "smash" => isGuildEventOn && !GuildRules.IsBossWeek(week),
            _ => true,
        };
    }
}
