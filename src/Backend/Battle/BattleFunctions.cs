using static Rules.Enums;

namespace Backend.Battle;

static class BattleFunctions
{
    /// <summary>Saves the teams that travel along and hands the call to the mode's <see cref="Fight"/>.</summary>
    [ServerFunction]
    static Claims BATTLE(Player player, BattleCall request)
    {
        SavedTeams.SaveChanges(player, request.TeamsData, request.SaveArenaTeam);

        var mode = (BattleMode)request.Index;
        return mode >= BattleMode.DEBUG ? TestBattles.Run(player, mode, request) : Fight.For(player, request).Run();
    }
}
