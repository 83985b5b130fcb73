using Game.Battle;
using Game.Teams;

namespace Game;

public static partial class PlayFabManager
{
    const string TEAMS_DATA = "teamsData",
        SAVE_ARENA_TEAM = "saveArenaTeam";

    /// <param name="key">The team that changed; without one all of them are meant, the arena's too.</param>
    public static void SaveTeams(string? key)
    {
        var teams = UserData.TeamData.GetAllTeamsFormatted();
        var isArena = key is null || UI_TeamPopup.IsDefensePick || UserData.TeamData.IsArenaSave(key, true);
        if (UserData.TeamData.HasChanges)
            UserData.TeamData.FormationChanged = false;
        Send(new SaveTeamsCall(teams, string.IsNullOrEmpty(key) ? null : key, SaveArenaTeam: isArena));
    }

    public static void DeleteTeams(IEnumerable<string> keys) => Send(new DeleteTeamsCall([.. keys]));

    /// <summary>Asks for a battle with the team that was picked for this mode. Changed teams travel along, so that no call of their own is needed.</summary>
    /// <param name="extraData">What only this fight needs, such as the opponent; it goes before what the plan of the fight says.</param>
    public static void SendBattleRequest(BattleMode mode, IReadOnlyDictionary<string, object?>? extraData = null)
    {
        var key = UI_TeamPopup.IsFactionPicker(mode) ? UI_TeamPopup_Picker_Faction.CurrentKey : UI_TeamPopup_Picker.PickedTeamKey;
        var data = new Dictionary<string, object?> { [TEAMKEY] = key, [INDEX] = (int)mode };
        if (UserData.TeamData.HasChanges && (UserData.TeamData.IsArenaSave(key, true) || UserData.TeamData.HardBoostsChanged))
            data[SAVE_ARENA_TEAM] = true;
        AddChangedTeams(data);
        if (DebugBattle.TEST_HERO != HeroName.None)
            data[DEBUG] = DebugBattle.TEST_HERO.ToString();
        if (mode == BattleMode.Training)
            data[VALUE] = BattleManager.is6v6 ? 0 : 1;
        if (FightPlan.Current is { } plan && plan.Mode == mode)
            foreach (var (name, value) in plan.Request)
                data[name] = value;
        foreach (var (name, value) in extraData ?? new Dictionary<string, object?>())
            data[name] = value;
        PlayFabController.CallFunction(PlayFabCalls.BATTLE, data);
    }

    static void AddChangedTeams(Dictionary<string, object?> data)
    {
        if (!UserData.TeamData.HasChanges)
            return;
        data[TEAMS_DATA] = UserData.TeamData.GetAllTeamsFormatted();
        UserData.TeamData.FormationChanged = false;
    }
}
