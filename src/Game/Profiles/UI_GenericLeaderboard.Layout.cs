/*
 * Builds the node tree of a ranking screen and keeps the podium, rows, own row, rank widget and
 * loading sign in fields that UpdateList writes to later. Build picks theme, title and tabs by
 * LbType, so the board must be set before the layout runs. List rows and own row come from the
 * same widget builder, so both can show a Standing.
 */
namespace Game.Profiles;

public partial class UI_GenericLeaderboard
{
    Podium podium = null!;
    Listing<UI_LeaderboardWidget> rows = null!;
    UI_LeaderboardWidget ownRow = null!;
    UI_GlobalRankWidget globalRankWidget = null!;
    Node loading = null!;

    [Layout("UI/GenericLeaderboard")]
    protected static Node Build(UI_GenericLeaderboard s)
    {
        var look = BoardLook.Of(s.LbType);
        var page = new Page(look.Theme, look.Title)
        {
            Tabs =
                s.LbType == StatisticsType.GuildBossDamageTotal
                    ? null
                    : Kit.Tabs(s.TabClicked, "leaderboard_global", "friends_tab", "leaderboard_local"),
        };
        s.rows = Kit.ListOf(UI_LeaderboardWidget.Build(s.LbType)).Holding(s.loading = Kit.Loading().At(0, -220));
        s.ownRow = UI_LeaderboardWidget
            .Build(s.LbType)
            .Named("own rank")
            .Holding((s.globalRankWidget = UI_GlobalRankWidget.Build()).At(-300, 48));
        // Fills the own row from the player's own profile at once; UpdateList shows it again once
        // a result is cached.
        s.ownRow.Show(s.StandingOf(new FriendProfile()));
        return Kit.StageScreen(
            s,
            page,
            s.podium = Kit.Podium(look.Icon),
            500,
            s.LbType == StatisticsType.FantasyWeekly
                ? Kit.Tabs(s.PeriodClicked, "week_rankings", "final_rankings").Named("periods").Node
                : null,
            s.rows,
            s.ownRow
        );
    }
}
