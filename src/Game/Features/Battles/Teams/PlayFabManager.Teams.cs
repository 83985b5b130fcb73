using Game.Battle;
using Game.Teams;

namespace Game;

public static partial class PlayFabManager
{
    /// <param name="key">The team that changed; without one all of them are meant, the arena's too.</param>
    public static void SaveTeams(string? key)
    {
        var teams = UserData.TeamData.GetAllTeamsFormatted();
        var isArena = key is null || UI_TeamPopup.IsDefensePick || UserData.TeamData.IsArenaSave(key, true);
        if (UserData.TeamData.HasChanges)
            UserData.TeamData.FormationChanged = false;
        Send(new SaveTeamsCall(teams, string.IsNullOrEmpty(key) ? null : key, SaveArenaTeam: isArena));
    }

    public static void SaveWeaponFormation(string? formation, bool isArena) =>
        Send(new SaveTeamsCall(WeaponsFormation: formation, SaveArenaTeam: isArena));

    public static void DeleteTeams(IEnumerable<string> keys) => Send(new DeleteTeamsCall([.. keys]));

    /// <summary>Asks for a battle with the confirmed team. Changed teams travel along, so that no call of their own is needed.</summary>
    public static void SendBattleRequest(FightMode fight)
    {
        var key = fight.Team?.TeamKey ?? UI_TeamPopup.GetCurrentTeamKey();
        var isSaved = fight.Rules.IsSaved; // a team of the mode's own takes no others along
        var isArena =
            isSaved && UserData.TeamData.HasChanges && (UserData.TeamData.IsArenaSave(key, true) || UserData.TeamData.HardBoostsChanged);
        var testHero = DebugBattle.TEST_HERO == HeroName.None ? null : DebugBattle.TEST_HERO.ToString();
        Send(fight.MakeCall(new BattleCall((int)fight.Mode, key, isSaved ? TakeChangedTeams() : null, isArena, Debug: testHero)));
    }

    /// <summary>The whole record of the teams if it has changed. The caller has to send it.</summary>
    static string? TakeChangedTeams()
    {
        if (!UserData.TeamData.HasChanges)
            return null;
        UserData.TeamData.FormationChanged = false;
        return UserData.TeamData.GetAllTeamsFormatted();
    }
}
