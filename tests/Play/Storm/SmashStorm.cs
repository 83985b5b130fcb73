/*
 * Sends the monkey into Club Smash for three to twelve visits, stopping after the third or later
 * once a raid has counted.
 */
using Game;
using static Rules.Enums;

namespace PlayTests.Storm;

public sealed class SmashStorm
{
    [Fact]
    public void The_monkey_raids_in_Club_Smash_and_breaks_nothing()
    {
        using var storm = new Storming(seed: 3, isRich: true);
        storm.Try("smash");
        storm.Try("give SmashBossTickets 5");
        for (var visit = 0; visit < 12 && (visit < 3 || Raids < 1); visit++)
            storm.Stay("smashcity", minutes: 2, "ClubSmashEvent", "raid", "go", "fight", "skip", "continue");
        Assert.True(storm.Faults.Count == 0, string.Join('\n', storm.Faults));
        // Without this, twelve visits that never reached a fight would pass as faultless.
        Assert.True(Raids >= 1, "No raid was fought.");
    }

    static int Raids => Statistics.GetValue(MivvoStats.ClubSmashTotalTickets);
}
