using System.Text.Json.Serialization;
using static Rules.Enums;

namespace Rules;

/// <summary>The player's own record of one Club Smash.</summary>
public sealed class ClubSmashLocal
{
    public static readonly RecordKey<ClubSmashLocal> Key = new(UserDataType.ClubSmashLocal);

    public int WeekId { get; set; }
    public int Defeats { get; set; }

    /// <summary>By location.</summary>
    public int[] Wins { get; set; } = new int[SmashRules.Locations];

    /// <summary>Rerolls.</summary>
    public int Refreshies { get; set; }
    public int DefeatStreak { get; set; }
    public int MilestoneBoss { get; set; }
    public int MilestoneLocal { get; set; }
    public int PurchasedSmashTickets { get; set; }
    public int CollectionPerkTickets { get; set; }

    /// <summary>The calendar's day on which the daily tickets were last claimed.</summary>
    public int CollectionDailyTickets { get; set; }
    public int CollectionSmashPassDays { get; set; }

    /// <summary>The calendar's day that rerolls, purchases and quests belong to.</summary>
    public int CollectionRefreshiesDay { get; set; }
    public int CollectionDailyQuests { get; set; }

    /// <summary>The gifts that were claimed, by their sender.</summary>
    public Dictionary<string, int> BundleMailCollections { get; set; } = [];
    public List<int> DailyResultCollections { get; set; } = [];

    /// <summary>Both sides call this before they use the record: a new event empties it, a new day refills what is daily.</summary>
    public ClubSmashLocal On(int day, SmashRules rules)
    {
        if (GameCalendar.WeekOfDay(day) is var week && week > WeekId && !GuildRules.IsBossWeek(week))
        {
            (WeekId, Wins, BundleMailCollections, DailyResultCollections) = (week, new int[SmashRules.Locations], [], []);
            Refreshies = Defeats = DefeatStreak = MilestoneBoss = MilestoneLocal = CollectionPerkTickets = CollectionSmashPassDays = 0;
        }
        if (day > CollectionRefreshiesDay)
        {
            Refreshies = Math.Max(Refreshies, rules.ReSpinsRefillAmount);
            (CollectionRefreshiesDay, PurchasedSmashTickets, CollectionDailyQuests) = (day, 0, 0);
        }
        return this;
    }

    public void OnSmashBattleFinished(ClubSmashLocation location, bool isWin)
    {
        Refreshies++;
        if (isWin)
            Wins[(int)location]++;
        else
            Defeats++;
        DefeatStreak = isWin ? 0 : DefeatStreak + 1;
    }

    public int MilestonesOf(bool isLocal) => isLocal ? MilestoneLocal : MilestoneBoss;

    public void CollectMilestones(bool isLocal, int count) => _ = isLocal ? MilestoneLocal += count : MilestoneBoss += count;

    public void CollectBundleMail(string sender, int count) => BundleMailCollections.Raise(sender, count);
}

// What follows travels inside the guild object, each as a JSON text under its key.

/// <summary>A guild's week: its rivals and its results.</summary>
public sealed record ClubSmashData(int WeekId, List<SmashRival> NeighboursGuilds, ClubSmashResults SeasonResults)
{
    public const string Key = "MyClubSmashData";
}

/// <param name="Position">Among all guilds.</param>
public sealed record SmashRival(string Id, string Name, int SmashPoints, int Position, int Badge, int BadgeSec, int Crest);

/// <param name="GuildDailyPositions">Among all guilds, by the damage of each day that is over.</param>
/// <param name="FinalPosition">Only after the event.</param>
public sealed record ClubSmashResults(List<int> GuildDailyPositions, int LocalRivalsPosition, int? FinalPosition);

/// <summary>What each member of a guild has done, by their id.</summary>
public sealed class SmashLeaderboards
{
    public const string Key = "SmashLeaderboards";

    /// <summary>Points by member, without those that rivals have taken.</summary>
    public Dictionary<string, int> SmashPoints { get; set; } = [];
    public Dictionary<string, int> SmashNegativePoints { get; set; } = [];

    /// <summary>For each day: the sum, and the best attack.</summary>
    public Dictionary<string, long[]> SmashBossDamage { get; set; } = [];
    public Dictionary<string, long[]> SmashBossAttacks { get; set; } = [];

    [JsonIgnore]
    public int TotalPoints => SmashPoints.Values.Sum();

    /// <summary>A member's points, or the whole guild's, with those that rivals have taken. Rewards that the player has seen ready stay theirs.</summary>
    public int Earned(string? id) =>
        id is null
            ? TotalPoints - SmashNegativePoints.Values.Sum()
            : SmashPoints.GetValueOrDefault(id) - SmashNegativePoints.GetValueOrDefault(id);

    /// <summary>The best first. Of equal ones the smaller id, so that both sides agree on places.</summary>
    public List<(string Id, long Score)> ByPoints() => Ranked(SmashPoints.Select(static one => (one.Key, (long)one.Value)));

    /// <param name="day">Without one, the whole event.</param>
    public List<(string Id, long Score)> GetBossDamageByDay(int? day) =>
        Ranked(SmashBossDamage.Select(one => (one.Key, DamageOn(one.Value, day))));

    public List<(string Id, long Score)> GetHighestAttacksByDay(int? day) =>
        Ranked(SmashBossAttacks.Select(one => (one.Key, day is { } of ? one.Value.ElementAtOrDefault(of) : one.Value.Max())));

    public long Damage(int? day) => SmashBossDamage.Values.Sum(days => DamageOn(days, day));

    static long DamageOn(long[] days, int? day) =>
        day is not { } of ? days.Sum()
        : (uint)of < days.Length ? days[of]
        : 0;

    /// <summary>-1 for somebody who did not attack on that day.</summary>
    public int GetSmashBossDmgPosition(int day, string id) => GetBossDamageByDay(day).FindIndex(one => one.Id == id && one.Score > 0);

    public int GetPlayerPosition(string id) => ByPoints().FindIndex(one => one.Id == id);

    long TotalOf(string id) => SmashBossDamage.GetValueOrDefault(id)?.Sum() ?? 0;

    long BestOf(string id) => SmashBossAttacks.GetValueOrDefault(id)?.Max() ?? 0;

    /// <summary>A member's figure as the players' boards and profiles hold it.</summary>
    public int Statistic(string id, StatisticsType statistic) =>
        statistic == StatisticsType.ClubSmashPoints
            ? Math.Max(0, SmashPoints.GetValueOrDefault(id))
            : (int)
                Math.Min(
                    (statistic == StatisticsType.ClubSmashDamage ? BestOf(id) : TotalOf(id)) / StatisticsRules.RounderOf(statistic),
                    StatisticsRules.TopPlainScore
                );

    /// <summary>The 64-bit counters that keep a member's highest damage, with what this event has brought.</summary>
    public (MivvoStats Counter, long Value)[] Records(string id) =>
        [
            (MivvoStats.Guild_Best_CS_DamageFaction, BestOf(id)),
            (MivvoStats.Best_ClubSmashDmgOneFight, BestOf(id)),
            (MivvoStats.Best_ClubSmashDamageTotal, TotalOf(id)),
        ];

    static List<(string Id, long Score)> Ranked(IEnumerable<(string Id, long Score)> scores) =>
        [.. scores.OrderByDescending(static one => one.Score).ThenBy(static one => one.Id, StringComparer.Ordinal)];
}

/// <param name="BossAttackLogs">The newest first.</param>
/// <param name="RivalAttackLogs">The reader's own raids and the rivals' attacks, the oldest first.</param>
/// <param name="BundlePurchases">By buyer, without the reader's own.</param>
public sealed record SmashPayload(
    List<SmashBossAttack> BossAttackLogs,
    List<ClubSmashAttackLog> RivalAttackLogs,
    int[] SmashShields,
    Dictionary<string, int> BundlePurchases
)
{
    public const string Key = "SmashPayload";
}

public sealed record SmashBossAttack(string PlayFabId, long Dmg, DateTime Time);

/// <summary>The other player of a raid.</summary>
public sealed record SmashOpponent(string Id, string? Name, int Avatar);

/// <param name="Raider">The guild's member who attacked; null when a rival did.</param>
/// <param name="IsWin">The attacker won.</param>
/// <param name="BattleShields">Of the attacked location, before the battle.</param>
/// <param name="ShieldDelta">The guild's own location gained a shield (true) or lost one (false).</param>
/// <param name="Points">What the guild gained or lost.</param>
public sealed record ClubSmashAttackLog(
    DateTime Date,
    string? Raider,
    SmashOpponent Opponent,
    ClubSmashLocation Location,
    ColorType MyFaction,
    ColorType EnemyFaction,
    bool IsWin,
    int BattleShields,
    bool? ShieldDelta,
    int Points
);
