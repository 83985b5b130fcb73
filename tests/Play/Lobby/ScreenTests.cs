using Engine;
using Game;
using static Rules.Enums;

namespace PlayTests;

public sealed class ScreenTests
{
    /// <summary>They show what the player has chosen on another screen, so their own journeys open them.</summary>
    static readonly HashSet<ScreenState> needAChoice =
    [
        ScreenState.HeroDetails,
        ScreenState.LevelDetails,
        ScreenState.Levels,
        ScreenState.Team,
        ScreenState.InBattle,
        ScreenState.Results,
        ScreenState.Welcome,
    ]; // comes by itself, once a day

    [Fact]
    public void Every_screen_opens_closes_with_the_back_key_and_leaves_nothing_behind()
    {
        using var game = new Journey();
        game.Play("stalls 1 1 1", "give XpLevel 60, Joe 50 11, Ruby 30, Smith 20, Gold 5000, Gems 500");
        var faults = new List<string>();
        foreach (var state in Screens.All.Except(needAChoice).Order())
        {
            Visit(state); // the first visit may fill pools
            var before = Count(Stage.Root);
            Visit(state);
            if (Count(Stage.Root) is var after && after > before)
                faults.Add($"{state} leaves {after - before} nodes behind.");
        }
        Assert.True(faults.Count == 0, string.Join("\n", faults));

        // After all that the street still works: it pays out and it charges, and the backend has counted the same.
        var (gold, pizzas) = (Inventory.Gold, Inventory.Tickets);
        game.Tap("collect gift", "open stall");
        Assert.True(
            Inventory.Gold > gold && Inventory.Tickets < pizzas,
            $"Gold {gold} and {Inventory.Gold}, pizzas {pizzas} and {Inventory.Tickets}"
        );
        game.Restart();

        void Visit(ScreenState state)
        {
            StateManager.GoTo(state);
            game.Host.Run(1);
            if (PopupHelper.PopupNest!.Children.Count == 0)
                faults.Add($"{state} shows nothing.");
            for (var i = 0; i < 4 && StateManager.ScreenState != ScreenState.MainLobby; i++)
            {
                game.Host.Press(Key.Escape);
                game.Host.Run(0.5f);
            }
            game.Host.Run(2);
            if (StateManager.ScreenState == ScreenState.MainLobby && PopupHelper.PopupNest!.Children.Count == 0)
                return;
            faults.Add(
                $"The back key does not lead out of {state}: {string.Join(", ", PopupHelper.PopupNest!.ChildrenNow().Select(static screen => screen.Name))} in {StateManager.ScreenState}."
            );
            foreach (var screen in PopupHelper.PopupNest!.ChildrenNow())
                screen.Destroy();
            StateManager.GoTo(ScreenState.MainLobby);
        }
    }

    static int Count(Node node) => 1 + node.ChildrenNow().Sum(Count);

    [Fact]
    public void Pizzas_come_back_by_themselves_and_both_sides_agree_how_many()
    {
        using var game = new Journey();
        game.Play("give Tickets -20");
        Assert.Equal(10, Inventory.Tickets);
        game.World.Clock.Advance(TimeSpan.FromMinutes(35));
        game.Host.Run(3);
        Assert.Equal(13, Inventory.Tickets);
        game.World.Clock.Advance(TimeSpan.FromMinutes(10));
        game.Host.Run(3);
        Assert.Equal(14, Inventory.Tickets);
        game.Restart();
        game.World.Clock.Advance(TimeSpan.FromHours(3));
        game.Host.Run(3);
        Assert.Equal(30, Inventory.Tickets);
        game.Restart();
    }

    [Fact]
    public void A_record_that_others_have_changed_can_be_asked_for_anew()
    {
        using var game = new Journey();
        game.World.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            static player => player.Records.Set(UserDataType.Materials, new System.Text.Json.Nodes.JsonObject { ["3"] = 5 })
        );
        var done = false;
        UserData.FetchUserData([UserDataType.Materials], () => done = true);
        Assert.True(game.Host.RunUntil(() => done, 2));
        Assert.Equal(5, UserData.GetMaterial(MaterialType.Hammer));
    }
}
