/*
 * Levels a hero up through the screens and checks that the team's calculated power has risen and
 * that the statistic holds the same number.
 */
using Game;
using static Rules.Enums;

namespace PlayTests;

public sealed class LobbyPowerTests
{
    [Fact]
    public void The_power_in_the_lobby_grows_with_the_fighters()
    {
        using var game = new Journey();
        game.Play("give Joe 1, Ash 1, Gold 50000, Progress_Campaign 3", "fight Campaign", "wait 3");
        game.Restart();
        // Read after the fight and a restart, so that the level-ups alone account for the growth.
        var before = Statistics.GetValue(StatisticsType.AttackTeamPower);
        game.Play("open Heroes", "wait 1", "tap cards/card", "wait 1", "tap level up", "wait 0.5", "tap level up", "leave", "wait 3");
        var power = UserData.TeamData.GetTeam("0")!.CalculatedTeamPower;
        Assert.True(power > before);
        Assert.Equal(power, Statistics.GetValue(StatisticsType.AttackTeamPower));
        game.Restart();
    }
}
