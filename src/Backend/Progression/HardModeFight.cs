using static Rules.Enums;

namespace Backend;

/// <summary>Pays a won fight of hard mode when the client reports it.</summary>
[StandIn("Hard mode fights in the backend: derive from Fight and remember wins")]
static class HardModeFight
{
    [ServerFunction, EarnedReward]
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
