/*
 * Shows three rankings behind tabs, each with its first places on a podium and the rest in a list.
 * Setup asks for fresh boards, and ShowWhenLoaded waits for the request to leave the queue before
 * it fills the pages. Tabs, pages and rankings share one index: 0 global, 1 friends, 2 division.
 * ShowTab then sets the podium and the player's own row for the chosen index.
 */
using Game.Profiles;

namespace Game.Arena;

/// <summary>Trophies in the world, among friends and in the player's group.</summary>
public sealed class UI_ArenaLeaderboard : PopupHelper
{
    Podium podium = null!;
    UI_TabHelper tabs = null!;
    Pager pager = null!;
    Listing<UI_LeaderboardWidget>[] pages = [];
    UI_LeaderboardWidget ownRow = null!;
    UI_GlobalRankWidget globalRankWidget = null!;
    Node loading = null!;
    /// <summary>
    /// Starts with three empty lists: Build makes one page for each, and ShowTab can run before the
    /// boards arrive.
    /// </summary>
    List<FriendProfile>[] rankings =
    [
        [],
        [],
        [],
    ];

    [Layout("UI/ArenaLeaderboard")]
    static Node Build(UI_ArenaLeaderboard s)
    {
        // A tab only moves the pager, whose Centred callback calls ShowTab. The lambda reads
        // s.pager at the click, so the pager may be created later.
        s.tabs = Kit.Tabs(tab => s.pager.Centre(tab), "leaderboard_global", "friends_tab", "arena_division");
        s.pages =
        [
            .. s.rankings.Select(
                static (_, tab) =>
                    Kit.ListOf(UI_LeaderboardWidget.Build()).WhenEmpty(tab == 1 ? "leaderboard_no_friends" : "leaderboard_empty")
            ),
        ];
        s.pager = Kit.Pages([.. s.pages.Select(static page => page.Node)]).Holding(s.loading = Kit.Loading().At(0, -220));
        s.ownRow = UI_LeaderboardWidget.Build().Named("own rank");
        s.globalRankWidget = UI_GlobalRankWidget.HangOn(s.ownRow);
        return Kit.StageScreen(
            s,
            new Page(ArenaLook.Theme, "leaderboard_title") { Tabs = s.tabs },
            s.podium = Kit.Podium(ArenaLook.Trophy),
            500,
            s.pager,
            s.ownRow
        );
    }

    protected override void Setup()
    {
        pager.Centred = page => ShowTab(page.Index);
        ownRow.Show(new FriendProfile());
        UserData.PvP.RefreshLeaderboard();
        StartRoutine(ShowWhenLoaded());
    }

    IEnumerator ShowWhenLoaded()
    {
        // Checks once a frame. The boards can still be null afterwards, which leaves the global
        // and division rankings empty.
        while (UserData.PvP.IsRefreshQueued)
            yield return null;
        loading.Active = false;
        var boards = UserData.PvP.Leaderboard;
        // Copies, since a position belongs to this ranking and not to the list of friends.
        var friends = UserData.Friends.MyFriendsData.Friends.Select(static friend => friend.Copy()).Append(new FriendProfile());
        rankings = [boards?.OverallList ?? [], UserData.PvP.Ranked(friends), boards?.DivisionList ?? []];
        // The podium already shows the first places, so the lists begin after them.
        foreach (var (page, ranked) in pages.Zip(rankings))
            page.Show([.. ranked.Skip(Podium.Places)]);
        UI_LeaderboardWidget.AskForFriends(pages[1], rankings[1]);
        // Runs again for the tab in view, as the podium and own row were drawn from the empty
        // rankings. An index below zero becomes 0.
        ShowTab(Math.Max(0, tabs.IndexSelected));
    }

    void ShowTab(int tab)
    {
        tabs.Select(tab);
        podium.Show([.. rankings[tab].Take(Podium.Places).Select(ArenaLook.StandingOf)]);
        // Null when the player isn't in this ranking; the row then falls back to a new
        // FriendProfile.
        var me = rankings[tab].Find(static who => who.IsSelf);
        ownRow.Show(me ?? new FriendProfile());
        // Among everybody the row itself tells the place.
        globalRankWidget.ShowRank(tab == 0 && me is not null ? null : UserData.PvP.Leaderboard?.GlobalRanking);
    }
}
