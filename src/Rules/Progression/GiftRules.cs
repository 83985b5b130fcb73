using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>Gifts for coming back: every hour, every day, after days away.</summary>
public static class GiftRules
{
    /// <param name="order">The server constant with the rows that the hourly gifts go through.</param>
    /// <param name="streak">Gifts collected so far.</param>
    public static Reward Hourly(TuningDB tuning, IReadOnlyList<TuningStats> order, int streak)
    {
        var row = order[streak % order.Count];
        var currency = row switch
        {
            Hourly_GoldAmounts => Currency.Gold,
            Hourly_OozeAmounts => Currency.Ooze,
            Hourly_PokerChipAmounts => Currency.PokerChips,
            _ => Currency.Gems,
        };
        return new(currency, tuning.GetValue(row, streak));
    }

    /// <summary>The wait for the next hourly gift, by the gifts collected before this one.</summary>
    public static TimeSpan HourlyWait(TuningDB tuning, int streak) => TimeSpan.FromMinutes(tuning.GetValue(Hourly_Timers, streak));

    /// <summary>One day of the login calendar; no currency for a row that is none of the calendar's.</summary>
    public static Reward Daily(TuningDB tuning, IReadOnlyList<TuningStats> order, int day)
    {
        var row = order[day % order.Count];
        var currency = row switch
        {
            Daily_FreeChips => Currency.PokerChips,
            Daily_FreeDragonShardsBlue => Currency.ShardsArtifactBlue,
            Daily_FreeGems => Currency.Gems,
            Daily_FreeHeroShardsBlue => Currency.ShardsHeroBlue,
            Daily_FreeOrbs => Currency.Orbs,
            Daily_FreeScrolls => Currency.SummonScrolls,
            Daily_FreeShardsPurple => Currency.ShardsHeroPurple,
            _ => Currency.None,
        };
        return new(currency, tuning.GetValue(row, 0));
    }

    /// <param name="goldPackage">The size of a gold pack of the gem shop for this player.</param>
    /// <param name="oozeUnit">The ooze that one unit is worth at this player's level.</param>
    /// <param name="diminishing">Percent that a further day adds; every five days it counts less.</param>
    public static List<Reward> WelcomeBack(TuningDB tuning, int daysAway, int maxDays, int diminishing, int goldPackage, float oozeUnit)
    {
        var factor = 1f;
        for (var day = 1; day < Math.Min(daysAway, maxDays); day++)
            factor += diminishing / 100f / (day / 5 + 1);
        var gift = tuning.Read<WelcomeGift>();
        Reward[] rewards =
        [
            new(Currency.Gold, Core.MivvoRoundDownBigTime(factor * goldPackage * (gift.GoldPackPercent / 100f), 2)),
            new(Currency.Ooze, Core.MivvoRoundDown(oozeUnit * (factor * gift.OozeUnits))),
            new(Currency.Gems, Core.MivvoRoundDown(factor * gift.Gems)),
        ];
        return [.. rewards.Take(tuning.GetCount(WelcomeBack_Rewards))];
    }

    [TuningRow(WelcomeBack_Rewards)]
    sealed record WelcomeGift(int GoldPackPercent, int OozeUnits, int Gems);

    // The last four belong to the minigames, each of which runs in its own week.
    private static readonly Currency[] eventGifts =
    [
        Currency.Tickets,
        Currency.Gems,
        Currency.Orbs,
        Currency.SummonScrolls,
        Currency.ShardsMaterialBlue,
        Currency.ShardsHeroBlue,
        Currency.ShardsHeroPurple,
        Currency.ArtifactDust,
        Currency.ShardsArtifactPurple,
        Currency.Ooze,
        Currency.PokerChips,
        Currency.TavernRolls,
        Currency.Relics,
        Currency.GuildShekels,
        Currency.MasteryScrollClass,
        Currency.MasteryScrollFaction,
        Currency.Silver,
        Currency.Mutagens,
        Currency.Candles,
        Currency.SlotsTickets,
        Currency.EventRockets,
        Currency.EventDiceDust,
        Currency.EventHammers,
    ];

    /// <summary>A gift of the events' daily draw.</summary>
    public static int DrawEventGift(Random random, int week) => EventGiftIn(week, random.Next(eventGifts.Length - 3));

    /// <summary>The same gift when it is handed over in this week: a minigame's currency becomes that of the week's own game.</summary>
    public static int EventGiftIn(int week, int roll) =>
        roll < eventGifts.Length - 4 ? roll : Array.IndexOf(eventGifts, EventCalendar.GetCurrency(week));

    public static Reward EventGift(TuningDB tuning, int roll) =>
        new(eventGifts[roll], tuning.GetValue(TuningStats.EventDailyGiftRewads, roll));

    /// <summary>The weekly welcome gift: gems and pizzas.</summary>
    public static Reward[] WeeklyWelcome(TuningDB tuning) =>
        [new(Currency.Gems, tuning.Read<WeeklyGift>().Gems), new(Currency.Tickets, tuning.Read<WeeklyGift>().Pizzas)];

    [TuningRow(Event_WelcomeRewards)]
    sealed record WeeklyGift(int Gems, int Pizzas);
}
