using static Rules.Enums;

namespace Rules;

/// <summary>The remote switches, see <see cref="TuningDB.Switches"/>.</summary>
/// <param name="MailBatch">Letters that may wait before their claims are sent.</param>
/// <param name="CrashAnswer">What the game does about an unhandled exception; 0 is nothing.</param>
/// <param name="ThrottleSlack">0 switches the throttle off.</param>
/// <param name="QueueTolerance">Calls that may be queued before the queue counts as lagging.</param>
/// <param name="HighRefreshRate">1 offers it.</param>
/// <param name="HeldMutagenRolls">Above 0 the first ball of a boost roll is held back until the backend has answered.</param>
/// <param name="Level10Steps">The most steps that the achievement for every ten account levels rises; the next is for every fifty.</param>
/// <param name="PingSeconds">Seconds that an answer may take before the connection counts as lost; 0 switches the watch off.</param>
/// <param name="SavedCalls">A bit for each function whose calls are sent again after a crash.</param>
/// <param name="SmashJoinDate">1: who joins a guild during Club Smash sits it out.</param>
/// <param name="RecordsWeek">The first week of the all-time records.</param>
/// <param name="LoginLimit">530 means five logins within 30 minutes; 0 is off.</param>
/// <param name="AutoSoloLevel">The account level at which automatic solo battles open.</param>
/// <param name="AutoSoloWeek">Their first week.</param>
/// <param name="AutoSoloTenths">Tenths of a second for which such a run is shown at least.</param>
[TuningRow(TuningStats.MivvoChecks)]
public sealed record Switches(
    int MailBatch,
    int _1,
    int _2,
    int CrashAnswer,
    int ThrottleSlack,
    int QueueTolerance,
    int RetryThrottleSeconds,
    int HighRefreshRate,
    int HeldMutagenRolls,
    int _9,
    int _10,
    int RetryWaitSeconds,
    int Level10Steps,
    int Level50Steps,
    int PingSeconds,
    int SavedCalls,
    int SmashJoinDate,
    int _17,
    int RecordsWeek,
    int LoginLimit,
    int AutoSoloLevel,
    int AutoSoloWeek,
    int AutoSoloTenths
);
