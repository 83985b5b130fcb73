/*
 * Keeps the popup in step with the player's event data and answers its buttons. RefreshVisuals
 * copies the state of Book into the widgets, and whatever changes Book here calls it again
 * afterwards. On opening, Setup starts AfterIntro if something waits; that lets the introduction
 * finish and then calls OnReturn, which opens either the prompt or the boxes. Rewards are
 * collected from Book before the spinner opens, so that screen has only to show them.
 */
using Game.Lobby;
using Game.Profiles;
using Game.Progression;

namespace Game.Fantasy;

/// <summary>The Storybook: this week's enemies, the player's progress, and buttons to its other screens. It closes for a fight.</summary>
public sealed partial class UI_FantasyPopup : PopupHelper
{
    /// <summary>
    /// Read afresh on each use, so the popup holds no copy that could go stale.
    /// </summary>
    static UserData.FantasyData Book => UserData.MyFantasyData;

    [Screen(ScreenState.Fantasy)]
    static void Launch(object? pass) => Screens.Open<UI_FantasyPopup>();

    protected override void Setup()
    {
        Listen(Events.UI_On_FantasyEvent, OnState);
        // These need the icons made in Build. Both currencies point at the shop button, as they
        // share that one tile.
        FXManager.RegisterTarget(LocalPrize.FantasyPerkPoints, perksButton.Icon!);
        FXManager.RegisterTarget(Currency.FantasySoft, shopButton.Icon!);
        FXManager.RegisterTarget(Currency.FantasyHard, shopButton.Icon!);
        SoundManager.Instance?.PlayMusic(Music.ChronoClash, 0.04f);
        RefreshVisuals();
        // A cheap check to avoid a needless routine; OnReturn tests the same things again, because
        // they may have changed during the wait.
        if (Book.IsWelcomeReady || Book.IsTierCollectionReady || Book.Record.SpinBoxes() > 0)
            StartRoutine(AfterIntro());
        if (Statistics.IsXpLevelUpReady && StateManager.PreviousState == ScreenState.Results)
            UI_MainScreen.OpenLevelUpScreen(isVip: false);
    }

    IEnumerator AfterIntro()
    {
        yield return null;
        if (XpUnlocksManager.IsReadyToUnlock(XpUnlockRules.XpUnlockType.Fantasy))
            XpUnlocksManager.LaunchUnlockPopup(XpUnlockRules.XpUnlockType.Fantasy);
        while (UI_UnlockPopup.IsOn) // the introduction would cover the first tickets
            yield return null;
        OnReturn();
    }

    void OnState(bool on)
    {
        // The "or" joins the two screen states into one pattern, so all three conditions must
        // hold. The last one avoids quitting a popup that is already on its way out.
        if (!on && StateManager.ScreenState is ScreenState.Team or ScreenState.MainLobby && !quitClicked)
            QuitPopupInstantly();
    }

    public override void BackClicked()
    {
        if (LeaveTo(ScreenState.MainLobby))
            SoundManager.Instance?.PlayMarketSong(0.4f);
    }

    /// <summary>Shows what has changed, and hands over whatever waits: the welcome, a new part's reward, unopened boxes.</summary>
    protected override void OnReturn()
    {
        // The popup may have gone by the time AfterIntro gets here, so this comes before any
        // widget is touched.
        if (Destroyed || !GeneralManager.IsGucci)
            return;
        RefreshVisuals();
        if (MivvoHelper.CheckForDailyReset())
            return;
        // One screen at a time: the prompt goes first, and boxes wait for a later call.
        if (Book.IsWelcomeReady || Book.IsTierCollectionReady)
            Screens.Open<UI_FantasyPrompt>();
        else if (Book.Record.SpinBoxes() > 0 && UserData.FantasyData.IsUnlocked)
            CollectAllRewards();
    }

    void RefreshVisuals()
    {
        var (book, rules) = (Book, Book.Rules);
        // Tiers count from 0, and the last one is open-ended: it shows the level without a goal,
        // and a full bar. With 10 levels per tier, Tier 1 and Level 13 give "14/20" and a bar at
        // 3/10.
        var hasEnd = book.Tier < FantasyRules.FANTASY_TIERS - 1;
        var end = rules.LevelsPerTier * (book.Tier + 1);
        var number = Kit.Amount(book.Level + 1);
        levelLabel.Text = LanguageManager.Get("level_chapter2", hasEnd && book.IsActive ? $"{number}[FFDAAC]/{end}[-]" : number);
        stageLabel.Text = book.IsActive ? FantasyLooks.Part(book.Tier) : LanguageManager.Get("event_ended").In(Token.Bad);
        weekLabel.Text = book.WeekText;
        progress.Run(hasEnd ? (float)(book.Level % rules.LevelsPerTier) / rules.LevelsPerTier : 1);
        if (book.IsActive)
        {
            // The count of collected milestones runs on over repeated rounds of the track. With 5
            // steps, 7 collected marks the first two as claimed, and 5 collected marks none, a
            // fresh round. The list of milestones must not be empty, or the remainder throws.
            var claimed = book.Record.MilestonesCollected % rules.Milestones.Count;
            milestone.Show(
                book.Record.TrackProgress(rules),
                [.. rules.Milestones.Select((step, i) => new Milestone(step.Needs, step.Reward, i < claimed))],
                _ => CollectAllRewards()
            );
        }
        fightButton.Cost(Kit.Atlas, "fantasyTicket_small", "1", Inventory.FantasyTickets > 0);
        perksButton.Note(book.IsPerkUpgradeReady || book.IsPerkChoiceReady ? "!" : "");
        shopButton.Note(book.IsFreeSoftReady ? "!" : "");
        resultsButton.Note(book.IsResultsReady ? "!" : "");
        freeTicket.Node.Active = book.IsDailyTicketReady;
        // Shows just on the first day, and not while the free tickets can still be taken, so it
        // shares no moment with the button above.
        moreTickets.Node.Active = book.IsActive && rules.IsFirstDay && !book.IsDailyTicketReady;
    }

    bool CollectAllRewards()
    {
        // Collect first, then refresh, so the widgets already show the new state beneath the
        // spinner.
        var boxes = Book.CollectMilestonesAndBoxes();
        RefreshVisuals();
        if (boxes.Count > 0)
            Screens.Open<UI_FantasyPopup_Spinner>(s => s.Rewards = boxes);
        return true;
    }

    void FreeTicketClicked()
    {
        Kit.Claim(Book.CollectDailyTickets, freeTicketIcon);
        RefreshVisuals();
    }

    void FightClicked()
    {
        // With no tickets left, a tap claims the free ones and stops there; the player taps again
        // to fight. The shop opens only if there are none to claim.
        if (Inventory.FantasyTickets < 1 && Book.IsDailyTicketReady)
        {
            FreeTicketClicked(); // collects the free tickets before any are sold
            return;
        }
        if (Inventory.FantasyTickets < 1)
        {
            SoundManager.Deny();
            LaunchTicketPopup();
            return;
        }
        SoundManager.ClickPositive();
        new FantasyFight().ChooseTeam();
    }

    void LaunchTicketPopup() => Open<UI_FantasyTicketShop>();

    void LeaderboardClicked()
    {
        SoundManager.Click(true);
        UI_GenericLeaderboard.Open(StatisticsType.FantasyWeekly);
    }

    void BundlesClicked() => Open<UI_FantasyMarket>(static s => s.Tab = UI_FantasyMarket.BundlesTab);

    void InfoClicked() => Open<UI_InfoScreen>(s => s.FastLoad = this);

    /// <summary>
    /// Plays the click, then opens the screen; tell, if given, sets properties on it, such as the
    /// market's tab.
    /// </summary>
    void Open<T>(Action<T>? tell = null)
        where T : PopupHelper, new()
    {
        SoundManager.Click(true);
        Screens.Open(tell);
    }
}
