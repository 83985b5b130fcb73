using System.Numerics;

namespace Engine;

/// <summary>
/// Takes presses on the node's widget. Disabled, it lets them through to what lies below. Several may sit on one node: all hear
/// of everything. For a plain button take <see cref="Button"/>.
/// </summary>
public abstract class Touch : Component
{
    /// <summary>How far the touch area reaches beyond the widget on each side.</summary>
    public Vector2 Margin;

    public bool IsHovered { get; internal set; }

    /// <summary>Held down, and the press may still end as a click.</summary>
    public bool IsPressed { get; internal set; }

    /// <summary>Set it in <see cref="OnHold"/> when the hold itself was the answer, so that no click follows.</summary>
    protected internal bool Held { get; set; }

    protected internal virtual void OnPress() { }

    /// <summary>The press is over: released, or turned into a drag or scroll.</summary>
    protected internal virtual void OnRelease() { }

    /// <summary>Pressed and released on this node.</summary>
    protected internal virtual void OnClick() { }

    protected internal virtual void OnHover() { }

    /// <summary>Each frame while the press rests on this node, with the real seconds so far.</summary>
    protected internal virtual void OnHold(float seconds) { }

    /// <summary>Whether the first movement of a press starts a drag of this node. Lists above get it otherwise.</summary>
    protected internal virtual bool TakesDrag(Vector2 movement) => false;

    protected internal virtual void OnDragStart() { }

    protected internal virtual void OnDrag() { }

    /// <param name="target">The touchable node below the pointer; the dragged one does not count.</param>
    protected internal virtual void OnDragEnd(Node? target) { }

    /// <summary>Another node is dragged over this one.</summary>
    protected internal virtual void OnDragOver(Node dragged) { }

    protected internal virtual void OnDragOut(Node dragged) { }
}
