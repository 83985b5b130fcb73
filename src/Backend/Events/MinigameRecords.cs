using System.Text.Json.Nodes;
using static Rules.Enums;

namespace Backend;

/// <summary>How the week's minigame begins.</summary>
static class MinigameRecords
{
    public static JsonObject Battleship() =>
        new()
        {
            ["Hits"] = new JsonObject(),
            ["Misses"] = new JsonObject(),
            ["CollectedShips"] = new JsonArray(),
            ["DailyRewardIndex"] = 0,
            ["Milestones"] = 0,
        };

    public static JsonObject Monopoly() =>
        new()
        {
            ["OverallSlot"] = 0,
            ["LandedSlots"] = new JsonArray(),
            ["CollectedEggs"] = new JsonArray(),
            ["CollectedSets"] = 0,
            ["DailyRewardIndex"] = 0,
        };

    public static JsonObject CarSmash(Player player)
    {
        var car = new JsonObject
        {
            ["Hp"] = 100,
            ["PerkIndex"] = 0,
            ["RollCount"] = 0,
            ["Index"] = 0,
            ["CollectedGifts"] = new JsonArray(),
        };
        foreach (var (key, rolls) in NextCar(player))
            car[key] = rolls!.DeepClone();
        car["NextRollData"] = NextCar(player);
        car["HammersSent"] = new JsonArray();
        car["HammersCollected"] = new JsonArray();
        car["MilestoneCollected"] = false;
        car["DailyRewardIndex"] = 0;
        return car;
    }

    /// <summary>Four gifts, two to four critical hits of twenty, and three cars to go on with.</summary>
    static JsonObject NextCar(Player player)
    {
        var random = player.Random;
        var hits = Enumerable.Range(0, 20).ToArray();
        random.Shuffle(hits);
        return new()
        {
            ["RewardRolls"] = Numbers(Enumerable.Range(0, 4).Select(_ => random.Next(5))),
            ["CritRolls"] = Numbers(hits.Take(random.Next(2, 5))),
            ["CarRolls"] = Numbers(Enumerable.Range(0, 3).Select(_ => Car(player))),
        };
    }

    /// <summary>A car's perk: first how rare it is, then one of those.</summary>
    static int Car(Player player)
    {
        int[][] perks =
        [
            [0, 6, 9, 3],
            [1, 4, 10, 7],
            [5, 8, 11, 2],
            [12],
        ];
        var rarity = perks[player.Random.Pick(player.Tuning.GetArray(TuningStats.Event_CarSmash_CarOdds))];
        return rarity[player.Random.Next(rarity.Length)];
    }

    static JsonArray Numbers(IEnumerable<int> numbers) => [.. numbers.Select(number => (JsonNode)number)];
}
