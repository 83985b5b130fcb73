using Game.Ascension;
using Game.Charms;
using Game.Gear;
using Game.HardBoost;
using Game.Teams;

namespace Game.Heroes;

/// <summary>
/// The details of one fighter: identity, skills, stats, training and gear. The screens that it opens lie over it while it waits,
/// unseen; each brings it back with <see cref="LaunchMe"/>. The hall and the three pages are parts with their own widgets; this
/// class hands them the fighter.
/// </summary>
public sealed partial class UI_HeroDetailsPopup : PopupHelper
{
    /// <summary>The stats of the four boxes, and of the hard boosts.</summary>
    public static readonly BattleStatType[] MainStats =
    [
        BattleStatType.Hp,
        BattleStatType.Attack,
        BattleStatType.Armor,
        BattleStatType.Speed,
    ];

    /// <summary>In pages of five on the info screen too.</summary>
    public static IReadOnlyList<BattleStatType> StatNames { get; } =
    [
        BattleStatType.SkillDamage,
        BattleStatType.HitRate,
        BattleStatType.Block,
        BattleStatType.CritChance,
        BattleStatType.CritDamage,
        BattleStatType.ArmorBreak,
        BattleStatType.DamageReduce,
        BattleStatType.ControlPrecision,
        BattleStatType.ControlResist,
        BattleStatType.Stealth,
    ];

    const int TrainingPage = 0,
        SkillsPage = 1,
        GearPage = 2;

    static Ref<UI_HeroDetailsPopup> instance;

    /// <summary>A question is open or another screen lies over this one: its buttons wait.</summary>
    internal bool clicked;
    bool loaded;

    /// <summary>Fighters whose gear the player has looked at.</summary>
    readonly HashSet<HeroData> gearSeenOf = [];
    ScreenState originState = ScreenState.None;

    /// <summary>The open one.</summary>
    public static UI_HeroDetailsPopup? Instance => instance.Value;

    /// <summary>The fighter that is shown. It is handed over here before the screen exists.</summary>
    public static HeroData? _heroData { get; private set; }

    [Screen(ScreenState.HeroDetails)]
    static void Launch(object? pass)
    {
        if (_heroData is not null || pass is not HeroData hero)
            return;
        _heroData = hero;
        Screens.Open<UI_HeroDetailsPopup>();
    }

    [TappedCard(ScreenState.LevelDetails)]
    static void OnCardTapped(HeroWidget card)
    {
        SoundManager.PlayPitchedSfx(SFX.ClickStrong, 0.95f + 0.25f * GameRandom.Shared.NextSingle(), 0.85f);
        card.OpenHeroDetails();
        card.HighlightMe(0.2f);
        SoundManager.Click(true);
    }

    [Reset]
    public static void Clear() => _heroData = null;

    internal static bool IsCatalogHero => CatalogScreen.Instance is not null;

    static bool IsHeroLoadoutOn => !IsCatalogHero && GearTeamPicker.IsOffered;

    // ---------- opening and closing ----------

    protected override void Awake()
    {
        instance = this;
        base.Awake();
        Listen(Events.UI_On_HeroDetails, OnHeroDetails);

        Listen(Events.PF_On_CloudScript, OnCloudScriptCallback);
        Listen(Events.UI_On_Charms, OnShortcutQuit);
        Listen(Events.UI_On_Gems, OnShortcutQuit);
    }

    protected override void Setup()
    {
        if (_heroData is not { } hero)
            return;
        originState = StateManager.PreviousState;
        if (IsHeroLoadoutOn)
            teamPicker.Init(RefreshGear);
        UpdateHeroStats(hero, false);
        SetupSkills();
        UpdateCurrencies();
    }

    /// <summary>Shows the screen again after another one lay over it, or hides it for one.</summary>
    public void LaunchMe(bool on)
    {
        clicked = !on;
        overall.Alpha = on ? 1 : 0;
        if (on)
        {
            PlayIntro();
            UpdateCurrencies();
        }
        else
            ToggleBottomAnchor(false);
    }

    public override void PlayIntro()
    {
        IntroPopup(null);
        overall.Alpha = 1;
        Core.SlideMe(bottom, -300, 0.55f);
        Hall.PlayIntro();
        StartRoutine(Load());

        IEnumerator Load()
        {
            yield return MivvoHelper.MivvoWaitNull;
            loaded = true;
            yield return MivvoHelper.MivvoWait(0.2f);
            ToggleBottomAnchor(true);
        }
    }

    /// <summary>The list of teams closes first.</summary>
    protected internal override void OnBackKey()
    {
        if (!teamPicker.FoldIn())
            base.OnBackKey();
    }

    public override void BackClicked()
    {
        if (clicked)
            return;
        clicked = true;
        if (originState is ScreenState.LevelDetails or ScreenState.Team or ScreenState.Heroes && !StateManager.GoTo(originState))
        {
            clicked = false;
            return;
        }
        GearTeamPicker.Close();
        base.BackClicked();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        HeroTraining.CheckForServerLevelUp();
        _heroData = null;
        GearTeamPicker.Close();
    }

    // ---------- events ----------

    /// <summary>The screen is open already: it stays with its own fighter.</summary>
    void OnHeroDetails(bool on, HeroData? heroData)
    {
        if (!on)
            return;
        clicked = false;
        UpdateHeroStats(true);
    }

    void OnCloudScriptCallback(object? functionResult, PlayFabCalls callType)
    {
        if (callType == PlayFabCalls.HERO_LEVELUP)
            clicked = false;
    }

    /// <summary>The player went to a store from here: the way back does not lead through the list.</summary>
    void OnShortcutQuit(bool on)
    {
        if (!on)
            return;
        UI_HeroesPopup.Instance?.QuitPopupInstantly();
        Node.Destroy();
    }

    // ---------- what it shows ----------

    public void UpdateHeroStats(bool isLevelUp)
    {
        if (_heroData is { } hero)
            UpdateHeroStats(hero, isLevelUp);
        else
            Core.LogWarning("HERODATA IS NULL");
    }

    void UpdateHeroStats(HeroData heroData, bool isLevelUp)
    {
        _heroData = heroData;
        var progress = heroData.Progress;
        backdrop.Show(heroData.Faction);
        panel.Show(factionLooks[(int)heroData.Faction]);
        Hall.Show(heroData);
        var stats = heroData.GetStats(IsCatalogHero ? null : UserData.TeamData.GetGearOf(heroData), HeroLift.Level);
        training.Show(heroData, stats, isLevelUp);
        Abilities.UpdateAdvancedStats(stats);
        if (isLevelUp)
            gear.RefreshWeaponSlots(heroData);
        RefreshGearNotice();

        // A cap that was raised beyond the last ascension shows in green until it is reached.
        var raised = progress.MaxLevelBoost > 0 && !progress.IsLevelCapped;
        levelLabel.Text = $"{LanguageManager.Get("level_level")} {progress.Level}{(raised ? "[95FF67]" : "[CCC8EA]")}/{heroData.LevelCap}";
        powerLabel.Text = stats[(int)BattleStatType.Power].ToString("#,###", Core.Numerals);
    }

    internal void SetupSkills()
    {
        if (_heroData is not { } hero)
            return;
        Abilities.SetupSkills(hero);
        gear.SetupGear(hero);
    }

    internal void RefreshGear()
    {
        if (Destroyed || _heroData is not { } hero)
            return;
        gear.SetupGear(hero);
        UpdateHeroStats(false);
        UpdateCurrencies();
    }

    public void OnArtifactEquipped(bool on, ArtifactData dragon) => gear.OnArtifactEquipped(on, dragon);

    /// <summary>The gear tab points to a first weapon slot, or to a charm that has just become ready, until the page is opened.</summary>
    void RefreshGearNotice()
    {
        if (tabs.IndexSelected == GearPage && _heroData is { } seen)
            gearSeenOf.Add(seen);
        var isCharmNews =
            !IsCatalogHero && _heroData is { } hero && !gearSeenOf.Contains(hero) && UserData.MyCharmsData.IsHeroCharmNotifiable(hero);
        tabs.Tabs[GearPage].ToggleNotification(tabs.IndexSelected != GearPage && (UI_HeroDetailsPopup_Gear.HasWeaponNotice || isCharmNews));
    }

    public void UpdateCurrencies()
    {
        Hall.ToggleTop(true);
        training.UpdateCurrencies();
    }

    public UI_ArtifactWidget? SelectedArtiWidget => gear.SelectedArtiWidget;

    /// <summary>The cap has been raised: shows where the new levels are to be had.</summary>
    public void ShowMaxLevelUpgrade()
    {
        if (tabs.IndexSelected != TrainingPage)
            TabClicked(TrainingPage);
        UpdateHeroStats(false);
        training.HighlightLevelUp();
        Core.ResetMeWhite(levelLabel);
        levelLabel.ColourTo(Colour.Grey(3, 3), 0.1f).Ease(Ease.InSine).Loop(12, yoyo: true);
        Core.PunchMe(levelLabel, 0.5f, 0.2f);
        FXManager.Instance?.ShowFX(FXtype.n_SparklesGreen, levelLabel.Node.WorldPosition);
        SoundManager.PlayPitchedSfx(SFX.HeroLevelButton, -1, 0.85f);
        StartRoutine(DelayedBottomAnchorReveal(0.2f));
    }

    // ---------- screens over it ----------

    public void LaunchHardBoostScreen()
    {
        if (!clicked && _heroData is { } hero && Screens.Open<UI_HardBoostScreen>(s => s.Hero = hero, ReturnFromBoostScreen) is not null)
            LaunchMe(false);
    }

    public void LaunchCharmScreen(HeroData hero)
    {
        if (!clicked && Screens.Open<UI_CharmScreen>(s => s.Hero = hero, ReturnFromBoostScreen) is not null)
            LaunchMe(false);
    }

    void ReturnFromBoostScreen()
    {
        RefreshGear();
        LaunchMe(true);
    }

    // ---------- pages ----------

    void TabClicked(int index)
    {
        pager.Centre(index);
        OnPageChanged();
    }

    /// <summary>A tap on a skill icon beside the fighter opens that skill's description.</summary>
    internal void OnSkillMarkClicked(int index)
    {
        SoundManager.Click(true);
        tabs.Select(SkillsPage);
        Abilities.ShowSkill(index);
    }

    void PageTurned(Node page)
    {
        if (!loaded || page.Index == tabs.IndexSelected)
            return;
        tabs.Show(page.Index);
        OnPageChanged();
    }

    void OnPageChanged()
    {
        teamChoice.Active = tabs.IndexSelected == GearPage && IsHeroLoadoutOn;
        rankingKey.Active = tabs.IndexSelected == TrainingPage;
        RefreshGearNotice();
        if (tabs.IndexSelected == GearPage)
            gear.CheckForWeaponUnlocksMoment();
        else
            UserData.Artifacts.CheckForArtifactsChange();
        HeroTraining.CheckForServerLevelUp();
    }

    // ---------- from fighter to fighter ----------

    /// <summary>The neighbour in the list from which the screen was opened.</summary>
    public static HeroData? GetNextHero(bool right, HeroData? heroData = null)
    {
        if ((heroData ?? _heroData) is not { } hero)
            return null;
        if (CatalogScreen.Instance is { } catalog)
            return catalog.GetNextHero(hero, right);
        return UI_HeroesPopup.Instance is { } list ? list.GetNextHero(hero, right) : UI_TeamPopup.Instance?.GetNextHero(hero, right);
    }

    public void TurnHeroPage(bool right)
    {
        UserData.Artifacts.CheckForArtifactsChange();
        HeroTraining.CheckForServerLevelUp();
        if (GetNextHero(right) is not { } next)
            return;
        var barsChange = _heroData?.Progress.IsGrandMaster != next.Progress.IsGrandMaster;
        SoundManager.FastShoosh(false);
        // The gains of the fighter before still rise and glitter.
        Tweens.CompleteUnder(Node);
        FXManager.Instance?.DisableAll();
        UpdateHeroStats(next, false);
        SetupSkills();
        UpdateCurrencies();

        Core.SlideMeX(pager.Page, right ? 300 : -300, 0.25f);
        Hall.PlayTurn(right);
        if (barsChange)
            training.SlidePurse();
    }

    /// <summary>Changes the fighter without a page turning: other screens step through them too.</summary>
    public void UpdateSelectedHero(HeroData hero)
    {
        UpdateHeroStats(hero, false);
        SetupSkills();
    }
}
