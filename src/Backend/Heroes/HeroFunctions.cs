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
            player.AskForRelaunch();
        if (raised > 0)
            QuestFunctions.Complete(player, QuestDailyType.LevelUpHero);
        player.Statistics[StatisticsType.HeroLevel] = player.Heroes.Max(owned => HeroScore.Of(owned.Name, owned.Level));
        SavedTeams.RenewPower(player);
        return player.Claims;
    }

    static bool TryPayLevel(Player player, int level)
    {
        if (HeroCosts.FindLacking(player.Tuning, level, player.Wallet.Total) is not null)
            return false;
        foreach (var (currency, amount) in HeroCosts.LevelUp(player.Tuning, level))
            player.Charge(currency, amount);
        return true;
    }

    /// <summary>Gives back what the levels cost. Rank, ascension and boost stay.</summary>
    [ServerFunction]
    static Claims Reset(Player player, ResetHeroCall request)
    {
        var hero = player.Heroes.Get(request.Id);
        player.Charge(Currency.Gems, HeroCosts.ResetPrice(player.Tuning, hero.Level));
        RefundLevels(player, hero);
        hero.Level = 1;
        SavedTeams.RenewPower(player);
        return player.Claims;
    }

    public static void RefundLevels(Player player, Hero hero) =>
        player.Pay(HeroCosts.GetRefund(player.Tuning, hero.Level).Select(refund => new Reward(refund.Key, refund.Value)));
}
