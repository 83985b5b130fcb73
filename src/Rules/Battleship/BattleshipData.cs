using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>The present board of the battleship event. The event's Collections hold one entry for each finished board.</summary>
public sealed class BattleshipData : IDailyGift
{
    public enum MissTypes
    {
        None,
        Attempts,
        Waters,
    }

    /// <summary>The tiles that were hit, by ship.</summary>
    public Dictionary<int, List<int>> Hits { get; set; } = [];
    public Dictionary<MissTypes, List<int>> Misses { get; set; } = [];
    public List<int> CollectedShips { get; set; } = [];
    public int DailyRewardIndex { get; set; }

    /// <summary>How many are claimed, over all rounds.</summary>
    public int Milestones { get; set; }

    public bool IsSunk(TuningDB tuning, int ship) =>
        Hits.TryGetValue(ship, out var tiles) && tiles.Count >= BattleshipRules.Length(tuning, ship);

    public int CompletionCount(TuningDB tuning) => Hits.Keys.Count(ship => IsSunk(tuning, ship));

    /// <summary>The ships that are sunk and not collected.</summary>
    public List<int> GetKilledBoats(TuningDB tuning) => [.. Hits.Keys.Where(ship => IsSunk(tuning, ship)).Except(CollectedShips).Order()];

    /// <summary>The ship that was hit on this tile, or -1.</summary>
    public int GetTileBoatIndex(int tile) => Hits.Keys.FirstOrDefault(ship => Hits[ship].Contains(tile), -1);

    public bool IsClickable(TuningDB tuning, int tile) =>
        tile is >= 0 and < BattleshipRules.Tiles
        && CompletionCount(tuning) < BattleshipRules.Ships
        && !Hits.Values.Concat(Misses.Values).Any(tiles => tiles.Contains(tile));

    /// <summary>Marks a shot at a clickable tile. Returns the ship that it hits, or -1.</summary>
    public int Shoot(List<List<int>> layout, int tile)
    {
        var ship = layout.FindIndex(tiles => tiles.Contains(tile));
        if (ship >= 0)
            Hits[ship] = [.. Hits.GetValueOrDefault(ship, []), tile];
        else
            Misses[MissTypes.Waters] = [.. Misses.GetValueOrDefault(MissTypes.Waters, []), tile];
        return ship;
    }

    /// <summary>Collects a sunk ship. True: it was the last one, and the board is new.</summary>
    public bool Collect(GameEventData record, int ship)
    {
        CollectedShips.Add(ship);
        if (CollectedShips.Count < BattleshipRules.Ships)
            return false;
        record.Collections.Add(record.Collections.Count);
        (Hits, Misses, CollectedShips) = ([], [], []);
        return true;
    }

    /// <summary>The ships collected in the whole event.</summary>
    public int Points(GameEventData record) => CollectedShips.Count + BattleshipRules.Ships * record.Collections.Count;
}

public static class BattleshipRules
{
    public const int GRID_SIZE = 8,
        Tiles = GRID_SIZE * GRID_SIZE,
        Ships = 5;

    static readonly Currency[] milestones =
    [
        Gems,
        SummonScrolls,
        Gems,
        SummonScrolls,
        ShardsHeroPurple,
        SummonScrolls,
        ShardsHeroPurple,
        SummonScrolls,
        ShardsHeroPurple,
        SummonScrolls,
        ShardsHeroPurple,
        SummonScrolls,
        Relics,
        HeroCard,
        Relics,
        HeroCard,
    ];

    public static MilestoneTrack Track(TuningDB tuning) => new(tuning, Event_Battleship_Requirements, Event_Battleship_Rewards, milestones);

    public static int Length(TuningDB tuning, int ship) => tuning.GetValue(Event_Battleship_BoatSizes, ship);

    [TuningRow(Event_Battleship_BaseRewards)]
    sealed record Amounts(int HitGems, int ShipRockets, int BoardScrolls, int BoardRockets);

    public static Reward HitReward(TuningDB tuning) => new(Gems, tuning.Read<Amounts>().HitGems);

    public static Reward ShipReward(TuningDB tuning) => new(EventRockets, tuning.Read<Amounts>().ShipRockets);

    public static Reward[] BoardRewards(TuningDB tuning) =>
        [new(SummonScrolls, tuning.Read<Amounts>().BoardScrolls), new(EventRockets, tuning.Read<Amounts>().BoardRockets)];

    /// <summary>Rockets fly faster for players who have seen many of them.</summary>
    public static float RocketWaitingTime(int xpLevel, int misses) =>
        xpLevel >= 100 || misses > 500 ? 0.07f
        : misses > 250 ? 0.14f
        : misses > 100 ? 0.2f
        : misses > 50 ? 0.3f
        : 0.4f;

    /// <summary>The hit rate is too high for guessing, which suggests that misses were undone.</summary>
    public static bool IsSuspect(int hits, int misses) =>
        hits + misses is > 20 and var shots
        && (float)hits / shots
            > shots switch
            {
                <= 50 => 0.75f,
                <= 100 => 0.7f,
                <= 200 => 0.65f,
                _ => 0.6f,
            };
}
