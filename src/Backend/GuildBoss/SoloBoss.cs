using System.Text.Json;
using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>The boss that a player fights alone in a boss week.</summary>
static class SoloBoss
{
    /// <summary>A new ladder each week, also in weeks without the event, and new gifts each day.</summary>
    [NewDay]
    static void Renew(Player player, NewDay day)
    {
        Clear(MivvoStats.Guild_DailyKeysData);
        var solo = player.Records.Get(SoloBossData.Key);
        if (solo.WeekID == player.Week)
            return;
        if (solo.SoloLevel > 0)
            BestRanks.RecordWeek(player, HofEvents.SoloBoss, solo.WeekID, solo.SoloLevel);
        (solo.WeekID, solo.MilestoneSolo, solo.MilestoneBoss) = (player.Week, 0, 0);
        Summon(player, solo, 0);
        // Only the high part of a weekly score knows its week.
        Clear(StatisticsRules.LowPartOf(StatisticsType.GuildBossDamage));
        Clear(StatisticsRules.LowPartOf(StatisticsType.GuildBossDamageTotal));

        void Clear(MivvoStats counter)
        {
            if (player.Counters[counter] != 0)
                player.Counters[counter] = 0;
        }
    }

    static void Summon(Player player, SoloBossData solo, int level)
    {
        var minion = Hunt.MinionOf(player, level, player.Random.NextDouble());
        (solo.SoloLevel, solo.MinionIndex, solo.TypeIndex) = (level, minion._index, (int)minion._type);
        solo.Hp = solo.HpCap = GuildBossRules.HealthOf(player.Tuning, level, isSolo: true);
    }

    [ServerFunction, EarnedReward]
    static Claims Attack(Player player, SoloBossBattleCall request)
    {
        SavedTeams.SaveChanges(player, request.TeamsData, request.SaveArenaTeam);
        var solo = player.Records.Get(SoloBossData.Key);
        if (Running(player, solo) is not { } hunts)
            return BossHunt.Decline(player, BossErrors.EventOver);
        var (level, wasUnhurt) = (solo.SoloLevel, solo.Hp == solo.HpCap);
        var result = new SoloFight(player, request, solo).Strike();
        solo.Hp -= result.Damage;
        if (result.IsKill && wasUnhurt && request.Attempts == 1)
            new Scores(player).Raise(MivvoStats.SoloBossOneShotLevel, level);
        return Finish(player, hunts, solo, level, request.Attempts, result, result.IsKill ? Beat(player, hunts.Running!, solo) : null);
    }

    /// <summary>Beats, for a key each, the levels that one key has beaten before, until a guild boss is found.</summary>
    [ServerFunction, EarnedReward]
    static Claims Auto(Player player, SoloBossAutoCall _)
    {
        if (!GuildBossRules.IsAutoSoloUnlocked(player.Tuning, player.XpLevel, player.Week))
            throw new Refusal("Auto Battle is not unlocked yet.");
        var solo = player.Records.Get(SoloBossData.Key);
        if (Running(player, solo) is not { } hunts)
            return BossHunt.Decline(player, BossErrors.EventOver);
        var (level, best) = (solo.SoloLevel, player.Counters[MivvoStats.SoloBossOneShotLevel]);
        GuildBossData? found = null;
        while (found is null && GuildBossRules.IsAutoPossible(solo.SoloLevel, best) && player.TryCharge(Currency.GuildSoloKey, 1))
            found = Beat(player, hunts.Running!, solo);
        var beaten = solo.SoloLevel - level;
        return Finish(player, hunts, solo, level, beaten, new(beaten > 0, 0, beaten), found);
    }

    static Hunts? Running(Player player, SoloBossData solo) =>
        Hunts.Of(player, Guilds.Require(player)) is { Running: { } hunt } hunts && hunt.Week == solo.WeekID ? hunts : null;

    /// <summary>Spawns the next solo boss. Returns the guild boss that the win has found, if any.</summary>
    static GuildBossData? Beat(Player player, Hunt hunt, SoloBossData solo)
    {
        var level = GuildBossRules.FoundLevel(player.Tuning, solo.SoloLevel, player.Random.Next(100));
        Summon(player, solo, solo.SoloLevel + 1);
        if (
            player.Random.NextDouble() >= GuildBossRules.FindChance(player.Tuning)
            || hunt.ListedFor(player).Count() >= GuildBossRules.MAX_LIVE_BOSSES
        )
            return null;
        hunt.Accounts.Add(player.Id);
        return hunt.Spawn(player, player.Id, level, player.Now, new((ulong)player.Random.NextInt64()));
    }

    static Claims Finish(Player player, Hunts hunts, SoloBossData solo, int level, int keys, BossResult result, GuildBossData? found)
    {
        hunts.Save();
        player.Pay(GuildBossRules.SoloRewards(player.Tuning, level, result.Kills, keys));
        new Scores(player).CountSoloAttack(level, result, found);
        player.Claims[BossAnswers.SoloResult] = JsonSerializer.SerializeToNode(result);
        player.Claims[BossAnswers.NewSolo] = JsonSerializer.SerializeToNode(solo);
        player.Claims[BossAnswers.OneShotLevel] = player.Counters[MivvoStats.SoloBossOneShotLevel];
        if (found is not null)
            player.Claims[BossAnswers.Found] = found.ToJson();
        return Guilds.Tell(player);
    }

    [Fight(BattleMode.SoloBoss)]
    sealed class SoloFight(Player player, SoloBossBattleCall request, SoloBossData solo)
        : BossFight(player, request.TeamKey, request.Attempts, (solo.MinionIndex, solo.SoloLevel, solo.Hp, solo.HpCap))
    {
        protected override void Charge(int keys) => Player.Charge(Currency.GuildSoloKey, keys);
    }
}
