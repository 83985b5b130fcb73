using Game.Tutorial;

namespace Game.Battle;

/// <summary>
/// The end of every battle: who has won, what it pays, how everybody did. What differs between the kinds of fights says their
/// <see cref="ModeResults"/>.
/// </summary>
public sealed partial class UI_ResultsPopup : PopupHelper
{
    static Ref<UI_ResultsPopup> instance;

    public static UI_ResultsPopup? Instance => instance.Value;

    ModeResults mode = null!;
    bool continueClicked;

    /// <summary>It comes for the first time, not back from the statistics.</summary>
    bool isFirstsy = true;
    float xpBefore;

    /// <summary>What the mode of the shown fight says about it.</summary>
    public static ModeResults Shown => Instance?.mode ?? new();

    [Screen(ScreenState.Results)]
    static void Launch(object? pass)
    {
        Time.Scale = 1;
        Screens.Open<UI_ResultsPopup>();
    }

    protected override void Awake()
    {
        instance = this;
        base.Awake();
    }

    protected override void Setup()
    {
        BattleManager.Instance?.CancelAllAction();
        mode = ModeResults.Of(BattleManager.Fight);
        xpBefore = XpShare;
        if (!BattleManager.IsReplay)
            UI_ResultsPopup_Stats.BugReportSubmitted = false;
        if (!ModeResults.IsReplay)
            CheckForLevelUpTutorials(); // the button says where it leads
        ShowOutcome(); // before the progress moves: it is the fought level that counts
        if (!ModeResults.IsReplay)
            mode.Save();
        if (mode.WaitsForBackend || PlayFabController.IsQueued(PlayFabCalls.SETTINGS_SAVE))
            StartRoutine(WaitForArenaFetch());
    }

    static float XpShare => (float)Inventory.XP / Math.Max(Statistics.XpRequired, 1);

    /// <summary>After an early defeat with no fighter levelled yet, arms the lobby's level-up tutorial.</summary>
    void CheckForLevelUpTutorials()
    {
        if (mode.IsVictorious || !mode.HasTips || Statistics.CampaignLevel > 20)
            return;
        if (Inventory.Heroes.All(static hero => hero.Progress.Level <= 1) && Inventory.Heroes.Any(static hero => hero.IsReadyToLevelUp))
            TutorialManager.HeroLevelUpTutorialOn = true;
    }

    /// <summary>What comes next may depend on answers that are still on their way.</summary>
    public IEnumerator WaitForArenaFetch()
    {
        ShowLoading(true);
        while (PlayFabController.IsAnyQueued())
            yield return MivvoHelper.MivvoWaitNull;
        ShowLoading(false);
    }

    // ---------- ways out ----------

    /// <summary>Continues, or retries after a defeat. Only the first tap counts.</summary>
    void ContinueClicked() => Leave(fight => mode.MustGoToLobby ? fight.GoHome() : fight.Return(mode.IsVictorious));

    void QuitClicked() => Leave(static fight => fight.GoHome());

    void Leave(Func<FightMode, ScreenState> next)
    {
        if (continueClicked)
            return;
        continueClicked = true;
        SoundManager.Click(true);
        var hasPaid = !ModeResults.IsReplay && rewardsNode.Active;
        BattleManager.IsReplay = false;
        if (BattleManager.Instance?.Leave(next(BattleManager.Fight)) == false)
            return;
        if (hasPaid && !Destroyed)
            ShowRewardCollection(); // only now: the battle takes all effects with it
        QuitPopup();
    }

    /// <summary>The rewards fly to their counters. They were paid when the screen opened. The next stage's card stays readable.</summary>
    void ShowRewardCollection()
    {
        foreach (var icon in rewardIcons)
            icon.ShowCollectionFX_NEW(false, showAmount: StateManager.ScreenState == ScreenState.MainLobby);
    }

    /// <summary>The same fight again, from its record. Nothing is asked for and nothing is paid.</summary>
    void ReplayClicked()
    {
        if (continueClicked || MivvoHelper.CheckForDailyReset())
            return;
        continueClicked = true;
        SoundManager.Click(true);
        BattleManager.IsReplay = true;
        BattleManager.Instance?.Node.Destroy();
        Node.Destroy();
        StateManager.GoTo(ScreenState.InBattle, BattleManager.BattleMode);
    }

    void StatsClicked()
    {
        if (!IsBottomOn || continueClicked)
            return;
        SoundManager.Click(true);
        LaunchMe(false);
        Screens.Open<UI_ResultsPopup_Stats>(closed: ReturnToResults);
    }

    void ReturnToResults()
    {
        if (!Destroyed)
            PlayIntro();
    }

    /// <summary>Hides the results while the statistics are open, or shows them again.</summary>
    public void LaunchMe(bool on)
    {
        if (on)
        {
            PlayIntro();
            return;
        }
        Tweens.Complete(contentFader);
        contentFader.Alpha = 0;
        ToggleBottomAnchor(false);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (BattleManager.IsReplay)
            return;
        PlayerTrophyResult = 0;
    }
}
