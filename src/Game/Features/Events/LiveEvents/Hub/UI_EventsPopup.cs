using Game.Progression;

namespace Game.LiveEvents;

/// <summary>The hub: today's gift, and a card for each event of the week and of the month.</summary>
public sealed partial class UI_EventsPopup : PopupHelper
{
    const int MonthlyPage = 1;

    /// <summary>Seconds until the screen of an event has faded in over the hub.</summary>
    const float CoveredAfter = 0.6f;

    Listing<UI_EventsWidget>[] lists = [];
    Pager pager = null!;
    UI_TabHelper tabs = null!;
    UI_EventsPopup_DailyGiftWidget gift = null!;
    Ref<PopupHelper> eventScreen;
    List<Node>? parts;
    EventType shortcut;

    /// <param name="pass">An <see cref="EventType"/> opens that event; leaving it then leads back to the lobby.</param>
    [Screen(ScreenState.Events)]
    static void Launch(object? pass) => Screens.Open<UI_EventsPopup>(s => s.shortcut = pass as EventType? ?? EventType.None);

    protected override void Setup()
    {
        pager.Centred = page => tabs.Select(page.Index);
        Refresh();
        StartRoutine(Greet());
    }

    IEnumerator Greet()
    {
        do yield return null;
        while (UI_UnlockPopup.IsOn); // the first visit begins with an introduction
        var isFirst = UserData.Read(DailyGiftRecord.Key).EventWelcomeLastCollected == 0; // on any day of the week
        if (EventClaims.ClaimWeeklyWelcome())
        {
            var welcome = UI_EventsAnnouncement.Show(
                EventLooks.Hub,
                isFirst ? "events_first_day_title" : "events_welcome_title",
                isFirst ? "events_first_day_msg" : "events_welcome",
                GiftRules.WeeklyWelcome(TuningDB.Table)
            );
            while (welcome is { Destroyed: false })
                yield return null;
        }
        if (shortcut != EventType.None && !LaunchEventPopup(shortcut))
            shortcut = EventType.None;
    }

    /// <summary>Opens an event, in place of the one that is open. False when the hub does not list it.</summary>
    public bool LaunchEventPopup(EventType type)
    {
        if (EventEntry.Sorted().Find(entry => entry.Type == type) is not { } entry)
            return false;
        eventScreen.Value?.QuitPopupInstantly(destroy: true);
        Open(entry);
        return true;
    }

    void Open(EventEntry entry)
    {
        if (
            MivvoHelper.CheckForDailyReset()
            || entry.WaitsFor != PlayFabCalls.None && BufferManager.Instance?.CheckForDelay(entry.WaitsFor) == true
        )
            return;
        if (entry.Open() is { } screen)
            StartRoutine(WaitBehind(screen));
    }

    /// <summary>A battle that began in an event has switched the hub off, which ended its wait.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        if (eventScreen.Value is { } screen)
            StartRoutine(WaitBehind(screen));
    }

    /// <summary>The hub is not drawn while a whole screen covers it.</summary>
    IEnumerator WaitBehind(PopupHelper screen)
    {
        eventScreen = screen;
        parts ??= [.. Node.ChildrenNow().Where(static part => part.Active)];
        for (var seconds = 0f; screen is { Destroyed: false, quitClicked: false }; seconds += Time.RealDelta)
        {
            if (seconds > CoveredAfter && !screen.isWindow && parts[0].Active)
                parts.ForEach(static part => part.Active = false);
            yield return null;
        }
        parts.ForEach(static part => part.Active = true);
        if (eventScreen.Value is { } other && other != screen)
            yield break;
        Refresh();
        if (shortcut != EventType.None && StateManager.ScreenState == ScreenState.Events)
            LeaveTo(ScreenState.MainLobby);
    }

    void Refresh()
    {
        var entries = EventEntry.Sorted().ToLookup(static entry => entry.Record.IsMonthly ? MonthlyPage : 0);
        foreach (var (page, list) in lists.Index())
        {
            list.Show([.. entries[page]], (UI_EventsWidget card, EventEntry entry) => card.Show(entry, Open));
            tabs.Note(page, entries[page].Count(static entry => entry.HasBadge));
        }
        gift.Refresh();
    }

    public override void BackClicked() => LeaveTo(ScreenState.MainLobby);

    /// <summary>Closes an event and the hub, and goes to where a task is done.</summary>
    /// <param name="page">The part of that place, where it has several.</param>
    public static void GoToTask(PopupHelper from, ScreenState state, object? page = null)
    {
        if (Lobby.LobbyDoor.All.FirstOrDefault(door => door.State == state) is { } way && XpUnlocksManager.IsLocked(way.Lock))
            Core.Refuse(LanguageManager.Get("unlocks_at_level", XpUnlocksManager.GetUnlocksAtLevel(way.Lock)));
        else if (Screens.Find<UI_EventsPopup>()?.LeaveTo(state, page) == true)
            from.QuitPopup();
    }
}
