/*
 * Sets one property or adds something, then hands back the same object, never a copy. The generic
 * versions return the caller's own type, so a chain can go on to methods that only a Widget or a
 * Label has. Those for a Component mostly write to its node, which it shares with the other
 * components there. Setters replace the earlier value, so the last call wins.
 */
namespace Game;

/// <summary>Places parts inside a layout expression: each call returns what it was given, so that it can fill a field on the way.</summary>
public static class Placing
{
    public static Node At(this Node node, float x, float y)
    {
        node.Position = new Vector2(x, y);
        return node;
    }

    /// <summary>
    /// Moves the whole node, with whatever hangs below it.
    /// </summary>
    public static T At<T>(this T part, float x, float y)
        where T : Component
    {
        part.Node.At(x, y);
        return part;
    }

    public static Node Named(this Node node, string name)
    {
        node.Name = name;
        return node;
    }

    /// <summary>A double click counts as one click here: see <see cref="Button.OneClick"/>.</summary>
    public static T Once<T>(this T button)
        where T : Button
    {
        button.OneClick = true;
        return button;
    }

    public static T Named<T>(this T part, string name)
        where T : Component
    {
        part.Node.Name = name;
        return part;
    }

    /// <summary>
    /// Replaces the scale instead of multiplying it: Scaled(0.84f) and then Scaled(0.5f) leaves
    /// 0.5.
    /// </summary>
    public static Node Scaled(this Node node, float scale)
    {
        node.Scale = new Vector2(scale);
        return node;
    }

    public static T Scaled<T>(this T part, float scale)
        where T : Component
    {
        part.Node.Scaled(scale);
        return part;
    }

    public static T Turned<T>(this T part, float degrees)
        where T : Component
    {
        part.Node.Rotation = degrees;
        return part;
    }

    /// <summary>
    /// Adds a new Spin at each call, unlike the setters, so call it once per part.
    /// </summary>
    public static T Spinning<T>(this T part, float speed = 240)
        where T : Component
    {
        part.Node.Add(new Spin(speed));
        return part;
    }

    /// <summary>Built, but switched off until the screen needs it.</summary>
    public static Node Off(this Node node)
    {
        node.Active = false;
        return node;
    }

    /// <summary>
    /// Switches off the node and so its children too, not just this component.
    /// </summary>
    public static T Off<T>(this T part)
        where T : Component
    {
        part.Node.Active = false;
        return part;
    }

    /// <summary>Hangs more parts on top of this one. (<c>Node.Add</c> puts a component on the node itself.)</summary>
    public static Node Holding(this Node node, params ReadOnlySpan<Node> children)
    {
        foreach (var child in children)
            node.Add(child);
        return node;
    }

    public static T Holding<T>(this T part, params ReadOnlySpan<Node> children)
        where T : Component
    {
        foreach (var child in children)
            part.Node.Add(child);
        return part;
    }

    /// <summary>
    /// Changes the widget's own size and leaves the node's scale alone, so children are not
    /// stretched.
    /// </summary>
    public static T Sized<T>(this T widget, float width, float height)
        where T : Widget
    {
        widget.Size = new Vector2(width, height);
        return widget;
    }

    /// <summary>
    /// Runs from 0 to 1 across the widget: (0.5, 1) hangs it from the middle of its top edge.
    /// </summary>
    public static T Pivoted<T>(this T widget, float x, float y)
        where T : Widget
    {
        widget.Pivot = new Vector2(x, y);
        return widget;
    }

    public static T Tinted<T>(this T widget, Colour colour)
        where T : Widget
    {
        widget.Colour = colour;
        return widget;
    }

    /// <summary>
    /// Motion.Enter and Motion.Pop end at an alpha of 1, so a value set here is lost when they run
    /// on the same widget.
    /// </summary>
    public static T Faded<T>(this T widget, float alpha)
        where T : Widget
    {
        widget.Alpha = alpha;
        return widget;
    }

    public static T InFront<T>(this T widget, int depth)
        where T : Widget
    {
        widget.Depth = depth;
        return widget;
    }

    /// <summary>
    /// Moves the pivot along with the alignment, so X becomes the left edge: 150 wide at X = -94, a
    /// label reaches to 56. A later Pivoted would undo that.
    /// </summary>
    public static Label Left(this Label label)
    {
        label.Align = Align.Left;
        label.Pivot = new Vector2(0, 0.5f);
        return label;
    }

    /// <summary>
    /// The mirror of Left: X is the right edge, and the text grows leftwards from it.
    /// </summary>
    public static Label Right(this Label label)
    {
        label.Align = Align.Right;
        label.Pivot = new Vector2(1, 0.5f);
        return label;
    }

    public static Label Wrapped(this Label label)
    {
        label.Overflow = Overflow.Wrap;
        return label;
    }
}
