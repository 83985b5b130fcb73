using System.Numerics;

namespace Engine;

/// <summary>
/// Moves its content along one axis behind the <see cref="Panel"/> on the same node: drag with momentum, soft ends, wheel.
/// Disabled, it lies still and lists above it may take the drag.
/// </summary>
public class ScrollView : Component
{
    const float Friction = 2.2f,
        RubberBand = 0.45f,
        WheelStep = 140,
        Slowest = 12;

    Node? content;
    Vector2 start;
    float offset,
        speed,
        goal,
        grip,
        gripOffset,
        lastDrag;
    bool hasStart,
        gliding,
        atGoal = true;

    public ScrollView() { }

    public ScrollView(bool sideways) => Sideways = sideways;

    /// <summary>Scrolls left and right instead of up and down.</summary>
    public bool Sideways;

    /// <summary>Off: only code moves it.</summary>
    public bool Draggable = true;

    /// <summary>How quickly it glides to a goal or back from beyond its ends.</summary>
    public float Strength = 8;

    /// <summary>After every movement.</summary>
    public Action? Moved;

    public bool IsDragged { get; private set; }
    public bool IsMoving => IsDragged || !atGoal;

    /// <summary>What moves: the first child, unless the layout names another.</summary>
    public Node? Content
    {
        get => content ?? (Node.ChildList.Count > 0 ? Node.ChildList[0] : null);
        set
        {
            content = value;
            hasStart = false;
        }
    }

    Panel Panel => Get<Panel>() ?? throw new InvalidOperationException($"{this} needs a Panel on its node.");
    internal float ViewLength => Sideways ? Panel.Width : Panel.Height;

    /// <summary>How far it is scrolled from its start. Setting it jumps there and stops.</summary>
    public float Offset
    {
        get => offset;
        set
        {
            Stop();
            Place(Within(value));
        }
    }

    /// <summary>The offsets at which the beginning and the end of the content are reached.</summary>
    public virtual (float first, float last) Limits => (0, Math.Max(0, Length() - ViewLength));

    float Within(float offset)
    {
        var (first, last) = Limits;
        return Math.Clamp(offset, first, last);
    }

    /// <summary>Back to the start at once, at rest.</summary>
    public void Reset() => Offset = Limits.first;

    /// <summary>Back within its ends at once, after the content has become shorter.</summary>
    public void Restrict()
    {
        if (Within(offset) is var to && to != offset)
            Offset = to;
    }

    /// <summary>The content has changed its size: if the view rests beyond the end now, it glides back.</summary>
    internal void ContentChanged()
    {
        if (atGoal && Running && Within(offset) != offset)
            ScrollTo(offset);
    }

    public void Stop()
    {
        (speed, gliding, IsDragged, atGoal) = (0, false, false, true);
    }

    /// <summary>Glides there.</summary>
    public void ScrollTo(float to)
    {
        if (Running)
            (goal, gliding, atGoal, speed) = (Within(to), true, false, 0);
        else
            Offset = to;
    }

    /// <summary>Glides until the node, somewhere in the content, is in view.</summary>
    public void Reveal(Node node, bool atOnce = false)
    {
        var (near, far) = Extent(node);
        var to =
            near < offset ? near
            : far > offset + ViewLength ? far - ViewLength
            : offset;
        if (atOnce)
            Offset = to;
        else
            ScrollTo(to);
    }

    // ---------- measures, along the axis, from the beginning of the view at offset 0 ----------

    /// <summary>From the beginning of the view to the end of the content, with the same gap after the last item as before the first.</summary>
    float Length()
    {
        if (Content is not { } content)
            return 0;
        if (content.Get<ILaidOut>() is { } layout)
            return Ahead(content, layout.Room) is var (a, b) ? b + Math.Max(0, a) : 0;
        var (near, far) = (float.MaxValue, float.MinValue);
        foreach (var child in content.ChildList)
        {
            if (!child.Active || child.Get<Widget>() is null)
                continue;
            var (from, to) = Extent(child);
            (near, far) = (Math.Min(near, from), Math.Max(far, to));
        }
        return far < near ? 0 : far + Math.Max(0, near);
    }

    (float near, float far) Ahead(Node content, (Vector2 min, Vector2 max) bounds)
    {
        var (min, max) = Panel.Bounds;
        Remember(content);
        return Sideways
            ? (start.X + bounds.min.X * content.Scale.X - min.X, start.X + bounds.max.X * content.Scale.X - min.X)
            : (max.Y - start.Y - bounds.max.Y * content.Scale.Y, max.Y - start.Y - bounds.min.Y * content.Scale.Y);
    }

    /// <summary>Where a node of the content begins and ends.</summary>
    protected (float near, float far) Extent(Node node)
    {
        var bounds = node.Get<Widget>()?.Bounds ?? default;
        var matrix = node.LocalMatrix;
        for (var above = node.Parent; above is not null && above != Content; above = above.Parent)
            matrix *= above.LocalMatrix;
        var (a, b) = (Vector2.Transform(bounds.min, matrix), Vector2.Transform(bounds.max, matrix));
        return Content is { } content ? Ahead(content, (Vector2.Min(a, b), Vector2.Max(a, b))) : default;
    }

    void Remember(Node content)
    {
        if (hasStart)
            return;
        (hasStart, start) = (true, content.Position);
    }

    void Place(float to)
    {
        if (Content is not { } content)
            return;
        Remember(content);
        offset = to;
        content.Position = start + (Sideways ? new Vector2(-to, 0) : new Vector2(0, to));
        Moved?.Invoke();
    }

    // ---------- pointer ----------

    float Along(Vector2 stagePoint)
    {
        if (!Matrix3x2.Invert(Node.StageMatrix, out var inverse))
            return 0;
        var at = Vector2.Transform(stagePoint, inverse);
        return Sideways ? -at.X : at.Y;
    }

    /// <summary>Whether it would follow a drag in this direction.</summary>
    internal bool Follows(bool sideways) => Draggable && sideways == Sideways;

    /// <summary>A finger comes down: the momentum ends, while a glide to a set place goes on. Tells whether it moved so fast that the press meant no more than that.</summary>
    internal bool Catch()
    {
        var wasFast = MathF.Abs(speed) > 250;
        speed = 0;
        return wasFast;
    }

    /// <summary>At once where its movement would end.</summary>
    internal void Finish()
    {
        if (!atGoal && !IsDragged)
            Offset = gliding ? goal : offset + speed / Friction;
    }

    internal void Begin(Vector2 at)
    {
        (IsDragged, atGoal, gliding, speed) = (true, false, false, 0);
        (grip, gripOffset, lastDrag) = (Along(at), offset, offset);
        Drag(Pointer.Position);
    }

    internal void Drag(Vector2 at)
    {
        var to = gripOffset + Along(at) - grip;
        var (first, last) = Limits;
        if (to < first)
            to = first + (to - first) * RubberBand;
        else if (to > last)
            to = last + (to - last) * RubberBand;
        Place(to);
    }

    internal void End()
    {
        IsDragged = false;
        if (Settle(offset + speed / Friction) is { } rest)
        {
            (goal, gliding) = (rest, true);
        }
    }

    /// <summary>The offset at which it comes to rest when let go; null where the momentum ends.</summary>
    protected virtual float? Settle(float momentumEnd) => null;

    internal virtual bool Wheel(float steps)
    {
        if (!Draggable || IsDragged)
            return false;
        var from = gliding ? goal : offset;
        var to = Within(from - steps * WheelStep);
        if (to == from)
            return false; // at its end: a list further up may want it
        ScrollTo(to);
        return true;
    }

    // ---------- motion ----------

    protected internal override void LateUpdate()
    {
        var seconds = Time.RealDelta;
        if (atGoal || seconds <= 0)
            return;
        if (IsDragged)
        {
            speed += ((offset - lastDrag) / seconds - speed) * Math.Min(1, seconds * 25);
            lastDrag = offset;
            return;
        }
        var rest = gliding ? goal : Within(offset);
        if (gliding || rest != offset)
        {
            speed = 0; // the ends are soft: it comes back like a spring
            var to = offset + (rest - offset) * (1 - MathF.Exp(-Strength * 1.5f * seconds));
            if (MathF.Abs(to - rest) > 0.3f)
            {
                Place(to);
                return;
            }
            Place(rest);
        }
        else if (MathF.Abs(speed) > Slowest)
        {
            Place(offset + speed * seconds);
            speed *= MathF.Exp(-Friction * seconds);
            return;
        }
        (speed, gliding, atGoal) = (0, false, true);
    }

    protected internal override void OnDisable() => Stop();
}
