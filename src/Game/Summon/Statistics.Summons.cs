namespace Game;

// What has gathered in the three bonus bars of the summoning screen.
public static partial class Statistics
{
    public static int SummonPoints => GetBonusPoints(0);
    public static int OrbPoints => GetBonusPoints(1);
    public static int ShardsPoints => GetBonusPoints(2);

    /// <param name="bar">Scrolls, orbs, shards.</param>
    public static int GetBonusPoints(int bar)
    {
        var (points, claims) = SummonRules.BonusCounters(bar);
        return GetValue(points) - GetValue(claims) * SummonRules.BonusCost(TuningDB.Table, bar);
    }
}
