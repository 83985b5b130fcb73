/*
 * Turns rarity tiers, hero ranks and factions into colours: tiers go through the highlight
 * palette, ranks yield only a ColorType for the caller to look up, and glows have values of their
 * own.
 */
namespace Game;

// Colours of tiers and places, and the glow colours of factions.
public static partial class ColorList
{
    // Dax's blade alternates between two colours with every throw.
    [SurvivesRelaunch("Only alternates between two looks or sounds")]
    static bool daxSwitch2;

    static readonly Colour magenta = new(1, 0, 1),
        cyan = new(0, 1, 1);

    /// <summary>
    /// Tier 2 has no case of its own: it shares purple with every number outside 0 to 5.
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
    /// The range relies on the order of RankType: a rank inserted between its bounds turns white,
    /// one added elsewhere green.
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
        // Types outside the range stay clear even when an alpha is given, which would otherwise
        // make them a visible black.
        return type is >= ColorType.Red and <= ColorType.White ? colour.WithAlpha(alpha ?? own) : default;
    }

    /// <summary>
    /// Each read flips the switch, magenta first, then cyan, so read it once per throw and keep the
    /// result.
    /// </summary>
    public static Colour DaxColor2 => (daxSwitch2 = !daxSwitch2) ? magenta : cyan;
}
