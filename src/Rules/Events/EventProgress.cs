using static Rules.Enums;

namespace Rules;

/// <summary>Something that an event pays once, and how far the player is from it.</summary>
/// <param name="Index">What <see cref="GameEventData.Collections"/> holds once it is claimed.</param>
public sealed record EventPrize(GameEventData Event, int Index, int Have, int Need, IReadOnlyList<Reward> Rewards)
{
    /// <summary>It waits for a purchase, or for another prize.</summary>
    public bool IsLocked { get; init; }

    /// <summary>In gems.</summary>
    public int Price { get; init; }

    public bool IsClaimed => Event.Collections.Contains(Index);
    public bool IsReady => !IsClaimed && !IsLocked && Have >= Need;

    /// <summary>Writes the claim into the record. Paying is the caller's business.</summary>
    public void MarkClaimed()
    {
        Event.Collections.Add(Index);
        if (Event.EventType == EventType.NewCurrencyDailies)
            Event.Extra<NewCurrencyEventData>().EventBounties++;
    }
}

/// <summary>
/// A player's progress in the live events. Client and backend each fill it from their own copy of the player, so both agree on what can be claimed.
/// </summary>
/// <param name="DayStreak">The number of days on which the player has logged in.</param>
/// <param name="MaxLoops">How often a monthly task list begins again.</param>
/// <param name="HasBought">Whether the purchase log holds a product with this index.</param>
/// <param name="BestRank">The highest rank among the player's copies of a fighter; 0 without one.</param>
public sealed record EventProgress(
    TuningDB Tuning,
    EventBook Events,
    int Day,
    int DayStreak,
    int MaxLoops,
    Func<MivvoStats, int> Counter,
    Func<PurchaseType, int, bool> HasBought,
    Func<HeroName, int> BestRank
)
{
    /// <summary>A bought pass stays this many weeks longer while something of it is left to claim.</summary>
    public const int PassGrace = 2;

    public int Week => GameCalendar.WeekOfDay(Day);

    /// <summary>Its time is not over, or the player has paid for rewards that are still to be claimed.</summary>
    public bool IsRunning(GameEventData record) =>
        record.EndingWeekId >= Week
        || (record.EventType == EventType.AscensionCard || Week <= record.EndingWeekId + PassGrace) && Owed(record).Any();

    /// <summary>The pass or card of this event is bought.</summary>
    public bool IsPurchased(GameEventData record) =>
        record.EventType == EventType.AscensionCard
            ? record.Extra<AscensionCardData>().IsPurchased(false)
            : EventRules.PassOf(record.EventType) is var pass and not PurchaseType.None && HasBought(pass, record.EndingWeekId);

    /// <summary>What is left of a bought pass or card, reached or not.</summary>
    public IEnumerable<EventPrize> Owed(GameEventData record) =>
        IsPurchased(record) ? Prizes(record).Where(static prize => !prize.IsLocked && !prize.IsClaimed) : [];

    /// <summary>All that the event pays through the claim queue. Of a task list that begins again, the present round.</summary>
    public List<EventPrize> Prizes(GameEventData record) =>
        record.EventType switch
        {
            _ when record.IsMonthly => Tasks(record),
            EventType.BiWeeklyCard or EventType.CapsuleWeek or EventType.HolidayWeek => Days(record),
            EventType.AscensionCard => [.. Ranks(record, isPremium: false), .. Ranks(record, isPremium: true)],
            EventType.NewCurrencyDailies => Bounties(record),
            EventType.HolidayChests => Chests(record),
            _ => [],
        };

    /// <summary>The count of a monthly task list.</summary>
    public int Current(GameEventData record)
    {
        if (record.EventType == EventType.MonthlyMiscAll)
            return MedleyTracks().Sum(static track => track.Collections.Count);
        var own = Counter(EventRules.CounterOf(record.EventType)) - record.StartedWith;
        // A five-star find counts as a four-star one too.
        return record.EventType == EventType.MonthlyMiscTavern4Stars && Events.Find(EventType.MonthlyMiscTavern5Stars) is { } better
            ? own + Current(better)
            : own;
    }

    public IEnumerable<GameEventData> MedleyTracks() =>
        Events.Values.Where(static record => record.EventType is >= EventType.MonthlyMiscArena and < EventType.MonthlyMiscAll);

    /// <summary>How often a monthly task list has begun again.</summary>
    public int Loops(GameEventData record)
    {
        var (tasks, claimed) = (Tuning.GetEventTaskCount(record.EventType), 0);
        while (record.Collections.Contains(claimed))
            claimed++;
        return record.EventType >= EventType.MonthlyMiscArena || tasks == 0 ? 0 : Math.Min(claimed / tasks, MaxLoops);
    }

    List<EventPrize> Tasks(GameEventData record)
    {
        var (type, have, loops) = (record.EventType, Current(record), Loops(record));
        var count = Tuning.GetEventTaskCount(type);
        return
        [
            .. Enumerable
                .Range(0, count)
                .Select(task => new EventPrize(
                    record,
                    count * loops + task,
                    have,
                    Tuning.GetEventTaskRequirement(type, task, loops),
                    Tuning.GetEventRewards(type, task)!
                )),
        ];
    }

    /// <summary>The free rewards of all days, then the paid ones.</summary>
    List<EventPrize> Days(GameEventData record)
    {
        var (days, isLocked) = (EventRules.PassDays(Tuning, record.EventType), !IsPurchased(record));
        return
        [
            .. Enumerable
                .Range(0, 2 * days)
                .Select(index =>
                {
                    var (isPaid, rewards) = (index >= days, Tuning.GetEventRewards(record.EventType, index % days)!);
                    return new EventPrize(
                        record,
                        index,
                        DayStreak - record.StartedWith,
                        index % days + 1,
                        isPaid ? rewards[1..] : rewards[..1]
                    )
                    {
                        IsLocked = isPaid && isLocked,
                    };
                }),
        ];
    }

    /// <summary>Two rewards for each rank of an ascension card. Buying the card opens the first pair at once.</summary>
    public List<EventPrize> Ranks(GameEventData record, bool isPremium)
    {
        var card = record.Extra<AscensionCardData>();
        var (count, rank, isBought) = (
            2 * Tuning.GetEventTaskCount(EventType.AscensionCard),
            BestRank(card.AscensionCardIndex),
            card.IsPurchased(isPremium)
        );
        return
        [
            .. Enumerable
                .Range(0, count)
                .Select(place =>
                {
                    var (task, side) = Math.DivRem(place, 2);
                    var need = Tuning.GetEventTaskRequirement(EventType.AscensionCard, task, 0);
                    return new EventPrize(
                        record,
                        place + (isPremium ? count : 0),
                        task == 0 && isBought ? Math.Max(rank, need) : rank,
                        need,
                        [Tuning.GetEventRewards(EventType.AscensionCard, task, isPremium)![side]]
                    )
                    {
                        IsLocked = !isBought && (isPremium || side == 1),
                    };
                }),
        ];
    }

    /// <summary>The premium card follows the normal one, and only in the week in which the fighter is featured.</summary>
    public bool IsPremiumOffered(GameEventData card) => Week == card.EndingWeekId - EventRules.AscensionWeeks + 1;

    List<EventPrize> Bounties(GameEventData record) =>
        [
            .. record
                .Extra<NewCurrencyEventData>()
                .Quests.Select(
                    (quest, slot) =>
                        new EventPrize(
                            record,
                            slot,
                            Counter(EventRules.CounterOf(quest.Type)) - quest.StartedWith,
                            quest.Requirement - quest.StartedWith,
                            [EventRules.BountyReward(Tuning, quest.Type)]
                        )
                ),
        ];

    /// <summary>0 to 2. Each lets every chest be bought once more, and the first lifts the wait for the later chests.</summary>
    public int HolidayBundles(GameEventData chests) =>
        HasBought(PurchaseType.HolidayGemBundle2, chests.EndingWeekId) ? 2
        : HasBought(PurchaseType.HolidayGemBundle1, chests.EndingWeekId) ? 1
        : 0;

    /// <summary>The first purchase of each chest, then the second, then the third. Have and Need are days.</summary>
    List<EventPrize> Chests(GameEventData record)
    {
        var (bundles, week) = (HolidayBundles(record), record.EndingWeekId);
        return
        [
            .. Enumerable
                .Range(0, HolidayRules.Chests * HolidayRules.MostChestPurchases)
                .Select(index =>
                {
                    var (purchase, chest) = Math.DivRem(index, HolidayRules.Chests);
                    var before = index - (purchase > 0 ? HolidayRules.Chests : 1);
                    var opens = bundles > 0 ? 0 : HolidayRules.ChestOpensOn(week, chest);
                    return new EventPrize(record, index, Day, opens, HolidayRules.ChestGoods(Tuning, week, chest))
                    {
                        Price = HolidayRules.ChestPrice(Tuning, chest),
                        IsLocked = purchase > bundles || before >= 0 && !record.Collections.Contains(before),
                    };
                }),
        ];
    }
}
