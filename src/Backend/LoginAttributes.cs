using static Rules.Enums;

namespace Backend;

/// <summary>
/// Gives an account a feature's first record: <c>[NewPlayer(UserDataType.Stalls)] static void ShowFirst(Player player)</c>.
/// It runs at every login at which that record is missing, so an account that is older than the feature gets it too. It must not pay anything.
/// Without a record it runs once in the life of each account, old or new. It is then remembered as "Class.Method": a renamed one runs again.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class NewPlayerAttribute(UserDataType record = UserDataType.None) : Attribute
{
    public UserDataType Record { get; } = record;
}

/// <summary>
/// Runs in the first login check of a day: <c>[NewDay] static void DealQuests(Player player, NewDay day)</c>.
/// Days may lie between two logins; the hook runs once for all of them. An account that has never met the hook meets it at its next login,
/// also in the middle of a day, and is told that week and month are new.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class NewDayAttribute : Attribute
{
    /// <summary>The lowest runs first: what it credits still counts for the events that later ones end.</summary>
    public int Order { get; init; }
}

/// <summary>Adds to the answer of every login check what a feature tells the client unasked: <c>[EachLogin] static void Tell(Player player)</c>.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class EachLoginAttribute : Attribute;

/// <summary>
/// Rewrites stored records whose shape has changed: <c>[Upgrade(2)] static void SplitDragonOwners(Player player)</c>, with the next free number.
/// An older account goes through its missing steps in order, before anything else at login. A new account skips them all.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class UpgradeAttribute(int version) : Attribute
{
    public int Version { get; } = version;
}

public readonly record struct NewDay(bool IsNewWeek, bool IsNewMonth);
