namespace PlayTests.Storm;

/// <summary>Short ones of what Program runs for as long as one likes.</summary>
public sealed class StormTests
{
    [Fact]
    public void Whenever_the_game_is_killed_the_player_finds_all_that_they_had()
    {
        var folder = Directory.CreateTempSubdirectory("killed-").FullName;
        var killer = new Killer(folder, "Summon", seed: 7);
        for (var round = 0; round < 4; round++)
            killer.Round(round);
        Directory.Delete(folder, recursive: true);
        Assert.True(killer.Faults.Count == 0, string.Join('\n', killer.Faults));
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
