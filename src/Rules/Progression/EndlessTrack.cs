using static Rules.Enums;

namespace Rules;

/// <summary>A milestone track that starts again after its last step, each time higher by the last requirement.</summary>
public static class EndlessTrack
{
    /// <summary>Milestones in one round of either track.</summary>
    public const int Round = 12;

    private static readonly Currency[] xpRewards =
    [
        Currency.SummonScrolls,
        Currency.ShardsHeroPurple,
        Currency.SummonScrolls,
        Currency.Orbs,
        Currency.SummonScrolls,
        Currency.ShardsHeroPurple,
        Currency.SummonScrolls,
        Currency.HeroCard,
        Currency.SummonScrolls,
        Currency.ShardsHeroPurple,
        Currency.SummonScrolls,
        Currency.HeroCard,
    ];

    private static readonly Currency[] dailyRewards =
    [
        Currency.SummonScrolls,
        Currency.SummonScrolls,
        Currency.Gems,
        Currency.ShardsHeroPurple,
        Currency.Orbs,
        Currency.Orbs,
        Currency.Gems,
        Currency.ShardsHeroPurple,
        Currency.Relics,
        Currency.HeroCard,
        Currency.Relics,
        Currency.HeroCard,
    ];

    /// <summary>What the next milestone needs after this number of collected ones.</summary>
    public static int Requirement(TuningDB tuning, TuningStats row, int collected)
    {
        var count = Math.Max(tuning.GetCount(row), 1);
        return tuning.GetValue(row, collected % count) + tuning.GetMax(row) * (collected / count);
    }

    /// <summary>The reward of the XP milestone after this number of collected ones.</summary>
    public static Reward XpReward(TuningDB tuning, int collected) =>
        new(xpRewards[collected % xpRewards.Length], tuning.GetValue(TuningStats.Xp_Milestones_Rewards, collected % xpRewards.Length));

    /// <summary>The reward of the milestone for days played after this number of collected ones.</summary>
    public static Reward DailyReward(TuningDB tuning, int collected) =>
        new(
            dailyRewards[collected % dailyRewards.Length],
            tuning.GetValue(TuningStats.Daily_Milestones_Rewards, collected % dailyRewards.Length)
        );
}
