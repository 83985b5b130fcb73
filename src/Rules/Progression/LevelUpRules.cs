using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>What a new account level pays.</summary>
public static class LevelUpRules
{
    private const int ScrollsEvery = 5,
        ScrollsPaid = 5;

    /// <summary>In the order in which they are shown.</summary>
    public static List<Reward> Rewards(TuningDB tuning, int newLevel)
    {
        var rewards = new List<Reward>
        {
            newLevel % ScrollsEvery == 0 ? new(Currency.SummonScrolls, ScrollsPaid) : new(Currency.Gems, GemsFor(tuning, newLevel - 1)),
            new(Currency.Tickets, tuning.GetValue(Xp_LevelUp_TicketBonus, newLevel / 10)),
        };
        if (newLevel - XpUnlockRules.GetUnlocksAtLevel(tuning, XpUnlockRules.XpUnlockType.TechTree) is var sinceTechTree and >= 0)
        {
            var scrolls = tuning.GetValue(Xp_LevelUp_MasteryRewards, sinceTechTree / 10);
            rewards.Add(new(Currency.MasteryScrollClass, scrolls));
            rewards.Add(new(Currency.MasteryScrollFaction, scrolls));
        }
        return rewards;
    }

    /// <summary>The row lists the gems by the level that the player leaves, not by the new one.</summary>
    private static int GemsFor(TuningDB tuning, int oldLevel) =>
        tuning.GetValue(
            Xp_LevelUp_GemRewards,
            Math.Max(Array.FindLastIndex(tuning.GetArray(Xp_LevelUp_GemLevels), level => level <= oldLevel), 0)
        );
}
