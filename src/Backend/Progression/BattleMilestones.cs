using static Rules.Enums;

namespace Backend;

static class BattleMilestones
{
    /// <param name="Index">The milestone, from 0.</param>
    /// <param name="Value">The sewer's faction, None for the main one.</param>
    public sealed record MilestoneRequest(int Index, ColorType Value = ColorType.None);

    [ServerFunction("COLLECT_ACTION", "campaignAchievement")]
    static Claims CollectCampaign(Player player, MilestoneRequest request) =>
        Collect(player, BattleMode.Campaign, request.Index, StatisticsType.Progress_Campaign, "CampaignAchievement");

    [ServerFunction("COLLECT_ACTION", "hardmodeAchievement")]
    static Claims CollectHardMode(Player player, MilestoneRequest request) =>
        Collect(player, BattleMode.HardMode, request.Index, StatisticsType.HardModeLevel, "HardModeAchievement");

    [ServerFunction("COLLECT_ACTION", "sewerAchievement")]
    static Claims CollectSewer(Player player, MilestoneRequest request) =>
        Collect(
            player,
            BattleMode.Sewer,
            request.Index,
            SewerRules.GetStatType(request.Value),
            request.Value < ColorType.White ? "SewerAchievement_" + request.Value : "SewerAchievement",
            request.Value
        );

    static Claims Collect(
        Player player,
        BattleMode mode,
        int index,
        StatisticsType progress,
        string ledger,
        ColorType sewer = ColorType.None
    )
    {
        if (index < 0 || player.Statistics[progress] < BattleMilestoneRules.GetRequirement(mode, index))
            throw new Refusal("This milestone is not reached yet.");
        Ledger.Collect(player, ledger, index);
        player.Pay(BattleMilestoneRules.GetReward(player.Tuning, mode, index, sewer));
        return player.Claims;
    }
}
