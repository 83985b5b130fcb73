/*
 * Shows the daily gift on a card in one of two states. Build only wires up the parts and leaves
 * the title empty, so Refresh has to run before the card makes sense. Refresh asks EventClaims for
 * the state, and OnClaim claims and then refreshes.
 */
namespace Game.LiveEvents;

/// <summary>Today's gift while it waits; after that tomorrow's, with the time until it comes.</summary>
public sealed class UI_EventsPopup_DailyGiftWidget : Component
{
    const float Width = Kit.PageWidth;

    Sprite card = null!;
    Label title = null!;
    RewardRow gift = null!;
    PushButton claim = null!;
    Countdown clock = null!;

    public static UI_EventsPopup_DailyGiftWidget Build()
    {
        var s = new UI_EventsPopup_DailyGiftWidget
        {
            card = Kit.Card(Width, 104).Named("daily gift"),
            gift = Kit.Rewards(80, 100).At(-Width / 2 + 62, 2),
            title = Kit.Heading("", Token.Heading, 250).Left().At(-Width / 2 + 120, 2),
            clock = Kit.Countdown(RefreshTimer.TimerType.Daily, "events_gift_next"),
        };
        s.clock.Get<Stack>()!.Right().At(Width / 2 - 20, 2);
        // Shares the right end of the card with the clock, so Refresh shows just one of them.
        s.claim = Kit.Button("kit_claim", s.OnClaim, Style.Primary, 180, Token.ButtonRow).Named("claim gift").At(Width / 2 - 108, 2);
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
        // The claim gets the tiles first, because Refresh fills the same row anew.
        Kit.Claim(EventClaims.ClaimDailyGift, gift.Tiles);
        Refresh();
        Core.PunchMeSoft(card);
    }
}
