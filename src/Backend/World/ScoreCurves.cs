using System.Reflection;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

/// <summary>
/// Says what generated players have of a statistic, on every board and in every profile:
/// <c>[ScoreCurve(StatisticsType.EventSlots)] static int Score(Resident who) => (int)(900 * who.WeeklyEffort("slots"));</c>
/// It runs for everybody on a board, so it must be quick, and it may use nothing but its argument.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class ScoreCurveAttribute(StatisticsType statistic) : Attribute
{
    public StatisticsType Statistic => statistic;
}

static class ScoreCurves
{
    static readonly Dictionary<StatisticsType, Func<Resident, int>> curves = (
        from method in ServerFunctions.FindMarked<ScoreCurveAttribute>()
        from mark in method.GetCustomAttributes<ScoreCurveAttribute>()
        select (mark.Statistic, method.CreateDelegate<Func<Resident, int>>())
    ).ToDictionary();

    public static int Of(StatisticsType statistic, Resident who) => curves.TryGetValue(statistic, out var curve) ? curve(who) : 0;
}
