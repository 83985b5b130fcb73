namespace Game;

/// <summary>Watches how many calls the player makes. The backend accepts a limited number, so the client slows down before it would refuse.</summary>
public static class Throttle
{
    const int MostCalls = 9,
        SoftCalls = 6,
        SoftSeconds = 22,
        HardSeconds = 14;

    /// <summary>When the last calls went out, in seconds of the running program: a device clock that is set back cannot hold them for hours.</summary>
    static readonly Queue<double> sent = new();
    static int? slack;

    /// <summary>Seconds by which both windows are longer; 0 switches the throttle off.</summary>
    public static int Slack
    {
        get
        {
            if (slack is { } known)
                return known;
            if (!TuningDB.Table.IsLoaded)
                return 1;
            slack = TuningDB.Table.Switches.ThrottleSlack;
            return slack.Value;
        }
    }

    public static void Count()
    {
        sent.Enqueue(Time.RealNow);
        if (sent.Count > MostCalls)
            sent.Dequeue();
    }

    /// <summary>Seconds since the oldest of the calls that count; null while there are too few.</summary>
    public static double? Age(bool hard) => sent.Count >= (hard ? MostCalls : SoftCalls) ? Time.RealNow - sent.Peek() : null;

    public static bool IsOn(bool hard) => Slack > 0 && Age(hard) is { } age && age < (hard ? HardSeconds : SoftSeconds) + Slack;

    [Reset]
    static void Clear()
    {
        sent.Clear();
        slack = null;
    }
}
