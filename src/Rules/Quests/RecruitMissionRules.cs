using static Rules.Enums;

namespace Rules;

/// <summary>
/// Four weeks of summoning missions: a page for each faction (White counts for Purple) with nine steps and a top reward, and a
/// track of milestones over all pages, part of which is bought.
/// </summary>
public static class RecruitMissionRules
{
    public const int DURATION_WEEKS = 4,
        Steps = 9,
        Milestones = 15;

    /// <summary>Pages by faction; White has none of its own.</summary>
    public static readonly IReadOnlyList<ColorType> Pages =
    [
        ColorType.Red,
        ColorType.Green,
        ColorType.Yellow,
        ColorType.Blue,
        ColorType.Purple,
    ];

    /// <summary>The premium tiers, which are bought in this order.</summary>
    public static readonly IReadOnlyList<PurchaseType> Tiers =
    [
        PurchaseType.MissionsSale1,
        PurchaseType.MissionsSale2,
        PurchaseType.MissionsSale3,
    ];

    /// <summary>The premium milestones. Until its tier is bought, each one closes the track from there on.</summary>
    private static readonly int[] premiumIndexes = [4, 9, 14];

    private static readonly Currency[] stepRewards = [Currency.Gems, Currency.PokerChips, Currency.SummonScrolls];

    /// <summary>The rank under which a summon is counted.</summary>
    public static RankType GetRecordedRank(RarityType rarity) =>
        rarity switch
        {
            RarityType.Base => RankType.Base,
            RarityType.Super => RankType.Super,
            _ => RankType.Elite,
        };

    /// <summary>The lowest rank that counts for a step.</summary>
    public static RankType GetRankType(int step) =>
        step switch
        {
            < 3 => RankType.Base,
            < 6 => RankType.Super,
            _ => RankType.Elite,
        };

    public static int GetRequirement(TuningDB tuning, ColorType page, int step) =>
        step >= Steps
            ? Steps
            : tuning.GetValue(
                page == ColorType.Purple ? TuningStats.Missions_QuestRequirementsPurple : TuningStats.Missions_QuestRequirements,
                step
            );

    /// <summary>Summons that count for a step; better fighters count for the lower ranks, too.</summary>
    /// <param name="summoned">The summons of this cycle by faction and recorded rank.</param>
    public static int GetCurrent(Func<ColorType, RankType, int> summoned, ColorType page, int step)
    {
        var count = page == ColorType.Purple ? GetCurrent(summoned, ColorType.White, step) : 0;
        for (var rank = GetRankType(step); rank <= RankType.Elite; rank += 2)
            count += summoned(page, rank);
        return count;
    }

    public static Reward GetReward(TuningDB tuning, ColorType page, int step) =>
        new(
            step >= Steps ? Currency.Orbs : stepRewards[step / 3],
            tuning.GetValue(TuningStats.Missions_QuestRewards, step) * (page == ColorType.Purple ? 2 : 1)
        );

    /// <summary>Collected steps of all pages that the milestone needs.</summary>
    public static int GetMilestoneReq(int milestone) => 3 * milestone + 3;

    /// <summary>The first milestone that is still closed after this number of bought premium tiers.</summary>
    public static int GetLockIndex(int bought) => bought < premiumIndexes.Length ? premiumIndexes[bought] : Milestones;

    /// <summary>The tier that opens a milestone; -1 for a free one.</summary>
    public static int GetTier(int milestone) => premiumIndexes.Count(first => first <= milestone) - 1;

    /// <summary>A tier is sold once its first milestone is reached.</summary>
    public static int GetTierReq(int tier) => GetMilestoneReq(premiumIndexes[tier]);

    public static List<Reward> GetMilestoneRewards(TuningDB tuning, int milestone)
    {
        var tier = Array.IndexOf(premiumIndexes, milestone);
        if (tier < 0)
            return
            [
                new(Currency.VIP, tuning.GetValue(TuningStats.Missions_Milestones_VIP, milestone)),
                new(Currency.ShardsHeroPurple, tuning.GetValue(TuningStats.Missions_Milestones_PurpleShards, milestone)),
            ];
        var prizes = tuning.ReadEach<PremiumPrizes>()[tier];
        return
        [
            new(Currency.Gems, prizes.Gems),
            new(Currency.SummonScrolls, prizes.Scrolls),
            new(tier == premiumIndexes.Length - 1 ? Currency.HeroCard : Currency.Orbs, prizes.Extra),
        ];
    }

    /// <summary>For each tier.</summary>
    /// <param name="Extra">Orbs, and a hero card in the last tier.</param>
    [TuningRow(TuningStats.Missions_Milestones_Premium, Repeats = true)]
    sealed record PremiumPrizes(int Gems, int Scrolls, int Extra);
}
