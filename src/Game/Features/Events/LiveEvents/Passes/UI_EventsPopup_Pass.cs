using Game.Store;

namespace Game.LiveEvents;

[EventCard(EventType.BiWeeklyCard, EventType.CapsuleWeek, EventType.HolidayWeek)]
sealed class PassEntry : PrizeEntry
{
    public override string Title => UI_EventsPopup_Pass.TitleOf(Record);
    public override string Info => "event_info_" + EventLooks.NameOf(Record);
    public override string Picture => "event_card_" + EventLooks.NameOf(Record);
    public override DateTime? EndsAt => Progress.IsPurchased(Record) ? null : base.EndsAt;

    /// <summary>The bar counts the days of the whole event, until a reward is ready.</summary>
    public override EventGoal? Goal =>
        Next is { IsReady: false } next && Prizes.Count / 2 is var days
            ? new(next.Have, days, next.Rewards[0], LanguageManager.Get("events_days_reached", next.Have, days))
            : base.Goal;

    public override PopupHelper? Open() => Screens.Open<UI_EventsPopup_Pass>(s => s.Record = Record);
}

/// <summary>A login track: the two-week card, the week of scrolls or a holiday week. Each day has a free reward, and more with the pass.</summary>
public sealed class UI_EventsPopup_Pass : PopupHelper
{
    Listing<PassRow> list = null!;
    ButtonHelper buy = null!;
    Countdown clock = null!;

    public GameEventData Record { get; set; } = null!;

    PurchaseType Pass => EventRules.PassOf(Record.EventType);

    (Theme Theme, string Picture) Look =>
        Record.EventType switch
        {
            EventType.BiWeeklyCard => (
                new("BATTLE_CAMPAIGN_C2", 0x7858E0)
                {
                    Keeper = "vendor_fatcat",
                    Ribbon = Style.Amber,
                    Pattern = "coins",
                },
                "chest_royal_open"
            ),
            EventType.CapsuleWeek => (
                new("BATTLE_CAMPAIGN_B1", 0x2CA868)
                {
                    Keeper = "vendor_monka",
                    Pattern = "scrolls",
                    Air = Air.Leaves,
                },
                "chest_gold_open"
            ),
            _ => (EventLooks.Of(EventLooks.HolidayOf(Record)), UI_EventsPopup_HolidayChests.PictureOf(Record, HolidayRules.Chests - 1)),
        };

    internal static string TitleOf(GameEventData record) =>
        record.EventType == EventType.BiWeeklyCard ? "event_golden_seal_pass" : "event_" + EventLooks.NameOf(record);

    [Layout("UI/EventsPopup_Pass")]
    static Node Build(UI_EventsPopup_Pass s) =>
        Kit.ShopScreen(
            s,
            new Page(s.Look.Theme, TitleOf(s.Record))
            {
                Says = UserData.Events.Progress.IsPurchased(s.Record) ? "events_pass_thanks" : "events_pass_hello",
                Timer = s.clock = Kit.Countdown(s.EndsAt),
                Actions = [s.buy = Kit.Button("", s.OnBuyClicked).Named("buy")],
            },
            PassRow.Headings(Kit.Loud("events_free", Token.Body, 130), Kit.Loud("events_with_pass", Token.Body, 250)),
            s.list = Kit.ListOf(PassRow.Build())
        );

    DateTime EndsAt() => Record.EndingTime;

    protected override void Setup() => Refresh();

    void Refresh()
    {
        var progress = UserData.Events.Progress;
        var (prizes, isPurchased) = (progress.Prizes(Record), progress.IsPurchased(Record));
        var days = prizes.Zip(prizes.Skip(prizes.Count / 2), (free, paid) => new PassStep(free, paid, Why(free), () => Claim(free, paid)));
        list.Show([.. days.OrderBy(static day => day.IsDone)]);
        clock.Node.Active = !isPurchased;
        buy.Text!.Text = isPurchased
            ? LanguageManager.Get("events_pass_owned")
            : LanguageManager.Get("events_buy_pass", PurchaseManager.GetFormattedPrice(Pass));
        buy.Usable(!isPurchased);

        // Only a bought pass goes on when the event is over.
        string Why(EventPrize day) =>
            isPurchased || GameCalendar.StartOfDay(progress.Day + day.Need - day.Have) < Record.EndingTime
                ? LanguageManager.Get("events_needs_day", day.Need)
                : LanguageManager.Get("events_needs_pass");
    }

    bool Claim(params EventPrize[] prizes)
    {
        var isPaid = EventClaims.Claim(prizes);
        Refresh();
        return isPaid;
    }

    void OnBuyClicked()
    {
        var locked = UserData.Events.Progress.Prizes(Record).FindAll(static prize => prize.IsLocked);
        if (locked.Count == 0)
            this.Say("events_pass_thanks");
        else
            PassRow.Offer(
                Pass,
                LanguageManager.Get("events_pass_total", LanguageManager.Get(TitleOf(Record))),
                Look.Picture,
                locked.SelectMany(static prize => prize.Rewards),
                OnPurchaseSuccess
            );
    }

    void OnPurchaseSuccess()
    {
        this.Say("events_pass_thanks");
        list.Rewind();
        Refresh();
    }
}
