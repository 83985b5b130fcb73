/*
 * Answers questions about the player's level and counters. Counters are found by two kinds of key,
 * StatisticsType and MivvoStats, and the overloads of GetValue keep them apart; the named
 * properties wrap single lookups.
 */
using static Rules.Enums;

namespace Game;

/// <summary>The player's statistics and counters.</summary>
[StandIn("Player statistics")]
public static class Statistics
{
    public static int XpLevel => 1;
    public static int CampaignLevel => GetValue(StatisticsType.Progress_Campaign);
    public static int SewerLevel_Main => GetValue(StatisticsType.Progress_Sewer);
    public static int HardModeLevel => GetValue(StatisticsType.HardModeLevel);
    /// <summary>
    /// Its key belongs to MivvoStats, unlike that of HardModeLevel, so it takes the other overload.
    /// </summary>
    public static int HardModeUnlockDay => GetValue(MivvoStats.HardModeUnlockDay);

    public static int GetValue(StatisticsType stat) => 0;
    public static int GetValue(MivvoStats stat) => 0;
    public static void SetValueLocally(MivvoStats stat, int value) { }
    public static void AddToStatisticsLocally(StatisticsType stat, int value) { }
}
