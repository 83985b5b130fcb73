/*
 * Compares boxes in stage coordinates and yields a sentence for each layout fault, worked out only
 * as the caller enumerates. FrameFaults looks at windows, then price strips, then the screen's
 * edge; ClipFaults climbs from each given label to the root. Both get their boxes from Area, and
 * FrameFaults tests them with Holds, whose slack sets how far a part may stick out.
 */
using System.Numerics;
using Engine;
using Game;

namespace Script;

// What touches the frame of its window, falls out of its button or the screen, or is cut where no scrolling can show it.
public static partial class Reading
{
    /// <summary>How wide the frame of a window is.</summary>
    const float Frame = 19;

    static IEnumerable<string> FrameFaults()
    {
        foreach (
            var window in Stage
                .Root.FindAll<Sprite>()
                .Where(static sprite =>
                    (sprite.Name is "panel_paper" or "panel_night" || sprite.Node.Parent?.Get<ClothPanel>()?.Frame == sprite)
                    && IsSeen(sprite)
                )
        )
        {
            // The frame comes off in the window's own units, before the transform: at half scale
            // 9.5 stage units go on each side.
            var inner = Area(window, (window.Bounds.min + new Vector2(Frame), window.Bounds.max - new Vector2(Frame)));
            // What stands on a window hangs below it, or beside it when it has no children.
            var scope = window.Node.Children.Count > 0 ? window.Node : window.Node.Parent!;
            foreach (var part in scope.FindAll<Widget>().Where(IsSeen))
            {
                // A label on some other sprite is not judged against this window, and a sprite
                // counts only as the face of a button. The rest gives null and is passed over.
                var area = part switch
                {
                    Label { Text.Length: > 0 } label when label.Node.GetAbove<Sprite>() is not { } ground || ground == window => Area(
                        label
                    ),
                    Sprite face when face.Node.Parent?.Get<ButtonHelper>()?.Face == face => Area(face, face.Bounds),
                    _ => default(Box?),
                };
                // Close keys and tags are mounted on the frame on purpose: their middle lies on it or near it.
                if (area is { } box && Holds(inner, Middle(box), -14) && !Holds(inner, box) && !IsInList(part, scope))
                    yield return $"touches the frame: {(part is Label text ? Short(text) : part.Node)}";
            }
        }
        // At scale 1 a strip must keep 7 units from each edge of the face: 8 are taken off, and
        // Holds gives 1 back.
        foreach (var button in Stage.Root.FindAll<ButtonHelper>())
            if (button is { Strip: { Node.Active: true } strip, Face: var face } && IsSeen(strip))
                if (!Holds(Area(face, (face.Bounds.min + new Vector2(8), face.Bounds.max - new Vector2(8))), Area(strip, strip.Bounds)))
                    yield return $"the price falls out of: {button.Node}";
        var screen = new Box(-ScreenX.Size / 2, ScreenX.Size / 2);
        foreach (var button in Stage.Root.FindAll<ButtonHelper>())
            if (
                button is { Face: { Name: not "glow_gold" } face }
                && IsSeen(face)
                && button.Node.GetAbove<ScrollView>() is null
                && Area(face, face.Bounds) is var area
                && Holds(screen, Middle(area))
                && !Holds(screen, area)
            )
                yield return $"is cut by the screen's edge: {button.Node}";
    }

    static IEnumerable<string> ClipFaults(List<Label> labels)
    {
        foreach (var label in labels)
        {
            var (text, scrolls, scrollsSideways) = (Area(label), false, false);
            // The scroll flags gather on the way up, and a node's scroll view is read before its
            // panel. So a list excuses overflow at its own node and above, along its own axis, and
            // only if its limits leave room to move.
            for (var node = label.Node; node is not null; node = node.Parent)
            {
                if (node.Get<ScrollView>() is { Limits: var (first, last) } view && last > first)
                    (scrolls, scrollsSideways) = (scrolls || !view.Sideways, scrollsSideways || view.Sideways);
                if (node.Get<Panel>() is not { Clips: true } panel || Area(panel, panel.Bounds) is var window && !window.Meets(text))
                    continue;
                // Positive where the text sticks out. A window from 0 to 100 and a text from 10 to
                // 105 give max(-10, 5) = 5, more than the 2 allowed sideways; in height, font size
                // 30 allows 6.
                var beyond = Vector2.Max(window.Low - text.Low, text.High - window.High);
                if (beyond.X > 2 && !scrollsSideways || beyond.Y > 0.2f * label.FontSize && !scrolls)
                    yield return $"is clipped: {Short(label)}";
            }
        }
    }

    static bool IsSeen(Widget widget) => widget.EffectiveAlpha > 0.9f;

    /// <summary>
    /// A list that encloses the whole window excuses nothing; it must lie within the scope.
    /// </summary>
    static bool IsInList(Widget part, Node scope) => part.Node.GetAbove<ScrollView>() is { } list && list.Node.IsUnder(scope);

    static Vector2 Middle(Box box) => (box.Low + box.High) / 2;

    static bool Holds(Box outer, Box part) => Holds(outer, part.Low, 1) && Holds(outer, part.High, 1);

    /// <summary>
    /// Negative slack shrinks the box: with -14 the point must lie at least 14 units inside.
    /// </summary>
    static bool Holds(Box box, Vector2 point, float slack = 0) =>
        point.X >= box.Low.X - slack && point.X <= box.High.X + slack && point.Y >= box.Low.Y - slack && point.Y <= box.High.Y + slack;

    static Box Area(Widget widget, (Vector2 min, Vector2 max) bounds)
    {
        // A mirrored scale swaps the corners, so they are sorted again to keep Low below High.
        var (a, b) = (Vector2.Transform(bounds.min, widget.Node.StageMatrix), Vector2.Transform(bounds.max, widget.Node.StageMatrix));
        return new(Vector2.Min(a, b), Vector2.Max(a, b));
    }
}
