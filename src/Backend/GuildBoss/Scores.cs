using static Rules.Enums;

namespace Backend;

sealed class Scores(Player player) : IScores
{
    public long this[Enum key]
    {
        get =>
            StatisticsRules.LowPartOf(key) is var low and not MivvoStats.None
                ? (long)StatisticsRules.RounderOf(key) * Plain(key) + Plain(low)
                : Plain(key);
        set
        {
            if (StatisticsRules.LowPartOf(key) is var low and not MivvoStats.None)
            {
                (value, var rest) = Math.DivRem(value, StatisticsRules.RounderOf(key));
                player.Counters[low] = (int)rest;
            }
            if (key is StatisticsType statistic)
                player.Statistics[statistic] = (int)value;
            else
                player.Counters[(MivvoStats)key] = (int)value;
        }
    }

    int Plain(Enum key) => key is StatisticsType statistic ? player.Statistics[statistic] : player.Counters[(MivvoStats)key];
}
