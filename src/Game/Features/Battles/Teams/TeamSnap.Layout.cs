using Game.Heroes;

namespace Game.Teams;

public sealed partial class TeamSnap
{
    const float Step = 148,
        Row = 188;

    readonly UI_HeroSlot[] slots = new UI_HeroSlot[deckmax];
    Label teamPowerLabel = null!;

    /// <summary>One card for each place.</summary>
    public HeroWidget[] Widgets { get; } = new HeroWidget[deckmax];

    /// <summary>Three places in front, three behind.</summary>
    /// <param name="lifted">Holds a card while it is dragged.</param>
    internal static TeamSnap Build(Node lifted, Label power)
    {
        var deck = new TeamSnap { teamPowerLabel = power };
        var (places, cards) = (new Node("places"), new Node("cards"));
        for (var i = 0; i < deckmax; i++)
        {
            var (x, y) = ((i % 3 - 1) * Step, (0.5f - i / 3) * Row);
            var highlight = Kit.Slot(134, 174, next: true).Named("next").Faded(0);
            var number = Kit.Loud($"#{i + 1}", Token.Caption).Soft().At(0, -62);
            var bg = Kit.Slot(134, 174).At(x, y).Holding(Kit.Part("plus").Tinted(Token.Gold).Faded(0.55f), number, highlight);
            UI_HeroSlot.Paint(bg, number);
            places.Add(
                bg.Node.With(
                    deck.slots[i] = new UI_HeroSlot
                    {
                        bg = bg,
                        highlight = highlight,
                        Index = i,
                    }
                )
            );
            cards.Add(
                (deck.Widgets[i] = Kit.HeroCard()).At(x, y).Node.With(new UI_HeroDragger { teamSnap = deck, DragParent = lifted }).Off()
            );
        }
        return new Node("deck", places, cards).Add(deck);
    }
}
