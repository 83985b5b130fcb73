/*
 * Turns a ladder and its number of collected tiers into the next tier's requirement and pay, and
 * into the ladder's length, nearly all read from the tuning tables. Tiers count from 0, so the
 * number already collected is also the index of the tier being worked on. GetCap asks GetRequired
 * for the first step of the sewer ladders and divides the floors by it, so those two change
 * together. GetRewards picks a currency, an amount and raw VIP points, with GetHardCurrency and
 * GetGemRow filling in for whole groups of ladders. CounterOf names the statistic to compare with
 * the requirement and throws for a ladder it doesn't list. The milestones at the end form a ladder
 * of their own above the others. Nothing is stored here.
 */
using static Rules.Enums;
using static Rules.Enums.AchievementType;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>
/// Ladders of achievements. What a tier needs and pays depends only on its ladder and on how many tiers are collected; the value
/// reached is counted elsewhere.
/// </summary>
public static class AchievementRules
{
    /// <summary>Stars that a stall can gain, and stalls of the street.</summary>
    private const int StallSteps = 6,
        Stalls = 20;

    /// <param name="TiersPerHelping">After this many tiers the gems are paid once more.</param>
    [TuningRow(Achievements_CampaignLevels_Rewards)]
    sealed record CampaignLadder(int Gems, int LevelsPerTier, int TiersPerHelping);

    /// <summary>
    /// Six rows share this shape, which is why Times must pass the row to Read, while
    /// CampaignLadder belongs to a single row and is read without one. The step doesn't depend on
    /// the tier: growth comes only from the factor that Times applies to both numbers. With an
    /// amount of 2, 10 VIP points and a factor of 3, a tier pays 6 and 30 points.
    /// </summary>
    [TuningRow(
        Achievements_CampaignChapter_Rewards,
        Achievements_CampaignZone_Rewards,
        Achievements_XPLevel10_Rewards,
        Achievements_XPLevel50_Rewards,
        Achievements_HeroMaxLevelTotal_Rewards,
        Achievements_HeroMaxLevelFaction_Rewards
    )]
    sealed record LadderStep(int Amount, int VipPoints);

    /// <summary>The claimed tiers by the ladder's name.</summary>
    public static readonly RecordKey<Dictionary<string, int>> Key = new(UserDataType.Achievements);

    /// <summary>The tiers of a ladder; nothing for one that never ends.</summary>
    public static int? GetCap(TuningDB tuning, AchievementType type) =>
        type switch
        {
            CampaignLevel => 180,
            Sewer10 or Sewer50 => SewerRules.ROWS / GetRequired(tuning, type, 0),
            FactionSewer10 or FactionSewer50 => Enumerable
                .Range((int)ColorType.Red, 5)
                .Sum(faction => SewerRules.GetFloorCount(tuning, (ColorType)faction)) / GetRequired(tuning, type, 0),
            CampaignChapter or ArenaRank => 20,
            CampaignZone
            or FriendCrateUpgrade
            or MasteryClassUnique
            or MasteryClass
            or MasteryFactionUnique
            or MasteryFaction
            or HardModeZones => 4,
            HeroEvolution => 10,
            ShopUpgrade => Stalls * StallSteps,
            AccountRegistration => 1,
            TechnoRun => tuning.GetCount(Achievements_TechnoArena_Run_Requirements) - 1,
            TechnoEvent => tuning.GetCount(Achievements_TechnoArena_Event_Requirements) - 1,
            AscensionsRank => 7,
            CharmTiers => tuning.GetCount(Charms_Achievement_Tiers_Requirements),
            FantasyStagesReached => 5,
            _ => null,
        };

    /// <summary>The value that the next tier needs.</summary>
    /// <param name="tier">Tiers collected so far.</param>
    public static int GetRequired(TuningDB tuning, AchievementType type, int tier)
    {
        // The computed arms use tier + 1 because the tier counts from 0: Sewer10 needs floor 10 at
        // tier 0 and floor 40 at tier 3. GetCap divides by the result for tier 0, so the steps 10
        // and 50 also set the length of the sewer ladders: 1000 rows give 100 tiers of Sewer10 and
        // 20 of Sewer50. The arm from PosAscendedLevelMaxRed to PosAscendedLevelMaxPurple compares
        // enum values, so those members must stay together in the enum. A type without an arm
        // needs 0, which a counter at 0 already meets.
        return type switch
        {
            CampaignLevel => tuning.Read<CampaignLadder>().LevelsPerTier * (tier + 1),
            CampaignChapter or CampaignZone or ArenaRank or ShopUpgrade or FriendCrateUpgrade or AscensionsRank or FantasyStagesReached =>
                tier + 1,
            HardModeFighters_Splus or HardModeFighters_S or HardModeFighters_A or HardModeFighters_B => tier + 1,
            XpLevel10 or Sewer10 or FactionSewer10 => 10 * (tier + 1),
            XpLevel50 or Sewer50 or FactionSewer50 => 50 * (tier + 1),
            XpLevel100 => 100 * (tier + 1),
            AccountRegistration or MasteryClassUnique or MasteryFactionUnique => 1,
            MasteryClass or MasteryFaction => 5,
            CollectShops => After(Achievements_ShopCollect_Requirements),
            UseSummon => After(Achievements_UseScrolls_Requirements),
            HeroEvolution => After(Achievements_HeroEvolution_Requirements),
            HeroSpawnPurple => After(Achievements_PurpleHero_Requirements),
            ArtifactSpawnPurple => After(Achievements_PurpleArtifact_Requirements),
            Tavern5Stars => After(Achievements_Tavern5Star_Requirements),
            ArenaWins => After(Achievements_ArenaWins_Requirements),
            VipBonus => After(Achievements_VipRequirements),
            TechnoRun => After(Achievements_TechnoArena_Run_Requirements),
            TechnoEvent => After(Achievements_TechnoArena_Event_Requirements),
            AscensionsCount => After(Achievements_AscensionsCount_Requirements),
            MechSolo => After(Achievements_MechSolo_Requirements),
            MechSoloPremium => After(Achievements_MechSoloPremium_Requirements),
            SmashPoints => After(Achievements_SmashPoints_Requirements),
            SmashPointsPremium => After(Achievements_SmashPointsPremium_Requirements),
            HardModeSpins_S => At(HardMode_Achievements_Req_Spins_0_S),
            HardModeSpins_A => At(HardMode_Achievements_Req_Spins_1_A),
            HardModeSpins_B => At(HardMode_Achievements_Req_Spins_2_B),
            HardModeSpins_C => At(HardMode_Achievements_Req_Spins_2_C),
            HardModeZones => At(HardMode_Milestones),
            CharmTiers => At(Charms_Achievement_Tiers_Requirements),
            PosAscendedLevelMaxTotal => At(Achievements_HeroMaxLevelTotal_Requirements),
            >= PosAscendedLevelMaxRed and <= PosAscendedLevelMaxPurple => At(Achievements_HeroMaxLevelFaction_Requirements),
            FantasyTicketsSpent => At(Fantasy_Achievements_Tickets_Requirements),
            _ => 0,
        };

        // Some rows begin with a 0 for the start, others with the first tier.
        int After(TuningStats row) => tuning.GetValueWithAutoCap(row, tier + 1);
        // Choosing between the two readers depends on the row, and the wrong one shifts the whole
        // ladder by a tier. For a row of 0, 5, 20, After gives 5 at tier 0 and 20 at tier 1; for a
        // row of 5, 20, At gives the same. GetCap follows the same split: it takes one off the
        // count for TechnoRun and TechnoEvent, whose rows are read with After, but not for
        // CharmTiers, read with At.
        int At(TuningStats row) => tuning.GetValueWithAutoCap(row, tier);
    }

    /// <summary>What a tier pays: its currency, and VIP points with nearly every ladder.</summary>
    /// <param name="vipCut">Gems for one VIP point.</param>
    public static List<Reward> GetRewards(TuningDB tuning, AchievementType type, int tier, int vipCut)
    {
        // This ladder is settled before the switch because it pays two currencies, while the tuple
        // below has room for one currency and its VIP points. Returning here also keeps it clear
        // of the minimum of 5 VIP points that the last line would add. Both rows are read at the
        // same tier, so their places must correspond.
        if (type == VipBonus)
            return
            [
                new(Currency.Relics, Value(Achievements_VipRewards_Relics, tier)),
                new(Currency.Orbs, Value(Achievements_VipRewards_Orbs, tier)),
            ];

        // The third number is raw VIP points, rounded only at the end. With 10 tiers per helping,
        // CampaignLevel pays its gems once up to tier 8, twice from tier 9 and four times from
        // tier 29 on. FactionSewer10 gives 10 points for tiers 0 to 4, 20 for 5 to 9, and stays at
        // 50 from tier 20. The hard-mode arm uses the distance from HardModeSpins_S as the place
        // in two rows, so the enum's order must match theirs. The gem row is looked up only for
        // types that no earlier arm has taken.
        var (currency, amount, vip) = type switch
        {
            CampaignLevel => Gems(
                tuning.Read<CampaignLadder>().Gems * Math.Min(4, Divide(tier + 1, tuning.Read<CampaignLadder>().TiersPerHelping) + 1)
            ),
            CampaignChapter => Times(Currency.SummonScrolls, Achievements_CampaignChapter_Rewards, 1),
            CampaignZone => Times(Currency.Orbs, Achievements_CampaignZone_Rewards, 1),
            XpLevel10 => Times(
                Currency.SummonScrolls,
                Achievements_XPLevel10_Rewards,
                Math.Min(tier / 5 + 1, tuning.Switches.Level10Steps)
            ),
            XpLevel50 => Times(Currency.Orbs, Achievements_XPLevel50_Rewards, Math.Min(tier + 1, tuning.Switches.Level50Steps)),
            Sewer10 => Gems(Value(Achievements_Sewer10_Rewards, tier / 5)),
            AccountRegistration => Gems(Value(Achievements_AccountRegistration_Rewards, 0)),
            FactionSewer10 => (
                Currency.SummonScrolls,
                Value(Achievements_FactionSewer10_Rewards, tier / 5),
                tier >= 25 ? 50 : tier / 5 * 10 + 10
            ),
            FactionSewer50 => (Currency.Orbs, Value(Achievements_FactionSewer50_Rewards, tier), Math.Min(25 * (tier + 1), 150)),
            MasteryClassUnique or MasteryFactionUnique => Gems(Value(Achievements_MasteryUnique_Reward, tier)),
            MasteryClass or MasteryFaction => Of(Currency.SummonScrolls, Achievements_Mastery_Reward, 5),
            >= HardModeSpins_S and <= HardModeZones => (
                GetHardCurrency(type),
                Value(HardMode_Achievements_Rewards, type - HardModeSpins_S),
                Value(HardMode_Achievements_VIP, type - HardModeSpins_S)
            ),
            AscensionsRank => Of(Currency.Candles, Achievements_AscensionsRank_Rewards, 2),
            MechSolo => Of(Currency.ShardsHeroPurple, Achievements_MechSolo_Rewards, 2),
            MechSoloPremium => Of(Currency.Relics, Achievements_MechSoloPremium_Rewards, 2),
            SmashPoints => Of(Currency.ShardsArtifactPurple, Achievements_SmashPoints_Rewards, 2),
            SmashPointsPremium => Of(Currency.Relics, Achievements_SmashPointsPremium_Rewards, 2),
            CharmTiers => Of(Currency.CharmSpins, Charms_Achievement_Tiers_Rewards, 25),
            XpLevel100 => (Currency.HeroCard, 1, 350),
            PosAscendedLevelMaxTotal => Times(Currency.SuperMutagens, Achievements_HeroMaxLevelTotal_Rewards, 1),
            >= PosAscendedLevelMaxRed and <= PosAscendedLevelMaxPurple => Times(
                Currency.Mutagens,
                Achievements_HeroMaxLevelFaction_Rewards,
                1
            ),
            FantasyStagesReached => Of(Currency.FantasyHard, Fantasy_Achievements_Stages_Rewards, 5),
            FantasyTicketsSpent => (
                Currency.FantasySoft,
                Value(Fantasy_Achievements_Tickets_Rewards, tier),
                Value(Fantasy_Achievements_Tickets_Rewards, tier) / 5
            ),
            _ when GetGemRow(type) is var row and not TuningStats.None => Gems(Value(row, tier)),
            _ => (Currency.None, 0, -1),
        };
        // A ladder without a reward yields an empty list, never null. The test must come before
        // the VIP step, or a hard-mode type for which GetHardCurrency gives None would produce a
        // reward without a currency.
        if (currency == Currency.None)
            return [];
        // VIP points are cut down to a multiple of 5 by integer division and then raised to at
        // least 5: 29 becomes 25, and 4 or 0 becomes 5. Only a negative number leaves the VIP
        // entry out, so 0 doesn't mean no points.
        return vip < 0 ? [new(currency, amount)] : [new(currency, amount), new(Currency.VIP, Math.Max(5, vip / 5 * 5))];

        // These helpers share the tuning, the tier and vipCut of the call. Gems derives the points
        // from the amount, so 300 gems at a cut of 20 give 15. Of multiplies the tier's own amount
        // by a fixed number of points, so 3 at 5 each give 15.
        int Value(TuningStats row, int place) => tuning.GetValue(row, place);
        (Currency, int, int) Gems(int gems) => (Currency.Gems, gems, Divide(gems, vipCut));
        (Currency, int, int) Of(Currency kind, TuningStats row, int vipEach) => (kind, Value(row, tier), Value(row, tier) * vipEach);
        (Currency, int, int) Times(Currency kind, TuningStats row, int factor) =>
            (kind, tuning.Read<LadderStep>(row).Amount * factor, tuning.Read<LadderStep>(row).VipPoints * factor);
    }

    /// <summary>The counter of a ladder that reads nothing else.</summary>
    public static MivvoStats CounterOf(AchievementType type) =>
        type switch
        {
            CollectShops => MivvoStats.Count_ShopCollections,
            UseSummon => MivvoStats.Count_Summon,
            HeroSpawnPurple => MivvoStats.Count_HeroSpawnPurple,
            ArtifactSpawnPurple => MivvoStats.Count_ArtifactSpawnPurple,
            Tavern5Stars => MivvoStats.Count_Tavern5Stars,
            ArenaWins => MivvoStats.Count_ArenaWins,
            TechnoRun => MivvoStats.TechnoRun,
            TechnoEvent => MivvoStats.TechnoEvent,
            HardModeSpins_S => MivvoStats.HardModeSpinsS,
            HardModeSpins_A => MivvoStats.HardModeSpinsA,
            HardModeSpins_B => MivvoStats.HardModeSpinsB,
            HardModeSpins_C => MivvoStats.HardModeSpinsC,
            MechSolo or MechSoloPremium => MivvoStats.Best_GuildSoloLevel_NEW,
            SmashPoints or SmashPointsPremium => MivvoStats.Best_SmashPoints,
            FantasyStagesReached => MivvoStats.FantasyMaxStageReached,
            FantasyTicketsSpent => MivvoStats.FantasyTicketsSpent,
            _ => throw new ArgumentOutOfRangeException(nameof(type), type, "Nothing counts for this achievement."),
        };

    /// <summary>The level of the friendship crate after this number of opened ones.</summary>
    public static int GetCrateLevel(TuningDB tuning, int crates) =>
        tuning.GetArray(Friends_CollectionsPerCrateUpgrade).Count(step => step <= crates);

    /// <summary>
    /// GetRewards uses this for the hard-mode ladders and takes only amount and points from the
    /// tables, so a type that ends at None here pays nothing. In the first arm "and" binds before
    /// "or": it takes the range of the spin ladders, and HardModeFighters_B besides. That range
    /// relies on the order of the enum.
    /// </summary>
    public static Currency GetHardCurrency(AchievementType type) =>
        type switch
        {
            >= HardModeSpins_S and <= HardModeSpins_C or HardModeFighters_B => Currency.Mutagens,
            HardModeFighters_Splus => Currency.HeroCard,
            HardModeFighters_S or HardModeFighters_A => Currency.SuperMutagens,
            HardModeZones => Currency.Relics,
            _ => Currency.None,
        };

    /// <summary>The lowest hard-boost tier that counts for a ladder of hard-boosted heroes.</summary>
    public static int GetHardTier(AchievementType type) =>
        type switch
        {
            HardModeFighters_Splus => 15,
            HardModeFighters_S => 13,
            HardModeFighters_A => 10,
            _ => 7,
        };

    // Ladders that pay gems, an amount for each tier.
    private static TuningStats GetGemRow(AchievementType type) =>
        type switch
        {
            CollectShops => Achievements_ShopCollect_Rewards,
            UseSummon => Achievements_UseScrolls_Rewards,
            HeroEvolution => Achievements_HeroEvolution_Rewards,
            HeroSpawnPurple => Achievements_PurpleHero_Rewards,
            ArtifactSpawnPurple => Achievements_PurpleArtifact_Rewards,
            Tavern5Stars => Achievements_Tavern5Star_Rewards,
            ArenaWins => Achievements_ArenaWins_Rewards,
            ArenaRank => Achievements_ArenaRank_Rewards,
            ShopUpgrade => Achievements_ShopUpgrade_Rewards,
            FriendCrateUpgrade => Achievements_FriendCrateUpgrade_Rewards,
            TechnoRun => Achievements_TechnoArena_Run_Rewards,
            TechnoEvent => Achievements_TechnoArena_Event_Rewards,
            Sewer50 => Achievements_Sewer50_Rewards,
            AscensionsCount => Achievements_AscensionsCount_Rewards,
            _ => TuningStats.None,
        };

    /// <summary>
    /// A divisor of 0 from the tuning or the caller gives 0 instead of an exception. CampaignLevel
    /// then keeps a factor of 1, and a vipCut of 0 still ends in the minimum of 5 VIP points.
    /// Otherwise the fraction is dropped: 299 by 100 is 2.
    /// </summary>
    private static int Divide(int value, int by) => by == 0 ? 0 : value / by;

    /// <summary>The points at which the next milestone is reached; each collected tier is a point.</summary>
    public static int GetMilestoneRequirement(TuningDB tuning, int collected) =>
        tuning.GetValueWithAutoCap(Achievements_Milestones_Requirements, collected);

    /// <summary>
    /// Takes the same count as GetMilestoneRequirement and reads the same place, so the two rows
    /// must run in parallel: with 2 collected, both give the third milestone. Pass the count from
    /// before the claim, or the following milestone's scrolls are paid. No VIP points are added
    /// here.
    /// </summary>
    public static Reward GetMilestoneReward(TuningDB tuning, int collected) =>
        new(Currency.SummonScrolls, tuning.GetValue(Achievements_Milestones_Rewards, collected));
}
