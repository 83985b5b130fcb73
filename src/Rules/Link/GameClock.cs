namespace Rules;

/// <summary>The one source of time for client, backend and tests. Tests stop it; a setting shifts it.</summary>
public sealed class GameClock
{
    Func<DateTime> source = static () => DateTime.UtcNow;

    /// <summary>Added to the source: many features exist only on certain days.</summary>
    public TimeSpan Shift { get; set; }

    public DateTime UtcNow => source() + Shift;

    public static GameClock Real() => new();

    /// <summary>A clock that stands still until <see cref="Advance"/> moves it.</summary>
    public static GameClock Manual(DateTime start)
    {
        var now = DateTime.SpecifyKind(start, DateTimeKind.Utc);
        return new GameClock { source = () => now };
    }

    public void Advance(TimeSpan by) => Shift += by;
}
