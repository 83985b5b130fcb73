namespace Game.Heroes;

/// <summary>Buys and resets a fighter's levels. They are paid and gained at once; the calls are batched.</summary>
public static class HeroTraining
{
    static readonly Batch<HeroData> levels = Batch.Counting<HeroData>(
        static (hero, count) =>
        {
            PlayFabManager.LevelUpHero(hero, count);
            Statistics.Quests.CheckForDaily(QuestDailyType.LevelUpHero);
        }
    );

    /// <summary>Sends the levels that wait.</summary>
    public static void CheckForServerLevelUp() => levels.Flush();

    /// <summary>Buys the next level.</summary>
    /// <returns>What the player lacks for it; nothing when it was bought.</returns>
    public static Currency? TryLevelUp(HeroData hero)
    {
        if (hero.LackingForLevelUp is { } lacking)
            return lacking;
        foreach (var (currency, amount) in hero.LevelUpCosts)
            if (amount > 0)
                Inventory.ChargeCurrency(currency, amount);
        Gain(hero, 1);
        return null;
    }

    /// <summary>What all levels of a fighter at level 1 cost.</summary>
    public static Dictionary<Currency, int> GetCostToCap(HeroData hero) => hero.GetRefund(hero.LevelCap);

    /// <summary>Takes a fighter from level 1 to its cap. The caller has made sure that nothing is lacking.</summary>
    public static void LevelUpToCap(HeroData hero)
    {
        foreach (var (currency, amount) in GetCostToCap(hero))
            Inventory.ChargeCurrency(currency, amount);
        Gain(hero, hero.LevelCap - hero.Progress.Level);
    }

    static void Gain(HeroData hero, int count)
    {
        for (var i = 0; i < count; i++)
            hero.LevelUpLocally();
        levels.Add(hero, count);
        hero.CheckForCheckSave();
        var best = Inventory.HeroLevelLeaderboardScore;
        if (best != Statistics.GetValue(StatisticsType.HeroLevel))
            Statistics.SetValueLocally(StatisticsType.HeroLevel, best);
        if (hero.IsLevelMaxedOut)
            levels.Flush();
    }

    public static int GetResetPrice(HeroData hero) => HeroCosts.ResetPrice(TuningDB.Table, hero.Progress.Level);

    /// <summary>Back to level 1, for gems. What the levels cost is paid back.</summary>
    public static void Reset(HeroData hero)
    {
        Inventory.ChargeCurrency(Currency.Gems, GetResetPrice(hero));
        foreach (var (currency, amount) in hero.GetRefund())
            Inventory.AddToCurrency(currency, amount);
        PlayFabManager.ResetHero(hero);
        hero.Progress.Level = 1;
    }
}
