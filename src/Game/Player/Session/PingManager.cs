namespace Game;

/// <summary>
/// Tells whether the backend answers at all. Screens on which the player acts many times before anything is confirmed send a ping with
/// each action, and hold their outcome back while it is unanswered. A switch of the tuning table turns this on.
/// </summary>
public static class PingManager
{
    const float RETRY_DELAY_SECONDS = 2,
        LongestDelay = 10,
        Late = 1;

    static double? firstAttempt;
    static double nextRetryTime;
    static bool isInFlight,
        isAborted,
        isAnswered;
    static int failCount;

    static int Limit => TuningDB.Table.Switches.PingSeconds;

    public static bool IsPingOn => Limit > 0;
    public static float FirstAttemptSecondsAgo => firstAttempt is { } since ? (float)(Time.RealNow - since) : 0;

    /// <summary>The outcome has to wait for the connection.</summary>
    public static bool IsPinging
    {
        get
        {
            if (!IsPingOn)
                return false;
            if (isAnswered && !isAborted)
                return false;
            CheckForDisconnection();
            return true;
        }
    }

    /// <summary>The ping is slow enough to show the spinner.</summary>
    public static bool IsPingLate => IsPinging && FirstAttemptSecondsAgo > Late;

    public static void Ping()
    {
        if (!IsPingOn || isAborted || isInFlight || Time.RealNow < nextRetryTime)
            return;
        (isInFlight, isAnswered) = (true, false);
        firstAttempt ??= Time.RealNow;
        ServerLink.Send(
            Requests.GetServerTime,
            [],
            static _ =>
            {
                (isInFlight, isAnswered) = (false, true);
                (firstAttempt, failCount, nextRetryTime) = (null, 0, 0);
            },
            static _ =>
            {
                isInFlight = false;
                nextRetryTime = Time.RealNow + Math.Min(RETRY_DELAY_SECONDS * ++failCount, LongestDelay);
            }
        );
    }

    /// <summary>Holds an outcome back until the backend has answered. With the usual tuning it does not wait at all.</summary>
    public static IEnumerator WaitForAnswer()
    {
        Ping();
        while (IsPinging)
            yield return null;
    }

    /// <summary>Runs once a second and repeats a failed ping.</summary>
    public static void Tick()
    {
        if (firstAttempt is null || isAborted)
            return;
        if (failCount > 0)
            Ping();
        CheckForDisconnection();
    }

    public static void CheckForDisconnection()
    {
        if (isAborted || FirstAttemptSecondsAgo <= Limit || GeneralManager.Instance is null)
            return;
        isAborted = true;
        GeneralManager.ShowDisconnected("bad_internet");
        PlayFabController.ClearCache(); // a roll whose outcome nobody has seen is not repeated
    }

    [Reset]
    public static void Clear() =>
        (firstAttempt, nextRetryTime, isInFlight, isAborted, isAnswered, failCount) = (null, 0, false, false, false, 0);
}
