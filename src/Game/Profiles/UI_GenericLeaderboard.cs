/*
 * Shows one ranking with a global, a friends and a local tab, all filled from a single server
 * answer. Open notes the board in asked and LbType, Setup requests it, and OnLeaderboardLoad finds
 * the open screen and passes the result to Receive, which caches it by board. Clicks on tabs and
 * periods change only what is chosen and redraw from that cache without a new request. LbType may
 * move to the other fantasy board, while asked stays the board that was requested.
 */
using System.Text.Json.Nodes;
using Game.LiveEvents;

namespace Game.Profiles;

/// <summary>The rankings of every feature: <c>UI_GenericLeaderboard.Open(StatisticsType.EventSlots)</c>.</summary>
public partial class UI_GenericLeaderboard : PopupHelper
{
    /// <summary>
    /// FriendsTab is an index into lists, so it must keep step with that array and with the order
    /// of the tabs in Build.
    /// </summary>
    const int FriendsTab = 1,
        OnPodium = 3;

    /// <summary>The keys of the answer, in the order of the tabs.</summary>
    static readonly string[] lists = ["global", "friends", "local"];

    readonly Dictionary<StatisticsType, JsonObject> serverResultCache = [];
    StatisticsType asked;
    int tab;

    /// <summary>The board that is shown. The fantasy screen has two.</summary>
    public StatisticsType LbType { get; private set; }

    public static void Open(StatisticsType lbType, Action? closed = null)
    {
        if (lbType == StatisticsType.HeroLevel)
            Screens.Open<UI_GenericLeaderboard_HeroLevel>(Tell, closed);
        else
            Screens.Open<UI_GenericLeaderboard>(Tell, closed);

        void Tell(UI_GenericLeaderboard screen) => screen.asked = screen.LbType = lbType;
    }

    protected override void Setup()
    {
        PlayFabManager.FetchLeaderboard(asked);
        UI_HolidayGift.HideIn(this, GiftPlaces.GenericLeaderboard);
    }

    /// <summary>
    /// The board comes from the name in the request's own parameters, and counts only if it maps
    /// back to the same name. An accepted answer is stopped even when no screen waits for it, so
    /// one that arrives after closing is dropped.
    /// </summary>
    [OnAnswer(PlayFabCalls.GUILD_FETCH_LEADERBOARD)]
    static void OnLeaderboardLoad(ServerAnswer answer)
    {
        var name = answer.Parameters["name"]?.ToString() ?? "";
        var board = Leaderboards.Named(name);
        if (name != Leaderboards.NameOf(board))
            return; // one of the guilds' own boards
        answer.Stop();
        var screen =
            board == StatisticsType.HeroLevel ? Screens.Find<UI_GenericLeaderboard_HeroLevel>() : Screens.Find<UI_GenericLeaderboard>();
        // Compares with asked and not LbType, because a click on a period may have changed LbType
        // while the answer was under way.
        if (screen?.asked == board)
            screen.Receive(answer.Result ?? []);
    }

    /// <summary>
    /// An answer can carry further boards under MULTI_LB_KEY plus the board's name. Each is cached
    /// under its own board, which is how PeriodClicked can switch without asking the server.
    /// </summary>
    void Receive(JsonObject result)
    {
        serverResultCache[asked] = result;
        foreach (var board in Leaderboards.All)
            if (result[Leaderboards.MULTI_LB_KEY + board] is JsonObject second)
                serverResultCache[board] = second;
        UpdateList();
    }

    void TabClicked(int index)
    {
        tab = index;
        UpdateList();
    }

    [StandIn("fantasy: show the week of the season and the own season score beside these tabs")]
    void PeriodClicked(int index)
    {
        LbType = index == 0 ? StatisticsType.FantasyWeekly : StatisticsType.FantasyMonthly;
        UpdateList();
    }

    void UpdateList()
    {
        // Without a cached result for the board nothing changes, so the loading sign stays until
        // the first answer.
        if (serverResultCache.GetValueOrDefault(LbType) is not { } result)
            return;
        var me = new FriendProfile();
        var profiles = (result[lists[tab]] as JsonArray ?? []).OfType<JsonObject>().Select(static row => new FriendProfile(row));
        // Only the friends tab gets the player added here; on the other tabs he appears only if
        // the answer lists him.
        var ranked = (tab == FriendsTab ? profiles.Append(me) : profiles)
            .OrderByDescending(who => who.GenericLeaderboardValue(LbType))
            .ToList();
        // Places count from 0 and are given before the list is cut, so a player below the last
        // visible row still has his place for the own row.
        for (var place = 0; place < ranked.Count; place++)
            ranked[place].RegisterPosition(place);
        var standings = ranked
            .Take(Leaderboards.Rows)
            .Where(who => LbType != StatisticsType.HeroLevel || who.StatValue > 0)
            .Select(StandingOf)
            .ToList();

        loading.Active = false;
        podium.Show(standings);
        rows.WhenEmpty(tab == FriendsTab ? "leaderboard_no_friends" : "leaderboard_empty").Rewind();
        // The podium is handed all standings, the list only those from the fourth on: with 10
        // standings it shows 7.
        rows.Show([.. standings.Skip(OnPodium)], static (row, standing) => row.Show(standing));
        var listed = ranked.Find(static who => who.IsSelf);
        ownRow.Show(StandingOf(listed ?? me));
        // A global rank is shown only for a player who is missing from this list, has a value
        // above zero and got a ranking in the answer; otherwise null is passed.
        globalRankWidget.ShowRank(
            listed is null && me[LbType] > 0 && result["GlobalRanking"] is { } ranking ? Core.TryParseInt(ranking) : null
        );
    }

    Standing StandingOf(FriendProfile profile) =>
        UI_LeaderboardWidget.StandingOf(profile, LbType) with
        {
            Tapped = () => ProfileClicked(profile),
        };

    protected virtual void ProfileClicked(FriendProfile profile) => UI_ProfileScreen.LaunchProfilePopup(profile);
}

/// <summary>The top fighters. A class of its own, because a profile opens it over whatever board led to that profile.</summary>
public sealed class UI_GenericLeaderboard_HeroLevel : UI_GenericLeaderboard
{
    [Layout("UI/GenericLeaderboardHeroLevel")]
    static Node BuildHeroLevel(UI_GenericLeaderboard_HeroLevel s) => Build(s);

    /// <summary>Board and profile lead to each other, so both make way: the way back never grows.</summary>
    protected override void ProfileClicked(FriendProfile profile)
    {
        QuitPopup();
        Screens.Find<UI_ProfileScreen>()?.QuitPopup();
        base.ProfileClicked(profile);
    }
}
