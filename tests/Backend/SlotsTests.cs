/*
 * Tests the slots event on two levels: the rules for boards, points and odds directly, and the
 * daily, set, spin and milestone calls through a TestClient whose clock can be moved. The methods
 * marked JunkExample instead build a call for a given player, after first preparing that player's
 * slots record. The event is on only in some weeks, so the test of the calls has to bring the
 * clock to a fitting week before it sends them.
 */
using Backend;
using BackendTests.Junk;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class SlotsTests
{
    [JunkExample]
    static SlotsSetsCall? Sets(Player player) =>
        InSlots<SlotsSetsCall>(player, new(), static slots => slots.FactionUpgrades = [3, 3, 3, 3, 3, 3]);

    [JunkExample]
    static SlotsMilestonesCall? Milestones(Player player) =>
        InSlots<SlotsMilestonesCall>(player, new(1), static slots => slots.Points = 200);

    /// <summary>
    /// Gives null when the record belongs to another week than the player's. Otherwise prepare
    /// changes the record before the call is handed back, so that the call finds points or upgrades
    /// to claim.
    /// </summary>
    static T? InSlots<T>(Player player, T call, Action<SlotsData> prepare)
        where T : class
    {
        var slots = player.Records.Get(SlotsData.Key);
        if (slots.WeekId != player.Week)
            return null;
        prepare(slots);
        return call;
    }

    /// <summary>
    /// A roll holds the first tile in its units digit, hence the Reverse: "003002001" becomes
    /// 100200300.
    /// </summary>
    [Theory]
    [InlineData("543210000", 1)]
    [InlineData("404040000", 2)]
    [InlineData("012003040", 4)] // the top row hides the falling diagonal
    [InlineData("003002001", 7)]
    [InlineData("002100130", 7)] // a diagonal and three pairs
    [InlineData("000001001", 9)] // more than the table has
    [InlineData("111111111", 9)]
    public void A_board_has_its_result(string tiles, int result) =>
        Assert.Equal(result, new SlotsBoard(tiles.Reverse().Aggregate(0, static (roll, tile) => roll * 10 + tile - '0')).Result);

    /// <summary>
    /// The spin lifts entry 1 from 2 stars to 3, but its points must still be reckoned with 2.
    /// </summary>
    [Fact]
    public void Points_go_by_the_stars_before_the_spin()
    {
        using var client = new TestClient().Enter();
        var slots = new SlotsData { FactionUpgrades = [0, 2] };
        var spin = slots.Spin(client.Tuning, 111111111);
        Assert.Equal((3 * SlotsRules.PointsOf(client.Tuning, 2, isTriple: true), 3), (slots.Points, slots.FactionUpgrades[1]));
        Assert.Equal([1], spin.StarUpgrades);
    }

    [Fact]
    public void The_odds_shown_are_the_odds_drawn()
    {
        using var client = new TestClient().Enter();
        var rolls = new List<int>();
        while (rolls.Count < 20_000)
            client.Edit(player => rolls.AddRange(player.Rolls.Take(MivvoRolls.SlotsSpins, 100)));
        foreach (var (result, odds) in SlotsRules.Odds.Index())
        {
            var expected = rolls.Count * odds / 10_000.0;
            // Odds count in ten-thousandths: odds of 100 let 200 of 20,000 rolls be expected, give
            // or take 5 * 14.1 + 3, about 74. The 3 leaves room where hardly any are expected.
            var room = 5 * Math.Sqrt(expected) + 3;
            Assert.InRange(rolls.Count(roll => new SlotsBoard(roll).Result == result), expected - room, expected + room);
        }
    }

    [Fact]
    public void Forged_calls_are_refused_and_each_slots_week_begins_anew()
    {
        using var client = new TestClient().Enter().Reach(Unlock.Events);
        GoTo(slots: false);
        Assert.Contains("not running", client.Refused(new SlotsDailyCall()));
        GoTo(slots: true);
        var before = client.Balance(Currency.SlotsTickets);
        client.Call(new SlotsDailyCall());
        var tickets = client.Balance(Currency.SlotsTickets);
        client.Call(new SlotsDailyCall());
        // Nothing is earned yet, so this call is accepted but must leave the tickets as they are.
        client.Call(new SlotsSetsCall());
        foreach (var forged in (ICall[])[new SlotsSpinsCall(-1), new SlotsSpinsCall(tickets + 1), new SlotsMilestonesCall(1)])
            client.Refused(forged);
        Assert.True(tickets > before && tickets == client.Balance(Currency.SlotsTickets));

        client.Call(new SlotsSpinsCall(20));
        Assert.NotEqual(0, (int)client.Record(UserDataType.SlotsData)["Points"]!);
        GoTo(slots: true);
        Assert.Equal(0, (int?)client.Record(UserDataType.SlotsData)["Points"] ?? 0);

        void GoTo(bool slots)
        {
            // At least one week passes even if the current one already fits, so the last GoTo
            // reaches a new slots week.
            do client.Clock.Advance(TimeSpan.FromDays(7));
            while (SlotsRules.IsOn(GameCalendar.Week(client.Clock.UtcNow)) != slots);
            client.Enter();
        }
    }
}
