/*
 * Shows a ranking as a podium, swipeable pages for global, friends and local players, and the
 * player's own row. Open stores the wanted board on the screen, Setup requests it, and the static
 * answer handler finds the open screen again and hands the result to Receive, which caches it per
 * board. UpdateList turns the cached JSON of LbType into rankings, and turning a page redraws from
 * those without a new request. asked is the board that was requested and LbType the one displayed;
 * they part when PeriodClicked switches the period.
 */
using System.Text.Json.Nodes;
using Game.LiveEvents;

namespace Game.Profiles;

/// <summary>The rankings of every feature: <c>UI_GenericLeaderboard.Open(StatisticsType.EventSlots)</c>.</summary>
public partial class UI_GenericLeaderboard : PopupHelper
{
    const int FriendsTab = 1;

    /// <summary>The keys of the answer, in the order of the tabs.</summary>
    static readonly string[] lists = ["global", "friends", "local"];

    readonly Dictionary<StatisticsType, JsonObject> serverResultCache = [];
    StatisticsType asked;
    List<FriendProfile>[] rankings = [];
    int? myRanking;
    int tab;

    /// <summary>The board that is shown. The fantasy screen has two.</summary>
    public StatisticsType LbType { get; private set; }

    public static void Open(StatisticsType lbType)
    {
        if (lbType == StatisticsType.HeroLevel)
            Screens.Open<UI_GenericLeaderboard_HeroLevel>(Tell);
        else
            Screens.Open<UI_GenericLeaderboard>(Tell);

        // Setup reads asked, so this has to run before it. Taking the base class lets one function
        // serve both calls of Open.
        void Tell(UI_GenericLeaderboard screen) => screen.asked = screen.LbType = lbType;
    }

    protected override void Setup()
    {
        pager.Centred = PageTurned;
        PlayFabManager.FetchLeaderboard(asked);
        UI_HolidayGift.HideIn(this, GiftPlaces.GenericLeaderboard);
    }

    [OnAnswer(PlayFabCalls.GUILD_FETCH_LEADERBOARD)]
    static void OnLeaderboardLoad(ServerAnswer answer)
    {
        var name = answer.Parameters["name"]?.ToString() ?? "";
        // A name counts as one of these boards only if turning it into a board and back gives the
        // same text. Otherwise the handler returns before it calls Stop.
        var board = Leaderboards.Named(name);
        if (name != Leaderboards.NameOf(board))
            return; // one of the guilds' own boards
        answer.Stop();
        var screen =
            board == StatisticsType.HeroLevel ? Screens.Find<UI_GenericLeaderboard_HeroLevel>() : Screens.Find<UI_GenericLeaderboard>();
        // An answer for a board that the open screen did not ask for is dropped. A null result
        // becomes an empty object, which still ends the loading state and draws empty lists.
        if (screen?.asked == board)
            screen.Receive(answer.Result ?? []);
    }

    void Receive(JsonObject result)
    {
        // One answer may carry further boards under the prefixed keys. Each is cached under its
        // own type, so PeriodClicked can switch without another request.
        serverResultCache[asked] = result;
        foreach (var board in Leaderboards.All)
            if (result[Leaderboards.MULTI_LB_KEY + board] is JsonObject second)
                serverResultCache[board] = second;
        UpdateList();
    }

    void TabClicked(int index) => pager.Centre(index);

    void PageTurned(Node page)
    {
        // The tab changes here and not in TabClicked, so a tap and a swipe end in the same update.
        tab = page.Index;
        tabs?.Select(tab);
        ShowPodiumAndOwnRow();
    }

    void PeriodClicked(int index)
    {
        // If the chosen board is not in the cache, UpdateList returns early and the old rows stay.
        LbType = index == 0 ? StatisticsType.FantasyWeekly : StatisticsType.FantasyMonthly;
        UpdateList();
    }

    /// <summary>Fills every page, since a swipe shows two at once.</summary>
    void UpdateList()
    {
        if (serverResultCache.GetValueOrDefault(LbType) is not { } result)
            return;
        loading.Active = false;
        // A missing list counts as empty. Only the friends page has the player appended, so
        // without friends it holds one row.
        rankings = [.. lists.Select((key, index) => Rank(result[key] as JsonArray ?? [], addSelf: index == FriendsTab))];
        myRanking = result["GlobalRanking"] is { } ranking ? Core.TryParseInt(ranking) : null;
        foreach (var (page, ranked) in pages.Zip(rankings))
        {
            page.Rewind();
            page.Show([.. Standings(ranked).Skip(Podium.Places)], static (row, standing) => row.Show(standing));
        }
        if (tabs is not null)
            UI_LeaderboardWidget.AskForFriends(pages[FriendsTab], rankings[FriendsTab]);
        ShowPodiumAndOwnRow();
    }

    List<FriendProfile> Rank(JsonArray rows, bool addSelf)
    {
        var profiles = rows.OfType<JsonObject>().Select(static row => new FriendProfile(row));
        // The sort is stable and the player is appended last, so a tie puts them below their
        // friends: scores 50 and 30 with an own 30 give places 0, 1 and 2, the player at 2.
        var ranked = (addSelf ? profiles.Append(new FriendProfile()) : profiles)
            .OrderByDescending(who => who.GenericLeaderboardValue(LbType))
            .ToList();
        for (var place = 0; place < ranked.Count; place++)
            ranked[place].RegisterPosition(place);
        return ranked;
    }

    /// <summary>
    /// The cut to Rows comes before the filter, which drops players without a fighter's level on
    /// the hero level board only.
    /// </summary>
    List<Standing> Standings(List<FriendProfile> ranked) =>
        [.. ranked.Take(Leaderboards.Rows).Where(who => LbType != StatisticsType.HeroLevel || who[LbType] > 0).Select(StandingOf)];

    void ShowPodiumAndOwnRow()
    {
        // rankings is empty until the first answer, so a page turned before then changes nothing.
        if (rankings.ElementAtOrDefault(tab) is not { } ranked)
            return;
        podium.Show(Standings(ranked));
        var hero =
            LbType == StatisticsType.HeroLevel && ranked is [{ HeroLevelRaw: > 0 } best, ..] ? HeroDB.GetRawData(best.TopHero.Name) : null;
        if (topFighter.Node.Active = hero is not null)
        {
            topFighter.Name = "portrait_full_" + hero!._prefix;
            Core.GlowMe(topFighter, 0.5f, 3);
        }
        // A player who is not in this list gets a fresh profile, made the way Rank makes their own
        // entry.
        var me = ranked.Find(static who => who.IsSelf) ?? new FriendProfile();
        ownRow.Show(StandingOf(me));
        // The global rank is hidden where the row already tells it. A player placed on tab 0
        // passes null here, while on the friends tab the same player sees myRanking beside their
        // place among friends.
        var isTold = tab == 0 && me.RankPosition >= 0; // by the row itself
        globalRankWidget.ShowRank(!isTold && me[LbType] > 0 ? myRanking : null);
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

    /// <summary>Board and profile lead to each other, so both are closed to keep the stack of screens from growing.</summary>
    protected override void ProfileClicked(FriendProfile profile)
    {
        // Board and old profile are closed before the base opens the new profile, so the new one
        // is not caught by the second QuitPopup.
        QuitPopup();
        Screens.Find<UI_ProfileScreen>()?.QuitPopup();
        base.ProfileClicked(profile);
    }
}
