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
