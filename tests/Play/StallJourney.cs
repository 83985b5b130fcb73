using Game;
using static Rules.Enums;

namespace PlayTests;

public sealed class StallJourney
{
    static StallData First => StoreManager.StoresData[WeaponType.Nunchucks];

    /// <summary>A player whose first stall has a star and stands closed.</summary>
    static Journey WithStall(string stalls = "1 1 1")
    {
        var game = new Journey();
        game.Play("stalls " + stalls);
        return game;
    }

    static void Pass(Journey game, TimeSpan time)
    {
        game.World.Clock.Advance(time);
        game.Host.Run(0.5f);
    }

    [Fact]
    public void A_stall_opens_sells_and_pays_and_a_restart_changes_nothing()
    {
        using var game = WithStall();
        var (pizzas, cost) = (Inventory.Tickets, First.TicketCost);
        game.Tap("open stall");
        Assert.Equal(pizzas - cost, Inventory.Tickets);
        Assert.True(First.IsDay);
        game.Restart();
        Assert.True(First.IsDay);

        Pass(game, First.Duration);
        Assert.True(First.IsNight);
        var (gold, xp, payout) = (Inventory.Gold, First.XpReward, First.Payout);
        game.Tap("collect stall");
        Assert.Equal((gold + payout, xp), (Inventory.Gold, Inventory.GetCurrency(Currency.XP)));
        game.Restart();
        Assert.False(First.IsOpen);
    }

    [Fact]
    public void Every_run_between_two_calls_counts()
    {
        using var game = WithStall();
        var gold = Inventory.Gold;
        for (var run = 0; run < 3; run++)
        {
            game.Tap("open stall");
            Pass(game, First.Duration);
            game.Tap("collect stall");
        }
        Assert.Equal(gold + 3 * First.Payout, Inventory.Gold);
        game.Restart();
        Assert.Equal(3, First.CollectCount);
    }
}
