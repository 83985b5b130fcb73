namespace Game;

// Light for the one thing that a window or a reveal is about.
public static partial class Kit
{
    /// <summary>The head of a dialog: its subject on turning rays in the theme's colour. Lay the parts out from the centre.</summary>
    public static Sprite Spotlight(float height, params ReadOnlySpan<Node?> parts) => Spotlight(height, DialogWidth, parts);

    public static Sprite Spotlight(float height, float width, params ReadOnlySpan<Node?> parts)
    {
        var inside = new Vector2(width - 14, height - 18);
        var light = new Node(
            "light",
            Part("rays").Sized(760, 760).Tinted(static theme => theme.Light).Faded(0.7f).Spinning(8),
            Part("glow").Sized(420, 420).Tinted(static theme => theme.Light)
        ).With(new Panel { Size = inside, Clips = true });
        return ThemeCard(width, height).Named("spotlight").Holding(light.At(0, 2), Group(parts));
    }

    /// <summary>The backdrop of a reveal: the theme's scene fades in over the last screen, with rays and air. It takes every tap.</summary>
    /// <param name="y">The middle of the rays.</param>
    public static Node Fanfare(Theme theme, float y = 0, Action? tapped = null)
    {
        var rays = Part("rays").Sized(1700, 1700).Tinted(theme.Light.WithAlpha(0.4f)).Spinning(8).At(0, y);
        var glow = Part("soft").Sized(1100, 1100).Tinted(theme.Colour.WithAlpha(0.45f)).At(0, y);
        rays.Additive = glow.Additive = true;
        return Part("white")
            .Sized(ScreenX.Width, ScreenX.MaxHeight)
            .Tinted(theme.Deep)
            .Named("fanfare")
            .Holding(
                Scenery(theme.Scene, 0.45f),
                glow,
                rays,
                Ambience(theme, ScreenX.Width, ScreenX.MaxHeight),
                new Node("dim").With(new TouchArea { Size = new(ScreenX.Width, ScreenX.MaxHeight) }, new Button(tapped) { OneClick = true })
            )
            .Node.With(new FadesIn());
    }

    sealed class FadesIn : Component
    {
        protected override void Start() => Get<Widget>()!.AlphaTo(0, 0.2f).From().RealTime();
    }
}
