namespace PlayTests.Storm;

/// <summary>Short ones of what Program runs for as long as one likes.</summary>
public sealed class StormTests
{
    [Fact]
    public void Whenever_the_game_is_killed_the_player_finds_all_that_he_had()
    {
        var folder = Directory.CreateTempSubdirectory("killed-").FullName;
        var killer = new Killer(folder, seed: 7);
        for (var round = 0; round < 4; round++)
            killer.Round(round);
        Directory.Delete(folder, recursive: true);
        Assert.Empty(killer.Faults);
    }

    [Fact]
    public void Senseless_play_through_the_days_breaks_nothing()
    {
        using var storm = new Storming(seed: 7);
        for (var day = 0; day < 3; day++)
            storm.Hour(minutes: 4);
        Assert.Empty(storm.Faults);
    }
}
