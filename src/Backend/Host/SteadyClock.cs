using System.Text.Json;

namespace Backend.Host;

/// <summary>
/// The backend's time: the device's, except that its day never goes back. When the device's date falls behind what the save has seen, whole
/// days are added, so the same day goes on and the next one comes at midnight. No feature has to allow for a wrong date, then: nothing
/// waits for a stamp that lies a year ahead, and no day is paid twice. The client takes the difference over at login.
/// </summary>
sealed class SteadyClock
{
    /// <summary>A clock that is corrected by this little across midnight is simply waited for.</summary>
    static readonly TimeSpan Slack = TimeSpan.FromHours(2);

    static readonly TimeSpan NoteEvery = TimeSpan.FromMinutes(10);

    /// <summary>Device dates outside of these are not believed. Day 0 means "never" in the counters, and week-scored statistics end in 2061.</summary>
    static readonly int FirstDay = 7,
        LastDay = GameCalendar.Day(new DateTime(2050, 1, 1));

    /// <param name="Latest">The latest time that the save has seen.</param>
    /// <param name="AddedDays">To the device's date.</param>
    /// <param name="LeftDay">The device's day before it went back. Once it is there again, the added days may go.</param>
    sealed record State(DateTime Latest, int AddedDays = 0, int? LeftDay = null);

    readonly Database database;
    readonly GameClock device;
    State state;
    bool isCorrected;

    public SteadyClock(Database database, GameClock device)
    {
        (this.database, this.device) = (database, device);
        state = database.Query("SELECT value FROM world WHERE kind = 'clock' AND id = ''", row => row.GetString(0)) is [var text]
            ? JsonSerializer.Deserialize<State>(text)!
            : new State(GameCalendar.StartOfDay(Math.Max(FirstDay, LastDayPlayed())));
    }

    public DateTime UtcNow => GameCalendar.Add(device.UtcNow, TimeSpan.FromDays(state.AddedDays));

    /// <summary>The device's date has jumped during play, and the client has not been told yet. It follows the device until then.</summary>
    public bool TakeCorrection()
    {
        var isNew = isCorrected;
        isCorrected = false;
        return isNew;
    }

    /// <summary>Looks at the device's clock. Before each request, outside of its transaction.</summary>
    public void Follow()
    {
        var next = After(state, device.UtcNow);
        if (next == state)
            return;
        database.Execute("INSERT OR REPLACE INTO world (kind, id, value) VALUES ('clock', '', @1)", JsonSerializer.Serialize(next));
        isCorrected |= next.AddedDays != state.AddedDays;
        state = next;
    }

    static State After(State state, DateTime device)
    {
        var (day, latestDay) = (GameCalendar.Day(device), GameCalendar.Day(state.Latest));
        var toLatestDay = day > LastDay ? latestDay - day : Math.Max(0, latestDay - day);
        var now = GameCalendar.Add(device, TimeSpan.FromDays(state.AddedDays));
        if (GameCalendar.Day(now) < latestDay && now < state.Latest - Slack)
            state = state with { AddedDays = toLatestDay, LeftDay = latestDay - state.AddedDays };
        else if (GameCalendar.Day(now) > LastDay || day <= LastDay && day >= state.LeftDay)
            state = state with { AddedDays = toLatestDay, LeftDay = null };

        now = GameCalendar.Add(device, TimeSpan.FromDays(state.AddedDays));
        return now > state.Latest + NoteEvery || GameCalendar.Day(now) > latestDay ? state with { Latest = now } : state;
    }

    /// <summary>For a save from before the clock was noted.</summary>
    int LastDayPlayed() =>
        database.Query("SELECT ifnull(max(value ->> 'LastUpdate'), 0) FROM records WHERE kind = 'MivvoStats'", row => row.GetInt32(0))[0];
}
