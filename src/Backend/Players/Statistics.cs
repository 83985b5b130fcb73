/*
 * Loads an account's statistics on first use, serves them by name and writes back what changed.
 * Week-scored ones are stored with their week packed into the number, so the indexer unpacks on
 * reading and packs on writing. Setting a value only alters memory and marks it; Save then stores
 * the marked ones and puts the same raw numbers into the answer.
 */
using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

public sealed class Statistics
{
    readonly Database database;
    readonly string account;
    /// <summary>
    /// Asked anew at each access, since the player's day, and with it the week, can move during a
    /// call.
    /// </summary>
    readonly Func<int> thisWeek;
    readonly HashSet<StatisticsType> changed = [];
    Dictionary<StatisticsType, int>? values;

    internal Statistics(Database database, string account, Func<int> thisWeek)
    {
        this.database = database;
        this.account = account;
        this.thisWeek = thisWeek;
    }

    /// <summary>The value; of a week-scored statistic the score of this week, 0 when it is from another.</summary>
    public int this[StatisticsType statistic]
    {
        get
        {
            if (!Values.TryGetValue(statistic, out var value))
                return statistic == StatisticsType.XpLevel ? 1 : 0;
            return !StatisticsRules.IsWeekScored(statistic) ? value
                : StatisticsRules.ParseWeekly(value) is var (of, score) && of == thisWeek() ? score
                : 0;
        }
        set
        {
            // A value above TopPlainScore is stored as it comes, without packing this week into
            // it. The comparison below is between raw forms, so an equal score in a new week still
            // counts as a change.
            var raw =
                StatisticsRules.IsWeekScored(statistic) && value <= StatisticsRules.TopPlainScore
                    ? StatisticsRules.FormatWeekly(thisWeek(), value)
                    : value;
            if (Values.TryGetValue(statistic, out var old) && old == raw)
                return;
            Values[statistic] = raw;
            changed.Add(statistic);
        }
    }

    /// <summary>
    /// Names that the enum does not define are dropped first, as Enum.Parse would throw on them;
    /// their rows stay in the table.
    /// </summary>
    Dictionary<StatisticsType, int> Values =>
        values ??= database
            .Query("SELECT name, value FROM statistics WHERE account = @1", row => (row.GetString(0), row.GetInt32(1)), account)
            .Where(row => Enum.IsDefined(typeof(StatisticsType), row.Item1))
            .ToDictionary(row => Enum.Parse<StatisticsType>(row.Item1), row => row.Item2);

    /// <summary>A week-scored statistic's score in this week; 0 when it holds another week's.</summary>
    public int InWeek(StatisticsType statistic, int scoredWeek) =>
        StatisticsRules.ParseWeekly(Values.GetValueOrDefault(statistic)) is var (of, score) && of == scoredWeek ? score : 0;

    internal JsonObject ToJson()
    {
        var all = new JsonObject();
        foreach (var (statistic, value) in Values)
            all[statistic.ToString()] = value;
        return all;
    }

    internal void Save(Claims claims)
    {
        if (changed.Count == 0)
            return;
        var claimed = new JsonObject();
        foreach (var statistic in changed)
        {
            claimed[statistic.ToString()] = Values[statistic];
            database.Execute(
                "INSERT INTO statistics (account, name, value) VALUES (@1, @2, @3) ON CONFLICT (account, name) DO UPDATE SET value = @3",
                account,
                statistic.ToString(),
                Values[statistic]
            );
        }
        claims[AnswerKeys.Statistics] = claimed;
        changed.Clear();
    }
}
