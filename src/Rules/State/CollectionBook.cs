using static Rules.Enums;

namespace Rules;

/// <summary>What can be claimed only once, and has been: numbers by kind.</summary>
public sealed class CollectionBook : ListsByKind<CollectionType, int>
{
    public static readonly RecordKey<CollectionBook> Key = new(UserDataType.CollectionData);
}
