namespace BackendTests.Junk;

/// <summary>Covers every server function by itself, the next one too. For a long run: "junk 200000 1" as the program's arguments.</summary>
public class JunkTests
{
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
            Assert.True(!forger.IdleExamples.Any(), string.Join('\n', forger.IdleExamples));
    }
}
