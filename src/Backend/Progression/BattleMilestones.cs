using static Rules.Enums;

namespace Backend;

static class BattleMilestones
{
    [ServerFunction, EarnedReward]
    static Claims CollectCampaign(Player player, CampaignMilestoneCall request) =>
        Collect(player, BattleMode.Campaign, request.Index, StatisticsType.Progress_Campaign);

    [ServerFunction, EarnedReward]
    static Claims CollectHardMode(Player player, HardModeMilestoneCall request) =>
        Collect(player, BattleMode.HardMode, request.Index, StatisticsType.HardModeLevel);

    [ServerFunction, EarnedReward]
    static Claims CollectSewer(Player player, SewerMilestoneCall request)
    {
        var sewer = request.Value ?? ColorType.None;
        if (!SewerRules.Exists(sewer))
            throw new Refusal("There is no such sewer.");
        return Collect(player, BattleMode.Sewer, request.Index, SewerRules.GetStatType(sewer), sewer);
    }

    static Claims Collect(Player player, BattleMode mode, int index, StatisticsType progress, ColorType sewer = ColorType.None)
    {
        if (index < 0 || player.Statistics[progress] < BattleMilestoneRules.GetRequirement(mode, index))
            throw new Refusal("This milestone is not reached yet.");
        Ledger.Collect(player, BattleMilestoneRules.LedgerOf(mode, sewer), index);
        player.Pay(BattleMilestoneRules.GetReward(player.Tuning, mode, index, sewer));
        return player.Claims;
    }
}
