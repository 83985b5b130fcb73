/*
 * Builds and fills a perk medal for two uses: as a button in the temple hall, and as a plain
 * picture on the perk screen. Init compares the level to show with the level reached, and from
 * that sets the lock, rays, title and candles.
 */
namespace Game.Ascension;

/// <summary>The medal of a temple perk, with a candle for each level that is reached.</summary>
public sealed class UI_TemplePopup_Perk : Component
{
    Sprite picture = null!,
        rays = null!,
        padlock = null!;
    Sprite[] candles = [];
    Label title = null!;

    /// <summary>
    /// Without a click handler the bare face is returned, so the medal is no button.
    /// </summary>
    internal static UI_TemplePopup_Perk Build(Action? clicked = null)
    {
        // Candle i stands at (i - 2) * 33, so the first is at -66 and the third in the middle.
        var perk = new UI_TemplePopup_Perk
        {
            rays = Kit.Part("rays").Sized(330, 330).Spinning(12).At(0, 40),
            picture = Kit.Part("white").At(0, 42),
            padlock = Kit.Icon(Kit.Atlas, "padlock_gold", 52).At(80, 98),
            title = Kit.Loud("", Token.Body, 180).At(0, -40),
            candles =
            [
                .. Enumerable
                    .Range(0, TempleRules.ASCENSION_LENG)
                    .Select(static i => Kit.Icon(Kit.Atlas, "ascension_coin", 40).At((i - 2) * 33, -80)),
            ],
        };
        var face = Kit.Plate("white_round", 192, 228)
            .Tinted(AscensionKit.Temple.Deep)
            .Holding(perk.rays, Kit.Plate("picture_frame_gold", 200, 236), perk.picture, perk.title, perk.padlock);
        face.Holding([.. perk.candles.Select(static candle => candle.Node)]);
        var node = clicked is null ? face.Node : Kit.Bare(face, 200, 236, clicked).Node;
        return node.Named("perk").Add(perk);
    }

    /// <param name="forceLevel">From 0. Without it the perk is shown as far as it is reached.</param>
    internal void Init(int index, ColorType faction, int? forceLevel = null)
    {
        var reached = TempleData.GetPerkLevel(index, faction);
        // Addition binds tighter than ??, so a forceLevel of 2 shows level 3, and null falls
        // through to the level reached.
        var level = forceLevel + 1 ?? reached;
        // The minimum of 1 keeps an unreached perk locked: with level and reached both 0, a plain
        // comparison would open it.
        var isOpen = reached >= Math.Max(level, 1);
        picture.Show(Kit.Atlas, $"ascPerk_{(int)faction}_{index}", 120);
        picture.Colour = isOpen ? Colour.White : Token.Locked;
        rays.Colour = ColorList.GetHighlightColor(faction, 0.4f + 0.12f * level);
        (rays.Node.Active, padlock.Node.Active) = (isOpen, !isOpen);
        title.Text = $"{TempleData.GetPerkFullName(faction, index, false)}{forceLevel + 1}";
        // Looking at level 3 with only 1 reached lights one candle. Looking at level 1 with 3
        // reached also lights one.
        for (var i = 0; i < candles.Length; i++)
            candles[i].Colour = i < Math.Min(level, reached) ? Colour.White : Token.Locked.WithAlpha(0.3f);
    }
}
