/*
 * Walks the node tree and lists the sprites and labels to draw, sorted from back to front. Collect
 * replaces the previous results: Visit carries alpha, layer and clip down the tree, and Add stores
 * each item with a sort key. The low bits of a key are the item's index in shown, so only the keys
 * are sorted, and the indexer follows them back to the item.
 */
using System.Numerics;

namespace Engine;

/// <summary>A visible widget with its place, its alpha and its clip.</summary>
struct Shown
{
    public Widget Widget;
    public Matrix3x2 ToPixels;
    public float Alpha;
    /// <summary>
    /// An index into the clips of the list that made this item; ClipOf looks it up.
    /// </summary>
    public int Clip;
}

/// <summary>Finds what shows and brings it in order: layer of the panel, depth, place in the tree. Needs no graphics card.</summary>
sealed class DrawList
{
    const int OrderBits = 24,
        DepthBits = 24;

    Shown[] shown = new Shown[1024];
    ulong[] order = new ulong[1024];
    int count;
    bool sorted;
    ulong last;
    readonly List<Clip> clips = [];

    public int Count => count;
    public ref readonly Shown this[int place] => ref shown[(int)(order[place] & (1 << OrderBits) - 1)];

    public Clip ClipOf(in Shown item) => clips[item.Clip];

    public void Collect(Node root, in Matrix3x2 toPixels, Clip screen)
    {
        if (count > 0)
            Array.Clear(shown, 0, count); // do not keep dead screens alive
        (count, sorted, last) = (0, true, 0);
        clips.Clear();
        clips.Add(screen);
        Visit(root, toPixels, 1, 0, 0);
        // The index in each key makes it unique, so items of equal layer and depth stay in tree
        // order. Keys that already came in rising order need no sort.
        if (!sorted)
            Array.Sort(order, 0, count);
    }

    void Visit(Node node, in Matrix3x2 outer, float alpha, int layer, int clip)
    {
        var matrix = node.LocalMatrix * outer;
        var inner = alpha;
        var components = node.ComponentList;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Widget widget)
                continue;
            // This product is for the children only; a widget on this node is drawn with the outer
            // alpha times its own. Layer and clip, however, also apply to components that come
            // after the panel.
            inner *= widget.Alpha;
            if (widget is Panel panel)
            {
                layer = panel.Layer ?? layer;
                if (panel is { Clips: true, Enabled: true })
                {
                    var window = clips[clip].With(Clip.Of(panel, matrix));
                    // Leaves out the remaining components and the whole subtree, since a clip
                    // further in can only be smaller.
                    if (window.IsEmpty)
                        return;
                    clip = clips.Count;
                    clips.Add(window);
                }
            }
            else if (widget is Sprite or Label && widget.Enabled)
                Add(widget, matrix, alpha * widget.Alpha, layer, clip);
        }
        if (inner <= 0)
            return;
        var children = node.ChildList;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Active)
                Visit(children[i], matrix, inner, layer, clip);
    }

    void Add(Widget widget, in Matrix3x2 matrix, float alpha, int layer, int clip)
    {
        if (alpha <= 0)
            return;
        if (count == shown.Length)
        {
            Array.Resize(ref shown, count * 2);
            Array.Resize(ref order, count * 2);
        }
        ref var item = ref shown[count];
        (item.Widget, item.ToPixels, item.Alpha, item.Clip) = (widget, matrix, alpha, clip);
        // Shifted by half the range so that negative depths sort below 0: depth -1 becomes
        // 8388607. Values beyond the range share its end.
        var depth = (ulong)Math.Clamp(widget.Depth + (1 << DepthBits - 1), 0, (1 << DepthBits) - 1);
        var key = (ulong)Math.Clamp(layer + 32768, 0, 65535) << DepthBits + OrderBits | depth << OrderBits | (uint)count;
        if (key < last)
            sorted = false;
        last = key;
        order[count++] = key;
    }
}
