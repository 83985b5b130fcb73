using static Rules.Enums;

namespace Backend;

/// <summary>What won battles pay and open. The client reports a win after its battle has been played back.</summary>
static class VictoryFunctions
{
    [ServerFunction]
    static Claims BeatCampaign(Player player, BeatCampaignCall _)
    {
        var level = player.Statistics[StatisticsType.Progress_Campaign];
        WonBattles.Take(player, BattleMode.Campaign, level);
        player.Pay(CampaignRules.GetRewards(player.Tuning, player.Content.Tables.Levels, level));
        player.Statistics[StatisticsType.Progress_Campaign] = level + 1;
        // The first win opens the first stall, each chapter's boss the next one.
        if (level == 0)
            Stalls.Add(player, 0, stars: 0);
        if (
            player.Content.Tables.Levels.IsBoss(level)
            && player.Content.Tables.Levels.GetChapterIndex(level) + 1 is var stall and < (int)WeaponType.None
        )
            Stalls.Add(player, stall, stars: 0);
        return player.Claims;
    }

    [ServerFunction]
    static Claims BeatSewer(Player player, BeatSewerCall request)
    {
        var progress = SewerRules.GetStatType(request.Value);
        var level = player.Statistics[progress];
        WonBattles.Take(player, BattleMode.Sewer, level, (int)request.Value);
        player.Pay(
            SewerRules.GetRewards(player.Tuning, request.Value, SewerRules.GetRow(player.Tuning, request.Value, level), player.XpLevel)
        );
        player.Statistics[progress] = level + 1;
        if (request.Value != ColorType.None)
            player.Records.Object(UserDataType.DailyGrants).Raise(SewerRules.GetDailyKey(request.Value), 1);
        return player.Claims;
    }

    [ServerFunction]
    static Claims BeatHardMode(Player player, BeatHardModeCall request)
    {
        var level = player.Statistics[StatisticsType.HardModeLevel];
        WonBattles.Take(player, BattleMode.HardMode, level, request.Slot);
        var beaten = HardMode.SlotsBeaten(player);
        player.Pay(HardModeRules.GetRewards(player.Tuning, isBoss: beaten.Count == HardMode.MiniBossesNeeded));
        beaten.Add(request.Slot);
        if (level > 0 && player.Counters[MivvoStats.HardModeUnlockDay] == 0)
            HardBoostFunctions.Welcome(player);
        return player.Claims;
    }
}
