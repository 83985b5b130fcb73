using Game.Battle;
using Game.Lobby;

namespace Game.Teams;

/// <summary>
/// The last step before every fight: six places, the fighters who may come, and the way into battle. What kind of fight it is says
/// <see cref="FightPlan"/>.
/// </summary>
public sealed partial class UI_TeamPopup : PopupHelper
{
    public const int LOADOUTS_UNLOCK = 40;

    static readonly FightPlan noPlan = new NoFight();
    static Ref<UI_TeamPopup> instance;

    /// <summary>The screen is being left, into battle or back; further taps are ignored.</summary>
    bool buttonPressed;

    public static UI_TeamPopup? Instance => instance.Value;

    internal static FightPlan Plan => FightPlan.Current ?? noPlan;

    public static BattleMode BattleMode => Plan.Mode;

    public static ColorType GetTeamFactionName() => Plan.Faction;

    static bool IsFactionTeam => GetTeamFactionName() != ColorType.None;
    public static bool IsTeamLoadoutUnlocked => Statistics.XpLevel >= LOADOUTS_UNLOCK;

    /// <summary>No fight follows: the player picks the arena's defence team.</summary>
    public static bool IsDefensePick => Instance is not null && BattleMode == BattleMode.ArenaDefense;

    /// <summary>The player can choose among their loadouts.</summary>
    static bool IsTeamLoadoutOn => IsTeamLoadoutUnlocked && !IsFactionTeam && Plan.Rules.HasLoadouts;

    /// <summary>The player can choose among three teams of a faction.</summary>
    public static bool IsFactionPicker(BattleMode mode) => IsTeamLoadoutUnlocked && UI_TeamPopup_Picker.IsFactionTeam && mode == BattleMode;

    /// <summary>The team that is being built, or whose gear is looked at.</summary>
    public static string GetCurrentTeamKey() => GearTeamPicker.PickedTeamKeyLast ?? DeckKey;

    /// <summary>The deck, unless a fighter's screen shows the gear of another team. Nothing while no team is being built.</summary>
    public static IEnumerable<HeroData>? ShownTeam =>
        Instance is not { } open ? null
        : GetCurrentTeamKey() is var key && key == DeckKey ? open.teamSnap.Heroes
        : UserData.TeamData.GetTeam(key)?.Team.OrderBy(static place => place.Key).Select(static place => place.Value).OfType<HeroData>()
            ?? [];

    static string DeckKey =>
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
        Plan.OnOpening();
        teamSnap.IsEditable = Plan.Rules.IsEditable;
        teamSnap.Changed = OnTeamChanged;
        SetupFilters();
        SetupPickers();
        // With few fighters all of them join: the team takes the list's place, and its fighters stand above it.
        listNode.Active = Plan.Rules.KeepsList || GetAllHeroes().Count >= ENOUGH;
        autoKey.Node.Active = listNode.Active;
        company.Node.Active = companySheet.Active = !listNode.Active;
        if (!listNode.Active)
            companyNode.At(8, SheetY);
        ShowHeader();
        ShowTeam(StartingTeam());
    }

    void SetupPickers()
    {
        teamPicker.Node.Active = IsTeamLoadoutOn;
        teamPickerFaction.Node.Active = IsFactionPicker(BattleMode);
        if (teamPicker.Node.Active)
            teamPicker.Init();
        if (teamPickerFaction.Node.Active)
            teamPickerFaction.Init();
    }

    /// <summary>Another screen lies over it, or has gone again.</summary>
    public void LaunchMe(bool on)
    {
        Core.SetFaderOn(fader, on);
        ToggleBottomAnchor(on);
        if (!on)
            return;
        teamSnap.RefreshHeroes();
        liftedLevel?.Text = $"{Inventory.HeroAutoLevelUp}";
        RefreshChanges(false); // the shop may have brought a new fighter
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
        if (!UI_FightMode_Widget.IsEarlyCampaignBeginnersQuestAchieved && FindFault() is null)
            Core.BlinkMe(fightButton.Face, 0.5f, 1.4f);
    }

    /// <summary>The list of teams closes first.</summary>
    protected internal override void OnBackKey()
    {
        if (!teamPicker.FoldIn() && !teamPickerFaction.FoldIn())
            base.OnBackKey();
    }

    public override void BackClicked()
    {
        if (buttonPressed || StateManager.ScreenState == ScreenState.InBattle)
            return;
        buttonPressed = true;
        SoundManager.Click(false);
        if (StateManager.GoTo(Plan.Back()))
            QuitPopup();
    }

    static void OnSigns()
    {
        SoundManager.Tick();
        Screens.Open<UI_BattleInfoScreen>();
    }

    void ShowHeader()
    {
        var own = Plan.BuildHeader(this);
        var opponent = own is null ? Plan.Opponent : null;
        if (own is not null)
            header.Add(own);
        enemiesNode.Active = opponent is not null;
        if (opponent is not var (team, level, power))
            return;
        var heroes = team.Team.OrderBy(static place => place.Key).Select(static place => place.Value).ToList();
        for (var i = 0; i < enemyCards.Length; i++)
        {
            enemyCards[i].SetupHeroWidget(heroes.ElementAtOrDefault(i), -1);
            Core.SetActive(enemyCards[i], HeroData.Exists(enemyCards[i].data));
            if (level > 0)
                enemyCards[i].LevelLabel?.Text = IntX.GuccifyMe(level);
        }
        enemyPower.Text = IntX.GuccifyMe(power > 0 ? power : team.CalculatedTeamPower);
    }
}
