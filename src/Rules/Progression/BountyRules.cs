/*
 * Works out the size, goals and prizes of the bounty pages from the tuning and the arrays below.
 * It holds no player state; BountiesRecord keeps the claims and calls GetCount to see whether a
 * page is complete. Nodes count from 0, and on the missions page the quotient by
 * QUESTS_PER_MISSION picks the mission, the remainder its step.
 */
using static Rules.Enums;

namespace Rules;

/// <summary>Three pages of prizes for a player's first weeks: each prize waits for a goal, and the whole page for one more.</summary>
public static class BountyRules
{
    /// <summary>
    /// The order matters: the numbers index finalPrizes and the final rewards in the tuning, and
    /// BountiesRecord looks claimed pages up by them.
    /// </summary>
    public enum BountyPage
    {
        Campaign,
        XPLevel,
        Missions,
        None,
    }

    /// <summary>
    /// The total must match the length of missionGoals, 4 * 5 = 20, or GetGoal would run past that
    /// array.
    /// </summary>
    public const int QUESTS_PER_MISSION = 5,
        MISSIONS_TOTAL = 20;

    public static readonly IReadOnlyList<BountyPage> Pages = [BountyPage.Campaign, BountyPage.XPLevel, BountyPage.Missions];

    // The missions page: summoning, orbs, the claw machine, levelling.
    private static readonly TuningStats[] missionGoals =
    [
        TuningStats.Bounties_MissionsSummonGoals,
        TuningStats.Bounties_MissionsOrbGoals,
        TuningStats.Bounties_MissionsPokerChipsGoals,
        TuningStats.Bounties_MissionsHeroLevelUpGoals,
    ];

    /// <summary>
    /// One currency for each step of a mission, so the length must equal QUESTS_PER_MISSION.
    /// </summary>
    private static readonly Currency[] missionPrizes =
    [
        Currency.Gold,
        Currency.ShardsArtifactBlue,
        Currency.Gems,
        Currency.PokerChips,
        Currency.SummonScrolls,
    ];

    private static readonly Currency[] finalPrizes = [Currency.PokerChips, Currency.SummonScrolls, Currency.Orbs];

    public static int GetCount(TuningDB tuning, BountyPage page) =>
        page switch
        {
            BountyPage.Campaign => tuning.GetCount(TuningStats.Bounties_CampaignLevels),
            BountyPage.XPLevel => tuning.GetCount(TuningStats.Bounties_XpLevels),
            BountyPage.Missions => MISSIONS_TOTAL,
            _ => 0,
        };

    /// <summary>What the page's value, or the mission's, must reach.</summary>
    public static int GetGoal(TuningDB tuning, BountyPage page, int node) =>
        page switch
        {
            BountyPage.Campaign => tuning.GetValue(TuningStats.Bounties_CampaignLevels, node),
            BountyPage.XPLevel => tuning.GetValue(TuningStats.Bounties_XpLevels, node),
            _ => tuning.GetValue(missionGoals[node / QUESTS_PER_MISSION], node % QUESTS_PER_MISSION),
        };

    /// <summary>
    /// Missions share one row of prizes: node 7 is step 7 % 5 = 2 of the second mission and pays
    /// Gems, as node 2 does. The other pages alternate, with blue hero shards on odd nodes.
    /// </summary>
    public static Reward GetPrize(TuningDB tuning, BountyPage page, int node) =>
        page switch
        {
            BountyPage.Campaign => new(
                node % 2 == 1 ? Currency.ShardsHeroBlue : Currency.Gold,
                tuning.GetValue(TuningStats.Bounties_CampaignRewards, node)
            ),
            BountyPage.XPLevel => new(
                node % 2 == 1 ? Currency.ShardsHeroBlue : Currency.Gems,
                tuning.GetValue(TuningStats.Bounties_XpRewards, node)
            ),
            _ => new(
                missionPrizes[node % QUESTS_PER_MISSION],
                tuning.GetValue(TuningStats.Bounties_MissionsRewards, node % QUESTS_PER_MISSION)
            ),
        };

    /// <summary>
    /// Takes only the three real pages: None would index past the end of finalPrizes and throw.
    /// </summary>
    public static Reward GetFinalPrize(TuningDB tuning, BountyPage page) =>
        new(finalPrizes[(int)page], tuning.GetValue(TuningStats.Bounties_FinalRewards, (int)page));
}
