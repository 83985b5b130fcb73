using static Rules.Enums;

namespace Rules;

/// <summary>The factions that a player wants from orbs, one bit each. 0 is the same as all.</summary>
public static class OrbFactions
{
    public const int All = 63;

    private const int PurpleAndWhite = 48;

    public static int FlagOf(ColorType faction) => 1 << (int)faction;

    /// <summary>Purple and White alone are refused: they would be a short cut to the rarest fighters.</summary>
    public static bool IsLegal(int selection) => selection is > 0 and <= All && (selection & ~PurpleAndWhite) != 0;

    public static bool Holds(int selection, ColorType faction) => selection == 0 || (selection & FlagOf(faction)) != 0;
}
