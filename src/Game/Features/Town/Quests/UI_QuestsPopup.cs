/*
 * Runs the quest screen, whose three tabs show stored progress from UserData.Quests and
 * UserData.Achievements. Refresh redraws all tabs from that data, and it follows every successful
 * claim, tab change and return. Go sends the player to where a quest is done and may leave this
 * popup hidden but alive. Launch then wakes that instance instead of opening a second one, and
 * OnLobby closes it if the player reaches the lobby first.
 */
using Game.Lobby;
using Game.Stall;
using Game.Store;

namespace Game.Quests;

/// <summary>
/// Daily quests, weekly quests and achievements. While the player is off doing a quest it waits unseen, and screens that were
/// opened from here lead back here.
/// </summary>
public sealed partial class UI_QuestsPopup : PopupHelper
{
    public enum TabState
    {
        Daily,
        Weekly,
        Achievements,
    }

    /// <summary>Milestones of the achievements that the track shows at a time.</summary>
    const int ShownMilestones = 5;

    /// <summary>
    /// Also finds the popup while its node is inactive, which Launch and OnLobby depend on.
    /// </summary>
    public static UI_QuestsPopup? Instance => Screens.Find<UI_QuestsPopup>();

    /// <summary>The points of today's claimed quests.</summary>
    public static int DailyPoints => UserData.Quests.CurrentPoints(daily: true);

    /// <summary>Tabs whose badge the player has followed.</summary>
    readonly bool[] seen = new bool[pages.Length];

    /// <summary>
    /// Valid as long as the tabs are built in the order of the TabState values.
    /// </summary>
    TabState MyTabState => (TabState)tabs.IndexSelected;

    /// <summary>For each tab, whether it has something to claim.</summary>
    public static bool[] GetNotificationStatus() =>
        [UserData.Quests.WantsPlayer(daily: true), UserData.Quests.WantsPlayer(daily: false), UserData.Achievements.WantsPlayer];

    [Screen(ScreenState.Quests)]
    static void Launch(object? pass)
    {
        // A waiting instance still has its selected tab, so the player returns to the list they
        // left.
        if (Instance is { } waiting)
            waiting.ReturnToScreen();
        else
            Screens.Open<UI_QuestsPopup>();
    }

    /// <summary>Closes the hidden screen when the player reaches the lobby by another route.</summary>
    [LobbyVisit]
    static void OnLobby(bool on)
    {
        if (on)
            Instance?.QuitPopup();
    }

    protected override void Setup()
    {
        // Keeps both controls on one index: a page that comes to the centre selects its tab, and
        // OnTab centres the page of a chosen tab.
        pager.Centred = page => tabs.Select(page.Index);
        Listen(Events.On_XpLevelUp, Refresh);
        Refresh();
    }

    void ReturnToScreen()
    {
        Node.Active = true;
        // Must come before Refresh, which marks the open tab as seen again. The other tabs may
        // then show their badges anew.
        Array.Clear(seen);
        lists[tabs.IndexSelected].Rewind();
        Refresh();
        PlayIntro();
    }

    void OnTab(int tab)
    {
        pager.Centre(tab);
        this.Say(pages[tab].Says);
        lists[tab].Rewind();
        Refresh();
    }

    void OnQuestBundle() => Screens.Open<UI_DailySaleScreen>();

    protected override void OnReturn() => Refresh();

    /// <summary>
    /// Rebuilds all three tabs, not just the open one, because badges and neighbouring pages have
    /// to be right too.
    /// </summary>
    void Refresh()
    {
        bundle.Node.Active = DailySaleData.IsOn;
        bundle.Note(DailySaleData.IsReadyToCollect ? "!" : "");
        // Set before the loop, so the open tab shows no badge. If daily and weekly both have
        // something to claim and daily is open, just weekly gets one, until the player has opened
        // it.
        seen[tabs.IndexSelected] = true;
        var wanted = GetNotificationStatus();
        for (var tab = 0; tab < tracks.Length; tab++)
        {
            tracks[tab].Node.Active = tab == tabs.IndexSelected;
            tabs.Tabs[tab].ToggleNotification(wanted[tab] && !seen[tab]);
        }
        title.Text = LanguageManager.Get(pages[tabs.IndexSelected].Title);
        clock.Node.Active = MyTabState != TabState.Achievements;
        ShowQuests(TabState.Daily);
        ShowQuests(TabState.Weekly);
        ShowAchievements();
    }

    /// <summary>
    /// Fills the track and list of the daily or weekly tab. With a step of 20 and 2 milestones
    /// claimed, the marks stand at 20, 40, 60 and so on, the first two shown as claimed. The
    /// track's callback ignores its argument because ClaimMilestones takes all that are reached.
    /// </summary>
    void ShowQuests(TabState tab)
    {
        var (track, daily) = (tracks[(int)tab], tab == TabState.Daily);
        var (step, claimed) = (UserData.Quests.GetMilestoneIncrement(daily), UserData.Quests.CurrentCollection(daily));
        track.Show(
            UserData.Quests.CurrentPoints(daily),
            [
                .. Enumerable
                    .Range(0, QuestPeriod.Milestones)
                    .Select(i => new Milestone((i + 1) * step, UserData.Quests.GetMilestoneReward(daily, i), i < claimed)),
            ],
            _ => Refreshed(UserData.Quests.ClaimMilestones(daily))
        );
        var points = daily ? LocalPrize.DailyQuestPoints : LocalPrize.WeeklyQuestPoints;
        // Quest rewards are given in this points type, so their effect has the track's points as
        // its target.
        FXManager.RegisterTarget(points, track.Points);
        // Once the last milestone is reached the list is emptied, and the rows' "all done" text
        // takes its place.
        var quests = UserData.Quests.IsFinished(daily) ? [] : UserData.Quests.Load(daily);
        lists[(int)tab]
            .Show([
                .. from quest in quests
                where !quest.IsCollected && !quest.IsHidden
                orderby quest.CompletionRate descending
                select new TaskInfo(quest.Description, Math.Max(0, quest.Current), quest.Required, new Reward(points, quest.Points))
                {
                    Icon = $"quest_icon_{quest.Type}",
                    Go = () => Go(quest),
                    Claim = () => Claim(quest),
                },
            ]);
    }

    /// <summary>
    /// A refused claim changes nothing, so it skips the redraw. After a successful one, Refresh
    /// runs first to bring the bundle button up to date before it is animated.
    /// </summary>
    bool Claim(QuestData quest)
    {
        if (!UserData.Quests.Claim(quest.Type))
            return false;
        Refresh();
        if (DailySaleData.IsOn && DailySaleData.IsReadyToCollect)
        {
            Core.PunchMe(bundle, 0.5f, 0.2f);
            Core.GlowMe(bundle.Face, 0.5f, 3);
        }
        return true;
    }

    /// <summary>
    /// Shows a moving window of the endless track, starting at the last claimed milestone. With 7
    /// claimed it covers indexes 6 to 10, and 6 is marked as claimed; with none claimed, Math.Max
    /// keeps the start at 0.
    /// </summary>
    void ShowAchievements()
    {
        var claimed = UserData.Achievements.MilestoneProgress;
        tracks[(int)TabState.Achievements]
            .ShowInOrder(
                Statistics.AchievementPoints,
                [
                    .. from i in Enumerable.Range(Math.Max(0, claimed - 1), ShownMilestones)
                    select new Milestone(
                        AchievementRules.GetMilestoneRequirement(TuningDB.Table, i),
                        AchievementRules.GetMilestoneReward(TuningDB.Table, i),
                        i < claimed
                    ),
                ],
                () => Refreshed(UserData.Achievements.ClaimMilestone())
            );
        // Ladders that can be claimed have an empty condition and come first; within each group
        // the higher PriorityOrder leads. FirstShown is added to both progress numbers, so the gap
        // between them stays the same.
        lists[(int)TabState.Achievements]
            .Show([
                .. from ladder in UserData.Achievements.Load()
                let condition = ladder.IsReady ? "" : ladder.Condition
                orderby condition.Length > 0, ladder.PriorityOrder descending
                select new TaskInfo(
                    ladder.Description,
                    ladder.Current + ladder.FirstShown,
                    ladder.Required + ladder.FirstShown,
                    ladder.GetRewards()
                )
                {
                    Icon = $"quest_icon_{ladder.Type}",
                    Locked = condition,
                    Claim = () => Refreshed(UserData.Achievements.Claim(ladder)),
                },
            ]);
    }

    /// <summary>
    /// The claim is the argument, so it has already run when Refresh reads the data. Its result is
    /// passed on to the row or track, and the redraw happens even if the claim was refused.
    /// </summary>
    bool Refreshed(bool isClaimed)
    {
        Refresh();
        return isClaimed;
    }

    void Go(QuestData quest)
    {
        // A selected store that is locked gives way to the first one before the shop quest is
        // followed. With no store selected the comparison is not true, and nothing changes.
        if (quest.Type is QuestWeeklyType.ZoneShopPurchase && StoreManager.SelectedStore?.Data.IsUnlocked == false)
            StoreManager.Instance?.SelectStore(0);
        var isBattle = quest.Type is QuestDailyType.BattleCampaign or QuestDailyType.BattleSewer;
        if (isBattle || quest.Place == Place.Street)
        {
            // LeaveTo stands first so that street quests leave as well; battle quests go on to the
            // zone selection if leaving succeeded.
            if (LeaveTo(ScreenState.MainLobby) && isBattle)
                UI_MainScreen.Instance?.GoToZoneSelection();
        }
        else if (quest.Place.Enter(quest.Type is QuestWeeklyType.ZoneShopPurchase ? GlobeShop.BestStreet : null)) // the stall opens its Globe Shop
            Node.Active = false;
    }

    void OnInfoButtonClicked() => Screens.Open<UI_InfoScreen>(s => s.SelectedIndex = tabs.IndexSelected);

    public override void BackClicked() => LeaveTo(StateManager.WayBack);
}
