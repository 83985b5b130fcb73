using Game;
using Game.Progression;
using Game.Stall;
using Game.Teams;
using static Rules.Enums;

namespace PlayTests;

public sealed class CampaignJourney
{
    const string Team = "give Smith 5, Sarah 5, Stone 5, Sasuke 5, Kasumi 5, Mohawk 5";

    /// <summary>From the map through a whole battle and back to wherever the results lead.</summary>
    internal static void Fight(Journey game)
    {
        if (StateManager.ScreenState == ScreenState.MainLobby)
            game.Tap("battle", "campaign");
        if (StateManager.ScreenState == ScreenState.CampaignZone)
            game.Tap("progress/battle");
        game.Tap("fight", "fight");
        if (Statistics.CampaignLevel == 0)
            game.Play("until UnlockPopup", "listen"); // the first fight is explained
        SewerJourney.Watch(game);
        game.Tap("continue");
        ClearTheWay(game);
    }

    /// <summary>Takes new levels and listens to what there is to say.</summary>
    internal static void ClearTheWay(Journey game)
    {
        for (game.Host.Run(2); ; game.Host.Run(2))
            if (UI_XpLevelUpPopup.Instance is not null)
                game.Tap("collect level");
            else if (UI_UnlockPopup.IsOn)
                game.Play("listen");
            else if (Script.Widgets.TryFind("tap to open") is not null)
                game.Host.TapAt(default); // a new stall
            else
                return;
    }

    [Fact]
    public void Thirty_levels_with_all_that_they_bring_and_a_restart_between()
    {
        using var game = new Journey();
        game.Play(Team.Replace(" 5", " 25"));
        for (var level = 0; level < 30; level++)
        {
            Assert.Equal(level, Statistics.CampaignLevel);
            Fight(game);
            if (level is 4 or 12)
            {
                game.Restart();
                Assert.Equal(level + 1, Statistics.CampaignLevel);
            }
        }
        // The first win and the bosses of two chapters have opened a stall each.
        Assert.Equal(3, StoreManager.StoresData.Values.Count(static stall => stall.Stars >= 0));
        Assert.True(Statistics.XpLevel > 2);
        game.Restart();

        // Spent pizzas come back with time, up to the limit and no further.
        game.Play($"give Tickets {5 - Inventory.Tickets}");
        Assert.Equal(5, Inventory.Tickets);
        game.World.Clock.Advance(TimeSpan.FromMinutes(CloudStats.GetValue(CloudStats.StatType.TicketCollectionTime) + 1));
        game.Host.Run(2);
        Assert.Equal(5 + CloudStats.GetValue(CloudStats.StatType.TicketPerRefill), Inventory.Tickets);
        game.Restart();
        game.Play($"give Tickets {UserData.GetTicketMax() - 1 - Inventory.Tickets}");
        game.World.Clock.Advance(TimeSpan.FromMinutes(3 * CloudStats.GetValue(CloudStats.StatType.TicketCollectionTime) + 1));
        game.Host.Run(2);
        Assert.Equal(UserData.GetTicketMax(), Inventory.Tickets);
        game.Restart();
    }

    [Fact]
    public void A_lost_fight_pays_nothing_and_leads_back_to_the_team()
    {
        using var game = new Journey();
        game.Play("give Smith 1, Progress_Campaign 60");
        var (gold, xp) = (Inventory.GetCurrency(Currency.Gold), Inventory.XP);
        Fight(game);
        Assert.Equal((60, ScreenState.Team), (Statistics.CampaignLevel, StateManager.ScreenState));
        Assert.NotNull(UI_TeamPopup.Instance);
        game.Tap("back");
        Assert.Equal(ScreenState.LevelDetails, StateManager.ScreenState);
        Assert.Equal((gold, xp), (Inventory.GetCurrency(Currency.Gold), Inventory.XP));
        game.Restart();
    }
}
