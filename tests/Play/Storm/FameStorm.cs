/*
 * Gives the player standings in four halls of fame, then has the random player claim and browse
 * there, and fails on any gathered fault.
 */
namespace PlayTests.Storm;

public sealed class FameStorm
{
    [Fact]
    public void The_monkey_visits_the_hall_of_fame_and_breaks_nothing()
    {
        using var storm = new Storming(seed: 3, isRich: true);
        storm.Try("give XpLevel 40");
        storm.Try("fame Slots 0, Arena 2, Monopoly 25, CarSmash 120");
        storm.Stay("open HallOfFame", minutes: 2, "claim", "records");
        Assert.True(storm.Faults.Count == 0, string.Join('\n', storm.Faults));
    }
}
