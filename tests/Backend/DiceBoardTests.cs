/*
 * Checks the weekly dice game: what a walk pays, what a die costs, which calls are refused, how a
 * week is ranked and how far the free eggs reach. Most tests take a client from InDiceWeek,
 * prepare the saved player through Edit, send a call and look at the player again; the two balance
 * tests compute from the tuning instead. Eggs are the currency EventDiceDust, stars the statistic
 * EventMonopoly. Board reads the state kept in the running event, so it needs a player who has
 * that event.
 */
using Backend;
using BackendTests.Junk;
using Rules;
using static Rules.Enums;
using static Rules.MonopolyBoardConsts;

namespace BackendTests;

public class DiceBoardTests
{
    static readonly RollTheDiceCall Roll = new([DiceType.D6]);

    static TestClient InDiceWeek() => EventTests.In(week => week % 4 == 0);

    static MonopolyBoard Board(Player player) => player.RunningEvent(EventType.Monopoly).Extra<MonopolyBoard>();

    /// <summary>
    /// TryAdd keeps an event that already runs and otherwise creates one ending this week, so the
    /// roll has a board in other weeks too. The 40 eggs cover the 10 that a D6 costs.
    /// </summary>
    [JunkExample(IsMove = true)]
    static RollTheDiceCall OneRoll(Player player)
    {
        player.Events.TryAdd(nameof(EventType.Monopoly), new() { EventType = EventType.Monopoly, EndingWeekId = player.Week });
        player.Grant(Currency.EventDiceDust, 40);
        return Roll;
    }

    [Theory]
    [InlineData(30, 3, 21, 0)] // past the start, onto a first red tile
    [InlineData(30, 2, 20, 0)]
    [InlineData(0, 6, 3, 0)] // leaving the start pays nothing; the third green tile
    [InlineData(6, 1, 2, 0)] // a tile found before pays again
    [InlineData(30, 1, 0, 20)]
    [InlineData(0, 2, 0, 0)] // these eggs are taken
    [InlineData(12, 4, 0, 10)] // the cave
    public void A_walk_pays(int from, int steps, int stars, int eggs)
    {
        using var client = InDiceWeek();
        client.Edit(player =>
        {
            // Slot 7 is found and the eggs of slot 2 are taken beforehand, for the cases 6 + 1 and
            // 0 + 2. The stored roll is steps + 5 because a roll is reduced to the faces of the
            // die and counted from 1: 3 steps store 8, and 8 % 6 + 1 = 3.
            var board = Board(player);
            (board.OverallSlot, board.LandedSlots, board.CollectedEggs) = (from, [7, 9], [2]);
            (player.Records.Rolls(MivvoRolls.EventMonopoly)[0], player.Records.Rolls(MivvoRolls.EventMonopolyCave)[0]) = (steps + 5, 2);
            player.Grant(Currency.EventDiceDust, 10);
        });
        client.Call(Roll);
        client.Edit(player =>
            Assert.Equal((stars, eggs), (player.Statistics[StatisticsType.EventMonopoly], player.Wallet[Currency.EventDiceDust]))
        );
    }

    /// <summary>The junk test lets a roll gain something, so it would not notice a free one.</summary>
    [Theory, InlineData(DiceType.D4, 8), InlineData(DiceType.D6, 10), InlineData(DiceType.D12, 14), InlineData(DiceType.D20, 18)]
    public void A_die_is_paid_before_its_tile_pays(DiceType die, int cost)
    {
        using var client = InDiceWeek();
        client.Edit(player =>
        {
            (Board(player).OverallSlot, player.Records.Rolls(MivvoRolls.EventMonopoly)[0]) = (30, 0); // 20 eggs are one step away
            // One egg short. The tile ahead pays 20, more than the dearest die costs, so a roll
            // that collected first and paid later would go through.
            player.Grant(Currency.EventDiceDust, cost - 1);
        });
        client.Refused(new RollTheDiceCall([die]));
        client.Edit(player => player.Grant(Currency.EventDiceDust, 1));
        client.Call(new RollTheDiceCall([die]));
        client.Edit(player => Assert.Equal(20, player.Wallet[Currency.EventDiceDust]));
    }

    /// <summary>The client knows the coming rolls, so a cheat could choose each die to suit them.</summary>
    [Fact]
    public void Not_even_the_best_luck_lets_the_eggs_last_for_ever()
    {
        using var client = InDiceWeek();
        client.Edit(player =>
        {
            static int Eggs(Reward reward) => reward.Kind is Currency.EventDiceDust ? reward.Amount : 0;
            var tuning = player.Tuning;
            var cave = CaveOdds(tuning).Index().Max(prize => Eggs(GetQuestionReward(tuning, prize.Index)));
            // The cave pays once a lap at most, so each step is credited with its share of the best prize.
            var roll = Enum.GetValues<DiceType>().Min(die => Cost(tuning, die) - (double)cave * FacesOf(die) / BOARD_SIZE);
            var eggTiles = Enumerable.Range(0, BOARD_SIZE).Where(slot => TileTypesOrder[slot] == TileType.EggGift);
            var gain = cave + BoardRewards(tuning).Sum(Eggs) + eggTiles.Sum(slot => Math.Max(0, Eggs(EggReward(tuning, slot)) - roll));
            // Finding the colour tiles takes at least one roll each, Sets * TILES_PER_COLOR in
            // all. Even at the cheapest net price these must cost no less than the most eggs to be
            // had meanwhile: the best cave prize, the board rewards and whatever an egg tile pays
            // above the extra roll it takes.
            Assert.InRange(gain, 0, Sets * TILES_PER_COLOR * roll);
        });
    }

    [Fact]
    public void What_is_not_paid_or_earned_is_refused_and_changes_nothing()
    {
        using var client = InDiceWeek();
        // Taken before the snapshot, so that the same call in the list below is a second claim.
        client.Call(new MonopolyDailyCall());
        var before = client.Load().ToJsonString();
        ICall[] forged =
        [
            new MonopolyDailyCall(),
            new RollTheDiceCall([(DiceType)4]),
            new RollTheDiceCall([.. Enumerable.Repeat(DiceType.D20, 100)]),
            new MonopolySetsCall(),
            new MonopolyMilestonesCall(1),
            new MonopolyMilestonesCall(-1),
        ];
        foreach (var call in forged)
            client.Refused(call);
        Assert.Equal(before, client.Load().ToJsonString());

        client.Edit(player =>
            Board(player).LandedSlots = [.. Enumerable.Range(0, BOARD_SIZE).Where(slot => TileTypesOrder[slot] == TileType.Color)]
        );
        Assert.Contains("claimed first", client.Refused(Roll));
        client.Clock.Advance(TimeSpan.FromDays(7));
        Assert.Contains("not running", client.Enter().Refused(new MonopolySetsCall()));
    }

    [Theory, InlineData(999_000, 0, 0), InlineData(100, 100, 3000)]
    public void The_final_rank_is_kept_also_after_a_month_away(int stars, int best, int worst)
    {
        // The month passes in one jump, so the rank is settled only at the next login. Places
        // count from 0: 999,000 stars must come first.
        using var client = InDiceWeek();
        client.Edit(player => player.Statistics[StatisticsType.EventMonopoly] = stars);
        client.Clock.Advance(TimeSpan.FromDays(30));
        Assert.InRange((int)client.Enter().Record(UserDataType.HallOfFame)!["Monopoly"]!, best, worst);
    }

    [Fact]
    public void The_free_eggs_of_a_week_earn_about_what_a_regular_of_the_town_has()
    {
        using var client = InDiceWeek();
        client.Edit(player =>
        {
            const int weeks = 40;
            var (tuning, random, stars) = (player.Tuning, new Random(1), 0);
            for (var week = 0; week < weeks; week++)
            {
                var board = new MonopolyBoard();
                var eggs = Enumerable.Range(0, 7).Sum(day => EventRules.GetEventFreeDailyReward(tuning, player.Week, day == 0).Amount);
                // The price is taken before the check, so a remainder too small for a die ends the
                // week unused. Eggs won on the way return to the budget, and ClaimSets comes after
                // the walk, so a set finished by this step counts at once.
                while ((eggs -= Cost(tuning, DiceType.D6)) >= 0)
                    foreach (
                        var (kind, amount, _) in board
                            .Walk(tuning, random.Next(1, 7), () => random.Next(8))
                            .Rewards.Concat(board.ClaimSets(tuning))
                    )
                        (eggs, stars) = (
                            eggs + (kind is Currency.EventDiceDust ? amount : 0),
                            stars + (kind is StatisticsType ? amount : 0)
                        );
            }
            Assert.InRange(stars / weeks, 240, 360);
        });
    }
}
