/*
 * Builds the node tree of one stall's scene and keeps the parts that change later in fields. Build
 * creates the component, lets its helpers fill those fields while the tree is put together, and
 * adds the component to the root. Pictures that depend on the stall start with an empty name until
 * SetupStore sets them from Data, which also has TieRopes hang the garlands at the right height.
 * The lists of ropes and progress lanterns are addressed by index, so the order in which they are
 * filled matters.
 */
using System.Numerics;

namespace Game;

public sealed partial class UI_Stall_HUD
{
    /// <summary>The street's pictures are drawn at half their size; the building is a little smaller still, so that six stars fit below the wallet.</summary>
    internal const float StreetScale = 2, ShopScale = 1.72f;

    // In units of the building: where its ground floor ends, where the lanterns hang, and the room behind the counter.
    const float RoofLine = 267.5f, LanternX = 90.5f, LanternY = 177, CounterTop = 74;

    internal Node shop = null!, moverNode = null!, mountains = null!, house = null!, trees = null!;
    Widget backdrop = null!, OpenDisplay = null!;
    internal Sprite StoreSprite = null!, StoreSpriteTop = null!, VendorSprite = null!, LockedSign = null!;
    Sprite blind = null!, flasher = null!, dog = null!, light = null!;
    Sprite mountainSprite = null!, houseSprite = null!, treeSprite = null!, grass = null!;
    Sprite shopPropLeft = null!, shopPropRight = null!, streetPropLeft = null!, streetPropRight = null!, randomProp = null!;
    SpriteAnimation vendorAnim = null!, dogAnim = null!;
    Label goldCounter = null!;
    internal Sprite VendorCoin = null!;
    Particles steam = null!;
    /// <summary>
    /// Half the width of the ground that SetupStore tiles for one stall, so the ropes end at its
    /// edges.
    /// </summary>
    const float MastX = (Display.Width + StoreManager.DividerGap) / 2, MastTop = 668;

    readonly List<Node> ropes = [];
    readonly List<Lamp> lamps = [];
    readonly List<SpriteAnimation> lanterns = [];

    /// <summary>A lantern that burns while the stall sells.</summary>
    sealed record Lamp(Sprite Paper, Sway Sway, string Name);

    internal static UI_Stall_HUD Build(UI_Stall store)
    {
        var hud = new UI_Stall_HUD { myStore = store };
        hud.backdrop = new Widget { Size = default };
        // The flasher is a transparent twin of StoreSprite: SetupStore gives it the same picture,
        // and FlashFX makes it shine in the building's shape.
        hud.shop = new Node("shop",
            hud.StoreSpriteTop = Part("").At(0, RoofLine),
            hud.StoreSprite = Part("store_locked").Named("stall"),
            hud.light = Kit.Part("glow_gold").Sized(230, 190).At(0, 130),
            hud.Vendor(),
            hud.Steam(),
            hud.blind = Part("street_blind").At(0, CounterTop),
            hud.LockedSign = Part("").At(0, 86).Named("locked sign"),
            hud.Counter(),
            hud.flasher = Part("store_locked").Faded(0)) { Scale = new Vector2(ShopScale) };
        hud.light.Additive = true;
        // Blind() lowers it through Amount: 0 hides it, 0.32 covers the top third while a payout
        // waits, 1 closes the stall.
        hud.blind.Fill = SpriteFill.Filled;
        hud.blind.FillDirection = FillDirection.TopToBottom;
        // Positions here are multiplied by the scale of the shop: 90.5 becomes about 156 units on
        // the street.
        foreach (var side in (ReadOnlySpan<int>)[-1, 1]) hud.shop.Add(hud.Hang("lantern_fx", side * LanternX, LanternY, 1.24f));
        for (var i = 0; i < 5; i++) hud.shop.Add(hud.Progress(i));

        hud.moverNode = new Node("front", hud.Garlands(), hud.shop, hud.Props());
        // Each scenery layer has a node of its own, because Slide moves its X and PlayEntrance its
        // Y. Grass and front stay outside the backdrop, so they neither lag behind nor fade with
        // it.
        return new Node("decor",
            new Node("backdrop", hud.mountains = new Node("mountains", hud.mountainSprite = Part("")), hud.house = new Node("houses", hud.houseSprite = Part("")), hud.trees = new Node("trees", hud.treeSprite = Part("")))
                { Scale = new Vector2(StreetScale) }.With(hud.backdrop),
            hud.grass = Part("").Pivoted(0.5f, 1).At(0, 12).Scaled(StreetScale),
            hud.moverNode).Add(hud);
    }

    /// <summary>
    /// The pivot is the bottom centre, so a picture of another height still stands on the same
    /// spot.
    /// </summary>
    static Sprite Part(string name) => Kit.Picture("Street", name).Pivoted(0.5f, 0);

    Node Vendor()
    {
        VendorSprite = Kit.Picture("People", "").Pivoted(0.5f, 0).At(36, CounterTop).Scaled(1.16f).Named("vendor");
        VendorSprite.Node.Add(vendorAnim = new SpriteAnimation { FramesPerSecond = 6 });
        return VendorSprite;
    }

    /// <summary>From the vendor's tea.</summary>
    Node Steam() => new Node("steam") { Position = new(-52, 84) }.With(steam = new Particles(Kit.Atlas, "soft")
    {
        Rate = 2.2f, Life = (2.4f, 3.4f), StartSize = (9, 15), EndSize = 2.6f, StartSpeed = (12, 20), Direction = 84, Spread = 16, FadeOut = 0.9f, Most = 12,
        StartColour = (new(1, 1, 1, 0.3f), new(1, 0.95f, 1, 0.42f)),
    });

    /// <summary>What the stall has earned in this run, on its counter.</summary>
    Node Counter()
    {
        var plate = Kit.Plate("strip", 74, 22).At(-44, 87).Named("earned");
        plate.Holding(VendorCoin = Kit.Icon(Kit.Atlas, "new_coin_small", 24).At(-34, 1), goldCounter = Kit.Loud("0", Token.Caption, 96).Scaled(0.62f).At(5, 1));
        OpenDisplay = plate;
        return plate;
    }

    /// <summary>
    /// The animation sits on the props node and must be told its sprite; dog is already assigned by
    /// then, as the arguments are evaluated first. The dog stays off until ShowDog.
    /// </summary>
    Node Props() => new Node("props",
        shopPropLeft = Part("").At(-126, 2), shopPropRight = Part("").At(126, 2), randomProp = Part("").At(-168, -14),
        streetPropLeft = Part("").At(-166, -30), streetPropRight = Part("").At(168, -26),
        dog = Kit.Picture("People", "Dog_idle_00").Pivoted(0.5f, 0).At(92, -22).Off()) { Scale = new Vector2(StreetScale) }.With(dogAnim = new SpriteAnimation { Sprite = dog });

    /// <summary>Ropes with lanterns from the house to the masts at both ends of its piece of street.</summary>
    Node Garlands()
    {
        var garlands = new Node("garlands");
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var rope = new Node("rope", Part("street_rope").Pivoted(0.5f, 1));
            for (var i = 0; i < 4; i++)
            {
                // The rope is 200 units long around its middle: t runs 0.125, 0.375, 0.625, 0.875,
                // which gives x of -75, -25, 25, 75 and a sag of about 8, 17, 17, 8.
                var t = (i + 0.5f) / 4;
                rope.Add(Hang($"street_lantern_{(i * 3 + side + 1) % 4}", (t - 0.5f) * 200, -72 * t * (1 - t), 0.6f));
            }
            // Left first, then right: TieRopes works out the side from the index.
            ropes.Add(rope);
            garlands.Add(rope);
        }
        // One mast is enough: the left rope ends where a stall one ground width further left has
        // its own.
        return garlands.Add(Part("street_mast").At(MastX, 8).Scaled(StreetScale).Node);
    }

    /// <summary>They are tied to the eaves, which rise with the stars.</summary>
    void TieRopes()
    {
        // Looked up, since the height does not grow evenly: four stars give 586, five or more 574.
        var eaves = Data.Stars switch { < 1 => 446, 1 => 490, 2 => 522, 3 => 570, 4 => 586, _ => 574 };
        for (var i = 0; i < ropes.Count; i++)
        {
            var side = i * 2 - 1;
            // Multiplying by side makes both vectors point right; otherwise the left rope would be
            // turned over and its lanterns would stand upwards.
            Vector2 house = new(side * 172, eaves), mast = new(side * MastX, MastTop), way = (mast - house) * side;
            ropes[i].Position = (house + mast) / 2;
            ropes[i].Rotation = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
            // The rope is drawn 200 long, so a distance of 300 gives a scale of 1.5, lanterns
            // included.
            ropes[i].Scale = new Vector2(way.Length() / 200);
        }
    }

    Node Hang(string name, float x, float y, float size)
    {
        var paper = Part(Paper(name, true)).Pivoted(0.5f, 1);
        // Random values keep the lanterns from swinging in step.
        var sway = new Sway(2.5f + Random.Shared.NextSingle() * 2, 2.6f + Random.Shared.NextSingle());
        lamps.Add(new Lamp(paper, sway, name));
        return new Node("lantern", paper) { Position = new(x, y), Scale = new Vector2(size) }.Add(sway).Node;
    }

    /// <summary>
    /// The building's lantern borrows the unlit picture of street lantern 0; others add a suffix,
    /// as in street_lantern_2_off.
    /// </summary>
    static string Paper(string lamp, bool on) => lamp == "lantern_fx" ? on ? "lantern_fx_on_00" : "street_lantern_0_off" : on ? lamp : lamp + "_off";

    /// <summary>A stall of seven stars has five more, which light up one after the other.</summary>
    Node Progress(int place)
    {
        var paper = Part("lantern_fx_on_00").Pivoted(0.5f, 1);
        var animation = new SpriteAnimation("lantern_fx_on", 6);
        // UpdateLanterns shows lantern i once the run's share exceeds (i + 1) / 5: the first above
        // 0.2, the last only above 1.
        lanterns.Add(animation);
        // This outer node is what gets switched through Node.Parent. Without it, the parent would
        // be the whole shop.
        return new Node("progress", paper.Node.With(animation)) { Position = new(-72 + place * 36, 236), Scale = new Vector2(0.62f) }.Add(new Sway()).Node;
    }
}
