using Game.Teams;

namespace Game.Arena;

/// <summary>The player says who defends them in the arena. No fight follows.</summary>
/// <param name="leave">Brings the arena back, after saving or without it, and says where the player is then.</param>
public sealed class ArenaDefense(Func<ScreenState> leave) : FightPlan
{
    public override BattleMode Mode => BattleMode.ArenaDefense;
    public override string Backdrop => nameof(Popups.BATTLE_ARENA);
    public override Theme Look => ArenaLook.Theme;
    public override string Title => LanguageManager.Get("arena_defense_title");
    public override string FightButtonText => LanguageManager.Get("arena_save_team", Loadout + 1);

    /// <summary>Which loadout defends is decided when the player saves. Whoever goes back keeps the old one.</summary>
    public override int Loadout { get; set; } = UserData.TeamData.GetTeamFormation(BattleMode.ArenaDefense);

    protected override TeamRules MakeRules() => TeamRules.Usual with { IsAutoCompletable = false };

    public override ScreenState Back() => leave();

    public override void Start(BattleTeam team)
    {
        UserData.TeamData.SaveLoadoutFormation(Mode, Loadout);
        if (UserData.TeamData.HasChanges)
            UserData.TeamData.SaveDefenseTeam(team.TeamKey);
        StateManager.GoTo(leave());
    }
}
