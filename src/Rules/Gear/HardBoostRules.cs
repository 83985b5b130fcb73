namespace Rules;

/// <summary>The words of the hard boosts. The client's record derives from it, so they can be named through it.</summary>
public abstract class HardBoostRules
{
    public enum HardBoostsTiers
    {
        None, D_minus, D, D_plus, C_minus, C, C_plus, B_minus, B, B_plus, A_minus, A, A_plus, S_minus, S, S_plus,
    }

    /// <summary>Three choices for each of the slots C, B, A and S.</summary>
    public enum HardPerk
    {
        None, HardBoostC1, HardBoostC2, HardBoostC3, HardBoostB1, HardBoostB2, HardBoostB3, HardBoostA1, HardBoostA2, HardBoostA3,
        HardBoostS1, HardBoostS2, HardBoostS3,
    }

    public enum AscensionPerk { None, AscensionPerk1, AscensionPerk2, AscensionPerk3 }

    public enum SmashPerk
    {
        None, ClubSmash00, ClubSmash01, ClubSmash02, ClubSmash03, ClubSmash04, ClubSmash05, ClubSmash06, ClubSmash07, ClubSmash08,
        ClubSmash09, ClubSmash10, ClubSmash11,
    }

    /// <summary>States of battle that bring skills of their own.</summary>
    public enum SkillCc { None, CyberMode, SpinningBlades, StoneShield }

    /// <summary>The tiers of the weakest slot at which the four perk slots open.</summary>
    public static ReadOnlySpan<int> PerkUnlocks => [4, 7, 10, 13];

    /// <summary>The perk of a slot (0 C to 3 S) and a choice (0 to 2).</summary>
    public static HardPerk GetPerk(int slot, int choice) => (HardPerk)(3 * slot + choice + 1);
}
