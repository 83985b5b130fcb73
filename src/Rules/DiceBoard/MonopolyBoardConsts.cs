using static Rules.Enums;
using static Rules.Enums.Currency;
using static Rules.Enums.TuningStats;

namespace Rules;

/// <summary>What is fixed about the dice board: its tiles, its dice and what they pay.</summary>
public static class MonopolyBoardConsts
{
    public const int BOARD_SIZE = 32,
        TILES_PER_COLOR = 3,
        Sets = 6;

    public enum TileType
    {
        None,
        Start,
        Color,
        QuestionMark,
        EggGift,
    }

    public enum DiceType
    {
        D6,
        D12,
        D20,
        D4,
    }

    /// <summary>By slot. Every three color tiles in a row are a set.</summary>
    public static readonly IReadOnlyList<TileType> TileTypesOrder =
    [
        .. "SCECCECCECECCECE?CECCECECCECECCE".Select(static letter =>
            letter switch
            {
                'S' => TileType.Start,
                'C' => TileType.Color,
                'E' => TileType.EggGift,
                _ => TileType.QuestionMark,
            }
        ),
    ];

    /// <summary>By slot, on a grid of 7 by 7.</summary>
    public static readonly IReadOnlyList<(int X, int Y)> TileCoords =
    [
        .. "00 01 02 03 04 05 06 16 26 25 24 34 44 45 46 56 66 65 64 63 62 61 60 50 40 41 42 32 22 21 20 10"
            .Split(' ')
            .Select(static cell => (cell[0] - '0', cell[1] - '0')),
    ];

    static readonly Currency[] milestoneRewards =
    [
        .. (Currency[])[ShardsHeroBlue, Gems, ShardsHeroBlue, Gems, ShardsHeroPurple, Orbs, ShardsHeroPurple, Orbs],
        .. (Currency[])[ShardsHeroPurple, Orbs, ShardsHeroPurple, Orbs, Relics, HeroCard, Relics, HeroCard],
    ];

    /// <summary>The cave has a small and a large prize of each.</summary>
    static readonly object[] cavePrizes = [Gems, EventDiceDust, Orbs, StatisticsType.EventMonopoly];

    public static int FacesOf(DiceType dice) =>
        dice switch
        {
            DiceType.D12 => 12,
            DiceType.D20 => 20,
            DiceType.D4 => 4,
            _ => 6,
        };

    /// <summary>The number that a die shows for a number of the roll queue.</summary>
    public static int Pips(DiceType dice, int roll) => roll % FacesOf(dice) + 1;

    /// <summary>In eggs.</summary>
    public static int Cost(TuningDB tuning, DiceType dice) => tuning.GetValue(Event_Monopoly_DiceCosts, (int)dice);

    /// <summary>The set of a color tile.</summary>
    public static ColorType ColorOf(int slot) => (ColorType)(SameBefore(slot) / TILES_PER_COLOR);

    public static Reward EggReward(TuningDB tuning, int slot) =>
        new(EventDiceDust, tuning.GetValue(Event_Monopoly_EggGiftRewards, SameBefore(slot)));

    /// <param name="PassStars">For passing the start.</param>
    /// <param name="BoardEggs">For a full board, with the gems.</param>
    [TuningRow(Event_Monopoly_PassGoRewards)]
    sealed record BoardAmounts(int PassStars, int BoardEggs, int BoardGems);

    public static Reward PassReward(TuningDB tuning) => Stars(tuning.Read<BoardAmounts>().PassStars);

    public static Reward SetReward(TuningDB tuning, int claimed) => Stars(tuning.GetValue(Event_Monopoly_SetMilestonePrizes, claimed));

    public static Reward[] BoardRewards(TuningDB tuning) =>
        [new(EventDiceDust, tuning.Read<BoardAmounts>().BoardEggs), new(Gems, tuning.Read<BoardAmounts>().BoardGems)];

    public static Reward GetQuestionReward(TuningDB tuning, int index) =>
        Reward.Of(cavePrizes[index / 2], tuning.GetValue(Event_Monopoly_QuestionMarkRollQuantity, index));

    /// <summary>The weights of the cave's prizes.</summary>
    public static IReadOnlyList<int> CaveOdds(TuningDB tuning) => tuning.GetArray(Event_Monopoly_QuestionMarkRollOdds);

    public static MilestoneTrack Track(TuningDB tuning) =>
        new(tuning, Event_Monopoly_Requirements, Event_Monopoly_Rewards, milestoneRewards);

    public static Reward Stars(int amount) => new(StatisticsType.EventMonopoly, amount);

    static int SameBefore(int slot) => TileTypesOrder.Take(slot).Count(type => type == TileTypesOrder[slot]);
}
