namespace Game.LiveEvents;

/// <summary>A keeper hands over a gift. Whoever opens it has granted the gift already, so any way of closing keeps it.</summary>
public sealed class UI_EventsAnnouncement : GiftDialog
{
    Theme theme = Theme.Market;
    string title = "",
        text = "";
    IReadOnlyList<Reward> gift = [];

    public static UI_EventsAnnouncement? Show(
        Theme theme,
        string title,
        string text,
        IReadOnlyList<Reward> rewards,
        Action? closed = null
    ) => Screens.Open<UI_EventsAnnouncement>(s => (s.theme, s.title, s.text, s.gift) = (theme, title, text, rewards), closed);

    /// <summary>The free daily reward of the week's minigame; see <see cref="EventRules.FreeDailyReward"/>.</summary>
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
