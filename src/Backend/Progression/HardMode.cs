using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>The player's way through one hard-mode level: six mini bosses, the big one, four gifts.</summary>
static class HardMode
{
    public const int MiniBossesNeeded = 6,
        BigBoss = 8,
        Gifts = 4;

    /// <summary>Opens with the campaign's last stage, from a day on that the tuning sets.</summary>
    public static bool IsUnlocked(Player player) =>
        player.Day >= HardModeRules.OpeningDay(player.Tuning)
        && player.Content.Tables.Levels.GetChapterIndex(player.Statistics[StatisticsType.Progress_Campaign]) / LevelTable.STAGE_SIZE
            >= LevelTable.MAX_STAGES - 1;

    public static JsonArray SlotsBeaten(Player player) => player.Records.Object(UserDataType.HardModeData).Array("SlotsBeat");

    /// <summary>Collects every gift that is ready. The fourth ends the level.</summary>
    [ServerFunction, EarnedReward]
    static Claims CollectGifts(Player player, HardModeGiftsCall _)
    {
        var record = player.Records.Object(UserDataType.HardModeData);
        var beaten = SlotsBeaten(player).Count;
        var ready = beaten > MiniBossesNeeded ? Gifts : beaten / 2;
        for (var gift = record.Int("CollectedGifts"); gift < ready; gift++)
            player.Grant(Currency.Mutagens, HardModeRules.GiftMutagens(player.Tuning, gift));
        record["CollectedGifts"] = ready;
        if (ready == Gifts)
        {
            record["SlotsBeat"] = new JsonArray();
            record["CollectedGifts"] = 0;
            player.Statistics[StatisticsType.HardModeLevel]++;
        }
        return player.Claims;
    }
}
