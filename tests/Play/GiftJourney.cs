/*
 * Plays the hourly gift and the welcome gift in a headless game and checks the wallet, the streak
 * and the day count. Time jumps through the world's clock, and Restart closes and reopens the game
 * and fails when the player's belongings differ afterwards, so a gift that is lost or paid again
 * at login shows up there.
 */
using Game;
using Game.Progression;

namespace PlayTests;

public sealed class GiftJourney
{
    [Fact]
    public void Gifts_come_by_the_hour_and_by_the_day_and_pay_once()
    {
        using var game = new Journey();
        game.Play("give Smith 5, XpLevel 3, Progress_Campaign 20");
        Assert.True(UserData.Hourly.IsReady);
        // Noted before the tap, so that the wallet is measured against the gift that was on offer.
        var (kind, amount) = (UserData.Hourly.RewardType, UserData.Hourly.RewardAmount);
        var before = Inventory.GetCurrency((Rules.Enums.Currency)kind!);
        game.Play("expect no fighters/badge", "tap collect gift", "expect fighters/badge"); // the gold trains a fighter
        Assert.Equal(before + amount, Inventory.GetCurrency((Rules.Enums.Currency)kind));
        Assert.False(UserData.Hourly.IsReady);
        game.Restart();
        Assert.Equal((1, false), (UserData.Hourly.Streak, UserData.Hourly.IsReady));

        game.World.Clock.Advance(TimeSpan.FromMinutes(3));
        game.Host.Run(1);
        game.Tap("collect gift");
        Assert.Equal(2, UserData.Hourly.Streak);

        // The steps of Restart are taken by hand here, because four days must pass while the game
        // is closed, and the last claim must be answered before that.
        game.Settle();
        game.World.Close();
        game.World.Clock.Advance(TimeSpan.FromDays(4));
        game.Start();
        game.ToLobby();
        game.Host.Run(2);
        Assert.NotNull(UI_WelcomePopup.Instance);
        Assert.False(WelcomeBackData.IsReady);
        game.Tap("collect welcome");
        game.Host.Run(2);
        game.Restart();
        Assert.Null(UI_WelcomePopup.Instance);
    }

    [Fact]
    public void Gifts_go_on_after_a_clock_that_was_a_year_ahead()
    {
        using var game = new Journey();
        game.World.Clock.Advance(TimeSpan.FromDays(365));
        game.Play("restart", "give Smith 5, XpLevel 3, Progress_Campaign 20", "tap collect gift");
        game.Settle();
        var day = UserData.CurrentDayIndex;

        // Going back a year must not lower the day index: it stays at day, and one day later it
        // reads day + 1.
        game.World.Clock.Advance(TimeSpan.FromDays(-365));
        game.Restart();
        Assert.Equal((day, false), (UserData.CurrentDayIndex, UserData.Hourly.IsReady));
        game.World.Clock.Advance(TimeSpan.FromMinutes(3));
        game.Play("wait 1", "tap collect gift");
        game.Restart();
        Assert.Equal(2, UserData.Hourly.Streak);

        game.Play("day +1", "restart", "wait 2", "tap collect welcome", "wait 2");
        Assert.Equal(day + 1, UserData.CurrentDayIndex);
        game.Restart();
    }
}
