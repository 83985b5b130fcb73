/*
 * Runs the battleship event: it hides ships on a board, takes shots at them and pays for hits,
 * wrecks and milestones. HiddenFleet keeps the layout in the player's records, while the event
 * record holds the shots and the collected wrecks. HandleAttempts sends each number of a request
 * to Shoot or to Collect, and a ship must be sunk before it can be collected. Once a board is
 * finished, the next layout is dealt and put among the claims. TakeRest gathers what a player left
 * uncollected.
 */
using System.Text.Json;
using static Rules.BattleshipRules;
using static Rules.Enums;

namespace Backend;

/// <summary>Where the ships of one board lie.</summary>
public sealed class HiddenFleet
{
    static readonly RecordKey<HiddenFleet> Key = new(UserDataType.BattleshipBoard_Internal);

    public int Week { get; set; }
    public int Board { get; set; }
    public List<List<int>> Layout { get; set; } = [];

    /// <summary>The tiles of each ship on the event's present board. They are dealt when they are first asked for.</summary>
    public static List<List<int>> Of(Player player, GameEventData record)
    {
        var fleet = player.Records.Get(Key);
        // The layout belongs to one week and one count of finished boards. A fleet dealt for board
        // 0 is replaced as soon as Collections holds one entry, and a new week replaces it as
        // well.
        if (fleet.Layout.Count == 0 || (fleet.Week, fleet.Board) != (record.EndingWeekId, record.Collections.Count))
            (fleet.Week, fleet.Board, fleet.Layout) = (record.EndingWeekId, record.Collections.Count, Deal(player.Tuning, player.Random));
        return fleet.Layout;
    }

    /// <summary>Each ship lies straight; ships may touch, but never cross.</summary>
    static List<List<int>> Deal(TuningDB tuning, Random random)
    {
        List<List<int>> layout = [];
        while (layout.Count < Ships)
        {
            var length = Length(tuning, layout.Count);
            // The upper bound of Next is exclusive, hence the + 1. On a grid of 10, a ship of 4
            // starts at 0 to 6 and so ends at 9 at the latest.
            var (line, start, isVertical) = (random.Next(GRID_SIZE), random.Next(GRID_SIZE - length + 1), random.Next(2) == 0);
            // Tiles are numbered row by row: the next tile of a vertical ship is GRID_SIZE further
            // on, that of a horizontal one 1 further.
            var ship = Enumerable.Range(start, length).Select(at => isVertical ? at * GRID_SIZE + line : line * GRID_SIZE + at).ToList();
            // A ship that crosses another is dropped and rolled again with the same length, since
            // the count has not grown. A ship's place in the layout is therefore its number.
            if (!layout.Exists(other => other.Exists(ship.Contains)))
                layout.Add(ship);
        }
        return layout;
    }
}

static class BattleshipFunctions
{
    [ScoreCurve(StatisticsType.EventBattleship)]
    static int Score(Resident who) => who.BoardGameScore(WeekType.BattleshipScrolls, typical: 20);

    [EachLogin]
    static void TellLayout(Player player)
    {
        if (player.Events.Find(EventType.Battleship) is { } record)
            player.Claims[BattleshipAttemptsCall.Layout] = JsonSerializer.SerializeToNode(HiddenFleet.Of(player, record));
    }

    [ServerFunction, EarnedReward]
    static Claims HandleAttempts(Player player, BattleshipAttemptsCall request)
    {
        var record = player.RunningEvent(EventType.Battleship);
        // The numbers are handled in order, so one request may sink a ship and then collect it.
        // BOAT_ADD_ON + 2 collects ship 2; anything below BOAT_ADD_ON is a tile.
        foreach (var attempt in request.AttemptList)
            if (attempt >= BattleshipAttemptsCall.BOAT_ADD_ON)
                Collect(player, record, attempt - BattleshipAttemptsCall.BOAT_ADD_ON);
            else
                Shoot(player, record, attempt);
        return player.Claims;
    }

    static void Shoot(Player player, GameEventData record, int tile)
    {
        var board = record.Extra<BattleshipData>();
        // The tile is checked before the rocket is charged, so a refused shot costs nothing.
        if (!board.IsClickable(player.Tuning, tile))
            throw new Refusal("This square cannot be fired at.");
        player.Charge(Currency.EventRockets, 1);
        var isHit = board.Shoot(HiddenFleet.Of(player, record), tile) >= 0;
        player.Counters[isHit ? MivvoStats.BattleshipHits : MivvoStats.BattleshipMisses]++;
        if (isHit)
            player.Pay(HitReward(player.Tuning));
    }

    static void Collect(Player player, GameEventData record, int ship)
    {
        if (!record.Extra<BattleshipData>().GetKilledBoats(player.Tuning).Contains(ship))
            throw new Refusal("No such wreck is waiting.");
        // Collecting the last wreck adds to Collections. The count from before shows whether that
        // happened, and only then is a new layout told.
        var boards = record.Collections.Count;
        player.Pay(Take(player, record, ship));
        if (record.Collections.Count > boards)
            TellLayout(player);
    }

    /// <summary>A wreck brings a point and a prize, and the last one of a board that board's rewards.</summary>
    static List<Reward> Take(Player player, GameEventData record, int ship)
    {
        player.AddEventScore(record, StatisticsType.EventBattleship, 1);
        List<Reward> prizes = [ShipReward(player.Tuning)];
        if (record.Extra<BattleshipData>().Collect(record, ship))
            prizes.AddRange(BoardRewards(player.Tuning));
        return prizes;
    }

    [Unclaimed(EventType.Battleship, HofEvents.Battleship, "event_ship_breaker")]
    static IEnumerable<Reward> TakeRest(Player player, GameEventData record)
    {
        var board = record.Extra<BattleshipData>();
        // ToList takes all wrecks at once. Left lazy, they would be taken only while the result is
        // put together; this way their points are surely in before the track is read.
        var wrecks = board.GetKilledBoats(player.Tuning).SelectMany(ship => Take(player, record, ship)).ToList();
        return [.. wrecks, .. Track(player.Tuning).Waiting(board.Points(record), board.Milestones)];
    }

    [ServerFunction, EarnedReward]
    static Claims CollectMilestones(Player player, BattleshipMilestonesCall request)
    {
        var record = player.RunningEvent(EventType.Battleship);
        var board = record.Extra<BattleshipData>();
        // PayMilestones needs the count from before this claim, so the count is raised afterwards:
        // 2 collected and 3 asked for leave 5.
        player.PayMilestones(Track(player.Tuning), board.Points(record), board.Milestones, request.Attempts);
        board.Milestones += request.Attempts;
        return player.Claims;
    }

    [ServerFunction, FreeGift]
    static Claims CollectDaily(Player player, BattleshipDailyCall _) =>
        player.CollectDailyGift(player.RunningEvent(EventType.Battleship).Extra<BattleshipData>());
}
