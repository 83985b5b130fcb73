using static Rules.Enums.TuningStats;

namespace Rules.Tests;

public sealed class StallRulesTests
{
    /// <summary>10 collections for a level, 10 % for a star, 5 XP for a pizza, 2 pizzas, 7 gold for a silver.</summary>
    static readonly TuningDB tuning = Sample.Tuning(
        (Stall_Stats, "10/10/0/5/2/7"),
        (Stall_GoldYield, "50/100/1234"),
        (Stall_Durations, "5/10/15"),
        (Sale_GamePass_XpGoldBonus, "50/100"),
        (Shop_Gold_Packages_GemPrices, "0/0/5/100")
    );

    [Theory]
    [InlineData(1, 1, false, 50, 10, 10)]
    [InlineData(5, 2, false, 140, 20, 21)] // 40 % more for four stars
    [InlineData(1, 2, true, 200, 30, 22)] // 22.5 goes to the even neighbour
    [InlineData(1, 3, false, 1200, 180, 20)] // 171 silver are rounded up
    [InlineData(1, 9, false, 1200, 180, 50)] // no level above the last one pays more
    public void A_run_pays(int stars, int level, bool hasPass, int gold, int silver, int xp)
    {
        StallBonus bonus = new(0, hasPass);
        Assert.Equal(
            (gold, silver, xp),
            (
                StallRules.GoldPayout(tuning, stars, level, bonus),
                StallRules.SilverPayout(tuning, stars, level, bonus),
                StallRules.XpReward(tuning, stars, level, bonus)
            )
        );
    }

    /// <summary>As many runs of the best stall as a full stock of pizzas pays for.</summary>
    [Theory]
    [InlineData(0, 60, 1000)]
    [InlineData(1, 60, 18000)]
    public void A_pack_of_gold_follows_the_best_stall(int stars, int pizzas, int gold) =>
        Assert.Equal(gold, StallRules.GoldPackage(tuning, [(stars, 3), (stars, 1)], pizzas, default, isPremium: false));
}
