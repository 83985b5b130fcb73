/*
 * Covers the screen with a black sheet, a lantern and a loading text. Build makes the sprite that
 * Awake slides in, and the static reference set there is what IsOn reads.
 */
namespace Game;

/// <summary>The black overlay that covers a relaunch. It is destroyed with its scene.</summary>
public sealed class UI_BlackoutTransition : Component
{
    const float Seconds = 0.3f;

    static Ref<UI_BlackoutTransition> me;

    Sprite sprite = null!;

    public static bool IsOn => me.Value is not null;

    [Layout("Prefabs/BlackoutTransition")]
    static Node Build(UI_BlackoutTransition s) =>
        new Node(
            "blackout",
            s.sprite = Kit.Part("white")
                .Sized(ScreenX.Width * 3, ScreenX.MaxHeight + 8)
                .Tinted(Token.Ink)
                .Holding(Kit.Part("lantern_lit").Scaled(1.2f).At(0, 20), Kit.Loud("loading", Token.Body).Soft().At(0, -70))
        ).With(new Panel { Layer = Layers.Curtain + 1, Size = new(ScreenX.Width, ScreenX.MaxHeight) }, new Button());

    protected override void Awake()
    {
        if (IsOn)
        {
            // A second overlay removes itself before it touches the reference, so the first one
            // stays the one that IsOn reports.
            Node.Destroy();
            return;
        }
        me = this;
        // From() makes the offset the start, and the sheet ends where Build put it.
        sprite.Node.MoveYTo(-ScreenX.MaxHeight, Seconds).From().Ease(Ease.InOutExpo).RealTime();
    }
}
