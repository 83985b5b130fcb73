using static Rules.Enums;

namespace Rules;

[Call(PlayFabCalls.SAVE_TEAMS)]
public sealed record SaveTeamsCall(string? TeamsData = null, string? Id = null, string? WeaponsFormation = null, bool SaveArenaTeam = false)
    : ICall;

[Call(PlayFabCalls.SAVE_TEAMS, "DeleteTeams")]
public sealed record DeleteTeamsCall(string[] StringList) : ICall;
