namespace Game;

// Rows, columns and windows that lay themselves out.
public static partial class Kit
{
    /// <summary>The room for content on a whole screen, and inside a dialog.</summary>
    public const float PageWidth = 718,
        DialogWidth = 580;

    /// <summary>Parts below each other.</summary>
    public static Stack Down(float gap, params ReadOnlySpan<Node?> parts) => Stacked(new Node("column", parts), new() { Gap = gap });

    /// <summary>Parts beside each other.</summary>
    public static Stack Across(float gap, params ReadOnlySpan<Node?> parts) =>
        Stacked(new Node("row", parts), new() { Gap = gap, Sideways = true });

    static Stack Stacked(Node node, Stack stack)
    {
        node.Add(stack).Arrange();
        return stack;
    }

    /// <summary>Empty room in a row or column.</summary>
    public static Widget Space(float size) => new Node("space").Add(new Widget { Size = new(size) });

    /// <summary>Its left edge stays on its place, and the parts of a column begin there.</summary>
    public static Stack Left(this Stack stack) => stack.Aligned(Align.Left, 0);

    public static Stack Right(this Stack stack) => stack.Aligned(Align.Right, 1);

    static Stack Aligned(this Stack stack, Align align, float pivot)
    {
        (stack.Align, stack.Pivot.X) = (align, pivot);
        stack.Arrange();
        return stack;
    }

    /// <summary>Lays a plate such as "card", "well" or "well_paper" under it, which grows with the content.</summary>
    /// <param name="width">The least width of the plate.</param>
    public static Stack On(this Stack stack, string plate, float width = 0, float padding = Token.S16)
    {
        stack.Plate = stack.Node.Add(new Sprite(Atlas, plate) { Fill = SpriteFill.Sliced });
        (stack.Padding, stack.Least) = (new(padding), new(width, 0));
        stack.Arrange();
        return stack;
    }

    /// <summary>Buttons of equal width beside each other. The one that the player most likely wants comes last.</summary>
    public static Stack Footer(params ReadOnlySpan<ButtonHelper> buttons) => Footer(DialogWidth, buttons);

    public static Stack Footer(float width, params ReadOnlySpan<ButtonHelper> buttons)
    {
        var each = Math.Min(380, (width - (buttons.Length - 1) * Token.S16) / buttons.Length);
        var footer = Across(Token.S16).Named("footer");
        foreach (var button in buttons)
        {
            button.Resize(each);
            footer.Holding(button);
        }
        footer.Arrange();
        return footer;
    }

    /// <summary>A heading between two gold lines.</summary>
    public static Stack Section(string title) =>
        Across(
                Token.S16,
                Part("fade_left").Sized(110, 4).Tinted(Token.Gold),
                Loud(title).Golden(),
                Part("fade_right").Sized(110, 4).Tinted(Token.Gold)
            )
            .Named("section");

    /// <summary>
    /// A paper window over the last screen, with the theme's ribbon and its keeper looking over the edge. It is as high as its content,
    /// which stands in a column <see cref="DialogWidth"/> wide.
    /// </summary>
    public static Node Dialog(PopupHelper screen, Theme theme, string title, params ReadOnlySpan<Node?> content) =>
        Over(screen, DialogWindow("panel_paper", theme, title, content));

    /// <summary>The themed window alone, for a part that shows and hides it by itself. Its close key calls the nearest <see cref="IBack"/>.</summary>
    public static Node Dialog(Theme theme, string title, params ReadOnlySpan<Node?> content) =>
        DialogWindow("panel_paper", theme, title, content);

    /// <summary>A themed window on the theme's cloth instead of paper, for cards and light text.</summary>
    public static Node ClothDialog(PopupHelper screen, Theme theme, string title, params ReadOnlySpan<Node?> content) =>
        Over(screen, DialogWindow(ClothFrame, theme, title, content));

    const string ClothFrame = "frame_lacquer";

    static Node DialogWindow(string plate, Theme theme, string title, ReadOnlySpan<Node?> content)
    {
        const float side = 44,
            above = 72,
            below = 44;
        var column = Down(Token.S16, content).Named("content").At(0, (below - above) / 2);
        var panel = Plate(plate, DialogWidth + 2 * side, 0).Named("window");
        panel.Node.Add<Button>(); // a tap on the sheet must not reach what lies behind
        var ribbon = title.Length == 0 ? null : Ribbon(title, theme, 420).Node.Parent;
        var top = new Node("top", ribbon?.At(0, -8), CloseKey().At(panel.Width / 2 - 30, -26));
        var keeper = theme.Keeper.Length > 0 ? Figure(theme.Keeper, 300, 330).At(-190, 0) : null;
        var cloth = plate == ClothFrame ? Cloth(theme) : null;
        var window = new Node("dialog", keeper?.Node, cloth?.Node, panel.Holding(column, top)).With(
            new Widget(),
            new Themed { Theme = theme }
        );
        column.Resized = Fit;
        Fit();
        return window;

        void Fit()
        {
            panel.Height = column.Height + above + below;
            top.Y = panel.Height / 2;
            if (keeper is not null)
            {
                // The keeper needs room above; on a high window it stays away.
                keeper.Node.Active = panel.Height < 1000;
                panel.Node.Y = keeper.Node.Active ? -100 : 0;
                keeper.Node.Y = panel.Node.Y + top.Y - keeper.Height * 0.27f;
            }
            if (cloth is not null)
                SizeCloth(cloth.At(0, panel.Node.Y), panel.Size);
        }
    }
}
