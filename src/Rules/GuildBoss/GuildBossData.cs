using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;
using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

public enum BossRole
{
    Finder,
    Slayer,
    MVP,
    Participant,
}

/// <summary>One guild boss, as the backend keeps and sends it. Roles and times follow from its logs and the clock.</summary>
public sealed record GuildBossData
{
    public sealed record AttackLog(string AttackerId, long Damage, DateTime AttackTime);

    public sealed record RespawnLog(string RespawnerId, DateTime RespawnTime);

    [JsonPropertyName("bossId")]
    public required string BossId { get; init; }

    [JsonPropertyName("creator")]
    public required string Finder { get; init; }

    [JsonPropertyName("startTime")]
    public DateTime StartTime { get; init; }

    [JsonPropertyName("weekId")]
    public int WeekId { get; init; }

    [JsonPropertyName("level")]
    public int Level { get; init; }

    [JsonPropertyName("tier")]
    public int Tier { get; init; }

    /// <summary>Doubles all rewards and the guild's points.</summary>
    [JsonPropertyName("isLucky")]
    public bool IsLucky { get; init; }

    [JsonPropertyName("typeIndex")]
    public int TypeIndex { get; init; }

    [JsonPropertyName("minionIndex")]
    public int MinionIndex { get; init; }

    /// <summary>Required: a boss without it must not pass for a slain one.</summary>
    [JsonPropertyName("hp")]
    public required long Hp { get; set; }

    [JsonPropertyName("hpCap")]
    public long HpCap { get; init; }

    /// <summary>Left out of the list of finished bosses.</summary>
    [JsonPropertyName("logs")]
    public List<AttackLog>? Logs { get; init; }

    [JsonPropertyName("respawns")]
    public List<RespawnLog> Respawns { get; init; } = [];

    /// <summary>Null for anything that is not a whole boss.</summary>
    public static GuildBossData? Read(JsonNode? json)
    {
        try
        {
            return json?.Deserialize<GuildBossData>();
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public JsonNode ToJson() => JsonSerializer.SerializeToNode(this)!;

    [JsonIgnore]
    public bool IsSlayed => Hp <= 0;

    // ---------- roles ----------

    /// <summary>Each attacker's damage, in the order of their first attacks.</summary>
    public List<KeyValuePair<string, long>> AttackersDamageList() =>
        [.. (Logs ?? []).GroupBy(log => log.AttackerId).Select(logs => KeyValuePair.Create(logs.Key, logs.Sum(log => log.Damage)))];

    /// <summary>Of two equal attackers the later one is the MVP. No single player is the participant.</summary>
    public string? HolderOf(BossRole role) =>
        role switch
        {
            BossRole.Finder => Finder,
            BossRole.Slayer when IsSlayed => Logs?.MaxBy(log => log.AttackTime)?.AttackerId,
            BossRole.MVP => AttackersDamageList().OrderBy(attacker => attacker.Value).LastOrDefault().Key,
            _ => null,
        };

    public bool Holds(string id, BossRole role) => role == BossRole.Participant ? Finder == id || !IsFreeAttack(id) : HolderOf(role) == id;

    /// <summary>Each member's first attack costs no key.</summary>
    public bool IsFreeAttack(string id) => Logs?.Exists(log => log.AttackerId == id) != true;

    public bool HasRespawned(string id) => Respawns.Exists(respawn => respawn.RespawnerId == id);

    public Reward[] GetRewards(TuningDB tuning, BossRole role) => GuildBossRules.RoleRewards(tuning, role, Tier, IsLucky);

    public List<Reward> GetRewardsSummary(TuningDB tuning, string id) =>
        Reward.Sum(Enum.GetValues<BossRole>().Where(role => Holds(id, role)).SelectMany(role => GetRewards(tuning, role)));

    public int GuildPointsValue(TuningDB tuning) =>
        tuning.GetValue(Guild_Boss_Kill_Rewards_Points, Math.Max(Tier - 2, 0)) * (IsLucky ? 2 : 1);

    // ---------- times ----------

    /// <param name="RestSeconds">Between two attacks of a member, in the boss's first minutes.</param>
    [TuningRow(Guild_Boss_Timer)]
    sealed record Times(int HoursOfLife, int RestSeconds, int MinutesWithRest);

    DateTime EventEnd => GameCalendar.EndOfWeek(WeekId);

    static DateTime Earlier(DateTime one, DateTime other) => one < other ? one : other;

    public DateTime EndTime(TuningDB tuning) =>
        Earlier(
            EventEnd,
            Respawns.Count > 0
                ? Respawns.Max(respawn => respawn.RespawnTime).AddMinutes(GuildBossRules.RespawnMinutes(tuning))
                : StartTime.AddHours(tuning.Read<Times>().HoursOfLife)
        );

    /// <summary>Until when it can be respawned: not at all if nobody hurt it, and not in the week's last hour.</summary>
    public DateTime ExpireTime(TuningDB tuning) =>
        Hp >= HpCap ? EndTime(tuning) : Earlier(EventEnd.AddHours(-1), EndTime(tuning).AddMinutes(GuildBossRules.RespawnMinutes(tuning)));

    public bool IsActive(TuningDB tuning, DateTime now) => !IsSlayed && now < EndTime(tuning);

    public bool IsEscaping(TuningDB tuning, DateTime now) => !IsSlayed && now >= EndTime(tuning) && now < ExpireTime(tuning);

    /// <summary>It can be attacked or respawned.</summary>
    public bool IsAround(TuningDB tuning, DateTime now) => IsActive(tuning, now) || IsEscaping(tuning, now);

    /// <summary>While a boss is new, a member rests between two attacks, so that the others get their turn.</summary>
    public DateTime RestsUntil(TuningDB tuning, string id) =>
        Logs?.FindLast(log => log.AttackerId == id) is { } last
            ? Earlier(
                last.AttackTime.AddSeconds(tuning.Read<Times>().RestSeconds),
                StartTime.AddMinutes(tuning.Read<Times>().MinutesWithRest)
            )
            : DateTime.MinValue;
}

/// <summary>The boss that a player fights alone, and the milestones that they have claimed this week.</summary>
public sealed class SoloBossData
{
    public static readonly RecordKey<SoloBossData> Key = new(UserDataType.GuildSoloBoss);

    [JsonPropertyName("hp")]
    public long Hp { get; set; }

    [JsonPropertyName("hpCap")]
    public long HpCap { get; set; }

    /// <summary>Also the number of kills in this week.</summary>
    [JsonPropertyName("level")]
    public int SoloLevel { get; set; }

    [JsonPropertyName("typeIndex")]
    public int TypeIndex { get; set; }

    [JsonPropertyName("minionIndex")]
    public int MinionIndex { get; set; }

    [JsonPropertyName("weekId")]
    public int WeekID { get; set; }

    [JsonPropertyName("soloMilestoneCollection")]
    public int MilestoneSolo { get; set; }

    [JsonPropertyName("bossMilestoneCollection")]
    public int MilestoneBoss { get; set; }

    public void RefreshMyBossData(SoloBossData next) =>
        (Hp, HpCap, SoloLevel, TypeIndex, MinionIndex) = (next.Hp, next.HpCap, next.SoloLevel, next.TypeIndex, next.MinionIndex);

    public int Claimed(bool isSolo) => isSolo ? MilestoneSolo : MilestoneBoss;

    public void Claim(bool isSolo, int count)
    {
        if (isSolo)
            MilestoneSolo += count;
        else
            MilestoneBoss += count;
    }
}

/// <summary>What one call has done to a boss.</summary>
public sealed record BossResult(
    [property: JsonPropertyName("isKill")] bool IsKill,
    [property: JsonPropertyName("dmg")] long Damage,
    [property: JsonPropertyName("AUTO_LEVELSBEAT")] int? LevelsBeat = null
)
{
    [JsonIgnore]
    public int Kills => LevelsBeat ?? (IsKill ? 1 : 0);
}

/// <summary>How a boss week ended for a guild.</summary>
/// <param name="GuildPosition">From 0.</param>
public sealed record GuildBossSeasonResults(int WeekId, int GuildPoints, int GuildPosition, Dictionary<string, long> DamageRank)
{
    public bool IsElegible(string id) => GuildPoints > 0 && DamageRank.GetValueOrDefault(id) > 0;

    public List<Reward> GetGuildSeasonRewards(TuningDB tuning, string id) =>
        GuildBossRules.SeasonRewards(
            tuning,
            DamageRank.OrderByDescending(member => member.Value).TakeWhile(member => member.Key != id).Count(),
            GuildRules.TierOf(tuning, GuildPoints)
        );
}
