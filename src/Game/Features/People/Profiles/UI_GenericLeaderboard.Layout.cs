namespace Game.Profiles;

public partial class UI_GenericLeaderboard
{
    Podium podium = null!;
    Sprite topFighter = null!;
    UI_TabHelper? tabs;
    Pager pager = null!;
    Listing<UI_LeaderboardWidget>[] pages = [];
    UI_LeaderboardWidget ownRow = null!;
    UI_GlobalRankWidget globalRankWidget = null!;
    Node loading = null!;

    /// <summary>The Storybook's season board, with the player's own points once there are any.</summary>
    static string SeasonTab =>
        LanguageManager.Get("final_rankings")
        + (UserData.MyFantasyData.MonthlyScore is > 0 and var points ? $" ({Kit.Amount(points)})" : "");

    [Layout("UI/GenericLeaderboard")]
    protected static Node Build(UI_GenericLeaderboard s)
    {
        var look = BoardLook.Of(s.LbType);
        var page = new Page(look.Theme, look.Title)
        {
            Tabs = s.tabs =
                s.LbType == StatisticsType.GuildBossDamageTotal
                    ? null
                    : Kit.Tabs(s.TabClicked, "leaderboard_global", "friends_tab", "leaderboard_local"),
        };
        s.pages =
        [
            .. Enumerable
                .Range(0, s.tabs?.Tabs.Count ?? 1)
                .Select(tab =>
                    Kit.ListOf(UI_LeaderboardWidget.Build(s.LbType))
                        .WhenEmpty(
                            tab == FriendsTab && UserData.Friends.MyFriendsData.Friends.Count == 0
                                ? "leaderboard_no_friends"
                                : "leaderboard_empty"
                        )
                ),
        ];
        s.pager = Kit.Pages([.. s.pages.Select(static list => list.Node)]).Holding(s.loading = Kit.Loading().At(0, -220));
        s.podium = Kit.Podium(look.Icon);
        s.topFighter = Kit.Figure("portrait_full_Joe", 420, 330).Named("top fighter").At(0, 215).Off();
        s.topFighter.Node.SetParent(s.podium.Node, index: 1); // between the rays and the steps
        s.ownRow = UI_LeaderboardWidget.Build(s.LbType).Named("own rank");
        s.globalRankWidget = UI_GlobalRankWidget.HangOn(s.ownRow);
        s.ownRow.Show(s.StandingOf(new FriendProfile()));
        return Kit.StageScreen(
            s,
            page,
            s.podium,
            s.LbType == StatisticsType.HeroLevel ? 640 : 500,
            s.LbType == StatisticsType.FantasyWeekly
                ? Kit.Tabs(s.PeriodClicked, UserData.MyFantasyData.WeekText, SeasonTab).Named("periods").Node
                : null,
            s.pager,
            s.ownRow
        );
    }
}
