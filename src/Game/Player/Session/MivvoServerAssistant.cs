namespace Game;

/// <summary>Notices that the player was away. After two hours, or on another day, the game relaunches, so that no screen shows stale data.</summary>
public sealed class MivvoServerAssistant : Component
{
    const int SECS_AWAY_TOLERANCE = 7200;

    DateTime? TabOutTime;
    int dayIndex;

    protected override void OnFocus(bool focused)
    {
        if (Prompt.Instance is not null)
            return;
        if (!focused)
        {
            (TabOutTime, dayIndex) = (CloudStats.MivvoNow, MivvoHelper.CurrentDayIndex);
            return;
        }
        if (
            TabOutTime is { } left
            && ((CloudStats.MivvoNow - left).TotalSeconds > SECS_AWAY_TOLERANCE || MivvoHelper.CurrentDayIndex != dayIndex)
        )
            Relaunch();
        TabOutTime = null;
    }

    public static void Relaunch()
    {
        if (GeneralManager.IsSafeToReboot)
            GeneralManager.RelaunchGame();
    }

    double nextTick;
    DateTime lastTick = CloudStats.UtcNow;

    protected override void Update()
    {
        if (Time.RealNow < nextTick)
            return;
        nextTick = Time.RealNow + 1;
        PingManager.Tick();
        var (last, now) = (lastTick, CloudStats.UtcNow);
        lastTick = now;
        if ((now < last || now > last.AddMinutes(1)) && GeneralManager.IsGucci)
            FollowClock();
    }

    /// <summary>
    /// The device's clock has jumped. The backend may not go back with it, or stop adding days to it, and what begins before the game
    /// knows that would seem to be days old afterwards.
    /// </summary>
    static void FollowClock() =>
        ServerLink.Send(
            Requests.GetServerTime,
            [],
            static answer => CloudStats.CheckForClientClockCheat(Core.TryParseDateTimeUTC(answer["time"])),
            static _ => { }
        );
}
