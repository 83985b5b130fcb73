using Engine;
using Game;
using static Rules.Enums;

namespace PlayTests;

public sealed class CampaignJourney
{
    [Fact]
    public void The_first_level_is_won_on_the_way_that_a_new_player_takes()
    {
        using var game = new Journey();
        game.Play("give Smith 5, Sarah 5, Stone 5, Sasuke 5, Kasumi 5");
        game.Tap("battle", "campaign", "progress/battle", "fight", "fight");
        Time.Scale = 20;
        Assert.True(game.Host.RunUntil(static () => StateManager.ScreenState == ScreenState.Results, 300));
        Assert.True(UI_ResultsPopup.Instance is not null && BattleManager.BattleData!.IsVictorious);
        Assert.Equal(1, Statistics.CampaignLevel);
        game.Tap("continue");
        game.ToLobby();
        game.Restart();
    }
}
