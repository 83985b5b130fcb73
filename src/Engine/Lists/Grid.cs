using System.Numerics;

namespace Engine;

/// <summary>Equal cells, line by line. The middle of the first cell lies on the node's place.</summary>
public sealed class Grid : Arranged
{
    public Grid() { }

    /// <param name="columns">Cells in a line; 0 puts all in one line.</param>
    public Grid(float cellWidth, float cellHeight, int columns = 0) => (CellWidth, CellHeight, Columns) = (cellWidth, cellHeight, columns);

    public float CellWidth = 100,
        CellHeight = 100;
    public int Columns;

    /// <summary>The lines lie around the node's place, each one centred, instead of beginning there.</summary>
    public bool Centred;

    protected override void Arrange(List<Node> items)
    {
        var columns = Columns > 0 ? Columns : Math.Max(1, items.Count);
        for (var i = 0; i < items.Count; i++)
        {
            var (line, place) = Math.DivRem(i, columns);
            var inLine = Math.Min(columns, items.Count - line * columns);
            Put(items[i], new Vector2((place - (Centred ? (inLine - 1) / 2f : 0)) * CellWidth, -line * CellHeight));
        }
        var (wide, high) = (Math.Min(columns, items.Count), (items.Count + columns - 1) / columns);
        var left = Centred ? -wide / 2f : -0.5f;
        Room =
            items.Count == 0
                ? default
                : (new Vector2(left * CellWidth, (0.5f - high) * CellHeight), new Vector2((left + wide) * CellWidth, CellHeight / 2));
    }
}

/// <summary>Items of different sizes, one behind the other: downwards from the node's place, or to the right.</summary>
public sealed class Table : Arranged
{
    public Table() { }

    public Table(float gap, bool sideways = false) => (Gap, Sideways) = (gap, sideways);

    public float Gap;
    public bool Sideways;

    protected override void Arrange(List<Node> items)
    {
        var (at, low, high) = (0f, Vector2.Zero, Vector2.Zero);
        foreach (var item in items)
        {
            if (item.Get<Widget>() is not { } widget)
                continue;
            if (widget is Label { Overflow: Overflow.Grow } label)
                TextMeasure.Size(label); // takes its size from its text
            var (min, max) = (widget.Bounds.min * item.Scale, widget.Bounds.max * item.Scale);
            Put(item, Sideways ? new Vector2(at - min.X, item.Y) : new Vector2(item.X, -at - max.Y));
            at += (Sideways ? max.X - min.X : max.Y - min.Y) + Gap;
            (low, high) = (Vector2.Min(low, min), Vector2.Max(high, max));
        }
        at = Math.Max(0, at - Gap);
        Room = Sideways ? (new Vector2(0, low.Y), new Vector2(at, high.Y)) : (new Vector2(low.X, -at), new Vector2(high.X, 0));
    }
}
