using static Rules.Enums;

namespace Rules;

// Amounts that grow with the account level.
public static partial class Core
{
    public static float GoldUnit(TuningDB tuning, int xpLevel) => Unit(tuning, TuningStats.Tuning_Gold_Unit, xpLevel);

    public static float OozeUnit(TuningDB tuning, int xpLevel) => Unit(tuning, TuningStats.Tuning_Ooze_Unit, xpLevel);

    public static int GetGoldTotal(TuningDB tuning, int xpLevel, float units) => MivvoRoundDown(GoldUnit(tuning, xpLevel) * units);

    public static int GetOozeTotal(TuningDB tuning, int xpLevel, float units) => MivvoRoundDown(OozeUnit(tuning, xpLevel) * units);

    /// <summary>Gold and ooze are measured in units that grow with the level, everything else in pieces.</summary>
    public static int GetTotal(TuningDB tuning, int xpLevel, Currency currency, int amount) =>
        currency switch
        {
            Currency.Gold => GetGoldTotal(tuning, xpLevel, amount),
            Currency.Ooze => GetOozeTotal(tuning, xpLevel, amount),
            _ => amount,
        };

    /// <summary>The ooze of a shop's pack, which also measures many rewards.</summary>
    public static int GetOozePackage(TuningDB tuning, int xpLevel, int index) =>
        MivvoRoundDown(GetOozeTotal(tuning, xpLevel, tuning.GetValue(TuningStats.Shop_Ooze_Packages_Amount, index)));

    static float Unit(TuningDB tuning, TuningStats row, int xpLevel)
    {
        var growth = tuning.Read<UnitGrowth>(row);
        return MathF.Pow(growth.Thousandths / 1000f, Math.Min(growth.LastLevel, xpLevel));
    }

    /// <param name="Thousandths">Each level's unit is so much of the last.</param>
    /// <param name="LastLevel">From here on it stays.</param>
    /// <param name="PremiumFactor">The gold pack for money is at most this many times the one for gems.</param>
    [TuningRow(TuningStats.Tuning_Gold_Unit, TuningStats.Tuning_Ooze_Unit)]
    internal sealed record UnitGrowth(int Thousandths, int LastLevel, int PremiumFactor = 0);
}
