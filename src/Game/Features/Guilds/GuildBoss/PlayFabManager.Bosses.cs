namespace Game;

public static partial class PlayFabManager
{
    public static void AutoBattleSoloBoss() => Send(new SoloBossAutoCall());

    public static void GuildFetchBoss(string bossID) => Send(new FetchBossCall(bossID));

    public static void GuildBossCollect(string bossID) => Send(new CollectBossCall(bossID));

    public static void GuildBossRespawn(string bossID) => Send(new RespawnBossCall(bossID));

    public static void GuildBossSeasonCollect() => Send(new CollectBossSeasonCall());

    public static void GuildCollectAchievement(List<MivvoStats> stages) =>
        Send(new GuildAchievementsCall(stages.CountBy(static counter => counter.ToString()).ToDictionary()));

    public static void GuildCollectMilestone(int attempts, bool isSolo) =>
        Send(isSolo ? new SoloMilestoneCall(attempts) : new BossMilestoneCall(attempts));

    public static void CollectDailyGuildKeys(bool isSolo) => Send(isSolo ? new DailySoloKeysCall() : new DailyGuildKeysCall());

    public static void CollectFirstGuildKeys() => Send(new FirstKeysCall());

    public static void BuyGuildKeyPackageWithGems(int index, int attempts) => Send(new BuyKeysCall(index, attempts));

    public static void TradeGuildKeys(int amount, bool isSwapped) => Send(new TradeKeysCall(isSwapped ? -amount : amount));
}
