using static Rules.Enums;

namespace Rules;

/// <summary>The daily or the weekly quests: what they are, where they are stored, and what their points pay.</summary>
/// <param name="Name">As the table of requirements has it.</param>
/// <param name="Quests">In the order of their bits. A quest's place in the record is its place here.</param>
/// <param name="Step">Points from one milestone to the next.</param>
/// <param name="Completions">The counter of quests that an event did at once, one bit each.</param>
/// <param name="Collections">The counter of claimed milestones.</param>
public sealed record QuestPeriod(
    string Name,
    IReadOnlyList<Enum> Quests,
    RecordKey<List<QuestEntry>> Key,
    int Step,
    MivvoStats Completions,
    MivvoStats Collections,
    TuningStats Amounts,
    Currency[] Prizes
)
{
    public const int Milestones = 5;

    public static readonly QuestPeriod Daily =
            new(
                nameof(Daily),
                AllOf<QuestDailyType>(),
                new(UserDataType.QuestsDaily),
                20,
                MivvoStats.QuestsDailyCompletions,
                MivvoStats.QuestsDailyCollections,
                TuningStats.DailyQuest_Rewards,
                [Currency.TavernRolls, Currency.ShardsMaterialBlue, Currency.ShardsHeroBlue, Currency.Gems, Currency.SummonScrolls]
            ),
        Weekly =
            new(
                nameof(Weekly),
                AllOf<QuestWeeklyType>(),
                new(UserDataType.QuestsWeekly),
                100,
                MivvoStats.QuestsWeeklyCompletions,
                MivvoStats.QuestsWeeklyCollections,
                TuningStats.WeeklyQuest_Rewards,
                [Currency.ShardsArtifactBlue, Currency.PokerChips, Currency.Gems, Currency.ShardsHeroPurple, Currency.Orbs]
            );

    static Enum[] AllOf<TQuest>()
        where TQuest : struct, Enum => [.. Enum.GetValues<TQuest>().Skip(1).Cast<Enum>()];

    public int PointsOf(IEnumerable<QuestEntry?> entries) =>
        Quests.Zip(entries).Where(static quest => quest.Second?.IsCollected == true).Sum(static quest => QuestRules.PointsOf(quest.First));

    public Reward GetReward(TuningDB tuning, int milestone) => new(Prizes[milestone], tuning.GetValue(Amounts, milestone));
}
