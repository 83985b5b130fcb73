/*
 * Decides which boss-event prizes are ready and takes them: daily and welcome keys, key purchases
 * and trades, milestones, and achievement stages. Most collecting methods follow one path: check,
 * mark as used or claimed, pay locally through ClaimRewards, then report to the backend. They
 * return false, or null for the welcome keys, when nothing was taken, so a caller can tell whether
 * to celebrate. Readiness is worked out afresh from Statistics, UserData and Bosses at each call.
 */
using Game.Progression;
using Game.Store;

namespace Game.GuildBoss;

/// <summary>Keys, milestones and guild achievements: what is ready, and taking it.</summary>
public static class BossPrizes
{
    /// <summary>
    /// Gathers the counters of claimed stages for one call. GuildCollectAchievement counts equal
    /// entries, so a counter added twice reports two stages.
    /// </summary>
    static readonly Batch<MivvoStats> stages = new(PlayFabManager.GuildCollectAchievement);

    static TuningDB Tuning => TuningDB.Table;

    // ---------- keys ----------

    public static bool IsDailyGiftReady(bool isSolo) => Bosses.IsOn && !Statistics.Scores.IsUsed(BossKeys.GiftOf(isSolo));

    public static bool CollectDailyGift(bool isSolo)
    {
        if (!IsDailyGiftReady(isSolo))
            return false;
        Statistics.Scores.Use(BossKeys.GiftOf(isSolo));
        MivvoHelper.ClaimRewards(BossKeys.Gift(Tuning, isSolo));
        PlayFabManager.CollectDailyGuildKeys(isSolo);
        return true;
    }

    /// <summary>The keys of the week's first visit; null at any other.</summary>
    public static List<Reward>? CollectWelcome()
    {
        if (!Bosses.IsOn || !BossKeys.IsWelcomeReady(Statistics.Scores, UserData.LoginWeek))
            return null;
        var keys = BossKeys.TakeWelcome(Tuning, Statistics.Scores, UserData.LoginWeek);
        MivvoHelper.ClaimRewards(keys);
        PlayFabManager.CollectGuildFirstDay();
        return keys;
    }

    public static bool BuyPackage(int index, int times)
    {
        var (keys, gems, limit) = BossKeys.Package(Tuning, index, times);
        // The limit is tested first because Exchange already charges the gems when it succeeds.
        if (Statistics.Scores.IsUsed(limit) || !Exchange(Currency.Gems, gems, keys))
            return false;
        Statistics.Scores.Use(limit);
        PlayFabManager.BuyGuildKeyPackageWithGems(index, times);
        return true;
    }

    public static bool Trade(bool isSwapped, int times)
    {
        var (paid, price, keys) = BossKeys.Trade(Tuning, isSwapped, times);
        if (!Exchange(paid, price, keys))
            return false;
        PlayFabManager.TradeGuildKeys(times, isSwapped);
        return true;
    }

    /// <summary>
    /// All or nothing: a daily reset or too small a balance returns false before anything is
    /// charged, and only true means that the price is gone and the keys are paid.
    /// </summary>
    static bool Exchange(Currency paid, int price, Reward keys)
    {
        if (MivvoHelper.CheckForDailyReset() || Shops.Lacks(paid, price))
            return false;
        Inventory.ChargeCurrency(paid, price);
        MivvoHelper.ClaimRewards(keys);
        return true;
    }

    // ---------- milestones ----------

    public static int Reached(bool isSolo) => isSolo ? Bosses.MySoloBossData.SoloLevel : UserData.MyGuildData?.BossKills ?? 0;

    public static List<Milestone> Milestones(bool isSolo)
    {
        var claimed = Bosses.MySoloBossData.Claimed(isSolo);
        // Claims are stored as a count from the front of the list, not per step. With 2 claimed,
        // steps 0 and 1 are marked as claimed and step 2 is the next.
        return [.. GuildBossRules.Milestones(Tuning, isSolo).Select((step, i) => new Milestone(step.Needs, step.Reward, i < claimed))];
    }

    static List<Milestone> ReadyMilestones(bool isSolo)
    {
        var reached = Reached(isSolo);
        return Bosses.IsOn ? Milestones(isSolo).FindAll(step => !step.Claimed && step.Needs <= reached) : [];
    }

    /// <summary>Takes all that are reached.</summary>
    public static bool CollectMilestones(bool isSolo)
    {
        // The ready steps are a finished list, so raising the claimed count below does not empty
        // it before the rewards are paid. Counting works because the ready steps directly follow
        // the claimed ones, which needs thresholds that rise along the list.
        if (ReadyMilestones(isSolo) is not [_, ..] ready)
            return false;
        UserData.Change(SoloBossData.Key, solo => solo.Claim(isSolo, ready.Count));
        MivvoHelper.ClaimRewards(ready.Select(static step => step.Reward));
        PlayFabManager.GuildCollectMilestone(ready.Count, isSolo);
        return true;
    }

    /// <summary>Something can be claimed on this side of the event.</summary>
    public static bool IsAnyReady(bool isSolo) =>
        Bosses.IsOn && (IsDailyGiftReady(isSolo) || !isSolo && Bosses.IsAnyReady || ReadyMilestones(isSolo).Count > 0);

    // ---------- achievements ----------

    public static bool HasSmashPage => !XpUnlocksManager.IsLocked(XpUnlockRules.XpUnlockType.Charms);

    public static bool IsAchievementNotifiable => (HasSmashPage ? GuildAchievement.All : GuildAchievement.BossPage).Any(IsReady);

    /// <summary>
    /// An achievement without an entry is at stage 0.
    /// </summary>
    public static int StageOf(GuildAchievement achievement) => UserData.Read(GuildAchievement.Key).GetValueOrDefault(achievement.Name);

    public static bool IsReady(GuildAchievement achievement) =>
        Statistics.Scores[achievement.Counter] >= achievement.TargetOf(Tuning, StageOf(achievement));

    public static bool CollectStage(GuildAchievement achievement)
    {
        if (!IsReady(achievement))
            return false;
        // Read before the change, since the reward belongs to the stage just completed. One call
        // takes one stage; if the counter also covers the next target, IsReady is true again.
        var stage = StageOf(achievement);
        UserData.Change(GuildAchievement.Key, claimed => claimed[achievement.Name] = stage + 1);
        MivvoHelper.ClaimRewards(achievement.RewardOf(Tuning, stage));
        stages.Add(achievement.Counter);
        return true;
    }
}
