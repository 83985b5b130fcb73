using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>
/// The Storybook on one day: its calendar and its amounts. It runs on the first two days of every week, and four weeks make a season.
/// What the player reads as a chapter and a part is a level and a tier here.
/// </summary>
/// <param name="isAlwaysOn">On the development title it runs all week.</param>
public sealed partial class FantasyRules(TuningDB tuning, int day, bool isAlwaysOn = false)
{
    public const int MONTHLY_DURATION_WEEKS = 4,
        EVENT_DURATION_DAYS = 2,
        FANTASY_TIERS = 6,
        PERK_SIZE = 3,
        WIDGETS_PER_PERK = 4,
        // The step of skills.csv at which the player's perks act, from 0.
        PerkStep = 2;

    /// <summary>The stats that the first three steps of each perk row raise.</summary>
    public static readonly IReadOnlyList<BattleStatType> StatTypes = [BattleStatType.Armor, BattleStatType.Hp, BattleStatType.Attack];

    public static FantasyRules OfWeek(TuningDB tuning, int week) => new(tuning, (week - 1) * 7);

    int Value(TuningStats row, int place) => tuning.GetValue(row, place);

    // ---------- calendar ----------

    public int Day => day;
    public int Week => GameCalendar.WeekOfDay(day);
    public bool IsLaunched => Week >= LaunchWeek;
    public bool IsEventOn => IsLaunched && day % 7 < Days;
    public bool IsFirstDay => day % 7 == 0;
    public DateTime Start => GameCalendar.EndOfWeek(Week - 1);
    public DateTime End => Start.AddDays(Days);
    int Days => isAlwaysOn ? 7 : EVENT_DURATION_DAYS;

    /// <summary>The week of the season, from 0.</summary>
    public int WeekIndex => (Week - LaunchWeek) % MONTHLY_DURATION_WEEKS;

    /// <summary>The number of the season.</summary>
    public int MonthlyIndex => (Week - LaunchWeek) / MONTHLY_DURATION_WEEKS;
    public int StartingWeekIndex => Week - WeekIndex;
    public int WeeksLeft => MONTHLY_DURATION_WEEKS - 1 - WeekIndex;
    public bool IsFinalWeek => WeeksLeft == 0;

    // ---------- amounts ----------

    /// <param name="TicketGems">The price of this many tickets; the next two are the pack's.</param>
    /// <param name="PointsPerLevel">For the season's ranking.</param>
    [TuningRow(Fantasy_TuningAmounts)]
    sealed record AmountsRow(
        int DailyTickets,
        int SoftPerBattle,
        int PerkPointsPerBattle,
        int TicketGems,
        int Tickets,
        int PackGems,
        int PackTickets,
        int LaunchWeek,
        int StageTickets,
        int StagePerkPoints,
        int LevelsPerStage,
        int PointsPerLevel
    );

    AmountsRow Amounts => tuning.Read<AmountsRow>();

    public int DailyTicketAmount => Amounts.DailyTickets;
    public int SoftPerBattle => Amounts.SoftPerBattle;
    public int PerkPointsPerBattle => Amounts.PerkPointsPerBattle;
    public int TicketPrice => Amounts.TicketGems;
    public int TicketAmount => Amounts.Tickets;
    public int TicketPackPrice => Amounts.PackGems;
    public int TicketPackAmount => Amounts.PackTickets;
    public int LaunchWeek => Amounts.LaunchWeek;
    public int TierCollectionTickets => Amounts.StageTickets;
    public int TierCollectionPerkPoints => Amounts.StagePerkPoints;
    public int LevelsPerTier => Math.Max(1, Amounts.LevelsPerStage);
    public int FinalPointsPerLevel => Amounts.PointsPerLevel;

    public int TierOf(int level) => Math.Min(level / LevelsPerTier, FANTASY_TIERS - 1);

    public Reward DailyTickets => new(Currency.FantasyTickets, DailyTicketAmount);

    public Reward[] GetStageCompletionRewards() =>
        [new(LocalPrize.FantasyPerkPoints, TierCollectionPerkPoints), new(Currency.FantasyTickets, TierCollectionTickets)];

    public Reward[] GetBattleRewards() =>
        [new(LocalPrize.FantasyPerkPoints, PerkPointsPerBattle), new(Currency.FantasySoft, SoftPerBattle)];

    /// <summary>The enemies' level after this number of cleared chapters. It has no upper end.</summary>
    public int EnemyLevel(int cleared) =>
        (cleared + 1) * Value(Fantasy_EnemyLevelsPerLevel, 0) + cleared / LevelsPerTier * Value(Fantasy_EnemyLevelsPerStage, 0);

    // ---------- the ticket track and its boxes ----------

    /// <summary>One round of the track: the tickets to spend in it, and the reward. Every third reward is a box.</summary>
    public IReadOnlyList<(int Needs, Reward Reward)> Milestones =>
        field ??= [
            .. tuning
                .GetArray(Fantasy_MilestoneRequirements)
                .Select(
                    (needs, i) =>
                        (needs, Reward.Of(i % 3 == 2 ? LocalPrize.FantasyBox : Currency.FantasyTickets, Value(Fantasy_MilestoneRewards, i)))
                ),
        ];

    public FantasySpinData Spin(int roll) => new(roll, tuning);

    /// <summary>What a box can hold, with its chance in tenths of a percent.</summary>
    public IEnumerable<(Reward Reward, int Odds)> BoxOdds =>
        tuning.GetArray(Fantasy_SpinOdds).Select((odds, roll) => (Spin(roll).Reward, odds));

    // ---------- the perk ladder ----------

    /// <summary>Rows of three stat steps and a perk. The last row has no perk.</summary>
    public IReadOnlyList<FantasyStep> Ladder =>
        field ??= [
            .. from index in Enumerable.Range(0, WIDGETS_PER_PERK * tuning.GetCount(Fantasy_PerkRewardsHard) + StatTypes.Count)
            let row = index / WIDGETS_PER_PERK
            let needs = Value(Fantasy_PerkLevels, index)
            select index % WIDGETS_PER_PERK < StatTypes.Count
                ? new FantasyStep(
                    index,
                    needs,
                    new(Currency.FantasySoft, Value(Fantasy_PerkRewardsSoft, row)),
                    StatTypes[index % WIDGETS_PER_PERK],
                    Value(Fantasy_PerkStatBoosts, row)
                )
                : new FantasyStep(index, needs, new(Currency.FantasyHard, Value(Fantasy_PerkRewardsHard, row))),
        ];

    // ---------- ranks ----------

    /// <summary>The brackets of the week or of the season: first and last rank from 1, and the rewards.</summary>
    public IEnumerable<(int From, int To, Reward[] Rewards)> Brackets(bool isFinale)
    {
        var ranks = tuning.GetArray(isFinale ? Fantasy_RewardsMonthly_Ranks : Fantasy_RewardsWeekly_Ranks);
        var amounts = isFinale ? Fantasy_RewardsMonthly_Rewards : Fantasy_RewardsWeekly_Rewards;
        Currency[] kinds = isFinale
            ? [Currency.ShardsArtifactUltra, Currency.Relics, Currency.CurrencyBox]
            : [Currency.FantasyHard, Currency.FantasySoft, Currency.Gems];
        return ranks
            .Take(tuning.GetCount(amounts) / kinds.Length)
            .Select(
                (last, bracket) =>
                    (
                        bracket == 0 ? 1 : ranks[bracket - 1] + 1,
                        last,
                        kinds
                            .Select((kind, i) => new Reward(kind, Value(amounts, bracket * kinds.Length + i)))
                            .Where(static reward => reward.Amount > 0)
                            .ToArray()
                    )
            );
    }

    /// <summary>Empty for a position that earns nothing.</summary>
    /// <param name="position">From 0; -1 for none.</param>
    public Reward[] RankRewards(bool isFinale, int position) =>
        position < 0 ? [] : Brackets(isFinale).FirstOrDefault(bracket => position < bracket.To).Rewards ?? [];

    public static int[] SpinWeights(TuningDB tuning) => tuning.GetArray(Fantasy_SpinOdds);
}

/// <summary>A step of the perk ladder. It raises a stat, or else lets the player choose a perk.</summary>
/// <param name="Needs">Perk points, which are never spent.</param>
/// <param name="Boost">In percent.</param>
public sealed record FantasyStep(int Index, int Needs, Reward Reward, BattleStatType? Stat = null, int Boost = 0)
{
    public int Row => Index / FantasyRules.WIDGETS_PER_PERK;
}

/// <summary>What a box holds.</summary>
public sealed class FantasySpinData(int roll, TuningDB tuning)
{
    static readonly (int Tier, object Kind)[] prizes =
    [
        (0, Currency.FantasyTickets),
        (0, LocalPrize.FantasyPerkPoints),
        (1, Currency.FantasySoft),
        (2, Currency.FantasySoft),
        (2, Currency.FantasyHard),
        (3, Currency.FantasyHard),
    ];

    /// <summary>How rare it is, 0 to 3.</summary>
    public int Tier { get; } = prizes[roll].Tier;
    public Reward Reward { get; } = Reward.Of(prizes[roll].Kind, tuning.GetValue(Fantasy_SpinRewards, roll));
}
