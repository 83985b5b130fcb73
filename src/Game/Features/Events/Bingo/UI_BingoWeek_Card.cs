/*
 * Draws one bingo board as a grid of numbered tiles with stamps, a glow and a result banner. Build
 * makes the nodes once, and Show then fills them from the event data and stores the numbers and
 * the tier. Stamp changes a single tile without reading the data, so it depends on what the last
 * Show stored. Finish and Deal both call Show before they animate, because the same nodes serve
 * card after card.
 */
using static Rules.BingoRules;

namespace Game.Bingo;

/// <summary>The card that one of the four boards shows.</summary>
public sealed class UI_BingoWeek_Card : Component
{
    const float Width = 353,
        Height = 290,
        Across = 66,
        Down = 53;

    sealed record Tile(Sprite Ground, Sprite Stamp, Label Number);

    int board;
    /// <summary>
    /// The number of each slot, counted from zero. A negative entry marks a slot without a number,
    /// which shows as stamped from the start.
    /// </summary>
    int[] numbers = [];
    Tile[] tiles = [];
    Sprite face = null!,
        halo = null!,
        banner = null!;
    Label result = null!;

    /// <summary>0 until a line is full.</summary>
    public int BingoTier { get; private set; }

    public static UI_BingoWeek_Card Build(int board, Action tapped)
    {
        var s = new UI_BingoWeek_Card
        {
            board = board,
            face = Kit.ThemeCard(Width, Height),
            halo = Kit.Plate("glow_frame", Width, Height).Tinted(Token.Gold),
            result = Kit.Loud("", Token.Body, 186).At(0, 2),
            tiles = [.. Enumerable.Range(0, BingoRules.Slots).Select(TileAt)],
        };
        // Holds the result label, so it can only be made once the initializer has run.
        s.banner = Kit.Plate("mini_amber", 210, 44).At(0, Height / 2).Holding(s.result);
        // Like parts lie together, so that they are drawn in one go.
        s.face.Holding([
            s.halo,
            .. s.tiles.Select(static tile => tile.Ground.Node),
            .. s.tiles.Select(static tile => tile.Stamp.Node),
            .. s.tiles.Select(static tile => tile.Number.Node),
            s.banner,
        ]);
        return Kit.Bare(s.face, Width, Height, tapped).Named("card").Node.Add(s);
    }

    static Tile TileAt(int slot)
    {
        // Slots run row by row from the top left. The 2s centre a grid of five by five: slot 0
        // lands at x -132 and y 108, slot 2 at x 0.
        var (x, y) = ((slot % BOARD_SIZE - 2) * Across, (2 - slot / BOARD_SIZE) * Down + 2);
        return new(
            Kit.Plate("white_round", Across - 4, Down - 4).At(x, y),
            (slot == StarSlot ? Kit.Icon(Kit.Atlas, "star_new", 46) : Kit.Part(BingoLooks.Stamp)).At(x, y),
            Kit.Heading("", 26).At(x, y + 1)
        );
    }

    public void Show(BingoData bingo)
    {
        (numbers, BingoTier) = (bingo.GetBoard(board, liveAction: false), bingo.ReadyTier(board));
        var hits = bingo.GetHits(board);
        foreach (var (slot, tile) in tiles.Index())
        {
            // A tile of the last winning line may still pulse. Unless the tween stops first, it
            // would overwrite the colour set next.
            Tweens.Kill(tile.Ground);
            (tile.Ground.Colour, tile.Stamp.Alpha) = (Token.TextLight, 1);
            tile.Number.Text = numbers[slot] < 0 ? "" : Kit.Amount(numbers[slot] + 1);
            Mark(tile, numbers[slot] < 0 || hits.Contains(numbers[slot]));
        }
        // Switches halo and banner together. At tier 0 the card is drawn already, and what follows
        // is for a full line.
        if (!(halo.Node.Active = banner.Node.Active = BingoTier > 0))
            return;
        result.Text = LanguageManager.Get($"bing_result_{BingoTier}");
        var line = bingo.GetBingoSlots(board);
        foreach (var (slot, tile) in tiles.Index())
            (tile.Ground.Colour, tile.Stamp.Alpha) = line.Contains(slot) ? (Token.Of(Style.Amber), 1) : (Token.Locked, 0.3f);
        // Each tile starts 0.08 seconds after the one before it, so the third waits 0.16 and the
        // glow runs along the line.
        foreach (var (i, slot) in line.Index())
            tiles[slot].Ground.ColourTo(Token.Gold * 1.2f, 0.45f).Delay(i * 0.08f).Ease(Ease.InOutSine).Loop(yoyo: true);
    }

    static void Mark(Tile tile, bool isHit)
    {
        tile.Stamp.Node.Active = isHit;
        tile.Number.Colour = isHit ? Token.TextLight : Token.TextDark;
        tile.Number.Outline = isHit ? Kit.Rim(tile.Number.FontSize) : 0;
    }

    /// <summary>A ball has hit this board. A finished card takes no more stamps: the hit belongs to the next one.</summary>
    public void Stamp(int number)
    {
        // A number that is not on the card gives -1 and fails the pattern, as does any number
        // before the first Show, when the array is empty.
        if (BingoTier > 0 || Array.IndexOf(numbers, number) is not (>= 0 and var slot))
            return;
        var tile = tiles[slot];
        Mark(tile, true);
        tile.Stamp.Scaled(2.4f).Node.ScaleTo(1, 0.28f).Ease(Ease.OutBack);
        // Fades back to the colour that Show gives an unfinished card, so no redraw is needed.
        tile.Ground.Tinted(Token.Gold).ColourTo(Token.TextLight, 2.5f).Ease(Ease.InCubic);
        FXManager.Instance?.ShowFX(FXtype.n_SparklesTiny, tile.Number.Node.WorldPosition);
    }

    public void Finish(BingoData bingo)
    {
        // Comes first because it switches the banner on, and that needs a tier above 0 in the
        // data.
        Show(bingo);
        SoundManager.PlaySFX(SFX.DiceCave);
        banner.Scaled(0).Node.ScaleTo(1, 0.4f).Ease(Ease.OutBack);
        FXManager.Instance?.ShowFX(FXtype.n_SparklesBig, Node.WorldPosition);
    }

    /// <summary>Turns over to the board's next card.</summary>
    public void Deal(BingoData bingo)
    {
        SoundManager.Flip();
        Show(bingo);
        // The new content is in place while the card has no width, so it opens like the second
        // half of a turn.
        Node.Scale = new(0, 1);
        Node.ScaleTo(1, 0.35f).Ease(Ease.OutBack);
    }
}
