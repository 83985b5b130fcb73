namespace Game;

/// <summary>A row or card that shows one piece of plain data.</summary>
public interface IShows<in T>
{
    void Show(T data);
}

public static partial class Kit
{
    /// <summary>
    /// A scrolling list of any length out of one row or card, with as many columns as fit. On a page it takes the height that is left;
    /// in a dialog give it <paramref name="width"/> and <paramref name="height"/>.
    /// </summary>
    public static Listing<T> ListOf<T>(T model, float width = PageWidth, float height = 600, float gap = Token.S12)
        where T : Component
    {
        var (min, max) = Stack.RoomOf(model);
        var cell = (max - min) * model.Node.Scale + new Vector2(gap);
        var columns = Math.Max(1, (int)((width + gap + 0.5f) / cell.X));
        var rows = new Rows<T>(model, cell.X, cell.Y, columns);
        var content = new Node("rows", model).At(-(columns - 1) * cell.X / 2, -cell.Y / 2 - Token.S8).With(rows);
        var listing = new Listing<T>
        {
            Rows = rows,
            Gap = gap,
            Empty = Empty("kit_nothing").Off(),
        };
        return Scrolling(content, width, height).Holding(listing.Empty).Add(listing);
    }

    public static void Show<TRow, TData>(this Listing<TRow> list, IReadOnlyList<TData> items)
        where TRow : Component, IShows<TData> => list.Show(items, static (row, item) => row.Show(item));

    /// <summary>A scrolling column of parts of any kind. On a page it takes the height that is left.</summary>
    public static Node Scroll(params ReadOnlySpan<Node?> parts) => Scroll(PageWidth, 600, parts);

    public static Node Scroll(float width, float height, params ReadOnlySpan<Node?> parts) =>
        Scrolling(Down(Token.S12, parts).Pivoted(0.5f, 1).At(0, -Token.S12), width, height).With(new Filling());

    internal static Node Scrolling(Node content, float width, float height) =>
        new Node("list", content).With(
            // Wider than its rows, so that badges and shadows are not cut.
            new Panel
            {
                Size = new(width + Token.S32, height),
                Pivot = new(0.5f, 1),
                Clips = true,
                SoftEdge = new(0, 10),
            },
            new ScrollView()
        );

    /// <summary>The empty state of a list: lanterns, a sentence and an optional button.</summary>
    public static Stack Empty(string text, ButtonHelper? action = null)
    {
        static Node Hung(float x, float y, float size) =>
            new Node(
                "hook",
                Part("fade_up").Sized(4, 110).Pivoted(0.5f, 1).Tinted(Token.Gold),
                Part("lantern").Scaled(size).At(0, -110 - 34 * size)
            )
                .At(x, y)
                .With(new Sway(3 / size));
        var lantern = new Node(
            "sign",
            Part("glow").Sized(520, 380).Tinted(static theme => theme.Light).Faded(0.35f).At(0, -20),
            Hung(-136, 138, 0.9f),
            Hung(136, 150, 1),
            Hung(0, 138, 1.5f)
        ).With(new Widget { Size = new(380, 200) });
        return Down(Token.S16, lantern, Prose(text, 480, Token.Heading), action?.Node).Named("empty");
    }
}

/// <summary>Its panel takes the height that its column has left.</summary>
public class Filling : Component, IFills
{
    /// <summary>What is read from its end, such as a chat, stays there when its height changes.</summary>
    public bool StaysAtEnd { get; set; }

    public virtual float Unused =>
        Get<ScrollView>()?.Content?.Get<ILaidOut>() is { } content ? Below(content.Room.max.Y - content.Room.min.Y) : 0;

    protected float Below(float used) => Math.Max(0, Get<Panel>()!.Height - used - Token.S12);

    public virtual void Fill(float height)
    {
        var scroll = Get<ScrollView>();
        var isAtEnd = StaysAtEnd && scroll!.Limits.last - scroll.Offset < 1;
        Get<Panel>()!.Height = height;
        if (isAtEnd)
            scroll!.Offset = scroll.Limits.last;
        else
            scroll?.Restrict();
    }
}

public sealed class Listing<TRow> : Filling
    where TRow : Component
{
    Rows<Sprite>? slots;
    bool isShown;

    public required Rows<TRow> Rows { get; init; }
    public required Stack Empty { get; set; }
    internal float Gap { get; init; }

    public override float Unused =>
        slots is not null ? 0
        : Empty.Node.Active ? Below(Empty.Height / 2 - Empty.Node.Y)
        : base.Unused;

    /// <summary>What it says when it has no items.</summary>
    public Listing<TRow> WhenEmpty(string text, ButtonHelper? action = null)
    {
        Empty.Node.Destroy();
        Node.Add(Empty = Kit.Empty(text, action).Off());
        return this;
    }

    /// <summary>Empty slots fill up the grid, as befits a collection.</summary>
    public Listing<TRow> WithSlots()
    {
        var slot = Kit.EmptySlot(Rows.CellWidth - Gap, Rows.CellHeight - Gap);
        slots = new Rows<Sprite>(slot, Rows.CellWidth, Rows.CellHeight, Rows.Columns);
        new Node("slots", slot).With(slots).SetParent(Rows.Node, index: 0);
        return this;
    }

    /// <summary>Shows the items and keeps the place in the list. The first time, the rows come in one after the other.</summary>
    public void Show<TItem>(IReadOnlyList<TItem> items, Action<TRow, TItem> show)
    {
        Rows.Show(items, show);
        Empty.Node.Active = items.Count == 0 && slots is null;
        Fit();
        if (!isShown && items.Count > 0)
            Motion.Follow([
                .. Enumerable.Range(0, Math.Min(items.Count, 40)).Select(Rows.RowOf).OfType<TRow>().Select(static row => row.Node),
            ]);
        isShown = items.Count > 0;
    }

    /// <summary>Other items are coming, such as those of another tab: back to the top, and they come in anew.</summary>
    public void Rewind()
    {
        isShown = false;
        Get<ScrollView>()!.Reset();
    }

    public override void Fill(float height)
    {
        base.Fill(height);
        Rows.Refresh();
        Fit();
    }

    void Fit()
    {
        var height = Get<Panel>()!.Height;
        Empty.Node.Y = -Math.Max(height * 0.36f, Math.Min(height * 0.45f, 240));
        Empty.Scaled(Math.Clamp(height / 380, 0.6f, 1)); // the lanterns hang clear of what stands above the list
        slots?.ShowSlots(Rows.Count, height);
    }
}
