/*
 * Builds the node tree of one summoned fighter: an orb, a card with back and front, a standing
 * figure, the name details, and the lights and particles around them. Build creates the helper and
 * calls the other Build methods in turn; these store their parts in fields, which are null until
 * then, and return the nodes to hang up. Several parts start switched off or faded out. The lights
 * are kept apart from the returned tree, so the caller has to place them.
 */
using Game.Heroes;

namespace Game.Summon;

public sealed partial class HeroWidgetSummonHelper
{
    /// <summary>The card in units of this place, and how high the thing hovers that becomes it.</summary>
    const float CardWidth = 190,
        CardHeight = 252,
        OrbHeight = 60;

    /// <summary>Where the fighter's feet and name stand.</summary>
    const float Feet = -98,
        DeetsHeight = -138;

    /// <summary>The large pictures of fighters are this much too large here.</summary>
    const float FigureScale = 0.46f,
        PoseScale = 0.5f,
        BustScale = 0.62f;

    internal UI_RecruitPopup_Summoner summonPopup = null!;
    HeroWidget heroWidget = null!;
    /// <summary>
    /// Each of these sits on the top node of a group, so that the orb, the details, the card, its
    /// front or the figure can be handled as a whole.
    /// </summary>
    Widget orbNode = null!,
        heroDeetsFader = null!,
        cardFader = null!,
        figure = null!,
        front = null!;
    Node cardTurner = null!,
        deets = null!;

    /// <summary>The light behind the card. It lies below all cards, so that none shines over another.</summary>
    internal Node lights = null!;
    Sprite orbSprite = null!,
        orbGlow = null!,
        heroSprite = null!,
        heroShadow = null!,
        cardBack = null!,
        cardBackGlow = null!,
        rays = null!,
        ring = null!,
        revealGlow = null!,
        omen = null!,
        pose = null!,
        bust = null!,
        namePlate = null!,
        wakeBehind = null!,
        wakeBefore = null!;
    UISpriteAnimation _anim = null!,
        lightning = null!;
    Label heroNameLabel = null!,
        kindLabel = null!,
        omenLabel = null!;
    Particles trail = null!,
        inward = null!,
        splash = null!,
        streaks = null!;

    /// <summary>
    /// BuildCard must run before BuildDetails, which takes the rank sprite and the tag from
    /// heroWidget. Arguments are evaluated in order, so moving the details ahead of the card would
    /// meet a null heroWidget.
    /// </summary>
    internal static HeroWidgetSummonHelper Build(UI_RecruitPopup_Summoner show, bool single)
    {
        // isSingle has to be set before the parts are built, since BuildDetails reads it.
        var s = new HeroWidgetSummonHelper { summonPopup = show, isSingle = single };
        // A single summon keeps its figure at scale 1; otherwise the figure takes LargePerSmall,
        // the scale that the wakes have in both cases.
        var small = single ? 1 : LargePerSmall;
        s.lights = new Node("lights", s.rays = Kit.Flare("rays", 860).Spinning(14), s.cardBackGlow = Kit.Flare("soft", 470));
        return new Node(
            "summoned",
            s.BuildCard(),
            s.ring = Kit.Flare("white_ring", 150),
            s.omen = Figure("Portraits", "portrait_omen_Joe").At(0, Feet),
            s.BuildFigure(small),
            s.revealGlow = Kit.Flare("soft", 420),
            s.inward = new Node("inward").Add(
                new Particles(Kit.Atlas, "soft")
                {
                    Additive = true,
                    Rate = 90,
                    Life = (0.35f, 0.7f),
                    StartSpeed = (420, 760),
                    StartSize = (5, 10),
                    Stretch = 9,
                    EndSize = 0.4f,
                    Inward = true,
                    FadeOut = 0.2f,
                }
            ),
            s.splash = new Node("splash").Add(
                new Particles(Kit.Atlas, "spark")
                {
                    Additive = true,
                    Life = (0.7f, 1.9f),
                    StartSpeed = (160, 780),
                    StartSize = (12, 42),
                    EndSize = 0.1f,
                    Spin = (-200, 200),
                    Drag = 1.6f,
                    Gravity = new Vector2(0, -190),
                }
            ),
            s.streaks = new Node("streaks").Add(
                new Particles(Kit.Atlas, "soft")
                {
                    Additive = true,
                    Life = (0.25f, 0.6f),
                    StartSpeed = (700, 1500),
                    StartSize = (6, 13),
                    Stretch = 11,
                    EndSize = 0.5f,
                    Drag = 1.5f,
                    StartColour = (Colour.White, Colour.Hex(0xFFE6A0)),
                }
            ),
            s.lightning = Strike(),
            s.deets = new Node("details", s.BuildDetails()).At(0, DeetsHeight),
            s.BuildOrb(),
            s.omenLabel = Kit.Loud("summon_omen", 26, 330).Golden().Faded(0).At(0, DeetsHeight - 14)
        ).Add(s);
    }

    Node BuildCard()
    {
        var ground = Kit.Plate("profile_bg_green", CardWidth, CardHeight);
        // RankSprite and Noti are made here but not added to the card: BuildDetails hangs them in
        // the details. Those stand at -138, so the tag's height takes DeetsHeight off: 126 - 4 +
        // 138 = 260 there comes to 122 on the card.
        heroWidget = new HeroWidget
        {
            Fader = new Widget { Size = new(CardWidth, CardHeight) },
            isClickable = false,
            CardBg = ground,
            ProfileSprite = Kit.Picture("Cards", "portrait_full_Joe").Off(),
            CardBorder = Kit.Plate("hero_profile2_frame_0", CardWidth, CardHeight),
            Glow = Kit.Part("fighter_light").Sized(CardWidth * 1.06f, CardHeight * 1.05f).Off(),
            RankSprite = Kit.Part("hero_rank_0").At(0, 42).Scaled(1.45f),
            HeroTypeSprite = Kit.Part("hero_class_circle_red").At(-CardWidth / 2 + 16, CardHeight / 2 - 16).Scaled(1.45f),
            Noti = NewTag(CardWidth / 2 + 16, CardHeight / 2 - 4 - DeetsHeight),
        };
        front = new Widget();
        cardBack = Kit.Part("card_back_fine").Sized(CardWidth, CardHeight);
        cardFader = new Widget();
        bust = Figure("Portraits", "portrait_full_Joe").Scaled(BustScale).Faded(0);
        // Cuts off whatever part of the bust reaches beyond 172 by 234, which leaves 9 free at
        // each edge of the card.
        var window = new Node("bust", bust).With(new Panel { Size = new(CardWidth - 18, CardHeight - 18), Clips = true });
        var face = new Node(
            "front",
            ground,
            window,
            heroWidget.ProfileSprite,
            heroWidget.Glow,
            heroWidget.CardBorder,
            heroWidget.HeroTypeSprite
        )
            .With(front, heroWidget.Fader)
            .Add(heroWidget);
        // The turner holds back and front together, so both turn as one, while cardFader sits a
        // node higher and covers the whole card.
        return new Node("card", cardTurner = new Node("turner", cardBack, face)).With(cardFader);
    }

    /// <summary>Says that the player did not have this fighter before. A long word grows to the left.</summary>
    internal static Sprite NewTag(float right, float y)
    {
        var tag = Kit.Badge("summon_new").Turned(8).Off();
        // The width follows the translated word, and the centre moves so that the right edge stays
        // put. A text 74 wide gives a plate of 100; with right at 111 its centre is at 61 and its
        // edge, before the slight turn, at 111.
        tag.Plate.Width = TextMeasure.Width(tag.Text) + 26;
        return tag.Plate.At(right - tag.Plate.Width / 2, y);
    }

    Node BuildFigure(float small)
    {
        heroSprite = Figure(AtlasManager.Large, "Joe_idle_01").Scaled(small);
        _anim = heroSprite.Node.Add(new UISpriteAnimation { framesPerSecond = idleFPS });
        heroShadow = Kit.Part("shadow_floor").Sized(190, 36);
        // Wakes exist at the size of a battle only.
        wakeBehind = Figure("FiguresBehind", "Joe_attack_05").Scaled(LargePerSmall).Off();
        wakeBefore = Figure("FiguresBefore", "Joe_attack_05").Scaled(LargePerSmall).Off();
        pose = Figure("Portraits", "portrait_full_Joe");
        // One scale for the sprite and both wakes keeps them aligned. Their order puts one wake
        // behind the fighter and one before it. The pose stays outside and is not shrunk by
        // FigureScale.
        var scaled = new Node("scaled", wakeBehind, heroSprite, wakeBefore).Scaled(FigureScale);
        return new Node("figure", heroShadow, scaled, pose).At(0, Feet).With(figure = new Widget());
    }

    Node BuildDetails()
    {
        heroNameLabel = Kit.Loud("", 26, 250).At(0, 2);
        namePlate = Kit.Plate("name_plate_fine", 180, 48).Holding(heroNameLabel);
        // The "New" tag is drawn with the labels, so that no hat covers it.
        kindLabel = Kit.Loud("", Token.Caption, 340).Scaled(0.8f).At(0, -40);
        // kindLabel is built in both cases, so the field can be used either way, but only a single
        // summon has it in the tree.
        return new Node("block", namePlate, isSingle ? kindLabel.Node : null, heroWidget.RankSprite!, heroWidget.Noti!).With(
            heroDeetsFader = new Widget()
        );
    }

    Node BuildOrb()
    {
        orbSprite = Kit.Part("scroll_icon");
        orbGlow = Kit.Flare("soft", 230);
        trail = new Node("trail").Add(
            new Particles(Kit.Atlas, "spark")
            {
                Additive = true,
                Rate = 70,
                Life = (0.3f, 0.7f),
                StartSpeed = (10, 70),
                StartSize = (10, 26),
                EndSize = 0.1f,
                StaysBehind = true,
                StartColour = (Colour.White, Colour.Hex(0xFFE08A)),
            }
        );
        return new Node("orb", trail, orbGlow, orbSprite).With(orbNode = new Widget());
    }

    static UISpriteAnimation Strike()
    {
        // The pivot lies 5 percent above the lower edge, so the bolt stands at -108, just below
        // the feet, and scaling by 4 makes it grow mostly upwards. It plays once and then switches
        // itself off.
        var bolt = Kit.Picture("Effects", "fx_lightning_01").Pivoted(0.5f, 0.05f).At(0, Feet - 10).Scaled(4);
        return bolt.Node.Add(new UISpriteAnimation("fx_lightning_", 24, loop: false) { SwitchesOff = true });
    }

    /// <summary>
    /// Pivots at the middle of the lower edge, so At places the feet and scaling leaves them where
    /// they stand.
    /// </summary>
    static Sprite Figure(string atlas, string name) => Kit.Picture(atlas, name).Pivoted(0.5f, 0);
}
