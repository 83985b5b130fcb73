/*
 * Drives the main screen of the arena and the route through a run. A tap on a run leads to its
 * ladder, its results or the team picker, and the callbacks given to Cover decide what follows
 * when a screen closes. GoToBattle hides this screen for a battle, and OnBackFromBattle shows it
 * again and picks the next one. The state is shared through Arena and Record, and Refresh redraws
 * from them after each claim and each time a covering screen closes.
 */
using Game.LiveEvents;
using Game.Profiles;

namespace Game.Techno;

/// <summary>The week's runs and its rewards. It leads the player from screen to screen of a run, into battle and back.</summary>
public sealed partial class UI_TechnoArena : TechnoScreen
{
    static Ref<UI_TechnoArena> instance;

    public static UI_TechnoArena? Instance => instance.Value;

    protected override void Awake()
    {
        instance = this;
        base.Awake();
    }

    protected override void Setup()
    {
        SoundManager.Instance?.PlayMusic(Music.MM_ActionBike, 0.04f);
        Refresh();
        // Needs the rows that Refresh has just filled. Run 4 scrolls by 2.5 rows, so that earlier
        // runs stay in view above it, while runs 0 and 1 would give a negative offset and stay at
        // the top.
        runs.Get<ScrollView>()!.Offset = Math.Max(0, (RunInFocus - 1.5f) * runs.Rows.CellHeight);
        runs.Get<ScrollView>()!.Restrict();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (GeneralManager.IsGucci)
            SoundManager.Instance?.PlayMarketSong(0.1f);
    }

    /// <summary>The one run that can be started or continued, if its day has come.</summary>
    internal static int RunInFocus => Arena.NextDivUnlock ?? Record.currentRun ?? Record.fightsRecord.Count;

    /// <summary>
    /// Days count from 0 within a week of seven, so day 12 (12 % 7 = 5) has a tomorrow and day 13
    /// (remainder 6) is the last one.
    /// </summary>
    static bool HasTomorrow => !Arena.IsCooldown && UserData.LastLoginDay % 7 < 6;

    protected override void Refresh()
    {
        List<Milestone> prizes = [.. Rules.TopBar.Select(static step => new Milestone(step.Needs, step.Reward, Claimed: true))];
        // While steps are left, the track gets a callback that collects and redraws. Once they are
        // all claimed, its callback only returns false.
        if (Record.topbar < prizes.Count)
            topBar.ShowLooping(Arena.TotalEventTrophies, prizes, Record.topbar, () => Refreshed(Arena.CollectTopBar()));
        else
            topBar.Show(Arena.TotalEventTrophies, prizes, static _ => false);
        topBar.Round.Text = LanguageManager.Get("techno_trophies");
        runs.Show([.. Enumerable.Range(0, Rules.TOTAL_RUNS)]);
        gift.Note(Arena.IsDailyGiftReady ? "!" : "");
        gift.Usable(Arena.IsDailyGiftReady, Style.Amber);
        // The countdown appears only when today's gift is taken and another day follows. Otherwise
        // the key keeps its caption.
        nextGift.Node.Active = !Arena.IsDailyGiftReady && HasTomorrow;
        gift.Text!.Node.Active = !nextGift.Node.Active;
        milestones.Note(Arena.IsMilestoneReady ? "!" : "");
        rewards.Note(Arena.IsSeasonFinaleReady ? "!" : "");
        finale?.Node.Active = Arena.IsSeasonFinaleReady;
        tickets.Text = Arena.IsCooldown
            ? LanguageManager.Get("event_ended")
            : LanguageManager.Get(
                !HasTomorrow ? "techno_tickets_last_day"
                    : Inventory.TechnoTickets < Rules.MAX_TICKETS ? "techno_tickets_refill"
                    : "techno_tickets_full",
                Kit.Amount(Inventory.TechnoTickets).In(Inventory.TechnoTickets > 0 ? Token.Gold : Token.Bad),
                Rules.MAX_TICKETS
            );
    }

    /// <summary>
    /// The claim is made while the argument is evaluated, so the redraw already sees its outcome.
    /// The result is passed on for the caller's own use.
    /// </summary>
    bool Refreshed(bool isClaimed)
    {
        Refresh();
        return isClaimed;
    }

    void OnGiftClicked()
    {
        if (Arena.IsDailyGiftReady)
            Kit.Claim(() => Refreshed(Arena.CollectDailyGiftLocally()), giftCoins);
        else
            Core.Refuse(
                HasTomorrow ? LanguageManager.Get("techno_gift_tomorrow", Rules.FREE_DAILY_COINS) : LanguageManager.Get("techno_gift_over")
            );
    }

    static void OnRankingsClicked()
    {
        SoundManager.Click(vary: true);
        UI_GenericLeaderboard.Open(StatisticsType.TechnoPoints);
    }

    // ---------- the way through a run ----------

    internal void OnRunClicked(int run)
    {
        if (MivvoHelper.CheckForDailyReset())
            return;
        SoundManager.Click(vary: true);
        // The current run is checked first because a repeated run also has an entry in
        // fightsRecord. With 3 entries and no current run, runs 0 to 2 open from the archive and
        // run 3 opens the team picker.
        if (Record.currentRun == run)
            LaunchCurrentRun();
        else if (run < Record.fightsRecord.Count)
            LaunchArchivedRun(run);
        else
            LaunchTeamPicker(run);
    }

    /// <summary>The run in progress, or its results when it is over.</summary>
    void LaunchCurrentRun()
    {
        // Also called when the team picker closes. If no team was registered there is no current
        // run, and the player stays here.
        if (Record.currentRun is not { } run)
            return;
        if (Arena.IsReadyToCollect)
            LaunchRunResults(run, showsRun: false);
        else
            Cover<UI_TechnoArena_CurrentRun>(s => s.Run = run);
    }

    void LaunchArchivedRun(int run) => Cover<UI_TechnoArena_CurrentRun>(s => s.Run = run);

    internal void LaunchTeamPicker(int run) => Cover<UI_TechnoArena_TeamSelect>(s => s.Run = run, LaunchCurrentRun);

    /// <param name="showsRun">Its fights follow. They do so anyway when the next division waits.</param>
    /// <param name="coins">What unseen fights have paid.</param>
    void LaunchRunResults(int run, bool showsRun, int coins = 0) =>
        Cover<UI_TechnoArena_RunResults>(
            s => s.AutoCoins = coins,
            () =>
            {
                // NextDivUnlock is read when the results have closed, not when they open, so a
                // change made in the meantime counts.
                if (showsRun || Arena.NextDivUnlock == run)
                    LaunchArchivedRun(run);
            }
        );

    static void CloseRunScreens()
    {
        Screens.Find<UI_TechnoArena_PreFight>()?.QuitPopup();
        Screens.Find<UI_TechnoArena_CurrentRun>()?.QuitPopup();
    }

    /// <summary>The backend fights the rest of the run. Without its answer the player is simply back here.</summary>
    internal void AutoFight()
    {
        // Noted before the request, so that the difference afterwards is what the unseen fights
        // paid: 200 before and 260 after makes 60.
        var coins = Inventory.TechnoCoins;
        CloseRunScreens();
        // Sent before the loading screen opens, since that screen closes as soon as its shortest
        // time is over and no call is waiting.
        PlayFabManager.SendAutoTechnoBattleRequest();
        Cover<UI_TechnoArena_AutoLoading>(closed: () =>
        {
            // Record.currentRun must be set whenever IsReadyToCollect is true, or reading its
            // Value throws. In the other case the record is fetched again, as the local one may no
            // longer match the backend.
            if (Arena.IsReadyToCollect)
                LaunchRunResults(Record.currentRun!.Value, showsRun: true, Inventory.TechnoCoins - coins);
            else
            {
                Core.Refuse(LanguageManager.Get("techno_auto_failed"));
                PlayFabManager.TechnoArena_Fetch();
            }
        });
    }

    /// <summary>Clears the view for the battle. This screen and the events hub wait behind it.</summary>
    internal void GoToBattle()
    {
        CloseRunScreens();
        LaunchMe(false);
    }

    internal void OnBackFromBattle(TechnoFight fight)
    {
        // Comes first, so that the screens opened below cover a visible arena. A finished run goes
        // on to its results, an unfinished one to the heroes' health and then to the ladder.
        LaunchMe(true);
        Refresh();
        if (Arena.IsReadyToCollect)
            LaunchCurrentRun();
        else
            Cover<UI_TechnoArena_HeroesScreen>(s => s.Fight = fight, LaunchCurrentRun);
    }

    /// <summary>
    /// Switches the screens off without quitting them, so that Instance still answers when the
    /// battle is over.
    /// </summary>
    void LaunchMe(bool on)
    {
        Node.Active = on;
        Screens.Find<UI_EventsPopup>()?.Node.Active = on;
    }

    internal void CloseAll()
    {
        Screens.Find<UI_EventsPopup>()?.QuitPopup();
        QuitPopup();
    }
}
