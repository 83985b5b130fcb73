/*
 * Answers the client's calls to store or delete teams, leaving key checks and storage of the teams
 * to SavedTeams.
 */
namespace Backend;

static class TeamFunctions
{
    [ServerFunction]
    static Claims SAVE_TEAMS(Player player, SaveTeamsCall request)
    {
        SavedTeams.SaveChanges(player, request.TeamsData, request.SaveArenaTeam);
        // Without a formation in the call, the stored one stays.
        if (request.WeaponsFormation is not null)
            WeaponFormations.Save(player, request.WeaponsFormation);
        return player.Claims;
    }

    [ServerFunction]
    static Claims DeleteTeams(Player player, DeleteTeamsCall request)
    {
        SavedTeams.Delete(player, request.StringList);
        return player.Claims;
    }
}
