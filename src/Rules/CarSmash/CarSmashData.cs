using System.Text.Json.Serialization;

namespace Rules;

/// <summary>What chance has decided for one car.</summary>
public class CarSmashRolls
{
    /// <summary>The kind of each gift.</summary>
    public List<int> RewardRolls { get; set; } = [];

    /// <summary>The hits that are critical, of each twenty.</summary>
    public List<int> CritRolls { get; set; } = [];

    /// <summary>The cars that are offered after it.</summary>
    public List<CarSmashData.PerkTypes> CarRolls { get; set; } = [];
}

/// <summary>The present car of the car smash event, and the hammers of friends. The event's Collections are the claimed milestones.</summary>
public sealed class CarSmashData : CarSmashRolls, IDailyGift
{
    public const int GIFTS_PER_CAR = 4,
        FullHp = 100,
        GiftStep = FullHp / GIFTS_PER_CAR,
        CritCycle = 20;

    const int Damage = 5;

    public enum PerkTypes
    {
        None,
        CritDamage2x,
        CritDamage4x,
        Hp10,
        Hp20,
        Hp40,
        BlueShard,
        PokerChips1x,
        PokerChips3x,
        Cans1,
        Cans3,
        Cans10,
        GoldenCar,
    }

    /// <summary>May fall below 0.</summary>
    public int Hp { get; set; } = FullHp;
    public PerkTypes PerkIndex { get; set; }

    /// <summary>The hits on this car.</summary>
    public int RollCount { get; set; }

    /// <summary>The cars that were wrecked and replaced; a golden one counts twice.</summary>
    public int Index { get; set; }
    public List<int> CollectedGifts { get; set; } = [];

    /// <summary>Null on the client from the pick of a car until the backend's answer.</summary>
    public CarSmashRolls? NextRollData { get; set; }

    [JsonPropertyName("HammersSent")]
    public List<string> HammersSentByMe { get; set; } = [];
    public List<string> HammersCollected { get; set; } = [];

    /// <summary>The prize for sending hammers is claimed.</summary>
    public bool MilestoneCollected { get; set; }
    public int DailyRewardIndex { get; set; }

    /// <summary>The damage in percent.</summary>
    [JsonIgnore]
    public int Progress => Math.Min(FullHp, FullHp - Hp);

    [JsonIgnore]
    public bool IsWrecked => Hp <= 0;

    /// <summary>The next car can be picked.</summary>
    [JsonIgnore]
    public bool IsAllCollected => CollectedGifts.Count >= GIFTS_PER_CAR;

    [JsonIgnore]
    public bool IsGoldenCar => PerkIndex == PerkTypes.GoldenCar;

    int CritDamage =>
        PerkIndex switch
        {
            PerkTypes.CritDamage2x => 30,
            PerkTypes.CritDamage4x => 60,
            _ => 15,
        };

    public (int Damage, bool IsCritical) Hit()
    {
        var isCritical = CritRolls.Contains(++RollCount % CritCycle);
        var damage = isCritical ? CritDamage : Damage;
        Hp -= damage;
        return (damage, isCritical);
    }

    public List<int> ReadyGifts() => [.. Enumerable.Range(0, Progress / GiftStep).Except(CollectedGifts)];

    public Reward GetGiftReward(TuningDB tuning, int gift) => CarSmashRules.Gift(tuning, RewardRolls[gift], IsGoldenCar);

    public Reward CollectGift(TuningDB tuning, int gift)
    {
        CollectedGifts.Add(gift);
        return GetGiftReward(tuning, gift);
    }

    /// <summary>Returns the points that the wreck brings.</summary>
    public int CountWreck()
    {
        var points = IsGoldenCar ? 2 : 1;
        Index += points;
        return points;
    }

    /// <summary>Replaces the wreck and uses up the next rolls. Returns the points that the wreck brings.</summary>
    public int PickCar(PerkTypes perk)
    {
        var next = NextRollData ?? throw new InvalidOperationException("The next car's rolls have not arrived.");
        var points = CountWreck();
        (RewardRolls, CritRolls, CarRolls, NextRollData) = (next.RewardRolls, next.CritRolls, next.CarRolls, null);
        (PerkIndex, CollectedGifts, RollCount, Hp) = (perk, [], 0, CarSmashRules.StartingHp(perk));
        return points;
    }

    public bool CanSendHammer(TuningDB tuning, string friend) =>
        HammersSentByMe.Count < CarSmashRules.SendHammersMax(tuning) && !HammersSentByMe.Contains(friend);

    public bool CanReceiveHammer(TuningDB tuning, string friend) =>
        HammersCollected.Count < CarSmashRules.ReceiveHammersMax(tuning) && !HammersCollected.Contains(friend);

    public bool IsFriendsMilestoneReady(TuningDB tuning) =>
        !MilestoneCollected && HammersSentByMe.Count >= CarSmashRules.SendHammersMax(tuning);
}
