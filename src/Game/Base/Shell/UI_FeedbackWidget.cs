/*
 * Shows a short message that one widget can carry again and again. ShowMsg sets text and colour,
 * lets Fit size the plate, then starts the tweens on the node and on the fader. The node is
 * inactive before the first message and again once the fade is complete.
 */
namespace Game;

/// <summary>A toast: one short sentence that pops, drifts up and fades.</summary>
public sealed class UI_FeedbackWidget : Component
{
    public enum Type
    {
        Norm,
        Red,
        Green,
        Yellow,
    }

    const float Margin = 56,
        Widest = ScreenX.Width - 32,
        OneLine = 64,
        TwoLines = 100;

    /// <summary>A long sentence stays until it can have been read.</summary>
    static float SecondsFor(string text) => Math.Clamp(text.Length / 15f, 2, 4.5f);

    Widget fader = null!;
    Sprite plate = null!;
    Label label = null!;

    [Layout("Prefabs/Feedback")]
    static Node Build(UI_FeedbackWidget s) =>
        new Node("toast", s.plate = Kit.Plate("toast_night", 300, 64), s.label = Kit.Loud("", Token.Body).At(0, 1))
            .With(s.fader = new Widget())
            .Off();

    public bool Shows(string text) => Node.Active && label.Text == text;

    public void ShowMsg(string text, Type type)
    {
        label.Text = text;
        label.Colour = type switch
        {
            Type.Red => Token.Bad,
            Type.Green => Token.Good,
            Type.Yellow => Token.Gold,
            _ => Token.TextLight,
        };
        Fit();
        // One second for 15 characters: 45 of them stay 3 seconds, while 10 get the least, 2.
        var seconds = SecondsFor(text);
        // Tweens left from an earlier message would go on moving and fading this one, and switch
        // the node off too early.
        Tweens.Kill(Node);
        Tweens.Kill(fader);
        Node.Active = true;
        Node.Index = int.MaxValue;
        Node.Scale = Vector2.One;
        Node.WorldPosition = new(0, 0.28f);
        Node.MoveYTo(Node.Y + 50, seconds).Ease(Ease.InExpo).RealTime();
        Node.PunchScale(new(0.1f), 0.2f, 3, 0.25f).RealTime();
        fader.Alpha = 1;
        fader.AlphaTo(0, seconds).Ease(Ease.InExpo).RealTime().OnComplete(OnCompleteTween);
    }

    /// <summary>As wide as its text. A long sentence takes two lines.</summary>
    void Fit()
    {
        // Measured as a single line first, since an earlier long text may have left the label
        // wrapping.
        label.Overflow = Overflow.Grow;
        var isLong = TextMeasure.Width(label) > Widest - Margin;
        if (isLong)
            (label.Overflow, label.Size) = (Overflow.Wrap, new(Widest - Margin, TwoLines - 20));
        plate.Size = new(TextMeasure.Width(label) + Margin, isLong ? TwoLines : OneLine);
    }

    public float Height => plate.Height;

    /// <summary>A newer one takes its place; both can be read.</summary>
    public void MakeRoom(float height)
    {
        // This also ends the punch, perhaps halfway, hence the scale is reset. The fader's tween
        // has another target, so it runs on and still switches the node off.
        Tweens.Kill(Node);
        Node.Scale = Vector2.One;
        Node.MoveYTo(Node.Y + height, 0.15f).Ease(Ease.OutQuart).RealTime();
    }

    void OnCompleteTween() => Node.Active = false;
}
