/*
 * Turns a factor into whole gold or ooze by multiplying it with the unit for the player's present
 * level, read afresh at each call, and rounding down.
 */
namespace Game;

/// <summary>Amounts that grow with the player's account level.</summary>
public static class CoreUnits
{
    extension(Core)
    {
        public static float GoldUnit => PlayerUnits.GoldUnit(TuningDB.Table, Statistics.XpLevel);
        public static float OozeUnit => PlayerUnits.OozeUnit(TuningDB.Table, Statistics.XpLevel);

        public static int GetGoldTotal(float input) => Core.MivvoRoundDown(Core.GoldUnit * input);

        public static int GetOozeTotal(float input) => Core.MivvoRoundDown(Core.OozeUnit * input);
    }
}
