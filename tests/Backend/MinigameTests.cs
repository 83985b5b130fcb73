/*
 * Plays the casino's claw machine and the tavern through the backend and compares the outcome with
 * what the shared rules predict from the player's stored rolls; the last test walks through a year
 * of events. The predictions must be made before the call, because the call changes the wallet,
 * the board and the rolls. The client works out its prizes from the same rolls, so any difference
 * would show the player a wrong prize.
 */
using System.Text.Json.Nodes;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class MinigameTests
{
    [Fact]
    public void The_claw_machine_pays_what_the_client_saw()
    {
        using var client = new TestClient().Enter().Reach(Unlock.Casino);
        client.Edit(player => player.Grant(Currency.PokerChips, 30));
        // Taken after the chips are granted, so that their cost can be subtracted below; the
        // prizes are added to this copy one by one.
        var wallet = client.Load()["currencies"]!.AsObject().ToDictionary(entry => entry.Key, entry => (int)entry.Value!);
        // The rolls are used in their stored order, however the attempts are grouped: 10 + 1 + 19
        // makes the 30 rolls and the 30 chips.
        foreach (var roll in client.Rolls(MivvoRolls.CasinoSpin).Take(30))
        {
            var (currency, amount, _) = CasinoRules.GetPrize(client.Tuning, roll, 6);
            wallet[CurrencyCodes.CodeOf((Currency)currency!)] += amount;
        }
        wallet[CurrencyCodes.CodeOf(Currency.PokerChips)] -= 30;
        client.Call("CASINO_LOOT", new() { ["attemptList"] = new JsonArray(10, 1, 19) });
        var balances = client.Load()["currencies"]!.AsObject();
        Assert.All(wallet, entry => Assert.Equal(entry.Value, (int)balances[entry.Key]!));
        // Neither more attempts than there are chips nor a negative number may pass; subtracting a
        // negative price would add chips.
        client.Refused("CASINO_LOOT", new() { ["attemptList"] = new JsonArray(1000) });
        client.Refused("CASINO_LOOT", new() { ["attemptList"] = new JsonArray(-5) });
    }

    [Fact]
    public void The_tavern_deals_weak_slots_anew_and_pays_each_once_a_day()
    {
        using var client = new TestClient().Enter().Reach(Unlock.Tavern);
        client.Edit(player => player.Grant(Currency.TavernRolls, 20));
        var board = Board();
        Assert.Equal(client.Tuning.GetCount(TuningStats.Tavern_XpUnlocks), board.Count);
        // The board holds a roll for every slot, also for those that open at a higher level, so
        // the last one exists but cannot be claimed yet.
        Assert.Contains("not open", client.Refused("TAVERN_ACTION", Actions(board.Count - 1)));

        // The rules name the weak slots, and each takes the next stored roll in turn. All other
        // slots must stay as they are.
        var expected = board.ToList();
        var rerolled = TavernRules
            .GetRerolled(client.Tuning, board, [0], XpUnlockRules.GetUnlocksAtLevel(client.Tuning, XpUnlockRules.XpUnlockType.Tavern))
            .ToList();
        foreach (var (slot, roll) in rerolled.Zip(client.Rolls(MivvoRolls.Tavern)))
            expected[slot] = roll;
        // Claims slot 0 and then, with -1, deals the weak slots anew, at one tavern roll for each
        // slot dealt.
        client.Call("TAVERN_ACTION", Actions(0, -1));
        Assert.Equal(expected, Board());
        Assert.Equal(20 - rerolled.Count, client.Balance(Currency.TavernRolls));

        var wallet = client.Load()["currencies"]!.ToJsonString();
        client.Call("TAVERN_ACTION", Actions(0)); // arrives twice
        Assert.Equal(wallet, client.Load()["currencies"]!.ToJsonString());
        // A day later the same claim pays again, which shows that the claim above was stopped by
        // the day and not by the slot.
        client.Clock.Advance(TimeSpan.FromDays(1));
        client.Restart();
        client.Call("TAVERN_ACTION", Actions(0));
        Assert.NotEqual(wallet, client.Load()["currencies"]!.ToJsonString());

        List<int> Board() => [.. client.Record(UserDataType.TavernData_v2).AsArray().Select(slot => (int)slot!)];
        static JsonObject Actions(params int[] actions) =>
            new() { ["attemptList"] = new JsonArray([.. actions.Select(action => (JsonNode)action)]) };
    }

    /// <summary>A missing or overdue record closes its event's screen, or throws the player out of it.</summary>
    [Fact]
    public void Every_week_of_a_year_has_its_events()
    {
        using var client = new TestClient().Enter();
        var seen = new HashSet<string>();
        for (var week = 0; week < 52; week++)
        {
            var events = client.Record(UserDataType.EventsData).AsObject();
            var now = GameCalendar.Week(client.Clock.UtcNow);
            // An event may end this week or later, but none may be left over from a week that has
            // passed.
            Assert.All(events, entry => Assert.True((int)entry.Value!["EndingWeekId"]! >= now, entry.Key));
            // First throws if no monthly event ends in this week, so each week must have one. Its
            // name has to agree with the calendar's type of the week.
            var monthly = events.First(entry => entry.Key.StartsWith("Monthly") && (int)entry.Value!["EndingWeekId"]! == now).Key;
            Assert.Equal(
                EventCalendar.GetWeekType(now),
                monthly switch
                {
                    "MonthlyOrbs" => WeekType.MonopolyOrbs,
                    "MonthlySummons" => WeekType.BattleshipScrolls,
                    "MonthlyPokerChips" => WeekType.CarSmashPokerChips,
                    _ => WeekType.SlotsMisc,
                }
            );
            seen.UnionWith(events.Select(entry => entry.Key));
            // Records are renewed only when the player enters, so the clock moves first.
            client.Clock.Advance(TimeSpan.FromDays(7));
            client.Enter();
        }
        // These events do not run every week, so their names are gathered over the whole year. The
        // first set must be contained in the second, which may hold more.
        Assert.Superset(
            new HashSet<string>
            {
                "Monopoly",
                "Battleship",
                "CarSmash",
                "NewCurrencyDailies",
                "CapsuleWeek",
                "HolidayWeek",
                "BiWeeklyCard",
            },
            seen
        );
    }
}
