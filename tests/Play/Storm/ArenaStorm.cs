/*
 * Sends the random player into the arena over and over and fails on any fault that the storm has
 * gathered.
 */
using Game;
using static Rules.Enums;

namespace PlayTests.Storm;

public sealed class ArenaStorm
{
    /// <summary>A night, so that there are defeats to avenge; then a season's end.</summary>
    [Fact]
    public void The_monkey_fights_in_the_arena_and_breaks_nothing()
    {
        using var storm = new Storming(seed: 8, isRich: true);
        storm.Try("give XpLevel 40, ArenaPoints 1500, ArenaCoins 1400");
        storm.Try("arena 12");
        // At least three visits, then on until two battles are fought, and twelve at most, so a
        // run without battles ends too.
        for (var visit = 0; visit < 12 && (visit < 3 || Battles < 2); visit++)
        {
            Visit(storm);
            if (visit == 0)
                storm.Try("away 168");
        }
        Assert.True(storm.Faults.Count == 0, string.Join('\n', storm.Faults));
        // Without this, a monkey that never found the fight button would pass.
        Assert.True(Battles >= 2, $"Only {Battles} battles were fought.");
    }

    internal static void Visit(Storming storm) => storm.Stay("open Arena", minutes: 2, "fight", "revenge", "skip", "continue");

    static int Battles => Statistics.GetValue(MivvoStats.Count_ArenaTickets);
}
