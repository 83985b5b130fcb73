using System.Numerics;

namespace Engine;

/// <summary>
/// A place in the tree: parent, ordered children, an active flag, local place and components.
/// A tree is built detached with <c>new Node("name", children…)</c>; its hooks run when it gets a parent that is on the stage.
/// </summary>
public sealed partial class Node : IMortal
{
    readonly List<Node> children = [];
    readonly List<Component> components = [];
    bool active = true,
        closed;

    public Node(string name = "", params ReadOnlySpan<Node?> children)
    {
        Name = name;
        foreach (var child in children)
            if (child is not null)
                Add(child);
    }

    public string Name { get; set; }
    public Node? Parent { get; private set; }
    public bool Destroyed { get; private set; }

    /// <summary>The children from back to front. Do not change the tree while you walk this list; take <see cref="ChildrenNow"/> then.</summary>
    public Items<Node> Children => new(children);

    public Node[] ChildrenNow() => [.. children];

    public Items<Component> Components => new(components);
    internal List<Node> ChildList => children;
    internal List<Component> ComponentList => components;

    // ---------- place ----------

    public Vector2 Position;
    public Vector2 Scale = Vector2.One;

    /// <summary>Degrees, counter-clockwise.</summary>
    public float Rotation;

    public float X
    {
        get => Position.X;
        set => Position.X = value;
    }
    public float Y
    {
        get => Position.Y;
        set => Position.Y = value;
    }

    public Matrix3x2 LocalMatrix
    {
        get
        {
            if (Rotation == 0)
                return new Matrix3x2(Scale.X, 0, 0, Scale.Y, Position.X, Position.Y);
            var (sin, cos) = MathF.SinCos(Rotation * MathF.PI / 180);
            return new Matrix3x2(Scale.X * cos, Scale.X * sin, -Scale.Y * sin, Scale.Y * cos, Position.X, Position.Y);
        }
    }

    /// <summary>From this node's space to the units of the stage (750 wide, y up, origin in the centre).</summary>
    public Matrix3x2 StageMatrix
    {
        get
        {
            var matrix = LocalMatrix;
            for (var node = Parent; node is not null; node = node.Parent)
                matrix *= node.LocalMatrix;
            return matrix;
        }
    }

    /// <summary>The place in units of the stage.</summary>
    public Vector2 StagePosition
    {
        get => Parent is null ? Position : Vector2.Transform(Position, Parent.StageMatrix);
        set =>
            Position = Parent is null || !Matrix3x2.Invert(Parent.StageMatrix, out var inverse) ? value : Vector2.Transform(value, inverse);
    }

    /// <summary>The place in world units: half the longer side of the screen is 1.</summary>
    public Vector2 WorldPosition
    {
        get => StagePosition / ScreenX.UnitsPerWorld;
        set => StagePosition = value * ScreenX.UnitsPerWorld;
    }

    // ---------- tree ----------

    /// <summary>Adds a child in front of the others and returns this node. The child keeps its local place.</summary>
    public Node Add(Node child)
    {
        child.SetParent(this);
        return this;
    }

    public Node Add(params ReadOnlySpan<Node> more)
    {
        foreach (var child in more)
            Add(child);
        return this;
    }

    /// <param name="keepPlace">Keep the place on the screen instead of the local one.</param>
    public void SetParent(Node? parent, bool keepPlace = false, int index = -1)
    {
        if (closed || parent is { closed: true })
            return;
        for (var node = parent; node is not null; node = node.Parent)
            if (node == this)
                throw new InvalidOperationException($"'{Name}' cannot hang under itself.");
        var wasLive = OnStage;
        var (place, scale, rotation) = keepPlace ? (StagePosition, StageScale(), StageRotation()) : default;
        Parent?.children.Remove(this);
        Parent = parent;
        if (parent is not null)
            parent.children.Insert(index < 0 || index > parent.children.Count ? parent.children.Count : index, this);
        if (keepPlace)
        {
            StagePosition = place;
            var outer = parent?.StageScale() ?? Vector2.One;
            Scale = new Vector2(outer.X == 0 ? 1 : scale.X / outer.X, outer.Y == 0 ? 1 : scale.Y / outer.Y);
            Rotation = rotation - (parent?.StageRotation() ?? 0);
        }
        if (wasLive || OnStage)
            Life.Refresh(this); // a tree that is still being built has no hooks to run
    }

    Vector2 StageScale()
    {
        var scale = Vector2.One;
        for (var node = this; node is not null; node = node.Parent)
            scale *= node.Scale;
        return scale;
    }

    float StageRotation()
    {
        var rotation = 0f;
        for (var node = this; node is not null; node = node.Parent)
            rotation += node.Rotation;
        return rotation;
    }

    /// <summary>The place among the siblings; 0 is at the back.</summary>
    public int Index
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent is null)
                return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
        }
    }

    /// <summary>The own flag. <see cref="ActiveInTree"/> tells whether all parents are active too.</summary>
    public bool Active
    {
        get => active && !Destroyed;
        set
        {
            if (active == value || Destroyed)
                return;
            active = value;
            if (OnStage)
                Life.Refresh(this);
        }
    }

    public bool ActiveInTree
    {
        get
        {
            for (var node = this; node is not null; node = node.Parent)
                if (!node.active)
                    return false;
            return !Destroyed;
        }
    }

    /// <summary>Whether the node hangs under the stage, so that its hooks run.</summary>
    public bool OnStage
    {
        get
        {
            var node = this;
            while (node.Parent is not null)
                node = node.Parent;
            return node.IsStage;
        }
    }

    /// <summary>On the stage, and neither it nor anything above is switched off.</summary>
    internal bool IsLive
    {
        get
        {
            for (var node = this; ; node = node.Parent)
                if (!node.active || node.Destroyed)
                    return false;
                else if (node.Parent is null)
                    return node.IsStage;
        }
    }

    internal bool IsStage { get; init; }

    public bool IsUnder(Node other)
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node == other)
                return true;
        return false;
    }

    /// <summary>Destroys the whole subtree at once: it leaves its parent's list and counts as absent before the call returns.</summary>
    public void Destroy()
    {
        if (closed)
            return;
        var parent = Parent;
        Life.Destroy(this);
        parent?.children.Remove(this);
        Parent = null;
    }

    /// <summary>From now on nothing can be hung on it, and it cannot move elsewhere.</summary>
    internal void Close() => closed = true;

    internal void MarkDestroyed()
    {
        Destroyed = true;
        children.Clear();
    }

    // ---------- components ----------

    public T Add<T>()
        where T : Component, new() => Add(new T());

    /// <summary>Puts a component on this node. One that has its own node already is hung here with it.</summary>
    public T Add<T>(T component)
        where T : Component
    {
        if (component.HasNode)
        {
            Add(component.Node);
            return component;
        }
        component.Join(this);
        components.Add(component);
        if (closed)
            Life.Destroy(component); // a hook that runs late adds to a node that is going away
        else
            Life.Refresh(component);
        return component;
    }

    /// <summary>Adds a component inside a layout expression and returns the node.</summary>
    public Node With(params ReadOnlySpan<Component> more)
    {
        foreach (var component in more)
            Add(component);
        return this;
    }

    /// <summary>For copies: without components, children and parent.</summary>
    internal Node CopyAlone() =>
        new(Name)
        {
            Position = Position,
            Scale = Scale,
            Rotation = Rotation,
            active = active,
        };

    internal void Forget(Component component) => components.Remove(component);

    public T? Get<T>()
        where T : class
    {
        foreach (var component in components)
            if (component is T found)
                return found;
        return null;
    }

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The nearest component of this kind on this node or above it.</summary>
    public T? GetAbove<T>()
        where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>The first component of this kind in the subtree, depth first.</summary>
    public T? Find<T>(bool inactiveToo = false)
        where T : class
    {
        if (!inactiveToo && !active)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (child.Find<T>(inactiveToo) is { } found)
                return found;
        return null;
    }

    public List<T> FindAll<T>(bool inactiveToo = false, List<T>? into = null)
        where T : class
    {
        into ??= [];
        if (!inactiveToo && !active)
            return into;
        foreach (var component in components)
            if (component is T found)
                into.Add(found);
        foreach (var child in children)
            child.FindAll(inactiveToo, into);
        return into;
    }

    /// <summary>The first node of this name below, depth first.</summary>
    public Node? Find(string name)
    {
        foreach (var child in children)
            if (child.Name == name)
                return child;
            else if (child.Find(name) is { } found)
                return found;
        return null;
    }

    public override string ToString() =>
        Destroyed ? $"{Name} (destroyed)"
        : Parent is { IsStage: false } ? $"{Parent}/{Name}"
        : Name;
}
