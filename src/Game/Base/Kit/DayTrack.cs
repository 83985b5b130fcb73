namespace Game;

public static partial class Kit
{
    /// <summary>A card for each day, in lines of this number of columns. The last day's card takes what is left of its line.</summary>
    public static DayTrack DayTrack(int columns = 4, float width = PageWidth) =>
        new Node("days").With(new Widget { Size = new(width, 0) }).Add(new DayTrack { Columns = columns });

    internal static DayTrack.Card DayCard(float width, float height, float tile, Action tapped)
    {
        var card = new DayTrack.Card(
            Plate("tint_card", width, height),
            Halo(width, height),
            Item(tile),
            Loud("", Token.Caption, width - 12)
        );
        card.Item.isDisplayOnly = true;
        card.Day.FontSize = width > 140 ? Token.Body : Token.Caption;
        var button = Bare(card.Face.Holding(card.Day.At(0, height / 2 - 25), card.Item.At(0, -14)), width, height, tapped).Named("day");
        card.Halo.Node.SetParent(button, index: 0);
        return card;
    }
}

public sealed class DayTrack : Component
{
    internal sealed record Card(Sprite Face, Sprite Halo, ItemDrop Item, Label Day);

    readonly List<Card> cards = [];
    Func<bool>? claim;

    internal int Columns { get; init; }

    /// <summary>How many days lie from one golden card to the next.</summary>
    public int GoldEvery { get; set; }

    /// <summary>Claims the days that wait, as a tap on one of them does.</summary>
    public void Claim() => Kit.Claim(claim, cards.Where(static card => card.Halo.Node.Active).Select(static card => card.Item));

    /// <param name="claimed">How many days are claimed.</param>
    /// <param name="isReady">The next one can be claimed now.</param>
    /// <param name="claim">Grants it, and says whether it did.</param>
    public void Show(IReadOnlyList<Reward> days, int claimed, bool isReady, Func<bool> claim) =>
        Show(days, claimed, isReady ? 1 : 0, claim, firstDay: 1);

    /// <summary>A calendar on which several days can wait. One claim grants them all.</summary>
    public void Show(IReadOnlyList<Reward> days, int claimed, int ready, Func<bool> claim, int firstDay)
    {
        this.claim = claim;
        if (cards.Count != days.Count)
            Build(days.Count);
        var theme = Theme.Of(Node);
        for (var i = 0; i < days.Count; i++)
        {
            var (card, isToday) = (cards[i], i >= claimed && i < claimed + ready);
            var isGold = GoldEvery > 0 && (i + 1) % GoldEvery == 0 && i >= claimed;
            card.Day.Text = LanguageManager.Get("kit_day", firstDay + i);
            card.Item.UpdateMyVisuals(days[i]);
            card.Item.ShowAsCollectedToggle(i < claimed);
            card.Halo.Node.Active = isToday;
            card.Face.Name =
                isToday ? "card_amber"
                : isGold ? "card_gold"
                : "tint_card";
            card.Face.Colour =
                isToday || isGold ? Colour.White
                : i < claimed ? theme.Body
                : theme.Colour;
        }
    }

    void Build(int count)
    {
        foreach (var old in Node.ChildrenNow())
            old.Destroy();
        cards.Clear();
        var box = Get<Widget>()!;
        var step = (box.Width + Token.S8) / Columns;
        var tile = Math.Min(step - 24, 112);
        var height = tile + 62;
        box.Height = (count + Columns - 1) / Columns * (height + Token.S8) - Token.S8;
        for (var i = 0; i < count; i++)
        {
            var (index, (line, column)) = (i, Math.DivRem(i, Columns));
            var width = (i == count - 1 ? Columns - column : 1) * step - Token.S8;
            cards.Add(Kit.DayCard(width, height, tile, () => Tapped(cards[index])));
            Node.Add(
                cards[i]
                    .Face.Node.Parent!.At(column * step + (width - box.Width) / 2, (box.Height - height) / 2 - line * (height + Token.S8))
            );
        }
        Motion.Follow(Node.ChildrenNow());
    }

    void Tapped(Card card)
    {
        if (card.Halo.Node.Active)
            Claim();
        else
            card.Item.LaunchToolTip();
    }
}
