/*
 * Builds a showcase screen in a static layout method and sets it in motion when it starts. Build
 * makes the nodes and leaves the cards, the rows and the sparks in fields of the screen it is
 * given; Start and OnCard work on these fields, so the layout has to come first. After that, taps
 * drive it: a card throws sparks, a row flashes its plate, and the name field takes text.
 */
using Engine;

namespace Look;

/// <summary>What the engine can move and touch, on one screen: cards slide in, a list scrolls, sparks fly, a name is typed. Not a part of the game.</summary>
sealed class Motion : Component
{
    static readonly Colour ink = Colour.Hex(0x44264F);

    readonly List<Node> cards = [];
    Rows<Row> rows = null!;
    Particles sparks = null!;

    sealed class Row : Component
    {
        public Label Text = null!;
        public Sprite Plate = null!;

        /// <summary>
        /// From() turns the tween round: the plate begins grey and returns to its own colour.
        /// </summary>
        public void OnTap() => Plate.ColourTo(Colour.Grey(4), 0.3f).From().Ease(Ease.OutQuart);
    }

    [Layout("Motion")]
    static Node Build(Motion screen)
    {
        var root = new Node(
            "motion",
            new Node("sky").With(
                new Sprite("Interface", "white") { Gradient = (Colour.Hex(0x35226A), Colour.Hex(0x21134A)) },
                new FillScreen()
            )
        );
        for (var i = 0; i < 5; i++)
        {
            var card = new Node($"card{i}")
                .At(-280 + i * 140, 0)
                .With(new Sprite("Interface", "card") { Fill = SpriteFill.Sliced, Size = new(120, 160) }, new Button(screen.OnCard));
            screen.cards.Add(card);
            // The anchor sits on a node around the card, which leaves the card's own position free
            // for the slide in Start.
            root.Add(new Node("place", card).With(new Anchor(Edge.Top, -120)));
        }
        var row = new Row { Text = new Label("", 26) { Colour = ink } };
        row.Plate = new Sprite("Interface", "card") { Fill = SpriteFill.Sliced, Size = new(160, 90) };
        var model = new Node("row", new Node("text").With(row.Text)).With(row.Plate, row, new Button(row.OnTap));
        // Four columns 170 apart, starting at -255, end at 255, so the grid is centred in the
        // list. Plates of 160 by 90 leave a gap of 10 both ways.
        screen.rows = new Rows<Row>(row, 170, 100, columns: 4);
        root.Add(
            new Node("list", new Node("rows", model).At(-255, 250).With(screen.rows)).With(
                new Panel
                {
                    Clips = true,
                    Size = new(700, 600),
                    SoftEdge = new(0, 30),
                },
                new ScrollView()
            )
        );

        var name = new Label("Tap to type a name", 30)
        {
            Colour = ink,
            Size = new(400, 60),
            Align = Align.Left,
        };
        root.Add(
            new Node("name", new Node("text").With(name))
                .At(0, -420)
                .With(
                    new Sprite("Interface", "panel_paper") { Fill = SpriteFill.Sliced, Size = new(460, 90) },
                    new TextField(name) { Limit = 60 }
                )
        );

        screen.sparks = new Particles("Interface", "white")
        {
            StartSize = (6, 14),
            StartSpeed = (200, 500),
            Gravity = new(0, -700),
            Spin = (-300, 300),
            EndSize = 0.2f,
            Life = (0.7f, 1.4f),
            StartColour = (Colour.Hex(0xFFB52E), Colour.Hex(0xE23F32)),
        };
        root.Add(new Node("sparks").At(0, -560).With(screen.sparks));
        return root;
    }

    protected override void Start()
    {
        // 300 numbers in four columns make 75 rows, far more than a panel 600 high can show, so
        // there is something to scroll.
        rows.Show(Enumerable.Range(1, 300).ToList(), static (row, number) => row.Text.Text = $"{number}");
        for (var i = 0; i < cards.Count; i++)
        {
            // Each card starts 0.08 seconds after the one before, the fifth at 0.32. The colour
            // below has the same delay, so that it stays in step with the slide.
            cards[i].MoveYTo(300, 0.45f).From().Delay(i * 0.08f).Ease(Ease.OutBack);
            cards[i].Get<Sprite>()!.ColourTo(Colour.Grey(6), 0.6f).From().Delay(i * 0.08f);
        }
        sparks.Emit(120);
    }

    void OnCard() => sparks.Emit(60);
}
