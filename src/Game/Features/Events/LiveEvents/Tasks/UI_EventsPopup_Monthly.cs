using Game.Summon;

namespace Game.LiveEvents;

[EventCard(EventType.MonthlyOrbs, EventType.MonthlySummons, EventType.MonthlyPokerChips, EventType.MonthlyMiscAll)]
sealed class MonthlyEntry : PrizeEntry
{
    public override string Title => UI_EventsPopup_Monthly.PlaceOf(Type).Title;
    public override string Info => "event_info_" + EventLooks.NameOf(Record);

    protected override List<EventPrize> Prizes => field ??= UI_EventsPopup_Monthly.PrizesOf(Progress, Record);

    public override PopupHelper? Open() => Screens.Open<UI_EventsPopup_Monthly>(s => s.Record = Record);
}

/// <summary>A month's task list. Three of them begin again when they are done; the medley has five short lists and a track that counts their tasks.</summary>
public sealed class UI_EventsPopup_Monthly : PopupHelper
{
    Listing<TaskRow> list = null!;
    PrizeTrack? milestones;
    Label? round;

    public GameEventData Record { get; set; } = null!;

    bool IsMisc => Record.EventType == EventType.MonthlyMiscAll;

    internal static (string Title, Theme Theme, Currency Spends) PlaceOf(EventType type) =>
        type switch
        {
            EventType.MonthlyOrbs => (
                "event_operation_orb",
                new("SUMMON_KITCHEN", 0x1FA0A8)
                {
                    Keeper = "vendor_panda",
                    Pattern = "drops",
                    Air = Air.Bubbles,
                },
                Currency.Orbs
            ),
            EventType.MonthlySummons => (
                "event_capsule_collector",
                new("MENU_RECRUIT", 0xD8503C)
                {
                    Keeper = "vendor_raccoon",
                    Pattern = "scrolls",
                    Ribbon = Style.Teal,
                },
                Currency.SummonScrolls
            ),
            EventType.MonthlyPokerChips => (
                "event_the_arcade_master",
                new("MENU_CASINO", 0xD8348C)
                {
                    Keeper = "vendor_corgi",
                    Pattern = "coins",
                    Ribbon = Style.Purple,
                    Air = Air.Confetti,
                },
                Currency.PokerChips
            ),
            _ => ("event_mission_medley", new("BATTLE_CAMPAIGN_A3", 0x5A64DC) { Keeper = "vendor_bat2", Pattern = "stars" }, Currency.None),
        };

    static (string Text, ScreenState Place) TaskOf(EventType type) =>
        type switch
        {
            EventType.MonthlyOrbs => ("bounties_consume_orbs", ScreenState.Recruit),
            EventType.MonthlySummons => ("quest_consume_summon", ScreenState.Recruit),
            EventType.MonthlyPokerChips => ("quest_casino_rolls", ScreenState.Casino),
            EventType.MonthlyMiscArena => ("quest_win_arena_battles", ScreenState.Arena),
            EventType.MonthlyMiscFusion => ("quest_elite_fusions", ScreenState.Heroes),
            EventType.MonthlyMiscShops => ("quest_consume_pizza", ScreenState.MainLobby),
            EventType.MonthlyMiscTavern4Stars => ("event_task_tavern_4star", ScreenState.Tavern),
            _ => ("quest_tavern_5star", ScreenState.Tavern),
        };

    public static List<EventPrize> PrizesOf(EventProgress progress, GameEventData record) =>
        record.EventType == EventType.MonthlyMiscAll ? [.. MedleyTasks(progress), .. progress.Prizes(record)] : progress.Prizes(record);

    static IEnumerable<EventPrize> MedleyTasks(EventProgress progress) => progress.MedleyTracks().SelectMany(progress.Prizes);

    [Layout("UI/EventsPopup_Monthly")]
    static Node Build(UI_EventsPopup_Monthly s)
    {
        var (title, theme, spends) = PlaceOf(s.Record.EventType);
        var page = new Page(theme, title)
        {
            Says = "event_info_" + EventLooks.NameOf(s.Record),
            Timer = Kit.Countdown(s.EndsAt),
            Balances = s.IsMisc ? [] : [Kit.Balance(spends)],
        };
        Node head = s.IsMisc
            ? (s.milestones = Kit.PrizeTrack("clipboard_icon")).Node
            : (s.round = Kit.Loud("", Token.Body, Kit.PageWidth).Golden().Named("round")).Node;
        return Kit.TaskScreen(s, page, head, s.list = Kit.ListOf(Kit.TaskRow()));
    }

    DateTime EndsAt() => Record.EndingTime;

    protected override void Setup() => Refresh();

    void Refresh()
    {
        var progress = UserData.Events.Progress;
        var own = progress.Prizes(Record);
        var tasks = IsMisc ? MedleyTasks(progress) : own;
        list.Show([
            .. tasks
                .Select(Row)
                .OrderBy(static task => task.Order)
                .ThenByDescending(static task => Math.Min(1, task.Have / (float)task.Need))
                .ThenBy(static task => task.Need),
        ]);
        round?.Text = LanguageManager.Get("events_round", progress.Loops(Record) + 1, progress.MaxLoops + 1);
        milestones?.Show(
            progress.Current(Record),
            [.. own.Select(static prize => new Milestone(prize.Need, prize.Rewards[0], prize.IsClaimed))],
            index => Claim(own[index])
        );
    }

    TaskInfo Row(EventPrize prize)
    {
        var (text, place) = TaskOf(prize.Event.EventType);
        if (prize is { Need: 1, Event.EventType: EventType.MonthlyMiscTavern5Stars })
            text = "achievements_tavern_first";
        return new(LanguageManager.Get(text, prize.Need), prize.Have, prize.Need, prize.Rewards)
        {
            Claimed = prize.IsClaimed,
            Claim = () => Claim(prize),
            Go = () =>
                UI_EventsPopup.GoToTask(this, place, prize.Event.EventType == EventType.MonthlyOrbs ? UI_RecruitPopup.State.Orbs : null),
        };
    }

    bool Claim(EventPrize prize)
    {
        var isPaid = EventClaims.Claim(prize);
        Refresh();
        return isPaid;
    }
}
