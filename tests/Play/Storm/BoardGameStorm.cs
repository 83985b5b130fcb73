/*
 * Lets the random player loose in each of the four board games, one week's event per case. The
 * names handed to Stay are the buttons that matter there, and the fixed seed gives each case the
 * same chances.
 */
namespace PlayTests.Storm;

public sealed class BoardGameStorm
{
    [Theory]
    [InlineData("battleship", "Battleship", "collect")]
    [InlineData("cars", "CarSmash", "smash")]
    [InlineData("dice", "Monopoly", "roll")]
    [InlineData("bingo", "BingoWeek", "spin")]
    public void The_monkey_plays_and_breaks_nothing(string week, string game, string move)
    {
        using var storm = new Storming(seed: 4, isRich: true);
        storm.Try("give XpLevel 40");
        storm.Try($"week {week}");
        storm.Stay($"event {game}", minutes: 1, move, "collect", "claim", "claim gifts", "next", "offer");
        Assert.True(storm.Faults.Count == 0, string.Join('\n', storm.Faults));
    }
}
