namespace Game;

public static partial class Kit
{
    /// <summary>A framed panel on the theme's cloth, for light text. Its content is laid out from the centre.</summary>
    public static ClothPanel ClothPanel(Theme theme, float width, float height)
    {
        var size = new Vector2(width, height);
        var panel = new ClothPanel { Cloth = Cloth(theme), Frame = Plate(ClothFrame, width, height) };
        SizeCloth(panel.Cloth, size);
        return new Node("panel", panel.Cloth, panel.Frame).With(new Widget { Size = size }).Add(panel);
    }

    static Sprite Cloth(Theme theme)
    {
        var cloth = Part("white").Named("cloth").Holding(Pattern(theme));
        Dye(cloth, theme);
        return cloth;
    }

    /// <summary>The cloth ends under the frame, so that its corners do not show.</summary>
    static void SizeCloth(Sprite cloth, Vector2 frame) => cloth.Size = PatternOn(cloth).Size = frame - new Vector2(Token.S32);

    internal static void Dye(Sprite cloth, Theme theme)
    {
        cloth.Gradient = (Colour.Lerp(theme.Colour, theme.Body, 0.5f), Colour.Lerp(theme.Body, theme.Deep, 0.6f));
        var pattern = PatternOn(cloth);
        (pattern.Name, pattern.Colour) = ($"pattern_{theme.Pattern}", theme.Light.WithAlpha(pattern.Alpha));
    }

    static Sprite PatternOn(Sprite cloth) => cloth.Node.Children[0].Get<Sprite>()!;
}

public sealed class ClothPanel : Component
{
    public required Sprite Cloth { get; init; }
    public required Sprite Frame { get; init; }

    public void Show(Theme theme) => Kit.Dye(Cloth, theme);
}
