using static Rules.Enums;

namespace Rules;

/// <param name="StarUpgrades">The factions that gained a star, once for each star.</param>
public sealed record SlotsSpin(SlotsBoard Board, int Gems, int Points, List<int> StarUpgrades);

/// <summary>The player's week at the slot machine. Its changes return what the caller has to pay out.</summary>
public sealed class SlotsData
{
    public static readonly RecordKey<SlotsData> Key = new(UserDataType.SlotsData);

    /// <summary>The stars of each faction on the present board.</summary>
    public int[] FactionUpgrades
    {
        get;
        set => field = [.. Enumerable.Range(0, SlotsRules.Factions).Select(faction => value?.ElementAtOrDefault(faction) ?? 0)];
    } = new int[SlotsRules.Factions];

    /// <summary>The day of the last free tickets; 0 before the week's first.</summary>
    public int DailyRewardIndex { get; set; }

    /// <summary>Sets claimed on the present board.</summary>
    public int StarMilestones { get; set; }

    /// <summary>Rewards claimed from the points track, over all rounds.</summary>
    public int Milestones { get; set; }
    public int SpinIndex { get; set; }
    public int WeekId { get; set; }
    public int Points { get; set; }

    public int FactionSetsCompleted() => FactionUpgrades.Count(static stars => stars >= SlotsRules.MaxStars);

    /// <summary>The machine waits until the sets are claimed.</summary>
    public bool IsAllSetsCompleted() => FactionSetsCompleted() == SlotsRules.Factions;

    public bool IsPointMilestoneReady() => StarMilestones < FactionSetsCompleted();

    public bool IsMilestoneReady(TuningDB tuning) => Points >= SlotsRules.GetRequirement(tuning, Milestones);

    public bool IsDailyRewardReady(int day) => DailyRewardIndex < day;

    public void BeginWeek(int week)
    {
        (WeekId, DailyRewardIndex, Milestones, SpinIndex, Points) = (week, 0, 0, 0, 0);
        ResetBoard();
    }

    /// <summary>Points go by the stars from before the spin.</summary>
    public SlotsSpin Spin(TuningDB tuning, int roll)
    {
        var board = new SlotsBoard(roll);
        var points = board
            .Triples.Concat(board.Doubles)
            .Sum(match => SlotsRules.PointsOf(tuning, FactionUpgrades[board.Tiles[match[0]]], isTriple: match.Length == 3));
        var upgrades = new List<int>();
        foreach (var faction in board.Triples.Select(line => board.Tiles[line[0]]))
            if (FactionUpgrades[faction] < SlotsRules.MaxStars)
            {
                FactionUpgrades[faction]++;
                upgrades.Add(faction);
            }
        SpinIndex++;
        Points += points;
        return new(board, SlotsRules.GemsOf(tuning, board.Result), points, upgrades);
    }

    /// <summary>Adds the points of all completed sets. The sixth clears the board and earns its rewards.</summary>
    public Reward[] ClaimSets(TuningDB tuning)
    {
        while (IsPointMilestoneReady())
            Points += SlotsRules.SetPoints(tuning, StarMilestones++);
        if (StarMilestones < SlotsRules.Factions)
            return [];
        ResetBoard();
        return SlotsRules.GetAllSetRewards(tuning, WeekId);
    }

    public Reward ClaimMilestone(TuningDB tuning) => SlotsRules.GetMilestoneReward(tuning, Milestones++);

    /// <summary>Claims all that is left when the week ends, and returns the rewards.</summary>
    public List<Reward> ClaimRest(TuningDB tuning)
    {
        List<Reward> rewards = [.. ClaimSets(tuning)];
        while (IsMilestoneReady(tuning))
            rewards.Add(ClaimMilestone(tuning));
        return rewards;
    }

    public Reward ClaimDaily(TuningDB tuning, int day)
    {
        var reward = EventRules.GetEventFreeDailyReward(tuning, WeekId, isFirstDay: DailyRewardIndex == 0);
        DailyRewardIndex = day;
        return reward;
    }

    void ResetBoard() => (StarMilestones, FactionUpgrades) = (0, []);
}
