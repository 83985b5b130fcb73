namespace Rules.Tests;

public class ClockTests
{
    [Fact]
    public void A_manual_clock_moves_only_when_told()
    {
        var clock = GameClock.Manual(new DateTime(2026, 1, 1));
        var before = clock.UtcNow;
        clock.Advance(TimeSpan.FromDays(2));
        Assert.Equal(before.AddDays(2), clock.UtcNow);
        Assert.Equal(DateTimeKind.Utc, clock.UtcNow.Kind);
    }
}
