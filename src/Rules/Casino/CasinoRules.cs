/*
 * Maps a casino roll from 0 to 11 to its prize and its tier. The prizes and tiers arrays are both
 * indexed by the roll, so they must keep the same length and order. GetPrize uses the first,
 * GetTier and RollsOfTier the second, and a roll outside the range throws in GetTier and GetPrize.
 */
using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>The capsules of the casino.</summary>
public static class CasinoRules
{
    // Indexed by the roll.
    private static readonly (TuningStats Row, Currency Currency)[] prizes =
    [
        (Casino_Prize_Gold, Currency.Gold),
        (Casino_Prize_Ooze, Currency.Ooze),
        (Casino_Prize_Tickets, Currency.Tickets),
        (Casino_Prize_MaterialShardsBlue, Currency.ShardsMaterialBlue),
        (Casino_Prize_ShardsBlue, Currency.ShardsHeroBlue),
        (Casino_Prize_ShardsPurple, Currency.ShardsHeroPurple),
        (Casino_Prize_ShardsPurpleBig, Currency.ShardsHeroPurple),
        (Casino_Prize_Scrolls, Currency.SummonScrolls),
        (Casino_Prize_Gems, Currency.Gems),
        (Casino_Prize_Orbs, Currency.Orbs),
        (Casino_Prize_CrazyGems, Currency.Gems),
        (Casino_Prize_HeroCard, Currency.HeroCard),
    ];

    /// <summary>
    /// Two rolls of one currency may differ in tier: purple shards are 2 at roll 5 and 3 at roll 6.
    /// </summary>
    private static readonly int[] tiers = [0, 1, 0, 0, 1, 2, 3, 2, 1, 2, 3, 3];

    /// <summary>From 0 (common) to 3 (legendary).</summary>
    public static int GetTier(int roll) => tiers[roll];

    /// <summary>
    /// Tier 3 gives rolls 6, 10 and 11; a tier that no roll has gives an empty array.
    /// </summary>
    public static int[] RollsOfTier(int tier) => [.. Enumerable.Range(0, tiers.Length).Where(roll => tiers[roll] == tier)];

    /// <summary>Gold and ooze grow with the account level.</summary>
    public static Reward GetPrize(TuningDB tuning, int roll, int xpLevel)
    {
        var (row, currency) = prizes[roll];
        // The amount comes from the roll's own row, since the currency alone would not tell roll 8
        // from roll 10, both Gems.
        return new(currency, Core.GetTotal(tuning, xpLevel, currency, tuning.GetValue(row, 0)));
    }
}
