using Game.Summon;

namespace Game.LiveEvents;

[EventCard(EventType.NewCurrencyDailies)]
sealed class BountiesEntry() : PrizeEntry("event_event_bounties", "event_info_newcurrencydailies")
{
    NewCurrencyEventData Bounties => Record.Extra<NewCurrencyEventData>();

    public override bool IsNotifiable => base.IsNotifiable || EventRules.ReadyBountyMilestones(TuningDB.Table, Bounties).Count > 0;

    public override EventGoal? Goal =>
        !base.IsNotifiable && EventRules.BountyMilestones(TuningDB.Table).Skip(Bounties.EventBountiesMilestone).ToList() is [var next, ..]
            ? new(Bounties.EventBounties, next.Needs, next.Reward)
            : base.Goal;

    public override PopupHelper? Open() => Screens.Open<UI_EventsPopup_Bounties>(s => s.Record = Record);
}

/// <summary>New quests every day. Each earns a medal, and the week's medals earn the milestones.</summary>
public sealed class UI_EventsPopup_Bounties : PopupHelper
{
    const string Medal = "event_bounty";

    static readonly Theme Look = new("BATTLE_CAMPAIGN_C3", 0x38A048)
    {
        Keeper = "monkey_vendor",
        Ribbon = Style.Amber,
        Pattern = "leaves",
        Air = Air.Leaves,
    };

    Listing<TaskRow> list = null!;
    PrizeTrack track = null!;

    public GameEventData Record { get; set; } = null!;

    NewCurrencyEventData Bounties => Record.Extra<NewCurrencyEventData>();

    static (string Text, ScreenState Place) TaskOf(NewCurrencyEventQuestType type) =>
        type switch
        {
            NewCurrencyEventQuestType.DailyPoints => ("event_task_quest_points", ScreenState.Quests),
            NewCurrencyEventQuestType.ConsumeGems => ("quest_consume_gems", ScreenState.Market),
            NewCurrencyEventQuestType.SummonScrolls => ("quest_consume_summon", ScreenState.Recruit),
            NewCurrencyEventQuestType.WinArenaBattles => ("quest_win_arena_battles", ScreenState.Arena),
            NewCurrencyEventQuestType.PurchaseMarketItem => ("quest_market_items", ScreenState.Market),
            NewCurrencyEventQuestType.CasinoRolls => ("quest_casino_rolls", ScreenState.Casino),
            NewCurrencyEventQuestType.SummonOrbs => ("bounties_consume_orbs", ScreenState.Recruit),
            _ => ("quest_consume_pizza", ScreenState.MainLobby),
        };

    [Layout("UI/EventsPopup_Bounties")]
    static Node Build(UI_EventsPopup_Bounties s) =>
        Kit.TaskScreen(
            s,
            new Page(Look, "event_event_bounties")
            {
                Says = "events_bounties_hello",
                Help = s.OnHelp,
                Timer = Kit.Countdown(RefreshTimer.TimerType.Weekly),
            },
            s.track = Kit.PrizeTrack(ItemDrop.LookOf(Medal).picture),
            RefreshTimer.IsLastWeekDay ? null : Kit.Countdown(RefreshTimer.TimerType.Daily, "events_bounties_refresh").Node,
            s.list = Kit.ListOf(Kit.TaskRow())
        );

    protected override void Setup()
    {
        track.ClaimsAll = true;
        FXManager.RegisterTarget(Medal, track.Points);
        Refresh();
    }

    void Refresh()
    {
        list.Show([
            .. UserData
                .Events.Progress.Prizes(Record)
                .Select(Row)
                .OrderBy(static task => task.Order)
                .ThenByDescending(static task => task.Have / (float)task.Need),
        ]);
        track.Show(
            Bounties.EventBounties,
            [
                .. EventRules
                    .BountyMilestones(TuningDB.Table)
                    .Select((step, i) => new Milestone(step.Needs, step.Reward, i < Bounties.EventBountiesMilestone)),
            ],
            _ => Refreshed(EventClaims.ClaimBountyMilestones(Bounties))
        );
    }

    TaskInfo Row(EventPrize quest)
    {
        var type = Bounties.Quests[quest.Index].Type;
        var (text, place) = TaskOf(type);
        return new(LanguageManager.Get(text, quest.Need), quest.Have, quest.Need, [.. quest.Rewards, Reward.Of(Medal, 1)])
        {
            Claimed = quest.IsClaimed,
            Claim = () => Refreshed(EventClaims.Claim(quest)),
            Go = () =>
                UI_EventsPopup.GoToTask(this, place, type == NewCurrencyEventQuestType.SummonOrbs ? UI_RecruitPopup.State.Orbs : null),
        };
    }

    bool Refreshed(bool isPaid)
    {
        Refresh();
        return isPaid;
    }

    void OnHelp() => Screens.Open<UI_InfoScreen>(static s => s.SelectedFace = nameof(EventType.NewCurrencyDailies));
}
