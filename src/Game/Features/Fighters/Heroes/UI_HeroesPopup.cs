using Game.Ascension;
using Game.Progression;
using Game.Quests;

namespace Game.Heroes;

/// <summary>
/// The player's fighters. The screen stays open, unseen, while the details of one of them lie over it, and knows which comes next.
/// </summary>
public sealed partial class UI_HeroesPopup : PopupHelper
{
    static Ref<UI_HeroesPopup> instance;

    /// <summary>The open one.</summary>
    public static UI_HeroesPopup? Instance => instance.Value;

    [Screen(ScreenState.Heroes)]
    static void Launch(object? pass) => Screens.Open<UI_HeroesPopup>();

    protected override void Awake()
    {
        instance = this;
        base.Awake();
        Listen(Events.UI_On_Heroes, OnHeroes);
    }

    protected override void Setup() => RefreshTray();

    void RefreshTray()
    {
        Core.SetActive(ascendButton, IsRetireAvailable);
        Mark(
            ascendButton,
            promoteAdvice,
            TempleData.IsTempleFirstRewardReady || EasyPromotions.IsEasyAscendReady,
            Promotions.FindReady().Count > 0
        );
        foreach (var mark in (ReadOnlySpan<Widget?>)[ascendButton.Badge?.Plate, promoteAdvice])
            if (Statistics.GetValue(MivvoStats.Count_Fusions) == 0) // the player has never promoted anybody
                Core.BlinkMe(mark, 0.35f, 3);
            else
                Core.ResetMeWhite(mark);
        techTreeButton.Usable(!XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.TechTree), Style.Secondary);
        Mark(
            techTreeButton,
            masteryAdvice,
            UserData.TechTreeData.IsMaxLevelUpReady || XpUnlocksManager.IsReadyToUnlock(XpUnlockRules.XpUnlockType.TechTree),
            UserData.TechTreeData.IsAnyReadyToLevelUp
        );
    }

    /// <summary>A badge for what waits to be done, a green arrow for what could be done.</summary>
    static void Mark(ButtonHelper button, Sprite advice, bool isUrgent, bool isPossible)
    {
        button.Note(isUrgent ? "!" : "");
        Core.SetActive(advice, isPossible && !isUrgent);
    }

    /// <summary>A few fighters are needed before any can be spared for a promotion.</summary>
    public static bool IsRetireAvailable => Inventory.HeroCount > 7 || TempleData.HasGm4; // the only way to the temple

    public override void PlayIntro()
    {
        if (Events.Instance is null)
            return;
        SoundManager.Jump();
        overall.Alpha = 1;
        IntroPopup(null);
        HeroesPage.AnimateEntrance();
        StartRoutine(ShowControls());

        IEnumerator ShowControls()
        {
            HeroesPage.SlideFilterButtons();
            yield return MivvoHelper.MivvoWait(0.2f);
            ToggleBottomAnchor(true);
        }
    }

    /// <summary>Another screen covers this one, or the player comes back to it.</summary>
    void OnHeroes(bool on)
    {
        if (CatalogScreen.Instance is not null)
            return;
        overall.Alpha = on ? 1 : 0;
        if (on)
        {
            RefreshTray();
            HeroesPage.Refresh();
            PlayIntro();
        }
        else
        {
            ToggleBottomAnchor(false);
            HeroesPage.CheckForHardBoostReady(false);
        }
    }

    // ---------- for the screens that lie over it ----------

    public HeroData? GetNextHero(HeroData centerHero, bool isRightArrow) => HeroesPage.GetNextHero(centerHero, isRightArrow);

    public void ReturnFromCatalog()
    {
        if (BufferManager.Instance is null)
            return;
        PlayIntro();
    }

    // ---------- navigation ----------

    static bool IsHere => StateManager.ScreenState == ScreenState.Heroes;

    void OnTechTreeClicked()
    {
        if (!IsHere)
            return;
        if (XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.TechTree))
        {
            MivvoHelper.ShowUnlocksAtWarning(XpUnlocksManager.GetUnlocksAtLevel(XpUnlockRules.XpUnlockType.TechTree));
            SoundManager.Deny();
            return;
        }
        SoundManager.Click(false);
        StateManager.GoTo(ScreenState.TechTree);
    }

    void OnAscendPressed()
    {
        if (!IsHere)
            return;
        SoundManager.Click(false);
        StateManager.GoTo(ScreenState.Ascend);
    }

    void OnCatalogClicked()
    {
        if (!IsHere)
            return;
        SoundManager.Click(false);
        Screens.Open<CatalogScreen>(closed: ReturnFromCatalog);
        overall.Alpha = 0;
    }

    // ---------- closing ----------

    public override void BackClicked() => LeaveTo(StateManager.WayBack);

    public override void QuitPopupInstantly()
    {
        HeroesPage.ReturnCards();
        base.QuitPopupInstantly();
    }

    protected override void OnDestroy()
    {
        UserData.MyCharmsData.ClearNotifiableHeroes();
        base.OnDestroy();
    }

    internal static bool IsNotifiable =>
        IsFightersNotifiableRED || IsFightersNotifiableGREEN || UserData.MyCharmsData.IsAnyCharmReadyForLevelUp;

    /// <summary>Something is to be collected, promoted or seen for the first time.</summary>
    internal static bool IsFightersNotifiableRED =>
        TempleData.IsTempleFirstRewardReady
        || EasyPromotions.IsNotifiable
        || Statistics.Progress.HardMode.IsHardBoostNotiReady && Inventory.HasGm && !EasyPromotions.IsReminderOff
        || XpUnlocksManager.IsReadyToUnlock(XpUnlockRules.XpUnlockType.TechTree);

    /// <summary>A fighter can level up.</summary>
    internal static bool IsFightersNotifiableGREEN => Inventory.Heroes.Exists(hero => hero.IsLevelUpNotifiable) || IsBestReadyToLevelUp;

    /// <summary>New players are told to train their best fighter, until it has the level that their quests ask for.</summary>
    static bool IsBestReadyToLevelUp =>
        !new BeginnersQuestData(BeginnersQuestRules.LevelUp).IsAchieved
        && Inventory.Heroes.MaxBy(hero => hero.Progress.Level) is { IsReadyToLevelUp: true };
}
