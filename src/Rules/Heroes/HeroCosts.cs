using static Rules.Enums;

namespace Rules;

/// <summary>What it costs to raise a hero from one level to the next. It depends on the level alone.</summary>
public static class HeroCosts
{
    /// <summary>A level's costs up to the last ascended level, and from there on.</summary>
    [TuningRow(TuningStats.Hero_LevelUpCostsPost280)]
    sealed record LateCosts(int AscendedGold, int AscendedOoze, int AscendedSilver, int LateGold, int LateOoze, int LateSilver);

    const int Million = 1_000_000;

    /// <summary>Free on the last level before a new cap of a Grand Master, where ooze is due instead.</summary>
    public static int GetLevelUpGoldCost(TuningDB tuning, int level)
    {
        if (IsGrandMasterPlusLevel(tuning, level))
            return 0;
        if (level >= tuning.AscendedLastLevel)
            return Late(tuning).LateGold;
        if (level >= tuning.GrandMasterLastLevel)
            return (level + 1) % 5 == 0 ? 0 : Late(tuning).AscendedGold;
        return tuning.GetValue(TuningStats.Hero_LevelUpCosts, level / 5);
    }

    /// <summary>Nothing below the first Grand Master level.</summary>
    public static int GetLevelUpCostSilver(TuningDB tuning, int level)
    {
        if (level < tuning.GrandMasterFirstLevel)
            return 0;
        if (level < tuning.GrandMasterLastLevel)
            return tuning.GetValue(TuningStats.Hero_LevelUpCostsSilver, (level - tuning.GrandMasterFirstLevel) / 10);
        return level < tuning.AscendedLastLevel ? Late(tuning).AscendedSilver : Late(tuning).LateSilver;
    }

    /// <summary>Due where the next level is an upgrade, and on every level after the last ascended one.</summary>
    public static int GetLevelUpOozeCost(TuningDB tuning, int level)
    {
        if (level >= tuning.AscendedLastLevel)
            return Late(tuning).LateOoze;
        if (!HeroLevels.GetIsNextLevelTierUp(level))
            return 0;
        return level < tuning.GrandMasterLastLevel
            ? tuning.GetValue(TuningStats.Hero_TierUpCosts_Ooze, HeroLevels.GetTotalUpgrades(level))
            : Late(tuning).AscendedOoze;
    }

    /// <summary>Everything that was spent to reach a level from level 1. Whole millions of gold are a currency of their own.</summary>
    public static Dictionary<Currency, int> GetRefund(TuningDB tuning, int level)
    {
        int gold = 0,
            millions = 0,
            ooze = 0,
            silver = 0;
        for (var passed = 1; passed < level; passed++)
        {
            gold += GetLevelUpGoldCost(tuning, passed);
            ooze += GetLevelUpOozeCost(tuning, passed);
            silver += GetLevelUpCostSilver(tuning, passed);
            if (gold > Million)
            {
                millions += gold / Million;
                gold %= Million;
            }
        }
        var refund = new Dictionary<Currency, int>();
        foreach (
            var (currency, amount) in new[]
            {
                (Currency.Gold, gold),
                (Currency.Ooze, ooze),
                (Currency.Silver, silver),
                (Currency.GoldMillions, millions),
            }
        )
            if (amount > 0)
                refund[currency] = amount;
        return refund;
    }

    static bool IsGrandMasterPlusLevel(TuningDB tuning, int level) =>
        level + 1 > tuning.GrandMasterFirstLevel && tuning.GetArray(TuningStats.Hero_LevelCapsByRank).Contains(level + 1);

    static LateCosts Late(TuningDB tuning) => tuning.Read<LateCosts>();

    /// <summary>All that the next level costs, in the order in which the player is told what is lacking.</summary>
    public static (Currency Currency, int Amount)[] LevelUp(TuningDB tuning, int level) =>
        [
            (Currency.Gold, GetLevelUpGoldCost(tuning, level)),
            (Currency.Ooze, GetLevelUpOozeCost(tuning, level)),
            (Currency.Silver, GetLevelUpCostSilver(tuning, level)),
        ];

    /// <summary>The first currency of which there is too little for the next level.</summary>
    public static Currency? FindLacking(TuningDB tuning, int level, Func<Currency, long> balance)
    {
        foreach (var (currency, amount) in LevelUp(tuning, level))
            if (balance(currency) < amount)
                return currency;
        return null;
    }

    /// <summary>Gems for going back to level 1.</summary>
    public static int ResetPrice(TuningDB tuning, int level) => tuning.GetValue(TuningStats.Hero_GemCostForRefunding, level / 20);
}
