using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>What a VIP level gives for good. Level 0 is no VIP; the rows count from level 1.</summary>
public static class VipRules
{
    // The perks' places in the two rows that describe them.
    private const int HeroSlots = 0,
        TicketPlace = 1,
        PizzaYield = 4,
        TeamSlots = 5;

    private static readonly (TuningStats Row, Currency Currency)[] dailyPrizes =
    [
        (VIP_DailyGems, Currency.Gems),
        (VIP_DailyGold, Currency.Gold),
        (VIP_DailyPokerChips, Currency.PokerChips),
        (VIP_DailyBlueShards, Currency.ShardsArtifactBlue),
        (VIP_DailyPurpleShards, Currency.ShardsHeroPurple),
        (VIP_DailyScrolls, Currency.SummonScrolls),
        (VIP_DailyOrbs, Currency.Orbs),
    ];

    public static bool IsMaxed(TuningDB tuning, int vipLevel) => vipLevel >= tuning.GetCount(VIP_PointUpgradeRequirements);

    /// <summary>The points are reached, not spent.</summary>
    public static bool IsLevelUpReady(TuningDB tuning, int vipLevel, int points) =>
        !IsMaxed(tuning, vipLevel) && points >= tuning.GetValue(VIP_PointUpgradeRequirements, vipLevel);

    /// <summary>Extra places in the hero bag, from the second level on at the earliest.</summary>
    public static int MaxHeroesAdded(TuningDB tuning, int vipLevel) => vipLevel < 2 ? 0 : Math.Max(0, Steps(tuning, HeroSlots, vipLevel));

    /// <summary>Pizzas by which the cap is higher.</summary>
    public static int TicketBonus(TuningDB tuning, int vipLevel) =>
        IsUnlocked(tuning, TicketPlace, vipLevel) ? Steps(tuning, TicketPlace, vipLevel) : 0;

    /// <summary>Pizzas by which each refill is larger.</summary>
    public static int GetExtraPizzaYield(TuningDB tuning, int vipLevel) =>
        IsUnlocked(tuning, PizzaYield, vipLevel)
            ? (vipLevel - 1 - UnlockOf(tuning, PizzaYield)) / Math.Max(tuning.GetValue(VIP_StatModifier, PizzaYield), 1) + 1
            : 0;

    /// <summary>Factor on the gold of every stall.</summary>
    public static float ShopBonus(TuningDB tuning, int vipLevel) =>
        vipLevel < 1 ? 1 : 1 + tuning.GetValue(VIP_GoldMultiplier, vipLevel - 1) / 100f;

    public static int TeamSlotsAdded(TuningDB tuning, int vipLevel) =>
        tuning.GetArray(VIP_StatModifierUnlocks).Skip(TeamSlots).Count(unlock => unlock <= vipLevel - 1);

    public static List<Reward> DailyRewards(TuningDB tuning, int vipLevel) =>
        vipLevel < 1
            ? []
            :
            [
                .. dailyPrizes
                    .Select(prize => new Reward(prize.Currency, tuning.GetValue(prize.Row, vipLevel - 1)))
                    .Where(reward => reward.Amount > 0),
            ];

    /// <summary>The daily reward that the day's roll has chosen.</summary>
    public static Reward DailyReward(TuningDB tuning, int vipLevel, int roll)
    {
        var rewards = DailyRewards(tuning, vipLevel);
        return rewards[Math.Clamp(roll, 0, rewards.Count - 1)];
    }

    /// <summary>The total of VIP points at which this level is left for the next.</summary>
    public static int PointsToLeave(TuningDB tuning, int vipLevel) => tuning.GetValue(VIP_PointUpgradeRequirements, vipLevel);

    public static int MaxLevel(TuningDB tuning) => tuning.GetCount(VIP_PointUpgradeRequirements);

    /// <summary>The one-time rewards for reaching a VIP level.</summary>
    public static List<Reward> LevelUpRewards(TuningDB tuning, int newLevel) =>
        [
            new(Currency.Gems, tuning.GetValue(VIP_OneTimeGems, newLevel)),
            new(Currency.Relics, tuning.GetValue(VIP_OneTimeRelics, newLevel)),
        ];

    private static int Steps(TuningDB tuning, int perk, int vipLevel) =>
        tuning.GetValue(VIP_StatModifier, perk) * (vipLevel - UnlockOf(tuning, perk));

    private static bool IsUnlocked(TuningDB tuning, int perk, int vipLevel) => vipLevel - 1 >= UnlockOf(tuning, perk);

    private static int UnlockOf(TuningDB tuning, int perk) => tuning.GetValue(VIP_StatModifierUnlocks, perk);
}
