using Backend;
using Game;
using Game.DiceBoard;
using Game.LiveEvents;
using Rules;
using static Rules.Enums;

namespace PlayTests;

public sealed class DiceBoardJourney
{
    const string Player = "give Joe 10, XpLevel 60, Progress_Campaign 30, Gems 300";

    static DiceGame Dice => DiceGame.Instance;

    [Belongings]
    static IEnumerable<string> Board() =>
        UserData.Events.GetEventData(EventType.Monopoly) is { } record
            ?
            [
                $"Dice board: {System.Text.Json.JsonSerializer.Serialize(Dice.BoardData)} {Dice.Points} stars, claimed {string.Join(' ', record.Collections)}",
            ]
            : [];

    static bool HasBadge => EventEntry.Listed().Single(static entry => entry.Type == EventType.Monopoly).HasBadge;

    /// <summary>The later taps must only hurry the walk.</summary>
    static void Roll(Journey game)
    {
        game.Play("tap roll", "tap roll", "tap rankings");
        Assert.True(game.Host.RunUntil(static () => !Screens.Find<UI_MonopolyScreen>()!.IsScreenLocked));
        Assert.Null(Screens.Find<Game.Profiles.UI_GenericLeaderboard>());
    }

    [Fact]
    public void A_board_is_finished_and_the_next_begins()
    {
        using var game = new Journey();
        int[] steps = [1, 2, 1, 2, 1, 2, 2, 1, 2, 3, 2, 1, 2, 2, 1, 2, 2, 1]; // from one color tile to the next
        var rolls = string.Join(' ', steps.Select(static step => step - 1));
        game.Play(Player, "week dice", "give EventDiceDust 160", $"rolls EventMonopoly {rolls} 3 13 3");
        game.Play("event Monopoly", "tap collect", "wait 0.5");
        for (var roll = 1; roll < steps.Length; roll++)
        {
            Roll(game);
            if (roll != 9)
                continue;
            game.Restart();
            game.Play("event Monopoly");
        }
        Assert.Equal((29, 5 * 6 + 3, 110), (Dice.BoardData.OverallSlot, Dice.Points, Inventory.MonopolyEggs));
        game.Play("tap roll", "wait 0.3", "key Escape", "wait 0.5"); // left in the middle of the move
        game.Restart();
        Assert.True(Dice.BoardData.IsBoardCompleted && HasBadge);

        var gems = Inventory.Gems;
        game.Play("event Monopoly", "tap roll", "wait 0.6", "tap claim", "wait 1", "tap collect", "wait 1");
        Assert.Equal((0, 6 * 6 + 315, 130, gems + 100), (Dice.BoardData.OverallSlot, Dice.Points, Inventory.MonopolyEggs, Inventory.Gems));
        Roll(game);
        game.Play("tap swap", "wait 0.5", "tap D12", "wait 0.5");
        Roll(game); // 13 is a 2 on this die
        Assert.Equal([4, 6], Dice.BoardData.LandedSlots);
        game.Play("tap prize", "wait 0.5");
        game.Restart();
        Assert.Equal(1, Dice.Claimed);
    }

    [Fact]
    public void The_cave_pays_and_eggs_can_be_bought()
    {
        using var game = new Journey();
        game.Play(Player, "week dice", "diceboard 15", "rolls EventMonopoly 0", "rolls EventMonopolyCave 1");
        game.Play("event Monopoly", "tap collect", "wait 0.5");
        var gems = Inventory.Gems;
        Roll(game);
        game.Play("wait 0.6", "tap collect", "tap collect", "wait 0.5", "tap EventDiceDust/touch", "wait 0.5", "tap confirm", "wait 0.5");
        Assert.Equal((gems + 50 - 100, 140), (Inventory.Gems, Inventory.MonopolyEggs));
        game.Restart();
    }

    /// <summary>Also when the player sets the clock: both sides stay in the week of the login.</summary>
    [Theory, InlineData(7), InlineData(-7)]
    public void A_star_counts_for_the_week_of_the_login(int days)
    {
        using var game = new Journey();
        game.Play(
            Player,
            "week dice",
            "diceboard 15",
            "give EventMonopoly 2, EventDiceDust 50",
            "rolls EventMonopoly 0",
            "rolls EventMonopolyCave 6"
        );
        game.World.Clock.Advance(TimeSpan.FromDays(days));
        var star = Dice.Roll(MonopolyBoardConsts.DiceType.D20).Rewards.Where(static reward => reward.Kind is StatisticsType.EventMonopoly);
        Assert.Equal(2 + Assert.Single(star).Amount, Dice.Points);
        Assert.Equal(Dice.Points, new Game.Profiles.FriendProfile()[StatisticsType.EventMonopoly]);
        game.Settle();
        var stored = 0;
        game.World.Backend.Edit(
            PlayFabLogin.PlayFabID!,
            player => stored = player.EventScore(player.Events.Find(EventType.Monopoly)!, StatisticsType.EventMonopoly)
        );
        Assert.Equal(Dice.Points, stored);
    }

    [Fact]
    public void A_crash_loses_no_roll()
    {
        using var game = new Journey();
        game.Play(Player, "week dice", "rolls EventMonopoly 0 0 0", "event Monopoly", "tap collect", "wait 0.5", "cut yes");
        Dice.Roll(MonopolyBoardConsts.DiceType.D20);
        Dice.Roll(MonopolyBoardConsts.DiceType.D4);
        game.Crash(Board);
        game.Play("event Monopoly", "tap roll", "wait 0.9"); // in the middle of the walk
        game.Crash(Board);
        Assert.Equal((3, 120 - 18 - 8 + 2 - 10), (Dice.BoardData.OverallSlot, Inventory.MonopolyEggs));
    }

    [Fact]
    public void The_badge_follows_the_milestones_into_the_second_round()
    {
        using var game = new Journey();
        game.Play(Player, "week dice", "give EventMonopoly 170");
        Dice.ClaimDailyGift();
        for (var i = 0; i < 13; i++)
            Assert.True(HasBadge && Dice.ClaimMilestone());
        Assert.False(HasBadge);
        game.Restart();
    }
}
