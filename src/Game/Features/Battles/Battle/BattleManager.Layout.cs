namespace Game.Battle;

// The stage: scenery in layers, two teams on its floor, effects among them. All battle scenes are built alike and differ in their pictures.
public sealed partial class BattleManager
{
    /// <summary>Fighters are drawn in units that the battle enlarges.</summary>
    public const float FIGURE_SCALE = 2.4f;

    // From back to front: shadows, fighters and what lies among them by their place on the floor, bars.
    public const int SHADOW_DEPTH = -1,
        HUD_DEPTH = 300;
    const int SCENERY_DEPTH = -1000,
        OVERLAY_DEPTH = -100;

    /// <summary>Where the player's team stands, by slot, in units of the screen: three in front, three behind. The enemy stands mirrored.</summary>
    /// <remarks>Rows lie further apart than a fighter and its bars are high, and the middle one is set off, so that no bar touches a neighbour.</remarks>
    static readonly Vector2[] HeroSlots =
    [
        new(-100, 44),
        new(-122, -184),
        new(-100, -412),
        new(-254, 78),
        new(-272, -150),
        new(-254, -378),
    ];

    /// <summary>A boss stands in the middle of the back row, its minions in front of it.</summary>
    static readonly Vector2[] HeroSlotsBoss =
    [
        new(-96, 44),
        new(-96, -184),
        new(-96, -412),
        new(-266, 78),
        new(-250, -190),
        new(-266, -412),
    ];

    /// <summary>A giant needs the upper half for itself, so its two minions stand at its feet.</summary>
    static readonly Vector2[] HeroSlotsGiant =
    [
        HeroSlots[0],
        new(-190, -190),
        HeroSlots[2],
        new(-112, -412),
        HeroSlots[4],
        new(-280, -400),
    ];

    /// <summary>A giant in the middle of the back row, with its gang of four at its feet.</summary>
    static readonly Vector2[] HeroSlotsGiantBehind =
    [
        new(-70, -270),
        HeroSlots[1],
        HeroSlots[2],
        new(-290, -250),
        new(-140, -90),
        new(-266, -420),
    ];

    static readonly (string Name, float Share)[] layers = [("sky", 0), ("far", 0.2f), ("middle", 0.4f), ("near", 0.8f), ("floor", 1)];

    public Node BattleAssets { get; private set; } = null!;
    public Node TeamNode { get; private set; } = null!;
    public Node FxNode { get; private set; } = null!;
    public Widget heroNodeFader { get; private set; } = null!;
    public Sprite Blackout { get; private set; } = null!;
    public BattleCamera Camera { get; private set; } = null!;
    public UI_BattleMenu Menu { get; private set; } = null!;

    [Layout("Popups/BATTLE_CAMPAIGN_A1"), Layout("Popups/BATTLE_CAMPAIGN_A2"), Layout("Popups/BATTLE_CAMPAIGN_A3")]
    [Layout("Popups/BATTLE_CAMPAIGN_B1"), Layout("Popups/BATTLE_CAMPAIGN_B2"), Layout("Popups/BATTLE_CAMPAIGN_B3")]
    [Layout("Popups/BATTLE_CAMPAIGN_C1"), Layout("Popups/BATTLE_CAMPAIGN_C2"), Layout("Popups/BATTLE_CAMPAIGN_C3")]
    [Layout("Popups/BATTLE_CAMPAIGN_D1"), Layout("Popups/BATTLE_CAMPAIGN_D2"), Layout("Popups/BATTLE_CAMPAIGN_D3")]
    [Layout("Popups/BATTLE_SEWER"), Layout("Popups/BATTLE_ARENA"), Layout("Popups/BATTLE_GUILD"), Layout("Popups/BATTLE_TECHNO")]
    [Layout("Popups/BATTLE_SPAR"), Layout("Popups/BATTLE_SPAR_FANTASY"), Layout("Popups/BATTLE_TRAINING")]
    [
        Layout("Popups/BATTLE_HARDMODE_0"),
        Layout("Popups/BATTLE_HARDMODE_1"),
        Layout("Popups/BATTLE_HARDMODE_2"),
        Layout("Popups/BATTLE_HARDMODE_3")
    ]
    [Layout("Popups/BATTLE_CLUBSMASH_DOCKS"), Layout("Popups/BATTLE_CLUBSMASH_FACTORY"), Layout("Popups/BATTLE_CLUBSMASH_HQ")]
    [Layout("Popups/BATTLE_CLUBSMASH_JUNKYARD"), Layout("Popups/BATTLE_CLUBSMASH_STADIUM")]
    [Layout("Popups/BATTLE_FANTASY_0"), Layout("Popups/BATTLE_FANTASY_1"), Layout("Popups/BATTLE_FANTASY_2")]
    [Layout("Popups/BATTLE_FANTASY_3"), Layout("Popups/BATTLE_FANTASY_4"), Layout("Popups/BATTLE_FANTASY_5")]
    static Node Build(BattleManager battle, string path)
    {
        var camera = battle.Camera = new BattleCamera();
        var cinematic = new CinematicManager();
        var view = new Node("camera").With(camera);
        battle.BattleAssets = new Node("assets", view);
        var scene = Fight.SceneryOf(path[(path.LastIndexOf('/') + 1)..]);
        for (var i = 0; i < layers.Length; i++)
        {
            var (name, share) = layers[i];
            var layer = new Node(name);
            if (Pictures.Exists("Scenes", $"{scene}_{name}"))
            {
                var picture = Kit.Picture("Scenes", $"{scene}_{name}").InFront(SCENERY_DEPTH + i);
                layer.Add(picture.Node);
                cinematic.layers.Add((name, picture));
            }
            view.Add(layer);
            camera.Follow(layer, share);
        }
        foreach (var air in Weather.Of(scene))
            battle.BattleAssets.Add(new Node("air").With(air.InFront(OVERLAY_DEPTH - 1)));
        battle.heroNodeFader = new Widget { Alpha = 0 };
        battle.TeamNode = new Node("teams").Scaled(FIGURE_SCALE).With(battle.heroNodeFader);
        battle.FxNode = new Node("effects");
        var stage = new Node("stage", battle.TeamNode, battle.FxNode);
        view.Add(stage);
        camera.Follow(stage, 1);
        cinematic.skillOverlay = Kit.Part("white")
            .Tinted(Colour.Hex(0x0E0622))
            .Sized(1100, 1700)
            .InFront(OVERLAY_DEPTH)
            .Faded(0)
            .Named("overlay");
        cinematic.skillGlow = Kit.Part("soft").Sized(900, 900).InFront(OVERLAY_DEPTH + 1).Faded(0).Named("glow");
        cinematic.skillGlow.Additive = true;
        battle.Blackout = Kit.Part("white").Tinted(Token.Ink).InFront(HUD_DEPTH + 400).Faded(0).Named("blackout");
        battle.Blackout.Node.Add(new FillScreen { More = new Vector2(40) });
        var enlarged = new Node("view", battle.BattleAssets, cinematic.skillOverlay.Node, cinematic.skillGlow.Node).With(
            new CoversScreen(stage)
        );
        var controls = UI_BattleMenu.Build(out var menu);
        battle.Menu = menu;
        return new Node("battle", enlarged, cinematic.Build(), battle.Blackout.Node, controls).With(
            new Panel { Layer = Layers.Battle, Size = new Vector2(ScreenX.Width, ScreenX.MaxHeight) },
            new TouchArea { Size = new Vector2(ScreenX.Width * 3, ScreenX.MaxHeight) },
            new Button()
        );
    }
}

/// <summary>The scenery is painted for the lowest screen; on higher ones it is enlarged as a whole.</summary>
/// <param name="stage">Keeps its size: the screen gets no wider, and the outer fighters would be cut off.</param>
sealed class CoversScreen(Node stage) : Component
{
    void Fit()
    {
        Node.Scale = new Vector2(ScreenX.Height / ScreenX.MinHeight);
        stage.Scale = Vector2.One / Node.Scale;
    }

    protected override void OnEnable()
    {
        Fit();
        ScreenX.Resized += Fit;
    }

    protected override void OnDisable() => ScreenX.Resized -= Fit;
}
