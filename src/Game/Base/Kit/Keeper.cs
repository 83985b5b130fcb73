namespace Game;

public static partial class Kit
{
    /// <summary>A vendor or a fighter's portrait that stands on its place and breathes.</summary>
    public static Sprite Figure(string name, float width, float height)
    {
        var figure = Picture("Portraits", name).Fit(width, height).Pivoted(0.5f, 0).Named("figure");
        figure.Node.Add<Breath>();
        return figure;
    }

    sealed class Breath : Component
    {
        protected override void Update() => Node.Scale = Vector2.One + new Vector2(-0.005f, 0.012f) * (float)Math.Sin(Time.Now * 2.2);
    }

    /// <summary>The screen's keeper at the left, with a speech bubble at the right. The origin is the edge that hides the feet.</summary>
    static Keeper Keeper(Theme theme, string line, float height, float bubbleY)
    {
        var keeper = new Keeper { Line = Prose(line, 356) };
        keeper.Body = new Node(
            "body",
            theme.Keeper.Length > 0 ? Figure(theme.Keeper, 350, height * 1.14f).At(0, -height * 0.14f).Node : null
        );
        var speech = Down(0, keeper.Line).On("speech", padding: 20);
        keeper.Bubble = new Node("bubble", speech.Left().At(18, 0), Part("speech_tip").Turned(-90).At(9, 0)).At(-56, bubbleY);
        keeper.Bubble.Active = line.Length > 0;
        speech.Align = Align.Centre;
        var glow = Part("glow").Sized(520, 520).Tinted(theme.Light.WithAlpha(0.5f)).At(-220, height * 0.45f);
        return new Node(
            "keeper",
            glow,
            keeper.Body.At(-220, 0),
            keeper.Bubble,
            Touch(240, height * 0.8f, keeper.Tapped).At(-220, height * 0.4f)
        ).Add(keeper);
    }
}

public sealed class Keeper : Component
{
    internal Label Line = null!;
    internal Node Body = null!,
        Bubble = null!;

    protected override void Start()
    {
        Body.MoveYTo(-90, 0.4f).From().Ease(Ease.OutBack).RealTime();
        Pop(0.2f);
    }

    /// <summary>A new line, with a hop. An empty one takes the bubble away.</summary>
    public void Say(string text)
    {
        Line.Text = Kit.Translate(text);
        Bubble.Active = text.Length > 0;
        Hop();
    }

    internal void Tapped()
    {
        SoundManager.PlaySFX(SFX.BubblePopSmall);
        Hop();
    }

    void Hop()
    {
        Tweens.Complete(Body);
        Body.JumpTo(Body.Position, 22, 0.28f).RealTime();
        Pop(0);
    }

    void Pop(float delay)
    {
        Tweens.Kill(Bubble);
        Bubble.Scale = new(delay > 0 ? 0 : 0.85f);
        Bubble.ScaleTo(1, 0.24f).Delay(delay).Ease(Ease.BackOut(1)).RealTime();
    }
}
