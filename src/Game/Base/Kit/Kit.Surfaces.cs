namespace Game;

public static partial class Kit
{
    /// <summary>A group without a picture.</summary>
    public static Node Group(params ReadOnlySpan<Node?> children) => new("group", children);

    /// <summary>A picture of the kit in its own size.</summary>
    public static Sprite Part(string name) => Picture(Atlas, name);

    /// <summary>A square, additive light that is invisible until a show fades it in.</summary>
    public static Sprite Flare(string name, float size)
    {
        var light = Part(name).Sized(size, size).Faded(0).Named(name);
        light.Additive = true;
        return light;
    }

    /// <summary>A part of the kit that stretches without blur.</summary>
    public static Sprite Plate(string name, float width, float height)
    {
        var plate = Part(name).Sized(width, height);
        plate.Fill = SpriteFill.Sliced;
        return plate;
    }

    public static Sprite Picture(string atlas, string name) => new Node(name).Add(new Sprite(atlas, name));

    /// <summary>A picture fitted into a square.</summary>
    public static Sprite Icon(string atlas, string name, float size) => Picture(atlas, name).Fit(size, size);

    /// <summary>Keeps the proportions and fills the given box as far as they allow.</summary>
    public static Sprite Fit(this Sprite sprite, float width, float height)
    {
        var own = Pictures.SizeOf(sprite.Atlas, sprite.Name) ?? new Vector2(width, height);
        sprite.Size = own * Math.Min(width / own.X, height / own.Y);
        return sprite;
    }

    /// <summary>Shows another picture in the same box.</summary>
    public static void Show(this Sprite sprite, string atlas, string name, float box = 0)
    {
        if (sprite.Atlas == atlas && sprite.Name == name && box <= 0)
            return;
        (sprite.Atlas, sprite.Name) = (atlas, name);
        if (box > 0)
            sprite.Fit(box, box);
        else
            sprite.UsePictureSize();
    }

    /// <summary>Darkens and blurs everything behind, and takes every tap.</summary>
    /// <param name="tapped">Mostly the way back.</param>
    public static Sprite Dim(float alpha = 0.66f, Action? tapped = null)
    {
        // The blur covers the window beyond the game too, and so must this, in a window up to four times as wide as high.
        var dim = Plate("white", ScreenX.MaxHeight * 4, ScreenX.MaxHeight + 8).Tinted(Token.Dim.WithAlpha(alpha)).Named("dim");
        dim.Blurs = true;
        dim.Node.Add(new Button(tapped));
        dim.Node.Add<Shade>();
        return dim;
    }

    /// <summary>A paper window: lacquer frame, gold hairline.</summary>
    public static Sprite Paper(float width, float height) => Plate("panel_paper", width, height);

    /// <summary>The same frame with a dark background, for collections.</summary>
    public static Sprite Night(float width, float height) => Plate("panel_night", width, height);

    /// <summary>A raised card for a piece of content on a sheet.</summary>
    public static Sprite Card(float width, float height, bool on = false) => Plate(on ? "card_on" : "card", width, height);

    /// <summary>A sunken place for lists and previews.</summary>
    public static Sprite Well(float width, float height) => Plate("well", width, height);

    /// <summary>The header on top of a window. One per screen.</summary>
    public static Label Ribbon(string title, float width = 420)
    {
        var label = Loud(title, Token.Title, width - 76).At(0, 3).Named("title");
        Plate("ribbon", width, 72).Named("ribbon").Holding(label);
        return label;
    }

    /// <summary>A window with its ribbon and the key that closes it, in the middle of the screen. Its content is laid out from the centre.</summary>
    public static Node Window(string title, float width, float height, params ReadOnlySpan<Node?> content)
    {
        var panel = Paper(width, height).Named("window");
        panel.Node.Add<Button>(); // a tap on the sheet must not reach what lies behind
        foreach (var part in content)
            if (part is not null)
                panel.Holding(part);
        if (title.Length > 0)
            panel.Node.Add(Ribbon(title, Math.Min(width - 280, 460)).Node.Parent!.At(0, height / 2 - 8));
        panel.Holding(CloseKey().At(width / 2 - 30, height / 2 - 26));
        return panel.Node;
    }
}
