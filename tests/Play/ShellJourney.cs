using Game;

namespace PlayTests;

public sealed class ShellJourney
{
    [Fact]
    public void The_first_start_makes_an_account_and_the_second_goes_on_with_it()
    {
        using var game = new Journey();
        var player = PlayFabLogin.PlayFabID;
        Assert.Equal(30, Inventory.Tickets);
        game.Restart();
        Assert.Equal(player, PlayFabLogin.PlayFabID);
    }
}
