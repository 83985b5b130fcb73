using Game.Bag;

namespace Game.Calendar;

/// <summary>The login calendar with the track for days played: a part for the column of any screen pattern, which takes the height that is left.</summary>
public sealed class UI_DailyPopup : Component, IFills
{
    const int Columns = 4;

    PrizeTrack track = null!;
    DayTrack days = null!;
    Node scroll = null!;
    Label dayLabel = null!;
    ButtonHelper collectButton = null!;
    Countdown clock = null!;

    /// <summary>The first day of the page. After a page's last day is claimed, it stays until the calendar is shown again.</summary>
    int pageStart;

    /// <summary>Prizes of the track that were claimed with one tap and are still to be revealed, one after the other.</summary>
    readonly Queue<Reward> claimed = new();

    /// <summary>Something was claimed, so the screen's badges may change.</summary>
    public Action? Claimed { get; set; }

    public static UI_DailyPopup Page()
    {
        var own = new UI_DailyPopup { days = Kit.DayTrack(Columns) };
        own.days.GoldEvery = Columns;
        return Kit.Down(
                Token.S12,
                own.track = Kit.PrizeTrack("calendar_icon"),
                own.scroll = Kit.Scroll(own.days, Kit.Space(Token.S8)),
                Kit.ThemeCard(Kit.PageWidth, 104)
                    .Holding(
                        own.dayLabel = Kit.Loud("", Token.Title, 260).Golden().Left().At(-330, 2),
                        own.collectButton = Kit.Button("kit_claim", own.days.Claim, Style.Primary, 260, 80).Named("claim days").At(212, 2),
                        own.clock = Kit.Countdown(RefreshTimer.TimerType.Daily, "calendar_next").At(150, 2)
                    )
            )
            .Pivoted(0.5f, 1)
            .Named("calendar")
            .Node.Add(own);
    }

    public void Fill(float height)
    {
        var column = Get<Stack>()!;
        column.Fill(height);
        column.Arrange();
    }

    protected override void Start() => LaunchMe();

    /// <summary>Shows the page of the next day to claim, scrolled to that day.</summary>
    public void LaunchMe()
    {
        var (next, size) = (UserData.Daily.DailyLastCollection, UserData.Daily.CALENDAR_SIZE);
        pageStart = next - next % size;
        Refresh();
        if (Node.Active)
            StartRoutine(AutoScroll());

        IEnumerator AutoScroll()
        {
            yield return MivvoHelper.MivvoWait(0.15f); // until the column knows the height of the days
            var lineHeight = days.Get<Widget>()!.Height * Columns / size;
            scroll.Get<ScrollView>()!.ScrollTo(Math.Max(0, (next - pageStart) / Columns - 1) * lineHeight);
        }
    }

    void Refresh()
    {
        var (streak, claimed) = (UserData.Daily.DayStreak, UserData.Daily.DailyLastCollection);
        track.ShowLooping(
            streak,
            [.. Enumerable.Range(0, EndlessTrack.Round).Select(UserData.Daily.GetDailyMilestone)],
            UserData.Daily.DailyMilestone,
            ClaimMilestone
        );
        days.Show(
            [.. Enumerable.Range(pageStart, UserData.Daily.CALENDAR_SIZE).Select(UserData.Daily.GetDayReward)],
            claimed - pageStart,
            streak - claimed,
            () => Refreshed(UserData.Daily.ClaimDays()),
            firstDay: pageStart + 1
        );
        dayLabel.Text = LanguageManager.Get("day_x", streak);
        collectButton.Node.Active = claimed < streak;
        clock.Node.Active = claimed >= streak;
    }

    bool ClaimMilestone()
    {
        var reward = UserData.Daily.GetDailyMilestone(UserData.Daily.DailyMilestone).Reward;
        if (Refreshed(UserData.Daily.CollectDailyMilestone()))
        {
            claimed.Enqueue(reward);
            if (Screens.Find<UI_CurrencyReveal>() is null)
                RevealNext();
        }
        return false; // nothing flies yet: the reveal hands the reward over
    }

    void RevealNext()
    {
        if (claimed.TryDequeue(out var reward))
            UI_CurrencyReveal.RevealMe(reward, RevealNext);
    }

    bool Refreshed(bool isClaimed)
    {
        Refresh();
        Claimed?.Invoke();
        return isClaimed;
    }
}
