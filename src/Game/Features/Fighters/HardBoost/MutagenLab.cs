namespace Game.HardBoost;

/// <summary>All that the player does with mutagens: each action is paid and granted at once, and reported.</summary>
public static class MutagenLab
{
    /// <summary>Rolls of the running milestone cycle.</summary>
    public static int CycleRolls =>
        Statistics.GetValue(MivvoStats.HardBoostSpins) - Statistics.GetValue(MivvoStats.HardBoostTopCollectionsStart);
    public static int Collections => Statistics.GetValue(MivvoStats.HardBoostTopCollections);

    /// <summary>0 until a roll starts the cycle.</summary>
    public static int CycleLastDay => Statistics.GetValue(MivvoStats.HardBoostTopCollectionsLastDay);
    public static bool IsMilestoneReady =>
        Collections < HardBoostRules.Milestones && CycleRolls >= HardBoostRules.GetMilestoneRequirement(TuningDB.Table, Collections);

    public static Reward PriceOf(bool isSuper, int rolls) =>
        isSuper ? new(Currency.SuperMutagens, rolls) : new(Currency.Mutagens, rolls * CloudStats.MutagensCost);

    /// <summary>All rolls land before any is shown, so leaving the reveal changes nothing. The caller has checked the wallet.</summary>
    /// <returns>Null while the next rolls have not arrived; nothing is paid then.</returns>
    public static List<HardBoostRoll>? Roll(HeroData hero, int count, bool isSuper)
    {
        if (!MivvoRolls.IsReady(HardBoostRules.GetRollType(isSuper), count))
            return null;
        var price = PriceOf(isSuper, count);
        Inventory.ChargeCurrency((Currency)price.Kind!, price.Amount);
        var rolls = UserData.HardBoosts.GetRolls(hero.InstanceID!, count, isSuper);
        foreach (var roll in rolls)
            if (HardBoostRules.GetStatTierIndex(roll.Tier) is { } grade)
                Statistics.AddToStatisticsLocally(grade, 1);
        Statistics.AddToStatisticsLocally(MivvoStats.HardBoostSpins, count);
        if (CycleLastDay == 0)
            StartClock();
        PlayFabManager.RollHardBoosts(hero.InstanceID!, count, isSuper);
        return rolls;
    }

    /// <summary>The first visit's gift, unless a win in hard mode has brought it already.</summary>
    public static bool ClaimIntro()
    {
        if (Statistics.HardModeUnlockDay != 0)
            return false;
        Statistics.SetValueLocally(MivvoStats.HardModeUnlockDay, UserData.LastLoginDay);
        Inventory.AddToCurrency(Currency.Mutagens, HardModeRules.WelcomeMutagens(TuningDB.Table));
        PlayFabManager.CollectHardBoostIntro();
        return true;
    }

    /// <summary>Claims all that are reached, up to the end of the cycle.</summary>
    public static bool ClaimMilestones()
    {
        if (!IsMilestoneReady)
            return false;
        while (IsMilestoneReady)
        {
            MivvoHelper.ClaimAnyReward(HardBoostRules.GetMilestoneReward(TuningDB.Table, Collections));
            Statistics.AddToStatisticsLocally(MivvoStats.HardBoostTopCollections, 1);
        }
        if (Collections == HardBoostRules.Milestones)
            ResetMutagensMilestones();
        PlayFabManager.CollectHardBoostMilestones();
        return true;
    }

    /// <summary>Rolls beyond the last milestone count for the next cycle.</summary>
    static void ResetMutagensMilestones()
    {
        StartClock();
        Statistics.AddToStatisticsLocally(
            MivvoStats.HardBoostTopCollectionsStart,
            HardBoostRules.GetMilestoneRequirement(TuningDB.Table, HardBoostRules.Milestones - 1)
        );
        Statistics.SetValueLocally(MivvoStats.HardBoostTopCollections, 0);
    }

    static void StartClock() =>
        Statistics.SetValueLocally(
            MivvoStats.HardBoostTopCollectionsLastDay,
            UserData.LastLoginDay + HardModeRules.MilestoneCycleDays(TuningDB.Table)
        );
}
