/*
 * Holds the fixed tables and tuning lookups of the car smash event: the perks of each car type,
 * the health a car starts with, and what picks, gifts and friends' hammers pay. It keeps no state;
 * CarSmashData owns the present car and asks here for its starting health, its gifts and the
 * hammer limits. Perk effects are constants in the code, while gift amounts, limits and odds come
 * from TuningDB.
 */
using static Rules.CarSmashData;
using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

public static class CarSmashRules
{
    /// <summary>How long before the day's end a friend must have been seen to have a hammer for the player.</summary>
    public static readonly TimeSpan SenderSeen = TimeSpan.FromHours(28);

    /// <summary>The perks of each type of car, from the most common one on.</summary>
    public static readonly PerkTypes[][] Perks =
    [
        [PerkTypes.None, PerkTypes.BlueShard, PerkTypes.Cans1, PerkTypes.Hp10],
        [PerkTypes.CritDamage2x, PerkTypes.Hp20, PerkTypes.Cans3, PerkTypes.PokerChips1x],
        [PerkTypes.Hp40, PerkTypes.PokerChips3x, PerkTypes.Cans10, PerkTypes.CritDamage4x],
        [PerkTypes.GoldenCar],
    ];

    /// <summary>
    /// A gift's roll indexes this list and, in Gift, the Event_CarSmash_DamageReward row as well,
    /// so the order must match that row and the rolls already saved.
    /// </summary>
    public static readonly Currency[] RewardOrder = [TavernRolls, EventHammers, ShardsArtifactBlue, Gems, PokerChips];

    /// <summary>
    /// Sixteen steps in order; only the currency is fixed here, and Track joins it with the tuning
    /// rows for requirements and rewards.
    /// </summary>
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

    /// <summary>
    /// The row in Perks is the rarity: Hp20 stands in row 1 and gives the value 1. A perk found in
    /// no row gives -1, which Max lifts to 0, the most common type.
    /// </summary>
    public static RarityType GetCarTypeByIndex(PerkTypes perk) =>
        (RarityType)Math.Max(0, Array.FindIndex(Perks, perks => perks.Contains(perk)));

    /// <summary>
    /// The perk's number is taken off the full 100. This can make gifts ready before the first hit:
    /// Hp40 starts at 60, so Progress is 40 and 40 / 25 gives one gift, while Hp20 gives 20 / 25 =
    /// 0.
    /// </summary>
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

    /// <summary>
    /// The same kind picks the currency and the amount, so it must be a valid index of RewardOrder.
    /// The multiplier is read only for a golden car.
    /// </summary>
    public static Reward Gift(TuningDB tuning, int kind, bool isGolden) =>
        new(RewardOrder[kind], tuning.GetValue(Event_CarSmash_DamageReward, kind) * (isGolden ? PrizeMultiplier(tuning) : 1));

    /// <param name="PrizeMultiplier">Of a golden car.</param>
    /// <param name="MostSent">Hammers for friends; the same for those that they send.</param>
    [TuningRow(Event_CarSmash_Stats)]
    sealed record Amounts(int PrizeMultiplier, int _1, int MostSent, int MostReceived, int SendAllPrize, int ReceivedHammers);

    public static int PrizeMultiplier(TuningDB tuning) => tuning.Read<Amounts>().PrizeMultiplier;

    /// <summary>
    /// Serves CarSmashData twice: as the limit on sending, and as the count that makes the friends'
    /// milestone ready.
    /// </summary>
    public static int SendHammersMax(TuningDB tuning) => tuning.Read<Amounts>().MostSent;

    /// <summary>
    /// Compared with the number of friends whose hammers were collected; at this count
    /// CanReceiveHammer turns false.
    /// </summary>
    public static int ReceiveHammersMax(TuningDB tuning) => tuning.Read<Amounts>().MostReceived;

    /// <summary>
    /// Tuning sets only the count; the currency is fixed to EventHammers, as it is for received
    /// hammers.
    /// </summary>
    public static Reward SendAllPrize(TuningDB tuning) => new(EventHammers, tuning.Read<Amounts>().SendAllPrize);

    public static Reward ReceivingHammers(TuningDB tuning) => new(EventHammers, tuning.Read<Amounts>().ReceivedHammers);

    public static IReadOnlyList<int> CarOdds(TuningDB tuning) => tuning.GetArray(Event_CarSmash_CarOdds);
}
