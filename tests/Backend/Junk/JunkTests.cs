namespace BackendTests.Junk;

/// <summary>Covers every server function by itself, the next one too. For a long run: "junk 200000 1" as the program's arguments.</summary>
public class JunkTests
{
    /// <summary>These pay only in a guild and in certain weeks: they prove that the test gets there.</summary>
    static readonly string[] seasonal =
    [
        "SoloBoss.Attack",
        "SoloBoss.Auto",
        "BossHunt.Attack",
        "BossHunt.Collect",
        "BossHunt.Respawn",
        "BossRewardFunctions.Buy",
    ];

    [Theory]
    [InlineData(Standing.New)]
    [InlineData(Standing.Penniless)]
    [InlineData(Standing.Rich)]
    [InlineData(Standing.NearOverflow)]
    public void Junk_breaks_no_function_and_gains_nothing(Standing standing)
    {
        using var forger = new Forger(seed: 5);
        // The walk takes longer than the rest, so the other standings take it only in the long run.
        forger.AttackAll(standing, callsEach: 50, walksWeeks: standing == Standing.Rich);
        Assert.True(forger.Faults.Count == 0, string.Join('\n', forger.Faults));
        if (standing == Standing.Rich)
            Assert.Empty(seasonal.Except(forger.Reached));
    }
}
