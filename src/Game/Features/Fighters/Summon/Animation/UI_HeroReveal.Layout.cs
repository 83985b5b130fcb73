/*
 * Builds the node tree of the single-fighter reveal and fills the fields that Setup and
 * AnimateReveal then work on. Children are listed from back to front: a plain ground, scenes,
 * lights, the stage with card and figure, texts, sparkles, flash, and a touch layer over
 * everything.
 */
using Game.Heroes;

namespace Game.Summon;

public sealed partial class UI_HeroReveal
{
    HeroWidget heroWidget = null!;
    LargeFighter fighter = null!;
    Node card = null!,
        doubleNode = null!;
    Node[] backdrops = [];
    Sprite glowStar = null!,
        glowBack = null!,
        rays = null!,
        flash = null!;
    Label continueLabel = null!,
        kindLabel = null!;
    Particles sparkleParticles = null!;

    [Layout("UI/HeroReveal")]
    internal static Node Build(UI_HeroReveal s)
    {
        // AnimateReveal picks a scene by the number of its Place, which works because GetNames
        // follows the enum's values: Dojo is 2 and finds REVEAL_DOJO at index 2.
        s.backdrops = [.. Enum.GetNames<Place>().Select(static place => Kit.Scenery("REVEAL_" + place.ToUpperInvariant()))];
        s.heroWidget = UI_RecruitPopup_ShardsResults.SummonedCard();
        s.heroWidget.ProfileSprite.Off(); // the full figure stands there
        s.fighter = Kit.LargeFighter(0.325f).At(0, -70);
        // The rank sprite is listed after the fighter, so the figure does not cover it.
        s.card = new Node("shown", s.heroWidget, s.fighter, s.heroWidget.RankSprite!);
        s.rays = Kit.Flare("rays", 1700).Spinning(12);
        s.glowBack = Kit.Flare("soft", 1200);
        s.glowStar = Kit.Flare("spark", 620);
        s.doubleNode = new Node("double", Kit.Part("burst").Scaled(0.62f).Holding(Kit.Loud("x2", Token.Title))).At(-58, -62);
        s.flash = Kit.Flare("white", 10);
        s.flash.Node.Add(new FillScreen());
        s.continueLabel = Kit.Loud("summon_continue", Token.Heading).Faded(0).At(0, 92);
        s.sparkleParticles = new Node("sparkles").Add(
            new Particles(Kit.Atlas, "spark")
            {
                Additive = true,
                Life = (0.7f, 1.9f),
                StartSpeed = (150, 900),
                StartSize = (12, 44),
                EndSize = 0.1f,
                Drag = 1.5f,
                Gravity = new(0, -190),
                StartColour = (Colour.Hex(0xFFE08A), Colour.Hex(0xE08AFF)),
            }
        );
        // The stage must stay the direct parent of the card, since AnimateReveal punches
        // card.Parent. The touch layer takes taps all over the screen; CallItQuits ignores them
        // until readyToGo is set.
        return new Node(
            "reveal",
            Kit.Part("white").Tinted(Token.Ink).Node.With(new FillScreen()), // the place slides in, and what lies behind should not show
            new Node("places", s.backdrops),
            s.rays,
            s.glowBack,
            new Node("stage", s.card, s.doubleNode).Scaled(3.3f).At(0, 100),
            s.kindLabel = Kit.Loud("", Token.Title, 680).Golden().At(0, -316),
            s.glowStar,
            s.sparkleParticles,
            s.flash,
            new Node("edge", s.continueLabel).With(new Anchor(Edge.Bottom)),
            new Node("touch").With(new TouchArea(), new FillScreen(), new Button(s.CallItQuits))
        );
    }
}
