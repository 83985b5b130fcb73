namespace Game.Notifications;

/// <summary>Holds notifications until they are due. They last only while the game runs.</summary>
public sealed class LocalNotifications
{
    public sealed record NotiData(string Title, string Text, DateTime FireTime, TimeSpan? Repeat);

    readonly Dictionary<NotificationType, NotiData> scheduled = [];

    /// <summary>Shows a title and a text by the desktop's means. Ends with false if it could not.</summary>
    [SurvivesRelaunch("Set once by the host program")]
    public static Func<string, string, Task<bool>>? Desktop { get; set; }

    public IReadOnlyDictionary<NotificationType, NotiData> Scheduled => scheduled;

    /// <summary>Replaces the one of the same kind.</summary>
    public void Schedule(NotificationType kind, NotiData notification) => scheduled[kind] = notification;

    public void CancelAll() => scheduled.Clear();

    /// <summary>One that was missed several times, as while the computer slept, is shown once.</summary>
    public IEnumerator ShowDue(DateTime now)
    {
        while (scheduled.FirstOrDefault(entry => entry.Value.FireTime <= now) is (var kind, { } due))
        {
            if (due.Repeat is { } repeat)
                scheduled[kind] = due with { FireTime = due.FireTime + repeat * (Math.Floor((now - due.FireTime) / repeat) + 1) };
            else
                scheduled.Remove(kind);
            var byDesktop = Desktop?.Invoke(due.Title, due.Text);
            while (byDesktop is { IsCompleted: false })
                yield return null;
            if (byDesktop is { IsCompletedSuccessfully: true, Result: true })
                continue;
            SoundManager.PlaySFX(SFX.CollectShimmer);
            Core.ShowFeedbackGood(due.Text);
        }
    }
}
