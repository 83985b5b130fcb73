/*
 * Computes the reward for one chosen prize of the box, as the tuned units for that prize times the
 * size of a pack where the currency has one.
 */
using static Rules.Enums;

namespace Rules;

/// <summary>A box that pays two of eight currencies, at the player's choice.</summary>
public static class CurrencyBoxRules
{
    /// <summary>
    /// The position here also selects the value in CurrencyBox_PrizeAmounts, so reordering this
    /// list without that row would pay wrong amounts.
    /// </summary>
    public static readonly Currency[] Prizes =
    [
        Currency.Gold,
        Currency.Ooze,
        Currency.Silver,
        Currency.Mutagens,
        Currency.SummonScrolls,
        Currency.ShardsArtifactPurple,
        Currency.Relics,
        Currency.Candles,
    ];

    /// <summary>Nothing for a prize that is not in the box.</summary>
    public static Reward? Reward(TuningDB tuning, int prize, int goldPackage, int xpLevel)
    {
        if (prize < 0 || prize >= Prizes.Length)
            return null;
        var units = tuning.GetValue(TuningStats.CurrencyBox_PrizeAmounts, prize);
        // The switch binds tighter than the multiplication: 3 units of Gold with a goldPackage of
        // 500 pay 1500, while 3 units of Relics pay 3.
        return new(
            Prizes[prize],
            units
                * Prizes[prize] switch
                {
                    Currency.Gold => goldPackage,
                    Currency.Ooze => Core.GetOozePackage(tuning, xpLevel, 0),
                    Currency.Silver => tuning.Read<CurrencyPackRules.Pack>(TuningStats.Shop_Silver_Packages_Amount).Amount,
                    Currency.Mutagens => tuning.Read<CurrencyPackRules.Pack>(TuningStats.Shop_Mutagens_Packages_Amount).Amount,
                    Currency.Candles => tuning.Read<CurrencyPackRules.Pack>(TuningStats.Shop_Candles_Packages_Amount).Amount,
                    _ => 1,
                }
        );
    }
}
