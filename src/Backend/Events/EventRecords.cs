using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>Deals the live events that run for a player, and takes away those that have ended. See docs/events.md.</summary>
public static class EventRecords
{
    extension(Player player)
    {
        public EventBook Events => player.Records.Get(EventBook.Key);

        public EventProgress EventProgress =>
            new(
                player.Tuning,
                player.Events,
                player.Day,
                player.Records.Get(DailyGiftRecord.Key).DayStreak,
                player.Content.Constant("EventWeek_MaxLoops"),
                counter => player.Counters[counter],
                (product, index) => player.Purchases.CountOf(product, index) > 0,
                name => player.Heroes.Where(hero => hero.Name == name).Select(hero => hero.Rank).DefaultIfEmpty().Max()
            );

        /// <summary>The record of an event; changes to it are kept. Refuses the call when the event is not running.</summary>
        public GameEventData RunningEvent(EventType type) => player.RunningEvent(player.Events.Find(type));

        public GameEventData RunningEvent(GameEventData? record) =>
            record is not null && player.EventProgress.IsRunning(record) ? record : throw new Refusal("This event is not running.");
    }

    [NewDay]
    static void Deal(Player player, NewDay day)
    {
        var (events, progress, week) = (player.Events, player.EventProgress, player.Week);
        var over = events.Where(entry => !progress.IsRunning(entry.Value)).ToList();
        if (Unlocks.IsOpen(player, Unlock.Events))
            MailPrizes(player, progress, over.Select(static entry => entry.Value).Where(ended => !progress.IsPurchased(ended)));
        foreach (var (key, ended) in over)
        {
            // A pass that was paid for is never lost. The letter only tells of it, since letters expire.
            if (progress.Owed(ended).ToList() is [_, ..] owed)
            {
                GiftFunctions.PayUnclaimed(player, [.. owed.SelectMany(prize => prize.Rewards)]);
                Mail.Send(player, "events_pass_mail_title", "events_pass_mail");
            }
            BoardGames.End(player, ended);
            events.Remove(key);
        }
        PayBounties(player, progress);

        for (var type = EventType.MonthlyOrbs; type <= EventType.MonthlyMiscAll; type++)
        {
            var place = Math.Min(type - EventType.MonthlyOrbs, EventCalendar.Misc);
            var counter = EventRules.CounterOf(type);
            Add(type, EventCalendar.GetWeekAt(week, place), counter == MivvoStats.None ? 0 : player.Counters[counter]);
        }

        var daysBefore = progress.DayStreak - 1; // today is credited already
        // Whenever the card is dealt, it runs until its last day can be reached.
        var lastDay = player.Now.AddDays(EventRules.PassDays(player.Tuning, EventType.BiWeeklyCard) - 1);
        Add(EventType.BiWeeklyCard, GameCalendar.Week(lastDay), daysBefore);
        if (EventCalendar.IsCapsuleWeek(week))
            Add(EventType.CapsuleWeek, week, daysBefore);
        if (EventCalendar.IsHolidayWeek(week))
        {
            Add(EventType.HolidayWeek, week, daysBefore);
            Add(EventType.HolidayChests, week);
        }
        Add(EventType.OneTimeOnlyCustomSale, week);
        Add(EventRules.ValuePackageOf(week), week);
        DealAscensionCard(player);
        switch (EventCalendar.GetWeekType(week))
        {
            case WeekType.MonopolyOrbs:
                Add(EventType.Monopoly, week);
                break;
            case WeekType.BattleshipScrolls:
                Add(EventType.Battleship, week);
                break;
            case WeekType.CarSmashPokerChips:
                Add(EventType.CarSmash, week, 0, () => CarSmashFunctions.FirstCar(player));
                break;
            default:
                Add(EventType.NewCurrencyDailies, week);
                break;
        }

        void Add(EventType type, int endingWeek, int startedWith = 0, Func<JsonNode>? extraData = null)
        {
            if (events.Find(type) is null)
                events[type.ToString()] = new()
                {
                    EventType = type,
                    EndingWeekId = endingWeek,
                    StartedWith = startedWith,
                    ExtraData = extraData?.Invoke(),
                };
        }
    }

    /// <summary>Mails what was reached in task lists, passes, cards and bounties that have ended, and not claimed.</summary>
    static void MailPrizes(Player player, EventProgress progress, IEnumerable<GameEventData> ended)
    {
        var last = progress with { DayStreak = progress.DayStreak - 1 }; // today's login came too late for them
        // The medley's milestones count its tasks, so they come last.
        foreach (var letter in ended.OrderBy(static record => record.EventType).GroupBy(TitleOf))
        {
            List<Reward> rewards = [];
            foreach (var record in letter)
            {
                while (last.Prizes(record).Find(static prize => prize is { IsReady: true, Price: 0 }) is { } prize)
                {
                    prize.MarkClaimed();
                    rewards.AddRange(prize.Rewards);
                }
                if (record.EventType == EventType.NewCurrencyDailies) // its tasks bring the medals
                    rewards.AddRange(EventRules.ReadyBountyMilestones(player.Tuning, record.Extra<NewCurrencyEventData>()));
            }
            Mail.SendUnclaimed(player, letter.Key, rewards);
        }
    }

    static string TitleOf(GameEventData record) =>
        record.EventType switch
        {
            EventType.MonthlyOrbs => "event_operation_orb",
            EventType.MonthlySummons => "event_capsule_collector",
            EventType.MonthlyPokerChips => "event_the_arcade_master",
            EventType.BiWeeklyCard => "event_golden_seal_pass",
            EventType.CapsuleWeek => "event_capsuleweek",
            EventType.HolidayWeek => $"event_holidayweek_{EventCalendar.GetHoliday(record.EndingWeekId)}".ToLowerInvariant(),
            EventType.AscensionCard => "event_promotion_series",
            EventType.NewCurrencyDailies => "event_event_bounties",
            _ => "event_mission_medley",
        };

    /// <summary>Every fourth week's featured fighter has a card, also for players who come later in the month.</summary>
    static void DealAscensionCard(Player player)
    {
        var first = player.Week - player.Week % EventRules.AscensionWeeks;
        var card = new GameEventData { EventType = EventType.AscensionCard, EndingWeekId = first + EventRules.AscensionWeeks - 1 };
        if (player.Events.Values.Any(record => record.EventType == card.EventType && record.EndingWeekId == card.EndingWeekId))
            return;
        var hero = player.Content.FeaturedIn(Math.Max(1, first)); // the calendar begins with week 1
        card.Extra<AscensionCardData>().AscensionCardIndex = hero;
        player.Events.TryAdd(EventBook.KeyOfCard(hero), card);
    }

    /// <summary>Tasks that were done and not claimed on an earlier day of the running event.</summary>
    static void PayBounties(Player player, EventProgress progress)
    {
        if (!Unlocks.IsOpen(player, Unlock.Events) || player.Events.Find(EventType.NewCurrencyDailies) is not { } record)
            return;
        foreach (var prize in progress.Prizes(record).FindAll(static prize => prize.IsReady))
        {
            prize.MarkClaimed();
            GiftFunctions.PayUnclaimed(player, prize.Rewards);
        }
    }

    /// <summary>One quest of each kind every day. Dealt after the day has begun for all features, since some restart their counters then.</summary>
    [EachLogin]
    static void DealBounties(Player player)
    {
        if (player.Events.Find(EventType.NewCurrencyDailies) is not { } record || record.Extra<NewCurrencyEventData>().Day >= player.Day)
            return;
        var bounties = record.Extra<NewCurrencyEventData>();
        record.Collections.Clear();
        bounties.Day = player.Day;
        bounties.Quests =
        [
            .. from type in Enum.GetValues<NewCurrencyEventQuestType>()
            let start = player.Counters[EventRules.CounterOf(type)]
            select new NewCurrencyEventQuestData(type, start, Counts.Add(start, EventRules.BountyRequirement(player.Tuning, type))),
        ];
    }
}
