namespace Game;

/// <summary>Amounts that grow with the player's account level.</summary>
public static class CoreUnits
{
    extension(Core)
    {
        public static float OozeUnit => PlayerUnits.OozeUnit(TuningDB.Table, Statistics.XpLevel);
    }
}
