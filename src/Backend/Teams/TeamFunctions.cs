using System.Text.Json.Nodes;
using Backend.Host;
using static Rules.Enums;

namespace Backend;

static class TeamFunctions
{
    [ServerFunction]
    static Claims SAVE_TEAMS(Player player, SaveTeamsCall request)
    {
        if (request.TeamsData is not null)
            SavedTeams.Save(player, request.TeamsData);
        if (request.WeaponsFormation is not null)
            SaveWeapons(player, request.WeaponsFormation);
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

    /// <summary>Who holds which weapon in which team. Heroes that are not the player's are left out.</summary>
    static void SaveWeapons(Player player, string text)
    {
        if (text.Length > 100_000 || Json.TryParse(text) is not JsonObject formation)
            throw new Refusal("This is no weapon formation.");
        var owned = player.Heroes.Select(hero => hero.Id).ToHashSet();
        foreach (var (_, value) in formation)
            if (value is JsonObject team)
                foreach (
                    var weapon in team.Where(weapon => int.TryParse(weapon.Key, out _) && !owned.Contains(team.TextOf(weapon.Key) ?? ""))
                        .Select(weapon => weapon.Key)
                        .ToList()
                )
                    team.Remove(weapon);
        player.Records.Set(UserDataType.WeaponsFormation_v2, formation);
    }
}
