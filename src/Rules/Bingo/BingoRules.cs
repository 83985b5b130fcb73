using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>How bingo is dealt, and what it pays.</summary>
public static class BingoRules
{
    public const int BOARD_COUNT = 4,
        BOARD_SIZE = 5,
        Slots = BOARD_SIZE * BOARD_SIZE,
        StarSlot = 12,
        MAX_SPINS = 5;

    /// <summary>The cards that are dealt for each board; after the last, the first comes again.</summary>
    public const int CACHE_SIZE = 15;

    const int Balls = 75,
        Drums = 40;

    /// <summary>The slots of the five rows, the five columns and the two diagonals.</summary>
    public static readonly IReadOnlyList<int[]> BingoRecipes =
    [
        .. Enumerable.Range(0, BOARD_SIZE).Select(static row => Line(row * BOARD_SIZE, 1)),
        .. Enumerable.Range(0, BOARD_SIZE).Select(static column => Line(column, BOARD_SIZE)),
        Line(0, BOARD_SIZE + 1),
        Line(BOARD_SIZE - 1, BOARD_SIZE - 1),
    ];

    static readonly Currency[] milestoneRewards =
    [
        .. Enumerable.Repeat((Currency[])[BingoTicket, BingoSoft, BingoTicket, Relics], 4).SelectMany(static four => four).SkipLast(1),
        HeroCard,
    ];

    static int[] Line(int first, int step) => [.. Enumerable.Range(0, BOARD_SIZE).Select(i => first + i * step)];

    /// <summary>The week's numbers: several rounds, each of which holds every ball once in random order.</summary>
    public static List<int> DealRolls(Random random) => [.. Enumerable.Range(0, Drums).SelectMany(_ => Shuffled(random, 0, Balls))];

    /// <summary>The cards of one board.</summary>
    public static int[] DealBoard(Random random) => [.. Enumerable.Range(0, CACHE_SIZE).SelectMany(_ => DealCard(random))];

    /// <summary>Each column has its own fifth of the numbers.</summary>
    static IEnumerable<int> DealCard(Random random)
    {
        const int share = Balls / BOARD_SIZE;
        var columns = Enumerable.Range(0, BOARD_SIZE).Select(column => Shuffled(random, column * share, share)).ToList();
        return Enumerable.Range(0, Slots).Select(slot => slot == StarSlot ? -1 : columns[slot % BOARD_SIZE][slot / BOARD_SIZE]);
    }

    static int[] Shuffled(Random random, int first, int count)
    {
        var numbers = Enumerable.Range(first, count).ToArray();
        random.Shuffle(numbers);
        return numbers;
    }

    /// <param name="count">The slots in completed lines: one line has 5, two that cross have 9.</param>
    public static int GetBingoTier(int count) =>
        count switch
        {
            0 => 0,
            <= 5 => 1,
            <= 9 => 2,
            _ => 3,
        };

    [TuningRow(Bingo_BoardRewards)]
    sealed record CardAmounts(int Gems, int Soft, int Tickets);

    public static Reward[] CardRewards(TuningDB tuning, int tiers)
    {
        var amounts = tuning.Read<CardAmounts>();
        return [new(Gems, tiers * amounts.Gems), new(BingoSoft, tiers * amounts.Soft), new(BingoTicket, tiers * amounts.Tickets)];
    }

    [TuningRow(Bingo_DailyRewards)]
    sealed record DailyAmounts(int FirstDayTickets, int FirstDaySoft, int Tickets, int Soft);

    public static Reward[] DailyRewards(TuningDB tuning, bool isFirstDay)
    {
        var amounts = tuning.Read<DailyAmounts>();
        return isFirstDay
            ? [new(BingoTicket, amounts.FirstDayTickets), new(BingoSoft, amounts.FirstDaySoft)]
            : [new(BingoTicket, amounts.Tickets), new(BingoSoft, amounts.Soft)];
    }

    public static MilestoneTrack Track(TuningDB tuning) =>
        new(tuning, Bingo_Milestone_Requirements, Bingo_Milestone_Rewards, milestoneRewards);

    /// <summary>The rewards and the numbers of claimed cards that they need. This track does not begin again.</summary>
    public static IEnumerable<(int Needs, Reward Reward)> StarTrack(TuningDB tuning) =>
        tuning
            .GetArray(Bingo_StarMilestone_Requirements)
            .Select((needs, i) => (needs, new Reward(BingoHard, tuning.GetValue(Bingo_StarMilestone_Rewards, i))));
}
