namespace Rules;

/// <summary>The one source of time for client, backend and tests. Tests stop it; a setting shifts it.</summary>
public sealed class GameClock
{
#pragma warning disable RS0030 // The one place that reads the real time.
    Func<DateTime> source = static () => DateTime.UtcNow;
#pragma warning restore RS0030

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
