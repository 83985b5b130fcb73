namespace Game.Ascension;

/// <summary>Carries out promotions. They take effect at once, and the backend does the same.</summary>
public static class Promotions
{
    /// <summary>
    /// Every batch goes into the call queue right away, so none depends on a screen that stays open. The caller has checked the
    /// recipes and the candles.
    /// </summary>
    /// <returns>What the levels of the fodder gave back. It is paid already.</returns>
    public static List<Reward> AscendHeroes(IReadOnlyList<Promotion> promotions)
    {
        UserData.Artifacts.CheckForArtifactsChange(); // it may name a fighter who is about to go
        foreach (var batch in promotions.Chunk(AscendHeroesCall.MostAtOnce))
            PlayFabManager.AscendHeroes(batch);

        List<HeroData> promoted = [.. promotions.Select(static promotion => promotion.Hero)],
            fodder = [.. promotions.SelectMany(static promotion => promotion.Fodder)];
        foreach (var hero in promoted)
            hero.RankUpLocally();
        Statistics.AddToStatisticsLocally(MivvoStats.Count_Fusions, promoted.Count);
        if (promoted.Count(static hero => hero.Progress.RankIndex >= (int)RankType.Elite) is var elites and > 0)
            Statistics.AddToStatisticsLocally(MivvoStats.Count_FusionsElite, elites);

        var refunds = fodder.SelectMany(static hero => hero.GetRefund()).ToList();
        foreach (var (currency, amount) in refunds)
            Inventory.AddToCurrency(currency, amount);
        Consume(fodder);
        return Summarize(refunds);
    }

    /// <summary>After the last ascension a copy raises the level cap by one. Its levels are not paid back.</summary>
    public static void RaiseLevelCap(HeroData hero, HeroData copy)
    {
        UserData.Artifacts.CheckForArtifactsChange();
        PlayFabManager.UpgradeHeroLevelMax(hero, copy);
        hero.Progress.MaxLevelBoost++;
        if (VipPerLevelCap > 0)
            Inventory.AddToCurrency(Currency.VIP, VipPerLevelCap);
        Consume([copy]);
    }

    public static int VipPerLevelCap => CloudStats.GetValue(CloudStats.StatType.VipPerPosAscendUpgrade);

    /// <summary>The temple's gift for the first visit.</summary>
    public static void CollectFirstCandles()
    {
        PlayFabManager.CollectFirstCandles();
        Statistics.SetValueLocally(MivvoStats.AscensionUnlockDay, UserData.LastLoginDay);
        Inventory.AddToCurrency(Currency.Candles, CloudStats.CandleFirstReward);
    }

    /// <summary>The fodder leaves the bag and every team, and lets go of what it carried.</summary>
    internal static void Consume(IReadOnlyCollection<HeroData> fodder)
    {
        var ids = fodder.Select(static hero => hero.InstanceID).ToHashSet();
        Inventory.RevokeHeroes([.. fodder]);
        foreach (var team in UserData.TeamData.AllTeams.Values)
        foreach (var (slot, hero) in team.Team.ToArray())
            if (hero is not null && ids.Contains(hero.InstanceID))
                team.Team.Remove(slot);
        foreach (var dragon in UserData.Artifacts.All)
        foreach (var (teamKey, owner) in dragon.Owners.ToArray())
            if (ids.Contains(owner))
                dragon.Owners.Remove(teamKey);
        TempleData.Clear();
    }

    /// <summary>One reward for each currency, with the millions of gold counted as gold.</summary>
    static List<Reward> Summarize(List<KeyValuePair<Currency, int>> refunds) =>
        [
            .. from refund in refunds
            let isMillions = refund.Key == Currency.GoldMillions
            group (long)refund.Value * (isMillions ? Inventory.ONE_MILLION : 1) by isMillions ? Currency.Gold : refund.Key into amounts
            select new Reward(amounts.Key, (int)Math.Min(amounts.Sum(), int.MaxValue)),
        ];

    /// <summary>Who can be promoted now. Copies of the same standing are asked only once: a bag may hold hundreds.</summary>
    public static HashSet<HeroData> FindReady() =>
        [
            .. Inventory
                .Heroes.GroupBy(static hero => (hero.Name, hero.RankScore))
                .Where(static copies => copies.First().IsReadyToPromote())
                .SelectMany(static copies => copies),
        ];

    /// <summary>True, with a toast, while a fighter of these promotions has no id from the backend yet.</summary>
    internal static bool MustWait(params IEnumerable<Promotion> promotions)
    {
        if (!promotions.Any(static promotion => promotion.WaitsForBackend))
            return false;
        BufferManager.Instance?.WaitForClearServer();
        Core.ShowFeedback(LanguageManager.Get("loading"));
        return true;
    }
}
