namespace Game.LiveEvents;

/// <summary>For the reward screens of the minigames: tomorrow's free reward, or on the week's last day a word about the value packs.</summary>
public sealed class UI_Events_TomorrowRewards : Component
{
    RewardRow tomorrow = null!;

    public static UI_Events_TomorrowRewards Build(float width = Kit.PageWidth)
    {
        var isLast = RefreshTimer.IsLastWeekDay;
        var s = new UI_Events_TomorrowRewards { tomorrow = Kit.Rewards(80, 100).At(-width / 2 + 62, 2) };
        var card = Kit.Card(width, 104);
        if (isLast)
            card.Holding(s.tomorrow.Off(), Kit.Heading("events_last_day", Token.Body, width - Token.S48).At(0, 2));
        else
            card.Holding(
                s.tomorrow,
                Kit.Heading("events_gift_tomorrow", Token.Heading, width - 330).Left().At(-width / 2 + 120, 2),
                Kit.Countdown(RefreshTimer.TimerType.Daily, "").Get<Stack>()!.Right().At(width / 2 - 20, 2)
            );
        return Kit.Bare(card, width, 104, GoToValuePackage).Named("tomorrow").Node.Add(s);
    }

    public static void GoToValuePackage()
    {
        SoundManager.Click(vary: true);
        UI_EventsPopup_ValuePackage.LauchMe();
    }

    protected override void Start() =>
        tomorrow.Show([EventRules.GetEventFreeDailyReward(TuningDB.Table, UserData.LoginWeek, isFirstDay: false)]);
}
