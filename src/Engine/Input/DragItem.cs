using System.Numerics;

namespace Engine;

/// <summary>
/// Something that can be pulled about and dropped. Inside a list, the first movement decides: along the list it scrolls, across it
/// the item comes out. What the drop means, and where the item goes then, is up to <see cref="Dropped"/>.
/// </summary>
public class DragItem : Touch
{
    Vector2 grip;

    /// <summary>Holds the item while it is dragged, so that it is drawn above everything.</summary>
    public Ref<Node> DragParent;

    public Action? Lifted;

    /// <summary>Gets the touchable node below the pointer, if any.</summary>
    public Action<Node?>? Dropped;

    /// <summary>Another dragged node came over this one, or left it.</summary>
    public Action<Node>? CameOver,
        WentAway;

    protected internal override bool TakesDrag(Vector2 movement)
    {
        var sideways = MathF.Abs(movement.X) > MathF.Abs(movement.Y);
        for (var view = Pointer.ViewAbove(Node); view is not null; view = Pointer.ViewAbove(view.Node.Parent))
            if (view.Follows(sideways))
                return false;
        return true;
    }

    protected internal override void OnDragStart()
    {
        grip = Node.StagePosition - Pointer.PressedAt;
        if (DragParent.Value is { } parent)
            Node.SetParent(parent, keepPlace: true);
        Lifted?.Invoke();
        OnDrag();
    }

    protected internal override void OnDrag() => Node.StagePosition = Pointer.Position + grip;

    protected internal override void OnDragEnd(Node? target) => Dropped?.Invoke(target);

    protected internal override void OnDragOver(Node dragged) => CameOver?.Invoke(dragged);

    protected internal override void OnDragOut(Node dragged) => WentAway?.Invoke(dragged);
}
