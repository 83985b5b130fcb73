using Game;
using Game.DiceBoard;
using Game.LiveEvents;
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
                $"Dice board: {Dice.BoardData.OverallSlot} {record.ExtraData} {Dice.Points} stars, claimed {string.Join(' ', record.Collections)}",
            ]
            : [];

    static bool HasBadge => EventEntry.Listed().Single(static entry => entry.Type == EventType.Monopoly).HasBadge;

    /// <summary>The second tap must only hurry the walk.</summary>
    static void Roll(Journey game) => game.Play("tap roll", "tap roll", "wait 2.6");

    [Fact]
    public void A_board_is_finished_and_the_next_begins()
    {
        using var game = new Journey();
        game.Play(Player, "week dice", "diceboard 27", "rolls EventMonopoly 1 0 3 13 3", "rolls EventMonopolyCave 7");
        game.Play("event Monopoly", "tap collect", "wait 0.5");
        Roll(game);
        Assert.Equal((29, 2, 110), (Dice.BoardData.OverallSlot, Dice.Points, Inventory.MonopolyEggs));
        game.Play("tap roll", "wait 0.3", "key Escape", "wait 0.5"); // left in the middle of the move
        game.Restart();
        Assert.True(Dice.BoardData.IsBoardCompleted && HasBadge);

        var gems = Inventory.Gems;
        game.Play("event Monopoly", "tap roll", "wait 0.6", "tap claim", "wait 1", "tap collect", "wait 1");
        Assert.Equal((0, 5 + 315, 130, gems + 100), (Dice.BoardData.OverallSlot, Dice.Points, Inventory.MonopolyEggs, Inventory.Gems));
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
        game.Play("tap collect", "tap collect", "wait 0.5", "tap EventDiceDust/touch", "wait 0.5", "tap confirm", "wait 0.5");
        Assert.Equal((gems + 50 - 100, 140), (Inventory.Gems, Inventory.MonopolyEggs));
        game.Restart();
    }

    [Fact]
    public void The_badge_follows_the_milestones_into_the_second_round()
    {
        using var game = new Journey();
        game.Play(Player, "week dice", "give EventMonopoly 810");
        Dice.ClaimDailyGift();
        for (var i = 0; i < 13; i++)
            Assert.True(HasBadge && Dice.ClaimMilestone());
        Assert.False(HasBadge);
        game.Restart();
    }
}
