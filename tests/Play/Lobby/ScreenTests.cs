/*
 * Tests how screens open, close and survive what interrupts them, such as midnight, an overlay, a
 * failed summon or the loss of the screen itself. Most tests bring a Journey to a screen by
 * script, disturb it, and then check the screen state, the prompt or the way back to the lobby.
 * One test runs no game and compares the layouts with the gallery samples instead. The last two
 * cover values that change by the clock or on the server.
 */
using Engine;
using Game;
using Game.Lobby;
using static Rules.Enums;

namespace PlayTests;

public sealed class ScreenTests
{
    [Fact]
    public void Every_screen_has_a_sample()
    {
        // Fills Layouts.Paths and has to come before the query that reads it.
        Layouts.Scan(typeof(Screens).Assembly);
        var screens =
            from path in Layouts.Paths
            let type = Layouts.ComponentOf(path)
            where type is not null && (type.IsAssignableTo(typeof(PopupHelper)) || path.StartsWith("Popups/", StringComparison.Ordinal))
            where type.Assembly == typeof(Screens).Assembly
            select type;
        // Except works on sets, so a type with several layouts is named once.
        var missing = screens.Except(Samples.Tour().Select(static stop => stop.Sample.Screen)).Select(static type => type!.Name).ToList();
        Assert.True(missing.Count == 0, $"No [Sample<…>] in a *Samples.cs file for: {string.Join(", ", missing)}");
    }

    [Fact]
    public void A_screen_that_is_switched_off_while_it_opens_keeps_its_way_back()
    {
        using var game = new Journey();
        StateManager.GoTo(ScreenState.Inventory);
        var screen = Screens.Top!;
        // One step begins the opening, so the screen is switched off halfway through it.
        game.Host.Step();
        screen.Active = false;
        game.Play("wait 1");
        screen.Active = true;
        game.Play("wait 1", "tap back");
        game.ToLobby(seconds: 2);
    }

    /// <summary>Each question offers the way to another screen. Whether that one opens or not, the way back must work.</summary>
    [Theory]
    [InlineData("give SummonScrolls -5")]
    [InlineData("rooms 1; give Gems 9000")]
    public void Yes_to_a_summon_that_cannot_be_made_never_locks_the_game(string lack)
    {
        using var game = new Journey();
        // Splitting at the bare semicolon leaves a blank in front of the steps, which the script
        // language has to accept.
        game.Play([.. $"give Joe 10, Ash 10, Progress_Campaign 30; {lack}; open Recruit; wait 1; tap x5; tap yes; wait 2".Split(';')]);
        Assert.NotNull(Screens.Top);
        // Ends once the lobby is alone, since a further press would bring up the question about
        // quitting.
        for (var i = 0; i < 4 && !AndroidBackButton.IsAloneInLobby; i++)
            game.Play("key Escape", "wait 0.6");
        Assert.True(AndroidBackButton.IsAloneInLobby);
    }

    /// <summary>
    /// The last row leaves a finished fight by its own button instead of the back key.
    /// </summary>
    [Theory]
    [InlineData("open Recruit")]
    [InlineData("open Inventory")]
    [InlineData("open Settings")]
    [InlineData("open CampaignZone")]
    [InlineData("open Heroes")]
    [InlineData("open Heroes; tap cards/card")]
    [InlineData("open CampaignZone; tap progress/battle; tap fight")]
    [InlineData("tap stall key")]
    [InlineData("roster 6; fight Campaign; until continue; wait 2", "tap continue")]
    public void After_midnight_a_screen_stays_under_the_question_about_the_new_day(string way, string back = "key Escape")
    {
        using var game = new Journey();
        game.Play([.. $"give Joe 10, XpLevel 60, Progress_Campaign 3; stalls 1 1 1; {way}; wait 1".Split(';')]);
        // Kept from before midnight, to tell the same screen from a new one of the same kind.
        var (screen, state) = (Screens.Top!, StateManager.ScreenState);
        game.Play("day +1", back, "wait 0.5");
        Assert.Equal((false, state, true), (screen.Destroyed, StateManager.ScreenState, Prompt.Instance is not null));
    }

    [Fact]
    public void A_state_that_has_lost_its_screen_is_reported_and_ends_in_the_lobby()
    {
        using var game = new Journey();
        // The report is expected here, so it is allowed before the screen is destroyed.
        game.Play("allow has no screen", "open Inventory");
        Screens.Top!.Destroy();
        game.ToLobby(2);
    }

    [Theory]
    [InlineData("Market")]
    [InlineData(null)]
    public void The_back_key_does_not_act_through_an_overlay(string? announcement)
    {
        using var game = new Journey();
        game.Play("give Joe 10", "open Heroes", "wait 1");
        // Null stands for the level-up screen, which is opened by a call instead of an
        // announcement.
        if (announcement is null)
            UI_MainScreen.OpenLevelUpScreen(isVip: false);
        else
            game.Play("announce " + announcement);
        game.Play("wait 1", "key Escape", "wait 0.5");
        // Still Heroes, and still two entries for the back key: the press has not closed the
        // screen beneath the overlay.
        Assert.Equal((ScreenState.Heroes, 2), (StateManager.ScreenState, AndroidBackButton.PopupCount));
    }

    [Fact]
    public void The_back_key_ends_the_first_steps_without_asking_to_quit()
    {
        using var game = new Journey(start: false);
        // Has to be set before the start, which is why the Journey is created without one.
        game.World.IsGuided = true;
        game.Start();
        game.Play("wait 3", "listen", "until ring", "key Escape", "wait 0.5", "expect no ring");
        Assert.Null(Prompt.Instance);
    }

    [Fact]
    public void Pizzas_come_back_by_themselves_and_both_sides_agree_how_many()
    {
        using var game = new Journey();
        game.Play("give Tickets -20");
        Assert.Equal(10, Inventory.Tickets);
        game.World.Clock.Advance(TimeSpan.FromMinutes(35));
        game.Host.Run(3);
        // 35 minutes bring 3 and the next 10 bring 1 more, which fits one pizza every ten minutes.
        Assert.Equal(13, Inventory.Tickets);
        game.World.Clock.Advance(TimeSpan.FromMinutes(10));
        game.Host.Run(3);
        Assert.Equal(14, Inventory.Tickets);
        game.Restart();
        game.World.Clock.Advance(TimeSpan.FromHours(3));
        game.Host.Run(3);
        // Three hours at that pace would bring 18 and make 32, but the stock stops at 30.
        Assert.Equal(30, Inventory.Tickets);
        game.Restart();
    }

    [Fact]
    public void A_record_that_others_have_changed_can_be_asked_for_anew()
    {
        using var game = new Journey();
        // Written straight into the server's record, so the game still holds its old value until
        // it fetches.
        game.World.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            static player => player.Records.Set(UserDataType.Materials, new System.Text.Json.Nodes.JsonObject { ["3"] = 5 })
        );
        var done = false;
        UserData.FetchUserData([UserDataType.Materials], () => done = true);
        // The answer arrives through the callback while the host runs, so the test has to keep it
        // running, for 2 seconds at most.
        Assert.True(game.Host.RunUntil(() => done, 2));
        Assert.Equal(5, UserData.GetMaterial(MaterialType.Hammer));
    }
}
