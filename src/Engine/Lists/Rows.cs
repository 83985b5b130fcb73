using System.Numerics;

namespace Engine;

/// <summary>
/// A long list out of few rows: only those in view exist, and each is filled anew when it comes into view on the other side.
/// Sits on the content of a <see cref="ScrollView"/>; the middle of the first cell lies on the node's place.
/// </summary>
public sealed class Rows<TRow> : Component, ILaidOut
    where TRow : Component
{
    readonly List<TRow> rows = [];
    readonly List<int> shown = []; // which item each row shows, −1 for none
    TRow model;
    Action<TRow, int>? fill;
    ScrollView? view;

    /// <param name="model">The first row; the others are copies of it. It hangs below this node already.</param>
    public Rows(TRow model, float cellWidth, float cellHeight, int columns = 1)
    {
        this.model = model;
        (CellWidth, CellHeight, Columns) = (cellWidth, cellHeight, columns);
    }

    public float CellWidth,
        CellHeight;
    public int Columns;

    public int Count { get; private set; }

    /// <summary>Shows one row for each item. The list may be long; <paramref name="show"/> runs whenever an item comes into view.</summary>
    public void Show<TItem>(IReadOnlyList<TItem> items, Action<TRow, TItem> show)
    {
        fill = (row, index) => show(row, items[index]);
        Count = items.Count;
        Refresh();
    }

    /// <summary>Fills what is in view once more.</summary>
    public void Refresh()
    {
        for (var i = 0; i < shown.Count; i++)
            shown[i] = -1;
        view?.Restrict(); // the list may have become shorter
        Place();
    }

    /// <summary>The row that shows this item now, if it is in view.</summary>
    public TRow? RowOf(int index) => shown.IndexOf(index) is >= 0 and var place ? rows[place] : null;

    /// <summary>As the view measures it: the content may be scaled.</summary>
    float LineLength => view is { Sideways: true } ? CellWidth * Node.Scale.X : CellHeight * Node.Scale.Y;

    public (Vector2 min, Vector2 max) Room
    {
        get
        {
            var lines = (Count + Columns - 1) / Columns;
            return Count == 0 ? default
                : view is { Sideways: true }
                    ? (new Vector2(-CellWidth / 2, (0.5f - Columns) * CellHeight), new Vector2((lines - 0.5f) * CellWidth, CellHeight / 2))
                : (new Vector2(-CellWidth / 2, (0.5f - lines) * CellHeight), new Vector2((Columns - 0.5f) * CellWidth, CellHeight / 2));
        }
    }

    protected internal override void Awake()
    {
        view = Node.GetAbove<ScrollView>();
        if (view is not null)
        {
            view.Moved -= Place;
            view.Moved += Place;
        } // removed first: a copied view has the handler already
        if (rows.Count == 0)
        {
            rows.Add(model);
            shown.Add(-1);
        }
        Place();
    }

    protected internal override void OnDestroy()
    {
        if (view is not null)
            view.Moved -= Place;
    }

    void Place()
    {
        if (rows.Count == 0)
            return;
        var (first, last) = InView();
        // Rows that left the view go to the items that came into it.
        for (var i = 0; i < rows.Count; i++)
            if (shown[i] < first || shown[i] >= last)
                shown[i] = -1;
        for (var index = first; index < last; index++)
        {
            if (shown.Contains(index))
                continue;
            var free = shown.IndexOf(-1);
            if (free < 0)
            {
                free = rows.Count;
                Tweens.Complete(model.Node); // the model is a row too, and its copy would keep a half-finished entrance
                rows.Add(model.Duplicate());
                shown.Add(-1);
            }
            shown[free] = index;
            var (line, place) = Math.DivRem(index, Columns);
            var row = rows[free];
            row.Node.Position = view is { Sideways: true }
                ? new Vector2(line * CellWidth, -place * CellHeight)
                : new Vector2(place * CellWidth, -line * CellHeight);
            row.Node.Active = true;
            try
            {
                fill?.Invoke(row, index);
            }
            catch (Exception error)
            {
                Log.Error(error, row);
            }
        }
        for (var i = 0; i < rows.Count; i++)
            if (shown[i] < 0)
                rows[i].Node.Active = false;
    }

    (int first, int last) InView()
    {
        if (view is null)
            return (0, Count);
        var first = (int)MathF.Floor(view.Offset / LineLength);
        var lines = (int)MathF.Ceiling(view.ViewLength / LineLength) + 1;
        return (Math.Clamp(first * Columns, 0, Count), Math.Clamp((first + lines) * Columns, 0, Count));
    }
}
