using static Rules.Enums;
using static Rules.XpUnlockRules;

namespace Backend;

/// <summary>Rough weekly scores that know neither the event's calendar nor its economy. Each event moves its curve into its own folder.</summary>
static class FirstEventCurves
{
    [StandIn("club smash"), ScoreCurve(StatisticsType.ClubSmashPoints)]
    static int ClubSmashPoints(Resident who) =>
        who.HasUnlocked(XpUnlockType.Charms) ? (int)(90 * who.WeeklyEffort("club smash", days: 5)) : 0;

    [StandIn("club smash"), ScoreCurve(StatisticsType.ClubSmashDamage)]
    static int ClubSmashDamage(Resident who) =>
        who.HasUnlocked(XpUnlockType.Charms) ? (int)(300 * who.WeeklyEffort("club smash", days: 5)) : 0;

    [StandIn("club smash"), ScoreCurve(StatisticsType.ClubSmashDamageTotal)]
    static int ClubSmashDamageTotal(Resident who) =>
        who.HasUnlocked(XpUnlockType.Charms) ? (int)(10 * who.WeeklyEffort("club smash", days: 5)) : 0;
}
