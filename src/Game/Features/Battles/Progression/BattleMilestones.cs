using static Game.UserData.CollectionData;

namespace Game.Progression;

/// <summary>The milestones of the campaign, each sewer and hard mode: how far the player is, and the claim.</summary>
public static class BattleMilestones
{
    public static void Claim(BattleMode mode, ColorType sewer, int k)
    {
        MivvoHelper.ClaimAnyReward(BattleMilestoneRules.GetReward(TuningDB.Table, mode, k, sewer));
        AddCollectionLocally(BattleMilestoneRules.LedgerOf(mode, sewer), k);
        PlayFabManager.CollectBattleAchievement(mode, k, sewer);
    }

    public static bool IsNextReady(BattleMode mode, ColorType sewer)
    {
        // They may be claimed in any order.
        var left = Enumerable.Range(0, GetCount(mode, sewer)).Except(GetCollections(BattleMilestoneRules.LedgerOf(mode, sewer)));
        return left.FirstOrDefault(-1) is >= 0 and var next && Progress(mode, sewer) >= BattleMilestoneRules.GetRequirement(mode, next);
    }

    public static int Progress(BattleMode mode, ColorType sewer) =>
        mode switch
        {
            BattleMode.Campaign => Statistics.CampaignLevel,
            BattleMode.Sewer => LevelData.SewerData.GetSewerLevel(sewer),
            _ => Statistics.HardModeLevel,
        };

    /// <summary>Milestones of the stage that comes next are not shown before it is reached.</summary>
    public static int GetCount(BattleMode mode, ColorType sewer) =>
        mode switch
        {
            BattleMode.Campaign => LevelDB.GetTotalLevelCount(Statistics.Progress.Campaign.CampaignStage + 1)
                / BattleMilestoneRules.CAMPAIGN_LV_GAP,
            BattleMode.Sewer => SewerRules.GetFloorCount(TuningDB.Table, sewer) / BattleMilestoneRules.SEWER_LV_GAP,
            _ => HardModeRules.FinalLevel(TuningDB.Table) / BattleMilestoneRules.HARDMODE_LV_GAP,
        };
}
