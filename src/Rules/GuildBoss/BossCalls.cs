using static Rules.Enums;

namespace Rules;

/// <summary>The keys of the boss weeks in answers, and in the guild object.</summary>
public static class BossAnswers
{
    /// <summary>The key of a text that says why the call changed and cost nothing.</summary>
    public const string Error = "GuildBossError";

    public const string SoloResult = "soloBossResult",
        GuildResult = "guildBossResult",
        Found = "guildBossFound",
        NewSolo = "GuildNewSoloData",
        OneShotLevel = "SoloBossOneShotLevel",
        Boss = "BossInfo";

    public const string Active = "ActiveBosses",
        Last = "LastBosses",
        Damage = "GuildDamageLeadearboard",
        Kills = "GuildKillsLeadearboard",
        Finds = "GuildFindsLeadearboard",
        Season = "GuildSeasonResults";
}

/// <param name="Attempts">1, or 3 for a super attack.</param>
[Call(PlayFabCalls.GUILD_BOSS_SOLO_BATTLE, Kind = CallKind.Guild, Needs = Unlock.Guild)]
public sealed record SoloBossBattleCall(int Attempts, string? TeamKey = null, string? TeamsData = null, bool SaveArenaTeam = false) : ICall;

[Call(PlayFabCalls.GUILD_BOSS_SOLO_BATTLE, "GUILD_BOSS_SOLO_AUTO", Kind = CallKind.Guild, Needs = Unlock.Guild)]
public sealed record SoloBossAutoCall : ICall;

[Call(PlayFabCalls.GUILD_BOSS_BATTLE, Kind = CallKind.Guild, Needs = Unlock.Guild)]
public sealed record GuildBossBattleCall(
    string Id,
    int Attempts,
    string? TeamKey = null,
    string? TeamsData = null,
    bool SaveArenaTeam = false
) : ICall;

/// <summary>A finished boss with its logs.</summary>
[Call(PlayFabCalls.GUILD_FETCH, "bossFetch", Kind = CallKind.ReadOnly | CallKind.Guild, Needs = Unlock.Guild)]
public sealed record FetchBossCall(string Id) : ICall;

[Call(PlayFabCalls.GUILD_BOSS_COLLECT, Kind = CallKind.Guild, Needs = Unlock.Guild)]
public sealed record CollectBossCall(string Id) : ICall;

[Call(PlayFabCalls.GUILD_BOSS_RESPAWN, Kind = CallKind.Guild, Needs = Unlock.Guild)]
public sealed record RespawnBossCall(string Id) : ICall;

[Call(PlayFabCalls.GUILD_BOSS_SEASON_COLLECT, Needs = Unlock.Guild)]
public sealed record CollectBossSeasonCall : ICall;

/// <param name="GuildAchievements">Stages by the name of their counter.</param>
[Call(PlayFabCalls.GUILD_COLLECT_ACHIEVEMENT, Kind = CallKind.Guild, Needs = Unlock.Guild)]
public sealed record GuildAchievementsCall(Dictionary<string, int> GuildAchievements) : ICall;

[Call(PlayFabCalls.GUILD_COLLECT_ACHIEVEMENT, "SoloMilestone", Kind = CallKind.Guild, Needs = Unlock.Guild)]
public sealed record SoloMilestoneCall(int Attempts) : ICall;

[Call(PlayFabCalls.GUILD_COLLECT_ACHIEVEMENT, "BossMilestone", Kind = CallKind.Guild, Needs = Unlock.Guild)]
public sealed record BossMilestoneCall(int Attempts) : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "guildDailyKeysSolo", Needs = Unlock.Guild)]
public sealed record DailySoloKeysCall : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "guildDailyKeys", Needs = Unlock.Guild)]
public sealed record DailyGuildKeysCall : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "guildKeysFirstCollection", Needs = Unlock.Guild)]
public sealed record FirstKeysCall : ICall;

[Call(PlayFabCalls.MARKET_BUY, "guildKeyPackage", Needs = Unlock.Guild)]
public sealed record BuyKeysCall(int Index, int Attempts) : ICall;

/// <param name="Amount">How many trades; negative when guild keys are paid.</param>
[Call(PlayFabCalls.MARKET_BUY, "tradeGuildKeys", Needs = Unlock.Guild)]
public sealed record TradeKeysCall(int Amount) : ICall;
