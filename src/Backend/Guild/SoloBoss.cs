using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>The boss that a player fights alone in a guild week.</summary>
static class SoloBoss
{
    /// <summary>Six heroes need a few fights for a boss of their own level.</summary>
    const int HealthFactor = 20;

    /// <summary>A new one each week, also in weeks without the event: its screen asks for a boss of this week.</summary>
    [NewDay]
    static void Renew(Player player, NewDay day)
    {
        var last = player.Records.Object(UserDataType.GuildSoloBoss);
        if (last.Int("weekId") == player.Week)
            return;
        var elites = player.Content.Heroes.Where(hero => hero.IsElite).ToList();
        var boss = elites[player.Random.Next(elites.Count)];
        var level = GuildBossRules.BossBaseLevel(player.Tuning);
        var health =
            player.Content.Muster.Hero(boss._name, new HeroStanding(level, player.StartingRank(boss._name)), 0).Stats[
                (int)BattleStatType.Hp
            ] * (long)HealthFactor;
        var result = last.Count > 0 ? last.DeepClone().AsObject() : null;
        result?.Remove("result");
        player.Records.Set(
            UserDataType.GuildSoloBoss,
            new JsonObject
            {
                ["hp"] = health,
                ["hpCap"] = health,
                ["level"] = 0,
                ["typeIndex"] = (int)boss._type,
                ["minionIndex"] = boss._index,
                ["weekId"] = player.Week,
                ["isAutoOn"] = false,
                ["purchaseIndex"] = 0,
                ["soloMilestoneCollection"] = 0,
                ["bossMilestoneCollection"] = 0,
                ["result"] = result,
            }
        );
    }
}
