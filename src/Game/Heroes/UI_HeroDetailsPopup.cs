using Game.Ascension;
using Game.Teams;

namespace Game.Heroes;

/// <summary>
/// One fighter at full size: who it is, what it can, and how it gets better. The screens that it opens lie over it while it waits,
/// unseen; each brings it back with <see cref="LaunchMe"/>.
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

    const int SkillsPage = 1,
        GearPage = 2;

    static Ref<UI_HeroDetailsPopup> instance;

    bool clicked,
        loaded;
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
        SoundManager.PlayPitchedSfx(SFX.ClickStrong, 0.95f + 0.25f * Random.Shared.NextSingle(), 0.85f);
        card.OpenHeroDetails();
        card.HighlightMe(0.2f);
        SoundManager.Click(true);
    }

    [Reset]
    public static void Clear() => _heroData = null;

    static bool IsCatalogHero => CatalogScreen.Instance is not null;

    // ---------- coming and going ----------

    protected override void Awake()
    {
        instance = this;
        base.Awake();
        Listen(Events.UI_On_HeroDetails, OnHeroDetails);
        Listen(Events.On_ArtifactClicked, OnArtifactClicked);
        Listen(Events.UI_On_HeroLevel_Lb, OnHeroLevelLb);
        Listen(Events.PF_On_CloudScript, OnCloudScriptCallback);
        Listen(Events.UI_On_Charms, OnShortcutQuit);
        Listen(Events.UI_On_Gems, OnShortcutQuit);
    }

    protected override void Setup()
    {
        if (_heroData is not { } hero)
            return;
        originState = StateManager.PreviousState;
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
        if (_heroData is { } hero)
            UI_HeroesPopup.Instance?.UpdateBg(hero.Faction);
        IntroPopup(null);
        overall.Alpha = 1;
        Core.SlideMe(bottom, -300, 0.55f);
        Core.SlideMe(top, 200, 0.5f);
        Core.SlideMe(fighter, -90, 0.5f);
        Core.GlowMe(fighter.Figure, 0.5f, 3);
        hardBoosts.ShowIntro(null);
        StartRoutine(Load());

        IEnumerator Load()
        {
            yield return MivvoHelper.MivvoWaitNull;
            loaded = true;
            yield return MivvoHelper.MivvoWait(0.2f);
            ToggleBottomAnchor(true);
        }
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
        base.BackClicked();
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        CheckForServerLevelUp();
        _heroData = null;
        UserData.Artifacts.CheckForArtifactsChange();
    }

    // ---------- what happens elsewhere ----------

    /// <summary>The screen is open already: it stays with its own fighter.</summary>
    void OnHeroDetails(bool on, HeroData? heroData)
    {
        if (!on)
            return;
        clicked = false;
        UpdateHeroStats(true);
    }

    void OnHeroLevelLb(bool on) => LaunchMe(!on);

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

    public void ChangeOverallFader(bool on) => overall.Alpha = on ? 1 : 0;

    public void HideTopAnchor() => topFader.Alpha = 0;

    // ---------- pages ----------

    void TabClicked(int index) => pager.Centre(index);

    /// <summary>From the mark at the fighter's side to what the skill does.</summary>
    void OnSkillMarkClicked(int index)
    {
        SoundManager.Click(true);
        tabs.Select(SkillsPage);
        abilityTabs.Select(0);
        skillWidgets[index].OnWidgetClicked();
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
        if (tabs.IndexSelected != GearPage)
            UserData.Artifacts.CheckForArtifactsChange();
        CheckForServerLevelUp();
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

    void OnArrowClickedRight() => OnArrowClicked(true);

    void OnArrowClickedLeft() => OnArrowClicked(false);

    void OnArrowClicked(bool right)
    {
        SoundManager.Tick();
        TurnHeroPage(right);
    }

    public void TurnHeroPage(bool right)
    {
        UserData.Artifacts.CheckForArtifactsChange();
        CheckForServerLevelUp(); // the levels belong to the fighter that is about to leave
        if (GetNextHero(right) is not { } next)
            return;
        var barsChange = _heroData?.Progress.IsGrandMaster != next.Progress.IsGrandMaster;
        SoundManager.FastShoosh(false);
        UpdateHeroStats(next, false);
        SetupSkills();
        UpdateCurrencies();

        var side = right ? 1 : -1;
        Core.SlideMeX(pager.Page, 300 * side, 0.25f);
        Core.SlideMeX(fighter.Node, 75 * side, 0.35f);
        Core.GlowMe(fighter.Figure, 0.5f, 2.5f);
        Core.GlowMe(ribbon, 0.4f, 3);
        Core.ShakeMe(ribbon, 4, 0.7f);
        Core.GlowMe(nameLabel, 0.5f, 3);
        hardBoosts.ShowIntro(right);
        var arrow = right ? arrowRight : arrowLeft;
        Core.GlowMe(arrow.Face, 0.5f, 3);
        Core.PunchMeSoft(arrow);
        if (barsChange)
            Core.SlideMe(purse, 60, 0.3f);
    }

    /// <summary>Changes the fighter without a page turning: other screens step through them too.</summary>
    public void UpdateSelectedHero(HeroData hero)
    {
        UpdateHeroStats(hero, false);
        SetupSkills();
    }

    void RefreshArrows()
    {
        var (before, after) = (GetNextHero(false), GetNextHero(true));
        Core.SetActive(arrowLeft, before is not null);
        Core.SetActive(arrowRight, after is not null);
        LargeFighter.Prepare(before);
        LargeFighter.Prepare(after);
    }
}
