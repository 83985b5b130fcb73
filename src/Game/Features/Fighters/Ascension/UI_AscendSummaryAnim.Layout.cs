using Game.Heroes;

namespace Game.Ascension;

public sealed partial class UI_AscendSummaryAnim
{
    /// <summary>Where the fodder flies to.</summary>
    static readonly Vector2 Heart = new(0, 20);

    HeroWidget[] cards = [];
    LargeFighter fighter = null!;
    Node single = null!,
        heading = null!,
        gains = null!;
    Sprite glow = null!,
        rays = null!,
        flash = null!,
        stars = null!;
    Label nameLabel = null!,
        rankLabel = null!,
        capLabel = null!,
        powerLabel = null!,
        manyLabel = null!,
        continueLabel = null!;
    Particles sparkles = null!;

    [Layout("UI/AscendResults")]
    static Node Build(UI_AscendSummaryAnim s)
    {
        s.cards =
        [
            .. Enumerable.Range(0, HEROES_PER_PAGE).Select(static _ => AscensionKit.Card(1.08f, clickable: false, named: true).Off()),
        ];
        s.heading = new Node(
            "heading",
            s.nameLabel = Kit.Loud("", Token.Title, 680).At(0, 72),
            s.rankLabel = Kit.Loud("", Token.Show, 680),
            s.stars = Kit.Part("hero_rank_0").Scaled(2.2f).At(0, -76)
        );
        s.gains = Kit.Down(Token.S8, s.capLabel = Kit.Loud("", 32, 520), s.powerLabel = Kit.Loud("", 32, 520)).On("well");
        s.single = new Node("single", s.fighter = Kit.LargeFighter().At(0, -210), s.heading.At(0, 440).Off(), s.gains.At(0, -360).Off());
        s.flash = Kit.Flare("white", 10);
        s.flash.Node.Add(new FillScreen());
        s.sparkles = new Particles(Kit.Atlas, "spark")
        {
            Additive = true,
            Life = (0.7f, 1.9f),
            StartSpeed = (150, 900),
            StartSize = (12, 44),
            EndSize = 0.1f,
            Drag = 1.5f,
            Gravity = new(0, -190),
            StartColour = (Colour.White, Token.Gold),
        };
        return new Node(
            "results",
            Kit.Scenery(s.Done[0].Hero.IsGrandMaster ? "REVEAL_MASTERS" : "REVEAL_HALL", s.IsSingle ? 0.15f : 0.5f),
            s.rays = Kit.Flare("rays", 1700).Spinning(12),
            s.glow = Kit.Flare("soft", 1100),
            s.single.Off(),
            new Node("cards", [.. s.cards.Select(static card => card.Node)]),
            new Node("sparkles") { Position = Heart }.With(s.sparkles),
            s.flash,
            s.IsSingle
                ? new Node("no title")
                : new Node("top", (s.manyLabel = Kit.Ribbon("", 440)).Node.Parent!).With(new Anchor(Edge.Top, -150)),
            new Node("edge", s.continueLabel = Kit.Loud("summon_continue").Named("continue").Off()).With(new Anchor(Edge.Bottom, 92)),
            new Node("touch").With(new TouchArea(), new FillScreen(), new Button(s.BackClicked))
        );
    }
}
