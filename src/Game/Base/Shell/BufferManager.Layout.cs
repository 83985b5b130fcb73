namespace Game;

public sealed partial class BufferManager
{
    const int Toasts = 10;

    [Layout("UI/Buffer")]
    static Node Build(BufferManager s)
    {
        var toasts = Enumerable.Range(0, Toasts).Select(static _ => Layouts.Build("Prefabs/Feedback")!).ToArray();
        s.feedbackWidgets = [.. toasts.Select(static toast => toast.Get<UI_FeedbackWidget>()!)];
        return new(
            "buffer",
            new Node("busy", s.bufferFader = Screen().Holding(s.blackout = Kit.Dim(0.45f), s.bufferSlider = Kit.Loading())).With(
                new Panel { Layer = Layers.Busy }
            ),
            new Node("purchase", s.purchaseFader = Screen().Holding(Kit.Dim(), Kit.Loading())).With(new Panel { Layer = Layers.Busy + 1 }),
            s.queueLagNode = new Node("lag", s.queueLagPinger = Kit.Part("lantern").Scaled(0.5f)).With(
                new Panel { Layer = Layers.Busy + 2 },
                new Anchor(Edge.Top, -150)
            ),
            new Node("toasts", toasts).With(new Panel { Layer = Layers.Toast })
        );
    }

    static Widget Screen() => new Node("fader").Add(new Widget { Size = new(ScreenX.Width, ScreenX.MaxHeight) });
}
