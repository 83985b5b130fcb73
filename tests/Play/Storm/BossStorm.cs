/*
 * Prepares a guild member with keys and bosses, then sends the random player hunting until a boss
 * falls.
 */
namespace PlayTests.Storm;

public sealed class BossStorm
{
    [Fact]
    public void The_monkey_hunts_bosses_and_breaks_nothing()
    {
        using var storm = new Storming(seed: 3, isRich: true);
        foreach (
            var command in (string[])
                ["give XpLevel 60, GuildSoloKey 50, GuildKey 20", "guild member", "guildweek boss", "hunter 0", "leviathan 5"]
        )
            storm.Try(command);
        // Three visits at least and ten at most; after the third, the first kill ends the loop.
        for (var visit = 0; visit < 10 && (visit < 3 || Kills == 0); visit++)
            storm.Stay("open Guild", minutes: 2, "tab", "BossHunt", "boss card", "attack", "fight", "skip", "continue");
        Assert.True(storm.Faults.Count == 0, string.Join('\n', storm.Faults));
        // A hunt without a kill would leave the rewards untested, so it fails.
        Assert.True(Kills > 0, "No oni was defeated.");
    }

    static int Kills => Game.Statistics.GetValue(Rules.Enums.MivvoStats.Guild_SoloDefeat);
}
