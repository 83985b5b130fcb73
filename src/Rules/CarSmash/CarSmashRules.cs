using static Rules.CarSmashData;
using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

public static class CarSmashRules
{
    /// <summary>A friend has a hammer for the player when they were seen so long before the day's end, or later.</summary>
    public static readonly TimeSpan SenderSeen = TimeSpan.FromHours(28);

    /// <summary>The perks of each type of car, from the most common one on.</summary>
    public static readonly PerkTypes[][] Perks =
    [
        [PerkTypes.None, PerkTypes.BlueShard, PerkTypes.Cans1, PerkTypes.Hp10],
        [PerkTypes.CritDamage2x, PerkTypes.Hp20, PerkTypes.Cans3, PerkTypes.PokerChips1x],
        [PerkTypes.Hp40, PerkTypes.PokerChips3x, PerkTypes.Cans10, PerkTypes.CritDamage4x],
        [PerkTypes.GoldenCar],
    ];

    public static readonly Currency[] RewardOrder = [TavernRolls, EventHammers, ShardsArtifactBlue, Gems, PokerChips];

    static readonly Currency[] milestones =
    [
        Gems,
        PokerChips,
        Gems,
        Relics,
        Gems,
        PokerChips,
        Gems,
        Relics,
        ShardsHeroPurple,
        PokerChips,
        ShardsHeroPurple,
        Relics,
        ShardsHeroPurple,
        PokerChips,
        ShardsHeroPurple,
        HeroCard,
    ];

    public static MilestoneTrack Track(TuningDB tuning) =>
        new(tuning, Event_CarSmash_MilestoneRequirements, Event_CarSmash_MilestoneRewards, milestones);

    public static RarityType GetCarTypeByIndex(PerkTypes perk) =>
        (RarityType)Math.Max(0, Array.FindIndex(Perks, perks => perks.Contains(perk)));

    public static int StartingHp(PerkTypes perk) =>
        perk switch
        {
            PerkTypes.Hp10 => 90,
            PerkTypes.Hp20 => 80,
            PerkTypes.Hp40 => 60,
            _ => FullHp,
        };

    /// <summary>What picking a car pays at once.</summary>
    public static Reward[] InstantRewards(PerkTypes perk) =>
        perk switch
        {
            PerkTypes.BlueShard => [new(ShardsArtifactBlue, 5)],
            PerkTypes.PokerChips1x => [new(PokerChips, 1)],
            PerkTypes.PokerChips3x => [new(PokerChips, 3)],
            PerkTypes.Cans1 => [new(EventHammers, 1)],
            PerkTypes.Cans3 => [new(EventHammers, 3)],
            PerkTypes.Cans10 => [new(EventHammers, 10)],
            _ => [],
        };

    public static Reward Gift(TuningDB tuning, int kind, bool isGolden) =>
        new(RewardOrder[kind], tuning.GetValue(Event_CarSmash_DamageReward, kind, true) * (isGolden ? PrizeMultiplier(tuning) : 1));

    public static int PrizeMultiplier(TuningDB tuning) => Stat(tuning, 0);

    public static int SendHammersMax(TuningDB tuning) => Stat(tuning, 2);

    public static int ReceiveHammersMax(TuningDB tuning) => Stat(tuning, 3);

    public static Reward SendAllPrize(TuningDB tuning) => new(EventHammers, Stat(tuning, 4));

    public static Reward ReceivingHammers(TuningDB tuning) => new(EventHammers, Stat(tuning, 5));

    public static IReadOnlyList<int> CarOdds(TuningDB tuning) => tuning.GetArray(Event_CarSmash_CarOdds);

    static int Stat(TuningDB tuning, int index) => tuning.GetValue(Event_CarSmash_Stats, index, true);
}
