using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>Rewards for levels won in the campaign, a sewer or hard mode, at regular steps.</summary>
public static class BattleMilestoneRules
{
    public const int CAMPAIGN_LV_GAP = 20,
        SEWER_LV_GAP = 10,
        HARDMODE_LV_GAP = 5;

    /// <param name="sewer">The faction of the sewer, None for the main one.</param>
    public static CollectionType LedgerOf(BattleMode mode, ColorType sewer = ColorType.None) =>
        mode switch
        {
            BattleMode.Campaign => CollectionType.CampaignAchievement,
            BattleMode.Sewer when sewer < ColorType.White => CollectionType.SewerAchievement_Red + (int)sewer,
            BattleMode.Sewer => CollectionType.SewerAchievement,
            _ => CollectionType.HardModeAchievement,
        };

    /// <summary>The level that milestone k (from 0) asks for.</summary>
    public static int GetRequirement(BattleMode mode, int k) =>
        (int)
            Math.Min(
                int.MaxValue,
                (k + 1L)
                    * mode switch
                    {
                        BattleMode.Campaign => CAMPAIGN_LV_GAP,
                        BattleMode.Sewer => SEWER_LV_GAP,
                        _ => HARDMODE_LV_GAP,
                    }
            );

    /// <summary>How many milestones lie from one special one to the next.</summary>
    public static int GetSpecialRatio(BattleMode mode) => mode == BattleMode.HardMode ? 4 : 5;

    public static bool IsSpecial(BattleMode mode, int k) => (k + 1) % GetSpecialRatio(mode) == 0;

    [TuningRow(BattleAchievements_Rewards_HardMode)]
    sealed record HardModeMutagens(int Usual, int Special);

    /// <param name="sewer">The faction of the sewer, None for the main one.</param>
    public static Reward GetReward(TuningDB tuning, BattleMode mode, int k, ColorType sewer = ColorType.None)
    {
        var isSpecial = IsSpecial(mode, k);
        return (mode, isSpecial) switch
        {
            (BattleMode.Campaign, false) => new(Currency.SummonScrolls, tuning.GetValue(BattleAchievements_Rewards_Campaign, k / 10)),
            (BattleMode.Campaign, true) => new(
                Currency.ShardsHeroPurple,
                tuning.GetValue(BattleAchievements_Rewards_Campaign_Special, k / 5)
            ),
            (BattleMode.Sewer, false) when sewer >= ColorType.Purple => new(
                Currency.Orbs,
                tuning.GetValue(BattleAchievements_Rewards_Sewer_Orbs, k / 10)
            ),
            (BattleMode.Sewer, false) => new(Currency.Gems, tuning.GetValue(BattleAchievements_Rewards_Sewer_Gems, k / 10)),
            (BattleMode.Sewer, true) => new(
                Currency.ShardsHeroPurple,
                tuning.GetValue(BattleAchievements_Rewards_Sewer_Special, k / 5) * (sewer is ColorType.Purple or ColorType.White ? 2 : 1)
            ),
            _ => new(Currency.SuperMutagens, isSpecial ? tuning.Read<HardModeMutagens>().Special : tuning.Read<HardModeMutagens>().Usual),
        };
    }
}
