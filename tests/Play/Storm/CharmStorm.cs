/*
 * Lets the random player loose on charms and boosts after a scripted start from one of three
 * windows. The steps of Given and the way in run one by one, and faults are judged at the end.
 */
namespace PlayTests.Storm;

public sealed class CharmStorm
{
    const string Fighter = "open Heroes; wait 1; tap cards/card; wait 1; ";

    /// <summary>
    /// The order counts: the first line gives the charms and spins that the later ones use.
    /// </summary>
    static readonly string[] Given =
    [
        "give XpLevel 60, Progress_Campaign 700, CharmSpins 60, Mutagens 3000, SuperMutagens 20; charmed 8 60; boosted 7 7 7 7",
        "open Charms; wait 1; tap claim gift; wait 1; tap change; wait 1; tap confirm; wait 1",
        "tap bubble 7; wait 1; tap option; wait 1; tap bubble 8; wait 1; tap option#2; wait 1; key escape; wait 1",
    ];

    [Theory]
    [InlineData("open Charms")]
    [InlineData(Fighter + "tap hard boosts/hard boost")]
    [InlineData(Fighter + "tap what/tabs/tab#5; wait 1; tap gear/charm")]
    public void The_monkey_plays_with_charms_and_boosts_and_breaks_nothing(string wayIn)
    {
        using var storm = new Storming(seed: 7, isRich: true);
        // The way in comes last, so the storm begins there.
        foreach (var line in Given.Append(wayIn).SelectMany(static lines => lines.Split("; ")))
            storm.Try(line);
        storm.Stay("open Charms", minutes: 3, "spin", "roll", "confirm", "level up", "upgrade", "claim", "skip", "continue");
        Assert.True(storm.Faults.Count == 0, string.Join('\n', storm.Faults));
    }
}
