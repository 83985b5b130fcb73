namespace Game;

/// <summary>Makes an icon explain itself when it is tapped. See <see cref="Explaining"/>.</summary>
public sealed class AutoTooltipHelper : Component
{
    public ItemDrop? ItemDrop;
    public Sprite? Icon;

    /// <summary>A member of an enumeration, or the key of an explanation; without it the icon's own name is the key.</summary>
    public object? Type;
    public string AddPosfix = "";

    internal readonly Button Touch = new();

    public AutoTooltipHelper() => Touch.Clicked = LaunchToolTip;

    public void ToggleTooltipCollider(bool on) => Touch.Enabled = on;

    public void LaunchToolTip()
    {
        if (ItemDrop is not null)
            ItemDrop.LaunchToolTip();
        else if (Icon is not null)
            UI_ToolTipWidget.Show(Icon, Type ?? Icon.Name, AddPosfix);
    }
}

public static class Explaining
{
    /// <summary>A tap on the reward says what it is. For rewards inside a button see <see cref="Explains"/>.</summary>
    public static ItemDrop Explained(this ItemDrop item)
    {
        Add(item.Node, new AutoTooltipHelper { ItemDrop = item });
        return item;
    }

    /// <inheritdoc cref="Explained(ItemDrop)"/>
    /// <param name="type">A member of an enumeration, or the key of an explanation.</param>
    public static Sprite Explained(this Sprite icon, object? type = null, string addPosfix = "")
    {
        Add(
            icon.Node,
            new AutoTooltipHelper
            {
                Icon = icon,
                Type = type,
                AddPosfix = addPosfix,
            }
        );
        return icon;
    }

    /// <summary>A tap anywhere on the plate explains the figure that it holds.</summary>
    /// <param name="icon">The tooltip shows it and points at it.</param>
    public static Sprite Explained(this Sprite plate, object type, Sprite icon)
    {
        Add(plate.Node, new AutoTooltipHelper { Icon = icon, Type = type });
        return plate;
    }

    /// <inheritdoc cref="Explained(Sprite, object, Sprite)"/>
    public static Fact Explained(this Fact fact, object type)
    {
        fact.Get<Sprite>()!.Explained(type, fact.Icon);
        return fact;
    }

    /// <summary>A question mark that explains the control beside it.</summary>
    /// <param name="icon">The picture in the tooltip.</param>
    public static ButtonHelper QuestionMark(object type, string icon)
    {
        var picture = Kit.Icon(Kit.Atlas, icon, Token.Touch).Off();
        var key = Kit.HelpKey(() => UI_ToolTipWidget.Show(picture, type));
        key.Face.Holding(picture);
        return key.Named("explain");
    }

    /// <summary>For rewards inside a button: the tap stays the button's, and holding it says what the reward is.</summary>
    public static T Explains<T>(this T button, ItemDrop item)
        where T : Button
    {
        button.LongPressSeconds = 0.4f;
        button.LongPressed = item.LaunchToolTip;
        return button;
    }

    static void Add(Node node, AutoTooltipHelper helper)
    {
        node.Add(helper);
        node.Add(helper.Touch);
    }
}
