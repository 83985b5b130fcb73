using static Rules.Enums;

namespace Rules;

/// <summary>Amounts that grow with the account level.</summary>
public static class PlayerUnits
{
    public static float GoldUnit(TuningTable tuning, int xpLevel) => Unit(tuning, TuningStats.Tuning_Gold_Unit, xpLevel);

    public static float OozeUnit(TuningTable tuning, int xpLevel) => Unit(tuning, TuningStats.Tuning_Ooze_Unit, xpLevel);

    public static int GoldTotal(TuningTable tuning, int xpLevel, float units) => Core.MivvoRoundDown(GoldUnit(tuning, xpLevel) * units);

    public static int OozeTotal(TuningTable tuning, int xpLevel, float units) => Core.MivvoRoundDown(OozeUnit(tuning, xpLevel) * units);

    /// <summary>Gold and ooze are measured in units that grow with the level, everything else in pieces.</summary>
    public static int Total(TuningTable tuning, int xpLevel, Currency currency, int amount) =>
        currency switch
        {
            Currency.Gold => GoldTotal(tuning, xpLevel, amount),
            Currency.Ooze => OozeTotal(tuning, xpLevel, amount),
            _ => amount,
        };

    /// <summary>The ooze of a shop's pack, which also measures many rewards.</summary>
    public static int OozePackage(TuningTable tuning, int xpLevel, int index) =>
        Core.MivvoRoundDown(OozeTotal(tuning, xpLevel, tuning.GetValue(TuningStats.Shop_Ooze_Packages_Amount, index, true)));

    private static float Unit(TuningTable tuning, TuningStats row, int xpLevel) =>
        MathF.Pow(tuning.GetValue(row, 0, true) / 1000f, Math.Min(tuning.GetValue(row, 1, true), xpLevel));
}
