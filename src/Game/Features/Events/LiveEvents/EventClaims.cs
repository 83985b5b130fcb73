/*
 * Claims event prizes, bounty milestones and the daily and weekly gifts, paying on the device
 * without waiting for the backend. Each claim first checks that something is ready and that no
 * daily reset is due, then marks it as taken. Event prizes go through a batch, which Send splits
 * into calls, while bounties and gifts are reported directly. The gifts share ClaimGift, which
 * stamps their common record.
 */
namespace Game.LiveEvents;

/// <summary>Pays the rewards of live events at once, and tells the backend of many claims in one call.</summary>
public static class EventClaims
{
    static readonly Batch<EventPrize> queue = new(Send);

    static DailyGiftRecord Gifts => UserData.Read(DailyGiftRecord.Key);

    public static bool IsEventWelcomeReady => Gifts.EventWelcomeLastCollected < UserData.LoginWeek;
    public static bool IsEventDailyGiftReady => Gifts.EventDailyGiftLastCollected < UserData.LastLoginDay;
    public static Reward TodaysGift => GiftRules.EventGift(TuningDB.Table, Gifts.EventDailyGiftRoll);
    public static Reward TomorrowsGift => GiftRules.EventGift(TuningDB.Table, Gifts.EventDailyGiftRollTomorrow);

    public static void OnFirstValuePackageBought() => Statistics.SetValueLocally(MivvoStats.FreeValuePackageWeek, UserData.LoginWeek);

    /// <summary>Claims those that are ready, and says whether there was one.</summary>
    public static bool Claim(params IEnumerable<EventPrize> prizes)
    {
        // ToList fixes the selection now, because MarkClaimed below changes the state that
        // readiness is judged by.
        var ready = prizes.Where(static prize => prize.IsReady).ToList();
        // It is all or nothing: three prizes at 50 gems with 120 in hand claim none, not two. An
        // empty selection also returns false.
        if (
            ready.Count == 0
            || ready.Sum(static prize => prize.Price) > Inventory.GetCurrency(Currency.Gems)
            || MivvoHelper.CheckForDailyReset()
        )
            return false;
        foreach (var prize in ready)
        {
            prize.MarkClaimed();
            queue.Add(prize);
            if (prize.Price > 0)
                Inventory.ChargeCurrency(Currency.Gems, prize.Price);
            MivvoHelper.ClaimRewards(prize.Rewards);
            // The call lists claims by event, and a medley milestone must follow the tasks that it counts.
            if (prize.Event.EventType == EventType.MonthlyMiscAll)
                queue.Flush();
        }
        return true;
    }

    /// <summary>Claims all milestones of the bounties that are reached.</summary>
    public static bool ClaimBountyMilestones(NewCurrencyEventData bounties)
    {
        // Gathered before the milestone counter moves, since the rules read the same record to
        // find what is ready.
        var rewards = EventRules.ReadyBountyMilestones(TuningDB.Table, bounties);
        if (rewards.Count == 0 || MivvoHelper.CheckForDailyReset())
            return false;
        // Moves on by as many as were found, so the next call does not find them again.
        bounties.EventBountiesMilestone += rewards.Count;
        PlayFabManager.CollectEventBountiesMilestone();
        MivvoHelper.ClaimRewards(rewards);
        return true;
    }

    /// <summary>
    /// The readiness test comes first and stops the rest. TodaysGift is worked out as an argument,
    /// before the stamp changes the record.
    /// </summary>
    public static bool ClaimDailyGift() =>
        IsEventDailyGiftReady
        && ClaimGift(
            PlayFabManager.CollectEventDailyGift,
            static gifts => gifts.EventDailyGiftLastCollected = UserData.LastLoginDay,
            TodaysGift
        );

    public static bool ClaimWeeklyWelcome() =>
        IsEventWelcomeReady
        && ClaimGift(
            PlayFabManager.CollectWeeklyEventWelcome,
            static gifts => gifts.EventWelcomeLastCollected = UserData.LoginWeek,
            GiftRules.WeeklyWelcome(TuningDB.Table)
        );

    static bool ClaimGift(Action report, Action<DailyGiftRecord> stamp, params IEnumerable<Reward> rewards)
    {
        if (MivvoHelper.CheckForDailyReset())
            return false;
        // Stamped before the report and the payment, so that the gift no longer counts as ready
        // once either has begun.
        UserData.Change(DailyGiftRecord.Key, stamp);
        report();
        MivvoHelper.ClaimRewards(rewards);
        return true;
    }

    /// <summary>A call can name only one ascension card.</summary>
    static void Send(List<EventPrize> prizes)
    {
        // Prizes without a card share the null key and so one call. Two tasks and the cards of two
        // heroes make three calls, each listing its prize indices by event type.
        foreach (var call in prizes.GroupBy(static prize => CardOf(prize.Event)))
            PlayFabManager.CollectFromEvents(
                call.GroupBy(static prize => prize.Event.EventType, static prize => prize.Index)
                    .ToDictionary(static own => own.Key, static own => own.ToList()),
                call.Key
            );

        static HeroName? CardOf(GameEventData record) =>
            record.EventType == EventType.AscensionCard ? record.Extra<AscensionCardData>().AscensionCardIndex : null;
    }
}
