/*
 * Plays the Storybook event with the random player, through its active days and the results after
 * them.
 */
using Game;
using static Rules.Enums;

namespace PlayTests.Storm;

public sealed class FantasyStorm
{
    /// <summary>The event's days, in which it fights and shops, and then the days of the results.</summary>
    [Fact]
    public void The_monkey_reads_the_Storybook_and_breaks_nothing()
    {
        using var storm = new Storming(seed: 5, isRich: true);
        storm.Try("storybook 200");
        storm.Try("give FantasySoft 900, FantasyHard 600");
        // Three visits at least, then until two battles are fought, at most twelve.
        for (var visit = 0; visit < 12 && (visit < 3 || Battles < 2); visit++)
        {
            // Game time passes during the visits, so an event that has run out is started anew;
            // otherwise no more battles could come.
            if (visit > 0 && !UserData.MyFantasyData.IsActive)
                storm.Try("storybook 200");
            Visit(storm);
        }
        storm.Try("away 48");
        Visit(storm);
        Assert.True(storm.Faults.Count == 0, string.Join('\n', storm.Faults));
        Assert.True(Battles >= 2, $"Only {Battles} battles were fought.");
    }

    static void Visit(Storming storm) => storm.Stay("open Fantasy", minutes: 2, "fight", "yes", "skip", "continue", "claim", "confirm");

    /// <summary>
    /// Counts tickets spent, which stands for the battles.
    /// </summary>
    static int Battles => Statistics.GetValue(MivvoStats.FantasyTicketsSpent);
}
