using static Rules.Enums;

namespace Rules;

[Call(PlayFabCalls.GUILD_CHECK, Kind = CallKind.ReadOnly | CallKind.Guild)]
public sealed record GuildCheckCall(string? Msg = null) : ICall;
