namespace Game;

// Whole screens. They fill the fields that every screen has, so that it can come, go and be left.
public static partial class Kit
{
    /// <summary>
    /// A full screen: scenery, a ribbon with the title and the way back at the top. The content is laid out from the centre, in 750 x 1334;
    /// the topmost 130 belong to the ribbon.
    /// </summary>
    /// <param name="scenery">A scene of the art build, such as MENU_SHOP.</param>
    public static Node Screen(PopupHelper screen, string title, string scenery, params ReadOnlySpan<Node?> content) =>
        Screen(screen, title, Scenery(scenery, 0.42f).With(new UI_Background()), content);

    /// <summary>The same with a theme's ribbon and air, where there is one.</summary>
    public static Node Screen(PopupHelper screen, string title, string scenery, Theme? theme, params ReadOnlySpan<Node?> content)
    {
        if (theme is null)
            return Screen(screen, title, scenery, content);
        var backdrop = Scenery(scenery, 0.42f).With(new UI_Background()).Holding(Ambience(theme, ScreenX.Width, ScreenX.MinHeight));
        return Screen(screen, Ribbon(title, theme), backdrop, content).With(new Themed { Theme = theme });
    }

    /// <summary>The same before a backdrop of its own.</summary>
    public static Node Screen(PopupHelper screen, string title, Node backdrop, params ReadOnlySpan<Node?> content) =>
        Screen(screen, Ribbon(title, 400), backdrop, content);

    static Node Screen(PopupHelper screen, Label ribbon, Node backdrop, ReadOnlySpan<Node?> content)
    {
        var sheet = Group(content).Named("content").With(screen.fader = new Widget { Size = new(ScreenX.Width, ScreenX.MinHeight) });
        screen._bottomAnchor = new Node("way back", BackKey().At(-327, 0));
        return new Node(
            "screen",
            backdrop,
            sheet,
            new Node("top", ribbon.Node.Parent!, screen._bottomAnchor).With(new Anchor(Edge.Top, -62))
        );
    }

    /// <summary>A paper window over the dimmed screen behind it. A tap beside it is the way back.</summary>
    public static Node Popup(PopupHelper screen, string title, float width, float height, params ReadOnlySpan<Node?> content) =>
        Over(screen, Window(title, width, height, content));

    static Node Over(PopupHelper screen, Node window)
    {
        screen.fader = window.Get<Widget>();
        screen.isWindow = true;
        return new Node("screen", Dim(tapped: screen.BackClicked), window);
    }

    /// <summary>A whole scene that fills the screen and keeps taps from what lies behind.</summary>
    /// <param name="dark">The opacity of a dark overlay, so that panels stand out.</param>
    public static Node Scenery(string scene, float dark = 0)
    {
        var layers = new Node("scenery");
        foreach (var layer in (ReadOnlySpan<string>)["sky", "far", "middle", "near", "floor", "edge"])
            if (Pictures.Exists("Scenes", $"{scene}_{layer}"))
                layers.Add(Picture("Scenes", $"{scene}_{layer}").Node);
        if (dark > 0)
            layers.Add(Part("white").Sized(ScreenX.Width + 240, ScreenX.MinHeight).Tinted(Token.Ink.WithAlpha(dark)).Node);
        return layers.With(new TouchArea { Size = new(ScreenX.Width, ScreenX.MinHeight) }, new Scenery());
    }
}

/// <summary>Scenes are painted for the shortest screen, and scaled up on taller ones.</summary>
public sealed class Scenery : Component
{
    void Fit() => Node.Scale = new Vector2(ScreenX.Height / ScreenX.MinHeight);

    protected override void OnEnable()
    {
        Fit();
        ScreenX.Resized += Fit;
    }

    protected override void OnDisable() => ScreenX.Resized -= Fit;
}
