using static Rules.Enums;

namespace Rules;

/// <summary>A milestone track that starts again after its last step, each time higher by the last requirement.</summary>
public static class EndlessTrack
{
    private static readonly Currency[] xpRewards =
    [
        Currency.SummonScrolls, Currency.ShardsHeroPurple, Currency.SummonScrolls, Currency.Orbs, Currency.SummonScrolls, Currency.ShardsHeroPurple,
        Currency.SummonScrolls, Currency.HeroCard, Currency.SummonScrolls, Currency.ShardsHeroPurple, Currency.SummonScrolls, Currency.HeroCard,
    ];

    /// <summary>What the next milestone needs when so many are collected.</summary>
    public static int Requirement(TuningTable tuning, TuningStats row, int collected)
    {
        var count = Math.Max(tuning.GetCount(row), 1);
        return tuning.GetValue(row, collected % count, true) + tuning.GetMax(row) * (collected / count);
    }

    /// <summary>The reward of the XP milestone after so many collected ones.</summary>
    public static Reward XpReward(TuningTable tuning, int collected) =>
        new(xpRewards[collected % xpRewards.Length], tuning.GetValue(TuningStats.Xp_Milestones_Rewards, collected % xpRewards.Length, true));
}
