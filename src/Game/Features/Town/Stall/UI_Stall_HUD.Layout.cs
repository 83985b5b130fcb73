namespace Game.Stall;

public sealed partial class UI_Stall_HUD
{
    const float StreetScale = UI_StallBg.StreetScale,
        MastX = (ScreenX.Width + StoreManager.DividerGap) / 2,
        MastTop = 668;

    internal StallBuilding building = null!;
    internal Sprite VendorCoin = null!;
    UI_StallBg scenery = null!;
    Node moverNode = null!,
        openDisplay = null!;

    /// <summary>Effects of the street lie here, and not above other screens: the street goes on below them.</summary>
    internal Node Effects = null!;
    Sprite pool = null!;
    Sprite shopPropLeft = null!,
        shopPropRight = null!,
        streetPropLeft = null!,
        streetPropRight = null!,
        randomProp = null!,
        dog = null!;
    UISpriteAnimation dogAnim = null!;
    Label goldCounter = null!;
    readonly List<Node> ropes = [];
    readonly List<Lantern> garlands = [];
    readonly List<UISpriteAnimation> progressLights = [];
    Rainbow rainbow = null!;

    internal static UI_Stall_HUD Build(UI_Stall store)
    {
        var hud = new UI_Stall_HUD
        {
            myStore = store,
            scenery = UI_StallBg.Build(ScreenX.Width + StoreManager.DividerGap),
            building = StallBuilding.Build(),
        };
        hud.building.Node.Add(hud.Counter());
        for (var i = 0; i < 5; i++)
            hud.building.Node.Add(hud.Progress(i));
        hud.pool = Kit.Part("glow_gold").Sized(760, 300).At(0, -70).Faded(0).Named("light on the pavement");
        hud.pool.Additive = true;
        hud.moverNode = new Node("front", (hud.rainbow = Rainbow.Build()).Node, hud.pool.Node, hud.Ropes(), hud.building.Node, hud.Props());
        hud.Effects = new Node("effects").With(new Panel { Layer = Layers.Street + 2 });
        return new Node("decor", hud.scenery.Node, hud.moverNode, hud.Effects).Add(hud);
    }

    static Sprite Part(string name) => Kit.Picture("Street", name).Pivoted(0.5f, 0);

    /// <summary>What the stall has earned in this run, on its counter.</summary>
    Node Counter()
    {
        var plate = Kit.Plate("strip", 74, 22).At(-50, StallBuilding.CounterTop - 7).Named("earned");
        plate.Holding(
            VendorCoin = Kit.Icon(Kit.Atlas, "new_coin_small", 24).At(-34, 1),
            goldCounter = Kit.Loud("0", Token.Caption, 96).Scaled(0.62f).At(5, 1)
        );
        return openDisplay = plate.Node;
    }

    Node Props() =>
        new Node(
            "props",
            shopPropLeft = Part("").At(-126, 2),
            shopPropRight = Part("").At(126, 2),
            randomProp = Part("").At(-148, -6),
            streetPropLeft = Part("").At(-172, -30),
            streetPropRight = Part("").At(168, -26),
            dog = Kit.Picture("People", "Dog_idle_00").Pivoted(0.5f, 0).At(92, -22).Off()
        )
        {
            Scale = new Vector2(StreetScale),
        }.With(dogAnim = new UISpriteAnimation { Sprite = dog });

    /// <summary>Lanterns hang on ropes between the house and the masts at both ends of its piece of street.</summary>
    Node Ropes()
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            var rope = new Node("rope", Part("street_rope").Pivoted(0.5f, 1));
            for (var i = 0; i < 4; i++)
            {
                var t = (i + 0.5f) / 4;
                var lantern = Lantern.Build((i * 3 + side + 1) % Lantern.Hues, (t - 0.5f) * 200, -72 * t * (1 - t), 0.6f);
                garlands.Add(lantern);
                rope.Add(lantern);
            }
            ropes.Add(rope);
        }
        return new Node("ropes", ropes[0], ropes[1], Part("street_mast").At(MastX, 8).Scaled(StreetScale));
    }

    /// <summary>The ropes are tied to the eaves, which rise with the stars.</summary>
    void TieRopes()
    {
        var eaves = Data.Stars switch
        {
            < 1 => 446,
            1 => 490,
            2 => 522,
            3 => 570,
            4 => 586,
            _ => 574,
        };
        for (var i = 0; i < ropes.Count; i++)
        {
            var side = i * 2 - 1;
            Vector2 house = new(side * 172, eaves),
                mast = new(side * MastX, MastTop),
                way = (mast - house) * side;
            ropes[i].Position = (house + mast) / 2;
            ropes[i].Rotation = MathF.Atan2(way.Y, way.X) * 180 / MathF.PI;
            ropes[i].Scale = new Vector2(way.Length() / 200);
        }
    }

    /// <summary>A stall of seven stars has five more lanterns, which light up one after the other.</summary>
    Node Progress(int place)
    {
        var paper = Part("lantern_fx_on_00").Pivoted(0.5f, 1);
        var animation = new UISpriteAnimation("lantern_fx_on", 6);
        progressLights.Add(animation);
        return new Node("progress", paper.Node.With(animation)) { Position = new(-72 + place * 36, 184), Scale = new Vector2(0.62f) }.With(
            new Sway()
        );
    }
}
