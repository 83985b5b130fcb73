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

    /// <summary>The name of a guild that has turned the player down.</summary>
    public const string Declined = "GuildDeclined";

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

[Call(PlayFabCalls.GUILD_GET_SEARCHES, Kind = CallKind.ReadOnly, Needs = Unlock.Guild)]
public sealed record SearchGuildsCall : ICall;

/// <summary>A guild with its members, by id or else by name.</summary>
[Call(PlayFabCalls.GUILD_FETCH, Kind = CallKind.ReadOnly | CallKind.Guild)]
public sealed record FetchGuildCall(
    [property: JsonPropertyName("GroupId")] string? GroupId = null,
    [property: JsonPropertyName("GroupName")] string? GroupName = null
) : ICall;

[Call(PlayFabCalls.GUILD_JOIN, Needs = Unlock.Guild)]
public sealed record JoinGuildCall([property: JsonPropertyName("GroupId")] string GroupId) : ICall;

[Call(PlayFabCalls.GUILD_SEND_APPLICATION, Needs = Unlock.Guild)]
public sealed record ApplyToGuildCall([property: JsonPropertyName("GroupId")] string GroupId) : ICall;

[Call(PlayFabCalls.GUILD_LEAVE)]
public sealed record LeaveGuildCall : ICall;

/// <summary>All that the guild form asks for.</summary>
public abstract record GuildForm(
    string GuildName,
    string GuildDescription,
    int Badge,
    int BadgeSec,
    int Crest,
    int Flag,
    bool IsPrivate,
    int XpLock
);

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
) : GuildForm(GuildName, GuildDescription, Badge, BadgeSec, Crest, Flag, IsPrivate, XpLock), ICall;

[Call(PlayFabCalls.GUILD_SAVE_CHANGES, Needs = Unlock.Guild)]
public sealed record EditGuildCall(
    string GuildName,
    string GuildDescription,
    int Badge,
    int BadgeSec,
    int Crest,
    int Flag,
    bool IsPrivate,
    int XpLock
) : GuildForm(GuildName, GuildDescription, Badge, BadgeSec, Crest, Flag, IsPrivate, XpLock), ICall;

[Call(PlayFabCalls.GUILD_GET_APPLICATIONS, Kind = CallKind.ReadOnly, Needs = Unlock.Guild)]
public sealed record GuildApplicantsCall : ICall;

[Call(PlayFabCalls.GUILD_HANDLE_APPLICATIONS, Needs = Unlock.Guild)]
public sealed record AnswerApplicantsCall(string[] AcceptList, string[] DenyList) : ICall;

public enum GuildAction
{
    Promote,
    Demote,
    KickOut,
}

[Call(PlayFabCalls.GUILD_USER_ACTION, Needs = Unlock.Guild)]
public sealed record GuildMemberCall([property: JsonPropertyName("ActionType")] GuildAction ActionType, string[] StringList) : ICall;

[Call(PlayFabCalls.GUILD_FETCH_LEADERBOARD, Name, Kind = CallKind.ReadOnly, Needs = Unlock.Guild)]
public sealed record GuildBoardCall : ICall
{
    public const string Name = "GuildLeaderboardFetch";
}
