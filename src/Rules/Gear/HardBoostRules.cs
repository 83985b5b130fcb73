using static Rules.Enums;

namespace Rules;

/// <summary>Enumerations and formulas of the hard boosts. The client's record derives from it, so they can be named through it.</summary>
public abstract class HardBoostRules
{
    public enum HardBoostsTiers
    {
        None,
        D_minus,
        D,
        D_plus,
        C_minus,
        C,
        C_plus,
        B_minus,
        B,
        B_plus,
        A_minus,
        A,
        A_plus,
        S_minus,
        S,
        S_plus,
    }

    /// <summary>Three choices for each of the slots C, B, A and S.</summary>
    public enum HardPerk
    {
        None,
        HardBoostC1,
        HardBoostC2,
        HardBoostC3,
        HardBoostB1,
        HardBoostB2,
        HardBoostB3,
        HardBoostA1,
        HardBoostA2,
        HardBoostA3,
        HardBoostS1,
        HardBoostS2,
        HardBoostS3,
    }

    public enum AscensionPerk
    {
        None,
        AscensionPerk1,
        AscensionPerk2,
        AscensionPerk3,
    }

    public enum SmashPerk
    {
        None,
        ClubSmash00,
        ClubSmash01,
        ClubSmash02,
        ClubSmash03,
        ClubSmash04,
        ClubSmash05,
        ClubSmash06,
        ClubSmash07,
        ClubSmash08,
        ClubSmash09,
        ClubSmash10,
        ClubSmash11,
    }

    /// <summary>States of battle that bring skills of their own.</summary>
    public enum SkillCc
    {
        None,
        CyberMode,
        SpinningBlades,
        StoneShield,
    }

    /// <summary>The four tiers of each fighter by its id, in the order of <see cref="BoostStats"/>.</summary>
    public static readonly RecordKey<Dictionary<string, int[]>> Key = new(UserDataType.HardBoosts);

    /// <summary>The four stats that hard boosts raise. Each has a tier of its own.</summary>
    public static readonly IReadOnlyList<BattleStatType> BoostStats =
    [
        BattleStatType.Hp,
        BattleStatType.Attack,
        BattleStatType.Armor,
        BattleStatType.Speed,
    ];

    /// <summary>Milestones of a cycle.</summary>
    public const int Milestones = 9;

    /// <summary>The weakest stat's tier from which on super mutagens can be used.</summary>
    public const int SuperFrom = 7;

    public static MivvoRolls GetRollType(bool isSuper) => isSuper ? MivvoRolls.SuperMutagenRolls : MivvoRolls.MutagenRolls;

    public static int GetLowestTier(bool isSuper) => (int)(isSuper ? HardBoostsTiers.A_minus : HardBoostsTiers.D_minus);

    /// <summary>The weights of the tiers that a roll can have, from the lowest on.</summary>
    public static int[] GetWeights(TuningDB tuning, bool isSuper) =>
        tuning.GetArray(TuningStats.HardBoost_Odds)[(GetLowestTier(isSuper) - 1)..];

    /// <summary>
    /// Puts a roll into the first stat of its order that it improves. The last two digits are the tier, the four before them the
    /// order of the stats.
    /// </summary>
    /// <returns>The improved stat's place, or -1.</returns>
    public static (int Slot, int Tier) Land(int[] tiers, int roll)
    {
        var (order, tier) = (roll / 100, roll % 100);
        for (var digit = 1000; digit > 0; digit /= 10)
            if (order / digit % 10 is var slot && slot < tiers.Length && tiers[slot] < tier)
            {
                tiers[slot] = tier;
                return (slot, tier);
            }
        return (-1, tier);
    }

    /// <summary>The counter of the roll's grade; the lowest grade has none.</summary>
    public static MivvoStats? GetStatTierIndex(int roll) =>
        (roll % 100) switch
        {
            >= 13 => MivvoStats.HardModeSpinsS,
            >= 10 => MivvoStats.HardModeSpinsA,
            >= 7 => MivvoStats.HardModeSpinsB,
            >= 4 => MivvoStats.HardModeSpinsC,
            _ => null,
        };

    /// <summary>What the tiers add to the hero's stats, as fractions.</summary>
    public static Dictionary<BattleStatType, float> GetBoosts(TuningDB tuning, IReadOnlyList<int> tiers)
    {
        var boosts = new Dictionary<BattleStatType, float>();
        for (var slot = 0; slot < BoostStats.Count && tiers.Count == BoostStats.Count; slot++)
            if (tiers[slot] > 0)
                boosts[BoostStats[slot]] =
                    tuning.GetValue(TuningStats.HardBoost_StatBoost, slot)
                    / (BoostStats[slot] == BattleStatType.Speed ? 100f : 1000f)
                    * tiers[slot];
        return boosts;
    }

    /// <summary>Every third milestone pays super mutagens.</summary>
    public static Reward GetMilestoneReward(TuningDB tuning, int milestone) =>
        new(
            milestone % 3 == 2 ? Currency.SuperMutagens : Currency.Mutagens,
            tuning.GetValue(TuningStats.HardBoost_MilestoneRewards, milestone)
        );

    /// <summary>The tiers of the weakest slot at which the four perk slots open.</summary>
    public static ReadOnlySpan<int> PerkUnlocks => [4, 7, 10, 13];

    /// <summary>The perk of a slot (0 C to 3 S) and a choice (0 to 2).</summary>
    public static HardPerk GetPerk(int slot, int choice) => (HardPerk)(3 * slot + choice + 1);

    /// <summary>Rolls within one cycle.</summary>
    public static int GetMilestoneRequirement(TuningDB tuning, int milestone) =>
        tuning.GetValue(TuningStats.HardBoost_MilestoneRequirements, milestone);

    /// <summary>The rolls that one round of milestones takes.</summary>
    public static int RollsPerRound(TuningDB tuning) => tuning.GetMax(TuningStats.HardBoost_MilestoneRequirements);
}
