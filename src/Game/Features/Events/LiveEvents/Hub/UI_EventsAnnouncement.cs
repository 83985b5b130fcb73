using Game.Bag;

namespace Game.LiveEvents;

/// <summary>A keeper hands over a gift. Whoever opens it has granted the gift already, so any way of closing keeps it.</summary>
public sealed class UI_EventsAnnouncement : GiftDialog
{
    Theme theme = Theme.Market;
    string title = "",
        text = "";
    IReadOnlyList<Reward> gift = [];
    Reward? revealed;
    bool isRevealed;

    /// <param name="revealed">The best one of the rewards. It gets a show of its own before the others fly off.</param>
    public static UI_EventsAnnouncement? Show(
        Theme theme,
        string title,
        string text,
        IReadOnlyList<Reward> rewards,
        Action? closed = null,
        Reward? revealed = null
    ) =>
        Screens.Open<UI_EventsAnnouncement>(
            s => (s.theme, s.title, s.text, s.gift, s.revealed) = (theme, title, text, rewards, revealed),
            closed
        );

    public override void BackClicked()
    {
        if (revealed is { } best && !isRevealed)
        {
            isRevealed = true;
            UI_CurrencyReveal.RevealMe(best, BackClicked);
        }
        else
            base.BackClicked();
    }

    protected override IEnumerable<ItemDrop> Flying => base.Flying.Where(tile => !Equals(tile.DType, revealed?.Kind));

    /// <summary>The free daily reward of the week's minigame; see <see cref="EventRules.GetEventFreeDailyReward"/>.</summary>
    public static UI_EventsAnnouncement? ShowDailyReward(Reward reward, bool isFirstDay, Action? closed = null) =>
        isFirstDay
            ? Show(EventLooks.Week, "events_first_day_title", "events_first_day_msg", [reward], closed)
            : Show(EventLooks.Week, "events_daily_reward_title", "events_daily_reward_msg", [reward], closed);

    [Layout("Prefabs/EventsAnnouncement")]
    static Node Build(UI_EventsAnnouncement s) =>
        Kit.Dialog(
            s,
            s.theme,
            s.title,
            Kit.Spotlight(200, s.rewards = Kit.Rewards(136, Kit.DialogWidth - Token.S48)),
            Kit.Prose(s.text),
            Kit.Footer(Kit.Button("kit_claim", s.BackClicked, height: Token.ButtonPrompt).Named("collect"))
        );

    protected override void Setup()
    {
        rewards.Show(gift);
        SoundManager.PlaySFX(SFX.CollectShimmer);
    }
}
