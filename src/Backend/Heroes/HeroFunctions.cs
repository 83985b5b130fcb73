using static Rules.Enums;

namespace Backend;

static class HeroFunctions
{
    /// <summary>Raises a hero as far as its rank and the wallet allow. A client that expected more starts anew.</summary>
    [ServerFunction]
    static Claims HERO_LEVELUP(Player player, LevelUpHeroCall request)
    {
        var hero = player.Heroes.Get(request.Id);
        var raised = 0;
        while (
            raised < request.Attempts
            && hero.Level < HeroLevels.GetLevelCap(player.Tuning, hero.Standing)
            && TryPayLevel(player, hero.Level)
        )
        {
            hero.Level++;
            raised++;
        }
        if (raised < request.Attempts)
            player.Claims["REFRESH_ME"] = true;
        if (raised > 0)
            QuestFunctions.Complete(player, QuestDailyType.LevelUpHero);
        player.Statistics[StatisticsType.HeroLevel] = player.Heroes.Max(owned => owned.Level * 1000 + (int)owned.Name);
        return player.Claims;
    }

    static bool TryPayLevel(Player player, int level)
    {
        var gold = HeroCosts.GetLevelUpGoldCost(player.Tuning, level);
        var ooze = HeroCosts.GetLevelUpOozeCost(player.Tuning, level);
        var silver = HeroCosts.GetLevelUpCostSilver(player.Tuning, level);
        if (player.Wallet.Total(Currency.Gold) < gold || player.Wallet[Currency.Ooze] < ooze || player.Wallet[Currency.Silver] < silver)
            return false;
        player.Charge(Currency.Gold, gold);
        player.Charge(Currency.Ooze, ooze);
        player.Charge(Currency.Silver, silver);
        return true;
    }

    /// <summary>Gives back what the levels cost. Rank, ascension and boost stay.</summary>
    [ServerFunction]
    static Claims Reset(Player player, ResetHeroCall request)
    {
        var hero = player.Heroes.Get(request.Id);
        player.Charge(Currency.Gems, player.Tuning.GetValue(TuningStats.Hero_GemCostForRefunding, hero.Level / 20, true));
        RefundLevels(player, hero);
        hero.Level = 1;
        return player.Claims;
    }

    public static void RefundLevels(Player player, Hero hero) =>
        player.Pay(HeroCosts.GetRefund(player.Tuning, hero.Level).Select(refund => new Reward(refund.Key, refund.Value)));
}
