using Game.Battle;
using Game.Lobby;

namespace Game.Teams;

/// <summary>
/// The last step before every fight: six places, the fighters who may come, and the way into battle. What kind of fight it is says
/// <see cref="FightPlan"/>.
/// </summary>
public sealed partial class UI_TeamPopup : PopupHelper
{
    const int LOADOUTS_UNLOCK = 40;

    static Ref<UI_TeamPopup> instance;

    /// <summary>The team that defended when this opened: whoever goes back without saving keeps it.</summary>
    int? cachedDefensePick;

    /// <summary>The way out is taken: into battle or back. A second tap means nothing.</summary>
    bool buttonPressed;

    public static UI_TeamPopup? Instance => instance.Value;

    static FightPlan Plan => FightPlan.Current ??= new FightPlan(BattleMode.None);

    public static BattleMode BattleMode => FightPlan.Current?.Mode ?? BattleMode.None;

    public static ColorType GetTeamFactionName() => FightPlan.Current?.Faction ?? ColorType.None;

    static bool IsFactionTeam => GetTeamFactionName() != ColorType.None;
    public static bool IsTeamLoadoutUnlocked => Statistics.XpLevel >= LOADOUTS_UNLOCK;

    /// <summary>No fight follows: the player says who defends him in the arena.</summary>
    public static bool IsDefensePick => Instance is not null && BattleMode == BattleMode.ArenaDefense;

    /// <summary>The player can choose among his loadouts.</summary>
    static bool IsTeamLoadoutOn =>
        IsTeamLoadoutUnlocked
        && !IsFactionTeam
        && BattleMode
            is BattleMode.Campaign
                or BattleMode.ArenaDefense
                or BattleMode.SoloBoss
                or BattleMode.GuildBoss
                or BattleMode.HardMode
                or BattleMode.Sewer
                or BattleMode.Arena
                or BattleMode.Spar;

    /// <summary>The player can choose among three teams of a faction.</summary>
    public static bool IsFactionPicker(BattleMode mode) => IsTeamLoadoutUnlocked && UI_TeamPopup_Picker.IsFactionTeam && mode == BattleMode;

    /// <summary>The team that is being built, or whose gear is looked at.</summary>
    public static string GetCurrentTeamKey() =>
        (IsFactionPicker(BattleMode) ? UI_TeamPopup_Picker_Faction.CurrentKey : null) ?? UI_TeamPopup_Picker.PickedTeamKey;

    [Screen(ScreenState.Team)]
    static void Launch(object? pass)
    {
        if (Instance is { } open)
            open.LaunchMe(true);
        else
            Screens.Open<UI_TeamPopup>();
    }

    protected override void Awake()
    {
        instance = this;
        base.Awake();
        Listen(Events.UI_On_HeroDetails, OnHeroDetails);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        foreach (var hero in teamSnap.Heroes)
            hero.TeamIndex = -1;
    }

    protected override void Setup()
    {
        teamSnap.IsEditable = BattleMode != BattleMode.ClubSmashBoss;
        teamSnap.Changed = OnTeamChanged;
        SetupFilters();
        SetupPickers();
        // A small company comes as a whole: there is nobody to choose.
        listNode.Active = GetAllHeroes().Count >= ENOUGH;
        autoKey.Node.Active = listNode.Active;
        if (!listNode.Active)
            companyNode.Y = -100;
        ShowEnemies();
        ShowTeam(StartingTeam());
    }

    void SetupPickers()
    {
        cachedDefensePick = IsDefensePick ? UI_TeamPopup_Picker.PickedTeamIndex : null;
        teamPicker.Node.Active = IsTeamLoadoutOn;
        teamPickerFaction.Node.Active = IsFactionPicker(BattleMode);
        if (teamPicker.Node.Active)
            teamPicker.Init();
        if (teamPickerFaction.Node.Active)
            teamPickerFaction.Init();
    }

    /// <summary>The changes have been sent: this defence is the one that counts now.</summary>
    public static void CheckForDefenseCacheClear()
    {
        if (IsDefensePick)
            Instance!.cachedDefensePick = UI_TeamPopup_Picker.PickedTeamIndex;
    }

    /// <summary>Another screen lies over it, or has gone again.</summary>
    public void LaunchMe(bool on)
    {
        Core.SetFaderOn(fader, on);
        ToggleBottomAnchor(on);
        if (!on)
            return;
        teamSnap.RefreshHeroes();
        rows.Refresh();
        PlayIntro();
    }

    void OnHeroDetails(bool on, HeroData? hero)
    {
        if (on)
            LaunchMe(false);
    }

    public override void PlayIntro()
    {
        base.PlayIntro();
        buttonPressed = false;
        Motion.Follow([.. teamSnap.Widgets.Select(static card => card.Node)]);
        Core.SlideMe(listNode, -160, 0.4f);
        if (!UI_FightMode_Widget.IsEarlyCampaignBeginnersQuestAchieved)
            Core.BlinkMe(fightButton.Face, 0.5f, 1.4f);
    }

    public override void BackClicked()
    {
        if (buttonPressed || StateManager.ScreenState == ScreenState.InBattle)
            return;
        buttonPressed = true;
        SoundManager.Click(false);
        if (cachedDefensePick is { } kept)
            UserData.TeamData.SaveLoadoutFormation(BattleMode.ArenaDefense, kept);
        Leave();
    }

    void Leave()
    {
        if (Plan.Back is { } back)
            back();
        else
            StateManager.GoToPrevious();
        if (StateManager.ScreenState != ScreenState.Team)
            QuitPopup();
    }

    static void OnSigns()
    {
        SoundManager.Tick();
        Screens.Open<UI_BattleInfoScreen>();
    }

    void ShowEnemies()
    {
        Core.SetActive(enemiesNode, Plan.Enemies is not null);
        if (Plan.Enemies is not { } team)
            return;
        var heroes = team.Team.OrderBy(static place => place.Key).Select(static place => place.Value).ToList();
        for (var i = 0; i < enemyCards.Length; i++)
        {
            enemyCards[i].SetupHeroWidget(heroes.ElementAtOrDefault(i), -1);
            Core.SetActive(enemyCards[i], HeroData.Exists(enemyCards[i].data));
            if (Plan.EnemyLevel > 0)
                enemyCards[i].LevelLabel?.Text = Plan.EnemyLevel.ToString();
        }
        enemyPower.Text = IntX.GuccifyMe(Plan.EnemyPower > 0 ? Plan.EnemyPower : team.CalculatedTeamPower);
    }
}
