using static Rules.MonopolyBoardConsts;

namespace Game.DiceBoard;

/// <summary>The island with its ring of tiles, and the dinosaur on it.</summary>
public sealed class DiceIsland : Component
{
    /// <summary>Half a cell's width and height; the island is painted for them.</summary>
    const float Across = 49,
        Up = 39;

    const string Pawn = "Teryx_idle_";
    const float PawnHeight = 104;

    UI_MonopolyScreen_TileWidget[] tiles = [];
    Node pin = null!,
        body = null!;
    Sprite figure = null!;
    Particles dust = null!;

    public bool IsHurried { get; set; }

    /// <summary>The place above the dinosaur's head, in the world.</summary>
    public Vector2 PawnPlace => pin.WorldPosition + new Vector2(0, 2 * PawnHeight / ScreenX.Height);

    public static DiceIsland Build(Action caveTapped)
    {
        var s = new DiceIsland
        {
            tiles =
            [
                .. Enumerable
                    .Range(0, BOARD_SIZE)
                    .Select(static slot => UI_MonopolyScreen_TileWidget.Build(slot).At(PlaceOf(slot).X, PlaceOf(slot).Y)),
            ],
            figure = Kit.Picture("Figures", Pawn + "01").Pivoted(0.5f, 0),
            dust = new Node("dust").Add(
                new Particles(Kit.Atlas, "spark")
                {
                    StartColour = (Token.Gold, Token.TextLight),
                    Life = (0.3f, 0.6f),
                    EndSize = 0.2f,
                    StaysBehind = true,
                    Additive = true,
                }
            ),
        };
        s.figure.Scaled(PawnHeight / s.figure.Height).Node.Add(new UISpriteAnimation(Pawn, 8));
        s.body = new Node("body", s.figure);
        s.pin = new Node("pawn", Kit.Part("shadow_floor").Sized(76, 30), s.dust, s.body);
        var cave = PlaceOf(BOARD_SIZE / 2);
        return new Node("island", Kit.Part("dice_island"))
            .Holding([.. s.tiles.OrderByDescending(static tile => tile.Node.Y).Select(static tile => tile.Node)])
            .Holding(s.pin, Kit.Touch(120, 120, caveTapped).Named("cave").At(cave.X, cave.Y + 24))
            .Add(s);
    }

    static Vector2 PlaceOf(int slot) => TileCoords[slot % BOARD_SIZE] is var (x, y) ? new((x - y) * Across, (x + y - 6) * Up) : default;

    /// <summary>Lays the board out, tile after tile from the start.</summary>
    public void Show(MonopolyBoard board)
    {
        foreach (var (slot, tile) in tiles.Index())
        {
            tile.Show(board);
            tile.Bounce(0.15f + slot * 0.02f);
        }
        pin.Position = PlaceOf(board.CurrentSlotIndex);
        Face(board.CurrentSlotIndex);
    }

    /// <summary>The dinosaur looks to the next tile.</summary>
    void Face(int slot) => figure.Node.Scale = figure.Node.Scale.Y * new Vector2(Math.Sign(PlaceOf(slot + 1).X - PlaceOf(slot).X), 1);

    /// <param name="pays">Shows the reward for passing the start, from a place in the world.</param>
    public IEnumerator Walk(DiceMove move, Action<Vector2, Reward> pays)
    {
        var way = Enumerable.Range(move.From + 1, move.Steps).Select(static step => step % BOARD_SIZE).ToList();
        foreach (var (step, slot) in way.Index())
            tiles[slot].Light(true, step * 0.025f);
        yield return Tweens.Pause(this, IsHurried ? 0.1f : 0.35f).Wait();
        foreach (var (step, slot) in way.Index())
        {
            var seconds =
                IsHurried ? 0.07f
                : move.Steps > 8 ? 0.17f
                : 0.24f;
            SoundManager.PlayPitchedSfx(SFX.DinoJump, 0.97f + 0.02f * step, 0.85f);
            body.JumpTo(Vector2.Zero, slot == move.To ? 64 : 42, seconds);
            yield return pin.MoveTo(PlaceOf(slot), seconds).Ease(Ease.Linear).Wait();
            Tweens.Complete(body);
            body.PunchScale(new(0.14f, -0.16f), 0.16f, 2, 0);
            Face(slot);
            dust.Emit(slot == move.To ? 16 : 3);
            tiles[slot].Light(false);
            tiles[slot].Bounce(0);
            if (slot != 0)
                continue;
            pays(PawnPlace, move.Passing!.Value);
            yield return Tweens.Pause(this, 0.25f).Wait();
        }
    }

    /// <summary>Shows what the last walk has changed.</summary>
    public void Land(MonopolyBoard board)
    {
        foreach (var tile in tiles)
            tile.Show(board);
    }

    /// <summary>A set is complete.</summary>
    public void Celebrate(ColorType set)
    {
        SoundManager.CollectSuper(false);
        foreach (var (i, tile) in tiles.Where(tile => tile.ColorType == set).Index())
        {
            tile.Bounce(i * 0.12f);
            FXManager.Instance?.ShowFX(FXtype.n_Sparkles, tile.Node.WorldPosition);
        }
    }
}
