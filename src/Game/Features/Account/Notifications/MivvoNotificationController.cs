using Game.Lobby;

namespace Game.Notifications;

/// <summary>The switches as they are stored in the settings record.</summary>
[Flags]
public enum NotificationType
{
    None = 0,
    Pizza = 1,
    DailyReset = 2,

    /// <summary>The reminder to come back.</summary>
    PromoCodes = 4,
    All = 7,
}

/// <summary>Schedules the reminders that the player has switched on. A player who never confirmed the switches gets none.</summary>
public sealed class MivvoNotificationController : Component
{
    static Ref<MivvoNotificationController> instance;

    bool havePizzasChanged;

    public static MivvoNotificationController? Instance => instance.Value;

    public LocalNotifications Service { get; } = new();

    public static bool IsOn(NotificationType type) =>
        UserData.Settings.IsNotificationOn && ((NotificationType)UserData.Settings.NotificationsSaveRaw).HasFlag(type);

    [LobbyVisit]
    static void OnLobby(bool on)
    {
        if (on && Instance is null)
            instance = GeneralManager.Instance!.Node.Add(
                new Node("notifications").With(new PushNotificationManager()).Add(new MivvoNotificationController())
            );
    }

    /// <summary>A relaunch, and so a log-out, cancels everything.</summary>
    [Reset]
    static void OnLogout() => Instance?.Node.Destroy();

    protected override void Start()
    {
        Listen(Inventory.Changed, currency => havePizzasChanged |= currency == Currency.Tickets);
        SetUpAllNotis();
        StartRoutine(Watch());
    }

    IEnumerator Watch()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (GeneralManager.IsRebooting || !UserData.IsLoaded)
                continue;
            if (havePizzasChanged)
                RefreshPizzaNoti();
            yield return Service.ShowDue(CloudStats.MivvoNow);
        }
    }

    public void SetUpAllNotis()
    {
        Service.CancelAll();
        RefreshPizzaNoti();
        if (IsOn(NotificationType.DailyReset))
            Send(NotificationType.DailyReset, "noti_dailyreset_msg", UserData.TimeStamps.RefreshTime, TimeSpan.FromDays(1));
        if (IsOn(NotificationType.PromoCodes))
            Send(NotificationType.PromoCodes, "noti_comeback_msg", CloudStats.MivvoNow.AddDays(3), TimeSpan.FromDays(2));
    }

    /// <summary>A full stock keeps what is scheduled: it fills a minute before its notification is due.</summary>
    void RefreshPizzaNoti()
    {
        havePizzasChanged = false;
        if (!IsOn(NotificationType.Pizza) || Inventory.Tickets >= UserData.GetTicketMax())
            return;
        // Short by less than one refill, the next one fills the stock.
        var full =
            UserData.GetNextPizzaFull() is var moment && moment > DateTime.MinValue ? moment : UserData.TimeStamps.NextTicketCollection;
        if (full is { } time)
            Send(NotificationType.Pizza, "noti_pizzafull_msg", time);
    }

    void Send(NotificationType type, string text, DateTime time, TimeSpan? repeat = null) =>
        Service.Schedule(type, new(LanguageManager.Get(text + "_title"), LanguageManager.Get(text), time.AddMinutes(1), repeat));
}
