/*
 * Gives the number of faces for each kind of die.
 */
namespace Game.Minigames;

/// <summary>What is fixed about the dice board.</summary>
public static class MonopolyBoardConsts
{
    public enum DiceType
    {
        D6,
        D12,
        D20,
        D4,
    }

    /// <summary>
    /// D6 falls to the default arm, as does any value outside the enum.
    /// </summary>
    public static int FacesOf(DiceType dice) =>
        dice switch
        {
            DiceType.D12 => 12,
            DiceType.D20 => 20,
            DiceType.D4 => 4,
            _ => 6,
        };
}
