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

    /// <param name="Daily1">Of the first of the card's kinds, each day. The bonus is paid at once.</param>
    [TuningRow(TuningStats.HardMode_CardRewards, TuningStats.HardMode_CardRewards_Premium)]
    internal sealed record Amounts(int Daily1, int Daily2, int Daily3, int Bonus1, int Bonus2, int Bonus3, int Days, int PriceTier);

    public Reward[] Daily(TuningDB tuning, int days = 1)
    {
        var amounts = tuning.Read<Amounts>(Row);
        return Pay(amounts.Daily1 * days, amounts.Daily2 * days, amounts.Daily3 * days);
    }

    public Reward[] Bonus(TuningDB tuning)
    {
        var amounts = tuning.Read<Amounts>(Row);
        return Pay(amounts.Bonus1, amounts.Bonus2, amounts.Bonus3);
    }

    Reward[] Pay(params int[] amounts) => [.. Kinds.Zip(amounts, (kind, amount) => new Reward(kind, amount))];

    /// <summary>The number of days that pay. The day of the purchase is the first.</summary>
    public int Days(TuningDB tuning) => tuning.Read<Amounts>(Row).Days;
}
