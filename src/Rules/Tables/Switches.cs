using static Rules.Enums;

namespace Rules;

/// <summary>The remote switches of the client: places in the row MivvoChecks. Those of single features are named in their rules.</summary>
public static class Switches
{
    /// <summary>Letters that may wait before their claims are sent.</summary>
    public static int MailBatch(TuningDB tuning) => At(tuning, 0);

    /// <summary>What the game does about an unhandled exception; 0 is nothing.</summary>
    public static int CrashAnswer(TuningDB tuning) => At(tuning, 3);

    /// <summary>The throttle's slack; 0 switches it off.</summary>
    public static int ThrottleSlack(TuningDB tuning) => At(tuning, 4);

    /// <summary>Calls that may be queued before the queue counts as lagging.</summary>
    public static int QueueTolerance(TuningDB tuning) => At(tuning, 5);

    public static int RetryThrottleSeconds(TuningDB tuning) => At(tuning, 6);

    public static bool OffersHighRefreshRate(TuningDB tuning) => At(tuning, 7) == 1;

    /// <summary>The first ball of a boost roll is held back until the backend has answered.</summary>
    public static bool HoldsMutagenRolls(TuningDB tuning) => At(tuning, 8) > 0;

    public static int RetryWaitSeconds(TuningDB tuning) => At(tuning, 11);

    /// <summary>Seconds that an answer may take before the connection counts as lost; 0 switches the watch off.</summary>
    public static int PingSeconds(TuningDB tuning) => At(tuning, 14);

    /// <summary>530 means five logins within 30 minutes; 0 is off.</summary>
    public static int LoginLimit(TuningDB tuning) => At(tuning, 19);

    static int At(TuningDB tuning, int place) => tuning.GetValue(TuningStats.MivvoChecks, place, true);
}
