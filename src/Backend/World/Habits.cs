namespace Backend;

/// <summary>How a generated player writes in chat.</summary>
public enum Manner
{
    Friendly,
    Helpful,
    Curious,
    Joker,
    Competitive,
    Grumpy,
    Terse,
}

/// <summary>When a generated player plays: a few sessions a day in their own waking hours, on most days, until they stop.</summary>
public sealed class Habits
{
    const int MinutesPerDay = 1440,
        WakingMinutes = 15 * 60,
        // Nobody who still plays misses more days in a row than this.
        LongestBreak = 9;

    /// <summary>The hour (UTC) at which people get up: mostly Europe and the Americas, some in Asia and Oceania.</summary>
    static readonly int[] mornings = [4, 5, 6, 6, 6, 7, 7, 8, 10, 11, 12, 12, 12, 13, 14, 15, 15, 20, 22, 23, 23, 0, 2];

    readonly Luck days;
    readonly int morning,
        joined,
        stops;

    internal Habits(Luck luck, double pace, int joined, int stops)
    {
        (days, this.joined, this.stops) = (luck.About("days"), joined, stops);
        morning = luck.About("zone").Pick(mornings) * 60 + luck.About("minute").Below(60);
        Attendance = Math.Clamp(0.3 + 1.3 * pace + luck.About("attendance").Between(-0.1, 0.3), 0.3, 1);
        SessionsPerDay = Math.Clamp((int)(1 + 3.5 * pace + luck.About("sessions").Share), 1, 5);
        Manner = luck.About("manner").Pick(Enum.GetValues<Manner>());
        Talkativeness = Math.Pow(luck.About("talk").Share, 3);
        WritesLowerCase = luck.About("case").Chance(0.45);
    }

    /// <summary>The share of days on which they play.</summary>
    public double Attendance { get; }
    public int SessionsPerDay { get; }
    public Manner Manner { get; }

    /// <summary>0 to 1. Most players hardly ever write; a few write all day.</summary>
    public double Talkativeness { get; }
    public bool WritesLowerCase { get; }

    public bool HasStopped(DateTime now) => GameCalendar.Minutes(now) >= stops;

    /// <summary>Whether they are in the game at this moment. A session lasts 10 to 40 minutes.</summary>
    public bool IsOnline(DateTime now) =>
        GameCalendar.Minutes(now) is var minute && minute - LastSession(minute) is var since and >= 0 && since < Length(minute - since);

    internal int Length(int session) => 10 + days.About(session).Below(31);

    /// <summary>The starts of their sessions after <paramref name="from"/> and up to <paramref name="to"/>, in order.</summary>
    public IEnumerable<DateTime> Sessions(DateTime from, DateTime to)
    {
        var (first, last) = (Math.Max(GameCalendar.Minutes(from), joined), Math.Min(GameCalendar.Minutes(to), stops));
        if (GameCalendar.Minutes(from) < joined && joined <= last)
            yield return GameCalendar.Zero.AddMinutes(joined);
        for (var day = OwnDay(first); day <= OwnDay(last); day++)
        for (var session = 0; session < SessionsPerDay && Plays(day); session++)
            if (Start(day, session) is var start && start > first && start <= last)
                yield return GameCalendar.Zero.AddMinutes(start);
    }

    /// <summary>The start of the latest session, in minutes of the game's calendar. Joining was the first.</summary>
    internal int LastSession(int now)
    {
        now = Math.Min(now, stops);
        for (var day = OwnDay(now); day >= OwnDay(joined); day--)
        for (var session = SessionsPerDay - 1; session >= 0 && Plays(day); session--)
            if (Start(day, session) is var start && start <= now)
                return Math.Max(start, joined);
        return joined;
    }

    /// <summary>The sessions between two minutes, each weighted by how well it went; about 1 for each day played.</summary>
    internal double Effort(int from, int to, Luck luck)
    {
        (from, to) = (Math.Max(from, joined), Math.Min(to, stops));
        var effort = 0.0;
        for (var day = OwnDay(from); day <= OwnDay(to); day++)
        for (var session = 0; session < SessionsPerDay && Plays(day); session++)
            if (Start(day, session) is var start && start >= from && start <= to)
                effort += luck.About(start).Between(0.3, 1.7);
        return effort / SessionsPerDay;
    }

    /// <summary>Their days begin when they get up.</summary>
    int OwnDay(int minute) => (minute - morning) / MinutesPerDay;

    bool Plays(int day) =>
        days.About(day).Chance(Attendance) || unchecked((ulong)day) % (LongestBreak + 1) == days.Seed % (LongestBreak + 1);

    int Start(int day, int session) =>
        day * MinutesPerDay + morning + (int)((session + days.About(day).About(session).Share) * WakingMinutes / SessionsPerDay);
}
