using System.Text.Json;
using System.Text.Json.Nodes;
using Backend.Battle;
using static Rules.Enums;

namespace Backend;

/// <summary>The guild's bosses: what the guild object says of them, and what a member can do to them. See docs/guilds.md.</summary>
sealed class BossHunt : GuildEvent
{
    public override void Advance(Player player, GuildInfo guild) => Hunts.Of(player, guild);

    public override void DescribeOwn(Player player, GuildInfo guild, JsonObject json)
    {
        if (Hunts.Of(player, guild).Shown is not { } hunt)
            return;
        Put(BossAnswers.Damage, hunt.Damage);
        Put(BossAnswers.Kills, hunt.Kills);
        Put(BossAnswers.Finds, hunt.Finds);
        if (hunt.Results() is { } results)
            Put(BossAnswers.Season, results);
        else
        {
            Put(BossAnswers.Active, hunt.ListedFor(player));
            Put(BossAnswers.Last, hunt.FinishedFor(player).Select(boss => boss with { Logs = null }));
        }

        void Put<T>(string key, T value) => json[key] = JsonSerializer.Serialize(value);
    }

    /// <summary>What the moving world has made impossible is answered, not refused, and costs nothing.</summary>
    internal static Claims Decline(Player player, string error)
    {
        player.Claims[BossAnswers.Error] = error;
        return Guilds.Tell(player);
    }

    static (Hunts Hunts, GuildBossData? Boss) Find(Player player, string id)
    {
        var hunts = Hunts.Of(player, Guilds.Require(player));
        return (hunts, hunts.Running?.Find(id));
    }

    [ServerFunction, EarnedReward]
    static Claims Attack(Player player, GuildBossBattleCall request)
    {
        SavedTeams.SaveChanges(player, request.TeamsData, request.SaveArenaTeam);
        var (hunts, boss) = Find(player, request.Id);
        if (hunts.Running is not { } hunt)
            return Decline(player, BossErrors.EventOver);
        if (boss?.IsActive(player.Tuning, player.Now) != true)
            return Decline(player, boss is { IsSlayed: true } ? BossErrors.Defeated : BossErrors.Escaped);
        if (player.Now < boss.RestsUntil(player.Tuning, player.Id))
            return Decline(player, BossErrors.Resting);
        var result = new GuildFight(player, request, boss).Strike();
        hunt.Accounts.Add(player.Id);
        hunt.Hit(player.Tuning, boss, player.Id, result.Damage, player.Now);
        hunts.Save();
        player.Pay(GuildBossRules.AttemptReward(player.Tuning, isSolo: false, request.Attempts));
        new Scores(player).CountGuildAttack(result.Damage);
        player.Claims[BossAnswers.GuildResult] = JsonSerializer.SerializeToNode(result);
        return Guilds.Tell(player);
    }

    [Fight(BattleMode.GuildBoss)]
    sealed class GuildFight(Player player, GuildBossBattleCall request, GuildBossData boss)
        : BossFight(player, request.TeamKey, request.Attempts, (boss.MinionIndex, boss.Level, boss.Hp, boss.HpCap))
    {
        protected override void Charge(int keys)
        {
            if (!boss.IsFreeAttack(Player.Id))
                Player.Charge(Currency.GuildKey, keys);
        }
    }

    [ServerFunction]
    static Claims Fetch(Player player, FetchBossCall request)
    {
        if (Find(player, request.Id).Boss is { } boss)
            player.Claims[BossAnswers.Boss] = boss.ToJson();
        return player.Claims;
    }

    /// <summary>A second claim, or one after the week's end, finds nothing to pay.</summary>
    [ServerFunction, EarnedReward]
    static Claims Collect(Player player, CollectBossCall request)
    {
        if (Find(player, request.Id) is (var hunts, { } boss) && hunts.Running!.Owes(boss, player.Id))
        {
            player.Pay(hunts.Running.Claim(player, boss));
            hunts.Save();
        }
        return Guilds.Tell(player);
    }

    [ServerFunction]
    static Claims Respawn(Player player, RespawnBossCall request)
    {
        var (hunts, boss) = Find(player, request.Id);
        if (boss?.IsEscaping(player.Tuning, player.Now) != true)
            return Decline(player, BossErrors.Escaped);
        if (boss.HasRespawned(player.Id))
            throw new Refusal("Each member can respawn a boss once.");
        player.Charge(Currency.Gems, GuildBossRules.RespawnCost(player.Tuning));
        boss.Respawns.Add(new(player.Id, player.Now));
        hunts.Save();
        return Guilds.Tell(player);
    }

    /// <summary>The player has posted a call for help in the guild's chat.</summary>
    internal static void HearCall(Player player, string bossId)
    {
        if (Find(player, bossId) is (var hunts, { } boss) && boss.Finder == player.Id && hunts.Running!.Called.Add(bossId))
            hunts.Save();
    }

    [ServerFunction, EarnedReward]
    static Claims CollectSeason(Player player, CollectBossSeasonCall _)
    {
        Guilds.Advance(player);
        GuildSeasons.Claim(player, MivvoStats.Guild_LastCollectedWeek);
        return player.Claims;
    }
}
