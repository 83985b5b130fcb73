using System.Reflection;
using Game;
using Rules;
using static Rules.Enums;

namespace PlayTests;

/// <summary>
/// On a static method in a feature's test file that lists what the feature keeps in a model of its own, one line for each thing:
/// <c>[Belongings(UserDataType.Stalls)] static IEnumerable&lt;string&gt; Stalls()</c>. A restart must not change these lines.
/// </summary>
/// <param name="replaces">Records whose text is renewed only by the next login, and is therefore not compared.</param>
[AttributeUsage(AttributeTargets.Method)]
public sealed class BelongingsAttribute(params UserDataType[] replaces) : Attribute
{
    public UserDataType[] Replaces { get; } = replaces;
}

/// <summary>All that a player has, one line for each thing, so that a difference names itself.</summary>
public static class Belongings
{
    static readonly MethodInfo[] models =
    [
        .. from type in typeof(Belongings).Assembly.GetTypes()
        from method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly)
        where method.IsDefined(typeof(BelongingsAttribute))
        orderby type.Name, method.Name
        select method,
    ];

    /// <summary>The first two tell of the login itself.</summary>
    static readonly HashSet<UserDataType> passing =
    [
        UserDataType._AuthLogs,
        UserDataType.TimeStamps,
        .. models.SelectMany(static model => model.GetCustomAttribute<BelongingsAttribute>()!.Replaces),
    ];

    public static List<string> Now() =>
        [
            .. CurrencyCodes.All.Select(static currency => $"{currency}: {Inventory.GetCurrency(currency)}"),
            .. Enum.GetValues<StatisticsType>()
                .Except([StatisticsType.LastLoginInMinutes])
                .Select(static statistic => $"{statistic}: {Statistics.GetValueRaw(statistic)}"),
            .. Enum.GetValues<MivvoStats>()
                .Except([MivvoStats.CALL_ID]) // leaving the game may make one more call
                .Select(static counter => $"{counter}: {Statistics.GetValue(counter)}"),
            .. models.SelectMany(static model => (IEnumerable<string>)model.Invoke(null, null)!),
            .. Enum.GetValues<UserDataType>()
                .Except(passing)
                .Where(static record => UserData.ContainsData(record))
                .Select(static record => $"{record}: {Plain(UserData.GetStringValue(record))}"),
        ];

    /// <summary>The lines of the records, from the backend's side.</summary>
    public static IEnumerable<string> StoredRecords(Backend.Player player) =>
        player
            .Records.Texts(Enum.GetValues<UserDataType>().Except(passing).Select(static record => $"{record}"))
            .Select(static record => $"{record.Key}: {Plain((string?)record.Value)}");

    /// <summary>The two sides escape quotes inside a text differently.</summary>
    static string? Plain(string? json) => json?.Replace("\\u0022", "\\\"");
}
