namespace Game;

/// <summary>What drifts through the scenery of a theme.</summary>
public enum Air
{
    Sparks,
    Embers,
    Petals,
    Leaves,
    Snow,
    Bubbles,
    Confetti,
}

/// <summary>What tells one place from another at a glance. A feature declares its own beside its screens.</summary>
/// <param name="Scene">A scene of assets/art/scenes/scenes.txt.</param>
/// <param name="Rgb">One full, fairly bright colour; sheets, cloth and light are mixed from it.</param>
public sealed record Theme(string Scene, uint Rgb)
{
    /// <summary>For what has no place of its own.</summary>
    public static readonly Theme Market = new("BATTLE_CAMPAIGN_A1", 0x9446DA);

    /// <summary>For the reveal of a prize.</summary>
    public static readonly Theme Gifts = new("REVEAL_GIFTS", 0xFFA827);

    /// <summary>A vendor of assets/art/figures/vendors.txt, or a fighter as "portrait_full_NAME".</summary>
    public string Keeper { get; init; } = "";
    public Style Ribbon { get; init; } = Style.Vermilion;

    /// <summary>A name in assets/art/patterns.txt.</summary>
    public string Pattern { get; init; } = "lanterns";
    public Air Air { get; init; }

    public Colour Colour => Colour.Hex(Rgb);
    public Colour Light => Colour.Lerp(Colour, Token.TextLight, 0.55f);
    public Colour Body => Colour.Lerp(Colour, Token.Ink, 0.42f);
    public Colour Deep => Colour.Lerp(Colour, Token.Ink, 0.76f);

    /// <summary>The theme of the screen on top, for a window that is about to open over it.</summary>
    public static Theme Here => Screens.Top?.Find<Themed>()?.Theme ?? Market;

    /// <summary>The theme of the screen that a part stands on.</summary>
    public static Theme Of(Node node) => node.GetAbove<Themed>()?.Theme ?? Market;
}

/// <summary>All parts below this node take their colours from the theme.</summary>
public sealed class Themed : Component
{
    public required Theme Theme { get; init; }
}

sealed class ThemeTint(Func<Theme, Colour> pick) : Component
{
    protected override void Awake()
    {
        var widget = Get<Widget>()!;
        widget.Colour = pick(Theme.Of(Node)).WithAlpha(widget.Alpha);
    }
}

public static partial class Kit
{
    /// <summary>It takes a colour of whatever theme it comes to stand in: <c>.Tinted(theme => theme.Body)</c>.</summary>
    public static T Tinted<T>(this T widget, Func<Theme, Colour> pick)
        where T : Widget
    {
        widget.Node.Add(new ThemeTint(pick));
        return widget;
    }

    /// <summary>A raised card in the colour of the theme, for light text.</summary>
    public static Sprite ThemeCard(float width, float height) => Plate("tint_card", width, height).Tinted(static theme => theme.Colour);

    public static Label Ribbon(string title, Theme theme, float width = 400)
    {
        var label = Ribbon(title, width);
        if (theme.Ribbon == Style.Vermilion)
            return label;
        var ribbon = label.Node.Parent!.Get<Sprite>()!;
        ribbon.Name = "ribbon_" + theme.Ribbon.Word();
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            ribbon.Node.Add(Part("lantern_lit").Scaled(0.64f).At(side * (width / 2 + 2), -4).Node.With(new Sway()));
        return label;
    }

    /// <summary>The theme's colour and faint pattern, hanging from its place down to the end of any screen.</summary>
    public static Node Backing(Theme theme)
    {
        var ground = Part("white").Sized(ScreenX.Width + 8, ScreenX.MaxHeight).Pivoted(0.5f, 1);
        var light = Part("fade_down").Sized(ground.Width, 900).Pivoted(0.5f, 1).Tinted(theme.Body);
        return new Node("backing", ground.Tinted(theme.Deep), light, Pattern(theme).Sized(ground.Width, ground.Height).Pivoted(0.5f, 1));
    }

    static Sprite Pattern(Theme theme)
    {
        var pattern = Part($"pattern_{theme.Pattern}").Tinted(theme.Light.WithAlpha(0.08f));
        pattern.Fill = SpriteFill.Tiled;
        return pattern;
    }

    /// <summary>What the theme lets drift through a box.</summary>
    public static Particles Ambience(Theme theme, float width, float height)
    {
        var (picture, size, speed, direction, one, other) = theme.Air switch
        {
            Air.Embers => ("soft", 18, 70, 80, Token.Gold, Token.Bad),
            Air.Petals => ("petal", 22, 60, 235, Colour.Hex(0xFFC4E4), Colour.White),
            Air.Leaves => ("leaf", 28, 60, 235, Token.Good, Token.Gold),
            Air.Snow => ("white_circle", 10, 55, 260, Colour.White, theme.Light),
            Air.Bubbles => ("white_ring", 22, 45, 90, theme.Light, Colour.White.WithAlpha(0.5f)),
            Air.Confetti => ("white", 12, 80, 270, Token.Gold, theme.Colour * 1.4f),
            _ => ("spark", 30, 16, 90, Token.Gold, theme.Light),
        };
        var air = new Particles(Atlas, picture)
        {
            Size = new(width, height),
            Rate = width * height / 50_000,
            Life = (2.5f, 4),
            StartSize = (size * 0.5f, size),
            StartSpeed = (speed * 0.5f, speed),
            Direction = direction,
            Spread = 40,
            Spin = (-90, 90),
            StartColour = (one, other),
            FadeIn = 0.2f,
            Additive = theme.Air is Air.Sparks or Air.Embers,
        };
        air.Emit((int)air.Rate * 2);
        return new Node("air").Add(air);
    }

    /// <summary>The theme's scene, which reaches up to the node's place. Its layers drift a little against each other.</summary>
    /// <param name="horizon">How far below that place the floor begins.</param>
    static Node View(Theme theme, float horizon)
    {
        var scene = Scenery(theme.Scene);
        var floor = Pictures.Find("Scenes", $"{theme.Scene}_floor");
        var painted = floor is null ? 0 : floor.Offset.Y + floor.Drawn.Y - floor.Size.Y / 2;
        var scale = Math.Max(0.84f, horizon / (ScreenX.MinHeight / 2 - painted));
        var view = new Node("view", scene.ChildrenNow()).Scaled(scale).At(0, -horizon);
        for (var i = 0; i < view.Children.Count; i++)
            view.Children[i].At(0, -painted).Add(new Wander(4 * Math.Min(i, 3)));
        return view;
    }

    sealed class Wander(float reach) : Component
    {
        protected override void Update() => Node.X = reach * (float)Math.Sin(Time.Now * 0.4);
    }
}
