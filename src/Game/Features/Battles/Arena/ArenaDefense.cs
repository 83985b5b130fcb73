using Game.Teams;

namespace Game.Arena;

/// <summary>The player says who defends them in the arena. No fight follows.</summary>
/// <param name="leave">Brings the arena back, after saving or without it, and says where the player is then.</param>
public sealed class ArenaDefense(Func<ScreenState> leave) : FightPlan
{
    /// <summary>The loadout that the backend knows as the defence. Whoever goes back without saving keeps it.</summary>
    int cachedDefensePick;

    public override BattleMode Mode => BattleMode.ArenaDefense;
    public override string Backdrop => nameof(Popups.BATTLE_ARENA);
    public override Theme Look => ArenaLook.Theme;
    public override string Title => LanguageManager.Get("arena_defense_title");
    public override string FightButtonText => LanguageManager.Get("arena_save_team", UI_TeamPopup_Picker.PickedTeamIndex + 1);

    protected override TeamRules MakeRules() => TeamRules.Usual with { IsAutoCompletable = false };

    public override void OnOpening() => KeepPick();

    /// <summary>The loadout that is shown counts as the defence from now on.</summary>
    public void KeepPick() => cachedDefensePick = UI_TeamPopup_Picker.PickedTeamIndex;

    public override ScreenState Back()
    {
        UserData.TeamData.SaveLoadoutFormation(Mode, cachedDefensePick);
        return leave();
    }

    public override void Start(BattleTeam team)
    {
        UserData.TeamData.SaveLoadoutFormation(Mode, UI_TeamPopup_Picker.PickedTeamIndex);
        if (UserData.TeamData.HasChanges)
            UserData.TeamData.SaveDefenseTeam(team.TeamKey);
        StateManager.GoTo(leave());
    }
}
