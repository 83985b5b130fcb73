using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>What the slot machine pays.</summary>
public static class SlotsRules
{
    public const int Factions = 6,
        MaxStars = 3;

    static readonly Currency[] milestoneRewards =
    [
        ShardsHeroBlue,
        Gems,
        ShardsHeroBlue,
        Gems,
        SummonScrolls,
        ShardsHeroPurple,
        SummonScrolls,
        ShardsHeroPurple,
        SummonScrolls,
        ShardsHeroPurple,
        SummonScrolls,
        ShardsHeroPurple,
        Orbs,
        Relics,
        Orbs,
        Relics,
    ];

    /// <summary>By <see cref="SlotsBoard.Result"/>, in hundredths of a percent. The backend draws by these, and the odds screen shows them.</summary>
    public static IReadOnlyList<int> Odds { get; } = [3100, 3700, 1600, 260, 700, 500, 110, 20, 10, 1];

    /// <summary>Rewards in one round of the points track.</summary>
    public static int LoopSize => milestoneRewards.Length;

    public static bool IsOn(int week) => EventCalendar.GetWeekType(week) == WeekType.SlotsMisc;

    public static int GemsOf(TuningDB tuning, int result) => tuning.GetValue(Slots_Recipe_GemsPayout, result);

    /// <summary>The points for one pair or line of a faction with this number of stars.</summary>
    public static int PointsOf(TuningDB tuning, int stars, bool isTriple) =>
        tuning.GetValue(Slots_BluePurplePointsPerStar, stars + (isTriple ? MaxStars + 1 : 0));

    public static int SetPoints(TuningDB tuning, int set) => tuning.GetValue(Slots_PointsMilestoneRewards, set);

    /// <summary>For all six sets.</summary>
    public static Reward[] GetAllSetRewards(TuningDB tuning, int week) =>
        [EventRules.GetEventFreeDailyReward(tuning, week, isFirstDay: false), new(HeroCard, 1)];

    /// <summary>The track loops, and each round asks for the last requirement once more.</summary>
    public static int GetRequirement(TuningDB tuning, int milestone) =>
        tuning.GetValue(Slots_TopMilestone_Requirements, milestone % LoopSize)
        + milestone / LoopSize * tuning.GetValue(Slots_TopMilestone_Requirements, LoopSize - 1);

    public static Reward GetMilestoneReward(TuningDB tuning, int milestone) =>
        new(milestoneRewards[milestone % LoopSize], tuning.GetValue(Slots_TopMilestone_Rewards, milestone % LoopSize));
}
