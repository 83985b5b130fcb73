namespace Game.Stall;

/// <summary>The rainbow behind a stall that opens, finishes a run or gains a star. It fades in from left to right, and out the same way.</summary>
sealed class Rainbow : Component
{
    const int Pieces = 25;
    const float Step = 7.5f,
        InnerEdge = 282,
        Way = 0.55f,
        Stay = 0.75f;

    readonly List<Sprite> pieces = [];

    public static Rainbow Build()
    {
        var own = new Rainbow();
        var node = new Node("rainbow");
        for (var i = 0; i < Pieces; i++)
        {
            var piece = Kit.Picture("Street", "street_rainbow").Pivoted(0.5f, 0).At(0, InnerEdge);
            own.pieces.Add(piece);
            node.Add(new Node("piece", piece.Node) { Rotation = ((Pieces - 1) / 2f - i) * Step });
        }
        return node.Add(own).Off();
    }

    /// <param name="top">As high as this it rises.</param>
    public void Play(float top)
    {
        Node.Active = true;
        Node.Position = new Vector2(0, top - 366);
        Tweens.Kill(Node);
        Node.Scale = new Vector2(0.9f);
        Node.ScaleTo(1, Way + 0.3f).Ease(Ease.OutBack);
        for (var i = 0; i < Pieces; i++)
        {
            var (piece, start) = (pieces[i], Way * i / Pieces);
            // Both ends are more transparent.
            var full = Math.Min(1, (Math.Min(i, Pieces - 1 - i) + 0.5f) / 5);
            Tweens.Kill(piece);
            piece.Colour = new Colour(2.6f, 2.6f, 2.6f, 0);
            piece.ColourTo(Colour.White.WithAlpha(full), 0.22f).Delay(start).Ease(Ease.OutQuad);
            piece.AlphaTo(0, 0.45f).Delay(start + Way + Stay).Ease(Ease.InQuad);
        }
        Tweens.Kill(this);
        Tweens.Pause(this, Way * 2 + Stay + 0.5f).OnComplete(() => Node.Active = false);
    }
}
