/*
 * Checks the countdown labels and the weekly event calendar against a clock that is moved by hand.
 * The constructor sets static clock and language before any label is made, and Dispose puts them
 * back for other tests.
 */
namespace Game.Tests.Foundation;

public sealed class CountdownTests : IDisposable
{
    readonly HeadlessHost host = new();
    /// <summary>
    /// Exactly 300 weeks and one hour after the calendar's zero: 23 hours remain of the day and 6
    /// full days of the week.
    /// </summary>
    readonly GameClock clock = GameClock.Manual(GameCalendar.Zero.AddDays(7 * 300).AddHours(1));

    public CountdownTests()
    {
        CloudStats.Clock = clock;
        LanguageManager.SetLanguage(LanguageManager.Locations.English);
        LanguageManager.LoadOverwrites("""{"days": {"English": "_x_ days"}}""");
        Stage.Root.Add(new Node("app").With(new GeneralManager()));
    }

    public void Dispose()
    {
        RefreshTimer.Clear();
        LanguageManager.Clear();
        CloudStats.Clock = GameClock.Real();
        host.Dispose();
    }

    static Label Put()
    {
        var label = new Label();
        Stage.Root.Add(new Node("clock").With(label));
        return label;
    }

    [Fact]
    public void Labels_count_down_once_a_second_and_a_closed_one_disturbs_no_other()
    {
        var (daily, weekly, closed) = (Put(), Put(), Put());
        RefreshTimer.AddLabelsToTimer([daily, closed], RefreshTimer.TimerType.Daily);
        RefreshTimer.AddLabelToTimer(weekly, RefreshTimer.TimerType.Weekly);
        // Labels have their text as soon as they are added, before any tick.
        Assert.Equal(("23:00:00", "6 days"), (daily.Text, weekly.Text));

        Routines.Start(null, RefreshTimer.TickTimers());
        closed.Node.Destroy();
        // The clock moves 61 seconds but the host only 1.2, enough for a tick. So 22:58:59 shows
        // that a label reads the clock and doesn't count ticks.
        clock.Advance(TimeSpan.FromSeconds(61));
        host.Run(1.2f);
        Assert.Equal("22:58:59", daily.Text);
    }

    [Fact]
    public void Weekly_events_take_turns()
    {
        Assert.True(UserData.IsClubSmashWeek);
        var (own, next) = (
            RefreshTimer.GetRemainingTimeInDays(RefreshTimer.TimerType.ClubSmashStart),
            RefreshTimer.GetRemainingTimeInDays(RefreshTimer.TimerType.MechEventStart)
        );
        // The two events start a week apart, compared to three decimals.
        Assert.Equal(7, next - own, 3);
        Assert.True(RefreshTimer.IsFirstWeekDay);
    }
}
