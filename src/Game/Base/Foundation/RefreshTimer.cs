namespace Game;

/// <summary>On the method that knows when a feature's countdown ends: <c>[Deadline(TimerType.FlashSale)] static DateTime? End()</c>.</summary>
public sealed class DeadlineAttribute(RefreshTimer.TimerType type) : AnnouncementAttribute
{
    public RefreshTimer.TimerType Type { get; } = type;
}

/// <summary>
/// Every countdown on the screens: labels register under a kind and are written once a second. It also notices when the server's
/// day is over.
/// </summary>
public static class RefreshTimer
{
    public enum TimerType
    {
        Daily,
        Weekly,
        Monthly,
        WeeklyCooldown,
        DiamondFund,
        FlashSale,
        TicketRefill,
        BeginnerSale,
        GrandmasterSale,
        ArenaTicket,
        MechEventStart,
        ClubSmashStart,
        FantasyEvent,
        FantasyEventMonthly,
    }

    const int SecondsPerDay = 86_400;

    static readonly Dictionary<TimerType, List<Label>> timeLabels = [];

    /// <summary>The day on which its end was last announced. It outlives a relaunch, so that no day ends twice.</summary>
    [SurvivesRelaunch("No day may end twice")]
    static int lastTrigger;

    public static void AddLabelToTimer(Label label, TimerType type) => AddLabelsToTimer([label], type);

    public static void AddLabelsToTimer(IReadOnlyCollection<Label> labels, TimerType type)
    {
        if (!timeLabels.TryGetValue(type, out var registered))
            timeLabels[type] = registered = [];
        foreach (var label in labels)
            if (!registered.Contains(label))
                registered.Add(label);
        UpdateClockLabel(labels, type);
    }

    public static void CheckForCleanUpLabels()
    {
        foreach (var labels in timeLabels.Values)
            labels.RemoveAll(static label => label.Destroyed);
    }

    [Reset]
    public static void Clear() => timeLabels.Clear();

    /// <summary>Whole seconds to the deadline, negative behind it. While the app is not healthy nothing may fall due.</summary>
    public static int GetRemainingTimeInSecs(TimerType type) =>
        !GeneralManager.IsGucci ? 1
        : GetDeadline(type) is { } deadline ? (int)(deadline - CloudStats.MivvoNow).TotalSeconds
        : 0;

    public static float GetRemainingTimeInDays(TimerType type) => GetRemainingTimeInSecs(type) / (float)SecondsPerDay;

    public static float DaysLeftInTheWeek => GetRemainingTimeInDays(TimerType.Weekly);
    public static bool IsFirstWeekDay => DaysLeftInTheWeek > 6;
    public static bool IsSecondLastWeekDay => DaysLeftInTheWeek < 2;
    public static bool IsLastWeekDay => DaysLeftInTheWeek < 1;

    public static void UpdateClockLabel(IReadOnlyCollection<Label> labels, TimerType type)
    {
        if (labels.Count > 0)
            Core.SetText(labels.Where(static label => !label.Destroyed), GetText(type));
    }

    /// <summary>Runs as long as the main screen does.</summary>
    public static IEnumerator TickTimers()
    {
        yield return MivvoHelper.MivvoWaitNull;
        while (GeneralManager.IsGucci)
        {
            CheckForCleanUpLabels();
            foreach (var (type, labels) in timeLabels)
                UpdateClockLabel(labels, type);

            for (var elapsed = 0f; elapsed < 1; elapsed += Time.Delta)
            {
                yield return MivvoHelper.MivvoWaitNull;
                if (!GeneralManager.IsGucci)
                    break;
            }
            if (GeneralManager.IsGucci && GetRemainingTimeInSecs(TimerType.Daily) < 0)
                yield return EndDay();
        }
        Clear();
    }

    // The stored deadline may lie in the past until the day's records are renewed: the end is announced once all the same.
    static IEnumerator EndDay()
    {
        yield return MivvoHelper.MivvoWait(1);
        if (lastTrigger >= MivvoHelper.CurrentDayIndex)
            yield break;
        lastTrigger = MivvoHelper.CurrentDayIndex;
        Core.LogWarning("The day is over.");
        Events.Instance?.DAILY_TIME_ENDED();
    }

    static string GetText(TimerType type)
    {
        var days = GetRemainingTimeInDays(type);
        if (days > 14)
            return LanguageManager.Get("weeks", (int)(days / 7));
        if (days > 2)
            return LanguageManager.Get("days", (int)days);
        return GetRemainingTimeInSecs(type) is var seconds and > 0 ? Core.TimerFromSecondsNew(seconds) : "";
    }

    static readonly Lazy<Dictionary<TimerType, Func<DateTime?>>> deadlines = new(() =>
        Announced.Find<DeadlineAttribute, Func<DateTime?>>().ToDictionary(found => found.Mark.Type, found => found.Call)
    );

    static DateTime? GetDeadline(TimerType type)
    {
        if (deadlines.Value.TryGetValue(type, out var announced))
            return announced();
        switch (type)
        {
            case TimerType.Daily:
                return UserData.TimeStamps.RefreshTime;
            case TimerType.Weekly or TimerType.GrandmasterSale:
                return UserData.WeeklyTime;
            case TimerType.Monthly:
                return UserData.TimeStamps.MonthlyTime;
            case TimerType.DiamondFund:
                return UserData.TimeStamps.DiamondFundTime;
            case TimerType.TicketRefill:
                return UserData.TimeStamps.NextTicketCollection;
            case TimerType.BeginnerSale:
                return UserData.TimeStamps.BeginnerSaleTime;
            case TimerType.ArenaTicket:
                return UserData.TimeStamps.ArenaTicketTime;
            case TimerType.MechEventStart:
                return GetEventStart(UserData.IsMechWeek);
            case TimerType.ClubSmashStart:
                return GetEventStart(!UserData.IsMechWeek);
            default:
                Core.LogWarning("The countdown {0} has no deadline of its own.", type);
                return UserData.TimeStamps.RefreshTime;
        }
    }

    /// <summary>The two weekly events take turns.</summary>
    static DateTime GetEventStart(bool isThisWeek) => UserData.WeeklyTime.AddDays((isThisWeek ? 0 : 7) - UserData.EventsDuration);
}
