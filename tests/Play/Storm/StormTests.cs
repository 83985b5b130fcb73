using static Rules.Enums;

namespace PlayTests.Storm;

/// <summary>Short ones of what Program runs for as long as one likes.</summary>
public sealed class StormTests
{
    [Fact]
    public void Whenever_the_game_is_killed_the_player_finds_all_that_they_had()
    {
        using var killer = new Killer(new SummonSamples(), seed: 7);
        for (var round = 0; round < 4; round++)
            killer.Round();
        Assert.True(killer.Faults.Count == 0, string.Join('\n', killer.Faults));
    }

    /// <summary>The kill falls between the backend's storing of a battle and its answer.</summary>
    [Theory]
    [InlineData(-1), InlineData(1)]
    public void A_kill_in_a_battle_is_compared_to_the_last_gem(int planted)
    {
        var frames = 0;
        using var killer = new Killer(new ArenaSamples(), seed: 1)
        {
            Aim = (moment, request) => moment == Moment.AfterBackend && request.StartsWith("BATTLE") || ++frames > 20_000,
            Tamper = player => (planted < 0 ? player.Charge : (Action<Currency, int>)player.Grant)(Currency.Gems, Math.Abs(planted)),
        };
        killer.Round();
        Assert.Equal(1, killer.Counts["in a battle"]);
        Assert.Contains("found Gems: ", Assert.Single(killer.Faults));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Senseless_play_through_the_days_breaks_nothing(bool isRich)
    {
        using var storm = new Storming(seed: 7, isRich);
        for (var day = 0; day < 3; day++)
            storm.Hour(minutes: 3);
        Assert.True(storm.Faults.Count == 0, string.Join('\n', storm.Faults));
    }
}
