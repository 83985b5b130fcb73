/*
 * Checks the weekly bingo: how drawn numbers become lines, tiers and points, which calls are
 * refused, and what outlasts the week. Rules for cards are tested on a hand-made BingoData, while
 * the other tests go through a client whose clock stands in a bingo week and is moved on from
 * there. The methods marked JunkExample bring a player into a state that suits a call and return
 * that call.
 */
using Backend;
using BackendTests.Junk;
using Rules;
using static Rules.Enums;

namespace BackendTests;

public class BingoTests
{
    [JunkExample]
    static BingoDrawCall OneDraw(Player player)
    {
        player.Records.Get(BingoData.Key).BeginWeek(player.Random, player.Week);
        // Five tickets for five draws.
        player.Grant(Currency.BingoTicket, 5);
        return new(5);
    }

    [JunkExample]
    static BingoCardsCall Cards(Player player) => AfterManyNumbers<BingoCardsCall>(player, new());

    [JunkExample]
    static BingoMilestonesCall Milestones(Player player) => AfterManyNumbers<BingoMilestonesCall>(player, new(1));

    [JunkExample]
    static BingoStarsCall Stars(Player player) => AfterManyNumbers<BingoStarsCall>(player, new());

    [JunkExample]
    static MarketBuyCall Goods(Player player) => AfterManyNumbers<MarketBuyCall>(player, new("bingo", AttemptList: [0]));

    [JunkExample]
    static MarketBuyCall Fighter(Player player) => AfterManyNumbers<MarketBuyCall>(player, new("bingoHero"));

    /// <summary>
    /// Reveals 200 numbers in a week that has begun and hands the given call back unchanged, so
    /// that there is something to claim or buy with.
    /// </summary>
    static T AfterManyNumbers<T>(Player player, T call)
    {
        var bingo = player.Records.Get(BingoData.Key);
        bingo.BeginWeek(player.Random, player.Week);
        for (var i = 0; i < 200; i++)
            bingo.SaveReveal();
        while (call is BingoStarsCall && bingo.IsAnyCardReady)
            bingo.CollectBoards(player.Tuning); // stars are earned by claimed cards
        return call;
    }

    /// <summary>On every card of the first board, each slot holds its own index; the other boards are never hit.</summary>
    static BingoData Drawn(params int[] numbers)
    {
        // 375 numbers are 15 cards of 25 slots. The free slot holds -1, and the other boards hold
        // 50 to 74, so a number from 0 to 24 hits the first board only.
        int[] plain = [.. Enumerable.Range(0, 375).Select(i => i % 25 == BingoRules.StarSlot ? -1 : i % 25)];
        int[] other = [.. Enumerable.Range(0, 375).Select(i => 50 + i % 25)];
        var bingo = new BingoData { Rolls = [.. numbers], BoardsRaw = [plain, other, other, other] };
        while (bingo.NumbersLeft > 0)
            bingo.SaveReveal();
        return bingo;
    }

    [Theory]
    [InlineData(0, 4, 0, 1, 2, 3, 3, 40)] // a number counts once
    [InlineData(1, 4, 0, 6, 18, 24)] // through the free slot
    [InlineData(2, 9, 1, 2, 3, 4, 5, 10, 15, 20, 0)]
    [InlineData(3, 12, 1, 2, 3, 4, 5, 10, 15, 20, 6, 18, 24, 0)]
    [InlineData(1, 10, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9)] // the next card earns points, but is not finished while this one waits
    public void Lines_give_tiers_and_hits_give_points(int tier, int points, params int[] numbers)
    {
        var bingo = Drawn(numbers);
        // The first case hits 0 to 3 for 4 points: the second 3 counts nothing and 40 is on no
        // card. In the third, the last 0 completes a row and a column at once, which gives tier 2.
        // A card with any tier counts as one finished card, hence the sign.
        Assert.Equal((tier, points, Math.Sign(tier)), (bingo.ReadyTier(0), bingo.Points, bingo.BoardsFinished[0].Count));
    }

    [Fact]
    public void What_is_not_paid_or_earned_is_refused_and_changes_nothing()
    {
        using var client = EventTests.In(EventCalendar.IsBingoWeek);
        client.Call(new BingoDailyCall());
        // Money is there, so the purchases below have to be refused for other reasons.
        client.Edit(player => player.Grant(Currency.BingoSoft, 1000));
        var before = client.Load().ToJsonString();
        ICall[] forged =
        [
            new BingoDailyCall(),
            new BingoDrawCall(41),
            new BingoDrawCall(-1),
            new BingoCardsCall(),
            new BingoStarsCall(),
            new BingoMilestonesCall(1),
            new MarketBuyCall("bingo", AttemptList: [0, 0, 0, 0, 0, 0]),
            new MarketBuyCall("bingo", AttemptList: [12]),
            new MarketBuyCall("bingo", AttemptList: [8]),
            new MarketBuyCall("bingoHero", 0),
            new MarketBuyCall("bingoHero", -1),
        ];
        foreach (var call in forged)
            client.Refused(call);
        Assert.Equal(before, client.Load().ToJsonString());

        // This comes after the comparison because it changes the record. Of 3,000 numbers one is
        // left, so a draw of two is too many.
        client.Edit(player => player.Records.Get(BingoData.Key).SpinIndex = 2999);
        client.Refused(new BingoDrawCall(2));
        Assert.False(client.Buy(PurchaseType.BingoBundle0));
    }

    [Fact]
    public void The_market_outlasts_the_week_by_a_day_and_the_next_bingo_starts_afresh()
    {
        using var client = EventTests.In(EventCalendar.IsBingoWeek);
        var gold = new MarketBuyCall("bingo", AttemptList: [0]);
        client.Call(new BingoDailyCall());
        client.Call(new BingoDrawCall(30));
        client.Edit(player => player.Grant(Currency.BingoSoft, 1000));
        // The same purchase must succeed once the draws have ended and fail a day later.
        client.Clock.Advance(TimeSpan.FromDays(7));
        Assert.Contains("not running", client.Enter().Refused(new BingoDrawCall(1)));
        client.Call(gold);
        client.Clock.Advance(TimeSpan.FromDays(1));
        Assert.Contains("closed", client.Enter().Refused(gold));
        Assert.False(client.Buy(PurchaseType.BingoBundle0));

        // Whole weeks are added, so the hour and the weekday stay the same until the next bingo
        // week is found.
        while (!EventCalendar.IsBingoWeek(GameCalendar.Week(client.Clock.UtcNow)))
            client.Clock.Advance(TimeSpan.FromDays(7));
        var next = BingoData.Key.Read(client.Enter().Record(UserDataType.BingoData));
        Assert.Equal((3000, 0, 0, 0), (next.NumbersLeft, next.Points, next.DailyRewardIndex, next.MarketPurchases.Count));
    }
}
