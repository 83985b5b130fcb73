namespace Game.Summon;

/// <summary>Pays for summons and grants their fighters. Those with scrolls and orbs are batched, several in one call.</summary>
public static class Summons
{
    /// <summary>The number of summons that may wait before a reveal sends them.</summary>
    const int SoftLimit = 3;

    static readonly Batch<int> serverAttempts_Scrolls = new(PlayFabManager.SummonScrolls) { Delay = null }; // saved ahead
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

    // ---------- fighters ----------

    /// <summary>Fighters that the player had never had before the last summon.</summary>
    static readonly HashSet<int> newHeroes = [];

    [Reset]
    static void Clear() => newHeroes.Clear();

    /// <summary>True for the first one of its kind that the show asks about: the second copy is no news.</summary>
    internal static bool TakeNews(HeroData hero) => newHeroes.Remove(hero.HeroIndex);

    /// <summary>Remembers who would be new, before the summoned fighters join the others.</summary>
    internal static void NoteNew()
    {
        newHeroes.Clear();
        newHeroes.UnionWith(HeroDB.GetAllHeroDataRaw().Select(static hero => hero._index).Except(Known));
    }

    public static bool IsNew(int hero) => !Known.Contains(hero);

    /// <summary>Avatars remember the fighters that promotions have used up. The first one is everybody's.</summary>
    static IEnumerable<int> Known =>
        Inventory.Heroes.Select(static hero => hero.HeroIndex).Concat(UserData.Read(AccountRecords.Avatars).Skip(1));

    /// <summary>Takes the next fighters from the rolls of scrolls or orbs and gives them to the player.</summary>
    /// <param name="isDelayedOrb">They come from new rolls, after the backend has given them: it delivers them itself.</param>
    public static List<HeroData> TakeFighters(int attempts, bool isOrb, bool isDelayedOrb)
    {
        var rolls = MivvoRolls.GetRolls(isOrb ? MivvoRolls.RecruitOrbs : MivvoRolls.RecruitScrolls, attempts) ?? [];
        if (!isOrb)
            UserData.ScrollRecords.CheckForRecordAddOn(rolls);
        List<HeroData> heroes = [.. rolls.Select(static roll => new HeroData(roll, 1))];
        if (heroes.Count > 0 && !isDelayedOrb) // those are counted in the record that the answer brings
            UserData.RecruitMissions.AddToFactionHistory(heroes);
        if (isOrb)
            foreach (var hero in heroes)
                hero.Progress.RankIndex = SummonRules.OrbRank(hero.Progress.RankIndex);
        if (!isDelayedOrb)
            return Grant(heroes);
        Statistics.Quests.CheckForSummonQuests(rolls);
        return heroes;
    }

    public static List<HeroData> TakePurpleShardFighters(MivvoRolls type, int attempts) =>
        Grant([.. (MivvoRolls.GetRolls(type, attempts) ?? []).Select(static roll => new HeroData(roll, 1, SummonRules.PurpleRank, 0))]);

    public static List<HeroData> TakeBlueShardFighters(int attempts) =>
        Grant([.. (MivvoRolls.GetRolls(MivvoRolls.RecruitShardsBlue, attempts) ?? []).Select(static roll => new HeroData(roll, 1))]);

    static List<HeroData> Grant(List<HeroData> heroes)
    {
        NoteNew();
        Inventory.AddHeroToInventory(heroes, true);
        return heroes;
    }
}
