namespace Game;

/// <summary>A part that takes whatever height its column has left, such as a list.</summary>
public interface IFills
{
    bool Fills => true;

    /// <summary>How much of that height is bare below its content.</summary>
    float Unused => 0;

    void Fill(float height);
}

/// <summary>
/// A row or column that places its children and is as large as they are. It follows by itself when a text changes or a child is
/// switched on or off. Made by <see cref="Kit.Down"/> and <see cref="Kit.Across"/>.
/// </summary>
public sealed class Stack : Widget, ILaidOut, IFills
{
    /// <param name="Scale">As it was first seen, so that a bump does not push the neighbours.</param>
    readonly record struct Seat(Node Node, Vector2 Scale, Vector2 Min, Vector2 Max, Vector2? At);

    readonly List<Seat> seats = [];
    float given;

    public bool Sideways { get; init; }
    public float Gap { get; set; }

    /// <summary>Where the children of a column stand; those of a row are centred.</summary>
    public Align Align { get; set; } = Align.Centre;

    /// <summary>A plate that is kept around the content.</summary>
    public Sprite? Plate { get; set; }
    public Vector2 Padding { get; set; }

    /// <summary>The smallest size that it takes.</summary>
    public Vector2 Least { get; set; }

    /// <summary>After its size has changed.</summary>
    public Action? Resized { get; set; }

    public (Vector2 min, Vector2 max) Room => Bounds;

    public bool Fills
    {
        get
        {
            foreach (var child in Node.Children)
                if (!Sideways && Filler(child) is not null)
                    return true;
            return false;
        }
    }

    /// <summary>What stands below a list that ends early, such as buttons, does not count as content.</summary>
    public float Unused
    {
        get
        {
            foreach (var seat in seats)
                if (!Sideways && Filler(seat.Node) is { } filler)
                    return filler.Unused is >= Token.Touch and var bare ? bare + seat.Node.Y + seat.Min.Y - Bounds.min.Y : 0;
            return Math.Max(0, given - Height);
        }
    }

    static IFills? Filler(Node node) => node.Active && node.Get<IFills>() is { Fills: true } filler ? filler : null;

    public void Fill(float height) => given = height;

    protected override void OnEnable() => Arrange();

    protected override void LateUpdate()
    {
        if (Node.Parent?.Get<Stack>() is null) // an outer one arranges this one with itself
            Arrange();
    }

    public void Arrange()
    {
        TakeSeats();
        var content = Measure();
        if (given > 0 && ShareOut(given - 2 * Padding.Y - content.Y))
            content = Measure();
        var before = Size;
        Size = Vector2.Max(content + 2 * Padding, Least);
        var middle = Size * (new Vector2(0.5f) - Pivot);
        var pen = Sideways ? -content.X / 2 : content.Y / 2;
        for (var i = 0; i < seats.Count; i++)
        {
            var (node, _, min, max, last) = seats[i];
            if (min == max)
                continue;
            var x = Align switch
            {
                Align.Left => Padding.X - Width / 2 - min.X,
                Align.Right => Width / 2 - Padding.X - max.X,
                _ => -(min.X + max.X) / 2,
            };
            var place = middle + (Sideways ? new Vector2(pen - min.X, -(min.Y + max.Y) / 2) : new Vector2(x, pen - max.Y));
            pen += Sideways ? max.X - min.X + Gap : min.Y - max.Y - Gap;
            if (place == last)
                continue; // leave the node alone: a tween may be moving it
            node.Position = place;
            seats[i] = seats[i] with { At = place };
        }
        if (Plate is not null)
            (Plate.Size, Plate.Pivot) = (Size, Pivot);
        if (Size != before)
            Resized?.Invoke();
    }

    void TakeSeats()
    {
        var children = Node.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (i < seats.Count && seats[i].Node == children[i])
                continue;
            var seat = new Seat(children[i], children[i].Scale, default, default, null);
            foreach (var known in seats)
                if (known.Node == seat.Node)
                    seat = known;
            seats.Insert(i, seat);
        }
        seats.RemoveRange(children.Count, seats.Count - children.Count);
    }

    Vector2 Measure()
    {
        var (along, across) = (-Gap, 0f);
        for (var i = 0; i < seats.Count; i++)
        {
            var (min, max) = RoomOf(seats[i].Node);
            var scale = Vector2.Abs(seats[i].Scale);
            seats[i] = seats[i] with { Min = min * scale, Max = max * scale };
            if (min == max)
                continue;
            var size = (max - min) * scale;
            along += Gap + (Sideways ? size.X : size.Y);
            across = Math.Max(across, Sideways ? size.Y : size.X);
        }
        along = Math.Max(along, 0);
        return Sideways ? new(along, across) : new(across, along);
    }

    /// <summary>The first child that fills takes what is left, or gives up what is missing.</summary>
    bool ShareOut(float left)
    {
        if (Math.Abs(left) < 0.5f)
            return false;
        foreach (var seat in seats)
            if (Filler(seat.Node) is { } filler)
            {
                filler.Fill(Math.Max(Token.Touch, seat.Max.Y - seat.Min.Y + left));
                return true;
            }
        return false;
    }

    /// <summary>What a part takes up in its own space: its widget, or all that hangs on a bare node. Empty texts take nothing.</summary>
    public static (Vector2 min, Vector2 max) RoomOf(Node node)
    {
        if (!node.Active)
            return default;
        if (node.Get<Stack>() is { } stack)
        {
            stack.Arrange();
            return stack.Bounds;
        }
        if (node.Get<Label>() is { } label)
        {
            if (label.Text.Length == 0)
                return default;
            node.Get<Prose>()?.Write();
            var text = TextMeasure.Size(label);
            var size = new Vector2(label.Width, label.Height > 0 ? label.Height : text.Y);
            return (-size * label.Pivot, size * (Vector2.One - label.Pivot));
        }
        if (node.Get<Widget>() is { } widget)
            return widget.Bounds;
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (var child in node.Children)
            if (RoomOf(child) is var (low, high) && low != high)
                (min, max) = (Vector2.Min(min, child.Position + low * child.Scale), Vector2.Max(max, child.Position + high * child.Scale));
        return min.X > max.X ? default : (min, max);
    }
}
