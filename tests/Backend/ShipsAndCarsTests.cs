using Backend;
using BackendTests.Junk;
using Rules;
using static Rules.CarSmashData;
using static Rules.Enums;

namespace BackendTests;

public class ShipsAndCarsTests
{
    /// <summary>The event as it stands, or a new one.</summary>
    internal static GameEventData Begin(Player player, EventType type) =>
        player.Events.Find(type) is { } running && running.EndingWeekId == player.Week
            ? running
            : player.Events[type.ToString()] = new() { EventType = type, EndingWeekId = player.Week };

    internal static CarSmashData Car(Player player, int hp)
    {
        var car = Begin(player, EventType.CarSmash).Extra<CarSmashData>();
        (car.Hp, car.RewardRolls, car.CritRolls, car.CarRolls) = (hp, [3, 3, 3, 3], [2], [PerkTypes.GoldenCar, PerkTypes.Cans10]);
        car.NextRollData = new() { RewardRolls = [3, 3, 3, 3], CarRolls = [PerkTypes.Hp40] };
        return car;
    }

    [JunkExample(IsMove = true)]
    static BattleshipAttemptsCall Shots(Player player)
    {
        player.Grant(Currency.EventRockets, 5);
        return new([.. HiddenFleet.Of(player, Begin(player, EventType.Battleship))[0], BattleshipAttemptsCall.BOAT_ADD_ON]);
    }

    [JunkExample]
    static BattleshipAttemptsCall Wreck(Player player)
    {
        Begin(player, EventType.Battleship).Extra<BattleshipData>().Hits[0] = [0, 1];
        return new([BattleshipAttemptsCall.BOAT_ADD_ON]);
    }

    [JunkExample]
    static BattleshipMilestonesCall ShipMilestones(Player player)
    {
        Begin(player, EventType.Battleship).Collections.Add(0);
        return new(2);
    }

    [JunkExample(IsMove = true)]
    static CarSmashAttemptCall Hits(Player player)
    {
        Car(player, hp: 80);
        player.Grant(Currency.EventHammers, 5);
        return new(1, [0]);
    }

    [JunkExample]
    static CarSmashAttemptCall Gift(Player player)
    {
        Car(player, hp: 70).CollectedGifts = [];
        return new(0, [0]);
    }

    [JunkExample]
    static CarSmashPickCarCall Pick(Player player)
    {
        Car(player, hp: 0).CollectedGifts = [0, 1, 2, 3];
        return new((int)PerkTypes.GoldenCar);
    }

    [JunkExample]
    static CarSmashMilestonesCall CarMilestones(Player player)
    {
        Car(player, hp: 100).Index = 3;
        return new(2);
    }

    [Fact]
    public void No_two_cars_on_offer_are_alike()
    {
        using var client = new TestClient().Enter();
        client.Edit(static player =>
        {
            for (var week = 0; week < 100; week++)
                Assert.Equal(
                    3,
                    CarSmashFunctions.FirstCar(player)["CarRolls"]!.AsArray().Select(static car => $"{car}").Distinct().Count()
                );
        });
    }

    [Fact]
    public void Moves_that_the_screens_do_not_allow_are_refused()
    {
        using var client = EventTests.In(week => week % 4 == EventCalendar.Summons);
        client.Refused(new CarSmashDailyCall());
        client.Refused(new BattleshipAttemptsCall([0])); // no rocket
        client.Call(new BattleshipDailyCall());
        client.Call(new BattleshipAttemptsCall([0]));
        client.Edit(player => Car(player, hp: 30));
        client.Refused(new CarSmashAttemptCall(1)); // no hammer
        client.Edit(player => player.Grant(Currency.EventHammers, 30));
        ICall[] refused =
        [
            new BattleshipDailyCall(),
            new BattleshipAttemptsCall([0]),
            new BattleshipAttemptsCall([5, 5]),
            new BattleshipAttemptsCall([64]),
            new BattleshipAttemptsCall([-1]),
            new BattleshipAttemptsCall([1000]),
            new BattleshipMilestonesCall(1),
            new CarSmashAttemptCall(-1),
            new CarSmashAttemptCall(5), // the second hit is critical, so four wreck it
            new CarSmashAttemptCall(0, [2]),
            new CarSmashAttemptCall(0, [0, 0]),
            new CarSmashPickCarCall((int)PerkTypes.GoldenCar),
            new CarSmashMilestonesCall(1),
            new CarSmashFriendsMilestoneCall(),
            new CarSmashSendHammersCall(["stranger"]),
            new CarSmashReceiveHammersCall(["stranger"]),
        ];
        Assert.All(refused, call => client.Refused(call));
        Assert.Equal((29, 30), (client.Balance(Currency.EventRockets), client.Balance(Currency.EventHammers)));
    }

    [Fact]
    public void A_golden_car_pays_three_times_and_counts_twice()
    {
        using var client = EventTests.In(week => week % 4 == EventCalendar.PokerChips);
        client.Edit(player => Pick(player));
        client.Call(new CarSmashDailyCall());
        client.Refused(new CarSmashPickCarCall((int)PerkTypes.Hp40)); // not among the three
        client.Call(new CarSmashPickCarCall((int)PerkTypes.GoldenCar));
        var gems = client.Balance(Currency.Gems);
        client.Call(new CarSmashAttemptCall(20, [0, 1, 2, 3]));
        Assert.Equal(gems + 4 * 10 * 3, client.Balance(Currency.Gems));
        client.Call(new CarSmashPickCarCall((int)PerkTypes.Hp40));
        client.Call(new CarSmashAttemptCall(0, [0])); // it comes with 40% damage
        client.Refused(new CarSmashMilestonesCall(4));
        client.Call(new CarSmashMilestonesCall(3));
        client.Edit(player => Assert.Equal(3, player.Statistics[StatisticsType.EventCarSmash]));
    }

    [Fact]
    public void Ships_lie_straight_inside_the_bay_and_never_cross()
    {
        using var client = EventTests.In(week => week % 4 == EventCalendar.Summons);
        client.Edit(player =>
        {
            var record = player.RunningEvent(EventType.Battleship);
            for (; record.Collections.Count < 200; record.Collections.Add(0))
            {
                var layout = HiddenFleet.Of(player, record);
                Assert.Equal(17, layout.SelectMany(ship => ship).Where(tile => tile is >= 0 and < 64).Distinct().Count());
                Assert.All(
                    layout,
                    ship => Assert.True(ship.TrueForAll(t => t / 8 == ship[0] / 8) || ship.TrueForAll(t => t % 8 == ship[0] % 8))
                );
            }
        });
    }
}
