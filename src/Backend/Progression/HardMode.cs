using static Rules.Enums;

namespace Backend;

/// <summary>Hard mode's lock and gifts.</summary>
static class HardMode
{
    /// <summary>Opens with the campaign's last stage, from a day on that the tuning sets.</summary>
    public static bool IsUnlocked(Player player) =>
        player.Day >= HardModeRules.OpeningDay(player.Tuning)
        && player.Content.Tables.Levels.GetChapterIndex(player.Statistics[StatisticsType.Progress_Campaign]) / LevelTable.STAGE_SIZE
            >= LevelTable.MAX_STAGES - 1;

    [ServerFunction, EarnedReward]
    static Claims CollectGifts(Player player, HardModeGiftsCall _)
    {
        var (mutagens, endsLevel) = player.Records.Get(HardModeRecord.Key).CollectGifts(player.Tuning);
        if (mutagens > 0)
            player.Grant(Currency.Mutagens, mutagens);
        if (endsLevel)
            player.Statistics[StatisticsType.HardModeLevel]++;
        return player.Claims;
    }
}
