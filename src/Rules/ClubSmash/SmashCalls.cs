/*
 * Declares the requests of Club Smash and the keys under which its data is found. Each record
 * carries only its arguments, and its Call attribute gives the PlayFab function, the action name
 * and the Charms unlock. Many calls share one function and differ by action name, so a new call
 * needs a name of its own. Kind and TellsGuild are set per call; where they are absent, the
 * attribute's defaults apply.
 */
using static Rules.Enums;

namespace Rules;

/// <summary>The keys of Club Smash in answers and in the guild object.</summary>
public static class SmashKeys
{
    /// <summary>
    /// These values must match the names in the data, so changing one breaks the lookup. The two
    /// damage keys are the Global and Local keys with _Dmg added.
    /// </summary>
    public const string Opponent = "enemyProfile",
        Shields = "cs_log_shields",
        Points = "cs_log_points",
        Drop = "clubSmashDrop",
        BossDrop = "clubSmashDrop_boss",
        BossDamage = "clubSmashBossResult",
        Global = "ClubSmashGlobal",
        Local = "ClubSmashLocal",
        GlobalDamage = "ClubSmashGlobal_Dmg",
        LocalDamage = "ClubSmashLocal_Dmg";

    /// <summary>
    /// TotalPoints shares its ClubSmash_ prefix with the daily keys of GetSmashBossKey, which count
    /// from 1: day 0 gives ClubSmash_DAY_1.
    /// </summary>
    public const string TotalPoints = "ClubSmash_TOTAL",
        Position = "SmashPosition",
        TotalDamage = "SmashBossDmg",
        BossAttacks = "SmashTotalBossAttacks",
        BestPosition = "BestPositionSmash",
        BestPoints = "BestPointsSmash";

    /// <summary>The guild's place by the damage of a day that is not over.</summary>
    public static string GetSmashBossKey(int day) => $"ClubSmash_DAY_{day + 1}";
}

[Call(PlayFabCalls.GUILD_SHOP_ROLL, "ClubSmashCollectTickets", Kind = CallKind.Saved, Needs = Unlock.Charms, TellsGuild = true)]
public sealed record SmashTicketsCall : ICall;

/// <summary>
/// Does not set TellsGuild, unlike the call that collects tickets.
/// </summary>
[Call(PlayFabCalls.GUILD_SHOP_ROLL, "ClubSmashBuyTickets", Kind = CallKind.Saved, Needs = Unlock.Charms)]
public sealed record SmashBuyTicketsCall : ICall;

/// <summary>
/// Reports only how many spins were made; their results are not part of the request.
/// </summary>
[Call(PlayFabCalls.GUILD_SHOP_ROLL, "SaveClubSmashSpins", Kind = CallKind.Saved, Needs = Unlock.Charms, TellsGuild = true)]
public sealed record SmashSpinsCall(int Attempts) : ICall;

/// <summary>
/// Carries no amount, so the request itself does not say how many spins are bought.
/// </summary>
[Call(PlayFabCalls.GUILD_SHOP_ROLL, "PurchaseClubSmashRefreshies", Kind = CallKind.Saved, Needs = Unlock.Charms, TellsGuild = true)]
public sealed record SmashBuySpinsCall : ICall;

/// <summary>
/// The player's own milestones and the guild's are claimed by separate actions, each with its own
/// count.
/// </summary>
[Call(PlayFabCalls.GUILD_SHOP_ROLL, "ClubSmashMilestoneLocal", Kind = CallKind.Saved, Needs = Unlock.Charms, TellsGuild = true)]
public sealed record SmashOwnMilestonesCall(int Attempts) : ICall;

[Call(PlayFabCalls.GUILD_SHOP_ROLL, "ClubSmashMilestoneBoss", Kind = CallKind.Saved, Needs = Unlock.Charms, TellsGuild = true)]
public sealed record SmashGuildMilestonesCall(int Attempts) : ICall;

[Call(PlayFabCalls.GUILD_SHOP_ROLL, "ClubSmashCollectPassRewards", Kind = CallKind.Saved, Needs = Unlock.Charms)]
public sealed record SmashPassCall(int Attempts) : ICall;

/// <param name="Index">The event's day.</param>
[Call(PlayFabCalls.COLLECT_ACTION, "ClubSmashDailyResutCollect", Needs = Unlock.Charms, TellsGuild = true)]
public sealed record SmashDayResultCall(int Index) : ICall;

/// <summary>
/// Names no quest, whereas the perk tickets below, sent through the same function, come with a
/// count.
/// </summary>
[Call(PlayFabCalls.COLLECT_ACTION, "ClubSmashCollectDailyQuests", Needs = Unlock.Charms)]
public sealed record SmashQuestsCall : ICall;

[Call(PlayFabCalls.COLLECT_ACTION, "CollectSmashPerkTickets", Needs = Unlock.Charms)]
public sealed record SmashPerksCall(int Attempts) : ICall;

/// <param name="AttemptDictRaw">How many gifts of each sender.</param>
[Call(PlayFabCalls.GUILD_COLLECT_ACHIEVEMENT, "CollectSmashBundleMail", Needs = Unlock.Charms)]
public sealed record SmashGiftsCall(Dictionary<string, int> AttemptDictRaw) : ICall;

/// <summary>
/// Has no argument for the season, so a caller cannot choose one through this request.
/// </summary>
[Call(PlayFabCalls.GUILD_BOSS_SEASON_COLLECT, "GuildSmashSeasonCollect", Needs = Unlock.Charms, TellsGuild = true)]
public sealed record SmashSeasonCall : ICall;

/// <summary>
/// Shares its function with the damage board below and is told apart by Name. Both ids may be left
/// out, as they default to null.
/// </summary>
[Call(PlayFabCalls.GUILD_FETCH_LEADERBOARD, Name, Kind = CallKind.ReadOnly, Needs = Unlock.Charms, TellsGuild = true)]
public sealed record SmashBoardCall(string? Id = null, string? Id3 = null) : ICall
{
    /// <summary>
    /// Also used by the attribute above, so the action name is written in one place.
    /// </summary>
    public const string Name = "ClubSmashFetch";
}

/// <param name="Index">The event's day.</param>
[Call(PlayFabCalls.GUILD_FETCH_LEADERBOARD, Name, Kind = CallKind.ReadOnly, Needs = Unlock.Charms, TellsGuild = true)]
public sealed record SmashDamageBoardCall(int Index, string? Id = null, string? Id3 = null) : ICall
{
    /// <summary>
    /// Must differ from the Name of SmashBoardCall, since both records go to the same PlayFab
    /// function.
    /// </summary>
    public const string Name = "ClubSmashDamageLeaderboard";
}
