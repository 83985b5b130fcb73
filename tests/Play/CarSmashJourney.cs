using Engine;
using Game;
using Game.CarSmash;
using Game.LiveEvents;
using static Rules.Enums;

namespace PlayTests;

public sealed class CarSmashJourney
{
    const string Player = "give Joe 10, XpLevel 60, Progress_Campaign 30, Gems 300";

    static CarSmashGame Model => CarSmashGame.Instance;
    static bool HasBadge => EventEntry.Listed().Single(entry => entry.Type == EventType.CarSmash).HasBadge;

    [Belongings]
    static IEnumerable<string> Car() =>
        UserData.Events.GetEventData(EventType.CarSmash) is { } record
            ? [$"car: {record.Collections.Count} {System.Text.Json.JsonSerializer.Serialize(Model.SmashData)}"]
            : [];

    static void SmashUntil(Journey game, Func<bool> done)
    {
        for (var taps = 0; taps < 200 && !done(); taps++)
            game.Play("tap yard", "wait 0.05");
        game.Play("wait 0.5");
    }

    [Fact]
    public void Two_cars_and_the_next()
    {
        using var game = new Journey();
        game.Play(Player, "week cars", "give EventHammers 15", "event CarSmash", "tap collect", "wait 0.5", "tap smash");
        SmashUntil(game, () => Model.SmashData.Progress >= 50);
        game.Play("tap gift", "tap smash");
        game.Restart();
        Assert.Contains(1, Model.SmashData.CollectedGifts);

        game.Play("event CarSmash");
        for (var car = 0; car < 2; car++)
        {
            SmashUntil(game, () => Model.SmashData.IsWrecked);
            var hammers = Inventory.EventHammers;
            game.Play("tap yard");
            Assert.Equal(hammers, Inventory.EventHammers);
            game.Play("tap claim gifts", "tap next", "wait 0.5", "key Escape", "wait 0.5"); // no pick: the keys stay alive
            game.Play("tap next", "wait 0.5", "tap offer#2", "wait 1");
        }
        Assert.True(HasBadge);
        game.Play("tap prize", "tap smash");
        game.Restart();
        Assert.Equal((1, 1, Model.Points), (Model.Claimed, Model.SmashData.RollCount, Statistics.GetValue(StatisticsType.EventCarSmash)));
        Assert.InRange(Model.Points, 2, 3);

        // The badge also shows in the second round of the milestones.
        Model.EventData.Collections = [.. Enumerable.Range(0, Model.Track.Count)];
        Model.SmashData.Index = (int)Model.Track.Needs(Model.Claimed) - 1;
        Assert.False(HasBadge);
        Model.SmashData.Index++;
        Assert.True(HasBadge);
    }

    [Fact]
    public void The_next_cars_wait_for_their_rolls()
    {
        using var game = new Journey();
        game.Play(
            Player,
            "week cars",
            "event CarSmash",
            "tap collect",
            "dent 100",
            "leave",
            "event CarSmash",
            "wait 1",
            "tap claim gifts",
            "wait 0.5"
        );
        game.Settle();
        var rolls = Model.SmashData.NextRollData;
        Model.SmashData.NextRollData = null;
        PlayFabController.CallFunction(new Rules.PingCall());
        game.Play("tap next");
        Assert.Null(Screens.Find<UI_EventsPopup_CarSmash_CarPicker>());
        Model.SmashData.NextRollData = rolls;
        game.Play("wait 0.5", "tap offer", "wait 1");
        Assert.Equal(1, Model.Points);
        game.Restart();
    }

    [Fact]
    public void A_critical_hit_has_a_blow_of_its_own_and_takes_no_second_tap_meanwhile()
    {
        using var game = new Journey();
        game.Play(Player, "week cars", "event CarSmash", "tap collect", "leave", "car None crit", "event CarSmash", "wait 1");
        var (hammers, animation) = (Inventory.EventHammers, Screens.Find<UI_EventsPopup_CarSmash>()!.Node.Find<UISpriteAnimation>()!);
        game.Play("tap smash", "wait 0.1");
        Assert.Equal("Geno_skill_", animation.namePrefix);
        game.Play("tap smash", "wait 1");
        Assert.Equal((hammers - 1, "Geno_idle_"), (Inventory.EventHammers, animation.namePrefix));
        game.Restart();
    }

    [Fact]
    public void A_crash_loses_no_hit_gift_car_or_drink()
    {
        using var game = new Journey();
        game.Play(Player, "week cars", "friends 4", "event CarSmash", "tap collect", "wait 0.5", "tap smash", "wait 0.4", "tap smash");
        game.Crash(Car);
        Assert.Equal(2, Model.SmashData.RollCount);

        game.Play("cut yes", "dent 100");
        Assert.True(Model.CollectGifts() && Model.PickCar(Model.SmashData.CarRolls[0]) && Model.ClaimMilestone());
        Assert.True(Model.ReceiveHammer(Model.Senders[0].PlayFabId!) && Model.Hit() is not null);
        var hammers = Inventory.EventHammers;
        game.World.Kill();
        game.Play("cut no");
        game.Start();
        Assert.Equal((1, 1, 1, hammers), (Model.Points, Model.Claimed, Model.SmashData.RollCount, Inventory.EventHammers));
        Assert.NotNull(Model.SmashData.NextRollData);
    }

    [Fact]
    public void Drinks_from_friends_and_then_from_the_packs()
    {
        using var game = new Journey();
        game.Play(Player, "week cars", "friends 12", "event CarSmash", "tap collect", "wait 0.5", "tap drinks", "wait 0.6");
        game.Play([.. Enumerable.Repeat("tap drink", 10), "expect no send/drink", "tap claim", "tap tab#2", "wait 0.6"]);
        game.Play([.. Enumerable.Repeat("tap drink", 10), "expect no drink"]);
        game.Restart();
        Assert.Equal((40 + 10 + 10, false), (Inventory.EventHammers, HasBadge));

        game.Play("give EventHammers -60", "event CarSmash", "tap smash", "wait 0.6", "tap yes", "wait 1");
        Assert.NotNull(Screens.Find<UI_EventsPopup_ValuePackage>());
        game.Play("tap offer/buy", "wait 0.5", "tap confirm", "wait 0.5", "tap pay", "wait 2");
        game.Restart();
        Assert.True(Inventory.EventHammers > 0);
    }
}
