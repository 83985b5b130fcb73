using static Rules.Enums;

namespace Backend;

static class GiftFunctions
{
    /// <summary>Allowance for calls that arrive later than the tap, and for clocks that differ a little.</summary>
    static readonly TimeSpan grace = TimeSpan.FromSeconds(10);

    /// <summary>Counts the day of the login. Runs first, since other hooks of the new day read the count.</summary>
    public static void CountDay(Player player)
    {
        var gifts = player.Records.Get(DailyGiftRecord.Key);
        gifts.DayStreak++;
        gifts.EventDailyGiftRoll = GiftRules.EventGiftIn(player.Week, gifts.EventDailyGiftRollTomorrow); // weeks may have passed
        gifts.EventDailyGiftRollTomorrow = GiftRules.DrawEventGift(player.Random, GameCalendar.WeekOfDay(player.Day + 1));
    }

    /// <summary>Pays what was earned on an earlier day and not claimed. The welcome window tells of it, since a letter a day would be a nuisance.</summary>
    public static void PayUnclaimed(Player player, params IReadOnlyList<Reward> rewards)
    {
        player.Pay(rewards);
        var gifts = player.Records.Get(DailyGiftRecord.Key);
        gifts.Unclaimed = Reward.Sum([.. gifts.Unclaimed, .. rewards]);
    }

    /// <summary>Pays every credited day that is not collected yet. The button may be pressed with nothing to pay.</summary>
    [ServerFunction, FreeGift]
    static Claims CollectCalendar(Player player, DailyGiftCall _)
    {
        var gifts = player.Records.Get(DailyGiftRecord.Key);
        var order = player.Content.ConstantRows("DailyRewardsOrder");
        for (var day = gifts.DailyLast; day < gifts.DayStreak; day++)
            player.Pay(GiftRules.Daily(player.Tuning, order, day));
        gifts.DailyLast = gifts.DayStreak;
        return player.Claims;
    }

    [ServerFunction, FreeGift]
    static Claims CollectEventGift(Player player, EventDailyGiftCall _)
    {
        var gifts = player.Records.Get(DailyGiftRecord.Key);
        gifts.EventDailyGiftLastCollected = Once(gifts.EventDailyGiftLastCollected, player.Day);
        player.Pay(GiftRules.EventGift(player.Tuning, gifts.EventDailyGiftRoll));
        return player.Claims;
    }

    [ServerFunction, FreeGift]
    static Claims CollectWeeklyWelcome(Player player, EventWelcomeCall _)
    {
        var gifts = player.Records.Get(DailyGiftRecord.Key);
        gifts.EventWelcomeLastCollected = Once(gifts.EventWelcomeLastCollected, player.Week);
        player.Pay(GiftRules.WeeklyWelcome(player.Tuning));
        return player.Claims;
    }

    /// <summary>The new stamp of a gift that comes once a day or week.</summary>
    static int Once(int last, int now) => last < now ? now : throw new Refusal("This gift was collected already.");

    [ServerFunction, FreeGift]
    static Claims HOURLY_COLLECT(Player player, HourlyGiftCall _)
    {
        var gift = player.Records.Get(HourlyGiftRecord.Key);
        if (player.XpLevel < 2 || gift.Streak > 0 && player.Now + grace < gift.CollectTime)
            throw new Refusal("The gift is not ready yet.");
        player.Pay(GiftRules.Hourly(player.Tuning, player.Content.ConstantRows("HourlyRewardsOrder"), gift.Streak));
        gift.Collect(player.Tuning, player.Now);
        return player.Claims;
    }

    [ServerFunction, FreeGift]
    static Claims WelcomeBack(Player player, WelcomeBackCall _)
    {
        var last = player.Counters[MivvoStats.DailyWelcomeBack];
        if (last >= player.Day)
            throw new Refusal("You were welcomed back today already.");
        player.Pay(
            GiftRules.WelcomeBack(
                player.Tuning,
                last == 0 ? 1 : player.Day - last,
                player.Content.Constant("WelcomeBack_MaxDays"),
                player.Content.Constant("WelcomeBack_DiminishedReturns"),
                Stalls.GoldPackage(player, isPremium: false),
                Core.OozeUnit(player.Tuning, player.XpLevel)
            )
        );
        player.Counters[MivvoStats.DailyWelcomeBack] = player.Day;
        player.Records.Get(DailyGiftRecord.Key).Unclaimed = [];
        return player.Claims;
    }

    [NewPlayer(UserDataType.TimeStamps)]
    static void StartRefill(Player player) => player.Stamps[TimeStamps.LastTicketCollection] = player.Now;

    /// <summary>Allowance for the call's latency: a gift that was due in the client must be due here.</summary>
    static readonly TimeSpan Travel = TimeSpan.FromSeconds(2);

    /// <summary>Pizzas that came back by themselves.</summary>
    [ServerFunction, FreeGift]
    static Claims CollectTickets(Player player, CollectTicketsCall request)
    {
        var due = TicketRules.Due(
            player.Now + Travel,
            player.Stamps.Of(TimeStamps.LastTicketCollection),
            player.Content.Constant("TicketCollectionTime"),
            player.Content.Constant("TicketPerRefill") + VipRules.GetExtraPizzaYield(player.Tuning, player.VipLevel),
            Math.Min(player.TicketMax - player.Wallet[Currency.Tickets], request.Amount ?? int.MaxValue)
        );
        if (due > 0)
        {
            player.Grant(Currency.Tickets, due);
            player.Stamps[TimeStamps.LastTicketCollection] = player.Now;
        }
        return player.Claims;
    }
}
