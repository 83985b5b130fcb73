/*
 * Turns each boss action into its backend call and sends it. The methods neither check nor pay
 * anything: callers such as Bosses and BossPrizes have done so beforehand, or handle the answer
 * when it arrives.
 */
namespace Game;

public static partial class PlayFabManager
{
    public static void AutoBattleSoloBoss() => Send(new SoloBossAutoCall());

    public static void GuildFetchBoss(string bossID) => Send(new FetchBossCall(bossID));

    /// <param name="embeded">The titles that the player has earned in this hunt.</param>
    public static void GuildBossCollect(string bossID, string embeded) =>
        Send(new CollectBossCall(bossID, embeded.Length > 0 ? embeded : null));

    public static void GuildBossRespawn(string bossID) => Send(new RespawnBossCall(bossID));

    public static void GuildBossSeasonCollect() => Send(new CollectBossSeasonCall());

    /// <summary>
    /// Equal counters are folded into a number per name: A, A, B is sent as A 2 and B 1.
    /// </summary>
    public static void GuildCollectAchievement(List<MivvoStats> stages) =>
        Send(new GuildAchievementsCall(stages.CountBy(static counter => counter.ToString()).ToDictionary()));

    public static void GuildCollectMilestone(int attempts, bool isSolo) =>
        Send(isSolo ? new SoloMilestoneCall(attempts) : new BossMilestoneCall(attempts));

    public static void CollectDailyGuildKeys(bool isSolo)
    {
        // The day streak goes along with the claim as it stands at the moment of sending.
        var streak = UserData.Daily.DayStreak;
        Send(isSolo ? new DailySoloKeysCall(streak) : new DailyGuildKeysCall(streak));
    }

    public static void CollectGuildFirstDay() => Send(new FirstKeysCall(UserData.Daily.DayStreak));

    public static void BuyGuildKeyPackageWithGems(int index, int attempts) =>
        Send(new MarketBuyCall(BossShops.Keys, index, Attempts: attempts, Id2: UserData.MyGuildData?.GroupId));

    /// <summary>
    /// The direction of the trade travels in the sign: 3 swapped trades are sent as -3.
    /// </summary>
    public static void TradeGuildKeys(int amount, bool isSwapped) =>
        Send(new MarketBuyCall(BossShops.Trade, Amount: isSwapped ? -amount : amount));
}
