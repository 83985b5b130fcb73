/*
 * Reads and writes a score by its enum key as one long, whether it is stored in a single int or
 * split into a high part and a low counter.
 */
namespace Game;

public static partial class Statistics
{
    /// <summary>For rules that count the same on both sides.</summary>
    public static IScores Scores => new OwnScores();

    sealed class OwnScores : IScores
    {
        public long this[Enum key]
        {
            get => GetRounderAddStat64(key) == Enums.MivvoStats.None ? GetPlainValue(key) : GetValueLong64(key);
            set
            {
                // Without a low part, the value has to fit an int.
                if (GetRounderAddStat64(key) != Enums.MivvoStats.None)
                    SetValueLong64(key, value);
                else if (key is StatisticsType statistic)
                    SetValueLocally(statistic, (int)value);
                else
                    SetValueLocally((MivvoStats)key, (int)value);
            }
        }
    }
}
