namespace Game;

public static partial class Kit
{
    /// <summary>
    /// A grid filled up with slots, for a collection whose cards the screen makes and keeps itself. Hang them on
    /// <see cref="Game.Shelf.Items"/>, then call <see cref="Game.Shelf.Arrange"/>. For many alike, <see cref="ListOf"/> is cheaper.
    /// </summary>
    /// <param name="empty">Is said while there is no card.</param>
    public static Shelf Shelf(float cardWidth, float cardHeight, string empty)
    {
        var columns = (int)((PageWidth + Token.S8) / (cardWidth + Token.S8));
        var step = (PageWidth - cardWidth) / (columns - 1);
        var line = cardHeight + step - cardWidth;
        var slot = EmptySlot(cardWidth, cardHeight);
        var shelf = new Shelf
        {
            Slots = new Rows<Sprite>(slot, step, line, columns),
            Grid = new Grid(step, line, columns),
            Empty = Empty(empty).Off(),
        };
        var content = new Node("slots", slot, new Node("items").With(shelf.Grid)).With(shelf.Slots);
        return Scrolling(content.At(-(columns - 1) * step / 2, -line / 2 - Token.S4), PageWidth, 600).Holding(shelf.Empty).Add(shelf);
    }

    internal static Sprite EmptySlot(float width, float height) =>
        Plate("tint_slot", width, height).Tinted(static theme => theme.Light).Named("slot");

    /// <summary>Lists beside each other, between which the player swipes. They take the height that is left.</summary>
    public static Pager Pages(params ReadOnlySpan<Node?> lists)
    {
        var pages = new Node("pages");
        foreach (var list in lists)
            if (list is not null)
                pages.Add(list.At(pages.Children.Count * ScreenX.Width, 0));
        var window = new Panel
        {
            Size = new(ScreenX.Width, 600),
            Pivot = new(0.5f, 1),
            Clips = true,
        };
        return new Node("view", pages).With(window, new FillingPages()).Add(new Pager());
    }

    sealed class FillingPages : Filling
    {
        public override float Unused => Get<Pager>()!.Page?.Get<IFills>()?.Unused ?? 0;

        public override void Fill(float height)
        {
            Get<Panel>()!.Height = height;
            foreach (var page in Get<Pager>()!.Content!.Children)
                page.Get<IFills>()?.Fill(height);
        }
    }
}

public sealed class Shelf : Filling
{
    internal Rows<Sprite> Slots = null!;
    internal Grid Grid = null!;
    internal Stack Empty = null!;
    bool isFilled;

    public Node Items => Grid.Node;
    public IEnumerable<Node> Cards => Items.Children.Where(static card => card.Active);

    public override float Unused => 0;

    /// <summary>After cards have come or gone.</summary>
    public void Arrange()
    {
        isFilled = true;
        Grid.Arrange();
        var (count, height) = (Cards.Count(), Get<Panel>()!.Height);
        Empty.At(0, -height / 2).Node.Active = count == 0;
        Slots.ShowSlots(count, count == 0 ? 0 : height);
    }

    /// <summary>Back to the top, and the cards come in one after the other.</summary>
    public void Enter()
    {
        Arrange();
        Get<ScrollView>()!.Reset();
        Motion.Follow([.. Cards.Take(24)]);
    }

    public override void Fill(float height)
    {
        base.Fill(height);
        if (isFilled)
            Arrange();
    }
}

static class SlotRows
{
    /// <summary>Whole lines of slots, at least down to this height; those below the first <paramref name="taken"/> cards are not seen.</summary>
    public static void ShowSlots(this Rows<Sprite> slots, int taken, float height)
    {
        var lines = Math.Max((int)MathF.Ceiling(height / slots.CellHeight), (taken + slots.Columns - 1) / slots.Columns);
        slots.Show([.. Enumerable.Range(0, lines * slots.Columns)], (slot, index) => slot.Alpha = index < taken ? 0 : 1);
    }
}
