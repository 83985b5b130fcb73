namespace Game;

/// <summary>What was just taken: its icon and amount pop up where it was, rise and fade.</summary>
public sealed class UI_CollectFeedback : Component
{
    const float Duration = 1.4f,
        Edge = 56,
        Line = 60;

    ItemDrop itemdrop = null!;
    Sprite glow = null!;
    Widget fader = null!;
    float reach;

    internal static UI_CollectFeedback Build()
    {
        var own = new UI_CollectFeedback { glow = Kit.Picture("Effects", "Big_Glow_1").Sized(190, 190), itemdrop = Kit.Cost(72, 40) };
        own.glow.Additive = true;
        // In front of the smoke from which it comes.
        (own.glow.Depth, own.itemdrop.ItemSprite!.Depth, own.itemdrop.AmountLabel!.Depth) = (211, 212, 213);
        return new Node("taken", own.glow, own.itemdrop).With(own.fader = new Widget()).Add(own);
    }

    /// <param name="whenOver">Returns it to its pool.</param>
    internal void ShowFeedback(Vector2 pos, object? type, int amount, int keyIndex, Action<UI_CollectFeedback> whenOver)
    {
        itemdrop.isMicro = false;
        itemdrop.SetItem(type, keyIndex, amount);
        var hasAmount = itemdrop.AmountLabel!.Node.Active && (amount > 1 || type is not HeroName);
        itemdrop.AmountLabel.Node.Active = hasAmount;
        var half = hasAmount ? TextMeasure.Width(itemdrop.AmountLabel) / 2 : 0;
        itemdrop.Node.X = -half;
        reach = half + 40;

        foreach (var part in (ReadOnlySpan<Widget>)[fader, glow])
            Tweens.Kill(part);
        Tweens.Kill(Node);
        var room = ScreenX.Width / 2 - half - Edge;
        Node.WorldPosition = pos;
        Node.StagePosition = Node.StagePosition with { X = Math.Clamp(Node.StagePosition.X, -room, room) }; // keeps it on the screen near the edges
        var home = Node.Y;
        for (var i = 2; CoversAnother(); i++)
            Node.Y = home + i / 2 * (i % 2 == 0 ? Line : -Line); // the nearest free line, above or below
        Node.Scale = Vector2.One;
        Node.PunchScale(new Vector2(0.5f), 0.45f, 6, 0.3f);
        Node.MoveYTo(Node.Y + 150, Duration).Delay(0.2f).Ease(Ease.InQuart);
        glow.Colour = itemdrop.AmountLabel.Colour.WithAlpha(0.9f);
        glow.AlphaTo(0, 1).Ease(Ease.OutQuint);
        fader.Alpha = 0;
        fader.AlphaTo(1, 0.1f).OnComplete(() => fader.AlphaTo(0, Duration).Delay(0.1f).Ease(Ease.InExpo).OnComplete(() => whenOver(this)));
    }

    /// <summary>Several rewards are often taken side by side, at once or one shortly after the other.</summary>
    bool CoversAnother() =>
        Node.Parent!.FindAll<UI_CollectFeedback>()
            .Any(other =>
                other != this
                && other.Node.Active
                && MathF.Abs(other.Node.X - Node.X) < other.reach + reach
                && MathF.Abs(other.Node.Y - Node.Y) < Line - 1
            );
}
