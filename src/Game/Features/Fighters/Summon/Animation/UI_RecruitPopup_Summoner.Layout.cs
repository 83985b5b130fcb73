/*
 * Builds the node tree of the summon show and hands its parts to the fields that the animation
 * code tweens. Build makes the cards first, then the three places (street, cauldron, altar), and
 * last wraps them in a shaker and a panner together with the overlays. Each place comes from its
 * own Build method, which creates the stage widget and passes it to BuildStage for the shared
 * light. The order of children matters: overlays cover the scenery but not the cards, and some
 * code finds nodes by their position.
 */
namespace Game.Summon;

public sealed partial class UI_RecruitPopup_Summoner
{
    /// <summary>Where the three stages stand on the floor of their scenes.</summary>
    const float StageHeight = -140;

    /// <summary>
    /// Build leaves these three unset. Start reaches popup through IntroCustom, Update reads
    /// shardsResults and the summon routines read _navi, so whoever calls Build must assign them
    /// before the component runs.
    /// </summary>
    internal UI_RecruitPopup popup = null!;
    internal UI_RecruitPopup_Navi _navi = null!;
    internal UI_RecruitPopup_ShardsResults shardsResults = null!;
    UI_RecruitPopup_Summoner_Manhole manholeWidget = null!;
    UI_RecruitPopup_Summoner_Caldron caldronWidget = null!;
    UI_RecruitPopup_Summoner_Altar altarWidget = null!;
    HeroWidgetSummonHelper summonWidget = null!;
    HeroWidgetSummonHelper[] summonWidgets = [];
    Node ShakerNode = null!,
        PannerNode = null!,
        multiWidgeetsNode = null!;
    /// <summary>
    /// Indexed by page: 0 street, 1 cauldron, 2 altar. ShowPlace fades them by that index and
    /// GlowPlace looks one up by TypeIndex, so the order must match the scenery in Build.
    /// </summary>
    Widget[] places = [];
    /// <summary>
    /// The street and its props are tinted together by ChangeBgColor_Scroll; the clouds are in
    /// neither array and keep their colour.
    /// </summary>
    Sprite[] street = [],
        streetProps = [],
        clouds = [];
    Sprite night = null!,
        purpleOverlay = null!,
        flash = null!;
    Label tapLabel = null!;

    /// <summary>Hover over the three stages while nothing happens there.</summary>
    readonly Widget[] lures = [new(), new(), new()];
    /// <summary>
    /// Warm fades this widget and with it the glow and rays behind revealed fighters; it starts
    /// unseen.
    /// </summary>
    readonly Widget dawn = new() { Alpha = 0 };
    Particles embers = null!;

    internal static UI_RecruitPopup_Summoner Build()
    {
        var s = new UI_RecruitPopup_Summoner();
        s.places = [new Widget(), new Widget(), new Widget()];
        // Five cards, because PageSize, the columns of bombOrder and the columns of stands all
        // count to five. A sixth card needs all of them extended.
        s.summonWidgets = [.. Enumerable.Range(0, 5).Select(_ => HeroWidgetSummonHelper.Build(s, single: false))];
        s.summonWidget = HeroWidgetSummonHelper.Build(s, single: true);
        // The lone card gets its place once, here; the five others are placed anew for each page
        // by SummonMultiMofos.
        s.summonWidget.Stand(new(0, 40, 1.95f));
        s.multiWidgeetsNode = new Node("five", [.. s.summonWidgets.Select(static card => card.Node)]);
        s.embers = new Node("embers")
            .At(0, -300)
            .Add(
                new Particles(Kit.Atlas, "soft")
                {
                    Additive = true,
                    Size = new(760, 500),
                    Rate = 9,
                    Life = (3, 6),
                    StartSpeed = (30, 90),
                    Direction = 90,
                    Spread = 40,
                    StartSize = (5, 16),
                    EndSize = 0.3f,
                    StartColour = (Colour.Hex(0xFFC860), Colour.Hex(0xFF7A50)),
                }
            );
        var scenery = new Node(
            "scenery",
            new Node("street", Kit.Scenery("SUMMON_STREET"), s.BuildStreet().With(new Scenery())).With(s.places[0]),
            new Node("kitchen", Kit.Scenery("SUMMON_KITCHEN"), s.BuildCaldron().With(new Scenery())).With(s.places[1]),
            new Node("altar", Kit.Scenery("SUMMON_ALTAR"), s.BuildAltar().With(new Scenery())).With(s.places[2])
        );
        // Takes the painted layers of the street for tinting. It relies on Kit.Scenery being the
        // first child of the street node, so putting anything before it there would tint the wrong
        // sprites. Layers without a sprite are left out.
        s.street = [.. scenery.Children[0].Children[0].Children.Select(static layer => layer.Get<Sprite>()).OfType<Sprite>()];
        // Shaking and zooming act on the outer node and the vertical pan on the inner one, so the
        // two tweens never fight over one position. The night sheet lies after the scenery and
        // before the cards, so it dims only what is behind them. The cards' lights are gathered in
        // one node ahead of the cards, so no card's light covers a neighbour. Flash and tap label
        // stay outside the shaker and keep still.
        return new Node(
            "summoner",
            s.ShakerNode = new Node(
                "shaker",
                s.PannerNode = new Node(
                    "panner",
                    scenery,
                    s.night = Full("white", Token.Ink, 200),
                    s.purpleOverlay = Full("white", Colour.Hex(0x481C78), 200, additive: true),
                    new Node(
                        "dawn",
                        Shine(Kit.Part("glow"), Colour.Hex(0xFF6A30, 0.5f), 1500, 1900),
                        Shine(Kit.Part("rays_gold"), Colour.White.WithAlpha(0.3f), 1900, 1900).Spinning(4)
                    ).With(s.dawn),
                    s.embers,
                    new Node("lights", [.. s.summonWidgets.Select(static card => card.lights), s.summonWidget.lights]),
                    s.multiWidgeetsNode,
                    s.summonWidget
                )
            ),
            s.flash = Full("white", Colour.White, 0, additive: true),
            new Node("edge", s.tapLabel = Kit.Loud("summon_continue", Token.Heading).At(0, 92)).With(new Anchor(Edge.Bottom))
        ).Add(s);
    }

    /// <summary>
    /// A coloured sheet over the screen that starts at alpha 0 and is unseen until a tween raises
    /// it. Sheets inside the shaker pass 200 extra so that panning and shaking do not bare an edge;
    /// the flash does not move and passes 0.
    /// </summary>
    static Sprite Full(string name, Colour colour, float more, bool additive = false)
    {
        var sheet = Kit.Part(name).Tinted(colour.WithAlpha(0)).Named("sheet");
        sheet.Additive = additive;
        sheet.Node.With(new FillScreen { More = new(more, more) });
        return sheet;
    }

    // ---------- scrolls ----------

    Node BuildStreet()
    {
        clouds =
        [
            Piece("Street", "street_cloud_0").At(-250, 470).Scaled(1.6f).Faded(0.5f),
            Piece("Street", "street_cloud_1").At(150, 540).Scaled(1.3f).Faded(0.4f),
        ];
        // Order matters: the first four are solid props that BounceProps drops from above, and the
        // cloths from index 4 on are punched there and animated by BlowInTheWind, which skips
        // four. A new solid prop must go before the cloths, and both limits must move with it.
        streetProps =
        [
            Piece("Summon", "prop_barrel").At(-306, -62),
            Piece("Summon", "prop_jar").At(312, -60),
            Piece("Summon", "prop_crate").At(-240, -46).Scaled(0.9f),
            Piece("Summon", "prop_drum").At(246, -44).Scaled(0.9f),
            Cloth("red", -302, 330),
            Cloth("gold", 302, 330),
        ];
        var s = manholeWidget = new UI_RecruitPopup_Summoner_Manhole();
        s.manhole = Piece("Summon", "manhole");
        // The hole is the floor and the lid the cover, so the light is drawn between them and
        // seems to come out of the street.
        var node = BuildStage(s, Piece("Summon", "manhole_hole"), Colour.Hex(0xFFD080), s.manhole);
        node.Add(Lure(lures[0], "scroll_icon", Colour.Hex(0xFFC060), 190));
        return new Node("things", [.. clouds.Select(static cloud => cloud.Node), .. streetProps.Select(static prop => prop.Node), node]);
    }

    static Sprite Cloth(string colour, float x, float y)
    {
        // The first frame is shown until the animation runs. BlowInTheWind later finds the
        // animation through the sprite and changes its speed, so it must stay on the sprite's own
        // node.
        var cloth = Piece("Summon", $"cloth_{colour}_00").At(x, y);
        cloth.Node.Add(new UISpriteAnimation($"cloth_{colour}_", 12) { UsesPictureSize = false });
        return cloth;
    }

    // ---------- orbs ----------

    Node BuildCaldron()
    {
        var s = caldronWidget = new UI_RecruitPopup_Summoner_Caldron();
        s.caldron = Piece("Summon", "caldron");
        s.orbPanner = new Widget();
        // The light rises 246 above the stage, and the stage stands at -140, so it shines from 106
        // in the place. With no cover it is drawn in front of the cauldron.
        var stage = BuildStage(s, s.caldron, Colour.Hex(0x8AFFE0), null, rise: 246);
        stage.Add(Lure(lures[1], "orb_icon", Colour.Hex(0x8AFFE0), 400));
        // The extra node gives orbPanner something of its own to move, apart from the stage's
        // fixed height.
        return new Node("panner", stage).With(s.orbPanner);
    }

    // ---------- shards ----------

    Node BuildAltar()
    {
        const float Gate = 330;
        var s = altarWidget = new UI_RecruitPopup_Summoner_Altar();
        s.gateDoors = [Piece("Summon", "gate_left"), Piece("Summon", "gate_right")];
        s.bg = Piece("Summon", "gate_ring");
        s.bgTop = Kit.Part("rays_gold").Sized(392, 392);
        var inside = Kit.Part("white_circle").Sized(404, 404).Tinted(Colour.Hex(0xFFB060));
        // The dais is an empty node: the altar has no floor picture, just the shared light.
        var stage = BuildStage(s, new Node("dais"), Colour.Hex(0xFFC0F0), null);
        stage.Add(Lure(lures[2], "heroShards_2", Colour.Hex(0xD890FF), 170));
        // The doors move 50 units; the gate is large.
        var doors = new Node("doors", s.gateDoors[0], s.gateDoors[1]).With(new Panel { Size = new(404, 404), Clips = true });
        // From back to front: the bright inside, the rays, the doors, the ring. The doors' panel
        // clips at 404 units, so an opening door vanishes at the edge instead of sliding over the
        // scenery.
        return new Node("altar", new Node("gate", inside, s.bgTop.Spinning(10), doors, s.bg).At(0, Gate).Scaled(0.95f), stage);
    }

    // ---------- shared ----------

    /// <summary>A light on the floor that can shoot up.</summary>
    static Node BuildStage(SummonStage s, Node? floor, Colour colour, Node? cover, float rise = 0)
    {
        // Fills the light fields of the given stage, which must be a new one, and stacks floor,
        // light and cover in that order. A null cover leaves nothing in front of the light.
        s.glow = Shine(Kit.Part("soft"), colour * 1.8f, 860, 380);
        s.light_ = Shine(Beam(), colour, 300, 900);
        s.lightGlow = Shine(Beam(), colour, 460, 700);
        var flare = Piece("Effects", "ui_summon_01");
        flare.Additive = true;
        // The flare plays once and then switches itself off.
        s.impactHit = flare.Node.Add(new UISpriteAnimation("ui_summon_", 20, loop: false) { SwitchesOff = true });
        var light = new Node(
            "light",
            new Node("glows", s.glow).With(s.glowsFader = new Widget()),
            s.lightGlow,
            s.light_,
            flare.Scaled(3.4f)
        ).At(0, rise);
        return new Node("stage", floor, light, cover).At(0, StageHeight).With(new Widget()).Add(s);
    }

    /// <summary>The glowing icon of this page's currency.</summary>
    static Node Lure(Widget fader, string icon, Colour colour, float height)
    {
        // The icon and its two lights hang under one fader, so IntroCustom and StepBack fade them
        // as one. Heights count from the stage: 190 for the scroll means 190 - 140 = 50 in the
        // place.
        var hovering = Kit.Part(icon).Scaled(1.7f);
        return new Node(
            "lure",
            Shine(Kit.Part("rays"), colour.WithAlpha(0.45f), 420, 420).Spinning(10),
            Shine(Kit.Part("soft"), colour, 330, 330),
            hovering
        )
            .At(0, height)
            .With(fader);
    }

    static Sprite Beam() => Piece("Summon", "beam");

    static Sprite Shine(Sprite light, Colour colour, float width, float height)
    {
        // Changes the given sprite and returns it, so it must not be handed a sprite that is also
        // used elsewhere.
        light.Additive = true;
        return light.Sized(width, height).Tinted(colour);
    }

    /// <summary>A picture that stands where it was painted.</summary>
    static Sprite Piece(string atlas, string name)
    {
        var piece = Kit.Picture(atlas, name);
        // Takes over the pivot stored with the picture, so that positions and scaling refer to the
        // painted point. If the picture is not found, the sprite keeps the pivot it came with.
        if (Pictures.Find(atlas, name) is { } picture)
            piece.Pivot = picture.Pivot;
        return piece;
    }
}
