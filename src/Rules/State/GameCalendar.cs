namespace Rules;

/// <summary>The game's days and weeks, counted from one fixed origin in UTC. Weeks turn on Wednesdays, the origin's weekday.</summary>
public static class GameCalendar
{
    public static readonly DateTime Zero = new(2020, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    public static int Day(DateTime now) => (int)Math.Floor((now - Zero).TotalDays);

    /// <summary>Week 1 holds the days 0 to 6.</summary>
    public static int Week(DateTime now) => WeekOfDay(Day(now));

    public static int WeekOfDay(int day) => (int)Math.Floor(day / 7.0) + 1;

    public static DateTime StartOfDay(int day) => Add(Zero, TimeSpan.FromDays(day));

    public static DateTime EndOfWeek(int week) => Add(Zero, TimeSpan.FromDays(7 * week));

    /// <summary>The moment at which the week's final standings are read.</summary>
    public static DateTime LastMinuteOf(int week) => EndOfWeek(week).AddMinutes(-1);

    /// <summary>Stops at both ends of the calendar: a device's clock may have stood anywhere, and be right again.</summary>
    public static DateTime Add(DateTime time, TimeSpan span) =>
        new(Math.Clamp(time.Ticks + span.Ticks, DateTime.MinValue.Ticks, DateTime.MaxValue.Ticks), time.Kind);

    public static int Minutes(DateTime now) => (int)Math.Floor((now - Zero).TotalMinutes);
}
