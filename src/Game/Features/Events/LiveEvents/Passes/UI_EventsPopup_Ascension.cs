using Game.Store;
using Game.Summon;

namespace Game.LiveEvents;

[EventCard(EventType.AscensionCard)]
sealed class AscensionEntry() : PrizeEntry("event_promotion_series", "event_info_ascensioncard")
{
    public override string Emblem => UI_EventsPopup_Ascension.PortraitOf(Record);
    public override DateTime? EndsAt => Progress.IsPurchased(Record) ? null : base.EndsAt;

    protected override string GoalText(EventPrize next) => MivvoHelper.GetEnumName((RankType)next.Need);

    public override PopupHelper? Open() => Screens.Open<UI_EventsPopup_Ascension>(s => s.Record = Record);
}

/// <summary>Rewards for each rank of one fighter. The first card doubles them and brings the fighter; the second is a set of its own.</summary>
public sealed class UI_EventsPopup_Ascension : PopupHelper
{
    Listing<PassRow> list = null!;
    Node headings = null!,
        sharedHeading = null!;
    ButtonHelper buy = null!;
    Countdown clock = null!;
    UI_TabHelper? tabs;
    bool isPremiumSelected;

    public GameEventData Record { get; set; } = null!;

    AscensionCardData Card => Record.Extra<AscensionCardData>();
    PurchaseType Product => isPremiumSelected ? PurchaseType.AscensionCardPremium : PurchaseType.AscensionCard;

    /// <summary>Why the shown card is not on sale; empty when it is.</summary>
    string Unavailable =>
        Card.IsPurchased(isPremiumSelected) ? "events_card_owned"
        : isPremiumSelected && !Card.IsPurchased(false) ? "events_card_first"
        : "";

    static HeroData HeroOf(GameEventData record, int rank) => new((int)record.Extra<AscensionCardData>().AscensionCardIndex, 1, rank, 0);

    internal static string PortraitOf(GameEventData record) => "portrait_full_" + HeroOf(record, 0).Prefix;

    static string CardName(bool isPremium) => LanguageManager.Get("events_card_tab", Core.ToRoman(isPremium ? 2 : 1));

    [Layout("UI/EventsPopup_Ascension")]
    static Node Build(UI_EventsPopup_Ascension s)
    {
        var theme = new Theme("BATTLE_CAMPAIGN_D2", 0xC83858)
        {
            Keeper = PortraitOf(s.Record),
            Ribbon = Style.Amber,
            Pattern = "stars",
            Air = Air.Embers,
        };
        var hasPremium = s.Card.IsPurchased(true) || UserData.Events.Progress.IsPremiumOffered(s.Record);
        return Kit.TaskScreen(
            s,
            new Page(theme, "event_promotion_series")
            {
                Says = s.Card.IsPurchased(false) ? "event_info_ascensioncard" : "events_card_hello",
                Timer = s.clock = Kit.Countdown(s.EndsAt),
                Actions = [s.buy = Kit.Button("", s.OnBuyClicked).Named("buy")],
                Tabs = s.tabs = hasPremium ? Kit.Tabs(s.OnTab, CardName(false), CardName(true)) : null,
            },
            s.headings = PassRow.Headings(
                Kit.Loud("events_free", Token.Body, 130),
                Kit.Loud("events_with_card", Token.Body, 250),
                byRank: true
            ),
            s.sharedHeading = PassRow.SharedHeading(Kit.Loud("events_with_card", Token.Body, 250)),
            s.list = Kit.ListOf(PassRow.Build(byRank: true))
        );
    }

    /// <summary>The second card is sold in the first week only.</summary>
    DateTime EndsAt() => isPremiumSelected ? UserData.WeeklyTime : Record.EndingTime;

    protected override void Setup()
    {
        isPremiumSelected =
            tabs is not null
            && Card.IsPurchased(false)
            && !UserData.Events.Progress.Ranks(Record, false).Exists(static prize => prize.IsReady);
        tabs?.Show(isPremiumSelected ? 1 : 0);
        Refresh();
    }

    void Refresh()
    {
        var progress = UserData.Events.Progress;
        list.Show([.. progress.Ranks(Record, isPremiumSelected).Chunk(2).Select(Step)]);
        for (var tab = 0; tab < 2; tab++)
            tabs?.Note(
                tab,
                progress.Ranks(Record, tab == 1).Chunk(2).Count(static pair => Array.Exists(pair, static prize => prize.IsReady))
            );
        (headings.Active, sharedHeading.Active) = (!isPremiumSelected, isPremiumSelected);
        clock.Node.Active = !Card.IsPurchased(isPremiumSelected);
        buy.Text!.Text =
            Unavailable.Length > 0
                ? LanguageManager.Get(Unavailable)
                : LanguageManager.Get("events_buy_card", PurchaseManager.GetFormattedPrice(Product));
        buy.Usable(Unavailable.Length == 0);
    }

    PassStep Step(EventPrize[] pair)
    {
        var rank = pair[0].Need;
        var why = pair[0].IsLocked
            ? LanguageManager.Get("events_needs_card")
            : LanguageManager.Get("events_needs_rank", MivvoHelper.GetEnumName((RankType)rank));
        return new(pair[0], pair[1], why, Claim) { Hero = HeroOf(Record, rank), IsOneOffer = isPremiumSelected };

        bool Claim()
        {
            var isPaid = EventClaims.Claim(pair);
            Refresh();
            return isPaid;
        }
    }

    void OnTab(int tab)
    {
        isPremiumSelected = tab == 1;
        this.Say(
            Card.IsPurchased(isPremiumSelected) ? "event_info_ascensioncard"
            : isPremiumSelected ? "events_card_premium_hello"
            : "events_card_hello"
        );
        list.Rewind();
        Refresh();
    }

    void OnBuyClicked()
    {
        if (Unavailable.Length > 0)
        {
            Core.Refuse(LanguageManager.Get(Unavailable));
            return;
        }
        var locked = UserData.Events.Progress.Ranks(Record, isPremiumSelected).Where(static prize => prize.IsLocked);
        PassRow.Offer(
            Product,
            LanguageManager.Get("events_card_total", CardName(isPremiumSelected)),
            PortraitOf(Record),
            [.. EventRules.AscensionFighters(Card, isPremiumSelected), .. locked.SelectMany(static prize => prize.Rewards)],
            OnPurchaseSuccess,
            new(Value: (int)Card.AscensionCardIndex)
        );
    }

    void OnPurchaseSuccess()
    {
        Card.SaveAscensionCardPurchase(isPremiumSelected);
        OnTab(isPremiumSelected ? 1 : 0);
        Screens.Open<UI_HeroReveal>(s => (s.heroData, s.showDouble) = (HeroOf(Record, (int)RankType.Elite), isPremiumSelected));
    }
}
