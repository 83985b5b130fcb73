/*
 * Plays the sewers with script commands and checks where a battle leads, how often a faction's
 * sewer can be won in a day, and which ledger records a milestone. Each test has its own Journey,
 * gives itself levels and heroes, plays, and restarts the game at the end. Fight expects the team
 * screen; it starts the battle, lets Watch hurry to the results and clears whatever follows them.
 */
using Engine;
using Game;
using Game.Progression;
using Game.Sewers;
using static Rules.Enums;

namespace PlayTests;

public sealed class SewerJourney
{
    /// <summary>From the team screen through the battle to wherever its results lead.</summary>
    internal static void Fight(Journey game)
    {
        game.Play("wait 1", "tap fight");
        Watch(game);
        game.Tap("continue");
        CampaignJourney.ClearTheWay(game);
    }

    /// <summary>Hurries through the battle to its results.</summary>
    internal static void Watch(Journey game)
    {
        Assert.True(
            game.Host.RunUntil(
                static () =>
                {
                    // Set again at each check, so a speed that the game sets during the battle
                    // does not last.
                    Time.Scale = 25;
                    return StateManager.ScreenState == ScreenState.Results;
                },
                400
            ),
            "The battle does not end."
        );
        // The scale is static and would otherwise speed up the steps that follow.
        Time.Scale = 1;
    }

    [Fact]
    public void A_win_leads_to_the_next_floor_and_a_loss_back_to_the_team()
    {
        using var game = new Journey();
        game.Play(
            "give XpLevel 60, Progress_Campaign 30, Smith 40, Sarah 40, Stone 40, Sasuke 40, Kasumi 40, Mohawk 40",
            "open Sewer",
            "tap enter",
            "tap fight"
        );
        // The "tap fight" before this only opens the team; Fight taps the one that begins the
        // battle.
        Fight(game);
        game.Play("expect floor number = Floor 2");
        game.Restart();

        game.Play("give Progress_Sewer 900", "open Sewer", "listen", "tap sewer 0", "wait 1", "tap enter", "tap fight");
        Fight(game);
        // Floor 900 is meant to be lost: the level stays at 900 and the team screen is back.
        Assert.Equal((ScreenState.Team, 900), (StateManager.ScreenState, Statistics.SewerLevel_Main));
        game.Restart();
    }

    [Fact]
    public void A_factions_sewer_closes_after_five_wins_until_midnight()
    {
        using var game = new Journey();
        var red = HeroDB.GetAllHeroDataRaw().Where(static hero => hero._type == ColorType.Red).Take(6);
        game.Play(
            "give XpLevel 60, Progress_Campaign 30, Progress_Sewer 100, "
                + string.Join(", ", red.Select(static hero => $"{(HeroName)hero._index} 200 14"))
        );
        game.Play("open Sewer", "listen", "tap enter");
        // A win leads to the next floor's popup, so each round begins there with "fight".
        for (var win = 0; win < 5; win++)
        {
            game.Tap("fight");
            Fight(game);
        }
        game.Tap("enter");
        // After five wins "enter" must no longer open the floor popup.
        Assert.Null(Screens.Find<UI_SewerPopup_Floor>());
        Assert.Equal(5, LevelData.SewerData.GetSewerLevel(ColorType.Red));
        game.Restart();

        game.Play("day +1", "restart");
        Assert.Equal(5, LevelManager.GetSewerData(ColorType.Red).DailyLimit);
    }

    /// <summary>The main sewer, one of a faction, and the purple one, which begins further down.</summary>
    [Theory]
    [InlineData(0, CollectionType.SewerAchievement)]
    [InlineData(2, CollectionType.SewerAchievement_Green)]
    [InlineData(5, CollectionType.SewerAchievement_Purple)]
    public void The_milestones_of_a_sewer_are_its_own(int sewer, CollectionType ledger)
    {
        using var game = new Journey();
        game.Play("give XpLevel 60, Unlocks 65535, Progress_Sewer 472, Progress_Sewer_Green 20, Progress_Sewer_Purple 20");
        game.Play("open Sewer", "listen", "wait 1", "listen", $"tap sewer {sewer}", "wait 1", "tap milestones", "wait 0.5");
        game.Play("tap claim", "wait 0.4", "tap claim", "wait 0.4");
        // Two claims take the milestones with index 0 and 1, in that order.
        Assert.Equal([0, 1], UserData.CollectionData.Collections[ledger]);
        // No other sewer's ledger may have received an entry.
        Assert.Single(UserData.CollectionData.Collections);
        game.Restart();
    }
}
