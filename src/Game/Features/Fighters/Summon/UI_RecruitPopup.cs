using Game.Lobby;

namespace Game.Summon;

/// <summary>
/// Where fighters are summoned: a page for scrolls, one for orbs, one for shards. It turns the pages and holds the parts together;
/// the panel with the buttons is <see cref="UI_RecruitPopup_Navi"/>, the show is <see cref="UI_RecruitPopup_Summoner"/>.
/// </summary>
public sealed partial class UI_RecruitPopup : PopupHelper
{
    public enum State
    {
        Scrolls,
        Orbs,
        Shards,
    }

    /// <summary>The featured fighters come into view with this many scroll summons.</summary>
    const int FeaturedFrom = 31;

    static Ref<UI_RecruitPopup> instance;
    State state = State.Scrolls;
    UI_RecruitPopup_HeroLaunchWidget[] launchHeroWidgets = [];
    bool _isn;

    public static UI_RecruitPopup? Instance => instance.Value;

    /// <summary>The page to turn to after opening.</summary>
    State? AutoScroll { get; set; }

    /// <summary>A summon is being shown.</summary>
    public static bool IsSummoningNow
    {
        get => Instance?._isn == true;
        set
        {
            if (Instance is { } screen)
                screen._isn = value;
        }
    }

    public static bool IsOrbsSummon => Instance?.state == State.Orbs;

    public int PageIndex => (int)state;
    public bool IsCapsuleTab => state == State.Scrolls;

    /// <summary>Orbs are exempt: their show stands still for a question.</summary>
    public override bool HoldsPrompts => IsSummoningNow && !IsOrbsSummon;

    [Screen(ScreenState.Recruit)]
    static void Launch(object? pass) => Screens.Open<UI_RecruitPopup>(s => s.AutoScroll = pass as State?);

    internal static bool IsNotifiable =>
        Inventory.HeroCount == 0
        || UserData.IsFreeSummonAvailable
        || UI_RecruitPopup_ShardWidget.IsNotifiable
        || !UI_Hub_Widget.IsRecruitBeginnersQuestAchieved && Inventory.SummonScrolls > 0
        || UI_RecruitPopup_Navi.IsOrbsMultiNotifiable
        || UI_RecruitPopup_Navi.IsScrollMultiNotifiable;

    // ---------- opening ----------

    protected override void OnEnable()
    {
        Listen(Inventory.Changed, ShowBalance, whileRunning: true);
        foreach (var counter in wallet)
            ShowBalance(counter.currency);
    }

    void ShowBalance(Currency currency)
    {
        foreach (var counter in wallet)
            if (counter.currency == currency)
                counter.Value = Inventory.GetCurrency(currency);
    }

    protected override void Setup()
    {
        instance = this;
        for (var i = 0; i < bars.Length; i++)
        {
            bars[i].Setup(i);
            bars[i].TurnOff();
        }
        RefreshTabNotis();
        RefreshButtons(0);
        for (var i = 0; i < npcs.Length; i++)
            npcs[i].Alpha = i == 0 ? 1 : 0;
        summoner.ShowPlace(0, true);
        SetupFeatured();
        ToggleBonusBar(true, 0);
        if (AutoScroll is { } page)
            StartRoutine(GoOn(page));

        System.Collections.IEnumerator GoOn(State page)
        {
            yield return MivvoHelper.MivvoWaitNull;
            if (page == State.Orbs)
                OrbClicked();
            else if (page == State.Shards)
                ShardsClicked();
        }
    }

    /// <summary>Those of the other tabs. The orbs' stays until the player looks there.</summary>
    internal void RefreshTabNotis()
    {
        if (state != State.Orbs && UI_RecruitPopup_Navi.IsOrbsMultiNotifiable)
            orbsNoti.Show("!");
        shardsNoti.Show(state != State.Shards && UI_RecruitPopup_ShardWidget.IsNotifiable ? "!" : "");
    }

    void SetupFeatured()
    {
        var heroes = Statistics.SummonCount < FeaturedFrom ? [] : HeroDB.GetLaunchHeroes();
        Core.SetActive(heroLaunchWidget, heroes.Count > 0);
        if (heroes.Count == 0)
            return;
        launchHeroWidgets = Core.Duplicate(heroes.Count, heroLaunchWidget);
        for (var i = 0; i < heroes.Count; i++)
        {
            launchHeroWidgets[i].Node.Y = heroLaunchWidget.Node.Y - i * UI_RecruitPopup_HeroLaunchWidget.Step;
            launchHeroWidgets[i].Init(heroes[i]);
        }
    }

    public override void PlayIntro()
    {
        base.PlayIntro();
        Core.ShakeMe(npcs[0], 10, 0.5f);
        Core.GlowMe(npcs[0]);
        Motion.Drop(ribbon);
        _navi.Slide50x(IsCapsuleTab);
        ToggleLaunchHeroWidgets(IsCapsuleTab);
    }

    // ---------- pages ----------

    public void ScrollClicked() => PageClicked(State.Scrolls);

    public void OrbClicked() => PageClicked(State.Orbs);

    public void ShardsClicked() => PageClicked(State.Shards);

    void PageClicked(State page)
    {
        SoundManager.ButtonDown();
        SwitchState(page, true);
    }

    /// <param name="autoCenter">The pages do not stand there yet: they were not swiped.</param>
    public void SwitchState(State next, bool autoCenter)
    {
        if (next == state || IsSummoningNow)
            return;
        UI_RecruitPopup_Navi.CheckForServerAttempts(false);
        if (MivvoHelper.CheckForDailyReset())
            return;
        SoundManager.FastShoosh(false);
        state = next;
        ToggleBonusBar(true, (int)next);
        RefreshButtons((int)next);
        ShowNpc((int)next);
        summoner.ShowPlace((int)next, false);
        ToggleLaunchHeroWidgets(next == State.Scrolls);
        if (autoCenter)
            pages.Centre((int)next);
        switch (next)
        {
            case State.Orbs:
                TurnOffOrbNoti();
                break;
            case State.Shards:
                CheckForShardNotiUpdate();
                break;
        }
        if (next != State.Shards)
            _navi.Slide50x(next == State.Scrolls);
    }

    /// <summary>The player has swiped to a page, or the first one has come to rest.</summary>
    internal void PageTurned(Node page)
    {
        Tweens.Kill(trayKnob.Node);
        trayKnob.Node.MoveXTo(trayDots[page.Index].Node.X, 0.2f).Ease(Ease.InOutQuart);
        SwitchState((State)page.Index, false);
        // A new day or a summon has stopped the turn: the pages go back to what is shown.
        if (page.Index != (int)state)
            pages.Centre((int)state);
    }

    void RefreshButtons(int index)
    {
        for (var i = 0; i < navButtons.Length; i++)
            navButtons[i].Style = i == index ? Style.Amber : Style.Night;
    }

    void ShowNpc(int index)
    {
        for (var i = 0; i < npcs.Length; i++)
        {
            Tweens.Complete(npcs[i]);
            npcs[i].AlphaTo(i == index ? 1 : 0, 0.2f);
        }
        Core.ShakeMe(npcs[index], 10, 0.5f);
    }

    void CheckForShardNotiUpdate()
    {
        if (!shardsNoti.Node.Active)
            return;
        shardsNoti.Off();
        _navi.CheckForNotificationBlink();
        UI_RecruitPopup_ShardWidget.CheckForAllNotiClear();
        UI_Hub.Instance?.RefreshAllNotis();
    }

    public void TurnOffOrbNoti() => orbsNoti.Off();

    public ButtonHelper GetPuzzleButton() => navButtons[2];

    public ButtonHelper GetOrbsButton() => navButtons[1];

    // ---------- what comes and goes ----------

    public void ToggleBonusBar(bool on, int index)
    {
        for (var i = 0; i < bars.Length; i++)
            bars[i].ToggleMe(on && i == index);
    }

    /// <summary>Each also refreshes the panel with the summon buttons.</summary>
    internal void RefreshBonusBars() => Array.ForEach(bars, static bar => bar.RefreshBonusBar());

    public void ToggleBonusBarsOff() => ToggleBonusBar(false, 0);

    public void ShowBonusBarReward(int index) => bars[index].ShowBonusBarReward();

    public void AnimUIintro(bool on)
    {
        if (!on)
            return;
        Core.PunchMe(npcs[(int)state], 0.5f, 0.06f);
        Core.GlowMe(npcs[(int)state], 0.5f, 2);
        if (IsCapsuleTab)
            ToggleLaunchHeroWidgets(true);
    }

    public void HighlightVendor()
    {
        Core.GlowMe(npcs[(int)state]);
        Core.SlideMe(npcs[(int)state], -30, 0.25f);
        Core.PunchMeSoft(ribbon);
    }

    /// <summary>A summon has the whole screen: title, wallet, pages and vendor make room and come back afterwards.</summary>
    internal void Dress(bool on)
    {
        foreach (var part in dressing)
        {
            Tweens.Kill(part);
            part.AlphaTo(on ? 1 : 0, on ? 0.25f : 0.12f).RealTime();
        }
    }

    void ToggleLaunchHeroWidgets(bool on)
    {
        for (var i = 0; i < launchHeroWidgets.Length; i++)
        {
            launchHeroWidgets[i].Node.Active = on;
            if (on)
                Core.SlideMeX(launchHeroWidgets[i], 120, 0.3f - 0.05f * i);
        }
    }

    // ---------- for the back key ----------

    public bool NaviClicked => _navi.clicked;
    public bool IsOrbsSelectOn => !_navi.clicked && _navi.IsOrbSelectOn;
    public bool IsShardsSelectOn => !_navi.clicked && _navi.IsShardsSelectOn;

    public void CancelOrbsSelection() => _navi.CancelOrbsSelection();

    public void CancelShardsSelection() => _navi.CancelShardsSelection();

    void OnInfoButtonClicked()
    {
        if (IsSummoningNow)
            return;
        SoundManager.Click(true);
        Screens.Open<UI_InfoScreen>(s =>
        {
            s.SelectedIndex = (int)state;
            s.OpenOdds = closed => Screens.Open<UI_OddsScreen>(odds => odds.FirstTab = (int)state, closed);
        });
    }

    /// <summary>First what lies over the page. A summon under way is not left: the key hurries it, as a tap does.</summary>
    protected internal override void OnBackKey()
    {
        if (_isn)
            summoner.Tap();
        else if (IsShardsSelectOn)
            CancelShardsSelection();
        else if (IsOrbsSelectOn)
            CancelOrbsSelection();
        else if (Array.Find(launchHeroWidgets, static widget => widget.IsOn) is { } featured)
            featured.OnBgClicked();
        else if (!NaviClicked)
            BackClicked();
    }

    public override void BackClicked()
    {
        if (!IsSummoningNow) // the arrow can still be hit while it slides away
            Leave();
    }

    internal void Leave()
    {
        if (!NaviClicked)
            LeaveTo(StateManager.WayBack);
    }
}
