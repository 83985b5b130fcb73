namespace Game;

public static partial class Kit
{
    /// <summary>The wall behind fighters: dark, with the signs of a faction faintly on it.</summary>
    public static FighterBackdrop FighterBackdrop()
    {
        var bg = Part("white").Named("wall");
        bg.Node.Add(new FillScreen());
        var tiler = Part("fighters_tiler").Named("pattern");
        tiler.Fill = SpriteFill.Tiled;
        tiler.Node.Add(new FillScreen());
        // What lies behind must not answer taps.
        return new Node("backdrop", bg, tiler)
            .With(new TouchArea { Size = new(ScreenX.Width, ScreenX.MaxHeight) }, new Button())
            .Add(new FighterBackdrop { bg = bg, tiler = tiler });
    }
}

public sealed class FighterBackdrop : Component
{
    /// <summary>Top and bottom of the wall, by faction; the last one is that of all fighters.</summary>
    static readonly (Colour Top, Colour Bottom)[] bgColors =
    [
        (Colour.Hex(0x4A1230), Colour.Hex(0x1E0A24)),
        (Colour.Hex(0x0F4038), Colour.Hex(0x0C1830)),
        (Colour.Hex(0x523010), Colour.Hex(0x200F28)),
        (Colour.Hex(0x123468), Colour.Hex(0x0E1338)),
        (Colour.Hex(0x3C1668), Colour.Hex(0x190A3C)),
        (Colour.Hex(0x3A4468), Colour.Hex(0x171838)),
        (Colour.Hex(0x2A1650), Colour.Hex(0x140A30)),
    ];

    public required Sprite bg,
        tiler;

    public void Show(ColorType type)
    {
        bg.Gradient = bgColors[(int)type];
        tiler.Name = type == ColorType.None ? "fighters_tiler" : "fighters_tiler_" + type;
        tiler.Colour = type == ColorType.None ? Token.TextSoft.WithAlpha(0.05f) : ColorList.GetFontColor(type, 0.06f);
    }
}
