using static Rules.Enums;
using static Rules.Enums.MivvoStats;

namespace Rules;

/// <summary>A player's statistics and counters on either side, 64 bits wide where they are stored in two parts.</summary>
public interface IScores
{
    long this[Enum key] { get; set; }
}

/// <summary>What the boss weeks count for quests, achievements and rankings.</summary>
public static class BossScores
{
    /// <param name="level">Of the boss that was attacked first.</param>
    public static void CountSoloAttack(this IScores scores, int level, BossResult result, GuildBossData? found)
    {
        scores.Raise(Guild_SoloDamage_v2, result.Damage);
        scores.Raise(Best_GuildSoloDamage, result.Damage);
        if (result.Kills == 0)
            return;
        scores[Guild_SoloDefeat] += result.Kills;
        foreach (var record in (Enum[])[StatisticsType.GuildSoloLevel, Best_GuildSoloLevel, Best_GuildSoloLevel_NEW])
            scores.Raise(record, level + result.Kills);
        if (found is not null)
            scores[Guild_SoloSpawn]++;
        if (found is { IsLucky: true })
            scores[Guild_SoloLucky]++;
    }

    public static void CountGuildAttack(this IScores scores, long damage)
    {
        scores.Raise(StatisticsType.GuildBossDamage, damage);
        scores.Raise(Best_GuildBossDmgOneFight, damage);
        scores.Raise(Best_GuildBossDamageTotal, scores[StatisticsType.GuildBossDamageTotal] += damage);
    }

    /// <summary>Roles count when they are claimed, since it is mostly a guildmate's hit that decides them.</summary>
    public static void CountClaim(this IScores scores, GuildBossData boss, string playerId)
    {
        scores[Guild_Defeat]++;
        if (boss.Holds(playerId, BossRole.Slayer))
            scores[Guild_Slayer]++;
        if (boss.Holds(playerId, BossRole.MVP))
            scores[Guild_MVP]++;
    }

    public static void Raise(this IScores scores, Enum record, long value)
    {
        if (value > scores[record])
            scores[record] = value;
    }
}
