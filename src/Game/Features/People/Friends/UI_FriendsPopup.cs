/*
 * Runs the friends screen and keeps its three pages in step with the friends data. Setup listens
 * for changes, asks the backend for a check-up and fills the pages from what is already known;
 * each later change runs Refresh again. Turning a page forgets that page's row order and calls
 * CheckForAction, as leaving the screen does. A search goes from the name input to a server
 * lookup, then to a profile call whose answer opens the profile.
 */
using Game.Profiles;

namespace Game.Friends;

/// <summary>Friends, players to ask, and requests.</summary>
public sealed partial class UI_FriendsPopup : PopupHelper
{
    /// <summary>
    /// The values are used as indexes into lists, orders, greetings and the pager's pages, so their
    /// order must match the layout.
    /// </summary>
    enum TabTypes
    {
        Friends,
        SearchAndAdd,
        Requests,
    }

    /// <summary>The order in which each page was first shown, so that no row moves away under the finger.</summary>
    readonly List<string?>[] orders =
    [
        [],
        [],
        [],
    ];

    static UserData.Friends.FriendsData Data => UserData.Friends.MyFriendsData;
    TabTypes SelectedTab { get; set; }

    [Screen(ScreenState.Friends)]
    static void Launch(object? pass) => Screens.Open<UI_FriendsPopup>();

    protected override void Setup()
    {
        pager.Centred = PageTurned;
        // Listening starts before the check-up is sent, so a change that follows from it is not
        // missed.
        Listen(UserData.Friends.Changed, _ => Refresh());
        PlayFabManager.FriendsCheckup();
        Refresh();
    }

    public override void BackClicked()
    {
        UserData.Friends.CheckForAction();
        LeaveTo(ScreenState.MainLobby);
    }

    void PageTurned(Node page)
    {
        var index = page.Index;
        tabs.Select(index);
        // A page that settles where it already was keeps its order and scroll position.
        if (SelectedTab == (TabTypes)index)
            return;
        SelectedTab = (TabTypes)index;
        UserData.Friends.CheckForAction();
        // An empty order lets the next Refresh sort the page afresh. On the requests page it also
        // lets go of the players accepted earlier, who stay only while their ids are in it.
        orders[index].Clear();
        lists[index].Rewind();
        this.Say(greetings[Data.IsFriendsMaxed ? 0 : index]);
        Refresh();
    }

    protected override void OnReturn() => Refresh();

    /// <summary>Fills every page, since a swipe shows two at once.</summary>
    void Refresh()
    {
        Show(TabTypes.Friends, Data.Friends);
        Show(TabTypes.SearchAndAdd, Data.IsFriendsMaxed ? [] : Data.SentAndAutosCombined.Take(FriendRules.MostSentRequests));
        // Those just accepted stay for a look.
        var accepted = orders[(int)TabTypes.Requests];
        Show(TabTypes.Requests, Data.Requests.Concat(Data.Friends.Where(who => accepted.Contains(who.PlayFabId))));
        // Set after the page is filled, so that an empty list claims to be full only when the
        // player really has the most friends; otherwise the loading sign or nothing is shown.
        lists[(int)TabTypes.SearchAndAdd].Empty.Node.Active = Data.IsFriendsMaxed;
        loading.Active = !Data.IsFriendsMaxed && Data.AutoSearchFriends is null;

        countLabel.Text = LanguageManager.Get("friends_count", Data.Friends.Count, CloudStats.MaxFriends);
        // The count of requests is left off the tab while that tab is open.
        tabs.Note((int)TabTypes.Requests, Data.IsRequestNotifiable && SelectedTab != TabTypes.Requests ? Data.Requests.Count : 0);
        searchButton.Node.Active = SelectedTab == TabTypes.SearchAndAdd;
        trashButton.Node.Active = SelectedTab == TabTypes.Friends && Data.InactiveFriends.Count > 0;

        crate.Show(Kit.Atlas, FriendCrate.Picture, CrateSize);
        donutBar.ShowDonuts();
        friendScreenButton.Style = FriendCrate.WantsPlayer ? Style.Primary : Style.Secondary;
        friendScreenButton.Note(FriendCrate.WantsPlayer ? "!" : "");
    }

    void Show(TabTypes tab, IEnumerable<FriendProfile> players)
    {
        var order = orders[(int)tab];
        List<FriendProfile> shown =
        [
            .. players
                .OrderBy(who => (uint)order.IndexOf(who.PlayFabId))
                .ThenBy(Data.IsRequestSent)
                .ThenByDescending(static who => who.LastLogin),
        ];
        // Replaced only after the players have been read, since the requests query still looks
        // into the old list while it runs.
        orders[(int)tab] = shown.ConvertAll(static who => who.PlayFabId);
        lists[(int)tab].Show(shown);
    }

    void OnInfoClicked() => Screens.Open<UI_InfoScreen>(static s => s.SelectedIndex = 0);

    void OnNoFriendsClicked() => tabs.Select((int)TabTypes.SearchAndAdd);

    void OnRewardsClicked()
    {
        SoundManager.Click(true);
        Screens.Open<UI_FriendsRewards>();
    }

    void OnTrashClicked()
    {
        SoundManager.Click(false);
        // Taken once, so the number in the question and the removal refer to the same list.
        var inactive = Data.InactiveFriends;
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Warning,
                Title = LanguageManager.Get("are_you_sure"),
                Message = LanguageManager.Get("friends_auto_delete", inactive.Count),
                ButtonText = LanguageManager.Get("friends_remove_friends"),
                YesCallBack = () => UserData.Friends.RemoveFriends(inactive),
                NoCallBack = static () => { },
            }
        );
    }

    void OnSearchClicked()
    {
        SoundManager.Click(true);
        if (
            NameInputScreen.Launch(LanguageManager.Get("friends_find"), NameConfirmed, LanguageManager.Get("search_for_a_friend")) is
            { } input
        )
            input.AutoQuit = false;
    }

    /// <summary>
    /// The search takes two calls: the display name is first turned into a player id, and that id
    /// then fetches the profile. An empty name sends nothing.
    /// </summary>
    static void NameConfirmed(string? name)
    {
        if (string.IsNullOrEmpty(name))
            return;
        NameInputScreen.Instance?.ShowLoading(true);
        ServerLink.Send(
            Requests.FindUser,
            new() { ["displayName"] = name },
            static found => PlayFabManager.FindUser(found["playerId"]!.ToString()),
            static _ => ShowNotFound()
        );
    }

    static void ShowNotFound()
    {
        NameInputScreen.Instance?.ShowLoading(false);
        NameInputScreen.Instance?.ShowCustomFeedback(LanguageManager.Get("user_not_found"));
    }

    [OnAnswer(PlayFabCalls.USER_FIND)]
    static void ReturnUserFindResult(ServerAnswer answer)
    {
        answer.Stop(); // the whole answer is the profile
        // An answer without a PlayFabId counts as not found. If the player has closed the input in
        // the meantime, a found profile is dropped and does not pop up over another screen.
        if (new FriendProfile(answer.Result) is not { PlayFabId: not null } found)
            ShowNotFound();
        else if (NameInputScreen.Instance is { } input)
        {
            input.QuitPopup();
            UI_ProfileScreen.LaunchProfilePopup(found);
        }
    }
}
