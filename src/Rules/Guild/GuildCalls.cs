using System.Text.Json.Serialization;
using static Rules.Enums;

namespace Rules;

/// <summary>The keys of the answers to guild calls.</summary>
public static class GuildKeys
{
    /// <summary>The player's guild, or a text when they have none.</summary>
    public const string Guild = "GuildData";

    /// <summary>The bosses that the guild has defeated in this event: in the guild, or by itself in an answer.</summary>
    public const string BossKills = "GuildBossKills";

    /// <summary>The key of a text that says why the call changed nothing.</summary>
    public const string Error = "GuildResultError";

    /// <summary>The ids of the guilds that have not answered the player's application yet.</summary>
    public const string Applied = "GuildApplied";

    /// <summary>The name of the guild that has answered the player's application: with yes, or with no.</summary>
    public const string Accepted = "GuildAccepted",
        Declined = "GuildDeclined";

    public const string Found = "GuildSearchResults",
        Fetched = "GuildFetchData",
        Applicants = "GuildApplicationsResult",
        TopGuilds = "GLOBALResults",
        NearGuilds = "LOCALResults",
        TopPlayers = "globalResults_User",
        NearPlayers = "localResults_User";
}

[Call(PlayFabCalls.GUILD_CHECK, Kind = CallKind.ReadOnly | CallKind.Guild, TellsGuild = true)]
public sealed record GuildCheckCall(string? Msg = null) : ICall;

/// <param name="Index">The player's arena division.</param>
[Call(PlayFabCalls.GUILD_GET_SEARCHES, Kind = CallKind.ReadOnly, Needs = Unlock.Guild)]
public sealed record SearchGuildsCall([property: JsonPropertyName("Index"), AlwaysSent] int Index = 0) : ICall;

/// <summary>A guild with its members, by id or else by name.</summary>
[Call(PlayFabCalls.GUILD_FETCH, Kind = CallKind.ReadOnly | CallKind.Guild, TellsGuild = true)]
public sealed record FetchGuildCall(
    [property: JsonPropertyName("GroupId")] string? GroupId = null,
    [property: JsonPropertyName("GroupName")] string? GroupName = null
) : ICall;

[Call(PlayFabCalls.GUILD_JOIN, Needs = Unlock.Guild)]
public sealed record JoinGuildCall([property: JsonPropertyName("GroupId")] string GroupId) : ICall;

[Call(PlayFabCalls.GUILD_SEND_APPLICATION, Needs = Unlock.Guild)]
public sealed record ApplyToGuildCall([property: JsonPropertyName("GroupId")] string GroupId) : ICall;

[Call(PlayFabCalls.GUILD_LEAVE, TellsGuild = true)]
public sealed record LeaveGuildCall([property: JsonPropertyName("GroupId")] string? GroupId = null) : ICall;

[Call(PlayFabCalls.GUILD_CREATE, Needs = Unlock.Guild)]
public sealed record CreateGuildCall(
    string GuildName,
    string GuildDescription,
    int Badge,
    int BadgeSec,
    int Crest,
    int Flag,
    bool IsPrivate,
    int XpLock
) : ICall;

/// <summary>What is missing stays as it is.</summary>
[Call(PlayFabCalls.GUILD_SAVE_CHANGES, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record EditGuildCall(
    string? GuildName = null,
    string? GuildDescription = null,
    int? Badge = null,
    int? BadgeSec = null,
    int? Crest = null,
    int? Flag = null,
    bool? IsPrivate = null,
    int? XpLock = null,
    [property: JsonPropertyName("GroupId")] string? GroupId = null
) : ICall;

[Call(PlayFabCalls.GUILD_GET_APPLICATIONS, Kind = CallKind.ReadOnly, Needs = Unlock.Guild)]
public sealed record GuildApplicantsCall([property: JsonPropertyName("GroupId")] string? GroupId = null) : ICall;

[Call(PlayFabCalls.GUILD_HANDLE_APPLICATIONS, Needs = Unlock.Guild)]
public sealed record AnswerApplicantsCall(
    [property: AsJsonText] string[] AcceptList,
    [property: AsJsonText] string[] DenyList,
    [property: JsonPropertyName("GroupId")] string? GroupId = null
) : ICall;

public enum ActionType
{
    Promote,
    Demote,
    KickOut,
}

/// <param name="StringList">Several members at once.</param>
[Call(PlayFabCalls.GUILD_USER_ACTION, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record GuildMemberCall(
    [property: JsonPropertyName("ActionType"), ByName] ActionType ActionType,
    [property: JsonPropertyName("UserId")] string? UserId = null,
    string[]? StringList = null
) : ICall;

/// <param name="Id">The leader of the player's guild.</param>
/// <param name="Id3">Its character.</param>
[Call(PlayFabCalls.GUILD_FETCH_LEADERBOARD, Name, Kind = CallKind.ReadOnly, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record GuildBoardCall(string? Id = null, string? Id3 = null) : ICall
{
    public const string Name = "GuildLeaderboardFetch";
}
