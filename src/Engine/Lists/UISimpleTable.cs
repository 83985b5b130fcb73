using System.Numerics;

namespace Engine;

/// <summary>What an item wishes for its place in a <see cref="UISimpleTable"/>.</summary>
public sealed class UISimpleTableHint : Component
{
    public bool startNewColumn,
        startNewRow;

    /// <summary>It may stick out of its column.</summary>
    public bool ignoreWidth;
}

/// <summary>Items in columns that run downwards. Where one would grow higher than <see cref="maxHeight"/>, the next begins at its right.</summary>
public sealed class UISimpleTable : Arranged
{
    readonly List<Vector2> places = [];

    /// <summary>0: as high as it gets.</summary>
    public int maxHeight;

    /// <summary>Where an item stands in its column and where the table hangs from its place; (0, 1) is the top left.</summary>
    public Vector2 cellAlignment = new(0, 1),
        pivot = new(0, 1);

    /// <summary>Room around each item; between columns, and below the first item of a column.</summary>
    public Vector2 padding,
        spacing;
    public bool hideInactive = true;

    /// <summary>It moves until its panel shows all of it.</summary>
    public bool keepWithinPanel;

    protected override void Arrange(List<Node> items)
    {
        if (!hideInactive)
        {
            items.Clear();
            items.AddRange(Node.ChildList);
        }
        places.Clear();
        var (first, at, rowTop, lowest, height) = (0, Vector2.Zero, 0f, 0f, 0f);
        for (var i = 0; i < items.Count; i++)
        {
            var (min, max) = BoundsOf(items[i]);
            var hint = items[i].Get<UISimpleTableHint>();
            if (hint is { startNewRow: true })
            {
                AddColumn(items, first, i, ref at);
                rowTop = lowest = Math.Min(lowest, at.Y);
                (first, at) = (i, new(0, rowTop));
                continue;
            }
            height += max.Y - min.Y + spacing.Y;
            if (maxHeight <= 0 || height <= maxHeight && hint is not { startNewColumn: true })
                continue;
            AddColumn(items, first, i, ref at);
            lowest = Math.Min(lowest, at.Y);
            (first, at.Y, height) = (i, rowTop, 0);
        }
        if (first < items.Count)
            AddColumn(items, first, items.Count, ref at);
        Place(items);
    }

    static (Vector2 min, Vector2 max) BoundsOf(Node item) =>
        item.Get<Widget>() is { } widget ? (widget.Bounds.min * item.Scale, widget.Bounds.max * item.Scale) : default;

    void AddColumn(List<Node> items, int from, int to, ref Vector2 at)
    {
        var (left, right) = (BoundsOf(items[from]).min.X, BoundsOf(items[from]).max.X);
        for (var i = from + 1; i < to; i++)
        {
            var (min, max) = BoundsOf(items[i]);
            (left, right) = (
                Math.Min(left, min.X),
                Math.Max(right, items[i].Get<UISimpleTableHint>() is { ignoreWidth: true } ? min.X : max.X)
            );
        }
        var width = right - left;
        for (var i = from; i < to; i++)
        {
            var (min, max) = BoundsOf(items[i]);
            places.Add(
                at
                    + new Vector2(
                        padding.X + cellAlignment.X * (width - (max.X - min.X)) - min.X,
                        -max.Y - padding.Y - (i > from ? spacing.Y : 0)
                    )
            );
            at.Y -= max.Y - min.Y + 2 * padding.Y;
        }
        at.X += width + padding.X + spacing.X;
    }

    void Place(List<Node> items)
    {
        var (low, high) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var i = 0; i < items.Count; i++)
        {
            var (min, max) = BoundsOf(items[i]);
            (low, high) = (Vector2.Min(low, places[i] + min), Vector2.Max(high, places[i] + max));
        }
        if (items.Count == 0)
        {
            Room = default;
            return;
        }
        var size = high - low;
        var shift = new Vector2(size.X * pivot.X, size.Y * (pivot.Y - 1));
        for (var i = 0; i < items.Count; i++)
            Put(items[i], places[i] - shift);
        Room = (low - shift, high - shift);
        if (keepWithinPanel && Node.Parent?.GetAbove<Panel>() is { } panel)
            KeepWithin(panel);
    }

    void KeepWithin(Panel panel)
    {
        if (!Matrix3x2.Invert(panel.Node.StageMatrix, out var toPanel))
            return;
        var (matrix, (min, max)) = (Node.StageMatrix * toPanel, panel.Bounds);
        var (low, high) = (Vector2.Transform(Room.min, matrix), Vector2.Transform(Room.max, matrix));
        // Where it is larger than the panel, its top left is seen.
        var move = new Vector2(Math.Max(min.X - low.X, Math.Min(0, max.X - high.X)), Math.Min(max.Y - high.Y, Math.Max(0, min.Y - low.Y)));
        if (Node.Parent is { } parent && Matrix3x2.Invert(parent.StageMatrix * toPanel, out var toParent))
            Node.Position += Vector2.TransformNormal(move, toParent);
    }
}
