using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>The live events that run for a player: each remembers the counter it started with and what was claimed of it.</summary>
static class EventRecords
{
    /// <summary>A bought pass stays this many weeks longer while something of it is left to claim.</summary>
    const int PassGrace = 2;

    static readonly (EventType Type, MivvoStats Counter)[] miscTasks =
    [
        (EventType.MonthlyMiscArena, MivvoStats.Count_ArenaWins),
        (EventType.MonthlyMiscFusion, MivvoStats.Count_FusionsElite),
        (EventType.MonthlyMiscShops, MivvoStats.Count_PizzaSpent),
        (EventType.MonthlyMiscTavern4Stars, MivvoStats.Count_Tavern4Stars),
        (EventType.MonthlyMiscTavern5Stars, MivvoStats.Count_Tavern5Stars),
        (EventType.MonthlyMiscAll, MivvoStats.None),
    ];

    [NewDay]
    static void Deal(Player player, NewDay day)
    {
        var events = player.Records.Object(UserDataType.EventsData);
        foreach (var (type, entry) in events.ToList())
            if (entry!.AsObject().Int("EndingWeekId") < player.Week && !IsKept(player, type, entry.AsObject()))
                events.Remove(type);

        var week = player.Week;
        Add(EventType.MonthlyOrbs, EventCalendar.GetWeekAt(week, EventCalendar.Orbs), player.Counters[MivvoStats.Count_Orbs]);
        Add(EventType.MonthlySummons, EventCalendar.GetWeekAt(week, EventCalendar.Summons), player.Counters[MivvoStats.Count_Summon]);
        Add(EventType.MonthlyPokerChips, EventCalendar.GetWeekAt(week, EventCalendar.PokerChips), player.Counters[MivvoStats.Count_Poker]);
        foreach (var (type, counter) in miscTasks)
            Add(type, EventCalendar.GetWeekAt(week, EventCalendar.Misc), counter == MivvoStats.None ? 0 : player.Counters[counter]);

        var daysBefore = player.Records.Object(UserDataType.DailyGiftData).Int("DayStreak") - 1; // today is credited already
        Add(EventType.BiWeeklyCard, week % 2 == 1 ? week : week + 1, daysBefore);
        if (EventCalendar.IsCapsuleWeek(week))
            Add(EventType.CapsuleWeek, week, daysBefore);
        if (EventCalendar.IsHolidayWeek(week))
        {
            Add(EventType.HolidayWeek, week, daysBefore);
            Add(EventType.HolidayChests, week, 0);
        }
        Add(EventType.OneTimeOnlyCustomSale, week, 0);
        switch (EventCalendar.GetWeekType(week))
        {
            case WeekType.MonopolyOrbs:
                Add(EventType.ValuePackageOrbs, week, 0);
                Add(EventType.Monopoly, week, 0, MinigameRecords.Monopoly);
                break;
            case WeekType.BattleshipScrolls:
                Add(EventType.ValuePackageSummons, week, 0);
                Add(EventType.Battleship, week, 0, MinigameRecords.Battleship);
                break;
            case WeekType.CarSmashPokerChips:
                Add(EventType.ValuePackagePoker, week, 0);
                Add(EventType.CarSmash, week, 0, () => MinigameRecords.CarSmash(player));
                break;
            default:
                Add(EventType.ValuePackageMisc, week, 0);
                Add(EventType.NewCurrencyDailies, week, 0, () => new JsonObject { ["EventBounties"] = 0, ["EventBountiesMilestone"] = 0 });
                var bounties = events[nameof(EventType.NewCurrencyDailies)]!;
                bounties["ExtraData"]!["Quests"] = MinigameRecords.Bounties(player);
                bounties["Collections"] = new JsonArray();
                break;
        }

        void Add(EventType type, int endingWeek, int startedWith, Func<JsonObject>? extraData = null)
        {
            if (events.ContainsKey(type.ToString()))
                return;
            var entry = new JsonObject
            {
                ["EndingWeekId"] = endingWeek,
                ["StartedWith"] = startedWith,
                ["Collections"] = new JsonArray(),
            };
            if (extraData is not null)
                entry["ExtraData"] = extraData();
            events[type.ToString()] = entry;
        }
    }

    static bool IsKept(Player player, string key, JsonObject entry)
    {
        var ending = entry.Int("EndingWeekId");
        var (pass, rewards) = key switch
        {
            nameof(EventType.BiWeeklyCard) => (PurchaseType.GoldenSealPass, 2 * (EventRules.LoginCardLastDay(player.Tuning) + 1)),
            nameof(EventType.CapsuleWeek) => (PurchaseType.CapsuleWeekPass, 14),
            nameof(EventType.HolidayWeek) => (PurchaseType.HolidayWeekPass, 14),
            _ => (PurchaseType.None, 0),
        };
        return player.Week <= ending + PassGrace
            && entry["Collections"]!.AsArray().Count < rewards
            && Purchases.Of(player, pass).Any(purchase => purchase.Index == ending);
    }
}
