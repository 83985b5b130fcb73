using static Rules.Enums;

namespace Rules;

/// <summary>The keys of the boss weeks in answers, and in the guild object.</summary>
public static class BossAnswers
{
    /// <summary>The key of what has made the call impossible: one of <see cref="BossErrors"/>. It has changed and cost nothing.</summary>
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

/// <summary>Why a boss could not be attacked or respawned.</summary>
public static class BossErrors
{
    public const string Escaped = "EVENT_BOSS_ESCAPED",
        EventOver = "EVENT_BOSS_OVER",
        EventPaused = "EVENT_BOSS_COOLDOWN",
        Defeated = "EVENT_BOSS_DEFEATED",
        Resting = "EVENT_BOSS_CHILLIN",
        TooMany = "GUILD_BOSS_BOSSES_MAXED";
}

/// <param name="Attempts">1, or 3 for a super attack.</param>
[Call(PlayFabCalls.GUILD_BOSS_SOLO_BATTLE, Kind = CallKind.Guild, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record SoloBossBattleCall(int Attempts, string? TeamKey = null, string? TeamsData = null, bool SaveArenaTeam = false) : ICall;

[Call(PlayFabCalls.GUILD_BOSS_SOLO_BATTLE, "GUILD_BOSS_SOLO_AUTO", Kind = CallKind.Guild, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record SoloBossAutoCall : ICall;

[Call(PlayFabCalls.GUILD_BOSS_BATTLE, Kind = CallKind.Guild, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record GuildBossBattleCall(
    string Id,
    int Attempts,
    string? TeamKey = null,
    string? TeamsData = null,
    bool SaveArenaTeam = false
) : ICall;

/// <summary>A finished boss with its logs.</summary>
[Call(PlayFabCalls.GUILD_FETCH, "bossFetch", Kind = CallKind.ReadOnly | CallKind.Guild, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record FetchBossCall(string Id) : ICall;

/// <param name="Id3">What the player was in this hunt: "mvp", "slayer" and "finder", joined in this order.</param>
[Call(PlayFabCalls.GUILD_BOSS_COLLECT, Kind = CallKind.Guild, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record CollectBossCall(string Id, string? Id3 = null) : ICall;

[Call(PlayFabCalls.GUILD_BOSS_RESPAWN, Kind = CallKind.Guild, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record RespawnBossCall(string Id) : ICall;

[Call(PlayFabCalls.GUILD_BOSS_SEASON_COLLECT, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record CollectBossSeasonCall : ICall;

/// <param name="GuildAchievements">Stages by the name of their counter.</param>
[Call(PlayFabCalls.GUILD_COLLECT_ACHIEVEMENT, Kind = CallKind.Guild, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record GuildAchievementsCall([property: AsJsonText] Dictionary<string, int> GuildAchievements) : ICall;

[Call(PlayFabCalls.GUILD_COLLECT_ACHIEVEMENT, "SoloMilestone", Kind = CallKind.Guild, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record SoloMilestoneCall(int Attempts) : ICall;

[Call(PlayFabCalls.GUILD_COLLECT_ACHIEVEMENT, "BossMilestone", Kind = CallKind.Guild, Needs = Unlock.Guild, TellsGuild = true)]
public sealed record BossMilestoneCall(int Attempts) : ICall;

/// <param name="Index">The daily rewards' streak.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "guildDailyKeysSolo", Needs = Unlock.Guild)]
public sealed record DailySoloKeysCall([property: AlwaysSent] int Index = 0) : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "guildDailyKeys", Needs = Unlock.Guild)]
public sealed record DailyGuildKeysCall([property: AlwaysSent] int Index = 0) : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "guildKeysFirstCollection", Needs = Unlock.Guild)]
public sealed record FirstKeysCall([property: AlwaysSent] int Index = 0) : ICall;

/// <summary>The ids of the boss weeks' shops in a <see cref="MarketBuyCall"/>.</summary>
public static class BossShops
{
    public const string Keys = "guildKeyPackage",
        Trade = "tradeGuildKeys";
}
