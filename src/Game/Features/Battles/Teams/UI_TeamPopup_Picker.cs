namespace Game.Teams;

/// <summary>
/// Which of several stored teams is shown: a key with the team's number, and the list that folds out of it.
/// </summary>
public abstract class TeamPicker : Component
{
    const float Size = Token.Touch,
        Step = 80;

    ButtonHelper clicker = null!;
    Sprite factionIcon = null!;
    Node slider = null!,
        sheet = null!;
    Button blackout = null!;
    ButtonHelper[] buttons = [];
    bool isOn;

    /// <summary>The team that any of the pickers showed last.</summary>
    protected static int? LastShown { get; private set; }

    [Reset]
    static void Forget() => LastShown = null;

    protected abstract int Picked { get; }

    /// <summary>Whose teams they are; None: the player's own loadouts.</summary>
    protected virtual ColorType Faction => ColorType.None;

    protected abstract void SwitchTo(int index);

    internal static T Build<T>()
        where T : TeamPicker, new()
    {
        var own = new T();
        own.clicker = Kit.Key("white", own.OnClicked, size: Size).Once().Named("team");
        own.clicker.Icon!.Node.Active = false;
        own.clicker.Text = Kit.Loud("1", Token.Title, 60).At(0, 4);
        own.clicker.Face.Holding(
            own.clicker.Text,
            Kit.Icon(Kit.Atlas, "angle_down_amber", 20).At(0, -25),
            own.factionIcon = Kit.Part("hero_class_circle_red").At(-30, 28).Off()
        );
        own.blackout = Kit.Touch(ScreenX.Width * 2, ScreenX.MaxHeight * 2, own.OnClicked).Named("beside the teams");
        own.slider = new Node("teams", own.sheet = new Node("sheet"));
        return new Node("picker", own.blackout.Node.Off(), own.clicker.Node, own.slider.Off()).Add(own);
    }

    protected void Init(int count)
    {
        buttons = new ButtonHelper[count];
        var plate = Kit.Plate("panel_night", Size + 44, count * Step + 40).At(-16, -Size / 2 - 14 - (count * Step + 40) / 2);
        for (var i = 0; i < count; i++)
        {
            var index = i;
            buttons[i] = Kit.Button((i + 1).ToString(), () => TabClicked(index), Style.Night, Size, Size)
                .Named($"team {i + 1}")
                .At(0, ((count - 1) / 2f - i) * Step);
            plate.Holding(buttons[i]);
        }
        sheet.Add(plate.Node);
        RefreshVisuals();
    }

    internal virtual void RefreshVisuals()
    {
        LastShown = Picked;
        Core.SetActive(factionIcon, Faction != ColorType.None);
        if (Faction != ColorType.None)
            factionIcon.Name = "hero_class_circle_" + Faction.ToString().ToLowerInvariant();
        clicker.Text!.Text = (Picked + 1).ToString();
        for (var i = 0; i < buttons.Length; i++)
            buttons[i].Style = i == Picked ? Style.Amber : Style.Night;
    }

    void OnClicked()
    {
        isOn = !isOn;
        slider.Active = blackout.Node.Active = isOn;
        if (!isOn)
        {
            SoundManager.Tick();
            return;
        }
        SoundManager.Click(true);
        Core.SlideMe(slider, 50, 0.2f);
        Core.BunchPunch(buttons, -1, 0.35f);
    }

    /// <summary>Folds the list in again; tells whether it was open.</summary>
    internal bool FoldIn()
    {
        if (!isOn)
            return false;
        OnClicked();
        return true;
    }

    internal void TabClicked(int index)
    {
        if (index != Picked)
        {
            SwitchTo(index);
            RefreshVisuals();
            Core.GlowMe(clicker.Face);
            Core.PunchMe(clicker.Text, 0.5f, 0.2f);
        }
        OnClicked();
    }
}

/// <summary>On the team screen: the mode remembers the choice, and the other team takes the deck at once.</summary>
public abstract class DeckPicker : TeamPicker
{
    /// <summary>Stores the choice for the mode that is being prepared.</summary>
    protected abstract void Pick(int index);

    protected override void SwitchTo(int index)
    {
        // What was changed belongs to the team that is left, and must be known to go with it.
        if (UserData.TeamData.FormationChanged)
            UserData.TeamData.SaveHeroTeamsServerly(UI_TeamPopup.GetCurrentTeamKey());
        Pick(index);
        UI_TeamPopup.Instance?.UpdateTeamChange();
    }

    /// <summary>Modes without a choice of their own follow this one, but not a look at another team's gear.</summary>
    internal override void RefreshVisuals()
    {
        base.RefreshVisuals();
        UserData.TeamData.lastTeamPick = Picked;
    }
}

/// <summary>The player's loadouts. Each mode remembers its own choice.</summary>
public sealed class UI_TeamPopup_Picker : DeckPicker
{
    public static BattleMode BattleMode => UI_TeamPopup.Instance is null ? BattleMode.None : UI_TeamPopup.BattleMode;

    /// <summary>The team that is being built belongs to a faction.</summary>
    public static bool IsFactionTeam => UI_TeamPopup.Instance is not null && UI_TeamPopup.GetTeamFactionName() != ColorType.None;

    public static int PickedTeamIndex =>
        UI_TeamPopup.Instance is null ? UserData.TeamData.GetTeamFormation(BattleMode.None) : UI_TeamPopup.Plan.Loadout;

    public static string PickedTeamKey =>
        (UI_TeamPopup.Instance is null ? null : UI_TeamPopup.Plan.Rules.TeamKey)
        ?? (IsFactionTeam ? TeamKeys.OfFaction(UI_TeamPopup.GetTeamFactionName(), 0) : Math.Max(PickedTeamIndex, 0).ToString());

    /// <summary>Loadouts that the player has.</summary>
    public static int Slots => 3 + VipRules.TeamSlotsAdded(TuningDB.Table, Statistics.VipLevel);

    protected override int Picked => Math.Max(PickedTeamIndex, 0);

    protected override void Pick(int index) => UI_TeamPopup.Plan.Loadout = index;

    internal void Init() => Init(Slots);
}

/// <summary>The three teams of a faction.</summary>
public sealed class UI_TeamPopup_Picker_Faction : DeckPicker
{
    internal const int SLOTS = 3;

    public static ColorType selectedFaction => UI_TeamPopup.GetTeamFactionName();

    public static string? CurrentKey => UserData.TeamData.GetTeamFormationFactionKey(UI_TeamPopup_Picker.BattleMode, selectedFaction);

    protected override ColorType Faction => selectedFaction;
    protected override int Picked => UserData.TeamData.GetTeamFormation(UI_TeamPopup_Picker.BattleMode, selectedFaction);

    protected override void Pick(int index) =>
        UserData.TeamData.SaveLoadoutFormation(UI_TeamPopup_Picker.BattleMode, selectedFaction, index);

    internal void Init() => Init(SLOTS);
}
