namespace Game.Charms;

/// <param name="Tier">The rarity, from 0 (common) to <see cref="CharmRules.PendantTier"/>.</param>
public sealed record SpinPrize(Reward Reward, int Tier)
{
    public bool IsPendant => Tier == CharmRules.PendantTier;
}

/// <summary>All that the player does with charms: each action is paid and granted at once, and reported.</summary>
public static class Cauldron
{
    static readonly Batch<HeroData> levelUps = Batch.Counting<HeroData>(PlayFabManager.LevelUpHeroCharm);
    static readonly Batch<int> claims = new(PlayFabManager.CollectCharmsAchievements);

    /// <summary>A changed selection travels with the next spin, or alone when the player leaves.</summary>
    static readonly Batch<bool> selection = new(static _ => PlayFabManager.SpinCharmTickets(0)) { RidesAlong = true };

    static UserData.CharmsData Charms => UserData.MyCharmsData;

    public static void CheckForServerAttempts()
    {
        levelUps.Flush();
        claims.Flush();
        selection.Flush();
    }

    /// <summary>The caller has checked that the pendants are there.</summary>
    public static void LevelUp(HeroData hero)
    {
        levelUps.Add(hero);
        Charms.LevelUpCharm(hero);
        Charms.ResetNotifiableHeroes();
        if (!Charms.IsCharmReadyToUpgrade(hero))
            levelUps.Flush();
    }

    public static void SelectPrizes(int[] prizes)
    {
        Charms.SetCurrencySlotSelections(prizes);
        selection.Add(true);
    }

    public static void SelectHero(int heroIndex, int slot)
    {
        Charms.SetSpinHeroPick(heroIndex, slot);
        selection.Add(true);
    }

    /// <summary>The caller has checked the wallet and the selection.</summary>
    /// <returns>Null while the next rolls have not arrived; nothing is paid then.</returns>
    public static List<SpinPrize>? Spin()
    {
        if (!MivvoRolls.IsReady(MivvoRolls.CharmSpins, CharmRules.PrizesPerSpin))
            return null;
        Charms.CheckForNotifiableHeroes();
        // Sent at once, and before a won pendant clears its pick: the call names the selection that the prizes come from.
        selection.Clear();
        PlayFabManager.SpinCharmTickets(1);
        Inventory.ChargeCurrency(Currency.CharmSpins, 1);
        Charms.OnSpin();
        var prizes = MivvoRolls.GetRolls(MivvoRolls.CharmSpins, CharmRules.PrizesPerSpin)!.ConvertAll(Grant);
        if (Inventory.CharmSpins == 0)
            UserData.CharmsData.CheckCharmSpinNoti(true);
        Charms.CheckForNotifiableHeroes();
        return prizes;
    }

    static SpinPrize Grant(int roll)
    {
        var result = Charms.GetSpinResultIndex(roll);
        var prize =
            result < CharmRules.Prizes
                ? new SpinPrize(UserData.CharmsData.GetSpinPrize(result), CharmRules.GetPrizeTier(result))
                : new SpinPrize(new(UserDataType.PendantsData, 1, result), CharmRules.PendantTier);
        MivvoHelper.ClaimAnyReward(prize.Reward);
        Charms.CheckForHeroPendantCollection(result);
        return prize;
    }

    public static bool UpgradeClassPerk(int key)
    {
        if (!Charms.IsClassPerkReady(key))
            return false;
        PlayFabManager.LevelUpClassCharmPerk(key);
        Charms.AddToClassPerkLevel(key);
        return true;
    }

    public static bool ClaimAchievement(int achievement)
    {
        if (!Charms.IsAchievementReady(achievement))
            return false;
        claims.Add(achievement);
        MivvoHelper.ClaimAnyReward(Charms.GetAchievementsRewards(achievement));
        Charms.ClaimAchievement(achievement);
        if (!UserData.CharmsData.IsAchievementNotiOn)
            claims.Flush();
        return true;
    }

    public static bool ClaimTopMilestones()
    {
        var (points, shards, count) = Charms.TopMilestoneStats;
        if (count == 0)
            return false;
        PlayFabManager.CollectCharmsTopMilestone(count);
        Inventory.AddToCurrency(Currency.CharmShards, shards);
        Charms.OnMilestoneCollected(count, points);
        return true;
    }

    public static bool ClaimWelcome()
    {
        if (!UserData.CharmsData.IsWelcomeReady)
            return false;
        MivvoHelper.ClaimRewards(CharmRules.GetWelcomeGift(TuningDB.Table));
        PlayFabManager.CollectWelcomeCharms();
        UserData.CollectionData.AddCollectionLocally(CollectionType.WelcomeCharms, MivvoHelper.CurrentDayIndex);
        return true;
    }
}
