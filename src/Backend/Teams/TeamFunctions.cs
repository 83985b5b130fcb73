namespace Backend;

static class TeamFunctions
{
    [ServerFunction]
    static Claims SAVE_TEAMS(Player player, SaveTeamsCall request)
    {
        if (request.TeamsData is not null)
            SavedTeams.Save(player, request.TeamsData);
        if (request.WeaponsFormation is not null)
            WeaponFormations.Save(player, request.WeaponsFormation);
        if (request.SaveArenaTeam)
            SavedTeams.SaveArenaDefense(player);
        return player.Claims;
    }

    [ServerFunction]
    static Claims DeleteTeams(Player player, DeleteTeamsCall request)
    {
        SavedTeams.Delete(player, request.StringList);
        return player.Claims;
    }
}
