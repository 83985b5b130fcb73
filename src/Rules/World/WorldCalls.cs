using static Rules.Enums;

namespace Rules;

/// <param name="Name">A <see cref="Leaderboards"/> name. The guilds' own boards are other actions of this function.</param>
[Call(PlayFabCalls.GUILD_FETCH_LEADERBOARD, Kind = CallKind.ReadOnly, AnyAction = true, TellsGuild = true)]
public sealed record LeaderboardCall(string Name) : ICall;

/// <summary>Enough of a player for a row.</summary>
[Call(PlayFabCalls.USER_FIND, Kind = CallKind.ReadOnly)]
public sealed record FindUserCall(string UserId) : ICall;

/// <param name="Msg">"fetchHoF" asks for the hall of fame too.</param>
[Call(PlayFabCalls.USER_GET_PROFILE, "full", Kind = CallKind.ReadOnly)]
public sealed record ProfileCall(string UserId, string? Msg = null) : ICall
{
    /// <summary>The answer's only key when nobody has this id.</summary>
    public const string Error = "QuorviError";
}
