using static Rules.Enums;

namespace Rules;

/// <summary>A card for money that pays a bonus at once and three currencies on each of its days.</summary>
/// <param name="LastDay">The counter of the last day that pays.</param>
/// <param name="PaidDay">The counter of the last day that was paid.</param>
/// <param name="Value">In percent of its price. The goods are worth it by the store's own reckoning.</param>
public sealed record MutagenCardRules(
    string Grade,
    PurchaseType Product,
    TuningStats Row,
    MivvoStats LastDay,
    MivvoStats PaidDay,
    Currency[] Kinds,
    int Value
)
{
    public static readonly IReadOnlyList<MutagenCardRules> All =
    [
        new(
            "I",
            PurchaseType.MutagenCard,
            TuningStats.HardMode_CardRewards,
            MivvoStats.HardModeCardLastDay,
            MivvoStats.HardModeCardCollection,
            [Currency.Gems, Currency.Silver, Currency.Mutagens],
            250
        ),
        new(
            "II",
            PurchaseType.MutagenCard2,
            TuningStats.HardMode_CardRewards_Premium,
            MivvoStats.HardModeCardLastDayPremium,
            MivvoStats.HardModeCardCollectionPremium,
            [Currency.SummonScrolls, Currency.Mutagens, Currency.SuperMutagens],
            400
        ),
    ];

    public Reward[] Daily(TuningDB tuning, int days = 1) =>
        [.. Kinds.Select((kind, i) => new Reward(kind, tuning.GetValue(Row, i, true) * days))];

    public Reward[] Bonus(TuningDB tuning) => [.. Kinds.Select((kind, i) => new Reward(kind, tuning.GetValue(Row, 3 + i, true)))];

    /// <summary>The number of days that pay. The day of the purchase is the first.</summary>
    public int Days(TuningDB tuning) => tuning.GetValue(Row, 6, true);
}
