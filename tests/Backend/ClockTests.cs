using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class ClockTests
{
    static JsonObject Named(string action) => new() { ["name"] = action };

    static int Day(TestClient client) => (int)client.Call("LOGIN_CHECK")["CURRENT_DAY_INDEX"]!;

    /// <summary>Every gift that time brings must be there, and pay.</summary>
    static void CollectAll(TestClient client)
    {
        client.Edit(player => player.TryCharge(Currency.Tickets, player.Wallet[Currency.Tickets]));
        client.Call("HOURLY_COLLECT");
        foreach (var gift in (string[])["collectTickets", "daily", "welcomeBack", "collectEventDailyGift"])
            Assert.True(client.Call("COLLECT_ACTION", Named(gift)).Count > 0, gift + " brought nothing.");
    }

    [Theory]
    [InlineData(365, -365)] // was a year ahead and is corrected
    [InlineData(1, -3)] // set back
    [InlineData(1, -9000)] // the battery is empty
    [InlineData(1, 40_000)] // a mistyped year
    public void A_wrong_date_pays_nothing_twice_and_stops_nothing_beyond_the_day(int first, int then)
    {
        using var client = new TestClient().Enter();
        client.Edit(player => player.Statistics[StatisticsType.XpLevel] = 20);
        client.Clock.Advance(TimeSpan.FromDays(first));
        CollectAll(client.Enter());
        var day = Day(client);

        client.Clock.Advance(TimeSpan.FromDays(then));
        client.Restart();
        Assert.Equal(day, Day(client));
        client.Refused("HOURLY_COLLECT");
        client.Refused("COLLECT_ACTION", Named("welcomeBack"));
        client.Refused("COLLECT_ACTION", Named("collectEventDailyGift"));

        for (var later = 1; later <= 2; later++)
        {
            client.Clock.Advance(TimeSpan.FromDays(1));
            client.Restart();
            Assert.Equal(day + later, Day(client));
            CollectAll(client);
        }
    }

    [Theory]
    [InlineData(-3)]
    [InlineData(-9000)]
    [InlineData(40_000)]
    [InlineData(2_900_000)] // as late as it goes
    public void A_clock_that_is_right_again_brings_the_right_day(int wrongBy)
    {
        using var client = new TestClient().Enter();
        client.Clock.Advance(TimeSpan.FromDays(wrongBy));
        client.Enter();
        client.Clock.Advance(TimeSpan.FromDays(2 - wrongBy));
        Assert.Equal(GameCalendar.Day(client.Clock.UtcNow), Day(client.Enter()));
    }

    [Fact]
    public void Two_dates_far_in_the_future_leave_the_save_in_its_time()
    {
        using var client = new TestClient().Enter();
        var day = Day(client);
        foreach (var years in (int[])[40, 160, -200])
        {
            client.Clock.Advance(TimeSpan.FromDays(years * 365.25));
            client.Restart();
            Assert.InRange(Day(client), day, day + 1);
        }
    }

    [Fact]
    public void A_date_that_jumps_during_play_is_told_once()
    {
        using var client = new TestClient().Enter();
        var now = client.Clock.UtcNow;
        client.Clock.Advance(TimeSpan.FromDays(-12));
        Assert.Equal(now, Core.TryParseDateTimeUTC(client.Call("FRIENDS_CHECKUP")["MIVVOCLOCK"]), TimeSpan.FromMinutes(1));
        Assert.False(client.Call("FRIENDS_CHECKUP").ContainsKey("MIVVOCLOCK"));
    }

    [Theory]
    [InlineData(1970)]
    [InlineData(2020)]
    [InlineData(2099)]
    public void A_new_player_starts_once_whatever_the_date(int year)
    {
        using var client = new TestClient();
        client.Clock.Advance(new DateTime(year, 1, 1, 12, 0, 0) - client.Clock.UtcNow);
        client.Enter().Restart();
        Assert.Equal(5, client.Balance(Currency.SummonScrolls));
        client.Call(new ChatCall(ChatCall.All)); // the world began to play before the calendar's first day
    }
}
