using static Rules.Enums;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>
/// Charms of Grand Masters: their levels are paid with pendants, and the levels of a class together open perks for it. The client's
/// record derives from this, so the perks can be named through it.
/// </summary>
public abstract class CharmRules
{
    public enum CharmClassPerk
    {
        None,
        CCP_Generic1,
        CCP_Generic2,
        CCP_Tank3,
        CCP_Tank4,
        CCP_Tank5,
        CCP_Brawler3,
        CCP_Brawler4,
        CCP_Brawler5,
        CCP_Finisher3,
        CCP_Finisher4,
        CCP_Finisher5,
        CCP_Mage3,
        CCP_Mage4,
        CCP_Mage5,
        CCP_Support3,
        CCP_Support4,
        CCP_Support5,
    }

    public enum HeroCharmPerk
    {
        None,
        HeroCharm_Tank1,
        HeroCharm_Tank2,
        HeroCharm_Tank3,
        HeroCharm_Brawler1,
        HeroCharm_Brawler2,
        HeroCharm_Brawler3,
        HeroCharm_Finisher1,
        HeroCharm_Finisher2,
        HeroCharm_Finisher3,
        HeroCharm_Mage1,
        HeroCharm_Mage2,
        HeroCharm_Mage3,
        HeroCharm_Support1,
        HeroCharm_Support2,
        HeroCharm_Support3,
        HeroCharm_Custom4,
    }

    public enum FantasyEnemyPerk
    {
        None,
        FantasyEnemyPerk_Default,
        FantasyEnemyPerk_1,
        FantasyEnemyPerk_2,
        FantasyEnemyPerk_3,
        FantasyEnemyPerk_4,
        FantasyEnemyPerk_5,
        FantasyEnemyPerk_6,
        FantasyEnemyPerk_7,
        FantasyEnemyPerk_8,
        FantasyEnemyPerk_9,
        FantasyEnemyPerk_10,
        FantasyEnemyPerk_11,
        FantasyEnemyPerk_12,
    }

    /// <summary>By row and column of the perk board.</summary>
    public enum FantasyPerk
    {
        None,
        FantasyPerk_0_0,
        FantasyPerk_0_1,
        FantasyPerk_0_2,
        FantasyPerk_1_0,
        FantasyPerk_1_1,
        FantasyPerk_1_2,
        FantasyPerk_2_0,
        FantasyPerk_2_1,
        FantasyPerk_2_2,
        FantasyPerk_3_0,
        FantasyPerk_3_1,
        FantasyPerk_3_2,
        FantasyPerk_4_0,
        FantasyPerk_4_1,
        FantasyPerk_4_2,
        FantasyPerk_5_0,
        FantasyPerk_5_1,
        FantasyPerk_5_2,
        FantasyPerk_6_0,
        FantasyPerk_6_1,
        FantasyPerk_6_2,
    }

    /// <summary>Where the perks of classes begin in the record of charm levels.</summary>
    public const int CLASS_PERK_KEY = 1000;

    /// <summary>Perks of a class. A perk's key is its class times this, plus its tier.</summary>
    public const int TierLeng = 5;

    /// <summary>Results of a charm spin below this are prizes, the others pendants.</summary>
    public const int Prizes = 16;

    public const int Achievements = 10;

    /// <summary>The number of prizes that the player selects, two of each of the three lower rarities.</summary>
    public const int PrizeSlots = 6;

    public const int PrizesPerSpin = 3;

    /// <summary>The rarity after those of <see cref="SpinPrizes"/>.</summary>
    public const int PendantTier = 5;

    static readonly TuningStats[] skillRows =
    [
        Charms_SkillsRequirements_Tier1,
        Charms_SkillsRequirements_Tier2,
        Charms_SkillsRequirements_Tier3,
        Charms_SkillsRequirements_Tier4,
    ];

    static readonly TuningStats[] classPerkRows =
    [
        Charms_ClassPerkRequirements_Tier1,
        Charms_ClassPerkRequirements_Tier2,
        Charms_ClassPerkRequirements_Tier3,
        Charms_ClassPerkRequirements_Tier4,
        Charms_ClassPerkRequirements_Tier5,
    ];

    static readonly TuningStats[] pendantRows =
    [
        Charms_UpgradeRequirementsGreen,
        Charms_UpgradeRequirementsBlue,
        Charms_UpgradeRequirementsPurple,
        Charms_UpgradeRequirementsHeroes,
    ];

    static readonly (BattleStatType Stat, float Step)[] boosts =
    [
        (BattleStatType.Hp, 0.005f),
        (BattleStatType.Attack, 0.005f),
        (BattleStatType.Armor, 0.01f),
        (BattleStatType.Speed, 0.02f),
    ];

    /// <summary>The prizes of a spin in groups from common to rare.</summary>
    public static readonly IReadOnlyList<IReadOnlyList<Currency>> SpinPrizes =
    [
        [Currency.Gold, Currency.Ooze, Currency.Silver, Currency.PokerChips, Currency.GuildShekels],
        [Currency.SummonScrolls, Currency.CharmShards, Currency.ShardsHeroPurple, Currency.ShardsArtifactPurple],
        [Currency.CharmShards, Currency.Relics, Currency.Candles, Currency.Mutagens],
        [Currency.SuperMutagens, Currency.CurrencyBox],
        [Currency.ShardsArtifactUltra],
    ];

    static readonly Currency[] allPrizes = [.. SpinPrizes.SelectMany(group => group)];

    static readonly Currency[] achievementPrizes =
    [
        Currency.PokerChips,
        Currency.SummonScrolls,
        Currency.Orbs,
        Currency.Mutagens,
        Currency.SuperMutagens,
    ];

    public static int GetMaxUpgradeLevel(TuningDB tuning) => skillRows.Max(tuning.GetMax);

    /// <summary>The levels of the charm's four perks.</summary>
    public static int[] GetCharmTiers(TuningDB tuning, int level) =>
        [.. skillRows.Select(row => HeroLevels.CountReached(tuning.GetArray(row), level))];

    /// <summary>The charm levels at which one of the four perks gains a level.</summary>
    public static IReadOnlyList<int> GetPerkSteps(TuningDB tuning, int perk) => tuning.GetArray(skillRows[perk]);

    /// <summary>What a charm adds to its hero, as fractions by stat.</summary>
    public static Dictionary<BattleStatType, float> GetBoosts(TuningDB tuning, int level)
    {
        var total = new Dictionary<BattleStatType, float>();
        for (var i = 0; i < boosts.Length; i++)
        {
            var from = i == 0 ? 0 : tuning.GetValue(skillRows[i - 1], 0);
            total[boosts[i].Stat] = level < from ? 0 : boosts[i].Step * (level - from);
        }
        return total;
    }

    /// <param name="tier">0 to 2 a green, blue or purple pendant of the hero's faction, 3 the hero's own.</param>
    public static int GetPendantRaw(HeroDataRaw hero, int tier) =>
        tier == 3 ? PendantData.GetHeroPendantRaw(hero._index) : ((int)StringX.WhiteAsPurple(hero._type) + 1) * Core.PowInt(10, tier);

    /// <summary>The pendants for the next level, by their number; nothing at the last one.</summary>
    public static Dictionary<int, int>? GetPendantRequirements(TuningDB tuning, HeroDataRaw hero, int level)
    {
        if (level >= GetMaxUpgradeLevel(tuning))
            return null;
        var needed = new Dictionary<int, int>();
        for (var tier = 0; tier < pendantRows.Length; tier++)
            if (tuning.GetValue(pendantRows[tier], level) is var count and > 0)
                needed[GetPendantRaw(hero, tier)] = count;
        return needed;
    }

    /// <summary>The charm levels of the class that a perk's next level needs.</summary>
    public static int GetClassPerkRequirement(TuningDB tuning, int key, int level) => tuning.GetValue(classPerkRows[key % TierLeng], level);

    /// <summary>The highest level of a class perk: the one reached when every elite of the class has the highest charm level.</summary>
    /// <param name="elites">Elite heroes of the class.</param>
    public static int GetClassPerkMaxLevel(TuningDB tuning, int key, int elites) =>
        HeroLevels.CountReached(tuning.GetArray(classPerkRows[key % TierLeng]), GetMaxUpgradeLevel(tuning) * elites);

    /// <summary>All classes share their first two perks.</summary>
    public static CharmClassPerk GetClassPerk(int key) =>
        (CharmClassPerk)(key % TierLeng + 1 + (key % TierLeng < 2 ? 0 : key / TierLeng * 3));

    public static int GetFirstPrize(int tier) => SpinPrizes.Take(tier).Sum(group => group.Count);

    public static int GetPrizeTier(int prize) => Enumerable.Range(1, SpinPrizes.Count - 1).Count(tier => prize >= GetFirstPrize(tier));

    /// <summary>How likely one of a spin's prizes is of this rarity.</summary>
    public static float GetSpinChance(TuningDB tuning, int tier) =>
        tuning.GetValue(Charms_SpinsOddsDisplay, tier) / (float)tuning.GetArray(Charms_SpinsOddsDisplay).Sum();

    /// <summary>Whether a prize may be chosen for one of the six slots: two of each of the three common groups.</summary>
    public static bool IsPrizeOfSlot(int slot, int prize)
    {
        var first = GetFirstPrize(slot / 2);
        return prize >= first && prize < first + SpinPrizes[slot / 2].Count;
    }

    /// <summary>What a number of a charm spin stands for: a prize, or from <see cref="Prizes"/> on a pendant.</summary>
    /// <param name="heroes">The player's two heroes, -1 for none.</param>
    /// <param name="slots">The player's six prizes.</param>
    public static int GetSpinResultIndex(TuningDB tuning, int roll, IReadOnlyList<int> heroes, IReadOnlyList<int> slots)
    {
        var pendants = tuning.GetCount(Charms_SpinsOdds) - 4;
        if (roll >= pendants)
            return roll - pendants < heroes.Count ? (heroes[roll - pendants] + 1) * PendantData.HERO_PENDANT_ADD_ON : roll;
        return roll < slots.Count ? slots[roll] : GetFirstPrize(roll / 2) + roll % 2;
    }

    /// <param name="goldPack">The size of the shop's gold pack.</param>
    public static Reward GetSpinPrize(TuningDB tuning, int prize, int goldPack, int oozePack) =>
        new(
            allPrizes[prize],
            tuning.GetValue(Charms_SpinsRewards, prize)
                * allPrizes[prize] switch
                {
                    Currency.Gold => goldPack,
                    Currency.Ooze => oozePack,
                    _ => 1,
                }
        );

    /// <param name="StepsThatRise">Each top milestone costs one step more than the last, up to this many.</param>
    [TuningRow(Charms_TuningValues)]
    sealed record Amounts(
        int StepsThatRise,
        int PointsPerStep,
        int PointsPerSpin,
        int MilestoneShards,
        int PointsPerUpgrade,
        int WelcomeSpins,
        int WelcomeShards
    );

    public static int GetPointsPerSpin(TuningDB tuning) => tuning.Read<Amounts>().PointsPerSpin;

    public static int GetPointsPerUpgrade(TuningDB tuning) => tuning.Read<Amounts>().PointsPerUpgrade;

    /// <summary>The points that the next top milestone costs.</summary>
    public static int GetTopMilestoneCost(TuningDB tuning, int collected) =>
        tuning.Read<Amounts>().PointsPerStep * Math.Min(collected + 1, tuning.Read<Amounts>().StepsThatRise);

    public static Reward GetTopMilestoneReward(TuningDB tuning) => new(Currency.CharmShards, tuning.Read<Amounts>().MilestoneShards);

    public static Reward[] GetWelcomeGift(TuningDB tuning) =>
        [new(Currency.CharmSpins, tuning.Read<Amounts>().WelcomeSpins), new(Currency.CharmShards, tuning.Read<Amounts>().WelcomeShards)];

    // Achievements 0 to 4 count heroes whose charm has a certain level, 5 to 9 the charm levels of a faction.
    static bool IsOfFaction(int achievement) => achievement >= achievementPrizes.Length;

    /// <summary>The faction whose charm levels an achievement adds up; nothing when it counts heroes.</summary>
    public static ColorType? GetAchievementFaction(int achievement) =>
        IsOfFaction(achievement) ? (ColorType)(achievement - achievementPrizes.Length) : null;

    /// <summary>The charm level at which a hero counts for an achievement.</summary>
    public static int GetAchievementLevel(TuningDB tuning, int achievement) =>
        achievement < skillRows.Length ? tuning.GetValue(skillRows[achievement], 0) : tuning.GetMax(skillRows[^1]);

    public static int GetAchievementRequirement(TuningDB tuning, int achievement, int claims) =>
        IsOfFaction(achievement)
            ? tuning.GetValueWithAutoCap(Charms_Achievement_Faction_Requirements, claims)
            : tuning.GetValue(Charms_Achievement_Generic_Requirements, achievement) * (claims + 1);

    public static Reward GetAchievementReward(TuningDB tuning, int achievement, int claims) =>
        IsOfFaction(achievement)
            ? new(Currency.CharmSpins, tuning.GetValue(Charms_Achievement_Faction_Rewards, claims))
            : new(achievementPrizes[achievement], tuning.GetValue(Charms_Achievement_Generic_Rewards, achievement));

    public static int GetAchievementPoints(TuningDB tuning, int achievement) =>
        tuning.GetValue(Charms_Achievement_PointRewards, IsOfFaction(achievement) ? 0 : achievement + 1);

    /// <summary>The weight of each pendant colour in a shard.</summary>
    public static int[] ShardWeights(TuningDB tuning) => tuning.GetArray(Charms_ShardsOdds);

    /// <summary>The weight of each roll: its share of the odds shown for its rarity. Rolls come in pairs, then one mythic and the pendants.</summary>
    public static int[] SpinWeights(TuningDB tuning)
    {
        var shares = tuning.GetArray(Charms_SpinsOdds);
        int TierOf(int roll) => roll >= shares.Length - 4 ? PendantTier : roll / 2;
        int SharesOf(int tier) => shares.Where((_, roll) => TierOf(roll) == tier).Sum();
        return [.. shares.Select((share, roll) => tuning.GetValue(Charms_SpinsOddsDisplay, TierOf(roll)) * share / SharesOf(TierOf(roll)))];
    }
}
