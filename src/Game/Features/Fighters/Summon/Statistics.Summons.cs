namespace Game;

// What has gathered in the three bonus bars of the summoning screen.
public static partial class Statistics
{
    /// <param name="bar">Scrolls, orbs, shards.</param>
    public static int GetBonusPoints(int bar)
    {
        var (points, claims) = SummonRules.BonusCounters(bar);
        return GetValue(points) - GetValue(claims) * SummonRules.BonusCost(TuningDB.Table, bar);
    }
}
