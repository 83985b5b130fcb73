using Game;
using Game.Bingo;
using Game.LiveEvents;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class BingoJourney
{
    const string Player = "give Joe 10, XpLevel 60, Progress_Campaign 30, Gems 300";

    static BingoData Bingo => UserData.MyBingoData;

    [Belongings]
    static IEnumerable<string> Cards() => Bingo.WeekId > 0 ? [$"Bingo: {BingoData.Key.Write(Bingo).ToJsonString()}"] : [];

    [Fact]
    public void A_card_is_finished_and_its_winnings_are_spent()
    {
        using var game = new Journey();
        game.Play(Player, "week bingo", "give BingoTicket 40, BingoHard 60", "event BingoWeek", "tap collect", "wait 0.5");
        game.Play("tap spin", "wait 0.5", "key Escape", "wait 0.5"); // left while the balls roll
        game.Restart();
        Assert.Equal((5, 75), (Bingo.SpinIndex, Inventory.BingoTickets));

        game.Play("event BingoWeek", "expect spin = Draw 5");
        while (!Bingo.IsAnyCardReady)
            game.Play("tap spin", "tap spin", "wait 1.5");
        Assert.Equal(80 - Bingo.SpinIndex, Inventory.BingoTickets);
        game.Play(
            "tap claim",
            "wait 0.6",
            "tap collect",
            "wait 0.6",
            "tap stars",
            "wait 0.6",
            "tap dialog/prize",
            "key Escape",
            "wait 0.5"
        );
        Assert.False(Bingo.IsAnyCardReady || BingoGame.IsStarRewardReady);
        Assert.NotEqual(0, Bingo.StarMilestones);
        game.Play("tap prize", "tap market", "wait 1", "tap offer/buy", "wait 0.5", "tap more", "tap confirm", "wait 0.5");
        game.Play("tap tabs/tab#2", "wait 0.6", "tap offer/buy", "wait 0.5", "tap confirm", "wait 8");
        game.Restart();
        Assert.Equal((1, 2, 1), (Bingo.Milestones, Bingo.MarketPurchases.Count, Bingo.HeroPurchases.Count));
    }

    [Fact]
    public void A_crash_loses_neither_a_draw_nor_a_claim()
    {
        using var game = new Journey();
        game.Play(Player, "week bingo", "bingo 60", "event BingoWeek", "tap collect", "wait 0.5", "cut yes");
        Assert.All([BingoGame.ClaimCards(), BingoGame.ClaimStars(), BingoGame.ClaimMilestone()], Assert.NotEmpty);
        BingoGame.Spin();
        game.Crash(Cards);
        game.Play("event BingoWeek");
        while (Bingo.IsAnyCardReady)
            game.Play("tap claim", "wait 0.6", "tap collect", "wait 0.6");
        game.Play("tap spin", "wait 0.5");
        game.Crash(Cards);
        Assert.Equal(70, Bingo.SpinIndex);
    }

    [Fact]
    public void The_last_days_have_a_shortcut_and_the_market_stays_a_day_longer()
    {
        using var game = new Journey();
        game.Play(
            Player,
            "week bingo",
            "day +6",
            "give Gems 0",
            "event OneTimeOnlyCustomSale",
            "tap buy",
            "wait 0.5",
            "tap pay",
            "wait 2",
            "vip",
            "leave",
            "wait 1.5"
        );
        game.Play("tap BingoShortcut", "wait 1.5", "tap collect", "wait 0.5", "expect spin", "leave");
        game.Play("day +1", "give Gems 0", "event BingoWeek", "tap tabs/tab#3", "wait 0.6");
        game.Play("tap offer/buy", "wait 0.5", "tap confirm", "wait 0.5", "tap pay", "wait 2", "vip");
        Assert.Equal((40, 110), (Inventory.BingoTickets, Inventory.BingoSoft));
        game.Restart();
        game.Play("day +1", "give Gems 0");
        Assert.DoesNotContain(EventEntry.Listed(), static entry => entry.Type == EventType.BingoWeek);
    }
}
