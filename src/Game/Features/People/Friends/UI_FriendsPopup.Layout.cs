/*
 * Lays out the friends screen: tabs and page actions, a card with the crate and its Donut bar, a
 * line with the friend count and the weekly countdown, and three pages of players. The lists,
 * greetings, tab captions and pages all follow the order of TabTypes, so one index picks the
 * matching entry in each. Controls that depend on the tab or the data start hidden or empty and
 * are set by Refresh.
 */
namespace Game.Friends;

public sealed partial class UI_FriendsPopup
{
    const float CrateSize = 108;

    /// <summary>
    /// The crate dialog uses this theme as well, so a change here shows in both.
    /// </summary>
    internal static readonly Theme Look = new("MENU_FRIENDS", 0xF0609A)
    {
        Keeper = "vendor_corgi",
        Ribbon = Style.Pink,
        Pattern = "hearts",
        Air = Air.Petals,
    };

    /// <summary>
    /// One greeting per tab, in tab order; the first also serves for the other tabs when the friend
    /// list is full.
    /// </summary>
    static readonly string[] greetings = ["friends_says_friends", "friends_says_add", "friends_says_requests"];

    UI_TabHelper tabs = null!;
    Pager pager = null!;
    Listing<UI_FriendWidgetHelper>[] lists = [];
    Node loading = null!;
    Label countLabel = null!;
    Sprite crate = null!;
    Bar donutBar = null!;
    ButtonHelper friendScreenButton = null!,
        searchButton = null!,
        trashButton = null!;

    [Layout("Popups/FriendsPopup")]
    static Node Build(UI_FriendsPopup s)
    {
        // The pages differ in what an empty list says: the first offers a button to the add tab,
        // the second says that the friend list is full and also holds the loading sign.
        s.lists =
        [
            List().WhenEmpty("friends_none", Kit.Button("friends_tab_add", s.OnNoFriendsClicked, width: 320).Named("find friends")),
            List().WhenEmpty("friends_full_you").Holding(s.loading = Kit.Loading().At(0, -220)),
            List().WhenEmpty("friends_no_requests"),
        ];
        // The tab handler reads s.pager only when a tab is chosen. The pager is assigned further
        // down in this same expression, so it must not be copied into a local before that.
        return Kit.TaskScreen(
            s,
            new Page(Look, "friends_title")
            {
                Says = greetings[0],
                Help = s.OnInfoClicked,
                Tabs = s.tabs = Kit.Tabs(tab => s.pager.Centre(tab), "friends_tab", "friends_tab_add", "friends_tab_requests"),
                Actions =
                [
                    s.searchButton = Kit.Button("friends_find", s.OnSearchClicked, Style.Secondary, height: Token.ButtonRow)
                        .Named("search")
                        .Off(),
                    s.trashButton = Kit.Button("friends_remove_inactive", s.OnTrashClicked, Style.Danger, height: Token.ButtonRow)
                        .Named("remove inactive")
                        .Off(),
                ],
            },
            Kit.ThemeCard(Kit.PageWidth, 124)
                .Holding(
                    Kit.Part("glow").Sized(190, 190).Tinted(Token.Gold).Faded(0.5f).At(-286, 4),
                    (s.crate = Kit.Icon(Kit.Atlas, "friend_crate_0", CrateSize)).At(-286, 4),
                    Kit.Loud("friends_rewards_title", Token.Heading, 340).Left().At(-214, 26),
                    (s.donutBar = Kit.Bar(320, Style.Pink)).At(-36, -20),
                    Kit.Icon(Kit.Atlas, "crate_key", 52).At(-194, -20),
                    (s.friendScreenButton = Kit.Button("kit_rewards", s.OnRewardsClicked, width: 186, height: Token.ButtonRow))
                        .Named("rewards")
                        .At(248, 3)
                ),
            Kit.Across(
                Token.S32,
                (s.countLabel = Kit.Loud("", Token.Body)).Named("count"),
                Kit.Countdown(RefreshTimer.TimerType.Weekly, "friends_donuts_in")
            ),
            s.pager = Kit.Pages(s.lists[0], s.lists[1], s.lists[2])
        );

        // Each list is given a row of its own to work from, not one shared by the three.
        static Listing<UI_FriendWidgetHelper> List() => Kit.ListOf(UI_FriendWidgetHelper.Build());
    }
}
