namespace Game.Summon;

/// <summary>Pays for summons. Those with scrolls and orbs are batched, several in one call.</summary>
public static class Summons
{
    /// <summary>So many summons may wait before a reveal sends them.</summary>
    const int SoftLimit = 3;

    static readonly Batch<int> serverAttempts_Scrolls = new(PlayFabManager.SummonScrolls);
    static readonly Batch<int> serverAttempts_Orbs = new(SendOrbs);
    static readonly Batch<int> factionChoices = new(static choices => PlayFabManager.SummonOrbs([], choices[^1])) { RidesAlong = true };

    /// <summary>Factions that the backend has not been told of yet.</summary>
    public static int? OrbFactionConfig => factionChoices.Items is [.., var last] ? last : null;

    /// <summary>The next summon with orbs takes the choice along.</summary>
    public static void ChooseOrbFactions(int selection)
    {
        factionChoices.Add(selection);
        Statistics.SetValueLocally(MivvoStats.OrbSelection, selection);
    }

    /// <param name="price">Of all of them together; 0 for the free one.</param>
    public static void BuyWithScrolls(int size, Currency currency, int price)
    {
        serverAttempts_Scrolls.Add(size);
        PlayFabManager.SaveScrolls([.. serverAttempts_Scrolls.Items]);
        if (price > 0)
            Inventory.ChargeCurrency(currency, price);
        Statistics.AddToStatisticsLocally(MivvoStats.Count_Recruit, size);
        Statistics.AddToStatisticsLocally(MivvoStats.Count_Summon, size);
    }

    /// <summary>Unlike scrolls, these need not be saved ahead: their reveal reports them in this very frame.</summary>
    public static void BuyWithOrbs(int size)
    {
        serverAttempts_Orbs.Add(size);
        Inventory.ChargeCurrency(Currency.Orbs, size);
        Statistics.AddToStatisticsLocally(MivvoStats.Count_Recruit, size);
    }

    /// <summary>Reports what waits.</summary>
    /// <param name="soft">Only when many summons wait.</param>
    public static void CheckForServerAttempts(bool soft)
    {
        var limit = soft ? SoftLimit : 0;
        if (serverAttempts_Scrolls.Items.Count > limit)
            serverAttempts_Scrolls.Flush();
        if (serverAttempts_Orbs.Items.Count > limit)
            serverAttempts_Orbs.Flush();
    }

    static void SendOrbs(List<int> attempts)
    {
        PlayFabManager.SummonOrbs(attempts, OrbFactionConfig);
        factionChoices.Clear();
    }

    /// <summary>The summons that wait, and a choice of factions that none has taken along.</summary>
    public static void SendAll()
    {
        CheckForServerAttempts(false);
        factionChoices.Flush();
    }

    /// <summary>Pays the full bars of one kind of summon.</summary>
    public static void ClaimBonus(int bar, int fullBars, Reward prize)
    {
        MivvoHelper.ClaimAnyReward(prize);
        Statistics.AddToStatisticsLocally(SummonRules.BonusCounters(bar).Claims, fullBars);
        PlayFabManager.ClaimRecuitBarRewards(bar);
    }

    public static void BuyWithShards(Currency shards, int count)
    {
        PlayFabManager.SummonShardsServerly(shards, count, -1);
        UserData.ConsumeShardsLocally(shards, count);
        Statistics.AddToStatisticsLocally(MivvoStats.Count_Recruit, count);
        if (shards != Currency.ShardsHeroPurple)
            return;
        Statistics.AddToStatisticsLocally(MivvoStats.Count_HeroSpawnPurple, count);
        Statistics.AddToStatisticsLocally(MivvoStats.Count_PurpleShards, count * Inventory.GetShardCost(shards));
    }

    /// <summary>The fighter and the next offer come with the backend's answer.</summary>
    public static void TakeFromHeroCard(int heroPick)
    {
        PlayFabManager.SummonHeroCard(heroPick);
        UserData.ConsumeShardsLocally(Currency.HeroCard, 1);
        Statistics.AddToStatisticsLocally(MivvoStats.Count_Recruit, 1);
        UserData.DeleteValueLocally(UserDataType.HeroCardData);
        BitwiseMivvo.SaveHeroCardRevealed(false, false);
    }
}
