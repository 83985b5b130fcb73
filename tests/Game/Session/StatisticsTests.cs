/*
 * Checks weekly scores, the correction of the clock and the reading of server constants, all
 * against a manual clock. The constructor installs that clock in CloudStats, and a test moves it
 * or reports a differing server time to see what changes. Dispose unloads the game and puts the
 * real clock back, because both are shared by all tests.
 */
using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Game.Tests.Session;

public sealed class StatisticsTests : IDisposable
{
    /// <summary>
    /// 399 full weeks and 2 days after the calendar's zero, so the tests run within the 400th week.
    /// </summary>
    readonly GameClock clock = GameClock.Manual(GameCalendar.Zero.AddDays(7 * 399 + 2));

    public StatisticsTests() => CloudStats.Clock = clock;

    public void Dispose()
    {
        GeneralManager.LoadOff();
        CloudStats.Clock = GameClock.Real();
    }

    [Fact]
    public void Scores_of_a_week_end_with_it()
    {
        Statistics.AddToStatisticsLocally(StatisticsType.GuildSoloLevel, 12);
        Statistics.SetValueLong64(StatisticsType.GuildBossDamage, 12_345_678_901);
        // The raw value carries the week in front of the score: 400 * 1,000,000 + 12. The 64-bit
        // score is read back whole, beyond the range of an int.
        Assert.Equal(
            (12, 400_000_012, 12_345_678_901),
            (
                Statistics.GetValue(StatisticsType.GuildSoloLevel),
                Statistics.GetValueRaw(StatisticsType.GuildSoloLevel),
                Statistics.GetValueLong64(StatisticsType.GuildBossDamage)
            )
        );
        clock.Advance(TimeSpan.FromDays(7));
        Assert.Equal(
            (0, 0),
            (Statistics.GetValue(StatisticsType.GuildSoloLevel), Statistics.GetValueLong64(StatisticsType.GuildBossDamage))
        );
        Statistics.AddToStatisticsLocally(StatisticsType.GuildSoloLevel, 3);
        // The 12 of the week before is not added to: week 401 begins at 0 and holds only the 3.
        Assert.Equal(401_000_003, Statistics.GetValueRaw(StatisticsType.GuildSoloLevel));
    }

    /// <summary>The game's clock follows the server's, however the device's is set.</summary>
    [Theory]
    [InlineData(9, 0)]
    [InlineData(-9, 0)]
    [InlineData(11, 11)]
    [InlineData(-7200, -7200)]
    public void A_wrong_device_clock_is_corrected(int serverAhead, int corrected)
    {
        // A difference of 9 seconds either way is ignored, one of 11 is taken over in full, so the
        // limit lies between them.
        CloudStats.CheckForClientClockCheat(clock.UtcNow.AddSeconds(serverAhead));
        Assert.Equal(corrected, (CloudStats.MivvoNow - clock.UtcNow).TotalSeconds, 3);
    }

    [Fact]
    public void What_was_loaded_before_the_clock_went_back_is_loaded_again()
    {
        var (loaded, minute) = (CloudStats.MivvoNow, TimeSpan.FromMinutes(1));
        Assert.False(CloudStats.IsStale(loaded, minute));
        // The loading time now lies four hours ahead of the corrected clock. Such a negative age
        // must count as stale, or the data would stay for hours.
        CloudStats.CheckForClientClockCheat(clock.UtcNow.AddHours(-4));
        Assert.True(CloudStats.IsStale(loaded, minute));
    }

    [Fact]
    public void Server_constants_are_read_leniently()
    {
        CloudStats.Init(
            new JsonObject
            {
                ["FriendsMax"] = "50",
                ["GuildMax"] = "many",
                ["Nonsense"] = 1,
                ["ArenaDivisions"] = new JsonArray(1, "2"),
                ["DailyRewardsOrder"] = new JsonArray("Nothing"),
                ["ServerUTC"] = "soon",
            }
        );
        // The text "50" is read as a number, while "many" and the absent dragons give 0. Below, an
        // unknown name becomes None and an unreadable time leaves the clock uncorrected.
        Assert.Equal((50, 0, 0), (CloudStats.MaxFriends, CloudStats.MaxGuildSize, CloudStats.MaxDragons));
        Assert.Equal([1, 2], CloudStats.ArenaDivisions!);
        Assert.Equal([TuningStats.None], CloudStats.DailyRewardsOrder!);
        Assert.Equal(clock.UtcNow, CloudStats.MivvoNow);
    }
}
