using static Rules.Enums;

namespace Rules;

/// <summary>The bosses that a guild fights.</summary>
public static class GuildBossRules
{
    public static int BossBaseLevel(TuningTable tuning) => tuning.GetValue(TuningStats.Guild_Bosses_BaseLevel, 1, true);
}
