namespace Game;

/// <summary>Handles going back: the back arrow, the close button and Escape all call this.</summary>
public interface IBack
{
    void BackClicked();
}

public static partial class Kit
{
    /// <summary>A button with a text. Its size says how much it matters: 72 in rows, 88 normal, 104 in prompts, 128 for the one big action.</summary>
    public static ButtonHelper Button(
        string text,
        Action? action,
        Style style = Style.Primary,
        float width = 260,
        float height = Token.ButtonNormal
    )
    {
        var button = Push("button", style, width, height, action);
        button.Text = Loud(
                text,
                height >= 100 ? Token.Title
                    : height < 80 ? 26
                    : Token.Heading,
                width - 44
            )
            .At(0, 4);
        button.Face.Holding(button.Text);
        return button;
    }

    /// <summary>A button with its price on a dark strip below the text.</summary>
    public static ButtonHelper PricedButton(
        string text,
        Action? action,
        Style style = Style.Primary,
        float width = 300,
        float height = Token.ButtonBig
    )
    {
        var button = Button(text, action, style, width, height);
        button.Text!.Node.Y = height * 0.19f;
        button.Strip = Plate("strip", 120, 34).At(0, Math.Max(-height * 0.2f, 36 - height / 2));
        button.PriceIcon = Part("white").Sized(40, 40);
        button.Price = Loud("0", Token.Body).Left();
        button.Strip.Holding(button.PriceIcon, button.Price);
        button.Face.Holding(button.Strip);
        return button;
    }

    /// <summary>The same for a row: the price stands beside the text.</summary>
    public static ButtonHelper LineButton(string text, Action? action, Style style = Style.Primary, float width = 360)
    {
        var button = PricedButton(text, action, style, width, Token.ButtonRow);
        button.Text!.Width = width * 0.46f;
        button.Text.At(-width * 0.22f, 4);
        button.Strip!.At(width * 0.23f, 3);
        return button;
    }

    /// <summary>A square key with an icon and, if wanted, its name below: trays, tools, battle controls.</summary>
    /// <param name="textWidth">The room for its name; without it, a little more than the key.</param>
    public static ButtonHelper Key(
        string icon,
        Action? action,
        string text = "",
        Style style = Style.Night,
        float size = Token.Touch,
        string atlas = Atlas,
        float? textWidth = null
    )
    {
        var key = Push("key", style, size, size, action);
        key.Icon = Icon(atlas, icon, size * 0.64f).At(0, 2);
        key.Face.Holding(key.Icon);
        if (text.Length > 0)
            key.Face.Holding(key.Text = Loud(text, Token.Caption, textWidth ?? size + 40).At(0, -size / 2 - 10));
        return key;
    }

    /// <summary>A large card that leads somewhere: its picture above its name.</summary>
    public static ButtonHelper Tile(string icon, string text, Action? action, Style style, float width, float height, float size)
    {
        var tile = Push("card", style, width, height, action);
        tile.Icon = Icon(Atlas, icon, size).At(0, 16).Named("icon");
        tile.Text = Loud(text, Token.Body, width - 20).At(0, -height / 2 + 26);
        tile.Face.Holding(tile.Icon, tile.Text);
        return tile;
    }

    /// <summary>A row of tabs over the pages of a screen. The first one is chosen.</summary>
    public static UI_TabHelper Tabs(float width, Action<int>? chosen, params ReadOnlySpan<UI_TabHelper.TabInfo> tabs)
    {
        var row = new Node("tabs").Add(new UI_TabHelper { OnClick = chosen });
        row.SetupTabs(tabs, width, Token.Touch);
        return row;
    }

    internal static ButtonHelper TabButton(string text, string icon, float width, float height, Action action)
    {
        var face = Plate("tab_off", width, height).Named("face");
        var button = new ButtonHelper
        {
            Face = face,
            Shape = "",
            Clicked = action,
        };
        button.Text = Loud(text, Token.Body, width - (icon.Length > 0 ? 76 : 24)).At(icon.Length > 0 ? 22 : 0, 2);
        if (!TextMeasure.Fits(button.Text))
        {
            button.Text.Overflow = Overflow.Wrap;
            (button.Text.FontSize, button.Text.LineStep, button.Text.Height) = (Token.Caption, Token.Caption + 2, height - 12);
        }
        face.Holding(button.Text);
        if (icon.Length > 0)
        {
            button.Icon = Icon(Atlas, icon, 40);
            button.Icon.At(button.Text.Node.X - Math.Min(TextMeasure.Width(button.Text), button.Text.Width) / 2 - 28, 2);
            face.Holding(button.Icon);
        }
        return new Node("tab", face).With(new TouchArea { Size = new Vector2(width, height) }).Add(button);
    }

    /// <summary>A picture that is a button, without a plate of its own.</summary>
    public static ButtonHelper Bare(Sprite face, float width, float height, Action? action)
    {
        var button = new ButtonHelper
        {
            Face = face,
            Shape = "",
            Clicked = action,
        };
        return new Node("button", face).With(new TouchArea { Size = new Vector2(width, height) }).Add(button);
    }

    /// <summary>One of a few things to choose from in a dialog: its picture, its name and what it does. The chosen one has a tick.</summary>
    public static ButtonHelper Choice(string icon, string title, string text, bool isChosen, Action choose)
    {
        const float width = 400,
            besideTick = 368;
        var words = Down(Token.S4, Heading(title, width: besideTick).Left(), Prose(text, width).Left()).Left().At(-146, 2);
        var height = Math.Max(148, words.Height + Token.S24);
        var card = Card(DialogWidth, height, isChosen).Holding(Icon(Atlas, icon, 104).At(-216, 2), words);
        if (isChosen)
            card.Holding(Icon(Atlas, "check", 48).At(DialogWidth / 2 - 36, height / 2 - 34));
        return Bare(card, DialogWidth, height, choose);
    }

    public static ButtonHelper CloseKey() => Back("cross", 64);

    /// <summary>The way back, at the top left of a full screen.</summary>
    public static ButtonHelper BackKey() => Back("arrow_left", Token.Touch);

    static ButtonHelper Back(string icon, float size)
    {
        var key = Key(icon, null, size: size).Named("back");
        (key.Clicked, key.GoesOn) = (key.GoBack, true);
        return key;
    }

    /// <summary>An area without a picture that takes taps.</summary>
    public static Button Touch(float width, float height, Action? action)
    {
        var node = new Node("touch").With(new TouchArea { Size = new Vector2(width, height) });
        return node.Add(new Button { Clicked = action });
    }

    static ButtonHelper Push(string shape, Style style, float width, float height, Action? action)
    {
        var face = Plate($"{shape}_{style.Word()}", width, height).Named("face");
        // The area stays while the face sinks, and is never smaller than a finger.
        var node = new Node(shape, face).With(
            new TouchArea { Size = new Vector2(Math.Max(width, Token.Touch), Math.Max(height, Token.Touch)) }
        );
        var button = new ButtonHelper
        {
            Face = face,
            Shape = shape,
            Clicked = action,
            Style = style,
        };
        node.Add(button);
        return button;
    }

    /// <summary>Red calls for attention; teal only states a number, such as a level.</summary>
    public static Badge Badge(string text = "!", string style = "red")
    {
        var label = Loud(text, Token.Caption);
        label.Outline = style == "red" ? 0 : label.Outline;
        var plate = Plate($"badge_{style}", Math.Max(40, TextMeasure.Width(label) + 14), 40).Named("badge").Holding(label);
        return plate.Node.Add(new Badge { Plate = plate, Text = label });
    }
}
