/*
 * Turns ranks, rarities and positions into a ColorType through fixed switches; GetHighlightColor
 * then makes a Colour of it where a caller wants one. Glows and outlines skip that step and read
 * their own tables of values, keyed by ColorType. The lookups keep no state and answer unknown
 * input with a fallback instead of throwing. Only the two Dax flags change, and reading a Dax
 * colour is what flips them.
 */
namespace Game;

// Colours of tiers and places, and the glow colours of factions.
public static partial class ColorList
{
    // Dax throws two blades; each changes between two colours with every throw.
    [SurvivesRelaunch("Only alternates between two looks or sounds")]
    static bool daxSwitch1,
        daxSwitch2;

    static readonly Colour magenta = new(1, 0, 1),
        cyan = new(0, 1, 1);

    /// <summary>
    /// Tier 2 has no arm of its own: it gets purple from the fallback, as does a tier below 0 or
    /// above 5.
    /// </summary>
    public static Colour GetRarityTierColor(int rarityTier, float alpha = 1) =>
        GetHighlightColor(
            rarityTier switch
            {
                0 => ColorType.Green,
                1 => ColorType.Blue,
                3 => ColorType.Yellow,
                4 => ColorType.Red,
                5 => ColorType.White,
                _ => ColorType.Purple,
            },
            alpha
        );

    /// <summary>
    /// A rarity without an arm comes out red, the top colour, so a new low one needs its own line.
    /// </summary>
    public static ColorType GetHeroRarityColorType(RarityType rarity) =>
        rarity switch
        {
            RarityType.Base => ColorType.Green,
            RarityType.Super => ColorType.Blue,
            RarityType.Elite => ColorType.Purple,
            RarityType.RareElite => ColorType.Yellow,
            _ => ColorType.Red,
        };

    /// <summary>
    /// The white arm compares numeric values, so it relies on the grand master ranks lying together
    /// in the enum.
    /// </summary>
    public static ColorType GetHeroRankColorType(RankType rank) =>
        rank switch
        {
            RankType.Super or RankType.SuperPlus => ColorType.Blue,
            RankType.Elite or RankType.ElitePlus => ColorType.Purple,
            RankType.Ultra or RankType.UltraPlus => ColorType.Yellow,
            RankType.Master or RankType.MasterPlus => ColorType.Red,
            >= RankType.GrandMaster and <= RankType.GrandMaster4 => ColorType.White,
            _ => ColorType.Green,
        };

    /// <summary>By position, from 1 to 5.</summary>
    public static ColorType GetRankingColorType(int rank) =>
        rank switch
        {
            1 => ColorType.Blue,
            2 => ColorType.Purple,
            3 => ColorType.Yellow,
            4 => ColorType.Red,
            5 => ColorType.White,
            _ => ColorType.Green,
        };

    public static Colour GetRankColorByIndex(int rank) => GetHighlightColor(GetRankingColorType(rank));

    /// <summary>
    /// Undoes GetRankingColorType for 1 to 5, so change both together. Position 6 becomes green and
    /// comes back as 0.
    /// </summary>
    public static int GetRankingIndex(ColorType colorType) =>
        colorType switch
        {
            ColorType.Blue => 1,
            ColorType.Purple => 2,
            ColorType.Yellow => 3,
            ColorType.Red => 4,
            ColorType.White => 5,
            _ => 0,
        };

    /// <summary>The light around a faction's things. Each faction has its own strength unless one is given.</summary>
    public static Colour GetGlowColor(ColorType type, float? alpha = null)
    {
        var (colour, own) = type switch
        {
            ColorType.Red => (new Colour(1, 0.15f, 0.15f), 0.55f),
            ColorType.Green => (new Colour(0, 1, 0), 0.32f),
            ColorType.Yellow => (new Colour(1, 0.8f, 0.3f), 0.42f),
            ColorType.Blue => (new Colour(0.1f, 0.6f, 1), 0.5f),
            ColorType.Purple => (new Colour(0.5f, 0, 1), 0.6f),
            ColorType.White => (new Colour(0.75f, 0.8f, 1), 0.6f),
            _ => (default, 0),
        };
        // The range test relies on Red and White enclosing the other factions in the enum. Only
        // null picks the faction's own strength: red gives 0.55 then, but a given 0 stays 0.
        return type is >= ColorType.Red and <= ColorType.White ? colour.WithAlpha(alpha ?? own) : default;
    }

    /// <summary>
    /// An unlisted type ignores alpha and gets the default colour.
    /// </summary>
    public static Colour GetOutlineColor(ColorType type, float alpha = 1) =>
        type switch
        {
            ColorType.Red => new(0.4f, 0, 0, alpha),
            ColorType.Green => new(0, 0.34f, 0.02f, alpha),
            ColorType.Yellow => new(0.58f, 0.28f, 0, alpha),
            ColorType.Blue => new(0, 0.24f, 0.74f, alpha),
            ColorType.Purple => new(0.24f, 0, 0.52f, alpha),
            ColorType.White => new(0.33f, 0.26f, 0.38f, alpha),
            _ => default,
        };

    /// <summary>
    /// Looks without flipping: true once DaxColor1 has given magenta, so that its next read gives
    /// cyan.
    /// </summary>
    public static bool IsDaxCyan => daxSwitch1;

    /// <summary>Magenta, cyan, magenta …: each read gives the next.</summary>
    public static Colour DaxColor1 => (daxSwitch1 = !daxSwitch1) ? magenta : cyan;
    /// <summary>
    /// Has its own flag, so the blades alternate independently. Read it once per throw and keep the
    /// result, as a second read skips a colour.
    /// </summary>
    public static Colour DaxColor2 => (daxSwitch2 = !daxSwitch2) ? magenta : cyan;
}
