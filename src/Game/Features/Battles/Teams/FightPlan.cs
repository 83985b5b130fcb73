using Game.Heroes;

namespace Game.Teams;

/// <summary>
/// What a mode tells the team screen, which knows no mode itself. Modes that lead to a battle derive from
/// <see cref="Battle.FightMode"/>. Make one for each fight and call <see cref="ChooseTeam"/>.
/// </summary>
public abstract class FightPlan
{
    /// <summary>The fight that is being prepared, or was last.</summary>
    public static FightPlan? Current { get; private set; }

    public abstract BattleMode Mode { get; }

    /// <summary>Opens the team screen for this fight.</summary>
    public void ChooseTeam() => StateManager.GoTo(ToTeam());

    /// <summary>For ways that lead back to the team screen: <c>Retry() => ToTeam()</c>.</summary>
    protected ScreenState ToTeam()
    {
        Current = this;
        return ScreenState.Team;
    }

    [Reset]
    static void Clear() => Current = null;

    [LiftsHeroes]
    static bool IsLifting() => UI_TeamPopup.Instance is not null && Current is { Rules.LiftsHeroes: true };

    /// <summary>The common level of the fighters; nothing where they fight as they are.</summary>
    internal int? Lift => Rules.LiftsHeroes ? Inventory.HeroAutoLevelUp : null;

    // ---------- who may come ----------

    /// <summary>Read once, when it is first needed.</summary>
    public TeamRules Rules => field ??= MakeRules();

    protected abstract TeamRules MakeRules();

    /// <summary>Only fighters of this faction may come, and they have teams of their own.</summary>
    public virtual ColorType Faction { get; set; } = ColorType.None;

    public virtual IReadOnlyList<HeroData> Pool => Inventory.Heroes;

    /// <summary>Which of the player's loadouts the screen shows. The mode remembers the choice.</summary>
    public virtual int Loadout
    {
        get => UserData.TeamData.GetTeamFormation(Mode);
        set => UserData.TeamData.SaveLoadoutFormation(Mode, value);
    }

    /// <summary>The team that the screen shows first; the stored one when there is none.</summary>
    public virtual BattleTeam? StartingTeam => null;

    /// <summary>A rule of the mode's own, asked before the common ones: the key of the text that says what is wrong.</summary>
    public virtual string? FindFault(IReadOnlyList<HeroData> team) => null;

    /// <summary>The team that the Auto key makes out of the shown one.</summary>
    public virtual BattleTeam FillUp(BattleTeam shown, IEnumerable<HeroData> candidates) => shown.FilledUp(candidates, Lift);

    /// <summary>A mode that answers the Auto key itself does so here and returns true.</summary>
    public virtual bool TakeAutoKey(UI_TeamPopup screen) => false;

    /// <summary>The prompt that offers to mend a faulty team. Yes fills the team up and starts the fight.</summary>
    public virtual void CheckForAutoPopup(string fault, UI_TeamPopup screen) =>
        GeneralManager.ShowPromptMessage(
            new()
            {
                PromptType = Prompt.PromptType.Confirmation,
                Title = LanguageManager.Get(fault),
                Message = LanguageManager.Get(fault + "_msg"),
                NoCallBack = static () => { },
                YesCallBack = () =>
                {
                    screen.FillUp();
                    if (!screen.ContainsIrregularities(ShowFeedback: false))
                        screen.GoToBattle();
                },
            }
        );

    // ---------- what the screen shows ----------

    /// <summary>In the player's language. The battle shows it as the other side's name.</summary>
    public virtual string Title => "";

    /// <summary>The scenery behind the screen.</summary>
    public virtual string Backdrop => nameof(Popups.BATTLE_SPAR);

    /// <summary>The other side, for the usual header. A level or power of 0 shows the team's own.</summary>
    public virtual (BattleTeam Team, int Level, int Power)? Opponent => null;

    /// <summary>A header in the place of the opponent's row, at most 726 by 204, around its centre.</summary>
    public virtual Node? BuildHeader(UI_TeamPopup screen) => null;

    /// <summary>The mode's own colours: they dye the ribbon and the list's sheet, and its air drifts through the scenery.</summary>
    public virtual Theme? Look => null;

    public virtual (Colour Frame, Colour Number, Colour Rim)? SlotColours => null;

    /// <summary>A text's key, or a text.</summary>
    public virtual string FightButtonText => "btn_fight";

    /// <summary>In a mode that carries wounds over: the share of health that the fighter has left. Their card then shows a bar.</summary>
    public virtual float? HealthOf(HeroData hero) => null;

    /// <summary>The fighter is listed, but cannot join the team.</summary>
    public bool IsFallen(HeroData hero) => HealthOf(hero) <= 0;

    /// <summary>All that a card shows beside the fighter: health, lifted level and the mode's own marks.</summary>
    internal void Dress(HeroWidget card, HeroData hero)
    {
        if (HealthOf(hero) is { } health)
            HeroWidgetSupport_Techno.Of(card).UpdateHealth(health);
        card.ToggleAutoLevelUp(Lift);
        MarkCard(card, hero);
    }

    /// <summary>Adds the mode's marks to a card of the list or the deck, each time that it shows a fighter. Cards are used again.</summary>
    public virtual void MarkCard(HeroWidget card, HeroData hero) { }

    /// <summary>The screen is about to show its first team.</summary>
    public virtual void OnOpening() { }

    /// <summary>The deck shows a team for the first time, or another one.</summary>
    public virtual void OnTeamShown(IReadOnlyList<HeroData> team) { }

    // ---------- ways out ----------

    /// <summary>The player goes back without a fight. Brings the mode's screens back and says where the player is then.</summary>
    public abstract ScreenState Back();

    /// <summary>
    /// The team is sound and the player wants to fight. A mode that has a question first, such as buying a ticket, asks it here and
    /// calls one of the two when it is answered. After <paramref name="stay"/> the screen can be used again.
    /// </summary>
    public virtual void AskBeforeFight(Action proceed, Action stay) => proceed();

    /// <summary>Takes the confirmed team, which is stored by now. The screen closes afterwards.</summary>
    public abstract void Start(BattleTeam team);
}
