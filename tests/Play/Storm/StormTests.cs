/*
 * Runs two kinds of short trial: a Killer, which kills the game and compares what the player finds
 * afterwards, and a Storming, which plays on without a kill. Each test builds its own with a fixed
 * seed, runs its rounds and only then reads the collected faults, joined into the assertion's
 * message. One test also plants a difference in the wallet, to prove that the comparison notices
 * it.
 */
using static Rules.Enums;

namespace PlayTests.Storm;

/// <summary>Short ones of what Program runs for as long as one likes.</summary>
public sealed class StormTests
{
    [Fact]
    public void Whenever_the_game_is_killed_the_player_finds_all_that_they_had()
    {
        using var killer = new Killer(new SummonSamples(), seed: 7);
        for (var round = 0; round < 4; round++)
            killer.Round();
        Assert.True(killer.Faults.Count == 0, string.Join('\n', killer.Faults));
    }

    /// <summary>The new week draws other fighters, ends the event and closes its shop. Nothing of that may touch what the player did before.</summary>
    [Theory, InlineData("Summon", 3), InlineData("DiceBoard", 1), InlineData("Bingo", 1)]
    public void A_saved_call_does_the_same_when_the_next_start_is_a_week_later(string feature, int kills)
    {
        // Single throws when the name yields no sample or several, so a renamed feature fails
        // here.
        using var killer = new Killer(Samples.Named(feature).Single(), seed: 1) { IsLate = true };
        for (var round = 0; round < kills; round++)
            killer.Round();
        Assert.True(killer.Faults.Count == 0, string.Join('\n', killer.Faults));
    }

    const string Storybook = "open Fantasy; wait 1; tap fight; wait 1; tap auto; wait 1; tap yes; wait 1; tap fight",
        AutoBoss = "open Guild; tap tab#3; tap BossHunt; wait 1; tap auto battle; wait 1; tap yes";

    /// <param name="planted">So much of the battle's price is given or taken after the kill, which has to be noticed.</param>
    [Theory]
    [InlineData("Fantasy", Storybook, Moment.BeforeBackend, Currency.FantasyTickets, 0)]
    [InlineData("Fantasy", Storybook, Moment.AfterBackend, Currency.FantasyTickets, 0)]
    [InlineData("Fantasy", Storybook, Moment.AfterBackend, Currency.FantasyTickets, 1)]
    [InlineData("BossAuto", AutoBoss, Moment.AfterBackend, Currency.GuildSoloKey, 0)]
    [InlineData("BossAuto", AutoBoss, Moment.AfterBackend, Currency.GuildSoloKey, -1)]
    public void A_kill_in_a_battle_is_compared_exactly(string feature, string way, Moment when, Currency price, int planted)
    {
        // Counts only moments that do not match, since || stops at a match. The 2001st of them
        // ends the wait, so a script that never brings the battle's request cannot play on for
        // ever.
        var moments = 0;
        using var killer = new Killer(Samples.Named(feature).Single(), seed: 1)
        {
            Way = way,
            Aim = (moment, request) => moment == when && request.Contains("BATTLE") || ++moments > 2000,
            Tamper = planted == 0 ? null : player => player.Wallet.Add(price, planted),
        };
        killer.Round();
        // Without this, a round that was ended by the limit outside a battle could pass with no
        // faults.
        Assert.Equal(1, killer.Counts["in a battle"]);
        if (planted == 0)
            Assert.True(killer.Faults.Count == 0, string.Join('\n', killer.Faults));
        else
            Assert.Contains("instead of", Assert.Single(killer.Faults));
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Senseless_play_through_the_days_breaks_nothing(bool isRich)
    {
        // One storm serves all three days, so each goes on from the one before.
        using var storm = new Storming(seed: 7, isRich);
        for (var day = 0; day < 3; day++)
            storm.Hour(minutes: 3);
        Assert.True(storm.Faults.Count == 0, string.Join('\n', storm.Faults));
    }
}
