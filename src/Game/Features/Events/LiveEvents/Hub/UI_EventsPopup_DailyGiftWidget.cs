namespace Game.LiveEvents;

/// <summary>Today's gift while it waits; after that tomorrow's, with the time until it comes.</summary>
public sealed class UI_EventsPopup_DailyGiftWidget : Component
{
    const float Width = 436,
        Middle = 64;

    Sprite card = null!;
    Label title = null!;
    RewardRow gift = null!;
    ButtonHelper claim = null!;
    Countdown clock = null!;

    public static UI_EventsPopup_DailyGiftWidget Build()
    {
        var s = new UI_EventsPopup_DailyGiftWidget
        {
            card = Kit.Card(Width, 156).Named("daily gift"),
            gift = Kit.Rewards(112, 120).At(-Width / 2 + 76, 2),
            title = Kit.Heading("", Token.Heading, 260).At(Middle, 42),
            clock = Kit.Countdown(RefreshTimer.TimerType.Daily, "").At(Middle, -20),
        };
        s.claim = Kit.Button("kit_claim", s.OnClaim, Style.Primary, 220, Token.ButtonRow).Named("claim gift").At(Middle, -22);
        return s.card.Holding(s.gift, s.title, s.clock, s.claim).Node.Add(s);
    }

    public void Refresh()
    {
        var isReady = EventClaims.IsEventDailyGiftReady;
        card.Name = isReady ? "card_gold" : "card";
        title.Text = LanguageManager.Get(isReady ? "events_gift_today" : "events_gift_tomorrow");
        gift.Show([isReady ? EventClaims.TodaysGift : EventClaims.TomorrowsGift]);
        (claim.Node.Active, clock.Node.Active) = (isReady, !isReady);
    }

    void OnClaim()
    {
        Kit.Claim(EventClaims.ClaimDailyGift, gift.Tiles);
        Refresh();
        Core.PunchMeSoft(card);
    }
}
