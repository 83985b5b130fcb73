using System.Numerics;

namespace Engine;

/// <summary>Something that places its children and knows how much room they take.</summary>
public interface ILaidOut
{
    /// <summary>Bottom left and top right corner in the node's own space.</summary>
    (Vector2 min, Vector2 max) Room { get; }
}

/// <summary>
/// Places the children of its node, in their order; those that are switched off take no room. <c>Enabled = true</c> asks for it
/// in the next late update, however often; <see cref="Arrange"/> does it now.
/// </summary>
public abstract class Arranged : Component, ILaidOut
{
    static readonly Stack<List<Node>> spare = new();

    /// <summary>After each arrangement.</summary>
    public Action? Done;

    public (Vector2 min, Vector2 max) Room { get; protected set; }

    public void Arrange()
    {
        var items = spare.Count > 0 ? spare.Pop() : [];
        foreach (var child in Node.ChildList)
            if (child.Active)
                items.Add(child);
        Arrange(items);
        items.Clear();
        spare.Push(items);
        if (Node.Parent?.Get<ScrollView>() is { } view && view.Content == Node)
            view.ContentChanged();
        Done?.Invoke();
    }

    protected abstract void Arrange(List<Node> items);

    protected static void Put(Node item, Vector2 place)
    {
        if (item.Position != place)
            item.Position = place;
    }

    protected internal override void Awake() => Arrange();

    protected internal override void LateUpdate()
    {
        Enabled = false; // so that the next "Enabled = true" is heard
        Arrange();
    }
}
