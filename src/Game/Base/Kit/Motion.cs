namespace Game;

/// <summary>How things come and go. Screens use these and write no times of their own.</summary>
public static class Motion
{
    /// <summary>A panel rises 48 and fades in.</summary>
    public static void Enter(Widget panel)
    {
        var rest = panel.Node.Position;
        Rest(panel);
        panel.Node.Position = rest - new Vector2(0, 48);
        panel.Node.MoveTo(rest, 0.22f).Ease(Ease.OutCubic).RealTime();
        panel.Alpha = 0;
        panel.AlphaTo(1, 0.16f).RealTime();
    }

    /// <summary>A prompt grows from 88 % with a little overshoot.</summary>
    public static void Pop(Widget window)
    {
        Rest(window);
        window.Node.Scale = new Vector2(0.88f);
        window.Node.ScaleTo(1, 0.2f).Ease(Ease.BackOut(1)).RealTime();
        window.Alpha = 0;
        window.AlphaTo(1, 0.12f).RealTime();
    }

    /// <param name="to">How dark it gets behind it, whatever lies there already.</param>
    public static void Fade(Widget dim, float to = 0.66f)
    {
        Rest(dim);
        dim.Alpha = 0;
        dim.AlphaTo(to, 0.12f).RealTime();
    }

    /// <summary>A flash over the whole screen, on an additive sheet: warm, and never stronger than <see cref="Token.Flash"/>.</summary>
    /// <param name="strength">From 0 to 1.</param>
    public static void Flash(Widget sheet, float strength, float seconds)
    {
        Tweens.Kill(sheet);
        sheet.Colour = Token.Flash.WithAlpha(Token.Flash.A * Math.Min(strength, 1));
        sheet.AlphaTo(0, seconds).Ease(Ease.OutQuad);
    }

    /// <summary>Cards follow each other 25 ms apart, at most ten steps.</summary>
    public static void Follow(IReadOnlyList<Node> cards)
    {
        for (var i = 0; i < cards.Count; i++)
        {
            var card = cards[i];
            Tweens.Complete(card);
            var rest = card.Scale;
            card.Scale = rest * 0.8f;
            card.ScaleTo(rest, 0.2f).Delay(Math.Min(i, 10) * 0.025f).Ease(Ease.BackOut(1)).RealTime();
        }
    }

    /// <summary>The ribbon drops onto its panel a moment later.</summary>
    public static void Drop(Node ribbon)
    {
        Tweens.Complete(ribbon);
        var rest = ribbon.Y;
        ribbon.Y = rest + 60;
        ribbon.MoveYTo(rest, 0.22f).Delay(0.08f).Ease(Ease.BackOut(1.4f)).RealTime();
    }

    static void Rest(Widget panel)
    {
        Tweens.Complete(panel);
        Tweens.Complete(panel.Node);
    }
}
