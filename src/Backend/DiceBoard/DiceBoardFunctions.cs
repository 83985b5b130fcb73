using static Rules.Enums;

namespace Backend;

/// <summary>The dice board of every fourth week.</summary>
static class DiceBoardFunctions
{
    const StatisticsType Stars = StatisticsType.EventMonopoly;

    /// <summary>Draws from sixty numbers, a multiple of every die's number of faces, so that any die can use them.</summary>
    [Roller(MivvoRolls.EventMonopoly, stock: 250)]
    static void Dice(Player player, List<int> queue) => queue.Add(player.Random.Next(60));

    [Roller(MivvoRolls.EventMonopolyCave, stock: 100)]
    static void Cave(Player player, List<int> queue) => queue.Add(player.Random.Pick([.. MonopolyBoardConsts.CaveOdds(player.Tuning)]));

    /// <summary>DiceBoardTests holds this against what a week's free eggs earn.</summary>
    [ScoreCurve(Stars)]
    static int Score(Resident who) => who.BoardGameScore(WeekType.MonopolyOrbs, 300);

    /// <summary>A tile can pay more eggs than the die has cost. A lap or a board cannot: DiceBoardTests checks the tuning for that.</summary>
    [ServerFunction, EarnedReward]
    static Claims Roll(Player player, RollTheDiceCall request)
    {
        var record = player.RunningEvent(EventType.Monopoly);
        var board = record.Extra<MonopolyBoard>();
        foreach (var die in request.AttemptList)
        {
            if (!Enum.IsDefined(die))
                throw new Refusal("There is no such die.");
            if (board.IsBoardCompleted)
                throw new Refusal("The completed sets must be claimed first.");
            player.Charge(Currency.EventDiceDust, MonopolyBoardConsts.Cost(player.Tuning, die));
            var steps = MonopolyBoardConsts.Pips(die, player.Rolls.Take(MivvoRolls.EventMonopoly, 1)[0]);
            Pay(player, record, board.Walk(player.Tuning, steps, () => player.Rolls.Take(MivvoRolls.EventMonopolyCave, 1)[0]).Rewards);
        }
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims ClaimSets(Player player, MonopolySetsCall _)
    {
        var record = player.RunningEvent(EventType.Monopoly);
        var board = record.Extra<MonopolyBoard>();
        Pay(player, record, board.IsSetReady ? board.ClaimSets(player.Tuning) : throw new Refusal("No completed set is waiting."));
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims ClaimMilestones(Player player, MonopolyMilestonesCall request)
    {
        var (record, track) = (player.RunningEvent(EventType.Monopoly), MonopolyBoardConsts.Track(player.Tuning));
        player.PayMilestones(track, player.EventScore(record, Stars), record.Collections.Count, request.Attempts);
        for (var i = 0; i < request.Attempts; i++)
            record.Collections.Add(record.Collections.Count % track.Count);
        return player.Claims;
    }

    [ServerFunction, FreeGift]
    static Claims ClaimDaily(Player player, MonopolyDailyCall _) =>
        player.CollectDailyGift(player.RunningEvent(EventType.Monopoly).Extra<MonopolyBoard>());

    static void Pay(Player player, GameEventData record, IEnumerable<Reward> rewards) => player.Pay(CountStars(player, record, rewards));

    /// <summary>Counts the stars among the rewards for the event's own week, and returns the others.</summary>
    static IEnumerable<Reward> CountStars(Player player, GameEventData record, IEnumerable<Reward> rewards)
    {
        foreach (var reward in rewards.Where(static reward => reward.Kind is Stars))
            player.AddEventScore(record, Stars, reward.Amount);
        player.Counters.Raise(MivvoStats.Best_EventMonopoly, player.EventScore(record, Stars));
        return rewards.Where(static reward => reward.Kind is not Stars);
    }

    [Unclaimed(EventType.Monopoly, HofEvents.Monopoly, "event_dino_dice")]
    static IEnumerable<Reward> TakeRest(Player player, GameEventData record)
    {
        var sets = CountStars(player, record, record.Extra<MonopolyBoard>().ClaimSets(player.Tuning));
        return [.. sets, .. MonopolyBoardConsts.Track(player.Tuning).Waiting(player.EventScore(record, Stars), record.Collections.Count)];
    }
}
