namespace Game;

/// <summary>The style kit. Every screen is made of these parts and of nothing else.</summary>
public static partial class Kit
{
    /// <summary>The atlas of the kit's own pictures.</summary>
    public const string Atlas = "Interface";

    /// <summary>Turns a key into the player's language. A text without a key stays as it is.</summary>
    [SurvivesRelaunch("Set once by the host program")]
    public static Func<string, string> Translate { get; set; } = static text => text;

    /// <summary>Reading text. On paper as it is; on dark ground <see cref="Light"/> it.</summary>
    public static Label Text(string text, float size = Token.Body, float width = 0) => Write(text, size, width, false, Token.TextDark);

    /// <summary>A heading on paper.</summary>
    public static Label Heading(string text, float size = Token.Heading, float width = 0) => Write(text, size, width, true, Token.TextDark);

    /// <summary>Text with the ink rim of headings and numbers: on scenery, buttons and cards.</summary>
    public static Label Loud(string text, float size = Token.Heading, float width = 0)
    {
        var label = Write(text, size, width, true, Token.TextLight);
        label.Outline = Rim(size);
        label.Shadow = new Vector2(0, -MathF.Round(size * 0.07f));
        label.ShadowColour = Token.Ink;
        return label;
    }

    /// <summary>The width of the outline for a font size.</summary>
    public static float Rim(float size) => Math.Clamp(size * 0.24f, 5, 12) / 2;

    static Label Write(string text, float size, float width, bool heavy, Colour colour) =>
        new Node("text").Add(
            new Label(Translate(text), size)
            {
                Heavy = heavy,
                Colour = colour,
                Overflow = width > 0 ? Overflow.Shrink : Overflow.Grow,
                Size = new Vector2(width, MathF.Round(size * 1.3f)),
            }
        );

    /// <summary>Shows a text in a box that is as wide as its words, up to this width. Longer texts shrink.</summary>
    public static void ShowWithin(this Label label, float widest, string text)
    {
        (label.Text, label.Overflow) = (text, Overflow.Grow);
        var size = TextMeasure.Size(label);
        (label.Overflow, label.Size) = (Overflow.Shrink, new(Math.Min(size.X, widest), size.Y));
    }

    public static Label Light(this Label label)
    {
        label.Colour = Token.TextLight;
        return label;
    }

    public static Label Soft(this Label label)
    {
        label.Colour = label.Outline > 0 || label.Colour == Token.TextLight ? Token.TextSoft : Token.TextMuted;
        return label;
    }

    public static Label Golden(this Label label)
    {
        label.Colour = Token.Gold;
        return label;
    }

    /// <summary>Several lines inside a width.</summary>
    public static Label Paragraph(string text, float width, float height, float size = Token.Body)
    {
        var label = Write(text, size, width, false, Token.TextDark);
        label.Overflow = Overflow.Wrap;
        label.Size = new Vector2(width, height);
        label.LineStep = size + 8;
        return label;
    }
}
