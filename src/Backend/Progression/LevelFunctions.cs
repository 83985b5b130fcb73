using static Rules.Enums;

namespace Backend;

static class LevelFunctions
{
    /// <summary>The account rises when the player collects the new level, not when the XP is reached.</summary>
    [ServerFunction]
    static Claims XP_LEVEL_UP(Player player, XpLevelUpCall _)
    {
        player.Charge(Currency.XP, player.Tuning.GetXpRequired(player.XpLevel));
        player.Statistics[StatisticsType.XpLevel] = player.XpLevel + 1;
        player.Pay(LevelUpRules.Rewards(player.Tuning, player.XpLevel));
        Sales.OnLevelReached(player);
        if (player.XpLevel == BeginnersQuestRules.EndsAt)
            QuestFunctions.EndBeginners(player);
        return player.Claims;
    }

    [ServerFunction, EarnedReward]
    static Claims RaiseVip(Player player, VipUpgradeCall _)
    {
        if (!VipRules.IsLevelUpReady(player.Tuning, player.VipLevel, player.Wallet[Currency.VIP]))
            throw new Refusal("The next VIP level is not reached yet.");
        player.Statistics[StatisticsType.VipLevel] = player.VipLevel + 1;
        player.Pay(VipRules.LevelUpRewards(player.Tuning, player.VipLevel));
        player.Today.Remove(GrantBook.VipGift); // a new level brings today's gift once more
        return player.Claims;
    }

    [ServerFunction, FreeGift]
    static Claims CollectVipDaily(Player player, VipDailyCall _)
    {
        if (player.VipLevel < 1)
            throw new Refusal("This gift is for VIP players.");
        if (!player.Today.TryAdd(GrantBook.VipGift, 1))
            throw new Refusal("Today's gift was collected already.");
        player.Pay(VipRules.DailyReward(player.Tuning, player.VipLevel, player.Counters[MivvoStats.VipDailyRoll]));
        return player.Claims;
    }
}
