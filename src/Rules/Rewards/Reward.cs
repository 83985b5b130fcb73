using static Rules.Enums;

namespace Rules;

/// <summary>
/// What any reward list holds. The enumeration of <see cref="Kind"/> says where it goes: a currency to the wallet, a statistic
/// to the statistics, a record kind to that record, a hero name to the heroes, a local prize to its feature.
/// </summary>
public readonly record struct Reward
{
    public Reward(Currency currency, int amount)
        : this(currency, amount, -1) { }

    public Reward(StatisticsType statistic, int amount)
        : this(statistic, amount, -1) { }

    public Reward(HeroName hero, int amount)
        : this(hero, amount, -1) { }

    public Reward(LocalPrize prize, int amount)
        : this(prize, amount, -1) { }

    public Reward(UserDataType record, int amount, int index = -1)
        : this((object)record, amount, index) { }

    Reward(object? kind, int amount, int index) => (Kind, Amount, Index) = (kind, amount, index);

    /// <summary>For a kind that is known only at run time, such as that of a shown item.</summary>
    public static Reward Of(object? kind, int amount, int index = -1) => new(kind, amount, index);

    /// <summary>Adds up the rewards of each kind, and leaves out what comes to nothing. Not for fighters, who come one to a reward.</summary>
    public static List<Reward> Sum(IEnumerable<Reward> rewards) =>
        [
            .. rewards
                .GroupBy(reward => (reward.Kind, reward.Index))
                .Select(same => same.First() with { Amount = same.Sum(reward => reward.Amount) })
                .Where(reward => reward.Amount > 0),
        ];

    /// <summary>A boxed member of one of these enumerations.</summary>
    public object? Kind { get; }

    /// <summary>How much; a hero comes once whatever the amount.</summary>
    public int Amount { get; init; }

    /// <summary>The key inside a record that holds several values; -1 for the record's own number.</summary>
    public int Index { get; }

    public void Deconstruct(out object? kind, out int amount, out int index) => (kind, amount, index) = (Kind, Amount, Index);
}
