using System.Text.Json.Serialization;
using static Rules.BingoRules;
using static Rules.Enums;

namespace Rules;

/// <summary>A drawn ball.</summary>
/// <param name="Number">From 0; the player sees one more.</param>
/// <param name="Hits">The boards whose card had this number open; each earns a point.</param>
/// <param name="Finished">The boards on which it completed a line.</param>
public sealed record BingoBall(int Number, List<int> Hits, List<int> Finished);

/// <summary>A bingo week: the numbers and cards that were dealt for it, and how far the player has come. Each board shows one card at a time.</summary>
public sealed class BingoData
{
    public static readonly RecordKey<BingoData> Key = new(UserDataType.BingoData);

    public int WeekId { get; set; }

    /// <summary>The week's numbers in the order in which they are drawn.</summary>
    public List<int> Rolls { get; set; } = [];

    /// <summary>How many numbers are drawn.</summary>
    public int SpinIndex { get; set; }

    /// <summary>Each board's cards one after another, row by row. A negative number is a free slot.</summary>
    public int[][] BoardsRaw { get; set; } = [];

    /// <summary>For each board, the tiers of its finished cards.</summary>
    public List<int>[] BoardsFinished { get; set; } =
    [
        [],
        [],
        [],
        [],
    ];

    /// <summary>For each board, where <see cref="SpinIndex"/> stood when each card was finished.</summary>
    public List<int>[] BoardSpawns { get; set; } =
    [
        [],
        [],
        [],
        [],
    ];
    public int[] BoardsCollected { get; set; } = new int[BOARD_COUNT];
    public int Points { get; set; }

    /// <summary>Claimed over all rounds of the track.</summary>
    public int Milestones { get; set; }
    public int StarMilestones { get; set; }

    /// <summary>The day of the last gift; 0 before the first.</summary>
    public int DailyRewardIndex { get; set; }

    /// <summary>The index of the goods, once for each purchase.</summary>
    public List<int> MarketPurchases { get; set; } = [];
    public List<int> HeroPurchases { get; set; } = [];

    [JsonIgnore]
    public int NumbersLeft => Rolls.Count - SpinIndex;

    /// <summary>The claimed cards: a star each.</summary>
    [JsonIgnore]
    public int BoardCollections => BoardsCollected.Sum();

    [JsonIgnore]
    public bool IsAnyCardReady => Boards.Any(IsCardReadyToCollect);

    static IEnumerable<int> Boards => Enumerable.Range(0, BOARD_COUNT);

    public void BeginWeek(Random random, int week)
    {
        (WeekId, Rolls, BoardsRaw) = (week, DealRolls(random), [.. Boards.Select(_ => DealBoard(random))]);
        (BoardsFinished, BoardSpawns, BoardsCollected) = (
            [
                [],
                [],
                [],
                [],
            ],
            [
                [],
                [],
                [],
                [],
            ],
            new int[BOARD_COUNT]
        );
        (MarketPurchases, HeroPurchases) = ([], []);
        SpinIndex = Points = Milestones = StarMilestones = DailyRewardIndex = 0;
    }

    public bool IsActive(int day) => WeekId == GameCalendar.WeekOfDay(day);

    /// <summary>The market stays open for one day after the week.</summary>
    public bool IsMarketOpen(int day) => WeekId > 0 && (IsActive(day) || IsActive(day - 1));

    public bool IsCardReadyToCollect(int board) => BoardsCollected[board] < BoardsFinished[board].Count;

    /// <summary>The tier of the board's finished card that waits to be claimed; 0 when none does.</summary>
    public int ReadyTier(int board) => IsCardReadyToCollect(board) ? BoardsFinished[board][BoardsCollected[board]] : 0;

    /// <param name="liveAction">The card that is being played, rather than the one that waits to be claimed.</param>
    public int[] GetBoard(int board, bool liveAction) =>
        BoardsRaw[board].AsSpan((liveAction ? BoardsFinished[board].Count : BoardsCollected[board]) % CACHE_SIZE * Slots, Slots).ToArray();

    /// <summary>The numbers drawn in the life of the card that the board shows, whether they are on it or not.</summary>
    public List<int> GetHits(int board)
    {
        var (spawns, card) = (BoardSpawns[board], BoardsCollected[board]);
        return Rolls[(card == 0 ? 0 : spawns[card - 1])..(IsCardReadyToCollect(board) ? spawns[card] : SpinIndex)];
    }

    /// <summary>The slots in the completed lines of the card that the board shows.</summary>
    public List<int> GetBingoSlots(int board)
    {
        var (card, hits) = (GetBoard(board, liveAction: false), GetHits(board));
        return
        [
            .. BingoRecipes
                .Where(line => line.All(slot => card[slot] < 0 || hits.Contains(card[slot])))
                .SelectMany(line => line)
                .Distinct(),
        ];
    }

    /// <summary>Draws the next number. A board whose finished card waits still earns points on its next one, but finishes no other.</summary>
    public BingoBall SaveReveal()
    {
        var ball = new BingoBall(Rolls[SpinIndex++], [], []);
        foreach (var board in Boards)
        {
            if (!GetBoard(board, liveAction: true).Contains(ball.Number) || GetHits(board).SkipLast(1).Contains(ball.Number))
                continue;
            Points++;
            ball.Hits.Add(board);
            if (IsCardReadyToCollect(board) || GetBingoSlots(board) is not [_, ..] slots)
                continue;
            BoardSpawns[board].Add(SpinIndex);
            BoardsFinished[board].Add(GetBingoTier(slots.Count));
            ball.Finished.Add(board);
        }
        return ball;
    }

    /// <summary>Claims the finished cards and returns what they pay together.</summary>
    public Reward[] CollectBoards(TuningDB tuning)
    {
        var rewards = CardRewards(tuning, Boards.Sum(ReadyTier));
        foreach (var board in Boards.Where(IsCardReadyToCollect))
            BoardsCollected[board]++;
        return rewards;
    }

    public List<Reward> ReadyStarRewards(TuningDB tuning) =>
        [.. StarTrack(tuning).Skip(StarMilestones).TakeWhile(step => step.Needs <= BoardCollections).Select(step => step.Reward)];

    public List<Reward> ClaimStarRewards(TuningDB tuning)
    {
        var rewards = ReadyStarRewards(tuning);
        StarMilestones += rewards.Count;
        return rewards;
    }

    /// <summary>Claims all that is left when the week ends, and returns the rewards.</summary>
    public List<Reward> ClaimRest(TuningDB tuning)
    {
        List<Reward> rewards = [.. CollectBoards(tuning), .. ClaimStarRewards(tuning)];
        for (var track = Track(tuning); track.IsReady(Points, Milestones); Milestones++)
            rewards.Add(track.RewardAt(Milestones));
        return rewards;
    }

    public bool IsDailyRewardReady(int day) => IsActive(day) && DailyRewardIndex < day;

    public Reward[] ClaimDailyReward(TuningDB tuning, int day)
    {
        var rewards = DailyRewards(tuning, isFirstDay: DailyRewardIndex == 0);
        DailyRewardIndex = day;
        return rewards;
    }

    public int Purchases(BingoGoods goods) => PurchasesOf(goods).Count(index => index == goods.Index);

    public void AddPurchase(BingoGoods goods) => PurchasesOf(goods).Add(goods.Index);

    List<int> PurchasesOf(BingoGoods goods) => goods.IsFighter ? HeroPurchases : MarketPurchases;
}
