/*
 * Turns one level-up into three steps: the rewards are claimed here, PlayFabManager sends the
 * matching call, and then the local statistic rises.
 */
using Game.Account;

namespace Game.Progression;

/// <summary>Raises the account or VIP level and pays its rewards.</summary>
public static class LevelUps
{
    /// <summary>What the next level pays.</summary>
    public static List<Reward> Rewards(bool isVip) =>
        isVip
            ? VipRules.LevelUpRewards(TuningDB.Table, Statistics.VipLevel + 1)
            : LevelUpRules.Rewards(TuningDB.Table, Statistics.XpLevel + 1);

    public static void Apply(bool isVip)
    {
        // Must come before the level rises, because Rewards reads the present level plus 1: at XP
        // level 4 it pays for 5, afterwards it would pay for 6.
        MivvoHelper.ClaimRewards(Rewards(isVip));
        if (isVip)
        {
            PlayFabManager.UpgradeVipAndCollectOneTimePrizes();
            UserData.ResetDailyVIP();
            Statistics.AddToStatisticsLocally(StatisticsType.VipLevel, 1);
        }
        else
        {
            PlayFabManager.LevelUpXP();
            Statistics.LevelUpXpLocally();
            if (Statistics.XpLevel == BeginnersQuestRules.EndsAt)
                Quests.BeginnersQuestData.End();
            MmpManager.OnXpLevelUp();
            Events.Instance?.TRIGGER_XP_LEVEL_UP();
        }
    }
}
