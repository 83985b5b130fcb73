/*
 * Runs the bingo event on one record per player: it deals a new week, draws numbers for tickets,
 * pays what cards, points and stars earn, and sells goods. Deal settles the last week at login
 * before it begins another. Draws and claims go through Running, which refuses outside the active
 * days. Buy and Bundle ask whether the market is open instead, which is a separate test on the
 * same record.
 */
using static Rules.Enums;

namespace Backend;

/// <summary>The bingo of four feasts, and its market.</summary>
static class BingoFunctions
{
    /// <summary>The record stays after its week, since the market needs it.</summary>
    [EachLogin]
    static void Deal(Player player)
    {
        var bingo = player.Records.Get(BingoData.Key);
        if (bingo.WeekId == player.Week)
            return;
        // The rest must be claimed before BeginWeek reuses the record. A WeekId of 0 has no week
        // to settle. In weeks without bingo the old WeekId stays, so this step runs again at later
        // logins.
        if (bingo.WeekId > 0)
            Mail.SendUnclaimed(player, "event_bingo_title_thanksgiving", bingo.ClaimRest(player.Tuning));
        if (EventCalendar.IsBingoWeek(player.Week))
            bingo.BeginWeek(player.Random, player.Week);
    }

    [Pays(LocalPrize.BingoPoint)]
    static void PayPoints(Player player, Reward reward) => player.Records.Get(BingoData.Key).Points += reward.Amount;

    [ServerFunction]
    static Claims Draw(Player player, BingoDrawCall request)
    {
        var bingo = Running(player);
        // The bounds are checked before the charge, so with 10 numbers left a request for 11 is
        // refused and costs no tickets.
        if (request.Attempts < 1 || request.Attempts > bingo.NumbersLeft)
            throw new Refusal("So many numbers cannot be drawn.");
        player.Charge(Currency.BingoTicket, request.Attempts);
        for (var i = 0; i < request.Attempts; i++)
            bingo.SaveReveal();
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims ClaimCards(Player player, BingoCardsCall _)
    {
        var bingo = Running(player);
        // The refusal is thrown while the argument is worked out, so Pay is not reached without a
        // full line.
        player.Pay(bingo.IsAnyCardReady ? bingo.CollectBoards(player.Tuning) : throw new Refusal("No card has a full line."));
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims ClaimMilestones(Player player, BingoMilestonesCall request)
    {
        var bingo = Running(player);
        // The old count goes in first and is raised afterwards: 1 claimed and 2 asked for leave 3.
        player.PayMilestones(BingoRules.Track(player.Tuning), bingo.Points, bingo.Milestones, request.Attempts);
        bingo.Milestones += request.Attempts;
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims ClaimStars(Player player, BingoStarsCall _)
    {
        // Claiming comes first here: an empty list is the sign that nothing was earned.
        var rewards = Running(player).ClaimStarRewards(player.Tuning);
        player.Pay(rewards.Count > 0 ? rewards : throw new Refusal("This reward is not earned yet."));
        return player.Claims;
    }

    [ServerFunction, FreeGift]
    static Claims ClaimDaily(Player player, BingoDailyCall _)
    {
        // The day is read once, so the check and the claim cannot fall on different days.
        var (bingo, day) = (Running(player), player.Day);
        if (!bingo.IsDailyRewardReady(day))
            throw new Refusal("Today's gift was collected already.");
        player.Pay(bingo.ClaimDailyReward(player.Tuning, day));
        return player.Claims;
    }

    /// <param name="indexes">Places in the stock, one for each purchase.</param>
    public static Claims Buy(Player player, List<BingoGoods> stock, int[]? indexes)
    {
        Unlocks.Require(player, Unlock.Events);
        var bingo = player.Records.Get(BingoData.Key);
        if (!bingo.IsMarketOpen(player.Day))
            throw new Refusal("The bingo market is closed.");
        foreach (var index in indexes ?? [])
        {
            // A negative index or one past the end gives null, and so a refusal.
            var goods = stock.ElementAtOrDefault(index) ?? throw new Refusal("The market has no such place.");
            // Each purchase is recorded before the next index is looked at, so repeats count: with
            // a limit of 2, the same index sent three times is refused at the third.
            if (bingo.Purchases(goods) >= goods.Limit)
                throw new Refusal("This is sold out.");
            player.Charge(goods.Currency, goods.Price);
            player.Pay(goods.Reward);
            bingo.AddPurchase(goods);
        }
        return player.Claims;
    }

    [Sells(PurchaseType.BingoBundle0, PurchaseType.BingoBundle3)]
    static Offer? Bundle(Player player, Order order)
    {
        var bingo = player.Records.Get(BingoData.Key);
        // The distance from BingoBundle0 is the number of the bundle, starting at 0.
        var goods = BingoMarket.BundleGoods(player.Tuning, order.Product - PurchaseType.BingoBundle0, bingo.IsActive(player.Day));
        // No offer is made unless events are unlocked, the market is open and the goods are not
        // sold out.
        return
            Unlocks.IsOpen(player, Unlock.Events)
            && bingo.IsMarketOpen(player.Day)
            && !BingoMarket.IsSoldOut(bingo, goods, player.Wallet[Currency.BingoTicket])
            ? new(goods) { Index = bingo.WeekId, Limit = 0 }
            : null;
    }

    /// <summary>
    /// The var pattern matches whatever Get returns and only gives it a name; the test that decides
    /// is IsActive.
    /// </summary>
    static BingoData Running(Player player) =>
        player.Records.Get(BingoData.Key) is var bingo && bingo.IsActive(player.Day)
            ? bingo
            : throw new Refusal("This event is not running.");
}
