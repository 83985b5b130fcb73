using System.Numerics;

namespace Engine;

/// <summary>Finds what a press would meet: the topmost touchable thing in drawing order.</summary>
static class HitTest
{
    /// <param name="without">A node that lets presses through, with everything below it.</param>
    public static Node? At(Vector2 point, Node? without = null)
    {
        // The mouse gets beyond the edge in a window of another shape. What waits out there cannot be seen.
        if (MathF.Abs(point.X) > ScreenX.Width / 2f || MathF.Abs(point.Y) > ScreenX.Height / 2f)
            return null;
        var search = new Search { Point = point, Without = without };
        search.Visit(Stage.Root, Matrix3x2.Identity, 0);
        return search.Found;
    }

    struct Search
    {
        public Vector2 Point;
        public Node? Without,
            Found;
        int foundLayer,
            foundDepth;

        public void Visit(Node node, in Matrix3x2 outer, int layer)
        {
            var matrix = node.LocalMatrix * outer;
            Widget? area = null;
            var touchable = false;
            ITapShield? shield = null;
            foreach (var component in node.ComponentList)
            {
                if (component is Widget widget)
                {
                    if (widget.Alpha <= 0)
                        return; // invisible with everything below
                    area ??= widget;
                    if (widget is Panel panel)
                    {
                        layer = panel.Layer ?? layer;
                        if (panel is { Clips: true, Enabled: true } && !Inside(panel, matrix, default))
                            return;
                    }
                    touchable |= widget is TouchArea { Running: true };
                }
                else if (component is ITapShield found)
                    shield = found;
                else
                    touchable |= component is Touch or ScrollView && component.Running;
            }
            if (shield is { ShieldsWhatIsBehind: true } or { ShieldsItself: true })
            {
                if (Found is null || layer >= foundLayer)
                    (Found, foundLayer, foundDepth) = (node, layer, int.MinValue);
                if (shield.ShieldsItself)
                    return;
            }
            if (
                touchable
                && area is not null
                && (Found is null || layer > foundLayer || layer == foundLayer && area.Depth >= foundDepth)
                && Inside(area, matrix, Margin(node))
            )
                (Found, foundLayer, foundDepth) = (node, layer, area.Depth);
            foreach (var child in node.ChildList)
                if (child.Active && child != Without)
                    Visit(child, matrix, layer);
        }

        readonly bool Inside(Widget widget, in Matrix3x2 matrix, Vector2 margin)
        {
            if (!Matrix3x2.Invert(matrix, out var inverse))
                return false;
            var (at, (min, max)) = (Vector2.Transform(Point, inverse), widget.Bounds);
            return at.X >= min.X - margin.X && at.Y >= min.Y - margin.Y && at.X <= max.X + margin.X && at.Y <= max.Y + margin.Y;
        }

        static Vector2 Margin(Node node)
        {
            var margin = Vector2.Zero;
            foreach (var component in node.ComponentList)
                if (component is Touch { Running: true } touch)
                    margin = Vector2.Max(margin, touch.Margin);
            return margin;
        }
    }
}
