/*
 * Claims the given rewards first, then sends the server call for a VIP or an XP level-up and
 * raises the same level in the local statistics; only the XP branch also informs MmpManager and
 * the game's events.
 */
using Game.Account;

namespace Game.Progression;

/// <summary>Raises the account or VIP level and pays its rewards.</summary>
public static class LevelUps
{
    public static void Apply(bool isVip, IEnumerable<Reward> rewards)
    {
        MivvoHelper.ClaimRewards(rewards);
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
            MmpManager.OnXpLevelUp();
            Events.Instance?.TRIGGER_XP_LEVEL_UP();
        }
    }
}
