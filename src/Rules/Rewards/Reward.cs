namespace Rules;

/// <summary>
/// What any reward list holds. The enumeration of <see cref="Kind"/> says where it goes: a currency to the wallet, a statistic
/// to the statistics, a record kind to that record, a hero name to the heroes, a local prize to its feature.
/// </summary>
/// <param name="Kind">A boxed member of one of these enumerations.</param>
/// <param name="Amount">How much; a hero comes once whatever the amount.</param>
/// <param name="Index">The key inside a record that holds several values; -1 for the record's own number.</param>
public readonly record struct Reward(object? Kind, int Amount, int Index = -1)
{
    public static implicit operator Reward((object Kind, int Amount, int Index) triple) => new(triple.Kind, triple.Amount, triple.Index);
}
