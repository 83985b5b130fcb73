using System.Text.Json.Serialization;
using static Rules.Enums;
using static Rules.MonopolyBoardConsts;

namespace Rules;

/// <summary>One roll's walk.</summary>
/// <param name="From">The slot on which it began.</param>
/// <param name="Passing">For passing the start, or landing on it.</param>
/// <param name="Landing">What the last tile paid.</param>
public sealed record DiceMove(int From, int Steps, Reward? Passing, Reward? Landing)
{
    public int To => (From + Steps) % BOARD_SIZE;
    public IEnumerable<Reward> Rewards => new[] { Passing, Landing }.OfType<Reward>();
}

/// <summary>The own data of the dice board's event: the player's progress on the present board.</summary>
public sealed class MonopolyBoard : IDailyGift
{
    /// <summary>All steps walked on this board.</summary>
    public int OverallSlot { get; set; }

    /// <summary>The color tiles that the player has landed on.</summary>
    public List<int> LandedSlots { get; set; } = [];

    /// <summary>The slots of the egg tiles that have paid.</summary>
    public List<int> CollectedEggs { get; set; } = [];
    public int CollectedSets { get; set; }
    public int DailyRewardIndex { get; set; }

    [JsonIgnore]
    public int CurrentSlotIndex => OverallSlot % BOARD_SIZE;

    /// <summary>No die is rolled until the sets are claimed.</summary>
    [JsonIgnore]
    public bool IsBoardCompleted => GetSetCompletions() == Sets;

    [JsonIgnore]
    public bool IsSetReady => CollectedSets < GetSetCompletions();

    /// <summary>How many tiles of the set are found, which is also the number of stars that each of them pays.</summary>
    public int GetStarCount(ColorType color) => LandedSlots.Count(slot => ColorOf(slot) == color);

    public int GetSetCompletions() => LandedSlots.CountBy(ColorOf).Count(static set => set.Value == TILES_PER_COLOR);

    /// <summary>Moves the pawn. Paying is the caller's business.</summary>
    /// <param name="caveRoll">Takes the next roll for the cave. Called only when the pawn lands there.</param>
    public DiceMove Walk(TuningDB tuning, int steps, Func<int> caveRoll)
    {
        var from = CurrentSlotIndex;
        OverallSlot += steps;
        return new(from, steps, from + steps >= BOARD_SIZE ? PassReward(tuning) : null, Land(tuning, CurrentSlotIndex, caveRoll));
    }

    Reward? Land(TuningDB tuning, int slot, Func<int> caveRoll)
    {
        switch (TileTypesOrder[slot])
        {
            case TileType.Color:
                if (!LandedSlots.Contains(slot))
                    LandedSlots.Add(slot);
                return Stars(GetStarCount(ColorOf(slot)));
            case TileType.EggGift when !CollectedEggs.Contains(slot):
                CollectedEggs.Add(slot);
                return EggReward(tuning, slot);
            case TileType.QuestionMark:
                return GetQuestionReward(tuning, caveRoll());
            default:
                return null;
        }
    }

    /// <summary>Claims all completed sets and returns what they pay. The sixth adds the board's rewards, and the next board begins.</summary>
    public List<Reward> ClaimSets(TuningDB tuning)
    {
        List<Reward> rewards = [];
        while (IsSetReady)
            rewards.Add(SetReward(tuning, CollectedSets++));
        if (CollectedSets < Sets)
            return rewards;
        (OverallSlot, CollectedSets, LandedSlots, CollectedEggs) = (0, 0, [], []);
        return [.. rewards, .. BoardRewards(tuning)];
    }
}
