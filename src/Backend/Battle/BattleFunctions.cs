using static Rules.Enums;

namespace Backend.Battle;

static class BattleFunctions
{
    /// <summary>Saves the teams that travel along and hands the call to the mode's <see cref="Fight"/>.</summary>
    [ServerFunction]
    static Claims BATTLE(Player player, BattleCall request)
    {
        if (request.TeamsData != null)
            SavedTeams.Save(player, request.TeamsData);
        if (request.SaveArenaTeam)
            SavedTeams.SaveArenaDefense(player);

        var mode = (BattleMode)request.Index;
        return mode >= BattleMode.DEBUG ? TestBattles.Run(player, mode, request) : Fight.For(player, request).Run();
    }
}
